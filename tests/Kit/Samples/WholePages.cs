namespace Tamberlow.Kit;

/// <summary>A window fills its pages as soon as a frame has time. What a sample shows on them has to find them filled.</summary>
static class WholePages
{
    public static void OpenWhole(this VMFullsizePopup window, int page)
    {
        window.OpenLargePopup(page);
        Scene.DoWhatWasLeft();
    }

    public static void OpenWhole(this VMLargePopup window, BuildingIdx building, string tab)
    {
        window.OpenLargePopup((int)building, tab, false, "");
        Scene.DoWhatWasLeft();
    }
}
