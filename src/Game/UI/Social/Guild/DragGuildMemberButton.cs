/*
 * Turns guild records into list rows, one class for members and one for requests to join. Show
 * writes the labels, and Key gives the record's id, or null while the row has no record. What
 * players wrote themselves passes through Label.Literal first. GuildMemberInfoPopup uses the same
 * static helpers for title, word and identity, so a change to them shows in both places.
 */
namespace Tamberlow.UI;

/// <summary>A member of the guild: his word, his rank, his gifts, and when the others last saw him. Oneself is golden.</summary>
public sealed class DragGuildMemberButton : ListButton<VoUdGuildMember>
{
    /// <summary>
    /// Both in days.
    /// </summary>
    const int Month = 30, LongAway = 3;

    public Label _lbMessage = null!, _lbName = null!, _lbLevel = null!, _lbTitle = null!, _lbLastStatus = null!;
    public HelperLabelWithIcon _lbDonation = null!;

    public override object? Key => Info?.OwnerGuildMemberID;

    public static string TitleOf(VoUdGuildMember member) => L10N.GetLang(Tables.GetGuildTitle(member.EGuildTitleID)?.Name ?? "", true);

    /// <summary>What a member says of himself. Who has said nothing yet is told so.</summary>
    public static string WordOf(VoUdGuildMember member) =>
        member.MemberMessage.Length == 0 && IsOneself(member) ? L10N.GetLang("UI_GUILD_NO_WORD") : Label.Literal(member.MemberMessage);

    public static bool IsOneself(VoUdGuildMember member) => member.OwnerGuildMemberID == User.Player.GetOwnerPlayerID();

    protected override void Show(VoUdGuildMember member)
    {
        _lbName.Text = Label.Literal(member.MemberName);
        _lbMessage.Text = WordOf(member);
        _lbLevel.Text = CommonUtil.ConvNumToStr(member.Level);
        _lbTitle.Text = TitleOf(member);
        _lbDonation.Setup(CommonUtil.ConvNumToStr(member.DonationCoin));
        itemSelected?.IsChecked = IsOneself(member);
        // Negative when the server's time is ahead of this clock; that counts as less than an hour
        // and reads as one minute.
        var away = Clock.UtcNow - GameTime.ConvertJavaMiliSecondToDateTimeUTC(member.LastConnectTime);
        _lbLastStatus.Text = Ago(away);
        // Three days exactly is still "None"; three days and an hour is "Bad".
        _lbLastStatus.colorConfig = ColorTemplateConfig.Instance.Get(away.TotalHours < 1 ? "Good" : away.TotalDays > LongAway ? "Bad" : "None");
    }

    static string Ago(TimeSpan time)
    {
        // The first arm that fits wins, so the order matters. 45 days give 45 / 30 = 1 month, 30
        // days exactly are still counted as days, and 20 seconds are raised to 1 minute. The last
        // arm is left with one hour up to a day, where Hours is the whole span.
        var (key, count) = time switch
        {
            { TotalDays: > Month } => ("UI_GUILD_LASTMONTH", time.Days / Month),
            { TotalDays: >= 1 } => ("UI_GUILD_LASTDAY", time.Days),
            { TotalHours: < 1 } => ("UI_GUILD_LASTMINUTE", Math.Max(time.Minutes, 1)),
            _ => ("UI_GUILD_LASTHOUR", time.Hours),
        };
        return CommonUtil.ConvTagMsg(L10N.GetLang(key), count);
    }
}

/// <summary>The letter of somebody who asks to join.</summary>
public sealed class DragMemberRequestButton : ListButton<VoUdGuildRequest>
{
    public Label _lbMessage = null!, _lbName = null!, _lbLevel = null!;

    public override object? Key => Info?.OwnerGuildRequestID;

    protected override void Show(VoUdGuildRequest request)
    {
        _lbName.Text = Label.Literal(request.Name);
        _lbMessage.Text = Label.Literal(request.Message);
        _lbLevel.Text = CommonUtil.ConvNumToStr(request.Level);
    }
}
