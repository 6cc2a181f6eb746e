/*
 * Runs the login against the web service as tasks of one object that survives scene changes. Login
 * sends the credentials, and a successful answer stores user and token and leads straight to the
 * request for channels, whose answer moves the game from the login screen to the start panel.
 * Every request goes through Ask, which attaches the token and hands its callback the parsed
 * answer, or null when there is none. For its own requests this object is that callback and sorts
 * answers into Take and Fail. The static login state tells listeners of each change and decides
 * whether Login may start anew.
 */
using static Tamberlow.Net.LoginProtocol;

namespace Tamberlow.Net;

/// <summary>Logs the player in through the login web service and asks it for channels and characters.</summary>
public sealed class AWSLambdaLogin : LoginClient, AWSLambdaLogin.IResultCallback
{
    /// <summary>
    /// Passed as the idle timeout of each request.
    /// </summary>
    const float Patience = 15;

    /// <summary>The status of an answer when the server's disk is full.</summary>
    const int CannotSave = 507;

    public enum LOGIN_STATE
    {
        NOT_LOGGED_IN = 0, LOGGING_IN = 1, LOGGED_IN = 2, LOGIN_ERROR = 3,
    }

    public interface IResultCallback
    {
        /// <summary>Without a response the service did not answer, or not with what was expected.</summary>
        void OnResult(CmdType cmdType, BaseResponse? response);
    }

    static AWSLambdaLogin? mInstance;
    /// <summary>
    /// Key of the text for the last failed request. Ask sets it before the callback runs, so that a
    /// callback can call TellNoAnswer at once.
    /// </summary>
    static string _trouble = "MSG_ERROR_NETWORK_ERROR";

    string loginId = "", loginPw = "", token = "";

    /// <summary>Who gave the token; elsewhere it is worth nothing.</summary>
    string tokenServer = "";
    /// <summary>
    /// Keeps a repeated Login from asking for the channels again while an answer is due; the
    /// answer, a failure or Logout clears it.
    /// </summary>
    bool isRequestingChannel;

    /// <summary>With the new <see cref="LOGIN_STATE"/>.</summary>
    public static News<Action<int>> OnLoginStateChangedEvent { get; } = new();

    public static LOGIN_STATE iLoginState
    {
        get;
        set
        {
            // Setting the same state again raises nothing. On a change the new value is stored
            // first, so listeners that read the property see it.
            if (field == value)
                return;
            field = value;
            OnLoginStateChangedEvent.Listeners?.Invoke((int)value);
        }
    }

