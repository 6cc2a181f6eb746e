using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A picture file. It is decoded beside the game when it is first drawn, and appears when it is ready.</summary>
sealed class FileTexture : Texture, IUnloadable
{
    readonly AssetFile _file;
    Vector2? _size;
    long _bytes;
    bool _isAsked, _isAway;
    TextureUpload? _upload;

    /// <summary>Others ask for <see cref="AssetFile.Texture"/>, so that there is one for each file.</summary>
    public FileTexture(AssetFile file) => _file = file;

    /// <summary>How much of the file's own size is there, or is wanted.</summary>
    public float Share { get; private set; }

    /// <summary>Known before the picture itself: it stands at the head of the file.</summary>
    public override Vector2 Size => Id != 0 ? base.Size : _size ??= ReadSize();

    public override bool IsReady
    {
        get
        {
            SeenIn = TextureMemory.Picture; // whoever asks is about to draw it
            if (Id == 0 && !_isAsked)
            {
                Share = PixelData.ShareSeen;
                Ask();
                PictureReading.Begin();
            }
            return Id != 0;
        }
    }

    /// <summary>
    /// Asks for as much of it as can be seen; the one who shows it largest decides, so it is only read after
    /// <see cref="PictureReading.Begin"/>. Who comes closer later gets all of it, and sees the small one until then.
    /// </summary>
    public override bool IsReadyAt(float scale)
    {
        SeenIn = TextureMemory.Picture;
        var share = PixelData.ShareSeenAt(scale);
        if (!_isAsked && share > Share)
        {
            Share = Id == 0 ? share : PixelData.ShareSeen;
            Ask();
        }
        else if (share > Share && PictureReading.CanChange(this))
            Share = share;
        return Id != 0;
    }

    void Ask()
    {
        _isAsked = true;
        PictureReading.Ask(this);
    }

    /// <summary>Begins to decode it for a place that the player may enter soon, if there is room.</summary>
    public void Prepare(float scale)
    {
        if (Id == 0 && !TextureMemory.Expect(this, BytesOf(Size * PixelData.ShareSeenAt(scale))))
            return;
        _ = IsReadyAt(scale);
        ExpectedUntil = Clock.RealNow + TextureMemory.LongestPreparation;
    }

    /// <summary>On the clock of <see cref="Clock.RealNow"/>; 0 for what nobody has prepared.</summary>
    public double ExpectedUntil { get; private set; }

    /// <summary>Whether nothing should be drawn without it: a ground, on which all else stands, or a large picture that was seen here before.</summary>
    public bool IsMissed => _isAway || IsPhoto;

    /// <summary>Such files can be read smaller than they are.</summary>
    bool IsPhoto => _file.Path.EndsWith(".jpg", StringComparison.OrdinalIgnoreCase);

    /// <summary>What it takes on the card, with its smaller versions.</summary>
    public override long Bytes => Id != 0 ? _bytes : BytesOf(Size * Share);

    static long BytesOf(Vector2 size) => (long)(size.X * size.Y) * sizeof(uint) * 4 / 3;

    public void Unload()
    {
        const int Large = 4 << 20;
        TextureMemory.Remove(this);
        _isAway |= Id != 0 && BytesOf(Size) >= Large;
        if (Id != 0)
            LargeBlocks.GiveBackGaps();
        Drop();
        _isAsked = false;
        Share = 0;
        Version++;
    }

    /// <summary>Grows when a picture came or went, so that what was drawn without or with it is drawn again.</summary>
    public static int Version { get; private set; }

    /// <summary>Sends a part of the decoded picture to the card. True once all of it is there.</summary>
    public bool TakePart(PixelData picture)
    {
        if (_upload is null)
        {
            TextureMemory.MakeRoom(picture.DriverBytes);
            _upload = new TextureUpload(picture);
        }
        _upload.SendPart();
        if (!_upload.IsDone)
            return false;
        TextureMemory.Remove(this);
        Drop();
        Take(_upload.Id, picture.Size, hasMipmaps: true, picture.Room);
        _bytes = picture.DriverBytes;
        Share = picture.Share;
        _isAway = _isAsked = false;
        TextureMemory.Add(this);
        _upload = null;
        Version++;
        return true;
    }

    /// <summary>Whether the next part can only be taken in another frame.</summary>
    public bool WaitsForRoom => _upload is { IsWaiting: true };

    /// <summary>
    /// The bytes of a share of the picture once it is decoded, and those that are needed beside them meanwhile: only photos are
    /// read smaller than they are.
    /// </summary>
    public (long Bytes, long Meanwhile) GetRoom(float share)
    {
        var size = ReadSize();
        return (BytesOf(size * share), share < 1 && !IsPhoto ? (long)(size.X * size.Y) * sizeof(uint) : 0);
    }

    public SKData? ReadFile() => _file.WholeData;

    public PixelData? Decode(SKData file, float share)
    {
        try
        {
            return PixelData.Decode(file, share);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"{_file.Path} cannot be shown: {error.Message}");
            return null;
        }
    }

    Vector2 ReadSize()
    {
        const int Head = 1 << 12;
        using var data = SKData.CreateCopy(_file.Head(Head));
        using var codec = SKCodec.Create(data);
        return codec is null ? default : new Vector2(codec.Info.Width, codec.Info.Height);
    }
}
