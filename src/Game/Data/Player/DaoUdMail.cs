namespace Tamberlow.Data;

/// <summary>The pages of the mailbox that have been loaded, and how many mails the server holds.</summary>
public sealed class DaoUdMail
{
    /// <summary>Receiver, subject and text of a letter that was not begun.</summary>
    public static readonly string[] NoDraft = ["", "", ""];

    /// <summary>Received and sent mail, and battle reports.</summary>
    public List<VoUdMail> ListReceiveMail = [];
    public int MaxReceiveCount;
    public List<VoUdMail> ListReceiveSysMail = [];
    public int MaxReceiveSysCount, MaxSendCount;

    /// <summary>What the player was writing when the mailbox closed.</summary>
    public string[] Draft = NoDraft;

    /// <summary>There is room for one: the longest stays.</summary>
    public void KeepDraft(string[] letter)
    {
        if (letter[^1].Length > Draft[^1].Length)
            Draft = letter;
    }

    public void Reset()
    {
        ListReceiveMail.Clear();
        ListReceiveSysMail.Clear();
    }

    public void AddReceiveMail(VoUdMail? obj, bool IsFirst) => Add(ListReceiveMail, obj, IsFirst);
    public void AddReceiveSysMail(VoUdMail? obj, bool IsFirst) => Add(ListReceiveSysMail, obj, IsFirst);

    public List<VoUdMail> GetReceiveUserMailList() => NewestFirst(mail => mail.OwnerMailReplayID == MailRules.NoReplay);
    public List<VoUdMail> GetReceiveBattleReportMailList() => NewestFirst(mail => mail.OwnerMailReplayID != MailRules.NoReplay);

    public List<VoUdMail> GetReceiveSysMailList()
    {
        ListReceiveSysMail.Sort((a, b) => b.ReceiveTime.CompareTo(a.ReceiveTime));
        return ListReceiveSysMail;
    }

    public void DeleteReceiveMail(double id) => ListReceiveMail.RemoveAll(mail => mail.OwnerMailID == id);
    public void DeleteSystemMail(double id) => ListReceiveSysMail.RemoveAll(mail => mail.OwnerMailID == id);

    public void SetIsRead(double ownermailid, int isread)
    {
        foreach (var mail in ListReceiveMail.Concat(ListReceiveSysMail).Where(mail => mail.OwnerMailID == ownermailid))
            mail.IsRead = isread;
    }

    public void SetMaxReceiveCount(int val) => MaxReceiveCount = val;
    public int GetMaxReceiveCount() => MaxReceiveCount;
    public void SetMaxReceiveSysCount(int val) => MaxReceiveSysCount = val;
    public int GetMaxReceiveSysCount() => MaxReceiveSysCount;
    public void SetMaxSendCount(int val) => MaxSendCount = val;
    public int GetMaxSendCount() => MaxSendCount;

    /// <summary>A mail that is there already is exchanged where it stands.</summary>
    static void Add(List<VoUdMail> mails, VoUdMail? mail, bool first)
    {
        if (mail is null)
            return;
        var index = mails.FindIndex(held => held.OwnerMailID == mail.OwnerMailID);
        if (index >= 0)
            mails[index] = mail;
        else
            mails.Insert(first ? 0 : mails.Count, mail);
    }

    List<VoUdMail> NewestFirst(Func<VoUdMail, bool> wanted) =>
        [.. ListReceiveMail.Where(wanted).OrderByDescending(mail => mail.ReceiveTime)];
}
