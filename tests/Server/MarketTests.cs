/*
 * Trades at the market of a running test server and checks prices, refusals, the daily limit and
 * the exchange of goods. JoinAsync gives each player the same purse and a fixed price, so the
 * expected sums can be worked out by hand. The tests then send Market commands and compare the
 * balances in the answers, or the whole player before and after a refusal. Only the last test lets
 * the clock run and watches the prices move by themselves.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class MarketTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// The level of the market building, on which the amount of food that may be traded in a day
    /// depends.
    /// </summary>
    const int Level = 10;

    static int MostTraded => Tables.GetMaxTradeValue(Level);

    World World => test.Server.World;

    static NetObject Amount(int food) => new() { { "M1", food } };
    /// <summary>
    /// 0 buys and 1 sells; other values are refused.
    /// </summary>
    static NetObject Black(int food, int sells) => new() { { "M1", food }, { "M2", sells } };
    /// <summary>
    /// The amount received stands before the amount given, both here and in the request.
    /// </summary>
    static NetObject Swap(AllResourceType give, AllResourceType get, int got, int given) =>
        new() { { "M1", (int)give }, { "M2", (int)get }, { "M3", got }, { "M4", given } };

    /// <summary>Somebody with 1000 coins and 1000 food, on a day when food costs 1.24.</summary>
    Task<BareGame> JoinAsync(string name) => test.JoinAsync(name, player =>
    {
        player.Build(20);
        player.Raise(BuildingIdx.Market, Level);
        player[Coin] = 1000;
        player[Food] = 1000;
        player[AwakenA] = 10;
        player[AwakenB] = 10;
        player[AwakenC] = 10;
        var town = World.Touch(World.Towns.Find(player.City)!);
        // The price is marked as set in the current half hour, so it holds while a test counts
        // with it.
        town.FoodPrice = 1.24;
        town.PricedAt = World.HalfHour;
    });

    [Fact]
    public async Task Food_has_one_price_for_all_and_two_at_the_black_market()
    {
        await using var game = await JoinAsync("Tavia");
        // The name of the answer follows from the command: Market.BUY is answered by MARKET_BUY.
        // Food and coin are what the player owns afterwards, and traded is the sum of the day.
        async Task Expect(string command, NetObject order, int food, int coin, int traded)
        {
            var closed = await game.AskAsync(command.ToUpperInvariant().Replace('.', '_'), command, order);
            Assert.Equal((food, coin, traded), (closed.GetInt("M1"), closed.GetInt("M2"), closed.GetInt("M3")));
        }
        await Expect("Market.BUY", Amount(101), 1101, 1000 - 126, 101); // 125.24: parts of a coin are the merchant's
        // Selling rounds down where buying rounds up, so 101 food cost 126 and bring 125. Both
        // directions add to the day's total, which makes 202.
        await Expect("Market.SELL", Amount(101), 1000, 874 + 125, 202);
        // The black market charges double, 248 for 100 food worth 124, and pays half, 62. It
        // leaves the day's total at 202.
        await Expect("Market.BLACK", Black(100, sells: 0), 1100, 999 - 248, 202);
        await Expect("Market.BLACK", Black(100, sells: 1), 1000, 751 + 62, 202);
        await Expect("Market.BUY", Amount(1), 1001, 813 - 2, 203);
    }

    /// <summary>
    /// Each row has one thing wrong with it. 900 food would cost 1116 of the 1000 coins, 1001 food
    /// are one more than there are, and a single food at half price is worth 0.62, which rounds
    /// down to nothing. The largest whole numbers see to it that a sum which overflows does not
    /// pass as a small or negative one.
    /// </summary>
    public static TheoryData<string, string, NetObject> Refused => new()
    {
        { "Market.BUY", Refusal.General, Amount(0) },
        { "Market.SELL", Refusal.General, Amount(-100) },
        { "Market.BUY", "ERROR_110001", Amount(900) },
        { "Market.BUY", "ERROR_MARKET_CLOSED", Amount(int.MaxValue) },
        { "Market.BLACK", "ERROR_STOREHOUSE_FULL", Black(int.MaxValue, sells: 0) },
        { "Market.SELL", "ERROR_SALE_TOO_LARGE", Amount(1001) },
        { "Market.BLACK", "ERROR_SALE_TOO_SMALL", Black(1, sells: 1) },
        { "Market.BLACK", "ERROR_140006", Black(int.MaxValue, sells: 1) },
        { "Market.BLACK", Refusal.General, Black(1, sells: 2) },
        { "Market.EXCHANGE", Refusal.General, Swap(AwakenB, AwakenA, 2, 1) }, // two for one, not one for two
        { "Market.EXCHANGE", Refusal.General, Swap(AwakenB, AwakenC, 3, 1) }, // half a jug
        { "Market.EXCHANGE", Refusal.General, Swap(AwakenB, AwakenB, 1, 1) },
        { "Market.EXCHANGE", Refusal.General, Swap(Point, AwakenB, 1, 1) },
        { "Market.EXCHANGE", Refusal.General, Swap(AwakenB, AwakenA, 6, 12) }, // there are ten
        { "Market.EXCHANGE", Refusal.General, Swap(AwakenC, AwakenA, int.MaxValue, -4) },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public async Task What_the_market_refuses_costs_nothing(string command, string reason, NetObject order)
    {
        await using var game = await JoinAsync("Corvin");
        // The player is described in full before and after, so a refusal that had already taken
        // something would show.
        var before = await test.DescribeAsync("Corvin");
        Assert.Equal(reason, await game.BeRefusedAsync(command, order));
        Assert.Equal(before, await test.DescribeAsync("Corvin"));
    }

    [Fact]
    public async Task A_day_has_only_so_many_carts()
    {
        await using var game = await JoinAsync("Sestia");
        // Leaves room for exactly 10: 11 are refused whole and 10 reach the limit. The black
        // market still sells after that, since it does not count towards it.
        await test.ChangeAsync("Sestia", player => (player.Today.FoodTraded, player[Coin]) = (MostTraded - 10, 1000));
        Assert.Equal("ERROR_MARKET_CLOSED", await game.BeRefusedAsync("Market.BUY", Amount(11)));
        Assert.Equal(MostTraded, (await game.AskAsync("MARKET_BUY", "Market.BUY", Amount(10))).GetInt("M3"));
        await game.AskAsync("MARKET_BLACK", "Market.BLACK", Black(11, sells: 0));
    }

    [Fact]
    public async Task Wine_is_given_for_insignia_and_for_bread()
    {
        await using var game = await JoinAsync("Ludo");
        await game.AskAsync("MARKET_EXCHANGE", "Market.EXCHANGE", Swap(AwakenB, AwakenA, 2, 4));
        var swapped = await game.AskAsync("MARKET_EXCHANGE", "Market.EXCHANGE", Swap(AwakenB, AwakenC, 6, 3));
        // From ten of each, 4 AwakenB become 2 AwakenA, then 3 AwakenB become 6 AwakenC. That
        // leaves 16 of what was last received, 3 of what was given and 12 AwakenA.
        Assert.Equal((16, 3, 12), (swapped.GetInt("M1"), swapped.GetInt("M2"), swapped.GetInt("M3")));
    }

    [Fact]
    public async Task Prices_move_every_half_hour_and_follow_the_harvest()
    {
        await using var game = await JoinAsync("Vibia");
        var rules = Tables.GetWorldConfig();
        var last = (await game.AskAsync("MARKET_INFO", "Market.INFO")).GetDouble("M2");
        for (var i = 0; i < 20; i++)
        {
            await test.PassAsync(TimeSpan.FromMinutes(30));
            var info = await game.AskAsync("MARKET_INFO", "Market.INFO");
            // M1 is the price before and M2 the price now, so each M1 must repeat the last M2. The
            // 0.001 allows for rounding.
            Assert.Equal(last, info.GetDouble("M1"));
            last = info.GetDouble("M2");
            Assert.InRange(Math.Abs(last - info.GetDouble("M1")), 0, rules.MaxChangeFoodPrice + 0.001);
            Assert.InRange(last, rules.MinFoodPrice - 0.001, rules.MaxFoodPrice + 0.001);
            // Asking again within the same half hour must not move the price.
            Assert.Equal(last, (await game.AskAsync("MARKET_INFO", "Market.INFO")).GetDouble("M2"));
        }

        var usual = new Dictionary<int, double>();
        while (usual.Count < 4)
        {
            await test.PassAsync(TimeSpan.FromDays(1));
            // Visits every town once a day and notes the average price under the season, a later
            // day replacing an earlier one, until all four seasons have been seen. ToList makes a
            // copy to walk through, so a visit that changes a town does not disturb the loop.
            await test.ChangeAsync("Vibia", _ => usual[World.Season] = World.Towns.ToList().Average(town => Market.Visit(World, (int)town.Id).FoodPrice));
        }
        // Winter must be dearer than spring and spring dearer than fall, each by more than 0.1, so
        // that chance movements do not decide it.
        Assert.True(usual[(int)SeasonIdx.Winter] > usual[(int)SeasonIdx.Spring] + 0.1 && usual[(int)SeasonIdx.Spring] > usual[(int)SeasonIdx.Fall] + 0.1);
    }
}
