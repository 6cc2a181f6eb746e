namespace Tamberlow.Net;

/// <summary>A page of the clerk's letters, of players' letters or of battle reports.</summary>
[Keys("M")]
public sealed record ListLetters : Message
{
    public required int Page, Box;
}

/// <summary>A page of letters, and how many there are in all.</summary>
[Keys("M")]
public sealed record LettersListed : Message
{
    public required LetterInfo[] Letters;
    public required int Count;

    /// <summary>None for those that the player has written.</summary>
    public int? Box;
}

[Keys("MS")]
public sealed record LetterInfo : Message
{
    public required double Id;
    public required string From, To, Title, Text;
    public required int Kind;

    /// <summary>What the game puts into the text that it has for this kind.</summary>
    public required string[] Details;

    /// <summary>The battle that it reports.</summary>
    public double? Battle;

    /// <summary>In milliseconds of server time.</summary>
    public required double Sent;
    public required int IsRead, IsPersonal;

    /// <summary>In milliseconds of server time; 0 for a letter that is kept for good.</summary>
    public required long Ends;
    public required byte IsTaken;
    [Spread(6)] public required LetterGift[] Gifts;
}

/// <summary>Something that a letter brings, by its <see cref="AllResourceType"/>; 0 where there is nothing more.</summary>
public sealed record LetterGift : Message
{
    [Key("MT")] public required byte Kind;
    [Key("MI")] public required int Id;
    [Key("MN")] public required int Amount;
}

[Keys("M")]
public sealed record ThrowLetterAway : Message
{
    public required double Letter;
    public required int Box;
}

/// <summary>A letter is gone, and others may have moved up from the next page.</summary>
[Keys("M")]
public sealed record LetterGone : Message
{
    public required double Letter;
    public required int Box;
    public required LetterInfo[] Next;
}

[Keys("M")]
public sealed record SendLetter : Message
{
    public required string To, Title, Text;
    public required bool ToGuild;
}

/// <summary>The gifts of some letters, or of all.</summary>
[Keys("M")]
public sealed record TakeGifts : Message
{
    public required double[] Letters;
    public required bool All;
}

/// <summary>What letters have brought, and whether some keep theirs because the bag is full.</summary>
public sealed record GiftsTaken : Message
{
    public required bool IsBagFull;
    [Key("R")] public required Reward[] Gifts;
}

/// <summary>The player has heard a merchant out: which one, how often today, and what that brings.</summary>
public sealed record MerchantHeard : Message
{
    public required int Advertisement, Count;
    [Key("R")] public required Reward[] Gifts;
}

/// <summary>A battle that a letter tells of, as it was when it began.</summary>
[Keys("M")]
public sealed record BattleOfLetter : Message
{
    public required ArmyState Attackers, Defenders;

    /// <summary>How it ended, the soldiers that were left, and where its chance began.</summary>
    public required int Result, AttackersLeft, DefendersLeft, Seed;
    public required double Attacker, Defender;

    /// <summary>What was fought for, a "city", a "farm", a "mine" or a "camp", and whether snow lay there. Older letters do not tell.</summary>
    public string? Prize;
    public int? IsWinter;
}
