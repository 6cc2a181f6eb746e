namespace Tamberlow.Data;

/// <summary>A city of the stage map.</summary>
public sealed class VoGdBattleCity
{
    /// <summary>The battle cities in the order in which the login tells what is beaten in them.</summary>
    public static readonly int[] ClearMapCities = [.. Enumerable.Range(1, 60), 100, 101, 102, 103, 200, .. Enumerable.Range(301, 23), 201, 202, 203];

    public int idx;
    [Text] public string Name = "";
    public int NeedFame, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    [RowOf("ebattlearmy.csv")] public int EBattleArmyID;
    public int BattleCityBackGroundID, BattleCityBackSubGroundID, CameraPosition, CityGroup, IsSub;
    [Sprite] public string ImageName = "";
    /// <summary>The city from which this one is reached.</summary>
    [RowOf("ebattlecity.csv")] public int BackBattleCityID;
    public int AAwakeningCount, BAwakeningCount, CAwakeningCount, ColoPoint;
}

/// <summary>A computer's army in a stage city; its line-up is the row of the same id in ebattlenpc.csv.</summary>
public sealed class VoGdBattleArmy
{
    /// <summary>Kinds of armies that are stronger than the common ones.</summary>
    public const int Elite = 3, Lord = 4;

    [RowOf("ebattlenpc.csv")] public int idx;
    public int NPCTypeID;
    [Text] public string Name = "";
    [RowOf("ebattlecity.csv")] public int EBattleCityID;
    public int EBattleArmyTypeID, PositionID, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public float DropItemRate;
    [RowOf("ehero.csv")] public int EHeroID;
    public float DropHeroRate;
    public int DefaultExploit, MaxBattleCount, ItemDropDesc;
    /// <summary>The armies that stand in front of this one, first to last.</summary>
    [RowOf("ebattlearmy.csv")] public int FrontEBattleArmyID, FrontEBattleArmyIDUpto;
    [Sprite] public string ImageName = "";
    [Text] public string Desc = "";
    public float AAwakeningRate;
    public int AAwakeningCount;
    public float BAwakeningRate;
    public int BAwakeningCount;
    public float CAwakeningRate;
    public int CAwakeningCount, RewardType;
    [ItemOf("RewardType")] public int RewardID;
    public int RewardNum, ClearInfoIndex;

    public int NPCLevel { get; set; }

    public int GetArmyBackgroundType() => EBattleArmyTypeID switch { 1 or 2 => 1, 3 => 2, 4 => 3, 5 => 4, _ => -1 };
}

/// <summary>A boss of a stage city, whom several players fight together.</summary>
public sealed class VoGdBattleBoss
{
    [RowOf("ebossarmy.csv")] public int idx;
    [RowOf("ebattlecity.csv")] public int EBattleCityID;
    public int NPCLevel, PositionID, MinPlayerCount, MaxPlayerCount, RequitalExploit, NPCArmyCount, MaxVictoryCount;
    public float DropItemRate;
    [Column("EItemTypeID{0}")] public int[] EItemType = new int[4];
    [Column("EItemID{0}"), ItemOf("EItemTypeID{0}")] public int[] EItemID = new int[4];
    public float ItemRate1, ItemRate2;
    [RowOf("ebattlearmy.csv")] public int FrontEBattleArmyID, FrontEBattleArmyIDUpto;
    public int ConutryAttackCount;
    [Sprite] public string imageName = "";
    [Text] public string title = "";
    public double DropItemRate3;
    public int ItemCount3;
    public double DropItemRate4;
    public int ItemCount4;
    public double AAwakeningRate;
    public int AAwakeningCount, AMaxAwakeningCount;
    public double BAwakeningRate;
    public int BAwakeningCount, BMaxAwakeningCount;
    public double CAwakeningRate;
    public int CAwakeningCount, CMaxAwakeningCount, ClearInfoIndex;

    /// <summary>Battles are counted under an army's id, and under a boss's negative one.</summary>
    public int GetCombatCountKey() => -idx;

    /// <summary>Whether a full party around a player of that level has a fair chance.</summary>
    public bool IsFairFor(int level) => NPCLevel < level;
}

/// <summary>One boss fight: the armies that are beaten one after another.</summary>
public sealed class VoGdBossArmy
{
    public int idx, NPCLevel, DefaultExploit, NPCCount, ArmyCount, MinPlayerCount, MaxPlayerCount, VictoryCount, IsSameEConutryID;
    public float ItemRate1;
    public int EItemTypeID1;
    [ItemOf("EItemTypeID1")] public int EItemID1;
    public float ItemRate2;
    public int EItemTypeID2;
    [ItemOf("EItemTypeID2")] public int EItemID2;

    public int[] listbattleamryid { get; private set; } = [];

    public void InitBattleArmyID() => listbattleamryid = new int[Math.Max(ArmyCount, 0)];
    public void SetBattleArmyID(int idx, int val) => listbattleamryid[idx - 1] = val;
    public int[] GetBattleArmyID() => listbattleamryid;

