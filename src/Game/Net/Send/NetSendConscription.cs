/*
 * Asks for conscription info; buying and the free call go out under the Building prefix instead.
 */
namespace Tamberlow.Net;

public sealed class NetSendConscription : NetSendBase
{
    public void CsConsriptionInfo() => Send("Conscription.INFO");
    public void CsConsriptionBuy(int soldiercount) => Send("Building.BUY", soldiercount);
    public void CsConsriptionFree() => Send("Building.FREE");
}
