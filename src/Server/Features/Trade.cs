namespace Tamberlow.Server;

/// <summary>
/// Caravans. One sends a caravan to somebody's trading post, and when it is let in, both earn the same. Those whom the
/// computer plays answer after a while, and send caravans of their own.
/// </summary>
public sealed class Trade : Feature
{
    const long Minute = 60_000, Patience = 24 * 60 * Minute;

    /// <summary>The longest that a neighbour thinks about it, in minutes; the most who wait at a gate, and the half hours between them.</summary>
    const int Thinking = 15, MostGuests = 3, BetweenGuests = 4;

    public override Commands Commands => new()
    {
        { "Trade.INFO", "TRADE_INFO", Info },
        { "Trade.SEND", "TRADE_SEND", Send },
        { "Trade.SCANCEL", "TRADE_SCANCEL", CallBack },
        { "Trade.RACCEPT", "TRADE_RACCEPT", LetIn },
        { "Trade.RREFUSE", "TRADE_RREFUSE", SendAway },
        { "Trade.FORCETRADE", "TRADE_FORCETRADE", Hurry },
    };

    public override void Describe(World world, Player player, NetObject snapshot) => snapshot.Add("Trade", new TradeAtLogin
    {
        Post = Describe(player), Sent = player.Caravan is null ? 0 : 1, Guests = AtGate(world, player).Count,
    });

    /// <summary>Neighbours come to whoever has a trading post, whether or not somebody is there to see them.</summary>
    public override void HalfHours(World world, Player player, int count)
    {
        if (player.LevelOf(BuildingIdx.Trading) < 1)
            return;
        for (var guests = AtGate(world, player).Count; count > 0 && guests < MostGuests; count--)
            if (world.Dice.Next(BetweenGuests) == 0 && FindGuest(world, player) is { } guest)
            {
                Leave(world, guest, player);
                guests++;
            }
    }

    /// <summary>Neighbours make up their minds. Where a player does not, the caravan goes home after a day.</summary>
    public override void Second(World world)
    {
        var now = world.Milliseconds;
        foreach (var sender in world.Players.Where(player => player.Caravan?.Due <= now).ToList())
            if (world.Players.Find(sender.Caravan!.To) is { IsComputer: true } host && host.GuestsLeft >= sender.Caravan.Merchants)
            {
                Receive(world, world.Touch(host), sender);
                Reward(world, sender);
            }
            else
                TurnAway(world, sender);
    }

    /// <summary>Who leaves the world sends all home, and takes the own caravan along.</summary>
    public override void End(World world, Player player)
    {
        AtGate(world, player).ForEach(sender => Refuse(world, sender));
        if (player.Caravan is { } caravan)
            TellHost(world, caravan, "TRADE_RCANCEL", new() { { "T1", caravan.Id } });
    }

    static TradingPost Describe(Player player) =>
        new() { Level = player.LevelOf(BuildingIdx.Trading), GuestsLeft = player.GuestsLeft, CaravansLeft = player.CaravansLeft };

    /// <summary>Those whose caravans wait for this player's answer.</summary>
    static List<Player> AtGate(World world, Player player) => [.. world.Players.Where(sender => sender.Caravan?.To == player.Id)];

    /// <summary>A caravan as the one side sees it: with the name of the other, and what it brings to oneself.</summary>
    static CaravanState Show(World world, Caravan caravan, Player other, Player oneself)
    {
        var guild = world.Guilds.Find(other.Guild);
        return new()
        {
            Id = caravan.Id, Merchants = caravan.Merchants, Profit = GetShare(world, caravan.Profit, oneself),
            Player = other.Id, Name = other.Name, Level = other.Level, Nation = other.Country, City = other.City, Place = other.Place,
            Guild = guild?.Name, Emblem = guild?.Mark, EmblemLevel = guild?.MarkLevel,
        };
    }

    static NetObject Info(Turn turn) => ShowAll(turn.World, turn.Player);

    static TradeState ShowAll(World world, Player player) => new()
    {
        Post = Describe(player), Guests = [.. AtGate(world, player).Select(sender => Show(world, sender.Caravan!, sender, player))],
        Own = player.Caravan is { } own && world.Players.Find(own.To) is { } host ? Show(world, own, host, player) : null,
    };

