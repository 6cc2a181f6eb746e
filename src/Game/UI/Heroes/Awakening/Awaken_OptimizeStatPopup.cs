/*
 * Rolls a hero's three talents anew, sets the roll beside the present values and asks the server
 * to take it over only when the player accepts. Open ends in Choose, which picks the way to pay
 * and lets UpdateInfo draw everything. Clicks become server requests, and the server's events lead
 * back to UpdateInfo, which reads _hero again and fills both pages. WaittingResetStat on _hero
 * tells whether a roll is pending. Each VBtnHeroResetStat holds one way with its price and lock,
 * and each PreviewRerolledStat draws one talent against the limit.
 */
namespace Tamberlow.UI;

/// <summary>
/// Practice: dice decide what a hero adds to his talents, and the player compares before anything changes. On the second
/// page the limit of all talents can be raised.
/// </summary>
public sealed class Awaken_OptimizeStatPopup : BasePopup
{
    const string Template = "Prefabs/Popup/Awaken_OptimizeStatPopup.prefab";

    public HeroInfoSerialized _heroInfoSerialized = new();
    public VBtnHeroResetStat[] _t3HeroResetStatBtns = [];

    /// <summary>Leadership, courage and wisdom: now, after the last try, and once more on the page about the limit.</summary>
    public PreviewRerolledStat[] Now = [], After = [], AtLimit = [];

    /// <summary>Shown while new talents wait, or none do.</summary>
    public SwitchToggleGroupArray goNotOptimizing = new();
    public SwitchToggleGroupSimple _toggleOptimize_Potential = new(), _toggleExplain_orResult = new();
    public UILabelButton _btnTabAdditionalStat = null!, _btnTabPotential = null!;
    public UILabelButton _btnReroll = null!, _btnFirstRoll = null!, _btnConfirmReroll = null!, _btnUpgradeMax = null!;
    public GeneralResourceCounter _priceOfLimit = null!;
    public Label _lbLimit = null!, _lbPotential = null!, _lbMaxPotential = null!, _successAmount = null!;
    public Slider _barPotential = null!;

    /// <summary>Says why nothing can be tried.</summary>
    public SceneObject _nothingToLearn = null!;

    VoUdHero _hero = null!;
    /// <summary>
    /// Null only until the first Choose. Reroll takes currency, cost and row index from it, so it
    /// must point to an unlocked way.
    /// </summary>
    VBtnHeroResetStat? _selectHeroResetStat;

    /// <summary>
    /// The ceiling for each talent: a hero of level 40 with a StatPotential of 12 has a limit of
    /// 52. It moves with either number, so it is worked out at every use and not stored.
    /// </summary>
    int Limit => _hero.Level + _hero.StatPotential;
    /// <summary>
    /// Leadership, courage, wisdom: Rolled, the previews and the names in Show follow the same
    /// order, and they are matched by index alone.
    /// </summary>
    int[] Talents => [_hero.LeaderShip, _hero.Brave, _hero.Intellect];
    int[] Rolled => [_hero.NewLeaderShip, _hero.NewBrave, _hero.NewIntellect];

    public static Awaken_OptimizeStatPopup Open(VoUdHero hero)
    {
        var popup = (Awaken_OptimizeStatPopup)CreatePopup(Template);
        popup._hero = hero;
        popup.OpenPopup();
        popup.Turn(toTalents: true);
        // Choose comes last because it draws the popup through UpdateInfo, which needs _hero. The
        // way has no row yet at this point, so IsLocked answers false and the choice goes through.
        popup.Choose(popup._t3HeroResetStatBtns[0]);
        return popup;
    }

