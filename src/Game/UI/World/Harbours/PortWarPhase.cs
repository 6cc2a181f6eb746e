namespace Tamberlow.UI;

/// <summary>The four steps from one harbour war to the next, each a quarter of the bar that shows how far they have come.</summary>
/// <param name="Day">on which of the season's four days it ends, and at which hour</param>
public sealed record PortWarPhase(int Day, int Hour, double Seconds)
{
    public const int StandBy = 1, Declaration = 2, Preparation = 3, War = 4;

    static readonly PortWarPhase[] All = [new(2, 20, 162_000), new(3, 20, 86_400), new(4, 20, 86_400), new(4, 23, 10_800)];

    /// <summary>The step that is on, from 1 to 4; after a war its own, until the next four days begin.</summary>
    public static int Current => Enumerable.Range(StandBy, War).FirstOrDefault(phase => TimeLeft(phase) > TimeSpan.Zero, War);

    public static bool IsWar => Current == War && !IsOver;

    /// <summary>The night after a war.</summary>
    public static bool IsOver => TimeLeft(War) <= TimeSpan.Zero;

    /// <summary>How far the four days have come, from 0 to 1.</summary>
    public static float Progress => (Current - 1 + (float)Math.Clamp(1 - TimeLeft(Current).TotalSeconds / All[Current - 1].Seconds, 0, 1)) / War;

    /// <summary>Until the end of a step; negative once that is over.</summary>
    public static TimeSpan TimeLeft(int phase) => SeasonTimer.GetInstance().GetRemainTimeUntilSeason(All[phase - 1].Day, All[phase - 1].Hour, true);
}
