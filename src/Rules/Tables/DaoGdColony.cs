/*
 * Holds the tables for colonies: cities and their links, city types, battles, plunder, explosives,
 * items, the medal shop and ranking rewards. DaoGdColony reads them all when it is constructed and
 * then serves them from memory, by idx or as whole lists. Rows refer to each other by id, and the
 * caller follows such an id with a second lookup, which may give null. The rows are shared and can
 * be changed, so what one caller writes the others read.
 */
using System.Globalization;

namespace Tamberlow.Data;

/// <summary>An offer for medals.</summary>
public sealed class VoGdMedalShopItem
{
    public int idx, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int Count, NeedMedal, NeedPoint;

    /// <summary>
    /// Lives on the shared row, so a value set here is seen by whoever reads the list from
    /// GetMedalShopItem.
    /// </summary>
    public int CurCount { get; set; }
}

public sealed class VoGdExplosive
{
    public int idx;
    [Text] public string Name = "";
    public int AttackBuff, DefenceBuff, DecreaseDefence, IncreaseMigrationTime, IncreasePlunderTime, Price1, Price10;
}

public sealed class VoGdPlunderType
{
    public int idx;
    [Text] public string Name = "";
    /// <summary>
    /// GetCoin multiplies by ResourcPN before it adds AddResource: a colony with DefaultPlunderCoin
    /// 200, taken with ResourcPN 3 and AddResource 50, yields 650.
    /// </summary>
    public int ResourcPN, AddResource, NeedPoint, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int ItemCount;

    /// <summary>The coin that is found in a colony this way.</summary>
    public int GetCoin(VoGdColonyCity colony) => colony.DefaultPlunderCoin * ResourcPN + AddResource;
}

/// <summary>A colony city, and the cities one can move to from it.</summary>
public sealed class VoGdColonyCity
{
    public int idx;
    [Text] public string Name = "";
    [RowOf("ecolonytype.csv")] public int EColonyTypeID;
    /// <summary>
    /// Ids of other rows in this same table; a slot with 0 or less is unused and is left out by
    /// Neighbours.
    /// </summary>
    [RowOf("ecolonycity.csv")] public int MoveCity1, MoveCity2, MoveCity3, MoveCity4, MoveCity5, MoveCity6;
    public int DefaultPlunderCoin, DefaultPlunderExploit, PlunderItemCount, PlunderEItemTypeID;
    [ItemOf("PlunderEItemTypeID")] public int PlunderEItemID;
    public int PlunderDropRate, RequitalExBookCount, xPos, yPos;

    /// <summary>
    /// Keeps the order of the slots and allows gaps: 4, 0, 9, 0, 0, 0 gives 4 and 9. These are bare
    /// ids, which GetColonyCity turns into cities.
    /// </summary>
    public IEnumerable<int> Neighbours => new[] { MoveCity1, MoveCity2, MoveCity3, MoveCity4, MoveCity5, MoveCity6 }.Where(city => city > 0);
}

public sealed class VoGdColonyType
{
    public int idx;
    [Text] public string Name = "";
    public int IsAttack, IsMigration, IsScan, IsPlunder;
}

public sealed class VoGdColonyBattle
{
    public int idx;
    [Text] public string Name = "";
    public int PlayerDamege, ReceiveMedal, ReceivePoint, EnemyDemage;
    public float MedalDropRate;
}

public sealed class VoGdColonyItem
{
    public int idx;
    [Text] public string Name = "";
    public int EColonyItemTypeID;
    [Text] public string Desc = "";
    [Sprite] public string IconName = "";
    public int ItemCount, ItemPrice, VIP0, VIP1, VIP2, VIP3, VIP4, VIP5, VIP6, VIP7, VIP8, VIP9, VIP10;

    /// <summary>
    /// Filled by the row callback in DaoGdColony, which puts 0 where the table has no usable
    /// number.
    /// </summary>
    public int CartCount { get; set; }
}

