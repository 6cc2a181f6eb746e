namespace Tamberlow.UI;

/// <summary>Asks a new player whether the guide may show the first steps. It is answered by its buttons alone.</summary>
public sealed class TutorialSkipMsgPopup : BasePopup
{
    /// <summary>Stands for all of the first steps together.</summary>
    const int InitialTutorial = 15;

    public override bool SurvivesScreens => true;
    public override bool KeepsNewsWaiting => true;

    protected override float Kind => ShownPopups.Questions;

    public override bool OnBack() => true;

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    void OnClickEvent(SceneObject go)
    {
        if (go.Name == "Okbtn")
        {
            AnalyticsEvent.InitialTutorialBegin();
            PopupConfirmEventAction();
        }
        else if (go.Name == "CancelBtn")
        {
            AnalyticsEvent.InitialTutorialCanceled();
            Scene.Get<TutorialPopup>()?.ForceClosePopup();
            UIEventDispatcher.GetInstance().OnTutorialCompleteAction(InitialTutorial, true);
        }
        else
            return;
        ClosePopup(false);
    }
}
