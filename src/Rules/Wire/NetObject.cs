using System.Collections;

namespace Tamberlow.Net;

/// <summary>Named, typed values: the parameters of every command and reply.</summary>
/// <remarks>Objects are small, so their keys are searched in order.</remarks>
public sealed class NetObject : NetValues<string>, IEnumerable<KeyValuePair<string, NetValue>>
{
    KeyValuePair<string, NetValue>[] _entries;
    int _count;

    public NetObject() : this(0) { }

    internal NetObject(int capacity) => _entries = capacity == 0 ? [] : new KeyValuePair<string, NetValue>[capacity];

    public override int Count => _count;

    internal ReadOnlySpan<KeyValuePair<string, NetValue>> Entries => _entries.AsSpan(0, _count);

    public void Add(string key, NetValue value)
    {
        if (Has(key))
            throw new WireException($"'{key}' is there twice");
        if (_count == _entries.Length)
            Array.Resize(ref _entries, Math.Max(4, _count * 2));
        _entries[_count++] = new(key, value);
    }

    protected override NetValue? Find(string key)
    {
        foreach (ref readonly var entry in Entries)
            if (entry.Key == key)
                return entry.Value;
        return null;
    }

    /// <summary>The values as the message that they are.</summary>
    public T Read<T>() where T : Message => (T)MessageForm.Of(typeof(T)).Read(this);

    public IEnumerator<KeyValuePair<string, NetValue>> GetEnumerator() => _entries.Take(_count).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Key names and types as JSON. Logs carry no values: they may be mails, codes or billing keys.</summary>
    public override string ToString() =>
        "{" + string.Join(",", this.Select(entry => $"{WireText.Quote(entry.Key)}:{WireText.Shape(entry.Value)}")) + "}";
}
