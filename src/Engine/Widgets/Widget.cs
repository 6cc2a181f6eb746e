using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Something flat that is drawn by the nearest panel above it.</summary>
public abstract class Widget : Drawable
{
    Color _color = Color.White;
    float _grayScale, _brightness;
    Pivot _pivot = Pivot.Center;

    public Color Color
    {
        get => _color;
        set => Set(ref _color, value);
    }

    public float Alpha
    {
        get => _color.A;
        set => Color = _color with { A = value };
    }

    /// <summary>How far the widget is drawn in grey, from 0 to 1.</summary>
    public float grayScale
    {
        get => _grayScale;
        set => Set(ref _grayScale, value);
    }

    /// <summary>Added to every colour part; negative values dim.</summary>
    public float brightness
    {
        get => _brightness;
        set => Set(ref _brightness, value);
    }

    /// <summary>Colour, grey-scale and brightness in one; setting null changes nothing.</summary>
    public ColorTemplate? colorConfig
    {
        get => new() { Color = Color, GrayScale = grayScale, Brightness = brightness };
        set
        {
            if (value is null)
                return;
            Color = value.Color;
            grayScale = value.GrayScale;
            brightness = value.Brightness;
        }
    }

    public Pivot Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>The printed size in units of the object's scale: 1 by 1 for a sprite, the measured text for a label.</summary>
    public virtual Vector2 RelativeSize => Vector2.One;

    /// <summary>The same with the room between lines.</summary>
    internal virtual Vector2 SizeWithSpacing => RelativeSize;
}