    /// <summary>Takes the army ids up to the first empty place.</summary>
    internal void ReadArmies(CSVReader csv)
    {
        InitBattleArmyID();
        for (var n = 1; n <= ArmyCount && csv.GetInt($"EBattleArmyID{n}") is var army and not 0; n++)
            SetBattleArmyID(n, army);
    }
}

public sealed class DaoGdBattleInfo(TableSource tables)
{
    /// <summary>The city before each of the first seventeen.</summary>
    static readonly int[] Predecessors = [0, 1, 2, 2, 3, 3, 4, 4, 5, 9, 10, 11, 12, 13, 13, 15, 15];

    readonly RowsById<VoGdBattleArmy> _battlearmy = new(tables.Rows<VoGdBattleArmy>("ebattlearmy.csv", (army, _) =>
    {
        if (army.FrontEBattleArmyIDUpto < 1)
            army.FrontEBattleArmyIDUpto = army.FrontEBattleArmyID;
    }), army => army.idx);
    Dictionary<int, List<VoGdBattleArmy>>? _armiesByCity;
    readonly List<VoGdBattleBoss> _battleboss = tables.Rows<VoGdBattleBoss>("ebattleboss.csv", (boss, _) =>
    {
        if (boss.FrontEBattleArmyIDUpto < 1)
            boss.FrontEBattleArmyIDUpto = boss.FrontEBattleArmyID;
    });
    readonly List<VoGdBattleCity> _battlecity = tables.Rows<VoGdBattleCity>("ebattlecity.csv");
    readonly List<VoGdBattleConfig> _batleConfig = tables.Rows<VoGdBattleConfig>("battleconfig.csv");
    readonly RowsById<VoGdBattleNPC> _battleNPC = new(tables.Rows<VoGdBattleNPC>("ebattlenpc.csv"), army => army.idx);
    readonly List<VoGdBossArmy> _bossarmy = tables.Rows<VoGdBossArmy>("ebossarmy.csv", (army, csv) => army.ReadArmies(csv));

    public List<VoGdBattleCity> GetBattleCity() => _battlecity;
    public VoGdBattleCity? GetBattleCity(int val) => _battlecity.Find(c => c.idx == val);
    public List<VoGdBattleCity> GetNextBattleCities(int eBattleCityId) => _battlecity.FindAll(c => c.BackBattleCityID == eBattleCityId);
    public List<VoGdBattleCity> GetBackBattleCity(int eBattleCityId) =>
        eBattleCityId >= 1 && eBattleCityId <= Predecessors.Length ? _battlecity.FindAll(c => c.idx == Predecessors[eBattleCityId - 1]) : [];

    public VoGdBattleArmy? GetArmyData(int armyIdx) => _battlearmy[armyIdx];
    public VoGdBattleArmy? GetBattleArmy(int idx) => GetArmyData(idx);
    public List<VoGdBattleArmy> GetArmyDatas(int eCityId) =>
        (_armiesByCity ??= _battlearmy.All.GroupBy(a => a.EBattleCityID)
            .ToDictionary(city => city.Key, city => city.ToList())).GetValueOrDefault(eCityId) ?? [];
    public VoGdBattleArmy? GetLastArmyData(int eCityId) =>
        GetArmyDatas(eCityId) is { Count: > 0 } armies ? armies.FindLast(a => a.idx == armies.Max(b => b.idx)) : null;
    public List<VoGdBattleArmy> GetAllBattleArmayData() => _battlearmy.All;
    public List<VoGdBattleArmy> GetBattleArmyList() => _battlearmy.All;

    public List<VoGdBattleBoss> GetBattleBosses() => _battleboss;
    public VoGdBattleBoss? GetBattleBoss(int val) => _battleboss.Find(b => b.idx == val);
    public VoGdBattleBoss? GetBattleBossToCityID(int val) => _battleboss.Find(b => b.EBattleCityID == val);
    public List<VoGdBattleBoss> GetBattleBossesToCityID(int val) => _battleboss.FindAll(b => b.EBattleCityID == val);
    public VoGdBossArmy? GetBossArmy(int val) => _bossarmy.Find(b => b.idx == val);

    /// <summary>Who holds a place of a city's clear record: an army's id, a boss's negative one, or 0.</summary>
    public int GetEBattleArmyID(int ebattlecityid, int clearIdx) =>
        GetArmyDatas(ebattlecityid).Find(a => a.ClearInfoIndex == clearIdx)?.idx
        ?? _battleboss.Find(b => b.EBattleCityID == ebattlecityid && b.ClearInfoIndex == clearIdx)?.GetCombatCountKey()
        ?? 0;

    public List<VoGdBattleNPC> GetBattleNpc() => _battleNPC.All;
    public VoGdBattleNPC? GetBattleNpc(int val) => _battleNPC[val];
    public VoGdBattleConfig? GetBattleConfig() => _batleConfig.FirstOrDefault();
}
