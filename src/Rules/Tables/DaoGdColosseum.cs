/*
 * Holds the tables for the arena: rewards by place, items and the shop that sells them, kinds of
 * reward and return, and one record of settings. DaoGdColosseum reads them when it is constructed
 * and hands out the shared lists and rows themselves. The arithmetic for places, victories and
 * rests sits on VoGdColosseumConfig, so a caller fetches it with GetArenaConfig first and then
 * asks it for the price or the points.
 */
namespace Tamberlow.Data;

/// <summary>Rewards of a place in the arena; the last row serves everybody below.</summary>
public sealed class VoGdColosseumRequital
{
    public int idx, Coin, Fame;
    [RowOf("ejewelrygrade.csv")] public int EJewelryGradeID;
    public int JewelryCount, ColPoint;
}

public sealed class VoGdColosseumItem
{
    public int idx, EColosseumItemTypeID, EColosseumItemGrade;
    [Text] public string Name = "";
    /// <summary>
    /// Bound to the column Hp by the attribute, so the field's name differs from the table's
    /// heading.
    /// </summary>
    [Column("Hp")] public int SoldierCount;
    public int LeaderShip, Brave, Intellect;
    [Sprite] public string IconName = "";
    [Text] public string IconDesc = "";
}

public sealed class VoGdColosseumShopItem
{
    public int idx, TypeID;
    /// <summary>
    /// An idx of the arena items, to be looked up with GetArenaItem; that gives null if the row is
    /// missing.
    /// </summary>
    [RowOf("ecolosseumitem.csv")] public int SellItemID;
    public int ColoPoint, CashPoint, IsVisible;
}

public sealed class VoGdColosseumRequitalType
{
    public int idx;
    [Text] public string Name = "";
    public int NeedPoint;
    [Column("CoinValue")] public int RequitalRate;
    public int FameValue;
    public double PointValue;
}

public sealed class VoGdColosseumReturnType
{
    public int idx, Point;
    [Text] public string Name = "";
    public double ReturnRate;
}

public sealed class VoGdColosseumConfig
{
    /// <summary>
    /// InitPoint is the number of seconds one gold covers in GetPriceOfRest. At 60, a rest of 150
    /// seconds costs 150 / 60 + 1 = 3, and even 0 seconds cost 1. The lower bound of 1 there
    /// prevents a division by zero.
    /// </summary>
    public int idx, InitInterval, MaxStatPoint, WaittingTime, DelayTime, InitPoint, BattleCount, AddCountNeedPoint, HPPoint;
    public int LeaderShipPoint, BravePoint, IntellectPoint, NoramlAttackPoint, NormalDefencePoint;
    public int SkillAttackPoint, SkillDefencePoint, MagicAttackPoint, MagicDefencePoint;
    /// <summary>
    /// PlacePrices puts these behind a leading 0, so its index is the place's number less one:
    /// NeedPointOpenSlot2 stands at index 1.
    /// </summary>
    public int InitHeroSlot, NeedPointOpenSlot2, NeedPointOpenSlot3, NeedPointOpenSlot4, NeedPointOpenSlot5;
    /// <summary>
    /// GetPointsOfVictory scales WinnerPoint in tenths, with 5 wins in ten as the even case. At
    /// WinnerPoint 20, odds of 5 give 20, odds of 10 give 10 and odds of 0 give 30. It multiplies
    /// before it divides, so that only the final fraction is lost.
    /// </summary>
    public int EnemyPlayerCount, ReplayCount, WinnerPoint, LoserPoint, MinRequitalPoint, DefaultRandomCount, BaseStatValue, TotalStatValue;
    public int RandomAddStat, JoinLevel, LimitSoldierPoint, LimitLeadershipPoint, LimitBravePoint, LimitIntellectPoint;
    public int LimitNormalAttackPoint, LimitNormalDefencePoint, LimitSkillAttackPoint, LimitSkillDefencePoint, LimitMagicAttackPoint, LimitMagicDefencePoint;

    /// <summary>Arena points that open each place for gear; the first one is free.</summary>
    public int[] PlacePrices => [0, NeedPointOpenSlot2, NeedPointOpenSlot3, NeedPointOpenSlot4, NeedPointOpenSlot5];

    /// <summary>What a victory is worth over somebody whom one beats so often in ten fights: WinnerPoint if he is an equal.</summary>
    public int GetPointsOfVictory(int odds) => WinnerPoint * (15 - odds) / 10;

    /// <summary>Gold that ends the rest between two fights.</summary>
    public int GetPriceOfRest(int seconds) => seconds / Math.Max(1, InitPoint) + 1;
}

public sealed class DaoGdColosseum(TableSource tables)
{
    readonly List<VoGdColosseumRequital> _listrequital = tables.Rows<VoGdColosseumRequital>("ecolosseumrequital.csv");
    readonly List<VoGdColosseumItem> _listitem = tables.Rows<VoGdColosseumItem>("ecolosseumitem.csv");
    readonly List<VoGdColosseumShopItem> _listshopitem = tables.Rows<VoGdColosseumShopItem>("ecolosseumshopitem.csv");
    readonly List<VoGdColosseumRequitalType> _listrequitaltype = tables.Rows<VoGdColosseumRequitalType>("ecolosseumrequitaltype.csv");
    readonly List<VoGdColosseumReturnType> _listreturntype = tables.Rows<VoGdColosseumReturnType>("ecolosseumreturntype.csv");
    readonly VoGdColosseumConfig _config = tables.Record<VoGdColosseumConfig>("colosseumconfig.csv");

    public VoGdColosseumConfig GetArenaConfig() => _config;
    public List<VoGdColosseumRequital> GetArenaRequital() => _listrequital;
    /// <summary>
    /// Goes by the order of the rows, not by idx, so the row for everybody below must stay at the
    /// end of the table. Null means that the table is empty.
    /// </summary>
    public VoGdColosseumRequital? LastArenaRequital() => _listrequital.LastOrDefault();
    public List<VoGdColosseumItem> GetArenaItemList() => _listitem;
    public VoGdColosseumItem? GetArenaItem(int idx) => _listitem.Find(i => i.idx == idx);
    public List<VoGdColosseumShopItem> GetArenaShop() => _listshopitem;
    public List<VoGdColosseumRequitalType> GetArenaRequitalType() => _listrequitaltype;
    public List<VoGdColosseumReturnType> GetArenaReturn() => _listreturntype;
}
