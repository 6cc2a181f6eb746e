namespace Tamberlow.Server;

/// <summary>
/// One feature of the game, whole in one file: what is kept of it (a part of <see cref="Player"/> and <see cref="Today"/>),
/// the commands that it understands, and its rules. A class of this kind is all it takes: the server finds it by itself.
/// </summary>
/// <remarks>
/// A rule changes the player and returns the reply's values, which are new totals. When something is not as it must be, it
/// throws a <see cref="Refusal"/>; nothing then has happened to any row, so rules check and change in whatever order reads best.
/// What lives in memory only, as parties and gatherings do, is not taken back: a rule changes it last.
/// </remarks>
public abstract class Feature
{
    public virtual Commands Commands => [];

    /// <summary>A player begins.</summary>
    public virtual void Begin(World world, Player player) { }

    /// <summary>A player leaves the world for good: nothing that others keep may wait for him.</summary>
    public virtual void End(World world, Player player) { }

    /// <summary>Adds what a game must know of this feature when the player enters it.</summary>
    public virtual void Describe(World world, Player player, NetObject snapshot) { }

    /// <summary>Five in the morning; <see cref="Player.Today"/> is new already.</summary>
    public virtual void NewDay(World world, Player player) { }

    /// <summary>The clock was wrong. Times in milliseconds have moved already, numbers of days have not.</summary>
    public virtual void FollowClock(World world, Player player, Correction correction) { }

    /// <summary>The clock was set back to an earlier day, which goes on.</summary>
    public virtual void EarlierDay(World world, Player player) { }

    /// <summary>Half hours that have gone by for a player, most often one.</summary>
    public virtual void HalfHours(World world, Player player, int count) { }

    /// <summary>Once a second while somebody plays.</summary>
    public virtual void Second(World world) { }

    /// <summary>Once a half hour for what all players share.</summary>
    public virtual void HalfHour(World world) { }

    /// <summary>Something that took time is done.</summary>
    public virtual void Finish(World world, Player player, Countdown countdown) { }

    /// <summary>A command has succeeded, or a wait is over: whatever a feature watches may have changed.</summary>
    public virtual void Notice(World world, Player player) { }
}
