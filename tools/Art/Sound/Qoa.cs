using System.Buffers.Binary;

namespace Tamberlow.Art.Sound;

/// <summary>
/// Writes recordings in the "Quite OK Audio" format: each sample is guessed from the four before it, and only the
/// error of the guess is kept, in three bits, with one step width for every twenty samples. A fifth of the size of WAV.
/// </summary>
public static class Qoa
{
    const int SliceSamples = 20;
    const int FrameSamples = 256 * SliceSamples;

    /// <summary>For every step width, the errors that the eight codes stand for.</summary>
    static readonly int[][] Errors =
    [
        .. Enumerable.Range(1, 16).Select(width => Math.Round(Math.Pow(width, 2.75), MidpointRounding.AwayFromZero)).Select(step =>
            new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }
                .Select(size => (int)Math.Round(size * step, MidpointRounding.AwayFromZero)).ToArray()),
    ];

    public static byte[] Encode(Recording recording)
    {
        using var file = new MemoryStream();
        Span<byte> header = stackalloc byte[8];
        "qoaf"u8.CopyTo(header);
        BinaryPrimitives.WriteInt32BigEndian(header[4..], recording.Length);
        file.Write(header);

        short[][] sides = [Quantise(recording.Left), Quantise(recording.Right)];
        Guess[] guesses = [Guess.Start, Guess.Start];
        for (var start = 0; start < recording.Length; start += FrameSamples)
            file.Write(Frame(sides, guesses, start, Math.Min(FrameSamples, recording.Length - start)));
        return file.ToArray();
    }

    static short[] Quantise(float[] side) => Array.ConvertAll(side, sample => (short)Math.Round(sample * short.MaxValue));

    static byte[] Frame(short[][] sides, Guess[] guesses, int start, int samples)
    {
        var slices = (samples + SliceSamples - 1) / SliceSamples;
        var bytes = new byte[8 + sides.Length * (16 + 8 * slices)];
        var at = 0;
        void Put(ulong word)
        {
            BinaryPrimitives.WriteUInt64BigEndian(bytes.AsSpan(at), word);
            at += 8;
        }

        Put((ulong)sides.Length << 56 | (ulong)Recording.Rate << 32 | (uint)samples << 16 | (uint)bytes.Length);
        foreach (var guess in guesses)
        {
            Put(guess.PackedHistory);
            Put(guess.PackedWeights);
        }
        for (var slice = 0; slice < samples; slice += SliceSamples)
            for (var side = 0; side < sides.Length; side++)
                Put(BestSlice(sides[side].AsSpan(start + slice, Math.Min(SliceSamples, samples - slice)), ref guesses[side]));
        return bytes;
    }

    /// <summary>
    /// Tries every step width and keeps the one that comes closest to the samples. The last one is often best again, and the
    /// others are then soon given up.
    /// </summary>
    static ulong BestSlice(ReadOnlySpan<short> samples, ref Guess guess)
    {
        var before = guess;
        var best = 0ul;
        var least = long.MaxValue;
        for (var i = 0; i < Errors.Length; i++)
        {
            var width = (before.Width + i) % Errors.Length;
            var trial = before with { Width = width };
            var cost = 0L;
            var word = (ulong)width;
            foreach (var sample in samples)
            {
                var predicted = trial.Next;
                var code = Nearest(Errors[width], sample - predicted);
                var heard = Math.Clamp(predicted + Errors[width][code], short.MinValue, short.MaxValue);
                trial.Learn(heard, Errors[width][code]);
                cost += (long)(sample - heard) * (sample - heard) + trial.Strain;
                word = word << 3 | (uint)code;
                if (cost >= least)
                    break;
            }
            if (cost < least)
            {
                best = word << 3 * (SliceSamples - samples.Length);
                least = cost;
                guess = trial;
            }
        }
        return best;
    }

    static int Nearest(int[] errors, int error)
    {
        var size = 2 * Math.Abs(error);
        var code = size < errors[0] + errors[2] ? 0 : size < errors[2] + errors[4] ? 2 : size < errors[4] + errors[6] ? 4 : 6;
        return error < 0 ? code + 1 : code;
    }

    /// <summary>Guesses the next sample from the last four and learns from the error.</summary>
    struct Guess
    {
        int past1, past2, past3, past4, weight1, weight2, weight3, weight4;

        /// <summary>The step width that came closest to the samples before.</summary>
        public int Width { get; init; }

        public static Guess Start => new() { weight3 = -(1 << 13), weight4 = 1 << 14 };

        public readonly int Next => past1 * weight1 + past2 * weight2 + past3 * weight3 + past4 * weight4 >> 13;
        public readonly ulong PackedHistory => Pack(past1, past2, past3, past4);
        public readonly ulong PackedWeights => Pack(weight1, weight2, weight3, weight4);

        /// <summary>Grows when the weights do, which would make later guesses swing out of control.</summary>
        public readonly long Strain
        {
            get
            {
                var excess = Math.Max(0, ((long)weight1 * weight1 + (long)weight2 * weight2
                    + (long)weight3 * weight3 + (long)weight4 * weight4 >> 18) - 0x8ff);
                return excess * excess;
            }
        }

        public void Learn(int sample, int error)
        {
            var change = error >> 4;
            weight1 += past1 < 0 ? -change : change;
            weight2 += past2 < 0 ? -change : change;
            weight3 += past3 < 0 ? -change : change;
            weight4 += past4 < 0 ? -change : change;
            past1 = past2;
            past2 = past3;
            past3 = past4;
            past4 = sample;
        }

        static ulong Pack(int first, int second, int third, int fourth) =>
            (ulong)(ushort)first << 48 | (ulong)(ushort)second << 32 | (ulong)(ushort)third << 16 | (ushort)fourth;
    }
}
