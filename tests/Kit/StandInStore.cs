namespace Tamberlow.Kit;

/// <summary>A store that takes no money. It answers with whatever a test asks for, and knows its payments again.</summary>
public sealed class StandInStore : IStoreService
{
    public const int Unreachable = 1;

    /// <summary>What the next purchases come to; 0 is success.</summary>
    public int Error { get; set; }

    /// <summary>So many questions are not answered.</summary>
    public int Failures { get; set; }

    public int ProductCalls { get; private set; }
    public int ReceiptCalls { get; private set; }
    public int Purchases { get; private set; }

    /// <summary>Happens between the payment and the game that hears of it.</summary>
    public Action Paid { get; set; } = () => { };

    /// <summary>What was paid. The store forgets nothing by itself.</summary>
    public List<Receipt> Receipts { get; } = [];

    public void GetProducts(Action<int, List<StoreProduct>> done)
    {
        ProductCalls++;
        if (IsSilent())
            done(Unreachable, []);
        else
            done(0, [.. Tables.Shop.GetAllData().Select(item => new StoreProduct(item.productid, item.IsForMoney ? "4.99" : "", true))]);
    }

    public void GetReceipts(Action<int, List<Receipt>> done)
    {
        ReceiptCalls++;
        done(IsSilent() ? Unreachable : 0, [.. Receipts]);
    }

    bool IsSilent()
    {
        if (Failures == 0)
            return false;
        Failures--;
        return true;
    }

    public void Purchase(string productId, string payload, Action<int> done)
    {
        Purchases++;
        if (Error == 0)
        {
            Receipts.Add(new(productId, $"{Guid.NewGuid():N}", "stand-in", payload));
            Paid();
        }
        done(Error);
    }

    /// <summary>What the game server asks.</summary>
    public bool IsPaid(Payment payment) =>
        Receipts.Exists(receipt => (receipt.ProductId, receipt.PaymentSequence, receipt.PurchaseToken) == (payment.Product, payment.Sequence, payment.Token));
}
