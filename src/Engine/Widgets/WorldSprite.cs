using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A picture of the world: it has a size of its own, on which its object's scale is a factor.</summary>
public class WorldSprite : Drawable
{
    Picture? _picture;
    Vector2? _size;
    Color _color = Color.White;
    Material? _material;
    bool _flipX, _flipY;

    public Picture? Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
    }

    /// <summary>The size in units; the picture's own until it is set.</summary>
    public Vector2 Size
    {
        get => _size ?? Picture?.Size ?? default;
        set => Set(ref _size, value);
    }

    public Color Color
    {
        get => _color;
        set => Set(ref _color, value);
    }

    /// <summary>Grey-scale, brightness and a colour to blend towards; several sprites can share one.</summary>
    public Material? Material
    {
        get => _material;
        set => Set(ref _material, value);
    }

    public bool FlipX
    {
        get => _flipX;
        set => Set(ref _flipX, value);
    }

    public bool FlipY
    {
        get => _flipY;
        set => Set(ref _flipY, value);
    }

    public void MakeNativeSize() => Set(ref _size, null);
}
