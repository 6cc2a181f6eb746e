namespace Tamberlow.UI;

/// <summary>How many blows at once, what they cost and how likely each is to hold; then how many did.</summary>
public sealed class ConfirmEnhancePopup : BasePopup
{
    const string Template = "Prefabs/Popup/ConfirmEnhancePopup.prefab", NoResult = "-";

    /// <summary>However many blows were paid for, the hammer falls so often, as in the sound.</summary>
    const int MostStrikes = 3;
    const float FallSeconds = 0.13f, RiseSeconds = 0.25f, RecoilSeconds = 0.35f;

    /// <summary>How the hammer is turned before a blow, and when it hits.</summary>
    const float Raised = -24, Fallen = 52;

    public Sprite _spItem = null!, _spItemBackground = null!;

    /// <summary>Fly off the piece when a blow holds.</summary>
    public SceneObject _sparks = null!;

    /// <summary>Swings about its object's place, and is there only while the smith strikes.</summary>
    public SceneObject _hammer = null!;
    public Label _lbItemName = null!, _lbItemLevel = null!, _lbMost = null!, lbEnhanceProbability = null!, lbCooldown = null!;
    public UICounterWithButtons inputCountEnhance = null!;
    public HelperLabelWithIcon costNormalEnhance = null!, costGuaranteedEnhance = null!;
    public Label _failedEnhanceCount = null!, _successEnhanceCount = null!;

    /// <summary>What the last blows brought, and the question how many there shall be.</summary>
    public SwitchToggleGroupSimple _startEnhance = new();

    /// <summary>The blows, or the wait for a forge that is too hot.</summary>
    public SwitchToggleGroupSimple toggle_EnhanceOrReset = new();
    public UILabelButton btnEnhance = null!, btnResetCooldown = null!, btnBack = null!;
    public UISpriteButton btnPrevItem = null!, btnNextItem = null!;

    VoUdItem _item = null!;
    bool _isSure;

    /// <summary>The smith is still at work.</summary>
    Routine? _forging;

