using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A decoded picture with all its smaller versions behind it, each half as large, as the graphics card takes them.</summary>
sealed unsafe class PixelData : IDisposable
{
    public PixelData(int width, int height)
    {
        Size = new Vector2(width, height);
        Width = RoomFor(width);
        Height = RoomFor(height);
        Room = new Vector2(Width, Height);
        Levels = BitOperations.Log2((uint)Math.Max(width, height)) + 1;
        var pixels = 0L;
        for (var level = 0; level < Levels; level++)
            pixels += (long)WidthOf(level) * HeightOf(level);
        Start = (uint*)NativeMemory.Alloc((nuint)pixels, sizeof(uint));
        LargeBlocks.Expect(Start, pixels * sizeof(uint));
    }

    /// <summary>The picture as others know it.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How much of its size is there.</summary>
    public float Share { get; private set; } = 1;

    /// <summary>In the same units all that the card keeps, which may be a little more.</summary>
    public Vector2 Room { get; private set; }

    public int Width { get; }
    public int Height { get; }
    public int Levels { get; }
    public uint* Start { get; }

    public int WidthOf(int level) => Math.Max(1, Width >> level);

    public int HeightOf(int level) => Math.Max(1, Height >> level);

    /// <summary>What a driver without a card takes for it: rows end at full cache lines.</summary>
    public long DriverBytes
    {
        get
        {
            const int Line = 64, Rows = 4, Head = 256;
            var bytes = (long)Head;
            for (var level = 0; level < Levels; level++)
                bytes += (WidthOf(level) * sizeof(uint) + Line - 1) / Line * Line * ((HeightOf(level) + Rows - 1L) / Rows * Rows);
            return bytes;
        }
    }

    const float Step = 0.125f;

    /// <summary>In a small window no more of a picture is seen than this. Where it takes the game's own memory, it is kept no larger.</summary>
    public static float ShareSeen
    {
        get
        {
            const float Least = 0.75f;
            return GraphicsCard.IsSoftware ? Math.Clamp(RoundUp((float)Screen.Width / Screen.DesignWidth), Least, 1) : 1;
        }
    }

    /// <summary>The same for a picture of which each pixel is seen that large, as those of a city are from afar.</summary>
    public static float ShareSeenAt(float scale)
    {
        const float Least = 0.5f;
        return GraphicsCard.IsSoftware && scale < ShareSeen ? Math.Max(Least, RoundUp(scale)) : ShareSeen;
    }

    /// <summary>Some files can be read in so many eighths of their size.</summary>
    static float RoundUp(float share) => MathF.Ceiling(share / Step) * Step;

    public static PixelData Decode(SKData file, float share)
    {
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("it is no picture");
        var whole = new Vector2(codec.Info.Width, codec.Info.Height);
        var info = new SKImageInfo((int)MathF.Ceiling(whole.X * share), (int)MathF.Ceiling(whole.Y * share), SKColorType.Rgba8888, SKAlphaType.Premul);
        var picture = new PixelData(info.Width, info.Height);
        picture.Room = picture.Room * whole / picture.Size;
        picture.Size = whole;
        picture.Share = share;
        if (!Read(codec, share, new SKPixmap(info, (nint)picture.Start, picture.Width * sizeof(uint))))
        {
            picture.Dispose();
            throw new InvalidDataException("it is cut off");
        }
        picture.FillRoom(info.Width, info.Height);
        picture.MakeSmaller();
        return picture;
    }

    /// <summary>Some kinds of files can be read in another size; the others are read whole first.</summary>
    static bool Read(SKCodec codec, float share, SKPixmap picture)
    {
        if (codec.GetScaledDimensions(share) == picture.Info.Size)
            return codec.GetPixels(picture.Info, picture.GetPixels(), picture.RowBytes, SKCodecOptions.Default) == SKCodecResult.Success;
        using var whole = new SKBitmap(picture.Info.WithSize(codec.Info.Size));
        LargeBlocks.Expect((void*)whole.GetPixels(), whole.ByteCount);
        return codec.GetPixels(whole.Info, whole.GetPixels()) == SKCodecResult.Success
            && whole.ScalePixels(picture, new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    /// <summary>
    /// A driver that draws with the processor compiles its program anew for each mixture of textures whose sides are and
    /// are not powers of two, which takes longer than any frame may. So none is.
    /// </summary>
    static int RoomFor(int length)
    {
        while (GraphicsCard.IsSoftware && BitOperations.IsPow2(length))
            length++;
        return length;
    }

    /// <summary>The last column and row go on to the edge.</summary>
    void FillRoom(int width, int height)
    {
        if (Width > width)
            for (var row = 0; row < height; row++)
                new Span<uint>(Start + (long)row * Width + width, Width - width).Fill(Start[(long)row * Width + width - 1]);
        for (var row = height; row < Height; row++)
            new Span<uint>(Start + (long)(row - 1) * Width, Width).CopyTo(new Span<uint>(Start + (long)row * Width, Width));
    }

    public void Dispose() => NativeMemory.Free(Start);

    void MakeSmaller()
    {
        var from = Start;
        for (var level = 1; level < Levels; level++)
        {
            var width = WidthOf(level - 1);
            var height = HeightOf(level - 1);
            Halve(from, width, height, from + (long)width * height);
            from += (long)width * height;
        }
    }

    /// <summary>Runs over millions of pixels before the runtime would find it worth its while.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(uint* from, int width, int height, uint* to)
    {
        var newWidth = Math.Max(1, width / 2);
        var newHeight = Math.Max(1, height / 2);
        var right = width > 1 ? 1 : 0;
        var down = height > 1 ? width : 0;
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
