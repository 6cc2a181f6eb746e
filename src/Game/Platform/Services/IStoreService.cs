namespace Tamberlow.Platform;

/// <summary>Sells for money. It answers later, on the main thread; an error of 0 is success.</summary>
public interface IStoreService
{
    /// <summary>All that can be bought, also for the game's own currencies.</summary>
    void GetProducts(Action<int, List<StoreProduct>> done);

    /// <summary>What was paid and not yet handed out.</summary>
    void GetReceipts(Action<int, List<Receipt>> done);

    /// <param name="productId">The store's name of the product.</param>
    /// <param name="payload">Comes back with the receipt.</param>
    /// <param name="done">Told the error.</param>
    void Purchase(string productId, string payload, Action<int> done);
}

/// <param name="ProductId">The store's name of the product.</param>
/// <param name="Price">As the player reads it.</param>
/// <param name="IsActive">It can be bought at present.</param>
public sealed record StoreProduct(string ProductId, string Price, bool IsActive);

public sealed record Receipt(string ProductId, string PaymentSequence, string PurchaseToken, string Payload);
