namespace Tamberlow.Data;

/// <summary>
/// The terms on which friends are invited: the event, the battle after which nobody is new any more, and the one that the new
/// ones have to win.
/// </summary>
public static class Invitation
{
    public const int Event = 900, LastOfTheNew = 306, Goal = 806;
}
