namespace Tamberlow.Core;

// What the screens ask for by events.
public sealed partial class VMController
{
    /// <summary>The player has read an error that nobody else waits for.</summary>
    public event OnClickOK? OnErrorPopupCloseEvent;

    /// <summary>An error is shown; told with its key.</summary>
    public event OnClickOKWithMsg? OnErrorPopupOpenEvent;

    void AddEvent()
    {
        var (popups, screens, network) = (PopupEventDispatcher.GetInstance(), UIEventDispatcher.GetInstance(), NetworkEventDispatcher.GetInstance());
        popups.OpenSmallPopEvent += OnSPopOpenEvent;
        popups.CloseSmallPopEvent += OnSPopCloseEvent;
        popups.OpenMsgPopupEvent += OnMsgPopOpenEvent;
        popups.CloseMsgPopupEvent += OnMsgPopCloseEvent;
        popups.OpenErrorPopupEvent += OnErrorPopOpenEvent;
        popups.OpenLargePopEvent += OnLargePopOpenEvent;
        popups.CloseLargePopEvent += OnLargePopCloseEvent;
        popups.OpenAlarmResourceEvent += OnOpenAlarmResourceEvent;
        popups.OpenInputMsgPopupEvent += OnInputMsgPopupEvent;
        popups.CloseInputMsgPopupEvent += OnCloseMsgInputPopup;
        popups.OpenSolderPoupEvent += OnOpenSoldierPopup;
        popups.OpenHelpPopEvent += OnOpenHelpPopup;
        screens.HighlightScreenEvent += OnHighlightScreenEvent;
        screens.OpenTutoPopEvent += OnOpenTutorial;
        screens.OnTutorialCompleteEvent += OnTutorialComplete;
        network.LoadingOpenEvent += OnOpenLoadingEvent;
        network.LoadingCloseEvent += OnCloseLoadingEvent;
        network.ScTradeSendAccept += OnResultTradeSuccessful;
        network.ScTradeReceiveAccept += OnResultTradeSuccessful;
        network.OnReconnectToGameServerEvent += OnReconnectToGameServer;
        App.Paused += OnPaused;
        screens.ChangeScreenEvent += OnChangeScreenEvent;
        screens.OnShowLoadChangeScene += OnChangeScene;
        ColonyEventDispatcher.GetInstance().OnReciveColonyInfor += OnReciveColonyInforData;
        EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleJoin += OnReceiveEventBattleJoin;
        MailEventDispatcher.GetInstance().OnReplayMail += OnChangeFullscreenPopupMail;
        ArenaEventDispatcher.GetInstance().OnColosseumBattle += OnChangeFullscreenPopup;
    }

    void RemoveEvent()
    {
        var (popups, screens, network) = (PopupEventDispatcher.GetInstance(), UIEventDispatcher.GetInstance(), NetworkEventDispatcher.GetInstance());
        popups.OpenSmallPopEvent -= OnSPopOpenEvent;
        popups.CloseSmallPopEvent -= OnSPopCloseEvent;
        popups.OpenMsgPopupEvent -= OnMsgPopOpenEvent;
        popups.CloseMsgPopupEvent -= OnMsgPopCloseEvent;
        popups.OpenErrorPopupEvent -= OnErrorPopOpenEvent;
        popups.OpenLargePopEvent -= OnLargePopOpenEvent;
        popups.CloseLargePopEvent -= OnLargePopCloseEvent;
        popups.OpenAlarmResourceEvent -= OnOpenAlarmResourceEvent;
        popups.OpenInputMsgPopupEvent -= OnInputMsgPopupEvent;
        popups.CloseInputMsgPopupEvent -= OnCloseMsgInputPopup;
        popups.OpenSolderPoupEvent -= OnOpenSoldierPopup;
        popups.OpenHelpPopEvent -= OnOpenHelpPopup;
        screens.HighlightScreenEvent -= OnHighlightScreenEvent;
        screens.OpenTutoPopEvent -= OnOpenTutorial;
        screens.OnTutorialCompleteEvent -= OnTutorialComplete;
        network.LoadingOpenEvent -= OnOpenLoadingEvent;
        network.LoadingCloseEvent -= OnCloseLoadingEvent;
        network.ScTradeSendAccept -= OnResultTradeSuccessful;
        network.ScTradeReceiveAccept -= OnResultTradeSuccessful;
        network.OnReconnectToGameServerEvent -= OnReconnectToGameServer;
        App.Paused -= OnPaused;
        screens.ChangeScreenEvent -= OnChangeScreenEvent;
        screens.OnShowLoadChangeScene -= OnChangeScene;
        ColonyEventDispatcher.GetInstance().OnReciveColonyInfor -= OnReciveColonyInforData;
        EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleJoin -= OnReceiveEventBattleJoin;
        MailEventDispatcher.GetInstance().OnReplayMail -= OnChangeFullscreenPopupMail;
        ArenaEventDispatcher.GetInstance().OnColosseumBattle -= OnChangeFullscreenPopup;
    }

