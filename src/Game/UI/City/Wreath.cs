namespace Tamberlow.UI;

/// <summary>Unfolds over the city hall when the whole city has reached a new level, and fades.</summary>
public sealed class Wreath : Component
{
    public Label Level = null!;

    public void Show()
    {
        Level.Text = $"{User.Player.GetLevel()}";
        Object.SetActive(false);
        Object.SetActive(true);
    }
}
