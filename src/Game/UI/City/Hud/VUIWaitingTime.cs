/*
 * Runs the panel of waiting times, which is either folded to two lines or open with two lists and
 * the buttons for more slots. OnCreated folds it and subscribes to the timer, the server's events
 * and building upgrades, most of which end in UpdateWaitingList or SetAddWaitingBtns. A click
 * comes in through OnClickEvent: a status line leads to OpenPlace, other objects open, close or
 * buy a slot. UpdatePos stacks the parts of the open panel by the number of rows in the lists.
 */
namespace Tamberlow.UI;

/// <summary>What the city is doing and what it could be doing: two lines while it is folded, two lists when it is open.</summary>
public sealed partial class VUIWaitingTime : Component, IOnClickEventHandler, IBackableUI
{
    /// <summary>
    /// Names handed to ShowAll: the row, and the group of rows for each of the two lists.
    /// </summary>
    const string Row = "lb_StatusMsg", RunningRows = "WaitingPanel", IdleRows = "idlePanel";
    const int BottomRoom = 52;

    /// <summary>So many rows are seen at once. With more, the lists would reach the menu's button.</summary>
    const int MostIdle = 6, MostRunning = 5;
    /// <summary>
    /// Stands where a timer has its own id, and marks lines put together by CollectRunning.
    /// OpenPlace needs it to tell a hero's training from a Training timer.
    /// </summary>
    const double MadeHere = -1;

    public DragListTab _idleDragPanel = null!, _waitingDragPanel = null!;
    public VStatusLabel _IdleTimeMsgSmall = null!, _WaitingTimeMsgSmall = null!;
    public SceneObject _goSmallList = null!, _goLargeList = null!;

    /// <summary>The running list stands below the idle one, and the slot buttons below both.</summary>
    public SceneObject _goLargePanelStart = null!, _goLargeBottomLayout = null!;
    public Sprite _spLargeGround = null!;
    public UILabelButton _btnAddTraining = null!, _btnAddBuilding = null!;

    public event Action? OnOpen, OnClose;

    /// <summary>
    /// Cleared and refilled by UpdateWaitingList, so entries should not be held on to between two
    /// updates.
    /// </summary>
    readonly List<VoUdWaittingTime> _IdleTimeMsgList = [], _WaitingTimeMsgList = [];

    /// <summary>How many lines each list had when they were last put below each other.</summary>
    (int Idle, int Running)? _shownLengths;

    /// <summary>
    /// The lists are filled before the panel is placed. UpdatePos is called here as well because
    /// ShowLists skips it when the numbers of rows are the same as last time.
    /// </summary>
    public void Open()
    {
        Unfold(true);
        OnOpen?.Invoke();
        UpdateWaitingList();
        _waitingDragPanel.SetInitialPosition();
        UpdatePos();
        SetAddWaitingBtns();
    }

    public void Close()
    {
        Unfold(false);
        OnClose?.Invoke();
    }

    /// <summary>
    /// True if the open panel took the step back and folded; false lets the caller go on.
    /// </summary>
    public bool OnBack()
    {
        if (!_goLargeList.ActiveInHierarchy)
            return false;
        Close();
        return true;
    }

    public void SetAddWaitingBtns()
    {
        var player = User.Player;
        SetSlotButton(_btnAddBuilding, player.GetAddBuildingCountPointPrice(), player.GetAddBuildingCountCoinPrice());
        // No slot is for sale before there is a school, so this runs again when a building gains a
        // level.
        _btnAddTraining.Object.SetActive(User.Building.GetTrainingBuildingLevel() > 0);
        SetSlotButton(_btnAddTraining, player.GetAddTrainingCountPointPrice(), player.GetAddTrainingCountCoinPrice());
    }

