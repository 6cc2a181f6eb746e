/*
 * Holds one wire value as a type tag with either 64 bits or a reference. Numbers and bools go into
 * Bits, the rest into Reference, and a null reference turns the tag into Null. A value made by
 * Later has its tag at once but its content after Found, so Found comes before Bits or As.
 */
using System.Runtime.CompilerServices;

namespace Tamberlow.Net;

/// <summary>One typed value. The conversions pick the wire type from the C# type, so a double stays a double.</summary>
public readonly record struct NetValue
{
    internal NetValue(WireType type, long bits)
    {
        Type = type;
        Bits = bits;
    }

    internal NetValue(WireType type, object? reference)
    {
        Type = reference is null ? WireType.Null : type;
        Reference = reference;
    }

    public WireType Type { get; }
    internal long Bits { get; }
    internal object? Reference { get; }

    /// <summary>
    /// Unsafe.As checks nothing: compare the tag and resolve a later value first, as NetValues.Get
    /// does.
    /// </summary>
    internal T As<T>() where T : class => Unsafe.As<T>(Reference!);

    /// <summary>Whoever reads or writes a value that comes later waits for it.</summary>
    internal NetValue Found => Reference is Lazy<NetValue> later ? later.Value : this;

    /// <summary>
    /// Lazy runs find once, even when several threads wait. Its result must have the announced
    /// type, because Get does not compare it again.
    /// </summary>
    internal static NetValue Later(WireType type, Func<NetValue> find) => new(type, new Lazy<NetValue>(find));

    public static implicit operator NetValue(bool value) => new(WireType.Bool, value ? 1 : 0);
    public static implicit operator NetValue(byte value) => new(WireType.Byte, value);
    public static implicit operator NetValue(int value) => new(WireType.Int, value);
    public static implicit operator NetValue(long value) => new(WireType.Long, value);
    /// <summary>
    /// Keeps the exact bit pattern. A bare double does not convert to long and would land, boxed,
    /// in the other constructor.
    /// </summary>
    public static implicit operator NetValue(double value) => new(WireType.Double, BitConverter.DoubleToInt64Bits(value));
    public static implicit operator NetValue(string? value) => new(WireType.Text, value);
    public static implicit operator NetValue(bool[]? value) => new(WireType.Bools, value);
    public static implicit operator NetValue(byte[]? value) => new(WireType.Bytes, value);
    public static implicit operator NetValue(int[]? value) => new(WireType.Ints, value);
    public static implicit operator NetValue(long[]? value) => new(WireType.Longs, value);
    public static implicit operator NetValue(double[]? value) => new(WireType.Doubles, value);
    public static implicit operator NetValue(string[]? value) => new(WireType.Texts, value);
    public static implicit operator NetValue(NetObject? value) => new(WireType.Object, value);
    public static implicit operator NetValue(NetArray? value) => new(WireType.Array, value);
    public static implicit operator NetValue(Message[] messages) => new NetArray(messages.Select(message => (NetObject)message));
}
