namespace Tamberlow.Net;

/// <summary>The account as a login tells it.</summary>
public sealed record AccountInfo : Message
{
    [Key("PD")] public required AccountIds Ids;
    [Key("PS")] public required AccountTexts Texts;
    [Key("PL")] public required AccountTimes Times;
    [Key("PI")] public required AccountNumbers Numbers;
}

public sealed record AccountIds : Listed<double>
{
    /// <summary>The guild is below 0 without one, and above 0 stands last who has ever paid.</summary>
    public required double Player, Guild;
    public double Unused2, Unused3;
    public required double HasBought;
}

public sealed record AccountTexts : Listed<string>
{
    public required string Name, Guild, Wallet;
}

/// <summary>In milliseconds of server time.</summary>
public sealed record AccountTimes : Listed<long>
{
    public required long NextLink, QuietUntil;
    public required long? RaidPackEnd;
}

public sealed record AccountNumbers : Listed<int>
{
    public required int Season, Title, FreeGold, Exploit, Fame, Gold, Orders, Builders, Trainers, Nation, City, Page, Place, Level;
    public required int Coin, MaxCoin, Food, MaxFood, Soldiers, MaxSoldiers, Loyalty;
    public required int StageCity;
    public int BattlesToday;

    /// <summary>How each nation stands to the player, and which kind of hostility that is.</summary>
    public required int Quarrel1, Hostility1, Quarrel2, Hostility2, Quarrel3, Hostility3;

    /// <summary>Seconds of peace, and until the city can move.</summary>
    public required int Tutorials, Peace, RestOfMove;
    public required int TreasureBoxes, Offerings;
    public int Unused34, FreeTalents, TreasureBoxesBought;

    /// <summary>Battles of each kind that need no order, three bits each.</summary>
    public required int FreeBattles, PushOptions, OrdersBought, PaidBattles, BagPlaces, TutorialHero;
    public int LoginDay, LoginGifts;
    public required int LastRaid;
    public required int TaxesLeft, ForcedTaxes, TaxEvent, LaurelsToday, LaurelsLooted, LaurelsExchanged, HeroPlaces, HighOfferings;

    public required int? Insignia, Wine, Bread, Strengthened, Banquets;
    public int? Unused59;
    public required int? Laurels;
    public int? TrainingBoosts;

    /// <summary>Mornings on which a package of each kind is still delivered.</summary>
    public required int? ValueDeliveries, PremiumDeliveries;
    public required int? MostOrders;
}
