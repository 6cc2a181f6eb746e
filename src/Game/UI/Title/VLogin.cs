/*
 * Brings the player into the login server in two stages: first an identity from
 * GamebaseManager.Service, then a server login with its id and token. OnFirstFrame picks the
 * entry: stored credentials go straight to the server, a remembered provider starts Login without
 * a click, and otherwise the buttons wait for SignIn. Login asks the service and LoginCallback
 * sorts the answer, starting Login again after a network error or handing an identity to Enter.
 * The provider field is shared by these steps: it decides which failures are told, and a change of
 * it makes an answer still under way outdated.
 */
namespace Tamberlow.UI;

/// <summary>Signs the player in: with a button for each way that is set up, or by itself with the way used last.</summary>
public sealed class VLogin : Component
{
    public enum LoginType
    {
        GUEST = 0, GOOGLE = 1, APPLE = 2, FACEBOOK = 3, COUNT = 4,
    }

    const int Banned = 7, TimedOut = 101, NoNetwork = 110, Cancelled = 3001, ProviderFailed = 3009;
    const int MostAttempts = 3;
    const float SecondsToRetry = 2;

    /// <summary>
    /// One index ties the LoginType value, the button and this name together: GOOGLE = 1 is
    /// _loginButtons[1] and "google". A new way needs the same place in all three; COUNT has no
    /// entry here.
    /// </summary>
    static readonly string[] Providers = ["guest", "google", "appleid", "facebook"];

    /// <summary>In the order of <see cref="LoginType"/>.</summary>
    public UILabelButton[] _loginButtons = [];

    /// <summary>Leads to another city of this computer, if there is one.</summary>
    public UILabelButton _btnCities = null!;

    /// <summary>
    /// Set in SignIn but not by the automatic sign-in, so SignIn can take over from that one.
    /// </summary>
    bool _isLoggingIn;
    int _loginAttempt;

    /// <summary>What the player chose; null while the game signs in by itself.</summary>
    string? provider;

    static GamebaseManager Account => GamebaseManager.Instance;

    public void ChangeLoginButtonEnable(bool enable)
    {
        foreach (var button in _loginButtons)
            button.isEnabled = enable;
        _btnCities.isEnabled = enable;
    }

    /// <summary>Begins to sign in as with a button.</summary>
    public void SignIn(LoginType way)
    {
        if (_isLoggingIn)
            return;
        // Ends an automatic sign-in that waits for its next try, which would otherwise ask again
        // beside the new one.
        StopAllTasks();
        provider = Providers[(int)way];
        _loginAttempt = 0;
        _isLoggingIn = true;
        ChangeLoginButtonEnable(false);
        StartTask(Login(0));
    }

    protected override void OnCreated()
    {
        var settings = GameConfig.GetInstance();
        settings.GamePlayed = 1;
        settings.LangChange = true;
        for (var i = 0; i < _loginButtons.Length; i++)
            _loginButtons[i].Object.SetActive(GamebaseManager.Service.Providers.Contains(Providers[i]));
        _btnCities.Object.SetActive(false);
        Object.OnAnyClick(OnClickEvent);
        this.Hear(SmartFoxConnection_Login.OnLoginStateChangedEvent, OnLoginStateChanged);
        this.Hear(AWSLambdaLogin.OnLoginStateChangedEvent, OnLoginStateChanged);
    }

    protected override void OnFirstFrame()
    {
        L10N.SetLang(Object, true);
        if (GamebaseManager.Service is GuestAccount)
            GuestAccount.FindOthers(ShowCities);
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        // Off until the outcome is known: the last branch below turns them on at once, EndAttempt
        // does after an automatic sign-in, and a login state of 0 or 3 after a server login.
        ChangeLoginButtonEnable(false);
        var settings = GameConfig.GetInstance();
        if (Account.isLoggedInGamebase)
            LogIntoServer(settings.ID, settings.Passwd, false);
        else if (!User.HasAccountLoggedIn && !settings.InitialLogin && GamebaseManager.Service.LastProvider.Length > 0)
            StartTask(Login(0));
        else
            ChangeLoginButtonEnable(true);
    }

    void ShowCities(bool areThereOthers)
    {
        // The search may answer after this screen is gone.
        if (!IsDestroyed)
            _btnCities.Object.SetActive(areThereOthers);
    }

    void OnLoginStateChanged(int value) => ChangeLoginButtonEnable(value is 0 or 3);

