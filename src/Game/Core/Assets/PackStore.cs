namespace Tamberlow.Core;

/// <summary>
/// The asset packs on this computer: those that came with the program and, in their place, a newer release as soon as it is
/// here as a whole. Until then its packs wait in the download area, also from one start to the next.
/// </summary>
public static class PackStore
{
    public const string StampFile = Installation.StampFile, TableFile = "versions.zip";

    const string Root = "abm", Downloads = $"{Root}/new", Store = $"{Root}/data", OwnerFile = $"{Root}/program";

    static IReadOnlyList<Pack> _open = [];
    static PackVersion[] _builtIn = [];
    static bool _hasTold;

    /// <summary>Packs that came with the program and are missing or damaged now.</summary>
    static readonly HashSet<string> Broken = [];

    static PackStore() => Pack.Damaged += SetAside;

    /// <summary>Where the packs lie that came with the program. To be changed, if at all, before the game starts.</summary>
    public static string BuiltIn { get; set; } = Installation.FindFolder("packs") ?? "";

    /// <summary>Names the release whose packs are open; empty without any.</summary>
    public static string Version { get; private set; } = "";

    /// <summary>The paths of all files in the open packs.</summary>
    public static IEnumerable<string> Files => _open.SelectMany(pack => pack.Names);

    /// <summary>Something that came with the program is missing, and no update has brought it back yet.</summary>
    public static bool IsBroken => Broken.Count > 0;

    /// <summary>The program's version and that of the packs that came with it.</summary>
    public static string Program => Installation.Describe(BuiltIn);

    /// <summary>Opens the packs for a new start. False when there are none.</summary>
    public static bool Open()
    {
        Broken.Clear();
        _hasTold = false;
        GameConfig.GetInstance().GameVersion = Installation.Version;
        var table = Path.Combine(BuiltIn, TableFile);
        _builtIn = File.Exists(table) ? PackVersion.ReadRelease(File.ReadAllBytes(table)) ?? [] : [];
        LeaveOldProgram();
        Use();
        return _open.Count > 0;
    }

    /// <summary>Whether a pack need not be downloaded.</summary>
    public static bool Has(PackVersion pack) => Find(pack) is not null || DataFolder.Exists(PathOf(Downloads, pack.Version, pack.Pack));

    /// <summary>Keeps a downloaded pack until the rest of its release is here. The task fails when the pack is damaged or the disk full.</summary>
    public static Task KeepAsync(PackVersion pack, byte[] content) => Task.Run(() =>
    {
        if (Pack.Open(content, pack.Pack) is not { } opened || opened.FindFault() is not null)
            throw new InvalidDataException($"The downloaded pack {pack.Pack} is damaged.");
        using var turn = TakeTurn();
        if (!Has(pack))
            DataFolder.Write(PathOf(Downloads, pack.Version, pack.Pack), content);
    });

    /// <summary>
    /// Takes over a release whose packs are all here. The last step decides: whatever happens before it, the old release is
    /// still whole.
    /// </summary>
    public static void Install(string stamp, byte[] table)
    {
        using var turn = TakeTurn();
        Tidy([.. InstalledRelease()?.Packs ?? [], .. PackVersion.ReadRelease(table) ?? []]);
        foreach (var version in DataFolder.Folders(Downloads))
            foreach (var file in DataFolder.Files($"{Downloads}/{version}"))
                DataFolder.Move($"{Downloads}/{version}/{file}", $"{Store}/{version}/{file}");
        DataFolder.Write($"{Store}/{TableFile}", table);
        DataFolder.Write($"{Store}/{StampFile}", stamp);
        Use();
    }

    /// <summary>Another window of the same player may be at the same update.</summary>
    static IDisposable? TakeTurn() => FileLock.Wait(DataFolder.Resolve($"{Root}/lock"), TimeSpan.FromSeconds(20));

    static void Use()
    {
        var (version, packs) = OpenInstalled() ?? OpenBuiltIn();
        Assets.Replace(_open, packs);
        Version = version;
        _open = packs;
    }

    static (string, IReadOnlyList<Pack>)? OpenInstalled()
    {
        if (InstalledRelease() is not var (own, release))
            return null;
        var packs = Array.ConvertAll(release, OpenPack).OfType<Pack>().ToArray();
        if (packs.Length == release.Length)
            return (DataFolder.ReadText($"{Store}/{StampFile}") ?? "", [own, .. packs]);
        Log.Warning("The downloaded release is not complete any more; the packs that came with the game take its place.");
        return null;
    }

