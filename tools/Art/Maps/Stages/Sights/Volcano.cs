/*
 * Paints seven sights, one to a private method, each onto the brush of the Solid it is handed; All
 * is the way in. A painter places things in the site's own units with At, Move and Block, or takes
 * one foot point from At and measures pixels from there. Later paint covers earlier, so the order
 * of statements is part of the picture. The methods share the colours and the climate below and
 * keep nothing between calls.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities below Mount Ferro are known by.</summary>
public static class Volcano
{
    static readonly Climate Lava = Region.Named("volcano").Climate;
    static readonly SKColor Basalt = Palette.UmberLight.Mix(Palette.Iron, 0.3f), Soot = Palette.Umber.Mix(Palette.Iron, 0.3f),
        Iron = Palette.Iron.Mix(Palette.UmberLight, 0.25f), Ember = Palette.Terracotta.Mix(Palette.Wheat, 0.4f);

    public static readonly Action<Solid>[] All = [AshFord, CinderGate, IronOrchard, SmokeHall, BellowsBridge, RedThroat, HeartOfFerro];

    static void AshFord(Solid site)
    {
        Nature.Pool(site, 3.7f, Lava, 6, 1.2f);
        // Eight stones cross from y -3.5 to 3.36 and step aside in turn: even ones lie at x -0.3,
        // odd ones at 0.3.
        for (var stone = 0; stone < 8; stone++)
        {
            var at = site.At(-0.3f + stone % 2 * 0.6f, -3.5f + stone * 0.98f);
            // The pale blob is a little wider and lies 11 pixels lower than the stone painted over
            // it, which leaves a bright rim below. Both take the same last number, so that their
            // outlines match.
            site.Brush.Fill(Shapes.Blob(at.X, at.Y + 7, 44, 22, stone), Palette.Wheat);
            site.Brush.Form(Basalt, Shapes.Blob(at.X, at.Y - 4, 40, 21, stone));
        }
        foreach (var (x, y) in new[] { (-2.6f, 0.7f), (2.7f, -0.8f) }) Nature.Smoke(site.Brush, site.At(x, y), 90, Palette.Iron.Mix(Palette.Sandstone, 0.3f));
        Flora.DeadTree(site.Brush, site.At(-3.3f, -2), 190, 3);
        Flora.Basalt(site.Brush, site.At(3.6f, 1), 70, 5);
    }

    static void CinderGate(Solid site)
    {
        Nature.Worn(site, 4, Palette.UmberLight);
        foreach (var x in new[] { -2.3f, 2.3f })
        {
            // Shaft and cap add up to 3.8, where the fire burns; a new height for one moves the
            // rest.
            site.Move(x, 0).Block(1.6f, 1.6f, 3.4f, Basalt);
            site.Move(x, 0, 3.4f).Block(1.9f, 1.9f, 0.4f, Iron);
            Nature.Fire(site.Brush, site.At(x, 0, 3.8f), 54);
        }
        // The lintel is 3 wide because the pillars, centred 2.3 to either side and 1.6 wide, leave
        // a gap from -1.5 to 1.5.
        site.Move(0, 0, 2.5f).Block(3, 1.1f, 0.8f, Basalt);
        for (var bar = 0; bar < 7; bar++) Crafts.Beam(site.Brush, site.At(-1.2f + bar * 0.4f, 0.3f, 0.7f), site.At(-1.2f + bar * 0.4f, 0.3f, 2.5f), 7);
        // Stacked from its own floor: a stump up to 0.5, a waist up to 0.8 and a top up to 1.1,
        // where the hammer's head rests.
        var anvil = site.Move(0.1f, 2.6f);
        anvil.Drum(0.42f, 0.5f, Crafts.Wood);
        anvil.Move(0, 0, 0.5f).Block(0.5f, 0.4f, 0.3f, Iron);
        anvil.Move(0, 0, 0.8f).Block(1.5f, 0.55f, 0.3f, Iron);
        Crafts.Beam(site.Brush, anvil.At(-0.5f, 0.3f, 1.2f), anvil.At(0.5f, -0.5f, 1.7f), 7);
        anvil.Move(-0.45f, 0.3f, 1.1f).Block(0.5f, 0.34f, 0.3f, Soot);
    }

    static void IronOrchard(Solid site)
    {
        Nature.Worn(site, 4.2f, Palette.UmberLight);
        for (var tree = 0; tree < 7; tree++)
        {
            // Rows of two, three and two, the far one first so that nearer crowns cover it. The
            // last term brings the count back to the middle: tree 5 gives 5 * 2.9 - 16 = -1.5 and
            // tree 6 gives 1.4.
            var x = tree < 2 ? tree * 2.9f - 1.4f : tree < 5 ? (tree - 3) * 2.5f : tree * 2.9f - 16;
            var y = tree < 2 ? -2.8f : tree < 5 ? -0.2f : 2.4f;
            var foot = site.At(x, y);
            site.Brush.Shadow(foot.X, foot.Y, 100, 34);
            site.Brush.Line(Shapes.Curve([foot, new(foot.X + 5, foot.Y - 60), new(foot.X, foot.Y - 124)]), Soot, 13);
            for (var blade = 0; blade < 9; blade++)
            {
                // Nine blades fan over the upper half circle, from 0.1 to 3.06 radians, just short
                // of level at both ends.
                var (sin, cos) = MathF.SinCos(0.1f + blade * 0.37f);
                var root = new SKPoint(foot.X + cos * 13, foot.Y - 72 - sin * 26);
                // Along runs outwards from the root, and a positive aside lies clockwise of it on
                // the screen: for a blade that points straight up, to the right. The last face of
                // each blade darkens that half and so gives it a ridge.
                SKPoint At(float along, float aside) => new(root.X + (cos * along + sin * aside) * 1.04f, root.Y - sin * along + cos * aside);
                site.Brush.Line(Shapes.Polygon(root, At(26, 0)), Soot, 5);
                site.Brush.Face(cos > 0.1f ? Brush.Dim(Iron, 0.2f) : Brush.Lit(Iron, 0.45f), At(22, 0), At(36, -10), At(70, 0), At(36, 10));
                site.Brush.Face(Brush.Dim(Iron, 0.45f), At(22, 0), At(70, 0), At(36, 10));
            }
        }
    }

    static void SmokeHall(Solid site)
    {
        Nature.Worn(site, 4.3f, Palette.UmberLight);
        site.Block(6, 3, 1.7f, Basalt);
        for (var door = 0; door < 4; door++)
        {
            // Uses the loop's door, so the same offsets draw each arch. Its y of 1.5 is half the
            // hall's depth of 3, which keeps the arches on the near wall.
            SKPoint At(float x, float z) => site.At(-2.2f + door * 1.45f + x, 1.5f, z);
            site.Brush.Fill(Shapes.Polygon(At(-0.34f, 0), At(-0.34f, 0.8f), At(0, 1.2f), At(0.34f, 0.8f), At(0.34f, 0)), Ember);
            site.Brush.Fill(Shapes.Polygon(At(-0.2f, 0), At(-0.2f, 0.6f), At(0, 0.9f), At(0.2f, 0.6f), At(0.2f, 0)), Palette.Wheat);
        }
        site.Move(0, 0, 1.7f).Roof(6.1f, 3.1f, 1.7f, Soot.Mix(Palette.TerracottaShade, 0.35f), Basalt);
        foreach (var x in new[] { -2f, 0, 2 })
        {
            site.Move(x, -0.4f, 2.6f).Block(0.6f, 0.6f, 1.6f, Basalt);
            Nature.Smoke(site.Brush, site.At(x, -0.4f, 4.3f), 92, Palette.Iron.Mix(Palette.UmberLight, 0.3f));
        }
    }

    static void BellowsBridge(Solid site)
    {
        Nature.Pool(site, 3.6f, Lava, 12, 1.1f);
        foreach (var side in new[] { -0.85f, 0.85f })
        {
            Crafts.Beam(site.Brush, site.At(side, -3.9f, 1), site.At(side, 3.9f, 1), 13);
            for (var post = -3; post <= 3; post++) site.Brush.Line(Shapes.Polygon(site.At(side, post * 1.2f, 0.8f), site.At(side, post * 1.2f, 1.7f)), Iron, 8);
            site.Brush.Line(Shapes.Polygon(site.At(side, -3.9f, 1.7f), site.At(side, 3.9f, 1.7f)), Iron, 7);
            // Planks are laid once, in the first pass: they cover the foot of the first railing,
            // and the second railing is then painted over them. Their width of 1.7 is the distance
            // between the two sides.
            if (side < 0) for (var plank = 0; plank < 20; plank++) site.Move(0, -3.8f + plank * 0.4f, 0.9f).Block(1.7f, 0.34f, 0.14f, Crafts.Wood);
        }
        foreach (var (x, y) in new[] { (-3f, -0.4f), (3, 0.3f) })
        {
            var foot = site.At(x, y);
            // The sign of x mirrors the bellows: along grows rightwards for the left one and
            // leftwards for the right one, so both nozzles point to the bridge.
            SKPoint At(float along, float rise) => new(foot.X + along * MathF.Sign(x) * -1, foot.Y - rise);
            site.Brush.Shadow(foot.X, foot.Y, 180, 50);
            site.Brush.Face(Palette.Oxblood, At(-66, 8), At(-66, 92), At(50, 44), At(50, 24));
            for (var fold = 0; fold < 4; fold++)
                site.Brush.Line(Shapes.Polygon(At(-56 + fold * 25, 10 + fold * 4), At(-56 + fold * 25, 86 - fold * 11)), Brush.Dim(Palette.Oxblood, 0.5f), 7);
            Crafts.Beam(site.Brush, At(-80, 2), At(56, 22), 13);
            Crafts.Beam(site.Brush, At(-86, 102), At(54, 44), 13);
            site.Brush.Line(Shapes.Polygon(At(50, 34), At(84, 30)), Iron, 12);
            Nature.Smoke(site.Brush, At(92, 36), 56, Palette.Marble.Mix(Palette.Iron, 0.3f));
        }
    }

    static void RedThroat(Solid site)
    {
        var brush = site.Brush;
        var middle = site.At(0, 0);
        // Angles from pi to two pi give the upper, far half of the rim, so these crags are painted
        // before the pit. The middle one has a sine of -1 and the greatest size, 150.
        foreach (var (sin, cos) in Enumerable.Range(0, 9).Select(i => MathF.SinCos(MathF.PI + i * MathF.PI / 8)))
            Nature.Crag(brush, new(middle.X + cos * 236, middle.Y + sin * 104), 104 - sin * 46, 66, (int)(cos * 40), Basalt);
        // The largest blob comes first. Each is pushed down as it shrinks, by about 38 pixels at a
        // reach of 0.14, so that more of the far wall shows than of the near one.
        foreach (var (reach, colour) in new[]
        {
            (1f, Basalt), (0.9f, Soot), (0.76f, Palette.Oxblood), (0.6f, Palette.TerracottaShade),
            (0.46f, Palette.Terracotta), (0.3f, Palette.Wheat), (0.14f, Palette.Marble),
        })
            brush.Fill(Shapes.Blob(middle.X, middle.Y + (1 - reach) * 44, 250 * reach, 124 * reach, 5, 0.07f, 15), colour);
        for (var tooth = 0; tooth < 13; tooth++)
        {
            // Angles from zero to pi give the near half of the rim, which has to stand before the
            // pit. Tips lean inwards, by up to 22 pixels at the sides.
            var (sin, cos) = MathF.SinCos(tooth * MathF.PI / 12);
            var root = new SKPoint(middle.X + cos * 232, middle.Y + sin * 116);
            brush.Face(cos < 0 ? Brush.Lit(Basalt, 0.3f) : Brush.Dim(Basalt, 0.2f),
                new(root.X - 25, root.Y + 9), new(root.X - cos * 22, root.Y - 58), new(root.X + 25, root.Y + 9));
        }
        Nature.Smoke(brush, new(middle.X - 20, middle.Y - 30), 150, Palette.UmberLight.Mix(Palette.Terracotta, 0.4f));
    }

    static void HeartOfFerro(Solid site)
    {
        var brush = site.Brush;
        var foot = site.At(0, 0.6f);
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Soft(At(0, 250), 380, 280, Ember, 0.7f);
        Nature.Smoke(brush, At(0, 270), 110, Soot.Mix(Palette.TerracottaShade, 0.4f));
        brush.Fill(Shapes.Curve([
            At(-270, -10), At(-170, 60), At(-86, 190), At(-52, 276), At(50, 276), At(88, 186), At(176, 60), At(270, -14), At(0, -70),
        ], true), Brush.Lit(Basalt, 0.12f));
        // The first four points repeat the right edge of the cone above; if they change only
        // there, the shadow leaves the outline.
        brush.Fill(Shapes.Curve([At(50, 276), At(88, 186), At(176, 60), At(270, -14), At(110, -52), At(80, 90), At(20, 200)], true), Brush.Dim(Basalt, 0.45f));
        brush.Fill(Shapes.Oval(At(0, 276).X, At(0, 276).Y, 52, 13), Palette.Wheat);
        foreach (var flow in new[] { -1f, 0.3f, 1 })
            brush.Line(Shapes.Curve([At(flow * 34, 272), At(flow * 46 + 8, 214), At(flow * 88 - 6, 150), At(flow * 118, 92 + MathF.Abs(flow) * 10)]),
                Palette.Terracotta, 12);
        // The arch grows with size while its bottom stays at -34, so the nested mouths share one
        // floor.
        SKPath Mouth(float size) => Shapes.Curve([
            At(-62 * size, -34), At(-66 * size, 30 * size), At(-36 * size, 84 * size), At(0, 104 * size),
            At(36 * size, 84 * size), At(66 * size, 30 * size), At(62 * size, -34),
        ], true);
        brush.Soft(At(0, 30), 330, 280, Ember, 0.9f);
        foreach (var (size, colour) in new[]
        {
            (1.24f, Soot), (1, Palette.TerracottaShade), (0.8f, Palette.Terracotta), (0.56f, Palette.Wheat), (0.3f, Palette.Marble),
        })
            brush.Fill(Mouth(size), colour);
        // The square of the number lets the row follow the arch: roots hang at 104 in the middle,
        // 92 beside it and 56 at the ends.
        for (var fang = -2; fang <= 2; fang++)
            brush.Face(Soot, At(fang * 28 - 13, 104 - fang * fang * 12), At(fang * 28 + 13, 104 - fang * fang * 12), At(fang * 27, 56 - fang * fang * 7));
        foreach (var (x, y) in new[] { (-1.1f, 2.7f), (2.7f, -1.1f) }) Buildings.Tower(site.Move(x, y), 1.1f, 2.3f, Basalt, Palette.Oxblood);
    }
}
