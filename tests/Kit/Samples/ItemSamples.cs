namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for the armoury: a well-filled bag.</summary>
public sealed class ItemSamples : Component
{
    /// <summary>Some pieces of every grade, things to use, boxes and gems.</summary>
    public static void Bag()
    {
        var id = 100;
        foreach (var part in Tables._item.GetPartItemData().Where(part => part is { IsComposition: 0, WearLevel: <= 24 } && (part.idx * 7 % 11) == 0).Take(27))
            Add(++id, ItemType.PartsItem, part.idx, 1);
        foreach (var (kind, count) in new[] { (1001, 12), (1002, 40), (1003, 33), (1006, 7), (1013, 2) })
            Add(++id, ItemType.TimeItem, kind, count);
        foreach (var (shard, count) in new[] { (1018, 15), (2028, 7), (4048, 3) })
            Add(++id, ItemType.PartsItem, shard, count);
        foreach (var (kind, count) in new[] { (2001, 14), (2003, 3), (3004, 1) })
            Add(++id, ItemType.TreasureItem, kind, count);
        User.Item.SetJewelry(new int[80]);
        foreach (var (gem, count) in new[] { (4001, 23), (4003, 6), (4011, 3), (4010, 8), (4018, 11), (4004, 1) })
            User.Item.SetJewelryCount(gem, count);
        User.Item.SetInventoryItemCount(27);
        User.Item.SetMaxInventoryCount(48);
    }

    /// <summary>A new player owns nothing yet.</summary>
    public static void Nothing() => User.Item.Reset();

    /// <summary>Selects something that lies in the open bag.</summary>
    public static void Choose(int kind) => ItemListPanel.Instance!.OnClickEvent(Scene.Roots.SelectMany(root => root.GetAllBelow<DragItemButton>())
        .First(button => button.Object.ActiveInHierarchy && button.ItemUserInfo?.EItemID == kind).Object);

    /// <summary>Chooses a piece that a hero wears, by its number.</summary>
    public static void Worn(int id)
    {
        var item = User.Item.GetItem((double)id)!;
        item.SetAddAbility(1, 12, 0.025);
        item.SetAddAbility(2, 1, 14);
        ItemListPanel.Instance!.OnTabOpen();
        BaseInfoPanel.SelectItem(ItemListPanel.Instance.GetItemFromList(id));
    }

    /// <summary>Chooses a gem by its kind.</summary>
    public void Gem(int kind)
    {
        var page = Object.GetBelow<GemListPanel>()!;
        page.OnClickEvent(page._dragListTab.GetButtons().First(button => Equals(button.Key, kind)).Object);
    }

    /// <summary>The forge is warm, and each blow holds with this chance.</summary>
    public static void Forge(int rate)
    {
        User.Item.SetBeforeReinforcementRate(rate - 4);
        User.Item.SetCurrentReinforcementRate(rate);
        User.WaittingTime.AddWaittingTime(new() { OwnerWaittingTimeID = 9, EWaittingTimeTypeID = (int)WaittingTimeType.Strength, RemainTime = 1100 });
        NetworkEventDispatcher.GetInstance().ScReinforcementInfoAction();
    }

    public static void Strike(int held) => NetworkEventDispatcher.GetInstance().ScItemUpgradeAction(User.Player.GetCoin(), held);

    /// <summary>So many chests are being opened.</summary>
    public void Finds(int count)
    {
        var pieces = Tables._item.GetPartItemData().Where(part => part.WearLevel <= 24).OrderBy(part => part.idx * 7 % 31).Take(count - 1).ToList();
        NetReciveItem.ItemsInMailbox.Add(3015); // there was no room for the sword
        Object.GetBelow<BoxOpenPopup>()!.Show(2003, count, [
            new(2150 * count, AllResourceType.Coin), new(count, AllResourceType.Jewerly, 4010), new(3 * count, AllResourceType.NormalItem, 1005),
            new(1, AllResourceType.PartsItem, 3015), .. pieces.Select(piece => new ResourcePair(1, AllResourceType.PartsItem, piece.idx)),
        ]);
    }

    /// <summary>The smith has found other strengths for the chosen piece.</summary>
    public static void Luck()
    {
        BaseInfoPanel.SelectedItemButtonInfo!.SetAddAbility(1, 16, 11);
        BaseInfoPanel.SelectedItemButtonInfo!.SetAddAbility(2, 13, 0.015);
        NetworkEventDispatcher.GetInstance().ScitemChangeAction();
    }

    /// <summary>All equipment has three strengths.</summary>
    public static void Strong()
    {
        foreach (var item in User.Item.GetPartsItem())
            foreach (var (index, strength) in ((int[])[1, 11, 12]).Index())
                item.SetAddAbility(index + 1, strength, strength == 1 ? 14 : 0.025);
    }

    static void Add(double id, ItemType type, int kind, int count) => User.Item.AddItem(new()
    {
        OwnerItemID = id, EItemID = kind, EItemTypeID = (int)type, Count = count, EJewelryID = [0, -1, -1, -1],
        MainStat = Tables.GetPartItemData(kind)?.MainInitialStat ?? 0, SubStat = Tables.GetPartItemData(kind)?.SubInitialStat ?? 0,
    });
}
