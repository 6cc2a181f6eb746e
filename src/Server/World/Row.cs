using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>Something that is kept: a row of its own in the database, found by its kind and its id.</summary>
public abstract class Row
{
    /// <summary>A whole number above 0; the game's protocol carries it as a double.</summary>
    public double Id { get; set; }

    /// <summary>As it was last saved: what a refused command has touched comes back from here.</summary>
    [JsonIgnore]
    internal byte[] Saved { get; set; } = [];
}

/// <summary>All rows of one kind, by id.</summary>
public sealed class Rows<T> : IEnumerable<T>, IRows where T : Row
{
    readonly SortedList<double, T> _rows = [];
    double _lastKeptFree;

    public int Count => _rows.Count;

    public T? Find(double id) => _rows.GetValueOrDefault(id);

    /// <summary>The id for the next new row.</summary>
    public double NextId => 1 + Math.Max(_lastKeptFree, _rows.Count == 0 ? 0 : _rows.Keys[^1]);

    /// <summary>Gives this id to no new row: an old one has it that cannot be read.</summary>
    public void KeepFree(double id) => _lastKeptFree = Math.Max(_lastKeptFree, id);

    public IEnumerator<T> GetEnumerator() => _rows.Values.GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    Type IRows.Kind => typeof(T);

    IReadOnlyList<Row> IRows.All => [.. _rows.Values];

    void IRows.Load(Store store)
    {
        foreach (var (id, row) in store.Load<T>())
            if (row is not null)
                _rows[row.Id] = row;
            else
                KeepFree(id);
    }

    void IRows.Put(Row row) => _rows[row.Id] = (T)row;

    void IRows.Remove(Row row) => _rows.Remove(row.Id);
}

interface IRows
{
    Type Kind { get; }
    IReadOnlyList<Row> All { get; }

    void Load(Store store);

    void Put(Row row);

    void Remove(Row row);
}
