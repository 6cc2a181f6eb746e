namespace Tamberlow.Server;

/// <summary>
/// Merchants on the quay, all of one trade: for coin they go abroad and bring back equipment that the city may wear, the better
/// ones the finer pieces.
/// </summary>
public sealed class Merchants : Feature
{
    const int Trades = 6, FirstRate = 3;

    /// <summary>How many half hours they stay.</summary>
    const int Stay = 4;

    static VoGdWorldConfig Rules => Tables.GetWorldConfig();

    public override Commands Commands => new()
    {
        { "Dispatch.INFO", "DISPATCH_INFO", turn => new QuayShown { Quay = Look(turn) } },
        { "Dispatch.START", "DISPATCH_START", Send },
        { "Dispatch.MOVEDEALER", "DISPATCH_MOVEDEALER", Invite },
        { "Dispatch.NEWDEALER", "DISPATCH_INFO", Exchange },
        { "Dispatch.INIT", "DISPATCH_INIT", EndRest },
        { "Dispatch.SELL", "DISPATCH_SELL", Sell },
    };

    /// <summary>Ships take them away and bring others.</summary>
    public override void HalfHours(World world, Player player, int count)
    {
        if (player.LevelOf(BuildingIdx.Trading) < 1 || player.Quay.Until > world.Milliseconds)
            return;
        Renew(world, player);
        player.Mark(world, Badge.Merchants); // before they come: whoever sees them come takes the badge off
        world.Tell(player, "DISPATCH_INFO", new QuayShown { Quay = Show(world, player) });
    }

    /// <summary>The quay of a player with a trading post.</summary>
    static Quay Open(Turn turn)
    {
        if (turn.Player.LevelOf(BuildingIdx.Trading) < 1)
            throw new Refusal();
        if (turn.Player.Quay.Trade == 0)
            Renew(turn.World, turn.Player);
        return turn.Player.Quay;
    }

    /// <summary>Those who come deal in something else than those before.</summary>
    static void Renew(World world, Player player)
    {
        var quay = player.Quay;
        quay.Trade = 1 + (quay.Trade + world.Dice.Next(Trades - 1)) % Trades;
        quay.Until = (world.HalfHour + Stay) * World.HalfHourLength;
        quay.Ranks = [.. Enumerable.Range(1, VoGdDispatchDealer.Ranks)
            .Where(rank => world.Dice.NextDouble() < VoGdDispatchDealer.GetChance(rank, player.LevelOf(BuildingIdx.Harbor)))];
    }

    static QuayState Look(Turn turn)
    {
        Open(turn);
        return Show(turn.World, turn.Player);
    }

    static QuayState Show(World world, Player player)
    {
        var quay = player.Quay;
        return new()
        {
            Rest = quay.SecondsOfRest(world), MustRest = quay.MustRest(world), Left = (int)Math.Max(0, (quay.Until - world.Milliseconds) / 1000),
            Pedlar = Who(1), Second = Who(2), Third = Who(3), Fourth = Who(4),
        };

        int Who(int rank) => quay.Ranks.Contains(rank) ? Tables.GetDispatchDealer(quay.Trade, rank, player.Level).idx : 0;
    }

    /// <summary>A merchant goes abroad, and at once there is news of what he found. Only the pedlar comes back for more.</summary>
    static NetObject Send(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var quay = Open(turn);
        if (Tables.GetDispatchDealer(turn.Int("D1")) is not { } merchant || merchant.EDealerTypeID != quay.Trade || !quay.Ranks.Contains(merchant.DealerLevel)
            || !Tables.IsFor(merchant, player.Level))
            throw new Refusal("ERROR_MERCHANT_GONE");
        if (quay.MustRest(world))
            throw new Refusal();
        player.Pay(Coin, merchant.NeedCoin);
        if (merchant.DealerLevel > 1)
            quay.Ranks.Remove(merchant.DealerLevel);
        quay.RestUntil = Math.Max(quay.RestUntil, world.Milliseconds) + Rules.DispatchWaittingTimeDefaultTime * 60_000L;
        quay.IsTired = quay.SecondsOfRest(world) >= Rules.maxDispatchTime;
        player.Did(Deed.MerchantsSent);
        var found = world.Dice.Pick(merchant.Items, item => item.Rate);
        Chat.TellFind(world, player, found.Id);
        return new MerchantSent { Quay = Show(world, player), Coin = player[Coin], Finds = [player.Give(PartsItem, found.Id, 1)] };
    }

    /// <summary>Gold brings a first-rate merchant of the trade that is here.</summary>
    static NetObject Invite(Turn turn)
    {
        var player = turn.Player;
        var quay = Open(turn);
        if (quay.Trade != turn.Int("D1"))
            throw new Refusal("ERROR_MERCHANT_GONE");
        if (quay.Ranks.Contains(FirstRate))
            throw new Refusal();
        player.Pay(Point, Rules.DispatchMoveDealerPoint);
        quay.Ranks.Add(FirstRate);
        return new QuayShown { Quay = Show(turn.World, player), Gold = player[Point] };
    }

    /// <summary>Others come at once, for gold. No advertisement pays for them.</summary>
    static NetObject Exchange(Turn turn)
    {
        var player = turn.Player;
        var quay = Open(turn);
        if (turn.Bool("AD"))
            throw new Refusal();
        player.Pay(Point, Rules.DispatchNewDealerPoint);
        Renew(turn.World, player);
        return new QuayShown { Quay = Show(turn.World, player), Gold = player[Point] };
    }

    static NetObject EndRest(Turn turn)
    {
        var player = turn.Player;
        var quay = Open(turn);
        player.Pay(Point, Tables.GetPriceOfEnd(WaittingTimeType.Trade, turn.World.SecondsToPay(quay.RestUntil)).Gold);
        quay.RestUntil = 0;
        quay.IsTired = false;
        return new() { { "D1", player[Point] } };
    }

    static NetObject Sell(Turn turn)
    {
        var player = turn.Player;
        var item = player.GetItem(turn.Double("D1"));
        Items.Sell(player, item, 1);
        return new FindSold { Coin = player[Coin], Item = item.Id, Left = item.Count, InBag = player.BagCount };
    }
}

/// <summary>The merchants who wait in a player's harbour.</summary>
public sealed class Quay
{
    /// <summary>What they deal in; 0 before the first have come.</summary>
    public int Trade { get; set; }

    /// <summary>Who is there, from 1, the pedlar, to 4.</summary>
    public List<int> Ranks { get; set; } = [];

    /// <summary>When others take their place, and until when their sailors rest, in server time.</summary>
    public long Until { get; set; }
    public long RestUntil { get; set; }

    /// <summary>Nobody sails until the rest is over.</summary>
    public bool IsTired { get; set; }

    public int SecondsOfRest(World world) => world.SecondsUntil(RestUntil);

    public bool MustRest(World world) => IsTired && !world.IsOver(RestUntil);
}

public sealed partial class Player
{
    public Quay Quay { get; set; } = new();
}
