namespace Tamberlow.Net;

public sealed partial class NetReciveItem : NetReciveBase
{
    const int LastPartOfList = 4;

    protected internal override Replies Commands => new()
    {
        ["PARTS_LIST"] = ScPartsItemList,
        ["ITEM_LIST"] = ScItemList,
        ["ITEM_ALLDISMOUNT"] = ScItemAddDismount,
        ["ITEM_EQUIP"] = ScItemEquip,
        ["ITEM_DISMOUNT"] = ScItemDismount,
        ["ITEM_SELL"] = ScItemSell,
        ["ITEM_BUY"] = ScItemBuy,
        ["ITEM_UPGRADE"] = ScItemUpgrade,
        ["ITEM_DOWNGRADE"] = ScItemDowngrade,
        ["ITEM_REGISTER"] = ScItemRegister,
        ["ITEM_OPEN"] = ScTreasureBoxOpen,
        ["ITEM_COMPOSITION"] = ScItemComposition,
        ["ITEM_REINFORCEMENT"] = ScReinforcementInfo,
        ["ITEM_EQUIPLIST"] = ScEquipItemList,
        ["ITEM_RESETABILITY"] = ScItemResetAddAbility,
        ["CASHITEM_LIST"] = ScCashItemList,
        ["ITEM_CHANGEITEM"] = ScChangeAllItem,
    };

    /// <summary>None for an item that the inventory had no room for: it is in the mailbox.</summary>
    public static VoUdItem? ConvertItem(NetObject data)
    {
        if (data.GetBool("F"))
            return null;
        var item = new VoUdItem
        {
            OwnerItemID = data.GetDouble("I1"),
            OwnerHeroID = data.GetDouble("I2"),
            EItemID = data.GetInt("I3"),
            EItemTypeID = data.GetInt("I4"),
            Level = data.GetInt("I5"),
            MainStat = data.GetInt("I6"),
            SubStat = data.GetInt("I7"),
            Count = data.GetInt("I8"),
            IsTempItem = data.GetInt("I9"),
            RemainTime = data.GetInt("I10"),
        };
        if (Config.Update_Jewelry)
            item.EJewelryID = [data.GetInt("I11"), data.GetInt("I12"), data.GetInt("I13"), data.GetInt("I14")];
        if (Config.Update_SetItem)
            ReadAbilities(item, data, 15);
        return item;
    }

    public static VoUdItem? AddItem(NetObject data)
    {
        var item = ConvertItem(data);
        if (item is null)
            OpenInventoryFullPopup();
        else
            Keep(item);
        return item;
    }

    /// <summary>New equipment takes a place in the bag. Returns whether it is equipment.</summary>
    static bool Keep(VoUdItem item)
    {
        var isEquipment = item.Part is { IsComposition: 0 };
        if (isEquipment && !User.Item.IsExist(item.OwnerItemID))
            User.Item.SetInventoryItemCount(User.Item.GetInventoryItemCount() + 1);
        User.Item.SetItem(item);
        return isEquipment;
    }

    public static void OpenInventoryFullPopup() => ShowMessage(L10N.GetLang("MAIL_STORAGE_FULL"), L10N.GetLang("MAIL_STORAGE_FULL_TITLE"));

    public static void ScItemList(NetArray items)
    {
        foreach (var item in items.Objects)
            User.Item.SetItem(ConvertItem(item));
    }

    /// <summary>Stores how many are left; the last one goes.</summary>
    public static void UseUp(double ownerItemId, int left)
    {
        if (left < 1)
            User.Item.DeleteItem(ownerItemId);
        else
            User.Item.SetCountByOwnerID(ownerItemId, left);
    }

    public void ScPartsItemList(NetObject data) => ScItemList(data.GetArray("It1_a"));

