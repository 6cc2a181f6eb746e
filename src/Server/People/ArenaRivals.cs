namespace Tamberlow.Server;

/// <summary>Finds rivals for the arena: some whom a player should beat, an equal one, and some who are a little too strong.</summary>
public static class ArenaRivals
{
    /// <summary>People stand in about the order of their strength, so a player is measured by several; an odd number.</summary>
    const int Trials = 7;

    /// <summary>At most so many who live around an equal one are looked at, of so many hundredths of all, and each in a few fights.</summary>
    const int Candidates = 50, Around = 10, Glances = 10;

    /// <summary>
    /// Fights of ten that the player should win against each, from whoever is safe to whoever is a feat, and how far off they may
    /// be together.
    /// </summary>
    static readonly int[] Wanted = [9, 7, 5, 4, 2];
    const int Close = 2;

    public static double[] Find(World world, Player player)
    {
        var config = Tables.ArenaConfig();
        var others = world.Players.Where(other => other != player && (other.IsComputer || other.Level >= config.JoinLevel))
            .OrderBy(other => other.Level * HeroCare.Of(other)).ThenBy(other => other.Id).ToList();
        var equal = 0;
        var army = player.GetArenaArmy(world);
        for (var above = others.Count; equal < above;)
        {
            var middle = (equal + above) / 2;
            if (IsStronger(world, army, others[Math.Max(0, middle - Trials / 2)..Math.Min(others.Count, middle + Trials / 2 + 1)]))
                equal = middle + 1;
            else
                above = middle;
        }
        var around = Math.Max(Candidates, others.Count * Around / 100);
        var near = others.Skip(Math.Clamp(equal - around / 2, 0, Math.Max(0, others.Count - around))).Take(around).ToArray();
        world.Dice.Shuffle(near);
        List<Rival> known = [], rivals = [];
        foreach (var other in near.Take(Candidates))
        {
            known.Add(new(other.Id, other.Name, Leader(other).Kind, Scout(world, army, other, Glances)));
            rivals = Choose(known, config.EnemyPlayerCount);
            if (rivals.Count == config.EnemyPlayerCount && rivals.Index().Sum(rival => Distance(rival.Item, rival.Index)) <= Close)
                break;
        }
        return [.. rivals.Select(rival => rival.Id)];
    }

    sealed record Rival(double Id, string Name, int Face, int Odds);

    static int Distance(Rival rival, int place) => Math.Abs(rival.Odds - Wanted[place % Wanted.Length]);

    /// <summary>Whoever fits each place best; nobody meets twins.</summary>
    static List<Rival> Choose(List<Rival> known, int count)
    {
        List<Rival> rivals = [];
        while (rivals.Count < count && known.Where(other => !rivals.Exists(rival => rival.Name == other.Name || rival.Face == other.Face))
            .MinBy(other => Distance(other, rivals.Count)) is { } next)
            rivals.Add(next);
        return rivals;
    }

    /// <summary>The first hero of his team shows his face.</summary>
    public static Hero Leader(Player rival) => rival.GetHero(Array.Find(rival.GetArenaTeam(rival.ArenaFormation), id => id > 0));

    /// <summary>How many of ten fights the player would win.</summary>
    public static int Scout(World world, BattleUserData army, Player rival, int trials = Scouts.Trials) =>
        Scouts.GetOdds(army, rival.GetArenaArmy(world), trials);

    static bool IsStronger(World world, BattleUserData army, List<Player> others)
    {
        if (army.TotalHp < 1)
            return false;
        var won = others.Index().Count(other => Duel.Play(army, other.Item.GetArenaArmy(world), other.Index * Fight.Chances / Trials).IsVictory);
        return won * 2 > others.Count;
    }
}
