namespace Tamberlow.Engine;

/// <summary>The point of a widget's area that stands on its object.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}
