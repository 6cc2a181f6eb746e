using System.Numerics;
using static Tamberlow.Core.AudioManager;

namespace Tamberlow.Core;

// Which screen the main scene shows.
public sealed partial class VMController
{
    /// <summary>A screen that has an object of its own. Without music it keeps what plays; some take over an object of the same kind.</summary>
    sealed record ScreenPlan(string Template, BGM_SOUND? Music, float Depth = 0, bool IsReused = false);

    static readonly Dictionary<ScType, ScreenPlan> Screens = new()
    {
        [ScType.City] = new("Prefabs/VMCity.prefab", BGM_SOUND.CITY),
        [ScType.Local] = new("Prefabs/Area/VMArea.prefab", BGM_SOUND.LOCAL),
        [ScType.World] = new("Prefabs/world/VMWorld.prefab", BGM_SOUND.LOCAL),
        [ScType.Battle] = new("Prefabs/Battle/VMBattleMap.prefab", BGM_SOUND.BATTLEMAP, IsReused: true),
        [ScType.SingleBattlePlay] = new("Prefabs/Battle/BattleType/VMBattlePlay.prefab", null, -20),
        [ScType.NPCMultyBattlePlay] = new("Prefabs/Battle/BattleType/VMMultiBattlePlay.prefab", BGM_SOUND.BATTLE_RAID, -20),
        [ScType.FarmProductMap] = new("Prefabs/Area/VMResourceProductMap.prefab", BGM_SOUND.CITY, IsReused: true),
        [ScType.MineProductMap] = new("Prefabs/Area/VMResourceProductMap.prefab", BGM_SOUND.CITY, IsReused: true),
        [ScType.Colony] = new("Prefabs/Colony/Colony.prefab", BGM_SOUND.LOCAL),
        [ScType.ColonyList] = new("Prefabs/Colony/ColonyList.prefab", BGM_SOUND.CITY, -12),
        [ScType.SummerBattleEvent] = new("Prefabs/Battle/BattleType/VMSummerEvent.prefab", BGM_SOUND.SUMMER),
        [ScType.HarborBattleWaitting] = new("Prefabs/Battle/BattleType/VMMultiBattlePlay.prefab", BGM_SOUND.BATTLE_PORTWAR, -20),
        [ScType.HarborBattleStart] = new("Prefabs/Battle/BattleType/VMMultiBattlePlay.prefab", null, -20, IsReused: true),
    };

    /// <summary>Battles that need the whole view.</summary>
    static readonly ScType[] FullScreens = [ScType.SingleBattlePlay, ScType.NPCMultyBattlePlay, ScType.HarborBattleWaitting, ScType.HarborBattleStart];

    /// <summary>How dark a place grows from which an army marches.</summary>
    const float Darkness = 0.7f;

    const float BeforeWindows = -600;

    public Sprite _veil = null!;

    /// <summary>The place that was just left.</summary>
    public LastView _lastView = null!;

    SceneObject? GoScene;
    string _sceneTemplate = "";
    int _currentSceneIdx = -1;
    bool _sceneChanged;

    public void OnChangeScreenEvent(int idx)
    {
        var previous = (ScType)_currentSceneIdx;
        var next = (ScType)idx;
        _sceneChanged = next != previous;
        _currentSceneIdx = idx;
        if (_sceneChanged)
        {
            BasePopup.CloseAll();
            Object.GetBelow<EndMsgPopup>()?.OnBack(); // whoever is called to a battle stays
        }
        GoDisclaimerPopup?.Object.SetActive(false);
        GoAlarmPopup?.Object.SetActive(false);
        GoVmMainUI?.Object.SetActive(!FullScreens.Contains(next));
        FirebaseManager.Instance.SetCustomData("Scene_Previous", previous.ToString());
        FirebaseManager.Instance.SetCustomData("Scene_Current", next.ToString());
        if (next == ScType.City)
            OfferNotices();
        if (next is ScType.NPCMultyBattlePlay or ScType.HarborBattleStart)
            UIEventDispatcher.GetInstance().OnWebviewDestroyAction();
        if (next == ScType.NPCMultyBattlePlay)
        {
            GoVMFullScreenPopup?.CloseLargePopup();
            VMLargePopup.Instance?.ClosePopup(false);
        }
        if (Screens.TryGetValue(next, out var plan) && Prefabs.Exists(plan.Template))
            Show(next, plan);
        QuestEventDispatcher.GetInstance().OnQuestUpdateEventAction();
        OfferMissedMessage();
    }

    public void ClearViewManager()
    {
        GoScene?.Destroy();
        GoScene = null;
    }

    protected override void OnLateFrame()
    {
        if (_letsFinish && !CannotListen && !MustWait)
        {
            _letsFinish = false;
            GoVmMsgPopup.OpenDelayedMsgPopup();
        }
        if (ShownPopups.IsEmpty)
            BasePopup.OpenDelayedPopup(); // what waited for something that went away by itself
        if (!_sceneChanged)
            return;
        _sceneChanged = false;
        TutorialChecker.CheckAll(0);
    }

