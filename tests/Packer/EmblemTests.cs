using System.Buffers.Binary;
using SkiaSharp;
using Tamberlow.Art;

namespace Tamberlow.Packer.Tests;

public sealed class EmblemTests
{
    /// <summary>Windows, the Linux desktop and the compiler take what they need by the places that the file's head tells.</summary>
    [Fact]
    public void The_icon_tells_truly_where_each_size_lies()
    {
        var file = Emblem.Paint();
        var count = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(4));
        var end = 6 + 16 * count;
        for (var i = 0; i < count; i++)
        {
            var entry = file.AsSpan(6 + 16 * i, 16);
            var length = BinaryPrimitives.ReadInt32LittleEndian(entry[8..]);
            var place = BinaryPrimitives.ReadInt32LittleEndian(entry[12..]);
            Assert.Equal(end, place);
            var size = SKBitmap.DecodeBounds(file.AsSpan(place, length)).Size;
            Assert.Equal((entry[0], entry[1]), ((byte)size.Width, (byte)size.Height));
            end = place + length;
        }
        Assert.Equal(file.Length, end);
    }
}
