/*
 * Applies the server's replies about gems and the sockets they sit in. Handlers write the counts
 * and balances of the reply over the local ones, change the socket where one is concerned, and
 * then raise an event for the gem views. Replies carry totals, not differences, so nothing is
 * added up here. Item lists and used-up tools are handed to NetReciveItem.
 */
namespace Tamberlow.Net;

public sealed class NetReciveJewelry : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["JEWELRY_LIST"] = ScJewelryList,
        ["JEWELRY_EQUIP"] = ScJewelryEquip,
        ["JEWELRY_DISMOUNT"] = ScJewelryDismount,
        ["JEWELRY_COMPOSITION"] = ScJewelryComposition,
        ["JEWELRY_CHANGE"] = ScJewelryChange,
        ["JEWELRY_BUY"] = ScJewelryBuy,
        ["JEWELRY_OPEN"] = ScJewelryOpen,
    };

    static JewelEventDispatcher Jewels => JewelEventDispatcher.GetInstance();

    public void ScJewelryList(NetObject data)
    {
        var gems = data.Read<GemList>();
        User.Item.SetJewelry(gems.Counts);
        // Items are optional; without them only the gem counts change.
        if (gems.Items is { } items)
            NetReciveItem.ScItemList(items);
        JewelEventDispatcher.OnJewelInfoAction();
    }

    public void ScJewelryEquip(NetObject data)
    {
        var set = data.Read<GemSet>();
        // A gem that was in the socket goes back to the stock. It is written first, so if both
        // gems are the same kind, Left stands as the final count.
        if (set.Former != GemSet.None)
            User.Item.SetJewelryCount(set.Former, set.FormerCount);
        User.Item.SetJewelryCount(set.Gem, set.Left);
        Player.UpdateCoin(set.Coin);
        User.Item.EquipJewelry(set.Item, set.Socket, set.Gem);
        // With none left, the gem's slot is removed before the remaining ones are refreshed.
        if (set.Left == 0)
            Jewels.OnItemSlotDeleteAction(set.Gem);
        Jewels.OnItemSlotRefreshAction();
    }

    public void ScJewelryDismount(NetObject data)
    {
        var takenOut = data.Read<GemTakenOut>();
        User.Item.SetJewelryCount(takenOut.Gem, takenOut.Count);
        User.Item.DismountJewelry(takenOut.Item, takenOut.Socket);
        Player.UpdatePoint(takenOut.Gold);
        Jewels.OnItemSlotRefreshAction();
    }

    public void ScJewelryComposition(NetObject data)
    {
        Change(data.Read<GemsChanged>());
        Jewels.OnJewelComposeAction();
    }

    public void ScJewelryChange(NetObject data)
    {
        var changed = data.Read<GemsChanged>();
        Change(changed);
        // A price missing from the reply keeps the balance held.
        Player.UpdatePoint(changed.Gold ?? Player.GetPoint());
        Player.UpdateCoin(changed.Coin ?? Player.GetCoin());
        Jewels.OnJewelChangeAction();
    }

    public void ScJewelryBuy(NetObject data)
    {
        var bought = data.Read<GemsBought>();
        User.Item.SetJewelryCount(bought.Gem, bought.Count);
        Player.UpdatePoint(bought.Gold);
        // Raises the same event as a composition, so its listeners must cope with both.
        Jewels.OnJewelComposeAction();
    }

    public void ScJewelryOpen(NetObject data)
    {
        var opened = data.Read<SocketOpened>();
        User.Item.OpenSlot(opened.Item, opened.Socket);
        // Deletes the hammers once none are left.
        NetReciveItem.UseUp(opened.Hammers, opened.HammersLeft);
        Jewels.OnItemSlotRefreshAction();
    }

    /// <summary>
    /// Left is what remains of the gem given, Count the new total of the other.
    /// </summary>
    static void Change(GemsChanged changed)
    {
        User.Item.SetJewelryCount(changed.Gem, changed.Left);
        User.Item.SetJewelryCount(changed.Other, changed.Count);
    }
}
