/*
 * Walks one prepared player through the shop, the offers, the passes, the missions, the season's
 * event, the wheel and the daily gifts, then restarts and checks that nothing was lost. The steps
 * are methods that share _game and one purse, and most of them assert exact balances. Their order
 * is therefore part of the test: gold goes from 500 to 200 for the pass, to 180 for the
 * hourglasses and to 100 for the offer. A new step that spends or earns must be fitted into that
 * chain.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>What there is to do and to buy on a day in the market street.</summary>
[Trait("Category", "Journey")]
public sealed partial class MarketStreetJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20, Hourglass = 1005;

    Headless _game = null!;

    [Fact]
    public void A_steward_walks_down_the_market_street()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player[AllResourceType.Point] = 500;
            player[AllResourceType.NFTPoint] = 100;
            player[AllResourceType.PassPoint] = 250;
            player.Did(Deed.TaxesCollected, 5);
            // Coins of all four seasons are given, so the test works whichever event is running.
            for (var season = 1; season <= 4; season++)
                player.Give(AllResourceType.NormalItem, Tables.GetSeasonEvent(season)!.Coin, 100);
        });
        BuyAPass();
        BuyForGold();
        BuyForLaurels();
        TakeAnOffer();
        TakeFromThePasses();
        FinishMissions();
        GoToTheEvent();
        Spin();
        ComeOnTwoMornings();

        // Taken after the last step, when the client has all the day's changes. The restart then
        // has to bring the same text back.
        var before = Describe();
        city.Restart();
        Assert.Equal(before, Describe());
    }

    static VoGdSeasonEvent Running => DaoUdEventBanner.GetSeasonEvent()!;

    /// <summary>What the day has changed.</summary>
    static string Describe() =>
        $"{User.Player.GetPoint()} gold, {User.Player.p2ePoint} laurels, {User.Item.GetCount(Hourglass)} hourglasses, {User.Player.GetAwakeningCount_A()} insignia, "
        + $"{User.Quest.GetCombinedQuestList().Count(quest => quest.isClaimed)} missions, {Enumerable.Range(1, 4).Sum(season => User.Item.GetCount(Tables.GetSeasonEvent(season)!.Coin))} coins of events, {User.Player.GetOffering()} turns, "
        + $"steps {User.Player.freePassRewarded} and {User.Player.korvantPassRewarded} of the passes";

    /// <summary>Opens a shelf by its place in the column.</summary>
    void OpenShelf(VShoppingPopup.Category category)
    {
        // With the window already open only the shelf is changed.
        if (!_game.IsShown("VShoppingPopup"))
            city.Tap("VBtnShop");
        // The button's name ends in the category's number, so renumbering the enum without the
        // buttons would open another shelf.
        city.Tap($"Entries/btn{(int)category}");
    }

    /// <summary>Presses a product's price and agrees.</summary>
    void Buy(string product)
    {
        // Looks only among the cards in the shop's window, so the right shelf must be open first.
        // A product that is not there gives null, and the next line fails.
        var card = _game.Find<VShoppingPopup>("VShoppingPopup").Object.GetAllBelow<ProductButton>().Find(card => card.Info?.productid == product)!;
        _game.Tap(card.btnPurchase.Object);
        city.Tap("Answers/Okbtn");
    }

    void BuyForGold()
    {
        OpenShelf(VShoppingPopup.Category.Item);
        Buy("hourglass_builder");
        // 20 of the 200 gold left after the pass have bought 25 hourglasses.
        Assert.Equal((180, 25), (User.Player.GetPoint(), User.Item.GetCount(Hourglass)));
        city.Enter();
    }

    void BuyForLaurels()
    {
        OpenShelf(VShoppingPopup.Category.UI_SHOP_P2ESHOP);
        Buy("laurel_insignia");
        // 80 of the 100 laurels given at the start are spent here.
        Assert.Equal((20, 20), (User.Player.p2ePoint, User.Player.GetAwakeningCount_A()));
        city.Enter();
    }

    /// <summary>The new level's offer has a button of its own, which goes with it.</summary>
    void TakeAnOffer()
    {
        city.Tap("VBtnPackage");
        _game.Tap("ShopLimitPurchasePanel/Window/Window/CloseBtn");
        // Closing the panel without buying must not use up the offer, for its button is tapped
        // again on the next line.
        Assert.False(_game.IsShown("ShopLimitPurchasePanel"));
        city.Tap("VBtnPackage");
        _game.Tap("ShopLimitPurchasePanel/Window/List/View/Grid/Package0/Card/btnPurchase");
        city.Tap("Answers/Okbtn");
        // The offer costs 80 of the 180 gold.
        Assert.Equal(100, User.Player.GetPoint());
        city.Enter();
        Assert.False(_game.IsShown("VBtnPackage"));
    }

    /// <summary>Takes the reward of all that is done.</summary>
    void FinishMissions()
    {
        city.Tap("Quest1");
        _game.Tap("OnlyDone");
        var rows = _game.Find<VMissionTap>("VMissionTap(Clone)")._dragListTab;
        // The count is read once, and each round claims whatever row is first by then. If a claim
        // did not take its row off the list, the sign for an empty list would be missing after the
        // last round.
        for (var left = rows.GetCurrentlyActiveButtonsCount(); left > 0; left--)
        {
            _game.Tap(((DragQuestButton)rows.GetButtons()[0])._btnAcceptReward.Object);
            city.AwaitAllAnswers();
            _game.Settle();
        }
        Assert.True(_game.IsShown("UI_MISSION_NONE"));
        city.Enter();
    }

    /// <summary>The icon tells how it goes, the banner in the shop's window leads to the shelf.</summary>
    void GoToTheEvent()
    {
        _game.Tap(_game.Find("Event1").GetBelow<SeasonEventIcon>()!.Object);
        Assert.Equal("100", _game.TextOf("Owned/Amount"));
        city.Tap("btnShelf");
        Assert.True(_game.IsShown("VShoppingPopup/Pages/Event"));
        city.Enter();

        OpenShelf(VShoppingPopup.Category.Featured);
        _game.Tap(_game.Find<SeasonEventBanner>("Banner(Clone)").Object);
        city.AwaitAllAnswers();
        // Picks the cheapest product that is paid in the running event's coin. It costs 30, which
        // leaves 70 of the 100.
        Buy(Tables.Shop.GetAllData().Where(product => product.priceID == Running.Coin).MinBy(product => product.price)!.productid);
        Assert.Equal(70, User.Item.GetCount(Running.Coin));
        city.Enter();
    }
}