    static NetObject Send(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var host = turn.World.GetPlayer(turn.Double("T1"));
        if (player.LevelOf(BuildingIdx.Trading) < 1 || host.LevelOf(BuildingIdx.Trading) < 1)
            throw new Refusal("UI_LEFTMSG_CARAVAN_NOTELIGIBLE");
        if (player.Caravan is not null)
            throw new Refusal("ERROR_130004");
        if (player.CaravansLeft < player.Post.TraderCount)
            throw new Refusal("UI_LEFTMSG_CARAVAN_END");
        if (!CanTrade(player, host))
            throw new Refusal("ERROR_CARAVAN_UNWELCOME");
        return new() { { "T1", Show(world, Leave(world, player, host), host, player) } };
    }

    static bool CanTrade(Player player, Player host) =>
        host != player && host.LevelOf(BuildingIdx.Trading) > 0 && TradeRules.CanTrade(player.Country, host.Country);

    /// <summary>Somebody near who has a caravan to spare, or else somebody from further away.</summary>
    static Player? FindGuest(World world, Player host)
    {
        var guests = world.Players.Where(player => player.IsComputer && player.Caravan is null && CanTrade(host, player)).ToList();
        if (guests.FindAll(player => player.City == host.City) is { Count: > 0 } neighbours)
            guests = neighbours;
        return guests.Count > 0 ? guests[world.Dice.Next(guests.Count)] : null;
    }

    static Caravan Leave(World world, Player sender, Player host)
    {
        var wait = host.IsComputer ? world.Dice.Next(1, Thinking + 1) * Minute : Patience;
        var caravan = new Caravan(sender.NewId(), host.Id, GetProfit(world, sender, host), sender.Post.TraderCount, world.Milliseconds + wait);
        world.Touch(sender).Caravan = caravan;
        if (!host.IsComputer)
            world.Touch(host).Mark(world, Badge.Caravans); // before it comes: whoever sees it come takes the badge off
        world.Tell(host, "TRADE_RECEIVE", new() { { "T1", Show(world, caravan, sender, host) } });
        return caravan;
    }

    /// <summary>Great trading posts earn much, and the more so the further apart the prices of their cities are.</summary>
    static int GetProfit(World world, Player sender, Player host)
    {
        var rules = Tables.GetWorldConfig();
        var steps = Math.Abs(Market.Visit(world, sender.City).PriceLevel - Market.Visit(world, host.City).PriceLevel) / rules.MaxChangePrices;
        var levels = sender.LevelOf(BuildingIdx.Trading) + host.LevelOf(BuildingIdx.Trading);
        return (int)(rules.TraderDefaultProfit * levels / 2f * (1 + rules.TradePN * steps));
    }

    /// <summary>What a caravan would bring to its sender; nothing where none can go.</summary>
    public static int? FindShare(World world, Player sender, Player host) =>
        sender.LevelOf(BuildingIdx.Trading) > 0 && CanTrade(sender, host) ? GetShare(world, GetProfit(world, sender, host), sender) : null;

    /// <summary>A guild with strong axles loses less on the way, and good jars sell well.</summary>
    static int GetShare(World world, int profit, Player player) =>
        (int)(profit * (1 + player.GetGuildHelp(world, GuildTech.Caravans) + TradeRules.GetJarBonus(player.LevelOf(BuildingIdx.Pottery))));

    static NetObject CallBack(Turn turn)
    {
        var caravan = turn.Player.Caravan ?? throw new Refusal();
        turn.Player.Caravan = null;
        TellHost(turn.World, caravan, "TRADE_RCANCEL", new() { { "T1", caravan.Id } });
        return new() { { "T1", caravan.Id } };
    }

    static NetObject LetIn(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guests = ChooseGuests(turn).ConvertAll(sender =>
        {
            var caravan = sender.Caravan!;
            if (player.GuestsLeft < caravan.Merchants)
                throw new Refusal("ERROR_NO_MERCHANT_FREE");
            Receive(world, player, sender);
            Reward(world, sender);
            return Received(player, caravan);
        });
        return new GuestsReceived { Guests = [.. guests], Coin = player[Coin] };
    }

    static GuestReceived Received(Player host, Caravan caravan) => new() { Caravan = caravan.Id, GuestsLeft = host.GuestsLeft };

    static NetObject SendAway(Turn turn)
    {
        var guests = ChooseGuests(turn);
        var ids = guests.Select(sender => sender.Caravan!.Id).ToArray();
        guests.ForEach(sender => Refuse(turn.World, sender));
        return new() { { "T1", ids } };
    }

