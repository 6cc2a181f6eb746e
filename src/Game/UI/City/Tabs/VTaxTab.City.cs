/*
 * Shows what raises the city's taxes (houses, temple, research, baths, prosperity and loyalty) and
 * leads to the place where each can be improved. SetCityInfoTab fills the labels and compares the
 * present taxes with those of a bare city. Show marks a label as selected once its level is above
 * 0; OnPressEvent and OpenCityInfo both read that mark, the first to explain what is missing, the
 * second to open what exists.
 */
namespace Tamberlow.UI;

// What makes the citizens pay more, and the way there.
public sealed partial class VTaxTab
{
    /// <summary>
    /// Content is the loyalty used on both sides of the growth comparison, so that the player's own
    /// loyalty does not sway it.
    /// </summary>
    const int GuildResearchPage = (int)TabIdx.GuildTechTap, Content = 100;

    public UILabelButton _lbHouseTotalLevel = null!, _lbTempleLevel = null!, _lbTechLevel = null!, _lbTheaterLevel = null!;
    public UILabelButton _lbProsperity = null!, _lbLoyalty = null!;
    public Label _lbTaxRateGrowth = null!;

    public void SetCityInfoTab()
    {
        var houses = CommonUtil.GetTotalHouseLevel();
        var temple = User.Building.GetBuildingLevel(BuildingIdx.Temple);
        var baths = User.Building.GetBuildingLevel(BuildingIdx.Opera);
        var research = User.Tax.GetGuildresearchlevel();
        var share = User.PlayerCity.GetSharerate();
        var loyalty = User.Player.GetCityLoyalty();
        _lbHouseTotalLevel.Text = CommonUtil.ConvNumToStr(houses);
        Show(_lbTempleLevel, temple);
        Show(_lbTheaterLevel, baths);
        Show(_lbTechLevel, research);
        _lbProsperity.Text = $"{CommonUtil.ConvNumToStr(User.PlayerCity.GetProsperity())} ({share}%)";
        _lbProsperity.Color = Rate(share);
        _lbLoyalty.Text = CommonUtil.ConvNumToStr(loyalty);
        _lbLoyalty.Color = Rate(loyalty);

        // The bare city has one house level, no temple and no research. Prosperity is multiplied
        // by 0 here and in the next line, so the growth comes from research, houses and temple
        // alone.
        var least = GetCurrentRate(0, 0, 1, 0, Content);
        var current = GetCurrentRate(0, research, houses, temple, Content);
        // Taxes of 80 in the bare city and 110 now give 37.5, shown as +37%, because the cast
        // drops the fraction. A loss is shown as 0.
        _lbTaxRateGrowth.Text = $"+{CommonUtil.ConvNumToStr(Math.Max(0, (int)((current - least) / least * 100)))}%";
    }

    /// <summary>The coin of a collection from the city's strengths.</summary>
    public static float GetCurrentRate(float prosperityValues, float researchlevel, int houselevel, int templelevel, float publicOpinion)
    {
        var prosperity = User.PlayerCity.GetProsperity() * User.PlayerCity.GetSharerate() * Tax.Prosperity * prosperityValues;
        // If the technology is not in the table, research adds nothing.
        var research = (Tables.GetGuildTech((int)GuildTech.Taxes)?.ResearchPN ?? 0) * researchlevel;
        return Tax.GetTaxes(prosperity, research, houselevel, templelevel, publicOpinion);
    }

    /// <summary>What is not there yet says what brings it, and loyalty what it is.</summary>
    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (go is null)
            return;
        // The temple, baths and research explain themselves only while their level is 0; loyalty
        // has its description at any time.
        var text = go == _lbTempleLevel.Object && !_lbTempleLevel.Selected ? Unavailable(BuildingIdx.Temple)
            : go == _lbTheaterLevel.Object && !_lbTheaterLevel.Selected ? Unavailable(BuildingIdx.Opera)
            : go == _lbTechLevel.Object && !_lbTechLevel.Selected ? L10N.GetLang("UI_NONE_GUILD")
            : go == _lbLoyalty.Object ? CommonUtil.GetResourceDesc((int)AllResourceType.PublicOpinion, -1)
            : "";
        SimpleDescPopup.Press(go, press, text);
    }

    static void Show(UILabelButton button, int level)
    {
        button.Text = CommonUtil.ConvNumToStr(level);
        // The mark that the level exists, on which both the explanation and the way to the
        // building depend.
        button.Selected = level > 0;
    }

    /// <summary>
    /// Exactly 100 already counts as good.
    /// </summary>
    static ColorTemplate? Rate(int percent) => ColorTemplateConfig.Instance.Get(percent >= 100 ? "Good" : "None");

    static string Unavailable(BuildingIdx building) =>
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_MESSAGE_BUILDING_UNAVAILABLE"),
            DaoUdBuilding.GetBuildingName((int)building), Tables.GetBuilding((int)building)?.ProductLevel);

    /// <summary>
    /// Receives the clicks that OnClickEvent does not use for collecting. Loyalty opens the baths,
    /// so it needs their mark and not one of its own.
    /// </summary>
    void OpenCityInfo(SceneObject go)
    {
        if (go == _lbHouseTotalLevel.Object)
            Open(BuildingIdx.House1);
        else if (go == _lbTempleLevel.Object && _lbTempleLevel.Selected)
            Open(BuildingIdx.Temple);
        else if ((go == _lbTheaterLevel.Object || go == _lbLoyalty.Object) && _lbTheaterLevel.Selected)
            Open(BuildingIdx.Opera);
        else if (go == _lbTechLevel.Object && _lbTechLevel.Selected)
            VMFullsizePopup.Instance?.OpenLargePopup(GuildResearchPage, [$"{GuildResearchPage}"]);
        else if (go == _lbProsperity.Object)
            Notice.Ask("UI_WORLD_SHOW_HOME", onOk: GoToCity);
    }

    static void Open(BuildingIdx building) => VMLargePopup.Instance?.OpenLargePopup((int)building, "", false, "");

    /// <summary>Shows the player's city on the world map.</summary>
    static void GoToCity()
    {
        PopupEventDispatcher.GetInstance().CloseLargePopActiont(); // the map may lie behind it already
        // The target screen is set before the event that follows it.
        Tables.ScreenChange = (int)ScType.World;
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        var city = User.Player.GetECityId();
        // The city is clicked on the map only if both its table row and its current state are
        // known; otherwise the player just arrives at the map.
        if (Tables.GetCity(city) is { } row && User.City.GetCity(city) is { } home)
            WorldEventDispatcher.GetInstance().WorldMapCityClickAction(row, home);
    }
}
