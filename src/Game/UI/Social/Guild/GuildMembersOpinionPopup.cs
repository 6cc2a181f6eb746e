/*
 * Shows the guild's opinions as a list, oldest first, and lets the player send one or take one
 * off. Sending and deleting only ask the server; nothing is changed in User.Guild here. The list
 * is built anew from there when the popup opens and when the dispatcher reports a guild list or a
 * notice. Each rebuild sets _isChanged, and the next OnFrame scrolls to the end and clears it. The
 * rows are BtnMembersOpinion, which size themselves by their text and show or hide their own
 * delete button.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The board in the guild's hall: the master's notice, and what the members think.</summary>
public sealed class GuildMembersOpinionPopup : BasePopup, IOnClickEventHandler
{
    const string Title = "DefaultOpinion";
    const int FirstPage = 1;

    public DragListTab _opinionList = null!;
    public InputField _inputOpinion = null!;
    public SceneObject _btnSend = null!, _btnClose = null!;
    public Label _lbCount = null!, _lbNoOpinion = null!;

    bool _isChanged;

    static DaoUdGuild Store => User.Guild;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ResetNoticeAndOpinion();
        _inputOpinion.Focus();
    }

    /// <summary>Takes an opinion off the board.</summary>
    public void OnClickEvent(SceneObject go)
    {
        // A click outside a row, or in a row without an opinion, ends here, before the sound and
        // the request.
        if (go.GetAbove<BtnMembersOpinion>()?.Info is not { } opinion)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        Server.SendGuild.CsDeleteGuildOpiniondouble(opinion.OwnerGuildMemberOpinionID, FirstPage);
    }

    public void OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnCreated()
    {
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildListUpdate, ResetNoticeAndOpinion);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildNoticeInfo, ResetNoticeAndOpinion);
        _inputOpinion.Placeholder = L10N.GetLang("UI_GUILD_SAY_HINT");
        _inputOpinion.Submitted += Post;
        // Goes through the field's own Submit, so the button and the field both end up in Post.
        _btnSend.OnClick(_ => _inputOpinion.Submit());
        _btnClose.OnClick(_ => ClosePopup(false));
    }

    void Post(string opinion)
    {
        Server.SendGuild.CsNewGuildOpinion(Title, opinion, FirstPage);
        _inputOpinion.Text = "";
        _inputOpinion.Focus();
    }

    void ResetNoticeAndOpinion()
    {
        // The newest must be last, because OnFrame scrolls to the last item to show it. Opinions
        // with equal times keep the order of the store.
        List<VoUdGuildMemberOpinion> opinions = [.. Store.GetOpinionList().OrderBy(opinion => opinion.InsertTime)];
        _lbCount.Text = opinions.Count > 0 ? $"{opinions.Count} {L10N.GetLang("UI_GENERAL_OPINIONS")}" : "";
        _lbNoOpinion.Object.SetActive(opinions.Count == 0);
        _opinionList.ShowAll(opinions, "DraggableBox_GuildMembersOpinion", "opinion", this);
        _isChanged = true;
    }

    /// <summary>The newest opinion comes into view, once it has its place.</summary>
    protected override void OnFrame()
    {
        if (_isChanged)
            _opinionList.FocusToLastItem();
        _isChanged = false;
    }
}

/// <summary>What a member thinks. Its writer can take it back, and so can who keeps the board in order.</summary>
public sealed class BtnMembersOpinion : ListButton<VoUdGuildMemberOpinion>
{
    /// <summary>Between two of them.</summary>
    const int Gap = 12;

    public Label _lbName = null!, _lbContents = null!, _lbDate = null!;
    public SceneObject _btnDelete = null!;

    /// <summary>The height of a line of text, and of all else.</summary>
    public int _sizePerLine, _defaultDecoHeight;

    public override object? Key => Info?.OwnerGuildMemberOpinionID;

    /// <summary>
    /// Grows with the wrapped text: with 20 a line and 40 for the rest, three lines make 100.
    /// </summary>
    public override int GetButtonHeight() => _defaultDecoHeight + _sizePerLine * _lbContents.LineCount;

    protected override void Show(VoUdGuildMemberOpinion opinion)
    {
        _lbName.Text = Label.Literal(opinion.NickName);
        _lbContents.Text = Label.Literal(opinion.Contents);
        var time = GameTime.ConvertJavaMiliSecondToDateTimeUTC((long)opinion.InsertTime).ToLocalTime();
        // An opinion of today shows only its time, an older one only its date. Both days compared
        // are local, and the invariant culture keeps separators and calendar the same on all
        // devices.
        _lbDate.Text = time.ToString(time.Date == Clock.LocalNow.Date ? "HH:mm:ss" : "yyyy. MM. dd", CultureInfo.InvariantCulture);
        ShowDelete();
        // Has to come after the contents are set, since the height counts their lines. A row of
        // 100 gets a ground of 88, which leaves the gap.
        _spIcon!.Object.Scale = _spIcon.Object.Scale with { Y = GetButtonHeight() - Gap };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildMemberListRefresh, ShowDelete); // the player may have another rank
    }

    /// <summary>
    /// A refresh of the member list can come while the row holds no opinion; the button is then
    /// hidden.
    /// </summary>
    void ShowDelete() => _btnDelete.SetActive(Info is { } opinion && MayDelete(opinion));

    /// <summary>
    /// Without a member record title 0 is looked up, and a title that is not found gives no right.
    /// </summary>
    static bool MayDelete(VoUdGuildMemberOpinion opinion) =>
        opinion.OwnerGuildMemberID == User.Player.GetOwnerPlayerID()
            || Tables.GetGuildTitle(User.Guild.GetPlayerGuildMember()?.EGuildTitleID ?? 0)?.ManageOpinion == 1;
}
