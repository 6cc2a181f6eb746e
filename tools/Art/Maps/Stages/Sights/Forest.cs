/*
 * Paints seven woodland scenes, private methods that callers reach through the All array and run
 * with a Solid giving brush, origin and unit. Depth grows with x + y, and since later paint covers
 * earlier paint, ring-shaped scenes either split their parts into those behind and those before
 * the centrepiece or sort them by that sum. Trees, heaps and branches use local At functions in
 * canvas units with y upwards, while blocks, roofs and drums use the site's own unit. Crown and
 * Altar are helpers for LeaningOak and RowanRing.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the Varrow Woods are known by.</summary>
public static class Forest
{
    static readonly SKColor Bark = Palette.UmberLight.Mix(Palette.Sandstone, 0.3f),
        Earth = Palette.Sandstone.Mix(Palette.OliveShade, 0.3f), Moss = Palette.Iron.Mix(Palette.Olive, 0.35f);

    /// <summary>
    /// Crown and Altar are left out as parts of scenes. Altar has the same signature and would
    /// compile here, so the compiler will not catch it if it is added.
    /// </summary>
    public static readonly Action<Solid>[] All = [FernGate, CharcoalRest, LeaningOak, OwlClearing, SevenStumps, WolfBridge, RowanRing];

    static void FernGate(Solid site)
    {
        Nature.Worn(site, 3.8f, Earth);
        // These ferns come before the palisade and the taller row further down comes after it, so
        // the fence stands between them. The last argument is cut towards zero: -2.5 * 5 gives
        // -12.
        foreach (var x in new[] { -3.4f, -2.5f, 2.4f, 3.4f }) Nature.Fern(site.Brush, site.At(x, -1), 130, (int)(x * 5));
        Crafts.Palisade(site, (-4, 0), (-1.2f, 0), 2.1f);
        Crafts.Palisade(site, (1.2f, 0), (4, 0), 2.1f);
        // The gateposts stand at the ends of the two fences, where x is -1.2 and 1.2, and hide the
        // joins. The lintel sits at 3 and is 0.4 thick, so the roof starts at 3.4.
        foreach (var x in new[] { -1.2f, 1.2f }) Crafts.Beam(site.Brush, site.At(x, 0), site.At(x, 0, 3.5f), 26);
        site.Move(0, 0, 3).Block(3.3f, 0.5f, 0.4f, Crafts.Wood);
        site.Move(0, 0, 3.4f).Roof(3.1f, 1.1f, 0.6f, Palette.Wheat.Mix(Palette.BronzeShade, 0.35f), Bark);
        foreach (var (x, y, size) in new[] { (-3.2f, 1.3f, 150f), (-1.9f, 1.5f, 110), (2.2f, 1.2f, 120), (3.5f, 1.2f, 150) })
            Nature.Fern(site.Brush, site.At(x, y), size, (int)size);
    }

    static void CharcoalRest(Solid site)
    {
        Nature.Worn(site, 4, Palette.UmberLight.Mix(Palette.Sandstone, 0.25f));
        Buildings.Hut(site.Move(-3, -0.6f) with { Unit = 92 }, 4);
        // Listed from far to near, so that the smoke and body of a heap are covered by the next
        // one. One unit in At is 84 * size, which makes the largest heap's unit about 109; smoke
        // starts at 0.95, just over the flat top at 0.94.
        foreach (var (x, y, size) in new[] { (-0.4f, -2.4f, 1f), (2.1f, -1, 1.15f), (0.2f, 1, 1.3f) })
        {
            var heap = site.At(x, y);
            SKPoint At(float side, float rise) => new(heap.X + side * size * 84, heap.Y - rise * size * 84);
            site.Brush.Shadow(heap.X, heap.Y, size * 210, size * 80);
            site.Brush.Form(Palette.UmberLight.Mix(Palette.Iron, 0.18f),
                Shapes.Curve([At(-0.9f, 0.02f), At(-0.74f, 0.5f), At(-0.3f, 0.94f), At(0.3f, 0.94f), At(0.74f, 0.5f), At(0.9f, 0.02f), At(0, -0.26f)], true));
            foreach (var vent in new[] { -0.42f, 0.1f, 0.5f }) site.Brush.Fill(Shapes.Oval(At(vent, 0.2f).X, At(vent, 0.2f).Y, 7, 6), Palette.Terracotta);
            Nature.Smoke(site.Brush, At(0, 0.95f), 66 * size, Palette.Iron.Mix(Palette.Marble, 0.3f));
        }
        Crafts.Logs(site.Move(2.5f, 1.5f) with { Unit = 54 }, 3);
    }

    static void LeaningOak(Solid site)
    {
        var brush = site.Brush;
        var foot = site.At(-1, 0.4f);
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X + 70, foot.Y, 420, 120);
        brush.Form(Bark, Shapes.Curve([
            At(-74, -6), At(-34, 34), At(-20, 100), At(40, 196), At(96, 236), At(112, 196), At(64, 140), At(36, 80), At(46, 30), At(80, -4), At(8, 6),
        ], true));
        brush.Line(Shapes.Curve([At(50, 170), At(10, 214), At(-20, 250)]), Bark, 18);
        foreach (var (x, y, size) in new[] { (-44f, 236f, 130f), (212, 214, 130), (150, 196, 120), (30, 262, 160), (124, 266, 170) })
            Crown(brush, At(x, y), size);
        // The props are painted after the crowns so that they show against the leaves. Their ends
        // are offsets from the trunk's foot, so moving the tree takes them along.
        Crafts.Beam(brush, At(190, -20), At(146, 190), 13);
        Crafts.Beam(brush, At(104, 14), At(156, 150), 9);
        site.Move(-1.7f, 2.2f).Block(2, 0.5f, 0.34f, Crafts.Plank);
        foreach (var (x, y) in new[] { (-3.4f, 0.2f), (2.6f, 1.4f) }) Nature.Fern(brush, site.At(x, y), 76, (int)(x * 3));
    }

    static void Crown(Brush brush, SKPoint middle, float size)
    {
        // Nine blobs are passed to a single Form call. Number 0 is the large middle one and
        // ignores its angle; 1 to 8 sit an eighth of a turn apart, with 8 completing the circle at
        // angle 0. For size 100 their centres are 34 out sideways and 28 up or down.
        brush.Form(Palette.OliveShade.Mix(Palette.Cypress, 0.25f), [.. Enumerable.Range(0, 9).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            return i == 0 ? Shapes.Blob(middle.X, middle.Y, size * 0.46f, size * 0.4f, (int)size, 0.06f)
                : Shapes.Blob(middle.X + cos * size * 0.34f, middle.Y + sin * size * 0.28f, size * 0.2f, size * 0.18f, i, 0.1f);
        })]);
        // The snow cap is drawn last and raised by 0.24 of the size, so it lies on the upper part
        // of the leaves.
        if (brush.Snow)
            brush.Form(Brush.Fallen, Shapes.Blob(middle.X - size * 0.04f, middle.Y - size * 0.24f, size * 0.4f, size * 0.17f, (int)size, 0.16f, 13));
    }

    static void OwlClearing(Solid site)
    {
        Nature.Worn(site, 4, Palette.Parchment.Mix(Palette.Olive, 0.25f));
        for (var stone = 0; stone < 9; stone++)
        {
            var (sin, cos) = MathF.SinCos(stone * MathF.Tau / 9);
            // Keeps the stones behind the tree: numbers 4 to 8 pass, while 0 to 3 have sums from
            // about 0.37 to 1.41 and are skipped. The front of the ring is placed by hand at the
            // end, after the tree and owls.
            if (sin + cos < 0.2f) Flora.Rock(site.Brush, site.At(cos * 2.9f, sin * 2.9f), 46, stone);
        }
        var foot = site.At(0, 0);
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        site.Brush.Shadow(foot.X, foot.Y, 220, 70);
        site.Brush.Form(Bark,
            Shapes.Curve([At(-52, -6), At(-24, 50), At(-22, 190), At(-34, 262), At(-4, 236), At(20, 280), At(22, 190), At(26, 50), At(56, -4)], true));
        // The tuple gives the height on the trunk first, then the sideways reach, then the height
        // of the tip. The owls below are placed near these branches by their own numbers, so move
        // both together.
        foreach (var (y, x, rise) in new[] { (150f, -150f, 196f), (112, 146, 150), (196, 112, 256) })
            site.Brush.Line(Shapes.Curve([At(0, y), At(x * 0.5f, y + 10), At(x, rise)]), Bark, 15);
        site.Brush.Fill(Shapes.Oval(At(0, 100).X, At(0, 100).Y, 14, 20), Palette.Umber);
        Creatures.Owl(site.Brush, At(-112, 184), 62);
        Creatures.Owl(site.Brush, At(98, 142), 74);
        Creatures.Owl(site.Brush, At(80, 238), 50);
        foreach (var (x, y) in new[] { (-0.4f, 2.9f), (1.9f, 2), (2.9f, 0.4f) }) Flora.Rock(site.Brush, site.At(x, y), 50, (int)(x * 9));
    }

    static void SevenStumps(Solid site)
    {
        Nature.Worn(site, 4.1f, Earth);
        foreach (var (x, y, size) in new[]
        {
            (-2.5f, -1.9f, 0.8f), (0, -2.9f, 0.74f), (2.5f, -1.7f, 0.82f), (-2.8f, 0.9f, 0.8f), (0, 0, 1.35f), (2.6f, 1, 0.78f), (-0.2f, 2.9f, 0.82f),
        })
        {
            var stump = site.Move(x, y);
            site.Brush.Shadow(stump.Origin.X, stump.Origin.Y, size * 170, size * 80);
            // Roots go down before the stump so that its drum covers their inner ends. The middle
            // root sits lowest: 20 - 1.2 = 18.8 times size, against 8 for the one at -1.
            foreach (var root in new[] { -1f, 0.1f, 0.9f })
                site.Brush.Form(Bark,
                    Shapes.Blob(stump.Origin.X + root * size * 46, stump.Origin.Y + size * (20 - MathF.Abs(root) * 12), size * 24, size * 12, (int)(root * 7)));
            stump.Drum(size, size * 0.7f, Bark);
            SKPoint top = stump.At(0, 0, size * 0.7f);
            // Discs from large to small, each leaving a ring of the one before. The darker disc at
            // 0.64 is covered up to 0.54, so a thin growth ring remains.
            foreach (var (ring, colour) in new[]
            {
                (0.88f, Palette.Sandstone), (0.64f, Palette.Bronze.Mix(Palette.Sandstone, 0.5f)), (0.54f, Palette.Sandstone),
                (0.3f, Palette.Bronze.Mix(Palette.Sandstone, 0.5f)), (0.22f, Palette.Sandstone),
            })
                site.Brush.Fill(Shapes.Oval(top.X, top.Y, size * 55 * ring, size * 27 * ring), colour);
        }
        // The middle stump is 1.35 * 0.7 = 0.945 high, so a height of 1 rests the crown just above
        // its top. The oval follows the points because it covers their straight lower edge.
        SKPoint crown = site.At(0, 0, 1);
        site.Brush.Fill(Shapes.Polygon(new(crown.X - 34, crown.Y), new(crown.X - 40, crown.Y - 44), new(crown.X - 18, crown.Y - 24), new(crown.X, crown.Y - 54),
            new(crown.X + 18, crown.Y - 24), new(crown.X + 40, crown.Y - 44), new(crown.X + 34, crown.Y)), Palette.Wheat);
        site.Brush.Fill(Shapes.Oval(crown.X, crown.Y, 34, 9), Palette.Bronze);
    }

    static void WolfBridge(Solid site)
    {
        var brush = site.Brush;
        var middle = site.At(0, 0);
        Nature.Pool(site, 4.3f, Region.Named("forest").Climate, 9, 0.56f);
        foreach (var (x, y) in new[] { (-3.2f, -1.4f), (1.6f, -3.1f) }) Nature.Fern(brush, site.At(x, y), 90, (int)(x * 3));
        Buildings.Bridge(brush, middle, 330, Palette.Aegean);
        foreach (var side in new[] { -1, 1 })
        {
            // Plinths are set in canvas units from the same middle as the bridge, so they keep
            // their distance from it at any site unit. Passing -side turns the wolves opposite
            // ways.
            var plinth = new SKPoint(middle.X + side * 176, middle.Y + 44);
            new Solid(brush, plinth, 62).Block(1, 1, 0.9f, Moss);
            Creatures.StoneWolf(brush, new(plinth.X, plinth.Y - 54), 128, Moss.Mix(Palette.Marble, 0.2f), -side);
        }
    }

    static void RowanRing(Solid site)
    {
        Nature.Worn(site, 4, Earth.Mix(Palette.Olive, 0.3f));
        // Sorting by Sin + Cos paints the ring from far to near, with sums from about -1.31 to
        // 1.31. The turn of 0.4 keeps the trees off the axes.
        foreach (var tree in Enumerable.Range(0, 8).Select(i => MathF.SinCos(i * MathF.Tau / 8 + 0.4f)).OrderBy(place => place.Sin + place.Cos))
        {
            if (tree.Sin + tree.Cos is > 0 and < 0.6f) Altar(site);
            var foot = site.At(tree.Cos * 3.4f, tree.Sin * 3.4f);
            var id = (int)(tree.Sin * 50);
            // The two nearest trees, with sums of about 1.3, are drawn at 96 instead of 170 so
            // that they hide less of the middle.
            var size = tree.Sin + tree.Cos > 1 ? 96 : 170;
            Flora.Oak(site.Brush, foot, size, id);
            // Swapping the hash arguments gives separate values across and up. For hashes from 0
            // to 1, berries fall between 0.42 and 0.84 of the tree's size above its foot, which
            // keeps them off the trunk's base.
            for (var berry = 0; berry < 22; berry++)
                site.Brush.Fill(Shapes.Oval(foot.X + (Noise.Hash(berry, id) - 0.5f) * size * 0.72f,
                    foot.Y - size * (0.42f + Noise.Hash(id, berry) * 0.42f), size * 0.027f, size * 0.027f), Palette.Terracotta);
        }
    }

    /// <summary>
    /// Runs inside RowanRing's sorted loop, after the four trees behind the centre, so that trees
    /// painted later can stand in front. The base and the stone reach 0.3 + 2 = 2.3, and the fire
    /// starts at 2.35.
    /// </summary>
    static void Altar(Solid site)
    {
        site.Drum(1, 0.3f, Moss);
        site.Move(0, 0, 0.3f).Block(0.7f, 0.5f, 2, Moss.Mix(Palette.Marble, 0.35f));
        Nature.Fire(site.Brush, site.At(0, 0, 2.35f), 30);
    }
}
