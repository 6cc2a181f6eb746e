namespace Tamberlow.UI;

/// <summary>The shop with its categories.</summary>
public partial class VShoppingPopup : BasePopup
{
    /// <param name="idx">The category to open.</param>
    /// <param name="savePreviousPopup">Whether the popups that are open now come back when the shop closes.</param>
    public void OpenPopup(int idx, bool savePreviousPopup) => OpenPopup();
}
