namespace Tamberlow.Engine;

/// <summary>How often the game goes on, and how often it is drawn: as seldom as the player does not mind, for a game is left open for hours.</summary>
static class Pace
{
    /// <summary>Frames a second while the player works in another window or has left this one alone, and while it is minimised.</summary>
    const int AloneRate = 30, MinimisedRate = 10;

    /// <summary>In seconds: who has touched nothing for longer than any battle takes is away.</summary>
    const double LongestWatching = 300;

    /// <summary>The same where the processor draws, which hardly comes to more pictures than those of <see cref="AloneRate"/>.</summary>
    const double LongestWatchingSoftware = 10;

    /// <summary>How long after his last touch a player is elsewhere who works in another window. A battle may be watched beside other work.</summary>
    const double LongestPause = 3;

    /// <summary>
    /// Seconds between two pictures where the processor draws: while the player is elsewhere, and of what moves behind an open
    /// window of the game.
    /// </summary>
    const double BetweenGlances = 0.2, BetweenVeiled = 0.1;

    public static int FramesPerSecond { get; private set; }

    /// <summary>Looks what the player does.</summary>
    public static void Follow(bool isSeen, bool isFocused)
    {
        var pause = Clock.RealNow - Input.LastUsed;
        var isWatched = isFocused && pause < (GraphicsCard.IsSoftware ? LongestWatchingSoftware : LongestWatching);
        FramesPerSecond = !isSeen ? MinimisedRate : isWatched ? Screen.TargetFrameRate : AloneRate;
        Beat.IsSlow = GraphicsCard.IsSoftware && pause > (isFocused || Motions.HasActors ? LongestWatching : LongestPause);
    }

    /// <summary>The seconds that lie between two pictures at least.</summary>
    /// <param name="isUrgent">whether something moves before all windows</param>
    public static double GetRest(bool isUrgent)
    {
        if (!GraphicsCard.IsSoftware)
            return 0;
        return Beat.IsSlow ? BetweenGlances : isUrgent ? 0 : BetweenVeiled;
    }
}
