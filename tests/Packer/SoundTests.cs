/*
 * Encodes a short stereo recording and reads it back through SoundReader, whole, from a later
 * place, and cut short. All tests share the one recording in Notes.
 */
using Tamberlow.Art.Sound;
using Tamberlow.Engine;

namespace Tamberlow.Packer.Tests;

public sealed class SoundTests
{
    const float Loudness = 0.5f;

    /// <summary>A third of a second: two notes, one on each side.</summary>
    static readonly Recording Notes = Record();

    /// <summary>
    /// The sides swing at different speeds, so that swapped channels would be noticed.
    /// </summary>
    static Recording Record()
    {
        var recording = new Recording(1 / 3.0, loops: false);
        for (var i = 0; i < recording.Length; i++)
            (recording.Left[i], recording.Right[i]) = (Loudness * MathF.Sin(i * 0.06f), Loudness * MathF.Sin(i * 0.04f));
        return recording;
    }

    [Fact]
    public void The_game_hears_what_was_recorded()
    {
        var reader = new SoundReader(Qoa.Encode(Notes));
        Assert.Equal((Recording.Rate, 2), (reader.Rate, reader.Channels));

        // The spare 100 places would show a reader that gives more than was recorded.
        var heard = new short[2 * Notes.Length + 100];
        Assert.Equal(2 * Notes.Length, reader.Read(heard));
        for (var i = 0; i < Notes.Length; i++)
        {
            // Left and right alternate, left first; the encoding loses a little, hence the
            // tolerance.
            Assert.InRange(heard[2 * i] / 32767f, Notes.Left[i] - 0.01f, Notes.Left[i] + 0.01f);
            Assert.InRange(heard[2 * i + 1] / 32767f, Notes.Right[i] - 0.01f, Notes.Right[i] + 0.01f);
        }

        reader.Rewind();
        reader.Skip(0.2f);
        var rest = new short[2];
        reader.Read(rest);
        // Skipping 0.2 seconds must lead to the same pair as counting that many samples, two
        // values each, from the start.
        Assert.Equal(heard[(2 * (int)(0.2f * Recording.Rate))..][..2], rest);
    }

    /// <summary>
    /// Samples are counted for one side: 5,000 bytes hold one whole frame of 5,120, so 10,240
    /// values are read.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 0)]
    [InlineData(5_000, 5_120)] // the second frame is cut off
    public void A_damaged_file_ends_early(int bytes, int samples)
    {
        var reader = new SoundReader(Qoa.Encode(Notes)[..bytes]);
        Assert.Equal(2 * samples, reader.Read(new short[2 * Notes.Length]));
    }
}
