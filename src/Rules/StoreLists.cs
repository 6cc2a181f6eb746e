namespace Tamberlow.Data;

/// <summary>How stores keep their lists: screens hold on to stored records, so an update goes into the stored one.</summary>
public static class StoreLists
{
    /// <summary>Updates the first record that matches, or appends the new one.</summary>
    public static void Merge<T>(this List<T> list, T item, Predicate<T> isSame, Action<T> update) where T : class
    {
        if (list.Find(isSame) is { } stored)
            update(stored);
        else
            list.Add(item);
    }

    /// <summary>Appends the record unless one that matches is there already.</summary>
    public static void AddOnce<T>(this List<T> list, T item, Predicate<T> isSame)
    {
        if (!list.Exists(isSame))
            list.Add(item);
    }

    public static bool RemoveLast<T>(this List<T> list, Predicate<T> match)
    {
        var index = list.FindLastIndex(match);
        if (index < 0)
            return false;
        list.RemoveAt(index);
        return true;
    }

    public static bool Holds<T>(this T[] array, int index) => (uint)index < (uint)array.Length;

    /// <summary>Copies as many values as both arrays have room for.</summary>
    public static void Take<T>(this T[] target, T[] source) =>
        Array.Copy(source, target, Math.Min(source.Length, target.Length));
}
