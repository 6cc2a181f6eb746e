namespace Tamberlow.Kit;

/// <summary>What a test gives to a player before the game begins, beside what the server's player has for it: Earn, Recruit, Give.</summary>
public static class Gifts
{
    const int Offerings = 200;

    /// <summary>Those who join a player first, on the road.</summary>
    static readonly int[] FirstLords = [135, 26, 36, 24];

    /// <summary>Something of each kind that lies in a bag.</summary>
    static readonly (AllResourceType Kind, int Item)[] Things =
    [
        (AllResourceType.NormalItem, 1005), (AllResourceType.NormalItem, 1013), (AllResourceType.BoxItem, 2001),
        (AllResourceType.PartsItem, 1011), (AllResourceType.PartsItem, 1017), (AllResourceType.Jewerly, 4001),
    ];

    /// <summary>Builds the whole city as high as this level allows.</summary>
    public static void Build(this Player player, int level)
    {
        player.Raise(BuildingIdx.Cityhall, level);
        foreach (var building in Tables.GetAllBuildings().Where(building => building.ProductLevel <= level))
            player.Raise((BuildingIdx)building.Idx, level);
    }

    /// <summary>A city in which no door stays closed. Who has little is refused more often.</summary>
    public static void OpenAllDoors(this Player player, World world, int level, int purse)
    {
        player.Build(level);
        FillStores(player, purse);
        GatherHeroes(player, level);
        foreach (var (kind, item) in Things)
            player.Give(kind, item, 6);
        FoundGuild(player, world);
    }

    static void FillStores(Player player, int purse)
    {
        (AllResourceType Kind, int Room)[] stores =
        [
            (AllResourceType.Coin, player.MaxCoin), (AllResourceType.Food, player.MaxFood), (AllResourceType.Soldier, player.MaxSoldiers),
            (AllResourceType.Exploit, purse), (AllResourceType.Point, purse), (AllResourceType.Medal, purse),
            (AllResourceType.AwakenA, Offerings), (AllResourceType.AwakenB, Offerings), (AllResourceType.AwakenC, Offerings),
        ];
        foreach (var (kind, room) in stores)
            player[kind] = Math.Min(purse, room / 4 * 3);
    }

    /// <summary>As many of the first lords as there are, in the places where they may stand.</summary>
    static void GatherHeroes(Player player, int level)
    {
        foreach (var lord in FirstLords.Where(lord => !Recruiting.Serves(player, lord)))
            player.Recruit(lord);
        player.HeroSlots = player.Heroes.Count;
        player.Heroes[0].SetLevel(level); // the others have yet to learn
        var places = Tables.GetBattleFormationData(player.LineUp.Formation)!.OpenSlotIndecies;
        var marching = Tables.GetBattlePresetData(player.LineUp.Number)!.GetSlots(player.LevelOf(BuildingIdx.Lab));
        foreach (var (hero, place) in player.Heroes.Zip(places).Take(marching))
            player.LineUp.Heroes[place - 1] = hero.Id;
    }

    static void FoundGuild(Player player, World world)
    {
        var guild = world.Add(new Guild
        {
            Id = world.Guilds.NextId, Name = $"{player.Name} & Co", Country = player.Country, Mark = 5, Master = player.Id, Founder = player.Name,
            Founded = world.Milliseconds,
        });
        player.Guild = guild.Id;
        player.Membership.Joined = world.Milliseconds;
    }

    /// <summary>Gives, moves a player whose city has become too small for it, and lets the heroes take soldiers from the barracks.</summary>
    public static void Hand(World world, Player player, Action<Player> given)
    {
        given(player);
        if (FindLargerHome(world, player) is { } home)
            Towns.Settle(world, player, home.idx);
        player.Muster(world);
        Rules.ForEach(feature => feature.Notice(world, player)); // else the news of a new title would come at any moment
    }

    /// <summary>Where somebody can live who has become too great for his city; null for anybody else.</summary>
    static VoGdCity? FindLargerHome(World world, Player player)
    {
        var cities = Tables.GetCities().GetCities();
        var level = Math.Min(player.Level, cities.Max(city => city.LevelLimit) - 1); // nothing is larger than the largest
        if (Tables.GetCity(player.City)!.LevelLimit > level)
            return null;
        var homes = cities.FindAll(city => city.LevelLimit > level && city.LevelMinimum <= level)
            .OrderBy(city => world.Towns.Find(city.idx)!.Country != player.Country).ToList(); // among strangers, his gifts would cost the city's loyalty
        return homes.Find(city => city.MaxTitleID > player.Title) ?? homes[0];
    }
}
