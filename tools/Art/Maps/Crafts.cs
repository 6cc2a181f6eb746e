/*
 * Paints small built things and wares for other pictures to place. Some methods take a brush, a
 * foot in pixels and a size, and scale an outline of fractions by it; the others take a Solid,
 * whose At turns a place on the ground and a height into pixels and whose Unit scales the widths.
 * Beam serves both kinds for posts, rails and poles. Nothing is kept between calls, and each
 * method paints from back to front, so its statements cannot be reordered freely.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>What people build and leave standing about: stairs, fences, boats, wells, stalls and wares.</summary>
public static class Crafts
{
    /// <summary>
    /// Wood and Plank also colour the caravan's carts, so a change here reaches those too.
    /// </summary>
    public static readonly SKColor Wood = Palette.BronzeShade.Mix(Palette.Sandstone, 0.2f), Plank = Palette.Bronze.Mix(Palette.Sandstone, 0.45f),
        Ashlar = Palette.Sandstone.Mix(Palette.Marble, 0.5f);

    /// <summary>
    /// A dark stroke, then a light one of 0.45 its width, moved up and left by 0.18: for a width of
    /// 8, 3.6 wide and moved by 1.44. The shift is the same for any direction, so the light comes
    /// from the upper left.
    /// </summary>
    public static void Beam(Brush brush, SKPoint from, SKPoint to, float width)
    {
        brush.Line(Shapes.Polygon(from, to), Palette.BronzeShade, width);
        brush.Line(Shapes.Polygon(new(from.X - width * 0.18f, from.Y - width * 0.18f), new(to.X - width * 0.18f, to.Y - width * 0.18f)),
            Palette.Bronze, width * 0.45f);
    }

    /// <summary>Steps that rise towards the upper right.</summary>
    public static void Stairs(Solid foot, int steps, float width, SKColor stone, float rise = 0.26f, float run = 0.42f)
    {
        // The furthest and highest step comes first, so that nearer ones cover it. Each block
        // reaches down to the ground: three steps are 0.78, 0.52 and 0.26 high, at -0.84, -0.42
        // and 0.
        for (var step = steps - 1; step >= 0; step--) foot.Move(0, -step * run).Block(width, run, (step + 1) * rise, stone);
    }

    public static void Palisade(Solid site, (float X, float Y) from, (float X, float Y) to, float height)
    {
        // The number of spaces, rounded down; there is one stake more. A length of 2 gives 11
        // spaces and 12 stakes, about 0.18 apart. Later stakes are painted over earlier ones.
        var stakes = (int)(MathF.Sqrt(MathF.Pow(to.X - from.X, 2) + MathF.Pow(to.Y - from.Y, 2)) / 0.17f);
        for (var i = 0; i <= stakes; i++)
        {
            var way = i / (float)stakes;
            float x = from.X + (to.X - from.X) * way, y = from.Y + (to.Y - from.Y) * way, top = height * (0.92f + Noise.Hash(i, 3) * 0.16f);
            Beam(site.Brush, site.At(x, y), site.At(x, y, top), site.Unit * 0.17f);
        }
    }

    public static void Fence(Solid site, params ReadOnlySpan<(float X, float Y)> corners)
    {
        // Each pair of neighbouring corners is one stretch, so fewer than two draw nothing, and a
        // closed fence must repeat its first corner. A stretch has five posts whatever its length;
        // a shared corner post is painted again, over the rails of the next stretch.
        for (var i = 1; i < corners.Length; i++)
        {
            var from = corners[i - 1];
            var to = corners[i];
            foreach (var rail in new[] { 0.28f, 0.52f }) Beam(site.Brush, site.At(from.X, from.Y, rail), site.At(to.X, to.Y, rail), site.Unit * 0.07f);
            for (var post = 0; post <= 4; post++)
            {
                float x = from.X + (to.X - from.X) * post / 4, y = from.Y + (to.Y - from.Y) * post / 4;
                Beam(site.Brush, site.At(x, y), site.At(x, y, 0.68f), site.Unit * 0.1f);
            }
        }
    }

    public static void Well(Solid site)
    {
        site.Brush.Shadow(site.Origin.X, site.Origin.Y, site.Unit * 1.6f, site.Unit * 0.8f);
        site.Drum(0.42f, 0.42f, Ashlar);
        SKPoint rim = site.At(0, 0, 0.42f), ridge = site.At(0, 0, 1.5f);
        // The water is a little smaller than the drum, so a rim of stone stays visible. The rope
        // starts above the roof's lower edge, and the roof, painted last, hides its top.
        site.Brush.Fill(Shapes.Oval(rim.X, rim.Y, site.Unit * 0.38f, site.Unit * 0.19f), Palette.AegeanDeep);
        foreach (var side in new[] { -0.4f, 0.4f }) Beam(site.Brush, site.At(side, 0, 0.3f), site.At(side, 0, 1.3f), site.Unit * 0.09f);
        site.Brush.Line(Shapes.Polygon(ridge, rim), Palette.Parchment, 1.6f);
        site.Move(0, 0, 1.2f).Roof(1, 0.66f, 0.34f, Palette.Terracotta, Wood);
    }

    /// <summary>Four posts, a striped awning and what lies below it.</summary>
    public static void Stall(Solid site, SKColor cloth, int seed)
    {
        site.Brush.Shadow(site.Origin.X, site.Origin.Y, site.Unit * 2.6f, site.Unit * 1.3f);
        foreach (var x in new[] { -0.7f, 0.7f }) Beam(site.Brush, site.At(x, -0.5f), site.At(x, -0.5f, 1.5f), site.Unit * 0.09f);
        site.Block(1.4f, 0.8f, 0.5f, Plank);
        for (var ware = 0; ware < 8; ware++)
        {
            // Two rows of four, the back one first. The colours repeat after four, so both rows
            // match, and seed shifts where they begin; it must not be negative, since it goes into
            // an index.
            var at = site.At(ware % 4 * 0.34f - 0.5f, ware / 4 * 0.36f - 0.14f, 0.58f);
            site.Brush.Form(new[] { Palette.Wheat, Palette.Terracotta, Palette.Olive, Palette.Oxblood }[(ware + seed) % 4],
                Shapes.Oval(at.X, at.Y, site.Unit * 0.15f, site.Unit * 0.12f));
        }
        foreach (var x in new[] { -0.7f, 0.7f }) Beam(site.Brush, site.At(x, 0.6f), site.At(x, 0.6f, 1.2f), site.Unit * 0.09f);
        // Six stripes of 0.28 span -0.84 to 0.84, 0.14 beyond the posts on each side. Each is a
        // slope from 1.62 down to 1.2 and a darker flap that hangs from its front edge to a point.
        for (var stripe = 0; stripe < 6; stripe++)
        {
            float from = -0.84f + stripe * 0.28f, to = from + 0.28f;
            var colour = stripe % 2 == 0 ? cloth : Palette.Marble;
            site.Brush.Face(Brush.Lit(colour, 0.12f), site.At(from, -0.6f, 1.62f), site.At(to, -0.6f, 1.62f),
                site.At(to, 0.75f, 1.2f), site.At(from, 0.75f, 1.2f));
            site.Brush.Face(Brush.Dim(colour, 0.16f), site.At(from, 0.75f, 1.2f), site.At(to, 0.75f, 1.2f),
                site.At(to, 0.75f, 1.02f), site.At((from + to) / 2, 0.75f, 0.95f), site.At(from, 0.75f, 1.02f));
        }
    }

    public static void Jar(Brush brush, SKPoint foot, float size, SKColor clay)
    {
        // Fractions of size with y upwards: the jar is 1 high and 0.68 wide at its belly.
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 0.9f, size * 0.3f);
        brush.Form(clay, Shapes.Curve([
            At(-0.12f, 0), At(-0.34f, 0.5f), At(-0.2f, 0.82f), At(-0.16f, 1), At(0.16f, 1), At(0.2f, 0.82f), At(0.34f, 0.5f), At(0.12f, 0),
        ], true));
    }

    /// <summary>A tied sheaf of grain or reed.</summary>
    public static void Sheaf(Brush brush, SKPoint foot, float size, SKColor straw)
    {
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 0.9f, size * 0.3f);
        brush.Form(straw,
            Shapes.Curve([At(-0.3f, 0), At(-0.12f, 0.5f), At(-0.36f, 0.96f), At(0, 1.06f), At(0.36f, 0.96f), At(0.12f, 0.5f), At(0.3f, 0)], true));
        brush.Line(Shapes.Polygon(At(-0.13f, 0.5f), At(0.13f, 0.5f)), Brush.Dim(straw, 0.5f), size * 0.09f);
    }

    /// <summary>Cut trunks in a heap, their ends towards the lower left.</summary>
    public static void Logs(Solid site, int rows)
    {
        for (var row = 0; row < rows; row++)
            for (var log = 0; log < rows - row; log++)
            {
                SKPoint near = site.At(log * 0.36f + row * 0.18f, 0.7f, 0.16f + row * 0.3f),
                    far = site.At(log * 0.36f + row * 0.18f, -0.7f, 0.16f + row * 0.3f);
                site.Brush.Line(Shapes.Polygon(near, far), Wood, site.Unit * 0.34f);
                site.Brush.Line(Shapes.Polygon(new(near.X, near.Y - site.Unit * 0.07f), new(far.X, far.Y - site.Unit * 0.07f)),
                    Brush.Lit(Wood, 0.3f), site.Unit * 0.12f);
                site.Brush.Fill(Shapes.Oval(near.X, near.Y, site.Unit * 0.15f, site.Unit * 0.16f), Palette.Sandstone);
                site.Brush.Fill(Shapes.Oval(near.X, near.Y, site.Unit * 0.07f, site.Unit * 0.08f), Palette.Bronze);
            }
    }

    /// <summary>An open boat; with a mast its sail is furled.</summary>
    public static void Boat(Brush brush, SKPoint keel, float size, SKColor hull, bool mast = false)
    {
        SKPoint At(float x, float y) => new(keel.X + x * size, keel.Y - y * size);
        brush.Fill(Shapes.Oval(keel.X, keel.Y + size * 0.03f, size * 0.56f, size * 0.08f), Palette.AegeanDeep, 0.4f);
        // Mast and sail come before the hull, which then hides the mast's foot. The dark inside
        // follows, and the hull's side leaves a strip of it open.
        if (mast)
        {
            Beam(brush, At(0, 0.1f), At(0, 0.95f), size * 0.04f);
            Beam(brush, At(-0.34f, 0.8f), At(0.34f, 0.86f), size * 0.035f);
            brush.Form(Palette.Parchment, Shapes.Curve([At(-0.32f, 0.79f), At(0, 0.74f), At(0.32f, 0.85f), At(0, 0.85f)], true));
        }
        brush.Fill(Shapes.Curve([At(-0.56f, 0.28f), At(-0.2f, 0.2f), At(0.2f, 0.2f), At(0.56f, 0.28f), At(0.2f, 0.1f), At(-0.2f, 0.1f)], true), Palette.Umber);
        brush.Fill(Shapes.Curve(
            [At(-0.56f, 0.28f), At(-0.2f, 0.13f), At(0.2f, 0.13f), At(0.56f, 0.28f), At(0.4f, 0.03f), At(0, -0.04f), At(-0.4f, 0.03f)], true), hull);
        brush.Line(Shapes.Curve([At(-0.54f, 0.25f), At(-0.2f, 0.12f), At(0.2f, 0.12f), At(0.54f, 0.25f)]), Brush.Lit(hull, 0.5f), size * 0.035f);
    }

    /// <summary>A lantern on a leaning pole.</summary>
    public static void Lantern(Brush brush, SKPoint foot, float height, SKColor light, float lean = 0.1f)
    {
        // For a height of 100 and a lean of 0.1 the top is 10 to the right and 100 up, and the
        // lamp 17 further right and 17 lower. A negative lean tilts the pole left, but the lamp
        // still hangs to the right of its top.
        var top = new SKPoint(foot.X + height * lean, foot.Y - height);
        var lamp = new SKPoint(top.X + height * 0.17f, top.Y + height * 0.17f);
        Beam(brush, foot, top, height * 0.05f);
        Beam(brush, top, new(lamp.X, top.Y + height * 0.02f), height * 0.04f);
        // The glow comes before the lamp, so it lies behind it and over the pole.
        brush.Soft(lamp, height * 0.9f, height * 0.9f, light, 0.7f);
        brush.Fill(Shapes.Oval(lamp.X, lamp.Y, height * 0.075f, height * 0.09f), Palette.UmberLight);
        brush.Fill(Shapes.Oval(lamp.X, lamp.Y, height * 0.05f, height * 0.065f), light.Tone(0.4f));
    }
}
