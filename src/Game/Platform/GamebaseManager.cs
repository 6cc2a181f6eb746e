namespace Tamberlow.Platform;

/// <summary>The player's account: signing in and out, deleting it, and what the store sells to it.</summary>
public sealed partial class GamebaseManager : ThirdPartyManagerBase<GamebaseManager>
{
    const int ReviewServer = 204, NewVersion = 300, NewVersionError = 2004, DeletionRefused = 3601;

    /// <summary>Statuses with which the game may start.</summary>
    static readonly int[] Open = [200, 201, 202, ReviewServer];

    /// <summary>What a closed service says, by its status or error; the first two tell no number.</summary>
    static readonly Dictionary<int, (string Message, string Title)> Refusals = new()
    {
        [203] = ("UI_MSG_TESTBUILD", ""),
        [205] = ("UI_MSG_PREREGISTRATION", ""),
        [301] = ("MSG_ERROR_BLOCKEDUSER", ""),
        [302] = ("MSG_ERROR_SERVICECLOSED", ""),
        [303] = ("MSG_ERROR_SERVICE_GENERAL", ""),
        [304] = ("MSG_ERROR_SERVICE_GENERAL", ""),
        [500] = ("MSG_ERROR_LOGIN_SERVERERROR", "ERROR_INITIALIZE_TITLE"),
        [2002] = ("MSG_ERROR_UNREGISTERED_APP", ""),
        [2003] = ("MSG_ERROR_UNREGISTERED_APP", ""),
    };

    bool isLoggingOut, wasAccountDeleted, _isDeletionAsked;

    /// <summary>Who knows the players: this computer itself, unless another service is set up.</summary>
    public static ISignInService Service { get; set; } = new GuestAccount();

    public bool isLoggedInGamebase { get; private set; }

    /// <summary>The game server has accepted the login and told who the player is.</summary>
    public bool isLoggedInGameServer { get; private set; }

    public void LoggedInGamebase()
    {
        if (isLoggedInGamebase)
            return;
        isLoggedInGamebase = true;
        isLoggedInGameServer = false;
        UpdateProductList(false);
        UpdateNotification();
    }

    public void LoggedInGameServer()
    {
        _pending = null;
        isLoggedInGameServer = true;
        Service.SetGameUserData(User.Player.GetLevel(), $"{User.SelectChannel}", User.Player.GetNickName());
        UpdatePendingPurchaseList();
    }

    public void LoggedOutGameServer() => isLoggedInGameServer = false;

    public void Logout(Action? onSuccess = null, Action? onFail = null)
    {
        if (isLoggingOut)
            return;
        isLoggingOut = true;
        Ask(Service.SignOut, error =>
        {
            isLoggingOut = false;
            if (error == 0)
                Forget();
            (error == 0 ? onSuccess : onFail)?.Invoke();
        });
    }

    /// <summary>The player wants the account to be deleted; the game server is to be asked next, under the overlay of that request.</summary>
    public void TryDeleteAccount(Action? onSuccess, Action? onFail) => Ask(Service.BeginWithdrawal, error =>
    {
        _isDeletionAsked = error == 0;
        (error == 0 ? onSuccess : onFail)?.Invoke();
    });

    /// <summary>Deletes the account, if the player has asked for it: no server can do so by itself.</summary>
    public void DeleteAccount(Action? onSuccess, Action? onFail)
    {
        if (!_isDeletionAsked)
            return;
        _isDeletionAsked = false;
        Ask(Service.Withdraw, error =>
        {
            if (error == DeletionRefused)
            {
                Notice.Show("UI_MSG_DELETEACCOUNT_FAIL", onOk: App.Quit);
                return;
            }
            Forget();
            wasAccountDeleted = error == 0;
            if (wasAccountDeleted)
                GameNotificationsManager.Instance.CancelAll(); // nobody wants to hear from a city that is gone
            (error == 0 ? onSuccess : SmartFoxConnection.getInstance().BackToLogin)?.Invoke();
        });
    }

    /// <summary>Tells once that the account is gone.</summary>
    public void NotifyAccountDelete()
    {
        if (!wasAccountDeleted)
            return;
        wasAccountDeleted = false;
        Notice.Show("UI_MSG_DELETEACCOUNT_SUCCESS");
    }

    /// <summary>Lets the service know which of its messages the player wants.</summary>
    public void UpdateNotification() => Service.RegisterPush(GameConfig.PushNotificationAll && GameConfig.PushEvent, true, true, LogPush);

    public static void LogPush(int error) => Log.Debug(error == 0 ? "RegisterPush succeeded." : $"RegisterPush failed. error is {error}");

    protected override void OnCreated() => this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, OnUserLevelEvent);

    void OnUserLevelEvent(int level)
    {
        if (isLoggedInGameServer)
            Service.TraceLevelUp(level, new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds());
    }

    protected override void StartService(Action? onSuccess, Action? onFail) => Service.Initialize(Language(), launch =>
    {
        if (!Open.Contains(launch.Status))
        {
            Log.Warning($"Initialization failed. error is {launch.Error}, status {launch.Status}");
            onFail?.Invoke();
            Refuse(launch);
            return;
        }
        Config.IsReviewServer |= launch.Status == ReviewServer;
        bInitialized = true;
        isLoggedInGamebase = false;
        isLoggedInGameServer = false;
        onSuccess?.Invoke();
    });

    static string Language() => (LanguageType)GameConfig.GetInstance().LType switch
    {
        LanguageType.Japanese => "ja",
        LanguageType.Thai => "th",
        LanguageType.Chinese_Simple => "zh-CN",
        LanguageType.Chinese_Traditional => "zh-TW",
        _ => "en",
    };

    static void Refuse(LaunchResult launch)
    {
        var code = launch.Error != 0 ? launch.Error : launch.Status;
        var number = code is 203 or 205 ? "" : $"\n{code}";
        if (code is NewVersion or NewVersionError)
        {
            VMStartController.ErrorPopup(
                (launch.UpdateMessage ?? L10N.GetLang("MSG_ERROR_NEEDUPDATE")) + number, L10N.GetLang("MSG_ERROR_NEEDUPDATE_TITLE"), true,
                () => Browser.Open(launch.UpdateAddress));
            return;
        }
        var (message, title) = Refusals.GetValueOrDefault(code, ("ERROR_INITIALIZE_TITLE", ""));
        VMStartController.ErrorPopup(L10N.GetLang(message) + number, L10N.GetLang(title), true);
    }

    /// <summary>Asks the service for something under the overlay.</summary>
    static void Ask(Action<Action<int>> request, Action<int> done)
    {
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        request(error =>
        {
            done(error);
            NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        });
    }

    /// <summary>Nobody is signed in any more.</summary>
    void Forget()
    {
        StopAllTasks();
        isLoggedInGamebase = isLoggedInGameServer = GBProductAcquired = _isBuying = false;
        User.SelectChannel = 0;
        AWSLambdaLogin.iLoginState = AWSLambdaLogin.LOGIN_STATE.NOT_LOGGED_IN;
    }
}
