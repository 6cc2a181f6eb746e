/*
 * Holds the player's items in one dictionary keyed by OwnerItemID, beside the inventory limits,
 * reinforcement rates and jewel counts. An item can be found by that key or by its table row, and
 * the lists by type are built afresh from the dictionary on request. Who wears an item is noted on
 * the item as OwnerHeroID, with 0 for nobody. Lent items carry IsTempItem 1 and leave when
 * CountDownLent has used up their time.
 */
namespace Tamberlow.Data;

/// <summary>Everything the player owns, who wears it, and the jewels.</summary>
public sealed class DaoUdItem : DaoUdBase
{
    const int CraftingTools = 1013;

    public VoUdInventory _inventory = new();
    public int _invenItemCount;

    /// <summary>In the order in which the items came.</summary>
    public OrderedDictionary<double, VoUdItem> dictItemByOwner = [];
    public VoUdJewelry Jewelry = new();

    /// <summary>
    /// Empties the dictionary alone; the inventory numbers and the jewels stay until they are set
    /// again.
    /// </summary>
    public void Reset() => dictItemByOwner.Clear();
    /// <summary>
    /// An item with the same key is exchanged for the new object at its old place in the order.
    /// SetItem instead updates the stored object, which keeps references to it current.
    /// </summary>
    public void AddItem(VoUdItem item) => dictItemByOwner[item.OwnerItemID] = item;

    public void SetItem(VoUdItem? item)
    {
        if (item is null)
            return;
        if (GetItem(item.OwnerItemID) is { } stored)
            stored.SetItem(item);
        else
            AddItem(item);
    }

    /// <summary>
    /// The argument's type picks the overload: a double is looked up as the key, an int as a table
    /// row. Passing an owner id as an int would search the rows.
    /// </summary>
    public VoUdItem? GetItem(double ownerItemId) => dictItemByOwner.GetValueOrDefault(ownerItemId);
    public bool IsExist(double ownerItemId) => dictItemByOwner.ContainsKey(ownerItemId);

    /// <summary>What is counted, by its row. What can be worn is not: it has rows of its own, whose ids other things may have too.</summary>
    public VoUdItem? GetItem(int itemId) => dictItemByOwner.Values.FirstOrDefault(item => item.EItemID == itemId && !IsParts(item, isMaterial: false));

    /// <summary>
    /// The argument is a table row, not an EItemTypeID.
    /// </summary>
    public VoUdItem? GetFirstItemWithType(int itemId) => GetItem(itemId);
    /// <summary>
    /// Takes the first matching entry, without adding up several entries of one row, and gives 0
    /// when there is none.
    /// </summary>
    public int GetCount(int itemId) => GetItem(itemId)?.Count ?? 0;
    public int GetCraftingToolsCount() => GetCount(CraftingTools);

    public void SetCountByOwnerID(double ownerItemId, int count) => GetItem(ownerItemId)?.Count = count;

    public void SetCount(int itemId, int count)
    {
        if (GetItem(itemId) is not { } item)
            return;
        // A count of 0 removes the entry, whereas SetCountByOwnerID leaves it in place with 0.
        if (count == 0)
            DeleteItem(item.OwnerItemID);
        else
            item.Count = count;
    }

    public void DeleteItem(double ownerItemId) => dictItemByOwner.Remove(ownerItemId);

    /// <summary>Time has gone by, and what was lent until now goes back.</summary>
    public void CountDownLent(int seconds)
    {
        // Runs backwards because RemoveAt moves the later items down: removing index 2 leaves 1
        // and 0 where they were, so none is skipped.
        for (var i = dictItemByOwner.Count - 1; i >= 0; i--)
        {
            var item = dictItemByOwner.GetAt(i).Value;
            if (item.IsTempItem != 1)
                continue;
            item.RemainTime -= seconds;
            // With 30 seconds left, a step of 30 gives 0 and the item goes; a step of 29 leaves 1
            // and it stays.
            if (item.RemainTime < 1)
                dictItemByOwner.RemoveAt(i);
        }
    }

