/*
 * Holds the hero column and three pages of arena settings, of which one is seen at a time.
 * Initialize fills the column, has a hero chosen and opens the first page; from then on TabChange
 * switches pages and fills each when it is first opened. The chosen hero is not stored here:
 * CurHero reads the column's selection, so other code that asks for it follows the column. Refresh
 * redraws only the points and the portrait.
 */
namespace Tamberlow.UI;

/// <summary>What the heroes take to the arena and nowhere else: their gear, their line-up and talents that they have tried.</summary>
public sealed class ArenaSetting : BaseTab
{
    const int LineUp = 1, Talents = 2;
    const float BesideGear = -440;

    static readonly (string Name, string Icon)[] Names =
        [("UI_ARENA_SETTINGTAP2", "icon_statATK"), ("UI_ARENA_LINEUP", "Button_EditFormation"), ("UI_ARENA_SETTINGTAP3", "icon_statLeadership")];

    public HeroSelectPanel _heroList = null!;
    public Sprite _spHero = null!;

    /// <summary>Arena points that can be spent.</summary>
    public Label _lbPoints = null!;
    public SceneObject _btnBack = null!;

    /// <summary>The tabs and their pages: gear, line-up, talents.</summary>
    public VBtnLargePopup[] _tbtn = [];
    /// <summary>
    /// Runs in the same order as _tbtn and Names: one index picks page, button, text and icon.
    /// </summary>
    public BaseTab[] _tabs = [];

    /// <summary>The pages that the player has seen; others are not filled yet.</summary>
    readonly HashSet<BaseTab> _seen = [];
    TabInfo _info = null!;

    /// <summary>The hero who is chosen in the column.</summary>
    public static VoUdHero? CurHero => HeroSelectPanel.SelectedButton?.UserHeroData;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        _info = tabInfo;
        _heroList._showEquipment = false;
        _heroList.Initialize(changeTab, tabInfo, additionalInfos);
        // TabChange hands on _info and ends in a Refresh that reads CurHero, so both the info and
        // the choice come before it.
        HeroSelectPanel.SelectAnybody();
        TabChange(0);
    }

    public override bool OnBack()
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.Arena);
        return true;
    }

    public void ShowLineUp() => TabChange(LineUp);

    protected override void OnCreated()
    {
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => Refresh());
        this.Hear(ArenaEventDispatcher.GetInstance().OnBuyArenaItemEvent, (_, _) => Refresh());
        this.Hear(ArenaEventDispatcher.GetInstance().OnScColosseumEquipItem, Refresh);
        _btnBack.OnClick(_ => OnBack());
        foreach (var (i, button) in _tbtn.Index())
        {
            button.SetAvailable(true);
            button.SetLabel(L10N.GetLang(Names[i].Name));
            button.ChangeIcon(Names[i].Icon);
            button.Object.OnClick(_ => TabChange(i));
        }
    }

    void TabChange(int tab)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        foreach (var (i, page) in _tabs.Index())
        {
            page.Object.SetActive(i == tab);
            _tbtn[i].BtnSelected(i == tab);
        }
        // Add is true only for a page that is not yet in the set, so coming back to a page shows
        // it without another Initialize.
        if (_seen.Add(_tabs[tab]))
            _tabs[tab].Initialize(false, _info, null);
        _spHero.Object.SetActive(tab != LineUp);
        // The portrait stands in the middle for talents and at -440 for gear; the line-up gets
        // -440 too, but hides it.
        _spHero.Object.MoveTo(x: tab == Talents ? 0 : BesideGear);
        Refresh();
    }

    void Refresh()
    {
        _lbPoints.Text = CommonUtil.ConvNumToStr(User.Colosseum.GetStatPoint());
        // Without a hero the id is 0; when no row is found the former portrait stays.
        if (Tables.GetHeroData(CurHero?.EHeroID ?? 0) is { } row)
            _spHero.SpriteName = _spHero.FullNameOf(row.GetImageName());
    }
}
