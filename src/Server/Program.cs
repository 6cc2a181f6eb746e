/*
 * Runs one server for one world folder: finds the content, claims the folder, starts the
 * GameServer, announces its addresses there and waits until it ends. The exit code is a ServerEnd,
 * which tells the caller why it stopped.
 */
using Microsoft.Data.Sqlite;
using Tamberlow.Server;

// Tamberlow.Server [folder] [--until-unused]
var isGames = args.Contains("--until-unused");
try
{
    if (Installation.FindFolder("packs") is not { } packs || TableSource.Pack(packs) is not { } tables)
    {
        Log.Error("The game's content is missing. \"dotnet run --project tools/Packer\" makes it anew in the folder packs.");
        return (int)ServerEnd.ContentMissing;
    }
    var folder = ServerFolder.Open(args.FirstOrDefault(arg => arg[0] != '-') ?? DataFolder.Resolve("server"));
    // Usings end in reverse order, so the claim is let go only after the server has closed its
    // store.
    using var claim = await ServerFolder.ClaimAsync(folder);
    if (claim is null)
    {
        Log.Info($"Another server has {folder} already.");
        return (int)ServerEnd.FolderTaken;
    }
    await using var server = await GameServer.StartAsync(new(folder, tables, packs) { EndsUnused = isGames });
    ServerFolder.Announce(folder, server.Addresses with { Program = Installation.Describe(packs) });
    if (!isGames) // which finds it by itself
        Log.Info($"The server is at {server.Addresses.AssetServer} and {server.Addresses.GameServer}:{server.Addresses.GamePort}, its world in {folder}.");
    await server.Ended;
    // Has to happen while the claim is still held, or it could delete the addresses that a next
    // server has just announced.
    ServerFolder.Withdraw(folder);
    return (int)ServerEnd.Done;
}
catch (Exception error)
{
    Log.Error($"The server has to end: {error}");
    return (int)(error switch
    {
        NewerWorldException => ServerEnd.WorldIsNewer,
        IOException or UnauthorizedAccessException or SqliteException => ServerEnd.CannotSave,
        TableException => ServerEnd.ContentMissing,
        _ => ServerEnd.Broken,
    });
}
