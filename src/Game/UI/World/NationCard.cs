namespace Tamberlow.UI;

/// <summary>A nation that can be sworn to. Those that are not chosen lose some of their colour.</summary>
public sealed class NationCard : CheckBox
{
    const float Dimmed = -0.12f, Greyed = 0.35f;

    public Widget[] _pictures = [];

    public bool IsLit
    {
        set
        {
            foreach (var picture in _pictures)
                (picture.brightness, picture.grayScale) = value ? (0, 0) : (Dimmed, Greyed);
        }
    }
}
