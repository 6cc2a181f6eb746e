namespace Tamberlow.Core;

/// <summary>The bar, where heroes are met.</summary>
public sealed class BarVisitEventDispatcher : Singleton<BarVisitEventDispatcher>
{
    public delegate void OpenBarVisitPopupDelegate();
    public event OpenBarVisitPopupDelegate? OpenBarVisitPopupEvent;
    public void OpenBarVisitPopupAction() => OpenBarVisitPopupEvent?.Invoke();

    public delegate void CloseBarVisitPopupDelegate();
    public event CloseBarVisitPopupDelegate? CloseBarVisitPopupEvent;
    public void CloseBarVisitPopupAction() => CloseBarVisitPopupEvent?.Invoke();

    public delegate void RefreshBarVisitPopupDelegate();
    public event RefreshBarVisitPopupDelegate? RefreshBarVisitEvent;
    public void RefreshBarVisitAction() => RefreshBarVisitEvent?.Invoke();

    public delegate void TalkBarVisitPopupDelegate(int[] arrInvenData, int[] arrItemData, VoUdHero heroData);
    public event TalkBarVisitPopupDelegate? TalkBarVisitEvent;
    public void TalkBarPopupAction(int[] arrInvenData, int[] arrItemData, VoUdHero heroData)
        => TalkBarVisitEvent?.Invoke(arrInvenData, arrItemData, heroData);
}
