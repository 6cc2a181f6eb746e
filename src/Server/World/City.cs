namespace Tamberlow.Server;

// The player's own city: how high it is built, and what fits into it.
public sealed partial class Player
{
    static readonly BuildingIdx[] Houses =
    [
        BuildingIdx.House1, BuildingIdx.House2, BuildingIdx.House3, BuildingIdx.House4, BuildingIdx.House5,
        BuildingIdx.House6, BuildingIdx.House7, BuildingIdx.House8, BuildingIdx.House9, BuildingIdx.House10,
    ];

    /// <summary>The level of each building, in the order of their ids.</summary>
    public int[] Buildings { get; set; } = new int[DaoGdBuilding.Kinds];

    /// <summary>How many buildings and heroes can be worked on at the same time, without what passes add.</summary>
    public int BuildSlots { get; set; }
    public int TrainingSlots { get; set; }

    public int Level => LevelOf(BuildingIdx.Cityhall);

    public int HouseLevels => Houses.Sum(LevelOf);

    public int MaxCoin => Room(BuildingIdx.Bank).MaxCoin;
    public int MaxFood => Room(BuildingIdx.Storehouse).MaxFood;
    public int MaxSoldiers => Room(BuildingIdx.Barracks).MaxSoldierCount;

    public int LevelOf(BuildingIdx building) => Buildings[(int)building - 1];

    /// <summary>A building has a new level. A higher city hall makes room for buildings that were not there before.</summary>
    public void Raise(BuildingIdx building, int level)
    {
        Buildings[(int)building - 1] = level;
        if (building != BuildingIdx.Cityhall)
            return;
        foreach (var row in Tables.GetCreateBuildingData(level))
            if (Buildings[row.Idx - 1] == 0)
                Buildings[row.Idx - 1] = 1;
    }

    public VoGdSaveLimit Room(BuildingIdx building) => Tables.GetSaveLimitData(LevelOf(building))!;
}

public sealed partial class Today
{
    public int Upgrades { get; set; }
}
