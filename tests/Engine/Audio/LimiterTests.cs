/*
 * Sends sine tones through one limiter and measures what comes out. The limiter keeps its state
 * from one Hear to the next, so the order of the calls is part of each test.
 */
namespace Tamberlow.Engine.Tests.Audio;

public sealed class LimiterTests
{
    const int Second = 48_000;

    readonly Limiter _limiter = new();

    /// <summary>The same tone on both sides, in parts as a device asks for them.</summary>
    float[] Hear(float loudness, int frames = Second)
    {
        var samples = Tone(loudness, frames);
        for (var at = 0; at < samples.Length; at += 960)
            _limiter.Press(samples.AsSpan(at, Math.Min(960, samples.Length - at)), 2);
        return samples;
    }

    /// <summary>
    /// Samples of both sides alternate, and i / 2 drops the remainder, so each pair has the same
    /// value.
    /// </summary>
    static float[] Tone(float loudness, int frames) => [.. Enumerable.Range(0, 2 * frames).Select(i => loudness * MathF.Sin(i / 2 * 0.05f))];

    /// <summary>
    /// The sound comes out later by Foresight frames of two samples each, so the start of what is
    /// heard and the end of the tone are left out.
    /// </summary>
    [Fact]
    public void What_a_device_can_play_is_left_alone() =>
        Assert.Equal(Tone(0.9f, Second)[..^(2 * Limiter.Foresight)], Hear(0.9f)[(2 * Limiter.Foresight)..]);

    [Fact]
    public void A_crowd_is_pressed_down_and_not_cut_off()
    {
        Hear(0.2f);
        var heard = Hear(4);
        Assert.All(heard, sample => Assert.InRange(sample, -Limiter.Ceiling, Limiter.Ceiling));
        // Cutting off would leave many samples exactly at the ceiling; at most one in a hundred
        // may lie there.
        Assert.InRange(heard.Count(sample => Math.Abs(sample) == Limiter.Ceiling), 0, heard.Length / 100);
        Assert.InRange(heard[Second..].Max(), 0.8f, 0.95f);

        // The first quiet second gives the limiter time to let go; only the next one must be back
        // at 0.2.
        Hear(0.2f);
        Assert.Equal(0.2f, Hear(0.2f).Max(), 0.001f);
    }

    [Fact]
    public void A_game_in_the_background_falls_silent()
    {
        _limiter.Volume = 0;
        // The volume sinks gradually, so the first samples are still loud.
        Assert.InRange(Hear(0.5f)[..2000].Max(), 0.3f, 0.5f);
        Hear(0.5f);
        Assert.Equal(0, Hear(0.5f).Max(), 0.0001f);
    }
}
