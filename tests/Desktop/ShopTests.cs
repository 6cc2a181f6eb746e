/*
 * Tries out the shop and the battle passes of a running game by tapping their buttons and reading
 * what is shown. The constructor enters the city with a known purse and opens the shop, so each
 * test begins in front of it; some then enter again to start from the city or with another player.
 * Press and Buy tap a product's card, Open changes the shelf, and the server can be held to decide
 * when its answers arrive. The city is shared by the tests of the class, which is why each one
 * enters anew.
 */
namespace Tamberlow.Desktop.Tests;

public sealed class ShopTests : IClassFixture<CityGame>
{
    readonly CityGame _city;
    readonly Headless _game;

    /// <summary>
    /// Runs again before each test. The 250 points are the purse from which the sums in the tests
    /// are reckoned.
    /// </summary>
    public ShopTests(CityGame city)
    {
        _city = city;
        _game = city.Enter(player =>
        {
            player.Build(12);
            player[AllResourceType.Point] = 250;
            player.Beaten.Add(Tables.GetBattleBosses()[0].FrontEBattleArmyID);
        });
        city.Tap("VBtnShop");
    }

    /// <summary>
    /// Looked up at each use, so it finds the popup as it is at that moment.
    /// </summary>
    VShoppingPopup Shop => _game.Find<VShoppingPopup>("VShoppingPopup");

    /// <summary>
    /// Gives null if no card shows the product, in spite of the exclamation mark, and the tests for
    /// missing goods rely on that. Cards without Info are passed over.
    /// </summary>
    ProductButton Card(string product) => Shop.Object.GetAllBelow<ProductButton>().Find(card => card.Info?.productid == product)!;

    /// <summary>
    /// Presses the card and waits for answers, but does not answer a question that may open; that
    /// is left to the test. A product without a card ends in an exception.
    /// </summary>
    void Press(string product)
    {
        _game.Tap(Card(product).btnPurchase.Object);
        _city.AwaitAllAnswers();
    }

    void Open(VShoppingPopup.Category category) => _city.Tap($"Entries/btn{(int)category}");

    [Fact]
    public void The_best_chest_can_be_bought_at_the_window_and_then_makes_room()
    {
        Press("chest_ferro");
        Assert.Contains("LV.65", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal); // a small city has to wait for what lies in it
        _city.Tap("Answers/Okbtn");
        // The chest has taken the whole 250 and left two pieces of item 2008.
        Assert.Equal((0, 2), (User.Player.GetPoint(), User.Item.GetCount(2008)));
        Assert.Null(Card("chest_ferro"));
        Assert.Equal(5, Shop.Object.GetAllBelow<ProductButton>().Count(card => card.Object.ActiveInHierarchy)); // the next best stands there
        _game.Back(); // the gains
        Open(VShoppingPopup.Category.Chest);
        // On its own shelf the card is still there, unlike at the window, but it can no longer be
        // bought.
        Assert.False(Card("chest_ferro").CanBuy);
    }

    [Fact]
    public void Whoever_is_told_to_try_again_pays_once()
    {
        Open(VShoppingPopup.Category.Item);
        _city.AwaitAnswers(); // a late one would end the wait for the next
        // While the server is held the first purchase gets no answer, so the player can press a
        // second time. Both are let go together at the end of the block.
        using (_city.Server.Hold())
        {
            Buy();
            // Sixteen seconds are long enough for the game to stop waiting and show a message with
            // an Okbtn.
            _game.Run(16); // the game gives up
            _game.Tap("Okbtn");
            Buy();
        }
        _city.AwaitAllAnswers();
        // One purse_12 costs 30, so 250 becomes 220; paid twice it would be 190.
        Assert.Equal(220, User.Player.GetPoint());
    }

    [Fact]
    public void Nobody_can_buy_again_because_news_comes_before_the_answer()
    {
        const string News = "PLAYER_NOTI_INFO";
        Open(VShoppingPopup.Category.Item);
        // Two holds are needed: the first keeps back the news, the second, taken later, keeps back
        // the answer to the purchase. Ending the first lets the news overtake the answer.
        var untilNews = _city.Server.Hold();
        // The task is not awaited, since the server is held at this point and the news is meant to
        // wait.
        _ = _city.Server.ChangeAsync(User.Player.GetNickName(), player => _city.Server.Server.World.Tell(player, News, new() { { "NOTI", 1 } }));
        using (_city.Server.Hold())
        {
            Buy();
            untilNews.Dispose();
            _game.Await(() => SMReceiveManager.GetInstance().cmd == News);
            // The overlay must outlast the news, for it is what keeps the player from pressing
            // again before the real answer.
            Assert.True(_game.IsShown("VMLoading/Overlay"));
        }
        _city.AwaitAllAnswers();
        Assert.False(_game.IsShown("VMLoading/Overlay"));
    }

