namespace Tamberlow.Data;

/// <summary>What a hero's stats come to with everything that it wears.</summary>
public sealed partial class UserDataManager
{
    public static int GetSumStat(VoUdItem item, VoGdPartsItem? row, int statType) => item.GetOwnStat(row, statType);

    public int GetItemStat(VoUdHero? hero, int statType)
    {
        if (hero is null || hero.OwnerHeroID <= 0)
            return 0;
        var items = Item.GetOwnerHeroItem(hero.OwnerHeroID);
        return Config.Update_SetItem ? ItemSets.GetStat(items, statType) : items.Sum(item => item.GetStat(statType));
    }

    /// <summary>Leadership, courage or intelligence of the hero itself: what it was born with and what it has learned.</summary>
    public int GetHeroStat(VoUdHero? hero, int statType, int flagAwakening)
    {
        if (hero is null || hero.GetRow(flagAwakening != 0) is not { } row)
            return 0;
        return (StatType)statType switch
        {
            StatType.Leadership => row.LeaderShip + hero.LeaderShip,
            StatType.Courage => row.Brave + hero.Brave,
            StatType.Intelligence => row.Intellect + hero.Intellect,
            _ => 0,
        };
    }

    public int GetHeroItemTotalStat(VoUdHero? hero, int statType, int flag) => GetHeroStat(hero, statType, flag) + GetItemStat(hero, statType);

    /// <summary>How many pieces of a set a hero wears.</summary>
    public int GetCheckSetItemWearNumber(double ownerHeroId, int setItemId)
    {
        if (!Config.Update_SetItem || setItemId == 0)
            return 0;
        return Item.GetOwnerHeroItem(ownerHeroId)
            .Count(item => item.Part?.ESetItemID == setItemId);
    }

    public int IsWearingItem(double ownerHeroId, int itemId) =>
        Config.Update_SetItem && Item.GetOwnerHeroItem(ownerHeroId).Exists(item => item.EItemID == itemId) ? 1 : 0;
}
