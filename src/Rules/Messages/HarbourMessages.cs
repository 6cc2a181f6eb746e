namespace Tamberlow.Net;

/// <summary>A harbour, as its page shows it to a player.</summary>
[Keys("H")]
public sealed record HarbourInfo : Message
{
    /// <summary>How often a guild's harbour pays the player today, and how often it has.</summary>
    public required int Shares, SharesTaken;

    /// <summary>The guild that holds it; -1 for none.</summary>
    public required double Holder;
    public required string? HolderName;
    public required int Harbour;

    /// <summary>The player's guild holds a harbour, this one or another.</summary>
    public required bool HasHarbour;

    /// <summary>The player has fought for this one.</summary>
    public required bool? HasFought;

    /// <summary>When it was taken, in milliseconds of server time.</summary>
    [Key(10)] public required long? Taken;
    [Key("C")] public required ChallengerState[]? Challengers;
    [Key(8)] public required int? Mark, MarkLevel;
}

/// <summary>A guild that has declared war.</summary>
public sealed record ChallengerState : Message
{
    public required double Guild;
    public required string Name;
    public required int Mark, MarkLevel, Nation;

    /// <summary>In milliseconds of server time.</summary>
    public required long Begins;
}

[Keys("H")]
public sealed record DeclareWar : Message
{
    public required int Harbour;

    /// <summary>With gold, and not from the guild's fund.</summary>
    public required bool PaysGold;
    [Key("D")] public required bool IsTest;
}

[Keys("H")]
public sealed record WarDeclared : Message
{
    public required int Harbour, Gold, Fund;
}

/// <summary>The player's share of what his guild's harbour earns; totals.</summary>
[Keys("H")]
public sealed record HarbourShareTaken : Message
{
    public required int SharesTaken, Food, Coin, Exploit, Fame, Gold, Laurels;
}

/// <summary>A gathering has begun, or it ends and nobody fights.</summary>
[Keys("H", 0)]
public sealed record HarbourCall : Message
{
    public required int Begins, Harbour;

    /// <summary>The guild that marches; 0 for none.</summary>
    public required double Guild;
    public required string Name;
}

[Keys("H")]
public sealed record HarbourClosed : Message
{
    public required int Harbour;
    public int IsOpen;
}

/// <summary>The player's guild fights later.</summary>
[Keys("H")]
public sealed record HarbourWarLater : Message
{
    public required int Seconds, Harbour;
}

/// <summary>The player has come to where both sides gather.</summary>
[Keys("H")]
public sealed record GatheringJoined : Message
{
    public required int Harbour;

    /// <summary>The harbour's own army, if no guild defends it; else -1.</summary>
    public required int Garrison;
    [Key(13)] public required SoldierCounts Soldiers;
    public required int SecondsLeft;

    [Key(3)] public required double DefendingGuild;
    public required string DefendersName;
    public required int DefendersMark;
    [Key(22)] public required int DefendersMarkLevel;
    [Key(6)] public required int DefendersLevel;
    public required ArmyState[] Defenders;
    [Key(20)] public required int DefendersNation;

    /// <summary>What a side has bought, in percent.</summary>
    [Key(24)] public required int DefendersAttack;
    [Key(26)] public required int DefendersDefence;

    [Key(8)] public required double AttackingGuild;
    public required string AttackersName;
    public required int AttackersMark;
    [Key(23)] public required int AttackersMarkLevel;
    [Key(11)] public required int AttackersLevel;
    public required ArmyState[] Attackers;
    [Key(21)] public required int AttackersNation;
    [Key(25)] public required int AttackersAttack;
    [Key(27)] public required int AttackersDefence;
}

/// <summary>Somebody else has come.</summary>
[Keys("H")]
public sealed record FighterCame : Message
{
    public required double Guild;
    public required ArmyState Army;
}

[Keys("H")]
public sealed record FighterLeft : Message
{
    public required double Fighter, Guild;
}

/// <summary>Percents for attack or defence, for gold, exploit or from the fund.</summary>
[Keys("H")]
public sealed record StrengthenSide : Message
{
    public required int Payment, Kind, Count;
}

/// <summary>What the player and his side have bought, in percent.</summary>
[Keys("H")]
public sealed record SideStrengthened : Message
{
    public required int Exploit, Gold, Attack, Defence;
    public required double Player, Guild;

    /// <summary>What is not to be had costs nothing.</summary>
    public required bool IsBought;
    public required int SideAttack, SideDefence, Fund;
}

/// <summary>The same for the others who are there.</summary>
[Keys("H")]
public sealed record SideStronger : Message
{
    public required int Attack, Defence;
    public required double Player, Guild;
    public required int SideAttack, SideDefence;
}

/// <summary>A fight as it was fought, and what it has brought the player.</summary>
[Keys("H", 0)]
public sealed record HarbourFought : Message
{
    /// <summary>Battles that go on at the same time.</summary>
    public required int Rings, Result;
    public int Unused2, Unused3;
    public required int Seed;
    public required SoldierCounts Soldiers;

    /// <summary>A <see cref="VoBattLog"/> on each line.</summary>
    [Key("H99")] public required string[]? Log;
    [Key("R")] public required Reward[]? Rewards;
}
