/*
 * Strict typed reads, shared by NetObject with its text keys and NetArray with its places. A
 * subclass supplies Find; the getters go through Get, which compares the type, waits for a later
 * value and hands it over to be unpacked. Nothing is converted: an Int read with GetLong throws.
 */
namespace Tamberlow.Net;

/// <summary>Typed reads of an object's keys or an array's places. A missing one or another type is an error.</summary>
public abstract class NetValues<TKey>
{
    public abstract int Count { get; }

    /// <summary>
    /// Null means that nothing is there. A stored null comes back as a value of type Null, and Has
    /// counts it as present.
    /// </summary>
    protected abstract NetValue? Find(TKey key);

    public bool Has(TKey key) => Find(key) is not null;

    /// <summary>True for a missing value too.</summary>
    public bool IsNull(TKey key) => Find(key) is null or { Type: WireType.Null };

    internal WireType? TypeOf(TKey key) => Find(key)?.Type;

    public bool GetBool(TKey key) => Get(key, WireType.Bool).Bits != 0;
    public byte GetByte(TKey key) => (byte)Get(key, WireType.Byte).Bits;
    public int GetInt(TKey key) => (int)Get(key, WireType.Int).Bits;
    public long GetLong(TKey key) => Get(key, WireType.Long).Bits;
    public double GetDouble(TKey key) => BitConverter.Int64BitsToDouble(Get(key, WireType.Double).Bits);
    /// <summary>
    /// Throws for a stored null too, since its type is not Text; ask IsNull first where null is
    /// allowed.
    /// </summary>
    public string GetText(TKey key) => Get(key, WireType.Text).As<string>();
    public bool[] GetBools(TKey key) => Get(key, WireType.Bools).As<bool[]>();
    public byte[] GetBytes(TKey key) => Get(key, WireType.Bytes).As<byte[]>();
    public int[] GetInts(TKey key) => Get(key, WireType.Ints).As<int[]>();
    public long[] GetLongs(TKey key) => Get(key, WireType.Longs).As<long[]>();
    public double[] GetDoubles(TKey key) => Get(key, WireType.Doubles).As<double[]>();
    public string[] GetTexts(TKey key) => Get(key, WireType.Texts).As<string[]>();
    public NetObject GetObject(TKey key) => Get(key, WireType.Object).As<NetObject>();
    public NetArray GetArray(TKey key) => Get(key, WireType.Array).As<NetArray>();

    NetValue Get(TKey key, WireType type)
    {
        if (Find(key) is not { } value)
            throw new WireException($"'{key}' is missing, {type} expected");
        // The type is compared before Found, so a wrong type fails without waiting for the
        // content.
        return value.Type == type ? value.Found : throw new WireException($"'{key}' is {value.Type}, {type} expected");
    }
}
