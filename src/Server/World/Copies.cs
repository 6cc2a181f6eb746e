using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Tamberlow.Server;

/// <summary>
/// Copies of the world, one from each of the last starts. The newest is kept up to date as long as its server runs, so that
/// nothing is lost when something damages the world's own file.
/// </summary>
sealed class Copies
{
    const int Kept = 5;
    const string DamagedFile = "damaged.db", BeforeUpdate = "before-update.db";

    readonly string _folder;

    public Copies(string folder) => _folder = Directory.CreateDirectory(folder).FullName;

    /// <summary>What the players had done since the last whole copy is gone.</summary>
    public bool HasLost { get; private set; }

    /// <summary>Nothing was whole: here lies what there was, and a new world begins.</summary>
    public string? Ruins { get; private set; }

    /// <summary>The newest first.</summary>
    string[] Paths => [.. Directory.GetFiles(_folder, "*.db").Where(path => Number(path) > 0).OrderByDescending(Number)];

    /// <summary>Opens the world. When a copy knows more, because the file is damaged or gone, the copy takes its place.</summary>
    public WorldFile Open(string path, bool survivesPowerCuts)
    {
        if (File.Exists(path))
            File.OpenHandle(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite).Dispose(); // else it would be read, and never saved
        if (WorldFile.IsCopy(path))
        {
            Log.Info("A copy of the world was brought back.");
            WorldFile.BringBack(path, Paths.Max(copy => CountSaves(copy)) ?? 0);
        }
        var before = Path.Combine(_folder, BeforeUpdate);
        var saves = CountSaves(path, before: before);
        var isWhole = saves is not null;
        string? best = null;
        foreach (var copy in Paths)
            if (CountSaves(copy, moreThan: saves ?? -1, saves is null ? before : null) is { } more)
            {
                saves = more;
                best = copy;
            }
        if (best is not null && isWhole && IsFromElsewhere(path, best))
        {
            var earlier = PutAside("earlier", Paths);
            Log.Info($"A world from another computer takes the place of the one that was here, whose copies stay in {earlier}.");
        }
        else if (best is not null)
            PutInPlace(best, path);
        else if (saves is null && (File.Exists(path) || Paths.Length > 0))
        {
            Ruins = PutAside("damaged", [path, .. Paths]);
            Log.Error($"The world's file is damaged, and so are its copies. They stay in {Ruins}, and a new world begins.");
        }
        return new(path, survivesPowerCuts);
    }

    /// <summary>
    /// Whether a whole world that was saved less often than a copy comes from another computer, and has lost nothing: somebody has
    /// played there later, or nobody who plays in the copy.
    /// </summary>
    static bool IsFromElsewhere(string world, string copy)
    {
        using var here = new WorldFile(world, survivesPowerCuts: false);
        using var there = new WorldFile(copy, survivesPowerCuts: false);
        if (here.Time > there.Time)
            return true;
        var players = ReadAccounts(here);
        var others = ReadAccounts(there);
        return players.Count > 0 && others.Count > 0 && !players.Overlaps(others);
    }

    static HashSet<string> ReadAccounts(WorldFile file)
    {
        var accounts = file.Read(nameof(Account)).Where(row => row.IsWhole).Select(Store.TryRead<Account>).OfType<Account>();
        return [.. accounts.Select(account => Convert.ToHexString(account.Salt))];
    }

    void PutInPlace(string best, string path)
    {
        WorldFile.Move(path, Path.Combine(Path.GetDirectoryName(path)!, DamagedFile));
        Log.Error($"The world's file is damaged. Its copy {best} takes its place; what was there stays as {DamagedFile}.");
        using var copy = new WorldFile(best, survivesPowerCuts: false);
        copy.CopyTo(path, isWorld: true);
        HasLost = best != Paths[0];
    }

    /// <summary>Puts files into a new folder beside the world, for whoever wants to look into them one day.</summary>
    string PutAside(string name, string[] files)
    {
        var place = Path.GetDirectoryName(_folder)!;
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => Path.Combine(place, string.Create(CultureInfo.InvariantCulture, $"{name}-{number}")))
            .First(free => !Directory.Exists(free));
        Directory.CreateDirectory(aside);
        foreach (var file in files)
            WorldFile.Move(file, Path.Combine(aside, Path.GetFileName(file)));
        return aside;
    }

    /// <summary>Makes the copy of a new start and lets the oldest go.</summary>
    public WorldFile? Begin(WorldFile world)
    {
        try
        {
            var number = 1 + Paths.Select(Number).FirstOrDefault();
            var path = Path.Combine(_folder, string.Create(CultureInfo.InvariantCulture, $"{number}.db"));
            world.CopyTo(path);
            foreach (var old in Paths.Skip(Kept))
                WorldFile.Delete(old);
            return new(path, survivesPowerCuts: false);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"The world could not be copied: {error.Message}");
            return null;
        }
    }

    /// <summary>The rows of a kind in all copies, the newest first.</summary>
    public IEnumerable<StoredRow> Read(string kind)
    {
        foreach (var path in Paths.Where(path => CountSaves(path) is not null))
        {
            using var copy = new WorldFile(path, survivesPowerCuts: false);
            foreach (var row in copy.Read(kind))
                yield return row;
        }
    }

    /// <summary>How often a file was saved; null when it is missing or damaged.</summary>
    /// <param name="moreThan">null as well where it was saved no more often: then it need not be looked through</param>
    /// <param name="before">where it is kept as it was, if an older game has saved it</param>
    static long? CountSaves(string path, long moreThan = -1, string? before = null)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            using var file = new WorldFile(path, survivesPowerCuts: false, before);
            return file.Saves > moreThan && file.IsWhole() ? file.Saves : null;
        }
        catch (SqliteException error) when (WorldFile.IsDamage(error))
        {
            return null;
        }
    }

    static int Number(string path) => int.TryParse(Path.GetFileNameWithoutExtension(path), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
