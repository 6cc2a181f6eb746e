namespace Tamberlow.Data;

/// <summary>What a building's next level costs and takes.</summary>
public static class BuildingRules
{
    /// <summary>What does not stand yet costs as much as its second level.</summary>
    public static int GetBuildingPrice(this GameDataManager tables, int building, int level) => tables.GetBuildingUpgradeCoin(building, Math.Max(level, 1));

    /// <summary>Each further building of the day takes a little longer. Only whole minutes count.</summary>
    public static int GetBuildingSeconds(this GameDataManager tables, int building, int level, int begunToday) =>
        (int)((tables.GetBuildersDelay(begunToday) + 1) * tables.GetBuildingDevTime(level, building)) * 60;

    /// <summary>The part of the usual time by which builders who have begun so much today are slower.</summary>
    public static float GetBuildersDelay(this GameDataManager tables, int begunToday) =>
        tables.GetWorldConfig().BuildingUpgradeCountIncreaseWaittingTimeRate * begunToday;
}
