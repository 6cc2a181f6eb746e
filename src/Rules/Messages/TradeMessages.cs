namespace Tamberlow.Net;

/// <summary>The trading post's level, and how many merchants it can still receive and send today.</summary>
[Keys("T")]
public sealed record TradingPost : Message
{
    public required int Level, GuestsLeft, CaravansLeft;
}

/// <summary>As a login tells it: how many caravans of the player's are away, and how many of others wait at the gate.</summary>
[Keys("T")]
public sealed record TradeAtLogin : Message
{
    public required TradingPost Post;
    public required int Sent, Guests;
}

/// <summary>A caravan as the one side sees it: whose the other side is, and what it brings to oneself.</summary>
[Keys("T")]
public sealed record CaravanState : Message
{
    public required double Id;
    public required string Name;
    public required int Level, City, Place, Profit, Merchants;
    public required double? Player;
    public required int Nation;
    public required string? Guild;
    public required int? Emblem, EmblemLevel;
}

[Keys("T")]
public sealed record TradeState : Message
{
    public required TradingPost Post;
    public required CaravanState[] Guests;
    public required CaravanState? Own;
}

[Keys("T")]
public sealed record GuestsReceived : Message
{
    public required GuestReceived[] Guests;
    public required int Coin;
}

[Keys("S")]
public sealed record GuestReceived : Message
{
    public required double Caravan;
    public required int GuestsLeft;
}

/// <summary>The player's caravan was let in and is home again. Hurry may have cost gold.</summary>
[Keys("T")]
public sealed record CaravanHome : Message
{
    public required double Caravan;
    public required int CaravansLeft, Coin;
    public int? Gold;
}

/// <summary>The merchants on the quay.</summary>
[Keys("I")]
public sealed record QuayState : Message
{
    /// <summary>Seconds until the sailors are rested, and whether nobody sails before that.</summary>
    [Key("D1")] public required int Rest;
    [Key("D2")] public required bool MustRest;

    /// <summary>Who of each rank is there, as a row of the table; 0 for nobody.</summary>
    [Key("I1")] public required int Pedlar;
    [Key("I2")] public required int Second;
    [Key("I3")] public required int Third;
    [Key("I4")] public required int Fourth;

    /// <summary>Seconds until others take their place.</summary>
    [Key("I5")] public required int Left;
}

[Keys("D")]
public sealed record QuayShown : Message
{
    public required QuayState Quay;
    public int? Gold;
}

[Keys("D")]
public sealed record MerchantSent : Message
{
    public required QuayState Quay;
    [Key("D3")] public required int Coin;
    [Key("R")] public required Reward[]? Finds;
}

[Keys("D")]
public sealed record FindSold : Message
{
    public required int Coin;
    public required double Item;
    public required int Left, InBag;
}
