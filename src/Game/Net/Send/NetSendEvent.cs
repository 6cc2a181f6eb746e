namespace Tamberlow.Net;

public sealed class NetSendEvent : NetSendBase
{
    public void CsEventInfo(int type) => Send("Event.INFO", type);
    public void CsReceiveRequital(int type) => Send("Event.REQUITAL", type);
}
