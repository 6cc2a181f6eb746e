using System.Diagnostics;
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.Kit;

namespace Tamberlow.Benchmarks;

/// <summary>
/// Ends the server's process again and again while a player sends commands. What the server had accepted must be there
/// when it runs again.
/// </summary>
static class KillLoop
{
    const int PushOptions = 38, AtOnce = 4;

    public static async Task<int> RunAsync(int times)
    {
        Assets.Open(App.FindFolder("packs")!);
        GameDataManager.GetInstance().Load(TableSource.Packs);
        var worlds = await Task.WhenAll(Enumerable.Range(0, AtOnce).Select(_ => RunWorldAsync(times / AtOnce)));
        var lost = worlds.Sum(world => world.Lost);
        Console.WriteLine($"{times} times ended within {2 * worlds.Sum(world => world.Commands)} commands, {lost} times something was lost");
        return lost == 0 ? 0 : 1;
    }

    /// <summary>One world that is interrupted so many times; returns how often it had lost something.</summary>
    static async Task<(int Lost, int Commands)> RunWorldAsync(int times)
    {
        var folder = Directory.CreateTempSubdirectory("tamberlow-kill-").FullName;
        var (lost, accepted) = (0, new Dictionary<string, int>());
        for (var i = 0; i < times; i++)
        {
            using var server = Start(folder);
            try
            {
                var (game, snapshot) = await BareGame.JoinAsync(await FindAsync(folder), "Livia");
                lost += Compare(accepted, snapshot) ? 0 : 1;
                _ = EndSoonAsync(server);
                await PlayAsync(game, accepted);
            }
            finally
            {
                server.Kill();
                await server.WaitForExitAsync();
            }
        }
        Directory.Delete(folder, recursive: true);
        return (lost, accepted["Counter"]);
    }

    /// <summary>Plays until the connection breaks, and keeps what the server has said yes to.</summary>
    static async Task PlayAsync(BareGame game, Dictionary<string, int> accepted)
    {
        await using var _ = game;
        try
        {
            for (var counter = accepted.GetValueOrDefault("Counter"); ;)
            {
                var answer = await Errands.RunAsync(game);
                if (answer.Name == "BUILDING_UPGRADE")
                    accepted[$"Building{answer.Body.GetInt("B1")}"] = answer.Body.GetInt("B2");
                accepted["Counter"] = (await game.AskAsync("OPTION", "Player.OPTION", new() { { "P1", ++counter } })).GetInt("P1");
            }
        }
        catch (Exception error) when (error is IOException or WireException)
        {
            // The server is gone.
        }
    }

    /// <summary>The last command may have been done without its answer coming through, so there can be more than expected, never less.</summary>
    static bool Compare(Dictionary<string, int> accepted, NetObject snapshot)
    {
        var counter = snapshot.GetObject("OwnerPlayer").GetInts("PI")[PushOptions];
        var isWhole = accepted.All(entry => (entry.Key == "Counter" ? counter : snapshot.GetObject("OwnerBuilding").GetInt(entry.Key)) >= entry.Value);
        if (!isWhole)
            Console.WriteLine($"Lost: counter {counter}, expected {string.Join(", ", accepted)}");
        return isWhole;
    }

    static async Task EndSoonAsync(Process server)
    {
        await Task.Delay(Random.Shared.Next(500));
        server.Kill();
    }

    static Process Start(string folder)
    {
        File.Delete(Path.Combine(folder, Platform.LocalServer.AddressFile));
        var program = Path.Combine(AppContext.BaseDirectory, "Tamberlow.Server.dll");
        return Process.Start(new ProcessStartInfo("dotnet", [program, folder]) { RedirectStandardOutput = true })!;
    }

    static async Task<ServerAddresses> FindAsync(string folder)
    {
        var path = Path.Combine(folder, Platform.LocalServer.AddressFile);
        while (!File.Exists(path))
            await Task.Delay(20);
        return ServerAddresses.Read(path);
    }
}
