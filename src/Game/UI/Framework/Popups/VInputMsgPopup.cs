/*
 * Asks for a text and hands it to CallBackFunc when the player confirms and the length is within
 * the configured limit. Cancel and back only hide the popup, so the callback hears nothing of
 * them. Clicks reach one handler on the whole object, which tells the buttons apart by their
 * object names.
 */
namespace Tamberlow.UI;

/// <summary>Lets the player write or change a text.</summary>
public sealed class VInputMsgPopup : Component, IBackableUI
{
    public Label _lbTitle = null!;
    public InputField _lbMsg = null!;

    public OnClickOKWithMsg? CallBackFunc { get; set; }

    public void OpenMsgPopup() => Object.SetActive(true);

    public void CloseMsgPopup() => Object.SetActive(false);

    public void SetTitle(string text) => _lbTitle.Text = text;

    /// <summary>The player can write at once.</summary>
    public void SetMessage(string text)
    {
        _lbMsg.Text = text;
        _lbMsg.Focus();
    }

    public void AddEvent() => Object.OnAnyClick(OnClickEvent);

    public bool OnBack()
    {
        CloseMsgPopup();
        return true;
    }

    protected override void OnCreated() => AddEvent();

    protected override void OnShown() => ShownPopups.Enter(Object);

    protected override void OnHidden() => ShownPopups.Leave(Object);

    void OnClickEvent(SceneObject go)
    {
        if (go.Name is not ("btnConfirm" or "btnCancel"))
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Name == "btnConfirm")
            Confirm();
        else
            CloseMsgPopup();
    }

    void Confirm()
    {
        var text = _lbMsg.Text;
        // A text of exactly the limit passes. A longer one leaves the popup open with the text in
        // it, ready to be shortened.
        if (text.Length > Tables.GetWorldConfig().MaxLengthMailContent)
        {
            Notice.Show("UI_GUILD_MESSAGE_LEN_ERR");
            return;
        }
        // Closing comes first, so that a callback which opens this popup again is not undone.
        CloseMsgPopup();
        CallBackFunc?.Invoke(text);
    }
}
