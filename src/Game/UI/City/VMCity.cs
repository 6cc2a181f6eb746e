namespace Tamberlow.UI;

/// <summary>The view of the player's city.</summary>
public sealed partial class VMCity : Component
{
    public static VMCity? instance;

    public void UpdateSeasonEffect() { }
    public void updateFarmMine() { }
}
