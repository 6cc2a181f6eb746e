namespace Tamberlow.Core;

// What the heads-up display opens.
public sealed partial class VMController
{
    public void ShowShopPopup(int idx, bool savePreviousPopup) => InPlaceOfOthers<VShoppingPopup>()?.OpenPopup(idx, savePreviousPopup);

    public void ShowAttendancePopup() => InPlaceOfOthers<AttendancePopup>()?.OpenPopup();

    public void ShowRoulettePopup() => InPlaceOfOthers<RoulettePopup>()?.OpenPopup();

    T? InPlaceOfOthers<T>() where T : BasePopup
    {
        ClosePopups();
        return Object.GetBelow<T>(includeInactive: true);
    }
}
