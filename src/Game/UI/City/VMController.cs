namespace Tamberlow.UI;

/// <summary>The main scene's popups and overlays.</summary>
public partial class VMController
{
    /// <summary>None outside the main scene.</summary>
    public static VMController? GetInstance() => null;

    public void CheckNewFeaturePopup() { }
    public void TopMessage(bool isMain, string text) { }
    public void ClosePopups() { }
}
