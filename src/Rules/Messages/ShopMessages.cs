namespace Tamberlow.Net;

/// <summary>A product on the shelf, and how often the player has bought it.</summary>
public sealed record ProductState : Message
{
    public required string Product;
    public required int Bought;
}

/// <summary>A product that stands there until a time in milliseconds of server time.</summary>
public sealed record ProductOffer : Message
{
    public required string Product;
    public required long Ends;
    public required int Bought;
}

/// <summary>Something was bought for what the player has. What is left is gold or laurels, or the kind of thing that was paid.</summary>
public sealed record ProductBought : Message
{
    public required int Left;
    [Key("R")] public required Reward[]? Rewards;
    [Key("2")] public int? PaidItem;
}

/// <summary>What the store was paid for, as it tells it.</summary>
public sealed record ClaimPurchase : Message
{
    public required string Product, Sequence, Token;
}

public sealed record PurchaseMade : Message
{
    public int Unused1;
    public required string Product;

    /// <summary>When it is over, in milliseconds of server time, for what lasts a while.</summary>
    public required long Ends;
}

/// <summary>How many trainings and buildings can go on at the same time.</summary>
[Keys("P")]
public sealed record WorkPlaces : Message
{
    public required int Trainers, Builders, Gold;
    public int? HeroPlaces, Coin;
}

[Keys("P")]
public sealed record BagGrown : Message
{
    public required int Places, Gold, Coin;
}

[Keys("P")]
public sealed record BuyOrders : Message
{
    public required int Count;
    public required bool IsAdvertised;
}

[Keys("P")]
public sealed record OrdersBought : Message
{
    public required int Orders, Gold, Today;
}

/// <summary>The wheel has stopped at a row of its table.</summary>
public sealed record WheelTurned : Message
{
    public required int Offerings, Gold, Prize;
    [Key("R")] public required Reward[]? Rewards;
}

/// <summary>Mornings of the calendar that hangs until a time in milliseconds of server time. Only the first visit of a day brings something.</summary>
public sealed record MorningCounted : Message
{
    public required int Mornings;
    public required long Ends;
    [Key("R")] public required Reward[]? Rewards;
}

/// <summary>A season of the pass, in milliseconds of server time.</summary>
public sealed record PassSeason : Message
{
    public required int Season;
    public required long Begins, Ends;

    /// <summary>From when on the passes cost half, and whether they are sold.</summary>
    public long FirstAtHalf, SecondAtHalf;
    public byte SellsFirst = 1, SellsSecond = 1;
}

/// <summary>How far the player has come in each pass that he has.</summary>
public sealed record PassState : Message
{
    public required int Season;
    public required PassSteps? Free, First, Second;
}

public sealed record PassSteps : Message
{
    [Key("4")] public int? Points;

    /// <summary>The last one whose reward was taken.</summary>
    [Key("5")] public required int Taken;
}

public sealed record PassRewarded : Message
{
    /// <summary>From 1, the free one.</summary>
    public required byte Pass;
    [Key("3")] public required int Taken;
    [Key("4")] public required Reward[] Rewards;
}
