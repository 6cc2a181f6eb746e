/*
 * Drives a test server through its calendar and checks what depends on the season: the event
 * banner, the coin dropped by victories, the goods sold for that coin, and the season roads. Each
 * test plays a client that sends commands and hears pushes, while ChangeAsync reaches into the
 * player's state on the server. The class fixture gives these tests one server and so one clock,
 * which PassAsync moves. A test therefore cannot count on a given season: it reads Running or
 * waits with AwaitAsync.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class SeasonEventTests(TestServer test) : IClassFixture<TestServer>
{
    const int FirstArmy = 101, Icon = 1;

    /// <summary>
    /// Looked up anew at each access, so it names another event once the clock has crossed into the
    /// next season. Keep the row in a local to speak of an event that has passed.
    /// </summary>
    VoGdSeasonEvent Running => Tables.GetSeasonEvent(test.Server.World.Season)!;

    /// <summary>
    /// An event's goods are those whose price id is the event's coin. MinBy yields null when there
    /// are none, and callers would then fail on the result.
    /// </summary>
    static VoGdPurchasableItem Cheapest(VoGdSeasonEvent row) =>
        Tables.Shop.GetAllData().Where(product => product.priceID == row.Coin).MinBy(product => product.price)!;

    static NetObject Product(VoGdSeasonEvent row) => new() { { "1", Cheapest(row).idx } };

    Task<BareGame> JoinAsync(string name, int level, Action<Player> given) => test.JoinAsync(name, player =>
    {
        // BuildingIdx counts from one and the array from zero. The level is set before the
        // callback runs, so a callback may still change it.
        player.Buildings[(int)BuildingIdx.Cityhall - 1] = level;
        given(player);
    });

    [Fact]
    public async Task One_event_follows_another_at_five_in_the_morning()
    {
        var (game, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Aula");
        await using var _ = game;
        var icons = snapshot.GetArray("EventBanner").Objects.Where(record => record.GetInt("EB2") == Icon).ToArray();
        Assert.Equal(Running.idx, icons[0].GetInt("EB9"));
        Assert.InRange(test.Server.World.Milliseconds, icons[0].GetLong("EB5"), icons[0].GetLong("EB6"));
        // Sorted, because the list starts with whichever event is running; four icons in a row
        // must still name all four events.
        Assert.Equal([1, 2, 3, 4], icons.Take(4).Select(icon => icon.GetInt("EB9")).Order());
        // EB6 is the last millisecond of an event and not the first of the next, so a difference
        // of exactly 1 means neither gap nor overlap.
        Assert.All(icons.Zip(icons.Skip(1)), pair => Assert.Equal(pair.First.GetLong("EB6") + 1, pair.Second.GetLong("EB5")));
        Assert.Equal(5, TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(icons[1].GetLong("EB5")), test.Server.World.Clock.LocalTimeZone).Hour);
    }

    [Theory]
    [InlineData("Novus", 6, false)]
    [InlineData("Vetus", 7, true)]
    public async Task Victories_bring_the_coin_of_the_day(string name, int level, bool takesPart)
    {
        await using var game = await JoinAsync(name, level, player =>
        {
            player.Heroes[0].SetLevel(30);
            player[Soldier] = 5_000;
            player.Muster(test.Server.World);
        });
        var spoils = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", new() { { "S1", FirstArmy }, { "S2", false }, { "AD", false } })).GetObject("S3");
        // SII and SIC are parallel arrays of ids and counts. Zipping them makes sure that the
        // count belongs to the coin, and the check for SI comes first because spoils may lack
        // these fields.
        Assert.Equal(takesPart, spoils.Has("SI") && spoils.GetInts("SII").Zip(spoils.GetInts("SIC")).Contains((Running.Coin, Running.CoinsPerVictory)));
        await test.ChangeAsync(name, player => Assert.Equal(takesPart ? Running.CoinsPerVictory : 0, player.FindStack(NormalItem, Running.Coin)?.Count ?? 0));
    }

    [Fact]
    public async Task The_shelf_of_an_event_is_gone_with_it()
    {
        // Must be read before the day passes, as Running will then give the next event.
        var today = Running;
        var price = Cheapest(today).price;
        // One coin more than the price: the first purchase leaves 1, which the answer must show,
        // and the second is refused for want of coins as long as the price is above 1.
        await using var game = await JoinAsync("Priscus", 10, player => player.Give(NormalItem, today.Coin, price + 1));
        var bought = await game.AskAsync("POINT_BUYITEM", "Point.BUYITEM", Product(today));
        Assert.Equal((1, today.Coin), (bought.GetInt("1"), bought.GetInt("2")));
        Assert.Equal("MSG_ERROR_NOTENOUGHSNOW", await game.BeRefusedAsync("Point.BUYITEM", Product(today)));

        // Fills the purse again, so that the next refusal is due to the missing shelf and not to
        // missing coins.
        await test.ChangeAsync("Priscus", player => player.Give(NormalItem, today.Coin, 100));
        await test.PassAsync(TimeSpan.FromDays(1));
        await game.BeRefusedAsync("Point.BUYITEM", Product(today));
        var listed = (await game.AskAsync("POINT_PTLIST", "Point.PtList")).GetArray("p1").Objects.Select(product => product.GetText("1")).ToArray();
        Assert.DoesNotContain(Cheapest(today).productid, listed);
        Assert.Contains(Cheapest(Running).productid, listed);
    }

    /// <summary>Each season lasts a day.</summary>
    async Task AwaitAsync(SeasonIdx season)
    {
        // Returns at once if the season is already running. Whole days keep the time of day as it
        // was.
        while (test.Server.World.Season != (int)season)
            await test.PassAsync(TimeSpan.FromDays(1));
    }

    [Theory]
    [InlineData("Frigus", SeasonIdx.Winter, "WEVENT", "W1", 100, 20)]
    [InlineData("Vindemia", SeasonIdx.Fall, "AEVENT", "A1", 200, 17)]
    public async Task A_seasons_road_is_open_for_a_day_and_its_armies_rest_in_the_evening(string name,
        SeasonIdx season, string push, string map, int city, int evening)
    {
        const int LordOfTheFirst = 106, InTheSecond = 201, StageMap = 21;
        static NetObject Against(int army) => new() { { "S1", army }, { "S2", false }, { "AD", false } };
        // City 100 gives army 10001 and city 200 gives 20001.
        var first = Against(city * 100 + 1);
        await AwaitAsync(season);
        await using var game = await JoinAsync(name, 39, player =>
        {
            player.Heroes[0].SetLevel(60);
            player[Soldier] = 50_000;
            player[MilitaryCommand] = 100;
            player.Muster(test.Server.World);
            player.Beaten.Add(LordOfTheFirst);
        });
        // The ordinary campaign works at level 39, so the refusal that follows concerns the
        // season's road alone. Level 40 opens it below.
        await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(InTheSecond));
        Assert.Equal("UI_SEASONROAD_CLOSED", await game.BeRefusedAsync("SBattle.START", first));

        await test.ChangeAsync(name, player => player.Buildings[(int)BuildingIdx.Cityhall - 1] = 40);
        await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", first);
        Assert.Equal(city, (await game.HearAsync($"{push}_OPEN")).Body.GetInt(map));
        await game.AskAsync("SINGLE_RESULT", "SBattle.START", first);
        Assert.Equal(1, (await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", first)).GetInt("B2"));
        // Starting at 09:00 with an evening of 20, this passes 11 hours. B2, the count of battles
        // against this army, then falls from 1 back to 0.
        await test.PassAsync(TimeSpan.FromHours(evening) - test.Server.World.Now.TimeOfDay);
        Assert.Equal(0, (await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", first)).GetInt("B2"));

        // 29 is 24 + 5: from 20:00 it takes 9 hours and from 17:00 it takes 12.
        await test.PassAsync(TimeSpan.FromHours(29 - evening)); // five in the morning
        await game.HearAsync($"{push}_CLOSE");
        Assert.Equal("UI_SEASONROAD_CLOSED", await game.BeRefusedAsync("SBattle.START", first));
        await game.SignInAsync();
        Assert.Equal(2, (await game.EnterAsync()).GetObject("OwnerPlayer").GetInts("PI")[StageMap]); // the campaign goes on where it was left

        // Back to 04:00, which belongs to the season's day again, so the road must reopen.
        await test.PassAsync(TimeSpan.FromHours(-1)); // the clock was fast, and the day is not over
        await game.HearAsync($"{push}_OPEN");
        await game.AskAsync("SINGLE_RESULT", "SBattle.START", first);
        await test.PassAsync(TimeSpan.FromHours(1)); // other tests begin by day
    }
}
