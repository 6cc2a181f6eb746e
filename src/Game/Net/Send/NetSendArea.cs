/*
 * Asks for a page of a city's neighbours by typed message, and sends the attack, occupation and
 * info commands by name with one player id.
 */
namespace Tamberlow.Net;

public sealed class NetSendArea : NetSendBase
{
    public void CsAreaInfo(int ecityid, int pageindex) => Send(new ListNeighbours { City = ecityid, Page = pageindex });
    public void CsAreaAttack(double ownerplayerid) => Send("Area.ATTACK", ownerplayerid);
    public void CsAreaOccupation(double ownerplayerid) => Send("Area.OCCUPATION", ownerplayerid);
    public void CsAreaPlayerInfo(double ownerplayerid) => Send("Area.INFO", ownerplayerid);
}
