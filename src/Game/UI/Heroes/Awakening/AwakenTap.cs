/*
 * Shows the selected hero beside his awakened form and opens the popups that improve him. Nothing
 * is cached about the selection: Selected is worked out anew at each use, and selection changes
 * and server events lead to UpdateHero, which redraws the whole tab. That redraw also sets the
 * button states that OnClickEvent and OnPressEvent rely on, the first to act and the second to
 * explain a refusal.
 */
namespace Tamberlow.UI;

/// <summary>Who a hero is and who he could be; below that the ways there: awaken, practise, call for other soldiers, begin again.</summary>
public sealed partial class AwakenTap : BaseTab
{
    const int ExpressPlan = 1001;

    /// <summary>The heroes on their pedestals; without a second form the right one stays empty.</summary>
    public HeroInfoSerialized Now = new(), Then = new();
    public SceneObject goNext = null!, goNoNext = null!, goSelected = null!, goNobody = null!;
    public Label lb_AwakenDisabled = null!, _lbHeroArmyLevel = null!, _lbHeroArmyLevelAfter = null!;

    /// <summary>The marks of awakening, of the hero as he could be and as he is.</summary>
    public Sprite _spAwakened = null!, _spAwakenedNow = null!;
    public TroopPlace TroopNow = null!, TroopThen = null!;

    /// <summary>Leadership, courage, wisdom and soldiers.</summary>
    public ValueChange[] Values = [];
    public Label _lbHeroPotential = null!;
    public Slider _sliderHeroPotential = null!;

    /// <summary>Insignia, wine and bread that were given already.</summary>
    public GiftCount[] Gifts = [];

    public PromoteWay _btnAdjustStats = null!, _btnReclass = null!, _btnReincarnate = null!;
    public UILabelButton _btnAwaken = null!;

    /// <summary>
    /// Gives hero and table row together or nothing at all: null without a selected button, without
    /// hero data, with an OwnerHeroID of 0 or less, or when the tables lack the hero's row.
    /// </summary>
    static (VoUdHero Hero, VoGdHero Row)? Selected =>
        HeroSelectPanel.SelectedButton is { UserHeroData: { OwnerHeroID: > 0 } hero } && Tables.GetHeroData(hero.EHeroID) is { } row ? (hero, row) : null;

    public override void OnTabOpen() => HeroSelectPanel.SelectAnybody();

    public override void OnClickEvent(SceneObject go)
    {
        if (Selected is not var (hero, row))
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // Awakening is judged by the button's Selected, reincarnation and reclassing by IsOpen.
        // Adjusting stats needs no test, because UpdateHero always shows it as open.
        if (go == _btnAwaken.Object && _btnAwaken.Selected)
            Awaken_AscensionPopup.Open(hero);
        else if (go == _btnAdjustStats.Object)
            Awaken_OptimizeStatPopup.Open(hero);
        else if (go == _btnReincarnate.Object && _btnReincarnate.IsOpen)
            Awaken_ReincarnatePopup.Open(hero);
        else if (go == _btnReclass.Object && _btnReclass.IsOpen)
            RerollArmyTypePopup.Open(hero, PriceOf(row), () => AskForReclass(hero));
    }

