/*
 * Follows caravans between two players from sending to the gate and home again, through the ways a
 * journey can end: let in, called back, refused, left unopened, forced with points or cut short by
 * a deleted player. A test sends with TRADE_SEND, takes the caravan's id from T1 of the reply and
 * uses it in the commands of the other side. Profit is told in T6 when the caravan leaves and must
 * turn up as coin on both sides. The server and its world are shared by the tests, so each one
 * joins players with names of their own.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class TradeTests(TestServer test) : IClassFixture<TestServer>
{
    const int Level = 20;

    static VoGdWorldConfig Rules => Tables.GetWorldConfig();

    static NetObject To(double player) => new() { { "T1", player } };
    static NetObject Ids(params double[] ids) => new() { { "T1", ids } };
    static NetObject Forced(bool advertised = false) => new() { { "AD", advertised } };

    Task<BareGame> JoinAsync(string name) => test.JoinAsync(name, player =>
    {
        player.Build(Level);
        player[Coin] = 1000;
        player[Point] = 100;
    });

    async Task<int> CoinOf(string name)
    {
        var coin = 0;
        await test.ChangeAsync(name, player => coin = player[Coin]);
        return coin;
    }

    [Fact]
    public async Task A_caravan_earns_the_same_for_both_sides_whatever_happens_on_the_way()
    {
        await using var sender = await JoinAsync("Hesper");
        // The host leaves at the end of this block, so the caravan has to survive both his absence
        // and the restart.
        await using (var host = await JoinAsync("Doria"))
        {
            var promised = (await sender.AskAsync("AREA_INFO", "Area.INFO", new() { { "A1", host.Player } })).GetInt("A7");
            var sent = (await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player))).GetObject("T1");
            Assert.Equal(promised, sent.GetInt("T6"));
            var came = (await host.HearAsync("TRADE_RECEIVE")).Body.GetObject("T1");
            Assert.Equal(("Doria", "Hesper", sent.GetDouble("T1")), (sent.GetText("T2"), came.GetText("T2"), came.GetDouble("T1")));
            Assert.Equal("ERROR_130004", await sender.BeRefusedAsync("Trade.SEND", To(host.Player)));
        }

        await test.RestartAsync();
        var (first, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Hesper");
        await using var again = first;
        await using var there = await test.JoinAsync("Doria");
        Assert.Equal(1, snapshot.GetObject("Trade").GetInt("T2"));
        var gate = await there.AskAsync("TRADE_INFO", "Trade.INFO");
        var caravan = gate.GetArray("T2").Objects.Single(guest => guest.GetText("T2") == "Hesper");
        var profit = caravan.GetInt("T6");
        Assert.Equal(Rules.TraderDefaultProfit * Level, profit); // both live in one city, where prices are the same

        // Raised only now, while the caravan waits at the gate: the bonus is reckoned when it is
        // let in and goes to the sender alone. With a profit of 200 the host gets 200 and the
        // sender 200 * 11 / 10 = 220.
        await test.ChangeAsync("Hesper", player => player.Raise(BuildingIdx.Pottery, Level)); // whose jars bring him a tenth more
        // The same id twice must count once: one guest in the reply, one profit in the coin and
        // one place less at the gate.
        var letIn = await there.AskAsync("TRADE_RACCEPT", "Trade.RACCEPT", Ids(caravan.GetDouble("T1"), caravan.GetDouble("T1")));
        Assert.Equal((1, 1000 + profit), (letIn.GetArray("T1").Count, letIn.GetInt("T2")));
        Assert.Equal(gate.GetObject("T1").GetInt("T2") - 1, letIn.GetArray("T1").GetObject(0).GetInt("S2"));
        Assert.Equal("Doria", (await again.HearAsync("TRADE_INFO")).Body.GetObject("T3").GetText("T2"));
        var home = (await again.HearAsync("TRADE_SACCEPT")).Body;
        Assert.Equal((caravan.GetDouble("T1"), 1000 + profit * 11 / 10), (home.GetDouble("T1"), home.GetInt("T3")));
        Assert.Equal("UI_TRADE_CANCLE", await there.BeRefusedAsync("Trade.RACCEPT", Ids(caravan.GetDouble("T1"))));
        Assert.False((await again.AskAsync("TRADE_INFO", "Trade.INFO")).Has("T3"));
    }

    [Fact]
    public async Task Who_calls_it_back_or_sends_it_away_loses_nothing()
    {
        await using var sender = await JoinAsync("Gallus");
        await using var host = await JoinAsync("Ophira");
        // Taken before the first caravan, to be compared after one was called back, one refused
        // and one left unopened.
        var left = (await sender.AskAsync("TRADE_INFO", "Trade.INFO")).GetObject("T1").GetInt("T3");

        await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player));
        var id = (await sender.AskAsync("TRADE_SCANCEL", "Trade.SCANCEL")).GetDouble("T1");
        Assert.Equal(id, (await host.HearAsync("TRADE_RCANCEL")).Body.GetDouble("T1"));

        id = (await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player))).GetObject("T1").GetDouble("T1");
        // An id that is not at the gate is left out of the reply and does not spoil the request
        // for the others.
        Assert.Equal([id], (await host.AskAsync("TRADE_RREFUSE", "Trade.RREFUSE", Ids(id, 12345))).GetDoubles("T1"));
        Assert.Equal(id, (await sender.HearAsync("TRADE_SREFUSE")).Body.GetDouble("T1"));

        await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player));
        await test.PassAsync(TimeSpan.FromHours(25)); // nobody opens
        await sender.HearAsync("TRADE_SREFUSE");
        Assert.Equal(left, (await sender.AskAsync("TRADE_INFO", "Trade.INFO")).GetObject("T1").GetInt("T3"));
        Assert.Equal((1000, 1000), (await CoinOf("Gallus"), await CoinOf("Ophira")));
    }

    [Fact]
    public async Task Who_leaves_the_world_keeps_nobody_waiting()
    {
        await using var sender = await JoinAsync("Lucan");
        await using var host = await JoinAsync("Vesta");
        var left = (await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player))).GetObject("T1").GetDouble("T1");
        var came = (await host.AskAsync("TRADE_SEND", "Trade.SEND", To(sender.Player))).GetObject("T1").GetDouble("T1");
        await host.AskAsync("PLAYER_DELETE", "Player.DELETE");
        // The deleted player's end is told as two events: the sender's own caravan is sent back,
        // and the one on its way to him is called off.
        Assert.Equal(left, (await sender.HearAsync("TRADE_SREFUSE")).Body.GetDouble("T1"));
        Assert.Equal(came, (await sender.HearAsync("TRADE_RCANCEL")).Body.GetDouble("T1"));
        await using var other = await JoinAsync("Silvia");
        // This would be refused if the sender still counted as waiting for the player who has
        // gone.
        await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(other.Player));
    }

    [Fact]
    public async Task Who_is_away_reads_what_a_caravan_brought()
    {
        var sender = await JoinAsync("Tansy");
        var host = await JoinAsync("Ulpia");
        var first = (await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player))).GetObject("T1");
        // Each side is away when the other settles a caravan, since only then is a letter written
        // instead of news.
        await LeaveAsync(sender);
        await host.AskAsync("TRADE_RACCEPT", "Trade.RACCEPT", Ids(first.GetDouble("T1")));
        await LeaveAsync(host);

        await using var again = await JoinAsync("Tansy");
        await again.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player));
        await again.AskAsync("TRADE_FORCETRADE", "Trade.FORCETRADE", Forced());
        var share = CommonUtil.ConvNumToStr(first.GetInt("T6"));
        // The letters of the whole world are searched and the comparison is strict in number but
        // not in order, so no other test in this class may leave a letter of this kind behind.
        var letters = test.Server.World.Letters.Where(letter => letter.Kind == LetterKind.CaravanLetIn)
            .Select(letter => $"{letter.Owner}: {string.Join(' ', letter.Details)}");
        Assert.Equivalent((string[])[$"{host.Player}: Tansy {share}", $"{again.Player}: Ulpia {share}"], letters, strict: true);

        async Task LeaveAsync(BareGame game)
        {
            await game.DisposeAsync();
            // Closing the connection does not take the player offline at once. Without this wait
            // the next command could still find him online, and the letter would be missing.
            while (await test.Server.Queue.Do(() => test.Server.World.Online.ContainsKey(game.Player)))
                await Task.Delay(10);
        }
    }

    [Fact]
    public async Task Gold_opens_the_gate_as_often_as_there_are_caravans()
    {
        await using var sender = await JoinAsync("Pelago");
        await using var host = await JoinAsync("Nerina");
        // Level 20 gives 1 + 20 / 10 = 3 caravans. Forcing ends each journey at once, so the next
        // can be sent, but a forced caravan is used up: the reply counts 2, 1 and 0 left.
        for (var left = 1 + Level / 10; left > 0; left--)
        {
            var profit = (await sender.AskAsync("TRADE_SEND", "Trade.SEND", To(host.Player))).GetObject("T1").GetInt("T6");
            var own = await CoinOf("Pelago");
            var other = await CoinOf("Nerina");
            var home = await sender.AskAsync("TRADE_FORCETRADE", "Trade.FORCETRADE", Forced());
            Assert.Equal((left - 1, own + profit), (home.GetInt("T2"), home.GetInt("T3")));
            Assert.Equal(other + profit, (await host.HearAsync("TRADE_RACCEPT")).Body.GetInt("T2"));
        }
        await test.ChangeAsync("Pelago", player => Assert.Equal(100 - (1 + Level / 10) * Rules.ForcingTradePoint, player[Point]));
        Assert.Equal("UI_LEFTMSG_CARAVAN_END", await sender.BeRefusedAsync("Trade.SEND", To(host.Player)));
        Assert.Equal(Refusal.General, await sender.BeRefusedAsync("Trade.FORCETRADE", Forced()));
    }

    [Fact]
    public async Task Nobody_trades_with_himself_with_another_nation_or_without_a_post()
    {
        await using var sender = await JoinAsync("Quill");
        await using var host = await JoinAsync("Rhea");
        await test.ChangeAsync("Quill", player => player.Country = 1);
        await test.ChangeAsync("Rhea", player => player.Country = 2);
        Assert.Equal("ERROR_CARAVAN_UNWELCOME", await sender.BeRefusedAsync("Trade.SEND", To(host.Player)));
        Assert.Equal("ERROR_CARAVAN_UNWELCOME", await sender.BeRefusedAsync("Trade.SEND", To(sender.Player)));
        Assert.Equal("ERROR_PLAYER_GONE", await sender.BeRefusedAsync("Trade.SEND", To(0.5)));
        // BuildingIdx counts from 1 and the array from 0. A level of 0 means there is no trading
        // post, and that refuses caravans in both directions.
        await test.ChangeAsync("Quill", player => player.Buildings[(int)BuildingIdx.Trading - 1] = 0);
        Assert.Equal("UI_LEFTMSG_CARAVAN_NOTELIGIBLE", await sender.BeRefusedAsync("Trade.SEND", To(host.Player)));
        Assert.Equal("UI_LEFTMSG_CARAVAN_NOTELIGIBLE", await host.BeRefusedAsync("Trade.SEND", To(sender.Player)));
    }

    [Fact]
    public async Task Neighbours_answer_and_come_by_themselves()
    {
        await using var game = await JoinAsync("Silvan");
        double neighbour = 0;
        await test.ChangeAsync("Silvan", player =>
        {
            var other = test.Server.World.Touch(test.Server.World.Players.First(other => other.IsComputer && other.City != player.City));
            other.Raise(BuildingIdx.Trading, Level);
            neighbour = other.Id;
        });
        var profit = (await game.AskAsync("TRADE_SEND", "Trade.SEND", To(neighbour))).GetObject("T1").GetInt("T6");
        // The neighbour lives in another city, where prices may differ, so the profit is only
        // bounded: at least the usual one and at most twice as much.
        Assert.InRange(profit, Rules.TraderDefaultProfit * Level, Rules.TraderDefaultProfit * Level * 2);
        await test.PassAsync(TimeSpan.FromMinutes(15));
        Assert.Equal(1000 + profit, (await game.HearAsync("TRADE_SACCEPT")).Body.GetInt("T3"));

        await test.PassAsync(TimeSpan.FromDays(3)); // a long absence brings no crowd
        var guests = (await game.AskAsync("TRADE_INFO", "Trade.INFO")).GetArray("T2");
        Assert.Equal(3, guests.Count);
        // Leaves room for two. Three ids are then refused as a whole, and the coin at the end
        // shows that nothing was paid for the refused request.
        await test.ChangeAsync("Silvan", player => player.Today.Guests = player.GuestsLeft - 2);
        Assert.Equal("ERROR_NO_MERCHANT_FREE", await game.BeRefusedAsync("Trade.RACCEPT", Ids([.. guests.Objects.Select(guest => guest.GetDouble("T1"))])));
        await game.AskAsync("TRADE_RACCEPT", "Trade.RACCEPT", Ids([.. guests.Objects.Take(2).Select(guest => guest.GetDouble("T1"))]));
        Assert.Equal(1000 + profit + guests.Objects.Take(2).Sum(guest => guest.GetInt("T6")), await CoinOf("Silvan"));
    }
}
