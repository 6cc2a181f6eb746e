using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>The shop: what is sold, how often, and for what. Goods are handed out in the moment in which they are paid.</summary>
public sealed class Shop : Feature
{
    const int DaysOfAnOffer = 3;

    static readonly TimeSpan Pack = TimeSpan.FromDays(30);

    /// <summary>Asks the store whether a payment was made. Without a store nothing is sold for money.</summary>
    public static Func<Payment, bool>? IsPaid { get; set; }

    public override Commands Commands => new()
    {
        { "Point.PtList", "POINT_PTLIST", turn => List(turn.World, turn.Player) },
        { "Point.BUYITEM", "POINT_BUYITEM", Buy },
        { "Point.BUYP2E", "POINT_BUYP2E", BuyForLaurels },
        { "Point.BuyPt", HandOut },
    };

    /// <summary>The offers that still stand, for who comes home.</summary>
    public static IEnumerable<ProductOffer> GetOffers(World world, Player player) =>
        Tables.Shop.GetAllData().Where(product => IsOffered(world, player, product)).Select(product => Offer(world, player, product));

    public override void FollowClock(World world, Player player, Correction correction)
    {
        player.Quiet = player.Quiet.Join();
        player.RaidPack = player.RaidPack.Join();
    }

    /// <summary>Some levels bring an offer, which stands for a few days.</summary>
    public override void Notice(World world, Player player)
    {
        if (player.IsComputer || player.LevelOffered >= player.Level)
            return;
        var products = Tables.Shop.GetAllData().Where(product =>
            product.limit_type == (int)SHOP_LIMIT_TYPE.TIMELIMIT && product.level > player.LevelOffered && product.level <= player.Level).ToList();
        player.LevelOffered = player.Level;
        products.ForEach(product => player.ShopOffers[product.idx] = world.Milliseconds + (long)TimeSpan.FromDays(DaysOfAnOffer).TotalMilliseconds);
        products.ForEach(product => world.Tell(player, "SHOW_LIMIT_SHOP", Offer(world, player, product)));
        if (products.Count > 0) // an offer that is listed before its end is known would look like one that is over
            world.Tell(player, "POINT_PTLIST", List(world, player));
    }

    static NetObject List(World world, Player player) => new()
    {
        {
            "p1", new NetArray(Tables.Shop.GetAllData().Where(product => IsOnSale(world, player, product))
                .Select(product => new ProductState { Product = product.productid, Bought = player.CountBought(world, product) }))
        },
    };

    static ProductOffer Offer(World world, Player player, VoGdPurchasableItem product) =>
        new() { Product = product.productid, Ends = player.ShopOffers[product.idx], Bought = player.CountBought(world, product) };

    public static bool IsOnSale(World world, Player player, VoGdPurchasableItem product) =>
        player.Level >= product.level && !IsOutgrown(player, product) && (product.price > 0 || IsPaid is not null)
        && SeasonEvents.IsOnSale(world, player, product) && (product.limit_type != (int)SHOP_LIMIT_TYPE.TIMELIMIT || IsOffered(world, player, product));

    /// <summary>More of the same thing for the same price takes its place in greater cities.</summary>
    static bool IsOutgrown(Player player, VoGdPurchasableItem product) =>
        Tables.Shop.GetAllData().Any(other => IsSameBargain(other, product)
            && other.reward_num > product.reward_num && other.level > product.level && player.Level >= other.level);

    static bool IsSameBargain(VoGdPurchasableItem one, VoGdPurchasableItem other) =>
        (one.price, one.priceID, one.limit_type) == (other.price, other.priceID, other.limit_type)
        && (one.reward_type, one.reward_id) == (other.reward_type, other.reward_id);

    static bool IsOffered(World world, Player player, VoGdPurchasableItem product) => player.ShopOffers.GetValueOrDefault(product.idx) > world.Milliseconds;

    public static VoGdPurchasableItem Find(int idx) => Tables.Shop.GetAllData().FirstOrDefault(product => product.idx == idx) ?? throw new Refusal();

    static NetObject Buy(Turn turn)
    {
        var player = turn.Player;
        var product = Take(turn, isForLaurels: false);
        var isForGold = product.priceID == (int)Point;
        if (isForGold)
            player.Pay(Point, product.price);
        else
            PayWithThings(player, product);
        var rewards = Unlock(turn, product) ? [] : Goods(player, product);
        if (rewards.Length == 0)
        {
            player.Payments.Add(product.productid);
            turn.Tell("POINT_BUYPT", Receipt(player, product));
        }
        return new ProductBought
        {
            Left = isForGold ? player[Point] : player.FindStack(NormalItem, product.priceID)?.Count ?? 0,
            Rewards = rewards,
            PaidItem = isForGold ? null : product.priceID,
        };
    }

    /// <summary>The coins of the seasons lie in the bag.</summary>
    static void PayWithThings(Player player, VoGdPurchasableItem product)
    {
        if (player.FindStack(NormalItem, product.priceID) is not { } coins || coins.Count < product.price)
            throw new Refusal("MSG_ERROR_NOTENOUGHSNOW");
        player.UseUp(coins, product.price);
    }

    static NetObject BuyForLaurels(Turn turn)
    {
        var player = turn.Player;
        var product = Take(turn, isForLaurels: true);
        if (player[NFTPoint] < product.price)
            throw new Refusal("UI_MSG_NOTENOUGH_P2EPOINT");
        player.Pay(NFTPoint, product.price);
        return new ProductBought { Left = player[NFTPoint], Rewards = Goods(player, product) };
    }

