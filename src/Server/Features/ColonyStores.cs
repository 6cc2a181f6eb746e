/*
 * Sells colony supplies and medal offers, each through a list of commands that map to static
 * rules. A supply purchase checks room against a limit, takes payment, then raises either the
 * player's own count or the defence of the shared camp. Medal offers are limited per player and
 * per stock: LeftOf compares the stock number kept on the player with the current one, and
 * Exchange starts a new tally when they differ. Both rules answer with totals read after the
 * change.
 */
namespace Tamberlow.Server;

/// <summary>What is sold to colonists: supplies for gold, and better things for medals.</summary>
public sealed class ColonyStores : Feature
{
    /// <summary>Medals buy new stock twice a day, at five o'clock.</summary>
    const int HoursOfStock = 12;

    /// <summary>The kinds of supplies; charges are 1 to 3.</summary>
    internal const int Charges = 1, Trumpets = 4, Carts = 5, Walls = 6, CartsForExploit = 7;

    public override Commands Commands => new()
    {
        { "Colony.BUYITEM", "COLONY_BUYITEM", Buy },
        { "ColonyShop.LIST", "COLONYSHOP_LIST", turn => List(turn.World, turn.Player) },
        { "ColonyShop.BUY", "COLONYSHOP_BUY", Exchange },
    };

    static NetObject Buy(Turn turn)
    {
        var player = turn.Player;
        var camp = Colonies.CampOf(turn.Player);
        var config = Colonies.Config;
        var good = Tables.GetColonyItem(turn.Int("C1")) ?? throw new Refusal();
        var kind = good.EColonyItemTypeID;
        // Kinds 5 and 7 fill the same carts under one limit and differ only in what they cost.
        // Kinds 2 and 3 have no real limit.
        var (have, most) = kind switch
        {
            1 => (player[ExplosiveA], config.MaxEExplosiveID1),
            2 or 3 => (player[ColonyRankings.ChargeOf(kind)], int.MaxValue),
            Trumpets => (player[Trumpet], config.MaxBugle),
            Carts or CartsForExploit => (player[Cart], config.MaxCart),
            Walls => (camp.Defence, config.MaxDefence),
            _ => throw new Refusal(),
        };
        // Subtracting keeps int.MaxValue from overflowing. With 8 of 10 held, a pack of 3 is
        // refused whole, since only 2 fit.
        if (most - have < good.ItemCount)
            throw new Refusal("ERROR_COLONY_FULL");
        player.Pay(kind == CartsForExploit ? Exploit : Point, good.ItemPrice);
        player.Today.ColonyGoods[kind] = player.Today.ColonyGoods.GetValueOrDefault(kind) + good.ItemCount;
        if (kind == Walls)
        {
            // The holders must be read before the defence rises, because TellAll is given the
            // earlier state.
            var before = Colonies.GetHolders(turn.World);
            camp.Defence += good.ItemCount;
            Colonies.TellAll(turn.World, before);
        }
        else
            player.Earn(kind switch { Trumpets => Trumpet, Carts or CartsForExploit => Cart, _ => ColonyRankings.ChargeOf(kind) }, good.ItemCount);
        return new ColonyGoodBought
        {
            Good = good.idx, Total = kind == CartsForExploit ? player[Exploit] : have + good.ItemCount, Gold = player[Point], Carts = player[Cart],
        };
    }

    /// <summary>
    /// Numbers each stock: day 10 gives 20 for its first twelve hours, then 21.
    /// </summary>
    static int StockOf(World world) => world.Day * 2 + ((world.Now - GameDay.Morning).Hour >= HoursOfStock ? 1 : 0);

    static NetObject List(World world, Player player) =>
        new() { { "List", Tables.GetMedalShopItem().Select(offer => new MedalOffer { Offer = offer.idx, Left = LeftOf(world, player, offer) }).ToArray() } };

    /// <summary>
    /// Purchases from an older stock count as none, so listing needs no reset. Of 3 on offer with 2
    /// bought, 1 is left until the stock changes.
    /// </summary>
    public static int LeftOf(World world, Player player, VoGdMedalShopItem offer) =>
        offer.Count - (player.MedalStock == StockOf(world) ? player.ForMedals.GetValueOrDefault(offer.idx) : 0);

    static NetObject Exchange(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var offer = Tables.GetMedalShopItem().Find(offer => offer.idx == turn.Int("C1")) ?? throw new Refusal();
        if (LeftOf(world, player, offer) < 1)
            throw new Refusal();
        player.Pay(Medal, offer.NeedMedal);
        player.Pay(Point, offer.NeedPoint);
        // The old tally must go before this purchase is counted, and together with the number, or
        // earlier purchases would use up the new stock.
        if (player.MedalStock != StockOf(world))
        {
            player.MedalStock = StockOf(world);
            player.ForMedals = [];
        }
        player.ForMedals[offer.idx] = player.ForMedals.GetValueOrDefault(offer.idx) + 1;
        return new BoughtForMedals
        {
            Thing = player.GiveItem((AllResourceType)offer.EItemTypeID, offer.EItemID), Medals = player[Medal], Offer = offer.idx,
            Left = LeftOf(world, player, offer),
        };
    }
}

public sealed partial class Player
{
    /// <summary>What was bought for medals, and from which stock.</summary>
    public Dictionary<int, int> ForMedals { get; set; } = [];
    /// <summary>
    /// A number from StockOf; ForMedals counts only while the two agree.
    /// </summary>
    public int MedalStock { get; set; }
}
