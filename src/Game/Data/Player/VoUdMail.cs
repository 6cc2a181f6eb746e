namespace Tamberlow.Data;

public sealed class VoUdMail
{
    public double OwnerMailID, OwnerPlayerID, SenderPlayerID;
    public string Title = "", Contents = "";
    public string ReceiverNickName = "", SenderNickName = "";

    /// <summary>One of <see cref="Enums.MAIL_EVENT_TYPE"/>.</summary>
    public int EMailEventTypeID;

    /// <summary>The battle that the mail reports; -1 for none.</summary>
    public double OwnerMailReplayID;
    public double ReceiveTime;
    public int IsRead, IsUserMail;
    public string shopItemName = "";

    /// <summary>Milliseconds since 1970, UTC; 0 or less for never.</summary>
    public long expired_time;

    /// <summary>1 once the rewards have been taken.</summary>
    public byte is_receive;
    public byte[] reward_type = [];
    public int[] reward_id = [], reward_num = [];
    public int rewardCount;

    /// <summary>The shop item stays as it is.</summary>
    public void SetMail(VoUdMail other)
    {
        OwnerMailID = other.OwnerMailID;
        OwnerPlayerID = other.OwnerPlayerID;
        SenderPlayerID = other.SenderPlayerID;
        Title = other.Title;
        Contents = other.Contents;
        ReceiverNickName = other.ReceiverNickName;
        SenderNickName = other.SenderNickName;
        EMailEventTypeID = other.EMailEventTypeID;
        OwnerMailReplayID = other.OwnerMailReplayID;
        ReceiveTime = other.ReceiveTime;
        IsRead = other.IsRead;
        IsUserMail = other.IsUserMail;
        expired_time = other.expired_time;
        is_receive = other.is_receive;
        reward_type = other.reward_type;
        reward_id = other.reward_id;
        reward_num = other.reward_num;
        rewardCount = other.rewardCount;
    }
}
