/*
 * Exercises DataFolder, Preferences and CredentialStore on real files. The constructor points the
 * static DataFolder.Path at a new temporary folder before each test, and Dispose clears that
 * folder away and puts the old path back. Several tests assign the path to itself: the setter acts
 * on that too, lifting write protection and making the stores read the files again, so it stands
 * for a restart of the game. Tests that need a callback from CredentialStore.Open run a Headless
 * game until it has come.
 */
using System.Text;

namespace Tamberlow.Engine.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the path from
    /// before the test.
    /// </summary>
    readonly string _before = DataFolder.Path;

    public StorageTests() => DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-test-").FullName;

    public void Dispose()
    {
        // Finish writes settings to the folder, so it has to come before the deletion; the path
        // goes back last because the deletion still reads it.
        Preferences.Finish();
        Directory.Delete(DataFolder.Path, recursive: true);
        DataFolder.Path = _before;
    }

    /// <summary>
    /// The second name goes one folder down and two up, so a check of its beginning alone would let
    /// it pass. The third must be refused on Linux too, where a backslash is an ordinary letter of
    /// a file name.
    /// </summary>
    [Theory]
    [InlineData("../outside")]
    [InlineData("a/../../outside")]
    [InlineData("..\\outside")]
    public void No_name_leads_out_of_the_folder(string name) => Assert.Throws<ArgumentException>(() => DataFolder.Write(name, "x"));

    [Fact]
    public void A_write_that_was_cut_off_leaves_the_old_file_and_the_next_one_works()
    {
        DataFolder.Write("saves/one", "old");
        // Stands for a write that stopped halfway: reading has to ignore the neighbour ending in
        // .new, and the next write has to succeed although it is there.
        File.WriteAllText(DataFolder.Resolve("saves/one.new"), "ha");
        Assert.Equal("old", DataFolder.ReadText("saves/one"));

        DataFolder.Write("saves/one", "new");
        Assert.Equal("new", DataFolder.ReadText("saves/one"));
        Assert.Equal(["one"], DataFolder.Files("saves"));
    }

    [Fact]
    public void Files_move_over_others_and_folders_go_with_all_they_hold()
    {
        DataFolder.Write("a/one", "1");
        DataFolder.Write("b/one", "2");
        DataFolder.Move("a/one", "b/one");
        Assert.Equal("1", DataFolder.ReadText("b/one"));

        DataFolder.Delete("b");
        DataFolder.Delete("never there");
        Assert.False(DataFolder.Exists("b"));
    }

    [Fact]
    public void A_folder_that_came_from_a_disk_that_can_only_be_read_can_be_written()
    {
        DataFolder.Write("server/copies/one", "old");
        var file = new FileInfo(DataFolder.Resolve("server/copies/one")) { IsReadOnly = true };
        // On Unix this takes the right to write from the folder itself, so that no file in it
        // could be made or replaced until the assignment of the path lifts it.
        file.Directory!.Attributes |= FileAttributes.ReadOnly;
        DataFolder.Path = DataFolder.Path;
        // FileInfo keeps the attributes it has once read; without this the check could see old
        // ones.
        file.Refresh();
        Assert.False(file.IsReadOnly);
        DataFolder.Write("server/copies/one", "new");
    }

    [Fact]
    public void Credentials_are_unreadable_for_others_and_in_the_file()
    {
        CredentialStore.Set("login", "under the laurel");
        foreach (var file in DataFolder.Files())
        {
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(DataFolder.Resolve(file)));
            // Latin-1 turns every byte into one character, so even encrypted bytes can be searched
            // for the word without a decoding error.
            Assert.DoesNotContain("laurel", Encoding.Latin1.GetString(DataFolder.Read(file)!), StringComparison.Ordinal);
        }
        DataFolder.Path = DataFolder.Path;
        Assert.Equal("under the laurel", CredentialStore.Get("login"));
    }

    [Fact]
    public void Whoever_opens_the_credentials_again_learns_what_another_window_has_changed()
    {
        CredentialStore.Set("login", "under the olive tree");
        // The bytes of the first secret, written back over the second, look like a save by another
        // window. Open has to read them instead of trusting what is in memory.
        var others = DataFolder.Read("credentials")!;
        CredentialStore.Set("login", "under the laurel");
        DataFolder.Write("credentials", others);

        using var game = new Headless();
        var isOpen = false;
        CredentialStore.Open(_ => isOpen = true);
        game.Await(() => isOpen);
        Assert.Equal("under the olive tree", CredentialStore.Get("login"));
    }

    [Fact]
    public void A_secret_that_another_window_has_given_up_is_saved_anew()
    {
        CredentialStore.Set("login", "under the laurel");
        foreach (var file in (string[])["credentials", "credentials.copy"])
            DataFolder.Delete(file);
        // The value equals the one in memory, yet it has to be written: a store that skipped
        // unchanged values would have nothing left after the path is set again.
        CredentialStore.Set("login", "under the laurel");
        DataFolder.Path = DataFolder.Path;
        Assert.Equal("under the laurel", CredentialStore.Get("login"));
    }

    /// <summary>A key ring of the desktop that its owner can lock; it keeps each key in a file.</summary>
    const string KeyRing = """
        #!/bin/sh
        dir=$(dirname "$0")
        [ -e "$dir/locked" ] && exit 1
        for place; do :; done
        if [ "$1" = store ]; then cat > "$dir/key-$place"; else cat "$dir/key-$place"; fi
        """;

    [Fact]
    public void A_key_ring_that_is_locked_today_changes_nothing_for_tomorrow()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var ring = Directory.CreateTempSubdirectory("tamberlow-ring-");
        var program = Path.Combine(ring.FullName, "secret-tool");
        var locked = Path.Combine(ring.FullName, "locked");
        // The script takes its last argument as the name of the key, files it beside itself as
        // key-name, and fails with exit code 1 as long as a file called locked lies there.
        File.WriteAllText(program, KeyRing);
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var path = Environment.GetEnvironmentVariable("PATH");
        var bus = Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS");
        // The ring's folder comes first, so this secret-tool is found before an installed one; the
        // rest stays because the script itself needs cat and dirname.
        Environment.SetEnvironmentVariable("PATH", $"{ring.FullName}:{path}");
        Environment.SetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS", "here");
        try
        {
            Assert.True(CredentialStore.Set("login", "under the laurel"));
            Assert.Single(ring.GetFiles("key-*"));

            File.WriteAllText(locked, "");
            DataFolder.Path = DataFolder.Path;
            Assert.Equal("", CredentialStore.Get("login"));
            // While the ring is locked nothing may be replaced: a new secret or key saved now
            // would destroy the old one, which has to be readable again after the unlocking below.
            Assert.False(CredentialStore.Set("login", "under the olive tree"));
            Assert.Null(CredentialStore.GetOrMake("login", () => "a new one"));

            File.Delete(locked);
            using var game = new Headless();
            var isReadable = false;
            CredentialStore.Open(now => isReadable = now);
            game.Await(() => isReadable);
            Assert.Equal("under the laurel", CredentialStore.Get("login"));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
            Environment.SetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS", bus);
            ring.Delete(recursive: true);
        }
    }

    [Fact]
    public void A_window_leaves_alone_what_another_one_has_set()
    {
        Preferences.Set("volume", 1);
        Preferences.Finish();
        // Plays the other window by adding a setting to the file. The next Set has to merge with
        // it: 2 comes from this window and 22 from the file.
        var others = DataFolder.ReadText("preferences.json")!.Replace("\"volume\":1", "\"volume\":1,\"language\":22", StringComparison.Ordinal);
        DataFolder.Write("preferences.json", others);
        Preferences.Set("volume", 2);
        DataFolder.Path = DataFolder.Path;
        Assert.Equal((2, 22), (Preferences.GetInt("volume"), Preferences.GetInt("language")));
    }

    [Fact]
    public void A_damaged_file_of_settings_is_mended_from_its_copy()
    {
        Preferences.Set("volume", 7);
        Preferences.Finish();
        // No text, a missing table, a bare null and no JSON at all. The copy has to outlast every
        // round, since 7 is expected after each.
        foreach (var damage in (string[])["", "{\"Ints\":null}", "null", "Dear diary"])
        {
            DataFolder.Write("preferences.json", damage);
            DataFolder.Path = DataFolder.Path;
            Assert.Equal(7, Preferences.GetInt("volume"));
        }
    }

    [Fact]
    public void A_folder_that_takes_no_files_costs_one_message_and_the_game_goes_on()
    {
        File.WriteAllText(DataFolder.Resolve("file"), "");
        var folder = DataFolder.Path;
        var lines = new List<string>();
        Action<LogLevel, string> listen = (_, line) => lines.Add(line);
        Log.Written += listen;
        try
        {
            // A plain file stands where a folder is needed, so this path cannot be created on any
            // system.
            DataFolder.Path = Path.Combine(folder, "file", "below a file");
            Preferences.Set("volume", 3);
            Assert.Equal(3, Preferences.GetInt("volume"));
            Assert.Single(lines);
        }
        finally
        {
            Log.Written -= listen;
            Preferences.Finish();
            // Directory.Delete throws if the folder does not exist, so DataFolder.Path must by now
            // name a real folder instead of the impossible one.
            Directory.Delete(DataFolder.Path, recursive: true);
            DataFolder.Path = folder;
        }
    }
}
