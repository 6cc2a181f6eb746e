/*
 * Sends event info and reward requests by event type, and friend requests by code.
 */
namespace Tamberlow.Net;

public sealed class NetSendEvent : NetSendBase
{
    public void CsEventInfo(int type) => Send("Event.INFO", type);
    public void CsReceiveRequital(int type) => Send("Event.REQUITAL", type);
    public void CsFriendInfo() => Send("Event.FRIEND_INFO");
    public void CsAddFriend(string code) => Send("Event.FRIEND_ADD", code);
}