    /// <summary>
    /// Asks for purse_12 and confirms, with half a second for the question to appear. It does not
    /// wait for answers, so it can be used while the server is held.
    /// </summary>
    void Buy()
    {
        _game.Tap(Card("purse_12").btnPurchase.Object);
        _game.Run(0.5);
        _game.Tap("Answers/Okbtn");
    }

    [Fact]
    public void What_raiders_take_meanwhile_is_missing_in_the_purse()
    {
        Shop.SelectButton((int)VShoppingPopup.Category.UI_SHOP_P2ESHOP);
        User.Player.UpdateCoin(7);
        User.Player.UpdateP2EPoint(5);
        // The five points stand in two places, in the head of the shop and in the open panel, and
        // both must follow the update.
        Assert.Equal(("7", "5", "5"), (Shop.lbCoinRemain.Text, Shop.lbP2EPointRemain.Text, Shop.Object.GetBelow<ShopP2EPurchasePanel>()!._lbOwned.Text));
    }

    [Fact]
    public async Task Whoever_looks_around_while_the_city_grows_is_offered_what_it_may_buy_now()
    {
        const int Larger = 19;
        Open(VShoppingPopup.Category.Package);
        Assert.Null(Card("shrine_pack"));
        // The city hall starts to grow on the server, and two seconds are then passed there to
        // finish it. The shop stays open meanwhile and has to add the card by itself.
        await _city.Server.ChangeAsync(User.Player.GetNickName(),
            player => player.Start(_city.Server.Server.World, WaittingTimeType.Build, 1, (int)BuildingIdx.Cityhall, Larger));
        await _city.Server.PassAsync(TimeSpan.FromSeconds(2));
        _city.AwaitAllAnswers();
        Assert.NotNull(Card("shrine_pack"));
    }

    [Fact]
    public void A_shelf_that_comes_while_somebody_reads_the_news_is_there_afterwards()
    {
        const int Village = 1, City = 12;
        var shelf = $"Entries/btn{(int)VShoppingPopup.Category.EventPopup}";
        // The level is set in the game's own data, without the server, to hide the shelf and later
        // bring it back.
        User.Player._player.Level = Village;
        Shop.RefreshButtons();
        Assert.False(_game.IsShown(shelf));
        var news = BasePopup.CreatePopup("Popup/PromotionMsgPopup");
        BasePopup.OpenPopupQueued(news);
        User.Player._player.Level = City;
        // The update arrives while the news lies over the shop, and the shelf is expected only
        // after the news is closed and the game has run on.
        NetworkEventDispatcher.GetInstance().ScShopItemUpdateAction();
        news.ClosePopup(false);
        _game.Run(0.1);
        Assert.True(_game.IsShown(shelf));
    }

    [Fact]
    public void A_package_at_the_window_leads_to_its_shelf()
    {
        Press("founders_pack");
        Assert.NotNull(Shop.Object.GetBelow<ShopPackagePurchasePanel>());
        Assert.Null(Shop.Object.GetBelow<ShopFeaturedPurchasePanel>());
        // The first press has led from the window to the shelf of packages; this one, on the card
        // there, opens the question that is then declined.
        Press("founders_pack");
        _city.Tap("Answers/CancelBtn");
        Assert.DoesNotContain("Point.BUYITEM", _city.Requests);
    }

    [Fact]
    public void What_is_too_dear_is_not_asked_for_and_no_way_leads_to_money()
    {
        Open(VShoppingPopup.Category.Monthly);
        Press("monthly_feast");
        _city.Tap("Answers/Okbtn");
        // Even after Ok no purchase is sent, so it is the game itself that stops what the purse
        // cannot pay.
        Assert.DoesNotContain("Point.BUYITEM", _city.Requests);
        Assert.True(_game.IsShown("VShoppingPopup"));
        Assert.False(_game.IsShown($"Entries/btn{(int)VShoppingPopup.Category.Resource}"));
    }

    [Fact]
    public void The_last_gifts_of_a_season_can_be_taken_and_stay_in_their_rows()
    {
        // The player gets the points of the last free reward and the step before it. If that were
        // step 30, PassSteps[0] would be 29, and one gift would be left to take.
        var last = Tables.GetBattlePassRewards(1).Last(reward => reward.PassType == 1);
        var game = _city.Enter(player =>
        {
            player.Build(12);
            player[AllResourceType.PassPoint] = last.PassPoint;
            player.PassSteps[0] = last.RewardStep - 1;
        });
        _city.Tap("VBtnPass");
        // The gifts are fetched before the second entry but their Info is read in the last line,
        // so a gift that moved to another row would show there.
        var column = game.Find("Monthly30").GetAllBelow<ShopBtnBattlePass>();
        _city.Tap("Monthly30/btnBattlePassReward1");
        _city.Enter();
        _city.Tap("VBtnPass");
        Assert.Equal(last.RewardStep, User.Player.freePassRewarded);
        Assert.Equal([1, 2, 3], column.Select(gift => gift.Info?.PassType));
    }

