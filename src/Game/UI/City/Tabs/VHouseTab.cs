/*
 * Lists the houses that the player's level allows and sums up their levy, levels and the city's
 * mood. CreateHouseList builds or refills the rows and then calls UpdateInfo, which counts those
 * rows; it runs on opening and when the player's level changes. Between these, Redraw refreshes
 * the rows on each timer tick, and a risen house renews the sums and the list.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>All houses of the city in one list, and what their people pay.</summary>
public sealed class VHouseTab : BaseTab
{
    public Label _lbLavyIncreased = null!, _lbNextLavyIncreased = null!, _lbNextHouseAt = null!;
    public Label _lbHouseTotal = null!, _lbHouseTotalLevel = null!, _lbProsperity = null!, _lbLoyalty = null!;

    /// <summary>Leads to the taxes.</summary>
    public SceneObject _btnLavy = null!;
    public DragListTab _dragListTab = null!;

    /// <summary>
    /// The level the list was last built for, so that an event without a new level does not build
    /// it again.
    /// </summary>
    int _playerLevel;

    /// <summary>The houses that the player's level has brought, by building.</summary>
    static List<int> Unlocked =>
        [.. CommonUtil.Houses.Select(house => (int)house).Where(house => User.Player.GetLevel() >= Tables.GetBuilding(house)?.ProductLevel)];

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => CreateHouseList();

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (!CommonUtil.Houses.Contains((BuildingIdx)buildingIndex))
            return;
        UpdateInfo();
        _dragListTab.Override(Unlocked, emptyOrDisable: false);
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go == _btnLavy)
            VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.Cityhall, "", false, "");
        // The button is known by a part of its name, so renaming it in the scene would leave it
        // without effect.
        if (!go.Name.Contains("UpgradeBtn", StringComparison.Ordinal) || go.GetAbove<VBtnHouseTab>() is not { } row)
            return;
        // While work runs on the house, the click leads to its waiting time instead of a new
        // upgrade.
        if (BuildingWork.Running(row.House) is { } work)
        {
            Check.GetInstance().CheckBuildingWaittingAcc(work, work.EWaittingTimeTypeID);
            return;
        }
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        Object.GetAbove<VMLargePopup>()?.UpgradeBuilding(row.House);
    }

    protected override void OnCreated()
    {
        _playerLevel = User.Player.GetLevel();
        _btnLavy.OnClick(OnClickEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, OnPlayerLevel);
        this.Hear(NetworkEventDispatcher.GetInstance().ScWaittingTimeInitEvent, Redraw);
        this.Hear(NetworkEventDispatcher.GetInstance().ReciveTaxDataComplateEvent, UpdateInfo); // every morning people love the city more, and it prospers
        // Time left and button states change without any event of their own, hence the redraw at
        // each tick.
        this.Hear(TimerController.OnUpdate, Redraw);
    }

    void CreateHouseList()
    {
        // Unlocked leaves out a house that has no table row, since a comparison with null is
        // false.
        var houses = Unlocked;
        // New rows are made only when there are too few; otherwise those at hand take the houses.
        if (_dragListTab.GetButtonsCount() < houses.Count)
            _dragListTab.CreateTab(houses, "DraggableBox_HouseList", "HousePanel", this);
        else
            _dragListTab.Override(houses, emptyOrDisable: false);
        // Must follow the list, because UpdateInfo takes the number of houses from its rows.
        UpdateInfo();
    }

    void UpdateInfo()
    {
        var tax = Tables.GetTaxTableData();
        var levels = CommonUtil.GetTotalHouseLevel();
        var count = _dragListTab.GetButtonsCount();
        // A base sum plus a fixed share for each level of all houses: with 100, 3 and 40 levels
        // the levy is 220, and one more level makes it 223. When each house is at its highest, a
        // dash stands for the next levy.
        var levy = tax.PersonCount + tax.LevelProductValue * levels;
        _lbLavyIncreased.Text = Whole(levy);
        _lbNextLavyIncreased.Text = Array.TrueForAll(CommonUtil.Houses, house => BuildingWork.IsHighest(User.Building.GetBuildingLevel(house)))
            ? "-" : Whole(levy + tax.LevelProductValue);
        _lbHouseTotal.Text = $"{count}";
        _lbHouseTotalLevel.Text = $"{levels}";
        _lbProsperity.Text = CommonUtil.ConvNumToStr(User.PlayerCity.GetProsperity());
        _lbLoyalty.Text = $"{User.Player.GetCityLoyalty()}";
        // The number of rows serves as the index of the next house. This holds only while
        // CommonUtil.Houses is ordered by the level that unlocks them: with 3 rows, Houses[3]
        // comes next.
        var hasMore = count < CommonUtil.Houses.Length;
        _lbNextHouseAt.Object.SetActive(hasMore);
        if (hasMore)
            L10N.NamedLabel(_lbNextHouseAt, $"{Tables.GetBuilding((int)CommonUtil.Houses[count])?.ProductLevel}");
    }

    void OnPlayerLevel(int level)
    {
        if (level == _playerLevel)
            return;
        _playerLevel = level;
        CreateHouseList();
    }

    void Redraw()
    {
        // Rows of another kind are passed over by the cast.
        foreach (var row in _dragListTab.GetButtons())
            (row as VBtnHouseTab)?.UpdateBtnDate();
    }

    /// <summary>
    /// Rounds to whole numbers with commas between thousands, whatever the device's language:
    /// 12345.6 becomes 12,346.
    /// </summary>
    static string Whole(float amount) => amount.ToString("N0", CultureInfo.InvariantCulture);
}
