/*
 * Plays one simulation day by day, writes a line for each day with play, and then the summaries
 * that need the whole run. Write collects the days; WriteCurrencies cuts them into spans that end
 * at the stops and averages the ledgers within each.
 */
using System.Globalization;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>Thirty days in tables: how far somebody comes, and where each currency comes from and goes.</summary>
public static class MonthReport
{
    const int Month = 30, Neighbours = 16, MostSources = 9;

    /// <summary>
    /// Must rise, because each pair of neighbours bounds a span. Stops after the end of the run are
    /// left out: 30 days use 2, 5, 10, 20 and 30.
    /// </summary>
    static readonly int[] Stops = [2, 5, 10, 20, 30, 40, 60, 90, 120, 180];

    /// <summary>What the line of each day tells; its words stand behind them.</summary>
    static readonly (string Name, Func<SimulatedDay, double> Of)[] Columns =
    [
        ("day", day => day.Day), ("level", day => day.Level), ("title", day => day.Title), ("cities", day => day.Cities), ("goals", day => day.Goals),
        ("story", day => day.Story), ("loyal", day => day.Loyalty), ("odds", day => day.Odds), ("match", day => day.Match),
        ("next door", day => day.Neighbours), ("smaller", day => day.Smaller), ("fame", day => day.Rank), ("choices", day => day.Choices),
        ("minutes", day => day.Minutes), ("idle", day => day.Idle), ("no army", day => day.Unarmed),
        ("full bank", day => day.FullBank), ("full store", day => day.FullStore), ("empty", day => day.EmptyStore),
    ];

    /// <param name="begin">what else the player is given at first</param>
    /// <param name="seed">the number of the world; chance makes another month of each</param>
    public static void Write(TextWriter writer, Habit habit, Action<Player>? begin = null, int length = Month, int seed = 7)
    {
        using Simulation simulation = new(habit, Neighbours, begin, seed);
        // The names also set the widths, as each number below is padded to the length of its
        // column's name.
        writer.WriteLine($"\n{habit.Name}\n{string.Join("  ", Columns.Select(column => column.Name))}  next in the story, and what is new");
        List<SimulatedDay> days = [];
        foreach (var day in simulation.Play(length))
        {
            // Days without play are kept too, although they get no line: the stops find a day by
            // its place, day 5 at index 4.
            days.Add(day);
            if (day.Minutes > 0)
                writer.WriteLine($"{string.Join("  ", Columns.Select(column => $"{column.Of(day):0}".PadLeft(column.Name.Length)))}  {string.Join(", ", day.News.Prepend(day.Next))}");
        }
        // Comes after the loop, since the steward's state is that of the last day played.
        writer.WriteLine(simulation.Steward.Describe());
        WriteCurrencies(writer, days);
        foreach (var stop in Stops.Where(stop => stop <= days.Count))
            writer.WriteLine($"missions could ask for on day {stop}: {string.Join(", ", days[stop - 1].Deeds.Where(deed => deed.Value > 0).Select(deed => $"{deed.Key} {deed.Value}"))}");
        foreach (var (refusal, count) in simulation.Steward.Refusals.OrderByDescending(refusal => refusal.Value))
            writer.WriteLine($"refused {count} times: {refusal}");
        writer.WriteLine(
            $"done: {string.Join(", ", simulation.Steward.Asked.OrderByDescending(asked => asked.Value).Select(asked => $"{asked.Key} {asked.Value}"))}");
    }

    /// <summary>Income, spending and stock at some days, and the greatest sources and uses.</summary>
    static void WriteCurrencies(TextWriter writer, List<SimulatedDay> days)
    {
        var stops = Array.FindAll(Stops, stop => stop <= days.Count);
        writer.WriteLine($"{"a day until day",-14}{string.Concat(stops.Select(stop => $"{stop,12}      stock"))}");
        // The place of the name is also used for Stock, so both must have the same order.
        foreach (var (i, name) in Ledger.Names.Index())
        {
            writer.Write($"{name,-14}");
            // The spans are 0 to 2, 2 to 5 and so on; days[2..5] holds days 3, 4 and 5. The stock
            // shown is that of the span's last day.
            foreach (var (from, to) in stops.Prepend(0).Zip(stops))
            {
                var part = days[from..to];
                writer.Write($"{Short(part.Average(day => day.Ledger.Income(name))),7} -{Short(part.Average(day => day.Ledger.Spending(name))),-6}{Short(days[to - 1].Stock[i]),9}");
            }
            // The sign is part of the key, so what a source brings and what it takes over the
            // whole run are listed apart, ranked by size whatever the sign.
            var sources = days.SelectMany(day => day.Ledger.Of(name)).GroupBy(entry => (entry.Source, entry.Amount > 0))
                .Select(source => (source.Key.Source, Amount: source.Sum(entry => entry.Amount))).OrderByDescending(source => Math.Abs(source.Amount));
            writer.WriteLine($"   {string.Join(", ", sources.Take(MostSources).Select(source => $"{source.Source} {Short(source.Amount)}"))}");
        }
    }

    /// <summary>
    /// The size is judged without the sign, so losses are shortened like gains: -25400 becomes
    /// -25k, 2500000 becomes 2500k, and 12.34 becomes 12.3.
    /// </summary>
    static string Short(double amount) => Math.Abs(amount) switch
    {
        >= 10_000_000 => (amount / 1_000_000).ToString("0", CultureInfo.InvariantCulture) + "M",
        >= 10_000 => (amount / 1000).ToString("0", CultureInfo.InvariantCulture) + "k",
        >= 100 => amount.ToString("0", CultureInfo.InvariantCulture),
        _ => amount.ToString("0.#", CultureInfo.InvariantCulture),
    };
}
