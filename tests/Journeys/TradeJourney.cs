/*
 * Follows a trader through caravans, the market, a promotion and a banquet, and checks the
 * client's figures after each deal. Other players are BareGame clients from city.Meet, which speak
 * to the server in raw commands and so play the far side of a trade. The steps of the first test
 * share one game and run in a fixed order. At its end Describe sums up the client's figures, the
 * client is restarted, and the same summary must come out of what the server has kept.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>A day of a steward who lives by trade.</summary>
[Trait("Category", "Journey")]
public sealed class TradeJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20, Title = 9;

    Headless _game = null!;

    static int Coin => User.Player.GetCoin();
    static VoGdPlayerTitle NextTitle => Tables.GetPlayerTitleData(Title + 1)!;

    [Fact]
    public async Task A_steward_trades_and_finds_everything_as_it_was_left()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player[AllResourceType.Coin] = 20_000;
            player[AllResourceType.Food] = 1_000;
            player[AllResourceType.Exploit] = 10_000;
            player.Loyalty = 80;
            player.Title = Title;
            // One point of fame is missing for the next title, so that a single donation in
            // BePromoted is enough.
            player[AllResourceType.Fame] = NextTitle.Fame - 1;
        });
        await AnswerACaravan();
        await BuyCheapAndSellDear();
        BePromoted();
        GiveABanquet();

        var before = Describe();
        city.Restart();
        // The market is opened and its answers are awaited before the second summary, so the
        // figures compared are those of a client that has settled.
        Open(BuildingIdx.Market, "UI_MENU_MARKET");
        Assert.Equal(before, Describe());
    }

    [Fact]
    public async Task Whoever_has_left_the_trading_post_reads_that_his_caravan_was_turned_away()
    {
        _game = city.Enter(player => player.Build(Level));
        await using var drusus = city.Meet("Drusus", player =>
        {
            player.Build(Level);
            player.Country = 1;
        });
        // The caravan is sent without opening the trading page, so the refusal has to reach the
        // player through the ticker.
        SMSendManager.GetInstance().SendTrade.CsTradeSend(drusus.Player);
        Confirm(); // it is on its way
        // The number of the caravan is T1 within the object T1, and goes back to the server inside
        // an array.
        var caravan = (await drusus.HearAsync("TRADE_RECEIVE")).Body.GetObject("T1");
        await drusus.AskAsync("TRADE_RREFUSE", "Trade.RREFUSE", new() { { "T1", new[] { caravan.GetDouble("T1") } } });
        var ticker = _game.Find<VUIScreenMessage>("Ticker");
        _game.Await(() => ticker.MainMessage.Text == "UI_TRADE_REFUSE");
    }

    /// <summary>What the day has changed.</summary>
    static string Describe() =>
        $"{Coin} coins, {User.Player.GetFood()} food, {User.Player.GetTradeValue()} traded, {User.Trade.GetTrade().ReceiveCount} merchants and {User.Trade.GetSendCount()} caravans left, "
        + $"title {User.Player.GetEPlayerTitleID()} with {User.Player.GetFame()} fame, {User.Player.GetExploit()} exploits, {User.Player.GetCityLoyalty()} loyalty after {User.Player.GetDayBanquetCount()} banquet";

    void Open(BuildingIdx building, string tab)
    {
        VMLargePopup.Instance!.OpenTap((int)building, tab, false, "");
        _game.Run(0.1);
        city.AwaitAllAnswers();
    }

    /// <summary>Reads the message that comes.</summary>
    void Confirm()
    {
        // The message depends on an answer from the server, so it is awaited and not expected at
        // once.
        _game.Await(() => _game.IsShown("Answers/Okbtn"));
        city.Tap("Answers/Okbtn");
    }

    async Task AnswerACaravan()
    {
        await using var valens = city.Meet("Valens", player =>
        {
            player.Build(Level);
            player.Country = 1;
        });
        await valens.AskAsync("TRADE_SEND", "Trade.SEND", new() { { "T1", User.Player.GetOwnerPlayerID() } });
        Open(BuildingIdx.Trading, "UI_MENU_Trading");
        city.Tap("Trade0/Left");
        city.Tap("SendBtn");
        Confirm(); // it is on its way

        // Coins are noted after the caravan has left and before Valens accepts, so that the
        // difference holds nothing but profits.
        var start = Coin;
        var profit = User.Trade.GetSendDeler()!.TradeProfit;
        var caravan = (await valens.HearAsync("TRADE_RECEIVE")).Body.GetObject("T1");
        await valens.AskAsync("TRADE_RACCEPT", "Trade.RACCEPT", new() { { "T1", new[] { caravan.GetDouble("T1") } } });
        Confirm();
        Assert.Equal(start + profit, Coin);

        city.Tap("LetIn");
        Confirm();
        // Both directions pay alike: from 20,000 coins with a profit of 300, the accepted caravan
        // leads to 20,300 and the merchant let in to 20,600. No merchant may be left waiting then.
        Assert.Equal((start + 2 * profit, 0), (Coin, User.Trade.GetReceiveDealerCount()));
    }

    async Task BuyCheapAndSellDear()
    {
        var coin = Coin;
        var food = User.Player.GetFood();
        // Food is bought at 0.6 and sold at 1.6, so the two deals together must leave more coins
        // than before.
        await DealAsync(0.6, "Buy");
        Assert.True(User.Player.GetFood() > food);
        city.Pass(TimeSpan.FromMinutes(30));
        await DealAsync(1.6, "Sell");
        Assert.True(Coin > coin);
    }

    /// <summary>Drags the knob to the middle and agrees, at a price of the test's own.</summary>
    async Task DealAsync(double price, string side)
    {
        // The price is set on the server before the page opens, because the page shows what it is
        // told on opening; 0.6 is then read as 0.60.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            var town = city.Server.Server.World.Touch(Market.Visit(city.Server.Server.World, player.City));
            town.FoodPrice = price;
        });
        Open(BuildingIdx.Market, "UI_MENU_MARKET");
        Assert.Equal($"{price:N2}", _game.Find<MarketTab>("VMLargePopup")._lbCurrentPrice.Text);
        city.Tap($"{side}/Share");
        city.Tap($"{side}/Agree");
    }

    /// <summary>A gift to the city is just enough for the next title, which is paid at once.</summary>
    void BePromoted()
    {
        Open(BuildingIdx.Cityhall, "UI_PROMOTION_TITLE_PROMOTION");
        city.Tap("DonationBtn");
        _game.Await(() => _game.IsShown("PromotionMsgPopup"));
        city.Tap("BtnOkay");
        // Coins are read only now, after the donation, so that its cost does not blur the pay of
        // the new title.
        var coin = Coin;
        city.Tap("PromotionBonusBtn");
        _game.Await(() => Coin == coin + NextTitle.Pay);
    }

    void GiveABanquet()
    {
        Open(BuildingIdx.Opera, "");
        var loyalty = User.Player.GetCityLoyalty();
        city.Tap("BanquetBtn");
        _game.Await(() => User.Player.GetCityLoyalty() > loyalty);
    }
}
