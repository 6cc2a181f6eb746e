/*
 * Runs the page on which a chosen piece is enhanced, taken down or given other strengths. Server
 * events and the timer lead to ShowHeat, ShowRate, UpdateTime or UpdateUI, which redraw from the
 * User data and the selected piece. Clicks open a popup or ask a question and do not change the
 * piece here; the page follows when the events arrive. Other classes use the static members for
 * prices and for CanBeEnhanced, so these work without an open page.
 */
namespace Tamberlow.UI;

/// <summary>The forge: the chosen piece on the anvil, what the next blow would bring, and how likely it is to hold.</summary>
public sealed class EquipmentEnhanceTab : BaseInfoPanel
{
    /// <summary>All that is about the chosen piece, and what is there without one.</summary>
    public SwitchToggleGroupSimple toggleEquipmentSelected = new();
    public Sprite _spItem = null!;
    public Label _lbItemName = null!, _lbWearer = null!, _lbLevel = null!, _lbNextLevel = null!;
    public GearChange[] _values = [];
    public StatLabel[] _strengths = [];

    public Label lbEnhanceProbability = null!, lbProbabilityCooldown = null!;
    public Sprite toggleArrowUpDown = null!;
    public CheckBox checkGuaranteedEnhance = null!;
    public CooltimeWidget cooltimeWidget = null!;
    public UILabelButton btnEnchance = null!, btnReset = null!, _btnRerollStats = null!;

    static int Armory => User.Building.GetRefineryBuildingLevel();

