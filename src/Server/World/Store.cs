using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;

namespace Tamberlow.Server;

/// <summary>Keeps the world's rows: in its file, and beside it in a copy.</summary>
public sealed class Store : IDisposable
{
    public const string FileName = "world.db";

    static readonly JsonSerializerOptions Reading = new(Kept.Default.Options) { TypeInfoResolver = Kept.Default.WithAddedModifier(KeepBeginnings) };

    readonly Copies _copies;
    readonly WorldFile _file;
    WorldFile? _copy;

    /// <param name="folder">Where the world lies, which is made when there is none.</param>
    /// <param name="survivesPowerCuts">Each change is on the disk before it counts as done.</param>
    public Store(string folder, bool survivesPowerCuts = true)
    {
        _copies = new(Path.Combine(folder, "copies"));
        _file = _copies.Open(Path.Combine(folder, FileName), survivesPowerCuts);
        _copy = _copies.Begin(_file);
        HasLost = _copies.HasLost;
    }

    /// <summary>Something damages the file while the server runs. Nothing more can be saved; the next start mends it.</summary>
    public event Action? Damaged;

    /// <summary>The server's time when the world was last saved.</summary>
    public long Time => _file.Time;

    /// <summary>Where a world lies of which nothing was whole, so that a new one has begun.</summary>
    public string? Ruins => _copies.Ruins;

    /// <summary>The world was damaged, and some of what the players had done is gone.</summary>
    public bool HasLost { get; private set; }

    /// <summary>All rows of a kind, by their ids; without a row where nothing can read it any more. It stays in the file for a game that can.</summary>
    public List<(long Id, T? Row)> Load<T>() where T : Row
    {
        var kind = typeof(T).Name;
        var copies = new Lazy<ILookup<long, StoredRow>>(() => _copies.Read(kind).ToLookup(row => row.Id));
        List<StoredRow> mended = [];
        List<(long, T?)> rows = [];
        foreach (var stored in _file.Read(kind))
        {
            var row = stored.IsWhole ? TryRead<T>(stored) : null;
            if (row is null)
            {
                row = Mend<T>(stored, copies.Value[stored.Id]);
                if (row is not null)
                    mended.Add(new(kind, stored.Id, row.Saved, true));
            }
            rows.Add((stored.Id, row));
        }
        if (mended.Count > 0)
            Put(mended, [], Time);
        return rows;
    }

    /// <summary>Saves and deletes all of it, or nothing.</summary>
    public void Save(IEnumerable<Row> changed, IEnumerable<Row> removed, long time)
    {
        var written = changed.Select(row => (Row: row, Json: Write(row))).Where(entry => !entry.Json.AsSpan().SequenceEqual(entry.Row.Saved)).ToList();
        var deleted = removed.Select(row => (row.GetType().Name, (long)row.Id)).ToList();
        if (written.Count + deleted.Count == 0)
            return;
        Put(written.ConvertAll(entry => new StoredRow(entry.Row.GetType().Name, (long)entry.Row.Id, entry.Json, true)), deleted, time);
        foreach (var (row, json) in written)
            row.Saved = json;
    }

    void Put(List<StoredRow> written, List<(string, long)> deleted, long time)
    {
        try
        {
            _file.Save(written, deleted, time);
        }
        catch (SqliteException error) when (WorldFile.IsDamage(error))
        {
            Damaged?.Invoke();
            throw;
        }
        try
        {
            _copy?.Save(written, deleted, time);
        }
        catch (SqliteException error)
        {
            Log.Error($"The world's copy is not kept up to date any more, and a new one is made: {error.Message}");
            _copy!.Dispose();
            _copy = _copies.Begin(_file);
        }
    }

    public static bool IsSaved(Row row) => Write(row).AsSpan().SequenceEqual(row.Saved);

    /// <summary>The row as it was last saved.</summary>
    public static Row Restore(Row row) => Read(row.GetType(), row.Saved);

    /// <summary>Takes a damaged row from the newest copy that can read it; without one, what is left of it is better than nothing.</summary>
    T? Mend<T>(StoredRow damaged, IEnumerable<StoredRow> copies) where T : Row
    {
        var copy = copies.Where(stored => stored.IsWhole).Select(TryRead<T>).FirstOrDefault(row => row is not null);
        var row = copy ?? TryRead<T>(damaged);
        Log.Error($"{damaged.Kind} {damaged.Id} is damaged and {(copy is not null ? "comes from a copy" : row is not null ? "may not be as it was" : "is left out")}.");
        HasLost |= copy is null;
        return row;
    }

    internal static T? TryRead<T>(StoredRow stored) where T : Row
    {
        try
        {
            return (T)Read(typeof(T), stored.Json) is var row && row.Id == stored.Id ? row : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    internal static Row Read(Type kind, byte[] json)
    {
        var row = (Row?)JsonSerializer.Deserialize(json, kind, Reading) ?? throw new JsonException("it is empty");
        row.Saved = json;
        return row;
    }

    static byte[] Write(Row row) => JsonSerializer.SerializeToUtf8Bytes(row, row.GetType(), Kept.Default);

    /// <summary>
    /// What begins with a value is never nothing, and an array that begins with a length keeps it: what an older game has not
    /// known begins as for a new player.
    /// </summary>
    static void KeepBeginnings(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property is { PropertyType.IsValueType: false, Get: { } get, Set: { } set })
                property.Set = (owner, value) => set(owner, value switch
                {
                    null => get(owner),
                    Array read when get(owner) is Array { Length: > 0 } initial => Fit(initial, read),
                    _ => value,
                });
    }

    static Array Fit(Array initial, Array read)
    {
        if (read.Length == initial.Length)
            return read;
        Array.Copy(read, initial, Math.Min(read.Length, initial.Length));
        return initial;
    }

    public void Dispose()
    {
        _file.Dispose();
        _copy?.Dispose();
    }
}
