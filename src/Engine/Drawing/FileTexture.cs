using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A picture file. It is decoded beside the game when it is first drawn, and appears when it is ready.</summary>
sealed class FileTexture : Texture, IUnloadable
{
    static readonly ConcurrentQueue<(FileTexture Texture, PixelData? Picture)> Decoded = new();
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

    PixelData? Decode()
    {
        try
        {
            return PixelData.Decode(_file.Bytes);
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Log.Error($"{_file.Path} cannot be shown: {error.Message}");
            return null;
        }
    }

    unsafe void Upload(PixelData picture)
    {
        Drop();
        var id = Rlgl.LoadTexture(picture.Start, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, picture.Levels);
        Take(id, picture.Width, picture.Height, hasMipmaps: true);
        Version++;
    }

    Vector2 ReadSize()
    {
        using var data = SKData.CreateCopy(_file.WholeBytes ?? []);
        using var codec = SKCodec.Create(data);
        return codec is null ? default : new Vector2(codec.Info.Width, codec.Info.Height);
    }
}
