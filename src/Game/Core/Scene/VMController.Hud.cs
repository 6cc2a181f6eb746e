namespace Tamberlow.Core;

// The heads-up display and what it opens.
public sealed partial class VMController
{
    /// <summary>Announces a text over the screen.</summary>
    public void TopMessage(bool isMain, string text) =>
        Object.GetBelow<VUIScreenMessage>(includeInactive: true)?.ShowMessage(isMain, new VoUdChatMsg { ShowingMsg = text });

    public void ShowShopPopup(int idx, bool savePreviousPopup) => InPlaceOfOthers<VShoppingPopup>()?.OpenPopup(idx, savePreviousPopup);

    public void ShowAttendancePopup() => InPlaceOfOthers<AttendancePopup>()?.OpenPopup();

    public void ShowRoulettePopup() => InPlaceOfOthers<RoulettePopup>()?.OpenPopup();

    T? InPlaceOfOthers<T>() where T : BasePopup
    {
        ClosePopups();
        return Object.GetBelow<T>(includeInactive: true);
    }
}
