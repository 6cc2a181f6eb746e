/*
 * Deals with the merchants who wait on a player's quay and checks what they bring, what they cost
 * and when they leave. JoinAsync sets up a known quay, and the tests send Dispatch commands and
 * compare the quay, coins and gold in the answers. Sending a merchant out takes coins and adds to
 * the time the sailors need; gold shortens that rest, invites a better merchant or replaces them
 * all. Expected prices come from the server's own tables, except for the gold that wakes the
 * sailors.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class MerchantTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>Those who come to a city of level 20 know the smithy of level 16; a master of a greater city knows the next.</summary>
    const int Trade = 2, Pedlar = 221, FirstRate = 223, Master = 224, GreaterMaster = 324;

    /// <summary>
    /// D1 is the merchant's number for Dispatch.START, but the trade for Dispatch.MOVEDEALER.
    /// </summary>
    static NetObject Id(int id) => new() { { "D1", id } };

    /// <summary>Somebody on whose quay a pedlar and a master wait.</summary>
    Task<BareGame> JoinAsync(string name) => test.JoinAsync(name, player =>
    {
        player.Build(20);
        player[Coin] = 100_000;
        player[Point] = 100;
        // The last digit of a merchant's number is the rank, so ranks 1 and 4 give 221 and 224.
        // The quay stays as it is for one hour, in milliseconds.
        player.Quay = new() { Trade = Trade, Ranks = [1, 4], Until = test.Server.World.Milliseconds + 3_600_000 };
    });

    [Fact]
    public async Task A_merchant_brings_what_he_is_known_for_and_it_can_be_sold()
    {
        await using var game = await JoinAsync("Bassa");
        var quay = (await game.AskAsync("DISPATCH_INFO", "Dispatch.INFO")).GetObject("D1");
        // I1 to I4 are the places of the four ranks, with 0 for an empty one, and I5 is the time
        // left in seconds.
        Assert.Equal((Pedlar, 0, 0, Master, 3600), (quay.GetInt("I1"), quay.GetInt("I2"), quay.GetInt("I3"), quay.GetInt("I4"), quay.GetInt("I5")));

        Assert.Equal("ERROR_MERCHANT_GONE", await game.BeRefusedAsync("Dispatch.START", Id(GreaterMaster)));
        var back = await game.AskAsync("DISPATCH_START", "Dispatch.START", Id(Master));
        var found = back.GetArray("R").GetObject(0);
        Assert.Equal(100_000 - Tables.GetDispatchDealer(Master)!.NeedCoin, back.GetInt("D3"));
        Assert.Contains(found.GetInt("2"), Tables.GetDispatchDealer(Master)!.Items.Select(item => item.Id));
        Assert.Equal(16, Tables.GetPartItemData(found.GetInt("2"))!.WearLevel);
        // The master leaves after one voyage, so his place is 0. The voyage costs the sailors 1800
        // seconds, and D2 is false because they can still sail.
        Assert.Equal((0, 1800, false), (back.GetObject("D1").GetInt("I4"), back.GetObject("D1").GetInt("D1"), back.GetObject("D1").GetBool("D2")));
        Assert.Equal("ERROR_MERCHANT_GONE", await game.BeRefusedAsync("Dispatch.START", Id(Master)));

        // Field "2" is the kind of item, while I1 under "5" is the number of this one piece.
        // Selling needs the latter, and a second sale of the same piece is refused.
        var item = found.GetObject("5").GetDouble("I1");
        var sold = await game.AskAsync("DISPATCH_SELL", "Dispatch.SELL", new() { { "D1", item } });
        Assert.Equal((back.GetInt("D3") + Tables.GetPartItemData(found.GetInt("2"))!.Price, 0), (sold.GetInt("D1"), sold.GetInt("D3")));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Dispatch.SELL", new() { { "D1", item } }));
    }

    [Fact]
    public async Task After_four_voyages_the_sailors_rest_unless_gold_wakes_them()
    {
        await using var game = await JoinAsync("Cosmo");
        NetObject quay = [];
        // Unlike the master, the pedlar can be sent again and again. Four voyages of 1800 seconds
        // add up to 7200, and then D2 reports that the sailors rest.
        for (var voyage = 0; voyage < 4; voyage++)
            quay = (await game.AskAsync("DISPATCH_START", "Dispatch.START", Id(Pedlar))).GetObject("D1");
        Assert.Equal((7200, true), (quay.GetInt("D1"), quay.GetBool("D2")));
        await test.PassAsync(TimeSpan.FromMinutes(10));
        var before = await test.DescribeAsync("Cosmo");
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Dispatch.START", Id(Pedlar)));
        Assert.Equal(before, await test.DescribeAsync("Cosmo"));
        Assert.Equal(100 - 55, (await game.AskAsync("DISPATCH_INIT", "Dispatch.INIT")).GetInt("D1")); // 110 minutes at half a piece of gold
        await game.AskAsync("DISPATCH_START", "Dispatch.START", Id(Pedlar));
    }

    [Fact]
    public async Task Gold_and_time_bring_others()
    {
        // Keeps count of the gold next to the server; each expected value below is reduced in the
        // same expression that checks it.
        var gold = 100;
        var prices = Tables.GetWorldConfig();
        await using var game = await JoinAsync("Delphin");
        Assert.Equal("ERROR_MERCHANT_GONE", await game.BeRefusedAsync("Dispatch.MOVEDEALER", Id(Trade + 1)));
        // Inviting fills the place of rank 3 for the trade on the quay. Another trade is refused
        // before it, and a second invitation after it.
        var invited = await game.AskAsync("DISPATCH_MOVEDEALER", "Dispatch.MOVEDEALER", Id(Trade));
        Assert.Equal((FirstRate, gold -= prices.DispatchMoveDealerPoint), (invited.GetObject("D1").GetInt("I3"), invited.GetInt("D2")));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Dispatch.MOVEDEALER", Id(Trade)));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Dispatch.NEWDEALER", new() { { "AD", true } }));
        for (var before = Trade; gold >= prices.DispatchNewDealerPoint;)
        {
            var others = await game.AskAsync("DISPATCH_INFO", "Dispatch.NEWDEALER", new() { { "AD", false } });
            Assert.Equal(gold -= prices.DispatchNewDealerPoint, others.GetInt("D2"));
            // The old value is read before the new one is assigned, so each offer is compared with
            // the one before it. Dividing by 10 drops the rank.
            Assert.NotEqual(before, before = others.GetObject("D1").GetInt("I1") / 10); // nobody pays for the same merchants
        }

        await test.PassAsync(TimeSpan.FromHours(3));
        // Three hours are longer than the quay was set to last, so the server sends the new one
        // without being asked. Its merchants stay between an hour and a half and two hours.
        var quay = (await game.HearAsync("DISPATCH_INFO")).Body.GetObject("D1");
        Assert.Equal(1, quay.GetInt("I1") % 10); // there is always a pedlar
        Assert.InRange(quay.GetInt("I5"), 5400, 7200);
    }
}