    void Show(ScType screen, ScreenPlan plan)
    {
        if (GoScene is null || !plan.IsReused || _sceneTemplate != plan.Template)
        {
            ClearViewManager();
            _sceneTemplate = plan.Template;
            GoScene = Prefabs.Create(plan.Template, Object);
            GoScene.Position = new Vector3(0, 0, plan.Depth);
            GoScene.Scale = Vector3.One;
        }
        if (plan.Music is { } music)
            PlayBGMSound(music);
        GoScene.Get<IScreen>()?.Open(screen);
        if (!_sceneChanged)
            return;
        _veil.Object.SetActive(false);
        GrowOutOfLast(0.45f);
    }

    /// <summary>What fills the whole view grows out of what was there before, windows and all.</summary>
    public void GrowOutOfLast(float time) => StartTask(Unveil(time));

    IEnumerator<IWait?> Unveil(float time)
    {
        _lastView.Take();
        _lastView.Alpha = 1;
        _lastView.Object.SetActive(true);
        var fading = TweenAlpha.Begin(_lastView.Object, time, 0);
        fading.Curve = Curve.EaseOut;
        fading.Pause();
        fading.Finished = () => _lastView.Object.SetActive(false);
        yield return StartTask(Engine.Scene.UntilSeen());
        fading.Play();
    }

    /// <summary>Lets an army march: its place grows dark, and the field comes out of the same dark.</summary>
    public void March(Action attack) => StartTask(MarchIntoTheDark(attack, isDark: ShownPopups.Popups.Any(popup => popup is VMMsgPopup)));

    /// <param name="isDark">behind a question that was just answered</param>
    IEnumerator<IWait?> MarchIntoTheDark(Action attack, bool isDark)
    {
        const float Time = 0.2f;
        GoVmLoading?.OpenLoading(null); // nothing else can be pressed meanwhile
        _veil.Object.Position = new(0, 0, BeforeWindows);
        _veil.Alpha = isDark ? Darkness : 0;
        _veil.Object.SetActive(true);
        TweenAlpha.Begin(_veil.Object, Time, Darkness);
        if (!isDark)
            yield return Wait.Seconds(Time);
        attack();
        GoVmLoading?.CloseLoading(false);
        yield return Wait.Until(() => GoVmLoading is not { IsWaiting: true });
        if (!Tables.IsBattleShown())
            Lift(Time); // the server has refused it
    }

    /// <summary>The dark behind a window goes after it, not at once.</summary>
    public void Brighten(float darkness)
    {
        const float Time = 0.15f;
        if (_veil.Object.ActiveSelf)
            return; // an army marches
        _veil.Object.Position = new(0, 0, BeforeWindows);
        _veil.Alpha = darkness;
        _veil.Object.SetActive(true);
        Lift(Time);
    }

    void Lift(float time) => TweenAlpha.Begin(_veil.Object, time, 0).Finished = () => _veil.Object.SetActive(false);

    /// <summary>What came from the server during a battle can still be seen, one thing after the other.</summary>
    static void OfferMissedMessage()
    {
        var router = SMReceiveManager.GetInstance();
        if (!Tables.IsInBattle() && router.HasDelayedEvent)
            Notice.Ask("UI_MSG_MISSED_BATTLE_POPUP_MSG", "UI_MSG_MISSED_BATTLE_POPUP_TITLE",
                () => router.ProcessDelayedMessage(1), () => router.PopDelayedMessage(1));
    }

    /// <summary>The player is back in the game world: it is told anew, so what is known of it is dropped.</summary>
    void OnReconnectToGameServer()
    {
        ForceCloseUntil<DragablePanel>();
        if (Tables.ScreenChange == (int)ScType.HarborBattleWaitting)
            Tables.ScreenChange = Tables.OldScreenIndex;
        else if (Tables.ScreenChange is (int)ScType.Colony or (int)ScType.ColonyList)
            ChangeScreen(ScType.City); // the island is told only to who enters it
        else if (Tables.ScreenChange == (int)ScType.City)
            Server.SendPlayer.CsPlayerHome();
        User.Reset();
        if (Tables.ScreenChange == (int)ScType.SummerBattleEvent)
            OnChangeScene((int)ScType.SummerBattleEvent); // the army still stands where it stood
    }

    static void ChangeScreen(ScType screen) => Tables.ScreenChange = (int)screen;

    /// <summary>Leads to the colonies from where one can sail. Who is there hears this every morning, perhaps when a battle has begun, and stays.</summary>
    static void OnReciveColonyInforData()
    {
        if (Tables.ScreenChange is (int)ScType.City or (int)ScType.World)
            ChangeScreen(ScType.Colony);
    }

    static void OnReceiveEventBattleJoin() => ChangeScreen(ScType.SummerBattleEvent);

    static void OnChangeScene(int idx)
    {
        if (idx == (int)ScType.SummerBattleEvent)
            Server.SendSummerEvent.CsSEventJoin();
    }
}
