/*
 * Keeps a static flag, true between OnShown and OnHidden, readable without the panel itself.
 */
namespace Tamberlow.UI;

/// <summary>Tells how a battle ended.</summary>
public partial class BattleResultPanel : Component
{
    public static bool IsOpen { get; private set; }

    protected override void OnShown() => IsOpen = true;

    protected override void OnHidden() => IsOpen = false;
}
