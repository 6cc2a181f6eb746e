/*
 * Follows the senate's errands as a client meets them: offered, accepted, carried out by victories
 * or cleared for points, paid once and limited per day. JoinAsync brings in a player with a city
 * of level 31 and 100 points unless a test asks for another level. Quest.INFO is asked before the
 * first Quest.ACCEPT, and First and Second then choose from its list. ChangeAsync sets up or
 * inspects what the client cannot, such as victories and standing.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class SenateTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// In a command Q1 is the place in the offered list, counted from one. In an offer Q1 is the id
    /// of a table row, so the two must not be mixed up.
    /// </summary>
    static readonly NetObject First = new() { { "Q1", 1 } }, Second = new() { { "Q1", 2 } };

    Task<BareGame> JoinAsync(string name, int level = 31) =>
        test.JoinAsync(name, player => (player.Buildings[(int)BuildingIdx.Cityhall - 1], player[Point]) = (level, 100));

    [Fact]
    public async Task Victories_carry_out_an_errand_that_pays_once()
    {
        await using var game = await JoinAsync("Sabina");
        var offers = (await game.AskAsync("SQUEST_INFO", "Quest.INFO")).GetArray("Q2");
        // Rows go in threes: ids 1 to 3 give 0, ids 4 to 6 give 1. Three distinct results mean
        // that no two offers share a group.
        Assert.Equal(3, offers.Objects.Select(offer => (offer.GetInt("Q1") - 1) / 3).Distinct().Count());
        var offer = offers.GetObject(0);
        await game.BeRefusedAsync("Quest.SREQUITAL", []);
        await game.AskAsync("SQUEST_ACCEPT", "Quest.ACCEPT", First);
        await game.BeRefusedAsync("Quest.ACCEPT", Second);

        // Stops one victory short, so that the refusal below proves the full number is needed.
        await test.ChangeAsync("Sabina", player => player.Did(Deed.StageBattlesWon, VoGdSenateQuest.VictoriesFor(offer.GetInt("Q2")) - 1));
        await game.BeRefusedAsync("Quest.SREQUITAL", []);
        // Cleared first, so that the flag checked below can only have been raised afterwards.
        await test.ChangeAsync("Sabina", player => player.Notices = Notices.None);
        await test.ChangeAsync("Sabina", player => player.Did(Deed.StageBattlesWon));
        await game.AskAsync("PLAYER_PING", "Player.PING");
        await test.ChangeAsync("Sabina", player => Assert.True(player.Notices.HasFlag(Notices.DailyQuest)));
        var exploit = 0;
        var bag = 0;
        // Read before the payment, because the answer carries new totals and not gains.
        await test.ChangeAsync("Sabina", player => (exploit, bag) = (player[Exploit], player.Items.Count));
        var paid = await game.AskAsync("SQUEST_REQUITAL", "Quest.SREQUITAL");
        await game.BeRefusedAsync("Quest.SREQUITAL", []);

        var row = Tables.GetSenateQuest(offer.GetInt("Q1"))!;
        // The 100 is what JoinAsync gave; the item paid must be the one shown in the offer's Q4.
        Assert.Equal((1, exploit + row.ExploitPN, 100 + row.RecivePoint, offer.GetInt("Q4")),
            (paid.GetInt("Q2"), paid.GetInt("Q3"), paid.GetInt("Q6"), paid.GetObject("Q4").GetInt("I3")));
        await test.ChangeAsync("Sabina", player => Assert.Equal(bag + 1, player.Items.Count));
    }

    [Theory]
    [InlineData("Servia", 1)]
    [InlineData("Marius", 6)]
    [InlineData("Cassia", 10)]
    public async Task Errands_differ_in_length_and_pay_whatever_the_standing(string name, int standing)
    {
        await using var game = await JoinAsync(name);
        await test.ChangeAsync(name, player => player.SenateLevel = standing);
        var offers = (await game.AskAsync("SQUEST_INFO", "Quest.INFO")).GetArray("Q2").Objects.ToArray();
        var victories = Array.ConvertAll(offers, offer => VoGdSenateQuest.VictoriesFor(offer.GetInt("Q2")));
        // Holds only if the lengths rise strictly: 3, 5, 9 would pass, while 3, 3, 9 loses an
        // element and 5, 3, 9 changes order.
        Assert.Equal(victories.Order().Distinct(), victories);
        Assert.Equal(3, offers.DistinctBy(offer => Tables.GetPartItemData(offer.GetInt("Q4"))!.EPartsTypeID).Count());
    }

    [Fact]
    public async Task Gold_has_errands_done_until_the_senate_sleeps()
    {
        await using var game = await JoinAsync("Drusus");
        // The usual 100 points might not last for a whole day of clearing.
        await test.ChangeAsync("Drusus", player => player[Point] = 1000);
        await game.AskAsync("SQUEST_INFO", "Quest.INFO");
        for (var i = 1; i <= VoGdSenateQuest.ADay; i++)
        {
            await game.AskAsync("SQUEST_ACCEPT", "Quest.ACCEPT", First);
            // Q2 counts the errands done today, so it must grow by one each round until ADay is
            // reached.
            Assert.Equal(i, (await game.AskAsync("SQUEST_CLEAR", "Quest.CLEAR")).GetInt("Q2"));
        }
        await game.BeRefusedAsync("Quest.ACCEPT", First);
        await game.BeRefusedAsync("Quest.RESET", []);

        await test.PassAsync(TimeSpan.FromDays(1));
        await game.AskAsync("SQUEST_ACCEPT", "Quest.ACCEPT", First);
        await game.AskAsync("SQUEST_GIVEUP", "Quest.GIVEUP");
        // An errand given up leaves nothing to clear.
        await game.BeRefusedAsync("Quest.CLEAR", []);
    }

    [Fact]
    public async Task The_senate_knows_no_small_cities_and_gives_no_credit()
    {
        await using var small = await JoinAsync("Tullia", level: 10);
        Assert.Empty((await small.AskAsync("SQUEST_INFO", "Quest.INFO")).GetArray("Q2").Objects);
        foreach (var command in (string[])["Quest.RESET", "Quest.CLEAR"])
            await small.BeRefusedAsync(command, []);
        await small.BeRefusedAsync("Quest.ACCEPT", First);

        await using var poor = await JoinAsync("Paulus");
        // Accepting works without points, so with an errand in hand the refusals below come from
        // the empty purse.
        await test.ChangeAsync("Paulus", player => player[Point] = 0);
        await poor.AskAsync("SQUEST_INFO", "Quest.INFO");
        await poor.AskAsync("SQUEST_ACCEPT", "Quest.ACCEPT", First);
        foreach (var command in (string[])["Quest.RESET", "Quest.CLEAR"])
            await poor.BeRefusedAsync(command, []);
    }
}
