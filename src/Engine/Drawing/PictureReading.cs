using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>Pictures on their way from their files to the graphics card. They are decoded beside the game.</summary>
static class PictureReading
{
    static readonly List<FileTexture> Asked = [];
    static readonly ConcurrentQueue<Decoded> Waiting = new();
    static readonly SemaphoreSlim Turn = new(1);
    static int _underWay;
    static long _waitingBytes;

    /// <param name="Pixels">null when the file is damaged</param>
    readonly record struct Decoded(FileTexture Texture, PixelData? Pixels, long Bytes);

    /// <summary>Whether pictures that were asked for are still missing.</summary>
    public static bool IsUnderWay => _underWay > 0;

    /// <summary>The picture is read at the next <see cref="Begin"/>, in the share that it wants by then.</summary>
    public static void Ask(FileTexture texture)
    {
        Interlocked.Increment(ref _underWay);
        Asked.Add(texture);
    }

    /// <summary>Whether a picture was asked for, and may still want another share.</summary>
    public static bool CanChange(FileTexture texture) => Asked.Contains(texture);

    /// <summary>Begins to decode what was asked for.</summary>
    public static void Begin()
    {
        foreach (var texture in Asked)
        {
            var share = texture.Share;
            Task.Run(() => DecodeInTurnAsync(texture, share));
        }
        Asked.Clear();
    }

    /// <summary>A place full of pictures would take its room twice if all were decoded before the first of them reach the card.</summary>
    static async Task DecodeInTurnAsync(FileTexture texture, float share)
    {
        const long MostWaiting = 32 << 20;
        var (room, meanwhile) = texture.GetRoom(share);
        SKData? file;
        await Turn.WaitAsync();
        try
        {
            while (Volatile.Read(ref _waitingBytes) is > 0 and var waiting && waiting + room + meanwhile > MostWaiting)
                await Task.Delay(1);
            file = texture.ReadFile();
            Interlocked.Add(ref _waitingBytes, room + meanwhile);
        }
        finally
        {
            Turn.Release();
        }
        var pixels = file is null ? null : texture.Decode(file, share);
        file?.Dispose();
        Interlocked.Add(ref _waitingBytes, -meanwhile);
        Waiting.Enqueue(new(texture, pixels, room));
    }

    /// <summary>Hands decoded pictures to the graphics card, as much of them as a frame has time for.</summary>
    public static void HandOver()
    {
        const double LongestMilliseconds = 2;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < LongestMilliseconds && Waiting.TryPeek(out var next))
        {
            if (next.Pixels is not null && !next.Texture.TakePart(next.Pixels))
            {
                if (next.Texture.WaitsForRoom)
                    return;
                continue;
            }
            Waiting.TryDequeue(out _);
            Interlocked.Add(ref _waitingBytes, -next.Bytes);
            Interlocked.Decrement(ref _underWay);
            if (next.Pixels is not null)
                Task.Run(next.Pixels.Dispose); // the system takes large memory back slowly
        }
    }
}