    /// <summary>New talents that were paid for are only let go after a question. Where nobody can be asked, they wait for the next time.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        if (ondestroy || IsClearing || !_hero.WaittingResetStat)
            base.ClosePopup(ondestroy);
        else if (Rolled.SequenceEqual(Talents))
            Leave();
        else
            Notice.Ask("MSG_CHANGE_NOTSAVED", onOk: Leave);
    }

    /// <summary>
    /// Drops the pending roll by clearing the flag on the hero held here; no request goes to the
    /// server. It calls the base method because the override would look at the roll again.
    /// </summary>
    void Leave()
    {
        _hero.WaittingResetStat = false;
        base.ClosePopup(false);
    }

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // Tabs and roll buttons are told apart by their scene object, the ways to practise by the
        // component they carry, so another way needs no branch of its own.
        if (go == _btnTabAdditionalStat.Object || go == _btnTabPotential.Object)
            Turn(go == _btnTabAdditionalStat.Object);
        else if (go.Get<VBtnHeroResetStat>() is { } way)
            Choose(way);
        else if (go == _btnReroll.Object || go == _btnFirstRoll.Object)
            Reroll();
        else if (go == _btnConfirmReroll.Object && _btnConfirmReroll.Selected)
            AskToAccept();
        else if (go == _btnUpgradeMax.Object && _btnUpgradeMax.Selected)
            AskToRaise();
    }

    protected override void OnCreated()
    {
        foreach (var button in new[] { _btnTabAdditionalStat, _btnTabPotential, _btnReroll, _btnFirstRoll, _btnConfirmReroll, _btnUpgradeMax })
            button.Object.OnClick(OnClickEvent);
        foreach (var way in _t3HeroResetStatBtns)
            way.Object.OnClick(OnClickEvent);
        // Selected, not isEnabled, marks whether this button may act: it still takes the click,
        // and OnClickEvent tests Selected before it asks anything.
        _btnUpgradeMax.TellWhyNot("MSG_GENERAL_MAXREACHED");
        Explain(Now);
        Explain(After);
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScResetStatEvent, UpdateInfo);
        this.Hear(events.ScChangeStatEvent, OnAccepted);
        this.Hear(events.ScChangePotentialEvent, OnLimitTried);
        this.Hear(events.ScHeroCheckEvent, UpdateInfo); // the limit rises with the hero's level
        this.Hear(events.UpdateUserLevelEvent, _ => UpdateInfo()); // and the price with the city's
        this.Hear(events.ScSeasonPassRewardEvent, UpdateInfo); // a pass opens more ways to practise
    }

    /// <summary>
    /// Pairs the previews with the help texts by position. The text is looked up at the press, not
    /// when the popup is created.
    /// </summary>
    static void Explain(PreviewRerolledStat[] talents)
    {
        string[] texts = ["UI_TIPS_HERO_ATK", "UI_TIPS_HERO_MAG", "UI_TIPS_HERO_INT"];
        foreach (var (talent, text) in talents.Zip(texts))
            talent.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, L10N.GetLang(text)));
    }

    void OnAccepted()
    {
        AudioManager.Instance.PlayUISound(Object, "Enchant_Equipment");
        UpdateInfo();
    }

    /// <summary>
    /// A try can end without a gain. Zero or less gives the text for an unchanged limit and no
    /// sound; only a positive change is put into the message and coloured as good.
    /// </summary>
    void OnLimitTried(int change)
    {
        if (change > 0)
            AudioManager.Instance.PlayUISound(Object, "Enchant_Equipment");
        // Puts the result in the place of the explanation. Turn brings the explanation back, so a
        // result is gone after the next click on a tab.
        _toggleExplain_orResult.Toggle(false);
        _successAmount.Text = change > 0
            ? CommonUtil.ConvTagMsg(L10N.GetLang("MSG_UI_POTENTIALLIMIT_INCREASED"), change) : L10N.GetLang("MSG_UI_POTENTIALLIMIT_NOTCHANGED");
        _successAmount.colorConfig = ColorTemplateConfig.Instance.Get(change > 0 ? "Good" : "Stat_NotSpecific");
        UpdateInfo();
    }

    /// <summary>
    /// Switches only what is visible. UpdateInfo always fills both pages, so no values have to be
    /// fetched here.
    /// </summary>
    void Turn(bool toTalents)
    {
        _toggleOptimize_Potential.Toggle(toTalents);
        _btnTabAdditionalStat.SetBg(toTalents ? "Button_general_white_Active" : "Button_general_white");
        _btnTabPotential.SetBg(toTalents ? "Button_general_white" : "Button_general_white_Active");
        _toggleExplain_orResult.Toggle(true);
    }

    void Choose(VBtnHeroResetStat way)
    {
        // A locked way leaves the earlier choice as it was, since nothing has been unselected yet.
        if (way.IsLocked())
        {
            Check.OpenError_NOBattlePass();
            return;
        }
        _selectHeroResetStat?.UnSelect();
        // Must be set before UpdateInfo, which tests the chosen way for its lock. With the old,
        // locked way still in the field, UpdateInfo would call Choose again and again.
        _selectHeroResetStat = way;
        UpdateInfo();
        way.Select();
    }

    void UpdateInfo()
    {
        if (_selectHeroResetStat?.IsLocked() == true) // the pass that has opened it is over
            Choose(_t3HeroResetStatBtns[0]);
        _heroInfoSerialized.UpdateHeroInfo(_hero, Tables.GetHeroData(_hero.EHeroID)!);
        // Button and table row belong together by position, and Zip ends with the shorter list.
        // Filling the rows again at every update also brings price and lock up to date.
        foreach (var (way, row) in _t3HeroResetStatBtns.Zip(Tables.GetHeroResetStatData()))
            way.UpdateHeroResetStat(row);
        var isWaiting = _hero.WaittingResetStat;
        // One talent below the limit is enough to go on: with a limit of 52, talents of 52, 52 and
        // 50 still allow a roll, while 52, 52 and 52 do not.
        var areAllAtLimit = Array.TrueForAll(Talents, talent => talent >= Limit);
        goNotOptimizing.Toggle(!isWaiting);
        _nothingToLearn.SetActive(areAllAtLimit && !isWaiting);
        _btnReroll.isEnabled = _btnFirstRoll.isEnabled = !areAllAtLimit;
        // Accepting needs a pending roll that differs somewhere. The comparison goes place by
        // place, so 10, 12, 9 against 12, 10, 9 counts as a change although the sum is equal.
        _btnConfirmReroll.Selected = isWaiting && !areAllAtLimit && !Rolled.SequenceEqual(Talents);
        Show(Now, Talents);
        Show(After, Rolled);
        Show(AtLimit, Talents);
        ShowLimit();
    }

    /// <summary>
    /// Draws one row of previews. The given talents are the candidates and the hero's own are
    /// always the base, so passing Talents gives a row without any change, and passing Rolled gives
    /// the comparison.
    /// </summary>
    void Show(PreviewRerolledStat[] previews, int[] talents)
    {
        var row = Tables.GetHeroData(_hero.EHeroID)!;
        (string Key, int Born, Enums.StatType Stat)[] names =
        [
            ("UI_HERO_ATK", row.LeaderShip, StatType.Leadership),
            ("UI_HERO_BRV", row.Brave, StatType.Courage),
            ("UI_HERO_INT", row.Intellect, StatType.Intelligence),
        ];
        foreach (var (index, preview) in previews.Index())
        {
            var (key, born, stat) = names[index];
            // What the hero wears is added to both sides, so it cancels out in the difference: 20
            // against a rolled 24, with 5 worn, shows as 25 against 29, still 4 more.
            var worn = User.GetItemStat(_hero, (int)stat);
            preview.SetRerolledStat(key, born, Talents[index] + worn, talents[index] + worn, Limit);
        }
    }

    void ShowLimit()
    {
        _lbLimit.Text = CommonUtil.ConvTagMsg(L10N.GetLang("STAT_HELP_DESC_OPTIMIZE_LIMIT"), Limit);
        _lbPotential.Text = $"+{_hero.StatPotential}";
        _lbMaxPotential.Text = $"/ {_hero.MaxPotential}";
        // The cast keeps the fraction, so 3 of 12 fills a quarter of the bar. A maximum of zero
        // gives an empty bar instead of a division by zero.
        _barPotential.Value = _hero.MaxPotential > 0 ? (float)_hero.StatPotential / _hero.MaxPotential : 0;
        _btnUpgradeMax.Selected = _hero.StatPotential < _hero.MaxPotential;
        _priceOfLimit.Set((int)AllResourceType.Point, Tables.GetWorldConfig().ChangeHeroPotenPoint, checkSufficient: true);
    }

    void Reroll()
    {
        if (_selectHeroResetStat is not { } way)
            return;
        // The two currencies are checked in different places. For Point, Check.PayGold gets
        // Practise as its callback; Exploit is compared here, and a player who has exactly the
        // cost may roll.
        if (way.Currency == AllResourceType.Point)
            Check.PayGold(way.Cost, Practise);
        else if (User.Player.GetExploit() < way.Cost)
            Notice.Show("ERROR_210001");
        else
            Practise();

        void Practise() => Server.SendHero.CsResetStat(_hero.OwnerHeroID, way.HeroResetStatData.idx);
    }

    void AskToAccept()
    {
        // A single loss is enough for the warning: from 20, 20, 20 to 30, 19, 25 the sum rises,
        // yet the text speaks of a decline because the second talent falls.
        var anyWorse = Talents.Zip(Rolled).Any(talent => talent.Second < talent.First);
        Ask("UI_HERO_TALENTS_QUESTION", "UI_HERO_TALENTS_TAKE", default, L10N.GetLang(anyWorse ? "UI_EXPLAIN_OPTIMIZE_STATDOWN" : "UI_EXPLAIN_OPTIMIZE1"),
            () => Server.SendHero.CsChangeStat(_hero.OwnerHeroID));
    }

    /// <summary>
    /// The explanation names the span from 0 to what is still open: with 12 of 20 reached, that is
    /// 0 to 8. Only the confirmation starts the payment, and the request is the callback of that
    /// payment.
    /// </summary>
    void AskToRaise() => Ask(
        "UI_HERO_LIMIT_QUESTION", "UI_HERO_LIMIT_RAISE", new(Tables.GetWorldConfig().ChangeHeroPotenPoint, AllResourceType.Point),
        CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_EXPLAIN_POTENTIALLIMIT"), 0, _hero.MaxPotential - _hero.StatPotential),
        () => Check.PayGold(Tables.GetWorldConfig().ChangeHeroPotenPoint, () => Server.SendHero.CsResetStatPotential(_hero.OwnerHeroID)));

    void Ask(string title, string confirm, ResourcePair price, string text, Action onConfirm) =>
        HeroInfoConfirmPopup.Ask(title, confirm, Tables.GetHeroData(_hero.EHeroID)!, _hero.Level, price, text, onConfirm);
}

