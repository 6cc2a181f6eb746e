namespace Tamberlow.UI;

/// <summary>Begins something that takes time. While it runs, the button is yellow and shows the rest: gold can end it.</summary>
public sealed class WorkButton : UILabelButton
{
    public void ShowIdle(string text) => Show(text, "icon_buildingUpgrade", 60, "Button_general_blue");

    public void ShowBusy(string text) => Show(text, "icon_timeLeft", 45, "Button_general_yellow");

    void Show(string text, string icon, float iconWidth, string background)
    {
        SetupIconWithText(text, icon, iconWidth, 60);
        SetBg(background);
    }
}
