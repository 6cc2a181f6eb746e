/*
 * Shows a question with a title, a message and two buttons, and invokes CallBackFunc only when the
 * OK button was clicked. Both buttons lead to OnClickEvent, which tells them apart by the clicked
 * object and is wired whenever the popup is shown. While it is open, popups that come unasked have
 * to wait.
 */
namespace Tamberlow.UI;

/// <summary>Asks once more before something that cannot be undone.</summary>
public sealed class DisclaimerPopup : BasePopup
{
    public Label _lbTitle = null!, _lbMsg = null!;
    public UILabelButton _btnOK = null!, _btnCancel = null!;

    public OnClickOK? CallBackFunc { get; set; }

    public override bool KeepsNewsWaiting => true;

    protected override float Kind => ShownPopups.Questions;

    /// <summary>
    /// An empty title is replaced by the general word for confirming, in capitals.
    /// </summary>
    public void SetTitle(string text) => _lbTitle.Text = text.Length == 0 ? L10N.GetLang("UI_GENERAL_BTN_CONFIRM", true).ToUpperInvariant() : text;

    public void SetMessage(string text)
    {
        // An empty message is only logged; the popup still shows it.
        if (string.IsNullOrEmpty(text))
            Log.Error("null string detected");
        _lbMsg.Text = text;
    }

    public void SetButtonType(int type) => AudioManager.Instance.PlayUISound(Object, "Alarm_Popup_OK_CANCEL");

    public override void AddEvent()
    {
        _btnOK.Object.OnClick(OnClickEvent);
        _btnCancel.Object.OnClick(OnClickEvent);
    }

    public void OnCancle() => ClosePopup(false);

    protected override void OnShown()
    {
        AddEvent();
        base.OnShown();
    }

    /// <summary>The popup is closed before the callback runs, which may thus ask again.</summary>
    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        ClosePopup(false);
        if (go == _btnOK.Object)
            CallBackFunc?.Invoke();
    }
}
