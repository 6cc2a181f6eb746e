using Tamberlow.Core;
using Tamberlow.Engine;
using Tamberlow.Platform;

namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class PurchaseTests : IDisposable
{
    const int Cancelled = 4002, Unavailable = 4005, Unreachable = 1;

    readonly IStoreService _before = GamebaseManager.Store;
    readonly Headless _game;
    readonly FakeStore _store = new();
    int _overlays;

    public PurchaseTests()
    {
        SmallGame.Start();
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

    void Close(bool force) => _overlays = force ? 0 : _overlays - 1;

    /// <summary>Is out of reach as often as asked, then answers a purchase with an error or success.</summary>
    sealed class FakeStore : IStoreService
    {
        public int Failures, Error, ProductCalls, ReceiptCalls, Purchases;

        public void GetProducts(Action<int, List<StoreProduct>> done)
        {
            ProductCalls++;
            done(Failures-- > 0 ? Unreachable : 0, []);
        }

        public void GetReceipts(Action<int, List<Receipt>> done)
        {
            ReceiptCalls++;
            done(Failures-- > 0 ? Unreachable : 0, []);
        }

        public void Purchase(string productId, string payload, Action<int> done)
        {
            Purchases++;
            done(Error);
        }
    }

    [Theory]
    [InlineData(0, 0, 2, 1, null)]
    [InlineData(3, 0, 5, 1, null)]
    [InlineData(4, 0, 4, 0, false)]
    [InlineData(0, Cancelled, 1, 1, true)]
    [InlineData(0, Unavailable, 1, 1, false)]
    public void A_purchase_first_looks_for_what_was_paid_and_tells_only_of_failures(int failures, int error, int looks, int purchases, bool? cancelled)
    {
        (_store.Failures, _store.Error) = (failures, error);
        bool? heard = null;
        GamebaseManager.Instance.Purchase("purse", isCancelled => heard = isCancelled);
        _game.Run(seconds: 10);
        Assert.Equal((looks, purchases, cancelled, 0), (_store.ReceiptCalls, _store.Purchases, heard, _overlays));
    }

    [Theory]
    [InlineData(3, 4, 4)]
    [InlineData(4, 4, 5)]
    public void The_list_of_products_is_fetched_once_and_after_four_failures_left_for_the_next_time(int failures, int calls, int callsAfterNextTime)
    {
        _store.Failures = failures;
        GamebaseManager.Instance.UpdateProductList(true);
        _game.Run(seconds: 10);
        Assert.Equal((calls, 0), (_store.ProductCalls, _overlays));
        GamebaseManager.Instance.UpdateProductList(true);
        Assert.Equal(callsAfterNextTime, _store.ProductCalls);
    }
}