    /// <summary>Tells the player why the last request had no answer.</summary>
    public static void TellNoAnswer() => Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang(_trouble), DataFolder.Path));

    public static AWSLambdaLogin Instance =>
        mInstance ??= new SceneObject(nameof(AWSLambdaLogin)) { SurvivesScenes = true }.Add<AWSLambdaLogin>();

    protected override void OnDestroyed() => mInstance = null;

    /// <summary>Takes what the sign-in gave: the user's id and an access token. The rest serves the other way to log in.</summary>
    public void Login(string id, string password, bool _a = false, int _b = 0, IEnumerable<(string Key, string? Value)>? extraData = null)
    {
        // The login only counts for the same user on the same server; with another id or address
        // the whole login runs again. While a login is under way, a further call is dropped
        // whatever its id.
        var isLoggedIn = iLoginState == LOGIN_STATE.LOGGED_IN && tokenServer == Config.LoginServerName && loginId == id;
        if (isLoggedIn && !isRequestingChannel)
            RequestChannelInfo();
        if (isLoggedIn || iLoginState == LOGIN_STATE.LOGGING_IN)
            return;
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        iLoginState = LOGIN_STATE.LOGGING_IN;
        loginId = id;
        loginPw = password;
        SendRequest<LoginResponse>(new LoginCmd(id, "", false, Device.Id, GameConfig.GetInstance().PrevLogin, 2, password), this);
    }

    public void RequestChannelInfo()
    {
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        isRequestingChannel = true;
        SendRequest<ChannelInfoResponse>(new ChannelInfoCmd(User.LoginUserIdx), this);
    }

    /// <summary>Asks the service; the callback gets the answer as <typeparamref name="T"/>.</summary>
    public void SendRequest<T>(IRequestCmd command, IResultCallback? callback) where T : BaseResponse =>
        StartTask(Ask<T>(command, callback));

    IEnumerator<IWait?> Ask<T>(IRequestCmd command, IResultCallback? callback) where T : BaseResponse
    {
        // Checked before anything is sent, since the request carries the token and, at login, the
        // password. The callback still gets its null, so its caller does not wait forever.
        if (!ServerAddresses.IsSafe(Config.LoginServerName))
        {
            Log.Error($"The login address {Config.LoginServerName} is not encrypted.");
            callback?.OnResult(command.cmdType, null);
            yield break;
        }
        // Before the first successful login there is no token, and the header is left out.
        Dictionary<string, string> headers = token.Length > 0 ? new() { ["token"] = token } : [];
        var request = Http.Post(
            Config.LoginServerName, Json.Write(new RequestJson(1, command.cmdType, command)), headers: headers, idleTimeout: Patience);
        yield return request;
        if (!request.Succeeded)
        {
            var trouble = request.Status == CannotSave ? "ERROR_CANNOT_SAVE" : null;
            // Rejoin reports through the callback, possibly frames later, so the task waits below
            // until trouble is no longer null. An empty string also ends the wait and selects the
            // general network error.
            if (trouble is null)
                LocalServer.Rejoin(found => trouble = found);
            yield return Wait.Until(() => trouble is not null);
            _trouble = trouble is { Length: > 0 } ? trouble : "MSG_ERROR_NETWORK_ERROR";
        }
        var response = request.Succeeded ? Read<T>(request.Text) : null;
        // Told here because any callback's request can meet it; Fail therefore stays silent about
        // this result. Confirming the message logs out.
        if (response?.result == Result.InvalidLoginToken)
            ShowRefusal(Result.InvalidLoginToken);
        callback?.OnResult(command.cmdType, response);
        // Runs after the callback, so a login just answered has already noted its server in
        // tokenServer. A failure handled by Fail has left LOGGED_IN by now; with another callback
        // the state can still stand.
        if (iLoginState == LOGIN_STATE.LOGGED_IN && tokenServer != Config.LoginServerName)
            Tables.ScreenChange = (int)ScType.Login; // another server has taken the place of the one that knew the player
    }

    static T? Read<T>(string answer) where T : BaseResponse
    {
        try
        {
            return Json.Read<T>(answer, rejectUnknown: true);
        }
        catch (FormatException error)
        {
            Log.Error($"The login service answered something unexpected: {error.Message}");
            return null;
        }
    }

    public void OnResult(CmdType cmdType, BaseResponse? response)
    {
        // Closes the overlay that Login or RequestChannelInfo opened. After a login, Take opens it
        // again for the channels.
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        if (response?.result == Result.Success)
            Take(response);
        else
            Fail(response?.result);
    }

    void Take(BaseResponse response)
    {
        switch (response)
        {
            case LoginResponse login:
                // Must come before the channel request, which sends the user index and token
                // stored here.
                TakeLogin(login);
                RequestChannelInfo();
                break;
            case ChannelInfoResponse channels:
                isRequestingChannel = false;
                User.UserChannel = channels.U;
                Tables.ChannelInfo = channels.C;
                // Channels can also be fetched again from another screen, which then stays.
                if (Tables.ScreenChange == (int)ScType.Login)
                    Tables.ScreenChange = (int)ScType.StartPanel;
                break;
            case CheckReviewVersionResponse { isReview: true }:
                Config.IsReviewServer = true;
                break;
        }
    }

    void TakeLogin(LoginResponse login)
    {
        var settings = GameConfig.GetInstance();
        FirebaseManager.Instance.SetCustomData("GB_ID", FirebaseManager.Anonymous(loginId));
        settings.ID = User.UserLoginId = loginId;
        settings.Passwd = loginPw;
        settings.PrevLogin = login.zandorToken;
        User.LoginUserIdx = login.uid;
        User.IsGameMaster = login.isAdmin ? 1 : 0;
        User.SelectChannel = login.lastChid;
        token = login.token;
        tokenServer = Config.LoginServerName;
        // Set last, because the setter calls the listeners at once and they should find user,
        // token and server in place.
        iLoginState = LOGIN_STATE.LOGGED_IN;
    }

    void Fail(Result? result)
    {
        // A failed channel request ends here too, so the next Login sends the credentials again
        // instead of only asking for channels.
        iLoginState = LOGIN_STATE.LOGIN_ERROR;
        isRequestingChannel = false;
        switch (result)
        {
            case null:
                Tables.ScreenChange = (int)ScType.Login;
                TellNoAnswer();
                break;
            case Result.InvalidAppVersion:
                Notice.Ask("ERROR_APP_VERSION", "UI_OPTION_VERSION");
                break;
            case Result.InvalidLoginToken: // the request has told the player
            // The condition belongs to this label alone. When TakeRefusal returns false, the
            // result falls to the default and is shown by its number.
            case Result.InvalidGamebaseToken when GamebaseManager.Service.TakeRefusal():
                break;
            default:
                ShowRefusal(result.Value);
                break;
        }
    }

    void ShowRefusal(Result result) => Notice.ShowRefusal((int)result, Logout);

    public void Logout()
    {
        // Stopped requests never reach their callback, so the overlay, the state and the channel
        // flag are reset by hand below.
        StopAllTasks();
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(true); // nobody else ends the overlays of what was just stopped
        if (Tables.ScreenChange != (int)ScType.Login)
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null); // the login panel closes it when it appears
        iLoginState = LOGIN_STATE.NOT_LOGGED_IN;
        isRequestingChannel = false;
        User.UserLoginId = "";
        Tables.ScreenChange = (int)ScType.Login;
    }
}
