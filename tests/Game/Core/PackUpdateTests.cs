/*
 * Takes the asset updater through whole updates against a local AssetSource and temporary folders.
 * The constructor ships one release and serves another; Update then runs the sequence until all is
 * loaded or a message appears, Agree presses that message's OK, and Start stands for a restart of
 * the program. Messages and fetched paths are recorded, so a test can compare what was asked and
 * downloaded, in order. Folders, addresses and the popup listener are shared by the whole process,
 * so Dispose has to put them back.
 */
using System.Text;
using Tamberlow.Sheets;

namespace Tamberlow.Game.Tests.Core;

/// <summary>A game that came with release "one", and an asset server with release "two": other words, the same art, a new song.</summary>
[Collection(RunningGame.Name)]
public sealed class PackUpdateTests : IDisposable
{
    const string Table = "Data/assetbundle/version/versionInfo.csv";

    /// <summary>
    /// Field initializers run before the constructor's body, so these hold the values from before
    /// the test changes them.
    /// </summary>
    readonly string _oldFolder = DataFolder.Path, _oldPacks = PackStore.BuiltIn;
    readonly ServerAddresses _oldAddresses = ServerAddresses.Current;
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("tamberlow-packs-");
    readonly AssetSource _source = new();
    readonly List<(string Text, OnClickOK? Ok, OnClickCancel? Cancel)> _messages = [];
    Headless _game;

    public PackUpdateTests()
    {
        SmallGame.Start();
        ServerAddresses.Current = _oldAddresses with { AssetServer = _source.Address };
        DataFolder.Path = Path.Combine(_folder.FullName, "data");
        PackStore.BuiltIn = Path.Combine(_folder.FullName, "packs");
        Directory.CreateDirectory(PackStore.BuiltIn);
        Ship("versions.crc", "one"u8.ToArray());
        // The first line names the packs, the second gives their versions, which are also their
        // folders on the server: words at w2 is fetched from w2/words.zip.
        Ship("versions.zip", Release("words,art\nw1,a1\n"));
        Ship("words.zip", Words("old"));
        Ship("art.zip", SmallPack.Of(("Update/art.txt", "art")));
        _source.Files["versions.crc"] = "two"u8.ToArray();
        // Art stays at a1, so it needs no download, and the source has no file for it.
        _source.Files["versions.zip"] = Release("words,art,song\nw2,a1,s1\n");
        _source.Files["w2/words.zip"] = Words("new");
        _source.Files["s1/song.zip"] = SmallPack.Of(("Update/song.txt", "song"));
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(Remember);
        _game = Start();
    }

    /// <summary>
    /// Tells by its words which release is in use; null when the text cannot be loaded.
    /// </summary>
    static string? Said => Assets.Load<TextAsset>("Update/words")?.Text;

    static byte[] Words(string text) => SmallPack.Of(("Update/words.txt", text));

    static byte[] Release(string table) => SmallPack.Of((Table, table));

    void Ship(string file, byte[] content) => File.WriteAllBytes(Path.Combine(PackStore.BuiltIn, file), content);

    void Remember(int type, string msg, string title, OnClickOK? ok, OnClickCancel? cancel, (int, int)[] resources) => _messages.Add((msg, ok, cancel));

    /// <summary>Starts the program anew, whatever the old one was doing.</summary>
    Headless Start()
    {
        // The first call comes from the constructor, when there is no game yet. The lists are
        // emptied so that later checks see just what happened since this start, and the store is
        // opened before the new game needs its packs.
        _game?.Dispose();
        _messages.Clear();
        _source.Fetched.Clear();
        PackStore.Open();
        return _game = new Headless();
    }

    /// <summary>Runs the update until it is done or tells something.</summary>
    void Update()
    {
        AssetBundleManager.Instance.StartTask(AssetBundleManager.Instance.StartUpdateSequence());
        AwaitNews();
    }

    void Agree()
    {
        // Answers the latest message, which must have an OK action.
        _messages[^1].Ok!();
        AwaitNews();
    }

    void AwaitNews()
    {
        // Messages that were already there do not end the wait; one more has to come, unless
        // everything is loaded.
        var known = _messages.Count;
        _game.Await(() => AssetBundleManager.Instance.IsFullyLoaded || _messages.Count > known);
    }

