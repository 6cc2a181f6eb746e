using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.City;

/// <summary>The colour of a surface at a point of its own pattern, before any light.</summary>
public delegate Vector3 Paint(Vector2 uv);

public static class Paints
{
    static readonly Paint Hollow = Recess(1), Fire = Glow(SKColors.White);

    public static Vector3 Rgb(this SKColor colour) => new(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f);

    /// <summary>Plaster, cloth, metal: one colour with the faint cloudiness of a brush.</summary>
    public static Paint Plain(SKColor colour) => Toned(colour, uv => 0.10f * (Noise.Smooth(uv.X * 1.7f, uv.Y * 1.7f, 3) - 0.5f));

    /// <summary>Fire: bright even in the shade.</summary>
    public static Paint Glow(SKColor colour)
    {
        var glow = colour.Rgb() * 1.5f;
        return _ => glow;
    }

    /// <summary>Rows of dressed stone or brick.</summary>
    public static Paint Blocks(SKColor colour, float length = 0.8f, float height = 0.4f, float joint = -0.13f) => Toned(colour, uv =>
    {
        var row = (int)MathF.Floor(uv.Y / height);
        var u = uv.X / length + (row & 1) * 0.5f;
        var near = MathF.Min(Edge(u) * length, Edge(uv.Y / height) * height);
        return (near < 0.025f ? joint : 0) + 0.12f * (Noise.Hash((int)MathF.Floor(u), row, 5) - 0.5f);
    });

    /// <summary>Clay roof tiles: round covers in overlapping rows.</summary>
    public static Paint Tiles(SKColor colour) => Toned(colour, uv =>
    {
        const float Across = 0.24f, Along = 0.36f;
        var u = uv.X / Across;
        var v = uv.Y / Along;
        var round = MathF.Sin(MathF.PI * Fraction(u));
        var lip = Fraction(v) < 0.2f ? -0.16f : 0;
        return 0.26f * (round - 0.72f) + lip + 0.20f * (Noise.Hash((int)MathF.Floor(u), (int)MathF.Floor(v), 9) - 0.45f);
    });

    public static Paint Planks(SKColor colour, float width = 0.22f) => Toned(colour, uv =>
        (Edge(uv.X / width) < 0.08f ? -0.3f : 0) + 0.2f * (Noise.Hash((int)MathF.Floor(uv.X / width), 1, 4) - 0.5f));

    public static Paint Thatch(SKColor colour) => Toned(colour, uv =>
        0.35f * (Noise.Smooth(uv.X * 14, uv.Y * 1.6f, 2) - 0.5f) + (Fraction(uv.Y / 0.55f) < 0.12f ? -0.18f : 0));

    /// <summary>Foliage, grass and sand: dabs in three tones.</summary>
    public static Paint Leaves(SKColor colour, float size = 0.13f) => Toned(colour, uv =>
    {
        var dab = 5 * Noise.Smooth(uv.X / size, uv.Y / size, 7);
        return 0.055f * (MathF.Floor(dab) + Math.Clamp(2 * Fraction(dab) - 0.5f, 0, 1) - 2.4f);
    });

    /// <summary>Metal sheets over the ribs of a dome.</summary>
    public static Paint Ribs(SKColor colour, float width) => Toned(colour, uv =>
        Edge(uv.X / width) < 0.07f ? -0.22f : 0.12f * (Fraction(uv.X / width) - 0.5f));

    public static Paint Stripes(SKColor first, SKColor second, float width = 0.3f)
    {
        var a = first.Rgb();
        var b = second.Rgb();
        return uv => Fraction(uv.X / width / 2) < 0.5f ? a : b;
    }

    /// <summary>The depth of a doorway or window: darkest under its head.</summary>
    public static Paint Recess(float height)
    {
        var shade = Toned(Palette.UmberLight, uv => 0.28f - 0.5f * uv.Y / height);
        return uv => shade(uv); // a method of its own, by which it is known
    }

    public static bool IsRecess(Paint paint) => paint.Method == Hollow.Method;

    public static bool IsFire(Paint paint) => paint.Method == Fire.Method;

    static Paint Toned(SKColor colour, Func<Vector2, float> tone)
    {
        var own = colour.Rgb();
        var dark = Palette.Umber.Rgb();
        return uv => tone(uv) is var t && t >= 0 ? Vector3.Lerp(own, Vector3.One, t) : Vector3.Lerp(own, dark, -t);
    }

    static float Fraction(float value) => value - MathF.Floor(value);

    static float Edge(float value) => MathF.Min(Fraction(value), 1 - Fraction(value));
}
