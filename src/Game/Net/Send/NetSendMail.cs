/*
 * Sends the commands for listing, reading, writing and deleting mail and for taking rewards.
 */
namespace Tamberlow.Net;

public sealed class NetSendMail : NetSendBase
{
    public void CsReceiveMailList(int pageindex, int typeid) => Send(new ListLetters { Page = pageindex, Box = typeid });
    public void CsSendMailList(int pageindex) => Send("Mail.SENDLIST", pageindex);
    public void CsDeleteReceiveMail(double mailid, int mailtypeid) => Send(new ThrowLetterAway { Letter = mailid, Box = mailtypeid });
    public void CsMailRead(double ownermailid) => Send("Mail.READ", ownermailid);
    public void CsMailSend(string nickname, string title, string contents, bool sendguildmember) =>
        Send(new SendLetter { To = nickname, Title = title, Text = contents, ToGuild = sendguildmember });
    public void CsMailBattleReplay(double ownermailreplayid) => Send("Mail.REPLAY", ownermailreplayid);
    /// <summary>
    /// The message takes an array of letters, so the single id is wrapped in one; it is sent even
    /// when receiveAll is true.
    /// </summary>
    public void CsMailRewardReceived(double ownerMailID, bool receiveAll) =>
        Send(new TakeGifts { Letters = [ownerMailID], All = receiveAll });
    /// <summary>
    /// A separate command that needs no mail id, unlike the flag above.
    /// </summary>
    public void CsMailReceiveAllReward() => Send("Mail.ALLREWARD");
}
