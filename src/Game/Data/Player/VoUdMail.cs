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

    /// <summary>Gold that was bought may lie in one place more.</summary>
    public int rewardCount;
}
