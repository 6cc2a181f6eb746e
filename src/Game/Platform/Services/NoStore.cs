namespace Tamberlow.Platform;

/// <summary>Nobody takes money. What costs the game's own currencies needs no store.</summary>
public sealed class NoStore : IStoreService
{
    public void GetProducts(Action<int, List<StoreProduct>> done) =>
        done(0, [.. Tables.Shop.GetAllData().Where(item => !item.IsForMoney).Select(item => new StoreProduct(item.productid, "", true))]);

    public void GetReceipts(Action<int, List<Receipt>> done) => done(0, []);

    public void Purchase(string productId, string payload, Action<int> done) => done(StoreError.Unavailable);
}