    [Fact]
    public void Who_comes_from_the_raids_sees_their_pass()
    {
        _city.Enter();
        VMFullsizePopup.Instance!.OpenLargePopup((int)Enums.TabIdx.TeamJoinTap);
        _city.AwaitAllAnswers();
        _city.Tap("btnBuyPass");
        Press("raid_pass");
        Assert.True(_game.IsShown("Answers/Okbtn"));
    }

    [Fact]
    public void The_way_back_from_what_the_passes_give_leads_to_their_rewards()
    {
        _city.Enter();
        _city.Tap("VBtnPass");
        // From the city the pass offers a way to the shop; opened from the shop, as at the end of
        // this test, it does not.
        Assert.True(_game.Find<BattlePassPopup>("BattlePassPopup").btnShop.Object.ActiveSelf);
        _game.Tap("btnChangeMenu");
        _game.Back();
        Assert.True(_game.IsShown("BattlePassPopup/Road"));
        _game.Back();
        Assert.False(_game.IsShown("BattlePassPopup"));

        VMController.GetInstance()!.ShowShopPopup((int)VShoppingPopup.Category.BattlePass, false);
        _city.Tap("btnProgress");
        Assert.False(_game.Find<BattlePassPopup>("BattlePassPopup").btnShop.Object.ActiveSelf); // one is there
    }

    [Fact]
    public void A_pass_that_news_has_put_aside_comes_back_filled()
    {
        _city.Enter();
        // Ok on this message opens the pass, and the promotion then comes over it. Going back must
        // bring up the pass with its rewards, not an empty frame.
        VMController.GetInstance()!.OnMsgPopOpenEvent(0, "Rewards are waiting.", "", () => BattlePassPopup.OpenPopup(isProgress: true), null, []);
        PromotionMsgPopup.OpenPopupConditionally(); // waits for the answer
        _city.Tap("Okbtn");
        _game.Back();
        Assert.True(_game.IsShown("AdsFree0/btnBattlePassReward1"));
    }

    [Fact]
    public void Whoever_reads_in_a_pass_finds_his_place_again_behind_news()
    {
        _city.Enter();
        _city.Tap("VBtnPass");
        var road = _game.Find<BattlePassPopup>("BattlePassPopup").dragList._drag.Object;
        _game.Drag(_game.Find("AdsFree0/btnBattlePassReward1"), -600, 0);
        // A second passes before the place is noted, so that the road has come to rest; the
        // comparison below is exact.
        _game.Run(1);
        var place = road.Position;
        PromotionMsgPopup.OpenPopupConditionally();
        Assert.False(_game.IsShown("BattlePassPopup"));
        _game.Back();
        Assert.True(_game.IsShown("BattlePassPopup"));
        Assert.Equal(place, road.Position);
    }

    [Fact]
    public void What_lasts_for_a_month_says_how_long_it_still_does()
    {
        Open(VShoppingPopup.Category.Monthly);
        Press("monthly_bread");
        _city.Tap("Answers/Okbtn");
        _city.Tap("Answers/Okbtn"); // thanks
        // The bread costs 200 of the 250 points, 29 days are left to run, and it cannot be bought
        // again meanwhile.
        Assert.Equal((50, 29, false), (User.Player.GetPoint(), User.Player.LoginBonusType1, Card("monthly_bread").CanBuy));
    }

    [Fact]
    public void The_shop_has_music_of_its_own_until_it_is_left()
    {
        Assert.Equal(AudioManager.BGM_SOUND.SHOP, AudioManager.GetCurrentBGM());
        Open(VShoppingPopup.Category.Item);
        // One step back leaves the shop altogether, even from another shelf than the first.
        _game.Back();
        _game.Run(0.2);
        Assert.Equal((AudioManager.BGM_SOUND.CITY, false), (AudioManager.GetCurrentBGM(), _game.IsShown("VShoppingPopup")));
    }

    [Fact]
    public void News_that_leads_from_the_shop_to_a_building_leaves_the_shop()
    {
        // The popup is not open yet, so the search has to include inactive objects.
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
        news.Initialize([Tables.GetBuilding((int)BuildingIdx.Bank)!], []);
        BasePopup.OpenPopupQueued(news);
        _city.Tap("NewFeaturePopup/HorizontalGroup/One/Go");
        Assert.True(VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Bank));
        Assert.Equal((AudioManager.BGM_SOUND.CITY, false), (AudioManager.GetCurrentBGM(), _game.IsShown("VShoppingPopup")));
    }
}
