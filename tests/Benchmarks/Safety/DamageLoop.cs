/*
 * Damages random files in a data folder shared by the game's side and a server process, and checks
 * that the player still reaches the same city. Each pass starts a server, signs in with the stored
 * key or else claims the city by its name, compares the snapshot with what was accepted, and plays
 * on. Even passes damage a file during play, odd ones after the server has been disposed. The next
 * pass then shows whether anything was lost.
 */
namespace Tamberlow.Benchmarks;

/// <summary>
/// A player's computer on which one file after the other is damaged, the game's as well as the server's. Each time the player
/// must find the way home, by the key or by choosing the city, and nothing may be missing there.
/// </summary>
static class DamageLoop
{
    const string Guest = "guest", Name = "Livia";

    public static async Task<int> RunAsync(int times)
    {
        Assets.Open(Installation.FindFolder("packs")!);
        Tables.Load(TableSource.Packs);
        DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-damage-").FullName;
        var accepted = new Accepted();
        var choices = 0;
        // Runs once more than times, so that the damage of pass times - 1 is still followed by a
        // check.
        for (var i = 0; i <= times; i++)
        {
            await using (var server = new ServerProcess(DataFolder.Resolve("server")))
            {
                var addresses = await server.FindAsync();
                Preferences.Set("volume", i);
                var home = new BareGame(addresses, "", "");
                // The account and key are stored as one text with a space between them. If damage
                // leaves anything but two parts, the empty credentials stay in use and the sign-in
                // decides what follows.
                if (CredentialStore.Get(Guest).Split(' ') is [var account, var key])
                    home = new BareGame(addresses, account, key);
                // After the first pass signing in is not enough: an account without a character is
                // not the player's home either.
                if (await home.SignInAsync() != 1 || (home.Character.Count == 0 && i > 0))
                {
                    home = i == 0 ? await BeginAsync(addresses) : await ChooseAsync(addresses);
                    // Counts the founding of the city in the first pass too, which the report
                    // takes off again.
                    choices++;
                }
                accepted.Check(await home.EnterAsync());
                // Not awaited, so that the file is struck while the commands below are running.
                if (i % 2 == 0)
                    _ = DamageSoonAsync();
                await accepted.PlayAsync(home, commands: 20);
            }
            if (i % 2 == 1)
                Damage();
            DataFolder.Path = DataFolder.Path; // the game starts anew
        }
        Console.WriteLine($"{times} files damaged within {2 * accepted.Counter} commands, {choices - 1} times the city was chosen, {accepted.Losses} times something was lost");
        Directory.Delete(DataFolder.Path, recursive: true);
        return accepted.Losses == 0 ? 0 : 1;
    }

    static async Task<BareGame> BeginAsync(Core.ServerAddresses server)
    {
        // The same two words as in the sign-in below, stored so that the next pass can split them
        // again.
        CredentialStore.Set(Guest, "first secret");
        var game = new BareGame(server, "first", "secret");
        await game.SignInAsync();
        await game.CreateAsync(Name);
        return game;
    }

    /// <summary>Does what the choice of cities does for a player.</summary>
    static async Task<BareGame> ChooseAsync(Core.ServerAddresses server)
    {
        // Single throws unless exactly one city bears the name, so a vanished or doubled city ends
        // the run.
        var city = Json.Read<List<LocalCity>>(await BareGame.Http.GetStringAsync($"{server.AssetServer}/cities"))!.Single(city => city.Name == Name);
        // The player makes up a new key and posts it for the city; the answer is the account that
        // belongs to it.
        var key = Guid.NewGuid().ToString("N");
        using var answer = await BareGame.Http.PostAsync($"{server.AssetServer}/cities/{city.Player}", new StringContent(key));
        var account = await answer.Content.ReadAsStringAsync();
        var isReady = new TaskCompletionSource();
        CredentialStore.BeginAnewIfLocked(isReady.SetResult);
        // Nothing else drives the loop here, so it is stepped by hand until the callback has come.
        // Only then are the new credentials stored.
        while (!isReady.Task.IsCompleted)
            Loop.Advance(Loop.FixedStep);
        CredentialStore.Set(Guest, $"{account} {key}");
        var game = new BareGame(server, account, key);
        await game.SignInAsync();
        return game;
    }

    /// <summary>While the server uses its files.</summary>
    static async Task DamageSoonAsync()
    {
        await Task.Delay(Random.Shared.Next(50));
        Damage();
    }

    static void Damage()
    {
        // Searches all folders below the data path, so every file there has the same chance of
        // being hit.
        var files = Directory.GetFiles(DataFolder.Path, "*", SearchOption.AllDirectories);
        var file = files[Random.Shared.Next(files.Length)];
        var bytes = File.ReadAllBytes(file);
        switch (Random.Shared.Next(5))
        {
            case 0: File.Delete(file); break;
            case 1: File.WriteAllBytes(file, []); break;
            // The upper bound is exclusive, hence the + 1: a file of 4 bytes keeps 0 to 4 of them.
            case 2: File.WriteAllBytes(file, bytes[..Random.Shared.Next(bytes.Length + 1)]); break;
            case 3: File.WriteAllText(file, "Dear diary"); break;
            // An empty file has no byte to overwrite and is left as it is; otherwise one random
            // byte is drawn anew.
            case 4 when bytes.Length > 0:
                Random.Shared.NextBytes(bytes.AsSpan(Random.Shared.Next(bytes.Length))[..1]);
                File.WriteAllBytes(file, bytes);
                break;
        }
    }
}
