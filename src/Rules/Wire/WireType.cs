namespace Tamberlow.Net;

/// <summary>The kinds of value that travel. A key always has the same one; the numbers are part of the protocol.</summary>
public enum WireType : byte
{
    Null, Bool, Byte, Int, Long, Double, Text,
    Bools, Bytes, Ints, Longs, Doubles, Texts,
    Object, Array,
}
