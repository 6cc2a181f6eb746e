using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>Colours as vectors, and the finishing that turns a rendered picture into a painted one.</summary>
public static class Pigments
{
    public static Vector3 Pigment(this SKColor colour) => new(colour.Red, colour.Green, colour.Blue);

    /// <summary>
    /// Lays the picture down again in square dabs: every point takes the mean of the calmest of the four dabs
    /// that meet in it. Small noise melts into even strokes while the edges of forms stay crisp.
    /// </summary>
    public static Vector3[] Dab(Vector3[] source, int width, int height, int size)
    {
        var dabs = Means(source, width, height, size);
        var result = new Vector3[source.Length];
        Parallel.For(0, height, y =>
        {
            int top = Math.Max(y - size + 1, 0) * width, low = Math.Min(y, height - size) * width;
            for (var x = 0; x < width; x++)
            {
                int left = Math.Max(x - size + 1, 0), right = Math.Min(x, width - size);
                var calmest = dabs[top + left];
                if (dabs[top + right].W < calmest.W) calmest = dabs[top + right];
                if (dabs[low + left].W < calmest.W) calmest = dabs[low + left];
                if (dabs[low + right].W < calmest.W) calmest = dabs[low + right];
                result[y * width + x] = new(calmest.X, calmest.Y, calmest.Z);
            }
        });
        return result;
    }

    /// <summary>Takes the stairs out of slanting edges.</summary>
    public static Vector3[] Soften(Vector3[] source, int width)
    {
        var result = (Vector3[])source.Clone();
        Parallel.For(1, source.Length / width - 1, y =>
        {
            for (var i = y * width + 1; i < y * width + width - 1; i++)
                result[i] = source[i] * 0.4f + (source[i - 1] + source[i + 1] + source[i - width] + source[i + width]) * 0.15f;
        });
        return result;
    }

    /// <summary>Mean colour, and in W the unrest, of the square that starts at each point.</summary>
    static Vector4[] Means(Vector3[] source, int width, int height, int size)
    {
        var rows = new Vector4[source.Length];
        var means = new Vector4[source.Length];
        Parallel.For(0, height, y =>
        {
            var sum = Vector4.Zero;
            for (var x = width - 1; x >= 0; x--)
            {
                sum += Weighed(source[y * width + x]);
                if (x + size < width) sum -= Weighed(source[y * width + x + size]);
                rows[y * width + x] = sum;
            }
        });
        Parallel.For(0, (width + 63) / 64, block =>
        {
            Span<Vector4> sums = stackalloc Vector4[64];
            sums.Clear();
            for (var y = height - 1; y >= 0; y--)
                for (var x = block * 64; x < Math.Min(block * 64 + 64, width); x++)
                {
                    ref var sum = ref sums[x % 64];
                    sum += rows[y * width + x];
                    if (y + size < height) sum -= rows[(y + size) * width + x];
                    var mean = sum / (size * size);
                    mean.W -= mean.X * mean.X + mean.Y * mean.Y + mean.Z * mean.Z;
                    means[y * width + x] = mean;
                }
        });
        return means;

        static Vector4 Weighed(Vector3 dot) => new(dot, Vector3.Dot(dot, dot));
    }

    public static SKBitmap ToBitmap(Vector3[] picture, int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (var i = 0; i < picture.Length; i++)
        {
            var dot = Vector3.Clamp(picture[i], Vector3.Zero, new Vector3(255));
            pixels[i] = (uint)dot.X | (uint)dot.Y << 8 | (uint)dot.Z << 16 | 0xFF000000;
        }
        return bitmap;
    }
}