    public void Dispose()
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(Remember);
        _game.Dispose();
        _source.Dispose();
        // The store is opened again once neither path leads into the temporary folder, and the
        // folder is deleted last, when the game and the source are closed.
        PackStore.BuiltIn = "";
        ServerAddresses.Current = _oldAddresses;
        DataFolder.Path = _oldFolder;
        PackStore.Open();
        PackStore.BuiltIn = _oldPacks;
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void The_packs_that_came_with_the_game_need_no_download()
    {
        // The same content as the shipped versions.crc ends the update there: no list, no packs
        // and no question.
        _source.Files["versions.crc"] = "one"u8.ToArray();
        Update();
        Assert.True(AssetBundleManager.Instance.IsFullyLoaded);
        Assert.Equal(("old", "versions.crc"), (Said, string.Join(' ', _source.Fetched)));
    }

    [Fact]
    public void What_is_new_is_offered_fetched_and_kept()
    {
        Update();
        Assert.Single(_messages);
        Assert.Equal("old", Said);

        Agree();
        Assert.True(AssetBundleManager.Instance.IsFullyLoaded);
        // The check file comes first, then the list, then the packs in the list's order. Art is
        // missing here because its version did not change.
        Assert.Equal("versions.crc versions.zip w2/words.zip s1/song.zip", string.Join(' ', _source.Fetched));
        Assert.Equal(("new", "art", "two"), (Said, Assets.Load<TextAsset>("Update/art")?.Text, PackStore.Version));

        Start();
        Assert.Equal("new", Said);
        // After the restart the installed release counts as the present one, so asking for
        // versions.crc is enough.
        Update();
        Assert.Equal("versions.crc", string.Join(' ', _source.Fetched));
    }

    /// <summary>
    /// Each pack fails in its own way. Cutting 30 bytes takes away the zip's end record, which is
    /// at least 22 bytes long and without which the list of files cannot be found.
    /// </summary>
    public static TheoryData<string, byte[]> HostilePacks => new()
    {
        { "cut off", Words("new")[..^30] },
        { "another content than its check value says", Spoil(SmallPack.Of(("Update/words.txt", "new"), ("Update/more.txt", "more"))) },
        { "a path that leads out", SmallPack.Of(("../words.txt", "new")) },
        { "a file of two gigabytes", Inflate(Words("new")) },
        { "no pack at all", Encoding.UTF8.GetBytes("<html>Please log in</html>") },
    };

    /// <summary>Changes a byte of the first file's content.</summary>
    static byte[] Spoil(byte[] zip)
    {
        // A zip entry starts with a header of 30 bytes and then its name, here 16 characters, so
        // index 47 is the second byte of the content. This holds while the entry has no extra
        // field.
        zip[30 + "Update/words.txt".Length + 1] ^= 0x10;
        return zip;
    }

    /// <summary>Claims a size in the list at the zip's end.</summary>
    static byte[] Inflate(byte[] zip)
    {
        // The signature marks an entry in the zip's central list, and the unpacked size stands 24
        // bytes after its start. The content stays as it was, so just the claim is wrong.
        BitConverter.TryWriteBytes(zip.AsSpan(zip.AsSpan().IndexOf("PK\u0001\u0002"u8) + 24), int.MaxValue);
        return zip;
    }

    [Theory]
    [MemberData(nameof(HostilePacks))]
    public void A_bad_pack_is_refused_and_the_installed_ones_stay(string what, byte[] pack)
    {
        _source.Files["w2/words.zip"] = pack;
        Update();
        Agree();
        // The first message is the offer, the second the refusal.
        Assert.True(_messages.Count == 2, what);
        Assert.False(AssetBundleManager.Instance.IsFullyLoaded);
        Assert.Equal("old", Said);

        Start();
        Assert.Equal("old", Said);
        // A refused pack must not stand in the way of a good one under the same path.
        _source.Files["w2/words.zip"] = Words("new");
        Update();
        Agree();
        Assert.Equal("new", Said);
    }

    /// <summary>
    /// The lists have a name that leads out of the folder, a version that does so, fewer versions
    /// than names, no versions, and nothing at all. Nobody agrees to anything here, since the list
    /// is refused before its packs are offered.
    /// </summary>
    [Theory]
    [InlineData("words,../../art\nw2,a1\n")]
    [InlineData("words\n..\n")]
    [InlineData("words,art\nw2\n")]
    [InlineData("words,art\n")]
    [InlineData("")]
    public void A_release_with_a_bad_list_is_refused(string table)
    {
        _source.Files["versions.zip"] = Release(table);
        Update();
        Assert.Equal(("old", false), (Said, AssetBundleManager.Instance.IsFullyLoaded));
    }

