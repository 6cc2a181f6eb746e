namespace Tamberlow.Core;

/// <summary>
/// An event that can be handed on, so that a screen hears it with one line. Its listeners are called in the order in which
/// they came; a change during a call holds from the next one on.
/// </summary>
public sealed class News<T> where T : Delegate
{
    T? _listeners;

    /// <summary>All listeners as one, for whoever tells the news; null without any.</summary>
    public T? Listeners => _listeners;

    public void Add(T? listener) => Change(before => (T?)Delegate.Combine(before, listener));

    /// <summary>Takes away the latest of equal listeners.</summary>
    public void Remove(T? listener) => Change(before => (T?)Delegate.Remove(before, listener));

    public void Clear() => _listeners = null;

    void Change(Func<T?, T?> change)
    {
        for (var before = _listeners; ;)
        {
            var found = Interlocked.CompareExchange(ref _listeners, change(before), before);
            if (found == before)
                return;
            before = found;
        }
    }
}
