namespace Tamberlow.Core;

/// <summary>How a payment in the store ended.</summary>
public sealed class TStoreIapEventDispatcher : Singleton<TStoreIapEventDispatcher>
{
    public delegate void TIapRequestPaymentSuccessDelegate(string str);
    public event TIapRequestPaymentSuccessDelegate? TIapRequestPaymentSuccessEvent;
    public void TIapRequestPaymentSuccessAction(string str) => TIapRequestPaymentSuccessEvent?.Invoke(str);

    public event TIapRequestPaymentSuccessDelegate? TIapRequestPaymentFailEvent;
    public void TIapRequestPaymentFailAction(string str) => TIapRequestPaymentFailEvent?.Invoke(str);
}
