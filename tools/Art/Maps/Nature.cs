/*
 * Paints worn ground, pools, crags, smoke, fire and ferns with a brush. Worn and Pool take a
 * Solid, measure in its Unit and flatten heights by its Tilt; the others take a brush, a starting
 * point and sizes in canvas coordinates. The methods hold no state and don't call one another, and
 * their irregular outlines come from Noise.Hash or a seed. Within a method later strokes cover
 * earlier ones, so the order of the calls is part of the picture.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>Rock, water, fire and smoke, and the ground that people tread.</summary>
public static class Nature
{
    /// <summary>Ground that many feet have worn; it fades into the land around it.</summary>
    public static void Worn(Solid site, float radius, SKColor soil)
    {
        var reach = radius * site.Unit;
        site.Brush.Soft(site.At(0, 0), reach * 3, reach * 3.28f * site.Tilt, site.Brush.Open(soil), 0.95f);
    }

    /// <summary>Water with its shore; also ice or lava, as the country's climate has it.</summary>
    public static void Pool(Solid site, float radius, Climate climate, int seed, float wide = 1)
    {
        var brush = site.Brush;
        var middle = site.At(0, 0);
        var size = radius * site.Unit;
        // The rings share one seed so that they nest as copies of one outline; with different
        // seeds deep water could spill over the shore. The first ring is raised by 5 pixels and so
        // shows as a dark rim along the far bank.
        SKPath Ring(float reach, float lower = 0) =>
            Shapes.Blob(middle.X, middle.Y + lower, size * reach * 1.23f * wide, size * reach * 1.32f * site.Tilt, seed, 0.12f, 17);
        brush.Soft(middle, size * 3 * wide, size * 3.32f * site.Tilt, climate.Shore, 0.9f);
        brush.Fill(Ring(1.01f, -5), Brush.Dim(climate.Shore, 0.45f));
        brush.Fill(Ring(1), climate.Shallow.Mix(Palette.Marble, 0.35f));
        brush.Fill(Ring(0.98f, 1), climate.Shallow.Mix(climate.Deep, 0.45f));
        brush.Fill(Ring(0.94f, 2), climate.Deep);
        for (var wave = 0; wave < 14; wave++)
        {
            var x = (Noise.Hash(wave, seed) - 0.5f) * size * 1.5f * wide;
            var y = (Noise.Hash(seed, wave) - 0.5f) * size * 1.72f * site.Tilt;
            brush.Fill(Shapes.Oval(middle.X + x, middle.Y + y, size * (0.06f + Noise.Hash(wave, 5) * 0.13f), 2.4f), climate.Haze, 0.26f);
        }
    }

    /// <summary>A peak with its sunny and its shaded side, and perhaps a vein of ore between them.</summary>
    public static void Crag(Brush brush, SKPoint foot, float rise, float half, int seed, SKColor rock, SKColor? ore = null)
    {
        // side runs from -1 to 1 across the crag, up from 0 at the foot to 1 at the summit. The
        // last term lowers the outer ends: At(-1, 0) is (foot.X - half, foot.Y + 4).
        SKPoint At(float side, float up) => new(foot.X + side * half, foot.Y - up * rise + MathF.Abs(side) * 4);
        float Rough(int i) => (Noise.Hash(seed, i) - 0.5f) * 0.16f;
        // Listed from the summit down and used in both faces below, so the sunny and the shaded
        // side meet without a gap wherever Rough moves it.
        SKPoint[] ridge = [At(Rough(1), 1), At(0.1f + Rough(2), 0.72f), At(-0.06f + Rough(3), 0.45f), At(0.16f + Rough(4), 0.2f), At(0.06f, -0.06f)];
        brush.Fill(Shapes.Polygon([At(-1, 0), At(-0.82f, 0.26f), At(-0.56f + Rough(5), 0.44f), At(-0.34f, 0.74f + Rough(6)), .. ridge, At(-0.5f, -0.08f)]),
            Brush.Lit(rock, 0.3f));
        brush.Fill(Shapes.Polygon([.. ridge, At(0.6f, -0.05f), At(1, 0.02f), At(0.78f, 0.3f), At(0.5f + Rough(7), 0.5f), At(0.3f, 0.8f)]),
            Brush.Dim(rock, 0.4f));
        brush.Fill(Shapes.Polygon(At(-0.62f, 0.02f), At(-0.44f, 0.4f), At(-0.3f, 0.36f), At(-0.36f, 0)), Brush.Dim(rock, 0.1f));
        for (var layer = 0; layer < rise / 34 && rise > 150; layer++) // who stands near sees how rock is layered
        {
            // rise is a float, so the division keeps its fraction: a rise of 170 gives five
            // layers, at 0.08, 0.252, 0.424, 0.596 and 0.768 of the height.
            var up = 0.08f + layer * 34 / rise * 0.86f;
            var tilt = (Noise.Hash(seed, layer, 3) - 0.5f) * 0.1f;
            var left = -0.96f * (1 - up) * (1 - up * 0.2f);
            var middle = 0.1f * (1 - up);
            var right = 0.84f * (1 - up);
            var start = Noise.Hash(seed, layer, 4) * 0.5f;
            var end = 0.6f + Noise.Hash(seed, layer, 5) * 0.4f;
            brush.Line(Shapes.Polygon(At(left + (middle - left) * start, up + tilt), At(left + (middle - left) * end, up)), Brush.Dim(rock, 0.2f), 3.2f, 0.6f);
            brush.Line(Shapes.Polygon(At(middle + (right - middle) * start, up - 0.02f), At(middle + (right - middle) * end, up + tilt)),
                Brush.Dim(rock, 0.62f), 3.2f, 0.6f);
        }
        // Runs down the ridge and back up, so that no closing edge cuts across the rock. Reverse
        // must leave the array itself alone, because the snow below needs ridge[0] to be the
        // summit.
        if (rise > 150) brush.Line(Shapes.Polygon([.. ridge, .. ridge.Reverse()]), Brush.Lit(rock, 0.65f), 2.6f, 0.8f);
        if (ore is { } vein) brush.Line(Shapes.Curve([At(-0.5f, 0.5f), At(-0.24f, 0.58f), At(-0.1f, 0.46f), At(0.02f, 0.6f)]), vein, 3.4f, 0.9f);
        if (!brush.Snow) return;
        // Rough(6) repeats the value used for the sunny face, so the snow ends exactly on that
        // face's shoulder.
        brush.Fill(Shapes.Polygon(ridge[0], ridge[1], At(-0.1f, 0.6f), At(-0.2f, 0.68f), At(-0.3f, 0.56f), At(-0.34f, 0.74f + Rough(6))), Brush.Fallen);
        brush.Fill(Shapes.Polygon(ridge[0], At(0.3f, 0.8f), At(0.34f, 0.62f), At(0.22f, 0.7f), ridge[1]), Brush.Dim(Brush.Fallen, 0.2f));
    }

    public static void Smoke(Brush brush, SKPoint from, float size, SKColor colour)
    {
        // Counts down so that the farthest puff, the largest and faintest, lies undermost: puff 8
        // reaches 1.16 sizes at strength 0.2, puff 0 only 0.36 at 0.8. Squaring the puff bends the
        // column to the right as it climbs.
        for (var puff = 8; puff >= 0; puff--)
        {
            var reach = size * (0.36f + puff * 0.1f);
            brush.Soft(new(from.X + size * puff * puff * 0.014f, from.Y - size * puff * 0.19f), reach,
                reach * 0.86f, Brush.Lit(colour, 0.05f * puff), 0.8f - puff * 0.075f);
        }
    }

    public static void Fire(Brush brush, SKPoint foot, float size)
    {
        brush.Soft(new(foot.X, foot.Y - size * 0.4f), size * 3.4f, size * 3, Palette.BronzeLight, 0.6f);
        foreach (var (reach, colour) in new[] { (1f, Palette.Terracotta), (0.7f, Palette.Wheat), (0.4f, Palette.Marble) })
        {
            // Scales around the foot, so the three flames share a base while their tips stand at
            // 1.1, 0.77 and 0.44 sizes, the palest painted last.
            SKPoint At(float x, float y) => new(foot.X + x * size * reach, foot.Y - y * size * reach);
            brush.Fill(Shapes.Curve([
                At(-0.3f, 0.1f), At(-0.34f, 0.42f), At(-0.16f, 0.66f), At(0.02f, 1.1f), At(0.14f, 0.7f), At(0.32f, 0.46f), At(0.28f, 0.1f), At(0, 0),
            ], true), colour);
        }
    }

    /// <summary>Fronds that rise from the ground, as tall as a man where nobody cuts them.</summary>
    public static void Fern(Brush brush, SKPoint foot, float size, int seed)
    {
        brush.Shadow(foot.X, foot.Y, size, size * 0.3f);
        for (var frond = 0; frond < 9; frond++)
        {
            // The fan opens from 18 degrees at the right, through upright at frond 4, to 162 at
            // the left, before the hash shifts it. An upright frond bends at 0.74 sizes but has
            // its tip at 0.56, so it droops.
            var (rise, side) = MathF.SinCos(MathF.PI * (0.1f + frond * 0.1f) + (Noise.Hash(frond, seed) - 0.5f) * 0.2f);
            var bend = new SKPoint(foot.X + side * size * 0.34f, foot.Y - rise * size * 0.74f);
            var tip = new SKPoint(foot.X + side * size * 0.74f, foot.Y - rise * size * 0.62f + size * 0.06f);
            var leaf = Palette.Olive.Mix(Palette.OliveShade, 0.35f).Mix(Palette.Sandstone, brush.Snow ? 0.7f : 0);
            brush.Fill(Shapes.Curve([foot, new(bend.X - size * 0.05f, bend.Y - size * 0.04f), tip, new(bend.X + size * 0.03f, bend.Y + size * 0.13f)], true),
                side < 0 ? Brush.Lit(leaf, 0.25f) : Brush.Dim(leaf, 0.22f));
        }
    }
}
