/*
 * Groups items by their set and yields the bonuses each set has earned, as ability and value;
 * items without a set are left out.
 */
namespace Tamberlow.Data;

/// <summary>What items of one set add together, as added abilities.</summary>
public static class ItemSets
{
    public static IEnumerable<(int Ability, double Value)> GetBonuses(IEnumerable<VoUdItem> items)
    {
        var tables = GameDataManager.GetInstance();
        var sets = items.GroupBy(item => tables.GetPartItemData(item.EItemID)?.ESetItemID ?? 0).Where(set => set.Key > 0);
        foreach (var set in sets)
        {
            var pieces = set.Count();
            // Bonuses add up at 2, 3 and 5 pieces: four pieces yield two, five yield all three.
            // More than six yield none.
            if (pieces is < 2 or > 6 || tables.GetESetItemData(set.Key) is not { } row)
                continue;
            yield return (row.EItemAddAbilityTypeID2, row.AddValue2);
            if (pieces >= 3)
                yield return (row.EItemAddAbilityTypeID3, row.AddValue3);
            if (pieces >= 5)
                yield return (row.EItemAddAbilityTypeID5, row.AddValue5);
        }
    }
}
