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
        if (best is not null && isWhole && AreStrangers(path, best))
        {
            Log.Info("A world from another computer takes the place of the one that was here.");
            WorldFile.BringBack(path, saves ?? 0);
        }
        else if (best is not null)
            PutInPlace(best, path);
        else if (saves is null && (File.Exists(path) || Paths.Length > 0))
        {
            Ruins = PutAside(path);
            Log.Error($"The world's file is damaged, and so are its copies. They stay in {Ruins}, and a new world begins.");
        }
        return new(path, survivesPowerCuts);
    }

    /// <summary>Whether nobody plays in both of two worlds: then neither is the copy of the other, and how much they know says nothing.</summary>
    static bool AreStrangers(string world, string other)
    {
        var here = ReadAccounts(world);
        var there = ReadAccounts(other);
        return here.Count > 0 && there.Count > 0 && !here.Overlaps(there);
    }

    static HashSet<string> ReadAccounts(string path)
    {
        using var file = new WorldFile(path, survivesPowerCuts: false);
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

    /// <summary>Whoever knows more about such files may still find something in them.</summary>
    string PutAside(string path)
    {
        var folder = Path.GetDirectoryName(path)!;
        var ruins = Enumerable.Range(1, int.MaxValue).Select(number => Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"damaged-{number}")))
            .First(free => !Directory.Exists(free));
        Directory.CreateDirectory(ruins);
        foreach (var file in Paths.Prepend(path))
            WorldFile.Move(file, Path.Combine(ruins, Path.GetFileName(file)));
        return ruins;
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
