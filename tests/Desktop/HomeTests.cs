/*
 * Starts the game again and again on one computer while its files, keys, folders or server are in
 * some kind of trouble, and checks that a guest gets back to the same city or is told why not.
 * Most tests found a city, dispose the game, do the damage and come back, comparing the player's
 * number or name before and after. The sign-in may lead straight to the start panel or to a choice
 * of cities, and the helpers allow for both. The last tests run the server and several windows as
 * processes of their own.
 */
using System.Diagnostics;
using System.Reflection;

namespace Tamberlow.Desktop.Tests;

/// <summary>Whatever happens to the game's own files, a guest finds the way home.</summary>
public sealed class HomeTests : IClassFixture<TestServer>, IDisposable
{
    readonly OwnComputer _computer = new();
    readonly TestServer _test;
    /// <summary>
    /// Disposed after each test without a check for null, so each test has to set it, even one that
    /// only starts other processes.
    /// </summary>
    Headless _game = null!;

    public HomeTests(TestServer test) => _test = test;

    public void Dispose()
    {
        // The game goes first, while the computer it runs on is still there.
        _game.Dispose();
        _computer.Dispose();
    }

    /// <summary>Starts the game as a player would, up to the city or the choice of a name.</summary>
    void ComeBack()
    {
        _test.Announce();
        _game = Beginning.Start(new GuestAccount());
        SignIn("StartPanel");
    }

    /// <summary>Until this is shown, or the choice of a city.</summary>
    void SignIn(string shown)
    {
        // Either panel may come first. Guest is tapped only on a login panel whose button is
        // enabled; if the start panel is already there, nothing needs a tap.
        _game.Await(() => _game.IsShown("LoginPanel") || _game.IsShown("StartPanel"));
        if (_game.IsShown("LoginPanel") && _game.Find<UI.UILabelButton>("Guest").isEnabled)
            _game.Tap("Guest");
        _game.Await(() => _game.IsShown(shown) || _game.IsShown("CityChoicePopup"));
    }

    double Found(string name)
    {
        ComeBack();
        return Begin(name);
    }

    double Begin(string name)
    {
        // Takes the new city where there is a choice, since this server may already hold cities
        // from the other tests of the class.
        if (_game.IsShown("CityChoicePopup"))
            _game.Tap("New");
        _game.Await(() => _game.IsShown("StartPanel"));
        _game.Tap("Start");
        _game.TakeOffice(name);
        // The number is what later tells the same city from another one of the same name.
        return User.Player.GetOwnerPlayerID();
    }

    void Choose(string name)
    {
        _game.Run(seconds: 0.1);
        // Takes the first button with this name, so a test that chooses needs a name that no other
        // test gives.
        _game.Tap(_game.Find("CityChoicePopup").GetAllBelow<UI.VBtnCity>().First(button => button.Info!.Name == name).Object);
        _game.Tap("Enter");
        _game.Await(() => _game.IsShown("StartPanel"));
    }

    [Theory]
    [InlineData("preferences.json*")]
    [InlineData("credentials")]
    [InlineData("credentials*")]
    [InlineData("credentials.key*")]
    [InlineData("*")]
    public void A_player_whose_files_are_damaged_goes_on_in_the_same_city(string files)
    {
        // The tests share one server, so each row needs a name of its own: "credentials" gives
        // Livia011, "credentials*" Livia112 and "*" Livia11.
        var name = $"Livia{files.Count(letter => letter == '*')}{files.Length}";
        var player = Found(name);
        _game.Dispose();
        Preferences.Finish();
        // "credentials" matches that file alone, "credentials*" its key file as well, and "*"
        // whatever lies directly in the folder; subfolders are left as they are.
        foreach (var file in Directory.GetFiles(DataFolder.Path, files))
            File.WriteAllText(file, "Dear diary");
        // The path stays the same; what counts is that its setter runs between the damage and the
        // next start.
        DataFolder.Path = DataFolder.Path;

        ComeBack();
        if (_game.IsShown("CityChoicePopup"))
            Choose(name);
        Assert.Equal(name, _game.TextOf("Player"));
        _game.EnterCity();
        Assert.Equal(player, User.Player.GetOwnerPlayerID());
    }

    /// <summary>As two windows have left it that were open before the first sign-in.</summary>
    [Fact]
    public void A_name_with_another_accounts_key_is_mended_by_a_choice()
    {
        Found("Octavia");
        _game.Dispose();
        // The entry is an account and its key with a space between. The first part is kept and
        // only the key replaced, so "a k" becomes "a ANOTHERKEY".
        CredentialStore.Set("guest", $"{CredentialStore.Get("guest").Split(' ')[0]} ANOTHERKEY");
        ComeBack();
        _game.Await(() => _game.IsShown("CityChoicePopup"));
        Choose("Octavia");
        Assert.Equal("Octavia", _game.TextOf("Player"));
    }

