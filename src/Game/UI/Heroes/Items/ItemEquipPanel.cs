using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The chosen hero with all that he wears. Below lies what fits the chosen place, and what each piece would change.</summary>
public sealed class ItemEquipPanel : BaseInfoPanel
{
    const float Snap = 1.3f, SnapSeconds = 0.25f;

    /// <summary>What is worn, by its place on the hero, and the sign of the chosen place.</summary>
    public DragItemButton_Socket[] _places = [];

    /// <summary>The light of each place for which something better lies in the bag.</summary>
    public SceneObject[] _ready = [];
    public Sprite _spHero = null!;
    public ItemListPanel _list = null!;
    public Label _lbPlace = null!, _lbNothing = null!;

    /// <summary>All about the chosen piece.</summary>
    public SceneObject _goPiece = null!;
    public Label _lbName = null!, _lbWearer = null!, _lbSet = null!, _lbSetCount = null!;
    public GearChange[] _changes = [];

    /// <summary>Smaller lines, in their place when they are too few.</summary>
    public GearChange[] _manyChanges = [];
    public UILabelButton _btnEquip = null!, _btnUnequip = null!;

    int _place = 1;

    /// <summary>Where the page begins when it is there; 0 for a place where something lies ready.</summary>
    int _wanted;

    /// <summary>The piece that somebody shall be given there.</summary>
    VoUdItem? _gift;

    static VoUdHero? Hero => HeroSelectPanel.SelectedButton?.UserHeroData;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => Instance = this;

    /// <summary>Lets the page begin with a place on the hero.</summary>
    public void OpenAt(int place) => _wanted = place;

    /// <summary>Lets the page begin with a piece, and with a hero whom it helps.</summary>
    public void OpenWith(VoUdItem gift)
    {
        _wanted = ItemListPanel.PlaceOf(gift);
        _gift = gift;
    }

    public override void OnTabOpen()
    {
        if (!HeroSelectPanel.SelectAnybody(_gift is null ? null : hero => HeroStep.CanStrikeWith(hero, _gift)))
            ShowHero();
        if (_wanted > 0)
            ChoosePlace(_wanted);
        _wanted = 0;
        _gift = null;
    }

    public override void SelectItemInternal(DragItemButton? newSelect)
    {
        base.SelectItemInternal(newSelect);
        UpdateUI(false);
    }

    public override void UpdateUI(bool forceUpdate)
    {
        _lbNothing.Object.SetActive(selectedItemInfo is null);
        _goPiece.SetActive(selectedItemInfo is not null);
        if (selectedItemInfo is not { } item || item.Part is not { } part || Hero is not { } hero)
            return;
        var isWorn = item.OwnerHeroID == hero.OwnerHeroID;
        var isTooYoung = part.WearLevel > User.Player.GetLevel();
        _lbName.Text = L10N.GetLang(part.Name) + (item.Level > 0 ? $" +{item.Level}" : "");
        _lbWearer.Text = isTooYoung ? $"{L10N.GetLang("UI_GENERAL_TEXT_REQUIREMENT")} LV.{part.WearLevel}" : ItemInfoSection.TellWearer(item);
        _lbWearer.colorConfig = ColorTemplateConfig.Instance.Get(isTooYoung ? "Bad" : "None");
        _btnEquip.Object.SetActive(!isWorn);
        _btnUnequip.Object.SetActive(isWorn);
        _btnEquip.Selected = !isTooYoung;
        ShowChanges(hero, item, part.ESetItemID, isWorn);
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (Array.FindIndex(_places, place => place.Object == go) is >= 0 and var index)
        {
            AudioManager.Instance.PlayUISound(Object, "Select_Equipment");
            ChoosePlace(index + 1);
        }
        else if (selectedItemInfo is not { } item || Hero is not { } hero)
            return;
        else if (go == _btnUnequip.Object)
            Server.SendItem.CsItemDismount(item.OwnerItemID);
        else if (item.Part?.WearLevel > User.Player.GetLevel())
            Notice.Show("ERROR_180101");
        else
            Server.SendItem.CsItemEquip(hero.OwnerHeroID, item.OwnerItemID);
    }

    /// <summary>A larger city may wear finer pieces.</summary>
    public override void OnBuildingLevelUp(int buildingIndex)
    {
        ShowWorn();
        UpdateUI(false);
    }

