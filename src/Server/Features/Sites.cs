/*
 * Lets players fight for farms and mines around their own city, hold them for a limited time and
 * collect what they yield. Farm and mine commands share their handlers; the SiteKind passed in
 * supplies what differs, such as the resource, the limits, the letters and the form of the reply.
 * Occupy adds a Holding to the winner's Holdings, and that entry leaves in one of two ways.
 * BringHome removes it and credits the harvest to its owner, while Rob removes it and credits the
 * harvest to the attacker.
 */
namespace Tamberlow.Server;

/// <summary>
/// Farms and mines around the cities. An army keeps each of them, until a player holds it for some hours. In the morning all
/// come home, and the places are shared out anew.
/// </summary>
public sealed class Sites : Feature
{
    /// <summary>
    /// Caps the places listed around a city; List fills page 1 only.
    /// </summary>
    const int OnPage = 16;
    /// <summary>
    /// In milliseconds, to turn the minutes of GetMinutes into the unit of world.Milliseconds.
    /// </summary>
    const long Minute = 60_000;

    public override Commands Commands => new()
    {
        { "Farm.LIST", "FARM_LIST", turn => List(turn, SiteKind.Farm, turn.Read<ListFarms>()) },
        { "Mine.LIST", "MINE_LIST", turn => List(turn, SiteKind.Mine, turn.Read<ListMines>()) },
        { "Farm.INFO", "FARM_INFO", turn => Show(turn, SiteKind.Farm) },
        { "Mine.INFO", "MINE_INFO", turn => Show(turn, SiteKind.Mine) },
        { "Farm.OCCUPATION", "FARM_OCCUPATION", turn => Occupy(turn, SiteKind.Farm) },
        { "Mine.OCCUPATION", "MINE_OCCUPATION", turn => Occupy(turn, SiteKind.Mine) },
        { "Farm.GIVEUP", "FARM_GIVEUP", turn => GiveUp(turn, SiteKind.Farm) },
        { "Mine.GIVEUP", "MINE_GIVEUP", turn => GiveUp(turn, SiteKind.Mine) },
        { "Farm.CHECK", "FARM_CHECK", turn => Check(turn, SiteKind.Farm) },
        { "Mine.CHECK", "MINE_CHECK", turn => Check(turn, SiteKind.Mine) },
    };

    /// <summary>Whose time is over goes home, and brings along what was produced.</summary>
    public static void Finish(World world, Player player, Holding over)
    {
        // A holding that was already given up or robbed is no longer in the list, so its harvest
        // is not paid a second time.
        if (player.Holdings.Contains(over))
            BringHome(world, player, over);
    }

    /// <summary>The harvest goes to the storehouse, or waits in a letter for who is not there.</summary>
    static void BringHome(World world, Player player, Holding holding)
    {
        world.Touch(player).Holdings.Remove(holding);
        var site = Site.Find(holding)!;
        var harvest = player.GetHarvest(world, holding);
        // The letter carries the harvest as a gift, so the return below keeps it from being
        // credited here as well. An empty harvest skips this branch even for an absent player.
        if (harvest > 0 && player.IsAway(world))
        {
            Letters.Write(world, player, site.Kind.Waits, [], new Gift(site.Kind.Brings, 0, harvest));
            player.Miss(world, news => site.Kind == SiteKind.Farm ? news with { Grown = news.Grown + harvest } : news with { Mined = news.Mined + harvest });
            return;
        }
        Earn(world, player, site.Kind, harvest);
        if (harvest > 0 && !player.IsComputer)
            Letters.Write(world, player, site.Kind.Came, [$"{harvest}"]);
    }

    /// <summary>
    /// The message carries the new total, not the amount gained, so it must follow the credit.
    /// </summary>
    static void Earn(World world, Player player, SiteKind kind, int harvest)
    {
        player.Earn(kind.Brings, harvest);
        world.Tell(player, kind == SiteKind.Farm ? "PLAYER_FOOD" : "PLAYER_COIN", new() { { "P1", player[kind.Brings] } });
    }

    /// <summary>Nobody takes a farm or a mine along.</summary>
    public static void LeaveAll(World world, Player player)
    {
        // BringHome removes from Holdings, so the loop needs a copy; changing a list during its
        // own foreach throws.
        foreach (var holding in player.Holdings.ToList())
            BringHome(world, player, holding);
    }

