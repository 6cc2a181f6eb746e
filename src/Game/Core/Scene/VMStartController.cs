/*
 * Runs the title scene from its first frame until a login screen stands. OnCreated subscribes to
 * the message, loading and screen events; OffIntro, started on the first frame, then joins the
 * local server, waits for the start-up services and the asset bundles where needed, and ends in
 * gameStart. Until gameStart has set gameStartCalled, changes of screen are ignored; afterwards
 * OnChangeScreenEvent swaps the one object held in _screen. Trouble on the way is told through the
 * same message events and ends in another try, a quit or a continued start.
 */
using System.Numerics;

namespace Tamberlow.Core;

/// <summary>The top object of the start scene: it brings the game from its first picture to the login screens, of which it shows one.</summary>
public sealed class VMStartController : VMControllerBase
{
    const float SecondsToPart = 0.5f;

    /// <summary>The screens, each with its depth and whether the title's buttons stand beside it.</summary>
    static readonly Dictionary<ScType, (string Template, float Depth, bool HasButtons)> Screens = new()
    {
        [ScType.Login] = ("Prefabs/login/LoginPanel.prefab", 0, true),
        [ScType.ChannelSelect] = ("Prefabs/login/ServerSelectPopup.prefab", -20, false),
        [ScType.CreateNick] = ("Prefabs/login/CreateNicknamePopup.prefab", -20, false),
        [ScType.StartPanel] = ("Prefabs/login/StartPanel.prefab", 0, true),
    };

    /// <summary>
    /// These four are not assigned in this class and are used without a null check, from OnCreated
    /// on, so they must be set before it runs.
    /// </summary>
    public VMMsgPopup GoVmMsgPopup = null!;
    public VMLoading GoVmLoading = null!;
    public StartDefaultMenu defaultMenu = null!;
    public WorldSprite spriteBackgroundWorld = null!;

    SceneObject? _screen, _loadObject;
    bool gameStartCalled, gamebaseInitialized, adsInitialized;

    public static new VMStartController? GetInstance() => GetInstance<VMStartController>();

