namespace Tamberlow.UI;

/// <summary>Celebrates a new title.</summary>
public partial class PromotionMsgPopup : BasePopup
{
    /// <summary>Opens the popup now, or when the player has come back from a battle.</summary>
    public static void OpenPopupConditionally() { }
}