    public void ScItemList(NetObject data)
    {
        ScItemList(data.GetArray("I2"));
        if (data.GetInt("I1") == LastPartOfList)
            Tables.IsTempItemLoadComp = true;
        User.Item.SetInventoryItemCount(data.GetInt("I3"));
        if (data.Has("I4"))
            NetReciveHero.AddHeroList(data.GetArray("I4"));
        Events.ScItemListAction();
    }

    public void ScItemAddDismount(NetObject data)
    {
        foreach (var item in data.GetDoubles("I1"))
            User.Item.SetOwnerHeroID(item, 0);
        User.Item.SetInventoryItemCount(data.GetInt("I2"));
        Events.ScItemAddDismountAction();
    }

    public void ScItemEquip(NetObject data)
    {
        var putOn = data.GetDouble("I2");
        User.Item.SetOwnerHeroID(data.GetDouble("I3"), 0);
        User.Item.SetOwnerHeroID(putOn, data.GetDouble("I1"));
        foreach (var hero in data.GetArray("I6").Objects)
            UpdateSoldiers(hero);
        Player.UpdateSoldierCount(data.GetInt("I7"));
        User.Item.SetInventoryItemCount(data.GetInt("I4"));
        Events.ScItemEquipAction(putOn);
    }

    public void ScItemDismount(NetObject data)
    {
        var takenOff = data.GetDouble("I1");
        User.Item.SetOwnerHeroID(takenOff, 0);
        UpdateSoldiers(data.GetObject("I3"));
        Player.UpdateSoldierCount(data.GetInt("I4"));
        User.Item.SetInventoryItemCount(data.GetInt("I2"));
        Events.ScItemDismountAction(takenOff);
    }

    public void ScItemSell(NetObject data)
    {
        var (item, left) = (data.GetDouble("It5_a"), data.GetInt("It5_c"));
        User.Item.SetInventoryItemCount(data.GetInt("It5_d"));
        TakeCoin(data.GetInt("It5_b"));
        if (left != 0 && !User.Item.IsExist(item))
            return;
        UseUp(item, left);
        Events.ScItemSellAction(left);
    }

    public void ScItemBuy(NetObject data)
    {
        if (AddItem(data.GetObject("It1")) is not { } item)
            return;
        Player.UpdateCoin(data.GetInt("It2"));
        Player.UpdatePoint(data.GetInt("It3"));
        User.Item.SetInventoryItemCount(data.GetInt("It4"));
        User.CashItem.SetItemCount(data.GetInt("It5"), data.GetInt("It6"));
        if (!data.IsNull("I7"))
            User.Item.DeleteItem(data.GetDouble("I7"));
        Events.ScItemBuyAction(item);
    }

    public void ScItemUpgrade(NetObject data)
    {
        var (coin, successes) = (data.GetInt("I2"), data.GetInt("I5"));
        User.Item.SetItem(ConvertItem(data.GetObject("I1")));
        Player.UpdateCoin(coin);
        Player.UpdatePoint(data.GetInt("I3"));
        NewReceiveWaittingTime.AddWaittingTime(data.GetObject("I4"));
        User.Item.SetBeforeReinforcementRate(data.GetInt("I8"));
        User.Item.SetCurrentReinforcementRate(data.GetInt("I9"));
        Events.ScItemUpgradeAction(coin, successes);
    }

    public void ScItemDowngrade(NetObject data)
    {
        User.Item.SetItem(ConvertItem(data.GetObject("I1")));
        TakeCoin(data.GetInt("I2"));
        Events.ScItemDowngradeAction();
    }

    /// <summary>A temporary item becomes the player's own.</summary>
    public void ScItemRegister(NetObject data)
    {
        if (User.Item.GetItem(data.GetDouble("It10_a")) is not { } item)
            return;
        item.IsTempItem = item.RemainTime = 0;
        Events.ScItemRegisterAction();
    }

