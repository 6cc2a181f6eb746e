/*
 * Holds the connection to the login zone and the state of the login. SetAdress and then Login
 * start an attempt; OnConnection sends the credentials, and OnLogin stores the account and asks
 * for the notices, whose reply continues the exchange. The client, address and credentials are
 * static, and OnFixedStep has the client process its events. CloseClient is the common way down: a
 * new attempt, a refusal, an unreadable answer and the component's end all pass through it. After
 * a lost connection, the reason decides between Reconnect, GiveUp and silence.
 */
namespace Tamberlow.Net;

/// <summary>Logs the player in through a zone of its own on a game server, and asks there for channels and characters.</summary>
public sealed partial class SmartFoxConnection_Login : LoginClient
{
    public enum NET_STATE
    {
        INIT = 1, CONNECTING = 2, CONNECTTED = 3, DISCONNECT = 4, IDLE = 5,
    }

    public enum LOGIN_STATE
    {
        NOT_LOGIN = 0, LOGINNING = 1, LOGIN = 2, LOGIN_ERROR = 3,
    }

    const int MostReconnects = 4;

    static SmartFoxConnection_Login? mInstance;
    static GameClient? smartFox;
    static string serverName = "", zone = "", strId = "", strPassword = "";
    static int serverPort = 9933;

    int reconnectTry;
    bool isReconnecting;

    /// <summary>With the new <see cref="LOGIN_STATE"/>.</summary>
    public static News<Action<int>> OnLoginStateChangedEvent { get; } = new();

    /// <summary>The nickname screen hears whether a name is free.</summary>
    public News<Action<int>> EventListenerNickValidation { get; } = new();

    public static NET_STATE iState { get; private set; } = NET_STATE.INIT;

