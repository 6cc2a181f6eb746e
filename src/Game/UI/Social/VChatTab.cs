/*
 * Runs the chat as a strip, a window or a bare button, and ShowViews switches between them. What
 * is read is a set of channel bits in GameDataManager.ChatType, outside this object; what is
 * written to is _chatInputType, a separate choice. Read stores new bits, then redraws the filter
 * boxes and the messages, and incoming messages are drawn through ShowMessages too. Button clicks
 * arrive at OnClickEvent, clicks on chat lines at OnLine, and submitted text leaves through
 * ChatSender. OnCreated must set the bits before it opens the strip, since drawing reads them.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The chat of the heads-up display: a strip with the newest lines, or a window to read back, choose and write.</summary>
public sealed class VChatTab : Component, IBackableUI
{
    const int MostUnread = 99;

    /// <summary>So much lower the strip hangs on the edge of a large window, clear of its sheet and wholly on the screen.</summary>
    const float BelowWindow = 16;

    /// <summary>The server's word that nobody has heard a whisper.</summary>
    const string Unheard = "ERROR_CHAT_AWAY";

    static readonly int[] RaidInvitations = [301, 302];

    /// <summary>The channels to write to, in the order of their buttons.</summary>
    static readonly (ChatType Type, string Name, string Color)[] Channels =
    [
        (ChatType.Whisper, "UI_HUD_WHISPER", "A3ACFF"), (ChatType.Korvant, "UI_GENERAL_GUILD", "63EC5F"),
        (ChatType.Faction, "UI_GENERAL_FACTION", "FFC257"), (ChatType.All, "UI_GENERAL_ALL", "FFFFFF"),
    ];

    public SceneObject _goSmallChat = null!, _goLargeChat = null!, _buttonChat = null!;
    public ChatLog _ChatPanel = null!, _ChatPanelSmall = null!;
    public InputField _lbChatInputLabel = null!, _lbNameInputLabel = null!;

    /// <summary>The channel chooser and its buttons, and what it has chosen.</summary>
    public SceneObject _goJumpBtnGrop = null!;
    /// <summary>
    /// Button i chooses Channels[i], so the two must keep the same order.
    /// </summary>
    public UILabelButton[] _listChatBtn = [];
    public Label _lbChatTypeLabel = null!;

    /// <summary>The channels that are read: all, nation, guild and news.</summary>
    public CheckBox[] _listChatFilter = [];
    public CheckBox _whisperChatFilter = null!;

    /// <summary>Shown while only whispers are read, and leads back to all talk.</summary>
    public UILabelButton _btnAllTalk = null!;

    /// <summary>How many whispers wait to be read.</summary>
    public Label[] _labelWhisperCount = [];

    /// <summary>
    /// OnOpen is raised whenever the window is opened, from the strip too; OnClose comes with a
    /// full close, not when the window shrinks to the strip.
    /// </summary>
    public event Action? OnOpen, OnClose;

    ChatType _chatInputType = ChatType.All;
    /// <summary>
    /// The last text that ChatSender took, kept so that TakeBack can restore it after an unheard
    /// whisper.
    /// </summary>
    string _sent = "";
    /// <summary>
    /// _isStrip says that the strip is the chosen view, _isGuided that the guide hides it. Kept
    /// apart, they let the strip come back when the guide is done.
    /// </summary>
    bool _isGoingOn, _isStrip, _isGuided;
    /// <summary>
    /// Depth and height as they were at creation. SetOverFullscreenUI counts from them, so repeated
    /// calls do not add up.
    /// </summary>
    float _depth, _height;

    /// <summary>
    /// Filters[i] belongs to _listChatFilter[i]; this order is not that of Channels.
    /// </summary>
    static readonly ChatType[] Filters = [ChatType.All, ChatType.Faction, ChatType.Korvant, ChatType.System];
    static bool HasGuild => User.Player.GetOwnerGuildID() != -1;
    static bool HasFaction => User.Player.GetECountryTypeID() != 0;

    public void Open()
    {
        ShowViews(small: false, large: true);
        Write();
        OnOpen?.Invoke();
    }

    public void OpenSmallChat() => ShowViews(small: true, large: false);

    /// <summary>A window that is made small stays as a strip.</summary>
    public void Close(bool minimize)
    {
        if (minimize)
        {
            // A strip or a closed chat stays as it is, and OnClose is not raised.
            if (_goLargeChat.ActiveSelf)
                OpenSmallChat();
            return;
        }
        ShowViews(small: false, large: false);
        OnClose?.Invoke();
    }

    public bool OnBack()
    {
        // One step for each call: an open chooser folds first, then the window shrinks to the
        // strip, and after that false leaves the step back to the caller.
        if (!_goLargeChat.ActiveInHierarchy)
            return false;
        if (_goJumpBtnGrop.ActiveSelf)
            _goJumpBtnGrop.SetActive(false);
        else
            OpenSmallChat();
        return true;
    }

    public void SetOverFullscreenUI(bool flag, float zvalue)
    {
        Object.Position = Object.Position with { Z = flag ? _depth + zvalue : _depth };
        // From a height of 200 the strip goes down to 184, and back to 200 when the flag is off.
        _goSmallChat.MoveTo(y: flag ? _height - BelowWindow : _height);
    }

    /// <summary>Shows the messages of the chosen channels anew.</summary>
    public void SetChatType() => ShowMessages(isNews: false);

    public void ApplyWhisperCount()
    {
        // 120 unread whispers are shown as 99. At 0 the label's parent is hidden, so that whatever
        // surrounds the number goes with it.
        var unread = Math.Min(User.countWhisperNotChecked, MostUnread);
        foreach (var label in _labelWhisperCount)
        {
            label.Text = unread.ToString(CultureInfo.InvariantCulture);
            label.Object.Parent!.SetActive(unread > 0);
        }
    }

    public void OnSubmitMainInput(string text)
    {
        // A text that ChatSender does not take is not remembered, and the view stays as it is.
        if (!ChatSender.Send(_lbChatInputLabel, ref _isGoingOn, _chatInputType, _lbNameInputLabel.Text.Trim()))
            return;
        _sent = text;
        if (_chatInputType == ChatType.Whisper && !_whisperChatFilter.IsChecked)
            SetWhisperMode(); // else it would vanish unseen
    }

    /// <summary>Chooses the channel to write to; a whisper also needs a name.</summary>
    public void JumpButtonsSelectManually(int idx)
    {
        var (type, name, color) = Channels[idx];
        _chatInputType = type;
        _lbChatTypeLabel.Text = $"[{color}]{L10N.GetLang(name)}";
        _lbNameInputLabel.Object.SetActive(type == ChatType.Whisper);
    }

    public void OnJumpButtonsSelect(int idx)
    {
        _goJumpBtnGrop.SetActive(!_goJumpBtnGrop.ActiveSelf);
        JumpButtonsSelectManually(idx);
        Write();
    }

    public void SetWhisperMode()
    {
        // Entry 0 of Channels is Whisper. Read then gets the whisper bit alone, which is what the
        // other methods test for as whisper mode.
        JumpButtonsSelectManually(0);
        _whisperChatFilter.IsChecked = true;
        Read((int)ChatType.Whisper);
    }

    public void OnScReceiveChatMsgEvent(VoUdChatMsg msg) => ShowMessages(isNews: !msg.IsOwn);

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // FindIndex gives -1 for an object that is not in the array, and the next case is tried.
        // Some buttons are known by their object, the rest by their name in the scene, so renaming
        // one of those there silently ends its click.
        if (Array.FindIndex(_listChatBtn, button => button.Object == go) is var channel and >= 0)
            OnJumpButtonsSelect(channel);
        else if (go == _whisperChatFilter.Object)
            ReadWhispers(_whisperChatFilter.IsChecked);
        else if (go == _btnAllTalk.Object)
        {
            // ReadWhispers leaves this box alone, as a click on the box itself has already changed
            // it. Here another button was clicked, so it is unchecked by hand.
            _whisperChatFilter.IsChecked = false;
            ReadWhispers(only: false);
        }
        else if (Array.FindIndex(_listChatFilter, box => box.Object == go) is var filter and >= 0)
            Toggle(_listChatFilter[filter], (int)Filters[filter]);
        else if (go.Name == "ExitCollider")
            Close(minimize: false);
        else if (go.Name == "BtnMinimize")
            Close(minimize: true);
        else if (go.Name is "BtnExpand" or "Talk")
            Open();
        else if (go.Name == "ChatJumptBtn")
            ShowChannels();
    }

    protected override void OnCreated()
    {
        _depth = Object.Position.Z;
        _height = _goSmallChat.Position.Y;
        GameDataManager.ChatType = (int)ChatType.AllCombined;
        L10N.SetLang(Object, false);
        Object.OnAnyClick(OnClickEvent);
        _ChatPanel.Clicked += OnLine;
        _ChatPanelSmall.Clicked += OnLine;
        _lbChatInputLabel.Placeholder = L10N.GetLang("UI_HUD_SAY");
        _lbNameInputLabel.Placeholder = L10N.GetLang("UI_MAIL_SEND_TIPS1");
        _lbChatInputLabel.Submitted += OnSubmitMainInput;
        _lbNameInputLabel.Submitted += _ => _lbChatInputLabel.Focus();
        // This is registered with the manager directly and not through Hear, so OnDestroyed
        // removes it with the same key and method.
        SMReceiveManager.GetInstance().AddSCErrorEventCallback(Unheard, TakeBack);
        this.Hear(NetworkEventDispatcher.GetInstance().ScReceiveChatMsgEvent, OnScReceiveChatMsgEvent);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildRequestExit, OnResultGuildExit);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildBanned, OnResultGuildExit);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildJoinAccept, OnResultGuildJoin);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildCreate, OnResultGuildJoin);
        // The last entry is All, which is also the one to fall back to when whispers or the guild
        // channel are given up.
        JumpButtonsSelectManually(Channels.Length - 1);
        _goJumpBtnGrop.SetActive(false);
        ShowFilters();
        OpenSmallChat();
    }

    protected override void OnDestroyed() => SMReceiveManager.GetInstance().RemoveSCErrorEventCallback(Unheard, TakeBack);

    /// <summary>
    /// True if the channels being read and the message's own share at least one bit.
    /// </summary>
    static bool IsRead(VoUdChatMsg message) => (GameDataManager.ChatType & ChatLog.ChannelOf(message)) != 0;

    /// <summary>Whoever has turned to one listener in the window goes on hearing all others in the strip.</summary>
    static bool IsOverheard(VoUdChatMsg message) => GameDataManager.ChatType == (int)ChatType.Whisper || IsRead(message);

    /// <summary>The strip lies where the guide speaks, and is gone meanwhile.</summary>
    public void MakeRoom(bool forGuide)
    {
        // Afterwards the strip returns only if it is still the chosen view, so a guide that ends
        // while the window is open puts no strip beside it.
        _isGuided = forGuide;
        _goSmallChat.SetActive(_isStrip && !forGuide);
        SetChatType();
    }

    void ShowViews(bool small, bool large)
    {
        _isStrip = small;
        _goSmallChat.SetActive(small && !_isGuided);
        _goLargeChat.SetActive(large);
        _buttonChat.SetActive(!small && !large);
        _goJumpBtnGrop.SetActive(false);
        SetChatType();
    }

    void ShowMessages(bool isNews)
    {
        // The count is cleared before it goes to the labels, so the number vanishes at once. It
        // takes whisper mode and a view that is really on screen: a whisper that shows up among
        // all channels still counts as unread.
        if (GameDataManager.ChatType == (int)ChatType.Whisper && (_goSmallChat.ActiveInHierarchy || _goLargeChat.ActiveInHierarchy))
            User.countWhisperNotChecked = 0;
        ApplyWhisperCount();
        // One view is redrawn, the window first. A view that was hidden catches up when ShowViews
        // or MakeRoom shows it, as both end in SetChatType.
        if (_goLargeChat.ActiveSelf)
            _ChatPanel.Show(IsRead, isNews);
        else if (_goSmallChat.ActiveSelf)
            _ChatPanelSmall.Show(IsOverheard);
    }

    void ShowChannels()
    {
        _goJumpBtnGrop.SetActive(!_goJumpBtnGrop.ActiveSelf);
        // Entries 1 and 2 of Channels are guild and faction. They are checked at this moment, so a
        // guild joined or left since the last time counts.
        _listChatBtn[1].isEnabled = HasGuild;
        _listChatBtn[2].isEnabled = HasFaction;
    }

    /// <summary>What nobody has heard can be said again, or to somebody else.</summary>
    void TakeBack()
    {
        _lbChatInputLabel.Unfocus();
        // A line that was begun meanwhile is kept; the unheard text returns only to an empty
        // field.
        if (_lbChatInputLabel.Text.Length == 0)
            _lbChatInputLabel.Text = _sent;
    }

    void Read(int channels)
    {
        // Stored first, because both calls below read it.
        GameDataManager.ChatType = channels;
        ShowFilters();
        SetChatType();
    }

    void ReadWhispers(bool only)
    {
        if (only)
            SetWhisperMode();
        else
        {
            JumpButtonsSelectManually(Channels.Length - 1);
            Read((int)ChatType.AllCombined);
        }
    }

    /// <summary>One channel at least stays on.</summary>
    void Toggle(CheckBox box, int channel)
    {
        // The XOR turns one channel on or off: with All and Faction read, a click on Faction
        // leaves All, and another click brings Faction back. For the last channel left it would
        // give 0 and nothing would be read, so the box that the click has unchecked is checked
        // again instead.
        if (GameDataManager.ChatType != channel)
            Read(GameDataManager.ChatType ^ channel);
        else
            box.IsChecked = true;
    }

    void ShowFilters()
    {
        _btnAllTalk.Object.SetActive(GameDataManager.ChatType == (int)ChatType.Whisper);
        for (var i = 0; i < _listChatFilter.Length; i++)
            _listChatFilter[i].IsChecked = (GameDataManager.ChatType & (int)Filters[i]) != 0;
    }

    void OnResultGuildExit()
    {
        // Takes out the guild bit and keeps the others. Whoever read guild talk alone would be
        // left with 0, and gets all channels instead.
        var rest = GameDataManager.ChatType & ~(int)ChatType.Korvant;
        Read(rest != 0 ? rest : (int)ChatType.AllCombined);
        if (_chatInputType == ChatType.Korvant)
            JumpButtonsSelectManually(Channels.Length - 1);
    }

    /// <summary>A new guild is heard, though the last one's talk was silenced with the farewell.</summary>
    void OnResultGuildJoin()
    {
        // In whisper mode a further bit would end that mode, since the tests compare with Whisper
        // alone.
        if (GameDataManager.ChatType != (int)ChatType.Whisper)
            Read(GameDataManager.ChatType | (int)ChatType.Korvant);
    }

    void OnLine(VChatLabel line)
    {
        // A line has no message until its SetLabel has run.
        if (line.ChatData is not { } message)
            return;
        // The order matters. Invitations and boasts answer a click in the strip as well as in the
        // window; another line in the strip just opens the window. Only past that does a click on
        // a player's message begin a whisper to its sender, and one's own or a nameless line does
        // nothing.
        if (RaidInvitations.Contains(message.IsSystem))
            JoinRaid(message);
        else if (message.IsSystem == ChatKind.ItemBoast)
            RewardItemInfoPopup.ShowBoast(message.ChatMsg);
        else if (_goSmallChat.ActiveSelf)
            Open();
        else if (message.IsSystem == ChatKind.PlayerMessage && message.SendNick.Length > 0 && message.SendNick != User.Player.GetNickName())
        {
            SetWhisperMode();
            // Filled in before Write, which would otherwise put the focus on the empty name field
            // and not on the message.
            _lbNameInputLabel.Text = message.SendNick;
            Write();
        }
    }

    /// <summary>Enter begins a line where the chat is open.</summary>
    public bool GoOn()
    {
        // The result tells the caller whether the window was there to take the key; with a strip
        // or a closed chat it is false and no focus moves.
        if (_goLargeChat.ActiveInHierarchy)
            Write();
        return _goLargeChat.ActiveInHierarchy;
    }

    /// <summary>Whoever has chosen a listener can speak at once. A whisper needs a name first.</summary>
    void Write() => (_chatInputType == ChatType.Whisper && _lbNameInputLabel.Text.Length == 0 ? _lbNameInputLabel : _lbChatInputLabel).Focus();

    static void JoinRaid(VoUdChatMsg invitation)
    {
        // The last part of ChatMsg is the room number, such as 42. One's own invitation, a room
        // already joined, an empty message or a text that is no number above 0 ends here without a
        // word.
        if (invitation.SendNick == User.Player.GetNickName() || User.ConfederationBattle.CurrentJoinRoom is not null
            || !double.TryParse(invitation.ChatMsg.LastOrDefault(), CultureInfo.InvariantCulture, out var room) || room <= 0)
            return;
        // While this holds, the player gets a message and no request to join is sent; his popups
        // stay open too.
        if (User.Harbor.IsEnterHarborBattle(User.Player.GetOwnerPlayerID()))
        {
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("ERROR_350210"), "", null, []);
            return;
        }
        PopupEventDispatcher.GetInstance().CloseLargePopActiont();
        Server.SendCBattle.CsJoinGameRoom(room);
    }
}
