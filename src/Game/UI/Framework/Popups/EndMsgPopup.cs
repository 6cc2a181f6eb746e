/*
 * Answers the quit question by the name of the clicked object: Okbtn starts Quit, CancelBtn goes
 * the same way as the back key, and other names only cause the click sound.
 */
namespace Tamberlow.UI;

/// <summary>Asks whether to quit the game.</summary>
public sealed class EndMsgPopup : Component, IBackableUI
{
    const float SecondsToPart = 0.5f;

    public bool OnBack()
    {
        // Cleared together with hiding, so that the dispatcher's flag agrees with what is shown.
        UIEventDispatcher.GetInstance().endPopOpened = false;
        Object.SetActive(false);
        return true;
    }

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    protected override void OnShown() => ShownPopups.Enter(Object, ShownPopups.Quitting);

    protected override void OnHidden() => ShownPopups.Leave(Object);

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Name == "Okbtn")
            StartTask(Quit());
        else if (go.Name == "CancelBtn")
            OnBack();
    }

    static IEnumerator<IWait?> Quit()
    {
        SmartFoxConnection.smartFox?.Disconnect();
        // Half a second passes between the disconnect and the end of the game, even without a
        // connection.
        yield return Wait.Seconds(SecondsToPart);
        App.Quit();
    }
}
