namespace Tamberlow.Server;

/// <summary>Farms and mines around the cities. An army keeps each of them, until a player holds it for some hours.</summary>
public sealed class Sites : Feature
{
    const int OnPage = 16;

    public override Commands Commands => new()
    {
        { "Farm.LIST", "FARM_LIST", turn => List(turn, SiteKind.Farm) },
        { "Mine.LIST", "MINE_LIST", turn => List(turn, SiteKind.Mine) },
        { "Farm.INFO", "FARM_INFO", turn => Find(turn, SiteKind.Farm).ToWire(turn.World) },
        { "Mine.INFO", "MINE_INFO", turn => Find(turn, SiteKind.Mine).ToWire(turn.World) },
        { "Farm.GIVEUP", "FARM_GIVEUP", turn => GiveUp(turn, SiteKind.Farm) },
        { "Mine.GIVEUP", "MINE_GIVEUP", turn => GiveUp(turn, SiteKind.Mine) },
        { "Farm.CHECK", "FARM_CHECK", turn => Check(turn, SiteKind.Farm) },
        { "Mine.CHECK", "MINE_CHECK", turn => Check(turn, SiteKind.Mine) },
    };

    /// <summary>Whose time is over goes home, and brings along what was produced.</summary>
    public override void Second(World world)
    {
        foreach (var player in world.Players.Where(player => player.Holdings.Exists(holding => holding.Ends <= world.Milliseconds)).ToList())
            foreach (var over in player.Holdings.FindAll(holding => holding.Ends <= world.Milliseconds))
                BringHome(world, player, over);
    }

    /// <summary>The harvest goes to the storehouse, or waits in a letter for who is not there.</summary>
    static void BringHome(World world, Player player, Holding holding)
    {
        world.Touch(player).Holdings.Remove(holding);
        var site = Site.Find(holding)!;
        var harvest = holding.GetHarvest(world);
        if (player.IsComputer || harvest == 0)
            player.Earn(site.Kind.Brings, harvest);
        else if (!world.Online.ContainsKey(player.Id))
            Letters.Write(world, player, site.Kind.Waits, [], new Gift(site.Kind.Brings, 0, harvest));
        else
        {
            player.Earn(site.Kind.Brings, harvest);
            Letters.Write(world, player, site.Kind.Came, [], new Gift(site.Kind.Brings, 0, harvest));
        }
    }

    /// <summary>Nobody takes a farm or a mine along.</summary>
    public static void LeaveAll(World world, Player player)
    {
        foreach (var holding in player.Holdings.ToList())
            BringHome(world, player, holding);
    }

    static NetObject GiveUp(Turn turn, SiteKind kind)
    {
        var (player, site) = (turn.Player, Find(turn, kind));
        BringHome(turn.World, player, player.GetHolding(turn.World, site) ?? throw new Refusal());
        return Tell(turn, site);
    }

    /// <summary>The game's countdown is over. Its clock may be a little ahead of the server's.</summary>
    static NetObject Check(Turn turn, SiteKind kind)
    {
        var (player, site) = (turn.Player, Find(turn, kind));
        if (player.GetHolding(turn.World, site) is { } holding && holding.SecondsLeft(turn.World) <= Timers.Tolerance)
            BringHome(turn.World, player, holding);
        return Tell(turn, site);
    }

    static NetObject Tell(Turn turn, Site site) => new() { { $"{site.Kind.Letter}1", site.ToWire(turn.World) }, { $"{site.Kind.Letter}2", turn.Player[site.Kind.Brings] } };

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        foreach (var kind in new[] { SiteKind.Farm, SiteKind.Mine })
            snapshot.Add($"{kind.Name}2", new NetArray(player.GetHoldings(world, kind).Select(holding => new NetObject
            {
                { $"{kind.Letter}1", (double)holding.Site }, { $"{kind.Letter}2", Site.NumberOf(holding.Site) }, { $"{kind.Letter}3", 1 }, { $"{kind.Letter}4", holding.SecondsLeft(world) },
            })));
    }

    static NetObject List(Turn turn, SiteKind kind)
    {
        var (city, page) = (Tables.GetCity(turn.Int($"{kind.Letter}1")) ?? throw new Refusal(), turn.Int($"{kind.Letter}2"));
        var count = Math.Min(kind.CountAround(city), OnPage);
        return new() { { "List", new NetArray(Enumerable.Range(1, page == 1 ? count : 0).Select(number => new Site(kind, city, number).ToWire(turn.World))) }, { "1", count } };
    }

    static Site Find(Turn turn, SiteKind kind) => Site.Find(kind, turn.Double($"{kind.Letter}1")) ?? throw new Refusal();
}
