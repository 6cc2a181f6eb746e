using System.Globalization;

namespace Tamberlow.Simulation;

/// <summary>What it costs to leave an activity alone: the same player in the same worlds, with everything and without one thing after another.</summary>
public static class ActivityReport
{
    const int Neighbours = 16, Threads = 4, FirstWorld = 7, Week = 7;

    /// <summary>By the names of the steward's methods.</summary>
    static readonly (string Name, string[] Acts)[] Activities =
    [
        ("nothing", []), ("hiring", ["Hire"]), ("awakening", ["Awaken", "CallForOthers"]), ("gems", ["SetGem"]),
        ("equipment", ["Dress"]), ("the smith", ["Enhance"]), ("practice", ["Practise"]),
        ("formations", ["Ponder"]), ("research", ["Study"]), ("banquets", ["HoldBanquet"]),
        ("raids", ["Raid"]), ("colonies", ["VisitColonies", "FightInColonies"]),
        ("trade", ["LetIn", "SendCaravan", "SendMerchant", "Bargain"]), ("gold", ["Gold"]),
    ];

    /// <param name="names">only these, beside what everything together brings; all if there are none</param>
    /// <param name="worlds">so many months of each, for chance makes some cities of difference in one</param>
    public static void Write(TextWriter writer, Habit habit, int days, string[] names, int worlds)
    {
        writer.WriteLine($"{habit.Name}, {days} days\nwithout      cities  level  after a week  lords who joined");
        var chosen = Activities.Where(activity => names.Length == 0 || activity.Acts.Length == 0 || names.Contains(activity.Name));
        var plays = chosen.SelectMany(activity => Enumerable.Range(FirstWorld, worlds).Select(seed => (activity, seed)))
            .AsParallel().AsOrdered().WithDegreeOfParallelism(Threads).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(play =>
            {
                using Simulation simulation = new(habit with { Shuns = play.activity.Acts }, Neighbours, seed: play.seed);
                var evenings = simulation.Play(days).ToList();
                return (play.activity.Name, Early: evenings[Math.Min(Week, days) - 1].Cities, Evening: evenings[^1], simulation.Steward.Lords);
            });
        foreach (var months in plays.AsSequential().Chunk(worlds))
            writer.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{months[0].Name,-12} {months.Average(play => play.Evening.Cities),6:0.0} {months.Average(play => play.Evening.Level),6:0.0} {months.Average(play => play.Early),13:0.0} {months.Average(play => play.Lords),17:0.0}  {string.Join(' ', months.Select(play => play.Evening.Cities))}"));
    }
}
