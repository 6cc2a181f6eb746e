/*
 * Yields lazily, first the tabs of each building and then the full-size pages, pairing each name
 * with a delegate that opens the page only when it is called.
 */
namespace Tamberlow.Kit;

/// <summary>All pages that a city of some level can open, with a name and the way to each.</summary>
public static class Pages
{
    public static IEnumerable<(string Name, Func<Component?> Open)> Of(int level)
    {
        // A building of ProductLevel 5 is left out at level 4 and counts from level 5 on.
        foreach (var building in Tables.GetBuildingUiList().Where(building => Tables.GetBuilding(building.idx)!.ProductLevel <= level))
            foreach (var tab in building.GetValidTabs(level).Where(tab => VMLargePopup.IsOffered(tab) && Tables.IsFeatureUnlocked(tab.Name)))
                yield return ($"{building.ObjName}, {tab.Name}", () =>
                {
                    // The popup's instance is looked up only now, so it must exist when the
                    // delegate runs, not when the pages are listed.
                    VMLargePopup.Instance!.OpenLargePopup(building.idx, tab.Name, false, "");
                    return VMLargePopup.Instance;
                });
        // A value without a row in the table is passed over, whatever the level.
        foreach (var page in Enum.GetValues<TabIdx>().Where(page => Tables.GetLargePopConfigData((int)page) is { } row && row.Level <= level))
            yield return ($"{page}", () =>
            {
                VMFullsizePopup.Instance!.OpenLargePopup((int)page);
                return VMFullsizePopup.Instance;
            });
    }
}
