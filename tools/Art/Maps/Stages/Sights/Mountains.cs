/*
 * Paints seven scenes for mountain cities, offered to callers through All; each method draws one
 * of them on the Solid it receives. Far crags come first, buildings next and near crags last,
 * because later strokes hide earlier ones. Large shapes are placed in site units through Move and
 * At, while finer figures are drawn in pixels from one anchor point, often through a small local
 * function. Those pixel figures do not grow with the site's unit, so a change of scale has to be
 * made in both.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the Quintal Range are known by.</summary>
public static class Mountains
{
    /// <summary>
    /// Within this class the bare name Marble means this toned colour, while Palette.Marble is the
    /// untoned one; scenes here use both.
    /// </summary>
    static readonly SKColor Granite = Palette.Iron.Mix(Palette.Sandstone, 0.4f), Marble = Palette.Marble.Tone(0.2f);

    public static readonly Action<Solid>[] All = [GoatPath, ScreeVillage, HangingChain, QuintalPass, EchoWall, CloudQuarry, EaglesTable];

    static void GoatPath(Solid site)
    {
        var brush = site.Brush;
        var foot = site.At(0, 0);
        // Works in pixels from the foot of the hill and flips the vertical, so a larger y is
        // higher on the picture: At(-120, 40) is 120 left of the foot and 40 above it.
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        Nature.Crag(brush, At(-120, 40), 190, 110, 4, Granite);
        Nature.Crag(brush, At(110, 40), 210, 120, 6, Granite);
        Nature.Crag(brush, At(0, -10), 330, 180, 11, Granite);
        SKPoint[] path =
        [
            At(-40, -60), At(-120, 0), At(-70, 44), At(60, 62), At(92, 92), At(20, 128), At(-56, 148), At(-44, 178), At(30, 206), At(26, 236), At(-10, 262),
        ];
        brush.Line(Shapes.Curve(path), Brush.Dim(Granite, 0.5f), 19);
        // The pale path is 14 wide against 19 for the dark one below and is raised 4 pixels. On a
        // level stretch this leaves a dark edge of about 6.5 pixels underneath, which makes the
        // path look cut into the rock.
        brush.Line(Shapes.Curve([.. path.Select(bend => new SKPoint(bend.X, bend.Y - 4))]), Palette.Parchment, 14);
        // Sizes fall from 66 to 48 as the animals stand higher, so the upper ones look farther
        // off.
        foreach (var (x, y, size) in new[] { (-10f, 60f, 66f), (0, 142, 58), (14, 212, 48) }) Creatures.Grazer(brush, At(x, y), size, Palette.Marble, 0.2f);
    }

    static void ScreeVillage(Solid site)
    {
        var brush = site.Brush;
        Nature.Crag(brush, site.At(-2.4f, -3), 230, 170, 8, Granite);
        Nature.Crag(brush, site.At(0.6f, -3.8f), 180, 150, 3, Granite);
        brush.Soft(site.At(-0.3f, -0.3f), 560, 380, Granite.Mix(Palette.Sandstone, 0.35f));
        for (var stone = 0; stone < 70; stone++)
        {
            // A hash of 0 puts a stone at x -3, y -2.16, and a hash of 1 at x 3, y 3.24. The
            // stone's number feeds the hash, so the scatter is the same on each drawing.
            var at = site.At((Noise.Hash(stone, 1) - 0.5f) * 6, (Noise.Hash(stone, 2) - 0.4f) * 5.4f, 0.2f);
            brush.Form(Granite.Mix(Palette.Marble, Noise.Hash(stone, 3) * 0.35f),
                Shapes.Blob(at.X, at.Y, 7 + Noise.Hash(stone, 4) * 11, 5 + Noise.Hash(stone, 4) * 7, stone, 0.2f, 6));
        }
        foreach (var (x, y, rise, id) in new[]
        {
            (-1.6f, -2, 1.5f, 2), (0.9f, -1.9f, 1.1f, 5), (-2.2f, 0.2f, 0.8f, 8), (0.4f, 0.4f, 0.5f, 12), (2.4f, 0.5f, 0.1f, 15),
        })
        {
            // Move runs before the unit is changed, so the place is measured in the site's own
            // unit and only what stands on floor uses 64. Setting the unit first would shift the
            // houses.
            var floor = site.Move(x, y, rise) with { Unit = 64 };
            // The base starts 0.5 below floor and is 0.5 high, so its top meets the foot of the
            // house.
            floor.Move(0, 0, -0.5f).Block(1.3f, 1.1f, 0.5f, Granite);
            Buildings.House(floor, id, 1.1f);
        }
    }

    static void HangingChain(Solid site)
    {
        Nature.Worn(site, 3.6f, Palette.Sandstone);
        Nature.Crag(site.Brush, site.At(-4.2f, -1.4f), 150, 100, 5, Granite);
        Nature.Crag(site.Brush, site.At(4, -2), 140, 90, 9, Granite);
        Buildings.Tower(site.Move(-2.7f, 0), 1.2f, 3.2f, Granite, Palette.TerracottaShade);
        Buildings.Tower(site.Move(2.7f, 0), 1.2f, 3.2f, Granite, Palette.TerracottaShade);
        SKPoint from = site.At(-2.1f, 0.3f, 2.9f), to = site.At(2.3f, 0.6f, 2.9f);
        // Runs straight from one tower to the other and adds a sine sag in pixels: none at way 0
        // or 1, 74 at the middle, about 52 at 0.25. Below lowers the point further, for things
        // hung from the chain.
        SKPoint LinkAt(float way, float below = 0) =>
            new(from.X + (to.X - from.X) * way, from.Y + (to.Y - from.Y) * way + MathF.Sin(way * MathF.PI) * 74 + below);
        // The hangers end behind the sign. At way 0.36 the sag is 67, so they reach 107, while the
        // sign's upper edge lies at about 94.5; the sign is drawn later and covers the ends.
        foreach (var way in new[] { 0.36f, 0.64f }) site.Brush.Line(Shapes.Polygon(LinkAt(way), LinkAt(way, 40)), Palette.UmberLight, 5);
        for (var link = 0; link <= 16; link++)
        {
            // The divisor must stay a float: 16 as an integer would give 0 for each link but the
            // last.
            var at = LinkAt(link / 16f);
            site.Brush.Line(Shapes.Oval(at.X, at.Y, link % 2 == 0 ? 12 : 7, 8), Palette.UmberLight, 7);
            site.Brush.Line(Shapes.Oval(at.X - 1, at.Y - 1, link % 2 == 0 ? 12 : 7, 8), Palette.Iron, 3.4f);
        }
        site.Brush.Face(Palette.UmberLight, LinkAt(0.29f, 36), LinkAt(0.71f, 36), LinkAt(0.71f, 92), LinkAt(0.29f, 92));
        site.Brush.Face(Crafts.Plank, LinkAt(0.31f, 40), LinkAt(0.69f, 40), LinkAt(0.69f, 86), LinkAt(0.31f, 86));
        site.Brush.Line(Shapes.Polygon(LinkAt(0.39f, 52), LinkAt(0.61f, 74)), Palette.Oxblood, 9);
    }

    static void QuintalPass(Solid site)
    {
        Nature.Crag(site.Brush, site.At(-3.3f, -2.1f), 270, 150, 7, Granite);
        Nature.Crag(site.Brush, site.At(3.1f, -3.3f), 250, 150, 4, Granite);
        Nature.Worn(site, 2.6f, Palette.Sandstone);
        // The two walls stop at -0.9 and 0.9, leaving 1.8 units for the gate, which is painted
        // after them and covers their inner ends.
        Buildings.Rampart(site, (-3.4f, 0), (-0.9f, 0), 1.9f, Crafts.Ashlar);
        Buildings.Rampart(site, (0.9f, 0), (3.4f, 0), 1.9f, Crafts.Ashlar);
        Buildings.Gate(site with { Unit = 74 }, 1.5f, Crafts.Ashlar, Palette.Oxblood);
        site.Move(3.3f, 0).Flag(4, Palette.Oxblood);
        Nature.Crag(site.Brush, site.At(-4.1f, 1), 130, 90, 2, Granite);
        Nature.Crag(site.Brush, site.At(4.6f, 0.7f), 130, 84, 8, Granite);
    }

    /// <summary>Three walls, one behind the other, each higher than the last: a shout comes back from all of them.</summary>
    static void EchoWall(Solid site)
    {
        // Half is half the wall's width. The tall far wall comes first, and each wall gets its
        // niches before the next is drawn, so a nearer wall can cover the lower part of those
        // behind.
        foreach (var (y, height, half) in new[] { (-3f, 4.3f, 3.2f), (-1, 2.9f, 3.5f), (1, 1.5f, 3.8f) })
        {
            var wall = site.Move(0, y);
            wall.Block(half * 2, 0.7f, height, Granite.Mix(Palette.Marble, 0.25f));
            for (var niche = -2; niche <= 2; niche++)
            {
                // Places a niche on the near face, at 0.35, half of the depth of 0.7. With half
                // 3.2 the outer niches are centred at 2.37 and end at 2.63, inside the wall.
                SKPoint At(float x, float z) => wall.At(niche * half * 0.37f + x, 0.35f, height * 0.5f + z);
                wall.Brush.Fill(Shapes.Polygon(At(-0.26f, -0.5f), At(-0.26f, 0.2f), At(-0.13f, 0.44f), At(0.13f, 0.44f), At(0.26f, 0.2f), At(0.26f, -0.5f)),
                    Palette.UmberLight.Mix(Palette.Iron, 0.25f));
            }
        }
        SKPoint horn = site.At(-0.4f, 3.2f);
        Crafts.Beam(site.Brush, horn, new(horn.X, horn.Y - 52), 9);
        site.Brush.Form(Palette.Bronze, Shapes.Curve([
            new(horn.X + 62, horn.Y - 30), new(horn.X + 8, horn.Y - 38), new(horn.X - 34, horn.Y - 76),
            new(horn.X - 62, horn.Y - 62), new(horn.X - 56, horn.Y - 30), new(horn.X - 10, horn.Y - 20),
        ], true));
        site.Brush.Fill(Shapes.Oval(horn.X - 58, horn.Y - 46, 8, 18), Palette.UmberLight);
    }

    static void CloudQuarry(Solid site)
    {
        Nature.Crag(site.Brush, site.At(-3.6f, -2.6f), 250, 150, 3, Granite);
        Nature.Crag(site.Brush, site.At(1.6f, -4.6f), 250, 150, 8, Granite);
        // Counts down so that the farthest and highest step is painted first. Terrace 4 is 2.98
        // high at y -3.38, terrace 0 only 0.1 high at y -0.5. The spacing equals the block depth
        // of 0.72, so the steps touch.
        for (var terrace = 4; terrace >= 0; terrace--)
        {
            var away = 0.2f + terrace * 0.72f;
            site.Move(0.3f, -away - 0.3f).Block(4.6f, 0.72f, 0.1f + terrace * 0.72f, terrace % 2 == 0 ? Marble : Palette.MarbleShade);
            site.Move(-away - 0.3f, 0.6f).Block(0.72f, 3.4f, 0.1f + terrace * 0.72f, terrace % 2 == 0 ? Marble : Palette.MarbleShade);
        }
        foreach (var (x, y, size) in new[] { (0.2f, 1, 0.9f), (1.5f, 0.7f, 0.8f), (0.9f, 2.3f, 0.8f) })
            site.Move(x, y).Block(size * 1.5f, size, size * 0.8f, Marble);
        Landmarks.Hoist(site.Brush, site.At(2.5f, 1.6f));
        foreach (var (x, y, size) in new[] { (-180f, -216f, 170f), (60, -262, 200), (220, -196, 140) })
            foreach (var (dx, dy, part) in new[] { (-0.34f, 0.05f, 0.6f), (0, -0.05f, 0.9f), (0.36f, 0.06f, 0.55f) })
                site.Brush.Soft(new(site.Origin.X + x + dx * size, site.Origin.Y + y + dy * size),
                    size * part, size * part * 0.4f, Palette.Marble.Tone(0.6f), 0.9f);
    }

    static void EaglesTable(Solid site)
    {
        foreach (var (x, y, size) in new[] { (-2.8f, -1.2f, 120f), (2.4f, -2.6f, 110) })
            Nature.Crag(site.Brush, site.At(x, y), size, size * 0.8f, (int)size, Granite);
        site.Drum(3, 2, Granite);
        foreach (var stratum in new[] { 0.6f, 1.3f })
        {
            SKPoint middle = site.At(0, 0, stratum);
            // Traces the near half of an ellipse from left to right. Its 165 and 82 are pixels and
            // do not follow the drum's radius of 3, so resizing the rock means changing them too.
            SKPoint Rim(int i) => new(middle.X - MathF.Cos(i * MathF.PI / 12) * 165, middle.Y + MathF.Sin(i * MathF.PI / 12) * 82);
            site.Brush.Line(Shapes.Curve([.. Enumerable.Range(0, 13).Select(Rim)]), Brush.Dim(Granite, 0.3f), 6);
        }
        var top = site.Move(0, 0, 2);
        top.Drum(2.1f, 0.3f, Crafts.Ashlar);
        top.Move(0, 0, 0.3f).Block(1.1f, 1.1f, 0.9f, Marble);
        SKPoint perch = top.At(0, 0, 1.3f);
        SKPoint At(float x, float y) => new(perch.X + x, perch.Y - y);
        // One outline serves both wings, with side as the mirror. They come before the body, which
        // covers the place where they meet.
        foreach (var side in new[] { -1, 1 })
            site.Brush.Form(side < 0 ? Palette.Bronze : Palette.Bronze.Mix(Palette.BronzeShade, 0.4f),
                Shapes.Polygon(At(0, 78), At(side * 46, 116), At(side * 138, 142), At(side * 122, 108), At(side * 128, 88),
                    At(side * 98, 78), At(side * 96, 54), At(side * 62, 54), At(side * 54, 30), At(side * 14, 26)));
        site.Brush.Form(Palette.BronzeLight, Shapes.Curve([At(-17, 4), At(-21, 60), At(-8, 100), At(8, 100), At(21, 60), At(17, 4)], true),
            Shapes.Oval(At(0, 110).X, At(0, 110).Y, 14, 15));
        site.Brush.Face(Palette.Wheat, At(-10, 112), At(-30, 102), At(-10, 100));
        Nature.Crag(site.Brush, site.At(-3.6f, 1.8f), 70, 56, 3, Granite);
        Nature.Crag(site.Brush, site.At(3.7f, 1), 80, 60, 9, Granite);
    }
}
