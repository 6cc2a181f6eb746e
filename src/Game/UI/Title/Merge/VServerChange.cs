/*
 * Leads from a list of characters to one command for the server. SetData fills the buttons on the
 * first frame, and a click on one goes through OnClickEvent to Choose, which records the character
 * and opens _CheckPopup. There Forget drops the choice, while Confirm checks it, asks once more
 * and hands it to ChannelChangeConform. The choice is held in _chosen and also written to
 * Config.MergeSourceChannel and to User.
 */
namespace Tamberlow.UI;

/// <summary>After channels were merged: the player keeps one of the characters that lived on them.</summary>
public sealed class VServerChange : Component
{
    const int Closed = 1, NoOne = -1;

    /// <summary>The button of each character; there are as many as can be shown.</summary>
    public VBtnServerChange[] _sBtns = [];
    public SceneObject _CheckPopup = null!, _btnClose = null!, _btnServerChange = null!;
    public CheckBox _aCkBox = null!;
    public Sprite _spCreateChar = null!;
    public Label lb_Recommend_lb = null!, lb_SelectCharacterName = null!, lb_SelectServerName = null!;

    /// <summary>
    /// Set by Choose once its version and status checks have passed, and null again after Forget;
    /// Confirm relies on that.
    /// </summary>
    VBtnServerChange? _chosen;

    /// <summary>
    /// One channel with a differing version is enough, but a game master, with IsGameMaster other
    /// than 0, is let through.
    /// </summary>
    bool IsOutdated => User.IsGameMaster == 0 && Channels.Exists(channel => channel.version != Config.ChannelServerVersion);

    static List<VoGdChannelInfo> Channels => Tables.ChannelInfo ?? [];

    /// <summary>Fills the buttons with the characters on merged channels.</summary>
    public void SetData()
    {
        // The order is that of MergeServerIdx first and of UserChannel within each channel, so it
        // decides who gets a button when there are more characters than buttons.
        var characters = Config.MergeServerIdx.SelectMany(channel => (User.UserChannel ?? []).Where(character => character.ChannelId == channel)).ToList();
        for (var i = 0; i < _sBtns.Length; i++)
        {
            _sBtns[i].Object.SetActive(i < characters.Count);
            if (i < characters.Count)
                _sBtns[i].SetData(characters[i]);
        }
    }

    protected override void OnFirstFrame()
    {
        L10N.SetLang(Object, true);
        Object.OnAnyClick(OnClickEvent);
        _CheckPopup.SetActive(false);
        SetData();
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _btnClose)
            Forget();
        else if (go == _btnServerChange)
            Confirm();
        else if (go.Get<VBtnServerChange>() is { } character)
            Choose(character);
    }

    void Choose(VBtnServerChange button)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (IsOutdated)
            Notice.Ask("ERROR_APP_VERSION", "UI_OPTION_VERSION");
        else if (Channels.Exists(channel => channel.Status == Closed))
            Notice.Show("ERR_SERVER_NOTOPEN");
        else
        {
            _chosen = button;
            // Not null here, because SetData leaves only those buttons active that it has given a
            // character.
            var character = button._uChannelInfo!;
            Config.MergeSourceChannel = character.ChannelId;
            User.SelectHeroType = character.herotype;
            User.LoginUserNickName = character.NickName;
            VBtnServerChange.ShowFace(_spCreateChar, character.herotype);
            var server = Label.Literal(button.ServerName);
            var name = Label.Literal(character.NickName);
            lb_Recommend_lb.Text = CommonUtil.ConvTagMsg(L10N.GetLang("Recommend_lb"), server, name);
            lb_SelectCharacterName.Text = CommonUtil.ConvTagMsg(L10N.GetLang("SelectCharacterName"), name);
            lb_SelectServerName.Text = CommonUtil.ConvTagMsg(L10N.GetLang("SelectServerName"), server);
            _CheckPopup.SetActive(true);
        }
    }

    void Forget()
    {
        // The tick is cleared along with the choice, so the next character has to be agreed to
        // anew.
        _chosen = null;
        User.SelectHeroType = NoOne;
        User.LoginUserNickName = "";
        _aCkBox.IsChecked = false;
        _CheckPopup.SetActive(false);
    }

    void Confirm()
    {
        // The tick is asked for first; then a missing choice, or any id below 1, ends in the same
        // notice and nothing is sent.
        if (!_aCkBox.IsChecked)
            Notice.Show("Serverchange_lb7");
        else if (_chosen is not { _uChannelInfo: { userid: > 0, ChannelId: > 0, Idx: > 0 } character } || Config.MergeSourceChannel < 1)
            Notice.Show("Serverchange_lb5_1");
        else
            Notice.AskText(
                CommonUtil.ConvTagMsg(L10N.GetLang("Serverchange_lb5"), Label.Literal(_chosen.ServerName), Label.Literal(character.NickName)),
                () => ChannelChangeConform(character));
    }

    /// <summary>From now on the choice stands.</summary>
    void ChannelChangeConform(VoUdChannle character)
    {
        _btnClose.IgnoreClick(OnClickEvent);
        _btnServerChange.IgnoreClick(OnClickEvent);
        // The character is named by its user, channel and Idx, which Confirm has found to be above
        // zero.
        SmartFoxConnection_Login.getInstance().Send(
            NetMessage.Command("ChannelSelect.ChannelChange",
                new() { { "uid", character.userid }, { "schid", character.ChannelId }, { "opid", character.Idx } }));
    }
}
