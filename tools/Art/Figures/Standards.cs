/*
 * Draws two looping rows of sprites, a standard for the own side and one for the foe, which differ
 * only in their dye. Paint hands Raise an angle for each frame, and Sway turns it into the
 * sideways swing that cloth, hem, folds and sun share, so that they move together. Raise paints
 * from back to front: shadow and pole, the cloth with its ornaments, then the bar and metalwork
 * over its upper edge.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures;

/// <summary>The standards behind the troops of a battle: who sees a colour knows whose soldiers these are.</summary>
public static class Standards
{
    const int Width = 132, Height = 372, Foot = 8, Frames = 8;
    /// <summary>
    /// The cloth hangs from 66 down to 174 and spans 22 to 110 across, which leaves room at the
    /// sides for its swing.
    /// </summary>
    const float Pole = Width / 2f, Bar = 66, Cloth = 88, Drop = 108;

    /// <summary>Eight frames of a cloth in the wind, for each side.</summary>
    public static IEnumerable<Sprite> Paint() =>
        from side in new[] { (Name: "own", Dye: Palette.Aegean), (Name: "foe", Dye: Palette.Countries[0]) }
        from frame in Enumerable.Range(0, Frames)
        select new Sprite($"standard_{side.Name}_{frame:D2}", Picture.Draw(Width, Height, canvas => Raise(canvas, side.Dye, MathF.Tau * frame / Frames)),
            Pivot: new((int)Pole, Height - Foot));

    /// <summary>
    /// The moment is an angle. Eight frames lie 45 degrees apart and the last stands at 315, so the
    /// first follows it without a jump or a repeated picture.
    /// </summary>
    static void Raise(SKCanvas canvas, SKColor dye, float moment)
    {
        using var shadow = Oval(Pole + 7, Height - Foot, 17, 5);
        canvas.Shadow(shadow, 0, 3, 110);
        using var pole = Plank(Pole - 3.5f, 44, 7, Height - Foot - 44);
        canvas.Form(pole, Palette.BronzeShade.Mix(Palette.Umber, .25f), 2);

        using var cloth = Hang(0, 1, moment);
        canvas.Shadow(cloth, 5, 4, 90);
        canvas.Form(cloth, dye, 5);
        canvas.Save();
        // The clip keeps folds, hem and sun inside the waving outline. Restore lifts it before the
        // bar is drawn, which is wider than the cloth.
        canvas.ClipPath(cloth, antialias: true);
        Folds(canvas, moment);
        using (var hem = Hang(.8f, .88f, moment)) canvas.Form(hem, Palette.BronzeLight, 1);
        Sun(canvas, new(Pole + Sway(.42f, .5f, moment), Bar + Drop * .42f), 23);
        canvas.Restore();

        using var bar = Plank(Pole - Cloth / 2 - 9, Bar - 5, Cloth + 18, 8);
        canvas.Form(bar, Palette.Bronze, 2.4f);
        foreach (var end in new[] { -1, 1 })
        {
            using var knob = Oval(Pole + end * (Cloth / 2 + 10), Bar - 1, 6, 6);
            canvas.Form(knob, Palette.BronzeLight, 2.4f);
        }
        using var wreath = Oval(Pole, 38, 15, 15);
        canvas.Form(wreath, Palette.Bronze, 4);
        using var heart = Oval(Pole, 38, 8, 8);
        canvas.Form(heart, dye, 3);
        using var tip = Polygon(new(Pole, 2), new(Pole + 8, 23), new(Pole - 8, 23));
        canvas.Form(tip, Palette.BronzeLight, 2.4f);
    }

    /// <summary>A part of the cloth between two heights, 0 at the bar; the lower it hangs, the farther it swings.</summary>
    static SKPath Hang(float from, float to, float moment)
    {
        const int Steps = 16;
        // Only a piece that reaches the lower edge ends in a point: its sides rise by 8 there
        // while the middle stays. The hem stops at .88 and does without.
        SKPoint At(float across, float down) =>
            new(Pole + (across - .5f) * Cloth + Sway(down, across, moment), Bar + down * Drop + (to < 1 ? 0 : MathF.Abs(across - .5f) * -16 * down));
        // The outline runs along the top, down the right side, back along the bottom and up the
        // left, since the polygon joins its points in order.
        var steps = Enumerable.Range(0, Steps + 1).Select(i => i / (float)Steps).ToArray();
        return Polygon([
            .. steps.Select(t => At(t, from)), .. steps.Select(t => At(1, from + (to - from) * t)),
            .. steps.Reverse().Select(t => At(t, to)), .. steps.Reverse().Select(t => At(0, from + (to - from) * t)),
        ]);
    }

    /// <summary>
    /// Squaring the height holds the cloth still at the bar: halfway down it swings by at most 2.25
    /// pixels, at the lower edge by 9. Height and breadth also shift the angle, so a wave runs
    /// through the cloth.
    /// </summary>
    static float Sway(float down, float across, float moment) => down * down * 9 * MathF.Sin(moment - down * 2.4f + across * 1.6f);

    static void Folds(SKCanvas canvas, float moment)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = soft, Style = SKPaintStyle.Stroke, StrokeWidth = 9 };
        for (var fold = 0; fold < 4; fold++)
        {
            // The folds rest at .125, .375, .625 and .875 of the width and wander by .05 to either
            // side.
            var across = (fold + .5f) / 4 + .05f * MathF.Sin(moment + fold * 1.9f);
            paint.Color = fold % 2 == 0 ? SKColors.White.WithAlpha(46) : Palette.Umber.WithAlpha(70);
            canvas.DrawLine(Pole + (across - .5f) * Cloth, Bar, Pole + (across - .5f) * Cloth + Sway(1, across, moment), Bar + Drop, paint);
        }
    }

    static void Sun(SKCanvas canvas, SKPoint middle, float size)
    {
        // Every second point lies at half the size, which makes eight rays, the first pointing
        // straight up.
        using var star = Polygon([.. Enumerable.Range(0, 16).Select(i => (MathF.Tau * i / 16, i % 2 == 0 ? size : size * .5f))
            .Select(ray => new SKPoint(middle.X + MathF.Sin(ray.Item1) * ray.Item2, middle.Y - MathF.Cos(ray.Item1) * ray.Item2))]);
        canvas.Form(star, Palette.BronzeLight, 2);
    }

    static SKPath Plank(float x, float y, float width, float height) => Polygon(new(x, y), new(x + width, y), new(x + width, y + height), new(x, y + height));

    /// <summary>
    /// The caller owns the path and disposes of it.
    /// </summary>
    static SKPath Oval(float x, float y, float wide, float high)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(new(x - wide, y - high, x + wide, y + high));
        return builder.Detach();
    }

    static SKPath Polygon(params SKPoint[] points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        return builder.Detach();
    }
}
