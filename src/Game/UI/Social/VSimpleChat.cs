namespace Tamberlow.UI;

/// <summary>A chat for a corner of any screen: it shows some channels and writes to one.</summary>
public sealed class VSimpleChat : Component
{
    /// <summary>The channels that are shown, by their bits, and the one that is written to.</summary>
    public int showChatType = (int)ChatTypeFlag.All;
    public ChatType sendChatType = ChatType.All;
    public ChatLog chatList = null!;
    public InputField input = null!;

    /// <summary>Whether what was said before the box appeared is shown too.</summary>
    public bool showChatHistory = true;

    readonly HashSet<VoUdChatMsg> _earlier = [];
    bool _isGoingOn;

    public void OnSubmitInput(string text) => ChatSender.Send(input, ref _isGoingOn, sendChatType);

    public void OnScReceiveChatMsgEvent(VoUdChatMsg msg)
    {
        if (IsShown(msg))
            chatList.Show(IsShown, isNews: !msg.IsOwn);
    }

    protected override void OnCreated()
    {
        if (!showChatHistory)
            _earlier.UnionWith(User.ChatMsgList);
        input.Placeholder = L10N.GetLang("UI_HUD_SAY");
        input.Submitted += OnSubmitInput;
        this.Hear(NetworkEventDispatcher.GetInstance().ScReceiveChatMsgEvent, OnScReceiveChatMsgEvent);
    }

    protected override void OnFirstFrame() => chatList.Show(IsShown);

    bool IsShown(VoUdChatMsg message) => (showChatType & 1 << message.ChatType - 1) != 0 && !_earlier.Contains(message);
}
