namespace Tamberlow.Core;

public delegate void OnClickOK();
public delegate void OnClickCancel();
public delegate void OnClickOKWithMsg(string text);

/// <summary>Asks for the popups that every screen may need, without holding them.</summary>
public sealed partial class PopupEventDispatcher : Singleton<PopupEventDispatcher>
{
    public delegate void OpenLargePopDelegate(int idx);
    public News<OpenLargePopDelegate> OpenLargePopEvent { get; } = new();
    public void OpenLargePopAction(int idx) => OpenLargePopEvent.Listeners?.Invoke(idx);

    public delegate void CloseLargePopDelegate();
    public News<CloseLargePopDelegate> CloseLargePopEvent { get; } = new();
    public void CloseLargePopActiont() => CloseLargePopEvent.Listeners?.Invoke();

    /// <summary>The player has left a building, where he may have changed his army.</summary>
    public News<Action> LeftBuildingEvent { get; } = new();
    public void LeftBuildingAction() => LeftBuildingEvent.Listeners?.Invoke();

    /// <summary><c>type</c> 0 shows OK alone, 1 OK and Cancel; <c>resources</c> are pairs of kind and amount, shown as costs.</summary>
    public delegate void OpenMsgPopupEventDelegate(
        int type, string msg, string title, OnClickOK? onclick, OnClickCancel? onClickCancel, (int Type, int Amount)[] resources);
    public News<OpenMsgPopupEventDelegate> OpenMsgPopupEvent { get; } = new();
    public void OpenMsgPopupAction(
        int type, string msg, string title, OnClickOK? onclick, OnClickCancel? onClickCancel, (int Type, int Amount)[] resources)
        => OpenMsgPopupEvent.Listeners?.Invoke(type, msg, title, onclick, onClickCancel, resources);
    public void OpenMsgPopupAction(int type, string msg, string title, OnClickOK? onclick, (int Type, int Amount)[] resources)
        => OpenMsgPopupAction(type, msg, title, onclick, null, resources);

    public delegate void OpenErrorPopupEventDelegate(string error_msg, int type, string msg, string title, OnClickOK? onclick);
    public News<OpenErrorPopupEventDelegate> OpenErrorPopupEvent { get; } = new();
    public void OpenErrorPopupEventAction(string error_msg, int type, string msg, string title, OnClickOK? onclick)
        => OpenErrorPopupEvent.Listeners?.Invoke(error_msg, type, msg, title, onclick);

    public delegate void OpenSmallPopEventDelegate(object? selectedInfo);
    public News<OpenSmallPopEventDelegate> OpenSmallPopEvent { get; } = new();
    public void OpenSmallPopEventAction(object? selectedInfo) => OpenSmallPopEvent.Listeners?.Invoke(selectedInfo);

    public delegate void CloseSmallPopEventDelegate();
    public News<CloseSmallPopEventDelegate> CloseSmallPopEvent { get; } = new();
    public void CloseSmallPopEventAction() => CloseSmallPopEvent.Listeners?.Invoke();

    public delegate void OpenBuySolderDelegate();
    public News<OpenBuySolderDelegate> OpenSolderPoupEvent { get; } = new();
    public void OpenSolderPopupAction() => OpenSolderPoupEvent.Listeners?.Invoke();

    public delegate void OpenAlarmResourceEventDelegate(ResourcePair[] pairs, string rewardString);
    public News<OpenAlarmResourceEventDelegate> OpenAlarmResourceEvent { get; } = new();
    public void OpenAlarmResourceEventAction(ResourcePair[] pairs, string rewardString)
    {
        if (pairs.Length == 0)
            Log.Error("No reward sent from server");
        else
            OpenAlarmResourceEvent.Listeners?.Invoke(pairs, rewardString);
    }

    /// <summary>So many boxes of a kind were opened, and this was found in them.</summary>
    public News<Action<int, int, ResourcePair[]>> OpenBoxEvent { get; } = new();
    public void OpenBoxAction(int box, int count, ResourcePair[] finds) => OpenBoxEvent.Listeners?.Invoke(box, count, finds);

    /// <summary>Calls each listener once: whoever wants to hear of the next closing subscribes again.</summary>
    public delegate void CloseAlarmPopEventDelegate();
    public News<CloseAlarmPopEventDelegate> CloseAlarmPopEvent { get; } = new();
    public void CloseAlarmPopEventAction()
    {
        CloseAlarmPopEvent.Listeners?.Invoke();
        CloseAlarmPopEvent.Clear();
    }

    public delegate void OpenOptionPopDelegate();
    public News<OpenOptionPopDelegate> OpenOptionPopEvent { get; } = new();
    public void OpenOptionPopClickAction() => OpenOptionPopEvent.Listeners?.Invoke();

    public delegate void OpenHelpPopDelegate(string helpKey, string pageKey);
    public News<OpenHelpPopDelegate> OpenHelpPopEvent { get; } = new();
    public void OpenHelpPopClickAction(string helpKey, string pageKey) => OpenHelpPopEvent.Listeners?.Invoke(helpKey, pageKey);
}
