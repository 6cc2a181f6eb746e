namespace Tamberlow.Net;

/// <summary>Those who live on a page of a city's lands, and the last page.</summary>
[Keys("A")]
public sealed record NeighbourPage : Message
{
    public required NeighbourState[] Neighbours;
    public required int LastPage;
}

[Keys("A")]
public sealed record ListNeighbours : Message
{
    public required int City, Page;
}

[Keys("A")]
public sealed record NeighbourState : Message
{
    public required double Id;
    public required string Name;
    public required int Level, Nation;

    /// <summary>Below 0 without a guild.</summary>
    public required int Mark;
    public required int Hostility;
    public required string Message;

    /// <summary>Seconds of peace.</summary>
    public required int Peace;
    public required int Page, Place;
    public required int? MarkLevel;
    public required string? Guild;
}

/// <summary>What the player can learn of somebody before he marches there.</summary>
[Keys("A")]
public sealed record NeighbourInfo : Message
{
    public required NeighbourTies Ties;
    public required bool CanMakePeace;

    /// <summary>When there is fame to be won from him again, in milliseconds of server time.</summary>
    public required long FameReturns;

    /// <summary>Seconds of peace.</summary>
    [Key(6)] public required int? Peace;

    /// <summary>Soldiers at the gate, and how many of ten battles would be won.</summary>
    [Key(4)] public int? Defenders;
    public int? Odds;

    /// <summary>What one of the player's caravans would bring him from there.</summary>
    [Key(7)] public int? Caravan;

    /// <summary>The coin that he would pay the player in a day, once conquered.</summary>
    public int? Tribute;

    /// <summary>How many times the player can still march for conquest today.</summary>
    public int? Conquests;

    /// <summary>How many of ten battles for his oath would be won, where others would fight them than those at the gate.</summary>
    public Lazy<int>? ConquestOdds;
}

/// <summary>Who stands above and below somebody; the lord's id is below 0 for none.</summary>
[Keys("A")]
public sealed record NeighbourTies : Message
{
    public required double Id, Lord;
    public required string LordName;
    public required string[] Vassals;
}

/// <summary>The player has attacked a city.</summary>
[Keys("A")]
public sealed record CityAttacked : Message
{
    public required BattleOutcome Battle;
    public required WaitState? Rest;
    public required AttackTotals Totals;
    public required AttackFinds? Finds;
}

/// <summary>What the player has after an attack.</summary>
[Keys("AS")]
public sealed record AttackTotals : Message
{
    public required int Orders, Fame, FreeOrders;
    [Key(5)] public required int Coin, Food, Laurels, LaurelsToday;
}

/// <summary>Totals of what wakes heroes up. An older server gave a thing in their place.</summary>
public sealed record AttackFinds : Message
{
    [Key("A")] public int? Insignia;
    [Key("B")] public int? Wine;

    /// <summary>With a thing, its count.</summary>
    [Key("C")] public int? Bread;
    [Key("Item")] public ItemState[]? Things;
    [Key("D")] public double? Gone;
    [Key("I")] public int? ThingId;
    [Key("T")] public int? ThingKind;
}

/// <summary>Somebody has attacked the player's city, or a vassal whom he protects: then only his soldiers are told.</summary>
[Keys("A")]
public sealed record CityDefended : Message
{
    public required SoldierCounts? Soldiers;

    /// <summary>Seconds of peace.</summary>
    public int? Peace;
    [Key(5)] public int? Coin, Food, Laurels;
}

/// <summary>The player has marched to make somebody a vassal, or against his own lord.</summary>
[Keys("A")]
public sealed record ConquestTried : Message
{
    public required BattleOutcome Battle;
    public required WaitState? Rest;
    public required ConquestTotals Totals;
}

[Keys("AS")]
public sealed record ConquestTotals : Message
{
    public required int Orders;
    public required Allegiance Allegiance;
    public required int FreeOrders;
}

/// <summary>Somebody has made the player his vassal.</summary>
[Keys("A")]
public sealed record CityConquered : Message
{
    public required SoldierCounts Soldiers;
    public required Allegiance Allegiance;
}

/// <summary>Lord and vassals of the player.</summary>
[Keys("O")]
public sealed record Allegiance : Message
{
    public required LiegeState Lord;
    public required LiegeState[] Vassals;

    /// <summary>The vassal whom the player's army defends; 0 for none.</summary>
    public required double? Protected;
    public required bool IsProtected;

    /// <summary>The tribute that the player has paid, and when the last time, in milliseconds of server time.</summary>
    public required int Tribute;
    public required double TributePaid;
}

/// <summary>A lord or a vassal. Of nobody only an id below 0 is told.</summary>
[Keys("O")]
public sealed record LiegeState : Message
{
    public const double Nobody = -1;

    public required double Id;
    public string? Name;
    public int? Level, Title;
    public string? Guild;
    public int? City;
    [Key(9)] public int? Nation, Mark, MarkLevel;

    /// <summary>What a vassal has paid, and when the last time, in milliseconds of server time.</summary>
    [Key(7)] public int? Tribute;
    public double? TributePaid;
}

/// <summary>The lord has let the player go.</summary>
[Keys("O")]
public sealed record VassalReleased : Message
{
    public required double Lord;
    public required string? LordName;
}

/// <summary>A vassal has left the player.</summary>
[Keys("O")]
public sealed record VassalLost : Message
{
    public required Allegiance Allegiance;
    public required SoldierCounts Soldiers;
    public string? Vassal;
}
