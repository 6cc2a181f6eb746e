namespace Tamberlow.Data;

/// <summary>A table whose rows are looked up all the time. Of two with the same id the first counts.</summary>
public sealed class RowsById<T>(List<T> rows, Func<T, int> id) where T : class
{
    readonly Dictionary<int, T> _byId = rows.DistinctBy(id).ToDictionary(id);

    public List<T> All => rows;

    public T? this[int id] => _byId.GetValueOrDefault(id);
}
