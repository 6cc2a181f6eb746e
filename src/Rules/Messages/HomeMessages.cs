namespace Tamberlow.Net;

/// <summary>The world and the account, as a login tells them. Features add what is theirs.</summary>
public sealed record Arrival : Message
{
    /// <summary>Server time in milliseconds, and where its day has begun.</summary>
    [Key("Time")] public required double Now;
    [Key("TimeReference")] public required long Midnight;
    [Key("Update")] public required FeatureSwitches Switches;
    [Key("State")] public required OpenEvents Events;
    [Key("SEVENT")] public NetArray Gifts = [];
    [Key("OwnerPlayer")] public required AccountInfo Account;
}

/// <summary>What the server has switched on. An older one leaves the later ones alone.</summary>
public sealed record FeatureSwitches : Listed<bool>
{
    public bool Gems, Arena, LoginEvent, Awakening, ItemSets, HighWheel, HardRoads;
    public bool? Tavern, MineEvent, FarmEvent, ColonyEvent, RaidEvent, BrokenBuildings, LostSoldiers, ConnectEvent, MastersEvent, MoreGames;
}

/// <summary>1 for what is open, and the city of the road that comes next.</summary>
public sealed record OpenEvents : Listed<int>
{
    public int Wheel;
    public required int Isles, HarbourWar;
    public int Special;
    public required int? WinterRoad, WinterCity, AutumnRoad, AutumnCity;
    public int? Unused8, Nation;
}

/// <summary>An event's banner or icon. Levels and times, in milliseconds, say who sees it when.</summary>
[Keys("EB")]
public sealed record EventNotice : Message
{
    public required int Id, Type, Order;
    public required string Template;
    public required long Begins, Ends;
    public required int FromLevel, ToLevel, Event;
    public required long Announced;
    public required int AnnouncedFromLevel, AnnouncedToLevel;
}

/// <summary>What has changed when the player comes home.</summary>
public sealed record Homecoming : Message
{
    [Key("S")] public required PassSeason[] Seasons;

    /// <summary>1 for each pass that the player has.</summary>
    [Key("S1")] public byte? HasFirstPass;
    [Key("S2")] public byte? HasSecondPass;
    [Key("L")] public ProductOffer[]? Offers;
    [Key("AD")] public SeenAdvertisements[]? Advertisements;
    [Key("NOTI")] public int? Notices;
    [Key("B_NOTI")] public string[]? Badges;
    [Key("SUMMARY")] public AbsenceReport? Absence;
}

/// <summary>How often the player has watched one today.</summary>
public sealed record SeenAdvertisements : Message
{
    public required int Kind, Count;
}

/// <summary>What happened to the city while its steward was away.</summary>
public sealed record AbsenceReport : Message
{
    public required int Won, Lost, Coin, Food;
    public int Laurels;

    /// <summary>Who has conquered the city.</summary>
    public required string Lord;
    public required int Mined, Grown;
    [Key("B")] public FinishedBuilding[]? Buildings;
    [Key("H")] public TrainedHero[]? Heroes;
}

public sealed record FinishedBuilding : Message
{
    public required int Building, Level;
}

public sealed record TrainedHero : Message
{
    public required double Hero;
    public required int Before, Now;
}

/// <summary>The seconds for which nobody can attack the player, and the gold that is left.</summary>
[Keys("P")]
public sealed record PeaceAgreed : Message
{
    public required int Seconds;
    public int? Gold;
}

/// <summary>What a game shows before it is let into a zone: the channel's key, and that it has the server's random numbers.</summary>
public sealed record ZoneEntry : Message
{
    [Key("chkey")] public required string ChannelKey;
    [Key("seed")] public required int Seed;
    [Key("sval")] public required int Value;
    [Key("opid")] public required long Player;
}

public sealed record ZoneRefused : Message
{
    [Key("message")] public required string Reason;
    [Key("code")] public required int Code;
}

/// <summary>The older login service, which speaks as a zone does, tells of the account. What follows there has names in words.</summary>
public sealed record LoginZoneWelcome : Message
{
    public required int Account;

    /// <summary>What proves at the next login that this one was the last.</summary>
    public required string PreviousLogin;
    public required bool IsGameMaster;
    public required int Channel;
}

/// <summary>The first command brings the player into the world.</summary>
public sealed record EnterWorld : Message
{
    [Key("PlayerID")] public required double Player;
    [Key("PlayerPW")] public required string KeyDigest;

    /// <summary>What a new player has chosen.</summary>
    [Key("htype")] public required int Hero;
    [Key("nick")] public required string Name;
    [Key("oldIdx")] public required int OldChannel;
    [Key("pid")] public required string PushId;
    [Key("os")] public required string System;
    [Key("isgm")] public required int IsGameMaster;
    [Key("langtype")] public required int Language;

    /// <summary>1 when a friend has told the way, and that friend.</summary>
    [Key("fu")] public required int IsInvited;
    [Key("fopid")] public double? Friend;
}

[Keys("P")]
public sealed record CompleteTutorial : Message
{
    public required int Step;
    public required bool IsSkipped;
}

[Keys("P")]
public sealed record MoveToServer : Message
{
    public required double Player;
    public required int Way;
}
