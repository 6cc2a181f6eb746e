namespace Tamberlow.Net;

// What the game knows how to say and to hear, though the server that comes with it has no rule for it.

/// <summary>Who stands by a new player.</summary>
[Keys("H")]
public sealed record FirstHeroChosen : Message
{
    public required HeroState Hero;
    public required int Tutorials;
}

/// <summary>Another intensity for a hero who trains already.</summary>
[Keys("H")]
public sealed record ChangeTraining : Message
{
    public required double Hero;
    public required int Intensity;
}

public sealed record TrainingChanged : Message
{
    [Key("Hr4_a")] public required HeroProgress Hero;
    [Key("Hr4_b")] public required int Gold;
}

/// <summary>Something from a shop that has only so many.</summary>
public sealed record BuyItem : Message
{
    [Key("It6_a")] public required int Kind;
    [Key("It6_b")] public required int Shop;
}

[Keys("It")]
public sealed record ItemBought : Message
{
    public required ItemState Item;
    public required int Coin, Gold, InBag, Offer, LeftOfOffer;
    [Key("I7")] public required double? PaidItem;
}

[Keys("Ci0")]
public sealed record ItemOffer : Message
{
    public required int Kind, Type, Left;
}

[Keys("J")]
public sealed record BuyGems : Message
{
    public required int Gem, Count;
}

[Keys("J")]
public sealed record GemsBought : Message
{
    public required int Gem, Count, Gold;
}

[Keys("P")]
public sealed record TreasureBoxesBought : Message
{
    public required int Boxes, Gold, Today;
}

[Keys("P")]
public sealed record HighOfferingsBought : Message
{
    public required int Offerings, Gold;
}

/// <summary>Somebody else looks in at the tavern.</summary>
[Keys("B")]
public sealed record GuestChanged : Message
{
    public required int Guest, ChangesToday, Gold;
}

[Keys("J")]
public sealed record OpenJar : Message
{
    public required int Jar;
    public required bool ForGold;
}

/// <summary>Jars that are free, received and open, bought and filled anew today, what lies in them, and how much of it.</summary>
[Keys("J")]
public sealed record JarsListed : Message
{
    public required int Free, Received, Open, Bought, Refilled;
    public required int[] Contents, Amounts;
}

/// <summary>What the player has after a jar was opened.</summary>
[Keys("J", first: 3)]
public sealed record JarOpened : Message
{
    public required int Gold, Free, Received, Open, Bought, Coin, Food, Exploit, Insignia, Wine, Bread;
}

[Keys("J")]
public sealed record JarsRefilled : Message
{
    public required int Coin, Refilled, Received, Open;
    public required int[] Contents, Amounts;
}

/// <summary>An account of a social network.</summary>
[Keys("F")]
public sealed record LinkAccount : Message
{
    public required double Account;
    public required string Name;
}

[Keys("F")]
public sealed record AccountLinked : Message
{
    public required double Account;
    public required int Gold, TreasureBoxes, Offerings;
    public required string Name;
}

[Keys("F")]
public sealed record FriendsInvited : Message
{
    public required double[] Friends;
    public required int Gold, Count;
    public ItemState? Item;
    public HeroState? Hero;
    public required int Today;
}

/// <summary>What an event has brought: the coin in all and gained, things, and the kind, row and amount of each gain.</summary>
[Keys("E")]
public sealed record EventPaid : Message
{
    public required int Coin, Gained;
    [Key("E4")] public required ItemState[] Items;
    [Key("E5")] public required int[] Kinds;
    [Key("E6")] public required int[] Ids;
    [Key("E7")] public required int[] Amounts;
}

/// <summary>What a coupon has brought at once. The item that held it is gone.</summary>
[Keys("P")]
public sealed record CouponPaid : Message
{
    public required int TreasureBoxes, Medals, Coin, Offerings, Gold;
    [Key("P8")] public required int CoinGained;
    [Key("P10")] public required int GoldGained;
    [Key("P12")] public ItemState[]? Items;
    [Key("P13")] public double? Used;
    [Key("P14")] public int? Kind;
    [Key("P15")] public int? Id;
    [Key("P16")] public int? Amount;
}

/// <summary>An event that a login can name, with its times in seconds.</summary>
public sealed record TimedEvent : Message
{
    public required int Id, Kind;
    public required long Begins, Ends;
}

/// <summary>Who may help to build a ship: cities from a level on, and the guild alone or everybody.</summary>
[Keys("W")]
public sealed record GatherShipwrights : Message
{
    public required int Ship, Level, IsForGuild, Way;
}
