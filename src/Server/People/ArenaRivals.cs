namespace Tamberlow.Server;

/// <summary>Finds rivals for the arena: some whom a player should beat, an equal one, and some who are a little too strong.</summary>
public static class ArenaRivals
{
    /// <summary>Of people of one level some are far stronger than others, so a player is measured by several; an odd number.</summary>
    const int Trials = 7;

    /// <summary>How far apart the rivals are from one whom the player beats every other time, in hundredths of all.</summary>
    const int Weakest = -12, Step = 4;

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
        var distance = Math.Max(1, others.Count * Step / 100);
        var first = Math.Clamp(equal + others.Count * Weakest / 100, 0, Math.Max(0, others.Count - distance * config.EnemyPlayerCount));
        return [.. others.Skip(first).Chunk(distance).Take(config.EnemyPlayerCount).Select(alike => alike[world.Dice.Next(alike.Length)].Id)];
    }

    static bool IsStronger(World world, BattleUserData army, List<Player> others) =>
        army.TotalHp > 0 && others.Index().Count(other => Duel.Play(army, other.Item.GetArenaArmy(world), other.Index * Fight.Chances / Trials).IsVictory) * 2 > others.Count;
}