public sealed class VoGdColonyConfig
{
    public int idx, NeedLevel, DefaultDefence, MaxDefence, DefaultBugle, MaxBugle, DefaultCart, MaxCart, MigrationTime, MigrationCart, MigrationPoint;
    public int NeedScanPoint, ScanTime, PlunderTime, MaxPlunder, BuglePoint1, BuglePoint10, DefencePoint10, DefencePoint150, CartPoint10, CartPoint30;
    public float ColonyPointPN;
    public int InitExplosiveCount;
    /// <summary>
    /// An idx of the explosives table, to be looked up with GetBombData, as is EExplosiveID in the
    /// ranking rewards.
    /// </summary>
    [RowOf("eexplosive.csv")] public int MaxEExplosiveID1;
    public float MedalDropPN, ColonySoldierPN;
}

public sealed class VoGdColonyRanking
{
    public int idx, MedalCount;
    [RowOf("eexplosive.csv")] public int EExplosiveID;
    public int ExplosiveCount, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int ItemCount;
}

public sealed class DaoGdColony(TableSource tables)
{
    readonly List<VoGdMedalShopItem> _medalShopItemList = tables.Rows<VoGdMedalShopItem>("emedalshopitem.csv");
    readonly List<VoGdExplosive> _explosiveList = tables.Rows<VoGdExplosive>("eexplosive.csv");
    readonly List<VoGdPlunderType> _plunderTypeList = tables.Rows<VoGdPlunderType>("eplundertype.csv");
    readonly List<VoGdColonyCity> _colonyCityList = tables.Rows<VoGdColonyCity>("ecolonycity.csv");
    readonly List<VoGdColonyType> _colonyTypeList = tables.Rows<VoGdColonyType>("ecolonytype.csv");
    readonly List<VoGdColonyBattle> _colonyBattleList = tables.Rows<VoGdColonyBattle>("ecolonybattle.csv");
    /// <summary>
    /// CartCount is read as text and parsed here so that an empty, malformed or too large entry
    /// becomes 0 instead of stopping the load: "12" gives 12, "" and "1.5" give 0. The invariant
    /// culture keeps the result the same on every machine.
    /// </summary>
    readonly List<VoGdColonyItem> _colonyItemList = tables.Rows<VoGdColonyItem>("ecolonyitem.csv", (item, csv) =>
        item.CartCount = int.TryParse(csv.GetString("CartCount"), CultureInfo.InvariantCulture, out var carts) ? carts : 0);
    readonly VoGdColonyConfig _colonyConfig = tables.Record<VoGdColonyConfig>("colonyconfig.csv");
    readonly List<VoGdColonyRanking> _colonyRankingList = tables.Rows<VoGdColonyRanking>("ecolonyranking.csv");

    public List<VoGdMedalShopItem> GetMedalShopItem() => _medalShopItemList;
    public VoGdExplosive? GetBombData(int index) => _explosiveList.Find(e => e.idx == index);
    public VoGdPlunderType? GetPlunderType(int id) => _plunderTypeList.Find(p => p.idx == id);
    public VoGdColonyCity? GetColonyCity(int index) => _colonyCityList.Find(c => c.idx == index);
    /// <summary>
    /// Takes the EColonyTypeID of a colony city, not the city's own idx.
    /// </summary>
    public VoGdColonyType? GetColonyCityType(int index) => _colonyTypeList.Find(t => t.idx == index);
    public VoGdColonyBattle? GetColonyBattle(int tpye) => _colonyBattleList.Find(b => b.idx == tpye);
    public List<VoGdColonyItem> GetColonyItemAll() => _colonyItemList;
    public VoGdColonyItem? GetColonyItem(int id) => _colonyItemList.Find(i => i.idx == id);
    public VoGdColonyConfig GetColonyConfig() => _colonyConfig;
    /// <summary>
    /// Matches the rank exactly against idx: a rank without a row of its own gives null, not the
    /// nearest row.
    /// </summary>
    public VoGdColonyRanking? GetColonyRankRequital(int rank) => _colonyRankingList.Find(r => r.idx == rank);
}
