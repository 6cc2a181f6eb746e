namespace Tamberlow.Server;

/// <summary>Finds rivals for the arena: some whom a player should beat, an equal one, and some who are a little too strong.</summary>
public static class ArenaRivals
{
    /// <summary>Of people of one level some are far stronger than others, so a player is measured by several; an odd number.</summary>
    const int Trials = 7;

    /// <summary>So many who live around an equal one are looked at, of so many hundredths of all, and each in a few fights.</summary>
    const int Candidates = 40, Around = 25, Glances = 10;

    /// <summary>Fights of ten that the player should win against each, from whoever is safe to whoever is a feat.</summary>
    static readonly int[] Wanted = [9, 8, 6, 4, 2];

    public static double[] Find(World world, Player player)
    {
        var config = GameDataManager.GetInstance().ArenaConfig();
        var others = world.Players.Where(other => other != player && (other.IsComputer || other.Level >= config.JoinLevel)).OrderBy(other => other.Level).ThenBy(other => other.Id).ToList();
        var (equal, army) = (0, player.GetArenaArmy(world));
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
        var known = near.Take(Candidates).Select(other => (other.Id, other.Name, Face: Leader(other).Kind, Odds: Scout(world, army, other, Glances))).ToList();
        List<double> rivals = [];
        while (rivals.Count < config.EnemyPlayerCount && known.Count > 0)
        {
            var next = known.MinBy(other => Math.Abs(other.Odds - Wanted[rivals.Count % Wanted.Length]));
            rivals.Add(next.Id);
            known.RemoveAll(other => other.Name == next.Name || other.Face == next.Face); // nobody meets twins
        }
        return [.. rivals];
    }

    /// <summary>The first hero of his team shows his face.</summary>
    public static Hero Leader(Player rival) => rival.GetHero(Array.Find(rival.GetArenaTeam(rival.ArenaFormation), id => id > 0));

    /// <summary>How many of ten fights the player would win.</summary>
    public static int Scout(World world, BattleUserData army, Player rival, int trials = Fight.Trials) => Fight.Scout(army, rival.GetArenaArmy(world), trials);

    static bool IsStronger(World world, BattleUserData army, List<Player> others) =>
        army.TotalHp > 0 && others.Index().Count(other => Duel.Play(army, other.Item.GetArenaArmy(world), other.Index * Fight.Chances / Trials).IsVictory) * 2 > others.Count;
}
