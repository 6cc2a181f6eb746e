using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>The cities of the world, and who lives around them.</summary>
public sealed class RegionTests(TestServer test) : IClassFixture<TestServer>
{
    Task<BareGame> JoinAsync(string name, int level, int nation = 1) => test.JoinAsync(name, player =>
    {
        player.Build(level);
        player.Country = nation;
        player[Coin] = 10_000;
        player[Point] = 100;
    });

    static NetObject Page(int city, int page) => new() { { "A1", city }, { "A2", page } };

    [Fact]
    public async Task Everybody_lives_on_a_page_of_a_region_at_a_place_of_his_own()
    {
        await using var game = await JoinAsync("Alba", 5);
        var cities = (await game.AskAsync("CITY_LIST", "City.LIST", new() { { "C1", 0 } })).GetArray("C1");
        Assert.Equal(Tables.GetCities().GetCities().Count, cities.Count);
        var pages = (await game.AskAsync("AREA_LIST", "Area.LIST", Page(1, 1))).GetInt("A2");
        List<(int, int)> places = [];
        var found = false;
        for (var page = 1; page <= pages; page++)
        {
            var people = (await game.AskAsync("AREA_LIST", "Area.LIST", Page(1, page))).GetArray("A1").Objects.ToList();
            Assert.InRange(people.Count, 1, Towns.PlacesOnPage);
            places.AddRange(people.Select(person => (person.GetInt("A9"), person.GetInt("A10"))));
            found |= people.Exists(person => person.GetText("A2") == "Alba" && person.GetInt("A3") == 5);
        }
        Assert.True(found);
        Assert.Equal(places.Count, places.Distinct().Count());
        Assert.Equal(0, (await game.AskAsync("AREA_LIST", "Area.LIST", Page(1, pages + 1))).GetArray("A1").Count);
        Assert.Equal(-1, (await game.AskAsync("AREA_INFO", "Area.INFO", new() { { "A1", game.Player } })).GetObject("A1").GetDouble("A2"));
    }

    [Fact]
    public async Task Armies_keep_the_farms_and_mines_that_nobody_holds()
    {
        await using var game = await JoinAsync("Bassa", 10);
        foreach (var (letter, prefix) in new[] { ("F", "Fa"), ("M", "Mi") })
        {
            var name = letter == "F" ? "Farm" : "Mine";
            var list = await game.AskAsync($"{name.ToUpperInvariant()}_LIST", $"{name}.LIST", new() { { $"{letter}1", 5 }, { $"{letter}2", 1 } });
            var sites = list.GetArray("List").Objects.ToList();
            Assert.Equal(list.GetInt("1"), sites.Count);
            Assert.Equal(sites.Count, sites.Select(site => site.GetInt($"{prefix}3")).Distinct().Count());
            Assert.All(sites, site => Assert.Equal(site.GetInt($"{prefix}7"), Tables.GetBattleNpcReadonly((int)-site.GetDouble($"{prefix}2"))!.NPCLevel));
            var info = await game.AskAsync($"{name.ToUpperInvariant()}_INFO", $"{name}.INFO", new() { { $"{letter}1", sites[3].GetDouble($"{prefix}1") } });
            Assert.Equal(sites[3].GetText($"{prefix}6"), info.GetText($"{prefix}6"));
            Assert.Equal(Refusal.General, await game.BeRefusedAsync($"{name}.INFO", new() { { $"{letter}1", 517.0 } }));
        }
    }

    [Fact]
    public void No_two_armies_on_a_map_of_farms_or_mines_share_a_name()
    {
        foreach (var city in Tables.GetCities().GetCities())
            foreach (var kind in new[] { SiteKind.Farm, SiteKind.Mine })
            {
                var names = Enumerable.Range(1, kind.CountAround(city)).Select(number => new Site(kind, city, number).Guard.Name);
                Assert.Distinct(names);
            }
    }

