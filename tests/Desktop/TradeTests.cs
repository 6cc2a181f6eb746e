/*
 * Opens the pages of the market, the exchange, the merchants and the trading gate, and checks what
 * they show and which requests they send. Most tests feed the page by handing a server message
 * straight to SMReceiveManager, so that prices and caravans are known numbers; a few let the
 * server's clock or a second player bring the change. Open shows a tab and waits for the real
 * answers first, since an answer that came later could overwrite the numbers of the test. The
 * game's state in User is static and the city is shared by the tests of the class, so each test
 * sets the amounts it relies on.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>What the pages of the market and the trading post offer, and what they send for it.</summary>
public sealed class TradeTests : IClassFixture<CityGame>
{
    const int Level = 20;

    readonly CityGame _city;
    readonly Headless _game;

    public TradeTests(CityGame city)
    {
        _city = city;
        _game = city.Enter();
        // The level is set in the game's own state and not on the server. The theory of the market
        // uses the same Level to look up the day's limit.
        User.Player._player.Level = Level;
        User.Building.SetBuildingLevel((int)BuildingIdx.Market, Level);
    }

    void Open(string tab, BuildingIdx building = BuildingIdx.Market)
    {
        VMLargePopup.Instance!.OpenTap((int)building, tab, false, "");
        TimerController.OnUpdate.Listeners?.Invoke(); // a second can end before the page's first frame
        _game.Run(0.1);
        _city.AwaitAnswers();
    }

    /// <summary>
    /// Holds the stores at 1,000 food and 2,000 coins, the limits that the expected bargains are
    /// counted against: with 1,900 coins there is room for 100 more, which at 2.5 coins pay for 40
    /// food.
    /// </summary>
    MarketTab OpenMarket(int food, int coin)
    {
        User.Player._player.MaxFood = 1_000;
        User.Player._player.MaxCoin = 2_000;
        User.Player.UpdateFood(food);
        User.Player.UpdateCoin(coin);
        Open("UI_MENU_MARKET");
        return _game.Find<MarketTab>("VMLargePopup");
    }

    /// <summary>
    /// Pushes the slider to its end, so that the labels tell the largest bargain, coins first and
    /// food second. The note is added only when the button is not Selected, so an expected text
    /// without a note also says that the deal can be made.
    /// </summary>
    static string Shown(MarketDeal deal)
    {
        deal._slider.Value = 1;
        return $"{deal._lbCoinCount.Text} for {deal._lbFoodCount.Text}{(deal._btn.Selected ? "" : ", " + deal._note.Text)}";
    }

    /// <summary>
    /// Each side offers the smallest of what the payer has, what the receiver can store and what is
    /// left of the day's trade. In the first row 1,000 coins would buy 400 food and the store has
    /// room for 700, but only 150 are left for today: 150 × 2.5 = 375 coins. Selling meets the same
    /// limit, since the city has 300 food and the bank has room for 1,000 coins.
    /// </summary>
    [Theory]
    [InlineData(2.5, 1_000, 300, 150, false, "375 for 150", "375 for 150")]
    [InlineData(2.5, 1_000, 300, 150, true, "1,000 for 200", "375 for 300")]
    [InlineData(2.5, 1_900, 80, 999, false, "1,900 for 760", "100 for 40")] // the bank has room for 100 coins
    [InlineData(1.24, 99, 1_000, 999, false, "0 for 0, UI_MARKET_FOOD_FULL", "1,238 for 999")]
    [InlineData(1.24, 1, 0, 999, false, "0 for 0, UI_MARKET_NO_COINS", "0 for 0, UI_MARKET_NO_FOOD")]
    [InlineData(1.24, 2_000, 500, 0, false, "0 for 0, UI_MARKET_NOTHING_LEFT", "0 for 0, UI_MARKET_COINS_FULL")]
    [InlineData(2.02, 1_999, 300, 150, false, "303 for 150", "0 for 0, UI_MARKET_COINS_FULL")] // one coin is less than a measure brings
    [InlineData(0.6, 1_000, 1, 999, true, "1,000 for 833", "0 for 1, UI_MARKET_BLACK_SELL")]
    public void The_market_offers_what_both_sides_can_pay_and_hold(double price, int coin, int food, int left, bool isBlack, string bought, string sold)
    {
        var page = OpenMarket(food, coin);
        // The message tells how much has been traded today, not how much is left, so the row's
        // number is taken from the day's limit.
        var traded = Tables.GetMaxTradeValue(Level) - left;
        SMReceiveManager.GetInstance().netReciveMarket.ScMarketInfo(new() { { "M1", 1.0 }, { "M2", price }, { "M3", traded } });
        // On the black market food costs double, sells for half, and the day's limit does not
        // count. In the second row 1,000 coins at 5 buy 200 food, and 300 food at 1.25 bring 375
        // coins, though only 150 are left for today.
        if (isBlack)
            _game.Tap("Black");
        // Parts of a coin or a measure are dropped: 999 × 1.24 = 1,238.76 shows as 1,238, and
        // 1,000 coins at 1.2 buy 833. A single measure at 0.3 therefore brings 0 coins and is
        // refused with a note.
        Assert.Equal((bought, sold), (Shown(page._buy), Shown(page._sell)));
    }

    [Fact]
    public void What_robbers_have_taken_is_not_offered_for_sale()
    {
        var page = OpenMarket(food: 300, coin: 100);
        SMReceiveManager.GetInstance().netReciveMarket.ScMarketInfo(new() { { "M1", 1.0 }, { "M2", 1.0 }, { "M3", 0 } });
        // The raid leaves 70 coins and 200 food. At a price of 1 both numbers appear unchanged in
        // the offers, and the page must follow without being opened again.
        SMReceiveManager.GetInstance().netReciveArea.ScAreaAttacked(new() { { "A2", 60 }, { "A5", 70 }, { "A6", 200 }, { "A7", 0 } });
        Assert.Equal(("70 for 70", "200 for 200"), (Shown(page._buy), Shown(page._sell)));
    }

    /// <summary>
    /// The slider holds a share of the range and not an amount. The range may grow with the coins,
    /// but the share that the player has set must outlast all three updates.
    /// </summary>
    [Fact]
    public void Coins_that_come_meanwhile_leave_the_hand_at_the_market_where_it_is()
    {
        var deal = OpenMarket(food: 300, coin: 1_000)._buy;
        deal._slider.Value = 0.5f;
        User.Player.UpdateCoin(1_100);
        User.Player.UpdateMaxCoin(User.Player.GetMaxCoin() + 1); // the bank has risen
        NetworkEventDispatcher.GetInstance().ScMarketInfoAction(); // the market too, or there is a new price
        Assert.Equal(0.5f, deal._slider.Value);
    }

    [Fact]
    public void A_merchant_s_price_turns_red_when_robbers_leave_less()
    {
        var game = _city.Enter(player =>
        {
            player.Build(Level);
            // The merchant's stay ends by the server's clock, so the time is counted from there.
            // Half an hour keeps the merchant at the quay for the whole test.
            player.Quay = new() { Trade = 1, Ranks = [1], Until = _city.Server.Server.World.Milliseconds + Server.World.HalfHourLength };
        });
        // The price must be within reach when the page opens; otherwise it would be red from the
        // start and could not change when only 1 coin is left.
        User.Player.UpdateCoin(1_000_000);
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Trading, "UI_MENU_Merchant", false, "");
        _city.AwaitAllAnswers();
        var price = game.Find<VDispatchTab>("VMLargePopup")._lbDispatchCoin.lbText;
        var before = price.Color;
        User.Player.UpdateCoin(1);
        Assert.NotEqual(before, price.Color);
    }

    [Fact]
    public async Task Merchants_offer_finer_pieces_as_soon_as_the_city_may_wear_them()
    {
        const int Trade = 1, Rank = 3;
        // Looks for the first level from 20 to 39 at which this dealer's offer differs from that
        // of the next level. If the tables hold none, First throws here rather than letting the
        // test pass without a change to see.
        var level = Enumerable.Range(Level, 20).First(city =>
            Tables.GetDispatchDealer(Trade, Rank, city) != Tables.GetDispatchDealer(Trade, Rank, city + 1));
        var world = _city.Server.Server.World;
        var game = _city.Enter(player =>
        {
            player.Build(level);
            player.Quay = new() { Trade = Trade, Ranks = [Rank], Until = world.Milliseconds + Server.World.HalfHourLength };
            // The city hall is already being raised to the next level and needs 60 seconds, which
            // the minute passed below brings to an end while the page stays open.
            player.Start(world, WaittingTimeType.Build, 60, (int)BuildingIdx.Cityhall, level + 1);
        });
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Trading, "UI_MENU_Merchant", false, "");
        _city.AwaitAllAnswers();
        var price = game.Find<VDispatchTab>("VMLargePopup")._lbDispatchCoin.lbText;
        var before = price.Text;
        await _city.Server.PassAsync(TimeSpan.FromMinutes(1));
        // The game learns of the new level some time after the server has reached it, so the test
        // waits for the level before it reads the price.
        game.Await(() => User.Player.GetLevel() > level);
        _city.AwaitAllAnswers();
        Assert.NotEqual(before, price.Text);
    }

    [Fact]
    public async Task The_market_is_asked_for_a_new_price_every_half_hour()
    {
        // Seconds to the next half-hour mark, counted back from the daily reset at 5:00. With 600
        // seconds left the clock moves on by 600 + 900, which is 15 minutes past that mark.
        var left = GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(5, 0).TotalSeconds % (30 * 60);
        _city.Pass(TimeSpan.FromSeconds(left + 15 * 60)); // to the middle of a half hour
        Open("UI_MENU_MARKET");
        Assert.Single(_city.Requests, "Market.INFO");
        // The request made on opening is forgotten, so that the last check counts only what the
        // open page asks by itself.
        _city.Requests.Clear();
        // Thirty minutes from the middle of a half hour cross just one mark, so one request is
        // due. The server's clock and the game's are moved by the same five minutes in each round
        // to keep them together.
        for (var minutes = 0; minutes < 30; minutes += 5)
        {
            await _city.Server.PassAsync(TimeSpan.FromMinutes(5));
            _game.Stall(5 * 60);
            _game.Run(1.5);
            _city.AwaitAnswers(); // one about the time that came later would set the clock back
        }
        Assert.Single(_city.Requests, "Market.INFO");
    }

    /// <summary>The player has 15 insignia, 5 wine and 10 bread.</summary>
    [Theory]
    [InlineData("GetInsignia", "UseWine", "", "2 for 1 of 2")]
    [InlineData("GetWine", "UseBread", "9", "10 for 5 of 5")]
    [InlineData("GetBread", "UseWine", "7", "3 for 6 of 10")] // nobody cuts a jug in two
    [InlineData("GetBread", "UseInsignia", "1", "1 for 4 of 60")]
    [InlineData("GetBread", "UseBread", "", "1 for 2 of 10")] // one does not give what one gets
    [InlineData("GetWine", "UseWine", "", "2 for 1 of 5")]
    public void The_exchange_offers_whole_bargains(string get, string use, string typed, string bargain)
    {
        User.Player.UpdateAwakeningCount(15, 5, 10);
        Open("UI_GENERAL_EXCHANGE");
        _game.Tap(get);
        _game.Tap(use);
        var page = _game.Find<TradeResources>("VMLargePopup");
        // What is typed is fitted to whole bargains within the limit. With 10 bread at 2 for a
        // wine, 9 falls to 5; with 2 bread for a wine, 7 falls to 6 and costs 3 wine; with 4 bread
        // for an insignia, 1 rises to 4. Nothing typed gives the smallest bargain.
        page.counterExchange.OnDirectInput(typed);
        // The limit is what the whole stock would bring: 5 wine at 2 for an insignia make 2, and
        // 15 insignia at 4 bread each make 60. When both choices are the same, the page pays with
        // something else: bread is then paid for with wine, and wine with bread.
        Assert.Equal(bargain, $"{page.resourceAmount_use.IconHelper.Text} for {page.counterExchange.count} of {page.counterExchange.GetLimit()}");
        _game.Tap("ExchangeBtn");
        _game.Tap("Answers/Okbtn");
        Assert.Contains("Market.EXCHANGE", _city.Requests);
    }

    [Fact]
    public void Who_has_too_little_for_one_exchanges_nothing()
    {
        // An insignia costs 2 wine or 4 bread, so 1 wine and 3 bread fall one short either way,
        // and the question must not appear.
        User.Player.UpdateAwakeningCount(0, 1, 3);
        Open("UI_GENERAL_EXCHANGE");
        _game.Tap("GetInsignia");
        _game.Tap("ExchangeBtn");
        Assert.False(_game.IsShown("Answers/Okbtn"));
    }

    [Fact]
    public void What_was_exchanged_flies_to_where_it_is_counted()
    {
        User.Player.UpdateAwakeningCount(0, 4, 0);
        Open("UI_GENERAL_EXCHANGE");
        SMReceiveManager.GetInstance().netReciveMarket.ScMarketExchange(new() { { "M1", 0 }, { "M2", 2 }, { "M3", 1 } });
        // The gain takes a moment to reach its counter, so the test runs frames until +1 is shown,
        // for two seconds at most. The list of resources must not open for it as well.
        _game.RunUntil(() => _game.TextOf("Gains").Contains("+1", StringComparison.Ordinal), seconds: 2);
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    /// <summary>
    /// Makes a caravan as the server's message describes it. The id is what later messages name to
    /// call it back or turn it away; the need for merchants and the profit decide its place at the
    /// gate.
    /// </summary>
    static NetObject Caravan(int id, int merchants, int profit) => new()
    {
        { "T1", (double)id }, { "T2", $"Guest {id}" }, { "T3", 9 }, { "T4", 3 }, { "T5", 1 },
        { "T6", profit }, { "T7", merchants }, { "T8", 100.0 + id }, { "T9", 1 },
    };

    /// <summary>Three wait at the gate: they need 2, 3 and 4 merchants, and bring 10, 30 and 20 coins.</summary>
    void OpenGate(int merchantsLeft, NetObject? own = null)
    {
        // A new Trade drops the caravans that an earlier test of the class has left in the static
        // state.
        User.Trade = new();
        Open("UI_MENU_Trading", BuildingIdx.Trading);
        TellGate(merchantsLeft, [Caravan(1, 2, 10), Caravan(2, 3, 30), Caravan(3, 4, 20)], own);
    }

    /// <summary>
    /// Tells the gate its whole list, which replaces the one before. Tests call it again while a
    /// page or question is open, to see that the new numbers reach it. The player's own caravan is
    /// added only if there is one.
    /// </summary>
    void TellGate(int merchantsLeft, NetObject[] guests, NetObject? own = null)
    {
        var info = new NetObject
        {
            { "T1", new NetObject { { "T1", Level }, { "T2", merchantsLeft }, { "T3", 1 } } },
            { "T2", new NetArray(guests) },
        };
        if (own is not null)
            info.Add("T3", own);
        SMReceiveManager.GetInstance().netReciveTrade.ScTradeInfo(info);
        _game.Run(0.1);
        _city.AwaitLoading();
    }

    [Theory]
    [InlineData(6, "5", "40")] // the best first; the last merchant stays free
    [InlineData(10, "9", "60")]
    public void The_best_caravans_are_let_in_first(int merchantsLeft, string merchants, string profit)
    {
        // With 6 merchants, the caravan worth 30 takes 3 of them. The one worth 20 needs 4 and is
        // passed over, and the one worth 10 takes 2, which makes 5 merchants and 40 coins. With 10
        // merchants all three fit: 9 merchants and 60 coins.
        OpenGate(merchantsLeft);
        _game.Tap("LetAllIn");
        var question = _game.Find<TradeConfirmPopup>("TradeConfirmPopup");
        Assert.Equal((merchants, profit), (question._lbMerchantNeeded.Text, question._lbTradeProfit.Text));
        _game.Tap("Agree");
        Assert.Contains("Trade.RACCEPT", _city.Requests);
        Assert.False(_game.IsShown("TradeConfirmPopup"));
    }

    [Fact]
    public void A_question_about_caravans_follows_those_that_are_called_back()
    {
        OpenGate(merchantsLeft: 10);
        _game.Tap("LetAllIn");
        // The question is open already and must count again: without the third caravan, 2 + 3
        // merchants and 10 + 30 coins remain. The new list then makes it 11 + 33 = 44, and once
        // the last caravan is called back the question closes by itself.
        CallBack(3);
        var question = _game.Find<TradeConfirmPopup>("TradeConfirmPopup");
        Assert.Equal(("5", "40"), (question._lbMerchantNeeded.Text, question._lbTradeProfit.Text));
        TellGate(merchantsLeft: 10, [Caravan(1, 2, 11), Caravan(2, 3, 33)]); // the pottery has risen
        Assert.Equal("44", question._lbTradeProfit.Text);
        CallBack(1);
        CallBack(2);
        Assert.False(_game.IsShown("TradeConfirmPopup"));

        void CallBack(double caravan)
        {
            SMReceiveManager.GetInstance().netReciveTrade.ScTradeReceiveCancel(new() { { "T1", caravan } });
            _game.Run(0.1);
        }
    }

    [Theory]
    [InlineData(3, "UI_TRADE_CHOOSE")]
    [InlineData(0, "ERROR_NO_MERCHANT_FREE")]
    public void Nobody_is_asked_to_let_nobody_in(int merchantsLeft, string reason)
    {
        OpenGate(merchantsLeft);
        _game.Tap("LetAllIn");
        Assert.False(_game.IsShown("TradeConfirmPopup"));
        Assert.Contains(reason, _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_caravan_goes_to_who_was_chosen_at_the_gate()
    {
        OpenGate(merchantsLeft: 6);
        Assert.False(_game.IsShown("Partner"));
        // Guest 2 stands in the first row, since that caravan brings the most.
        _game.Tap("Trade0/Right");
        Assert.Contains("Guest 2", _game.TextOf("Partner"), StringComparison.Ordinal);

        // The list is replaced while guest 2 is chosen. The choice must survive this and show the
        // new profit of 31, and sending must still work.
        TellGate(merchantsLeft: 6, [Caravan(2, 3, 31)]); // the pottery has risen
        Assert.Contains("31", _game.TextOf("Partner"), StringComparison.Ordinal);
        _game.Tap("SendBtn");
        Assert.Contains("Trade.SEND", _city.Requests);
    }

    [Fact]
    public void A_caravan_on_the_road_stays_in_view_and_gold_opens_the_gate_to_it()
    {
        OpenGate(merchantsLeft: 6, Caravan(7, 1, 50));
        // The player's own caravan takes the first row, before those that wait at the gate.
        _game.Tap("Trade0/Right");
        Assert.Contains("Guest 7", _game.TextOf("Partner"), StringComparison.Ordinal);
        _game.Tap("ForceBtn");
        _game.Tap("Pay");
        Assert.Contains("Trade.FORCETRADE", _city.Requests);
    }

    [Theory]
    [InlineData("LetIn", "Trade.RACCEPT")]
    [InlineData("SendAway", "Trade.RREFUSE")]
    public void Each_caravan_has_its_own_answer(string button, string request)
    {
        OpenGate(merchantsLeft: 6);
        _game.Tap($"Trade1/Left/{button}");
        Assert.Contains(request, _city.Requests);
    }

    [Fact]
    public void Who_has_gone_is_no_longer_at_the_gate()
    {
        OpenGate(merchantsLeft: 6);
        // A refusal carries a list of ids, whereas a caravan called back is named by a single one.
        // All three leave at once, so the gate must say that nobody is there, and letting all in
        // must ask nothing.
        SMReceiveManager.GetInstance().netReciveTrade.ScTradeReceiveRefuse(new() { { "T1", new[] { 1.0, 2.0, 3.0 } } });
        _game.Run(0.1);
        Assert.True(_game.IsShown("lb_TradeNobody"));
        _game.Tap("LetAllIn");
        Assert.False(_game.IsShown("TradeConfirmPopup"));
    }

    [Fact]
    public async Task Whoever_sees_a_caravan_come_needs_no_badge_for_it()
    {
        const string Caravans = "UI_MENU_Trading";
        var game = _city.Enter(player => player.Build(Level));
        VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Trading, Caravans, false, "");
        _city.AwaitAllAnswers();
        await using var sender = _city.Meet("Valens", player => player.Build(Level));
        await sender.AskAsync("TRADE_SEND", "Trade.SEND", new() { { "T1", User.Player.GetOwnerPlayerID() } });
        // Without this wait the last check would prove nothing, since there is no badge before the
        // caravan has arrived either.
        game.Await(() => User.Trade.GetReceiveDealerCount() > 0);
        _city.AwaitAllAnswers();
        Assert.False(User.HasNews(Caravans));
    }
}