    /// <summary>What cannot be done says why.</summary>
    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (Selected is not var (hero, row) || go is null)
            return;
        // The level lock is named before any other reason. Once awakening is unlocked, an
        // AwakeningEHeroID below 1 gives the first message, and a positive one whose row is
        // missing from the tables gives the second. A button that works leaves the text null.
        var text = go == _btnAwaken.Object && !_btnAwaken.Selected
                ? Locked(FeatureLevelLimit.ASCENSION) ?? L10N.GetLang(row.AwakeningEHeroID < 1 ? "UI_ASCENSION_NOTAVAILABLE1" : "UI_ASCENSION_NOTAVAILABLE2")
            : go == _btnReclass.Object && !_btnReclass.IsOpen ? Locked(FeatureLevelLimit.RECLASS)
            : go == _btnReincarnate.Object && !_btnReincarnate.IsOpen ? Locked(FeatureLevelLimit.REINCARNATE) ?? L10N.GetLang("UI_HERO_REACHED_REINCANATE_MAX")
            : null;
        SimpleDescPopup.Press(go, press, text);
    }

    /// <summary>Item 1001, bread, wine and insignia.</summary>
    public static ResourcePair[] PriceOf(VoGdHero row) => Tables.GetAscensionSpendData(row.Grade, row.AwakeningLevel) is not { } price ? [] :
    [
        new(price.ExpressPlan, AllResourceType.NormalItem, ExpressPlan), new(price.Bread, AllResourceType.AwakenC),
        new(price.Wine, AllResourceType.AwakenB), new(price.Insignia, AllResourceType.AwakenA),
    ];

    protected override void OnCreated()
    {
        foreach (var button in new[] { _btnAwaken.Object, _btnAdjustStats.Object, _btnReclass.Object, _btnReincarnate.Object })
        {
            button.OnClick(OnClickEvent);
            button.OnPress(OnPressEvent);
        }
        ListenToHeroes();
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => UpdateHero());
        this.Hear(events.ScChangeSoldierEvent, UpdateHero);
        this.Hear(events.ScChangePotentialEvent, _ => UpdateHero());
        this.Hear(events.ScAwakenHeroEvent, _ => UpdateHero());
        this.Hear(events.ScUseAwakenResourceEvent, UpdateHero);
        this.Hear(events.ScHeroRebirthEvent, UpdateHero);
        this.Hear(events.ScChangeStatEvent, UpdateHero);
        this.Hear(events.ScHeroCheckEvent, UpdateHero);
        this.Hear(events.UpdateUserLevelEvent, _ => UpdateHero());
        // The request does not hold up the first drawing below, which uses what is known already.
        if (!Tables.isArousal)
            Server.SendHero.CsAwakeningList();
        UpdateHero();
    }

    void UpdateHero()
    {
        goSelected.SetActive(Selected is not null);
        goNobody.SetActive(Selected is null);
        // With nobody selected the old texts stay in place, but goSelected is hidden by now.
        if (Selected is not var (hero, row))
            return;
        // Null when the tables hold no further form; this one value decides the right pedestal,
        // the second column of values and the awaken button.
        var next = Tables.GetHeroData(row.AwakeningEHeroID);
        ShowForms(hero, row, next);
        ShowValues(hero, row, next);
        _btnAwaken.Selected = Tables.IsFeatureUnlocked(FeatureLevelLimit.ASCENSION) && next is not null;
        _btnAdjustStats.Show(null);
        _btnReclass.Show(Locked(FeatureLevelLimit.RECLASS));
        // The level lock comes first, and the rebirth limit counts only once the feature is
        // unlocked. Null from both means open.
        _btnReincarnate.Show(Locked(FeatureLevelLimit.REINCARNATE)
            ?? (hero.RebirthCount < Awaken_ReincarnatePopup.MostRebirths ? null : L10N.GetLang("UI_GENERAL_TEXT_MAX")));
    }

    void ShowForms(VoUdHero hero, VoGdHero row, VoGdHero? next)
    {
        Now.UpdateHeroInfo(hero, row);
        goNext.SetActive(next is not null);
        goNoNext.SetActive(next is null);
        lb_AwakenDisabled.Text = L10N.GetLang("UI_ASCENSION_NOTAVAILABLE1");
        if (next is not null)
            Then.UpdateHeroInfo(hero, next);
        _spAwakened.SpriteName = MarkOf(next);
        _spAwakenedNow.SpriteName = MarkOf(row);
        // Both places get the same soldier ID, because it belongs to the hero and not to either
        // form.
        TroopNow.Show(hero.ESoldierID);
        TroopThen.Show(hero.ESoldierID);

        _lbHeroArmyLevel.Text = TitleOf(TopTitle(hero, row));
        // The later rank adds the reborn bonus to the same top rank; it does not depend on whether
        // there is a next form.
        _lbHeroArmyLevelAfter.Text = TitleOf(TopTitle(hero, row) + Awaken_ReincarnatePopup.GetRebornBonus());
    }

    /// <summary>
    /// Level 3 gives "icon_ascensionLv03". No form, or level 0, gives an empty name.
    /// </summary>
    static string MarkOf(VoGdHero? form) => form?.AwakeningLevel > 0 ? $"icon_ascensionLv0{form.AwakeningLevel}" : "";

    void ShowValues(VoUdHero hero, VoGdHero row, VoGdHero? next)
    {
        var isNext = next is not null;
        // The index fixes the meaning, so the array must hold its entries in this order. A null
        // second value tells that there is no next form to compare with.
        Values[0].Show(hero.GetTotalLeadership(false), isNext ? hero.GetTotalLeadership(true) : null);
        Values[1].Show(hero.GetTotalBrave(false), isNext ? hero.GetTotalBrave(true) : null);
        Values[2].Show(hero.GetTotalIntellect(false), isNext ? hero.GetTotalIntellect(true) : null);
        Values[3].Show(hero.GetMaxSoldierCount(false), isNext ? hero.GetMaxSoldierCount(true) : null);
        // 45 of 60 gives 0.75, shown as 75%. The cast comes before the division to keep the
        // fraction, and a maximum of 0 gives 0 instead of a division by zero.
        var potential = hero.MaxPotential > 0 ? (float)hero.StatPotential / hero.MaxPotential : 0;
        _lbHeroPotential.Text = $"{potential * 100:F0}%";
        _sliderHeroPotential.Value = potential;
        // Gifts are ordered A, B, C: given so far, needed by this row, held by the player.
        Gifts[0].Show(hero.AAwakeningItem, row.AAwakeningItem, User.Player.GetAwakeningCount_A());
        Gifts[1].Show(hero.BAwakeningItem, row.BAwakeningItem, User.Player.GetAwakeningCount_B());
        Gifts[2].Show(hero.CAwakeningItem, row.CAwakeningItem, User.Player.GetAwakeningCount_C());
    }

    static string TitleOf(int title) => Tables.GetSolderTitleData(title)?.GetTitle() ?? "";

    /// <summary>The level that opens something, as long as the player has not reached it.</summary>
    public static string? Locked(FeatureLevelLimit feature) => Tables.IsFeatureUnlocked(feature)
        ? null
        : CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_MESSAGE_UNLOCK"), L10N.GetLang("UI_GENERAL_USER"), Tables.GetFeatureUnlockLevel(feature));

    static void AskForReclass(VoUdHero hero)
    {
        // Runs only after the reroll popup calls back, so the row is looked up afresh from the
        // hero's ID at that time.
        var row = Tables.GetHeroData(hero.EHeroID)!;
        // A single price that is not covered stops the request. An empty price list stops nothing
        // and leads straight to the question.
        if (Array.Exists(PriceOf(row), price => Held(price) < price.count))
            Notice.Show("ERROR_490403");
        else
            HeroInfoConfirmPopup.Ask(
                "UI_HERO_CALL_QUESTION", "UI_HERO_CALL", row, hero.Level, default, L10N.GetLang("UI_EXPLAIN_GENERALWANRING"),
                () => Server.SendHero.CsResetArmyType(hero.OwnerHeroID));
    }

    /// <summary>
    /// The three awakening resources are counted on the player by type; everything else is counted
    /// as an item by its ID.
    /// </summary>
    static int Held(ResourcePair price) => price.resourceType switch
    {
        AllResourceType.AwakenA or AllResourceType.AwakenB or AllResourceType.AwakenC => User.Player.GetAwakeningCount(price.resourceType),
        _ => User.Item.GetCount(price.ItemId),
    };
}