    /// <summary>
    /// The refusals for city, level, limit, own place and protection all come before the fight, so
    /// none of them can follow a battle.
    /// </summary>
    static NetObject Occupy(Turn turn, SiteKind kind)
    {
        var world = turn.World;
        var player = turn.Player;
        var site = Find(turn, kind);
        if (site.City.idx != player.City || !Tables.IsFeatureUnlocked(kind.Opens, player.Level))
            throw new Refusal();
        if (player.GetHoldings(world, kind).Count >= kind.MostFor(Tables.GetPlayerTitleData(player.Title)!))
            throw new Refusal(kind.TooMany);
        var holder = site.GetHolder(world);
        if (holder == player)
            throw new Refusal();
        // Without a holder the comparison with null is false, so a place kept by its guard passes.
        if (holder?.ProtectedFor(world) > 0)
            throw new Refusal("ERROR_240106");

        var fight = holder is null ? Fight.Against(world, player, kind.Battle, site.Guard.idx) : Fight.Against(world, player, kind.Battle, holder);
        // Rob also runs after a lost attack, because the holder is told and both sides get reports
        // either way. After a victory it must precede the new holding, so that the old one is gone
        // first.
        if (holder is not null)
        {
            Rob(world, player, holder, site, fight);
            Armistices.Break(turn);
        }
        if (fight.IsWon)
        {
            // The hold ends after its minutes or at the next morning, whichever comes first. With
            // 300 minutes that is 18,000,000 ms from now, but if morning is 120 minutes away, it
            // ends after 7,200,000 ms.
            var ends = Math.Min(world.Milliseconds + GetMinutes(world, player, site) * Minute, world.MorningOf(world.Day + 1));
            player.Holdings.Add(new(kind == SiteKind.Mine, site.Id, world.Milliseconds, ends));
            player.Did(Deed.FarmsAndMinesTaken);
        }
        return kind.Write(new SiteAttacked
        {
            Battle = fight.Tell(world), Rest = fight.GetRest(world),
            Totals = new() { Orders = player[MilitaryCommand], FreeOrders = player.FreeOrders(world), Site = fight.IsWon ? site.ToWire(world) : null },
        });
    }

    /// <summary>How long somebody can hold a place. The guild's treaties keep farms longer.</summary>
    static long GetMinutes(World world, Player player, Site site) =>
        site.City.OccupationTime + (site.Kind == SiteKind.Farm ? (int)player.GetGuildHelp(world, GuildTech.Treaties) : 0);

    /// <summary>Whoever takes a place from another takes the full carts too.</summary>
    static void Rob(World world, Player player, Player holder, Site site, Fight fight)
    {
        // Stays 0 when the attack fails; the holder then keeps both the place and its harvest.
        var harvest = 0;
        if (fight.IsWon)
        {
            // The harvest is worked out at this moment from the holder's own holding, then goes
            // straight to the attacker, without the letter that BringHome may write.
            var holding = holder.GetHolding(world, site)!;
            harvest = holder.GetHarvest(world, holding);
            holder.Holdings.Remove(holding);
            Earn(world, player, site.Kind, harvest);
        }
        world.Tell(holder, $"{site.Kind.Name.ToUpperInvariant()}_ROBBED", site.Kind.Write(new SiteDefended
        {
            Soldiers = holder.Soldiers(world), Result = fight.Code, Number = site.Number, Total = holder[site.Kind.Brings], Attacker = player.Name,
        }));
        // The third text lists amounts by position: a harvest of 500 reads "0,500,0" for a farm
        // and "500,0,0" for a mine. Only the reports of a victory include it.
        string[] names = [player.Name, holder.Name], rich = [.. names, site.Kind == SiteKind.Farm ? $"0,{harvest},0" : $"{harvest},0,0"];
        if (fight.IsWon)
            fight.Report(world, (player, LetterKind.WagonsSeized, rich), (holder, LetterKind.WagonsLost, rich));
        else
            fight.Report(world, (player, LetterKind.AttackLost, names), (holder, LetterKind.DefenceWon, names));
    }

