using System.Globalization;

namespace Tamberlow.UI;

/// <summary>
/// The column of one's own heroes beside every page that works on one of them. It owns the selection: pages read
/// <see cref="SelectedButton"/> and hear <see cref="UpdateHeroSelectEvent"/>. A second click on a hero tells all about him, and so does the sign on his face.
/// </summary>
public sealed class HeroSelectPanel : BaseTab
{
    const int LastPage = 200, MostPlaces = 16;
    const string Row = "DraggableBox_HeroList_Equip", RowName = "btnHero";

    /// <summary>The columns that are there, the front one last: a building may be opened over the arena's team.</summary>
    static readonly List<HeroSelectPanel> Columns = [];

    /// <summary>Who was selected when the column was last there.</summary>
    static double _lastHero;

    public DragListTab _heroListTab = null!;
    public Label _lbCount = null!;
    public UILabelButton? _btnAddSlot;

    /// <summary>The pages beside the column tell enough about a hero.</summary>
    public bool _keepListOpen;

    /// <summary>Whether the rows show what the heroes wear, in place of what they have learned; beside their training they never do.</summary>
    public bool _showEquipment = true;

    List<VoUdHero> _herosData = [];
    bool isTrainingTab;

    /// <summary>Also a hero of another list, who is for hire.</summary>
    BaseHeroButton? selectedHero;
    HeroInfoPopup? _info;

    public static HeroSelectPanel? Instance => Columns.FindLast(static column => !column.IsDestroyed);
    public static BaseHeroButton? SelectedButton => Instance?.selectedHero.OrNull();

    /// <summary>Another hero is selected, or nobody.</summary>
    public static News<Action<BaseHeroButton?>> UpdateHeroSelectEvent { get; } = new();

    /// <summary>A page wants to tell about one of its own buttons.</summary>
    public static News<Action<BaseHeroButton>> RequestHeroInfoEvent { get; } = new();

    /// <summary>Whom others are compared with: the hero of one's own who was chosen last, else the first one.</summary>
    public HeroButton_Equipment? Favourite => Find(_lastHero) ?? Rows.FirstOrDefault();

