using Tamberlow.Data;
using Tamberlow.Engine;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for the armoury: a well-filled bag.</summary>
public sealed class ItemSamples : Component
{
    static UserDataManager User => UserDataManager.GetInstance();
    static GameDataManager Tables => GameDataManager.GetInstance();

    /// <summary>Some pieces of every grade, things to use, boxes and gems.</summary>
    public static void Bag()
    {
        var id = 100;
        foreach (var part in Tables._item.GetPartItemData().Where(part => part.WearLevel <= 24 && (part.idx * 7 % 11) == 0).Take(27))
            Add(++id, ItemType.PartsItem, part.idx, 1);
        foreach (var (kind, count) in new[] { (1001, 12), (1002, 40), (1003, 33), (1006, 7), (1013, 2) })
            Add(++id, ItemType.TimeItem, kind, count);
        foreach (var (kind, count) in new[] { (2001, 14), (2003, 3), (3004, 1) })
            Add(++id, ItemType.TreasureItem, kind, count);
        User.Item.SetInventoryItemCount(27);
        User.Item.SetMaxInventoryCount(48);
    }

    static void Add(double id, ItemType type, int kind, int count) => User.Item.AddItem(new()
    {
        OwnerItemID = id, EItemID = kind, EItemTypeID = (int)type, Count = count, EJewelryID = [0, -1, -1, -1],
        MainStat = Tables.GetPartItemData(kind)?.MainInitialStat ?? 0, SubStat = Tables.GetPartItemData(kind)?.SubInitialStat ?? 0,
    });
}