    [Fact]
    public void A_release_can_ask_twice_for_a_pack_and_change_the_way_to_log_in()
    {
        // Two equal rows name the same packs, and words is still fetched once.
        const string Release = "words,art\nw2,a1\nw2,a1\n";
        _source.Files["versions.zip"] = SmallPack.Of((Table, Release), ("Data/assetbundle/version/connectionVersion.txt", "LS,CS,LS_OVERWRITE\n1,7,\n"));
        // These versions are static and would leak into other tests, hence the finally. The row
        // "1,7," sets them to 1 and 7.
        var old = (Config.LoginServerVersion, Config.ChannelServerVersion);
        try
        {
            Update();
            Agree();
            Assert.Equal("versions.crc versions.zip w2/words.zip", string.Join(' ', _source.Fetched));
            Assert.Equal((1, 7), (Config.LoginServerVersion, Config.ChannelServerVersion));
        }
        finally
        {
            (Config.LoginServerVersion, Config.ChannelServerVersion) = old;
        }
    }

    [Fact]
    public void An_interrupted_download_goes_on_with_what_is_missing()
    {
        _source.Files.Remove("s1/song.zip", out var song);
        Update();
        Assert.Single(_messages); // its size cannot be asked
        _source.Files["s1/song.zip"] = song!;

        Start();
        Update();
        // The song vanishes between the offer and the OK, so words arrives and the song fails. The
        // second message tells it, and the old release stays in use because the new one is
        // incomplete.
        _source.Files.Remove("s1/song.zip");
        Agree();
        Assert.Equal(("old", 2), (Said, _messages.Count));

        _source.Files["s1/song.zip"] = song!;
        Start();
        Assert.Equal("old", Said);
        Update();
        Agree();
        // The words fetched before the restart are kept and not asked for again; the song alone
        // was missing.
        Assert.Equal("versions.crc versions.zip s1/song.zip", string.Join(' ', _source.Fetched));
        Assert.Equal("new", Said);
    }

    [Fact]
    public void A_program_that_ends_while_it_installs_loses_nothing()
    {
        Update();
        Agree();
        DataFolder.Delete("abm/data/versions.zip"); // the last step but one was never reached

        Start();
        Assert.Equal("old", Said);
        Update();
        // Without its list the installed release does not count, so the shipped packs step in. The
        // new packs still lie there, so the list is all that is fetched, and nobody has to agree
        // to a download.
        Assert.Equal("versions.crc versions.zip", string.Join(' ', _source.Fetched));
        Assert.Equal("new", Said);
    }

    [Fact]
    public void The_shipped_packs_step_in_for_a_damaged_store_until_it_is_mended()
    {
        Update();
        Agree();
        var words = DataFolder.Resolve("abm/data/w2/words.zip");
        // The first 50 bytes lack the zip's end, so the pack cannot be opened at the next start.
        // The song is whole and is not fetched again.
        File.WriteAllBytes(words, File.ReadAllBytes(words)[..50]);

        Start();
        Assert.Equal("old", Said);
        Update();
        Agree();
        Assert.Equal("versions.crc versions.zip w2/words.zip", string.Join(' ', _source.Fetched));
        Assert.Equal("new", Said);
    }

    [Theory]
    [InlineData("gone", true)]
    [InlineData("cut", true)]
    [InlineData("cut", false)]
    [InlineData("scratched", true)]
    public void A_damaged_pack_that_came_with_the_game_is_told_and_fetched_anew(string damage, bool hasSource)
    {
        // An empty file beside the packs, which has to disappear once damage is found.
        Ship("made", []);
        var file = Path.Combine(PackStore.BuiltIn, "art.zip");
        var whole = File.ReadAllBytes(file);
        _source.Files["versions.crc"] = "one"u8.ToArray();
        _source.Files["versions.zip"] = Release("words,art\nw1,a1\n");
        // Without this file the source cannot replace the pack, so the update ends with a message
        // and art stays missing.
        if (hasSource)
            _source.Files["a1/art.zip"] = whole;
        if (damage == "gone")
            File.Delete(file);
        else if (damage == "cut")
            File.WriteAllBytes(file, whole[..^30]);
        else
        {
            // The source may hold this very array, so the scratch goes into a copy.
            whole = [.. whole];
            // Changes the first byte of the content but neither the size nor the list, so the
            // damage shows when the text is read, not when the pack is opened.
            whole[30 + "Update/art.txt".Length] ^= 0x10;
            File.WriteAllBytes(file, whole);
            Start();
            Assert.Null(Assets.Load<TextAsset>("Update/art"));
            PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(Remember); // the title's own picture is read before anybody can tell it
            // Nobody listens during this frame, so the message must wait for the next one instead
            // of being lost.
            _game.RunFrame();
            PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(Remember);
            _game.RunFrame();
            Assert.Single(_messages);
            Assert.False(File.Exists(Path.Combine(PackStore.BuiltIn, "made")));
        }

        Start();
        Assert.False(File.Exists(Path.Combine(PackStore.BuiltIn, "made"))); // the next build makes it, too
        Update();
        if (hasSource)
            Agree();
        Assert.Equal((hasSource ? "art" : null, hasSource), (Assets.Load<TextAsset>("Update/art")?.Text, AssetBundleManager.Instance.IsFullyLoaded));
        // With a source this is the offer, without one the failure. Messages from before the last
        // Start were cleared.
        Assert.Single(_messages);
    }

