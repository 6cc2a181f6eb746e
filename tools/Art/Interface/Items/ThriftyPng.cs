/*
 * Encodes an image as a PNG with a colour table and one byte per pixel. Write reads the pixels,
 * has Swatches choose the colours, and writes the chunks in the order the format demands, with the
 * table and its opacities before the image data. Packed compresses the lines, and AddChunk frames
 * each block with its length and Checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Pictures with a colour table take a quarter of the room. Hundreds of large ones need that.</summary>
public static class ThriftyPng
{
    public static byte[] Write(SKImage picture)
    {
        var width = picture.Width;
        var height = picture.Height;
        // PNG stores colour that is not multiplied by opacity, so the pixels are converted before
        // colours are chosen.
        using var plain = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        picture.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes, 0, 0);
        var pixels = plain.GetPixelSpan();
        var swatches = new Swatches(pixels);
        // Each line begins with a filter byte, left at 0 for no filter. With width 4, pixel 5 goes
        // to 5 + 1 + 1 = 7, past the filter bytes of two lines.
        var lines = new byte[(width + 1) * height];
        for (var i = 0; i < width * height; i++)
            lines[i + i / width + 1] = swatches.NumberOf(pixels[(i * 4)..]);

        using var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        header[8] = 8;
        // Type 3 means indices into a table, here of 8 bits each. The last three bytes stay 0:
        // standard compression and filtering, no interlacing.
        header[9] = 3;
        AddChunk(file, "IHDR", header);
        AddChunk(file, "PLTE", [.. swatches.Colours.SelectMany(colour => new[] { (byte)colour.X, (byte)colour.Y, (byte)colour.Z })]);
        AddChunk(file, "tRNS", [.. swatches.Colours.Select(colour => (byte)colour.W)]);
        AddChunk(file, "IDAT", Packed(lines));
        AddChunk(file, "IEND", []);
        return file.ToArray();
    }

    static byte[] Packed(byte[] lines)
    {
        using var target = new MemoryStream();
        // The packer must be closed before the target is read, as closing writes the last of the
        // compressed data.
        using (var packer = new ZLibStream(target, CompressionLevel.SmallestSize))
            packer.Write(lines);
        return target.ToArray();
    }

    static void AddChunk(Stream file, string kind, byte[] content)
    {
        // The checksum covers kind and content, while the length counts the content alone.
        byte[] body = [.. Encoding.ASCII.GetBytes(kind), .. content];
        var number = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        file.Write(number);
        file.Write(body);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(body));
        file.Write(number);
    }

    static uint Checksum(byte[] body)
    {
        var sum = uint.MaxValue;
        foreach (var part in body)
        {
            sum ^= part;
            // CRC-32 bit by bit: the constant is mixed in only when the bit shifted out is 1.
            for (var bit = 0; bit < 8; bit++)
                sum = sum >> 1 ^ ((sum & 1) * 0xEDB88320);
        }
        return ~sum;
    }
}
