/*
 * Follows a building from the order to its end, whether the wait runs out, is ended for gold or
 * passes while the server is down. Each test joins a player with a city hall of a set level,
 * begins the next level and takes the wait from field B7 of the answer. The wait's id goes back to
 * the server to end it, and its length in seconds tells how far to move the clock. Levels are
 * checked in answers, in messages the server sends by itself, and in what a returning player is
 * told.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Buildings take their time, and gold shortens it.</summary>
public sealed class BuildingTests(TestServer test) : IClassFixture<TestServer>
{
    const int CityHall = (int)BuildingIdx.Cityhall, House = (int)BuildingIdx.House1, Gold = 100;

    /// <summary>A player who can afford whatever he wants to build.</summary>
    Task<BareGame> JoinAsync(string name, int cityHall) => test.JoinAsync(name, player =>
    {
        player.Raise(BuildingIdx.Cityhall, cityHall);
        player[Coin] = 50_000;
        player[Point] = Gold;
    });

    /// <summary>
    /// Wait is -1 because the order begins a new level and refers to no wait that is already
    /// running.
    /// </summary>
    static NetObject Raise(int building) => new RaiseBuilding { Building = building, Wait = -1 };

    /// <summary>Begins a new level of the city hall, and returns the wait for it.</summary>
    static async Task<NetObject> BeginAsync(BareGame game) => (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Raise(CityHall))).GetObject("B7");

    static Task<NetObject> EndAsync(BareGame game, NetObject wait) =>
        game.AskAsync("WAITTINGTIME_INIT", "WaittingTime.INIT", new() { { "W1", wait.GetDouble("W1") } });

    [Fact]
    public async Task A_building_takes_its_time_and_is_finished_even_while_no_server_runs()
    {
        await using var game = await JoinAsync("Elara", cityHall: 8);
        var started = await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Raise(CityHall));
        var wait = started.GetObject("B7");
        Assert.Equal((8, 9), (started.GetInt("B2"), wait.GetInt("W6")));
        Assert.Equal("ERROR_BUILDING_BUSY", await game.BeRefusedAsync("Building.UPGRADE", Raise(CityHall)));

        // Stops five seconds short to show that nothing ends early. After the rest has passed, the
        // message comes without being asked for.
        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3") - 5));
        Assert.Equal(0, (await game.AskAsync("WAITTINGTIME_CHECK", "WaittingTime.CHECK")).GetArray("L").Count);
        await test.PassAsync(TimeSpan.FromSeconds(5));
        Assert.Equal(9, (await game.HearAsync("WAITTINGTIME_CHECK")).Body.GetArray("L").GetObject(0).GetInt("W6"));

        await BeginAsync(game);
        // The three hours pass between stop and start, so the level can only be added when the
        // server comes back. They must stay longer than the wait.
        await test.RestartAsync(() => test.Clock.Pass(TimeSpan.FromHours(3)));
        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Elara");
        await using var _ = again;
        Assert.Equal(10, snapshot.GetObject("OwnerBuilding").GetInt("Building1"));
        var finished = (await again.AskAsync("PLAYER_HOME", "Player.HOME")).GetObject("SUMMARY").GetArray("B").GetObject(0);
        Assert.Equal((CityHall, 10), (finished.GetInt("1"), finished.GetInt("2")));
    }

    [Fact]
    public async Task What_is_raised_at_once_makes_no_other_building_take_longer()
    {
        await using var game = await JoinAsync("Tullia", cityHall: 8);
        // B4 counts what has been begun today and makes later buildings slower. The two houses are
        // finished at once and leave it at 0. Only the city hall, which has a wait, raises it.
        foreach (var (building, begun) in new[] { (House, 0), (House, 0), (CityHall, 1) })
            Assert.Equal(begun, (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Raise(building))).GetInt("B4"));
    }

    [Fact]
    public async Task Hourglasses_and_then_gold_end_a_wait()
    {
        await using var game = await JoinAsync("Rovan", cityHall: 9);
        await test.ChangeAsync("Rovan", player => player.Give(NormalItem, 1005, 1));
        var wait = await BeginAsync(game);
        // A quarter of a gold for each whole minute, cut down, and one more. A wait of 1,200
        // seconds would cost 20 * 0.25 + 1 = 6. The single hourglass, item 1005, pays for one of
        // these and is used up, and gold pays the other 5.
        var price = (int)(0.25f * (wait.GetInt("W3") / 60)) + 1;
        var done = await EndAsync(game, wait);
        Assert.Equal((Gold - (price - 1), 0, CityHall, 10), (done.GetInt("W2"), done.GetInt("W4"), done.GetInt("W5"), done.GetInt("W6")));
    }

    /// <summary>Games count whole seconds, and theirs may begin half a second before the server's.</summary>
    [Fact]
    public async Task Nobody_pays_more_for_the_end_of_a_wait_than_a_game_that_counts_ahead_has_told()
    {
        // At a quarter of a gold a minute the price changes every four minutes, which are 240
        // seconds.
        const int Step = 240;
        await using var game = await JoinAsync("Praeda", cityHall: 9);
        var wait = await BeginAsync(game);
        // One second below such a change. A wait of 1,200 seconds gives 1,199, and its 19 whole
        // minutes cost 4 + 1 = 5.
        var told = wait.GetInt("W3") / Step * Step - 1;
        // Leaves half a second more on the server than the game has told. Rounded up to 1,200 this
        // would be 20 minutes and cost 6, so the server has to charge by the lower number.
        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3") - told - 0.5));
        var done = await EndAsync(game, wait);
        Assert.Equal(Tables.GetPriceOfEnd(WaittingTimeType.Build, told).Gold, Gold - done.GetInt("W2"));
    }

    /// <summary>The game strikes off what has run out by its own clock, and then cannot tell what was hurried.</summary>
    [Fact]
    public async Task Who_hurries_the_last_second_hears_what_has_ended()
    {
        await using var game = await JoinAsync("Tardus", cityHall: 9);
        var wait = await BeginAsync(game);
        // One second is left, so the wait is still there to be hurried and has not ended by
        // itself.
        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3") - 1));
        await EndAsync(game, wait);
        // The answer to the request alone is not enough here. The list of ended waits must follow
        // it, naming the building and its new level.
        var ended = (await game.HearAsync("WAITTINGTIME_CHECK")).Body.GetArray("L").GetObject(0);
        Assert.Equal((CityHall, 10), (ended.GetInt("W5"), ended.GetInt("W6")));
    }
}
