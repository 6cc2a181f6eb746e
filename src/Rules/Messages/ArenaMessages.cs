namespace Tamberlow.Net;

/// <summary>All that the arena's page shows.</summary>
[Keys("C")]
public sealed record ArenaInfo : Message
{
    public required ArenaState Own;
    public required Lazy<RivalState[]> Rivals;
    public required ArenaFightState[] Fights;
}

[Keys("C")]
public sealed record ArenaState : Message
{
    public required ArenaNumbers Numbers;

    /// <summary>The season's prize was taken.</summary>
    public required bool IsPaid;
}

public sealed record ArenaNumbers : Listed<int>
{
    public required int Points, ArenaPoints, FightsToday, MostFights, Rest, Place;
    public int Trials;
    public required int TrialsToday;
}

/// <summary>Somebody whom the player can challenge, and the first hero of his team.</summary>
[Keys("C")]
public sealed record RivalState : Message
{
    public required double Id;
    public required string Name;
    public required int Hero;

    /// <summary>His heroes' level.</summary>
    public int? Level;

    /// <summary>How many of ten fights the player would win.</summary>
    public int? Odds;
}

/// <summary>A line in the list of fights.</summary>
[Keys("R")]
public sealed record ArenaFightState : Message
{
    public required double Id, Time;
    public required string Attacker;
    public required double AttackerId;
    public required string Defender;
    public required double DefenderId;

    /// <summary>From 6 to 10 the attacker has won.</summary>
    public required int Result;
    public int Place;
}

[Keys("C")]
public sealed record RivalFought : Message
{
    public required ArmyState Attackers, Defenders;
    public required int Result, AttackersLeft, DefendersLeft, Seed;

    /// <summary>Seconds until the next fight.</summary>
    public required int Rest;
    public required Lazy<RivalState[]> Rivals;
    public required int Points, ArenaPoints, FightsToday, Place;

    /// <summary>A <see cref="BattleLesson"/>, after a defeat.</summary>
    public required Lazy<int[]>? Lesson;
}

[Keys("C")]
public sealed record ArenaReplay : Message
{
    public required DuelOutcome Outcome;
    public required ArmyState Attackers, Defenders;
}

[Keys("R")]
public sealed record DuelOutcome : Message
{
    public required int Seed, AttackersLeft, DefendersLeft, Result;
}

[Keys("C")]
public sealed record ArenaFightAdded : Message
{
    public required int MostFights, Gold;
}

/// <summary>Totals, but for the gems.</summary>
[Keys("C")]
public sealed record ArenaPrizeTaken : Message
{
    public required int Coin, Fame, ArenaPoints;
    [Key(6)] public required int? Gold;
    [Key(4)] public required int? Gem, Gems;
}

/// <summary>What heroes wear in the arena only.</summary>
[Keys("I")]
public sealed record ArenaGearState : Message
{
    public required double Id;
    public required int Kind, Count;
}

[Keys("C")]
public sealed record ArenaGearBought : Message
{
    public required int ArenaPoints, Gold;
    public required ArenaGearState? Gear;

    /// <summary>The arena sells no heroes today.</summary>
    public HeroState? Hero;
}

/// <summary>Points for a hero's strength in the arena, which no rule of today gives.</summary>
[Keys("C")]
public sealed record DrillForArena : Message
{
    public required double Hero;
    public required int Soldiers, Leadership, Courage, Intelligence, NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence;
}

[Keys("C")]
public sealed record HeroDrilled : Message
{
    public required int ArenaPoints;
    public required double Hero;
    public required int[] Strength;
}

[Keys("C")]
public sealed record UndoDrill : Message
{
    public required double Hero;
    public required int Way;
}

[Keys("C")]
public sealed record DrillUndone : Message
{
    public required double Hero;
    public required int Gold, ArenaPoints;
}

[Keys("C")]
public sealed record PutOnArenaGear : Message
{
    public required double Hero;
    public required int Gear, Place;
}

[Keys("C")]
public sealed record TakeOffArenaGear : Message
{
    public required double Hero;
    public required int Place;
}

/// <summary>How many of the gear are left in the store, and of the one that was there before.</summary>
[Keys("C")]
public sealed record ArenaGearChanged : Message
{
    public required double Hero;
    public required int Place, Gear, Left;
    public int? Former, FormerLeft;
}

[Keys("C")]
public sealed record OpenArenaPlace : Message
{
    public required double Hero;
    public required int Place;
}

[Keys("C")]
public sealed record ArenaPlaceOpened : Message
{
    public required double Hero;
    public required int Place, ArenaPoints;
}

/// <summary>All gear is back in the store, with how many there are now.</summary>
[Keys("C")]
public sealed record ArenaPlacesClosed : Message
{
    public required double Hero;
    public required int ArenaPoints, Gold;
    public required int[] Gear, Left;
}

/// <summary>Who stands on the places of a formation; 0 for nobody.</summary>
[Keys("C")]
public sealed record ArenaTeamState : Message
{
    public required int Formation;
    public required double Hero1, Hero2, Hero3, Hero4, Hero5;
    public required int IsSelected;
}

/// <summary>The hero is below 0 for nobody.</summary>
[Keys("C")]
public sealed record ArrangeArenaTeam : Message
{
    public required int Formation;
    public required double Hero;
    public required int Place;
}

/// <summary>The hero, and the place where he was, are below 0 for none.</summary>
[Keys("C")]
public sealed record ArenaTeamArranged : Message
{
    public required int Formation;
    public required double Hero;
    public required int Place, Former;
}

/// <summary>Talents that wait for the player's choice.</summary>
[Keys("C")]
public sealed record ArenaTalentsTried : Message
{
    public required int Gold;
    public int Trials;
    public required int TrialsToday;
    public required double Hero;
    public required int Leadership, Courage, Intelligence;
}

[Keys("C")]
public sealed record ArenaTalentsKept : Message
{
    public required double Hero;
    public required int Leadership, Courage, Intelligence;
    public int Unused5, Unused6, Unused7;
}
