namespace Tamberlow.Server;

/// <summary>
/// What those whom the computer plays do by themselves: they take farms and mines, and now and then one marches against a
/// player, seldom enough that everybody can bear it. They send the same commands as players do.
/// </summary>
public sealed class Neighbours(World world)
{
    /// <summary>The average hours that somebody plays until he is attacked, conquered, and until one of his vassals rises up.</summary>
    const double BetweenAttacks = 1, BetweenConquests = 12, BetweenRisings = 24;

    /// <summary>The average seconds between two marches for a farm or a mine.</summary>
    const double BetweenHarvests = 40;

    /// <summary>The same for what colonists do.</summary>
    const double BetweenColonists = 60;

    /// <summary>The same for what armies on the summer isles do, while a player is there.</summary>
    const double BetweenLandings = 3;

    /// <summary>So many battles each of them fights on the summer isles in an evening, one after the other: else the last half hour would be quiet.</summary>
    const int BattlesOnIsles = 20;

    /// <summary>Hours in which a player has nothing more to fear from them, and after which they let a vassal go.</summary>
    const int Rest = 8, Patience = 48;

    /// <summary>How much smaller and greater cities are that march against a player, in levels.</summary>
    const int Smaller = 4, Greater = 6;

    /// <summary>The part of a city's farms and mines that they leave to others.</summary>
    const double LeftToOthers = 0.6;

    const long Hour = 3_600_000;

    long _last = world.Milliseconds;

    Random Dice => world.Dice;

    /// <summary>Lets happen what has come due since the last time.</summary>
    public void Act()
    {
        var hours = Math.Clamp(world.Milliseconds - _last, 0, Hour) / (double)Hour;
        _last = world.Milliseconds;
        foreach (var player in world.Playing.Where(player => !player.IsComputer).ToList())
        {
            LetGo(player);
            if (player.CalmUntil <= world.Milliseconds && IsDue(hours / BetweenAttacks))
                March(player, IsDue(BetweenAttacks / BetweenConquests) ? "Area.OCCUPATION" : "Area.ATTACK");
            foreach (var vassal in player.GetVassals(world).Where(vassal => vassal.IsComputer && IsDue(hours / BetweenRisings)))
                Send(vassal, "Area.OCCUPATION", new() { { "A1", player.Id } });
        }
        if (IsDue(hours * 3600 / BetweenHarvests))
            Harvest();
        if (IsDue(hours * 3600 / BetweenColonists))
            Colonize();
        if (IsDue(hours * 3600 / BetweenLandings))
            Sail();
    }

    bool IsDue(double chance) => Dice.NextDouble() < 1 - Math.Exp(-chance);

    /// <summary>Somebody of about the player's size marches, those first whom he has attacked himself.</summary>
    void March(Player player, string command)
    {
        var enemies = world.Players.Where(other => other.IsComputer && other.City == player.City && (other.Country != player.Country || player.Country == 0)
            && other.Level >= player.Level - Smaller && other.Level <= player.Level + Greater && other.Lord != player.Id).ToList();
        if (enemies.Count == 0)
            return;
        var enemy = enemies.Find(other => player.FameRests.ContainsKey(other.Id)) ?? enemies[Dice.Next(enemies.Count)];
        if (Send(enemy, command, new() { { "A1", player.Id } }))
            world.Change(() => world.Touch(player).CalmUntil = world.Milliseconds + Rest * Hour);
    }

    /// <summary>Nobody stays a neighbour's vassal for long.</summary>
    void LetGo(Player player)
    {
        if (player.Lord > 0 && world.Players.Find(player.Lord) is { IsComputer: true } lord && player.Sworn + Patience * Hour <= world.Milliseconds)
            Send(lord, "Occupation.LIBERATION", new() { { "O1", player.Id } });
    }

    /// <summary>Somebody takes a farm or a mine, half of the time around a city where a player lives.</summary>
    void Harvest()
    {
        var home = Dice.Next(2) == 0 ? world.GetPlayer(world.Online.Keys.ElementAt(Dice.Next(world.Online.Count))).City : 0;
        var people = world.Players.Where(other => other.IsComputer && (home == 0 || other.City == home)).ToList();
        if (people.Count == 0)
            return;
        var player = people[Dice.Next(people.Count)];
        var kind = Dice.Next(2) == 0 ? SiteKind.Farm : SiteKind.Mine;
        var city = Tables.GetCity(player.City)!;
        var free = Enumerable.Range(1, kind.CountAround(city)).Select(number => new Site(kind, city, number))
            .Where(site => site.GetHolder(world) is null).ToList();
        var level = player.Heroes[0].Level;
        var worthy = free.FindAll(site => site.Guard.NPCLevel <= level && site.Guard.NPCLevel > level - Smaller); // whoever begins needs the weaker ones
        if (worthy.Count > 0 && free.Count > kind.CountAround(city) * LeftToOthers)
            Send(player, $"{kind.Name}.OCCUPATION", new() { { kind.Key, (double)worthy[Dice.Next(worthy.Count)].Id } });
    }

