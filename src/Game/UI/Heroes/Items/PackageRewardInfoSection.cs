namespace Tamberlow.UI;

/// <summary>What may lie in a package, as part of another screen: what is counted in round places, things in square ones.</summary>
public sealed class PackageRewardInfoSection : Component
{
    public GeneralResourceCounter[] resourcesRound = [];
    public DragItemButton[] resourcesRect = [];

    public void UpdateRewards(int reward_id)
    {
        Object.SetActive(true);
        if (Tables.GetTreasureBoxItemIData(reward_id) is { } box)
            Fill(box, resourcesRound, resourcesRect);
    }

    /// <summary>Shows as much as there are places, and hides the places that are left over.</summary>
    public static void Fill(VoGdTreasureBoxItem box, GeneralResourceCounter[] round, DragItemButton[] rect)
    {
        var rewards = box.GetAllResourcesPossible().ToLookup(reward => reward.resourceType > AllResourceType.BoxItem);
        Fill(round, rewards[true], (place, reward) =>
        {
            place.SetContentsOnly((int)reward.resourceType, CommonUtil.ConvNumToStr(reward.count), reward.ItemId);
            if (reward.resourceType == AllResourceType.Jewerly)
            {
                place._icon.Atlas = DragItemButton.ItemIconAtlas;
                place._icon.SpriteName = Tables.GetJewelry(reward.ItemId)?.IconName ?? "";
            }
        });
        Fill(rect, rewards[false], (place, reward) =>
        {
            if (Tables.GetItemData((int)reward.resourceType, reward.ItemId) is { } item)
                place.UpdateInfo(item, reward.count);
        });
    }

    /// <summary>Where there are too few places, they show some of everything, not only what comes first.</summary>
    static void Fill<T>(T[] places, IEnumerable<ResourcePair> rewards, Action<T, ResourcePair> show) where T : Component
    {
        var all = rewards.ToList();
        for (var i = 0; i < places.Length; i++)
        {
            places[i].Object.SetActive(i < all.Count);
            if (i < all.Count)
                show(places[i], all[i * Math.Max(all.Count, places.Length) / places.Length]);
        }
    }
}
