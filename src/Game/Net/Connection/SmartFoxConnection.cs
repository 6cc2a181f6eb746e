namespace Tamberlow.Net;

/// <summary>
/// The one connection to the game server: what the game asks leaves here, what the server says arrives here. However
/// it ends, the player hears of it and stands at the login.
/// </summary>
public sealed class SmartFoxConnection : Component
{
    const double PingPause = 60;
    const int MostReconnects = 4;

    /// <summary>
    /// So many seconds the game waits for an answer; then the player is told to try again. Until then, what is asked again comes
    /// from the game itself, and the overlay counts it.
    /// </summary>
    public const float LongestWait = 15;

    /// <summary>What has yet to be answered, in the order of the answers; no command is kept for what goes without the overlay.</summary>
    readonly Queue<(string? Command, double SentAt)> _asked = [];

    static SmartFoxConnection? mInstance;

    public static GameClient? smartFox { get; private set; }

    /// <summary>Real time at which something was last sent; -1 right after the zone login.</summary>
    public double PingDelay { get; private set; } = -1;

    /// <summary>Reconnections that the player has asked for since the last login.</summary>
    public int reconnectTry { get; private set; }

    public bool isLoggedIn { get; set; }

    public static bool IsInitialized => smartFox is not null;
    public static bool IsConnected => smartFox is { IsConnected: true };

    public static SmartFoxConnection getInstance() =>
        mInstance ??= new SceneObject(nameof(SmartFoxConnection)) { SurvivesScenes = true }.Add<SmartFoxConnection>();

    protected override void OnCreated() => App.Quitting += CloseClient;

    protected override void OnDestroyed()
    {
        App.Quitting -= CloseClient;
        CloseClient();
        mInstance = null;
    }

    protected override void OnFrame()
    {
        if (isLoggedIn && PingDelay > 0 && Clock.RealNow - PingDelay > PingPause)
            RequestMessageWithoutLoading("Player.PING", []);
    }

    protected override void OnFixedStep() => smartFox?.ProcessEvents();

    public void ConnectGameServer()
    {
        CloseClient();
        isLoggedIn = false;
        SMReceiveManager.GetInstance().NewSession();
        _asked.Clear();
        smartFox = new();
        smartFox.Connection += OnConnection;
        smartFox.ConnectionLost += OnConnectionLost;
        smartFox.LoggedIn += _ => OnLogin();
        smartFox.LoginRefused += OnLoginError;
        smartFox.LoggedOut += () => isLoggedIn = false;
        smartFox.Response += OnResponse;
        smartFox.Connect(Config.GameServerName, Config.GameServerPort);
    }

    /// <summary>Sends a command while the loading overlay waits for its answer. Without a login nothing happens.</summary>
    public void RequestMessage(string protocol, NetObject data) => Request(protocol, data, overlay: true);

    public void RequestMessageWithoutLoading(string protocol, NetObject data) => Request(protocol, data, overlay: false);

    void Request(string protocol, NetObject data, bool overlay)
    {
        if (!IsConnected || !isLoggedIn)
        {
            Log.Debug($"Without a login nobody hears {protocol}.");
            return;
        }
        var written = overlay ? Convert.ToHexString(new WireWriter().Write(NetMessage.Command(protocol, data)).Span) : null;
        if (written is not null)
        {
            if (!IsStep(protocol))
                Haste.Settle();
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
            if (IsOnItsWay(written))
                return;
        }
        _asked.Enqueue((written, Clock.RealNow));
        Log.Debug($"{(overlay ? nameof(RequestMessage) : nameof(RequestMessageWithoutLoading))} : Cmd = {protocol}");
        PingDelay = Clock.RealNow;
        smartFox!.Send(protocol, data);
    }

    /// <summary>Whoever leafs through a list, dresses a hero, or arms his side before a harbour war clicks fast, and means each click.</summary>
    static bool IsStep(string protocol) => protocol is "Item.EQUIP" or "Harbor.BUFF"
        || protocol.EndsWith("LIST", StringComparison.Ordinal) || protocol.EndsWith("RANKING", StringComparison.Ordinal);