    /// <summary>Its player has brought it from another computer, and left the keys there.</summary>
    [Fact]
    public async Task In_a_world_that_knows_no_key_of_this_computer_the_player_chooses_his_city()
    {
        Found("Cornelia");
        _game.Dispose();
        var world = _test.Server.World;
        // Runs on the server's own queue, since the server is still up. The list is copied first
        // because removing accounts while walking through them would break the loop.
        await _test.Server.Queue.Do(() => world.Change(() => world.Accounts.ToList().ForEach(world.Remove)));
        ComeBack();
        _game.Await(() => _game.IsShown("CityChoicePopup"));
        Choose("Cornelia");
        Assert.Equal("Cornelia", _game.TextOf("Player"));
    }

    [Fact]
    public void The_account_of_an_older_game_is_the_same_one()
    {
        var player = Found("Antonia");
        _game.Dispose();
        var account = CredentialStore.Get("guest").Split(' ');
        // Lays the entry out the older way: the account goes to the preferences, and the key is
        // left alone in the credentials.
        Preferences.Set("guest", account[0]);
        CredentialStore.Set("guest", account[1]);
        ComeBack();
        _game.EnterCity();
        Assert.Equal(player, User.Player.GetOwnerPlayerID());
    }

    /// <summary>A full disk is the same to the game as a file that stands in the folder's place.</summary>
    [Fact]
    public void Without_a_place_to_save_no_city_is_begun_until_there_is_one()
    {
        using var texts = new KeyTexts("ERROR_CANNOT_SAVE");
        var folder = DataFolder.Path;
        var taken = DataFolder.Resolve("taken");
        // No folder can be made where a file of the same name stands, so saving there has to fail.
        File.WriteAllText(taken, "");
        DataFolder.Path = taken;
        _game = Beginning.Start(new GuestAccount());
        _game.Await(() => _game.IsShown("VMMsgPopup"));
        _game.Run(seconds: 0.1);
        Assert.Equal("ERROR_CANNOT_SAVE", _game.TextOf("VMMsgPopup/Contents/TextArea").Split('\n')[0]);

        File.Delete(taken);
        // The server's addresses are written before Okbtn is tapped, because the new attempt looks
        // for them in this folder.
        Directory.CreateDirectory(Path.Combine(taken, "server"));
        File.WriteAllText(Path.Combine(taken, "server", ServerAddresses.FileName), Json.Write(_test.Server.Addresses));
        _game.Tap("Okbtn");
        _game.Await(() => _game.IsShown("LoginPanel"));
        Assert.Equal(taken, DataFolder.Path);
        DataFolder.Path = folder;
    }

    [Fact]
    public void A_second_player_whose_folder_was_closed_comes_to_the_server_of_the_first()
    {
        using var texts = new KeyTexts("ERROR_CANNOT_SAVE");
        var folder = DataFolder.Path;
        var own = DataFolder.Resolve("players/Valens");
        _test.Announce();
        // An empty file takes the place of the player's folder. Once it is deleted below, the
        // second attempt can make the folder.
        DataFolder.Write("players/Valens", "");
        try
        {
            LocalServer.PlayAs("Valens");
            _game = Beginning.Start(new GuestAccount());
            _game.Await(() => _game.IsShown("VMMsgPopup"));
            _game.Run(seconds: 0.1);
            File.Delete(own);
            _game.Tap("Okbtn");
            _game.Await(() => _game.IsShown("LoginPanel"));
            Assert.Equal(own, DataFolder.Path);
        }
        finally
        {
            // The property is static and not public, so it is reset by reflection, and in the
            // finally block, or a failed test would leave Valens to the tests after it.
            typeof(LocalServer).GetProperty("Folder", BindingFlags.NonPublic | BindingFlags.Static)!.SetValue(null, null);
            DataFolder.Path = folder;
        }
    }

    /// <summary>The disk fills up between the start and the first sign-in.</summary>
    [Fact]
    public void No_city_is_begun_whose_key_cannot_be_saved()
    {
        // A folder with this name keeps a file of the same name from being written, while the rest
        // of the data folder stays writable.
        var inTheWay = DataFolder.Resolve("credentials.key.new");
        Directory.CreateDirectory(inTheWay);
        _test.Announce();
        _game = Beginning.Start(new GuestAccount());
        SignIn("VMMsgPopup");
        if (_game.IsShown("CityChoicePopup"))
            _game.Tap("New");
        _game.Await(() => _game.IsShown("VMMsgPopup"));

        Directory.Delete(inTheWay);
        _game.Tap("Okbtn");
        SignIn("StartPanel");
        var player = Begin("Fulvia");
        _game.Dispose();
        // The game starts afresh from here, so reaching the same player shows that the key was
        // saved once the way was clear.
        DataFolder.Path = DataFolder.Path;
        ComeBack();
        _game.EnterCity();
        Assert.Equal(player, User.Player.GetOwnerPlayerID());
    }