    /// <summary>
    /// Hands out what was paid in the store. A game tells of a payment until the store forgets it; the goods and the thanks
    /// come once.
    /// </summary>
    static NetMessage HandOut(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var claim = turn.Read<ClaimPurchase>();
        var payment = new Payment(player.Id, claim.Product, claim.Sequence, claim.Token);
        if (Tables.Shop.GetItem(payment.Product) is not { price: < 1 } product || IsPaid?.Invoke(payment) != true)
            throw new Refusal("ERROR_PURCHASE_FAILED");
        if (!player.Payments.Add(payment.Sequence))
            return NetMessage.Command("MESSAGE");
        player.Count(world, product);
        if (!Unlock(turn, product))
            Letters.Write(world, player, LetterKind.Purchase, [product.productid], ContentOf(product));
        return NetMessage.Command("POINT_BUYPT", Receipt(player, product));
    }

    /// <summary>Takes a product off the shelf that the player has asked for, if it may be bought.</summary>
    static VoGdPurchasableItem Take(Turn turn, bool isForLaurels)
    {
        var world = turn.World;
        var player = turn.Player;
        var product = Find(turn.Int("1"));
        if (product.price < 1 || isForLaurels != (product.priceID == (int)NFTPoint) || !IsOnSale(world, player, product))
            throw new Refusal();
        if (product.limit_num > 0 && player.CountBought(world, product) >= product.limit_num)
            throw new Refusal("UI_MSG_SOLDOUT");
        player.Count(world, product);
        return product;
    }

    static Reward[] Goods(Player player, VoGdPurchasableItem product) =>
        [player.Give((AllResourceType)product.reward_type, product.reward_id, product.reward_num)];

    /// <summary>Gold of the store, with what comes on top, or the goods that the product names.</summary>
    static List<Gift> ContentOf(VoGdPurchasableItem product)
    {
        if (product.gold < 1)
            return [new((AllResourceType)product.reward_type, product.reward_id, product.reward_num)];
        List<Gift> gold = [new(Point_Purchased, 0, product.gold)];
        if (product.point > 0)
            gold.Add(new(Point, 0, product.point));
        return gold;
    }

    /// <summary>Gives what lasts for a while: a pass, deliveries, or a herald who keeps quiet.</summary>
    static bool Unlock(Turn turn, VoGdPurchasableItem product)
    {
        var world = turn.World;
        var player = turn.Player;
        switch ((SHOP_ITEMTYPE)product.type)
        {
            case SHOP_ITEMTYPE.KORVANT_PASS1 or SHOP_ITEMTYPE.KORVANT_PASS3 or SHOP_ITEMTYPE.P2E_PASS1 or SHOP_ITEMTYPE.P2E_PASS3:
                SeasonPass.Open(player, (SHOP_ITEMTYPE)product.type);
                return true;
            case SHOP_ITEMTYPE.LOGIN_VALUE or SHOP_ITEMTYPE.LOGIN_PREMIUM:
                RequireOver(!player.Deliveries.ContainsKey(product.idx));
                Deliveries.Begin(world, player, product);
                return true;
            case SHOP_ITEMTYPE.PURCHASED_ADPACK:
                RequireOver(player.Quiet.IsOver(world));
                player.Quiet = player.Quiet.Renew(world, Pack);
                return true;
            case SHOP_ITEMTYPE.PURCHASED_RAIDPACK:
                RequireOver(player.RaidPack.IsOver(world));
                player.RaidPack = player.RaidPack.Renew(world, Pack);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Nobody pays twice for the same time.</summary>
    static void RequireOver(bool isOver)
    {
        if (!isOver)
            throw new Refusal("ERROR_STILL_YOURS");
    }

    static PurchaseMade Receipt(Player player, VoGdPurchasableItem product) =>
        new() { Product = product.productid, Ends = product.type == (int)SHOP_ITEMTYPE.PURCHASED_RAIDPACK ? player.RaidPack.Until : player.Quiet.Until };
}

/// <summary>A payment that a game tells of, to be asked for at the store.</summary>
public sealed record Payment(double Player, string Product, string Sequence, string Token);

/// <summary>How often a product was bought, and when last.</summary>
public sealed record Bought(int Count, long Last);

public sealed partial class Player
{
    /// <summary>By products.</summary>
    public Dictionary<int, Bought> Bought { get; set; } = [];

    /// <summary>When offers end, by products, and up to which level they were made.</summary>
    public Dictionary<int, long> ShopOffers { get; set; } = [];
    public int LevelOffered { get; set; }

    /// <summary>
    /// What the game has a receipt for: payments of the store for which the goods were handed out, and products such as passes
    /// that gold has paid for.
    /// </summary>
    public HashSet<string> Payments { get; set; } = [];

    /// <summary>So long the herald keeps his news to himself.</summary>
    [JsonPropertyName("QuietUntil")]
    public Term Quiet { get; set; }

    /// <summary>How often a product was bought since it last came back on the shelf.</summary>
    public int CountBought(World world, VoGdPurchasableItem product)
    {
        if (!Bought.TryGetValue(product.idx, out var bought))
            return 0;
        var back = VoGdPurchasableItem.NextPurchase(product.limit_type, Utc(bought.Last));
        var isBack = back != default && back <= Utc(world.Milliseconds);
        return isBack ? 0 : bought.Count;
    }

    public void Count(World world, VoGdPurchasableItem product) => Bought[product.idx] = new(CountBought(world, product) + 1, world.Milliseconds);

    static DateTime Utc(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds).UtcDateTime;
}
