using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A picture of the world: it has a size of its own, on which its object's scale is a factor.</summary>
public class WorldSprite : Drawable
{
    Picture? _picture;
    Vector2? _size;
    Color _color = Color.White;
    Material? _material;
    bool _flipX, _flipY, _lit = true;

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

    /// <summary>Whether it has the light of its panel. Marks on a map are as bright as the interface.</summary>
    public bool Lit
    {
        get => _lit;
        set => Set(ref _lit, value);
    }

    internal override bool MovesFreely => true;

    internal override int LookVersion => Material?.Version ?? 0;

    internal override Rect Bounds
    {
        get
        {
            var size = Size;
            var anchor = Picture?.Anchor ?? default;
            var share = new Vector2(FlipX ? 1 - anchor.X : anchor.X, FlipY ? 1 - anchor.Y : anchor.Y);
            return new Rect(-share.X * size.X, -share.Y * size.Y, size.X, size.Y);
        }
    }

    internal override void Draw(QuadList quads, in Axes axes, float alpha)
    {
        if (Picture is not null)
            new SpriteShape(Picture, Bounds, axes, FlipX, FlipY, ToneAt(alpha)).Draw(quads);
    }

    private protected Tone ToneAt(float alpha)
    {
        var color = (Material is { Glow: true } || !Lit ? Color : Color.Under(Panel.Light)) with { A = Color.A * alpha };
        return Material is { } look ? new(color, look.GrayScale, look.Brightness, look.Blend, look.Glow) : new(color);
    }
}