    void OnSPopOpenEvent(object? selectedInfo) => GoVmSmallPopup?.OpenSmallPopup(selectedInfo);

    void OnSPopCloseEvent() => GoVmSmallPopup?.CloseSmallPopup();

    void OnMsgPopCloseEvent() => GoVmMsgPopup.ClosePopup(false);

    void OnLargePopOpenEvent(int idx)
    {
        GoVmMainUI?.CloseAllSubPanels();
        GoVMFullScreenPopup?.OpenLargePopup(idx);
    }

    /// <summary>A battle hides the page from which it was started, and brings it back at its end.</summary>
    void OnChangeFullscreenPopup(bool scActive) => GoVMFullScreenPopup?.Object.SetActive(scActive);

    void OnChangeFullscreenPopupMail(bool scActive)
    {
        if (scActive || GoVMFullScreenPopup?.IsOpen(TabGroup.Mail) == true)
            OnChangeFullscreenPopup(scActive);
    }

    void OnLargePopCloseEvent() => VMLargePopup.Instance?.ClosePopup(false);

    void OnOpenAlarmResourceEvent(ResourcePair[] pairs, string rewardString) => GoAlarmPopup?.ResourceListPopupOpen(pairs, rewardString);

    void OnInputMsgPopupEvent(string msg, string title, OnClickOKWithMsg? onclick) => OnOpenInputMsgPopup(title, msg, onclick);

    void OnCloseMsgInputPopup() => GoInputMsgPopup?.CloseMsgPopup();

    static void OnOpenSoldierPopup() => BasePopup.CreatePopup(RecruitPath).OpenPopup();

    void OnOpenHelpPopup(string helpKey, string pageKey) => Object.GetBelow<VHelpPopup>(includeInactive: true)?.OpenPopup(helpKey, pageKey);

    void OnOpenTutorial(int idx) => Object.GetBelow<TutorialPopup>(includeInactive: true)?.OpenTutorial(idx);

    static void OnTutorialComplete(int idx, bool skip)
    {
        if (GameDataManager.GetInstance().Tutorial(idx) is { } tutorial)
            UserDataManager.GetInstance().UpdateTutorialProgress(tutorial, skip ? 1 : 0);
    }

    void OnHighlightScreenEvent() => Highlight?.Play(false);

    void OnOpenLoadingEvent(string? overrideString) => GoVmLoading?.OpenLoading(overrideString);

    void OnCloseLoadingEvent(bool forceClose) => GoVmLoading?.CloseLoading(forceClose);

    /// <summary>Errors are shown at once, even during a battle and over another message.</summary>
    void OnErrorPopOpenEvent(string error_msg, int type, string msg, string title, OnClickOK? func)
    {
        OnErrorPopupOpenEvent?.Invoke(error_msg);
        GoVmMsgPopup.Show(new(title, msg, type, func ?? (() => OnErrorPopupCloseEvent?.Invoke()), null, null));
    }
}
