namespace Tamberlow.UI;

/// <summary>What a building's next level costs and takes, and whether builders are at work on it.</summary>
public static class BuildingWork
{
    public static int Price(int building) => Tables.GetBuildingPrice(building, User.Building.GetBuildingLevel(building));

    /// <summary>Says when a building will stand.</summary>
    public static string Promise(VoUiBuilding row) =>
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_QUEST_PLACE_LATER"), L10N.GetLang(row.Name), Tables.GetBuilding(row.idx)?.ProductLevel);

    public static int Seconds(int building) =>
        Tables.GetBuildingSeconds(building, User.Building.GetBuildingLevel(building), User.Building.GetDayBuildingUpgradeCount());

    /// <summary>By how many percent tired builders take longer for a building than in the morning; nothing where no whole minute is lost.</summary>
    public static int Delay(int building) =>
        Seconds(building) > Tables.GetBuildingSeconds(building, User.Building.GetBuildingLevel(building), begunToday: 0)
            ? (int)MathF.Round(Tables.GetBuildersDelay(User.Building.GetDayBuildingUpgradeCount()) * 100) : 0;

    /// <summary>Tells why a building takes longer than it did in the morning, wherever its time is shown.</summary>
    public static void ExplainDelay(SceneObject time, bool press, int building) =>
        SimpleDescPopup.Press(time, press, Delay(building) is > 0 and var delay ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_BUILDERS_TIRED"), delay) : "");

    /// <summary>No roof may stand higher than the city hall, whose level is the player's. What does not stand yet comes with its next levels.</summary>
    public static bool IsAtMaximum(int building) => building != (int)BuildingIdx.Cityhall
        && User.Building.GetBuildingLevel(building) is var level && (level == 0 || level >= User.Player.GetLevel());

    /// <summary>Whether the tables end here: nothing is built higher anywhere.</summary>
    public static bool IsHighest(int level) => Tables.GetSaveLimitData(level + 1) is null;

    public static bool IsAllDone => Tables.GetAllBuildings().TrueForAll(building => IsHighest(User.Building.GetBuildingLevel(building.Idx)));

    public static VoUdWaittingTime? Running(int building) => User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Build, building);

    /// <summary>The picture of the scaffolding around a building, which grows in three steps as the work goes on.</summary>
    public static string Scaffold(string building, int remaining, int whole) =>
        $"work_{(building.StartsWith("House", StringComparison.Ordinal) ? "House" : "Hall")}_{Math.Clamp(3 - remaining * 3 / Math.Max(whole, 1), 1, 3)}";

    /// <summary>Whether a next level could be paid for: not at the top, nor while it is built, when it is paid already.</summary>
    public static bool HasPrice(int building) => !IsHighest(User.Building.GetBuildingLevel(building)) && Running(building) is not { RemainTime: > 0 };

    /// <summary>Shows on an upgrade button what a click would do: begin, end the work that runs, or lead to the city hall, which must grow first.</summary>
    public static void ShowOn(WorkButton button, int building)
    {
        var isHighest = IsHighest(User.Building.GetBuildingLevel(building));
        if (Running(building) is { RemainTime: > 0 } work)
            button.ShowBusy(CommonUtil.SecondToString(work.RemainTime));
        else
            button.ShowIdle(L10N.GetLang(isHighest ? "UI_GENERAL_TEXT_MAX" : IsAtMaximum(building) ? "lb_MaxLevel" : "UI_GENERAL_BTN_UPGRADE"));
        button.Selected = !isHighest;
    }
}
