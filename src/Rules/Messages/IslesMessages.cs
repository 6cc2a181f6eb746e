namespace Tamberlow.Net;

/// <summary>The summer isles, as a player finds them when he comes or lands somewhere else.</summary>
[Keys("S")]
public sealed record IslesState : Message
{
    public required LandingState Landing;

    /// <summary>The nation that holds each isle, and how many armies stand there if scouts are out.</summary>
    public required int[] Holders;
    public required int[]? Armies;

    /// <summary>Where plunder pays more.</summary>
    public int[]? Bonus;
}

/// <summary>The player's army on the isles. All but the first and the steps are seconds or counts that are left.</summary>
[Keys("S")]
public sealed record LandingState : Message
{
    public required int Isle, PlunderRest, MoveRest, AttackSteps, DefenceSteps, Attacks;
    public required int[] Skills;
    public required int Scouts;
}

/// <summary>An isle has changed hands.</summary>
[Keys("S")]
public sealed record IslesChanged : Message
{
    public required int[] Holders;
    public required int[]? Armies;
}

/// <summary>The player has attacked the army of an isle.</summary>
[Keys("S", 2)]
public sealed record IsleAttacked : Message
{
    /// <summary>Soldiers in the barracks; from 6 to 10 the player has won.</summary>
    public required int Barracks, Result;
    public required LandingState Landing;
    [Key(7)] public required int AttacksLeft;
    public required string Enemy;

    /// <summary>Below 0 for none.</summary>
    public required int Skill;
    [Key(5)] public required int[] Holders;
    public required int[]? Armies;

    /// <summary>Told when some are missing.</summary>
    [Key(1)] public required SoldierCounts? Soldiers;
}

/// <summary>Somebody has attacked the player's army.</summary>
[Keys("S")]
public sealed record IsleDefended : Message
{
    public required SoldierCounts? Soldiers;

    /// <summary>Soldiers in the barracks; from 6 to 10 the player has lost.</summary>
    public required int Barracks, Result;
    public required LandingState Landing;
    [Key(7)] public required string Attacker;
    [Key(5)] public required int[] Holders;
    public required int[]? Armies;
}

/// <summary>What the player has now, each with how much of it is new.</summary>
[Keys("S")]
public sealed record IslePlundered : Message
{
    public required LandingState Landing;
    public required int Coin, CoinFound, Food, FoodFound, Exploit, ExploitFound;
}

[Keys("S")]
public sealed record UseSkill : Message
{
    public required int Skill, Isle;
}

[Keys("S")]
public sealed record ReservesCame : Message
{
    public required int Skill, Barracks;
}

[Keys("S")]
public sealed record FairWindBlew : Message
{
    public required int Skill;
    public required LandingState Landing;
    public required int[] Holders;
    public required int[]? Armies;
}

/// <summary>A storm keeps somebody else from plundering.</summary>
[Keys("S")]
public sealed record StormSent : Message
{
    public required int Skill;
    public required string Enemy;
}

/// <summary>The player can plunder only after these seconds.</summary>
[Keys("S")]
public sealed record StormSuffered : Message
{
    public required int Seconds;
    public required string Enemy;
}

[Keys("S")]
public sealed record LandingStrengthened : Message
{
    public required int Exploit, Gold, AttackSteps, DefenceSteps;
    public required bool IsBought;
}

[Keys("S")]
public sealed record IslesScouted : Message
{
    public required int Gold, Seconds;
    public required int[] Armies;
}

[Keys("S")]
public sealed record SkillBought : Message
{
    public required int[] Skills;
    public required int Gold;
}
