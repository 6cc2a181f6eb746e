namespace Tamberlow.Core;

/// <summary>The day of the game, which has a season and its own allowances.</summary>
public static class GameDay
{
    /// <summary>It begins at this hour of the server's clock.</summary>
    public const int Hour = 5;

    public static readonly TimeSpan Morning = TimeSpan.FromHours(Hour);
}
