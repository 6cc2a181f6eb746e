namespace Tamberlow.Engine;

/// <summary>Text of the world: it has a font size of its own, on which its object's scale is a factor.</summary>
public class WorldText : Label
{
    float _fontSize = 32;

    /// <summary>The font size in units.</summary>
    public float Size
    {
        get => _fontSize;
        set => Set(ref _fontSize, value);
    }

    internal override float OwnSize => Size;
}
