/*
 * Asks for occupation info, and sends the commands that free a player or select and release a
 * protected one.
 */
namespace Tamberlow.Net;

public sealed class NetSendOccupation : NetSendBase
{
    public void CsOccupationInfo() => Send("Occupation.INFO");
    public void CsOccupationLiberation(double ownerplayerid) => Send("Occupation.LIBERATION", ownerplayerid);
    public void CsSelectProtectPlayer(double ownerplayerid) => Send("Occupation.SELECT", ownerplayerid);
    public void CsReleaseProtectPlayer() => Send("Occupation.RELEASE");
}
