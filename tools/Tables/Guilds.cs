namespace Tamberlow.Tables;

/// <summary>What a guild's members give for each level of its research.</summary>
public static class Guilds
{
    const int Levels = 30;

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var researches = written.Rows<VoGdGuildResearch>("eguildresearch.csv").Count;
        yield return ("eguildresearchdevelopcoin.csv", Sheet.Of(
            Enumerable.Range(1, Levels).Select(level => new VoGdGuildResearchDevelopCoin { idx = level, Level = level }),
            [.. Enumerable.Range(1, researches).Select(n => ($"Research{n}", (Func<VoGdGuildResearchDevelopCoin, object>)(row => n == researches ? 0 : Curve.Round(5 * Pace.CoinADay(row.Level * 2)))))]));
    }
}
