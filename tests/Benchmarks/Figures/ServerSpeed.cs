/*
 * Starts a server in this process, lets 50 players join and plays all of them at once. Each player
 * runs 200 errands one after the other and returns its waits, which are merged and sorted for the
 * two percentiles. The temporary folder is deleted only after the server is disposed.
 */
using System.Diagnostics;
using Tamberlow.Server;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>How long fifty players wait for their answers, who send far more than people can.</summary>
sealed class ServerSpeed : IFigure
{
    const int Players = 50, Errands = 200;

    public void Measure() => MeasureAsync().GetAwaiter().GetResult();

    static async Task MeasureAsync()
    {
        var folder = Directory.CreateTempSubdirectory("tamberlow-load-").FullName;
        await using (var server = await GameServer.StartAsync(new(folder, Sheets.Book.Open(Path.Combine(Installation.FindFolder("content")!, "Data")))))
        {
            var games = await Task.WhenAll(Enumerable.Range(1, Players).Select(number => BareGame.JoinAsync(server.Addresses, $"Player {number}")));
            var times = (await Task.WhenAll(games.Select(joined => PlayAsync(joined.Game)))).SelectMany(waits => waits).Order().ToArray();
            // Of 10,000 sorted waits, index 5000 is the median, and index 9900 leaves 99 slower
            // ones above it.
            Figure.Print("server_p50_ms", times[times.Length / 2]);
            Figure.Print("server_p99_ms", times[times.Length * 99 / 100]);
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task<List<double>> PlayAsync(BareGame game)
    {
        await using var _ = game;
        List<double> waits = [];
        for (var i = 0; i < Errands; i++)
        {
            await Task.Delay(Random.Shared.Next(100));
            // Taken after the pause, so that only the errand counts.
            var start = Stopwatch.GetTimestamp();
            await Benchmarks.Errands.RunAsync(game);
            waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return waits;
    }
}
