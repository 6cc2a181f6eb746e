/*
 * Smooths a square picture while keeping its edges, by a Kuwahara filter. For each pixel Lay asks
 * Calmest for the mean of the least varied of four overlapping squares, mixes in some of the
 * source, and lets Write store it as premultiplied bytes. The source is only read, so results do
 * not feed into later pixels.
 */
using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Turns a smooth picture into brush strokes: each pixel takes the mean of its calmest neighbouring quarter.</summary>
public static class Strokes
{
    const int Reach = 2;

    /// <summary>How much of the smooth picture stays, lest edges look cut.</summary>
    const float Soft = .35f;

    public static SKImage Lay(Vector4[] source, int size)
    {
        var pixels = new byte[source.Length * 4];
        // The squares reach two pixels out, so a border of that width is skipped and stays
        // transparent. The source must hold size times size colours.
        for (var y = Reach; y < size - Reach; y++)
            for (var x = Reach; x < size - Reach; x++)
                if (source[y * size + x].W + source[y * size + x - Reach].W + source[y * size + x + Reach].W > 0)
                    Write(Vector4.Lerp(Calmest(source, size, x, y), source[y * size + x], Soft), pixels.AsSpan((y * size + x) * 4));
        return SKImage.FromPixelCopy(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
    }

    static Vector4 Calmest(Vector4[] source, int size, int x, int y)
    {
        const float share = 1f / ((Reach + 1) * (Reach + 1));
        var calmest = float.MaxValue;
        var result = default(Vector4);
        for (var quarter = 0; quarter < 4; quarter++)
        {
            // The two bits of the number choose left and up: 0 starts at the pixel itself, 3 two
            // to the left and two above. All four 3 by 3 squares contain the pixel.
            var corner = (y - Reach * (quarter >> 1)) * size + x - Reach * (quarter & 1);
            var sum = Vector4.Zero;
            var squares = Vector4.Zero;
            for (var j = 0; j <= Reach; j++)
                for (var i = 0; i <= Reach; i++)
                {
                    var colour = source[corner + j * size + i];
                    sum += colour;
                    squares += colour * colour;
                }
            var mean = sum * share;
            // Variance is the mean of the squares less the square of the mean, summed over the
            // channels. An even square gives 0; one channel that is 1 in three of nine pixels
            // gives .33 - .11 = .22.
            var unrest = Vector4.Dot(squares * share - mean * mean, Vector4.One);
            if (unrest < calmest)
            {
                calmest = unrest;
                result = mean;
            }
        }
        return result;
    }

    static void Write(Vector4 colour, Span<byte> pixel)
    {
        // Premultiplied colour may not exceed its opacity, hence the Min. Adding .5 rounds: .5
        // becomes 128.
        for (var c = 0; c < 4; c++)
            pixel[c] = (byte)(Math.Clamp(Math.Min(colour[c], colour.W), 0, 1) * 255 + .5f);
    }
}
