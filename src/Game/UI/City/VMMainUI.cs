/*
 * Gives VMLargePopup a hook to call before it opens a building.
 */
namespace Tamberlow.UI;

/// <summary>The heads-up display.</summary>
public sealed partial class VMMainUI : Component
{
    public static VMMainUI? instance;

    public void UpdateCommonUIPanel() { }
    public void CloseAllSubPanels() { }
}