    [Fact]
    public async Task Three_gifts_a_day_let_a_city_prosper()
    {
        await using var game = await JoinAsync("Cassia", 12);
        await test.ChangeAsync("Cassia", player => Towns.Settle(test.Server.World, player, 6));
        var town = test.Server.World.Towns.Find(6)!;
        var prosperity = town.Prosperity;
        var coin = 10_000;
        NetObject Gift(int count, int city = 6) => new() { { "I1", count }, { "I2", city } };
        foreach (var count in new[] { 1, 2, 3 })
        {
            coin -= Tables.GetCities().CalculateInvestmentGold(town.Prosperity, count);
            var given = await game.AskAsync("INVESTMENT_INVESTMENT", "Investment.INVESTMENT", Gift(count));
            Assert.Equal((count, coin, prosperity += count), (given.GetInt("I1"), given.GetInt("I3"), given.GetInt("I6")));
            Assert.Equal(Refusal.General, await game.BeRefusedAsync("Investment.INVESTMENT", Gift(1))); // the people still celebrate
            await test.PassAsync(TimeSpan.FromHours(1));
        }
        Assert.Equal("ERROR_70805", await game.BeRefusedAsync("Investment.INVESTMENT", Gift(1)));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Investment.INVESTMENT", Gift(1, 5)));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Investment.INVESTMENT", Gift(4)));
    }

    [Theory]
    [InlineData(5, 50, 50)] // a market city listens to both alike
    [InlineData(6, 70, 30)] // a garrison to victories
    [InlineData(7, 30, 70)] // a trading city to gifts
    public Task Each_kind_of_city_has_its_own_way_to_be_won(int city, int byVictories, int byGifts) => test.Server.Queue.Do(() => test.Server.World.Change(() =>
    {
        var world = test.Server.World;
        var town = test.Server.World.Towns.Find(city)!;
        foreach (var (weight, won) in new (Func<VoGdCityType, int>, int)[]
        {
            (kind => kind.BattleOccupancyRate, byVictories), (kind => kind.InvestmentOccupancyRate, byGifts),
        })
        {
            town.Country = 1;
            town.Share = 100;
            Towns.Sway(world, town, 2, 50, weight);
            Assert.Equal(100 - won, town.Share);
        }
    }));

    [Fact]
    public async Task Whoever_has_grown_moves_to_a_greater_city_and_waits_before_the_next_move()
    {
        await using var game = await JoinAsync("Dama", 20);
        NetObject To(int city) => new() { { "C1", city } };
        var own = Tables.GetCities().GetCities().Where(city => city.ECountryTypeID == 1).ToList();
        var foreign = Tables.GetCities().GetCities().First(city => city.ECountryTypeID == 2 && city.LevelMinimum <= 20 && city.LevelLimit > 20);
        Assert.Equal("ERROR_70707", await game.BeRefusedAsync("City.MIGRATION", To(own.First(city => city.LevelMinimum > 20).idx)));
        Assert.Equal("ERROR_70705", await game.BeRefusedAsync("City.MIGRATION", To(foreign.idx)));

        var home = own.First(city => city.LevelMinimum == 15);
        var moved = await game.AskAsync("CITY_MIGRATION", "City.MIGRATION", To(home.idx));
        Assert.Equal((home.idx, home.MigrationTime * 60, 1), (moved.GetInt("C1"), moved.GetInt("C4"), moved.GetInt("C7")));
        var next = own.First(city => city.LevelMinimum == 15 && city != home).idx;
        Assert.Equal("ERROR_70702", await game.BeRefusedAsync("City.MIGRATION", To(next)));
        var rested = await game.AskAsync("CITY_INITMIGRATION", "City.INIT");
        Assert.Equal((100 - (int)(home.MigrationTime * Tables.GetWorldConfig().MigrationTimePoint), 0.0), (rested.GetInt("C1"), rested.GetDouble("C2")));
        await game.AskAsync("CITY_MIGRATION", "City.MIGRATION", To(next));
    }

    [Fact]
    public async Task An_open_map_shows_what_others_do_meanwhile()
    {
        await using var viewer = await JoinAsync("Varro", 30);
        await using var other = await JoinAsync("Otho", 30, nation: 2);
        var home = test.Server.World.FindPlayer("Otho")!;
        NetObject Find(NetObject page) => page.GetArray("A1").Objects.First(city => city.GetDouble("A1") == other.Player);
        Assert.Equal(0, Find(await viewer.AskAsync("AREA_LIST", "Area.LIST", Page(home.City, home.Page))).GetInt("A8"));
        await other.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", new() { { "P1", 0 } });
        await test.PassAsync(TimeSpan.FromSeconds(2));
        Assert.InRange(Find((await viewer.HearAsync("AREA_LIST")).Body).GetInt("A8"), 1, 8 * 3600);
        await test.PassAsync(TimeSpan.FromSeconds(2)); // nothing is new
        await viewer.AskAsync("AREA_INFO", "Area.INFO", new() { { "A1", other.Player } });
        Assert.DoesNotContain(viewer.News, news => news.Name == "AREA_LIST");
        await other.AskAsync("PLAYER_ENDSUSPENSION", "Player.ENDSUSPENSION");
        await test.PassAsync(TimeSpan.FromSeconds(2));
        Assert.Equal(0, Find((await viewer.HearAsync("AREA_LIST")).Body).GetInt("A8"));
    }

    [Fact]
    public async Task An_open_map_of_mines_shows_who_has_taken_one_meanwhile()
    {
        await using var viewer = await JoinAsync("Pansa", 30);
        await using var miner = await JoinAsync("Quirina", 30);
        await test.ChangeAsync("Quirina", player =>
        {
            player[MilitaryCommand] = 5;
            player[Soldier] = 1_000_000;
            player.Heroes[0].SetLevel(90);
            player.Muster(test.Server.World);
        });
        NetObject Around() => new() { { "M1", test.Server.World.FindPlayer("Quirina")!.City }, { "M2", 1 } };
        var mine = (await viewer.AskAsync("MINE_LIST", "Mine.LIST", Around())).GetArray("List").GetObject(0).GetDouble("Mi1");
        await miner.AskAsync("MINE_OCCUPATION", "Mine.OCCUPATION", new() { { "M1", mine } });
        await test.PassAsync(TimeSpan.FromSeconds(1));
        Assert.Equal("Quirina", (await viewer.HearAsync("MINE_LIST")).Body.GetArray("List").GetObject(0).GetText("Mi6"));
    }

    [Fact]
    public async Task An_armistice_is_agreed_on_once_a_day()
    {
        await using var game = await JoinAsync("Egeria", 15);
        NetObject Offer(int offer) => new() { { "P1", offer } };
        var agreed = await game.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", Offer(1));
        var row = Tables.GetSuspensionList()[1];
        Assert.Equal((row.Hour * 3600, 100 - row.NeedPoint), (agreed.GetInt("P1"), agreed.GetInt("P2")));
        Assert.False((await game.AskAsync("AREA_INFO", "Area.INFO", new() { { "A1", game.Player } })).GetBool("A2"));
        await game.AskAsync("PLAYER_ENDSUSPENSION", "Player.ENDSUSPENSION");
        Assert.Equal("ERROR_AREA_TODAYS_PROTECTION", await game.BeRefusedAsync("Player.SUSPENSION", Offer(0)));
        await test.PassAsync(TimeSpan.FromDays(1));
        Assert.Equal(8 * 3600, (await game.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", Offer(0))).GetInt("P1"));
    }
}
