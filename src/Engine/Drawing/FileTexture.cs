using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A picture file. It is decoded beside the game when it is first drawn, and appears when it is ready.</summary>
sealed class FileTexture : Texture, IUnloadable
{
    static readonly ConcurrentQueue<(FileTexture Texture, PixelData? Picture, long Bytes)> Decoded = new();
    static readonly SemaphoreSlim Turn = new(1);
    static readonly List<FileTexture> Asked = [];
    static int _underWay;
    static long _waitingBytes;

    readonly AssetFile _file;
    Vector2? _size;
    long _bytes;
    float _share;
    bool _isAsked, _isAway;
    TextureUpload? _upload;

    /// <summary>Others ask for <see cref="AssetFile.Texture"/>, so that there is one for each file.</summary>
    public FileTexture(AssetFile file) => _file = file;

    /// <summary>Whether pictures that were asked for are still missing.</summary>
    public static bool AreUnderWay => _underWay > 0;

    /// <summary>Known before the picture itself: it stands at the head of the file.</summary>
    public override Vector2 Size => Id != 0 ? base.Size : _size ??= ReadSize();

    public override bool IsReady
    {
        get
        {
            SeenIn = TextureMemory.Picture; // whoever asks is about to draw it
            if (Id == 0 && !_isAsked)
            {
                _share = PixelData.ShareSeen;
                Ask();
                ReadAsked();
            }
            return Id != 0;
        }
    }

    /// <summary>
    /// Asks for as much of it as can be seen; the one who shows it largest decides, so it is only read after
    /// <see cref="ReadAsked"/>. Who comes closer later gets all of it, and sees the small one until then.
    /// </summary>
    public override bool IsReadyAt(float scale)
    {
        SeenIn = TextureMemory.Picture;
        var share = PixelData.ShareSeenAt(scale);
        if (!_isAsked && share > _share)
        {
            _share = Id == 0 ? share : PixelData.ShareSeen;
            Ask();
        }
        else if (share > _share && Asked.Contains(this))
            _share = share;
        return Id != 0;
    }

    void Ask()
    {
        _isAsked = true;
        Interlocked.Increment(ref _underWay);
        Asked.Add(this);
    }

    /// <summary>Begins to decode what was asked for.</summary>
    public static void ReadAsked()
    {
        foreach (var texture in Asked)
        {
            var share = texture._share;
            Task.Run(() => texture.DecodeInTurnAsync(share));
        }
        Asked.Clear();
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
    public override long Bytes => Id != 0 ? _bytes : BytesOf(Size * _share);

    static long BytesOf(Vector2 size) => (long)(size.X * size.Y) * sizeof(uint) * 4 / 3;

    public void Unload()
    {
        const int Large = 4 << 20;
        TextureMemory.Remove(this);
        _isAway |= Id != 0 && BytesOf(Size) >= Large;
        if (Id != 0)
            LargeBlocks.GiveBackGaps();
        Drop();
        (_isAsked, _share) = (false, 0);
        Version++;
    }

    /// <summary>Grows when a picture came or went, so that what was drawn without or with it is drawn again.</summary>
    public static int Version { get; private set; }

    /// <summary>Hands decoded pictures to the graphics card, as much of them as a frame has time for.</summary>
    public static void TakeDecoded()
    {
        const double LongestMilliseconds = 2;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < LongestMilliseconds && Decoded.TryPeek(out var next))
            if (next.Picture is not { } picture || next.Texture.TakePart(picture))
            {
                Decoded.TryDequeue(out _);
                Interlocked.Add(ref _waitingBytes, -next.Bytes);
                Interlocked.Decrement(ref _underWay);
                if (next.Picture is not null)
                    Task.Run(next.Picture.Dispose); // the system takes large memory back slowly
            }
            else if (next.Texture._upload is { IsWaiting: true })
                return;
    }

    /// <summary>True once the whole picture is there.</summary>
    bool TakePart(PixelData picture)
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
        (_bytes, _share, _isAway, _isAsked) = (picture.DriverBytes, picture.Share, false, false);
        TextureMemory.Add(this);
        _upload = null;
        Version++;
        return true;
    }

    /// <summary>A place full of pictures would take its room twice if all were decoded before the first of them reach the card.</summary>
    async Task DecodeInTurnAsync(float share)
    {
        const long MostWaiting = 32 << 20;
        var size = ReadSize();
        var (room, whole) = (BytesOf(size * share), share < 1 && !IsPhoto ? (long)(size.X * size.Y) * sizeof(uint) : 0);
        SKData? file;
        await Turn.WaitAsync();
        try
        {
            while (Volatile.Read(ref _waitingBytes) is > 0 and var waiting && waiting + room + whole > MostWaiting)
                await Task.Delay(1);
            file = _file.WholeData;
            Interlocked.Add(ref _waitingBytes, room + whole);
        }
        finally
        {
            Turn.Release();
        }
        var picture = file is null ? null : Decode(file, share);
        file?.Dispose();
        Interlocked.Add(ref _waitingBytes, -whole);
        Decoded.Enqueue((this, picture, room));
    }

    PixelData? Decode(SKData file, float share)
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
