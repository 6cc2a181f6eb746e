namespace Tamberlow.Net;

/// <summary>All cities of the world, the player's gifts to them, and who holds the harbours.</summary>
[Keys("C")]
public sealed record WorldMap : Message
{
    public required TownState[] Towns;
    public required GiftsToday Gifts;
    public required HarbourHolder[] Harbours;
}

[Keys("C")]
public sealed record TownState : Message
{
    public required int Id, Prosperity, Nation, Share, Page;
}

/// <summary>Gifts to cities that were made today, and the seconds until the next one.</summary>
[Keys("I")]
public sealed record GiftsToday : Message
{
    public required int Count, Wait;
}

public sealed record HarbourHolder : Message
{
    public required int Harbour;
    public required double Guild;
    public required string Name;
    public required int Nation, Mark, MarkLevel;
}

/// <summary>The player's city stands elsewhere now.</summary>
[Keys("C")]
public sealed record CityMoved : Message
{
    public required int City, Page, Place;

    /// <summary>Seconds until it can move again.</summary>
    public required int Rest;
    public required int Coin, Food, Nation, Gold;
}

[Keys("C")]
public sealed record MoveRested : Message
{
    public required int Gold;
    public required double Rest;
}

[Keys("I")]
public sealed record GiveToCity : Message
{
    public required int Count, City;
}

[Keys("I")]
public sealed record CityGifted : Message
{
    public required int GiftsToday, Wait, Coin, Fame, Nation, Prosperity, Share, City;
    public int? GuildPoints;
}

/// <summary>Farms and mines are told alike: a farm's keys begin with F, a mine's with M. So there is one message for both, under the keys of farms.</summary>
public static class MineKeys
{
    static readonly Dictionary<string, string> OfFarms = new()
    {
        ["F1"] = "M1", ["F2"] = "M2", ["F3"] = "M3", ["F4"] = "M4", ["F5"] = "M5",
        ["Fa1"] = "Mi1", ["Fa2"] = "Mi2", ["Fa3"] = "Mi3", ["Fa4"] = "Mi4", ["Fa5"] = "Mi5", ["Fa6"] = "Mi6", ["Fa7"] = "Mi7",
        ["Fa9"] = "Mi9", ["Fa10"] = "Mi10", ["Fa11"] = "Mi11", ["Fa13"] = "Mi12", ["Fa14"] = "Mi13",
        ["Fa15"] = "Mi15", ["Fa16"] = "Mi16", ["Fa17"] = "Mi17", ["Fa18"] = "Mi18",
    };
    static readonly Dictionary<string, string> OfMines = OfFarms.ToDictionary(key => key.Value, key => key.Key);

    public static NetObject ToMine(NetObject farm) => Rename(farm, OfFarms);
    public static NetObject ToFarm(NetObject mine) => Rename(mine, OfMines);

    static NetObject Rename(NetObject data, Dictionary<string, string> keys)
    {
        var renamed = new NetObject(data.Count);
        foreach (var (key, value) in data)
            renamed.Add(keys.GetValueOrDefault(key, key), value.Type switch
            {
                WireType.Object => Rename(value.As<NetObject>(), keys),
                WireType.Array => new NetArray(value.As<NetArray>().Objects.Select(element => Rename(element, keys))),
                _ => value,
            });
        return renamed;
    }
}

public abstract record ListSites : Message
{
    public required int City, Page;
}

[Keys("F")]
public sealed record ListFarms : ListSites;

[Keys("M")]
public sealed record ListMines : ListSites;

public sealed record SitePage : Message
{
    [Key("List")] public required SiteState[] Sites;
    [Key("1")] public required int Count;
}

/// <summary>A farm or a mine.</summary>
[Keys("Fa")]
public sealed record SiteState : Message
{
    public required double Id;

    /// <summary>A player, or below 0 the army that keeps it.</summary>
    public required double Holder;
    public required int Number, City, Page;
    public required string Name;
    public required int Level;

    /// <summary>The mark of the holder's guild; 0 for none.</summary>
    [Key(9)] public required int Mark, SecondsLeft, Nation;
    [Key(13)] public required int? MarkLevel;
    public required string? Guild;

    /// <summary>What a farm brings to who holds it beside what it yields; mines have none.</summary>
    [Key(12)] public required int? Bonus;

    /// <summary>For those who could take it: how many of ten battles they would win, and who stands there for a player.</summary>
    [Key(15)] public int? Odds, Defenders;

    /// <summary>What lies on the carts of a player who looks at his own place.</summary>
    public int? Loaded;

    /// <summary>Seconds for which an armistice of the player who holds it keeps all others away.</summary>
    public int? Peace;
}

/// <summary>A place that the player holds, as the login tells it.</summary>
[Keys("F")]
public sealed record HoldingState : Message
{
    public required double Id;
    public required int Number, Page, SecondsLeft;
}

[Keys("F")]
public sealed record SiteAttacked : Message
{
    public required BattleOutcome Battle;
    public required WaitState? Rest;
    public required SiteTotals Totals;
}

[Keys("F", 2)]
public sealed record SiteTotals : Message
{
    public required int Orders, FreeOrders;

    /// <summary>The place, if it is the player's now.</summary>
    [Key(1)] public required SiteState? Site;
}

/// <summary>Somebody has marched against a place that the player holds.</summary>
[Keys("F")]
public sealed record SiteDefended : Message
{
    public required SoldierCounts Soldiers;

    /// <summary>From 6 to 10 the place is lost.</summary>
    public required int Result, Number;

    /// <summary>The food or coin that the player has now.</summary>
    public required int Total;
    public required string? Attacker;
}

/// <summary>Those who worked there have come home.</summary>
[Keys("F")]
public sealed record SiteLeft : Message
{
    public required SiteState Site;

    /// <summary>The food or coin that the player has now.</summary>
    public required int Total;
}

/// <summary>The time of a place is over.</summary>
[Keys("F")]
public sealed record HarvestOver : Message
{
    public required int Number, Total;
}
