namespace Tamberlow.Server;

/// <summary>
/// Who stands where in the arena. Those whom the computer plays fight as much as they like to, evenly over the season, which
/// can be told from the clock: nothing is kept of it.
/// </summary>
public static class ArenaRanking
{
    /// <summary>The golden ratio spreads what people like evenly over all ids.</summary>
    const double Spread = 0.6180339887;

    /// <summary>The most zealous win so much of all that one can win.</summary>
    const double Best = 0.95;

    static VoGdColosseumConfig Config => Tables.ArenaConfig();

    static int Days => Math.Max(1, Config.InitInterval);

    public static int SeasonOf(World world) => world.Day / Days;

    /// <summary>A player's place in a season, now or at its end, from 1.</summary>
    public static int PlaceOf(World world, Player player, int season)
    {
        var start = world.MorningOf(season * Days);
        var end = world.MorningOf((season + 1) * Days);
        var gone = Math.Clamp((double)(world.Milliseconds - start) / (end - start), 0, 1);
        var own = PointsOf(player, season, gone);
        return 1 + world.Players.Count(other => other != player && other.Level >= Config.JoinLevel && PointsOf(other, season, gone) > own);
    }

    static int PointsOf(Player player, int season, double gone)
    {
        if (!player.IsComputer)
            return player.Arena.Season > season ? player.Arena.PointsBefore : player.Arena.Points;
        var zeal = player.Id * Spread % 1;
        return (int)(Math.Pow(zeal, 3) * Best * Days * Config.BattleCount * Config.WinnerPoint * (1 + gone));
    }
}
