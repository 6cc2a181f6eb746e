namespace Tamberlow.UI;

/// <summary>Begins something that takes time. While it runs, the button is yellow and shows the rest: gold can end it.</summary>
public sealed class WorkButton : UILabelButton
{
    /// <summary>The ink of the text on yellow.</summary>
    public Color BusyInk;

    Color? _ink;

    public void ShowIdle(string text) => Show(text, "icon_buildingUpgrade", 60, "Button_general_blue", _ink ??= _lbText!.Ink);

    public void ShowBusy(string text)
    {
        _ink ??= _lbText!.Ink;
        Show(text, "icon_timeLeft", 45, "Button_general_yellow", BusyInk);
    }

    void Show(string text, string icon, float iconWidth, string background, Color ink)
    {
        SetupIconWithText(text, icon, iconWidth, 60);
        SetBg(background);
        _lbText!.Ink = ink;
    }
}
