namespace Tamberlow.Data;

/// <summary>What items add together.</summary>
public static class ItemSets
{
    /// <summary>Pieces of a whole set, one for each place on a hero.</summary>
    public const int Pieces = 6;

    /// <summary>What a hero's items add to a strength, with their added abilities and those of whole sets.</summary>
    public static int GetStat(IReadOnlyCollection<VoUdItem> worn, int statType)
    {
        var ofSets = GetBonuses(worn).Where(added => AddsTo(added.Ability, statType));
        return worn.Sum(item => item.GetWholeStat(statType)) + ofSets.Sum(added => (int)added.Value);
    }

    /// <summary>How many more soldiers a hero can lead with what it wears.</summary>
    public static int GetSoldiers(IReadOnlyCollection<VoUdItem> worn)
    {
        var abilities = ItemRules.HasSets ? GetAbilities(worn) : GetBonuses(worn);
        return worn.Sum(item => item.GetStat((int)StatType.SoldierCount))
            + abilities.Where(added => added.Ability == (int)AbilityType.SoldierCount).Sum(added => (int)added.Value);
    }

    /// <summary>The sum of one added ability.</summary>
    public static double GetAbility(IReadOnlyCollection<VoUdItem> worn, AbilityType type) =>
        GetAbilities(worn).Where(added => added.Ability == (int)type).Sum(added => added.Value);

    static IEnumerable<(int Ability, double Value)> GetAbilities(IReadOnlyCollection<VoUdItem> worn) =>
        worn.SelectMany(item => item.GetAbilities()).Concat(GetBonuses(worn));

    /// <summary>Abilities that items of one set add.</summary>
    public static IEnumerable<(int Ability, double Value)> GetBonuses(IEnumerable<VoUdItem> items)
    {
        var sets = items.GroupBy(item => item.Part?.ESetItemID ?? 0).Where(set => set.Key > 0);
        foreach (var set in sets)
        {
            var pieces = set.Count();
            if (pieces is < 2 or > Pieces || Tables.GetESetItemData(set.Key) is not { } row)
                continue;
            yield return (row.EItemAddAbilityTypeID2, row.AddValue2);
            if (pieces >= 3)
                yield return (row.EItemAddAbilityTypeID3, row.AddValue3);
            if (pieces >= 5)
                yield return (row.EItemAddAbilityTypeID5, row.AddValue5);
        }
    }

    /// <summary>Added abilities and stats share their numbers, but for soldiers and for the ability that raises all three base stats.</summary>
    internal static bool AddsTo(int ability, int statType) => (AbilityType)ability switch
    {
        AbilityType.AllStat => statType is (int)StatType.Leadership or (int)StatType.Courage or (int)StatType.Intelligence,
        AbilityType.SoldierCount => statType == (int)StatType.SoldierCount,
        AbilityType.IncreaseAttack => false,
        _ => ability == statType,
    };
}
