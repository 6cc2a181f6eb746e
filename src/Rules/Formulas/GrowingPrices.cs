namespace Tamberlow.Data;

/// <summary>What grows dearer each time: room for builders, trainers and things, marching orders, and battles beyond the free ones.</summary>
public static class GrowingPrices
{
    public const int PlacesInARow = 8;

    /// <summary>What another team of builders costs.</summary>
    /// <param name="teams">without those of the passes</param>
    public static VoGdSpendTable? GetNextBuilders(this GameDataManager tables, int teams) =>
        tables.GetSpendData(teams - (tables.GetPlayerConfig()?.DevelopBuildingCount ?? 0));

    /// <summary>What another place to train heroes costs.</summary>
    /// <param name="places">without those of the passes</param>
    public static VoGdSpendTable? GetNextTrainers(this GameDataManager tables, int places) =>
        tables.GetSpendData(places - (tables.GetPlayerConfig()?.DevelopTrainingCount ?? 0));

    /// <summary>What another row of the bag costs.</summary>
    public static VoGdSpendTable? GetNextRow(this GameDataManager tables, int places) =>
        tables.GetSpendData((places - (tables.GetPlayerConfig()?.InventoryCount ?? 0)) / PlacesInARow);

    public static bool HasNextRow(this GameDataManager tables, int places) => places + PlacesInARow <= tables.GetPlayerConfig()?.MaxInventoryCount;

    /// <summary>Gold for marching orders.</summary>
    /// <param name="bought">today</param>
    public static int GetPriceOfOrders(this GameDataManager tables, int bought, int count) =>
        Enumerable.Range(bought, Math.Max(count, 0)).Sum(purchase => tables.GetSpendData(purchase)?.MilitaryCommandGold ?? 0);

    /// <summary>Gold for another battle against an army that has had its free ones.</summary>
    /// <param name="against">battles against this army that were paid for today</param>
    /// <param name="common">and those against all common armies, which get dearer together</param>
    public static int GetPriceOfBattle(this GameDataManager tables, int armyType, int against, int common) => armyType switch
    {
        VoGdBattleArmy.Elite => tables.GetSpendData(against)?.ForceAttackPointElite,
        VoGdBattleArmy.Lord => tables.GetSpendData(against)?.ForceAttackPointBoss,
        _ => tables.GetSpendData(common)?.ForceAttackPoint,
    } ?? 0;

    /// <summary>Only the strong are fought for gold a limited number of times a day.</summary>
    public static int? GetMostPaidBattles(this GameDataManager tables, int armyType) => armyType switch
    {
        VoGdBattleArmy.Elite => tables.GetWorldConfig().ForceAttackCountElite,
        VoGdBattleArmy.Lord => tables.GetWorldConfig().ForceAttackCountBoss,
        _ => null,
    };
}
