namespace Tamberlow.Simulation;

/// <summary>A clock that stands until somebody moves it.</summary>
public sealed class StoppedClock : TimeProvider
{
    /// <summary>A game without a window begins at the same moment.</summary>
    DateTimeOffset _now = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => _now;

    public void Pass(TimeSpan time) => _now += time;
}