    /// <summary>The forge's heat, as something that has to be waited for.</summary>
    static VoUdWaittingTime? Heat => User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Strength);

    VoGdPartsItem? Row => selectedItemInfo?.Part;

    /// <summary>
    /// The half hour for which the chance was last asked; UpdateTime compares it with the present
    /// one.
    /// </summary>
    int _halfHour;

    /// <summary>Coin for the step that takes the piece so many levels higher.</summary>
    public static int GetUpGradeNeedCoin(VoUdItem? item, int targetLevelAddition) => SmithPrices.GetStep(item, targetLevelAddition);

    public static int GetUpgradeNeedCoinCumulatively(VoUdItem? item, int enhanceCount) => SmithPrices.GetSteps(item, enhanceCount);

    /// <summary>Gold for other strengths, which rises with each try of the day.</summary>
    public static int GetAdjustAbilityCost() => Tables.GetSpendData(User.Player.GetItemResetCount())?.ResetAddAbilityPrice ?? 0;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        Instance = this;
        UpdateUI(false);
    }

    public override void SelectItemInternal(DragItemButton? newSelect)
    {
        base.SelectItemInternal(newSelect);
        UpdateUI(false);
    }

    public override void UpdateUI(bool forceUpdate)
    {
        // The toggle and the rate come before the return, so they are also right when no piece is
        // chosen.
        toggleEquipmentSelected.Toggle(selectedItemInfo is not null);
        ShowRate();
        if (selectedItemInfo is not { } item || Row is not { } row)
            return;
        // At the highest level there is no next one: the next level reads "-" and both gains are
        // 0, so the values before and after are equal.
        var isHighest = BuildingWork.IsHighest(item.Level);
        _spItem.SpriteName = _spItem.FullNameOf(row.ImageName);
        _lbItemName.Text = L10N.GetLang(row.Name);
        _lbLevel.Text = $"+{item.Level}";
        _lbNextLevel.Text = isHighest ? "-" : $"+{item.Level + 1}";
        _lbWearer.Text = ItemInfoSection.TellWearer(item);
        ShowValue(0, row.MainEItemStatTypeID, item.MainStat, isHighest ? 0 : row.MainDefaultStat);
        ShowValue(1, row.SubEItemStatTypeID, item.SubStat, isHighest ? 0 : row.SubDefaultStat);
        foreach (var (index, line) in _strengths.Index())
        {
            line.SetActive(item.GetAddAbility(index + 1) is not null);
            if (item.GetAddAbility(index + 1) is { } strength)
                line.SetAbility(strength.idx, item.GetAddAbilityValue(index + 1));
        }
        _btnRerollStats.Object.SetActive(Tables._item.GetAddAbilitySlotCount(row.EGradeID) > 0);
        btnReset.isEnabled = item.Level > 0;
        // The button is only marked here. OnClickEvent checks CanBeEnhanced again, and
        // OnPressEvent tells the reason when it fails.
        btnEnchance.Selected = CanBeEnhanced(item);
    }

    public override void OnClickEvent(SceneObject go)
    {
        // Each button acts on the chosen piece, so without one a click does nothing. An overheated
        // forge leads to the offer to end the wait instead of the popup for the blows.
        if (selectedItemInfo is not { } item || Row is not { } row)
            return;
        if (go == _btnRerollStats.Object)
            ConfirmAbilityAdjustPopup.Open(item, row);
        else if (go == btnReset.Object)
            AskToTakeDown(item);
        else if (go != btnEnchance.Object || !CanBeEnhanced(item))
            return;
        else if (cooltimeWidget.bOverheated)
            Check.GetInstance().CheckStrengthTimeAcc();
        else
            ConfirmEnhancePopup.Open(item, checkGuaranteedEnhance.IsChecked);
    }

    /// <summary>What cannot be done says why.</summary>
    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (go == checkGuaranteedEnhance.Object)
            SimpleDescPopup.Press(go, press, User.Player.GetEVIPID() < 1 ? Check.ComesWithPass : "");
        else if (go is not null)
            SimpleDescPopup.Press(go, press, go == btnEnchance.Object && selectedItemInfo is { } item ? L10N.GetLang(WhyNotEnhance(item)) : "");
    }

    /// <summary>
    /// The order decides which reason is told. A piece that can never be enhanced says so first,
    /// then one at the highest level; what remains is a piece whose level has reached that of the
    /// armoury.
    /// </summary>
    string WhyNotEnhance(VoUdItem item) => CanBeEnhanced(item) ? ""
        : Row?.IsReinforcement != 1 ? "UI_ITEM_NOTUPGRADEABLE"
        : BuildingWork.IsHighest(item.Level) ? "MSG_GENERAL_MAXREACHED"
        : "UI_EQUIPSTRENGTH_BUBBLE_UPGRADEARMORY";

    /// <summary>
    /// The armoury's level is the ceiling: with an armoury of level 10, a piece at 9 can take one
    /// more step and a piece at 10 none. An item without a Part fails as well.
    /// </summary>
    public static bool CanBeEnhanced(VoUdItem item) => item.Level < Armory && item.Part?.IsReinforcement == 1;

    protected override void OnCreated()
    {
        foreach (var button in new[] { btnEnchance.Object, btnReset.Object, _btnRerollStats.Object, checkGuaranteedEnhance.Object })
        {
            button.OnClick(OnClickEvent);
            button.OnPress(OnPressEvent);
        }
        checkGuaranteedEnhance.Changed = _ => UpdateUI(false);
        cooltimeWidget.Initialize("UI_FORGE_HEAT", Tables.GetWorldConfig().ReinforcmentTime);
        // Set before the first UpdateTime below, which would otherwise take the half hour for a
        // new one and send the same request as the last line of this method.
        _halfHour = HalfHour;
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScReinforcementInfoEvent, ShowHeat);
        this.Hear(events.ScWaittingTimeInitEvent, ShowHeat);
        this.Hear(events.ScWaittingTimeCompleteEvent, _ => ShowHeat());
        // The blows change both the piece and the heat; ShowHeat covers both, as it ends with
        // UpdateUI.
        this.Hear(events.ScItemUpgradeEvent, (_, _) => ShowHeat());
        this.Hear(events.ScItemDowngradeEvent, () => UpdateUI(true));
        this.Hear(events.ScItemChangeEvent, () => UpdateUI(true));
        this.Hear(events.ScSeasonPassRewardEvent, ShowRate); // with a pass, the smith can be sure
        this.Hear(TimerController.OnUpdate, UpdateTime);
        ShowHeat();
        UpdateTime();
        Server.SendItem.CsReinforcememtInfo(false, false);
    }

    protected override void OnDestroyed()
    {
        // Another page may have put itself into Instance by now, and that one must stay.
        if (Instance == this)
            Instance = null;
    }

    static int HalfHour => GameTime.GetInstance().HalfHour.Number;

    /// <summary>Minutes until the chance changes. It is asked for whenever a half hour has begun.</summary>
    void UpdateTime()
    {
        var minute = GameTime.GetInstance().UtcNow.Minute;
        var left = 30 - (minute <= 30 ? minute : minute - 30);
        lbProbabilityCooldown.Text = CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_FORGE_RATELEFT"), CommonUtil.ConvTagMsgSafe(L10N.GetLang("Minutes"), left));
        // The timer calls this again and again, but the request goes out only when the number of
        // the half hour has changed. It is stored before sending, so the next call does not ask
        // again.
        if (_halfHour == HalfHour)
            return;
        _halfHour = HalfHour;
        Server.SendItem.CsReinforcememtInfo(false, false);
    }

    void ShowHeat()
    {
        // The widget must learn the heat before UpdateUI runs, because ShowRate takes the button's
        // text and colour from bOverheated. In the other order the button would show the state
        // before this one.
        cooltimeWidget.UpdateTime(Heat?.RemainTime ?? 0, Heat?.IsWait == 1);
        UpdateUI(false);
    }

    void ShowRate()
    {
        var before = User.Item.GetBeforeReinforcementRate();
        var now = User.Item.GetCurrentReinforcementRate();
        // Without a pass the box is locked and, further down, unchecked. That has to happen before
        // isSure is read, or the page would go on promising 100%.
        checkGuaranteedEnhance.Enabled = User.Player.GetEVIPID() > 0;
        foreach (var widget in checkGuaranteedEnhance.Object.GetAllBelow<Widget>(includeInactive: true))
            widget.colorConfig = ColorTemplateConfig.Instance.Get(checkGuaranteedEnhance.Enabled ? "None" : "Lock");
        checkGuaranteedEnhance.IsChecked &= checkGuaranteedEnhance.Enabled; // a pass may end while the page is open
        var isSure = checkGuaranteedEnhance.IsChecked;
        lbEnhanceProbability.Text = $"{(isSure ? 100 : now)}%";
        // A sure blow points up whatever the rates are; otherwise the arrow compares the present
        // rate with the one before.
        toggleArrowUpDown.SpriteName = isSure || before < now ? "icon_Arrow_Up" : "icon_Arrow_Down";
        btnEnchance.Text = L10N.GetLang(cooltimeWidget.bOverheated ? "UI_GENERAL_RESET" : "UI_GENERAL_ENHANCE");
        btnEnchance.SetBg(isSure || cooltimeWidget.bOverheated ? "Button_general_yellow" : "Button_general_blue");
    }

    /// <summary>
    /// Shows a value beside what one more level makes of it: 40 with a gain of 5 gives 40 and 45. A
    /// stat without a template leaves its line untouched.
    /// </summary>
    void ShowValue(int line, int stat, int value, int gain)
    {
        if (StatTemplateConfig.Instance.GetStat(stat) is { } template)
            _values[line].Show(new(template, value), new(template, value + gain));
    }

    /// <summary>
    /// The request is handed over as a function, to be sent on the answer to the question, and the
    /// coin that comes back is passed along to be shown with it.
    /// </summary>
    static void AskToTakeDown(VoUdItem item) => PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
        1, L10N.GetLang("UI_WAREHOUSE_MSGBOX_DOWN_LEVEL"), L10N.GetLang("ERROR_TITLE1"),
        () => Server.SendItem.CsItemDowngrade(item.OwnerItemID, true),
        [((int)AllResourceType.Coin, Check.GetDownGradeRefundCoin(item, true))]);
}
