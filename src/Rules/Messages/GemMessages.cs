namespace Tamberlow.Net;

/// <summary>How many of each kind, in the order of the table.</summary>
[Keys("J")]
public sealed record GemList : Message
{
    public required int[] Counts;
    public ItemState[]? Items;
}

[Keys("J")]
public sealed record OpenSocket : Message
{
    public required double Item;

    /// <summary>From 1.</summary>
    public required int Socket;
}

[Keys("J")]
public sealed record SocketOpened : Message
{
    public required double Item;
    public required int Socket;
    public required double Hammers;
    public required int HammersLeft;
}

[Keys("J")]
public sealed record SetGem : Message
{
    public required double Item;
    public required int Gem, Socket;
}

[Keys("J")]
public sealed record GemSet : Message
{
    public const int None = -1;

    /// <summary>The gem that was there before, and how many there are of it now.</summary>
    public int Former = None, FormerCount;
    public required int Gem, Left;
    public required double Item;
    public required int Socket;
    [Key("J9")] public required int Coin;
}

[Keys("J")]
public sealed record TakeOutGem : Message
{
    public required double Item;
    public required int Gem;
}

[Keys("J")]
public sealed record GemTakenOut : Message
{
    public required int Gem, Count;
    public required double Item;
    public required int Socket, Gold;
}

/// <summary>Small gems become larger ones.</summary>
[Keys("J")]
public sealed record CombineGems : Message
{
    public required int Gem, Count;
}

/// <summary>Gems become others of their size.</summary>
[Keys("J")]
public sealed record CutGems : Message
{
    public required int Gem, Other, Count;
}

/// <summary>Gems have become others; cutting them has cost something.</summary>
[Keys("J")]
public sealed record GemsChanged : Message
{
    public required int Gem, Left, Other, Count;
    public int? Gold, Coin;
}
