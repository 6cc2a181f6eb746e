namespace Tamberlow.Engine;

/// <summary>
/// The clocks of the game. All of them follow <see cref="Source"/>, so that a test can set and advance them.
/// </summary>
public static class Clock
{
    static TimeProvider _source = new SystemTime();
    static long _start = _source.GetTimestamp();

    public static TimeProvider Source
    {
        get => _source;
        set => (_source, _start, Ahead) = (value, value.GetTimestamp(), default);
    }

    /// <summary>How much later it is than the computer's clock says, for a game that knows better.</summary>
    public static TimeSpan Ahead { get; set; }

    /// <summary>Seconds of game time since the start; they stand while the program is paused.</summary>
    public static double Now { get; internal set; }

    /// <summary>Game seconds since the last frame, or of one fixed step while fixed steps run.</summary>
    public static float Delta { get; internal set; }

    /// <summary>The same without the time scale.</summary>
    public static float UnscaledDelta { get; internal set; }

    public static float TimeScale { get; set; } = 1;

    public static long Frame { get; internal set; }

    /// <summary>Real seconds since the start, counting on while nothing runs.</summary>
    public static double RealNow => _source.GetElapsedTime(_start).TotalSeconds;

    public static DateTime UtcNow => _source.GetUtcNow().UtcDateTime + Ahead;

    public static DateTime LocalNow => _source.GetLocalNow().DateTime + Ahead;
}