    /// <summary>A slow server still does all that it was sent: what is pressed again meanwhile would be paid twice.</summary>
    bool IsOnItsWay(string command) => _asked.Any(asked => asked.Command == command && Clock.RealNow - asked.SentAt >= LongestWait);

    void OnResponse(NetMessage message)
    {
        if (message.Kind != MessageKind.News && _asked.TryDequeue(out var answered) && answered.Command is null)
            message = message with { Kind = MessageKind.News }; // nobody waits for it
        SMReceiveManager.GetInstance().OnExtensionResponse(message);
    }

    public void CloseClient()
    {
        smartFox?.Dispose();
        smartFox = null;
    }

    public void BackToLogin()
    {
        CloseClient();
        isLoggedIn = false;
        reconnectTry = 0;
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(true);
        if (Scene.Next != "Login") // the city may be on its way when its server is lost
            Scene.Load("Login");
        Tables.ScreenChange = (int)ScType.Login;
    }

    /// <summary>The same, with a message once the login is there: what the old scene shows goes with it.</summary>
    public void BackToLogin(string text, string title = "")
    {
        BackToLogin();
        StartTask(TellAtLogin(text, title));
    }

    static IEnumerator<IWait?> TellAtLogin(string text, string title)
    {
        yield return Wait.Until(() => Scene.Name == "Login");
        yield return null;
        Notice.ShowText(text, title);
    }

    /// <summary>Drops the connection and asks the player whether to try again.</summary>
    public void Reconnect()
    {
        CloseClient();
        if (reconnectTry >= MostReconnects)
            Notice.Show("UI_NETWORK_UNSTABLEMSG", "UI_NETWORK_TITLE", BackToLogin);
        else
            Notice.Ask("UI_NETWORK_RECONNECTMSG", "UI_NETWORK_TITLE", TryAgain, BackToLogin);
    }

    void TryAgain()
    {
        reconnectTry++;
        ConnectGameServer();
    }

    void OnConnection(bool success)
    {
        if (success)
        {
            LoginGameServer();
            return;
        }
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        Notice.Show("ERROR_OUT_OF_LINE", "ERROR_DEFAULT", BackToLogin);
    }

    /// <summary>The pair of index and value shows that this game holds the server's table of random numbers.</summary>
    static void LoginGameServer()
    {
        var seed = Random.Shared.Next(Tables._rndTable.Count);
        smartFox?.Login(User.UserLoginId, User.SKey, Config.GameZoneName, new ZoneEntry
        {
            ChannelKey = Config.ChannelKey, Seed = seed, Value = Tables.GetRandomIntVal(seed), Player = User.UserChannelIdx,
        });
    }

    void OnLogin()
    {
        if (User.LoginUserNickName.Length == 0)
        {
            Notice.Show("ERROR_320013_7", onOk: BackToLogin);
            return;
        }
        PingDelay = -1;
        isLoggedIn = true;
        Server.RequestPlayerLogin();
        if (reconnectTry > 0)
            NetworkEventDispatcher.GetInstance().OnReconnectToGameServerAction();
        reconnectTry = 0;
    }

    void OnLoginError(string message, int code)
    {
        Log.Warning($"The game server refused the login: {code} {message}");
        void Leave() => BackToLogin(Notice.GetRefusal(code), Notice.RefusalTitle);
        GamebaseManager.Instance.Logout(Leave, Leave);
    }

    void OnConnectionLost(string reason)
    {
        Log.Info("OnConnectionLost : " + reason);
        isLoggedIn = false;
        GamebaseManager.Instance.LoggedOutGameServer();
        if (reason is LossReason.Kick or LossReason.Ban)
            BackToLogin(L10N.GetLang(reason == LossReason.Kick ? "LOGGED_OUT_FROM_SERVER" : "MSG_ERROR_BLOCKEDUSER"), "LOGGED_OUT_FROM_SERVER_TITLE");
        else if (reason == LossReason.Unsaved)
            BackToLogin(CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_CANNOT_SAVE"), DataFolder.Path), "ERROR_DEFAULT");
        else if (reason != LossReason.Manual)
            BackToLogin(L10N.GetLang("ERROR_OUT_OF_LINE"), "ERROR_DEFAULT");
        else
            NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
    }
}
