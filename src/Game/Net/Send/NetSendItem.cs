/*
 * Sends the commands for listing, wearing, trading, enhancing and opening items. An owned item is
 * named by a double id, while a kind of item, as in buying, is named by an int. Calls with one
 * value go by command name, and the rest as typed messages whose type selects the command.
 */
namespace Tamberlow.Net;

public sealed class NetSendItem : NetSendBase
{
    /// <summary>
    /// The parts type comes last here and is sent as Place; offset and limitcount become First and
    /// Count, as in the worn list below.
    /// </summary>
    public void CsItemPartsList(int offset, int limitcount, int epartstypeid) =>
        Send(new ListPlace { First = offset, Count = limitcount, Place = epartstypeid });
    public void CsEquipItemList(int offset, int limitcount) => Send(new ListWorn { First = offset, Count = limitcount });
    public void CsItemAllDismount(double ownerheroid) => Send("Item.ALLDISMOUNT", ownerheroid);
    public void CsItemEquip(double ownerheroid, double owneritemid) => Send(new PutOnItem { Hero = ownerheroid, Item = owneritemid });
    public void CsItemDismount(double owneritemid) => Send("Item.DISMOUNT", owneritemid);
    public void CsItemSell(double owneritemid, int count) => Send(new SellItem { Item = owneritemid, Count = count });
    public void CsItemBuy(int eitemid, int shoptypeid) => Send(new BuyItem { Kind = eitemid, Shop = shoptypeid });
    /// <summary>
    /// The int iscash is sent as IsSure, and enhanceCount as Blows, so one call can ask for several
    /// attempts.
    /// </summary>
    public void CsItemUpgrade(double owneritemid, int iscash, int enhanceCount) =>
        Send(new EnhanceItem { Item = owneritemid, IsSure = iscash, Blows = enhanceCount });
    /// <summary>
    /// With isinitlevel true the message asks to take the item down to none; the flag is the only
    /// difference between the two requests.
    /// </summary>
    public void CsItemDowngrade(double owneritemid, bool isinitlevel) => Send(new TakeDownItem { Item = owneritemid, ToNone = isinitlevel });
    /// <summary>
    /// The id names the pieces used, not the item that results.
    /// </summary>
    public void CsItemComposition(double owneritemid, int usedAmount) => Send(new PutTogether { Pieces = owneritemid, Count = usedAmount });
    public void CsItemList(int eitemtypeid, bool loadrecruitherolist) =>
        Send(new ListItems { Type = eitemtypeid, WithHeroes = loadrecruitherolist });
    public void CsItemRegister(double owneritemid) => Send("Item.REGISTER", owneritemid);
    public void CsItemOpen(double owneritemid, int countOpen) => Send(new OpenBoxes { Boxes = owneritemid, Count = countOpen });
    /// <summary>
    /// The two flags are independent, so a caller can ask for items, heroes, both or neither.
    /// </summary>
    public void CsReinforcememtInfo(bool loaditem, bool loadhero) => Send(new AskSmith { WithItems = loaditem, WithHeroes = loadhero });
    public void CsItemResetAddAbility(double owneritemid) => Send("Item.RESETABILITY", owneritemid);
    public void CsCashItemList(int eitemtypeid) => Send("CashItem.LIST", eitemtypeid);
    /// <summary>
    /// Both ids are doubles and go out as Hero and Other, so the compiler cannot catch them being
    /// swapped.
    /// </summary>
    public void CsChangeAllItem(double srcheroid, double targetheroid) =>
        Send(new ExchangeEquipment { Hero = srcheroid, Other = targetheroid });
}