    static NetObject GiveUp(Turn turn, SiteKind kind)
    {
        var player = turn.Player;
        var site = Find(turn, kind);
        // Giving up early still pays what has been produced so far; a player who does not hold the
        // place is refused.
        BringHome(turn.World, player, player.GetHolding(turn.World, site) ?? throw new Refusal());
        return Tell(turn, site);
    }

    /// <summary>The game's countdown is over.</summary>
    static NetObject Check(Turn turn, SiteKind kind)
    {
        var player = turn.Player;
        var site = Find(turn, kind);
        // The server's clock decides, not the game's. If the time is not over, or the place is no
        // longer held, nothing changes and the reply simply shows the current state.
        if (player.GetHolding(turn.World, site) is { } holding && turn.World.IsOver(holding.Ends))
            BringHome(turn.World, player, holding);
        return Tell(turn, site);
    }

    /// <summary>
    /// Called after any BringHome, so the place and the total already reflect it.
    /// </summary>
    static NetObject Tell(Turn turn, Site site) => site.Kind.Write(new SiteLeft { Site = site.ToWire(turn.World), Total = turn.Player[site.Kind.Brings] });

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        // Page is fixed at 1 because List puts places on no other page.
        foreach (var kind in new[] { SiteKind.Farm, SiteKind.Mine })
            snapshot.Add($"{kind.Name}2", new NetArray(player.GetHoldings(world, kind).Select(holding => kind.Write(new HoldingState
            {
                Id = holding.Site, Number = Site.NumberOf(holding.Site), Page = 1, SecondsLeft = holding.SecondsLeft(world),
            }))));
    }

    static NetObject List(Turn turn, SiteKind kind, ListSites wish)
    {
        var city = Tables.GetCity(wish.City) ?? throw new Refusal();
        var count = Math.Min(kind.CountAround(city), OnPage);
        // Places are numbered from 1. With 20 around the city, page 1 gets numbers 1 to 16; any
        // other page gets no places, though Count still says 16.
        Site[] sites = [.. Enumerable.Range(1, wish.Page == 1 ? count : 0).Select(number => new Site(kind, city, number))];
        return new OpenMap($"{kind.Name.ToUpperInvariant()}_LIST", _ => Look(turn.World, sites),
            _ => kind.Write(new SitePage { Sites = Array.ConvertAll(sites, site => site.ToWire(turn.World)), Count = count })).Open(turn.World, turn.Player);
    }

    /// <summary>
    /// Condenses the holders into one number that depends on the order of the sites. Protection
    /// counts only as yes or no, so its remaining time does not alter the result. HashCode is
    /// seeded per process, so results compare only within one run.
    /// </summary>
    static int Look(World world, Site[] sites)
    {
        var look = new HashCode();
        foreach (var site in sites)
            look.Add(site.GetHolder(world) is { } holder ? (holder.Id, holder.Level, holder.Guild, holder.ProtectedFor(world) > 0) : default);
        return look.ToHashCode();
    }

    static NetObject Show(Turn turn, SiteKind kind)
    {
        var site = Find(turn, kind);
        return kind.Write(Scout(turn.World, turn.Player, site, site.ToWire(turn.World)));
    }

    /// <summary>Tells the holder what his full carts hold, and those who could take the place how many of ten battles they would win.</summary>
    static SiteState Scout(World world, Player player, Site site, SiteState shown)
    {
        var holder = site.GetHolder(world);
        if (holder == player)
            return shown with { Loaded = player.GetHarvest(world, player.GetHolding(world, site)!) };
        // Places around other cities can be looked at but not occupied, so no odds are given.
        if (site.City.idx != player.City)
            return shown;
        var army = player.GetArmy(world);
        if (holder is null)
            return shown with { Odds = Scouts.GetOdds(army, site.Guard.idx) };
        // Must come before GetDefence, so that the odds and the defenders' strength rest on the
        // holder's state after catching up.
        People.CatchUp(world, holder);
        var defence = holder.GetDefence(world);
        return shown with { Odds = Scouts.GetOdds(army, defence), Defenders = defence.TotalHp };
    }

    /// <summary>
    /// Reads the place's id under the key of its kind and refuses when no such place is found, so
    /// callers never get null.
    /// </summary>
    static Site Find(Turn turn, SiteKind kind) => Site.Find(kind, turn.Double(kind.Key)) ?? throw new Refusal();
}