    /// <summary>It plays by other rules and offers other content; the game has to wait until it ends.</summary>
    [Fact]
    public void The_server_of_another_version_is_not_joined()
    {
        DataFolder.Write($"server/{ServerAddresses.FileName}", Json.Write(_test.Server.Addresses with { Program = "0.9.0 older" }));
        // The lock is held until the test ends, as a running server would hold it.
        using var claim = FileLock.Try(DataFolder.Resolve("server/world.lock"));
        _game = Beginning.Start(new GuestAccount());
        // Waits for either outcome, so a game that does join fails at the assertion instead of
        // waiting for a message that will not come.
        _game.Await(() => _game.IsShown("VMMsgPopup") || _game.IsShown("LoginPanel"));
        Assert.False(_game.IsShown("LoginPanel"));
    }

    [Theory]
    [InlineData("newer", ServerEnd.WorldIsNewer)]
    [InlineData("file", ServerEnd.CannotSave)]
    [InlineData("content", ServerEnd.ContentMissing)]
    public async Task The_servers_program_says_why_it_ends(string trouble, ServerEnd expected)
    {
        var folder = Path.Combine(DataFolder.Path, trouble);
        var program = AppContext.BaseDirectory;
        if (trouble == "file")
            File.WriteAllText(folder, "");
        else if (trouble == "content")
        {
            Directory.CreateDirectory(Path.Combine(folder, "packs"));
            File.WriteAllText(Path.Combine(folder, "packs/tables.zip"), "damaged");
            // The program needs its libraries and runtime settings beside it to start from the
            // copied folder, where it then meets the damaged pack.
            foreach (var kind in (string[])["*.dll", "*.runtimeconfig.json"])
                foreach (var part in Directory.GetFiles(program, kind))
                    File.Copy(part, Path.Combine(folder, Path.GetFileName(part)));
            program = folder; // the packs are looked for beside it
        }
        else
        {
            Directory.CreateDirectory(folder);
            // Without pooling the file is let go when the connection is disposed at the end of
            // this block, before the server opens it.
            using var world = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(folder, "world.db")};Pooling=False");
            world.Open();
            using var age = world.CreateCommand();
            age.CommandText = "PRAGMA user_version = 99";
            age.ExecuteNonQuery();
        }
        using var server = Process.Start(
            new ProcessStartInfo("dotnet", [Path.Combine(program, "Tamberlow.Server.dll"), folder]) { RedirectStandardError = true })!;
        // The output is read to its end before the exit is awaited; a full pipe could otherwise
        // keep the server from ending.
        await server.StandardError.ReadToEndAsync();
        await server.WaitForExitAsync();
        Assert.Equal(expected, (ServerEnd)server.ExitCode);
        _game = new();
    }

    [Fact]
    public void Windows_that_are_opened_together_belong_to_one_account()
    {
        // The list starts all four processes before the first output is read; left lazy, the query
        // would open one window only after the last had finished.
        var windows = Enumerable.Range(0, 4).Select(_ => Process.Start(new ProcessStartInfo(
            "dotnet", [typeof(HomeTests).Assembly.Location, DataFolder.Path]) { RedirectStandardOutput = true })!).ToList();
        var accounts = windows.ConvertAll(window => window.StandardOutput.ReadToEnd().Trim());
        Assert.Single(accounts.Distinct());
        // Four empty outputs would also count as one account, so that case is ruled out here.
        Assert.NotEmpty(accounts[0]);
        _game = new();
        Assert.Equal(accounts[0], CredentialStore.Get("guest"));
    }

    /// <summary>One of those windows, as a program of its own; prints the account that it has.</summary>
    internal static void OpenWindow(string folder)
    {
        DataFolder.Path = folder;
        using var game = new Headless();
        var isIn = false;
        // The process number gives each window an entry of its own in the preferences they share.
        Preferences.Set($"window {Environment.ProcessId}", 1);
        new GuestAccount().SignIn("guest", _ => isIn = true);
        // The sign-in answers through a callback, so the account is printed only after the game
        // has run until it came.
        game.Await(() => isIn);
        Console.WriteLine(CredentialStore.Get("guest"));
    }
}
