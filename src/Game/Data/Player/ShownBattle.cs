namespace Tamberlow.Data;

public enum BattleSource
{
    /// <summary>The campaign, whose battles can be fought again from their screen.</summary>
    Stage,

    /// <summary>A map on which the player has attacked a site, a city or a camp.</summary>
    Map,
    Arena,

    /// <summary>A report in the mailbox.</summary>
    Letter,

    /// <summary>Somebody else's battle against an army of the campaign.</summary>
    Report,
}

/// <summary>Which battle of two sides is shown, or will be next. From this follow what is shown of it, and where the player goes then.</summary>
/// <param name="IsAgain">it was over long before the player sees it</param>
public sealed record ShownBattle(BattleSource Source, bool IsAgain = false)
{
    /// <summary>What is fought for on a map, and stands behind the armies: a "city", a "farm", a "mine" or a colony's "camp".</summary>
    public string? Prize { get; init; }

    /// <summary>Whether snow lay on the field, if the battle was not fought today.</summary>
    public bool? IsWinter { get; init; }

    /// <summary>It begins at once; the result of a stage battle may come when its screen is open.</summary>
    public bool IsDecided => Source != BattleSource.Stage;

    /// <summary>Nobody must see again what he has seen.</summary>
    public bool CanBeLeft => IsAgain && Source != BattleSource.Report;

    /// <summary>Both sides bear the names and levels that they had then.</summary>
    public bool IsRecorded => Source is BattleSource.Arena or BattleSource.Letter or BattleSource.Report;
}
