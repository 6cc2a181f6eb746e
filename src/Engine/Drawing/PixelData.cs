using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A decoded picture with all its smaller versions behind it, each half as large, as the graphics card takes them.</summary>
sealed unsafe class PixelData : IDisposable
{
    PixelData(int width, int height)
    {
        (Width, Height) = (width, height);
        Levels = BitOperations.Log2((uint)Math.Max(width, height)) + 1;
        var pixels = 0L;
        for (var level = 0; level < Levels; level++)
            pixels += (long)WidthOf(level) * HeightOf(level);
        Start = (uint*)NativeMemory.Alloc((nuint)pixels, sizeof(uint));
    }

    public int Width { get; }
    public int Height { get; }
    public int Levels { get; }
    public uint* Start { get; }

    public int WidthOf(int level) => Math.Max(1, Width >> level);

    public int HeightOf(int level) => Math.Max(1, Height >> level);

    public static PixelData Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("it is no picture");
        var picture = new PixelData(codec.Info.Width, codec.Info.Height);
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (codec.GetPixels(info, (nint)picture.Start) != SKCodecResult.Success)
        {
            picture.Dispose();
            throw new InvalidDataException("it is cut off");
        }
        picture.MakeSmaller();
        return picture;
    }

    public void Dispose() => NativeMemory.Free(Start);

    void MakeSmaller()
    {
        var from = Start;
        for (var level = 1; level < Levels; level++)
        {
            var (width, height) = (WidthOf(level - 1), HeightOf(level - 1));
            Halve(from, width, height, from + (long)width * height);
            from += (long)width * height;
        }
    }

    /// <summary>Runs over millions of pixels before the runtime would find it worth its while.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(uint* from, int width, int height, uint* to)
    {
        var (newWidth, newHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var (right, down) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        for (var y = 0; y < newHeight; y++, from += 2L * down)
            for (var x = 0; x < newWidth; x++)
            {
                var corner = from + 2 * x * right;
                *to++ = Mean(Mean(corner[0], corner[right]), Mean(corner[down], corner[down + right]));
            }
    }

    /// <summary>The mean of all four parts of two colours at once.</summary>
    static uint Mean(uint a, uint b) => (a & b) + (((a ^ b) & 0xFEFEFEFE) >> 1);
}
