namespace Tamberlow.Net;

public sealed class NetSendJewelry : NetSendBase
{
    public void CsJewelryList() => Send("Jewelry.LIST");
    public void CsJewelryEquip(double owneritemid, int ejewelryid, int positionid) =>
        Send("Jewelry.EQUIP", owneritemid, ejewelryid, positionid);
    public void CsJewelryDismount(double owneritemid, int ejewelryid) => Send("Jewelry.DISMOUNT", owneritemid, ejewelryid);
    public void CsJewelryComposition(int ejewelryid, int countComposition) =>
        Send("Jewelry.COMPOSITION", ejewelryid, countComposition);
    public void CsJewelryChange(int src, int target, int count) => Send("Jewelry.CHANGE", src, target, count);
    public void CsJewelryBuy(int ejewelryid, int count) => Send("Jewelry.BUY", ejewelryid, count);
    public void CsJewelryOpen(double owneritemid, int positionid) => Send("Jewelry.OPEN", owneritemid, positionid);
}
