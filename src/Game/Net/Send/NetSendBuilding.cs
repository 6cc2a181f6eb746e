/*
 * Asks for a player's buildings, or raises one building using the waiting-time id the caller
 * passes.
 */
namespace Tamberlow.Net;

public sealed class NetSendBuilding : NetSendBase
{
    public void CsBuildingInfo(double ownerplayerid) => Send("Building.INFO", ownerplayerid);
    public void CsBuildingUpgrade(int ebuildingid, double ownerwaittingtimeid) =>
        Send(new RaiseBuilding { Building = ebuildingid, Wait = ownerwaittingtimeid });
}
