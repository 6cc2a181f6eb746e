using System.Buffers.Binary;

namespace Tamberlow.Engine;

/// <summary>
/// Plays back the "Quite OK Audio" format, frame by frame: every sample is guessed from the four before it, and the file
/// holds the errors of the guesses, in three bits each, with one step width for twenty of them.
/// </summary>
public sealed class SoundReader(byte[] data)
{
    const int FileHead = 8, FrameHead = 8, SliceSamples = 20, MostChannels = 8;

    /// <summary>For every step width, the errors that the eight codes stand for.</summary>
    static readonly int[][] Errors =
    [
        .. Enumerable.Range(1, 16).Select(width => Math.Round(Math.Pow(width, 2.75), MidpointRounding.AwayFromZero)).Select(step =>
            new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }.Select(size => (int)Math.Round(size * step, MidpointRounding.AwayFromZero)).ToArray()),
    ];

    short[] _frame = [];
    int _next = FileHead, _read;

    /// <summary>Samples a second, 0 when this is no sound.</summary>
    public int Rate { get; } = HeadAt(data, FileHead).Rate;

    public int Channels { get; } = HeadAt(data, FileHead).Channels;

    /// <summary>Fills in the next samples, those of all channels in turn, and tells how many there were.</summary>
    public int Read(Span<short> samples)
    {
        var count = 0;
        while (count < samples.Length && (_read < _frame.Length || ReadFrame()))
        {
            var part = Math.Min(samples.Length - count, _frame.Length - _read);
            _frame.AsSpan(_read, part).CopyTo(samples[count..]);
            count += part;
            _read += part;
        }
        return count;
    }

    public void Rewind()
    {
        _next = FileHead;
        _read = _frame.Length;
    }

    /// <summary>Frames that lie wholly before the place are not read.</summary>
    public void Skip(float seconds)
    {
        var left = (int)(seconds * Rate) * Channels;
        for (; _read == _frame.Length && HeadAt(data, _next) is { Samples: > 0 } head && head.Samples * Channels <= left; _next += head.Size)
            left -= head.Samples * Channels;
        while (left > 0 && (_read < _frame.Length || ReadFrame()))
        {
            var part = Math.Min(left, _frame.Length - _read);
            left -= part;
            _read += part;
        }
    }

    /// <summary>What a frame says of itself; nothing but zeros when it is damaged or cut off.</summary>
    static (int Channels, int Rate, int Samples, int Size) HeadAt(byte[] data, int at)
    {
        if (!data.AsSpan().StartsWith("qoaf"u8) || at + FrameHead > data.Length)
            return default;
        var head = Word(data, at);
        var channels = (int)(head >> 56);
        var samples = (int)(head >> 16 & 0xFFFF);
        var size = (int)(head & 0xFFFF);
        var slices = (samples + SliceSamples - 1) / SliceSamples;
        return channels is > 0 and <= MostChannels && samples > 0 && size >= FrameHead + channels * (16 + 8 * slices) && at + size <= data.Length
            ? (channels, (int)(head >> 32 & 0xFFFFFF), samples, size)
            : default;
    }

    bool ReadFrame()
    {
        var (channels, _, samples, size) = HeadAt(data, _next);
        if (samples == 0 || channels != Channels)
            return false;
        if (_frame.Length != samples * channels)
            _frame = new short[samples * channels];
        _read = 0;
        for (var channel = 0; channel < channels; channel++)
        {
            var guess = new Guess(Word(data, _next + FrameHead + 16 * channel), Word(data, _next + FrameHead + 16 * channel + 8));
            var slice = _next + FrameHead + 16 * channels + 8 * channel;
            for (var i = 0; i < samples; i += SliceSamples, slice += 8 * channels)
                ReadSlice(Word(data, slice), ref guess, i * channels + channel, Math.Min(SliceSamples, samples - i));
        }
        _next += size;
        return true;
    }

    void ReadSlice(ulong word, ref Guess guess, int at, int samples)
    {
        var errors = Errors[word >> 60];
        for (var bits = 57; samples > 0; samples--, bits -= 3, at += Channels)
            _frame[at] = guess.Correct(errors[word >> bits & 7]);
    }

    static ulong Word(byte[] data, int at) => BinaryPrimitives.ReadUInt64BigEndian(data.AsSpan(at));

    /// <summary>The last four samples with a weight each, which learn from every error.</summary>
    struct Guess(ulong history, ulong weights)
    {
        int _past1 = Part(history, 3), _past2 = Part(history, 2), _past3 = Part(history, 1), _past4 = Part(history, 0);
        int _weight1 = Part(weights, 3), _weight2 = Part(weights, 2), _weight3 = Part(weights, 1), _weight4 = Part(weights, 0);

        public short Correct(int error)
        {
            var guess = _past1 * _weight1 + _past2 * _weight2 + _past3 * _weight3 + _past4 * _weight4 >> 13;
            var change = error >> 4;
            _weight1 += _past1 < 0 ? -change : change;
            _weight2 += _past2 < 0 ? -change : change;
            _weight3 += _past3 < 0 ? -change : change;
            _weight4 += _past4 < 0 ? -change : change;
            _past1 = _past2;
            _past2 = _past3;
            _past3 = _past4;
            _past4 = Math.Clamp(guess + error, short.MinValue, short.MaxValue);
            return (short)_past4;
        }

        static short Part(ulong word, int index) => (short)(word >> 16 * index);
    }
}
