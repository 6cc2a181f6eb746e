namespace Tamberlow.Net;

/// <summary>The island, as a player finds it.</summary>
[Keys("C")]
public sealed record ColonyMap : Message
{
    public required ColonyState[] Colonies;
    public required CampState Camp;

    /// <summary>The points of the three nations in this season, then those of today.</summary>
    public required int[] Points;
}

/// <summary>A colony, and the nation that holds it; 0 for none.</summary>
[Keys("C")]
public sealed record ColonyState : Message
{
    public required int Colony, Nation;
}

/// <summary>The player's own camp.</summary>
[Keys("C")]
public sealed record CampState : Message
{
    public required double Id;
    public required CampNumbers Numbers;

    /// <summary>Seconds for which scouts report from each colony.</summary>
    public required int[] Scouted;
}

public sealed record CampNumbers : Listed<int>
{
    public required int Points, Medals, Trumpets, Carts, Defence, Charges1, Charges2, Charges3;

    /// <summary>How often each rich colony was plundered today, and the seconds until it can be again.</summary>
    public required int Plundered4, PlunderRest4, Plundered5, PlunderRest5, Plundered6, PlunderRest6, Plundered7, PlunderRest7;

    /// <summary>Where the camp stands, and the seconds until it can move.</summary>
    public required int Colony, Rest;
    public required int TrumpetsBought, DefenceBought, CartsBought, ChargesBought;
}

/// <summary>Colonies have numbers, and their camps pages from 0.</summary>
[Keys("C")]
public sealed record ListCamps : Message
{
    public required int Colony, Page;
}

[Keys("C")]
public sealed record CampPage : Message
{
    public required OtherCamp[] Camps;
    public required int Colony, Count;

    /// <summary>Seconds for which scouts still report.</summary>
    public required int Scouted;
}

[Keys("C")]
public sealed record OtherCamp : Message
{
    public required double Id;
    public required string Name;
    public required int Level, Nation, Colony;

    /// <summary>Below 0 if nobody has looked.</summary>
    public required int Defence;

    /// <summary>How many of ten attacks the player would win, and against how many soldiers; nothing where he cannot attack.</summary>
    public int? Odds, Defenders;
}

/// <summary>Where the camp is and where it was, with the nations that hold both now.</summary>
[Keys("C")]
public sealed record CampMoved : Message
{
    public required int Colony, Nation;

    /// <summary>Seconds until it can move again.</summary>
    public required int Rest;
    public required int From, FromNation;
}

[Keys("C")]
public sealed record ColonyScouted : Message
{
    public required int Gold, Seconds, Colony;
}

/// <summary>The way says what guides are paid.</summary>
[Keys("C")]
public sealed record PlunderColony : Message
{
    public required int Colony, Way;
}

[Keys("C")]
public sealed record ColonyPlundered : Message
{
    public required int Colony;

    /// <summary>Plunders of the day, and the seconds until the next one.</summary>
    public required int Count, Rest;
    public required int Gold, Coin, Exploit, Books;
    public required ItemState[] Things;
    public required int Way;
}

/// <summary>The camp, the colony where the player has seen it, and the page that he wants to see then.</summary>
[Keys("C")]
public sealed record AttackCamp : Message
{
    public required double Camp;
    public required int Colony, Page;
}

[Keys("C")]
public sealed record CampAttacked : Message
{
    public required BattleOutcome Battle;
    public required CampTotals Totals;
}

[Keys("CS")]
public sealed record CampTotals : Message
{
    public required int Points, Medals, Trumpets, Defence;

    /// <summary>Where the own camp stands now; a beaten one sails home.</summary>
    public required int Colony;
    public required int Target, TargetNation, From, FromNation, MedalsWon, PointsWon;

    /// <summary>Whether the own camp is lost. Older servers do not tell.</summary>
    public bool? IsLost;
    [Key("C11")] public required OtherCamp[] Camps;
}

/// <summary>Somebody has attacked the player's camp.</summary>
[Keys("C")]
public sealed record CampDefended : Message
{
    /// <summary>What is left of its walls, and where it stands now.</summary>
    public required int Defence, Colony;
    public required int Attacked, AttackedNation;
    public required SoldierCounts Soldiers;
    public required string Attacker;
    public required int Damage;
    public bool? IsLost;
}

/// <summary>A charge at a camp, and the page that the player wants to see then.</summary>
[Keys("C")]
public sealed record BlastCamp : Message
{
    public required double Camp;
    public required int Charge, Page;
}

[Keys("C")]
public sealed record CampBlasted : Message
{
    public required int Charges1, Charges2, Charges3, Charge;
    [Key(6)] public required OtherCamp[] Camps;
    public required int Points;
}

/// <summary>Somebody has laid a charge at the player's camp.</summary>
[Keys("C")]
public sealed record CampDamaged : Message
{
    /// <summary>What is left of its walls, and where it stands now.</summary>
    public required int Defence, Colony;

    /// <summary>Seconds until it can move, and until each rich colony can be plundered.</summary>
    public required int Rest;
    public required int[] PlunderRests;
    public required int Attacked, AttackedNation;
    public required string Attacker;
    public required int Damage;
    public bool? IsLost;
}

/// <summary>The total is that of the good, or the exploit that it has cost.</summary>
[Keys("C")]
public sealed record ColonyGoodBought : Message
{
    public required int Good, Total, Gold;
    public required int? Carts;
}

/// <summary>Who has won most for a nation.</summary>
[Keys("C")]
public sealed record ColonyRanking : Message
{
    public required int Nation;
    public required ColonistRank[] Best;
}

[Keys("P")]
public sealed record ColonistRank : Message
{
    public required int Place;
    public required double Id;
    public required string Name;
    public required int Level, Points;

    /// <summary>The prize was taken.</summary>
    public required bool IsPaid;
}

/// <summary>The season's prize; totals.</summary>
[Keys("C")]
public sealed record ColonyPrizeTaken : Message
{
    public required int Charges1, Charges2, Charges3;
    [Key(7)] public required int Medals;
    [Key(10)] public required ItemState? Thing;
}

/// <summary>How many of an offer are left.</summary>
[Keys("C")]
public sealed record MedalOffer : Message
{
    public required int Offer, Left;
}

[Keys("C")]
public sealed record BoughtForMedals : Message
{
    public required ItemState Thing;
    public required int Medals, Offer, Left;

    /// <summary>A thing that is gone for it; there is none today.</summary>
    public double Gone;
}
