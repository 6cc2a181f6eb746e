namespace Tamberlow.Sheets;

/// <summary>What a guild's members give for each level of its research.</summary>
public static class Guilds
{
    const int Levels = 30;

    /// <summary>
    /// A research's price against the guild's own level: what helps everybody every day is dearer. The last, the guild's fund,
    /// has no levels.
    /// </summary>
    static readonly double[] Shares = [1, 0.4, 0.8, 0.6, 0.6, 0.7, 0.4, 0.5, 0.3, 0.7, 0];

    /// <summary>All that a research has been given when it rises from a level. Each step costs more than the one before.</summary>
    static int Given(double share, int level) => Enumerable.Range(1, level).Sum(step => Curve.Round(share * FirstStep * Math.Pow(step, 0.6)));

    const double FirstStep = 12000;

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        yield return ("eguildresearchdevelopcoin.csv", Sheet.Of(
            Enumerable.Range(1, Levels).Select(level => new VoGdGuildResearchDevelopCoin { idx = level, Level = level }),
            [.. Shares.Select((share, i) => ($"Research{i + 1}", (Func<VoGdGuildResearchDevelopCoin, object>)(row => Given(share, row.Level))))]));
    }
}
