namespace Tamberlow.Benchmarks;

/// <summary>
/// Ends the server's process again and again, while it starts or while a player sends commands, and now and then takes one of
/// its files away. What the server had accepted must be there when it runs again.
/// </summary>
static class KillLoop
{
    const int AtOnce = 4, LongestStart = 1500, LongestPlay = 500;

    public static async Task<int> RunAsync(int times)
    {
        Assets.Open(Installation.FindFolder("packs")!);
        Tables.Load(TableSource.Packs);
        var worlds = await Task.WhenAll(Enumerable.Range(0, AtOnce).Select(_ => RunWorldAsync(times / AtOnce)));
        var losses = worlds.Sum(world => world.Losses);
        var commands = worlds.Sum(world => world.Counter);
        Console.WriteLine($"{times} times ended within {2 * commands} commands, {losses} times something was lost");
        return losses == 0 ? 0 : 1;
    }

    /// <summary>One world that is interrupted so many times.</summary>
    static async Task<Accepted> RunWorldAsync(int times)
    {
        var folder = Directory.CreateTempSubdirectory("tamberlow-kill-").FullName;
        var accepted = new Accepted();
        for (var i = 0; i < times; i++)
        {
            await using (var server = new ServerProcess(folder))
                if (Random.Shared.Next(4) == 0)
                    await server.EndAfterAsync(Random.Shared.Next(LongestStart));
                else
                {
                    var (game, snapshot) = await BareGame.JoinAsync(await server.FindAsync(), "Livia");
                    accepted.Check(snapshot);
                    _ = server.EndAfterAsync(Random.Shared.Next(LongestPlay));
                    await accepted.PlayAsync(game);
                }
            if (Random.Shared.Next(5) == 0 && Directory.GetFiles(folder) is { Length: > 0 } files)
                File.Delete(files[Random.Shared.Next(files.Length)]);
        }
        Directory.Delete(folder, recursive: true);
        return accepted;
    }
}
