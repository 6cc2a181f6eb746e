/*
 * Sends the commands of the workshop and its artisans, and those of the ship-making rooms, under
 * the prefixes WorkShop and MakeShip. Each is a name with at most one argument, except the opening
 * of a room.
 */
namespace Tamberlow.Net;

public sealed class NetSendWorkShop : NetSendBase
{
    public void CsWorkShopInfo() => Send("WorkShop.INFO");
    public void CsWorkShopArtisan() => Send("WorkShop.ARTISAN");
    public void CsVisitArtisan(int eartisanid) => Send("WorkShop.VISIT", eartisanid);
    public void CsResetVisitArtisan() => Send("WorkShop.RESET");
    public void CsEmployArtisan(int eartisanid) => Send("WorkShop.EMPLOY", eartisanid);
    public void CsMakeShipInfo() => Send("MakeShip.INFO");
    public void CsRebirthWorker(int idx) => Send("MakeShip.REBIRTH", idx);
    public void CsMakeShipRoomList(int pageindex) => Send("MakeShip.LIST", pageindex);
    /// <summary>
    /// Four values need a request object: limitlevel becomes Level and eshipmakemodeid becomes Way.
    /// isguild stays an int.
    /// </summary>
    public void CsMakeShipRoom(int eshipid, int limitlevel, int isguild, int eshipmakemodeid) =>
        Send(new GatherShipwrights { Ship = eshipid, Level = limitlevel, IsForGuild = isguild, Way = eshipmakemodeid });
    /// <summary>
    /// Goes out as MakeShip.INIT, so it concerns ship making and not the slots of
    /// WaittingTime.INIT.
    /// </summary>
    public void CsInitRemainTime() => Send("MakeShip.INIT");
    public void CsJoinMakeShipRoom(double roomid) => Send("MakeShip.JOIN", roomid);
    public void CsCancelMakrShipRoom() => Send("MakeShip.CANCEL");
    public void CsStartMakeShip() => Send("MakeShip.START");
    public void CsLeaveMakeShipRoom() => Send("MakeShip.LEAVE");
    public void CsKickMakeShipRoom(double ownerplayerid) => Send("MakeShip.KICK", ownerplayerid);
    public void CsChangeMakeMode(int eshipMakeModeID) => Send("MakeShip.MODE", eshipMakeModeID);
}