    public void SetOwnerHeroID(double ownerItemId, double ownerHeroId) => GetItem(ownerItemId)?.OwnerHeroID = ownerHeroId;

    /// <summary>What a hero wears.</summary>
    public List<VoUdItem> GetOwnerHeroItem(double ownerHeroId) => Find(item => item.OwnerHeroID == ownerHeroId && item.IsTempItem == 0);

    public void DisMountItem(double ownerHeroId)
    {
        // Lent items are not in this list, so their OwnerHeroID is left alone.
        foreach (var item in GetOwnerHeroItem(ownerHeroId))
            item.OwnerHeroID = 0;
    }

    /// <summary>
    /// NormalItem and PartsItem are groups with tests of their own; other types are compared
    /// directly with EItemTypeID.
    /// </summary>
    public List<VoUdItem> GetItemType(int type) => (Enums.ItemType)type switch
    {
        Enums.ItemType.NormalItem => GetNormalItem(),
        Enums.ItemType.PartsItem => GetPartsItem(),
        _ => Find(item => item.EItemTypeID == type),
    };

    /// <summary>Equipment that can be worn.</summary>
    public List<VoUdItem> GetPartsItem() => Find(item => IsParts(item, isMaterial: false));

    /// <summary>Items that are used up, and material for composing others.</summary>
    public List<VoUdItem> GetNormalItem() =>
        Find(item => item.EItemTypeID == (int)Enums.ItemType.TimeItem || IsParts(item, isMaterial: true));

    public bool CheckKeyItem(int itemId) => dictItemByOwner.Values.Any(item =>
        item.EItemTypeID == (int)Enums.ItemType.TimeItem && item.IsTempItem == 0 && item.EItemID == itemId && item.Count >= 1);

    public void SetInventoryItemCount(int count) => _invenItemCount = count;
    public int GetInventoryItemCount() => _invenItemCount;
    public void SetMaxInventoryCount(int count) => _inventory.MaxInventoryCount = count;
    public int GetMaxInventoryCount() => _inventory.MaxInventoryCount;
    public void SetBeforeReinforcementRate(int rate) => _inventory.BeforeRate = rate;
    public int GetBeforeReinforcementRate() => _inventory.BeforeRate;
    public void SetCurrentReinforcementRate(int rate) => _inventory.CurrentRate = rate;
    public int GetCurrentReinforcementRate() => _inventory.CurrentRate;

    public void SetJewelry(int[] counts) => Jewelry.SetJewelry(counts);
    public void SetJewelryCount(int jewelId, int count) => Jewelry.SetJewelryCount(jewelId, count);
    /// <summary>
    /// The server-style setter takes a total, so the change is added to the present count first: 5
    /// held and a delta of -2 store 3.
    /// </summary>
    public void AddJewelryCount(int jewelId, int delta) => SetJewelryCount(jewelId, Jewelry.GetJewelryCount(jewelId) + delta);

    public void EquipJewelry(double ownerItemId, int socket, int jewelId) => GetItem(ownerItemId)?.SetEJewelryID(socket, jewelId);
    public void DismountJewelry(double ownerItemId, int socket) => EquipJewelry(ownerItemId, socket, 0);
    /// <summary>
    /// Writes the same 0 as DismountJewelry, since 0 stands for a socket without a jewel. Neither
    /// changes the counts in Jewelry; that takes a call to AddJewelryCount.
    /// </summary>
    public void OpenSlot(double ownerItemId, int socket) => EquipJewelry(ownerItemId, socket, 0);

    List<VoUdItem> Find(Func<VoUdItem, bool> wanted) => [.. dictItemByOwner.Values.Where(wanted)];

    /// <summary>
    /// Reads as (IsComposition != 0) == isMaterial. An item without a Part row is false either way,
    /// so it is neither equipment nor material.
    /// </summary>
    static bool IsParts(VoUdItem item, bool isMaterial) => item.Part is { } row && row.IsComposition != 0 == isMaterial;
}

/// <summary>The room for items, and the rate of success before and after the last reinforcement.</summary>
public sealed class VoUdInventory
{
    public int MaxInventoryCount, BeforeRate, CurrentRate;
}
