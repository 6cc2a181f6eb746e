namespace Tamberlow.Net;

public sealed class NetReciveJewelry : NetReciveBase
{
    const int NoJewel = -1;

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
        User.Item.SetJewelry(data.GetInts("J1"));
        if (!data.IsNull("J2"))
            NetReciveItem.ScItemList(data.GetArray("J2"));
        JewelEventDispatcher.OnJewelInfoAction();
    }

    public void ScJewelryEquip(NetObject data)
    {
        if (data.GetInt("J1") != NoJewel)
            SetCount(data, "J1", "J2");
        SetCount(data, "J3", "J4");
        Player.UpdateCoin(data.GetInt("J9"));
        User.Item.EquipJewelry(data.GetDouble("J5"), data.GetInt("J6"), data.GetInt("J3"));
        if (data.GetInt("J4") == 0)
            Jewels.OnItemSlotDeleteAction(data.GetInt("J3"));
        Jewels.OnItemSlotRefreshAction();
    }

    public void ScJewelryDismount(NetObject data)
    {
        SetCount(data, "J1", "J2");
        User.Item.DismountJewelry(data.GetDouble("J3"), data.GetInt("J4"));
        Player.UpdatePoint(data.GetInt("J5"));
        Jewels.OnItemSlotRefreshAction();
    }

    public void ScJewelryComposition(NetObject data)
    {
        SetCount(data, "J1", "J2");
        SetCount(data, "J3", "J4");
        Jewels.OnJewelComposeAction();
    }

    public void ScJewelryChange(NetObject data)
    {
        SetCount(data, "J1", "J2");
        SetCount(data, "J3", "J4");
        Player.UpdatePoint(data.GetInt("J5"));
        Player.UpdateCoin(data.GetInt("J6"));
        Jewels.OnJewelChangeAction();
    }

    public void ScJewelryBuy(NetObject data)
    {
        SetCount(data, "J1", "J2");
        Player.UpdatePoint(data.GetInt("J3"));
        Jewels.OnJewelComposeAction();
    }

    public void ScJewelryOpen(NetObject data)
    {
        User.Item.OpenSlot(data.GetDouble("J1"), data.GetInt("J2"));
        NetReciveItem.UseUp(data.GetDouble("J3"), data.GetInt("J4"));
        Jewels.OnItemSlotRefreshAction();
    }

    static void SetCount(NetObject data, string jewel, string count) => User.Item.SetJewelryCount(data.GetInt(jewel), data.GetInt(count));
}
