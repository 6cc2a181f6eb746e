/*
 * Plays several evenings for each level and number of players, and writes a line for each player.
 * An IslesEvening is over once it is constructed, so the private Write only reads results; it sets
 * the Ledger count from before the battles against one taken now.
 */
using System.Globalization;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>Evenings on the summer isles at some levels, alone and with others: who wins, and what it brings.</summary>
public static class IslesReport
{
    /// <summary>
    /// The number of an evening is also its seed.
    /// </summary>
    const int Evenings = 3;

    static readonly int[] Levels = [30, 45, 60, 90];

    public static void Write(TextWriter writer)
    {
        writer.WriteLine("level nation  attacks won  attacked held  plunders   coins  share   food exploit  soldiers  points at nine  changes");
        foreach (var level in Levels)
            for (var players = 1; players <= Nations.Count; players++)
                for (var seed = 0; seed < Evenings; seed++)
                {
                    using IslesEvening evening = new(level, players, seed);
                    Write(writer, level, evening);
                }
    }

    static void Write(TextWriter writer, int level, IslesEvening evening)
    {
        // Looked up by name, so that the order in Ledger may change; First throws if the name is
        // gone.
        var food = Ledger.Names.Index().First(thing => thing.Item == "food").Index;
        var exploit = Ledger.Names.Index().First(thing => thing.Item == "exploit").Index;
        // Both lists are in the order of the stewards, so Zip pairs each with its own count.
        foreach (var (steward, before) in evening.Stewards.Zip(evening.Before))
        {
            var diary = steward.Isles;
            var player = steward.Player;
            var after = Ledger.Count(steward.Player);
            // The cast keeps the fraction, which whole numbers would cut to 0.
            var full = (double)player.Heroes.Sum(hero => hero.Soldiers) / player.Heroes.Sum(hero => hero.MaxSoldiers(evening.World, player));
            writer.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{level,5} {player.Country,6}  {diary.Attacks,7} {diary.Victories,3}  {diary.Defences,8} {diary.Held,4}  {diary.Plunders,8} {diary.Coins,7} {evening.ShareOf(player),6} {after[food] - before[food],6} {after[exploit] - before[exploit],7}  {full,8:0%}  {string.Join(' ', Enumerable.Range(1, Nations.Count).Select(evening.Isles!.WorthOf)),14}  {string.Join(' ', evening.Changes)}"));
        }
        foreach (var refusal in evening.Stewards.SelectMany(steward => steward.Refusals))
            writer.WriteLine($"refused {refusal.Value} times: {refusal.Key}");
        evening.Faults.ForEach(writer.WriteLine);
        // Shows each evening as soon as it is done.
        writer.Flush();
    }
}
