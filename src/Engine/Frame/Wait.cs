namespace Tamberlow.Engine;

/// <summary>What a task can wait for; it is asked once a frame.</summary>
public interface IWait
{
    bool IsOver { get; }
}

/// <summary>The waits of a task: <c>yield return Wait.Seconds(2);</c>, and <c>yield return null;</c> for the next frame.</summary>
public static class Wait
{
    /// <summary>Until this frame was drawn; begun at a frame's end, until the next one was.</summary>
    public static IWait EndOfFrame { get; } = new EndOfFrameWait();

    /// <summary>Seconds of game time, which stands while the program is paused.</summary>
    public static IWait Seconds(double seconds) => new ConditionWait(Later(Clock.Now + seconds, static () => Clock.Now));

    public static IWait RealSeconds(double seconds) => new ConditionWait(Later(Clock.RealNow + seconds, static () => Clock.RealNow));

    public static IWait Until(Func<bool> condition) => new ConditionWait(condition);

    static Func<bool> Later(double end, Func<double> now) => () => now() >= end - 1e-6;

    sealed class ConditionWait(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }

    sealed class EndOfFrameWait : IWait
    {
        public bool IsOver => true;
    }
}
