using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>Short ways to write what beasts do over and over. Phases are parts of a round.</summary>
static class Motion
{
    const float Gone = .01f;

    static readonly float Breath = Clips.All["IDLE"].Length, Step = Clips.All["WALK"].Length, Daze = Clips.All["STUN"].Length;

    /// <summary>To and fro while a beast stands.</summary>
    public static Key[] Breathes(float turn = 0, float phase = 0, float x = 0, float y = 0, float size = 0, int times = 1) =>
        Round(Breath, 0, turn, phase, x, y, size, times);

    /// <summary>Once to and fro with each stride.</summary>
    public static Key[] Strides(float turn = 0, float phase = 0, float x = 0, float y = 0, float rest = 0, int times = 1) =>
        Round(Step, rest, turn, phase, x, y, 0, times);

    /// <summary>Hangs and staggers.</summary>
    public static Key[] Reels(float rest = 0, float turn = 0, float phase = 0, float x = 0, float y = 0, float size = 0) =>
        Round(Daze, rest, turn, phase, x, y, size, 1);

    /// <summary>Flinches and comes back.</summary>
    public static Key[] Flinches(float turn = 0, float x = 0, float y = 0, float size = 1) =>
        [new(0), new(.1f, turn, x, y, size), new(.3f, -turn * .3f), new(.5f)];

    /// <summary>Gives way, drops and rests.</summary>
    public static Key[] Falls(float turn = 0, float x = 0, float y = 0, float size = 1) =>
        [
            new(0), new(.2f, -turn * .08f, 0, -y * .06f, Sharp: true), new(.7f, turn, x, y, size),
            new(.82f, turn * .95f, x, y * .95f, size), new(.94f, turn, x, y, size),
        ];

    /// <summary>Open eyes lie on closed ones and are gone for a moment.</summary>
    public static Key[] Blinks => [new(0), new(1.1f), new(1.12f, Size: Gone), new(1.22f, Size: Gone), new(1.24f), new(1.8f)];

    /// <summary>Eyes that close, or lights that go out, for good.</summary>
    public static Key[] GoesOut => [new(0), new(.66f), new(.7f, Size: Gone)];

    static Key[] Round(float length, float rest, float turn, float phase, float x, float y, float size, int times)
    {
        var keys = 8 * times;
        return [.. Enumerable.Range(0, keys + 1).Select(i =>
        {
            var way = MathF.Round(MathF.Sin((i / 8f + phase) * MathF.Tau), 3);
            return new Key(i * length / keys, rest + turn * way, x * way, y * way, 1 + size * way);
        })];
    }
}
