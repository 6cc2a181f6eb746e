namespace Tamberlow.UI;

/// <summary>The navigation bar of the area map.</summary>
public partial class VUIAreaNavBar
{
    /// <summary>None while the area map is not shown.</summary>
    public static VUIAreaNavBar? Instance => null;

    public static void SetActive(bool active) { }

    public void UpdateRelocateStatus() { }
}
