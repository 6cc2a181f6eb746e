/*
 * Shows a hero's old soldiers beside the new ones and lets the player call for others repeatedly
 * while the window stays open. UpdateHeroInfo starts a session with hero, price and the caller's
 * action, which the change button runs. When the server reports a change, OnScChangeSoldier moves
 * the former arrivals to the left and puts the new ones at the right. _previousSoldierID carries
 * the last arrival from one change to the next.
 */
namespace Tamberlow.UI;

/// <summary>Old soldiers bid farewell at the left, new ones arrive at the right, as often as the player calls for others.</summary>
public sealed class RerollArmyTypePopup : BasePopup
{
    const string Template = "Prefabs/Popup/RerollArmyTypePopup.prefab";
    const int Market = 11, Nobody = -1;

    /// <summary>The flash in which the name of those who come is told.</summary>
    const float textTime = 0.8f;

    public HeroInfoSerialized _heroInfoSerialized = new();
    public Label _lbHeroArmyType = null!, _lbNewArmyType = null!;
    public Sprite _spArmyTier = null!, _spNewArmyTier = null!;
    public TroopPlace Before = null!, After = null!;

    /// <summary>Plans, bread, wine and insignia, with what the player has of them.</summary>
    public GeneralResourceCounter[] _lbCost = [];
    public Label[] Held = [];
    public UILabelButton _btnChange = null!, _btnExchange = null!;
    public Color textColorFail, textColorSuccess;

    VoUdHero _hero = null!;
    /// <summary>
    /// The soldiers who came last, or Nobody as long as none have come in this session.
    /// </summary>
    int _previousSoldierID = Nobody;
    ResourcePair[] costSaved = [];
    Action? _onConfirm;

    public static RerollArmyTypePopup Open(VoUdHero hero, ResourcePair[] price, Action onConfirm)
    {
        var popup = (RerollArmyTypePopup)CreatePopup(Template);
        popup.OpenPopup();
        popup.UpdateHeroInfo(hero, price, onConfirm);
        return popup;
    }

    public void UpdateHeroInfo(VoUdHero hero, ResourcePair[] price, Action onConfirm)
    {
        _hero = hero;
        _previousSoldierID = Nobody;
        costSaved = price;
        _onConfirm = onConfirm;
        ShowHero();
        Show(Before, _lbHeroArmyType, _spArmyTier, hero.ESoldierID);
        After.Clear();
        _lbNewArmyType.Text = L10N.GetLang("UI_HERO_WHOCOMES");
        _spNewArmyTier.Object.SetActive(false);
        UpdateResources();
    }

    /// <summary>Others have come; those of the time before take the left side.</summary>
    public void OnScChangeSoldier(VoUdHero hero)
    {
        // The first change leaves the left side alone, since UpdateHeroInfo has already put the
        // hero's soldiers there. Starting with 3, an arrival of 5 gives 3 and 5; a following 8
        // gives 5 and 8.
        if (_previousSoldierID != Nobody)
            Show(Before, _lbHeroArmyType, _spArmyTier, _previousSoldierID);
        After.Clear();
        Show(After, _lbNewArmyType, _spNewArmyTier, hero.ESoldierID);
        _spNewArmyTier.Object.SetActive(true);
        // Compares with the arrival before this one, so it must run before _previousSoldierID is
        // overwritten below. The colour then fades to white within textTime.
        _lbNewArmyType.Color = hero.ESoldierID == _previousSoldierID ? textColorFail : textColorSuccess;
        TweenColor.Begin(_lbNewArmyType.Object, textTime, Color.White);
        _previousSoldierID = hero.ESoldierID;
        UpdateResources();
    }

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // The price is not checked here and the window does not close; the caller's action decides
        // what a call for others does.
        if (go == _btnChange.Object)
            _onConfirm?.Invoke();
        else if (go == _btnExchange.Object)
            VMLargePopup.Instance?.OpenLargePopup(Market, "UI_GENERAL_EXCHANGE", false, "");
        else if (go == _spArmyTier.Object && Before.Soldier is { } old)
            HeroSoldierPopup.Open(null, old.idx, Nobody, startsWithSkill: false);
        else if (go == _spNewArmyTier.Object && After.Soldier is { } others)
            HeroSoldierPopup.Open(null, others.idx, Nobody, startsWithSkill: false);
    }

    protected override void OnCreated()
    {
        foreach (var target in new[] { _btnChange.Object, _btnExchange.Object, _spArmyTier.Object, _spNewArmyTier.Object })
            target.OnClick(OnClickEvent);
        // The event brings no soldier along; the new type is read from _hero when the event
        // arrives.
        this.Hear(NetworkEventDispatcher.GetInstance().ScChangeSoldierEvent, () => OnScChangeSoldier(_hero));
        this.Hear(NetworkEventDispatcher.GetInstance().ScMarketExchangeResourceEvent, UpdateResources);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHeroCheckEvent, ShowHero); // he may train meanwhile
    }

    void ShowHero() => _heroInfoSerialized.UpdateHeroInfo(_hero, Tables.GetHeroData(_hero.EHeroID)!);

    void UpdateResources()
    {
        // Price, counter and label belong together by index, so the price list must not be longer
        // than _lbCost or Held.
        foreach (var (index, price) in costSaved.Index())
        {
            var need = _lbCost[index];
            need.SetContentsOnly((int)price.resourceType, CommonUtil.ConvNumToStr(price.count), price.ItemId);
            // The counter is asked only after SetContentsOnly has told it which resource it stands
            // for. Holding exactly the price does not count as too little.
            var held = need.GetHaveCount();
            need.SetLabelColor(held < price.count ? ColorTemplateConfig.Instance.Get("Bad") : ColorTemplateConfig.None);
            Held[index].Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_EXCHANGE_HELD"), CommonUtil.ConvNumToStr(held));
        }
    }

    static void Show(TroopPlace place, Label name, Sprite tier, int soldier)
    {
        // An unknown soldier type gives a null row: the place is shown with null and the tier
        // sprite gets an empty name.
        var row = Tables.GetSolderData(soldier);
        place.Show(row);
        name.Text = L10N.GetLang(row?.Name);
        tier.SpriteName = row?.GetTierString() ?? "";
    }
}
