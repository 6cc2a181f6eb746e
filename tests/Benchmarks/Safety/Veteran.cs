using System.Diagnostics;
using Tamberlow.Server;

namespace Tamberlow.Benchmarks;

/// <summary>
/// Somebody who has played for months, on this computer and in its world: every door is open, half of the campaign is beaten,
/// and on an evening of war the guild fights for a harbour.
/// </summary>
static class Veteran
{
    public const string Order = "veteran";

    const string Guest = "guest", Key = "secret";
    const int Level = 60, Riches = 1_000_000, Comrades = 4;

    /// <summary>Makes one for a player who has no city yet, in a process of its own, before a server runs.</summary>
    public static void Settle(string player)
    {
        using var settling = Process.Start(Environment.ProcessPath!, [Order, player]);
        settling.WaitForExit();
    }

    public static async Task<int> SettleAsync(string player)
    {
        var folder = DataFolder.Resolve("server");
        DataFolder.CreatePrivate(folder);
        if (player.Length > 0 && !LocalServer.PlayAs(player))
            return 2;
        if (CredentialStore.Get(Guest).Length > 0)
            return 0;
        using var claim = FileLock.Try(Path.Combine(folder, "world.lock"));
        if (claim is null)
            return 1;
        Assets.Open(Installation.FindFolder("packs")!);
        var name = player.Length > 0 ? player : "Valens";
        await using var server = await GameServer.StartAsync(new(folder, TableSource.Packs));
        await using var game = await BareGame.SignUpAsync(server.Addresses, name, Key);
        await server.Queue.Do(() =>
            server.World.Change(() => Gifts.Hand(server.World, server.World.Touch(server.World.FindPlayer(name)!), veteran => Provide(server.World, veteran))));
        return CredentialStore.Set(Guest, $"{name} {Key}") ? 0 : 1;
    }

    static void Provide(World world, Player player)
    {
        player.Country = 1;
        player.Tutorials = -1;
        player.OpenAllDoors(world, Level, Riches);
        player[AllResourceType.MilitaryCommand] = 100;
        var armies = Tables.GetAllBattleArmayData();
        player.Beaten.UnionWith(armies.Take(armies.Count / 2).Select(army => army.idx));
        foreach (var comrade in world.Players.Where(other => other.IsComputer && other.Country == player.Country && other.Guild == 0).Take(Comrades).ToList())
            world.Touch(comrade).Guild = player.Guild;
        world.Touch(world.Harbours.First(harbour => harbour.HasPlace)).Challengers.Add(player.Guild);
    }
}
