using System.Globalization;

namespace Tamberlow.Simulation;

/// <summary>What it costs to leave an activity alone: the same player in the same worlds, with everything and without one thing after another.</summary>
public static class ActivityReport
{
    const int Neighbours = 16, Threads = 4;

    static readonly int[] Worlds = [7, 8];

    /// <summary>By the names of the steward's methods.</summary>
    static readonly (string Name, string[] Acts)[] Activities =
    [
        ("nothing", []), ("hiring", ["Hire"]), ("awakening", ["Awaken", "CallForOthers"]), ("gems", ["SetGem"]), ("equipment", ["Dress"]), ("the smith", ["Enhance"]), ("practice", ["Practise"]),
        ("formations", ["Ponder"]), ("research", ["Study"]), ("banquets", ["HoldBanquet"]), ("raids", ["Raid"]), ("colonies", ["FightInColonies"]),
        ("trade", ["LetIn", "SendCaravan", "SendMerchant", "Bargain"]), ("gold", ["Gold"]),
    ];

    public static void Write(TextWriter writer, Habit habit, int days)
    {
        writer.WriteLine($"{habit.Name}, {days} days\nwithout      cities  level");
        var plays = Activities.SelectMany(activity => Worlds.Select(seed => (activity, seed))).AsParallel().AsOrdered().WithDegreeOfParallelism(Threads).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(play =>
            {
                using Simulation simulation = new(habit with { Shuns = play.activity.Acts }, Neighbours, seed: play.seed);
                return (play.activity.Name, Evening: simulation.Play(days).ToList()[^1]);
            });
        foreach (var worlds in plays.AsSequential().Chunk(Worlds.Length))
            writer.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{worlds[0].Name,-12} {worlds.Average(play => play.Evening.Cities),6:0.0} {worlds.Average(play => play.Evening.Level),6:0.0}  {string.Join(' ', worlds.Select(play => play.Evening.Cities))}"));
    }
}