/// <summary>A way to practise, and what one try costs.</summary>
public sealed class VBtnHeroResetStat : BaseDragButton
{
    public Label _lbName = null!;
    public HelperLabelWithIcon _lbCost = null!;
    public SceneObject _lock = null!, _goGrayscale = null!;

    public VoGdEHeroResetStat HeroResetStatData { get; private set; } = null!;
    public AllResourceType Currency { get; private set; }
    public int Cost { get; private set; }

    /// <summary>
    /// The player's pass must reach the one in the row: if 2 is asked, 1 is locked and 2 is open.
    /// Before the first UpdateHeroResetStat the row is null, and a comparison with null is false,
    /// so the way counts as open.
    /// </summary>
    public bool IsLocked() => User.Player.GetEVIPID() < HeroResetStatData?.EVIPID;

    public void UpdateHeroResetStat(VoGdEHeroResetStat row)
    {
        HeroResetStatData = row;
        _lbName.Text = L10N.GetLang(row.Name);
        // The price depends on the player's level, so Cost and Currency hold only until the next
        // update. Whatever is not Point is treated as Exploit.
        var (currency, cost) = row.GetPrice(User.Player.GetLevel());
        if (currency == AllResourceType.Point)
            SetCostPoint(cost);
        else
            SetCostExp(cost);
        SetLockMask();
    }

