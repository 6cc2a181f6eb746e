/*
 * Opens the purchase window through VMController and checks which offers it shows, what a tap on
 * them sets off, and when the free one is paid out. A free offer runs over WatchAdsButton: a tap
 * starts the advertisement, and OnReward, called by hand in some tests, stands for its end. Game
 * time moves only when a test runs it, so waiting for an advertisement costs no real time.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>The window that sells what is missing, for gold or for a herald's advertisement.</summary>
[Collection(RunningGame.Name)]
public sealed class OfferTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, 0, "Offer1", true)]
    [InlineData(12, 0, "Offer1 Offer2", true)]
    [InlineData(1, 5, "Offer1 Watch", true)]
    [InlineData(12, 5, "Offer1 Offer2 Watch", false)]
    public void Only_offers_that_are_made_are_shown(int missing, int free, string offers, bool small)
    {
        var chosen = new List<string>();
        var popup = Scene.Get<TwoPurchaseOptionPopup>(includeInactive: true)!;
        // This first offer has 12 missing and 5 free. The second call follows without a frame
        // between them and must replace all of it, or the case (1, 0) would still show Offer2 and
        // Watch.
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup("", null, null, 20, 200, 12, AllResourceType.MilitaryCommand, null, 5);
        // The callback notes whether the window is still active when it is called; "one, False"
        // therefore proves that the window closes before the purchase goes on.
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup(
            "", () => chosen.Add($"one, {popup.Object.ActiveSelf}"), null, 20, 200, missing, AllResourceType.MilitaryCommand, () => chosen.Add("free"), free);
        _game.Run(0.1);

        Assert.Equal(offers, string.Join(' ', _game.Find("Offers").Children.Where(offer => offer.ActiveSelf).Select(offer => offer.Name)));
        // One or two offers fit the small background; only the case with all three needs another
        // size.
        Assert.Equal(small, popup._bg.Object.Scale.X == popup._bgSizeSmall);
        // The price on it takes no clicks.
        Assert.Equal(_game.Find("Offer1/Button"), Camera.Main!.Pick(Camera.Main.ToScreen(_game.Find("Offer1/Price").WorldPosition))?.Object);
        _game.Tap("Offer1/Button");
        // The reward reaches the free callback only where free offers were left; with 0 free the
        // list must still hold the purchase alone.
        popup.OnReward(new("", 0));
        Assert.Equal(free > 0 ? ["one, False", "free"] : ["one, False"], chosen);
    }

    [Fact]
    public void The_free_offer_is_an_advertisement_to_be_watched()
    {
        AdsManager.Service = new HouseAds();
        AdsManager.Instance.Initialize(null, null);
        var given = 0;
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup("", null, null, 20, 200, 12, AllResourceType.MilitaryCommand, () => given++, 5);
        _game.Run(0.1);
        var button = _game.Find<WatchAdsButton>("Offers/Watch");
        // While the condition answers false, a tap must leave the window open and start nothing.
        // Passing null takes the condition away again.
        button.SetAdditionalCondition(() => false, null); // as in a raid's party
        _game.Tap(button.Object);
        Assert.True(_game.IsShown("TwoPurchaseOptionPopup"));
        button.SetAdditionalCondition(null, null);
        _game.Tap(button.Object);
        Assert.False(_game.IsShown("TwoPurchaseOptionPopup"));
        // After 3 seconds nothing is given yet; after 7 in all the advertisement is gone, the
        // callback has run once and the day's count stands at 1.
        _game.Run(3);
        Assert.Equal(0, given);
        _game.Run(4);
        Assert.False(_game.IsShown("HouseAdPopup"));
        Assert.Equal((1, 1), (given, User.AdCount.GetCount((int)AD_REWARD_ID.BATTLECOMMAND)));
    }

    [Fact]
    public void News_waits_for_an_offer_of_orders_that_counts_anew()
    {
        Check.GetInstance().BuyMC();
        _game.Run(0.1);
        // The message about the trade arrives while the offer is open, and the added command then
        // changes what is missing. Counting anew must not close the offer even briefly, or the
        // message would slip in.
        VMController.GetInstance()!.OnResultTradeSuccessful(510, "Valens");
        User.Player.AddMilitaryCommand(1);
        _game.Run(0.1);
        Assert.Equal((true, false), (_game.IsShown("TwoPurchaseOptionPopup"), _game.IsShown("VMMsgPopup_TradeSuccess")));
    }

    [Fact]
    public void What_comes_by_itself_while_the_herald_speaks_is_not_counted()
    {
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup("", null, null, 20, 200, 12, AllResourceType.MilitaryCommand, null, 5);
        var button = _game.Find<WatchAdsButton>("Offers/Watch");
        var isOffered = true;
        button.SetAdditionalCondition(() => isOffered, null);
        // The condition held when it was set and fails when the reward comes. The lambda reads the
        // variable at each call, so a button that asks again on reward sees false and counts
        // nothing.
        isOffered = false;
        button.OnReward(new("", 0));
        Assert.Equal(0, User.AdCount.GetCount((int)AD_REWARD_ID.BATTLECOMMAND));
    }
}
