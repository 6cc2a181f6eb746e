/*
 * Loads the starting values of players from playerconfig.csv and hands out one row of them.
 */
namespace Tamberlow.Data;

/// <summary>What a new player starts with.</summary>
public sealed class VoGdPlayerConfig
{
    public int idx, Gold, Fame, Coin, TutorialID, MilitaryCommand, Food, Exploit, DevelopBuildingCount, DevelopTrainingCount, NickNameChangeCount;
    public int SoldierCount;
    [RowOf("ebattlecity.csv")] public int EBattleCityID;
    [RowOf("evip.csv")] public int EVIPID;
    [RowOf("equest.csv")] public int EQuestID;
    public int InventoryCount, MaxInventoryCount;
    [RowOf("eresearch.csv")] public int EResearchID;
    public int ResearchLevel, Offering, OfferingPrice, HighOfferingPrice, TreasureBox, RecommendRequital;
}

public sealed class DaoGdPlayerConfig(TableSource tables)
{
    readonly List<VoGdPlayerConfig> _list = tables.Rows<VoGdPlayerConfig>("playerconfig.csv");

    /// <summary>
    /// Picks the row by its place in the list and does not compare idx, so moving rows in the table
    /// changes what an index returns. Callers must be ready for null.
    /// </summary>
    public VoGdPlayerConfig? GetPlayerConfig(int index) => _list.At(index);
}