    public void ScTreasureBoxOpen(NetObject data)
    {
        var boxes = data.GetInt("I4");
        var opened = User.Item.GetItem(data.GetDouble("I3"));
        var (kind, count) = (opened?.EItemID ?? 0, (opened?.Count ?? 0) - boxes);
        if (data.GetDouble("I1") is var key and > 0)
            UseUp(key, data.GetInt("I2"));
        if (data.GetDouble("I3") is var box and > 0)
            UseUp(box, boxes);
        var finds = ScUpdateRewardArray(data, false, "", null);
        lastReceivedItem.Clear();
        Events.ScTreasureBoxOpenAction(boxes);
        PopupEventDispatcher.GetInstance().OpenBoxAction(kind, count, [.. finds ?? []]);
    }

    /// <summary>Material is used up for new items. What finds no room ends the reading and is shown as sent by mail.</summary>
    public void ScItemComposition(NetObject data)
    {
        ItemsInMailbox.Clear();
        foreach (var entry in data.GetArray("R").Objects)
        {
            var itemId = entry.GetInt("2");
            if (!entry.Has("5"))
            {
                User.Item.SetCount(itemId, entry.GetInt("4"));
                continue;
            }
            if (ConvertItem(entry.GetObject("5")) is not { } item)
            {
                ItemsInMailbox.Add(itemId);
                ShowComposed(itemId);
                return;
            }
            Keep(item);
            ShowComposed(item.EItemID);
        }
    }

    public void ScReinforcementInfo(NetObject data)
    {
        if (data.Has("I1"))
            ScItemList(data.GetArray("I1"));
        if (data.Has("I4"))
            NetReciveHero.AddHeroList(data.GetArray("I4"));
        User.Item.SetBeforeReinforcementRate(data.GetInt("I2"));
        User.Item.SetCurrentReinforcementRate(data.GetInt("I3"));
        Events.ScReinforcementInfoAction();
    }

    public void ScEquipItemList(NetObject data)
    {
        ScItemList(data.GetArray("List"));
        Events.ScEquipItemListAction();
    }

    public void ScItemResetAddAbility(NetObject data)
    {
        if (User.Item.GetItem(data.GetDouble("I1")) is not { } item)
            return;
        ReadAbilities(item, data, 2);
        Player.UpdatePoint(data.GetInt("I8"));
        Player.UpdateItemResetCount(data.GetInt("I9"));
        Events.ScitemChangeAction();
    }

    public void ScCashItemList(NetObject data)
    {
        foreach (var item in data.GetArray("List").Objects)
            User.CashItem.AddItem(new VoUdCashItem(item.GetInt("Ci01"), item.GetInt("Ci02"), item.GetInt("Ci03")));
        Events.ScCashItemListAction();
    }

    public void ScChangeAllItem(NetObject data)
    {
        foreach (var (item, hero) in data.GetDoubles("I1").Zip(data.GetDoubles("I2")))
            User.Item.SetOwnerHeroID(item, hero);
        User.Item.SetInventoryItemCount(data.GetInt("I3"));
        Events.ScHeroEquipmentChangeAction();
    }

    /// <summary>Three added abilities, each under two keys in a row.</summary>
    static void ReadAbilities(VoUdItem item, NetObject data, int firstKey)
    {
        for (var index = 1; index <= VoUdItem.Abilities; index++, firstKey += 2)
            item.SetAddAbility(index, data.GetInt($"I{firstKey}"), data.GetDouble($"I{firstKey + 1}"));
    }

    static void UpdateSoldiers(NetObject hero) => User.Hero.UpdateSoldierCount(hero.GetDouble("H1"), hero.GetInt("H2"));

    static void TakeCoin(int total)
    {
        ShowGains(new ResourcePair(total - Player.GetCoin(), AllResourceType.Coin));
        Player.UpdateCoin(total);
    }

    static void ShowComposed(int itemId)
    {
        ShowGains(new ResourcePair(1, AllResourceType.PartsItem, itemId));
        Events.ScItemListAction();
    }
}
