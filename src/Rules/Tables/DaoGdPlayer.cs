/*
 * Holds the tables for a player's titles, roulettes, armistices, fame rewards and jars.
 * DaoGdPlayer reads them when it is built, and later calls only search those lists. Getters
 * without an argument hand out the loaded list itself, so a caller that sorts or changes it does
 * so for the others too, while GetRoulette makes a new list each time. A search by idx gives the
 * first match, or null.
 */
namespace Tamberlow.Data;

/// <summary>A title that fame earns, with what it pays and opens.</summary>
[Strict]
public sealed class VoGdPlayerTitle
{
    [Text] public string Name = "";
    public int idx, Fame, Pay, HeroCount, PartsCityCount, FarmCount, MineCount;
    /// <summary>
    /// An attribute before several fields applies to each of them, so all three ids refer to rows
    /// of ehero.csv.
    /// </summary>
    [RowOf("ehero.csv")] public int EHeroID1, EHeroID2, EHeroID3;
    public int DailyDownFame;
    public float NormalDamageDecreaseRate, SkillDamageDecreaseRate, MagicDamageDecreaseRate;
    public float NormalDamageIncreaseRate, SkillDamageIncreaseRate, MagicDamageIncreaseRate;
}

/// <summary>A roulette reward for players of a range of levels, both ends included.</summary>
[Strict]
public sealed class VoGdRoulette
{
    /// <summary>
    /// A prize with MinLevel 5 and MaxLevel 10 is on the wheel at 5 and at 10 but not at 11. A
    /// level that no row covers gets an empty wheel.
    /// </summary>
    public int idx, MinLevel, MaxLevel, RewardType;
    [ItemOf("RewardType")] public int RewardID;
    public int RewardNum, Weight;
}

[Strict]
public sealed class VoGdHighRoulette
{
    public int idx, SlotID, SelectRate, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int ItemCount, Coin, Point, Exploit, Fame, Food, MilitaryCommand, TreasureBox, Bugle, Defence, Cart;
    /// <summary>
    /// The attribute holds the table's own header, so the two names can differ; change it only
    /// together with the table.
    /// </summary>
    [Column("ColoPoint")] public int ArenaPoint;
    public int ExpBook;
}

/// <summary>An armistice that points buy.</summary>
public sealed class VoGdSuspension
{
    public int idx;
    [Text] public string Name = "";
    public int Hour, NeedPoint;
}

/// <summary>Weekly rewards of one place in the fame ranking.</summary>
public sealed class VoGdFameRanking
{
    public int idx;
    /// <summary>
    /// The same place in the three arrays makes up one reward: its kind, its id and its number.
    /// Their lengths must therefore stay equal.
    /// </summary>
    [Column("RewardType{0}")] public int[] RewardType = new int[6];
    [Column("RewardID{0}"), ItemOf("RewardType{0}")] public int[] RewardId = new int[6];
    [Column("RewardNum{0}")] public int[] RewardNum = new int[6];
}

public sealed class VoGdJarTable
{
    public int idx, GradeID, TypeID, ReceiveValue, PNValue, GradeValue;
}

public sealed class DaoGdPlayer(TableSource tables)
{
    readonly List<VoGdPlayerTitle> _list = tables.Rows<VoGdPlayerTitle>("eplayertitle.csv");
    readonly List<VoGdRoulette> _listRoulette = tables.Rows<VoGdRoulette>("eroulette.csv");
    readonly List<VoGdHighRoulette> _listHighRoulette = tables.Rows<VoGdHighRoulette>("ehighroulette.csv");
    readonly List<VoGdSuspension> _listSuspension = tables.Rows<VoGdSuspension>("esuspension.csv");
    readonly List<VoGdFameRanking> _listFameRanking = tables.Rows<VoGdFameRanking>("efameranking.csv");
    readonly List<VoGdJarTable> _listJarTable = tables.Rows<VoGdJarTable>("ejartable.csv");

    public List<VoGdPlayerTitle> GetPlayerTitle() => _list;
    public VoGdPlayerTitle? GetPlayerTitle(int val) => _list.Find(t => t.idx == val);

    /// <summary>The prizes on the wheel of a player of some level, in their order on it.</summary>
    public List<VoGdRoulette> GetRoulette(int level) => _listRoulette.FindAll(prize => prize.MinLevel <= level && level <= prize.MaxLevel);
    public List<VoGdHighRoulette> getHighRouletteList() => _listHighRoulette;
    public List<VoGdSuspension> GetSuspensionList() => _listSuspension;
    public List<VoGdFameRanking> getFameRankingAwardList() => _listFameRanking;
    public VoGdFameRanking? getFameRankingAward(int idx) => _listFameRanking.Find(r => r.idx == idx);
    public VoGdJarTable? GetEJarTable(int idx) => _listJarTable.Find(j => j.idx == idx);
}
