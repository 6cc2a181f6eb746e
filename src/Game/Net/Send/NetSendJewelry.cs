/*
 * Sends the jewel commands: listing, setting, removing, combining, changing, buying and opening
 * sockets.
 */
namespace Tamberlow.Net;

public sealed class NetSendJewelry : NetSendBase
{
    public void CsJewelryList() => Send("Jewelry.LIST");
    public void CsJewelryEquip(double owneritemid, int ejewelryid, int positionid) =>
        Send(new SetGem { Item = owneritemid, Gem = ejewelryid, Socket = positionid });
    /// <summary>
    /// Names the gem, not its socket, unlike setting one, which needs both.
    /// </summary>
    public void CsJewelryDismount(double owneritemid, int ejewelryid) =>
        Send(new TakeOutGem { Item = owneritemid, Gem = ejewelryid });
    public void CsJewelryComposition(int ejewelryid, int countComposition) =>
        Send(new CombineGems { Gem = ejewelryid, Count = countComposition });
    /// <summary>
    /// The gem given goes in Gem and the one wanted in Other; both are ints, so a swapped call
    /// compiles and asks for the reverse change.
    /// </summary>
    public void CsJewelryChange(int src, int target, int count) =>
        Send(new CutGems { Gem = src, Other = target, Count = count });
    public void CsJewelryBuy(int ejewelryid, int count) => Send(new BuyGems { Gem = ejewelryid, Count = count });
    public void CsJewelryOpen(double owneritemid, int positionid) =>
        Send(new OpenSocket { Item = owneritemid, Socket = positionid });
}
