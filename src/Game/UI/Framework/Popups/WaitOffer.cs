namespace Tamberlow.UI;

/// <summary>The question whether a wait shall end now. Its price falls while the player thinks, and it goes when the wait is over.</summary>
/// <param name="ask">what is asked at this moment; null when nothing is left to end</param>
/// <param name="end">is told how much gold that takes</param>
public sealed class WaitOffer(Func<WaitOffer.Terms?> ask, Action<int> end)
{
    public sealed record Terms(string Text, params (int Type, int Amount)[] Prices);

    public Terms? Now => ask();

    public void Open(string title)
    {
        if (Now is { } terms)
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, terms.Text, title, Agree, terms.Prices);
    }

    void Agree()
    {
        if (Now is { } terms)
            end(Array.Find(terms.Prices, price => price.Type == (int)AllResourceType.Point).Amount);
    }
}
