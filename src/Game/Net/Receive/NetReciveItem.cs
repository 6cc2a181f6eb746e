/*
 * Applies the server's replies about items to the local inventory and tells the views. Commands
 * maps a reply's name to its handler, which reads the reply into a typed record, writes the new
 * state to User.Item and Player, and then raises an event, so that listeners find the new values
 * in place. Item data passes through ConvertItem, and newly gained items also through Keep, which
 * maintains the bag count. Where a reply brings its own bag count, that number replaces the local
 * one. ItemsInMailbox and lastReceivedItem are shared with the reward code.
 */
namespace Tamberlow.Net;

public sealed partial class NetReciveItem : NetReciveBase
{
    /// <summary>
    /// Builds a new table on every read, so an entry added to a returned table is not there on the
    /// next read. A new reply needs its entry here.
    /// </summary>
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
    public static VoUdItem? ConvertItem(ItemState state)
    {
        if (state.IsInLetter)
            return null;
        var item = new VoUdItem
        {
            OwnerItemID = state.Id, OwnerHeroID = state.Wearer, EItemID = state.Kind, EItemTypeID = state.Type, Level = state.Level,
            MainStat = state.MainStat, SubStat = state.SubStat, Count = state.Count, IsTempItem = state.Lent, RemainTime = state.LentFor,
        };
        // Sockets are filled in only with this setting on, and a socket missing from the reply
        // becomes 0.
        if (Config.Update_Jewelry)
            item.EJewelryID = [state.Socket1 ?? 0, state.Socket2 ?? 0, state.Socket3 ?? 0, state.Socket4 ?? 0];
        // Slots are numbered from 1 to 3, as in ScItemResetAddAbility; a missing strength or value
        // becomes 0.
        if (Config.Update_SetItem)
        {
            item.SetAddAbility(1, state.Strength1 ?? 0, state.Value1 ?? 0);
            item.SetAddAbility(2, state.Strength2 ?? 0, state.Value2 ?? 0);
            item.SetAddAbility(3, state.Strength3 ?? 0, state.Value3 ?? 0);
        }
        return item;
    }

    /// <summary>
    /// For one new item whose failure the player should see at once: null means that the
    /// full-inventory popup is already open. Rewards and composition call ConvertItem and Keep
    /// themselves, as they report mailed items in their own way.
    /// </summary>
    public static VoUdItem? AddItem(ItemState state)
    {
        var item = ConvertItem(state);
        if (item is null)
            OpenInventoryFullPopup();
        else
            Keep(item);
        return item;
    }

    /// <summary>New equipment takes a place in the bag. Returns whether it is equipment.</summary>
    static bool Keep(VoUdItem item)
    {
        // An item without a Part, or whose Part has a nonzero IsComposition, takes no place in the
        // bag.
        var isEquipment = item.Part is { IsComposition: 0 };
        // The check must come before SetItem, after which the item would exist and go uncounted.
        // With 10 in the bag, a new sword makes 11; the same owner id again leaves 11.
        if (isEquipment && !User.Item.IsExist(item.OwnerItemID))
            User.Item.SetInventoryItemCount(User.Item.GetInventoryItemCount() + 1);
        User.Item.SetItem(item);
        return isEquipment;
    }

    public static void OpenInventoryFullPopup() => ShowMessage(L10N.GetLang("MAIL_STORAGE_FULL"), L10N.GetLang("MAIL_STORAGE_FULL_TITLE"));

    /// <summary>
    /// Leaves the bag count alone, unlike Keep. The overload that reads an ItemList sets it from
    /// the reply.
    /// </summary>
    public static void ScItemList(ItemState[] items)
    {
        foreach (var item in items)
            User.Item.SetItem(ConvertItem(item));
    }

    /// <summary>Stores how many are left; the last one goes.</summary>
    public static void UseUp(double ownerItemId, int left)
    {
        // Negative counts delete the item too.
        if (left < 1)
            User.Item.DeleteItem(ownerItemId);
        else
            User.Item.SetCountByOwnerID(ownerItemId, left);
    }

    public void ScPartsItemList(NetObject data) => ScItemList(data.GetArray("It1_a").Read<ItemState>());

    public void ScItemList(NetObject data)
    {
        var list = data.Read<ItemList>();
        ScItemList(list.Items);
        // A long list comes in parts. The flag is set only once the items of the last part are
        // stored, whereas the event below is raised for each part.
        if (list.Part == ItemList.LastPart)
            Tables.IsTempItemLoadComp = true;
        User.Item.SetInventoryItemCount(list.InBag);
        if (list.Heroes is { } heroes)
            NetReciveHero.AddHeroList(heroes);
        Events.ScItemListAction();
    }

