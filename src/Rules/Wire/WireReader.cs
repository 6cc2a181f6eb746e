/*
 * Decodes one frame, without its length prefix, into a NetMessage. Read makes a reader for that
 * frame alone, which descends recursively: Object and Array call Value, and Value picks a method
 * by the type byte and may return to them. Bytes are drawn through Take, which moves the shared
 * position, while Count and Pay charge the shared budget before memory is allocated. Keys spelled
 * out at any depth go into one list, to which later entries refer by number.
 */
using System.Buffers.Binary;
using System.Text;

namespace Tamberlow.Net;

/// <summary>
/// Reads a frame's content. Nothing the other end states is believed: every length is checked against the bytes that
/// are really there, and every piece of memory is paid from a budget before it is taken, so that the frame and all
/// that it becomes stay below the limit.
/// </summary>
public ref struct WireReader
{
    /// <summary>
    /// The costs are bytes charged to the budget, not sizes on the wire: an object with 3 entries
    /// is charged 3 * (32 + 8) + 80 = 200.
    /// </summary>
    const int MaxDepth = 16, ObjectCost = 80, EntryCost = 32, ArrayCost = 32;

    static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    readonly ReadOnlySpan<byte> _data;
    readonly List<string> _keys = [];
    int _at, _depth, _budget;

    /// <summary>
    /// A frame longer than the limit leaves a negative budget, with which Pay refuses even a cost
    /// of 0.
    /// </summary>
    WireReader(ReadOnlySpan<byte> data, int limit)
    {
        _data = data;
        _budget = limit - data.Length;
    }

    public static NetMessage Read(ReadOnlySpan<byte> frame, int limit = MessageStream.MaxFrame)
    {
        var reader = new WireReader(frame, limit);
        try
        {
            var message = new NetMessage((MessageKind)reader.Byte(), reader.Text(), reader.Object());
            return reader._at == frame.Length ? message : throw new WireException("bytes left over");
        }
        catch (DecoderFallbackException)
        {
            throw new WireException("text is not UTF-8");
        }
    }

    NetObject Object()
    {
        Enter();
        var count = Count(minimumSize: 2, EntryCost + sizeof(long));
        Pay(ObjectCost);
        var value = new NetObject(count);
        for (var i = 0; i < count; i++)
            value.Add(Key(), Value());
        _depth--;
        return value;
    }

    NetArray Array()
    {
        Enter();
        var count = Count(minimumSize: 1, EntryCost);
        Pay(ObjectCost);
        var values = new NetArray(count);
        for (var i = 0; i < count; i++)
            values.Add(Value());
        _depth--;
        return values;
    }

    /// <summary>
    /// 0 announces a new key in full; n stands for the n-th key spelled out so far, at index n - 1.
    /// A key is listed before its value is read, so objects inside that value can already refer to
    /// it.
    /// </summary>
    string Key()
    {
        var number = Unsigned();
        if (number > (ulong)_keys.Count)
            throw new WireException($"key {number} was never spelled out");
        if (number > 0)
            return _keys[(int)number - 1];
        Pay(2 * EntryCost);
        _keys.Add(Text());
        return _keys[^1];
    }

    NetValue Value()
    {
        var type = (WireType)Byte();
        return type switch
        {
            WireType.Null => default,
            WireType.Bool => Bool(),
            WireType.Byte => Byte(),
            WireType.Int => Int(),
            WireType.Long => Signed(),
            WireType.Double => Double(),
            WireType.Text => Text(),
            WireType.Bools => Each(1, sizeof(bool), static (ref r) => r.Bool()),
            WireType.Bytes => Each(1, sizeof(byte), static (ref r) => r.Byte()),
            WireType.Ints => Each(1, sizeof(int), static (ref r) => r.Int()),
            WireType.Longs => Each(1, sizeof(long), static (ref r) => r.Signed()),
            WireType.Doubles => Each(sizeof(double), sizeof(double), static (ref r) => r.Double()),
            WireType.Texts => Each(1, sizeof(long), static (ref r) => r.Text()),
            WireType.Object => Object(),
            WireType.Array => Array(),
            _ => throw new WireException($"unknown type {(byte)type}"),
        };
    }

    /// <summary>
    /// The reader goes in by reference, so that each element moves the position and budget of this
    /// reader and not of a copy.
    /// </summary>
    delegate T ReadOne<out T>(ref WireReader reader);

    T[] Each<T>(int minimumSize, int cost, ReadOne<T> read)
    {
        var count = Count(minimumSize, cost);
        Pay(ArrayCost);
        var values = new T[count];
        for (var i = 0; i < count; i++)
            values[i] = read(ref this);
        return values;
    }

    string Text()
    {
        // A UTF-8 byte decodes to at most one char, so paying for one char per byte covers the
        // text.
        var length = Count(minimumSize: 1, sizeof(char));
        if (length == 0)
            return "";
        Pay(ArrayCost);
        return Utf8.GetString(Take(length));
    }

    bool Bool() => Byte() switch
    {
        0 => false,
        1 => true,
        _ => throw new WireException("a bool is 0 or 1"),
    };

    byte Byte() => Take(1)[0];

    int Int()
    {
        var value = Signed();
        return value is >= int.MinValue and <= int.MaxValue ? (int)value : throw new WireException("int out of range");
    }

    double Double() => BinaryPrimitives.ReadDoubleLittleEndian(Take(sizeof(double)));

    /// <summary>
    /// Undoes the zigzag order 0, -1, 1, -2: for 3, the half is 1, and 1 ^ -1 gives -2.
    /// </summary>
    long Signed()
    {
        var value = Unsigned();
        return (long)(value >> 1) ^ -(long)(value & 1);
    }

    ulong Unsigned()
    {
        ulong value = 0;
        for (var shift = 0; shift < 64; shift += 7)
        {
            var next = Byte();
            // Nine bytes have given 63 bits, so the tenth may add only one and must be the last.
            if (shift == 63 && next > 1)
                break;
            value |= (ulong)(next & 0x7f) << shift;
            if (next < 0x80)
                return value;
        }
        throw new WireException("number too long");
    }

    /// <summary>A number of elements that the bytes left can really hold, already paid for.</summary>
    int Count(int minimumSize, int cost)
    {
        var count = Unsigned();
        // Dividing the bytes left, instead of multiplying the count, cannot overflow: with 20
        // bytes left, at most 2 doubles pass. Afterwards the count fits an int.
        if (count > (ulong)((_data.Length - _at) / minimumSize))
            throw new WireException("length beyond the end of the frame");
        Pay((long)count * cost);
        return (int)count;
    }

    void Pay(long cost)
    {
        if (cost > _budget)
            throw new WireException("the frame takes too much memory");
        _budget -= (int)cost;
    }

    void Enter()
    {
        // The message's body is level 1; a 17th level is refused, which bounds the recursion.
        _depth++;
        if (_depth > MaxDepth)
            throw new WireException("nested too deeply");
    }

    ReadOnlySpan<byte> Take(int length)
    {
        if (length > _data.Length - _at)
            throw new WireException("the frame ends too early");
        _at += length;
        return _data.Slice(_at - length, length);
    }
}
