namespace Tamberlow.Net;

/// <summary>All that the game knows of a hero.</summary>
[Keys("H")]
public sealed record HeroState : Message
{
    public required HeroNumbers Numbers;
    public required HeroIds Ids;
}

public sealed record HeroIds : Listed<double>
{
    public required double Hero;
}

public sealed record HeroNumbers : Listed<int>
{
    /// <summary>The row of the table, and what the hero has learned beyond it.</summary>
    public required int Kind, Leadership, Courage, Intelligence;

    /// <summary>Lives before this one, and 1 for who serves the player.</summary>
    public required int Rebirths, IsRecruited;

    /// <summary>Talents that were rolled and wait for the player's choice; 0 for none.</summary>
    public required int RolledLeadership, RolledCourage, RolledIntelligence;

    /// <summary>Ranks that the lives before have left to the soldiers.</summary>
    public required int RanksOfRebirths;
    public int Waits;

    /// <summary>Given to awaken the hero.</summary>
    public required int Insignia, Wine, Bread;
    public required int Level, Exp, Soldiers, Rank;

    /// <summary>How hard the hero trains and for how long, as rows of the tables, and the seconds that are left.</summary>
    public required int Intensity, Length, TrainingLeft;
    public required int ArenaLeadership, ArenaCourage, ArenaIntelligence;
    public int ArenaSoldiers, ArenaAttack, ArenaDefence, ArenaSkillAttack, ArenaSkillDefence, ArenaMagicAttack, ArenaMagicDefence;

    /// <summary>What lies in the hero's places for the arena.</summary>
    public required int ArenaGear1, ArenaGear2, ArenaGear3, ArenaGear4, ArenaGear5;
    public required int SoldierKind;

    /// <summary>How far practice has raised the limit of the talents, and how far it can.</summary>
    public required int Potential, MaxPotential;

    /// <summary>Lessons of today.</summary>
    public required int Lessons;
}

/// <summary>What training changes.</summary>
[Keys("H")]
public sealed record HeroProgress : Message
{
    public required double Hero;
    public required int Level, Exp, Soldiers, Rank, Intensity, Length, TrainingLeft, Lessons;
}

/// <summary>A page of those who serve the player.</summary>
[Keys("H")]
public sealed record ListHeroes : Message
{
    /// <summary>1 for those who serve; no rule asks.</summary>
    public required int Serving;
    public required int First, Count;
}

/// <summary>Who waits on the quay.</summary>
[Keys("S")]
public sealed record HeroOffers : Message
{
    public required HeroOffer[] Heroes;

    /// <summary>Seconds until others take their place.</summary>
    public required long Left;
    public required int Gold;

    /// <summary>Those who serve the player and those who still may.</summary>
    public required int InAll;
}

public sealed record HeroOffer : Message
{
    public required long Id;
    public required int Kind, SoldierKind;

    /// <summary>The player has never met this one.</summary>
    public required bool IsNew;
}

[Keys("H")]
public sealed record HeroHired : Message
{
    public required long Offer;
    public required int IsRecruited;

    /// <summary>The coin that is left, or how many are left of the item that was paid instead.</summary>
    public required int Left;
    public int Unused4;
    public required int Heroes;
    public required HeroState Hero;
    public int? PaidItem;
}

[Keys("H")]
public sealed record HeroDismissed : Message
{
    public required HeroProgress Hero;
    [Key("H3")] public required int Heroes;
}

/// <summary>How long and how hard are rows of the tables.</summary>
[Keys("H")]
public sealed record StartTraining : Message
{
    public required double Hero;
    public required int Length, Intensity;
}

public sealed record TrainingStarted : Message
{
    [Key("Hr2_a")] public required double Hero;
    [Key("Hr2_b")] public required int Intensity;
    [Key("Hr2_c")] public required int Length;
    [Key("Hr2_d")] public required int Gold;
    [Key("Hr2_e")] public required int Coin;
    [Key("Hr2_f")] public required int TrainingLeft;
    [Key("Hr2_g")] public required int Exploit;
}

/// <summary>Lessons from books, or for exploit.</summary>
[Keys("H")]
public sealed record ReadBooks : Message
{
    public required double Hero;
    public required int Lessons;
}

[Keys("H")]
public sealed record BooksRead : Message
{
    public required HeroProgress Hero;
    public required int Exploit, BooksLeft;
    public required WaitState? Rest;
    public required int Lessons;
}

/// <summary>Lessons for gold.</summary>
[Keys("H")]
public sealed record PayMaster : Message
{
    public required double Hero;
    public required int Lessons;
}

public sealed record MasterPaid : Message
{
    [Key("Hr6_a")] public required HeroProgress Hero;
    [Key("Hr6_b")] public required int Gold;
    [Key("H5")] public required int Lessons;
}

/// <summary>The way, a row of the table, says what it costs and how much it may bring.</summary>
[Keys("H")]
public sealed record PractiseTalents : Message
{
    public required double Hero;
    public required int Way;
}

/// <summary>Talents that the player can accept.</summary>
[Keys("H")]
public sealed record TalentsRolled : Message
{
    public required int Gold, Exploit;
    public required double Hero;
    public required int Leadership, Courage, Intelligence;
    public int FreeTalents;
}

[Keys("H")]
public sealed record TalentsAccepted : Message
{
    public required double Hero;
    public required int Leadership, Courage, Intelligence;
}

/// <summary>How high practice can bring the hero's talents from now on.</summary>
[Keys("H")]
public sealed record PotentialRaised : Message
{
    public required double Hero;
    public required int Potential, Gold;
}

/// <summary>Gifts that awaken a hero when there are enough.</summary>
[Keys("H")]
public sealed record GiveToHero : Message
{
    public required double Hero;
    public required int Insignia, Wine, Bread;
}

/// <summary>The hero with all that was given, and what the player has left.</summary>
[Keys("H")]
public sealed record HeroGiven : Message
{
    public required HeroState Hero;
    public required int Insignia, Wine, Bread;
}

/// <summary>Other soldiers follow the hero.</summary>
[Keys("H")]
public sealed record SoldiersExchanged : Message
{
    public required double Hero;
    public required int SoldierKind, PlansLeft, Insignia, Wine, Bread;
}

public sealed record HeroPlaceAdded : Message
{
    public required int Places, Gold, Coin;
}
