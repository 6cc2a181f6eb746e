/*
 * Draws the signs of the farm and mine slots, keeps their countdowns, and leads a tapped slot to
 * its map. updateFarmMine draws the signs anew and remembers in _worked how many sites were
 * worked. RefreshCountdowns, called from OnFrame about once a second, compares that number with
 * the present one, draws anew if it differs, and then writes the times. Slot i stands for entry i
 * of the player's list, in drawing and in tapping alike.
 */
namespace Tamberlow.UI;

// The slots of the farms and mines that the player holds on the area maps.
public sealed partial class VMCity
{
    /// <summary>How many places were worked when the signs were last drawn.</summary>
    int _worked;

    /// <summary>
    /// A site with 0 seconds left still counts as worked; only a negative RemainTime means that it
    /// is not.
    /// </summary>
    static int CountWorked() =>
        User.ResourceProduct.GetOwnFarmList().Count(farm => farm.RemainTime >= 0) + User.ResourceProduct.GetOwnMineList().Count(mine => mine.RemainTime >= 0);

    public void updateFarmMine()
    {
        _worked = CountWorked();
        var title = User.Player.GetPlayerTitle();
        ShowSites(_btnFarm, FeatureLevelLimit.FARM, title?.FarmCount ?? 0, User.ResourceProduct.GetOwnFarmList(), "obj_signFarm");
        ShowSites(_btnMine, FeatureLevelLimit.MINE, title?.MineCount ?? 0, User.ResourceProduct.GetOwnMineList(), "obj_signMine");
    }

    static void ShowSites<T>(ResourceBtn[] slots, FeatureLevelLimit feature, int count, List<T> own, string sign) where T : ProductionSite
    {
        // Hiding comes before the unlock check, so a locked feature shows no slots at all, and
        // slots beyond the count stay hidden.
        foreach (var slot in slots)
            slot.SetActive(false);
        if (!Tables.IsFeatureUnlocked(feature))
            return;
        for (var i = 0; i < Math.Min(count, slots.Length); i++)
        {
            var isWorked = i < own.Count && own[i].RemainTime >= 0;
            slots[i].SetActive(true);
            slots[i].SetSign(isWorked ? sign : "obj_signEmpty");
            // Must follow SetActive, which hides the site even when it is given true.
            slots[i]._site?.SetActive(isWorked);
        }
        ShowTimes(slots, count, own);
    }

    void RefreshCountdowns()
    {
        if (CountWorked() != _worked) // one was robbed, or the day has turned
            updateFarmMine();
        var title = User.Player.GetPlayerTitle();
        ShowTimes(_btnFarm, title?.FarmCount ?? 0, User.ResourceProduct.GetOwnFarmList());
        ShowTimes(_btnMine, title?.MineCount ?? 0, User.ResourceProduct.GetOwnMineList());
    }

    static void ShowTimes<T>(ResourceBtn[] slots, int count, List<T> own) where T : ProductionSite
    {
        // The smallest number rules: with 3 slots granted, 2 sites held and 5 signs, only the
        // first 2 times are written.
        for (var i = 0; i < Math.Min(Math.Min(count, own.Count), slots.Length); i++)
            slots[i]._lbTime.Text = own[i].RemainTime < 0 ? "" : GameTime.GetStrTime_hms(own[i].RemainTime, false, true, true);
    }

    static void OpenSite<T>(SceneObject slot, string gang, string tip, List<T> own, ScType map) where T : ProductionSite
    {
        if (slot.GetBelow<Sprite>(includeInactive: true) is not { } sign)
        {
            FirebaseManager.Instance.SendException($"{slot.Name[..^1]}'s sprite is null");
            return;
        }
        if (sign.SpriteName == gang)
        {
            Notice.ShowText(tip);
            return;
        }
        // The last character of the name is the slot's number, counted from 1: a slot ending in
        // '3' gives index 2. A slot without a site leaves the page as it was, and the map opens
        // all the same.
        var number = slot.Name[^1] - '1';
        if (number < own.Count)
            User.CurrResourcePage = own[number].PageIndex;
        Tables.ScreenChange = (int)map;
    }
}
