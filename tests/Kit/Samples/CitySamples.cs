using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for the windows of the city: a city of some size, work in it, and its buildings.</summary>
public sealed class CitySamples : Component
{
    /// <summary>Builds the whole city as high as the city hall.</summary>
    public void City(int level)
    {
        Samples.Prepare();
        User.WaittingTime._listwaittingtime.Clear();
        foreach (var building in Tables.GetAllBuildings())
            User.Building._building.ListBuildingLevel[building.Idx - 1] = level >= building.ProductLevel ? Math.Max(level - building.Idx % 3, 1) : 0;
        User.Building._building.ListBuildingLevel[0] = level;
        User.Player._player.Level = level;
        User.Player._player.ECityID = 1;
        User.Player._player.MaxDevelopBuildingCount = 2;
        User.Player._player.CityLoyalty = 96;
        User.Player.UpdateExploit(3_912);
        User.Player.UpdateMaxSoldierCount(4_800);
        User.Player._player.SoldierCount = 2_480;
        User.PlayerCity._voPlayerCity.prosperity = 12_480;
        User.PlayerCity._voPlayerCity.sharerate = 104;
        User.Tax._getTaxCoin = 12_400;
        User.Tax._tax.DayReceiveTaxCount = 4;
        for (var research = 0; research < 12; research++)
            User.Research.SetResearchLevel(research + 1, research * 7 % 10);
        Tables.isResearchLoadComp = true;
        User.buildingUiNotification = ["UI_MENU_TECH"];
    }

    public void Coins(int coins) => User.Player.UpdateCoin(coins);

    public void Food(int food) => User.Player.UpdateFood(food);

    /// <summary>Lets builders work on a building for some more time: its number, a blank, and the seconds.</summary>
    public void Work(string work) => Wait(WaittingTimeType.Build, work);

    /// <summary>Builders have begun so much today.</summary>
    public void Begun(int count) => User.Building.SetDayBuildingUpgradeCount(count);

    /// <summary>Raises a building by a level.</summary>
    public void Raise(int building) => User.Building.SetBuildingLevel(building, User.Building.GetBuildingLevel(building) + 1);

    /// <summary>Lets the scholars rest.</summary>
    public void Rest(int seconds) => Wait(WaittingTimeType.Technical, $"0 {seconds}", isWait: 1);

    public void NoTaxes()
    {
        User.Tax._tax.DayReceiveTaxCount = 0;
        User.Tax._tax.DayForcedReceiveTaxCount = 3;
    }

    /// <summary>Somebody waits at the door.</summary>
    public void Visitor(int id) => User.Tax._tax.ETaxEventID = id;

    /// <summary>Tells the open pages that something has changed.</summary>
    public void Refresh() => NetworkEventDispatcher.GetInstance().TaxEventResultAction();

    public void Exploits(int count) => User.Player.UpdateExploit(count);

    public void Soldiers(int count) => User.Player._player.SoldierCount = count;

    public void Laboratory(int level) => User.Building._building.ListBuildingLevel[(int)BuildingIdx.Lab - 1] = level;

    /// <summary>Opens a building: its number, a blank, and the name of a tab.</summary>
    public void Open(string tab)
    {
        var parts = tab.Split(' ');
        Object.GetBelow<VMLargePopup>()!.OpenTap(Number(parts[0]), parts.ElementAtOrDefault(1) ?? "", false, "");
    }

    public void Recruit() => Prefabs.Create<RecruitPopup>("Prefabs/Popup/RecruitPopup.prefab", Object).OpenPopup();

    public void Help(string topic) => Object.GetBelow<VHelpPopup>()!.OpenPopup(topic, "");

    /// <summary>Selects a research by its object's name.</summary>
    public void Choose(string research) => Object.GetBelow<VTechTap>()!.OnClickEvent(Object.FindBelow(research)!);

    /// <summary>Clicks an object by its name.</summary>
    public void Click(string name) => PointerListener.Of(Object.FindBelow(name)!).Click();

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static void Wait(WaittingTimeType type, string work, int isWait = 0)
    {
        var parts = work.Split(' ');
        User.WaittingTime.AddWaittingTime(new((int)type, Number(parts[0]), (int)type, Number(parts[1])) { IsWait = isWait });
    }
}
