/*
 * Paints pictures in main memory, then tests or encodes their pixels. Draw makes the canvas and
 * hands it to the caller's paint action, and Series repeats that for numbered frames. The other
 * methods read through PeekPixels, so they need a picture whose pixels lie in memory, as those
 * from Draw do.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>Pictures in memory.</summary>
public static class Picture
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    static readonly SKPngEncoderOptions Png = new(SKPngEncoderFilterFlags.Sub, 5);
    static readonly SKJpegEncoderOptions Jpeg = new(92, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore);

    /// <summary>Paints on a fresh transparent picture.</summary>
    public static SKImage Draw(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Square pictures of one motion or one kind, each drawn around its middle, called name_00, name_01 and so on.</summary>
    public static IEnumerable<Sprite> Series(string name, int count, int size, Action<SKCanvas, int> paint) =>
        Enumerable.Range(0, count).Select(i => new Sprite($"{name}_{i:D2}", Draw(size, size, canvas =>
        {
            // Point (0, 0) becomes the centre: at size 64 the edges lie at -32 and 32.
            canvas.Translate(size / 2f, size / 2f);
            paint(canvas, i);
        })));

    public static bool IsOpaque(this SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        // Read as a little-endian number, an RGBA pixel has its alpha in the top byte. Anything
        // below 0xFF000000 is therefore not fully opaque: 0x80FFFFFF is caught, 0xFF000000 is not.
        // One such pixel is enough to make the answer false.
        return picture.AlphaType == SKAlphaType.Opaque || !MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).ContainsAnyInRange(0u, 0xFEFFFFFFu);
    }

    public static byte[] ToPng(this SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(Png) ?? throw new InvalidOperationException("The picture cannot be written");
        return data.ToArray();
    }

    public static byte[] ToJpeg(this SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(Jpeg) ?? throw new InvalidOperationException("The picture cannot be written");
        return data.ToArray();
    }
}