    [Fact]
    public void What_is_whole_in_a_damaged_pack_can_still_be_read()
    {
        var tables = SmallPack.Of(("Data/hero.csv", "idx"), ("Data/city.csv", "whole"));
        // Damages the first entry alone; the list and the other entry stay readable.
        tables[30 + "Data/hero.csv".Length] ^= 0x10;
        Ship("tables.zip", tables);
        Start();
        Assert.Null(Assets.Load<TextAsset>("Data/hero"));
        _game.RunFrame();
        Assert.True(File.Exists(Path.Combine(PackStore.BuiltIn, "tables.zip.damaged")));
        Assert.Equal("whole", Assets.Load<TextAsset>("Data/city")?.Text);
    }

    /// <summary>It reads the same files.</summary>
    [Fact]
    public void What_is_damaged_is_not_offered_by_the_games_own_server()
    {
        _source.Files["versions.crc"] = "one"u8.ToArray();
        _source.Files["versions.zip"] = Release("words,art\nw1,a1\n");
        ServerAddresses.Current = ServerAddresses.Current with { Program = "this one" };
        // Shipped and served are the same cut bytes, so a download would bring back the same
        // damage. The missing cancel action tells the message from an offer.
        Ship("art.zip", _source.Files["a1/art.zip"] = Words("art")[..^30]);
        Start();
        Update();
        Assert.Null(Assert.Single(_messages).Cancel);
    }

    [Fact]
    public void A_pack_that_is_replaced_while_the_game_runs_is_no_damaged_one()
    {
        // The big entry in front moves art.txt to another place in the file, so positions
        // remembered from the old pack no longer fit.
        Ship("art.zip", SmallPack.Of(("Update/more.txt", new string('m', 5000)), ("Update/art.txt", "newer")));
        // Sets the time clearly apart from the old file's, which may have been written within the
        // same moment.
        File.SetLastWriteTimeUtc(Path.Combine(PackStore.BuiltIn, "art.zip"), DateTime.UtcNow.AddSeconds(5));
        Assert.Equal("newer", Assets.Load<TextAsset>("Update/art")?.Text);
        _game.RunFrame();
        Assert.Single(_messages);

        // The pack is still used after a restart, so it was not put aside as damaged.
        Start();
        Assert.Equal("newer", Assets.Load<TextAsset>("Update/art")?.Text);
    }

    [Fact]
    public void What_another_window_has_fetched_meanwhile_is_not_fetched_again()
    {
        Update();
        // Lands between the offer and the OK, in the folder for packs that are fetched but not yet
        // installed.
        DataFolder.Write("abm/new/w2/words.zip", Words("new"));
        Agree();
        Assert.Equal(("versions.crc versions.zip s1/song.zip", "new"), (string.Join(' ', _source.Fetched), Said));
    }

    [Fact]
    public void Nothing_lies_over_the_message_that_the_release_cannot_be_asked_for()
    {
        _source.Files.Clear();
        // One loading sign is open. It must be closed exactly once by the time the message comes;
        // a second close would give -1.
        var waits = 1;
        void Close(bool all) => waits--;
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Add(Close);
        AssetBundleManager.Instance.RecheckServerVersion(null);
        AwaitNews();
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Remove(Close);
        Assert.Equal(0, waits);
    }

    [Fact]
    public void A_new_program_begins_with_its_own_packs()
    {
        Update();
        Agree();
        // "three" is neither the shipped release that the store knew nor the downloaded one, so
        // the shipped packs win over the download.
        Ship("versions.crc", "three"u8.ToArray());
        Ship("words.zip", Words("newest"));
        Start();
        Assert.Equal("newest", Said);
    }
}
