namespace Tamberlow.Core;

/// <summary>The interface's own news: the screen changes, the tutorial opens, a mail is to be written.</summary>
public sealed class UIEventDispatcher : Singleton<UIEventDispatcher>
{
    /// <summary>The page of the colony list, from 1.</summary>
    public int colonyPage = 1;

    /// <summary>True while the player is asked whether to quit.</summary>
    public bool endPopOpened;

    /// <summary>The name of the hero who came last, for the screen that greets it.</summary>
    public string clearHeroName = "";

    /// <summary>The popups that are shown, in the order in which they appeared.</summary>
    public List<SceneObject> PopupList { get; } = [];

    public delegate void OpenCommunityDelegate();
    public event OpenCommunityDelegate? OpenCommunityEvent;
    public void OpenCommunityEventAction() => OpenCommunityEvent?.Invoke();

    public delegate void CloseCommunityDelegate();
    public event CloseCommunityDelegate? CloseCommunityEvent;
    public void CloseCommunityEventAction() => CloseCommunityEvent?.Invoke();

    public delegate void CloseWaitingPopDelegate();
    public event CloseWaitingPopDelegate? CloseWaitingPopEvent;
    public void CloseWaitingPopAction() => CloseWaitingPopEvent?.Invoke();

    public delegate void OpenWaitingPopDelegate();
    public event OpenWaitingPopDelegate? OpenWaitingPopEvent;
    public void OpenWaitingPopAction() => OpenWaitingPopEvent?.Invoke();

    /// <summary>Only <c>GameDataManager.ScreenChange</c> raises this.</summary>
    public delegate void ChangeScreenDelegate(int val);
    public event ChangeScreenDelegate? ChangeScreenEvent;
    public void ChangeScreenAction(int val) => ChangeScreenEvent?.Invoke(val);

    /// <summary>The player asked for the screen that is already shown.</summary>
    public delegate void HighlightScreenDelegate();
    public event HighlightScreenDelegate? HighlightScreenEvent;
    public void HighlightScreenAction() => HighlightScreenEvent?.Invoke();

    public delegate void OpenRightUIDelegate();
    public event OpenRightUIDelegate? OpenRightUIEvent;
    public void OpenRightUIAction() => OpenRightUIEvent?.Invoke();

    public delegate void ClosenRightUIDelegate();
    public event ClosenRightUIDelegate? ClosenRightUIEvent;
    public void ClosenRightUIAction() => ClosenRightUIEvent?.Invoke();

    public delegate void AreaNavPageEventDelegate(int page);
    public event AreaNavPageEventDelegate? AreaNavPageEvent;
    public void AreaNavPageAction(int page) => AreaNavPageEvent?.Invoke(page);

    public delegate void OpenTutoPopDelegate(int idx);
    public event OpenTutoPopDelegate? OpenTutoPopEvent;
    public void OpenTutoPopClickAction(int idx) => OpenTutoPopEvent?.Invoke(idx);

    public delegate void OnTutorialCompleteDelegate(int idx, bool skip);
    public event OnTutorialCompleteDelegate? OnTutorialCompleteEvent;
    public void OnTutorialCompleteAction(int idx, bool skip) => OnTutorialCompleteEvent?.Invoke(idx, skip);

    public delegate void CloseTutoPopDelegate();
    public event CloseTutoPopDelegate? OnCloseTutoPopupEvent;
    public void OnCloseTutoPopupAction() => OnCloseTutoPopupEvent?.Invoke();

    public delegate void OnRefreshLargePopupBtnDelegate(int idx);
    public event OnRefreshLargePopupBtnDelegate? OnRefreshLargePopupBtn;
    public void OnRefreshLargePopupBtnAction(int idx) => OnRefreshLargePopupBtn?.Invoke(idx);

    public delegate void OnShowSendMailPopupDelegate(string to, string title, string msg);
    public event OnShowSendMailPopupDelegate? OnShowSendMailPopup;
    public void OnShowSendMailPopupAction(string to, string title, string msg) => OnShowSendMailPopup?.Invoke(to, title, msg);

    public delegate void OnShowLoadChangeSceneDelegate(int sceneId);
    public event OnShowLoadChangeSceneDelegate? OnShowLoadChangeScene;
    public void OnShowLoadChangeSceneAction(int sceneId) => OnShowLoadChangeScene?.Invoke(sceneId);

    public delegate void OnWebviewDestroyDelegate();
    public event OnWebviewDestroyDelegate? OnWebviewDestroy;
    public void OnWebviewDestroyAction() => OnWebviewDestroy?.Invoke();
}
