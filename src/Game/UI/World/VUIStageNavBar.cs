namespace Tamberlow.UI;

/// <summary>The navigation bar of the stage map.</summary>
public partial class VUIStageNavBar
{
    public static void SetActive(bool active) { }
}
