/*
 * Checks how GamebaseManager buys through a store: the retries, the product list, and what the
 * caller hears. StandInStore counts the calls and fails as often as it is told, and the handlers
 * for loading keep a balance of the overlays. A purchase looks for receipts first and begins after
 * that look has succeeded, and in the end no overlay may be left open.
 */
namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class PurchaseTests : IDisposable
{
    readonly IStoreService _before = GamebaseManager.Store;
    readonly Headless _game;
    readonly StandInStore _store = new();
    int _overlays;

    public PurchaseTests()
    {
        SmallGame.Start(SmallGame.Table("epoint.csv", new VoGdPurchasableItem { idx = 1, productid = "purse" },
            new VoGdPurchasableItem { idx = 2, productid = "wine", price = 20 }));
        _game = new();
        GamebaseManager.Store = _store;
        NetworkEventDispatcher.GetInstance().LoadingOpenEvent.Add(Open);
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Add(Close);
    }

    public void Dispose()
    {
        NetworkEventDispatcher.GetInstance().LoadingOpenEvent.Remove(Open);
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Remove(Close);
        GamebaseManager.Store = _before;
        _game.Dispose();
    }

    void Open(string? text) => _overlays++;

    /// <summary>
    /// A forced close clears them all, any other takes one away. One close too many gives -1 and
    /// fails the tests as surely as one too few.
    /// </summary>
    void Close(bool force) => _overlays = force ? 0 : _overlays - 1;

    /// <summary>
    /// Looks are calls for receipts. A smooth purchase takes two, one before and one after; three
    /// failures first make it five. After four failures the purchase is given up without a payment.
    /// An error in the payment itself leaves it at the one look before.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 1, null)]
    [InlineData(3, 0, 5, 1, null)]
    [InlineData(4, 0, 4, 0, false)]
    [InlineData(0, StoreError.Cancelled, 1, 1, true)]
    [InlineData(0, StoreError.Unavailable, 1, 1, false)]
    [InlineData(0, StoreError.UnknownProduct, 1, 1, false)]
    [InlineData(0, StoreError.PaymentLimit, 1, 1, false)]
    [InlineData(0, StandInStore.Unreachable, 1, 1, false)]
    public void A_purchase_first_looks_for_what_was_paid_and_tells_only_of_failures(int failures, int error, int looks, int purchases, bool? cancelled)
    {
        _store.Failures = failures;
        _store.Error = error;
        // Stays null if the callback is not called, which is what a success must look like; false
        // is a failure and true a cancelled purchase.
        bool? heard = null;
        GamebaseManager.Instance.Purchase("purse", isCancelled => heard = isCancelled);
        _game.Run(seconds: 10);
        Assert.Equal((looks, purchases, cancelled, 0), (_store.ReceiptCalls, _store.Purchases, heard, _overlays));
    }

    /// <summary>
    /// Three failures and the success make four calls, and the next update needs none. Four
    /// failures also make four calls, but with no list to keep, the next update makes the fifth.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 4)]
    [InlineData(4, 4, 5)]
    public void The_list_of_products_is_fetched_once_and_after_four_failures_left_for_the_next_time(int failures, int calls, int callsAfterNextTime)
    {
        _store.Failures = failures;
        GamebaseManager.Instance.UpdateProductList(true);
        _game.Run(seconds: 10);
        // The overlay must be gone after giving up as well as after success.
        Assert.Equal((calls, 0), (_store.ProductCalls, _overlays));
        GamebaseManager.Instance.UpdateProductList(true);
        Assert.Equal(callsAfterNextTime, _store.ProductCalls);
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(5, 0)]
    [InlineData(4, 1)]
    [InlineData(6, 1)]
    [InlineData(7, 0)]
    [InlineData(8, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 1)]
    [InlineData(12, 0)]
    public void Nobody_pays_for_what_still_lasts(int type, int purchases)
    {
        var player = User.Player;
        player.korvantPass = true;
        player.p2ePass = false;
        player.LoginBonusType1 = 1;
        player.LoginBonusType2 = 0;
        player.TimeAdFreePackExpire = SmallGame.Today.AddDays(-1).ToUnixTimeMilliseconds();
        player.TimeRaidPackExpire = Clock.UtcNow.AddDays(1);
        var product = Tables.Shop.GetItem("purse")!;
        // Changes the entry in the loaded table itself; the constructor loads the tables anew for
        // the next row.
        product.type = type;
        NetSendShop.Buy(product);
        // Counts what reaches the store, so a type that still lasts must be stopped before it.
        Assert.Equal(purchases, _store.Purchases);
    }

    [Fact]
    public void Without_a_store_nothing_costs_money()
    {
        var offered = new List<StoreProduct>();
        new NoStore().GetProducts((_, products) => offered = products);
        // The wine has a price in the table and the purse has none, so the wine alone is offered.
        // Asking for the purse all the same must give an error.
        Assert.Equal("wine", Assert.Single(offered).ProductId);
        new NoStore().Purchase("purse", "", error => Assert.NotEqual(0, error));
    }
}
