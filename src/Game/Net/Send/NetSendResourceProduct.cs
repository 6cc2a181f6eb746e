/*
 * Sends the commands for farms and mines. The two lists go out as request objects holding a city
 * and a page; the other commands are a name with the id of one site.
 */
namespace Tamberlow.Net;

public sealed class NetSendResourceProduct : NetSendBase
{
    public void CsFarmList(int cityindex, int pageindex) => Send(new ListFarms { City = cityindex, Page = pageindex });
    public void CsFarmOccupation(double ownerfarmid) => Send("Farm.OCCUPATION", ownerfarmid);
    public void CsFarmGiveUp(double ownerfarmid) => Send("Farm.GIVEUP", ownerfarmid);
    public void CsFarmCheck(double ownerfarmid) => Send("Farm.CHECK", ownerfarmid);
    public void CsFarmInfo(double ownerfarmid) => Send("Farm.INFO", ownerfarmid);
    public void CsMineList(int cityindex, int pageindex) => Send(new ListMines { City = cityindex, Page = pageindex });
    public void CsMineOccupation(double ownermineid) => Send("Mine.OCCUPATION", ownermineid);
    public void CsMineGiveUp(double ownermineid) => Send("Mine.GIVEUP", ownermineid);
    public void CsMineCheck(double ownermineid) => Send("Mine.CHECK", ownermineid);
    public void CsMineInfo(double ownermineid) => Send("Mine.INFO", ownermineid);
    /// <summary>
    /// isFarm decides which command the id is read under, so site 42 with false goes out as
    /// Mine.INFO; the sending is by SendQuietly, not Send.
    /// </summary>
    public void CsLookAgain(double site, bool isFarm) => SendQuietly(isFarm ? "Farm.INFO" : "Mine.INFO", site);
}
