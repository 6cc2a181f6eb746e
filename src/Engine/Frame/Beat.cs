namespace Tamberlow.Engine;

/// <summary>
/// What is large and always on its way moves in steps that nobody sees, and all of it in the same frames: in between, the
/// picture rests.
/// </summary>
public static class Beat
{
    /// <summary>In seconds; the second while the player is away.</summary>
    const double Usual = 0.1, Away = 1;

    static double _next;

    /// <summary>Whether this is such a frame.</summary>
    public static bool IsNow { get; private set; }

    /// <summary>Whether fewer will do.</summary>
    internal static bool IsSlow { get; set; }

    internal static void Advance()
    {
        IsNow = Clock.Now >= _next;
        if (IsNow)
            _next = Clock.Now + (IsSlow ? Away : Usual);
    }

    internal static void Restart() => _next = 0;
}
