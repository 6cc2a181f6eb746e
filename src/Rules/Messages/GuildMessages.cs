namespace Tamberlow.Net;

/// <summary>Guilds of the nations that are wanted.</summary>
[Keys("G")]
public sealed record ListGuilds : Message
{
    /// <summary>From 0.</summary>
    public required int Page;
    public required bool Nation1, Nation2, Nation3;
}

/// <summary>A page of guilds, how many there are in all, and where the player belongs or wants to.</summary>
[Keys("G")]
public sealed record GuildsListed : Message
{
    public required GuildInfo[] Guilds;
    public required int Count;
    public GuildMember? Membership;
    public GuildApplication? Application;
    public GuildInfo? Hoped;
}

[Keys("G")]
public sealed record GuildInfo : Message
{
    public required double Id;
    public required string Name;
    public required int Level, Emblem, EmblemLevel, Nation, Members, Places;
    public required string Master, Words;
    [Key("G31")] public string? Notice;
    [Key("G32")] public string? NoticeWriter;
    [Key("G33")] public double? NoticeTime;
    [Key("G34")] public string? Founder;
    [Key("G35")] public long? Founded;
    [Key("G36")] public required int FundLevel;
    [Key("G37")] public required int Fund;
    [Spread(10, first: 11)] public required GuildResearchState[] Research;
}

/// <summary>A research of the guild: its level, and the coin that it was given in all.</summary>
[Keys("G")]
public sealed record GuildResearchState : Message
{
    public required int Level, Coin;
}

[Keys("G")]
public sealed record GuildMember : Message
{
    public required double Id, Guild;
    public required string Name;
    public required int City, Level, Title, Donated, Rank, Place;
    public required string Words;
    public required int DonatedToday;

    /// <summary>In milliseconds of server time.</summary>
    public required long Seen, Left, Joined;
}

[Keys("G")]
public sealed record GuildApplication : Message
{
    public required double Id, Guild;
    public required int Level;
    public required string Name;
    public required int City, Place, Title;
    public string? Words;
}

[Keys("G")]
public sealed record FoundGuild : Message
{
    public required string Name, Words;
    public required int Emblem;
    public required bool ForGold;
}

[Keys("G")]
public sealed record GuildFounded : Message
{
    public required GuildInfo Guild;
    public required int Exploit;
    [Key("G4")] public required int Gold;
    [Key("G5")] public required int Coin;
}

/// <summary>Members as they are now: all, or those for whom something has changed.</summary>
public sealed record GuildMembers : Message
{
    [Key("List")] public required GuildMember[] Members;
}

public sealed record GuildApplications : Message
{
    [Key("List")] public required GuildApplication[] Applications;
}

/// <summary>An application is gone; these are left.</summary>
[Keys("G")]
public sealed record ApplicationAnswered : Message
{
    public required double Applicant;
    public required GuildApplication[] Left;
}

[Keys("G")]
public sealed record ApplicantAccepted : Message
{
    public required double Applicant;
    public required GuildMember Member;
    public required GuildApplication[] Left;
}

[Keys("G")]
public sealed record GuildJoined : Message
{
    public required GuildInfo Guild;
    public required GuildMember Member;
}

/// <summary>A member has a new rank, and another may have given up his own for it.</summary>
[Keys("G")]
public sealed record GuildRankChanged : Message
{
    public required double Member;
    public required int Rank;
    public double? Other;
    public int? OtherRank;
}

[Keys("G")]
public sealed record GuildHandedOver : Message
{
    public required GuildInfo Guild;
    public required double Master;
    public required int Rank;
}

[Keys("G")]
public sealed record GuildIntroduction : Message
{
    public required string Founder;
    public required double Founded;
    public required GuildRank[] Ranks;
}

[Keys("G")]
public sealed record GuildRank : Message
{
    public required double Member;
    public required string Name;
    public required int Rank;
}

public sealed record GuildResearches : Message
{
    /// <summary>The coin that the player may give in a day.</summary>
    [Key("G_1")] public required int MostADay;
    [Spread(11)] public required GuildResearchState[] Research;
}

[Keys("G")]
public sealed record DonateToGuild : Message
{
    public required int Research, Coin;
}

/// <summary>A research has got coin: what it has now, and what the one who is told has left and has given.</summary>
[Keys("G")]
public sealed record GuildDonation : Message
{
    public required int Research, Level, Collected, Coin, Donated, DonatedToday;
}

[Keys("G")]
public sealed record GuildEmblemRaised : Message
{
    public required int Level, Gold, Places;
}

/// <summary>The guild as it is now, the first opinions of its members, and how many there are in all.</summary>
[Keys("G")]
public sealed record GuildBoardState : Message
{
    public required GuildInfo Guild;
    public required GuildOpinion[] Opinions;
    public required int Count;
}

[Keys("G")]
public sealed record GuildOpinion : Message
{
    public required double Id, Writer;
    public required string Name, Title, Text;

    /// <summary>In milliseconds of server time.</summary>
    public required double Written;
}

[Keys("G")]
public sealed record GuildNoticePosted : Message
{
    public required string Notice, Writer;
    public required double Time;
}

/// <summary>So many opinions, behind so many newer ones.</summary>
[Keys("G")]
public sealed record ListOpinions : Message
{
    public required int Offset, Count;
}

public sealed record OpinionsListed : Message
{
    [Key("List")] public required GuildOpinion[] Opinions;
}

/// <summary>The page that the player looks at comes back with the answer.</summary>
[Keys("G")]
public sealed record WriteOpinion : Message
{
    public required string Title, Text;
    public required int Offset, Count;
}

[Keys("G")]
public sealed record OpinionWritten : Message
{
    public required GuildOpinion Opinion;
    public required GuildOpinion[] Page;
    public required int Count;
}

[Keys("G")]
public sealed record EraseOpinion : Message
{
    public required double Opinion;
    public required int Offset, Count;
}

[Keys("G")]
public sealed record OpinionErased : Message
{
    public required double Opinion;
    public required GuildOpinion[] Page;
    public required int Count;
}
