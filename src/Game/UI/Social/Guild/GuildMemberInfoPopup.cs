/*
 * Shows one guild member with the buttons that suit who is looking at whom. Show creates the
 * popup, and SetData must run before anything that reads currentMemberInfo. Clicks reach one
 * handler, which tells the buttons apart by object name and mostly sends requests to the server.
 * The guild events then call Refresh, which reads the member again or closes the popup. Whether
 * the word is being edited is stored nowhere but in the input field being active.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A member of the guild, and what the player may do: with him, or with his own membership.</summary>
public sealed class GuildMemberInfoPopup : BasePopup
{
    /// <summary>Who looks at whom; each pair has buttons of its own.</summary>
    public enum MemberInteractionType
    {
        /// <summary>
        /// The numbers are passed to popupSwitch.Select, so they must match the order of its
        /// elements.
        /// </summary>
        TYPE_MEMBER2SELF = 0, TYPE_LEADER2SELF = 1, TYPE_LEADER2MEMBER = 2, TYPE_MEMBER2MEMBER = 3,
    }

    const string Template = "Prefabs/Popup/GuildMemberInfoPopup.prefab";

    /// <summary>The rank above is given in the guild hall only.</summary>
    const int HighestTitleHere = VoGdGuildTitle.Second - 1;

    public Label _lbLevel = null!, _lbTitle = null!, _lbName = null!, _lbJoinDate = null!, _lbLastSeen = null!, _lbMessage = null!;
    public UILabelButton _btnMessageOrSave = null!, _btnDisband = null!, _btnPromote = null!;
    public InputField _inputMessage = null!;

    /// <summary>Members have nothing else to do with each other: there it stands below.</summary>
    public SceneObject _btnMail = null!;
    public Sprite _spNation = null!;
    public SwitchGroupSimple popupSwitch = new();

    /// <summary>
    /// Null until SetData has run. Refresh replaces it with the record now in the guild's list.
    /// </summary>
    VoUdGuildMember currentMemberInfo = null!;

    static DaoUdGuild Guild => User.Guild;

    bool IsOneself => DragGuildMemberButton.IsOneself(currentMemberInfo);
    static bool IsAlone => Guild.GetGuildMember().Count == 1;

    public static void Show(VoUdGuildMember member)
    {
        var popup = (GuildMemberInfoPopup)CreatePopup(Template);
        popup.SetData(member);
        popup.SetEditable(false);
        popup.OpenPopup();
    }

    public void SetData(VoUdGuildMember member)
    {
        currentMemberInfo = member;
        _lbLevel.Text = CommonUtil.ConvNumToStr(member.Level);
        _lbTitle.Text = DragGuildMemberButton.TitleOf(member);
        _lbName.Text = Label.Literal(member.MemberName);
        _lbMessage.Text = DragGuildMemberButton.WordOf(member);
        _lbJoinDate.Text = DateOf(member.JoinDate, "MM-dd-yyyy");
        _lbLastSeen.Text = DateOf(member.LastConnectTime, L10N.GetLang("CONV_DATE_TIME3"));
        _spNation.SpriteName = $"label_pageFaction_{User.Player.GetECountryTypeID():D2}";
        // First whether the player looks at himself, then whether he is the master. A player
        // without a member record counts as no master, so with somebody else he gets
        // TYPE_MEMBER2MEMBER.
        var pair = (IsOneself, Guild.GetPlayerGuildMember()?.EGuildTitleID == VoGdGuildTitle.Master) switch
        {
            (true, true) => MemberInteractionType.TYPE_LEADER2SELF,
            (true, false) => MemberInteractionType.TYPE_MEMBER2SELF,
            (false, true) => MemberInteractionType.TYPE_LEADER2MEMBER,
            _ => MemberInteractionType.TYPE_MEMBER2MEMBER,
        };
        popupSwitch.Select((int)pair);
        _btnMail.SetActive(pair == MemberInteractionType.TYPE_LEADER2MEMBER);
        _btnMessageOrSave.Object.SetActive(IsOneself);
        _btnDisband.Selected = IsAlone;
        // More than a look: the click on btnPromotion goes by this flag, which is as fresh as the
        // last SetData.
        _btnPromote.Selected = WhyNotRise().Length == 0;
    }

    /// <summary>The player's own word becomes a field, and the button below it saves what was written.</summary>
    public void SetEditable(bool flag)
    {
        _btnMessageOrSave.Text = L10N.GetLang(flag ? "UI_MAIL_BTN_SAVE" : "UI_GENERAL_MESSAGE");
        _lbMessage.Object.SetActive(!flag);
        _inputMessage.Object.SetActive(flag);
        if (!flag)
            return;
        // The stored word, not the label's text, which may be the hint that WordOf shows for an
        // empty word.
        _inputMessage.Text = currentMemberInfo.MemberMessage;
        _inputMessage.Focus();
    }

    /// <summary>Others read it as soon as the server has taken it.</summary>
    public void OnChangeMsgNotice()
    {
        // An unchanged word is not sent. The record is not touched here, so the label shows the
        // old word until Refresh brings a new one.
        if (_inputMessage.Text != currentMemberInfo.MemberMessage)
            Server.SendGuild.CsGuildMemeberMessage(_inputMessage.Text);
    }

    /// <summary>Leaves the player's word as it was, before it closes.</summary>
    public override bool OnBack()
    {
        // While the word is being edited, going back drops what was typed and keeps the popup
        // open.
        if (!_inputMessage.Object.ActiveSelf)
            return base.OnBack();
        SetEditable(false);
        return true;
    }

    protected override void OnCreated()
    {
        Object.OnAnyClick(OnClickEvent);
        // Explains why the guild cannot be disbanded while others are in it; with one member left
        // the text is empty.
        _btnDisband.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, IsAlone ? "" : L10N.GetLang("ERROR_GUILD_MASTER")));
        _btnPromote.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, WhyNotRise()));
        // Enter does the same as the button: the field is active then, so EditMessage saves and
        // leaves the editing.
        _inputMessage.Submitted += _ => EditMessage();
        var events = GuildEventDispatcher.GetInstance();
        this.Hear(events.OnReciveGuildMemberList, Refresh);
        this.Hear(events.OnReciveGuildMemberListRefresh, Refresh);
        this.Hear(events.OnReciveGuildRequestExit, Refresh);
        this.Hear(events.OnReciveGuildBanned, Refresh);
    }

    /// <summary>
    /// The invariant culture keeps the device's region from changing separators or names in the
    /// date.
    /// </summary>
    static string DateOf(long time, string format) =>
        GameTime.ConvertJavaMiliSecondToDateTimeUTC(time).ToLocalTime().ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Somebody else may have changed him meanwhile, or sent him away.</summary>
    void Refresh()
    {
        // Looked up by id, since the list may hold a new record. SetData leaves the input field
        // alone, so a word half typed survives a refresh.
        if (Guild.GetGuildMember(currentMemberInfo.OwnerGuildMemberID) is { } member)
            SetData(member);
        else
            ClosePopup(false);
    }

    void OnClickEvent(SceneObject go)
    {
        switch (go.Name)
        {
            case "btnMail":
                SendMailPopup.WriteTo(currentMemberInfo.MemberName);
                break;
            case "btnEditMessage":
                EditMessage();
                break;
            case "btnPromotion" when _btnPromote.Selected:
                // Concerns the player's own rank, as WhyNotRise does, whoever is shown in the
                // popup.
                Server.SendGuild.CsGuildMemberTitleUpgrade();
                break;
            case "btnResign":
            // The condition belongs to btnDisband alone; btnResign always asks. Both end in the
            // same request to leave.
            case "btnDisband" when IsAlone:
                Notice.Ask("WARNING_GUILD_QUIT", onOk: Server.SendGuild.CsGuildSecession);
                break;
            case "btnHandover":
                Notice.AskText(About("UI_GuildMasterTIP"), HandoverGuildMaster);
                break;
            case "btnKick":
                Notice.AskText(About("UI_GuildExpulsion"), BanGuildMasterBan);
                break;
        }
    }

    string About(string key) => CommonUtil.ConvTagMsg(L10N.GetLang(key), Label.Literal(currentMemberInfo.MemberName));

    void HandoverGuildMaster()
    {
        Server.SendGuild.CsGuildMasterTransmission(currentMemberInfo.OwnerGuildMemberID);
        ClosePopup(false);
    }

    /// <summary>
    /// Does not close the popup: Refresh does so once the member is missing from the list.
    /// </summary>
    void BanGuildMasterBan() => Server.SendGuild.CsKickGuildMember(currentMemberInfo.OwnerGuildMemberID);

    void EditMessage()
    {
        // Read before SetEditable switches the field, and needed twice: to save, and to turn the
        // state round.
        var isEditing = _inputMessage.Object.ActiveSelf;
        if (isEditing)
            OnChangeMsgNotice();
        SetEditable(!isEditing);
        Haste.Settle(); // the button means the opposite now
    }

    /// <summary>What keeps the player from the next rank; empty when nothing does.</summary>
    static string WhyNotRise()
    {
        // Without a member record, from the second title upwards, or with no next title in the
        // table, there is no rise.
        if (Guild.GetPlayerGuildMember() is not { EGuildTitleID: < VoGdGuildTitle.Second } oneself
            || Tables.GetGuildTitle(oneself.EGuildTitleID + 1) is not { } next)
            return L10N.GetLang("ERROR_50504_01");
        if (next.idx > HighestTitleHere)
            return L10N.GetLang("UI_GUILD_RISE_IN_HALL");
        // A smaller Ranking is better and must lie below the limit: with NeedRanking 10, ranking 9
        // passes and 10 does not. Zero means no limit.
        return next.NeedRanking == 0 || oneself.Ranking < next.NeedRanking
            ? ""
            : CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_PROMOTION_EXPLAIN3"), next.NeedRanking, oneself.Ranking);
    }
}
