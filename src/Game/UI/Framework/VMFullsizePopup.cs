namespace Tamberlow.UI;

/// <summary>The popup that fills the screen with the tabs of one group.</summary>
public partial class VMFullsizePopup
{
    public static bool IsOpen(TabGroup group) => false;
    public static void CloseLargePopup() => PopupEventDispatcher.GetInstance().CloseLargePopActiont();
}
