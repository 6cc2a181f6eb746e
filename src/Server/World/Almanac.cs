namespace Tamberlow.Server;

/// <summary>
/// What the world makes of the computer's clock, which may be wrong, in either direction and for any length. It believes a
/// clock that was set forward, for somebody may have been away for years; when the clock comes back from there, those years
/// have never been. It does not believe one that was set back: the world goes on where it was until the clock is right again.
/// </summary>
public sealed class Almanac : Row
{
    /// <summary>Computers correct their clocks by moments all the time.</summary>
    const long Tolerance = 1000;

    /// <summary>Shorter gaps need not be remembered.</summary>
    const long Shortest = 600_000;

    /// <summary>No clock that shows an earlier time can be right: the game was not made yet.</summary>
    static readonly long Made = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>How much later it is in the world than the computer's clock says.</summary>
    public long Ahead { get; set; }

    /// <summary>
    /// Times in which nobody was here, as far as the clock could tell: the last one, and of the earlier ones those that were
    /// longer than all after them. What was before the first is not known.
    /// </summary>
    public List<Gap> Gaps { get; set; } = [Unknown];

    /// <summary>
    /// The last gap that was taken for a wrong clock. It may have been a real holiday, and the clock wrong since: nobody can tell
    /// until the new time has gone on for as long as the old one had.
    /// </summary>
    public Doubt? Doubt { get; set; }

    static Gap Unknown => new(long.MaxValue, 0);

    /// <summary>Whether <see cref="Follow"/> has nothing to do, as at nearly every moment.</summary>
    public bool Agrees(long before, long clock) => clock + Ahead - before is > -Tolerance and < Shortest;

    /// <summary>Takes note of the computer's clock. Tells when times that are kept have to move, because they were told by a wrong one.</summary>
    /// <param name="before">the world's time when the clock was last looked at</param>
    /// <param name="clock">what the clock shows now</param>
    public Correction? Follow(long before, long clock)
    {
        var gone = TakeBack(clock + Ahead - before);
        if (before < Made && clock >= Made)
            return new(gone, 0);
        if (Doubt is { } doubt && before <= doubt.Until && gone * 2 >= doubt.By)
            return Dispel(doubt, gone);
        if (gone >= Shortest)
            Gaps = [.. Gaps.Where(earlier => earlier.Length > gone && earlier != Unknown), new(gone, before + gone)];
        if (gone > -Tolerance)
            return null;
        if (clock >= Made && Gaps.FindLast(gap => gap.Length >= -gone) is { } untrue)
            return Undo(untrue, before, -gone);
        Ahead -= gone; // it was set back, and the world goes on
        return null;
    }

    /// <summary>
    /// When a clock that was behind is right again, or nearly, the world need be no longer ahead of it. Returns the time that has
    /// gone by without that.
    /// </summary>
    long TakeBack(long gone)
    {
        if (gone * 2 < Ahead)
            return gone;
        var back = Math.Clamp(gone, 0, Ahead);
        Ahead -= back;
        return gone - back;
    }

    /// <summary>The clock has come back to where it was: the holiday was real, and what was told since then moves there.</summary>
    Correction Dispel(Doubt doubt, long gone)
    {
        Gaps = [doubt.Gap];
        Doubt = null;
        return new(Math.Min(gone, doubt.By), doubt.Gap.Ends - doubt.By);
    }

    /// <summary>The clock was set back by no more than a gap that it has told: that one has never been.</summary>
    Correction Undo(Gap untrue, long before, long by)
    {
        Gaps.RemoveAll(gap => gap.Ends >= untrue.Ends);
        Doubt = untrue == Unknown ? null : new(untrue, by, before - by + before - untrue.Ends);
        return new(-by, untrue.Ends);
    }
}

/// <param name="Length">in milliseconds</param>
/// <param name="Ends">in the world's time</param>
public sealed record Gap(long Length, long Ends);

/// <param name="Gap">as it was</param>
/// <param name="By">how far the clock was set back</param>
/// <param name="Until">until when it may come back, in the world's time</param>
public sealed record Doubt(Gap Gap, long By, long Until);

/// <summary>A clock was wrong: whatever it has told since a moment has to move.</summary>
public readonly record struct Correction(long By, long Since)
{
    /// <summary>The number of a game day, which is another one if the clock has told it since it was wrong.</summary>
    public int Move(World world, int day) => day < world.DayOf(Since) ? day : day + (int)Math.Round(By / (double)TimeSpan.MillisecondsPerDay);
}
