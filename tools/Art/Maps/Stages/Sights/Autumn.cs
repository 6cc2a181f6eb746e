/*
 * Draws the sights of one region, offered to callers as a list of actions that each paint on the
 * Solid they are handed. Large things are placed in the site's own units through At, Move and
 * Block, while figures, baskets and scarecrows are built from a foot point and a size in fractions
 * of that size. Ground comes first, then buildings and plants, then what stands before them,
 * because later strokes cover earlier ones. Nothing is stored between calls; shapes vary by seeds
 * taken from indices, sizes and positions.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What is found on the road of the vintage, where everybody has brought something in.</summary>
public static class Autumn
{
    /// <summary>
    /// Must is the colour of the juice in the vat and also of the grapes on the vines and in the
    /// baskets of the yard, so a change here keeps them matched.
    /// </summary>
    static readonly SKColor Earth = Palette.TerracottaShade.Mix(Palette.Sandstone, 0.55f),
        Straw = Palette.Wheat.Mix(Palette.Sandstone, 0.25f), Must = Palette.Oxblood.Mix(Palette.Grades[3], 0.35f);

    /// <summary>
    /// The order counts: Scenery numbers sights by their place in this list, so inserting one
    /// renames those after it.
    /// </summary>
    public static readonly Action<Solid>[] All = [TreadersYard, StrawMen, SmokeOrchard, TitheHall];

    /// <summary>A vat as wide as a house, and the rows that fill it.</summary>
    static void TreadersYard(Solid site)
    {
        Nature.Worn(site, 4.2f, Earth);
        for (var row = 0; row < 4; row++) Vines(site.Move(-3.9f + row * 0.75f, -1.2f - row * 0.75f), row);
        site.Drum(1.9f, 0.95f, Crafts.Wood);
        // The juice lies at 0.97, just over the vat's top at 0.95, and has to be painted after the
        // drum and before the treaders who stand in it.
        var must = site.At(0, 0, 0.97f);
        site.Brush.Fill(Shapes.Oval(must.X, must.Y, 92, 45), Must);
        site.Brush.Fill(Shapes.Blob(must.X - 14, must.Y - 6, 58, 24, 7), Brush.Lit(Must, 0.25f));
        foreach (var (x, y) in new[] { (-0.5f, -0.4f), (0.5f, 0.1f), (-0.3f, 0.7f) }) Treader(site.Brush, site.At(x, y, 0.95f), 74);
        // Jars fill rows of three by remainder and whole division: the seventh, jar 6, starts a
        // third row at (2.6, 0.54).
        for (var jar = 0; jar < 7; jar++) Crafts.Jar(site.Brush, site.At(2.6f + jar % 3 * 0.5f, -0.7f + jar / 3 * 0.62f), 56, Palette.Terracotta);
        foreach (var (x, y) in new[] { (-2.2f, 2.2f), (-1.1f, 2.9f), (0.7f, 2.8f) }) Basket(site.Brush, site.At(x, y), 34, Must);
        Creatures.Grazer(site.Brush, site.At(3.9f, 0.9f), 96, Palette.UmberLight.Mix(Palette.Sandstone, 0.5f));
    }

    static void Vines(Solid row, int seed)
    {
        Crafts.Beam(row.Brush, row.At(0, 0, 0.7f), row.At(2.4f, 0, 0.7f), 4);
        for (var vine = 0; vine < 6; vine++)
        {
            var foot = row.At(vine * 0.46f, 0);
            Crafts.Beam(row.Brush, foot, row.At(vine * 0.46f, 0, 0.8f), 5);
            // Seeds step by 7 from row to row and a row has 6 vines, so no two vines share one:
            // row 0 takes 0 to 5, row 1 takes 7 to 12.
            Flora.Turned(row.Brush, foot, 58, seed * 7 + vine);
            row.Brush.Fill(Shapes.Oval(foot.X + 4, foot.Y - 20, 6, 9), Must);
        }
    }

    static void Treader(Brush brush, SKPoint foot, float size)
    {
        // Turns fractions of the figure's size, counted upwards from the foot, into picture
        // pixels: at size 74 the shoulder line at 0.62 is about 46 above the foot.
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Form(Palette.Parchment, Shapes.Curve([At(-0.16f, 0.08f), At(-0.14f, 0.62f), At(0, 0.7f), At(0.14f, 0.62f), At(0.18f, 0.08f)], true));
        brush.Line(Shapes.Curve([At(-0.13f, 0.56f), At(-0.3f, 0.66f), At(-0.34f, 0.86f)]), Palette.Sandstone, size * 0.07f);
        brush.Form(Palette.Sandstone, Shapes.Oval(foot.X, foot.Y - size * 0.8f, size * 0.1f, size * 0.12f));
    }

    static void Basket(Brush brush, SKPoint foot, float size, SKColor fruit)
    {
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 2.2f, size * 0.7f);
        // The heap is painted before the basket, whose front hides what lies below 0.72. The seed
        // comes from the foot's x, so baskets differ, and moving one can reshape its fruit.
        brush.Form(fruit, Shapes.Blob(At(0, 0.8f).X, At(0, 0.8f).Y, size * 0.66f, size * 0.36f, (int)foot.X));
        brush.Form(Crafts.Plank, Shapes.Polygon(At(-0.7f, 0.72f), At(0.7f, 0.72f), At(0.5f, 0), At(-0.5f, 0)));
    }

    static void StrawMen(Solid site)
    {
        site.Brush.Fill(Shapes.Polygon(site.At(-3.6f, -3.6f), site.At(3.8f, -3.4f), site.At(3.6f, 3.4f), site.At(-3.8f, 3.2f)), Earth);
        for (var row = 0; row < 13; row++)
            for (var stalk = 0; stalk < 13; stalk++)
            {
                var x = -3.4f + stalk * 0.56f;
                var y = -3.4f + row * 0.54f;
                // Leaves a slanting path through the field. In the first row y is -3.4 and the
                // middle of the path -0.68, so the stalks at -1.16 and -0.60 are left out; in the
                // last row the middle has moved to 0.62.
                if (MathF.Abs(x - y * 0.2f) < 0.5f) continue;
                var foot = site.At(x, y);
                // For hashes from 0 to 1 a stalk leans up to 4 to either side and stands 20 to 32
                // high.
                site.Brush.Line(Shapes.Polygon(foot, new(foot.X + Noise.Hash(row, stalk) * 8 - 4, foot.Y - 20 - Noise.Hash(stalk, row) * 12)), Straw, 5);
            }
        foreach (var (x, y, size, cloth) in new[]
        {
            (-2.1f, -1.9f, 190f, Palette.Aegean), (2, -1.7f, 176, Palette.Oxblood), (-0.1f, 0.6f, 262, Palette.UmberLight),
            (-2.6f, 1.7f, 170, Palette.OliveShade), (2.5f, 1.5f, 184, Palette.Sandstone),
        })
            StrawMan(site.Brush, site.At(x, y), size, cloth);
    }

    /// <summary>A coat, a hat and nothing between them but straw.</summary>
    public static void StrawMan(Brush brush, SKPoint foot, float size, SKColor cloth)
    {
        // Sizes are fractions of the figure measured up from the foot, and the hat reaches 1.07: a
        // size of 262 stands about 280 high.
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 0.5f, size * 0.14f);
        Crafts.Beam(brush, foot, At(0, 0.86f), size * 0.045f);
        Crafts.Beam(brush, At(-0.42f, 0.62f), At(0.42f, 0.65f), size * 0.04f);
        brush.Form(cloth, Shapes.Polygon(At(-0.38f, 0.7f), At(0.38f, 0.72f), At(0.36f, 0.54f), At(0.16f, 0.55f), At(0.2f, 0.22f),
            At(0.08f, 0.27f), At(0, 0.19f), At(-0.1f, 0.27f), At(-0.2f, 0.2f), At(-0.16f, 0.54f), At(-0.36f, 0.52f)));
        // Wisps start at 0.37, inside the cuffs, and come after the coat so that they stick out of
        // the sleeves. Their tips alternate between 0.46 and 0.51, which keeps the ends ragged.
        foreach (var side in new[] { -1, 1 })
            for (var wisp = 0; wisp < 4; wisp++)
                brush.Line(Shapes.Polygon(At(side * 0.37f, 0.6f), At(side * (0.46f + wisp % 2 * 0.05f), 0.51f + wisp * 0.05f)), Palette.Wheat, size * 0.02f);
        brush.Form(Palette.Parchment, Shapes.Blob(foot.X, foot.Y - size * 0.82f, size * 0.1f, size * 0.11f, 5));
        foreach (var eye in new[] { -0.04f, 0.04f })
            brush.Fill(Shapes.Oval(foot.X + eye * size, foot.Y - size * 0.83f, size * 0.017f, size * 0.021f), Palette.Umber);
        // Painted after the head, because the brim has to cover its top.
        brush.Form(Palette.BronzeShade,
            Shapes.Polygon(At(-0.2f, 0.89f), At(-0.08f, 0.93f), At(-0.05f, 1.07f), At(0.07f, 1.06f), At(0.09f, 0.93f), At(0.2f, 0.9f), At(0, 0.86f)));
    }

    static void SmokeOrchard(Solid site)
    {
        Nature.Worn(site, 4, Earth);
        // The size also serves as the tree's seed, so changing a size changes the shape of the
        // tree as well.
        foreach (var (x, y, size) in new[] { (-3f, -2.2f, 210f), (-0.6f, -3.4f, 226f), (2.4f, -2.6f, 204) })
            Flora.Turned(site.Brush, site.At(x, y), size, (int)size);
        var house = site.Move(0.4f, -0.5f) with { Unit = 58 };
        house.Block(2.5f, 1.8f, 1.1f, Crafts.Wood);
        house.Move(0, 0, 1.1f).Roof(2.6f, 1.9f, 0.9f, Palette.UmberLight.Mix(Palette.BronzeShade, 0.3f), Crafts.Plank);
        // The wall's front is at 0.9, half the depth of 1.8, and the door lies 0.02 before it. The
        // smoke below rises from 2, the height of wall and roof together: 1.1 + 0.9.
        site.Brush.Face(Palette.Umber, house.At(-0.3f, 0.92f), house.At(0.3f, 0.92f), house.At(0.3f, 0.92f, 0.8f), house.At(-0.3f, 0.92f, 0.8f));
        foreach (var (x, size) in new[] { (-0.7f, 118f), (0.6f, 136) })
            Nature.Smoke(site.Brush, house.At(x, 0, 2), size, Palette.Iron.Mix(Palette.Sandstone, 0.4f));
        foreach (var (x, y, size) in new[] { (-3.2f, 1.2f, 176f), (3.5f, 0.5f, 190) }) Flora.Turned(site.Brush, site.At(x, y), size, (int)size + 3);
        foreach (var side in new[] { -0.12f, 0.2f }) Crafts.Beam(site.Brush, site.At(-2.4f + side, 1.7f), site.At(-3.1f + side, 1, 2.4f), 6);
        // The rungs follow the lean of the rails, which move 0.7 sideways over a height of 2.4, or
        // about 0.1 for the 0.34 between rungs. The ends -2.52 and -2.2 are the feet of the rails;
        // the sixth rung, at 2.04, stays below their tops.
        for (var rung = 1; rung < 7; rung++)
            Crafts.Beam(site.Brush, site.At(-2.52f - rung * 0.1f, 1.7f - rung * 0.1f, rung * 0.34f),
                site.At(-2.2f - rung * 0.1f, 1.7f - rung * 0.1f, rung * 0.34f), 4);
        foreach (var (x, y) in new[] { (-0.9f, 2.1f), (0.2f, 2.6f), (1.6f, 2.2f) }) Basket(site.Brush, site.At(x, y), 36, Palette.Terracotta);
    }

    /// <summary>Where a tenth of everything ends up, and the other nine are looked at.</summary>
    static void TitheHall(Solid site)
    {
        Nature.Worn(site, 4.4f, Earth);
        var hall = site.Move(-0.5f, -1.1f);
        hall.Block(4.8f, 3, 1.5f, Palette.Parchment.Mix(Palette.Sandstone, 0.4f));
        // The posts stand 0.02 before the front wall. The door is painted after them and covers
        // the lower part of the middle post, up to 1.2.
        for (var post = -2; post <= 2; post++) Crafts.Beam(site.Brush, hall.At(post * 1.1f, 1.52f), hall.At(post * 1.1f, 1.52f, 1.5f), 10);
        site.Brush.Face(Palette.Umber, hall.At(-0.5f, 1.52f), hall.At(0.6f, 1.52f), hall.At(0.6f, 1.52f, 1.2f), hall.At(-0.5f, 1.52f, 1.2f));
        hall.Move(0, 0, 1.5f).Roof(5, 3.2f, 1.7f, Palette.Terracotta, Palette.Parchment);
        foreach (var x in new[] { -1.5f, 1.6f }) hall.Move(x, 1.5f, 1).Flag(2, Palette.Oxblood);
        for (var gourd = 0; gourd < 18; gourd++)
        {
            // Three layers of 10, 6 and 2, four to a row, each layer 0.4 higher and 0.2 further
            // right. Gourd 13 is number 3 of the second layer and lies at (3.2, 1.7), 0.4 up.
            // Lower layers come first, so upper ones cover them.
            var (layer, at) = gourd < 10 ? (0, gourd) : gourd < 16 ? (1, gourd - 10) : (2, gourd - 16);
            Flora.Gourd(site.Brush, site.At(1.5f + layer * 0.2f + at % 4 * 0.5f, 1.7f + at / 4 * 0.5f, layer * 0.4f), 42, gourd);
        }
        for (var sheaf = 0; sheaf < 6; sheaf++) Crafts.Sheaf(site.Brush, site.At(-3.5f + sheaf % 3 * 0.62f, 1.5f + sheaf / 3 * 0.7f), 70, Straw);
        // The seeds come out as 0, 5 and 10, so the three sacks differ in shape. Lifting the
        // middle by 16 sets a sack of half-height 21 on the ground instead of centring it there.
        foreach (var sack in new[] { 0f, 0.6f, 1.2f })
            site.Brush.Form(Palette.Parchment, Shapes.Blob(site.At(-1.1f + sack, 2.8f).X, site.At(-1.1f + sack, 2.8f).Y - 16, 22, 21, (int)(sack * 9)));
    }
}
