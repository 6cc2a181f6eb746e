namespace Tamberlow.UI;

/// <summary>Brings the chat back after it was closed.</summary>
public sealed class VUIFooter : Component
{
    public SceneObject _chatBtn = null!;
    public VChatTab _chatPopup = null!;

    /// <summary>Whether the whole window opens and not only the strip.</summary>
    public bool OpensWindow;

    protected override void OnCreated() => _chatBtn.OnClick(OnClickEvent);

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (OpensWindow)
            _chatPopup.Open();
        else
            _chatPopup.OpenSmallChat();
    }
}