    public void ScItemAddDismount(NetObject data)
    {
        // Hero 0 stands for nobody: the items stay owned and are merely no longer worn.
        var takenOff = data.Read<AllTakenOff>();
        foreach (var item in takenOff.Items)
            User.Item.SetOwnerHeroID(item, 0);
        User.Item.SetInventoryItemCount(takenOff.InBag);
        Events.ScItemAddDismountAction();
    }

    public void ScItemEquip(NetObject data)
    {
        var putOn = data.Read<ItemPutOn>();
        // The former item is released before the new one is put on; in the reverse order, a reply
        // naming the same item twice would leave it unworn.
        User.Item.SetOwnerHeroID(putOn.TakenOff, 0);
        User.Item.SetOwnerHeroID(putOn.Item, putOn.Hero);
        Array.ForEach(putOn.Heroes, UpdateSoldiers);
        Player.UpdateSoldierCount(putOn.Barracks);
        User.Item.SetInventoryItemCount(putOn.InBag);
        Events.ScItemEquipAction(putOn.Item);
    }

    public void ScItemDismount(NetObject data)
    {
        var takenOff = data.Read<ItemTakenOff>();
        User.Item.SetOwnerHeroID(takenOff.Item, 0);
        UpdateSoldiers(takenOff.Hero);
        Player.UpdateSoldierCount(takenOff.Barracks);
        User.Item.SetInventoryItemCount(takenOff.InBag);
        Events.ScItemDismountAction(takenOff.Item);
    }

    public void ScItemSell(NetObject data)
    {
        var sold = data.Read<ItemSold>();
        User.Item.SetInventoryItemCount(sold.InBag);
        TakeCoin(sold.Coin);
        // When some are left of a stack that isn't known here, there is nothing to update and no
        // event is raised; bag count and coins have been applied by then. With none left, the
        // deletion goes ahead without this check.
        if (sold.Left != 0 && !User.Item.IsExist(sold.Item))
            return;
        UseUp(sold.Item, sold.Left);
        Events.ScItemSellAction(sold.Left);
    }

    public void ScItemBuy(NetObject data)
    {
        var bought = data.Read<ItemBought>();
        if (AddItem(bought.Item) is not { } item)
            return;
        Player.UpdateCoin(bought.Coin);
        Player.UpdatePoint(bought.Gold);
        // Overwrites the count that Keep may just have raised through AddItem, so new equipment
        // isn't counted twice.
        User.Item.SetInventoryItemCount(bought.InBag);
        User.CashItem.SetItemCount(bought.Offer, bought.LeftOfOffer);
        // Present when the price was an item, which is removed whole.
        if (bought.PaidItem is { } paid)
            User.Item.DeleteItem(paid);
        Events.ScItemBuyAction(item);
    }

    public void ScItemUpgrade(NetObject data)
    {
        var enhanced = data.Read<ItemEnhanced>();
        User.Item.SetItem(ConvertItem(enhanced.Item));
        // Set directly and not through TakeCoin, which would announce the difference as a gain.
        Player.UpdateCoin(enhanced.Coin);
        Player.UpdatePoint(enhanced.Gold);
        NewReceiveWaittingTime.AddWaittingTime(enhanced.Rest);
        User.Item.SetBeforeReinforcementRate(enhanced.Before);
        User.Item.SetCurrentReinforcementRate(enhanced.Now);
        Events.ScItemUpgradeAction(enhanced.Coin, enhanced.Held);
    }

    public void ScItemDowngrade(NetObject data)
    {
        var takenDown = data.Read<ItemTakenDown>();
        User.Item.SetItem(ConvertItem(takenDown.Item));
        TakeCoin(takenDown.Coin);
        Events.ScItemDowngradeAction();
    }

    /// <summary>A temporary item becomes the player's own.</summary>
    public void ScItemRegister(NetObject data)
    {
        // An item that isn't held ends the handling without an event.
        if (User.Item.GetItem(data.GetDouble("It10_a")) is not { } item)
            return;
        item.IsTempItem = item.RemainTime = 0;
        Events.ScItemRegisterAction();
    }

