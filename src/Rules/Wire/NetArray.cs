/*
 * Keeps wire values in order and reads them back by place. The typed getters come from NetValues
 * and reach the list through Find. Objects and messages become NetValue as they are put in;
 * Objects and Read go the other way.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Tamberlow.Net;

/// <summary>An ordered list of typed values, most often of objects.</summary>
public sealed class NetArray : NetValues<int>, IEnumerable<NetValue>
{
    readonly List<NetValue> _values;

    public NetArray() => _values = [];

    /// <summary>
    /// Where an argument such as [] fits this constructor and the one for messages alike, the
    /// higher priority decides for this one.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public NetArray(IEnumerable<NetObject> objects) => _values = [.. objects.Select(value => (NetValue)value)];

    public NetArray(IEnumerable<Message> messages) : this(messages.Select(message => (NetObject)message)) { }

    internal NetArray(int capacity) => _values = new(capacity);

    public override int Count => _values.Count;

    public IEnumerable<NetObject> Objects => Enumerable.Range(0, Count).Select(GetObject);

    /// <summary>The objects as the messages that they are.</summary>
    public T[] Read<T>() where T : Message => [.. Objects.Select(value => value.Read<T>())];

    public void Add(NetValue value) => _values.Add(value);

    /// <summary>
    /// A place outside the list gives null and no exception, so that Get can report it as a
    /// WireException.
    /// </summary>
    protected override NetValue? Find(int index) => index >= 0 && index < Count ? _values[index] : default(NetValue?);

    public IEnumerator<NetValue> GetEnumerator() => _values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The different shapes among the elements, without values.</summary>
    public override string ToString() => "[" + string.Join(",", this.Select(WireText.Shape).Distinct()) + "]";
}
