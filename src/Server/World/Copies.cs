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
    const string DamagedFile = "damaged.db";

    readonly string _folder;

    public Copies(string folder) => _folder = Directory.CreateDirectory(folder).FullName;

    /// <summary>What the players had done since the last whole copy is gone.</summary>
    public bool HasLost { get; private set; }

    /// <summary>The newest first.</summary>
    string[] Paths => [.. Directory.GetFiles(_folder, "*.db").Where(path => Number(path) > 0).OrderByDescending(Number)];

    /// <summary>Opens the world. When a copy knows more, because the file is damaged or gone, the copy takes its place.</summary>
    public WorldFile Open(string path, bool survivesPowerCuts)
    {
        var (saves, best) = (Examine(path, -1), "");
        var isDamaged = saves < 0 && File.Exists(path);
        foreach (var copy in Paths)
            if (Examine(copy, saves) is >= 0 and var more)
                (saves, best) = (more, copy);
        if (isDamaged || best.Length > 0)
            WorldFile.Move(path, Path.Combine(Path.GetDirectoryName(path)!, DamagedFile));
        if (best.Length > 0)
        {
            Log.Error($"The world's file is damaged. Its copy {best} takes its place; what was there stays as {DamagedFile}.");
            using var copy = new WorldFile(best, survivesPowerCuts: false);
            copy.CopyTo(path);
        }
        else if (isDamaged)
            Log.Error($"The world's file is damaged, and there is no copy. It stays as {DamagedFile}, and a new world begins.");
        HasLost = isDamaged && best.Length == 0 || best.Length > 0 && best != Paths[0];
        return new(path, survivesPowerCuts);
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
        foreach (var path in Paths.Where(path => Examine(path, -1) >= 0))
        {
            using var copy = new WorldFile(path, survivesPowerCuts: false);
            foreach (var row in copy.Read(kind))
                yield return row;
        }
    }

    /// <summary>How often a file was saved, if more often than another one; -1 also when it is missing or damaged.</summary>
    static long Examine(string path, long other)
    {
        if (!File.Exists(path))
            return -1;
        try
        {
            using var file = new WorldFile(path, survivesPowerCuts: false);
            return file.Saves > other && file.IsWhole() ? file.Saves : -1;
        }
        catch (SqliteException error) when (WorldFile.IsDamage(error))
        {
            return -1;
        }
    }

    static int Number(string path) => int.TryParse(Path.GetFileNameWithoutExtension(path), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
