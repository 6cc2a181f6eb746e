namespace Tamberlow.Core;

/// <summary>How a payment in the store ended.</summary>
public sealed partial class TStoreIapEventDispatcher : Singleton<TStoreIapEventDispatcher>
{
    public News<TIapRequestPaymentSuccessDelegate> TIapRequestPaymentFailEvent { get; } = new();
    public void TIapRequestPaymentFailAction(string str) => TIapRequestPaymentFailEvent.Listeners?.Invoke(str);
}
