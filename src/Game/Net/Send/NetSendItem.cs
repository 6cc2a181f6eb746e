namespace Tamberlow.Net;

public sealed class NetSendItem : NetSendBase
{
    public void CsItemPartsList(int offset, int limitcount, int epartstypeid) =>
        Send("Item.PARTSLIST", offset, limitcount, epartstypeid);
    public void CsEquipItemList(int offset, int limitcount) => Send("Item.EQUIPLIST", offset, limitcount);
    public void CsItemAllDismount(double ownerheroid) => Send("Item.ALLDISMOUNT", ownerheroid);
    public void CsItemEquip(double ownerheroid, double owneritemid) => Send("Item.EQUIP", ownerheroid, owneritemid);
    public void CsItemDismount(double owneritemid) => Send("Item.DISMOUNT", owneritemid);
    public void CsItemSell(double owneritemid, int count) => Send("Item.SELL", owneritemid, count);
    public void CsItemBuy(int eitemid, int shoptypeid) => Send("Item.BUY", eitemid, shoptypeid);
    public void CsItemUpgrade(double owneritemid, int iscash, int enhanceCount) =>
        Send("Item.UPGRADE", owneritemid, iscash, enhanceCount);
    public void CsItemDowngrade(double owneritemid, bool isinitlevel) => Send("Item.DOWNGRADE", owneritemid, isinitlevel);
    public void CsItemComposition(double owneritemid, int usedAmount) => Send("Item.COMPOSITION", owneritemid, usedAmount);
    public void CsItemList(int eitemtypeid, bool loadrecruitherolist) => Send("Item.ITEMLIST", eitemtypeid, loadrecruitherolist);
    public void CsItemRegister(double owneritemid) => Send("Item.REGISTER", owneritemid);
    public void CsItemOpen(double owneritemid, int countOpen) => Send("Item.OPEN", owneritemid, countOpen);
    public void CsReinforcememtInfo(bool loaditem, bool loadhero) => Send("Item.REINFORCEMENT", loaditem, loadhero);
    public void CsItemResetAddAbility(double owneritemid) => Send("Item.RESETABILITY", owneritemid);
    public void CsCashItemList(int eitemtypeid) => Send("CashItem.LIST", eitemtypeid);
    public void CsChangeAllItem(double srcheroid, double targetheroid) => Send("Item.CHANGEITEM", srcheroid, targetheroid);
}
