namespace Tamberlow.Platform;

public sealed partial class GamebaseManager
{
    /// <summary>Buys a product from the store. This computer has none, which is what the player hears.</summary>
    public void Purchase(string productId, Action<bool> onError)
    {
        Notice.Show("MSG_ERROR_SERVICE_GENERAL");
        onError(false);
    }
}
