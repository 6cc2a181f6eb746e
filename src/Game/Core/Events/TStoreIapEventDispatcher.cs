namespace Tamberlow.Core;

/// <summary>How a payment in the store ended.</summary>
public sealed class TStoreIapEventDispatcher : Singleton<TStoreIapEventDispatcher>
{
    public delegate void TIapRequestPaymentSuccessDelegate(string str);
    public News<TIapRequestPaymentSuccessDelegate> TIapRequestPaymentSuccessEvent { get; } = new();
    public void TIapRequestPaymentSuccessAction(string str) => TIapRequestPaymentSuccessEvent.Listeners?.Invoke(str);

    public News<TIapRequestPaymentSuccessDelegate> TIapRequestPaymentFailEvent { get; } = new();
    public void TIapRequestPaymentFailAction(string str) => TIapRequestPaymentFailEvent.Listeners?.Invoke(str);
}