    /// <summary>
    /// The timers are deleted first, because the number of busy builders is then counted from those
    /// left: of two building timers with one finished, 1 remains. An empty list returns before
    /// anything is redrawn.
    /// </summary>
    public void HandleFinished(List<VoUdWaittingTime> finished)
    {
        if (finished.Count == 0)
            return;
        foreach (var wait in finished)
            User.WaittingTime.DeleteWaittingTimeData(wait.OwnerWaittingTimeID);
        User.Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Build));
        UpdateWaitingList();
    }

    /// <summary>
    /// Works from top to bottom, as each part hangs on the one above. With the idle list at 0,
    /// cells 40 high, 8 idle and 3 running lines, the idle rows are capped at 6: the running part
    /// starts at -240, the buttons at -360, and the ground becomes 52 + 360 = 412 high.
    /// </summary>
    public void UpdatePos()
    {
        PlaceBelow(_goLargePanelStart, _idleDragPanel, _idleDragPanel.Object.Position.Y, Math.Min(_IdleTimeMsgList.Count, MostIdle));
        PlaceBelow(_goLargeBottomLayout, _waitingDragPanel, _goLargePanelStart.Position.Y, Math.Min(_WaitingTimeMsgList.Count, MostRunning));
        _spLargeGround.Object.Scale = _spLargeGround.Object.Scale with { Y = BottomRoom - _goLargeBottomLayout.Position.Y };
    }

    /// <summary>
    /// Status lines are recognised by their component, the slot buttons by identity and the rest by
    /// name. Lines come first, so a row works whatever its object is called. Anything unknown is
    /// ignored.
    /// </summary>
    public void OnClickEvent(SceneObject go)
    {
        if (go.Get<VStatusLabel>() is { } line)
            OpenPlace(line.TimeData, go);
        else if (go == _btnAddBuilding.Object)
            Check.GetInstance().CheckBuildingWaittingAdd();
        else if (go == _btnAddTraining.Object)
            Check.GetInstance().CheckAddTrainingSlot();
        else if (go.Name == "BtnUIWaitOpen")
            Open();
        else if (go.Name == "BtnUIWaitClose")
            Close();
        else if (go.Name == "btnPanel")
            OnHandle();
    }

    public void OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnCreated()
    {
        // Folds without calling Close, so OnClose is not raised at the start.
        Unfold(false);
        Object.OnAnyClick(OnClickEvent);
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(network.UpdateMaxDevelopBuildingCountEvent, SetAddWaitingBtns);
        this.Hear(network.ScAddTrainingSlotEvent, SetAddWaitingBtns);
        this.Hear(network.ScWaittingTimeInitEvent, UpdateWaitingList);
        this.Hear(network.ScWaittingTimeCompleteEvent, HandleFinished);
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, CheckWaitingList);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, LevelUpBuilding);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, _ => SetAddWaitingBtns()); // the first school has come
        this.Hear(TimerController.OnUpdate, UpdateWaitingList);
    }

    protected override void OnFirstFrame() => UpdateWaitingList();

    /// <summary>The place that serves a line, or the offer to end its wait.</summary>
    static void OpenPlace(VoUdWaittingTime wait, SceneObject line)
    {
        var check = Check.GetInstance();
        // An idle line has no time left, so it passes the guarded cases and reaches the one that
        // looks in Places.
        var isRunning = wait.RemainTime > 0;
        // The order of cases matters, since the general one at the end would also catch running
        // timers. A running research timer gets the offer to end its wait, an idle one opens the
        // laboratory. A hero's running lesson carries MadeHere, so it opens the school instead. A
        // battle without time left has no place, and nothing happens.
        switch ((WaittingTimeType)wait.EWaittingTimeTypeID)
        {
            case WaittingTimeType.Build when isRunning:
                check.CheckBuildingWaittingAcc(wait, wait.EWaittingTimeTypeID);
                break;
            case WaittingTimeType.Build:
                // Building has no fixed place, so a tip on the line names the next building, or
                // gives a general text if there is none to name.
                SimpleDescPopup.Tell(line, VMCity.GetInstance()?.ShowWhereToBuild() is { } building
                    ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_IDLESTATUS_BUILDING_NEXT"), building) : L10N.GetLang("UI_IDLESTATUS_BUILDING_DESC"));
                break;
            case WaittingTimeType.Battle when isRunning:
                check.CheckBattleWattingTime(wait);
                break;
            case WaittingTimeType.Technical when isRunning:
                check.CheckTechTimeAcc();
                break;
            case WaittingTimeType.Training when isRunning && wait.OwnerWaittingTimeID != MadeHere: // the drillmaster's rest, not a hero's lessons
                check.CheckExpAccTraining();
                break;
            case WaittingTimeType.Strength when isRunning:
                check.CheckStrengthTimeAcc();
                break;
            case var type when Places.TryGetValue(type, out var place):
                VMLargePopup.Instance?.OpenLargePopup((int)place.Building, place.Tab, false, "");
                break;
        }
    }

    static readonly Dictionary<WaittingTimeType, (BuildingIdx Building, string Tab)> Places = new()
    {
        [WaittingTimeType.Tax] = (BuildingIdx.Cityhall, "UI_GENERAL_COLLECT"),
        [WaittingTimeType.Trade] = (BuildingIdx.Trading, "UI_MENU_Trading"),
        [WaittingTimeType.Technical] = (BuildingIdx.Lab, "UI_MENU_TECH"),
        [WaittingTimeType.Training] = (BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN"),
        [WaittingTimeType.Strength] = (BuildingIdx.Armory, "UI_GENERAL_ENHANCE"),
    };

    /// <summary>
    /// A price of 0 in both currencies means no further slot can be had, and the button says so.
    /// One price is enough to keep it usable: 0 gold and 500 coins leaves it enabled.
    /// </summary>
    static void SetSlotButton(UILabelButton button, int gold, int coins)
    {
        button.isEnabled = gold >= 1 || coins > 0;
        if (!button.isEnabled)
            button.Text = L10N.GetLang("UI_HUD_ALL_SLOTS");
    }

    /// <summary>
    /// Heights fall as they go down, so the rows are subtracted from the top; the other coordinates
    /// are kept.
    /// </summary>
    static void PlaceBelow(SceneObject part, DragListTab list, float top, int rows) =>
        part.Position = part.Position with { Y = top - list._grid.cellHeight * rows };

    /// <summary>
    /// Asks the server to check the timers only on entering the city, not on other screens.
    /// </summary>
    static void CheckWaitingList(int screen)
    {
        if (screen == (int)ScType.City)
            Server.SendWaittingTime.CsWaittingTimeCheck();
    }

    /// <summary>A greater laboratory may have room for somebody who has only watched the battles so far.</summary>
    static void LevelUpBuilding(int building)
    {
        if (building != (int)BuildingIdx.Lab)
            return;
        var level = User.Building.GetBuildingLevel(building);
        // Reset for any laboratory upgrade, before and apart from the question of room in the
        // line-up.
        Tables.isResearchLoadComp = false;
        // The level is read as the one just reached and compared with the one below: 3 slots at
        // level 4 and 4 at level 5 bring the message on reaching 5. Without a matching preset
        // nothing is said. CanPlace is checked now and also handed over, so that it can be asked
        // again later.
        if (Tables.GetBattlePresetData(User.BattleFormation.GetSelectedBattlePreset()?.presetID ?? 0) is { } lineUp
            && lineUp.GetSlots(level) > lineUp.GetSlots(level - 1) && HeroStep.CanPlace)
            VMController.GetInstance()?.TopMessage(true, L10N.GetLang("UI_FORMATION_ROOM"), () => HeroStep.CanPlace);
    }

    /// <summary>
    /// Keeps exactly one of the two forms switched on. Callers raise OnOpen or OnClose themselves.
    /// </summary>
    void Unfold(bool isOpen)
    {
        _goLargeList.SetActive(isOpen);
        _goSmallList.SetActive(!isOpen);
    }

    /// <summary>
    /// Folds the panel directly if it is open. If not, it does not call Open but raises
    /// OpenWaitingPopAction and leaves the opening to whoever listens.
    /// </summary>
    void OnHandle()
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (_goLargeList.ActiveSelf)
            Close();
        else
            UIEventDispatcher.GetInstance().OpenWaitingPopAction();
    }
}
