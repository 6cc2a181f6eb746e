namespace Tamberlow.UI;

/// <summary>A letter that is being written, to a player or to the whole guild: a window of its own, or a part of the mailbox.</summary>
public sealed class SendMailPopup : BasePopup
{
    const string Template = "Prefabs/Popup/SendMailPopup.prefab";

    /// <summary>It is a part of the mailbox, which has the buttons.</summary>
    public bool _asContent;
    public InputField _inputReceiver = null!, _inputTitle = null!, _inputContents = null!;

    /// <summary>Stands in the field's place when it is settled whom the letter is for.</summary>
    public Label _textReceiver = null!;
    public Label _textDate = null!;
    public UILabelButton? _btnCancel, _btnSend;

    /// <summary>Room that the letter's text keeps above and below.</summary>
    const float Margin = 48;

    bool isGuildMail;
    string _fitting = "", _proposed = "";

    InputField[] Fields => [_inputReceiver, _inputTitle, _inputContents];

    /// <summary>For whom it is, what about, and the text; without a text it is nothing worth keeping.</summary>
    public string[] Draft
    {
        get => _inputContents.Text.Length > 0 ? Array.ConvertAll(Fields, line => line.Text) : DaoUdMail.NoDraft;
        set
        {
            foreach (var (line, text) in Fields.Zip(value))
                line.Text = text;
            _proposed = "";
        }
    }

    /// <summary>Opens a window to write to a player; without a name, to whom the player likes.</summary>
    public static void WriteTo(string receiver) => Open(receiver, guildMail: false);

    public static void WriteToGuild() => Open(L10N.GetLang("UI_GROUP_ALL_MAIL_NAME", true), guildMail: true);

    /// <summary>Without <paramref name="reset"/> the player goes on with what was written.</summary>
    public void OpenPopup(string receiver, bool fixedReceiver, bool reset, bool guildMail)
    {
        isGuildMail = guildMail;
        if (reset)
            ResetText();
        if (receiver.Length > 0 || !_inputReceiver.Object.ActiveSelf) // a name that the player has typed stays
            _inputReceiver.Text = receiver;
        _inputReceiver.Object.SetActive(!fixedReceiver);
        _textReceiver.Object.SetActive(fixedReceiver);
        _textReceiver.Text = Label.Literal(receiver);
        _textDate.Text = CommonUtil.WriteMoment(Clock.LocalNow);
        OpenPopup();
        Array.Find(Fields, field => field.Object.ActiveSelf && field.Text.Length == 0)?.Focus();
    }

    public void ResetText() => Draft = DaoUdMail.NoDraft;

    /// <summary>Begins with a subject, unless the player has written one.</summary>
    public void Propose(string title)
    {
        CommonUtil.CheckNameAndSubString(ref title, 0, Tables.GetWorldConfig().MaxLengthMailTitle, int.MaxValue);
        if (_inputTitle.Text.Length == 0 || _inputTitle.Text == _proposed)
            _inputTitle.Text = title;
        _proposed = title;
    }

    /// <summary>Sends the letter if nothing is wrong with it. The form stays until the server has taken it.</summary>
    public bool Send()
    {
        if (!preCheckSend())
            return false;
        Server.SendMail.CsMailSend(_inputReceiver.Text.Trim(), _inputTitle.Text, _inputContents.Text, isGuildMail);
        return true;
    }

    /// <summary>Whether the letter can be sent; if not, a message says what is missing.</summary>
    public bool preCheckSend() =>
        (isGuildMail || CheckUserName())
        && Check(_inputTitle, Tables.GetWorldConfig().MaxLengthMailTitle, "UI_MAIL_SEND_TIPS3", "UI_MAIL_SEND_TIPS8")
        && Check(_inputContents, Tables.GetWorldConfig().MaxLengthMailContent, "UI_MAIL_SEND_TIPS2", "UI_MAIL_SEND_TIPS4");