    /// <summary>Those at the gate whom the game has named. Who has left meanwhile is no reason to let the others wait.</summary>
    static List<Player> ChooseGuests(Turn turn)
    {
        var ids = turn.Data.GetDoubles("T1");
        var guests = AtGate(turn.World, turn.Player);
        var chosen = ids.Distinct().Select(id => guests.Find(sender => sender.Caravan!.Id == id)).OfType<Player>().ToList();
        return ids.Length == 0 || chosen.Count > 0 ? chosen : throw new Refusal("UI_TRADE_CANCLE");
    }

    /// <summary>Gold, or an advertisement, opens the gate at once. It costs the host no merchant.</summary>
    static NetObject Hurry(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var caravan = player.Caravan ?? throw new Refusal();
        if (turn.Bool("AD"))
            player.Watch(AD_REWARD_ID.FORCE_TRADE);
        else
            player.Pay(Point, Tables.GetWorldConfig().ForcingTradePoint);
        if (world.Players.Find(caravan.To) is { } host)
        {
            Earn(world, world.Touch(host), caravan, player);
            world.Tell(host, "TRADE_RACCEPT", new GuestsReceived { Guests = [Received(host, caravan)], Coin = host[Coin] });
        }
        ComeHome(world, player, caravan);
        return new CaravanHome { Caravan = caravan.Id, CaravansLeft = player.CaravansLeft, Coin = player[Coin], Gold = player[Point] };
    }

    static void Receive(World world, Player host, Player sender)
    {
        host.Today.Guests += sender.Caravan!.Merchants;
        Earn(world, host, sender.Caravan, sender);
    }

    /// <summary>Whoever is away reads where the coins came from.</summary>
    static void Earn(World world, Player player, Caravan caravan, Player? partner)
    {
        var share = GetShare(world, caravan.Profit, player);
        player.Earn(Coin, share);
        if (partner is not null && player.IsAway(world))
            Letters.Write(world, player, LetterKind.CaravanLetIn, [partner.Name, Numbers.Write(share)]);
    }

    /// <summary>The host has let a caravan in: it comes home with its half.</summary>
    static void Reward(World world, Player sender)
    {
        var caravan = sender.Caravan!;
        world.Tell(sender, "TRADE_INFO", ShowAll(world, sender)); // a game that has only just begun does not know the partner's name
        ComeHome(world, world.Touch(sender), caravan);
        world.Tell(sender, "TRADE_SACCEPT", new CaravanHome { Caravan = caravan.Id, CaravansLeft = sender.CaravansLeft, Coin = sender[Coin] });
    }

    static void ComeHome(World world, Player sender, Caravan caravan)
    {
        sender.Caravan = null;
        sender.Today.Caravans += caravan.Merchants;
        Earn(world, sender, caravan, world.Players.Find(caravan.To));
        sender.Did(Deed.CaravansSent);
    }

    /// <summary>Nobody has answered, or nobody had time.</summary>
    static void TurnAway(World world, Player sender)
    {
        TellHost(world, sender.Caravan!, "TRADE_RCANCEL", new() { { "T1", sender.Caravan!.Id } });
        Refuse(world, sender);
    }

    static void Refuse(World world, Player sender)
    {
        world.Tell(sender, "TRADE_SREFUSE", new() { { "T1", sender.Caravan!.Id } });
        world.Touch(sender).Caravan = null;
    }

    static void TellHost(World world, Caravan caravan, string reply, NetObject data)
    {
        if (world.Players.Find(caravan.To) is { } host)
            world.Tell(host, reply, data);
    }
}

/// <summary>A caravan that waits for an answer.</summary>
/// <param name="To">the player to whom it was sent</param>
/// <param name="Profit">what each side earns</param>
/// <param name="Merchants">how many it takes on each side</param>
/// <param name="Due">when the answer comes at the latest, in server time</param>
public sealed record Caravan(double Id, double To, int Profit, int Merchants, long Due);

public sealed partial class Player
{
    /// <summary>The player's caravan, while it is away.</summary>
    public Caravan? Caravan { get; set; }

    public VoGdTrade Post => Tables.GetTrade(LevelOf(BuildingIdx.Trading))!;

    public int GuestsLeft => Post.ReceiveTraderCount - Today.Guests;
    public int CaravansLeft => Post.SendTraderCount - Today.Caravans;
}

public sealed partial class Today
{
    /// <summary>Merchants who were received, and who came home from others.</summary>
    public int Guests { get; set; }
    public int Caravans { get; set; }
}
