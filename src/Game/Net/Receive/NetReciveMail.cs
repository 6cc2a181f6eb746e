/*
 * Keeps the player's mailboxes in step with the server's replies and plays battles that were
 * reported by mail. Letters are converted by MailConverter and stored in User.Mail, where system
 * mail has a list of its own, and then MailEvents tells the views. The player's own guild mail is
 * filtered out when received mail is listed and when a letter is sent. Taking a mail's gifts goes
 * through NetReciveItem, whose result decides whether the mail views are refreshed.
 */
namespace Tamberlow.Net;

public sealed class NetReciveMail : NetReciveBase
{
    /// <summary>
    /// The value 2 has two meanings: as the Box of a list it stands for Reports, as the Box of a
    /// deletion for the user mailbox whose reply also brings letters.
    /// </summary>
    const int ReceivedGuildMail = 38, AdvertisementRewards = 7, UserMailbox = 1, UserMailboxWithNextPage = 2, Reports = 2;

    protected internal override Replies Commands => new()
    {
        ["MAIL_RECEIVELIST"] = ScReceiveMailList,
        ["MAIL_SENDLIST"] = ScSendMailList,
        ["MAIL_DELETE"] = ScDeleteMail,
        ["MAIL_READ"] = ScMailRead,
        ["MAIL_SEND"] = ScSendMail,
        ["MAIL_REWARD"] = ScUpdateReward,
        ["MAIL_REPLAY"] = ScReplayBattle,
    };

    static MailEventDispatcher MailEvents => MailEventDispatcher.GetInstance();

    public void ScReceiveMailList(NetObject data)
    {
        var list = data.Read<LettersListed>();
        var mails = Convert(list.Letters);
        // Box 0 is system mail; the others share the list of received mail.
        if (list.Box != 0)
        {
            mails.RemoveAll(IsOwnGuildMail);
            if (list.Box == Reports) // they come all at once, without those that have made room for newer ones
                User.Mail.ListReceiveMail.RemoveAll(mail => mail.OwnerMailReplayID != MailRules.NoReplay);
            mails.ForEach(mail => User.Mail.AddReceiveMail(mail, false));
            User.Mail.SetMaxReceiveCount(list.Count);
        }
        else
        {
            // Uses the ids of the raw letters, so one that Convert drops still counts as part of
            // the page. Advertisement mails have negated row ids, and for positive row ids they
            // lie below the range that is cleaned.
            ForgetGone(Array.ConvertAll(list.Letters, letter => letter.Id));
            mails.ForEach(mail => User.Mail.AddReceiveSysMail(mail, false));
            User.Mail.SetMaxReceiveSysCount(list.Count);
            foreach (var row in Tables.RewardAd.GetRewardDataByTypeGroup(AdvertisementRewards).Where(row => User.AdCount.IsAvailable(row.idx)))
                User.Mail.AddReceiveSysMail(SetAdMail(row), true);
        }
        MailEvents.OnReciveMailListAction();
    }

    /// <summary>A page leaves out no letter between its first and its last one, so the clerk has exchanged those that are known besides.</summary>
    static void ForgetGone(double[] page)
    {
        // An empty page gives no range to compare, and Max would throw on it.
        if (page.Length == 0)
            return;
        var newest = page.Max();
        // A page that isn't full is the last, so its range reaches down to 0. For a page of 40, 38
        // and 35, a known 37 goes and 41 stays; 30 stays if the page is full and goes if it is
        // short.
        var oldest = page.Length < MailRules.PageSize ? 0 : page.Min();
        User.Mail.ListReceiveSysMail.RemoveAll(mail => mail.OwnerMailID >= oldest && mail.OwnerMailID <= newest && !page.Contains(mail.OwnerMailID));
    }

    public void ScSendMailList(NetObject data)
    {
        var list = data.Read<LettersListed>();
        // Sent letters go into the same store as received ones; only their count is kept apart.
        Convert(list.Letters).ForEach(mail => User.Mail.AddReceiveMail(mail, false));
        User.Mail.SetMaxSendCount(list.Count);
        MailEvents.OnSendMailListAction();
    }

