using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A picture file. It is decoded beside the game when it is first drawn, and appears when it is ready.</summary>
sealed class FileTexture : Texture, IUnloadable
{
    static readonly ConcurrentQueue<(FileTexture Texture, SKBitmap? Picture)> Decoded = new();
    static int _underWay;

    readonly AssetFile _file;
    Vector2? _size;
    bool _isAsked;

    FileTexture(AssetFile file) => _file = file;

    public static FileTexture Of(AssetFile file) => file.Texture ??= new FileTexture(file);

    /// <summary>Whether pictures that were asked for are still missing.</summary>
    public static bool AreUnderWay => _underWay > 0;

    /// <summary>Known before the picture itself: it stands at the head of the file.</summary>
    public override Vector2 Size => Id != 0 ? base.Size : _size ??= ReadSize();

    public override bool IsReady
    {
        get
        {
            if (Id == 0 && !_isAsked)
            {
                _isAsked = true;
                Interlocked.Increment(ref _underWay);
                Task.Run(() => Decoded.Enqueue((this, Decode())));
            }
            return Id != 0;
        }
    }

    public void Unload()
    {
        Drop();
        _isAsked = false;
        Version++;
    }

    /// <summary>Grows when a picture came or went, so that what was drawn without or with it is drawn again.</summary>
    public static int Version { get; private set; }

    /// <summary>Hands finished pictures to the graphics card, a few in a frame.</summary>
    public static void TakeDecoded()
    {
        const double LongestMilliseconds = 4;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < LongestMilliseconds && Decoded.TryDequeue(out var next))
        {
            Interlocked.Decrement(ref _underWay);
            using var picture = next.Picture;
            if (picture is null)
                continue;
            next.Texture.Upload(picture);
        }
    }

    SKBitmap? Decode()
    {
        try
        {
            using var data = SKData.CreateCopy(_file.Bytes);
            using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("it is no picture");
            return SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul))
                ?? throw new InvalidDataException("it is cut off");
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
        {
            Log.Error($"{_file.Path} cannot be shown: {error.Message}");
            return null;
        }
    }

    unsafe void Upload(SKBitmap picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        Drop();
        var id = Rlgl.LoadTexture((void*)picture.GetPixels(), width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        int levels;
        Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Take(id, width, height, hasMipmaps: true);
        Version++;
    }

    Vector2 ReadSize()
    {
        using var data = SKData.CreateCopy(_file.Bytes);
        using var codec = SKCodec.Create(data);
        return codec is null ? default : new Vector2(codec.Info.Width, codec.Info.Height);
    }
}