    /// <summary>
    /// Starts as NOT_LOGIN, the zero value. Setting the same state again tells the listeners
    /// nothing; a new one is stored before they are called, so they already read it.
    /// </summary>
    public static LOGIN_STATE iLoginState
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnLoginStateChangedEvent.Listeners?.Invoke((int)value);
        }
    }

    /// <summary>Notices of the login server.</summary>
    public static string[] NotiArray { get; private set; } = [];

    public static SmartFoxConnection_Login getInstance() =>
        mInstance ??= new SceneObject(nameof(SmartFoxConnection_Login)) { SurvivesScenes = true }.Add<SmartFoxConnection_Login>();

    protected override void OnCreated() => App.Quitting += CloseClient;

    /// <summary>
    /// App.Quitting would otherwise keep a reference to the destroyed component and call it.
    /// </summary>
    protected override void OnDestroyed()
    {
        App.Quitting -= CloseClient;
        CloseClient();
        mInstance = null;
    }

    protected override void OnFixedStep() => smartFox?.ProcessEvents();

    protected override void CloseLogin() => CloseClient();

    /// <summary>
    /// Comes before the first Login. The address stays for later attempts, so TryAgain connects to
    /// the same server without setting it again.
    /// </summary>
    public void SetAdress(string strIP, int iPort, string zoneName)
    {
        serverName = strIP;
        serverPort = iPort;
        zone = zoneName;
    }

    /// <summary>Takes what the sign-in gave: the user's id and an access token, and what else the server should know.</summary>
    public void Login(string id, string password, bool _a = false, int _b = 0, IEnumerable<(string Key, string? Value)>? extraData = null)
    {
        // LOGINNING is set in OnConnection, not here, so a second call while the client is still
        // connecting passes this check and replaces the first attempt.
        if (iLoginState is LOGIN_STATE.LOGINNING or LOGIN_STATE.LOGIN)
        {
            GoStartPannel();
            return;
        }
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        // Has to run before the state becomes CONNECTING, since it sets DISCONNECT. It also
        // disposes of a client left by a failed attempt.
        CloseClient();
        strId = id;
        strPassword = password;
        User.UserLoginId = id;
        iState = NET_STATE.CONNECTING;
        smartFox = new();
        smartFox.Connection += success => OnConnection(success, extraData ?? []);
        smartFox.ConnectionLost += OnConnectionLost;
        smartFox.LoggedIn += data => Guard(() => OnLogin(data));
        smartFox.LoginRefused += OnLoginError;
        smartFox.Response += reply => Guard(() => OnExtResponse(reply));
        smartFox.Connect(serverName, serverPort);
    }

    /// <summary>Sends a request while the overlay, with this text if given, waits for the answer.</summary>
    public void Send(NetMessage? request, string? overrideLoading = null)
    {
        if (request is null)
            return;
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(overrideLoading);
        // Before login, or once the connection is gone, the request is dropped and not queued.
        if (smartFox is { IsConnected: true } && iLoginState == LOGIN_STATE.LOGIN)
            smartFox.Send(request.Name, request.Body);
    }

    public static void GoStartPannel() => Tables.ScreenChange = (int)ScType.StartPanel;

    public void Logout()
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(true);
        if (Tables.ScreenChange != (int)ScType.Login)
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null); // the login panel closes it when it appears
        CloseClient();
        Tables.ScreenChange = (int)ScType.Login;
    }

    public void CloseClient()
    {
        smartFox?.Dispose();
        smartFox = null;
        iState = NET_STATE.DISCONNECT;
        iLoginState = LOGIN_STATE.NOT_LOGIN;
    }

    /// <summary>Drops the connection and asks the player whether to try again.</summary>
    public void Reconnect()
    {
        CloseClient();
        // With a limit of 4, the player is offered a retry while the count is 0 to 3; at 4 the
        // notice leads only to GiveUp.
        if (reconnectTry >= MostReconnects)
            Notice.Show("UI_NETWORK_UNSTABLEMSG", "UI_NETWORK_TITLE", GiveUp);
        else
            Notice.Ask("UI_NETWORK_RECONNECTMSG", "UI_NETWORK_TITLE", TryAgain, GiveUp);
    }

    void TryAgain()
    {
        isReconnecting = true;
        reconnectTry++;
        // OnLogin saves these two when a login succeeds. No extra data is passed, so the server
        // gets just the fields that OnConnection adds itself.
        Login(GameConfig.GetInstance().ID, GameConfig.GetInstance().Passwd);
    }

    void GiveUp()
    {
        reconnectTry = 0;
        isReconnecting = false;
        CommonUtil.Logout();
    }

    void OnConnection(bool success, IEnumerable<(string Key, string? Value)> extraData)
    {
        // The failed client stays in the field; the next Login disposes of it through CloseClient,
        // and LOGIN_ERROR does not block that call.
        if (!success)
        {
            NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
            iState = NET_STATE.DISCONNECT;
            iLoginState = LOGIN_STATE.LOGIN_ERROR;
            Notice.Show("ERROR_OUT_OF_LINE", "ERROR_DEFAULT");
            return;
        }
        iState = NET_STATE.CONNECTTED;
        NetObject data = new() { { "2", 2 }, { "key", strPassword }, { "1", GameConfig.GetInstance().PrevLogin } };
        foreach (var (key, value) in extraData)
            if (value is not null)
                data.Add(key, value);
        data.Add("AppVersion", Config.LoginServerVersion);
        iLoginState = LOGIN_STATE.LOGINNING;
        smartFox?.Login(strId, strPassword, zone, data);
    }

    void OnLogin(NetObject data)
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        var settings = GameConfig.GetInstance();
        FirebaseManager.Instance.SetCustomData("GB_ID", FirebaseManager.Anonymous(strId));
        // Read before the settings are written: if the answer cannot be read, Guard ends the
        // attempt and the saved credentials remain unchanged.
        var welcome = data.Read<LoginZoneWelcome>();
        settings.ID = strId;
        settings.Passwd = strPassword;
        settings.PrevLogin = welcome.PreviousLogin;
        User.LoginUserIdx = welcome.Account;
        User.IsGameMaster = welcome.IsGameMaster ? 1 : 0;
        User.SelectChannel = welcome.Channel;
        // Must precede Send, which drops requests in any other state.
        iLoginState = LOGIN_STATE.LOGIN;
        Send(NetMessage.Command("ChannelSelect.CH_NOTICE"));
    }

    /// <summary>Whatever a refusal says, the stored credential goes nowhere else and no account is deleted for it.</summary>
    void OnLoginError(string message, int code)
    {
        const int OldVersion = 1002;
        Log.Warning($"The login server refused the login: {code} {message}");
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        // The order matters, because CloseClient sets NOT_LOGIN and would wipe out the error.
        // Listeners hear 0 and then 3.
        CloseClient();
        iLoginState = LOGIN_STATE.LOGIN_ERROR;
        if (code == OldVersion)
            Notice.Ask("ERROR_APP_VERSION", "UI_OPTION_VERSION");
        else
            Notice.ShowRefusal(code);
    }

    void OnConnectionLost(string reason)
    {
        Log.Info("OnConnectionLost : " + reason);
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        iState = NET_STATE.DISCONNECT;
        iLoginState = LOGIN_STATE.NOT_LOGIN;
        // Unknown and Idle losses offer a retry, Manual ends silently, and any other reason shows
        // a notice that leads to GiveUp.
        if (reason is LossReason.Unknown or LossReason.Idle)
            Reconnect();
        else if (reason != LossReason.Manual)
            Notice.Show("LOGGED_OUT_FROM_SERVER", "LOGGED_OUT_FROM_SERVER_TITLE", GiveUp);
    }

    /// <summary>An answer that cannot be read ends the attempt.</summary>
    void Guard(Action handle)
    {
        // Only WireException is caught; any other exception from a handler goes on to the caller.
        try
        {
            handle();
        }
        catch (WireException error)
        {
            Log.Error($"The login server answered something unexpected: {error.Message}");
            CloseClient();
            Notice.Show("ERROR_MSG_GENERAL");
        }
    }
}