    public void SetCostPoint(int cost) => SetCost(cost, AllResourceType.Point);

    public void SetCostExp(int cost) => SetCost(cost, AllResourceType.Exploit);

    public void SetLockMask()
    {
        _lock.SetActive(IsLocked());
        // The lock is shown in any case; the grey look is left as it is if the colour template is
        // missing.
        if (ColorTemplateConfig.Instance.Get(IsLocked() ? "Disable" : "None") is { } look)
            UIGrayScaler.SetGrayScaled(_goGrayscale, look.GrayScale, look.Brightness);
    }

    void SetCost(int cost, AllResourceType currency)
    {
        // Reroll pays and compares with this exact number; the label gets only a formatted text.
        Cost = cost;
        Currency = currency;
        _lbCost.Setup(CommonUtil.ConvNumToStr1(cost, 1_000_000, false), currency);
    }
}

/// <summary>A talent within its limit: what the hero was born with, what he has added, and what a try would make of it.</summary>
public sealed class PreviewRerolledStat : Component
{
    public Label lbStatName = null!, lbStat = null!, lbStatAdded = null!, lbStatPercent = null!;
    public Sprite _sign = null!;

    /// <summary>The front gauge hides the other up to the smaller value, so that only the change is seen of it.</summary>
    public Slider spCurrent = null!, spAfterChange = null!;
    public Sprite _change = null!;

    /// <summary>
    /// With a limit of 50, a current 20 and a candidate 30, the front gauge stands at 0.4 and the
    /// other at 0.6, so the green piece between them is the gain. A candidate of 10 gives 0.2 and
    /// 0.4 with red between. The limit must be above zero, as everything is divided by it.
    /// </summary>
    public void SetRerolledStat(string name, int born, int current, int candidate, int limit)
    {
        // Both values must reach the limit. A roll that falls from 50 to 45 of 50 therefore reads
        // 90% and is coloured as worse, not as MAX.
        var isAtLimit = current >= limit && candidate >= limit;
        lbStatName.Text = L10N.GetLang(name);
        lbStat.Text = $"{born}";
        spCurrent.Value = (float)Math.Min(current, candidate) / limit;
        spAfterChange.Value = (float)Math.Max(current, candidate) / limit;
        // Equal values also choose red, but both gauges then have the same length and none of it
        // shows. The arrow below is hidden in that case for the same reason.
        _change.SpriteName = candidate > current ? "gauge_green" : "gauge_red";
        lbStatPercent.Text = isAtLimit ? "MAX" : $"{candidate * 100f / limit:F0}%";
        lbStatAdded.Text = $"+ {candidate}";
        lbStatAdded.colorConfig = ColorTemplateConfig.Instance.Get(isAtLimit || candidate == current ? "None" : candidate > current ? "Good" : "Bad");
        _sign.Object.SetActive(candidate != current);
        _sign.SpriteName = candidate > current ? "arrow04" : "arrow03";
    }
}
