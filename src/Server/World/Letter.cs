namespace Tamberlow.Server;

/// <summary>A letter in somebody's box. What a player writes lies in two: the reader's and the writer's own.</summary>
public sealed class Letter : Row
{
    public const int MostGifts = 6;

    /// <summary>The player in whose box it lies.</summary>
    public double Owner { get; set; }

    public LetterKind Kind { get; set; }

    /// <summary>The players' names; the clerk's letters have none.</summary>
    public string From { get; set; } = "";
    public string To { get; set; } = "";

    /// <summary>What a player wrote.</summary>
    public string Title { get; set; } = "";
    public string Text { get; set; } = "";

    /// <summary>What the game puts into the text that it has for this kind.</summary>
    public string[] Details { get; set; } = [];

    /// <summary>The battle that it reports; 0 for none.</summary>
    public double Battle { get; set; }

    /// <summary>The writer's own copy.</summary>
    public bool IsCopy { get; set; }

    /// <summary>Server time in milliseconds. A letter that is kept for good ends at 0.</summary>
    public long Sent { get; set; }
    public long Ends { get; set; }

    public bool IsRead { get; set; }

    public List<Gift> Gifts { get; set; } = [];

    /// <summary>The gifts were taken.</summary>
    public bool IsTaken { get; set; }

    /// <summary>Something waits in it. Harvests that were brought home are only told of.</summary>
    public bool HasOpenGift => Gifts.Count > 0 && !IsTaken && Kind is not (LetterKind.HarvestBroughtHome or LetterKind.CoinsBroughtHome);

    /// <summary>Written by a player.</summary>
    bool IsPersonal => Kind is LetterKind.Personal or LetterKind.ToGuild or LetterKind.GuildCopy;

    public LetterInfo ToWire() => new()
    {
        Id = Id, From = From, To = To, Title = Title, Text = Text, Kind = (int)Kind, Details = Details, Battle = Battle > 0 ? Battle : MailRules.NoReplay,
        Sent = Sent, Ends = Ends, IsRead = IsRead ? 1 : 0, IsPersonal = IsPersonal ? 1 : 0, IsTaken = (byte)(IsTaken ? 1 : 0),
        Gifts = [.. Enumerable.Range(0, MostGifts).Select(i => Gifts.ElementAtOrDefault(i) ?? new(NONE, 0, 0))
            .Select(gift => new LetterGift { Kind = (byte)gift.Kind, Id = gift.Id, Amount = gift.Amount })],
    };
}

/// <summary>What a letter is about, by the rows of emaileventtype.csv. The names in its text are its details, in order.</summary>
public enum LetterKind
{
    Personal = -1,
    AttackLost = 1,
    AttackWon = 2,
    DefenceWon = 4,
    DefenceLost = 5,
    CityConquered = 6,
    LordBeaten = 7,
    VassalTakenOver = 8,
    OwnCityConquered = 9,
    VassalFree = 10,
    VassalLost = 11,
    SetFree = 12,
    FarmProfit = 17,
    MineProfit = 18,
    HarbourWon = 19,
    HarbourLost = 20,
    HarvestBroughtHome = 21,
    CoinsBroughtHome = 22,
    GuildAccepts = 30,
    GuildDeclines = 32,
    FriendCame = 35,
    CameThroughFriend = 36,
    ToGuild = 38,
    GuildCopy = 39,
    WagonsSeized = 44,
    WagonsLost = 47,
    RankingPrize = 50,
    ArenaPrize = 51,
    ColonyPrize = 52,
    HarbourShare = 53,
    HarbourHeld = 54,
    HarbourMissed = 55,
    CampAttacked = 58,
    CampLost = 59,
    KeptThings = 60,
    LetterRead = 61,
    SentAway = 62,
    GuildEntrusted = 63,
    BattleWon = 64,
    BattleLost = 65,
    CaravanLetIn = 66,
    IslesWon = 67,
    IslesShare = 68,
    LampHome = 69,
    LampBurns = 70,
    NobodyLeft = 71,
    Purchase = 100,
    PackageDelivery = 101,
    WelcomeBack = 102,
    PassRewards = 103,
    PassOver = 104,
    Coupon = 110,
    NewBuildings = 200,
    NewFeatures = 201,
}

/// <summary>Something that a letter brings.</summary>
/// <param name="Kind">what it is</param>
/// <param name="Id">the item's or gem's row, 0 for what is only counted</param>
/// <param name="Amount">how many</param>
public sealed record Gift(AllResourceType Kind, int Id, int Amount);
