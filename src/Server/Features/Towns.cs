namespace Tamberlow.Server;

/// <summary>The cities of the world: where the players live, and which nation holds what.</summary>
public sealed class Towns : Feature
{
    public const int First = 1, PlacesOnPage = 12;

    /// <summary>Up to this one, cities are for players without a nation.</summary>
    public const int LastNeutral = 2;

    /// <summary>How much of a city, in percent, belongs to a nation at most, and when it has just won it.</summary>
    const int Whole = 100, NewShare = 20;

    /// <summary>The weight of gifts and of victories in a city that listens to both alike: there each is worth one percent.</summary>
    const float Even = 50;

    /// <summary>The kind of news that a city has a new nation.</summary>
    const int CityChanged = 101;

    public override Commands Commands => new() { { "City.LIST", "CITY_LIST", List } };

    public override void Begin(World world, Player player) => Settle(world, player, First);

    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("City", world.Towns.Select(ToWire).ToArray());

    /// <summary>All cities, and who holds the harbours.</summary>
    static NetObject List(Turn turn) => new WorldMap
    {
        Towns = [.. turn.World.Towns.Select(ToWire)], Gifts = Investments.Describe(turn.World, turn.Player),
        Harbours = [.. turn.World.Harbours.Select(harbour => Harbours.ToWire(turn.World, harbour))],
    };

    static TownState ToWire(Town town) => new() { Id = (int)town.Id, Prosperity = town.Prosperity, Nation = town.Country, Share = town.Share, Page = 1 };

    /// <summary>Gives a player the first free place around a city.</summary>
    public static void Settle(World world, Player player, int city)
    {
        var taken = world.Players.Where(other => other.City == city && other != player).Select(other => (other.Page, other.Place)).ToHashSet();
        player.City = city;
        player.Page = 1;
        player.Place = 1;
        player.QuestLevel = 0; // another city may take gifts again
        while (taken.Contains((player.Page, player.Place)))
            (player.Page, player.Place) = player.Place < PlacesOnPage ? (player.Page, player.Place + 1) : (player.Page + 1, 1);
    }

    /// <summary>
    /// A nation wins people in a city, or gains on the one that holds it: a city that looks to the old lords no more changes its colours.
    /// Chance decides about what is less than a percent.
    /// </summary>
    /// <param name="weight">what deeds of this kind are worth in a kind of city</param>
    public static void Sway(World world, Town town, int nation, int deeds, Func<VoGdCityType, int> weight)
    {
        if (nation == 0 || town.Country == 0)
            return;
        var kind = Tables.GetCityType(Tables.GetCity((int)town.Id)!.ECityTypeID)!;
        var percent = (int)(deeds * weight(kind) / Even + world.Dice.NextDouble());
        world.Touch(town).Share = Math.Clamp(town.Share + (town.Country == nation ? percent : -percent), 0, Whole);
        if (town.Share > 0)
            return;
        town.Country = nation;
        town.Share = NewShare;
        Chat.Announce(world, CityChanged, $"{town.Id}", $"{nation}");
    }

    /// <summary>The world as it is when nobody has played yet.</summary>
    public static void Found(World world)
    {
        foreach (var row in Tables.GetCities().GetCities().Where(row => world.Towns.Find(row.idx) is null))
            world.Add(new Town { Id = row.idx, Prosperity = row.Prosperity, Country = row.ECountryTypeID, Share = row.ECountryTypeID > 0 ? 100 : 0 });
    }
}
