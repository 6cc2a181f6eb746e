namespace Tamberlow.Core;

public delegate void OnClickOK();
public delegate void OnClickCancel();
public delegate void OnClickOKWithMsg(string text);

/// <summary>Asks for the popups that every screen may need, without holding them.</summary>
public sealed class PopupEventDispatcher : Singleton<PopupEventDispatcher>
{
    public delegate void OpenLargePopDelegate(int idx);
    public event OpenLargePopDelegate? OpenLargePopEvent;
    public void OpenLargePopAction(int idx) => OpenLargePopEvent?.Invoke(idx);

    public delegate void CloseLargePopDelegate();
    public event CloseLargePopDelegate? CloseLargePopEvent;
    public void CloseLargePopActiont() => CloseLargePopEvent?.Invoke();

    /// <summary><c>type</c> 0 shows OK alone, 1 OK and Cancel; <c>resources</c> are pairs of kind and amount, shown as costs.</summary>
    public delegate void OpenMsgPopupEventDelegate(
        int type, string msg, string title, OnClickOK? onclick, OnClickCancel? onClickCancel, (int Type, int Amount)[] resources);
    public event OpenMsgPopupEventDelegate? OpenMsgPopupEvent;
    public void OpenMsgPopupAction(
        int type, string msg, string title, OnClickOK? onclick, OnClickCancel? onClickCancel, (int Type, int Amount)[] resources)
        => OpenMsgPopupEvent?.Invoke(type, msg, title, onclick, onClickCancel, resources);
    public void OpenMsgPopupAction(int type, string msg, string title, OnClickOK? onclick, (int Type, int Amount)[] resources)
        => OpenMsgPopupAction(type, msg, title, onclick, null, resources);

    public delegate void OpenErrorPopupEventDelegate(string error_msg, int type, string msg, string title, OnClickOK? onclick);
    public event OpenErrorPopupEventDelegate? OpenErrorPopupEvent;
    public void OpenErrorPopupEventAction(string error_msg, int type, string msg, string title, OnClickOK? onclick)
        => OpenErrorPopupEvent?.Invoke(error_msg, type, msg, title, onclick);

    public delegate void CloseMsgPopupEventDelegate();
    public event CloseMsgPopupEventDelegate? CloseMsgPopupEvent;
    public void MsgPopupCloseAction() => CloseMsgPopupEvent?.Invoke();

    public delegate void OpenInputMsgPopupEventDelegate(string msg, string title, OnClickOKWithMsg? onclick);
    public event OpenInputMsgPopupEventDelegate? OpenInputMsgPopupEvent;
    public void InputMsgPopupOpenAction(string msg, string title, OnClickOKWithMsg? onclick)
        => OpenInputMsgPopupEvent?.Invoke(msg, title, onclick);

    public delegate void CloseInputMsgPopupEventDelegate();
    public event CloseInputMsgPopupEventDelegate? CloseInputMsgPopupEvent;
    public void InputMsgPopupCloseAction() => CloseInputMsgPopupEvent?.Invoke();

    public delegate void OpenBReportPopEventDelegate(List<VoUdBattleReplay> list);
    public event OpenBReportPopEventDelegate? OpenBReportPopEvent;
    public void OpenBReportPopEventAction(List<VoUdBattleReplay> list) => OpenBReportPopEvent?.Invoke(list);

    public delegate void CloseBReportPopEventDelegate();
    public event CloseBReportPopEventDelegate? CloseBReportPopEvent;
    public void CloseBReportPopEventAction() => CloseBReportPopEvent?.Invoke();

    public delegate void OpenSmallPopEventDelegate(object? selectedInfo);
    public event OpenSmallPopEventDelegate? OpenSmallPopEvent;
    public void OpenSmallPopEventAction(object? selectedInfo) => OpenSmallPopEvent?.Invoke(selectedInfo);

    public delegate void CloseSmallPopEventDelegate();
    public event CloseSmallPopEventDelegate? CloseSmallPopEvent;
    public void CloseSmallPopEventAction() => CloseSmallPopEvent?.Invoke();

    public delegate void OpenBuySolderDelegate();
    public event OpenBuySolderDelegate? OpenSolderPoupEvent;
    public void OpenSolderPopupAction() => OpenSolderPoupEvent?.Invoke();

    public delegate void CloseBuySolderDelegate();
    public event CloseBuySolderDelegate? CloseSolderPoupEvent;
    public void CloseSolderPopupAction() => CloseSolderPoupEvent?.Invoke();

    public delegate void OpenAlarmResourceEventDelegate(ResourcePair[] pairs, string rewardString);
    public event OpenAlarmResourceEventDelegate? OpenAlarmResourceEvent;
    public void OpenAlarmResourceEventAction(ResourcePair[] pairs, string rewardString)
    {
        if (pairs.Length == 0)
            Log.Error("No reward sent from server");
        else
            OpenAlarmResourceEvent?.Invoke(pairs, rewardString);
    }

    /// <summary>Calls each listener once: whoever wants to hear of the next closing subscribes again.</summary>
    public delegate void CloseAlarmPopEventDelegate();
    public event CloseAlarmPopEventDelegate? CloseAlarmPopEvent;
    public void CloseAlarmPopEventAction()
    {
        CloseAlarmPopEvent?.Invoke();
        CloseAlarmPopEvent = null;
    }

    public delegate void OpenOptionPopDelegate();
    public event OpenOptionPopDelegate? OpenOptionPopEvent;
    public void OpenOptionPopClickAction() => OpenOptionPopEvent?.Invoke();

    public delegate void CloseOptionPopDelegate();
    public event CloseOptionPopDelegate? CloseOptionPopEvent;
    public void CloseOptionPopClickAction() => CloseOptionPopEvent?.Invoke();

    public delegate void OpenHelpPopDelegate(string helpKey, string pageKey);
    public event OpenHelpPopDelegate? OpenHelpPopEvent;
    public void OpenHelpPopClickAction(string helpKey, string pageKey) => OpenHelpPopEvent?.Invoke(helpKey, pageKey);

    public delegate void OpenCongPopDelegate();
    public event OpenCongPopDelegate? OpenCongPopEvent;
    public void OpenCongPopClickAction() => OpenCongPopEvent?.Invoke();

    public delegate void OpenEventPackageItemPopupDelegate(VoGdPoint pointData);
    public event OpenEventPackageItemPopupDelegate? OpenEventPackageItemPopupEvent;
    public void OpenEventPackageItemPopupAction(VoGdPoint pointData) => OpenEventPackageItemPopupEvent?.Invoke(pointData);

    public delegate void CloseEventPackageItemPopupDelegate();
    public event CloseEventPackageItemPopupDelegate? CloseEventPackageItemPopupEvent;
    public void CloseEventPackageItemPopupAction() => CloseEventPackageItemPopupEvent?.Invoke();
}
