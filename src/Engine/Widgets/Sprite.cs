using System.Numerics;

namespace Tamberlow.Engine;

public enum SpriteKind
{
    Simple,

    /// <summary>Keeps its corners and stretches what lies between them.</summary>
    Sliced,

    /// <summary>Shows only a share of the picture.</summary>
    Filled,
}

public enum FillDirection
{
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}

/// <summary>A picture of an atlas, as large as its object's scale in pixels. An unknown name draws nothing.</summary>
public class Sprite : Widget
{
    Atlas? _atlas;
    string _name = "";
    SpriteKind _kind;
    FillDirection _fillDirection;
    float _fillAmount = 1;
    bool _fillInverted, _flipX, _flipY, _snap, _lit;

    public Atlas? Atlas
    {
        get => _atlas;
        set => Set(ref _atlas, value);
    }

    public string SpriteName
    {
        get => _name;
        set => Set(ref _name, value ?? "");
    }

    public SpriteKind Kind
    {
        get => _kind;
        set => Set(ref _kind, value);
    }

    public FillDirection FillDirection
    {
        get => _fillDirection;
        set => Set(ref _fillDirection, value);
    }

    public float FillAmount
    {
        get => _fillAmount;
        set => Set(ref _fillAmount, Math.Clamp(value, 0, 1));
    }

    public bool FillInverted
    {
        get => _fillInverted;
        set => Set(ref _fillInverted, value);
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

    /// <summary>Whether its edges are printed on whole pixels.</summary>
    public bool Snap
    {
        get => _snap;
        set => Set(ref _snap, value);
    }

    /// <summary>Whether it lies in a landscape, as roads do, and has the light of its panel.</summary>
    public bool Lit
    {
        get => _lit;
        set => Set(ref _lit, value);
    }

    /// <summary>The picture's own size in pixels, (0, 0) without one.</summary>
    public Vector2 NativeSize => Atlas?.SizeOf(SpriteName) ?? default;

    public void MakeNativeSize() => Object.Scale = new Vector3(NativeSize, 1);

    internal override bool MovesFreely => !Snap;

    internal override Rect Bounds => WidgetArea.Of(this);

    internal override Rect Hidden
    {
        get
        {
            if (Color.A * Panel.Alpha < 1 || Panel.Clip != ClipArea.None || Atlas?.Find(SpriteName) is not { } picture)
                return default;
            var area = Quads.Area;
            var border = picture.Border / picture.Scale;
            var edge = Math.Max(Math.Max(border.X, border.Y), Math.Max(border.Z, border.W)) * area.Width / MathF.Abs(Object.Scale.X);
            return new Rect(area.X + edge, area.Y + edge, Math.Max(0, area.Width - 2 * edge), Math.Max(0, area.Height - 2 * edge));
        }
    }

    internal override void Draw(QuadList quads, in Axes axes, float alpha)
    {
        if (Atlas?.Find(SpriteName) is not { } picture)
            return;
        var tone = new Tone((Lit ? Color.Under(Panel.Light) : Color) with { A = Color.A * alpha }, grayScale, brightness);
        var shape = new SpriteShape(picture, WidgetArea.Of(this), Snap && axes.IsUpright ? axes.Snapped(WidgetArea.Of(this)) : axes, FlipX, FlipY, tone);
        if (Kind == SpriteKind.Sliced)
            shape.DrawSliced(quads, new Vector2(MathF.Abs(Object.Scale.X), MathF.Abs(Object.Scale.Y)));
        else if (Kind == SpriteKind.Filled)
            shape.DrawFilled(quads, FillDirection, FillAmount, FillInverted);
        else
            shape.Draw(quads);
    }
}
