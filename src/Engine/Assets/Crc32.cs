using System.Runtime.CompilerServices;

namespace Tamberlow.Engine;

/// <summary>The check value of zip files.</summary>
public static class Crc32
{
    static readonly uint[] Table = MakeTable();

    /// <summary>Runs over millions of bytes before the runtime would find it worth its while.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static uint Of(ReadOnlySpan<byte> bytes)
    {
        var table = Table;
        var crc = ~0u;
        while (bytes.Length >= 4)
        {
            crc ^= (uint)(bytes[0] | bytes[1] << 8 | bytes[2] << 16 | bytes[3] << 24);
            crc = table[768 + (crc & 0xFF)] ^ table[512 + (crc >> 8 & 0xFF)] ^ table[256 + (crc >> 16 & 0xFF)] ^ table[crc >> 24];
            bytes = bytes[4..];
        }
        foreach (var value in bytes)
            crc = table[(crc ^ value) & 0xFF] ^ crc >> 8;
        return ~crc;
    }

    /// <summary>Four tables of 256, so that four bytes take one step.</summary>
    static uint[] MakeTable()
    {
        var table = new uint[4 * 256];
        for (var i = 0u; i < 256; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++)
                value = (value & 1) == 0 ? value >> 1 : value >> 1 ^ 0xEDB88320;
            table[i] = value;
        }
        for (var i = 256; i < table.Length; i++)
            table[i] = table[i - 256] >> 8 ^ table[table[i - 256] & 0xFF];
        return table;
    }
}
