using System.Globalization;

namespace Tamberlow.Platform;

// What the store sells, and what was paid there and not yet handed out by the game server.
public sealed partial class GamebaseManager
{
    const int MaxAttempt = 2, NoReceipts = -1;
    const float SecondsToRetry = 3;

    /// <summary>Errors after which the list of products may be out of date.</summary>
    static readonly int[] ProductErrors = [StoreError.Unavailable, StoreError.UnknownProduct];

    List<StoreProduct> purchasableItems = [];
    bool GBProductAcquired;
    int productlistRequestAttempt, pendingPurchaseRequestAttempt;
    (string ProductId, Action<bool> OnCancelOrFail)? _pending;

    /// <summary>The player waits under the overlay.</summary>
    bool _isBuying;

    /// <summary>Who takes the money: nobody, unless a real store is set up.</summary>
    public static IStoreService Store { get => field ??= new NoStore(); set; }

    /// <summary>Ties a purchase to one player on one channel.</summary>
    static string Payload => string.Create(
        CultureInfo.InvariantCulture, $"{User.SelectChannel},{User.Player.GetOwnerPlayerID():F0}");

    public StoreProduct? GetProduct(string productID) => purchasableItems.Find(product => product.ProductId == productID);

    /// <summary>Fetches the list of products, once for each sign-in.</summary>
    public void UpdateProductList(bool showLoading)
    {
        if (GBProductAcquired)
            return;
        if (showLoading)
            OpenOverlay();
        Store.GetProducts((error, products) =>
        {
            if (error != 0 && productlistRequestAttempt <= MaxAttempt)
            {
                productlistRequestAttempt++;
                RetryLater(error, () => UpdateProductList(showLoading));
                return;
            }
            productlistRequestAttempt = 0;
            if (showLoading)
                NetworkEventDispatcher.GetInstance().LoadingCloseAction(true);
            if (error == 0)
            {
                purchasableItems = products;
                GBProductAcquired = true;
                Tables.Shop.OnGamebaseProductListUpdate();
            }
            else if (showLoading)
                Notice.Show("NETWORK_Unstable");
        });
    }

    /// <summary>Buys a product. What was paid earlier is handed out first; the callback hears true when the player changed his mind.</summary>
    public void Purchase(string productID, Action<bool> onCancelorFail)
    {
        if (!_isBuying)
            OpenOverlay();
        _pending = (productID, onCancelorFail);
        _isBuying = true;
        pendingPurchaseRequestAttempt = 0;
        UpdatePendingPurchaseList();
    }

    /// <summary>Tells the game server what the player has paid, then goes on with a purchase that waits for it.</summary>
    public void UpdatePendingPurchaseList() => Store.GetReceipts((error, receipts) =>
    {
        if (error != 0 && pendingPurchaseRequestAttempt <= MaxAttempt)
        {
            pendingPurchaseRequestAttempt++;
            RetryLater(error, UpdatePendingPurchaseList);
            return;
        }
        pendingPurchaseRequestAttempt = 0;
        foreach (var receipt in receipts.FindAll(receipt => receipt.Payload == Payload))
            Server.SendShop.CsBought(receipt.ProductId, receipt.PaymentSequence, receipt.PurchaseToken);
        if (_pending is not { } purchase)
            CloseOverlay();
        else if (error == 0)
            Store.Purchase(purchase.ProductId, Payload, result => FinishPurchase(result, purchase.OnCancelOrFail));
        else
            FinishPurchase(NoReceipts, purchase.OnCancelOrFail);
    });

    void FinishPurchase(int error, Action<bool> onCancelOrFail)
    {
        _pending = null;
        if (error == 0)
        {
            UpdatePendingPurchaseList();
            return;
        }
        CloseOverlay();
        Notice.Show(error switch
        {
            StoreError.Cancelled => "ERROR_PURCHASE_CANCELED",
            StoreError.PaymentLimit => "MSG_ERROR_PURCHASE_LIMIT",
            _ => "ERROR_PURCHASE_FAILED",
        });
        if (ProductErrors.Contains(error))
            UpdateProductList(false);
        onCancelOrFail(error == StoreError.Cancelled);
    }

    void CloseOverlay()
    {
        if (_isBuying)
            NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        _isBuying = false;
    }

    static void OpenOverlay() => NetworkEventDispatcher.GetInstance().LoadingOpenAction(L10N.GetLang("UI_GENERAL_LOADING_WAITTING"));

    void RetryLater(int error, Action request)
    {
        Log.Warning($"Get list failed. error is {error}");
        StartTask(Retry(request));
    }

    static IEnumerator<IWait?> Retry(Action request)
    {
        yield return Wait.Seconds(SecondsToRetry);
        request();
    }
}