    public void ScTreasureBoxOpen(NetObject data)
    {
        var opened = data.Read<BoxesOpened>();
        // Kind and count are read before UseUp, which may delete the stack. With 5 boxes held and
        // 2 left, count is 3.
        var boxes = User.Item.GetItem(opened.Boxes);
        var kind = boxes?.EItemID ?? 0;
        var count = (boxes?.Count ?? 0) - opened.BoxesLeft;
        // An id of 0 means that no key was used, and the same holds for the boxes below.
        if (opened.Key > 0)
            UseUp(opened.Key, opened.KeysLeft);
        if (opened.Boxes > 0)
            UseUp(opened.Boxes, opened.BoxesLeft);
        // No reward popup, because OpenBoxAction shows the finds. The result is null when there
        // are none, hence the empty list passed there.
        var finds = ScUpdateRewardArray(opened.Finds, false, "");
        lastReceivedItem.Clear();
        Events.ScTreasureBoxOpenAction(opened.BoxesLeft);
        PopupEventDispatcher.GetInstance().OpenBoxAction(kind, count, [.. finds ?? []]);
    }

    /// <summary>Material is used up for new items. What finds no room ends the reading and is shown as sent by mail.</summary>
    public void ScItemComposition(NetObject data)
    {
        ItemsInMailbox.Clear();
        foreach (var entry in data.Read<Rewards>().List ?? [])
        {
            // An entry without an item is material: its Total is what remains.
            if (entry.Item is not { } made)
            {
                User.Item.SetCount(entry.Id, entry.Total);
                continue;
            }
            if (ConvertItem(made) is not { } item)
            {
                ItemsInMailbox.Add(entry.Id);
                ShowComposed(entry.Id);
                return;
            }
            // Keep and not AddItem, because mailed items were handled above and need no popup
            // about a full inventory.
            Keep(item);
            ShowComposed(item.EItemID);
        }
    }

    public void ScReinforcementInfo(NetObject data)
    {
        var smith = data.Read<SmithState>();
        if (smith.Items is { } items)
            ScItemList(items);
        if (smith.Heroes is { } heroes)
            NetReciveHero.AddHeroList(heroes);
        User.Item.SetBeforeReinforcementRate(smith.Before);
        User.Item.SetCurrentReinforcementRate(smith.Now);
        Events.ScReinforcementInfoAction();
    }

    public void ScEquipItemList(NetObject data)
    {
        ScItemList(data.GetArray("List").Read<ItemState>());
        Events.ScEquipItemListAction();
    }

    public void ScItemResetAddAbility(NetObject data)
    {
        var strengthened = data.Read<ItemStrengthened>();
        if (User.Item.GetItem(strengthened.Item) is not { } item)
            return;
        // The three slots are overwritten together, so the reply has to repeat those that didn't
        // change.
        item.SetAddAbility(1, strengthened.Strength1, strengthened.Value1);
        item.SetAddAbility(2, strengthened.Strength2, strengthened.Value2);
        item.SetAddAbility(3, strengthened.Strength3, strengthened.Value3);
        Player.UpdatePoint(strengthened.Gold);
        Player.UpdateItemResetCount(strengthened.Tries);
        Events.ScitemChangeAction();
    }

    public void ScCashItemList(NetObject data)
    {
        foreach (var offer in data.GetArray("List").Read<ItemOffer>())
            User.CashItem.AddItem(new VoUdCashItem(offer.Kind, offer.Type, offer.Left));
        Events.ScCashItemListAction();
    }

    public void ScChangeAllItem(NetObject data)
    {
        var exchanged = data.Read<EquipmentExchanged>();
        // Pairs by position and stops at the shorter list: items 11 and 12 with wearers 5 and 0
        // put 11 on hero 5 and take 12 off.
        foreach (var (item, hero) in exchanged.Items.Zip(exchanged.Wearers))
            User.Item.SetOwnerHeroID(item, hero);
        User.Item.SetInventoryItemCount(exchanged.InBag);
        Events.ScHeroEquipmentChangeAction();
    }

    static void UpdateSoldiers(HeroSoldiers hero) => User.Hero.UpdateSoldierCount(hero.Hero, hero.Soldiers);

    static void TakeCoin(int total)
    {
        // The gain must be worked out before the update: 1000 held and a total of 1300 show 300.
        ShowGains(new ResourcePair(total - Player.GetCoin(), AllResourceType.Coin));
        Player.UpdateCoin(total);
    }

    static void ShowComposed(int itemId)
    {
        // Takes the id of the item's kind, not its owner id, so it serves for mailed items too.
        ShowGains(new ResourcePair(1, AllResourceType.PartsItem, itemId));
        Events.ScItemListAction();
    }
}
