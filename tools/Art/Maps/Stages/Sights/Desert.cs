/*
 * Paints eight desert scenes, each a private method that takes a Solid and is reached through the
 * All array. A scene fixes a few anchor points, often wraps them in a small local At function with
 * its own scale, and then lays flat fills, lines and blocks on top of one another. Rocks, dunes
 * and the arch get their roundness from layers: a full outline first, then lighter or darker
 * patches that reuse points of that outline. Because later paint covers earlier paint, steps run
 * from far to near and from large to small. MirageFort also changes state on the shared brush and
 * has to put it back.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the Dry March are known by.</summary>
public static class Desert
{
    /// <summary>
    /// Used by SandGate alone, for the shaded side of its dunes. Like the colours below, it is
    /// worked out once at class initialisation.
    /// </summary>
    static readonly Climate Sands = Region.Named("desert").Climate;
    static readonly SKColor Dune = Palette.Wheat.Mix(Palette.Sandstone, 0.55f),
        Redrock = Palette.Terracotta.Mix(Palette.Sandstone, 0.4f), Clay = Palette.Sandstone.Mix(Palette.Parchment, 0.4f);

    /// <summary>
    /// Minaret is missing because it takes a colour as well, so it does not match
    /// Action&lt;Solid&gt;; NoonPalace calls it directly.
    /// </summary>
    public static readonly Action<Solid>[] All = [LastCistern, CamelTeeth, BoneRoad, MirageFort, RedArch, ScorpionWells, SandGate, NoonPalace];

    static void LastCistern(Solid site)
    {
        var brush = site.Brush;
        Flora.Palm(brush, site.At(-3.4f, -2.2f), 230, 2);
        site.Block(6, 5, 0.5f, Clay);
        // Three rectangles at one height, painted from the largest to the smallest so that each
        // leaves a rim of the one before. In the reverse order the widest would hide the others.
        foreach (var (reach, colour) in new[] { (1f, Brush.Dim(Clay, 0.3f)), (0.84f, Brush.Dim(Clay, 0.12f)), (0.7f, Palette.AegeanDeep) })
            brush.Face(colour, site.At(-2.6f * reach, 2.1f * reach, 0.5f), site.At(2.6f * reach, 2.1f * reach, 0.5f),
                site.At(2.6f * reach, -2.1f * reach, 0.5f), site.At(-2.6f * reach, -2.1f * reach, 0.5f));
        // The dark basin reaches 0.7 * 2.6 = 1.82 by 0.7 * 2.1 = 1.47. The water matches it at the
        // front and sides but stops at y = -1.1 at the back, leaving a dark strip there that reads
        // as depth.
        brush.Face(Palette.Aegean, site.At(-1.8f, 1.46f, 0.44f), site.At(1.8f, 1.46f, 0.44f), site.At(1.8f, -1.1f, 0.44f), site.At(-1.8f, -1.1f, 0.44f));
        foreach (var x in new[] { -0.8f, 0.4f, 1 }) brush.Fill(Shapes.Oval(site.At(x, x * 0.5f).X, site.At(x, x * 0.5f, 0.5f).Y, 26, 3), Palette.Sky, 0.6f);
        var kiosk = site.Move(-1.6f, -1.5f, 0.5f);
        // Posts go from the far corner to the near one. They are 1.6 high, so the slab starts at
        // 1.6, and with its 0.24 thickness the dome's drum starts at 1.84.
        foreach (var (x, y) in new[] { (-0.7f, -0.7f), (0.7f, -0.7f), (-0.7f, 0.7f), (0.7f, 0.7f) }) kiosk.Move(x, y).Block(0.24f, 0.24f, 1.6f, Palette.Marble);
        kiosk.Move(0, 0, 1.6f).Block(1.9f, 1.9f, 0.24f, Clay);
        kiosk.Move(0, 0, 1.84f).Drum(0.72f, 0.2f, Clay, Palette.Aegean);
        Flora.Palm(brush, site.At(3.8f, -1.4f), 200, 6);
        foreach (var x in new[] { -1.2f, -0.6f, 0 }) Crafts.Jar(brush, site.At(x, 3.1f), 44, Palette.Terracotta);
    }

    static void CamelTeeth(Solid site)
    {
        foreach (var (x, y, rise) in new[]
        {
            (-2.9f, -2.2f, 190f), (-0.9f, -3, 236), (1.3f, -2.8f, 222), (3.2f, -1.8f, 180), (-3.4f, 0.4f, 120), (3.6f, 0.8f, 110),
        })
        {
            var foot = site.At(x, y);
            // One unit of side is 0.24 of the rock's height and one unit of up is the full height,
            // so a single outline serves tall and low rocks alike. With rise 190 the peak At(0.1f,
            // 1) is 4.56 right and 190 up.
            SKPoint At(float side, float up) => new(foot.X + side * rise * 0.24f, foot.Y - up * rise);
            site.Brush.Shadow(foot.X, foot.Y, rise * 0.9f, rise * 0.24f);
            site.Brush.Fill(Shapes.Curve([
                At(-1, 0), At(-0.92f, 0.5f), At(-0.5f, 0.86f), At(0.1f, 1), At(0.7f, 0.76f), At(0.98f, 0.4f), At(1, 0), At(0, -0.07f),
            ], true), Brush.Lit(Redrock, 0.25f));
            // Follows the body's outline from the peak down the right edge, then cuts back through
            // the middle. If the points it shares with the body change, change them here too, or
            // the shadow will leave the silhouette.
            site.Brush.Fill(Shapes.Curve([At(0.1f, 1), At(0.7f, 0.76f), At(0.98f, 0.4f), At(1, 0), At(0.3f, -0.05f), At(0.4f, 0.4f), At(0.1f, 0.7f)], true),
                Brush.Dim(Redrock, 0.35f));
            foreach (var band in new[] { 0.24f, 0.5f })
                site.Brush.Line(Shapes.Curve([At(-0.82f, band), At(0, band - 0.05f), At(0.8f, band)]), Brush.Dim(Redrock, 0.3f), 5, 0.6f);
        }
        Buildings.Tent(site.Move(-1.4f, 0.5f) with { Unit = 62 }, 1.2f, Palette.Oxblood);
        Buildings.Tent(site.Move(1.2f, 1.1f) with { Unit = 62 }, 1.2f, Palette.Parchment);
        Nature.Fire(site.Brush, site.At(-0.4f, 2.4f), 30);
    }

    static void BoneRoad(Solid site)
    {
        var brush = site.Brush;
        var bone = Palette.Marble.Mix(Palette.Sandstone, 0.2f);
        brush.Line(Shapes.Curve([site.At(0, -4.6f), site.At(0.2f, -1), site.At(-0.2f, 2), site.At(0.2f, 4.6f)]), Palette.Parchment, 66, 0.85f);
        // Counts down so that the far ribs are painted first: rib 6 lies at 2.2 - 5.7 = -3.5 and
        // rib 0 at 2.2. Size peaks at 1 for rib 3 and falls to 0.7 at both ends.
        for (var rib = 6; rib >= 0; rib--)
        {
            var along = 2.2f - rib * 0.95f;
            var size = 1 - MathF.Abs(rib - 3) * 0.1f;
            SKPoint At(float x, float z) => site.At(x * size, along, z * size);
            foreach (var side in new[] { -1f, 1 })
            {
                SKPoint[] arc = [At(side * 1.5f, 0), At(side * 1.9f, 1.4f), At(side * 1.5f, 2.7f), At(side * 0.2f, 3.5f)];
                // A wide dark stroke goes down first, then a narrower one shifted 3 left and 2 up,
                // which leaves a dark edge along the lower right. The knob painted after both
                // sides sits between the upper ends of the two arcs.
                brush.Line(Shapes.Curve(arc), Brush.Dim(bone, 0.42f), 19 * size);
                brush.Line(Shapes.Curve([.. arc.Select(at => new SKPoint(at.X - 3, at.Y - 2))]), side < 0 ? Brush.Lit(bone, 0.3f) : bone, 13 * size);
            }
            brush.Form(bone, Shapes.Blob(At(0, 3.5f).X, At(0, 3.5f).Y, 17 * size, 13 * size, rib));
        }
        SKPoint skull = site.At(1, 4.4f);
        // Canvas offsets with y turned upwards, so the skull keeps its size whatever the site's
        // unit is.
        SKPoint Skull(float x, float y) => new(skull.X + x, skull.Y - y);
        brush.Shadow(skull.X, skull.Y, 170, 50);
        brush.Form(bone, Shapes.Curve([Skull(-94, 10), Skull(-40, 58), Skull(20, 88), Skull(70, 66), Skull(72, 20), Skull(20, 2), Skull(-70, -6)], true));
        brush.Fill(Shapes.Oval(Skull(10, 52).X, Skull(10, 52).Y, 16, 14), Palette.UmberLight);
        brush.Fill(Shapes.Oval(Skull(-66, 18).X, Skull(-66, 18).Y, 6, 5), Palette.UmberLight);
    }

    /// <summary>A fort that stands in the air: pale, and mirrored in water that is not there.</summary>
    static void MirageFort(Solid site)
    {
        var brush = site.Brush;
        brush.Soft(site.At(0.8f, 0.8f), 600, 240, Palette.Sky, 0.95f);
        // Veil is state on the brush that the fort and its towers are drawn with, so it must be
        // set before Town.Fort and cleared after it. Left at 0.42 it would still be set for the
        // shimmer below and for whatever uses the brush next.
        brush.Veil = 0.42f;
        Town.Fort(site, 2.9f, 1.4f, 8, Clay, Palette.Terracotta, heart =>
        {
            Buildings.Tower(heart.Move(-0.5f, -0.4f), 1.6f, 2.6f, Clay, Palette.Terracotta);
            Buildings.Tower(heart.Move(0.9f, 0.2f), 1, 1.9f, Clay, Palette.Terracotta);
        });
        brush.Veil = 0;
        for (var shimmer = 0; shimmer < 15; shimmer++)
        {
            // The second hash argument gives each streak separate values for x, y and width. A
            // hash of 0.5 puts x at 0, and y is added to the origin, so the streaks fall below the
            // fort for positive hashes.
            var x = (Noise.Hash(shimmer, 1) - 0.5f) * 330;
            var y = Noise.Hash(shimmer, 2) * 150;
            brush.Fill(Shapes.Oval(site.Origin.X + x, site.Origin.Y + y, 44 + Noise.Hash(shimmer, 3) * 70, 3.4f), Palette.Marble, 0.66f);
        }
    }

    static void RedArch(Solid site)
    {
        var brush = site.Brush;
        var foot = site.At(0, 0);
        // The arch is drawn in canvas offsets from the foot, with y upwards. The first outline
        // runs up the outside and back along the inside; the lit flank, dark underside and dim
        // right leg that follow reuse its points so that their edges meet.
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X, foot.Y + 10, 560, 150);
        brush.Fill(Shapes.Curve([
            At(-230, -20), At(-216, 120), At(-150, 236), At(-20, 292), At(120, 262), At(206, 150), At(226, -16),
            At(120, -34), At(112, 70), At(58, 150), At(-24, 168), At(-92, 120), At(-118, 30), At(-124, -32),
        ], true), Redrock);
        brush.Fill(Shapes.Curve([
            At(-230, -20), At(-216, 120), At(-150, 236), At(-20, 292), At(60, 284), At(-60, 232), At(-142, 150), At(-164, 40), At(-176, -30),
        ], true), Brush.Lit(Redrock, 0.32f));
        brush.Fill(Shapes.Curve([
            At(-118, 30), At(-92, 120), At(-24, 168), At(58, 150), At(112, 70), At(120, -34), At(88, -28), At(70, 66), At(10, 128), At(-60, 112), At(-98, 40),
        ], true), Brush.Dim(Redrock, 0.5f));
        brush.Fill(Shapes.Curve([At(120, 262), At(206, 150), At(226, -16), At(176, -26), At(164, 120), At(84, 240)], true), Brush.Dim(Redrock, 0.3f));
        // The strata lean inwards with the legs as they rise: on the left, band 40 starts at
        // -201.6 and band 150 at -184. The right leg mirrors this in a darker tone.
        foreach (var band in new[] { 40f, 96, 150 })
        {
            brush.Line(Shapes.Curve([At(-208 + band * 0.16f, band), At(-176 + band * 0.2f, band - 8), At(-132 + band * 0.2f, band)]),
                Brush.Dim(Redrock, 0.28f), 5, 0.7f);
            brush.Line(Shapes.Curve([At(126 - band * 0.2f, band), At(170, band - 8), At(206 - band * 0.18f, band)]), Brush.Dim(Redrock, 0.5f), 5, 0.7f);
        }
        Nature.Crag(brush, At(-250, -26), 80, 60, 4, Redrock);
        Nature.Crag(brush, At(244, -30), 66, 54, 7, Redrock);
        // Builds a Solid straight from a canvas point with a unit of 56, so the tent stays in step
        // with the arch, which is also drawn in canvas units.
        Buildings.Tent(new(brush, At(0, -12), 56), 1.3f, Palette.Parchment);
    }

    static void ScorpionWells(Solid site)
    {
        var brush = site.Brush;
        Nature.Worn(site, 4.2f, Palette.Parchment);
        Flora.Palm(brush, site.At(-2.8f, -2.8f), 240, 9);
        Crafts.Well(site.Move(-2.7f, 0) with { Unit = 78 });
        Crafts.Well(site.Move(2.4f, -2.6f) with { Unit = 78 });
        site.Move(0.5f, 0.5f).Drum(1.7f, 0.5f, Clay);
        SKPoint rock = site.At(0.5f, 0.5f, 0.7f);
        SKPoint At(float x, float y) => new(rock.X + x, rock.Y - y);
        var shell = Palette.BronzeShade.Mix(Palette.Umber, 0.25f);
        // Legs and claws are drawn before the body so that its ovals cover their roots. Side is 1
        // or -1 and bends the same curve up or down.
        for (var leg = 0; leg < 4; leg++)
            foreach (var side in new[] { -1, 1 })
                brush.Line(Shapes.Curve([At(-26 + leg * 17, 6), At(-30 + leg * 19, 6 + side * 24), At(-40 + leg * 22, side * 36 - 6)]), Palette.UmberLight, 6);
        foreach (var side in new[] { -1, 1 })
        {
            brush.Line(Shapes.Curve([At(-40, 8), At(-70, 8 + side * 24), At(-96, 10 + side * 20)]), shell, 10);
            brush.Form(shell, Shapes.Curve([
                At(-92, 10 + side * 8), At(-104, 10 + side * 30), At(-134, 14 + side * 24), At(-112, 12 + side * 16), At(-134, 12 + side * 8),
            ], true));
        }
        // Runs from the tail tip to the head, so each segment overlaps the one before it. The
        // first oval, at (96, 126), is where the sting below joins on.
        foreach (var (x, y, size) in new[]
        {
            (96f, 126f, 11f), (112, 102, 13), (110, 74, 14), (96, 48, 16), (76, 28, 18), (46, 14, 22), (14, 10, 28), (-24, 10, 30),
        })
            brush.Form(shell, Shapes.Oval(At(x, y).X, At(x, y).Y, size, size * 0.82f));
        brush.Form(Palette.Terracotta, Shapes.Curve([At(104, 130), At(92, 146), At(56, 142), At(78, 134), At(88, 122)], true));
    }

    static void SandGate(Solid site)
    {
        var brush = site.Brush;
        foreach (var x in new[] { -2.2f, 2.2f })
        {
            site.Move(x, 0).Block(1.7f, 1.7f, 4, Clay);
            site.Move(x, 0, 4).Block(2, 2, 0.4f, Palette.Terracotta.Mix(Palette.Sandstone, 0.3f));
            // The tiles lie on the front face, 0.85 being half the tower's depth of 1.7. Changing
            // the tower's size means changing this too, or the tiles will float or sink.
            foreach (var z in new[] { 1.5f, 2.6f })
                brush.Face(Palette.Aegean, site.At(x - 0.5f, 0.85f, z), site.At(x + 0.5f, 0.85f, z),
                    site.At(x + 0.5f, 0.85f, z + 0.5f), site.At(x - 0.5f, 0.85f, z + 0.5f));
        }
        // The towers' inner faces are at 2.2 - 0.85 = 1.35 from the middle, and this lintel
        // reaches 1.4, so it overlaps each by 0.05 and shows no gap.
        site.Move(0, 0, 2.9f).Block(2.8f, 1.2f, 0.9f, Clay);
        // The dunes come last because they bury the feet of the gate. Side is measured in half
        // widths, so width 270 puts At(1, 0) 135 to the right, and a negative up dips below the
        // foot.
        foreach (var (x, y, width, rise) in new[] { (-2.9f, 0.9f, 270f, 104f), (2.9f, 1.1f, 300, 96), (0.1f, 2.5f, 340, 58) })
        {
            var foot = site.At(x, y);
            SKPoint At(float side, float up) => new(foot.X + side * width / 2, foot.Y - up * rise);
            brush.Fill(Shapes.Curve([
                At(-1, -0.1f), At(-0.6f, 0.16f), At(-0.14f, 0.86f), At(0.06f, 0.98f), At(0.3f, 0.72f),
                At(0.66f, 0.2f), At(1, -0.1f), At(0.4f, -0.34f), At(-0.4f, -0.34f),
            ], true), Brush.Lit(Dune, 0.25f));
            brush.Fill(Shapes.Curve([
                At(0.06f, 0.98f), At(0.3f, 0.72f), At(0.66f, 0.2f), At(1, -0.1f), At(0.5f, -0.32f), At(0.16f, -0.2f), At(0.2f, 0.4f),
            ], true), Dune.Mix(Sands.Rock, 0.3f));
        }
    }

    static void NoonPalace(Solid site)
    {
        var gold = Palette.Wheat.Mix(Palette.Bronze, 0.3f);
        site.Block(6.2f, 5.4f, 0.5f, Clay);
        // Three minarets are painted before the hall and the fourth after it, at the end: that one
        // stands at the near corner and has to cover the hall rather than be covered.
        foreach (var (x, y) in new[] { (-2.5f, -2.1f), (2.5f, -2.1f), (-2.5f, 2.1f) }) Minaret(site.Move(x, y, 0.5f), gold);
        var hall = site.Move(0, 0, 0.5f);
        hall.Block(3.8f, 3.2f, 1.8f, Palette.Marble);
        for (var arch = 0; arch < 4; arch++)
        {
            // The arches are flat shapes on the hall's front face, 1.6 being half of its depth of
            // 3.2. Their centres run from -1.4 to about 1.39, which keeps them within the wall's
            // half width of 1.9.
            SKPoint At(float x, float z) => hall.At(-1.4f + arch * 0.93f + x, 1.6f, z);
            site.Brush.Fill(Shapes.Polygon(At(-0.26f, 0), At(-0.26f, 0.9f), At(0, 1.35f), At(0.26f, 0.9f), At(0.26f, 0)), Palette.Aegean);
        }
        hall.Move(0, 0, 1.8f).Drum(1.5f, 0.6f, Palette.Marble, gold);
        Crafts.Beam(site.Brush, hall.At(0, 0, 4), hall.At(0, 0, 4.7f), 7);
        Minaret(site.Move(2.5f, 2.1f, 0.5f), gold);
    }

    /// <summary>
    /// Takes the gold from NoonPalace so that its top matches the colour passed to the hall's drum.
    /// The drum starts at 2.4, the height of the shaft under it.
    /// </summary>
    static void Minaret(Solid site, SKColor gold)
    {
        site.Block(0.8f, 0.8f, 2.4f, Palette.Marble);
        site.Move(0, 0, 2.4f).Drum(0.42f, 0.2f, Palette.Marble, gold);
    }
}
