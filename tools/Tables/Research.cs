namespace Tamberlow.Sheets;

/// <summary>What research costs in exploit and time.</summary>
public static class Research
{
    /// <summary>Exploit that a player puts into research, against thirty plain victories a day: lords and elites bring more, and so do quests.</summary>
    static readonly Curve Thrift = new((1, 1.2), (16, 1.2), (26, 2.6), (40, 3.8), (100, 3.8));

    /// <summary>
    /// What a laboratory that keeps up with its city adds to each attack and defence, and to a hero's soldiers; eresearch.csv
    /// holds the same numbers.
    /// </summary>
    public static int StrengthAt(int level) => Buildings.LevelOf(BuildingIdx.Lab, level) * 2;
    public static int SoldiersAt(int level) => Buildings.LevelOf(BuildingIdx.Lab, level) * 5;

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var researches = written.Rows<VoGdResearch>("eresearch.csv").OrderBy(r => r.idx).ToArray();
        int[] levels = [.. Enumerable.Range(0, Pace.MaxLevel + 1)];
        yield return ("eresearchdevelopexploit.csv", Sheet.Of(levels.Select(level => new VoGdResearchDevelopExploit
        {
            idx = level + 1, Level = level, Research = [.. researches.Select(research => Price(research, level))],
        })));
        yield return ("eresearchdeveloptime.csv", Sheet.Of(levels.Select(level => new VoGdResearchDevelopTime
        {
            idx = level + 1, Level = level,
            Research = [.. researches.Select(research => (int)Math.Ceiling(Pace.MinutesAt(Laboratory(research, level)) * 0.08))],
        })));

        int Price(VoGdResearch research, int level)
        {
            var laboratory = Laboratory(research, level);
            var steps = researches.Where(r => r.BuildingLevel <= laboratory).Sum(r => 1.0 / r.BuildingLevelPN);
            return Math.Max(Curve.Round(Pace.ExploitADay(laboratory) * Pace.DaysAt(laboratory) * Thrift[laboratory] / steps), 20);
        }
    }

    /// <summary>The laboratory level that the next level of a research asks for.</summary>
    static int Laboratory(VoGdResearch research, int level) =>
        Math.Min(Math.Max((level + 1) * research.BuildingLevelPN, research.BuildingLevel), Pace.MaxLevel);
}
