/*
 * Sends the dispatch commands by name, with at most one value.
 */
namespace Tamberlow.Net;

public sealed class NetSendDispatch : NetSendBase
{
    public void CsDispatchInfo() => Send("Dispatch.INFO");
    public void CsDispatchStart(int edispatchdealerid) => Send("Dispatch.START", edispatchdealerid);
    public void CsDispatchInit() => Send("Dispatch.INIT");
    public void CsDispatchItemSell(double owneritemid) => Send("Dispatch.SELL", owneritemid);
    public void CsDispatchMoveDealer(int edealertypeid) => Send("Dispatch.MOVEDEALER", edealertypeid);
    /// <summary>
    /// One command serves both cases, and the flag it carries is all that tells a refresh with an
    /// advert from one without.
    /// </summary>
    public void CsRefreshDealer(bool watchAd) => Send("Dispatch.NEWDEALER", watchAd);
}
