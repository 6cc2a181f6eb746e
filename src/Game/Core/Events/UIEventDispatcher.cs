namespace Tamberlow.Core;

/// <summary>The interface's own news: the screen changes, the tutorial opens, a mail is to be written.</summary>
public sealed partial class UIEventDispatcher : Singleton<UIEventDispatcher>
{
    /// <summary>What was received during a battle, to be told after it.</summary>
    public string getItemMsg { get; set; } = "";

    /// <summary>The page of the colony list, from 1.</summary>
    public int colonyPage = 1;

    /// <summary>True while the player is asked whether to quit.</summary>
    public bool endPopOpened;

    /// <summary>The name of the hero who came last, for the screen that greets it.</summary>
    public string clearHeroName = "";

    /// <summary>The popups that are shown, in the order in which they appeared.</summary>
    public List<SceneObject> PopupList { get; } = [];

    /// <summary>Only <c>GameDataManager.ScreenChange</c> raises this.</summary>
    public delegate void ChangeScreenDelegate(int val);
    public News<ChangeScreenDelegate> ChangeScreenEvent { get; } = new();
    public void ChangeScreenAction(int val) => ChangeScreenEvent.Listeners?.Invoke(val);

    /// <summary>The player asked for the screen that is already shown.</summary>
    public delegate void HighlightScreenDelegate();
    public News<HighlightScreenDelegate> HighlightScreenEvent { get; } = new();
    public void HighlightScreenAction() => HighlightScreenEvent.Listeners?.Invoke();

    public delegate void AreaNavPageEventDelegate(int page);
    public News<AreaNavPageEventDelegate> AreaNavPageEvent { get; } = new();
    public void AreaNavPageAction(int page) => AreaNavPageEvent.Listeners?.Invoke(page);

    public delegate void OpenTutoPopDelegate(int idx);
    public News<OpenTutoPopDelegate> OpenTutoPopEvent { get; } = new();
    public void OpenTutoPopClickAction(int idx) => OpenTutoPopEvent.Listeners?.Invoke(idx);

    public delegate void OnTutorialCompleteDelegate(int idx, bool skip);
    public News<OnTutorialCompleteDelegate> OnTutorialCompleteEvent { get; } = new();
    public void OnTutorialCompleteAction(int idx, bool skip) => OnTutorialCompleteEvent.Listeners?.Invoke(idx, skip);

    public delegate void OnRefreshLargePopupBtnDelegate(int idx);
    public News<OnRefreshLargePopupBtnDelegate> OnRefreshLargePopupBtn { get; } = new();
    public void OnRefreshLargePopupBtnAction(int idx) => OnRefreshLargePopupBtn.Listeners?.Invoke(idx);

    public delegate void OnShowSendMailPopupDelegate(string to, string title, string msg);
    public News<OnShowSendMailPopupDelegate> OnShowSendMailPopup { get; } = new();
    public void OnShowSendMailPopupAction(string to, string title, string msg) => OnShowSendMailPopup.Listeners?.Invoke(to, title, msg);

    public delegate void OnShowLoadChangeSceneDelegate(int sceneId);
    public News<OnShowLoadChangeSceneDelegate> OnShowLoadChangeScene { get; } = new();
    public void OnShowLoadChangeSceneAction(int sceneId) => OnShowLoadChangeScene.Listeners?.Invoke(sceneId);
}
