/*
 * Draws one row of the mail list: title, correspondent, date, time left, icon, gift mark and new
 * mark. Show fills the widgets in one pass, asking MailTab whether a gift is still open and
 * leaving the new mark to UpdateRead. MailTab's page reads the finished sender, date and expiry
 * texts back from the selected row, so Show must have run for a letter before the page draws it.
 */
namespace Tamberlow.UI;

/// <summary>A letter in the mailbox's list.</summary>
public sealed class MailListButton : ListButton<VoUdMail>
{
    const int GuildMail = (int)MAIL_EVENT_TYPE.RECEIVED_GUILD, GuildCopy = (int)MAIL_EVENT_TYPE.SENT_GUILD;

    /// <summary>
    /// Keyed by event type. Show looks here for letters other than personal ones, and a type
    /// without an entry gets icon_mailSystem. A number listed twice would not fail: the later entry
    /// would win.
    /// </summary>
    static readonly Dictionary<int, string> Icons = new()
    {
        [1] = "icon_defeat", [2] = "icon_victory", [4] = "icon_victory", [5] = "icon_defeat", [6] = "icon_victory", [7] = "icon_victory", [8] = "icon_victory",
        [9] = "icon_defeat", [19] = "icon_victory", [20] = "icon_defeat", [44] = "icon_victory", [47] = "icon_defeat",
        [21] = "icon_invGeneral", [22] = "icon_invGeneral", [35] = "icon_invGeneral", [36] = "icon_invGeneral", [100] = "icon_invGeneral",
        [101] = "icon_invGeneral", [102] = "icon_invGeneral", [110] = "icon_invGeneral", [200] = "icon_buildingInfo", [201] = "icon_buildingInfo",
        [GuildMail] = "icon_mainKorvant", [GuildCopy] = "icon_mailOutgoing", [(int)MAIL_EVENT_TYPE.ADREWARD] = "icon_watchAD",
    };

    public Label _lbMailName = null!, _lbSenderName = null!, _lbDate = null!, _lbExpiration = null!;

    /// <summary>What tells a new letter from one that was read.</summary>
    public SceneObject _goNewMail = null!;

    /// <summary>There is still something in it.</summary>
    public SceneObject _goGift = null!;
    public Sprite _goAdditionalIcon = null!;

    public override object? Key => Info?.OwnerMailID;
    public VoUdMail MailInformation => Info!;

    static string OwnName => User.Player.GetNickName();

    public static bool IsOwn(VoUdMail mail) => mail.SenderNickName == OwnName;

    /// <summary>Whoever stands at the other end of a letter.</summary>
    public static string OtherName(VoUdMail mail) => IsOwn(mail) ? mail.ReceiverNickName : mail.SenderNickName;

    /// <summary>
    /// True means still new, not already read: the mark goes on and the title turns bold.
    /// </summary>
    public void UpdateRead(bool flag)
    {
        _goNewMail.SetActive(flag);
        _lbMailName.Bold = flag;
    }

    public string GetDateText() => _lbDate.Text;

    public string GetExpirationText() => _lbExpiration.Text;

    protected override void Show(VoUdMail mail)
    {
        var isPersonal = mail.EMailEventTypeID == (int)MAIL_EVENT_TYPE.SENT_USER;
        var isHerald = mail.EMailEventTypeID == (int)MAIL_EVENT_TYPE.ADREWARD; // his letter is never new, and gone once he has paid for today
        _lbMailName.Text = mail.IsUserMail == 1 ? Label.Literal(mail.Title) : mail.Title;
        _lbSenderName.Text = Label.Literal(OtherName(mail));
        var time = isHerald ? Clock.LocalNow.Date : GameTime.ConvertJavaMiliSecondToDateTimeUTC((long)mail.ReceiveTime).ToLocalTime();
        _lbDate.Text = CommonUtil.WriteMoment(time);
        _lbExpiration.Text = TimeLeft(mail);
        _goAdditionalIcon.SpriteName = isPersonal ? IsOwn(mail) ? "icon_mailOutgoing" : "icon_mailInbox"
            : Icons.GetValueOrDefault(mail.EMailEventTypeID, "icon_mailSystem");
        _goGift.SetActive(isHerald || MailTab.HasOpenReward(mail));
        UpdateRead(mail.IsRead == 0 && !IsOwn(mail) && !isHerald);
        // Has to follow UpdateRead, which sets Bold anew: the herald gets false there, so his
        // title would turn plain.
        _lbMailName.Bold |= isHerald;
    }

    static string TimeLeft(VoUdMail mail)
    {
        if (mail.expired_time < 1)
            return "";
        var left = GameTime.ConvertJavaMiliSecondToDateTimeUTC(mail.expired_time) - Clock.UtcNow;
        // Names the largest whole unit and drops the rest: 2 days 23 hours gives 2 with Day, 40
        // seconds gives Minutes, raised from 0 to 1. A moment already past fails both tests and
        // also ends at 1 minute.
        var (unit, count) = left switch
        {
            { Days: > 0 } => ("Day", left.Days),
            { Hours: > 0 } => ("Hours", left.Hours),
            _ => ("Minutes", Math.Max(left.Minutes, 1)),
        };
        return $"{L10N.GetLang("UI_GENERAL_TEXT_EXPIREIN")} {CommonUtil.ConvTagMsg(L10N.GetLang(unit), count)}";
    }
}