/// <summary>A way to make more of a hero; a locked one says what opens it.</summary>
public sealed class PromoteWay : Component
{
    public Label _note = null!;
    public SceneObject _lock = null!, _icon = null!;

    /// <summary>What it does, as a key.</summary>
    public string Text = "";

    /// <summary>
    /// False until Show has run for the first time, so the tab refuses clicks on it before then.
    /// </summary>
    public bool IsOpen { get; private set; }

    /// <summary>
    /// The argument is state and text in one: null opens the way and shows its own description,
    /// while any string locks it and becomes the note.
    /// </summary>
    public void Show(string? locked)
    {
        IsOpen = locked is null;
        _lock.SetActive(!IsOpen);
        _icon.SetActive(IsOpen);
        _note.Text = locked ?? L10N.GetLang(Text);
        // A missing colour template leaves the grey scale as it was.
        if (ColorTemplateConfig.Instance.Get(IsOpen ? "None" : "Disable") is { } look)
            UIGrayScaler.SetGrayScaled(Object, look.GrayScale, look.Brightness);
    }
}

/// <summary>How much of one gift a hero has been given, and how much the awakening asks for.</summary>
public sealed class GiftCount : Component
{
    public Label _count = null!, _held = null!;
    public Slider _bar = null!;

    /// <param name="held">what the player could still give</param>
    public void Show(int given, int needed, int held)
    {
        // A gift the awakening does not ask for is hidden, though its texts are still filled in.
        Object.SetActive(needed > 0);
        _held.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_EXCHANGE_HELD"), CommonUtil.ConvNumToStr(held));
        _count.Text = $"{given}/{needed}";
        // 3 of 4 gives 0.75. Nothing needed counts as full, which also avoids dividing by zero;
        // more given than needed goes above 1 here.
        _bar.Value = needed > 0 ? (float)given / needed : 1;
    }
}
