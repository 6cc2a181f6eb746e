/*
 * Asks the player to confirm each purchase and, on yes, stores a receipt in the preferences with
 * no payment made. GetReceipts reads that list back. HandedOut, subscribed in the constructor,
 * strikes a receipt off when the server's purchase event names its product.
 */
namespace Tamberlow.Platform;

/// <summary>A store that sells for play money, and says so.</summary>
public sealed class PlayStore : IStoreService
{
    public const int Cancelled = 4002;

    const string ReceiptsKey = "receipts";

    public PlayStore() => NetworkEventDispatcher.GetInstance().ScShopItemPurchaseEvent.Add(HandedOut);

    static List<Receipt> Receipts
    {
        // A missing or empty setting reads as an empty list. Each read parses a new list, so a
        // change counts only once it is assigned back.
        get => Json.Read<List<Receipt>>(Preferences.GetText(ReceiptsKey) is { Length: > 0 } stored ? stored : "[]") ?? [];
        set => Preferences.Set(ReceiptsKey, Json.Write(value));
    }

    /// <summary>All that the shop sells for money.</summary>
    public void GetProducts(Action<int, List<StoreProduct>> done) =>
        done(0, [.. GameDataManager.GetInstance().Shop.GetAllData().Where(item => item.price < 1).Select(item => new StoreProduct(item.productid, item.price_en, true))]);

    public void GetReceipts(Action<int, List<Receipt>> done) => done(0, Receipts);

    public void Purchase(string productId, string payload, Action<int> done) =>
        Notice.Ask("UI_STORE_TESTPURCHASE", "UI_STORE_TESTPURCHASE_TITLE", () =>
        {
            Receipts = [.. Receipts, new(productId, $"{Guid.NewGuid():N}", "test", payload)];
            done(0);
        }, () => done(Cancelled));

    /// <summary>The game server has given the player what was bought.</summary>
    static void HandedOut(string productId)
    {
        var receipts = Receipts;
        // One event settles one receipt: of two for the same product, the second stays.
        if (receipts.Find(receipt => receipt.ProductId == productId) is { } settled && receipts.Remove(settled))
            Receipts = receipts;
    }
}
