/*
 * Links an account by id and name, leaves by type, and sends a whole array of friend ids in one
 * command.
 */
namespace Tamberlow.Net;

public sealed class NetSendFaceBook : NetSendBase
{
    public void CsRegisterFaceBook(double facebookid, string facebookname) => Send(new LinkAccount { Account = facebookid, Name = facebookname });
    public void CsLeaveFaceBook(int type) => Send("FaceBook.LEAVE", type);
    public void CsAddFriend(double[] facebookid) => Send("FaceBook.FRIEND", facebookid);
}
