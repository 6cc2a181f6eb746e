/*
 * Damages, swaps or ages the world's database file and checks what a restarted server makes of it;
 * other tests jam saving, set the clock wrong or run Store alone. InitializeAsync starts a server
 * and gives Livia 12,345 coins, the number that most assertions look for afterwards. The usual
 * path is CoinAfterAsync: it hands an action to RestartAsync, joins again as Livia and reads her
 * coins from the snapshot. Sql, Scratch and Read work on the file directly, past the server. One
 * test needs no damage: it fingerprints the stored types, so that a changed format cannot keep its
 * old version number.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Microsoft.Data.Sqlite;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>What happens to the world's file, and to the computer's clock, happens to no city.</summary>
public sealed class WorldFileTests : IAsyncLifetime
{
    /// <summary>
    /// Building numbers count from one but the Buildings list from zero, hence the CityHall - 1
    /// below.
    /// </summary>
    const int CityHall = 1;

    readonly TestServer _test = new();

    public async Task InitializeAsync()
    {
        await _test.InitializeAsync();
        // The "sum" case searches the stored JSON for the digits 12345, so this amount can't
        // change without that case and the assertions.
        await using var game = await _test.JoinAsync("Livia", player => player[Coin] = 12_345);
    }

    public Task DisposeAsync() => _test.DisposeAsync();

    string WorldFile => Path.Combine(_test.Folder, "world.db");

    /// <summary>
    /// Reads the coins from what a joining client is sent, so the value has passed through the
    /// server's own loading. Index 14 of "PI" has to stay the place of Coin.
    /// </summary>
    async Task<int> CoinAfterAsync(Action damage)
    {
        await _test.RestartAsync(damage);
        var (game, snapshot) = await BareGame.JoinAsync(_test.Server.Addresses, "Livia");
        await using var _ = game;
        return snapshot.GetObject("OwnerPlayer").GetInts("PI")[14];
    }

    void Sql(string command, string? file = null)
    {
        // Without pooling the file is let go as soon as the connection is disposed. A pooled
        // connection would keep it open while tests delete or replace it.
        using var connection = new SqliteConnection($"Data Source={file ?? WorldFile};Pooling=False");
        connection.Open();
        using var run = connection.CreateCommand();
        run.CommandText = command;
        run.ExecuteNonQuery();
    }

    void Scratch()
    {
        var bytes = File.ReadAllBytes(WorldFile);
        // Overwrites bytes 5000 to 7999 and keeps the length. The SQLite header at the start stays
        // whole, so the file still looks like a database. A file shorter than 8000 bytes would
        // make AsSpan throw.
        bytes.AsSpan(5000, 3000).Fill(0x5a);
        File.WriteAllBytes(WorldFile, bytes);
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("empty")]
    [InlineData("cut")]
    [InlineData("garbage")]
    [InlineData("scratched")]
    [InlineData("row")]
    [InlineData("sum")]
    [InlineData("type")]
    [InlineData("copy")]
    public async Task No_damage_to_a_file_costs_anything(string damage) => Assert.Equal(12_345, await CoinAfterAsync(() =>
    {
        var bytes = File.ReadAllBytes(WorldFile);
        switch (damage)
        {
            case "gone": File.Delete(WorldFile); break;
            case "empty": File.WriteAllBytes(WorldFile, []); break;
            case "cut": File.WriteAllBytes(WorldFile, bytes[..(bytes.Length / 3)]); break;
            case "garbage": File.WriteAllText(WorldFile, "Dear diary"); break;
            case "scratched": Scratch(); break;
            // There is no WHERE, so every row gets JSON that breaks off, inside a database that is
            // sound in itself.
            case "row": Sql("UPDATE rows SET json = '{\"Name\":'"); break;
            // The row stays readable JSON and only its amount changes, to 99999, so parsing can't
            // notice it; the untouched sum column can. The casts are there because replace works
            // on text while the column holds a blob.
            case "sum": Sql("UPDATE rows SET json = CAST(replace(CAST(json AS TEXT), '12345', '99999') AS BLOB)"); break;
            // Valid JSON that yields no object at all, which a check for parse errors alone would
            // let through.
            case "type": Sql("UPDATE rows SET json = 'null' WHERE kind = 'Player'"); break;
            // Here the world is whole and a copy is broken. Order compares names as text, so Last
            // is the highest number as long as all names have equally many digits.
            case "copy": File.WriteAllText(Directory.GetFiles(Path.Combine(_test.Folder, "copies"), "*.db").Order().Last(), "Dear diary"); break;
        }
    }));

    [Fact]
    public async Task A_row_that_nothing_can_read_stops_nobody_else_and_keeps_its_id()
    {
        double id = 0;
        await _test.ChangeAsync("Livia", player => id = player.Id);
        await _test.RestartAsync(() =>
        {
            // With the copies gone there is nothing to restore the row from, so the server has to
            // start with it unreadable.
            Directory.Delete(Path.Combine(_test.Folder, "copies"), recursive: true);
            Sql($"UPDATE rows SET json = '[]' WHERE kind = 'Player' AND id = {id}");
        });
        await using var game = await _test.JoinAsync("Marcia");
        // The unreadable row still occupies its id. If it were skipped when ids are counted,
        // Marcia could be given Livia's.
        Assert.Equal(id + 1, game.Player);
        await game.AskAsync("PLAYER_HOME", "Player.HOME");
        Assert.Equal("ERROR_WORLD_DAMAGED", (await game.HearAsync("ERROR")).Body.GetText("Message"));
    }

    [Fact]
    public async Task What_cannot_be_saved_has_not_happened_and_says_why()
    {
        await using var game = await _test.JoinAsync("Livia");
        // Valens signs up while saving still works and enters only after it has stopped, which
        // tests a different moment from Newcomer, who can't even sign in.
        await using var late = await BareGame.SignUpAsync(_test.Server.Addresses, "Valens");
        var before = await _test.DescribeAsync("Livia");
        // The triggers make SQLite abort each insert and update on rows, while the server keeps
        // running and can still read.
        foreach (var action in (string[])["INSERT", "UPDATE"]) // as on a full disk
            Sql($"CREATE TRIGGER full_{action} BEFORE {action} ON rows BEGIN SELECT RAISE(ABORT, 'the disk is full'); END");
        Assert.Equal("ERROR_WORLD_NOT_SAVED", await game.BeRefusedAsync("Player.MESSAGE", new() { { "P1", "Mind the step." } }));
        // The refused change has to be gone from memory too, not just from the file; otherwise the
        // two would drift apart.
        Assert.Equal(before, await _test.DescribeAsync("Livia"));
        var refused = await Assert.ThrowsAsync<HttpRequestException>(() => new BareGame(_test.Server.Addresses, "Newcomer").SignInAsync());
        Assert.Equal(System.Net.HttpStatusCode.InsufficientStorage, refused.StatusCode);
        await Assert.ThrowsAsync<IOException>(late.EnterAsync);
        Assert.Contains(late.News, news => news.Name == LossReason.Unsaved);

        // The same message as before must now succeed without a restart, so one failed save may
        // not leave the server stuck.
        Sql("DROP TRIGGER full_INSERT; DROP TRIGGER full_UPDATE");
        await game.AskAsync("PLAYER_MESSAGE", "Player.MESSAGE", new() { { "P1", "Mind the step." } });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task What_is_damaged_while_the_server_runs_is_mended_by_the_next_one(bool isWorld)
    {
        var file = isWorld ? WorldFile : Directory.GetFiles(Path.Combine(_test.Folder, "copies"), "*.db").Order().Last();
        // Fills the file with zeros over its whole length. The server has it open, so the stream
        // must share both reading and writing.
        using (var taken = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            taken.Write(new byte[taken.Length]);
        // Holds the last amount whose change came back without an error. If coin 4 fails, accepted
        // is 3 and 3 must survive the restart; if the first one fails, it stays 0 and the original
        // 12,345 is expected.
        var accepted = 0;
        try
        {
            for (var coin = 1; coin < 50; coin++)
            {
                await _test.ChangeAsync("Livia", player => player[Coin] = coin);
                accepted = coin;
            }
        }
        catch (SqliteException)
        {
            // The server ends by itself after such a failure. Restarting has to wait for that, and
            // a server still running after 20 seconds fails the test.
            await _test.Server.Ended.WaitAsync(TimeSpan.FromSeconds(20)); // it could not save anything any more
        }
        Assert.Equal(accepted > 0 ? accepted : 12_345, await CoinAfterAsync(() => { }));
    }

    /// <summary>A killed server leaves a log beside the world, which would write itself into whatever takes the world's place.</summary>
    [Fact]
    public async Task A_copy_that_is_put_in_the_worlds_place_is_the_world_from_then_on()
    {
        await _test.RestartAsync();
        await _test.ChangeAsync("Livia", player => player[Coin] = 99);
        // The log holds the change to 99. SQLite normally removes it when the last connection
        // closes, so it is read while the server runs and put back later, as a killed server would
        // leave it.
        using var log = new MemoryStream();
        using (var running = new FileStream(WorldFile + "-wal", FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
            await running.CopyToAsync(log);
        Assert.Equal(12_345, await CoinAfterAsync(() =>
        {
            File.WriteAllBytes(WorldFile + "-wal", log.ToArray());
            File.Copy(Path.Combine(_test.Folder, "copies", "1.db"), WorldFile, overwrite: true);
        }));
        // A second restart without damage shows that the outcome was written down and not merely
        // loaded once.
        Assert.Equal(12_345, await CoinAfterAsync(() => { }));
    }

    /// <summary>Its player has played here before, and what he did then has left copies that were saved more often.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // he has taken his world from here to there, and forgotten to bring it back once
    public async Task A_world_from_another_computer_is_no_damaged_one(bool isFromHere)
    {
        var moved = Path.Combine(_test.Folder, "moved.db");
        var other = new TestServer();
        if (isFromHere)
        {
            // The other server must find this file before its InitializeAsync runs, so that it
            // carries on the same world instead of founding its own.
            await _test.RestartAsync(() => File.Copy(WorldFile, Path.Combine(other.Folder, "world.db")));
            other.Clock.Pass(TimeSpan.FromDays(1));
        }
        await other.InitializeAsync();
        await (await other.JoinAsync("Livia", player => player[Coin] = 99)).DisposeAsync();
        await other.RestartAsync(() => File.Copy(Path.Combine(other.Folder, "world.db"), moved));
        await other.DisposeAsync();
        // Twenty saves leave 19 coins here, in a world saved more often than the moved one.
        // Choosing by the number of saves would bring back 19 instead of 99.
        for (var coin = 0; coin < 20; coin++)
            await _test.ChangeAsync("Livia", player => player[Coin] = coin);
        Assert.Equal(99, await CoinAfterAsync(() => File.Copy(moved, WorldFile, overwrite: true)));
        Assert.Equal(99, await CoinAfterAsync(() => { }));
        Assert.NotEmpty(Directory.GetFiles(Path.Combine(_test.Folder, "earlier-1"))); // the city that was here is not lost
    }

    [Fact]
    public async Task Of_a_world_that_is_damaged_with_all_its_copies_everything_is_kept_and_the_game_learns_where()
    {
        // The names are gathered before the restart, because afterwards the folder also holds the
        // files of the new world.
        var files = Directory.GetFiles(_test.Folder, "*.db", SearchOption.AllDirectories);
        await _test.RestartAsync(() => Array.ForEach(files, file => File.WriteAllText(file, "Dear diary")));
        Assert.Null(_test.Server.World.FindPlayer("Livia"));
        Assert.Equal(files.Select(Path.GetFileName).Order(), Directory.GetFiles(_test.Server.Addresses.Ruins!).Select(Path.GetFileName).Order());
        // An ordinary restart clears Ruins, so the loss is reported by the one start that found
        // it.
        await _test.RestartAsync();
        Assert.Null(_test.Server.Addresses.Ruins);
    }

    [Fact]
    public void A_few_copies_are_kept()
    {
        var folder = Path.Combine(_test.Folder, "another");
        // Each start adds a copy under the next number and the five newest remain: after eight
        // starts, 4 to 8.
        for (var start = 0; start < 8; start++)
            new Store(folder).Dispose();
        Assert.Equal(["4.db", "5.db", "6.db", "7.db", "8.db"], Directory.GetFiles(Path.Combine(folder, "copies"), "*.db").Select(Path.GetFileName).Order());
    }

    /// <summary>On a full disk half a copy would take the last room, which the world needs.</summary>
    [Fact]
    public void A_copy_that_cannot_be_finished_leaves_nothing_behind()
    {
        var folder = Path.Combine(_test.Folder, "another");
        // A folder occupies the name of the first copy, so the copy can't be put there. GetFiles
        // doesn't list folders, so it would show only a leftover part. The constructor must not
        // throw either.
        Directory.CreateDirectory(Path.Combine(folder, "copies", "1.db")); // in its place
        new Store(folder).Dispose();
        Assert.Empty(Directory.GetFiles(Path.Combine(folder, "copies")));
    }

    /// <summary>As the first version of the game has left it: no sums, no copies, and a clock that was wrong for a while.</summary>
    [Fact]
    public async Task The_world_of_an_older_game_is_brought_forward()
    {
        var coin = await CoinAfterAsync(() =>
        {
            Directory.Delete(Path.Combine(_test.Folder, "copies"), recursive: true);
            Sql("ALTER TABLE rows DROP COLUMN sum; DROP TABLE state; PRAGMA user_version = 0");
            // Prosperity is brought to a smaller scale on the way: 4100 becomes the 205 asserted
            // below, a twentieth.
            Sql("UPDATE rows SET json = CAST(json_set(CAST(json AS TEXT), '$.Prosperity', 4100) AS BLOB) WHERE kind = 'Town' AND id = 9");
            var row = JsonNode.Parse(Read("Livia"))!;
            row["Buildings"] = new JsonArray(5, 4);
            // Select makes a new node for each zero, since a JsonNode can have only one parent.
            row["Research"] = new JsonArray([.. Enumerable.Repeat(0, 500).Select(level => JsonValue.Create(level))]);
            // The countdown ends a minute after the time in HalfHour, both eight years ahead of
            // the test clock. It has to be moved back with the clock and then raise the first
            // building from 5 to 6.
            row["Countdowns"] =
                new JsonArray(new JsonObject { ["Id"] = 7, ["Type"] = "Build", ["Ends"] = Milliseconds(years: 8) + 60_000, ["Subject"] = 1, ["Value"] = 6 });
            row["Today"] = null;
            row["QuietUntil"] = Milliseconds(years: 1); // bought time was a bare number
            row["HalfHour"] = Milliseconds(years: 8) / 1_800_000;
            // Quotes are doubled because the JSON stands inside an SQL literal.
            Sql($"UPDATE rows SET json = CAST('{row.ToJsonString().Replace("'", "''", StringComparison.Ordinal)}' AS BLOB) WHERE kind = 'Player' AND CAST(json AS TEXT) LIKE '%Livia%'");
        });
        Assert.Equal(12_345, coin);
        Assert.Equal(205, _test.Server.World.Towns.Find(9)!.Prosperity);
        // Rounding to half hours can hide up to 30 minutes, and the building needs one more, which
        // makes 31.
        await _test.PassAsync(TimeSpan.FromMinutes(31)); // the old file tells the time by half hours
        var buildings = JsonNode.Parse(await _test.DescribeAsync("Livia"))!["Buildings"]!.AsArray();
        // The two stored levels survive, the first one raised, and the list is filled up to the
        // full number of kinds.
        Assert.Equal((6, 4, Data.DaoGdBuilding.Kinds), ((int)buildings[0]!, (int)buildings[1]!, buildings.Count));
        Assert.True(File.Exists(BeforeUpdate));
    }

    string BeforeUpdate => Path.Combine(_test.Folder, "copies", "before-update.db");

    /// <summary>
    /// Counts from the test's clock at the moment of the call, so the result moves when a test
    /// passes time.
    /// </summary>
    long Milliseconds(int years) => _test.Clock.GetUtcNow().AddYears(years).ToUnixTimeMilliseconds();

    string Read(string name)
    {
        using var connection = new SqliteConnection($"Data Source={WorldFile};Pooling=False");
        connection.Open();
        using var find = connection.CreateCommand();
        // Matches the name anywhere in the JSON and returns the first hit, so it should occur in
        // one player's row only.
        find.CommandText = $"SELECT CAST(json AS TEXT) FROM rows WHERE kind = 'Player' AND CAST(json AS TEXT) LIKE '%{name}%'";
        return (string)find.ExecuteScalar()!;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Before_an_update_changes_a_world_it_is_kept_as_it_was(bool isDamaged)
    {
        await _test.RestartAsync(() =>
        {
            // The copies get version 7 as well, so a world restored from one of them is just as
            // old. Scratch comes last because SQLite might refuse to work on a damaged file.
            foreach (var file in Directory.GetFiles(_test.Folder, "*.db", SearchOption.AllDirectories))
                Sql("PRAGMA user_version = 7", file);
            if (isDamaged)
                Scratch();
        });
        // Read-only mode fails on a missing file instead of creating an empty one.
        using var connection = new SqliteConnection($"Data Source={BeforeUpdate};Mode=ReadOnly;Pooling=False");
        connection.Open();
        using var look = connection.CreateCommand();
        // Joins version and check result into one text: 7 and "ok" give "7ok". In the damaged case
        // too, the file that is kept must be sound.
        look.CommandText = "SELECT user_version || quick_check FROM pragma_user_version, pragma_quick_check";
        Assert.Equal("7ok", look.ExecuteScalar());
    }

    [Fact]
    public async Task The_world_of_a_newer_game_is_left_alone()
    {
        await Assert.ThrowsAsync<NewerWorldException>(() => _test.RestartAsync(() => Sql("PRAGMA user_version = 99")));
        // With an acceptable version the same file must start again, which it could not if the
        // refusal had spoiled it.
        Sql("PRAGMA user_version = 1");
        await _test.InitializeAsync();
    }

    [Fact]
    public void Every_change_of_what_is_kept_has_a_version_of_its_own()
    {
        using var connection = new SqliteConnection($"Data Source={WorldFile};Pooling=False");
        connection.Open();
        using var version = connection.CreateCommand();
        version.CommandText = "PRAGMA user_version";
        // Sorted by ordinal, so neither the order of reflection nor the computer's culture changes
        // the checksum.
        var parts = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var row in typeof(Row).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Row))))
            Describe(row, parts);
        var kept = $"version {version.ExecuteScalar()}: {System.IO.Hashing.Crc32.HashToUInt32(Encoding.UTF8.GetBytes(string.Join('\n', parts))):x}";
        const string Known = "version 9: 961eb681";
        // If the version still matches but the checksum doesn't, the format changed without a
        // step, and the first message asks for one. Once the version has risen, the second gives
        // the text to put into Known.
        Assert.True(kept == Known, kept.Split(':')[0] == Known.Split(':')[0]
            ? "An older game would lose what is new. Add a step to WorldVersions, an empty one if old worlds need no change."
            : $"Write \"{kept}\" here.");
    }

    /// <summary>Lists what a type brings into the file: its properties, by the names that they have there, and the names of its values.</summary>
    static void Describe(Type type, SortedSet<string> parts)
    {
        // Goes through type arguments and array elements before the namespace check, so that a
        // list from the framework still leads to the game's own types inside it.
        foreach (var part in type.GetGenericArguments().Append(type.GetElementType()).OfType<Type>())
            Describe(part, parts);
        // Add returns false for a type already listed, which also ends the recursion where types
        // refer to each other.
        if (type.Namespace?.StartsWith(nameof(Tamberlow), StringComparison.Ordinal) != true || !parts.Add(type.Name))
            return;
        if (type.IsEnum)
            parts.UnionWith(Enum.GetNames(type).Select(name => $"{type.Name}.{name}"));
        else
            foreach (var property in type.GetProperties()
                .Where(property => property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0))
            {
                // The name in the file counts: renaming a property while its JSON name stays
                // leaves the checksum alone.
                var name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? property.Name;
                parts.Add($"{type.Name}.{name} {property.PropertyType.Name}");
                Describe(property.PropertyType, parts);
            }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_clock_that_was_wrong_for_a_while_blocks_no_city(bool isRestarted)
    {
        // About 8.2 years ahead. All that is set up next takes its times from this wrong clock.
        _test.Clock.Pass(TimeSpan.FromDays(3000));
        await using var game = await _test.JoinAsync("Livia", player =>
        {
            player.Buildings[CityHall - 1] = 8;
            player[Coin] = 50_000;
            player[MilitaryCommand] = 10;
            player.Said.Add(new(Enums.ChatType.All, _test.Server.World.Milliseconds));
            player.Buildings[(int)Enums.BuildingIdx.TrainingSchool1 - 1] = 1;
            player.NextDraft = _test.Server.World.Milliseconds + 60_000;
            player.Arena.Begin(ArenaRanking.SeasonOf(_test.Server.World));
        });
        await game.AskAsync("HERO_SCOUTLIST", "Hero.SCOUTLIST", new() { { "H1", false } });
        // W3 is the upgrade's length in seconds, kept to check later that the building takes just
        // that long by the corrected clock.
        var wait = (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", new() { { "B1", CityHall }, { "B2", -1.0 } })).GetObject("B7").GetInt("W3");

        _test.Clock.Pass(TimeSpan.FromDays(-3000));
        if (isRestarted)
            await _test.RestartAsync();
        await _test.PassAsync(TimeSpan.Zero);
        var numbers = Numbers(JsonNode.Parse(await _test.DescribeAsync("Livia"))!).ToList();
        // Looks for leftover times in milliseconds, half hours and days. A time from the wrong
        // clock lies some 8.2 years ahead, inside the window of one to nine years. Days are
        // counted from year 1, so 719,162, the day number of 1970, is added.
        foreach (var (unit, first) in ((long, int)[])[(1, 0), (World.HalfHourLength, 0), (86_400_000, DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber)])
            Assert.DoesNotContain(numbers, number => number > Milliseconds(years: 1) / unit + first && number < Milliseconds(years: 9) / unit + first);
        // The correction may touch times only; an ordinary number like this 10 has to stay.
        Assert.Contains("\"MilitaryCommand\":10", await _test.DescribeAsync("Livia"), StringComparison.Ordinal);
        await _test.PassAsync(TimeSpan.FromSeconds(wait + 1));
        Assert.StartsWith("[9,", JsonNode.Parse(await _test.DescribeAsync("Livia"))!["Buildings"]!.ToJsonString(), StringComparison.Ordinal);
    }

    /// <summary>
    /// Walks the whole tree and yields its numbers. Times inside strings are not seen, and a JSON
    /// null arrives as a C# null, so it is passed over before the recursion.
    /// </summary>
    static IEnumerable<double> Numbers(JsonNode json) => json switch
    {
        JsonObject entries => entries.SelectMany(entry => entry.Value is null ? [] : Numbers(entry.Value)),
        JsonArray list => list.SelectMany(part => part is null ? [] : Numbers(part)),
        JsonValue value when value.GetValueKind() == JsonValueKind.Number => [value.GetValue<double>()],
        _ => [],
    };
}