    /// <summary>Nobody loses a letter by a slip of the hand.</summary>
    public void GiveUp(OnClickOK close)
    {
        if (_inputContents.Text.Trim().Length == 0)
            close();
        else
            Notice.Ask("UI_MAIL_DELETE_CONFIRM", "UI_MAIL_BTN_DEL", close);
    }

    /// <summary>Where a raid or another screen takes its place, the letter waits in the mailbox.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        if (IsClearing && !_asContent)
            User.Mail.KeepDraft(isGuildMail ? ["", .. Draft[1..]] : Draft);
        base.ClosePopup(ondestroy);
    }

    public override bool OnBack()
    {
        if (_asContent)
            return false;
        GiveUp(() => ClosePopup(false));
        return true;
    }

    protected override void OnCreated()
    {
        _inputReceiver.Placeholder = L10N.GetLang("UI_MAIL_SEND_TIPS1");
        _inputTitle.Placeholder = L10N.GetLang("UI_MAIL_SEND_TIPS3");
        _inputContents.Placeholder = L10N.GetLang("UI_MAIL_SEND_TIPS2");
        _inputTitle.CharacterLimit = Tables.GetWorldConfig().MaxLengthMailTitle;
        _inputTitle.FocusChanged += _ => MaskWords(_inputTitle, Tables.GetWorldConfig().MaxLengthMailTitle);
        _inputContents.FocusChanged += _ => MaskWords(_inputContents, Tables.GetWorldConfig().MaxLengthMailContent);
        _inputReceiver.Submitted += _ => _inputTitle.Focus();
        _inputTitle.Submitted += _ => _inputContents.Focus();
        _inputContents.Changed += KeepOnSheet;
        if (_asContent)
            return;
        _btnCancel!.Object.OnClick(_ => OnBack());
        _btnSend!.Object.OnClick(_ => Send());
        this.Hear(MailEventDispatcher.GetInstance().OnSendMail, () => ClosePopup(false));
    }

    protected override void OnFirstFrame()
    {
        if (!_asContent)
            base.OnFirstFrame();
    }

    static void Open(string receiver, bool guildMail)
    {
        var popup = (SendMailPopup)CreatePopup(Template);
        popup.OpenPopup(receiver, fixedReceiver: receiver.Length > 0, reset: true, guildMail);
    }

    bool CheckUserName()
    {
        var name = _inputReceiver.Text.Trim();
        if (name == User.Player.GetNickName())
            return Refuse("UI_MAIL_SEND_TIPS7", _inputReceiver);
        if (name.Length == 0)
            return Refuse("UI_MAIL_SEND_TIPS1", _inputReceiver);
        if (CommonUtil.CheckNameAndSubString(ref name, NAME_MINIMUM_LENGTH, NAME_MAX_LENGTH, NAME_MAX_BYTE) == 0)
            return true;
        _inputReceiver.Text = name;
        return Refuse("UI_MAIL_SEND_TIPS9", _inputReceiver);
    }

    static bool Check(InputField field, int longest, string none, string tooLong) =>
        field.Text.Trim().Length == 0 ? Refuse(none, field) : field.Text.Length <= longest || Refuse(tooLong, field);

    /// <summary>The player sees at once what others will read.</summary>
    static void MaskWords(InputField field, int longest)
    {
        if (field.IsFocused || field.Text.Length > longest)
            return;
        var masked = Tables.MaskPWords(field.Text);
        if (masked != field.Text)
            field.Text = masked;
    }

    /// <summary>Lines that have no room on the sheet are not written.</summary>
    void KeepOnSheet(string text)
    {
        if (_inputContents.Display!.Height() <= _inputContents.Object.Get<BoxCollider>()!.Size.Y - Margin)
            _fitting = text;
        else
        {
            _inputContents.Text = _fitting;
            VMController.GetInstance()?.TopMessage(false, L10N.GetLang("UI_MAIL_SEND_TIPS4")); // else what was pasted vanishes without a word
        }
    }

    static bool Refuse(string key, InputField field)
    {
        Notice.Show(key, onOk: field.Focus);
        return false;
    }
}
