using System.Text;

namespace Tamberlow.Engine.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    readonly string _before = DataFolder.Path;

    public StorageTests() => DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-test-").FullName;

    public void Dispose()
    {
        Directory.Delete(DataFolder.Path, recursive: true);
        DataFolder.Path = _before;
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("a/../../outside")]
    [InlineData("..\\outside")]
    public void No_name_leads_out_of_the_folder(string name) => Assert.Throws<ArgumentException>(() => DataFolder.Write(name, "x"));

    [Fact]
    public void A_write_that_was_cut_off_leaves_the_old_file_and_the_next_one_works()
    {
        DataFolder.Write("saves/one", "old");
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
    public void Credentials_are_unreadable_for_others_and_in_the_file()
    {
        CredentialStore.Set("login", "under the laurel");
        foreach (var file in DataFolder.Files())
        {
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(DataFolder.Resolve(file)));
            Assert.DoesNotContain("laurel", Encoding.Latin1.GetString(DataFolder.Read(file)!), StringComparison.Ordinal);
        }
        DataFolder.Path = DataFolder.Path;
        Assert.Equal("under the laurel", CredentialStore.Get("login"));
    }

    [Fact]
    public void A_folder_that_takes_no_files_costs_one_message_and_the_game_goes_on()
    {
        File.WriteAllText(DataFolder.Resolve("file"), "");
        var (folder, lines) = (DataFolder.Path, new List<string>());
        Action<LogLevel, string> listen = (_, line) => lines.Add(line);
        Log.Written += listen;
        try
        {
            DataFolder.Path = Path.Combine(folder, "file", "below a file");
            Preferences.Set("volume", 3);
            Assert.Equal(3, Preferences.GetInt("volume"));
            Assert.Single(lines);
        }
        finally
        {
            Log.Written -= listen;
            Directory.Delete(DataFolder.Path, recursive: true);
            DataFolder.Path = folder;
        }
    }
}
