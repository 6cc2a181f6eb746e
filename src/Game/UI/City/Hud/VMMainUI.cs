using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The heads-up display: it decides what is shown on which screen, and lets only one of its panels be open.</summary>
public sealed class VMMainUI : Component
{
    const float ChatLift = -100;
    static readonly Vector3 SlidOut = new(-160, 0, -1);

    static VMMainUI? _instance;

    /// <summary>Strips as wide as the view.</summary>
    public Sprite[] _slideBackgrounds = [];

    /// <summary>What is of no use in the colonies, which have a display of their own.</summary>
    public SceneObject[] _home = [];

    /// <summary>What would lie over the summer isles. The chat stays: it tells how the battles go.</summary>
    public SceneObject[] _ashore = [];

    /// <summary>What the card of a place on a map would cut in half.</summary>
    public SceneObject[] _underCards = [];

    bool _isAshore = true;
    VUILeft _uILeftPanel = null!;
    VUIWaitingTime _uIWaitingTimePanel = null!;
    VChatTab _uIChatTab = null!;
    VUICommon _uICommonPanel = null!;
    VUIRightTop _goTopRight = null!;
    SceneObject _goBottomRight = null!;

    public static VMMainUI? Instance => _instance.OrNull();

    public void CloseAllSubPanels()
    {
        _uIChatTab.Close(minimize: true);
        _uIWaitingTimePanel.Close();
        _uILeftPanel.Close();
    }

    /// <summary>Lifts the chat over full-screen popups, or puts it back.</summary>
    public void SetChatOnTop(bool flag) => _uIChatTab.SetOverFullscreenUI(flag, ChatLift);

    /// <summary>A card of a map opens, or has closed.</summary>
    public void MakeRoomForCard(bool isOpen) => Array.ForEach(_underCards, part => part.SetActive(!isOpen));

    public void HideRouletteButton() => _goTopRight.HideRouletteButton();

    public void UpdatePackageButton() => _goTopRight.RefreshLimitPackageButton();

    public void UpdateCommonUIPanel() => _uICommonPanel.InitUserData();

    /// <summary>Where a kind of thing is counted, if that can be seen.</summary>
    public SceneObject? PlaceOf(AllResourceType kind)
    {
        var place = kind == AllResourceType.MilitaryCommand ? _uICommonPanel._lbMilitaryCommand.Object : _goTopRight.CounterOf(kind)?.Object.Parent;
        return place is { ActiveInHierarchy: true } ? place : VMLargePopup.Instance?.PlaceOf(kind);
    }

    public void OnScreenChangeEvent(int val)
    {
        CloseAllSubPanels();
        var screen = (ScType)val;
        foreach (var part in _home)
            part.SetActive(screen is not (ScType.Colony or ScType.ColonyList));
        if (screen is ScType.Local or ScType.World or ScType.Battle)
            Server.SendPlayer.CsNotificationUpdate();
        if (screen == ScType.City)
        {
            if (IsTutorialRunning())
                return;
            Server.SendPlayer.CsPlayerHome();
        }
        HandleUIVisibility(val);
        if (screen is not (ScType.Local or ScType.FarmProductMap or ScType.MineProductMap))
        {
            ShowPanels(screen != ScType.ColonyList);
            VUIAreaNavBar.SetActive(false);
        }
        ShowAshore(screen != ScType.SummerBattleEvent);
    }

    /// <summary>Shows or hides the navigation bars as the table says for a screen.</summary>
    public static void HandleUIVisibility(int sceneValue)
    {
        var entry = Array.Find(SceneMainUIControlConfig.Instance.Configs, entry => (int)entry.Scene == sceneValue);
        foreach (var (target, control) in entry?.Controls.Select(rule => (rule.target, rule.control)) ?? [])
        {
            if (target == VisibleUI.UIRightBot_StageNav)
                VUIStageNavBar.SetActive(control == VisibleControl.Show);
            else if (target == VisibleUI.UIRightBot_AreaNav)
                VUIAreaNavBar.SetActive(control == VisibleControl.Show);
        }
    }

    protected override void OnCreated()
    {
        _instance = this;
        _uILeftPanel = Object.GetBelow<VUILeft>(includeInactive: true)!;
        _uIWaitingTimePanel = Object.GetBelow<VUIWaitingTime>(includeInactive: true)!;
        _uIChatTab = Object.GetBelow<VChatTab>(includeInactive: true)!;
        _uICommonPanel = Object.GetBelow<VUICommon>(includeInactive: true)!;
        _goTopRight = Object.GetBelow<VUIRightTop>(includeInactive: true)!;
        _goBottomRight = Object.FindBelow("UIChat")!;
        VUIAreaNavBar.SetActive(false);
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, OnScreenChangeEvent);
        _uILeftPanel.OnOpen += OnLeftOpen;
        _uIWaitingTimePanel.OnOpen += OnTimePanelOpen;
        _uIChatTab.OnOpen += OnChatTabOpen;
        L10N.SetLang(Object, false);
    }

    protected override void OnShown()
    {
        foreach (var strip in _slideBackgrounds)
            strip.Object.Scale = new Vector3(UIRoot.TargetWidth, strip.Object.Scale.Y, 1);
    }

    /// <summary>The first heroes are still being chosen; with the second one the tutorial is over.</summary>
    static bool IsTutorialRunning()
    {
        if (!Config.isTutorial || User.Player.GetLevel() < 2)
            return false;
        Config.isTutorial = User.Hero.GetAllHero().Count < 2;
        return Config.isTutorial;
    }

    void ShowPanels(bool shown)
    {
        _uICommonPanel.Object.SetActive(shown);
        _uIWaitingTimePanel.Object.SetActive(shown);
        _goTopRight.Object.SetActive(shown);
        _goBottomRight.SetActive(shown);
    }

    /// <summary>The menu slides out where the summer isles need its place, and comes back with every other screen.</summary>
    void ShowAshore(bool shown)
    {
        if (!shown || !_isAshore)
            foreach (var part in _ashore)
                part.SetActive(shown);
        if (shown == _isAshore)
            return;
        _isAshore = shown;
        _uILeftPanel.Object.SetActive(true);
        TweenPosition.Begin(_uILeftPanel.Object.Find("Anchor")!, 0.3f, shown ? Vector3.Zero : SlidOut).Finished += () =>
            _uILeftPanel.Object.SetActive(_isAshore);
    }

    void OnLeftOpen()
    {
        _uIWaitingTimePanel.Close();
        _uIChatTab.Close(minimize: true);
    }

    void OnTimePanelOpen()
    {
        _uILeftPanel.Close();
        _uIChatTab.Close(minimize: true);
    }

    void OnChatTabOpen()
    {
        _uIWaitingTimePanel.Close();
        _uILeftPanel.Close();
    }
}