    protected override void OnCreated()
    {
        foreach (var button in _places.Select(place => place.Object).Append(_btnEquip.Object).Append(_btnUnequip.Object))
            button.OnClick(OnClickEvent);
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => ShowHero());
        this.Hear(NetworkEventDispatcher.GetInstance().ScItemEquipEvent, _ => OnPutOn());
        this.Hear(NetworkEventDispatcher.GetInstance().ScItemDismountEvent, _ => ShowWorn());
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }

    static IEnumerable<VoUdItem> Suiting => Hero is { } hero ? HeroStep.SuitingThings(hero) : [];

    VoUdItem? WornAt(int place) => Hero is { } hero ? User.Item.GetOwnerHeroItem(hero.OwnerHeroID).Find(item => ItemListPanel.PlaceOf(item) == place) : null;

    /// <summary>Begins where something lies ready that the hero would like to wear.</summary>
    void ShowHero()
    {
        if (Hero is not { } hero || Tables.GetHeroData(hero.EHeroID) is not { } row)
            return;
        _spHero.SpriteName = _spHero.FullNameOf(row.ImageName);
        ShowNextPlace();
    }

    void ShowNextPlace()
    {
        ShowWorn();
        _place = Array.FindIndex(_ready, light => light.ActiveSelf) is >= 0 and var next ? next + 1 : _place;
        ShowPlace();
    }

    void ShowWorn()
    {
        var waiting = Suiting.ToList();
        foreach (var (index, light) in _ready.Index())
            light.SetActive(waiting.Exists(item => ItemListPanel.PlaceOf(item) == index + 1));
        foreach (var (index, button) in _places.Index())
            if (WornAt(index + 1) is { } item)
            {
                button.UpdateInfo(item, 1);
                button._spWearer.Object.SetActive(false);
            }
            else
                button.SetEmptySlot();
    }

    /// <summary>The piece snaps into its place, and the next empty one is shown.</summary>
    void OnPutOn()
    {
        var place = _places[_place - 1].Object;
        place.Scale = new Vector3(Snap, Snap, 1);
        TweenScale.Begin(place, SnapSeconds, Vector3.One);
        ShowNextPlace();
        if (WornAt(_place) is not null)
            Haste.Protect(_btnEquip.Object); // quick clicks fill empty places, and exchange nothing that was just chosen
    }

    void ChoosePlace(int place)
    {
        _place = place;
        ShowPlace();
    }

    void ShowPlace()
    {
        foreach (var (index, button) in _places.Index())
            if (index + 1 == _place)
                button.Select();
            else
                button.UnSelect();
        _lbPlace.Text = L10N.GetLang($"PARTSTYPE_{_place}_NAME");
        var blow = Hero is { } hero ? HeroStep.BlowOf(hero) : Enums.StatType.NormalAttack;
        _list.ShowPlace(_place, blow,
            _gift ?? Suiting.Where(item => ItemListPanel.PlaceOf(item) == _place).MaxBy(item => item.GetWorth(blow)) ?? WornAt(_place));
    }

    static void Show(GearChange[] lines, List<(GearValue Now, GearValue Then)> changes)
    {
        foreach (var (index, line) in lines.Index())
        {
            line.Object.SetActive(index < changes.Count);
            if (index < changes.Count)
                line.Show(changes[index].Now, changes[index].Then);
        }
    }

    /// <summary>What the hero's equipment adds now, and with the piece; for one that he wears, what he would lose.</summary>
    void ShowChanges(VoUdHero hero, VoUdItem item, int set, bool isWorn)
    {
        var worn = User.Item.GetOwnerHeroItem(hero.OwnerHeroID);
        var old = WornAt(_place);
        var others = worn.FindAll(piece => piece != old && piece != item);
        List<VoUdItem> then = isWorn ? others : [.. others, item];
        var changes = GearValue.Of(worn).Zip(GearValue.Of(then)).Where(value => value.First.Amount != value.Second.Amount).ToList();
        var isMuch = changes.Count > _changes.Length;
        if (changes.Count > _manyChanges.Length)
            changes = [.. changes.OrderBy(value => value.First.Amount < value.Second.Amount)]; // what gets worse must be seen
        Show(_changes, isMuch ? [] : changes);
        Show(_manyChanges, isMuch ? changes : []);
        _lbSet.Text = L10N.GetLang(Tables.GetESetItemData(set)?.Name);
        var wearer = item.OwnerHeroID > 0 ? item.OwnerHeroID : hero.OwnerHeroID; // his name stands beside it
        _lbSetCount.Text = set > 0 ? ItemInfoSection.TellWorn(User.GetCheckSetItemWearNumber(wearer, set)) : "";
    }
}

/// <summary>One of the values that a hero's equipment adds, with its gems, other strengths and sets.</summary>
public sealed record GearValue(StatTemplate Template, double Amount)
{
    public string Text => Template.usePercentage ? $"{CommonUtil.ConvNumToStrAutoDecimal((float)(Amount * 100), 1)}%" : CommonUtil.ConvNumToStr((int)Amount);

    /// <summary>All that pieces worn together add, always in the same order.</summary>
    public static List<GearValue> Of(List<VoUdItem> worn) =>
    [
        .. StatTemplateConfig.Instance.Configs.Where(template => template.StatID > 0)
            .Select(template => new GearValue(template, ItemSets.GetStat(worn, template.StatID))),
        .. StatTemplateConfig.Instance.Configs.Where(template => template is { usePercentage: true, AddedAbilityID: > 0 })
            .Select(template => new GearValue(template, ItemSets.GetAbility(worn, (AbilityType)template.AddedAbilityID))),
    ];
}

/// <summary>A value that a piece would change, better in green and worse in red.</summary>
public sealed class GearChange : Component
{
    public Sprite _icon = null!;
    public Label _name = null!, _now = null!, _then = null!;

    public void Show(GearValue now, GearValue then)
    {
        _icon.SpriteName = now.Template.iconSprite;
        _name.Text = L10N.GetLang(now.Template.StatName, true);
        _now.Text = now.Text;
        _then.Text = then.Text;
        _then.colorConfig = ColorTemplateConfig.Instance.Get(then.Amount > now.Amount ? "Good" : then.Amount < now.Amount ? "Bad" : "None");
    }
}