    static (string, IReadOnlyList<Pack>) OpenBuiltIn()
    {
        if (!Directory.Exists(BuiltIn))
            return ("", []);
        var packs = Directory.GetFiles(BuiltIn, "*.zip").Order(StringComparer.Ordinal).Select(Pack.Open).OfType<Pack>().ToList();
        Broken.UnionWith(_builtIn.Select(pack => pack.Pack).Except(packs.Select(pack => Path.GetFileNameWithoutExtension(pack.Name))));
        if (IsBroken)
            HaveThemMade();
        return (IsBroken ? "" : Installation.StampOf(BuiltIn), packs); // without a version, the next update brings what is missing
    }

    /// <summary>One that does not open any more is deleted, so that the next update brings it anew.</summary>
    static Pack? OpenPack(PackVersion pack)
    {
        if (Find(pack) is not { } file)
            return null;
        var open = Pack.Open(file);
        if (open is null && IsBuiltIn(file))
            Broken.Add(pack.Pack);
        else if (open is null)
            File.Delete(file);
        return open;
    }

    static bool IsBuiltIn(string file) => BuiltIn.Length > 0 && file.StartsWith(BuiltIn, StringComparison.Ordinal);

    /// <summary>
    /// A pack turns out to be damaged while it is used: the next start, or the next build, brings it anew. It looks the same
    /// when the game is updated under its player's feet; then the file is a good one.
    /// </summary>
    static void SetAside(Pack pack)
    {
        if (!_open.Contains(pack) || !File.Exists(pack.Name))
            return;
        pack.Close();
        if (pack.IsReplaced)
            Tell("ERROR_LOADING_VERSION_NEW");
        else
        {
            Log.Error($"{pack.Name} is damaged and put aside.");
            Try(pack.PutAside);
            if (IsBuiltIn(pack.Name))
                HaveThemMade();
            Tell("ERROR_CONTENT_DAMAGED", "ERROR_CRITICAL");
        }
    }

    /// <summary>Where the game is built, the next build looks through its packs, although no content has changed.</summary>
    public static void HaveThemMade()
    {
        if (BuiltIn.Length > 0)
            Try(() => File.Delete(Path.Combine(BuiltIn, "made")));
    }

    /// <summary>Once is enough, however many packs it concerns. Before the title is there to tell it, it waits.</summary>
    static void Tell(string message, string title = "")
    {
        if (_hasTold)
            return;
        _hasTold = PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Listeners is not null;
        if (_hasTold)
            Notice.Show(message, title);
        else
            MainThread.Post(() => Tell(message, title));
    }

    static string? Find(PackVersion pack)
    {
        foreach (var version in pack.Versions)
            if (!Broken.Contains(pack.Pack) && Array.Exists(_builtIn, known => known.Pack == pack.Pack && known.Version == version))
                return Path.Combine(BuiltIn, pack.Pack + ".zip");
            else if (DataFolder.Exists(PathOf(Store, version, pack.Pack)))
                return DataFolder.Resolve(PathOf(Store, version, pack.Pack));
        return null;
    }

    /// <summary>The release's own pack, which can also tell how to log in, and the packs that it asks for.</summary>
    static (Pack Own, PackVersion[] Packs)? InstalledRelease() =>
        DataFolder.Read($"{Store}/{TableFile}") is { } table && PackVersion.ReadRelease(table) is { } packs ? (Pack.Open(table, TableFile)!, packs) : null;

    /// <summary>What was downloaded for another program is older than the packs of this one.</summary>
    static void LeaveOldProgram()
    {
        if (DataFolder.ReadText(OwnerFile) == Program)
            return;
        Try(() => DataFolder.Delete(Root));
        Try(() => DataFolder.Write(OwnerFile, Program));
    }

    /// <summary>Deletes all packs but those of the given releases.</summary>
    static void Tidy(PackVersion[] releases)
    {
        var used = releases.SelectMany(pack => pack.Versions.Select(version => PathOf(Store, version, pack.Pack))).ToHashSet();
        foreach (var version in DataFolder.Folders(Store))
            foreach (var file in DataFolder.Files($"{Store}/{version}").Select(file => $"{Store}/{version}/{file}").Where(file => !used.Contains(file)))
                Try(() => DataFolder.Delete(file));
    }

    /// <summary>On a full disk, or while another running game uses a file, things stay as they are.</summary>
    static void Try(Action change)
    {
        try
        {
            change();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The packs are not tidied up: {error.Message}");
        }
    }

    static string PathOf(string area, string version, string pack) => $"{area}/{version}/{pack}.zip";
}
