namespace Tamberlow.Net;

/// <summary>Something that takes time.</summary>
[Keys("W")]
public sealed record WaitState : Message
{
    /// <summary>The kind is one of <see cref="WaittingTimeType"/>; what is left are seconds.</summary>
    public required double Id;
    public required int Type, Left;

    /// <summary>Above 0 nothing more of its kind can begin before it is over.</summary>
    public required int Blocks;

    /// <summary>For a building its number, and the level that it will have.</summary>
    public required int Subject, Value;

    /// <summary>In milliseconds of server time.</summary>
    public required long? Ends;
}

public sealed record WaitsOver : Message
{
    [Key("L")] public required WaitState[] Waits;
}

/// <summary>A wait was ended for gold, or for items that take its place.</summary>
[Keys("W")]
public sealed record WaitEnded : Message
{
    public const double NoItem = -1;

    public required double Id;
    public required int Gold;
    public required double Item;
    public required int? ItemsLeft, Subject, Value;
}

[Keys("B")]
public sealed record RaiseBuilding : Message
{
    public required int Building;

    /// <summary>A wait that ends for it; no rule asks.</summary>
    public required double Wait;
}

/// <summary>Buildings begun and soldiers drafted today, and the seconds until the next draft. The level of each building follows, by its number.</summary>
[Keys("B")]
public sealed record BuildingsToday : Message
{
    public required int Begun, Drafts, Wait;
}

/// <summary>Builders have begun, or have finished at once.</summary>
[Keys("B")]
public sealed record BuildingRaised : Message
{
    public required int Building, Level, Coin, BegunToday, Gold;

    /// <summary>A wait that this has ended; there is none.</summary>
    public double Ended = -1;
    public WaitState? Work;
}

[Keys("R")]
public sealed record ResearchRaised : Message
{
    public required int Research, Level, DoneToday, Exploit;
    public required WaitState Rest;
}

/// <summary>The soldiers of the city and of each hero, and whether all have as many as they can lead.</summary>
[Keys("HP")]
public sealed record SoldierCounts : Message
{
    public required int Barracks;
    public required HeroSoldiers[] Heroes;
    public required int? AreFull;
}

[Keys("H")]
public sealed record HeroSoldiers : Message
{
    public required double Hero;
    public required int Soldiers;
}

[Keys("C")]
public sealed record SoldiersBought : Message
{
    public required int Food;
    public required SoldierCounts Soldiers;
    public required int Count;
}

[Keys("C")]
public sealed record SoldiersDrafted : Message
{
    /// <summary>Drafts of the day, and the seconds until the next one.</summary>
    public required int Drafts, Wait;
    public required SoldierCounts Soldiers;
    public required int Count;
}
