using System.Collections;

namespace Tamberlow.Engine;

/// <summary>A list to look at. Unlike the list's interfaces, a loop over it allocates nothing.</summary>
public readonly struct ItemView<T>(List<T> items) : IReadOnlyList<T>
{
    public int Count => items.Count;

    public T this[int index] => items[index];

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
