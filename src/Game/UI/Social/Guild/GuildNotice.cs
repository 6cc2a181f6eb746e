using System.Globalization;

namespace Tamberlow.UI;

/// <summary>What the master has to say to all members, who said it and when. The master writes it anew in its place.</summary>
public sealed class GuildNotice : Component, IBackableUI
{
    /// <summary>Shows the notice too, while nobody writes.</summary>
    public InputField _input = null!;
    public ScrollView _view = null!;
    public Label _lbWriter = null!;

    /// <summary>Begins and ends the writing. Only masters see it.</summary>
    public UILabelButton _btnModify = null!;

    /// <summary>The warm ground of what can be written on.</summary>
    public SceneObject _goWriting = null!;

    bool isModifying;
    float _caret;

    static DaoUdGuild Store => User.Guild;

    static bool IsMaster => Store.GetPlayerGuildMember()?.EGuildTitleID == VoGdGuildTitle.Master;

    /// <summary>Leaves the notice as it was. What was written comes back with the next writing.</summary>
    public bool OnBack()
    {
        if (!isModifying)
            return false;
        SetModifying(false);
        Refresh();
        return true;
    }

    protected override void OnCreated()
    {
        var events = GuildEventDispatcher.GetInstance();
        this.Hear(events.OnReciveGuildNoticeInfo, Refresh);
        this.Hear(events.OnReciveGuildNoticeUpdate, Refresh);
        this.Hear(events.OnReciveGuildMemberList, Refresh);
        this.Hear(events.OnReciveGuildMemberListRefresh, Refresh);
        _btnModify.Object.OnClick(_ => Modify());
        _input.Changed += text =>
        {
            if (isModifying)
                Store.NoticeDraft = text;
            FitGround();
        };
    }

    protected override void OnShown()
    {
        isModifying = false;
        Refresh();
    }

    /// <summary>The line that is being written stays in view.</summary>
    protected override void OnFrame()
    {
        if (!_input.IsFocused || _input.Caret!.Object.Position.Y == _caret)
            return;
        _caret = _input.Caret.Object.Position.Y;
        var line = _view.Object.ToLocal(_input.Caret.Object.WorldPosition).Y;
        var window = _view.Window;
        if (line < window.Y || line > window.Y + window.Height)
            _view.CenterOn(_input.Caret.Object, atOnce: true);
    }

    /// <summary>News takes nothing out of the master's hands while he writes.</summary>
    void Refresh()
    {
        if (Store.GetPlayerGuild() is not { } guild)
            return;
        SetModifying(isModifying && IsMaster);
        var day = GameTime.ConvertJavaMiliSecondToDateTimeUTC((long)guild.NoticeTime).ToLocalTime();
        _lbWriter.Text = guild.NoticeWriter.Length == 0
            ? "" : $"{Label.Literal(guild.NoticeWriter)}  ·  {day.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture)}";
        if (isModifying)
            return;
        _input.Text = guild.GuildNotice.Length > 0 ? guild.GuildNotice : L10N.GetLang("UI_GUILD_NOTICE_DEFAULTNOTICE");
        FitGround();
        _view.ResetPosition();
    }

    /// <summary>What was written stays in sight until the server has taken it, and can be mended if it does not.</summary>
    void Modify()
    {
        SetModifying(!isModifying);
        if (isModifying)
        {
            Haste.Settle(); // the button ends the writing now
            _input.Text = Store.NoticeDraft ?? _input.Text;
            _input.Focus();
            return;
        }
        Store.NoticeDraft = null;
        Server.SendGuild.CsNewGuildNotice(_input.Text.Trim());
    }

    void SetModifying(bool modifying)
    {
        isModifying = _input.Enabled = modifying;
        _goWriting.SetActive(modifying);
        _btnModify.Object.SetActive(IsMaster);
        _btnModify.Text = L10N.GetLang(modifying ? "UI_GENERAL_BTN_CONFIRM" : "UI_GENERAL_EDIT");
    }

    /// <summary>The text can be pressed and dragged wherever it is seen.</summary>
    void FitGround()
    {
        var ground = _input.Object.Get<BoxCollider>()!;
        var window = _view.Window;
        var height = Math.Max(_input.Display!.Height(), window.Height);
        ground.Size = ground.Size with { Y = height };
        ground.Center = ground.Center with { Y = -height / 2 };
        _view.UpdateScrollBars();
    }
}
