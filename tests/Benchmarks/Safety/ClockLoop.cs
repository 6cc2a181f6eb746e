/*
 * Moves a manual clock by random jumps while one player keeps coming back to the same world. Each
 * pass jumps, restarts the server half of the time, joins, checks the snapshot against what was
 * accepted before, and then plays 20 rounds. Accepted carries the expectations from pass to pass,
 * so the check must come before the new commands. The result is 0 only if nothing was lost or
 * blocked.
 */
using Tamberlow.Server;

namespace Tamberlow.Benchmarks;

/// <summary>
/// A computer whose clock is wrong again and again, while the server runs or while it does not. Whatever the player has begun
/// must end in its time, and what the server had accepted must be there.
/// </summary>
static class ClockLoop
{
    const int LongestWork = 24 * 60 * 60;

    /// <summary>
    /// From 36 seconds to 3000 days.
    /// </summary>
    static readonly TimeSpan[] Jumps = [.. new[] { 0.01, 0.5, 3, 24, 24 * 30, 24 * 365, 24 * 3000 }.Select(TimeSpan.FromHours)];

    public static async Task<int> RunAsync(int times)
    {
        var folder = Directory.CreateTempSubdirectory("tamberlow-clock-").FullName;
        var tables = Sheets.Book.Open(Path.Combine(Installation.FindFolder("content")!, "Data"));
        var clock = new ManualTime(DateTimeOffset.UtcNow);
        var accepted = new Accepted();
        var blocked = 0;
        var ahead = TimeSpan.Zero;
        var server = await GameServer.StartAsync(new(folder, tables) { Clock = clock });
        for (var i = 0; i < times; i++)
        {
            // While the clock is ahead, every second jump on average takes back the whole sum.
            // Otherwise a length is drawn, and Next(2) * 2 - 1 makes it go back (-1) or forward
            // (1).
            var jump = ahead > TimeSpan.Zero && Random.Shared.Next(2) == 0 ? -ahead : Jumps[Random.Shared.Next(Jumps.Length)] * (Random.Shared.Next(2) * 2 - 1);
            ahead += jump;
            clock.SetUtc(clock.GetUtcNow() + jump);
            if (Random.Shared.Next(2) == 0)
            {
                // The old server is disposed before the new one opens the same folder.
                await server.DisposeAsync();
                server = await GameServer.StartAsync(new(folder, tables) { Clock = clock });
            }
            var (game, snapshot) = await BareGame.JoinAsync(server.Addresses, "Livia");
            accepted.Check(snapshot);
            // A pass counts once, however many waits lie outside 0 to 86,400.
            if (snapshot.GetArray("OwnerWaittingTime").Objects.Any(wait => wait.GetInt("W3") is < 0 or > LongestWork))
                blocked++;
            await accepted.PlayAsync(game, commands: 20);
            clock.Advance(TimeSpan.FromMinutes(1));
        }
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        // Each round sends an errand and a counting command, hence twice the counter.
        Console.WriteLine($"{times} times the clock was wrong within {2 * accepted.Counter} commands, {blocked} times something was blocked, {accepted.Losses} times something was lost");
        return accepted.Losses + blocked == 0 ? 0 : 1;
    }
}
