/*
 * Runs a server within this process and drives its clock by hand, so that a day passes as fast as
 * the processor allows. Start-up, restart and memory are measured first, while nobody has joined;
 * then one player joins and stays while the seconds pass one by one.
 */
using System.Diagnostics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>What a thousand people whom the computer plays cost while somebody is there: a day of which each second is lived.</summary>
sealed class NeighbourCost : IFigure
{
    const int Seconds = 24 * 60 * 60;

    public void Measure() => MeasureAsync().GetAwaiter().GetResult();

    static async Task MeasureAsync()
    {
        // Taken before the server exists, so the later difference is what the server holds after
        // its restart.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var test = new TestServer { Neighbours = 16, AreNeighboursActive = true };
        var start = Stopwatch.GetTimestamp();
        await test.InitializeAsync();
        Figure.Print("neighbours_new_world_ms", Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        start = Stopwatch.GetTimestamp();
        await test.RestartAsync();
        Figure.Print("neighbours_old_world_ms", Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        Figure.Print("neighbours_mb", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6);
        await using (var game = (await BareGame.JoinAsync(test.Server.Addresses, "Livia")).Game)
        {
            // One second passes uncounted, which keeps the first work after joining out of the
            // figures.
            await test.PassAsync(TimeSpan.FromSeconds(1));
            var worked = Process.GetCurrentProcess().TotalProcessorTime;
            var longest = 0.0;
            for (var second = 0; second < Seconds; second++)
            {
                var began = Stopwatch.GetTimestamp();
                await test.PassAsync(TimeSpan.FromSeconds(1));
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            }
            // Processor time of the whole process, over all threads, per second of the played day:
            // 86.4 seconds of work for 86,400 would print 0.1.
            Figure.Print("neighbours_core_percent", 100 * (Process.GetCurrentProcess().TotalProcessorTime - worked).TotalSeconds / Seconds);
            Figure.Print("neighbours_longest_second_ms", longest);
        }
        await test.DisposeAsync();
    }
}
