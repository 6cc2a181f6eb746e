/*
 * Plays a bare game against a test server and moves the server's clock to see when gifts fall due
 * and when they are refused. The tests share one server through the class fixture, so each joins
 * under a name of its own. Most follow one path: join with a prepared player, ask for something,
 * change the player or let days pass, and ask again. Replies are read by their numbered fields,
 * and small local functions turn them into tuples to compare.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>What one gets for coming: the gifts of the morning, the wheel's free turns, and the season pass.</summary>
public sealed class GiftTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// The first three are turns of the wheel. Free and Korvant are passes as well, so 2 means one
    /// thing to Player.ROULETTE and another to the SPass commands.
    /// </summary>
    const byte Free = 1, Advertised = 2, Paid = 3, Korvant = 2;

    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    static NetObject Kind(byte kind) => new() { { "1", kind } };

    [Fact]
    public async Task Who_misses_a_morning_goes_on_where_he_stopped()
    {
        await using var game = await test.JoinAsync("Rufio");
        // Each visit also checks that the calendar's end, field 2, lies ahead by at most 14 days.
        // That is how the first day notices an end pushed too far and put right again.
        async Task<(int Day, bool HasGifts)> Come()
        {
            var reply = await game.AskAsync("PLAYER_CHECK_ATTENDANCE", "Player.CHECK_ATTENDANCE");
            Assert.InRange(reply.GetLong("2") - test.Server.World.Milliseconds, 1, 14 * 86_400_000L);
            return (reply.GetInt("1"), reply.Has("R"));
        }
        Assert.Equal((1, true), await Come());
        await test.ChangeAsync("Rufio", player => player.CalendarEnds += 300); // as if the clock had been ahead
        Assert.Equal((1, false), await Come());
        await test.PassAsync(Day * 2);
        // A day passes after each visit, the eighth too, so the loop leaves the clock on the
        // morning after day 8.
        for (var day = 2; day <= 8; day++, await test.PassAsync(Day))
            Assert.Equal((day, true), await Come());
        Assert.Equal((1, true), await Come()); // a new table, for it was empty
        // No calendar ends more than 14 days ahead, so this leap leaves the present one behind and
        // the count starts again at 1.
        await test.PassAsync(Day * 14);
        Assert.Equal((1, true), await Come());
    }

    [Fact]
    public async Task Free_turns_of_the_wheel_come_every_morning_and_others_have_their_price()
    {
        await using var game = await test.JoinAsync("Fausta", player => (player[Point], player[Offering]) = (50, 1));
        async Task<NetObject> Spin(byte kind) => await game.AskAsync("PLAYER_ROULETTE", "Player.ROULETTE", Kind(kind));
        var prizes = Tables.GetRoulette(1);
        var first = await Spin(Free);
        Assert.Equal((0, 50), (first.GetInt("1"), first.GetInt("2")));
        Assert.Equal(prizes.Find(prize => prize.idx == first.GetInt("3"))!.RewardNum, first.GetArray("R").GetObject(0).GetInt("3"));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Player.ROULETTE", Kind(Free)));
        await Spin(Advertised);
        await Spin(Advertised);
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Player.ROULETTE", Kind(Advertised)));
        // Five points above the price: the turn must leave exactly 5, and with those 5 the next
        // paid turn is refused.
        await test.ChangeAsync("Fausta", player => player[Point] = Tables.GetPlayerConfig()!.OfferingPrice + 5);
        Assert.Equal(5, (await Spin(Paid)).GetInt("2"));
        await test.ChangeAsync("Fausta", player => player[Point] = 5);
        Assert.Equal("ERROR_150102", await game.BeRefusedAsync("Player.ROULETTE", Kind(Paid)));
        await test.PassAsync(Day);
        Assert.Equal(2, (await Spin(Free)).GetInt("1"));
    }

    [Fact]
    public async Task A_pass_gives_all_that_is_reached_once()
    {
        await using var game = await test.JoinAsync("Junia", player => player[PassPoint] = 550);
        async Task<(int Step, int Kinds)> Take(byte pass, string command = "REWARD")
        {
            var taken = await game.AskAsync($"SEASONPASS_{command}", $"SPass.{command}", Kind(pass));
            return (taken.GetInt("3"), taken.GetArray("4").Count);
        }
        Assert.Equal((5, 5), await Take(Free)); // five steps, each with something else
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SPass.REWARD", Kind(Free)));
        // Korvant's pass has not been opened yet, so its share of the same five steps cannot be
        // taken.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SPass.REWARD", Kind(Korvant)));
        await test.ChangeAsync("Junia", player =>
        {
            SeasonPass.Open(player, SHOP_ITEMTYPE.KORVANT_PASS1);
            // Enough to go beyond the thirty levels: REWARD ends at step 30, and BONUS carries on
            // from there to 35.
            player[PassPoint] = 4_000;
        });
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SPass.BONUS", Kind(Korvant))); // its levels come first
        Assert.Equal((30, 5), await Take(Korvant)); // and then the same five again and again, told in one
        Assert.Equal((35, 1), await Take(Korvant, "BONUS"));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SPass.BONUS", Kind(Korvant)));
    }

    [Theory]
    [InlineData(300, 0)] // begun while the clock was a year ahead
    [InlineData(0, 2)]
    public async Task There_is_a_season_whatever_the_clock_was(int daysAhead, int over)
    {
        var name = $"Titia{over}";
        // The first visit only plants the dates and ends at once; the second has to find its
        // season from them.
        await using (await test.JoinAsync(name, player => (player.SeasonsSince, player.PassSeason) = (test.Server.World.Day + daysAhead, over)))
        {
        }
        var game = await test.JoinAsync(name);
        var season = (await game.AskAsync("PLAYER_HOME", "Player.HOME")).GetArray("S").GetObject(0);
        Assert.InRange(test.Server.World.Milliseconds, season.GetLong("2"), season.GetLong("3"));
        // The number told is two above the planted one: 0 gives 2, and 2 gives 4.
        Assert.Equal(over + 2, season.GetInt("1"));
        await game.DisposeAsync();
    }

    [Fact]
    public async Task A_season_ends_after_four_weeks_and_what_was_not_taken_comes_by_letter()
    {
        await using var game = await test.JoinAsync("Lucan", player =>
        {
            SeasonPass.Open(player, SHOP_ITEMTYPE.KORVANT_PASS1);
            SeasonPass.Open(player, SHOP_ITEMTYPE.P2E_PASS3);
            player[PassPoint] = 120;
        });
        var season = (await game.AskAsync("PLAYER_HOME", "Player.HOME")).GetArray("S").GetObject(0);
        Assert.Equal(28, (season.GetLong("3") - season.GetLong("2")) / 86_400_000);
        // One day short of the 28, so the season must still be the first.
        await test.PassAsync(Day * 27);
        Assert.Equal(1, (await game.AskAsync("SEASONPASS_INFO", "SPass.INFO")).GetInt("1"));
        await test.PassAsync(Day);
        var next = (await game.HearAsync("SEASONPASS_INFO")).Body; // nobody has to ask
        Assert.Equal((2, 0, false, true), (next.GetInt("1"), next.GetObject("2").GetInt("4"), next.Has("3"), next.Has("4")));
        var letter = test.Server.World.Letters.Single(letter => letter.Kind == LetterKind.PassRewards && letter.Owner == game.Player);
        Assert.Equal([new(NormalItem, 1005, 5), new(Point, 0, 50)], letter.Gifts); // gold of both passes
        // Two passes were open, yet Single demands one letter of this kind, and it names Korvant's
        // alone.
        Assert.Equal(["UI_BATTLEPASS_KORVANTPASS"],
            test.Server.World.Letters.Single(letter => letter.Kind == LetterKind.PassOver && letter.Owner == game.Player).Details);
        await test.PassAsync(Day * 28 * 3);
        next = (await game.HearAsync("SEASONPASS_INFO")).Body;
        Assert.Equal((1, false), (next.GetInt("1"), next.Has("4"))); // the rewards come round again
    }
}
