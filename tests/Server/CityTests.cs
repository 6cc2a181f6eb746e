/*
 * Plays single players against a running server and compares its answers with exact numbers, for
 * conscription, research, notices and things bought with coins, points and exploits. Each test
 * joins with a player whose goods and buildings are set outright, then sends requests with
 * AskAsync, which takes the expected answer first and the request second, or expects a refusal.
 * The class fixture gives all tests one server and one world, so whoever joins again under a known
 * name finds the same player, and a clock moved by PassAsync stays moved for the tests that
 * follow.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>What else a city does: soldiers, scholars, banquets, and room for more.</summary>
public sealed class CityTests(TestServer test) : IClassFixture<TestServer>
{
    [Fact]
    public async Task Soldiers_cost_food_and_fill_up_the_heroes_first()
    {
        // The reserve and the first hero both start at zero, so that the 200 bought are the only
        // soldiers counted below.
        await using var game = await test.JoinAsync("Melda", player =>
        {
            player.Raise(BuildingIdx.Barracks, 1);
            player[Food] = 1000;
            player[Soldier] = 0;
            player.Heroes[0].Soldiers = 0;
        });
        var bought = await game.AskAsync("CONSCRIPTION_BUY", "Building.BUY", new() { { "C1", 200 } });
        // The first hero takes soldiers and HP1 keeps the rest, so the test relies on the sum and
        // not on how they are split.
        var led = bought.GetObject("C2").GetArray("HP2").GetObject(0).GetInt("H2");
        Assert.Equal(200, bought.GetObject("C2").GetInt("HP1") + led);
        // 200 soldiers are two hundreds, hence the factor 2. Rounding up comes after multiplying:
        // at 1.3 food for a hundred the price would be 3, not 4.
        var price = (int)MathF.Ceiling(2 * Data.GameDataManager.GetInstance().GetConsumeFood(1)); // the table tells that of a hundred
        Assert.Equal((1000 - price, 1), (bought.GetInt("C1"), bought.GetObject("C2").GetInt("HP3")));

        Assert.Equal(1, (await game.AskAsync("CONSCRIPTION_FREE", "Building.FREE")).GetInt("C1"));
        // A second free troop is refused at once. Ten minutes later it is granted, and the count
        // goes on from 1 to 2.
        await game.BeRefusedAsync("Building.FREE");
        await test.PassAsync(TimeSpan.FromMinutes(10));
        Assert.Equal(2, (await game.AskAsync("CONSCRIPTION_FREE", "Building.FREE")).GetInt("C1"));
    }

    [Fact]
    public async Task Research_counts_at_once_and_tires_the_scholars()
    {
        await using var game = await test.JoinAsync("Odran", player =>
        {
            player.Raise(BuildingIdx.Lab, 40);
            player[Exploit] = 100_000;
        });
        var learned = await game.AskAsync("RESEARCH_UPGRADE", "Research.UPGRADE", new() { { "R1", 15 } });
        Assert.Equal((15, 1, 1, 0), (learned.GetInt("R1"), learned.GetInt("R2"), learned.GetInt("R3"), learned.GetObject("R5").GetInt("W4")));
        Assert.Equal(1, (await game.HearAsync("FORMATION_ADD")).Body.GetInt("B7"));

        await test.ChangeAsync("Odran", player =>
        {
            // Muster fills the heroes from these soldiers, so that the first hero is full before
            // the next research raises his limit. What remains has to fill the new room.
            player[Soldier] = 10_000;
            player.Muster(test.Server.World);
        });
        await game.AskAsync("RESEARCH_UPGRADE", "Research.UPGRADE", new() { { "R1", 8 } });
        await game.HearAsync("OCCUPATION_DEFENCE");
        // Larger troops are full.
        await test.ChangeAsync("Odran", player => Assert.Equal(player.Heroes[0].MaxSoldiers(test.Server.World, player), player.Heroes[0].Soldiers));

        // This makes the countdown six hours longer. The next research is still accepted, but W4
        // turns from 0 to 1, and only the one after it is refused.
        await test.ChangeAsync("Odran", player => player.Countdowns[0].Ends += 21_600_000);
        Assert.Equal(1, (await game.AskAsync("RESEARCH_UPGRADE", "Research.UPGRADE", new() { { "R1", 15 } })).GetObject("R5").GetInt("W4"));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Research.UPGRADE", new() { { "R1", 15 } }));
    }

    [Theory]
    [InlineData(1, Notices.Guild | Notices.DailyQuest)]
    [InlineData(2, Notices.Mail | Notices.DailyQuest)]
    [InlineData(3, Notices.Mail | Notices.Guild)]
    public async Task A_notice_is_read_by_its_place(int place, Notices left)
    {
        // The three cases share one player, so all three notices are set anew each time. Places
        // count from 1: place 2 takes away Guild and leaves the other two.
        await using var game = await test.JoinAsync("Varro", player => player.Notices = Notices.Mail | Notices.Guild | Notices.DailyQuest);
        Assert.Equal((int)left, (await game.AskAsync("PLAYER_READ_NOTI", "Player.READ_NOTI", new() { { "1", place } })).GetInt("1"));
    }

    [Fact]
    public async Task Room_orders_and_banquets_have_their_price()
    {
        // Command and loyalty start just below their limits of 50 and 100, so that one purchase
        // reaches each of them exactly.
        await using var game = await test.JoinAsync("Selvo", player =>
        {
            player.Raise(BuildingIdx.Cityhall, 20);
            player.Raise(BuildingIdx.Opera, 12);
            player[Coin] = 10_000;
            player[Point] = 100;
            player[Exploit] = 1000;
            player[MilitaryCommand] = 45;
            player.Loyalty = 99;
        });
        var slots = await game.AskAsync("PLAYER_DEVELOPSLOT", "Player.ADDSLOT", new() { { "P1", 6 } });
        Assert.Equal((3, 5000), (slots.GetInt("P2"), slots.GetInt("P5")));
        var bag = await game.AskAsync("INVENTORY_SLOT", "Player.INCREASESLOT");
        Assert.Equal((56, 3000), (bag.GetInt("P1"), bag.GetInt("P3")));

        var command = await game.AskAsync("PLAYER_BUYMC", "Player.BUYMC", new() { { "P1", 5 }, { "P2", false } });
        // 45 and 5 make 50, and the points fall from 100 to 90, which is two for each command.
        Assert.Equal((50, 90, 5), (command.GetInt("P1"), command.GetInt("P2"), command.GetInt("P3")));
        await game.BeRefusedAsync("Player.BUYMC", new() { { "P1", 1 }, { "P2", false } }); // there is no room for more

        // Two banquets are asked for, but the first lifts loyalty from 99 to 100, so the price
        // expected is that of one.
        var banquet = await game.AskAsync("PLAYER_PUBLIC_OPINION", "Player.PUBLIC_OPINION", new() { { "1", 2 } });
        var price = Tables.GetTaxTableData().GetPriceOfBanquets(level: 20, given: 0, count: 1);
        Assert.Equal((1000 - price, 100, 1), (banquet.GetInt("1"), banquet.GetInt("2"), banquet.GetInt("3"))); // once all hearts are won, nobody pays for more
    }
}
