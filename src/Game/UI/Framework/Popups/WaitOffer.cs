namespace Tamberlow.UI;

/// <summary>
/// A question for gold that stays true while the player thinks: its price may fall, and it goes when a wait is over or what it
/// offers has come by itself. News that is soon over does the same.
/// </summary>
/// <param name="ask">what is asked at this moment; null when there is nothing left to pay for</param>
/// <param name="end">is told how much gold that takes</param>
public sealed class WaitOffer(Func<WaitOffer.Terms?> ask, Action<int> end)
{
    public sealed record Terms(string Text, params (int Type, int Amount)[] Prices);

    public Terms? Now => ask();

    /// <param name="title">stands above it</param>
    /// <param name="isNews">there is nothing to decide</param>
    public void Open(string title, bool isNews = false)
    {
        if (Now is { } terms)
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(isNews ? 0 : 1, terms.Text, title, Agree, terms.Prices);
    }

    void Agree()
    {
        if (Now is { } terms)
            end(Array.Find(terms.Prices, price => price.Type == (int)AllResourceType.Point).Amount);
    }
}
