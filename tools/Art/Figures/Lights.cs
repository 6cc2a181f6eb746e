/*
 * Holds the brushes for painted effects, with which SkillLights builds its frames. Of and Polygon
 * make a paint and a closed path, and the other methods combine them into discs, rings, flames,
 * crystals, stars and arrow heads. Shapes of several layers draw the soft, wide one first and the
 * bright one last. Coordinates are relative to the canvas's origin with y pointing down, and
 * strength is an opacity from 0 to 1.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures;

/// <summary>What the painted effects are made of: shapes of light around the canvas's origin.</summary>
static class Lights
{
    /// <summary>
    /// Values outside 0 to 1 are allowed and clamped, which callers use for timing: 1.2 * (1 - age
    /// * age) stays solid until an age of about .41. The caller disposes the paint.
    /// </summary>
    public static SKPaint Of(SKColor colour, float strength, float blur = 0) => new()
    {
        IsAntialias = true, Color = colour.WithAlpha((byte)(255 * Math.Clamp(strength, 0, 1))),
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    /// <summary>
    /// Takes either loose points or a sequence, and closes the outline itself, so the first point
    /// need not be repeated. The caller owns the path.
    /// </summary>
    public static SKPath Polygon(params IEnumerable<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. points], true);
        return builder.Detach();
    }

    public static void Disc(SKCanvas canvas, float x, float y, float radius, SKColor colour, float strength, float blur = 0)
    {
        using var paint = Of(colour, strength, blur);
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A ring on the ground.</summary>
    public static void Ring(SKCanvas canvas, float y, float width, float height, SKColor colour, float strength, float thickness, float blur = 0)
    {
        // Width and height are radii, so the ring measures twice as much across. It is always
        // centred on x = 0.
        using var paint = Of(colour, strength, blur);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = thickness;
        canvas.DrawOval(0, y, width, height, paint);
    }

    /// <summary>A tongue of fire on its foot, leaning to a side.</summary>
    public static void Flame(SKCanvas canvas, float x, float y, float width, float height, float lean, float strength)
    {
        ReadOnlySpan<(SKColor Colour, float Size, float Blur)> layers =
            [(Palette.Terracotta, 1.25f, 7), (Palette.Terracotta.Tone(.3f), 1, 2), (Palette.BronzeLight, .68f, 1.5f), (SKColors.White, .34f, 1.5f)];
        foreach (var (colour, size, blur) in layers)
        {
            // The outline climbs one side to the tip at i = 12 and descends the other. The root
            // puts the widest place at a quarter of the height: a width of 30 gives 15 to either
            // side there, and nothing at foot or tip. Leaning goes with the square of the height,
            // so the tip moves fully and the foot stays.
            using var tongue = Polygon(Enumerable.Range(0, 25).Select(i =>
            {
                var t = i / 24f;
                var up = 1 - MathF.Abs(t * 2 - 1);
                var side = MathF.Sin(MathF.PI * MathF.Sqrt(up)) * width * size / 2 * (t < .5f ? -1 : 1);
                return new SKPoint(x + side + lean * up * up, y - up * height * size);
            }));
            using var paint = Of(colour, strength, blur);
            canvas.DrawPath(tongue, paint);
        }
    }

    /// <summary>A crystal that points away from its foot.</summary>
    public static void Shard(SKCanvas canvas, float x, float y, float angle, float length, float width, float strength)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // The foot is the origin of the turn: angle 0 stands upright and a positive one leans
        // right.
        canvas.RotateDegrees(angle);
        using var halo = Of(Palette.AegeanLight, strength * .6f, 6);
        using var dark = Of(Palette.Aegean.Mix(Palette.AegeanLight, .5f), strength);
        using var lit = Of(Palette.Marble, strength);
        using var body = Polygon(new(0, -length), new(width / 2, -length * .68f), new(width * .36f, 0), new(-width * .36f, 0), new(-width / 2, -length * .68f));
        // The lit face shares the left edge and the tip with the body, leaving the right side
        // dark.
        using var face = Polygon(new(0, -length), new(width * .1f, -length * .62f), new(0, 0), new(-width * .36f, 0), new(-width / 2, -length * .68f));
        canvas.DrawPath(body, halo);
        canvas.DrawPath(body, dark);
        canvas.DrawPath(face, lit);
        canvas.Restore();
    }

    /// <summary>A star with four long points.</summary>
    public static void Spark(SKCanvas canvas, float x, float y, float size, SKColor colour, float strength)
    {
        using var paint = Of(colour, strength);
        using var halo = Of(colour, strength * .7f, size * .3f);
        // Even corners lie on the axes at full size, odd ones between them at .28 of it. Size 10
        // gives 10 and 2.8.
        using var star = Polygon(Enumerable.Range(0, 8).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            var reach = i % 2 == 0 ? size : size * .28f;
            return new SKPoint(x + cos * reach, y + sin * reach);
        }));
        canvas.DrawPath(star, halo);
        canvas.DrawPath(star, paint);
    }

    /// <summary>An arrow head, up or down.</summary>
    public static void Chevron(SKCanvas canvas, float x, float y, float size, bool up, SKColor colour, float strength)
    {
        // Only the vertical offsets are turned over. At size 10 the tip is 6.2 above y when up and
        // 6.2 below it when down.
        var way = up ? 1 : -1;
        using var shape = Polygon(new(x, y - size * .62f * way), new(x + size * .7f, y + size * .1f * way), new(x + size * .7f, y + size * .5f * way),
            new(x, y - size * .16f * way), new(x - size * .7f, y + size * .5f * way), new(x - size * .7f, y + size * .1f * way));
        using var edge = Of(Palette.Umber, strength * .75f, 2);
        using var paint = Of(colour, strength);
        canvas.DrawPath(shape, edge);
        canvas.DrawPath(shape, paint);
    }
}
