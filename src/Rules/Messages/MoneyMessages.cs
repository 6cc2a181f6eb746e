namespace Tamberlow.Net;

[Keys("T")]
public sealed record TaxInfo : Message
{
    public required TaxesToday Today;
    public required int Prosperity, GuildResearch, Season, Yield, Share;
}

[Keys("T")]
public sealed record TaxesToday : Message
{
    public required int Left, Forced, Event;
}

/// <summary>A collection. What comes next begins from these totals.</summary>
[Keys("T")]
public sealed record TaxesCollected : Message
{
    /// <summary>Collections that are left today, or advertisements that were watched for them.</summary>
    public required int Count;
    public required int Loyalty, Gold, Coin, Event;
    [Key("T7")] public required int Yield;
    [Key("T8")] public int? Gem;
    [Key("T9")] public int? GuildPoints;
}

/// <summary>A collection for gold.</summary>
[Keys("T")]
public sealed record TaxesForced : Message
{
    public required int Count, Loyalty, Gold, Coin, Event;
    [Key("T7")] public required int? Yield;
    [Key("T6")] public int? Gem;
}

/// <summary>What an answer at the door has changed, and what a collection brings now.</summary>
[Keys("T")]
public sealed record VisitAnswered : Message
{
    public required int Loyalty, Gold, Coin, Fame;
    [Key("T7")] public required int Taxes;
    [Key("T8")] public required int Yield;
}

/// <summary>Coin for one food half an hour ago and now, and the food traded today.</summary>
[Keys("M")]
public sealed record FoodPrices : Message
{
    public required double Before, Now;
    public required int Traded;
}

[Keys("M")]
public sealed record FoodTraded : Message
{
    public required int Food, Coin;
    public required int? Traded;
}

/// <summary>Bread, wine and insignia for each other, by their <see cref="AllResourceType"/>. The price is the one that the player has seen.</summary>
[Keys("M")]
public sealed record ExchangeGoods : Message
{
    public required int Give, Get, Count, Price;
}

[Keys("M")]
public sealed record GoodsExchanged : Message
{
    public required int Bread, Wine, Insignia;
}

/// <summary>A wallet takes the relics that laurels become. It is told with its code when it was linked just now.</summary>
public sealed record WalletState : Message
{
    /// <summary>Laurels of this week, which ends at that time in milliseconds of server time.</summary>
    public required int Relics;
    public required int? LaurelsExchanged;
    public required long WeekEnds;
    public required int LaurelsToday;
    public string? Code;
    public long? NextLink;
}

/// <summary>Another wallet, or none.</summary>
public sealed record WalletChanged : Message
{
    public required string Code;
    public long NextLink;
}

public sealed record LaurelsExchanged : Message
{
    public required int Relics, Laurels;
    public required long WeekEnds;
    public required int Coin;
}

/// <summary>Whether today's pay waits, and the seconds until the city takes another gift.</summary>
[Keys("Pm")]
public sealed record TitlePay : Message
{
    public required bool IsWaiting;
    public required int GiftWait;
}

/// <summary>Exploit has become fame.</summary>
[Keys("Pm")]
public sealed record ExploitGiven : Message
{
    public required int Wait, Exploit, Fame;
}

[Keys("P")]
public sealed record TitleChanged : Message
{
    public required int Title;

    /// <summary>Who comes with it.</summary>
    public HeroState? Hero;
}

public sealed record BanquetsGiven : Message
{
    public required int Exploit, Loyalty, Today;
}
