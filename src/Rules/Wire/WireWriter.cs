/*
 * Encodes a NetMessage in the form that WireReader decodes, behind a four-byte length. Write
 * resets the key table and the buffer, then puts down kind, name and body; Object, Array and Value
 * call each other for nested values, and all of them append to the one buffer. Since both are
 * shared between calls, two calls on the same writer must not overlap.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Tamberlow.Net;

/// <summary>Writes messages as frames (docs/protocol.md). Keeps its buffer from one frame to the next.</summary>
public sealed class WireWriter
{
    static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    readonly Dictionary<string, int> _keys = [];
    readonly ArrayBufferWriter<byte> _out = new(1024);

    /// <summary>The frame, length included. It is good until the next call.</summary>
    public ReadOnlyMemory<byte> Write(NetMessage message)
    {
        _keys.Clear();
        _out.ResetWrittenCount();
        // Holds the place of the length, which is known only at the end. It is filled in through
        // WrittenMemory because the buffer may have moved while it grew.
        Fixed(0);
        Byte((byte)message.Kind);
        Text(message.Name);
        Object(message.Body);
        var length = _out.WrittenCount - sizeof(int);
        if (length > MessageStream.MaxFrame)
            throw new WireException($"{message.Kind} {message.Name} has {length} bytes, too many for a frame");
        BinaryPrimitives.WriteInt32LittleEndian(
            System.Runtime.InteropServices.MemoryMarshal.AsMemory(_out.WrittenMemory).Span, length);
        return _out.WrittenMemory;
    }

    void Object(NetObject value)
    {
        Count(value.Count);
        foreach (ref readonly var entry in value.Entries)
        {
            Key(entry.Key);
            Value(entry.Value);
        }
    }

    /// <summary>A key is spelled out once a frame; afterwards its number stands for it.</summary>
    void Key(string key)
    {
        if (_keys.TryGetValue(key, out var number))
        {
            Count(number);
            return;
        }
        // Numbers start at 1 because 0 announces a spelled-out key: the keys a, b, a go out as 0
        // a, 0 b, 1.
        _keys.Add(key, _keys.Count + 1);
        Count(0);
        Text(key);
    }

    void Value(in NetValue given)
    {
        var value = given.Found;
        Byte((byte)value.Type);
        switch (value.Type)
        {
            case WireType.Null: break;
            case WireType.Bool or WireType.Byte: Byte((byte)value.Bits); break;
            case WireType.Int or WireType.Long: Signed(value.Bits); break;
            case WireType.Double: Fixed64(value.Bits); break;
            case WireType.Text: Text(value.As<string>()); break;
            case WireType.Bools: Each(value.As<bool[]>(), flag => Byte(flag ? (byte)1 : (byte)0)); break;
            case WireType.Bytes: Each(value.As<byte[]>(), Byte); break;
            case WireType.Ints: Each(value.As<int[]>(), number => Signed(number)); break;
            case WireType.Longs: Each(value.As<long[]>(), Signed); break;
            case WireType.Doubles: Each(value.As<double[]>(), number => Fixed64(BitConverter.DoubleToInt64Bits(number))); break;
            case WireType.Texts: Each(value.As<string[]>(), Text); break;
            case WireType.Object: Object(value.As<NetObject>()); break;
            case WireType.Array: Array(value.As<NetArray>()); break;
            default: throw new WireException($"no wire form for {value.Type}");
        }
    }

    void Array(NetArray values)
    {
        Count(values.Count);
        foreach (var value in values)
            Value(value);
    }

    /// <summary>
    /// Elements carry no type byte of their own, unlike those of Array: the type written by Value
    /// already settles theirs.
    /// </summary>
    void Each<T>(T[] values, Action<T> write)
    {
        Count(values.Length);
        foreach (var value in values)
            write(value);
    }

    void Text(string text)
    {
        // The length counts UTF-8 bytes, not chars. A lone surrogate throws here, before anything
        // of this text is written.
        var length = Utf8.GetByteCount(text);
        Count(length);
        _out.Advance(Utf8.GetBytes(text, _out.GetSpan(length)));
    }

    void Byte(byte value)
    {
        _out.GetSpan(1)[0] = value;
        _out.Advance(1);
    }

    void Fixed(int value)
    {
        BinaryPrimitives.WriteInt32LittleEndian(_out.GetSpan(4), value);
        _out.Advance(4);
    }

    void Fixed64(long value)
    {
        BinaryPrimitives.WriteInt64LittleEndian(_out.GetSpan(8), value);
        _out.Advance(8);
    }

    /// <summary>
    /// Zigzag keeps numbers near zero short, whatever their sign: -3 becomes -6 ^ -1 = 5, one byte
    /// instead of ten.
    /// </summary>
    void Signed(long value) => Unsigned((ulong)((value << 1) ^ (value >> 63)));

    void Count(int value) => Unsigned((ulong)value);

    /// <summary>
    /// Seven bits go into each byte, the lowest first, and the top bit says that more follow: 300
    /// becomes AC 02 in hexadecimal. 64 bits need at most 10 bytes.
    /// </summary>
    void Unsigned(ulong value)
    {
        var span = _out.GetSpan(10);
        var length = 0;
        for (; value >= 0x80; value >>= 7)
            span[length++] = (byte)(value | 0x80);
        span[length++] = (byte)value;
        _out.Advance(length);
    }
}
