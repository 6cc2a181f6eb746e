namespace Tamberlow.Net;

/// <summary>Players by their fame (0) or level (1), of one nation or of all (0), a page at a time from 0.</summary>
[Keys("P")]
public sealed record ListRanking : Message
{
    public required int By, Nation, Page;
}

[Keys("P")]
public sealed record RankingListed : Message
{
    public required RankedPlayer[] Players;
    public required int By;

    /// <summary>-1 when nobody follows.</summary>
    public required int Nation;

    /// <summary>The player's own; -1 for none.</summary>
    public required double Place;
}

[Keys("P")]
public sealed record RankedPlayer : Message
{
    public required double Id;
    public required int Nation;
    public required string Name, Guild;
    public required int Level, Fame;
    public int Army;
    public required int Place, Emblem, EmblemLevel;
}

[Keys("P")]
public sealed record FindInRanking : Message
{
    public required int By;
    public required string Name;
}

[Keys("P")]
public sealed record FoundInRanking : Message
{
    public required double Id;
    public required int Nation;
    public required string Name;
    public required int Level, Title, City;
    public NetArray Unused7 = [];
    public required string Guild;
    public required int Fame;
    public int Army;
    public required int Place;
    public int Unused12;
    public int? Emblem, EmblemLevel;
}

/// <summary>Where somebody lives, and the heroes whom he would send against others.</summary>
[Keys("P")]
public sealed record PlayerIntroduction : Message
{
    public required double Id;
    public required int Nation;
    public required string Name;
    public required int Level, Title, City;
    public required RankedHero[] Heroes;

    /// <summary>The page of the city's surroundings.</summary>
    public int? Page;
}

[Keys("PR", first: 0)]
public sealed record RankedHero : Message
{
    public required double Id;
    public required int Kind, Level, SoldiersRank, Leadership, Courage, Intelligence, Soldiers, MaxSoldiers, SoldierKind;
}

/// <summary>Who has earned most fame since spring, and how much the player has.</summary>
[Keys("P")]
public sealed record FameListed : Message
{
    public required FamousPlayer[] Players;
    public required int Nation, Fame;
}

[Keys("P")]
public sealed record FamousPlayer : Message
{
    public required int Place;
    public required double Id;
    public required string Name, Guild;
    public required int Level, Fame;

    /// <summary>The prize was taken.</summary>
    public required bool IsPaid;
}

/// <summary>Something said, or news. The kind is one of <see cref="ChatKind"/>.</summary>
public sealed record ChatMessage : Message
{
    [Key("cht01")] public required string[] Parts;
    [Key("cht02")] public required int Channel;
    [Key("cht03")] public required string From;
    [Key("cht05")] public required int Kind;
}

/// <summary>The player's own code, the friend who told the way here, and how many have come through the player.</summary>
public sealed record InvitationState : Message
{
    public required string Code, FriendsCode, Friend;
    public required int Invited, Proved;

    /// <summary>When the invitation is over, in milliseconds.</summary>
    public required long Ends;
}

public sealed record FriendNamed : Message
{
    public required string Code, Name;
}
