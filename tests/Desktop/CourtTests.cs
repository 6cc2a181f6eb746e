/*
 * Plays the pages for titles, banquets, merchants and relics through their buttons, and compares
 * what the client shows with its tables and user data. Most tests describe a player to the server
 * and go through Open, which brings up a building's page and waits until it has been filled.
 * Amounts are chosen close to a limit, so that a single tap crosses it or is refused. Waiting for
 * answers matters throughout, because the client's data changes only when they arrive.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>A steward's honours, banquets and merchants, played by touch with a server.</summary>
public sealed class CourtTests(CityGame city) : IClassFixture<CityGame>
{
    const string Titles = "UI_PROMOTION_TITLE_PROMOTION";

    /// <summary>
    /// Opens the given tab of a building for a player of level 20. It returns only after loading
    /// and outstanding answers are done, so a test can tap at once.
    /// </summary>
    Headless Open(BuildingIdx building, string tab, Action<Server.Player> given)
    {
        var game = city.Enter(player =>
        {
            // Comes before the test's own gifts, so that those can replace what building up has
            // set.
            player.Build(20);
            given(player);
        });
        VMLargePopup.Instance!.OpenTap((int)building, tab, false, "");
        game.Run(0.1);
        city.AwaitLoading();
        city.AwaitAnswers();
        return game;
    }

    [Fact]
    public void A_gift_to_the_city_brings_the_next_title_which_pays_better()
    {
        var next = Tables.GetPlayerTitleData(10)!;
        var game = Open(BuildingIdx.Cityhall, Titles, player =>
        {
            player.Title = 9;
            // One short of the tenth title, so the first donation reaches it.
            player[AllResourceType.Fame] = next.Fame - 1;
            player[AllResourceType.Exploit] = 10_000;
            // With an empty purse, the coins after taking the pay are exactly the pay of the new
            // title.
            player[AllResourceType.Coin] = 0;
        });
        // The notification is set by hand. It must stay unread after the promotion, since the pay
        // is still to be taken, and be reported as read once it has been.
        User.buildingUiNotification = [Titles];
        game.Tap("BtnInfoNextTitle");
        Assert.Equal($"{next.HeroCount}", game.TextOf("PromotionCurrentBenefitPopup/Rows/Heroes/Next"));
        game.Back();

        game.Tap("DonationBtn");
        game.Await(() => User.Player.GetEPlayerTitleID() == 10);
        game.Run(0.1);
        Assert.DoesNotContain("Player.READ_BUILDING_NOTI", city.Requests);
        Assert.True(game.IsShown("PromotionMsgPopup")); // the fame has flown into the bar, without a window
        Assert.False(game.IsShown("BtnPromote")); // the titles are open already
        game.Tap("BtnOkay");

        game.Tap("PromotionBonusBtn");
        game.Await(() => User.Player.GetCoin() == next.Pay);
        Assert.Contains("Player.READ_BUILDING_NOTI", city.Requests); // nothing is left to do here until tomorrow
        city.Pass(TimeSpan.FromDays(1));
        Assert.True(User.Player.GetIsReceivePay());
    }

    /// <summary>
    /// Two ways to be stopped. At title 9 there is a next title but too little to give, so a
    /// message explains the refusal; at 20 there is none, and the tap does nothing visible. In both
    /// cases no donation may reach the server.
    /// </summary>
    [Theory]
    [InlineData(9, true, "ERROR_210001")]
    [InlineData(20, false, "")] // no city knows a higher title
    public void The_highest_title_and_an_empty_purse_end_the_gifts(int title, bool isThereMore, string refusal)
    {
        // One less exploit than a donation costs at level 20, the level that Open builds.
        var game = Open(BuildingIdx.Cityhall, Titles, player => (player.Title, player[AllResourceType.Fame], player[AllResourceType.Exploit]) =
            (title, Tables.GetPlayerTitleData(title)!.Fame, Tables.GetTrainingNeedRes(20)!.DonationExploit - 1));
        Assert.Equal((isThereMore, isThereMore), (game.IsShown("BtnInfoNextTitle"), game.Find<UILabelButton>("DonationBtn").Selected));
        game.Tap("DonationBtn");
        game.Run(0.1);
        Assert.Equal(refusal.Length > 0, game.IsShown("VMMsgPopup"));
        if (refusal.Length > 0)
            Assert.Contains(L10N.GetLang(refusal), game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        Assert.DoesNotContain("Promotion.DONATION", city.Requests);
    }

    [Fact]
    public void Banquets_cost_what_is_written_and_end_with_the_day_or_with_all_hearts_won()
    {
        var game = Open(BuildingIdx.Opera, "", player => (player.Loyalty, player[AllResourceType.Exploit]) = (50, 1_000));
        game.Tap("btnCounterUp");
        // One tap on the counter has raised it to two banquets, so the price is asked for two,
        // with none given yet today.
        var price = Tables.GetTaxTableData().GetPriceOfBanquets(User.Player.GetLevel(), given: 0, count: 2);
        Assert.Equal($"{price}", game.TextOf("BanquetCost/Amount/Text"));
        game.Tap("BanquetBtn");
        game.Await(() => User.Player.GetDayBanquetCount() == 2);
        // Two of the day's three banquets are used, which leaves \"1 / 3\".
        Assert.Equal((1_000 - price, "1 / 3"), (User.Player.GetExploit(), game.TextOf("Today/Left")));
        // From 50, two banquets must bring between two and four hearts together.
        Assert.InRange(User.Player.GetCityLoyalty(), 52, 54);
        Assert.True(game.IsShown("Feast"));
        game.Run(12);
        Assert.False(game.IsShown("Feast"));

        city.Pass(TimeSpan.FromDays(1));
        Assert.Equal(0, User.Player.GetDayBanquetCount());
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Opera, "", false, "");
        // Loyalty is changed in the client alone, and the event is raised by hand so that the page
        // counts again. At 99 one banquet is the limit; at 100 the counter falls to 0 and the
        // button is disabled.
        User.Player.UpdateCityLoyalty(99);
        NetworkEventDispatcher.GetInstance().ScBuyPublicOpinionAction();
        Assert.Equal(1, game.Find<UICounterWithButtons>("Counter").GetLimit()); // nobody pays for more hearts than there are
        User.Player.UpdateCityLoyalty(100);
        NetworkEventDispatcher.GetInstance().ScBuyPublicOpinionAction();
        Assert.Equal((0, false, L10N.GetLang("UI_GENERAL_TEXT_MAX")),
            (game.Find<UICounterWithButtons>("Counter").count, game.Find<UILabelButton>("BanquetBtn").isEnabled, game.TextOf("BanquetBtn")));
    }

    [Fact]
    public async Task A_merchant_brings_a_piece_that_can_be_sold_and_crews_rest_after_the_fourth_voyage()
    {
        const int Trade = 2, Pedlar = 1, Master = 4;
        var game = Open(BuildingIdx.Trading, "UI_MENU_Merchant", player =>
        {
            player[AllResourceType.Coin] = 20_000;
            player[AllResourceType.Point] = 100;
            // The quay has two ranks to choose from, and its time ends 7,200,000 milliseconds, or
            // two hours, from the server's present.
            player.Quay = new() { Trade = Trade, Ranks = [Pedlar, Master], Until = city.Server.Server.World.Milliseconds + 7_200_000 };
        });
        Assert.DoesNotContain(game.Find("Quay").GetAllBelow<SpriteAnimation>(), figure => figure.Enabled); // nobody walks on the spot
        game.Tap("SendBtn"); // the best one is chosen at first
        game.Await(() => game.IsShown("SellBtn"));
        Assert.Empty(NetReciveItem.lastReceivedItem); // the next reward does not lead to it
        // The Master's price was taken, which shows who sailed, and that dealer cannot be chosen
        // again.
        Assert.Equal((20_000 - PriceOf(Master), false), (User.Player.GetCoin(), game.Find<VBtnDispatchDealer>("Dealer4").IsActive));
        var coins = User.Player.GetCoin();
        // Read before the sale, because the piece leaves the client's list with it.
        var price = Tables.GetPartItemData(User.Item.GetPartsItem().Last().EItemID)!.Price;
        game.Tap("SellBtn");
        game.Await(() => User.Player.GetCoin() == coins + price);
        Assert.False(game.IsShown("SellBtn"));

        // Three more voyages with the Pedlar make four with the Master's. Before the last one the
        // bag is made exactly full, so its find cannot be put in and there is nothing to sell:
        // SellBtn shows for voyages 1 and 2, but not for 3.
        for (var voyage = 1; voyage < 4; voyage++)
        {
            if (voyage == 3)
                await city.Server.ChangeAsync(User.Player.GetNickName(), player => player.InventorySize = player.BagCount);
            // Taken anew on each round, as every voyage is checked against the coins just before
            // it.
            coins = User.Player.GetCoin();
            game.Tap("SendBtn");
            game.Await(() => User.Player.GetCoin() == coins - PriceOf(Pedlar));
            Assert.Equal(voyage < 3, game.IsShown("SellBtn"));
        }
        game.Tap("ResourceListPopup/Okbtn"); // the last find had no room, and came by letter
        Assert.False(game.Find<UILabelButton>("SendBtn").isEnabled);
        game.Tap("RestBtn");
        game.Tap("VMMsgPopup/Contents/Answers/Okbtn");
        // Two hours are 120 minutes, at half a piece each 60, and 100 - 60 leaves 40.
        game.Await(() => User.Player.GetPoint() == 40); // half a piece of gold a minute
        Assert.True(game.Find<UILabelButton>("SendBtn").isEnabled);

        static int PriceOf(int rank) => Tables.GetDispatchDealer(Trade, rank, User.Player.GetLevel()).NeedCoin;
    }

    [Fact]
    public void Where_a_partner_keeps_wallets_laurels_become_relics_as_many_as_the_week_allows()
    {
        // Set before the page opens, so that it offers the link to a wallet. The setting is static
        // and would reach other tests, hence the finally block.
        Config.WalletURL = "https://wallet.example";
        try
        {
            var game = Open(BuildingIdx.Bank, "UI_MENU_RELICS", player => (player[AllResourceType.NFTPoint], player[AllResourceType.Coin]) = (2_500, 250_000));
            Assert.False(game.IsShown("btnExchange")); // first a wallet
            game.Tap("btnLinkAccount");
            // Tapping without a code brings only a message, which has to be closed before the code
            // is typed.
            game.Await(() => game.IsShown("VMMsgPopup"));
            game.Back();
            game.Find<InputField>("Code").Text = "7f3a-octavia";
            game.Tap("btnLinkAccount");
            game.Await(() => game.IsShown("btnExchange"));
            city.AwaitAnswers();
            game.Tap("btnExchange");
            game.Tap("VMMsgPopup/Contents/Answers/Okbtn");
            game.Await(() => User.Player.GetExchangeNFTPoint() == 1_000);
            // The week allows 1,000 points. They became 100 relics for 100,000 coins, so each took
            // 10 points and 1,000 coins.
            Assert.Equal((1_500, 150_000, "100"), (User.Player.GetP2EPoint(), User.Player.GetCoin(), game.TextOf("OwnRelics")));
            // Points and coins are left for more, so it is the week's limit that holds the button
            // back.
            Assert.False(game.Find<UILabelButton>("btnExchange").Selected); // until the week is over

            city.Restart();
            // After the restart the code, the points and the week's count must come back from the
            // server.
            Assert.Equal(("7f3a-octavia", 1_500, 1_000), (User.Player.LinkedCodes[0], User.Player.GetP2EPoint(), User.Player.GetExchangeNFTPoint()));
        }
        finally
        {
            Config.WalletURL = "";
        }
    }

    [Theory]
    [InlineData(4, false)] // the city hall has no page of titles yet
    [InlineData(5, true)]
    public async Task News_of_a_title_leads_to_it_as_soon_as_there_is_a_way(int level, bool isWayOpen)
    {
        var game = city.Enter(player => player.Build(level));
        // The fame is changed on the server while the game is running, so the title reaches the
        // client as news and not through a donation.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => player[AllResourceType.Fame] = Tables.GetPlayerTitleData(2)!.Fame);
        city.AwaitAnswers();
        game.Await(() => game.IsShown("PromotionMsgPopup"));
        Assert.Equal(isWayOpen, game.IsShown("BtnPromote"));
        // BtnPromote is there only from level 5 on; at level 4 the window is closed with BtnOkay,
        // and the titles must stay shut.
        game.Tap(isWayOpen ? "BtnPromote" : "BtnOkay");
        game.Run(0.1);
        Assert.Equal(isWayOpen, VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Cityhall, Titles));
    }

    [Theory]
    [InlineData(ScType.City)]
    [InlineData(ScType.Local)]
    public void A_title_that_a_mission_brings_is_celebrated_once_its_rewards_were_read(ScType screen)
    {
        var game = city.Enter(player =>
        {
            player.Build(15);
            player.Country = 1;
            player.Did(Server.Deed.TaxesCollected, 50);
            // Title 1 with one fame too few for title 2, so the reward of the mission finished by
            // the taxes brings the promotion.
            player.Title = 1;
            player[AllResourceType.Fame] = Tables.GetPlayerTitleData(2)!.Fame - 1;
        });
        VUIBottomLeft.GoTo(screen);
        city.AwaitAllAnswers();
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
        city.AwaitAllAnswers();
        var missions = game.Find<VMissionTap>("VMissionTap(Clone)")._dragListTab.GetButtons().Cast<DragQuestButton>();
        // First throws if no mission is ready for its reward, so a wrong preparation fails here.
        game.Tap(missions.First(mission => mission.ButtonStatus == DragQuestButton.QuestButtonStatus.REWARD)._btnAcceptReward.Object);
        city.AwaitAllAnswers();
        // The title has to wait behind the window of rewards, and appears only after Enter has
        // closed that.
        Assert.False(game.IsShown("PromotionMsgPopup"));
        game.PressKey(Key.Enter);
        game.Run(0.1);
        Assert.True(game.IsShown("PromotionMsgPopup"));
    }
}
