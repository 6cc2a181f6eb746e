namespace Tamberlow.Net;

public sealed class NetReciveMail : NetReciveBase
{
    const int ReceivedGuildMail = 38, AdvertisementRewards = 7, UserMailbox = 1, UserMailboxWithNextPage = 2;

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
        var mails = Convert(data.GetArray("M1"));
        if (data.GetInt("M3") != 0)
        {
            mails.RemoveAll(IsOwnGuildMail);
            mails.ForEach(mail => User.Mail.AddReceiveMail(mail, false));
            User.Mail.SetMaxReceiveCount(data.GetInt("M2"));
        }
        else
        {
            mails.ForEach(mail => User.Mail.AddReceiveSysMail(mail, false));
            User.Mail.SetMaxReceiveSysCount(data.GetInt("M2"));
            foreach (var row in Tables.RewardAd.GetRewardDataByTypeGroup(AdvertisementRewards).Where(row => User.AdCount.IsAvailable(row.idx)))
                User.Mail.AddReceiveSysMail(SetAdMail(row), true);
        }
        MailEvents.OnReciveMailListAction();
    }

    public void ScSendMailList(NetObject data)
    {
        Convert(data.GetArray("M1")).ForEach(mail => User.Mail.AddReceiveMail(mail, false));
        User.Mail.SetMaxSendCount(data.GetInt("M2"));
        MailEvents.OnSendMailListAction();
    }

    public void ScDeleteMail(NetObject data)
    {
        var (mail, mailbox) = (data.GetDouble("M1"), data.GetInt("M2"));
        if (mailbox is UserMailbox or UserMailboxWithNextPage)
            User.Mail.DeleteReceiveMail(mail);
        else if (mailbox == 0)
            User.Mail.DeleteSystemMail(mail);
        if (mailbox == UserMailboxWithNextPage)
            Convert(data.GetArray("M3")).ForEach(next => User.Mail.AddReceiveMail(next, false));
        MailEvents.OnDeleteMailAction();
    }

    public void ScMailRead(NetObject data)
    {
        User.Mail.SetIsRead(data.GetDouble("M1"), 1);
        MailEvents.OnReadMailAction(data.GetDouble("M1"));
    }

    public void ScSendMail(NetObject data)
    {
        if (MailConverter.ConvertMail(data.GetObject("M1")) is not { } mail || IsOwnGuildMail(mail))
            return;
        User.Mail.AddReceiveMail(mail, true);
        ShowMessage(L10N.GetLang("UI_MAIL_SEND_TIPS5"));
        MailEvents.OnSendMailAction();
    }

    /// <summary>The player has taken what a mail brought.</summary>
    public void ScUpdateReward(NetObject data)
    {
        var rewards = NetReciveItem.ScUpdateRewardArray(data, true, "", null);
        if (data.GetBool("1"))
        {
            NetReciveItem.OpenInventoryFullPopup();
            return;
        }
        if (rewards is null)
            return;
        MailEvents.OnReadMailAction(0);
        MailEvents.OnReceiveRewardAction();
        MailEvents.OnRequestMailListAction();
    }

    public void ScReplayBattle(NetObject data)
    {
        if (IsDeclined)
            return;
        PutOffDuringRaid();
        SetSides(data.GetObject("M1"), data.GetObject("M2"));
        (User.ResourceBattleIsWin, User.ResourceBattleAttHp, User.ResourceBattleDefHp) = (data.GetInt("M3"), data.GetInt("M4"), data.GetInt("M5"));
        Tables.RandomSeed = data.GetInt("M6");
        MailEvents.OnReplayMailAction(false);
        ShowBattle(new(BattleSource.Letter, IsAgain: true), AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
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

    static List<VoUdMail> Convert(NetArray mails) => [.. mails.Objects.Select(MailConverter.ConvertMail).OfType<VoUdMail>()];

    /// <summary>What the player wrote to the whole guild comes back to the player too.</summary>
    static bool IsOwnGuildMail(VoUdMail mail) => mail.EMailEventTypeID == ReceivedGuildMail && mail.SenderNickName == Player.GetNickName();
}
