namespace Tamberlow.Data;

public static class TableExtensions
{
    /// <summary>Rows by a key; of two with the same key the later one stays, at the place of the first.</summary>
    public static Dictionary<TKey, T> ByKey<TKey, T>(this List<T> rows, Func<T, TKey> key) where TKey : notnull
    {
        var map = new Dictionary<TKey, T>(rows.Count);
        foreach (var row in rows)
            map[key(row)] = row;
        return map;
    }

    public static Dictionary<int, List<T>> GroupsBy<T>(this List<T> rows, Func<T, int> key) =>
        rows.GroupBy(key).ToDictionary(g => g.Key, g => g.ToList());

    /// <summary>The row at a place; none when the table has no such place.</summary>
    public static T? At<T>(this List<T> rows, int place) where T : class => place >= 0 && place < rows.Count ? rows[place] : null;
}
