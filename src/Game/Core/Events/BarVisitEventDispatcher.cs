/*
 * Tells listeners to open, close or refresh the bar popup or to show a talk. It holds no popup
 * state, so a close may be raised without an open before it. Listeners run inside the raising
 * call.
 */
namespace Tamberlow.Core;

/// <summary>The bar, where heroes are met.</summary>
public sealed class BarVisitEventDispatcher : Singleton<BarVisitEventDispatcher>
{
    public delegate void OpenBarVisitPopupDelegate();
    public News<OpenBarVisitPopupDelegate> OpenBarVisitPopupEvent { get; } = new();
    public void OpenBarVisitPopupAction() => OpenBarVisitPopupEvent.Listeners?.Invoke();

    public delegate void CloseBarVisitPopupDelegate();
    public News<CloseBarVisitPopupDelegate> CloseBarVisitPopupEvent { get; } = new();
    public void CloseBarVisitPopupAction() => CloseBarVisitPopupEvent.Listeners?.Invoke();

    public delegate void RefreshBarVisitPopupDelegate();
    public News<RefreshBarVisitPopupDelegate> RefreshBarVisitEvent { get; } = new();
    public void RefreshBarVisitAction() => RefreshBarVisitEvent.Listeners?.Invoke();

    public delegate void TalkBarVisitPopupDelegate(int[] arrInvenData, int[] arrItemData, VoUdHero heroData);
    public News<TalkBarVisitPopupDelegate> TalkBarVisitEvent { get; } = new();
    /// <summary>
    /// All listeners get the same array instances, so a change made by one is seen by the next.
    /// </summary>
    public void TalkBarPopupAction(int[] arrInvenData, int[] arrItemData, VoUdHero heroData)
        => TalkBarVisitEvent.Listeners?.Invoke(arrInvenData, arrItemData, heroData);
}
