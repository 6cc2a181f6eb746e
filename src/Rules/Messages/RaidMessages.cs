namespace Tamberlow.Net;

/// <summary>How often the player has marched against a beast today, and how many of ten raids so many players would win there.</summary>
[Keys("Cb")]
public sealed record RaidCount : Message
{
    public required int Beast, Raids;
    public Lazy<int>? Odds;
    public int? Players;
}

/// <summary>A party that gathers for a raid; it has the number of its founder.</summary>
[Keys("C")]
public sealed record PartyState : Message
{
    public required int Beast, Level, Option;
    public required double Id;
    public required string Founder;
    public required int Members;
    public required bool StartsWhenFull;
    public required int Nation;
    public required double Guild;
    public bool HasBegun;
}

[Keys("Cu")]
public sealed record PartyMember : Message
{
    public required double Id;
    public required string Name;
    public required int Level, Nation;
    public required string Guild;
    public required int Mark, MarkLevel;
}

/// <summary>Who may come: cities from a level on, and everybody, the nation or the guild.</summary>
[Keys("C")]
public sealed record FoundParty : Message
{
    public required int Beast, Level, Option;
    public required bool StartsWhenFull;
}

[Keys("C")]
public sealed record PartyFounded : Message
{
    public required PartyState Party;
    public required PartyMember Founder;
    public required SoldierCounts Soldiers;
    public required int Orders;
}

[Keys("C")]
public sealed record PartyJoined : Message
{
    public required PartyState Party;
    public required PartyMember[] Members;
    public required SoldierCounts Soldiers;
    public required int Orders;
}

[Keys("Cb")]
public sealed record PartySize : Message
{
    public required double Party;
    public required int Members;
}

[Keys("Cb")]
public sealed record PartyMemberLeft : Message
{
    public required double Party, Member;
}

/// <summary>The player is in no party any more.</summary>
[Keys("C", 2)]
public sealed record PartyLeft : Message
{
    public const byte TimedOut = 1;

    public required int Orders;
    public byte? Reason;
}

/// <summary>A raid as it was fought, and what it has brought the player.</summary>
[Keys("C", 0)]
public sealed record RaidFought : Message
{
    /// <summary>Battles that go on at the same time.</summary>
    public required int Rings;
    public required ArmyState[] Troops;
    [Key(3)] public required double Party;
    public required int Beast, Seed, Result;

    /// <summary>For winners only.</summary>
    [Key(2)] public required RaidSpoils? Spoils;
    [Key(7)] public WaitState? Rest;
    public required SoldierCounts Soldiers;

    /// <summary>One more thing, which no rule of today gives.</summary>
    public ItemState? Bonus;
    public required int Orders, FreeOrders;

    /// <summary>Everybody in the beast's city is beaten.</summary>
    public CityThanks? Thanks;

    /// <summary>A <see cref="BattleLesson"/>, after a defeat.</summary>
    public required Lazy<int[]>? Lesson;

    /// <summary>A <see cref="VoBattLog"/> on each line.</summary>
    [Key("C99")] public required string[]? Log;
}

/// <summary>Things found, those that are gone for them, and how the battle's end shows them; then totals, and how much of them is new.</summary>
public sealed record RaidSpoils : Message
{
    [Key("CIA")] public ItemState[]? Things;
    [Key("CITA")] public int[]? ShownKinds;
    [Key("CIIA")] public int[]? ShownIds;
    [Key("CICA")] public int[]? ShownCounts;
    [Key("DA")] public double[]? Gone;
    [Key("CE")] public required int? Exploit;
    [Key("CA")] public required int? Insignia;
    [Key("CRA")] public required int? InsigniaFound;
    [Key("CB")] public required int? Wine;
    [Key("CRB")] public required int? WineFound;
    [Key("CC")] public required int? Bread;
    [Key("CRC")] public required int? BreadFound;
    [Key("CT")] public int? TreasureBoxes;
    [Key("CO")] public int? Offerings;
}
