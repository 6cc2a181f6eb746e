/*
 * Keeps the texts of system mails from emaileventtype.csv and finds them by id.
 */
namespace Tamberlow.Data;

/// <summary>The texts of a kind of system mail.</summary>
[Strict]
public sealed class VoGdMailEventType
{
    public int idx;
    [Text] public string MailTitle = "", MailContents = "", Status_Attacker = "", Status_Defender = "", Status_Lord = "";
}

public sealed class DaoGdMail(TableSource tables)
{
    readonly List<VoGdMailEventType> ListMailtType = tables.Rows<VoGdMailEventType>("emaileventtype.csv");

    public VoGdMailEventType? GetMailEventType(int id) => ListMailtType.Find(m => m.idx == id);
    /// <summary>
    /// An unknown id gives null and not an empty text, as in GetMailDesc, since both go through
    /// GetMailEventType.
    /// </summary>
    public string? GetMailTitle(int id) => GetMailEventType(id)?.MailTitle;
    public string? GetMailDesc(int id) => GetMailEventType(id)?.MailContents;
}