    void OnClickEvent(SceneObject go)
    {
        if (go == _btnCities.Object)
            GuestAccount.Offer("UI_CITIES_OTHERS");
        else if (Array.FindIndex(_loginButtons, button => button.Object == go) is >= 0 and var chosen)
            SignIn((LoginType)chosen);
    }

    IEnumerator<IWait?> Login(float delay)
    {
        // Tested before the delay: three requests go out, two seconds after each timeout, and the
        // fourth call shows the popup at once. SignIn sets the count back, EndAttempt does not.
        if (_loginAttempt >= MostAttempts)
        {
            EndAttempt();
            VMStartController.ErrorPopup(L10N.GetLang("ERROR_LOGIN_MAX_ATTEMPT"), L10N.GetLang("ERROR_LOGIN_TITLE"), false);
            yield break;
        }
        _loginAttempt++;
        // Opened with the first request and left open through the retries; EndAttempt closes it.
        if (_loginAttempt == 1)
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        if (delay > 0)
            yield return Wait.Seconds(delay);
        // Remembers who asked. If the player picks "google" while an automatic request (null) is
        // out, the two differ when its answer comes, and it is dropped.
        var asked = provider;
        GamebaseManager.Service.SignIn(asked ?? GamebaseManager.Service.LastProvider, result =>
        {
            if (!IsDestroyed && asked == provider)
                LoginCallback(result);
        });
    }

    void LoginCallback(SignInResult result)
    {
        // Returns before EndAttempt, so the buttons stay off and the loading screen stays up until
        // the next try.
        if (result.Error is TimedOut or NoNetwork)
        {
            StartTask(Login(SecondsToRetry));
            return;
        }
        EndAttempt();
        if (result.Identity is { } member)
            Enter(member);
        else if (result.Error == Banned)
            TellBan(result.Ban);
        else if (provider is not null && result.Error is not (Cancelled or ProviderFailed))
            Notice.Show("ERROR_LOGIN_FAILED", "ERROR_LOGIN_FAILED_TITLE", () => Account.Logout(LeaveServer, LeaveServer));
    }

    void EndAttempt()
    {
        _isLoggingIn = false;
        ChangeLoginButtonEnable(true);
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
    }

    void Enter(Identity member)
    {
        User.HasAccountLoggedIn = true;
        Account.LoggedInGamebase();
        if (provider is not null)
        {
            // OnFirstFrame signs in by itself only once this is false, so it takes one successful
            // choice by hand.
            GameConfig.GetInstance().InitialLogin = false;
            if (member.LastLogin <= 0)
                AnalyticsEvent.SignUp(provider);
        }
        LogIntoServer(member.UserId, member.AccessToken, member.IsLeaving);
    }

    static void LogIntoServer(string id, string password, bool isLeaving)
    {
        (string, string?)[] extraData = [("D", isLeaving ? "D" : null)];
        // The address must be set before Login. With a version other than 1 or 2 nothing is sent.
        if (Config.LoginServerVersion == 1)
        {
            SmartFoxConnection_Login.getInstance().SetAdress(Config.LoginServerName, Config.LoginServerPort, Config.LoginZoneName);
            SmartFoxConnection_Login.getInstance().Login(id, password, extraData: extraData);
        }
        else if (Config.LoginServerVersion == 2)
            AWSLambdaLogin.Instance.Login(id, password, extraData: extraData);
    }

    static void LeaveServer()
    {
        if (Config.LoginServerVersion == 1)
            SmartFoxConnection_Login.getInstance().Logout();
        else
            AWSLambdaLogin.Instance.Logout();
    }

    static void TellBan(Ban? ban)
    {
        if (ban is null)
            return;
        var text = CommonUtil.ConvTagMsg(
            L10N.GetLang("ERROR_LOGIN_BAN"), Label.Literal(ban.Type), Date(ban.Begin), Date(ban.End), Label.Literal(ban.Message), Label.Literal(ban.Support));
        VMStartController.ErrorPopup(text, L10N.GetLang("ERROR_LOGIN_TITLE"), true, () => Browser.Open(ban.SupportAddress));
    }

    /// <summary>
    /// Counts from 1970 in UTC and shows local time: 86,400,000 is one day, so midnight UTC on 2
    /// January 1970. The language table gives the pattern, the culture the names of months and
    /// days.
    /// </summary>
    static string Date(long milliseconds) =>
        DateTimeOffset.FromUnixTimeMilliseconds(milliseconds).LocalDateTime.ToString(L10N.GetLang("CONV_DATE_TIME"),
            System.Globalization.CultureInfo.CurrentCulture);
}
