namespace Tamberlow.UI;

/// <summary>The season pass.</summary>
public partial class BattlePassPopup : BasePopup
{
    public static void OpenPopup(int tab) { }
}
