namespace Tamberlow.Engine;

/// <summary>
/// What is large and always on its way moves in steps that nobody sees, and all of it in the same frames: in between, the
/// picture rests.
/// </summary>
public static class Beat
{
    const double Length = 0.1, Rounding = 1e-6;

    /// <summary>So many become one while <see cref="IsSlow"/>.</summary>
    const int SlowLengths = 10;

    static long _last;

    /// <summary>Whether this is such a frame.</summary>
    public static bool IsNow { get; private set; }

    /// <summary>How much game time each step is worth.</summary>
    internal static float Seconds { get; private set; }

    /// <summary>Whether the player is away.</summary>
    internal static bool IsSlow { get; set; }

    internal static void Advance()
    {
        var lengths = (long)(Clock.Now / Length + Rounding) - _last;
        IsNow = lengths >= (IsSlow ? SlowLengths : 1);
        if (!IsNow)
            return;
        _last += lengths;
        Seconds = (float)(lengths * Length);
    }

    internal static void Restart() => _last = 0;
}
