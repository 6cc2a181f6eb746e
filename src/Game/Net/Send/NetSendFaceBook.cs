namespace Tamberlow.Net;

public sealed class NetSendFaceBook : NetSendBase
{
    public void CsRegisterFaceBook(double facebookid, string facebookname) => Send("FaceBook.REGISTER", facebookid, facebookname);
    public void CsLeaveFaceBook(int type) => Send("FaceBook.LEAVE", type);
    public void CsAddFriend(double[] facebookid) => Send("FaceBook.FRIEND", facebookid);
}