    static VoUdWaittingTime? Heat => User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Strength);

    public static ConfirmEnhancePopup Open(VoUdItem item, bool isSure)
    {
        var popup = (ConfirmEnhancePopup)CreatePopup(Template);
        popup._isSure = isSure;
        popup.OpenPopup();
        popup.SetData(item);
        return popup;
    }

    public void SetData(VoUdItem item)
    {
        _item = item;
        ShowResult(false);
    }

    protected override void OnCreated()
    {
        Object.OnAnyClick(OnClickEvent);
        inputCountEnhance.OnCountUpAction += _ => UpdateUI();
        inputCountEnhance.OnCountDownAction += _ => UpdateUI();
        inputCountEnhance.OnDirectInputAction += _ => UpdateUI();
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScReinforcementInfoEvent, UpdateUI);
        this.Hear(events.ScWaittingTimeInitEvent, UpdateUI);
        this.Hear(events.ScWaittingTimeCompleteEvent, _ => UpdateUI());
        this.Hear(events.ScItemUpgradeEvent, OnEnhanceResult);
        this.Hear(events.ScSeasonPassRewardEvent, UpdateUI);
        this.Hear(TimerController.OnUpdate, OnSecond);
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == btnEnhance.Object)
            EnhanceItem();
        else if (go == btnResetCooldown.Object)
            Check.GetInstance().CheckStrengthTimeAcc();
        else if (go == btnBack.Object)
            SetData(Next);
        else if (go == btnPrevItem.Object && Neighbour(-1) is { } previous)
            SetData(previous);
        else if (go == btnNextItem.Object && Neighbour(1) is { } next)
            SetData(next);
    }

    /// <summary>What lies on the anvil after these blows: the same piece, until it can take no more.</summary>
    VoUdItem Next => EquipmentEnhanceTab.CanBeEnhanced(_item) ? _item : Neighbour(1) ?? Neighbour(-1) ?? _item;

    /// <summary>The next piece of the list that can be enhanced.</summary>
    VoUdItem? Neighbour(int way)
    {
        var list = ItemListPanel.Instance;
        var item = _item;
        do
            item = way < 0 ? list?.GetPreviousItem(item) : list?.GetNextItem(item);
        while (item is not null && !EquipmentEnhanceTab.CanBeEnhanced(item));
        return item;
    }

    void EnhanceItem() => Server.SendItem.CsItemUpgrade(_item.OwnerItemID, _isSure ? 1 : 0, inputCountEnhance.count);

    void OnEnhanceResult(int coin, int successes)
    {
        var blows = inputCountEnhance.count;
        _startEnhance.Toggle(true);
        inputCountEnhance.SetCount(1);
        UpdateUI();
        AudioManager.Instance.PlayUISound(Object, successes > 0 ? "Enchant_Equipment" : "MultiBattle_BuffFail");
        _forging?.Stop();
        _forging = StartTask(Forge(blows, successes));
    }

    /// <summary>The numbers grow with each fall of the hammer.</summary>
    IEnumerator<IWait?> Forge(int blows, int successes)
    {
        var strikes = Math.Min(blows, MostStrikes);
        _lbItemLevel.Text = $"+{_item.Level - successes}";
        _hammer.SetActive(true);
        var held = 0;
        for (var strike = 1; strike <= strikes; strike++)
        {
            Swing(Raised, Fallen, FallSeconds, Curve.EaseIn);
            yield return Wait.Seconds(FallSeconds);
            var before = held;
            held = successes * strike / strikes;
            _failedEnhanceCount.Text = $"{blows * strike / strikes - held}";
            _successEnhanceCount.Text = $"{held}";
            _lbItemLevel.Text = $"+{_item.Level - successes + held}";
            if (held > before)
                Hold();
            else
                Slip();
            Swing(Fallen, Raised, RiseSeconds, Curve.EaseOut);
            yield return Wait.Seconds(RiseSeconds);
        }
        _hammer.SetActive(false);
        if (successes > 0)
            _successEnhanceCount.Object.Spring(1.5f);
    }

    void Swing(float from, float to, float seconds, Curve curve)
    {
        var swing = TweenRotation.Begin(_hammer, seconds, new(0, 0, to));
        swing.From = new(0, 0, from);
        swing.Curve = curve;
    }

    void Hold()
    {
        _sparks.SetActive(false);
        _sparks.SetActive(true);
        _spItem.Object.Spring(1.18f);
        _lbItemLevel.Object.Spring(1.5f);
    }

    /// <summary>The piece jumps aside and loses its shine for a moment.</summary>
    void Slip()
    {
        var jump = TweenRotation.Begin(_spItem.Object, RecoilSeconds, default);
        jump.From = new(0, 0, -14);
        jump.Curve = Curve.EaseOutBack;
        _spItem.Color = new(0.45f, 0.42f, 0.42f);
        TweenColor.Begin(_spItem.Object, 2 * RecoilSeconds, Color.White);
    }

    void ShowResult(bool flag)
    {
        _forging?.Stop();
        _hammer.SetActive(false);
        _startEnhance.Toggle(flag);
        _failedEnhanceCount.Text = _successEnhanceCount.Text = NoResult;
        inputCountEnhance.SetCount(1);
        UpdateUI();
    }

    /// <summary>As the forge cools, it bears more blows.</summary>
    void OnSecond()
    {
        if (inputCountEnhance.GetLimit() == MostBlows || _startEnhance.IsToggled)
            ShowHeat();
        else
            UpdateUI();
    }

    void ShowHeat() => lbCooldown.Text = CommonUtil.SecondToString(Heat?.RemainTime ?? 0);

    void UpdateUI()
    {
        if (_item?.Part is not { } row)
            return;
        _isSure &= User.Player.GetEVIPID() > 0;
        var rate = User.Item.GetCurrentReinforcementRate();
        _spItem.SpriteName = _spItem.FullNameOf(row.ImageName);
        _spItemBackground.SpriteName = row.GetItemRarityFrameBackgroundName();
        _lbItemName.Text = L10N.GetLang(row.Name);
        _lbItemLevel.Text = $"+{_item!.Level}";
        _lbMost.Text = CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_FORGE_MOST"), User.Building.GetRefineryBuildingLevel());
        lbEnhanceProbability.Text = $"{(_isSure ? 100 : rate)}%";
        btnBack.Text = L10N.GetLang(Next == _item ? "UI_FORGE_AGAIN" : "UI_FORGE_NEXT");
        btnPrevItem.Selected = Neighbour(-1) is not null;
        btnNextItem.Selected = Neighbour(1) is not null;
        ShowHeat();
        UpdateEnhanceLimit();

        var coin = SmithPrices.GetSteps(_item, inputCountEnhance.count);
        var gold = _isSure ? SmithPrices.GetSureness(inputCountEnhance.count, rate) : 0;
        costNormalEnhance.Setup(CommonUtil.ConvNumToStr1(coin, 1_000_000, false));
        costGuaranteedEnhance.Setup(CommonUtil.ConvNumToStr1(gold, 1_000_000, false));
        costNormalEnhance.LabelColor = ColorTemplateConfig.Instance.Get(coin > User.Player.GetCoin() ? "Bad" : "None");
        costGuaranteedEnhance.LabelColor = ColorTemplateConfig.Instance.Get(gold > User.Player.GetPoint() ? "Bad" : "None");
        var isTooHot = Heat?.IsWait == 1; // then the button beside the price ends the wait
        costNormalEnhance.Object.SetActive(!isTooHot);
        costGuaranteedEnhance.Object.SetActive(_isSure && !isTooHot);
        btnEnhance.isEnabled = inputCountEnhance.count > 0 && !isTooHot && User.Player.GetCoin() >= coin && User.Player.GetPoint() >= gold;
    }

    /// <summary>As many blows as the armoury's level and the heat of the forge allow, a minute for each.</summary>
    int MostBlows => Math.Max(Math.Min(SmithPrices.GetBlows(Heat?.RemainTime), User.Building.GetRefineryBuildingLevel() - _item.Level), 0);

    void UpdateEnhanceLimit()
    {
        toggle_EnhanceOrReset.Toggle(Heat?.IsWait != 1);
        inputCountEnhance.SetCountLimit(MostBlows, 1);
    }
}