    public void ScDeleteMail(NetObject data)
    {
        var gone = data.Read<LetterGone>();
        if (gone.Box is UserMailbox or UserMailboxWithNextPage)
            User.Mail.DeleteReceiveMail(gone.Letter);
        else if (gone.Box == 0)
            User.Mail.DeleteSystemMail(gone.Letter);
        // Only this box brings letters in Next, which are added after the deletion.
        if (gone.Box == UserMailboxWithNextPage)
            Convert(gone.Next).ForEach(next => User.Mail.AddReceiveMail(next, false));
        MailEvents.OnDeleteMailAction();
    }

    public void ScMailRead(NetObject data)
    {
        User.Mail.SetIsRead(data.GetDouble("M1"), 1);
        MailEvents.OnReadMailAction(data.GetDouble("M1"));
    }

    public void ScSendMail(NetObject data)
    {
        // A letter that can't be converted, or the player's own guild mail, ends here with neither
        // message nor event.
        if (MailConverter.ConvertMail(data.GetObject("M1").Read<LetterInfo>()) is not { } mail || IsOwnGuildMail(mail))
            return;
        User.Mail.AddReceiveMail(mail, true);
        ShowMessage(L10N.GetLang("UI_MAIL_SEND_TIPS5"));
        MailEvents.OnSendMailAction();
    }

    /// <summary>The player has taken what a mail brought.</summary>
    public void ScUpdateReward(NetObject data)
    {
        var taken = data.Read<GiftsTaken>();
        // Runs before the check for a full bag, so gifts that the reply does contain are applied
        // and shown even then.
        var rewards = NetReciveItem.ScUpdateRewardArray(taken.Gifts, true, "");
        if (taken.IsBagFull)
        {
            NetReciveItem.OpenInventoryFullPopup();
            return;
        }
        // Null means that the reply brought no gifts, so the views have nothing to refresh.
        if (rewards is null)
            return;
        // Passes 0 in place of a letter's id, as the reply is not read for one.
        MailEvents.OnReadMailAction(0);
        MailEvents.OnReceiveRewardAction();
        MailEvents.OnRequestMailListAction();
    }

    public void ScReplayBattle(NetObject data)
    {
        // Must come first: a declined replay leaves the current battle data untouched.
        if (IsDeclined)
            return;
        PutOffDuringRaid();
        var battle = data.Read<BattleOfLetter>();
        // Sides, result, remaining strength and seed are shared state and have to be in place
        // before ShowBattle.
        SetSides(battle.Attackers, battle.Defenders);
        User.ResourceBattleIsWin = battle.Result;
        User.ResourceBattleAttHp = battle.AttackersLeft;
        User.ResourceBattleDefHp = battle.DefendersLeft;
        Tables.RandomSeed = battle.Seed;
        MailEvents.OnReplayMailAction(false);
        ShowBattle(new(BattleSource.Letter, IsAgain: true) { Prize = battle.Prize, IsWinter = battle.IsWinter > 0 }, AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }

    /// <summary>A mail of the game itself that offers the reward of an advertisement.</summary>
    public static VoUdMail SetAdMail(VoGdRewardAd row) => new()
    {
        OwnerMailID = -row.idx,
        EMailEventTypeID = (int)MAIL_EVENT_TYPE.ADREWARD,
        SenderNickName = L10N.GetLang("UI_MAIL_SENDER_SYSTEM"),
        Title = L10N.GetLang("MAIL_AD_FREEREWARD_TITLE"),
        Contents = L10N.GetLang("MAIL_AD_FREEREWARD"),
        ReceiveTime = GameTime.GetTimeMillis(Clock.UtcNow.Date),
        reward_type = [(byte)row.RewardType],
        reward_id = [row.RewardID],
        reward_num = [row.RewardNum],
        rewardCount = 1,
    };

    /// <summary>
    /// ConvertMail may return null; OfType drops those, so the result can be shorter than the
    /// input.
    /// </summary>
    static List<VoUdMail> Convert(LetterInfo[] mails) => [.. mails.Select(MailConverter.ConvertMail).OfType<VoUdMail>()];

    /// <summary>What the player wrote to the whole guild comes back to the player too.</summary>
    static bool IsOwnGuildMail(VoUdMail mail) => mail.EMailEventTypeID == ReceivedGuildMail && mail.SenderNickName == Player.GetNickName();
}