    public IEnumerable<HeroButton_Equipment> Rows => _heroListTab.GetButtons().OfType<HeroButton_Equipment>().Where(row => row.Object.ActiveSelf);

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        Columns.Remove(this);
        Columns.Add(this);
        _keepListOpen = tabInfo.TapNames.Contains(nameof(AwakenTap));
        isTrainingTab = tabInfo.TapNames.Contains(nameof(VTrainingTab));
        SetData(User.Hero.GetAllActiveHeros());
        UpdateHeroesList();
    }

    public void SetData(List<VoUdHero> heroes)
    {
        _herosData = heroes;
        UpdateHeroCount();
    }

    public void UpdateHeroCount()
    {
        var most = User.Player.GetMaxRecruitHeroCount(1);
        _lbCount.Text = string.Create(CultureInfo.InvariantCulture, $"{_herosData.Count}/{most}");
        _btnAddSlot?.Selected = User.Player.GetMaxRecruitHeroCount(0) < MostPlaces; // titles bring others
    }

    public void UpdateHeroesList()
    {
        var chosen = selectedHero?.UserHeroData?.OwnerHeroID ?? 0;
        if (_heroListTab.GetAvailableSlotsCount() < _herosData.Count)
            _heroListTab.CreateTab(_herosData, Row, RowName, this);
        else
            _heroListTab.Override(_herosData, emptyOrDisable: false);
        foreach (var row in Rows)
            row.SetAdditionalnfo(isTrainingTab || !_showEquipment);
        KeepListOpen(_keepListOpen);
        if (Find(chosen) is { } hero && hero != selectedHero)
            Select(hero); // whoever joins may come first and move the others on
    }

    public void KeepListOpen(bool isOn)
    {
        _keepListOpen = isOn;
        foreach (var row in Rows)
            row.ShowDetailsBtn(!isOn);
    }

    /// <summary>Selects the hero of the last time, else the first one, unless somebody is selected already.</summary>
    /// <param name="hasWork">who can use the page comes before those who cannot</param>
    /// <returns>whether that was needed, and whoever listens has heard of him</returns>
    public static bool SelectAnybody(Predicate<VoUdHero>? hasWork = null)
    {
        if (Instance is not { } panel || SelectedButton is not null)
            return false;
        var favourite = panel.Favourite;
        var other = hasWork is null || favourite?.UserHeroData is not { } own || hasWork(own) ? null : panel._herosData.Find(hasWork);
        var hero = panel.Find(other?.OwnerHeroID ?? 0) ?? favourite;
        panel.UpdateHeroInfo(hero, onlySelect: true);
        panel._heroListTab.FocusTo(hero, panel._heroListTab.GetButtons());
        return true;
    }

    public void Select(BaseHeroButton? button)
    {
        selectedHero.OrNull()?.UnSelect();
        selectedHero = button;
        button?.Select();
        if (button?.UserHeroData is { OwnerHeroID: > 0 } hero)
            _lastHero = hero.OwnerHeroID;
    }

    public void UpdateHeroInfo(BaseHeroButton? newSelected) => UpdateHeroInfo(newSelected, false);

    /// <summary>Selects a hero, and tells about him unless <paramref name="onlySelect"/> is set.</summary>
    public void UpdateHeroInfo(BaseHeroButton? newSelected, bool onlySelect)
    {
        Select(Find(newSelected?.UserHeroData?.OwnerHeroID ?? 0) ?? newSelected);
        if (selectedHero is null)
            CloseHeroInfo();
        else if (!onlySelect && !_keepListOpen)
            OpenInfoPanel();
        UpdateHeroSelectEvent.Listeners?.Invoke(selectedHero);
    }

    /// <summary>A hero in training has learned something.</summary>
    public void UpdateHeroInfoOnly(double heroId) => FindOrTell(heroId)?.SetAdditionalnfo(true);

    public void UpdateHeroInfoAndSelect(double heroId)
    {
        if (FindOrTell(heroId) is { } row)
            UpdateHeroInfo(row, onlySelect: true);
    }

    public void OpenInfoPanel()
    {
        if (SelectedButton?.UserHeroData is { } hero)
            _info = HeroInfoPopup.Open(hero, _info.OrNull());
    }

    public void CloseHeroInfo()
    {
        if (_info.OrNull() is { Object.ActiveInHierarchy: true } info)
            info.ClosePopup(false);
    }

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        var row = go.GetAbove<HeroButton_Equipment>();
        if (go == _btnAddSlot?.Object && !_btnAddSlot.Selected)
            Notice.Show("MSG_GENERAL_MAXREACHED");
        else if (go == _btnAddSlot?.Object || row is { GameHeroData: null })
            Check.GetInstance().CheckAddHeroSlot();
        else if (row is not null && go == row._step.Object)
        {
            UpdateHeroInfo(row, onlySelect: true);
            row.Step?.GoThere();
        }
        else if (row is not null)
            UpdateHeroInfo(row, onlySelect: row != selectedHero && go != row._btnDetails);
    }

    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (go?.GetAbove<HeroButton_Equipment>() is { Step: { } step } row && (go == row._step.Object || !press))
            SimpleDescPopup.Press(go, press, L10N.GetLang(step.Text));
    }

    protected override void OnCreated()
    {
        Columns.Add(this);
        _btnAddSlot?.Object.OnClick(OnClickEvent);
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScItemEquipEvent, _ => Refresh());
        this.Hear(events.ScItemDismountEvent, _ => Refresh());
        this.Hear(events.ScHeroAddExpEvent, Refresh);
        this.Hear(events.ScHeroCheckEvent, Refresh);
        this.Hear(events.ScHeroRebirthEvent, Refresh);
        this.Hear(events.ScChangeStatEvent, Refresh);
        this.Hear(events.ScChangeSoldierEvent, Refresh);
        this.Hear(events.ScAwakenHeroEvent, _ => Refresh());
        this.Hear(events.ScHeroTrainingStartEvent, Refresh);
        this.Hear(events.ScHeroTrainingEndEvent, Refresh);
        this.Hear(events.ScFormationArrangeEvent, Refresh);
        this.Hear(events.UpdateSoldierEvent, _ => Refresh());
        this.Hear(events.ScHeroListEvent, OnHeroListEvent);
        this.Hear(events.ScHeroFireEvent, OnHeroFireEvent);
        this.Hear(events.ScHeroRecruitEvent, OnHeroRecruitEvent);
        this.Hear(events.ScHeroAddSlotEvent, UpdateHeroCount);
        this.Hear(events.UpdateEPlayerTitleIDEvent, UpdateHeroCount);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, _ => Refresh()); // there may be something new to do for a hero
        this.Hear(VTrainingTab.UpdateHeroSelectByIDEvent, UpdateHeroInfoAndSelect);
        this.Hear(VTrainingTab.UpdateHeroExpByIDEvent, UpdateHeroInfoOnly);
        this.Hear(RequestHeroInfoEvent, TellAbout);
        Server.SendHero.CsHeroList(0, 0, LastPage);
    }

    /// <summary>The page that comes to the front again works on the hero of its own column.</summary>
    protected override void OnDestroyed()
    {
        var wasInFront = Columns[^1] == this;
        Columns.Remove(this);
        _info.OrNull()?.Object.Destroy();
        if (wasInFront && Instance is { Object.ActiveInHierarchy: true } next)
            UpdateHeroSelectEvent.Listeners?.Invoke(next.selectedHero.OrNull());
    }

    HeroButton_Equipment? Find(double heroId) => heroId > 0 ? Rows.FirstOrDefault(row => row.UserHeroData?.OwnerHeroID == heroId) : null;

    HeroButton_Equipment? FindOrTell(double heroId)
    {
        var row = Find(heroId);
        if (row is null)
            Log.Error("Cannot find a hero specified from my hero list");
        return row;
    }

    void TellAbout(BaseHeroButton button)
    {
        if (Instance == this)
            UpdateHeroInfo(button);
    }

    void Refresh()
    {
        UpdateHeroesList();
        if (_info.OrNull() is { Object.ActiveInHierarchy: true })
            OpenInfoPanel();
    }

    void OnHeroListEvent()
    {
        SetData(User.Hero.GetAllActiveHeros());
        UpdateHeroesList();
    }

    void OnHeroFireEvent()
    {
        OnHeroListEvent();
        CloseHeroInfo();
        _heroListTab.FocusToFirstItem();
        if (Rows.FirstOrDefault() is { } first)
            UpdateHeroInfo(first, onlySelect: true);
    }

    void OnHeroRecruitEvent(double heroId)
    {
        OnHeroListEvent();
        if (Find(heroId) is not { } row)
            return;
        _heroListTab.FocusTo(row, _heroListTab.GetButtons());
        UpdateHeroInfo(row, onlySelect: true);
    }
}
