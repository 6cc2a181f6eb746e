using Tamberlow.Server;

// Tamberlow.Server [folder] [--until-unused]
if (App.FindFolder("packs") is not { } packs || !Assets.Open(packs))
{
    Log.Error("The game's content is missing. \"dotnet run --project tools/Packer\" makes it anew in the folder packs.");
    return 1;
}
var folder = Directory.CreateDirectory(args.FirstOrDefault(arg => arg[0] != '-') ?? DataFolder.Resolve("server")).FullName;
using var world = await ServerFolder.ClaimAsync(folder);
if (world is null)
{
    Log.Info($"Another server has {folder} already.");
    return 2;
}
await using var server = await GameServer.StartAsync(new(folder, TableSource.Packs, packs) { EndsUnused = args.Contains("--until-unused") });
ServerFolder.Announce(folder, server.Addresses);
Log.Info($"The server is at {server.Addresses.AssetServer} and {server.Addresses.GameServer}:{server.Addresses.GamePort}, its world in {folder}.");
await server.Ended;
ServerFolder.Withdraw(folder);
return 0;
