namespace Tamberlow.Server;

/// <summary>The cities of the world: where the players live, and which nation holds what.</summary>
public sealed class Towns : Feature
{
    public const int First = 1, PlacesOnPage = 12;

    /// <summary>Up to this one, cities are for players without a nation.</summary>
    public const int LastNeutral = 2;

    public override void Begin(World world, Player player) => Settle(world, player, First);

    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("City", new NetArray(world.Towns.Select(ToWire)));

    public static NetObject ToWire(Town town) => new()
    {
        { "C1", (int)town.Id }, { "C2", town.Prosperity }, { "C3", town.Country }, { "C4", town.Share }, { "C5", 1 },
    };

    /// <summary>Gives a player the first free place around a city.</summary>
    public static void Settle(World world, Player player, int city)
    {
        var taken = world.Players.Where(other => other.City == city && other != player).Select(other => (other.Page, other.Place)).ToHashSet();
        (player.City, player.Page, player.Place) = (city, 1, 1);
        while (taken.Contains((player.Page, player.Place)))
            (player.Page, player.Place) = player.Place < PlacesOnPage ? (player.Page, player.Place + 1) : (player.Page + 1, 1);
    }

    /// <summary>The world as it is when nobody has played yet.</summary>
    public static void Found(World world)
    {
        foreach (var row in Tables.GetCities().GetCities().Where(row => world.Towns.Find(row.idx) is null))
            world.Add(new Town { Id = row.idx, Prosperity = row.Prosperity, Country = row.ECountryTypeID, Share = row.ECountryTypeID > 0 ? 100 : 0 });
    }
}
