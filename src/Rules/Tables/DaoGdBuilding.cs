namespace Tamberlow.Data;

public sealed class VoGdBuilding
{
    [Column("idx")] public int Idx;
    [Text] public string Name = "";
    /// <summary>The player level from which it can be built.</summary>
    public int ProductLevel;
    [Sprite] public string SpriteName = "";
    [Text] public string FeatureDesc = "";
    [HelpPage] public string HelpKey = "";
}

/// <summary>What raising each building to one level costs; the building's id is the column.</summary>
public sealed class VoGdBuildingDevelopCoin
{
    public int idx, Level;
    [Column("EBuildingDevelopCoin{0}")] public int[] EBuildingDevelopCoin = new int[DaoGdBuilding.Kinds];
}

/// <summary>How long raising each building to one level takes, in minutes; the building's id is the column.</summary>
public sealed class VoGdBuildingDevelopTime
{
    public int idx, Level;
    [Column("EBuildingDevelopTime{0}")] public int[] EBuildingDevelopTime = new int[DaoGdBuilding.Kinds];
}

/// <summary>What a store holds, and what raiders take from it, by the level of the building that governs it.</summary>
public sealed class VoGdSaveLimit
{
    public int idx, Level, MaxCoin, MaxFood, MaxSoldierCount, FreeSoliderCount;
    public float CoinLootingRate, FoodLootingRate;
    public int MaxCoinLooting, MaxFoodLooting, MaxCoinLootingLose, MaxFoodLootingLose;
}

public sealed class DaoGdBuilding(TableSource tables)
{
    public const int Kinds = 25;

    readonly List<VoGdBuilding> _buildingList = tables.Rows<VoGdBuilding>("ebuilding.csv");
    readonly List<VoGdBuildingDevelopCoin> _buildingCoinList = tables.Rows<VoGdBuildingDevelopCoin>("ebuildingdevelopcoin.csv");
    readonly List<VoGdBuildingDevelopTime> _buildingTimeList = tables.Rows<VoGdBuildingDevelopTime>("ebuildingdeveloptime.csv");
    readonly List<VoGdSaveLimit> _saveLimitList = tables.Rows<VoGdSaveLimit>("esavelimit.csv");

    public VoGdBuilding? GetBuilding(int val) => _buildingList.Find(b => b.Idx == val);
    public List<VoGdBuilding> GetAllBuildings() => _buildingList;
    public List<VoGdBuilding> GetCreateBuildingData(int val) => _buildingList.FindAll(b => b.ProductLevel <= val);
    public VoGdSaveLimit? GetSaveLimitData(int level) => _saveLimitList.Find(l => l.Level == level);

    public int GetBuildingUpgradeCoin(int idx, int level) =>
        idx is >= 1 and <= Kinds && _buildingCoinList.Find(c => c.Level == level) is { } row ? row.EBuildingDevelopCoin[idx - 1] : 0;

    public int GetBuildingDevTime(int level, int bidx) =>
        bidx is >= 1 and <= Kinds && _buildingTimeList.Find(t => t.Level == level) is { } row ? row.EBuildingDevelopTime[bidx - 1] : -1;
}
