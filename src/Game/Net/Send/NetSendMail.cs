namespace Tamberlow.Net;

public sealed class NetSendMail : NetSendBase
{
    public void CsReceiveMailList(int pageindex, int typeid) => Send("Mail.RECEIVELIST", pageindex, typeid);
    public void CsSendMailList(int pageindex) => Send("Mail.SENDLIST", pageindex);
    public void CsDeleteReceiveMail(double mailid, int mailtypeid) => Send("Mail.DELETE", mailid, mailtypeid);
    public void CsMailRead(double ownermailid) => Send("Mail.READ", ownermailid);
    public void CsMailSend(string nickname, string title, string contents, bool sendguildmember) =>
        Send("Mail.SEND", nickname, title, contents, sendguildmember);
    public void CsMailBattleReplay(double ownermailreplayid) => Send("Mail.REPLAY", ownermailreplayid);
    public void CsMailRewardReceived(double ownerMailID, bool receiveAll) =>
        Send("Mail.REWARD", (double[])[ownerMailID], receiveAll);
    public void CsMailReceiveAllReward() => Send("Mail.ALLREWARD");
}
