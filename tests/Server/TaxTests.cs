/*
 * Asks for taxes through a running TestServer and checks the coins, loyalty and visitors that
 * follow. A test prepares its own player with JoinAsync or ChangeAsync, sends Player requests and
 * reads the short keys of the reply. The server and its clock are common to the class, so a day
 * passed in one test has passed for the others too, and names must differ.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Taxes, what they cost in loyalty, and who comes to the door meanwhile.</summary>
public sealed class TaxTests(TestServer test) : IClassFixture<TestServer>
{
    [Fact]
    public async Task A_visitor_gives_no_gold_for_fewer_coins_than_he_asks()
    {
        const int OldDebt = 11;
        // One coin short of the 120 that the visitor asks for. The refusal must leave his visit
        // open, because the other choice is answered right after it.
        await using var game = await test.JoinAsync("Vatia", player => (player.TaxEvent, player[Coin]) = (OldDebt, 119));
        Assert.Equal("ERROR_110001", await game.BeRefusedAsync("Player.CHOICETAXEVENT", new() { { "T1", 0 } }));
        Assert.Equal(120, (await game.AskAsync("TAX_EVENTRESULT", "Player.CHOICETAXEVENT", new() { { "T1", 1 } })).GetInt("T3"));
    }

    [Fact]
    public async Task A_morning_gives_back_what_the_day_has_used_up()
    {
        await using var game = await test.JoinAsync("Jorin", player => (player.Today.Taxes, player.Today.ForcedTaxes, player[MilitaryCommand]) = (5, 2, 10));
        var season = (await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetInt("T4");
        await test.PassAsync(TimeSpan.FromHours(17)); // from noon to five
        var tax = await game.AskAsync("TAX_INFO", "Player.TAXINFO");
        // Seasons run from 1 to 4 and start again: after 4 comes 4 % 4 + 1 = 1.
        Assert.Equal(season % 4 + 1, tax.GetInt("T4"));
        Assert.InRange(tax.GetObject("T1").GetInt("T1"), 5, 6);
        Assert.Equal(0, tax.GetObject("T1").GetInt("T2"));
        // Ten orders have become 44, which is 34 more in 17 hours.
        Assert.Contains("\"MilitaryCommand\":44", await test.DescribeAsync("Jorin"));
    }

    [Fact]
    public async Task Asking_costs_loyalty_and_a_night_brings_some_back()
    {
        await using var game = await test.JoinAsync("Clementia", player => player[Point] = 1000);
        Assert.Equal(98, (await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } })).GetInt("T2"));
        // Three forced taxes take 4 each: 94, 90 and 86.
        for (var (asked, loyalty) = (0, 98); asked < 3; asked++)
            Assert.Equal(loyalty -= 4, (await game.AskAsync("TAX_FORCEDRECEIVE", "Player.TAXFORCEDRECEIVE")).GetInt("T2"));
        await test.PassAsync(TimeSpan.FromDays(1));
        // The day has given back 10, and this tax takes its usual 2: 86 + 10 - 2 = 94.
        Assert.Equal(94, (await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } })).GetInt("T2"));

        await test.ChangeAsync("Clementia", player => player.Loyalty = 31);
        // Taking 4 from 31 would leave 27, but loyalty stops at 30.
        Assert.Equal(30, (await game.AskAsync("TAX_FORCEDRECEIVE", "Player.TAXFORCEDRECEIVE")).GetInt("T2")); // whoever has angered all can still live
    }

    [Fact]
    public async Task Nobody_sells_loyalty_to_those_who_have_all_of_it()
    {
        await using var game = await test.JoinAsync("Felix");
        // Finds the visits where either choice has an outcome of type 1, the one for loyalty. The
        // check for emptiness keeps the loop below from passing without trying anything.
        var sellers = Tables._taxTable.GetTaxEvents().FindAll(visit => visit.GetOutcomes(0).Concat(visit.GetOutcomes(1)).Any(outcome => outcome.Type == 1));
        Assert.NotEmpty(sellers);
        foreach (var seller in sellers)
        {
            await test.ChangeAsync("Felix", player => (player.TaxEvent, player.Loyalty) = (seller.idx, 100)); // a banquet was given since he came
            var visit = (await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetObject("T1").GetInt("T3");
            // The waiting seller must give way to a visitor who sells no loyalty at all, not to
            // another seller, and the door must not stay empty.
            Assert.DoesNotContain(visit, sellers.ConvertAll(other => other.idx));
            Assert.NotEqual(0, visit);
        }
    }

    [Fact]
    public async Task A_full_bank_keeps_taxes_away_only_while_it_can_grow()
    {
        await using var game = await test.JoinAsync("Opulenta", player =>
        {
            player.Build(99);
            player[Coin] = player.MaxCoin;
        });
        Assert.Equal("ERROR_140006", await game.BeRefusedAsync("Player.TAXRECEIVE", new() { { "AD", false } }));
        await test.ChangeAsync("Opulenta", player =>
        {
            player.Raise(BuildingIdx.Bank, 100);
            // Filled again after the bank was raised, since its limit may have grown and a bank
            // with room would prove nothing.
            player[Coin] = player.MaxCoin;
        });
        await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } });
    }

    [Fact]
    public async Task Nobody_comes_to_the_door_twice_a_day()
    {
        await using var game = await test.JoinAsync("Corvina");
        var seen = new List<int>();
        // No time passes in the loop, so all ten visits fall on one day. It ends only with the
        // tenth, so ten different visitors must be able to come.
        while (seen.Count < 10)
        {
            // Everybody may come, and can be paid.
            await test.ChangeAsync("Corvina", player => (player.Today.Taxes, player.Loyalty, player[Coin]) = (0, 50, 1000));
            await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } });
            // Zero means that nobody came, and the tax is asked again. Otherwise the pattern also
            // names the visit for the lines below.
            if ((await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetObject("T1").GetInt("T3") is not (> 0 and var visit))
                continue;
            seen.Add(visit);
            // Answers the visitor, so that the door is free for the next one.
            await game.AskAsync("TAX_EVENTRESULT", "Player.CHOICETAXEVENT", new() { { "T1", 0 } });
        }
        Assert.Distinct(seen);
    }
}
