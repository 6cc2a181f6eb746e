using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>What there is to do and to buy on a day in the market street.</summary>
[Trait("Category", "Journey")]
public sealed class MarketStreetJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20, Hourglass = 1005;

    Headless _game = null!;

    static UserDataManager User => UserDataManager.GetInstance();

    [Fact]
    public void A_steward_walks_down_the_market_street()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            (player[AllResourceType.Point], player[AllResourceType.NFTPoint]) = (200, 100);
        });
        BuyForGold();
        BuyForLaurels();
        TakeAnOffer();

        var before = Describe();
        city.Restart();
        Assert.Equal(before, Describe());
    }

    /// <summary>What the day has changed.</summary>
    static string Describe() =>
        $"{User.Player.GetPoint()} gold, {User.Player.p2ePoint} laurels, {User.Item.GetCount(Hourglass)} hourglasses, {User.Player.GetAwakeningCount_A()} insignia";

    /// <summary>Opens a shelf by its place in the column.</summary>
    void OpenShelf(VShoppingPopup.Category category)
    {
        if (!_game.IsShown("VShoppingPopup"))
            city.Tap("VBtnShop");
        city.Tap($"Entries/btn{(int)category}");
    }

    /// <summary>Presses a product's price and agrees.</summary>
    void Buy(string product)
    {
        var card = _game.Find<VShoppingPopup>("VShoppingPopup").Object.GetAllBelow<ProductButton>().Find(card => card.Info?.productid == product)!;
        _game.Tap(card.btnPurchase.Object);
        city.Tap("Answers/Okbtn");
    }

    void BuyForGold()
    {
        OpenShelf(VShoppingPopup.Category.Item);
        Buy("hourglass_builder");
        Assert.Equal((180, 25), (User.Player.GetPoint(), User.Item.GetCount(Hourglass)));
        city.Enter();
    }

    void BuyForLaurels()
    {
        OpenShelf(VShoppingPopup.Category.UI_SHOP_P2ESHOP);
        Buy("laurel_insignia");
        Assert.Equal((20, 20), (User.Player.p2ePoint, User.Player.GetAwakeningCount_A()));
        city.Enter();
    }

    /// <summary>The new level's offer has a button of its own, which goes with it.</summary>
    void TakeAnOffer()
    {
        city.Tap("VBtnPackage");
        _game.Tap("ShopLimitPurchasePanel/Window/List/View/Grid/Package0/Card/btnPurchase");
        city.Tap("Answers/Okbtn");
        Assert.Equal(100, User.Player.GetPoint());
        city.Enter();
        Assert.False(_game.IsShown("VBtnPackage"));
    }
}
