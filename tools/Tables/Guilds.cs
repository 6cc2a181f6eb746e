namespace Tamberlow.Tables;

/// <summary>What a guild's members give for each level of its research.</summary>
public static class Guilds
{
    const int Levels = 30;

    /// <summary>A research's price against the guild's own level: what helps everybody every day is dearer. The last, the guild's fund, has no levels.</summary>
    static readonly double[] Shares = [1, 0.4, 0.8, 0.6, 0.6, 0.7, 0.4, 0.5, 0.3, 0.7, 0];

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        yield return ("eguildresearchdevelopcoin.csv", Sheet.Of(
            Enumerable.Range(1, Levels).Select(level => new VoGdGuildResearchDevelopCoin { idx = level, Level = level }),
            [.. Shares.Select((share, i) => ($"Research{i + 1}", (Func<VoGdGuildResearchDevelopCoin, object>)(row => Curve.Round(6 * share * Pace.CoinADay(row.Level * 2)))))]));
    }
}