    /// <summary>A colonist marches on, or against a camp of another nation nearby; against a player's own no more often than against cities.</summary>
    void Colonize()
    {
        var settlers = world.Players.Where(player => player is { IsComputer: true, Camp: not null }).ToList();
        if (settlers.Count == 0)
            return;
        var settler = settlers[Dice.Next(settlers.Count)];
        var colony = settler.Camp!.Colony;
        if (Dice.Next(2) == 0)
        {
            Send(settler, "Colony.MOVE", new() { { "C1", Colonies.FindRoad(world, colony) } });
            return;
        }
        var near = Colonies.FindColony(colony).Neighbours.Where(other => other >= Colonies.FirstContested).ToHashSet();
        var enemies = world.Players.Where(other => other.Camp is { } camp && near.Contains(camp.Colony) && other.Country != settler.Country
            && (other.IsComputer || (other.CalmUntil <= world.Milliseconds && settler.Level <= other.Level + Greater))).ToList();
        if (enemies.Count == 0)
            return;
        var enemy = enemies[Dice.Next(enemies.Count)];
        if (Send(settler, new AttackCamp { Camp = enemy.Id, Colony = enemy.Camp!.Colony, Page = 0 }) && !enemy.IsComputer)
            world.Change(() => world.Touch(enemy).CalmUntil = world.Milliseconds + Rest * Hour);
    }

    /// <summary>
    /// Somebody on the summer isles sails on. The nation that holds least is the busiest, so the evening stays open; a bonus,
    /// a fort and an isle without an army tempt most.
    /// </summary>
    void Sail()
    {
        if (SummerEvenings.Tonight(world) is not { } isles || !world.Playing.Any(isles.Has))
            return;
        var armies = SummerBattles.Armies(world, isles).ToList();
        var ready = armies.FindAll(army => army.IsComputer && army.Landing!.MovesAt <= world.Milliseconds);
        if (ready.Count == 0)
            return;
        var sailors = Enumerable.Range(0, 2).Select(_ => ready[Dice.Next(ready.Count)]).ToList();
        var sailor = sailors.MinBy(army => isles.WorthOf(army.Country))!;
        var gone = (world.Milliseconds - isles.Begins) / (double)(isles.EndOf(world) - isles.Begins);
        var canAttack = SummerBattles.Config.DefaultAttackCount - sailor.Landing!.Attacks < BattlesOnIsles * gone + 1;
        var ways = Array.FindAll(Tables.GetSummerEventCity(sailor.Landing.Isle)!.Neighbours, isle => isle > SummerBattles.Capitals && IsOpen(isle));
        if (ways.Length > 0)
            Send(sailor, "SEvent.MOVE", new() { { "S1", ways.MaxBy(Lure) } });

        bool IsOpen(int isle) => isles.Holders[isle - 1] == sailor.Country || SummerBattles.Enemies(world, isles, sailor, isle).ToList() is var enemies
            && (enemies.Count == 0 || canAttack && enemies.Exists(other => !SummerBattles.IsSpared(world, sailor, other)));

        double Lure(int isle) => Dice.NextDouble() * 4 + (isles.Bonus.Contains(isle) ? 2 : 0) + (isles.Holders[isle - 1] == sailor.Country ? 0
            : Tables.GetSummerEventCity(isle)!.Level + (armies.Exists(army => army.Landing!.Isle == isle) ? 0 : 2));
    }

    bool Send(Player player, Message message) => Send(player, CommandTable.Get(message.GetType()).Name, message);

    /// <summary>A command like a player's own. True when the rules allow it.</summary>
    bool Send(Player player, string command, NetObject data)
    {
        world.Change(() => People.CatchUp(world, player));
        return Rules.Answer(world, player, NetMessage.Command(command, data));
    }
}

public sealed partial class Player
{
    /// <summary>Until then no neighbour marches against the player, in server time.</summary>
    public long CalmUntil { get; set; }

    /// <summary>When the player has become somebody's vassal, in server time.</summary>
    public long Sworn { get; set; }
}