    /// <summary>An error with OK alone, after which the start scene can end the program.</summary>
    public static void ErrorPopup(string Message, string Title, bool CloseOnOk, Action? onClickOK = null) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, Message, Title, () =>
        {
            // The caller's action runs first, then the delayed quit; if this scene's controller is
            // gone by then, nothing is quit.
            onClickOK?.Invoke();
            if (CloseOnOk)
                GetInstance()?.appEnd();
        }, []);

    public void appEnd() => StartTask(endChk());

    /// <summary>All is loaded: the title and the login appear.</summary>
    public void gameStart()
    {
        FirebaseManager.Instance.SetCustomData("Version", Config.GetFullVersion());
        // Has to be set before the login is asked for below, since OnChangeScreenEvent drops every
        // call while it is false.
        gameStartCalled = true;
        AudioManager.PlayBGMSound(AudioManager.BGM_SOUND.LOGIN);
        defaultMenu.GameStart();
        // With the login connection idle the title, its music and its menu are up, but no login
        // screen is placed.
        if (SmartFoxConnection_Login.iState == SmartFoxConnection_Login.NET_STATE.IDLE)
            return;
        // If Login is already the current value, the handler is called directly, so that the
        // screen is built without relying on a change of that value.
        if (Tables.ScreenChange == (int)ScType.Login)
            OnChangeScreenEvent((int)ScType.Login);
        else
            Tables.ScreenChange = (int)ScType.Login;
    }

    public void OnChangeScreenEvent(int idx)
    {
        if (!gameStartCalled)
            return;
        _screen?.Destroy();
        _screen = null;
        // An index outside the table, such as City, still removes the old screen: _screen stays
        // null, the buttons stay as they were and the back key does nothing.
        if (!Screens.TryGetValue((ScType)idx, out var screen))
            return;
        _screen = Place(screen.Template, screen.Depth);
        defaultMenu.ShowButtons(screen.HasButtons);
        if (idx == (int)ScType.Login)
            GamebaseManager.Instance.NotifyAccountDelete();
    }

    /// <summary>There is nothing to go back to before the first screen.</summary>
    public override void OnBackKeyEvent()
    {
        if (_screen is not null)
            base.OnBackKeyEvent();
    }

    protected override void OnCreated()
    {
        Tamberlow.Engine.Screen.FrameInterval = 2;
        Tamberlow.Engine.Screen.TargetFrameRate = 60;
        GoVmMsgPopup.Object.SetActive(false);
        var popups = PopupEventDispatcher.GetInstance();
        var network = NetworkEventDispatcher.GetInstance();
        // These must be in place before the first frame, for OffIntro reaches the loading window
        // and the messages only through the events.
        this.Hear(popups.OpenMsgPopupEvent, OnMsgPopOpenEvent);
        this.Hear(popups.CloseMsgPopupEvent, OnMsgPopCloseEvent);
        this.Hear(network.LoadingOpenEvent, OnOpenLoadingEvent);
        this.Hear(network.LoadingCloseEvent, OnCloseLoadingEvent);
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, OnChangeScreenEvent);
        FirebaseManager.Instance.Initialize(null, null);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        FreeBackground();
    }

    /// <summary>The title's picture, and what moves on it, is seen until the city is there, and again after a change of language.</summary>
    void FreeBackground()
    {
        // Name and picture are read now, while this scene is the current one; the callback
        // compares them with the scene shown later, and an equal name means the title has come
        // back and still needs its picture.
        var title = Scene.Name;
        var picture = spriteBackgroundWorld.Picture;
        Scene.WhenShown(() =>
        {
            if (Scene.Name == title)
                return;
            Assets.Unload(picture);
            Assets.Unload(Assets.Load<Atlas>("atlas/Breeze"));
        });
    }

    protected override void OnFirstFrame()
    {
        Scene.WhenShown(() => Assets.Prepare("atlas/UI/Atlas_Merged")); // after the title's picture, and before the first plate needs its frame
        StartTask(OffIntro());
    }

    IEnumerator<IWait?> OffIntro()
    {
        var network = NetworkEventDispatcher.GetInstance();
        network.LoadingOpenAction(null);
        // Null means no answer yet, an empty text means joined, and anything else is the key of
        // the text that tells what went wrong.
        string? trouble = null;
        LocalServer.Join(found => trouble = found);
        yield return Wait.Until(() => trouble is not null);
        if (trouble is { Length: > 0 })
        {
            network.LoadingCloseAction(false); // else its own message would in time replace this one
            if (trouble == LocalServer.GameIsNewer)
                ErrorPopup(L10N.GetLang(trouble), "", CloseOnOk: true);
            else
                OfferRetry(trouble);
            yield break;
        }
        if (ServerAddresses.Current.Ruins is { } ruins)
        {
            // Cleared before the message is shown, so a second run of OffIntro skips it. OK only
            // sets isRead here, and the start goes on from the wait below.
            ServerAddresses.Current = ServerAddresses.Current with { Ruins = null }; // once is enough
            network.LoadingCloseAction(false);
            var isRead = false;
            ErrorPopup(CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_WORLD_LOST"), ruins), L10N.GetLang("ERROR_CRITICAL"), CloseOnOk: false, () => isRead = true);
            yield return Wait.Until(() => isRead);
            network.LoadingOpenAction(null);
        }
        // With the bundles already there, the two services are not initialized here and no
        // progress object is placed.
        if (AssetBundleManager.Instance.IsFullyLoaded)
        {
            gameStart();
            yield break;
        }
        // Both start side by side and the wait needs both flags. A failure sets none, so the start
        // stays here behind the message of FailToStart, whose OK quits.
        GamebaseManager.Instance.Initialize(() => gamebaseInitialized = true, FailToStart);
        AdsManager.Instance.Initialize(() => adsInitialized = true, FailToStart);
        yield return Wait.Until(() => gamebaseInitialized && adsInitialized);
        network.LoadingCloseAction(false);
        _loadObject = Place("Prefabs/login/AssetBundleLoading.prefab", 0);
        yield return Wait.Until(() => AssetBundleManager.Instance.IsFullyLoaded);
        _loadObject.Destroy();
        gameStart();
    }

    /// <summary>Tells why there is no server, and what helps; then the player can try again or leave.</summary>
    void OfferRetry(string trouble) => PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
        1, CommonUtil.ConvTagMsg(L10N.GetLang(trouble), DataFolder.Refused ?? DataFolder.Path),
        L10N.GetLang("ERROR_INITIALIZE_TITLE"), () => StartTask(OffIntro()), App.Quit, []);

    static void FailToStart()
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        ErrorPopup(L10N.GetLang("ERROR_INITIALIZE"), L10N.GetLang("ERROR_INITIALIZE_TITLE"), true);
    }

    /// <summary>
    /// The half second lies between the press of OK and the end of the program.
    /// </summary>
    static IEnumerator<IWait?> endChk()
    {
        yield return Wait.Seconds(SecondsToPart);
        App.Quit();
    }

    /// <summary>
    /// The event brings the text before the title, while the message takes the title first. It is
    /// shown at once, without the queue of the main scene.
    /// </summary>
    void OnMsgPopOpenEvent(int type, string msg, string title, OnClickOK? func, OnClickCancel? onClickCancel, (int Type, int Amount)[] resources) =>
        GoVmMsgPopup.Show(new(title, msg, type, func, onClickCancel, resources));

    void OnMsgPopCloseEvent() => GoVmMsgPopup.ClosePopup(false);

    void OnOpenLoadingEvent(string? overrideString) => GoVmLoading.OpenLoading(overrideString);

    void OnCloseLoadingEvent(bool forceClose) => GoVmLoading.CloseLoading(forceClose);

    /// <summary>
    /// A smaller depth lies further in front and gets the back key first: a screen at -20 comes
    /// before one at 0.
    /// </summary>
    SceneObject Place(string template, float depth)
    {
        var placed = Prefabs.Create(template, Object);
        placed.Position = new Vector3(0, 0, depth);
        placed.Scale = Vector3.One;
        return placed;
    }
}
