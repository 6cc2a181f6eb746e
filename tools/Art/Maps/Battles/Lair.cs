/*
 * Paints the den of each region's beast and lists the dens, with the hour they are shown in, as
 * seats. A painter receives the site to draw on and a collection of lights; the brush paints at
 * once, from back to front, while eyes and glows are added to the lights. Most places are given in
 * site units around the origin through a local At, whose y points up. Cave, Eyes and Bones are the
 * parts the dens share, and each den adds its own details over or around them.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>Where the regions' beasts live. Something looks out of every one of them.</summary>
public static class Lair
{
    static readonly SKColor Bone = Palette.Marble.Mix(Palette.Sandstone, 0.2f),
        Basalt = Palette.UmberLight.Mix(Palette.Iron, 0.3f), Ice = Palette.Sky.Mix(Palette.AegeanLight, 0.4f);

    const float Size = 9;

    /// <summary>
    /// A seat ties a region's name to an hour, a painter and a size. The painters are only referred
    /// to here and run when a seat is drawn, so they must keep the same two parameters.
    /// </summary>
    public static readonly Seat[] All =
    [
        new("coast", Hour.Rain, LampEater, Size), new("plain", Hour.Night, OldFurrow, Size),
        new("forest", Hour.Night, GrandfatherBramble, Size), new("mountains", Hour.Snowfall, TollKeeper, Size),
        new("desert", Hour.Sandstorm, FatherNoon, Size), new("marsh", Hour.Night, MotherReedsSon, Size),
        new("snow", Hour.Snowfall, PaleBear, Size), new("volcano", Hour.Ashfall, Ferro, Size),
    ];

    /// <summary>A hill of rock with a mouth in it, and two eyes in the mouth.</summary>
    static void Cave(Solid site, Lights lights, SKColor rock, SKColor eyes, int shape)
    {
        var brush = site.Brush;
        var unit = site.Unit;
        // Turns site units into canvas pixels. The canvas counts y downwards, so y is subtracted:
        // with a unit of 40, At(0, 1) lies 40 pixels above the origin.
        SKPoint At(float x, float y) => new(site.Origin.X + x * unit, site.Origin.Y - y * unit);
        // The list is in painting order: the crags beside the middle cover the outer ones, the
        // middle covers those, and the two low ones at the ends come last. Hashes of x and shape
        // vary place and height, so the shape number gives each cave its own outline, the same on
        // every run.
        foreach (var (x, y, rise, half) in new[]
        {
            (-6.4f, 0.3f, 2.8f, 2.6f), (6.6f, 0.3f, 3.1f, 2.8f), (-3.4f, 0.1f, 4.1f, 3.2f), (3.6f, 0.1f, 4.3f, 3.2f),
            (0.1f, 0, 4.7f, 3.9f), (-8.4f, -0.2f, 1.4f, 1.5f), (8.7f, -0.2f, 1.6f, 1.7f),
        })
            Nature.Crag(brush, At(x + (Noise.Hash(shape, (int)x) - 0.5f) * 1.4f, y),
                rise * unit * (0.62f + Noise.Hash((int)x, shape) * 0.42f), half * unit, (int)(x * 7) + shape, rock);
        // This crag has no random part, so there is rock of a known size behind the mouth: 3.9
        // units of rise against the 2.85 that the widest mouth reaches.
        Nature.Crag(brush, At(0.1f, 0), 3.9f * unit, 3.3f * unit, shape, rock);
        // The floor stays at -0.34 for every size while the sides and the arch shrink. The three
        // fills thus share one threshold and grow darker inwards, which gives depth.
        SKPath Mouth(float size) => Shapes.Curve([
            At(-2.1f * size, -0.34f), At(-2 * size, 0.9f * size), At(-1.1f * size, 2.1f * size), At(0.1f, 2.5f * size),
            At(1.3f * size, 1.9f * size), At(2 * size, 0.8f * size), At(2.1f * size, -0.34f),
        ], true);
        brush.Fill(Mouth(1.14f), Brush.Dim(rock, 0.55f));
        brush.Fill(Mouth(1), Palette.Umber);
        brush.Fill(Mouth(0.7f), Palette.Umber.Tone(-0.4f));
        foreach (var x in new[] { -1.5f, -0.8f, 0.2f, 1, 1.6f })
        {
            // The parabola follows the arch, so the hanging points start near its edge: 2.64 at x
            // = 0.2 but 1.72 at x = -1.5. They are drawn over the dark fills, which would
            // otherwise hide them.
            var rim = 2.66f - x * x * 0.42f;
            brush.Face(Brush.Dim(rock, 0.45f), At(x - 0.24f, rim), At(x + 0.24f, rim), At(x, rim - 0.9f));
        }
        Eyes(lights, At(0, 1), unit, eyes);
    }

    static void Eyes(Lights lights, SKPoint middle, float unit, SKColor colour)
    {
        // The eyes go into the lights and not onto the brush; their spacing and size scale with
        // the unit.
        foreach (var side in new[] { -0.34f, 0.34f }) lights.Add(new(middle.X + side * unit, middle.Y), unit * 0.12f, colour);
    }

    /// <summary>What is left of earlier guests.</summary>
    static void Bones(Solid site, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
        {
            // Here y is added, so a positive place lies below the origin, towards the viewer. This
            // is the opposite of At in the dens: 0.7 means 0.7 units in front.
            var at = new SKPoint(site.Origin.X + x * site.Unit, site.Origin.Y + y * site.Unit);
            // This At takes pixels, not units, so a heap keeps its size whatever the unit of the
            // site.
            SKPoint At(float side, float rise) => new(at.X + side, at.Y - rise);
            site.Brush.Shadow(at.X, at.Y, 150, 30);
            foreach (var (from, to) in new[] { (At(-66, 4), At(-14, 17)), (At(16, 2), At(74, 14)) })
            {
                site.Brush.Line(Shapes.Polygon(from, to), Bone, 8);
                foreach (var end in new[] { from, to }) site.Brush.Fill(Shapes.Oval(end.X, end.Y, 8, 7), Bone);
            }
            // The horns are one line from tip to tip, drawn before the skull so that the skull
            // covers the middle of it.
            site.Brush.Line(Shapes.Curve([At(-46, 66), At(-34, 44), At(0, 40), At(34, 44), At(46, 66)]), Bone, 9);
            site.Brush.Form(Bone, Shapes.Curve([At(-24, 46), At(0, 52), At(24, 46), At(18, 20), At(11, -2), At(-11, -2), At(-18, 20)], true));
            foreach (var eye in new[] { -11f, 11 }) site.Brush.Fill(Shapes.Oval(at.X + eye, at.Y - 31, 6, 7), Palette.Umber);
        }
    }

    static void LampEater(Solid site, Lights lights)
    {
        Cave(site, lights, Palette.Sandstone.Mix(Palette.Iron, 0.45f), Palette.Wheat, 3);
        Bones(site, (-3.4f, 0.7f));
        foreach (var (x, y, height, lean) in new[]
        {
            (-5.6f, 0.6f, 2.2f, 0.2f), (-4.2f, 0.9f, 1.6f, -0.16f), (3.1f, 0.8f, 1.8f, 0.3f), (4.6f, 0.6f, 2.4f, -0.1f), (6.2f, 0.9f, 1.5f, 0.2f),
        })
        {
            // As in Bones, y counts downwards here, so the lanterns stand in front of the cave.
            var foot = new SKPoint(site.Origin.X + x * site.Unit, site.Origin.Y + y * site.Unit);
            Crafts.Lantern(site.Brush, foot, height * site.Unit, Palette.BronzeLight, lean);
            // The glow is worked out apart from the lantern, from the same height and lean, and
            // has to match where the lamp hangs. A height of 2.2 with a lean of 0.2 puts it 0.81
            // units to the right and 1.83 up.
            lights.Add(new(foot.X + height * site.Unit * (lean + 0.17f), foot.Y - height * site.Unit * 0.83f), 8);
        }
    }

    /// <summary>A burrow at the end of a furrow that no plough has made.</summary>
    static void OldFurrow(Solid site, Lights lights)
    {
        var earth = Palette.Sandstone.Mix(Palette.UmberLight, 0.5f);
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        // The furrow comes before the mound, which then covers its upper end, so that it seems to
        // run out from under the earth.
        site.Brush.Fill(Shapes.Curve([At(-1.6f, 0.3f), At(-3, -1.6f), At(-7.4f, -3.4f), At(-1.6f, -3.6f), At(0.8f, -1.5f), At(1.7f, 0.3f)], true),
            Brush.Dim(earth, 0.2f), 0.85f);
        foreach (var x in new[] { -0.9f, -0.1f, 0.7f })
            site.Brush.Line(Shapes.Curve([At(x, 0.1f), At(x * 1.4f - 1.2f, -1.6f), At(x * 3 - 4.2f, -3.4f)]), Brush.Lit(earth, 0.2f), 12, 0.7f);
        site.Brush.Form(earth,
            Shapes.Curve([At(-7.6f, -0.1f), At(-4.6f, 1.5f), At(-1.4f, 3.5f), At(1.8f, 3.4f), At(4.8f, 1.7f), At(8, -0.1f), At(0, -0.5f)], true));
        // The snow lies on the mound before the clods are scattered, so clods stick out of it.
        if (site.Brush.Snow)
            site.Brush.Form(Brush.Fallen, Shapes.Curve([
                At(-5.2f, 1.3f), At(-4.2f, 1.9f), At(-1.4f, 3.6f), At(1.8f, 3.5f), At(4.6f, 2), At(5.6f, 1.4f),
                At(3.4f, 2), At(2, 2.6f), At(0, 2.4f), At(-2, 2.7f), At(-3.2f, 1.8f),
            ], true));
        for (var clod = 0; clod < 46; clod++)
        {
            // Clods spread 7.5 units to either side. Their greatest height falls with the
            // distance, from about 3 in the middle to 0 at the ends, which keeps them on the slope
            // of the mound.
            var x = (Noise.Hash(clod, 1) - 0.5f) * 15;
            site.Brush.Form(earth.Mix(Palette.Sandstone, Noise.Hash(clod, 2) * 0.3f),
                Shapes.Blob(At(x, 0).X, At(0, Noise.Hash(clod, 3) * (3 - MathF.Abs(x) * 0.4f) - 0.2f).Y,
                    site.Unit * (0.2f + Noise.Hash(clod, 4) * 0.3f), site.Unit * 0.24f, clod, 0.2f, 7));
        }
        // The opening is filled after the clods, so none of them lies across the dark.
        site.Brush.Fill(Shapes.Curve([At(-1.9f, -0.3f), At(-1.7f, 1.1f), At(-0.6f, 2), At(0.7f, 1.9f), At(1.8f, 1), At(1.9f, -0.3f)], true), Palette.Umber);
        Eyes(lights, At(0, 0.9f), site.Unit, Palette.Terracotta.Mix(Palette.Wheat, 0.4f));
        Bones(site, (3.8f, 0.6f), (-4.4f, 0.4f));
        foreach (var (x, lean) in new[] { (5.8f, 0.5f), (6.6f, -0.3f), (-6.4f, 0.4f) })
            Crafts.Beam(site.Brush, At(x, -0.4f), At(x + lean, 1), site.Unit * 0.13f);
    }

    /// <summary>Roots and thorns thick as masts, grown into a gate.</summary>
    static void GrandfatherBramble(Solid site, Lights lights)
    {
        var bark = Palette.UmberLight.Mix(Palette.Sandstone, 0.18f);
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        foreach (var (x, size) in new[] { (-7f, 4.6f), (7.2f, 4.8f), (-4.2f, 5.2f), (4.4f, 5.4f) })
            Flora.Oak(site.Brush, At(x, 0.2f), site.Unit * size, (int)(x * 3));
        site.Brush.Fill(Shapes.Curve([At(-2.6f, -0.3f), At(-2.3f, 1.8f), At(0, 3.4f), At(2.3f, 1.8f), At(2.6f, -0.3f)], true), Palette.Umber);
        for (var bough = 0; bough < 13; bough++)
        {
            // Gives -1 for even boughs and 1 for odd ones, so they spring from the left and the
            // right in turn.
            var side = bough % 2 * 2 - 1;
            // Grows from 1 to 2.02 over the thirteen boughs, so later ones arch wider and higher
            // and the gate gets its thickness.
            var reach = 1 + bough * 0.085f;
            SKPoint[] arc =
            [
                At(side * 3.4f * reach, -0.3f), At(side * 3 * reach, 1.7f * reach), At(side * 1.2f, 3 * reach),
                At(-side * 1.5f, 3.1f * reach - 0.5f), At(-side * 2.6f * reach, 1.5f),
            ];
            // A wide dark stroke goes under a narrower, lighter one moved 3 left and 4 up, which
            // makes the bough look round and lit from the upper left.
            site.Brush.Line(Shapes.Curve(arc), Brush.Dim(bark, 0.4f), site.Unit * 0.42f);
            site.Brush.Line(Shapes.Curve([.. arc.Select(at => new SKPoint(at.X - 3, at.Y - 4))]),
                bough % 3 == 0 ? Brush.Lit(bark, 0.14f) : bark, site.Unit * 0.25f);
            // The range takes points 1 to 3 and leaves out both ends, so snow rests on the upper
            // part of the arch only. The thorns grow from the same three points.
            if (site.Brush.Snow) site.Brush.Line(Shapes.Curve([.. arc[1..4].Select(at => new SKPoint(at.X - 2, at.Y - 12))]), Brush.Fallen, site.Unit * 0.13f);
            for (var thorn = 1; thorn < 4; thorn++)
                site.Brush.Face(Bone.Mix(bark, 0.3f),
                    new(arc[thorn].X - 8, arc[thorn].Y), new(arc[thorn].X + side * 7, arc[thorn].Y - 34), new(arc[thorn].X + 9, arc[thorn].Y));
        }
        Eyes(lights, At(0, 1.2f), site.Unit, Palette.Wheat.Mix(Palette.Olive, 0.4f));
        foreach (var (x, y) in new[] { (-5.2f, -0.4f), (-3.6f, -0.8f), (3.8f, -0.7f), (5.6f, -0.4f) })
            Nature.Fern(site.Brush, At(x, y), site.Unit * 1.5f, (int)(x * 5));
    }

    static void TollKeeper(Solid site, Lights lights)
    {
        Cave(site, lights, Palette.Iron.Mix(Palette.Sandstone, 0.3f), Palette.Wheat, 8);
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        foreach (var x in new[] { -3.2f, 3.2f }) Crafts.Beam(site.Brush, At(x, -0.8f), At(x, 1.4f), site.Unit * 0.36f);
        for (var link = 0; link <= 22; link++)
        {
            var way = link / 22f;
            // The chain hangs between the two posts: half a sine wave is 0 at both ends and 1 in
            // the middle, so link 0 and link 22 are at height 1.1 and link 11 at 0.2. Even and odd
            // links differ in width, as if turned against each other.
            var at = At(-3.2f + way * 6.4f, 1.1f - MathF.Sin(way * MathF.PI) * 0.9f);
            site.Brush.Line(Shapes.Oval(at.X, at.Y, link % 2 == 0 ? 11 : 6, 8), Palette.Iron.Mix(Palette.UmberLight, 0.3f), 5);
        }
        for (var coin = 0; coin < 40; coin++)
            site.Brush.Form(Palette.Wheat, Shapes.Oval(At(4.2f + Noise.Hash(coin, 1) * 2.2f, 0).X, At(0, -0.7f + Noise.Hash(coin, 2) * 0.5f).Y, 8, 5));
        Bones(site, (-4.6f, 0.7f));
    }

    static void FatherNoon(Solid site, Lights lights)
    {
        Cave(site, lights, Palette.Terracotta.Mix(Palette.Sandstone, 0.45f), Palette.Marble, 12);
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        var disc = At(0.1f, 4.3f);
        for (var ray = 0; ray < 16; ray++)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / 16);
            // A ray is a triangle with its base 44 pixels from the centre and its tip at 84. The
            // base corners lie about 45 out, so the disc of 48 painted next hides them. The sizes
            // are pixels and do not follow the unit.
            site.Brush.Face(Palette.Bronze, new(disc.X + cos * 44 - sin * 10, disc.Y + sin * 44 + cos * 10),
                new(disc.X + cos * 84, disc.Y + sin * 84), new(disc.X + cos * 44 + sin * 10, disc.Y + sin * 44 - cos * 10));
        }
        site.Brush.Form(Palette.Wheat, Shapes.Oval(disc.X, disc.Y, 48, 48));
        // Ribs stand in pairs on both sides of the mouth, from 3 to 7.25 units out, and get lower
        // and thinner with the distance.
        for (var rib = 0; rib < 6; rib++)
            foreach (var side in new[] { -1, 1 })
                site.Brush.Line(Shapes.Curve([
                    At(side * (3 + rib * 0.85f), -0.7f), At(side * (3.3f + rib * 0.85f), 0.6f), At(side * (2.8f + rib * 0.85f), 1.9f - rib * 0.17f),
                ]), Bone, 13 - rib);
    }

    static void MotherReedsSon(Solid site, Lights lights)
    {
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        // The pool takes the climate of the marsh by name, so it has that region's own colours and
        // not those of the hour.
        Nature.Pool(site, 7.4f, Region.Named("marsh").Climate, 5);
        // The 34 reeds reach 7.59 units to either side. Since 33 * 0.19 is about one full turn,
        // their height makes a single wave: tallest in the left half, lowest in the right. They
        // are drawn before the nest and stand behind it.
        for (var reed = 0; reed < 34; reed++)
            Flora.Reed(site.Brush, At((reed - 16.5f) * 0.46f, 0.4f), site.Unit * (3 + MathF.Sin(reed * 0.19f) * 1.6f + Noise.Hash(reed, 2)), reed);
        var nest = Palette.BronzeShade.Mix(Palette.OliveShade, 0.45f);
        site.Brush.Form(nest,
            Shapes.Curve([At(-4.8f, -0.4f), At(-3.8f, 1.3f), At(-1.2f, 2.7f), At(1.4f, 2.7f), At(3.9f, 1.3f), At(5, -0.4f), At(0, -0.9f)], true));
        if (site.Brush.Snow)
            site.Brush.Form(Brush.Fallen,
                Shapes.Curve([At(-3.3f, 1.5f), At(-1.2f, 2.8f), At(1.4f, 2.8f), At(3.4f, 1.5f), At(1.6f, 2), At(0, 2.2f), At(-1.4f, 1.9f)], true));
        // The stems come after the nest and its snow, so they break up the smooth outline, and
        // before the opening, which stays clear of them.
        for (var stem = 0; stem < 46; stem++)
        {
            var x = (Noise.Hash(stem, 1) - 0.5f) * 7.6f;
            var y = Noise.Hash(stem, 2) * 1.7f;
            site.Brush.Line(Shapes.Polygon(At(x - 0.8f, y - 0.2f), At(x + 0.7f, y + Noise.Hash(stem, 3) * 0.6f)),
                stem % 2 == 0 ? Brush.Lit(nest, 0.3f) : Brush.Dim(nest, 0.3f), 7);
        }
        site.Brush.Fill(Shapes.Curve([At(-1.7f, -0.5f), At(-1.5f, 0.9f), At(0, 1.7f), At(1.5f, 0.9f), At(1.7f, -0.5f)], true), Palette.Umber);
        Eyes(lights, At(0, 0.7f), site.Unit, Palette.Olive.Mix(Palette.Wheat, 0.5f));
        // These lights are no eyes: they float to the left and right of the nest, at least 4.7
        // units from the middle.
        foreach (var (x, y) in new[] { (-6.4f, 1.2f), (-4.7f, 2.8f), (4.9f, 2.4f), (6.6f, 0.9f), (7.6f, 2.6f), (-8, 2.2f) })
            lights.Add(At(x, y), 7, Palette.AegeanLight.Mix(Palette.Wheat, 0.4f));
    }

    static void PaleBear(Solid site, Lights lights)
    {
        Cave(site, lights, Ice, Palette.Wheat, 17);
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        // Nine icicles, 0.4 apart, hang from an arch that is highest at the fifth, 2.5, and 1.86
        // at both ends. Their tips come down no further than about 1.4, which leaves the eyes at
        // height 1 uncovered.
        for (var icicle = 0; icicle < 9; icicle++)
            site.Brush.Face(Palette.Marble.Tone(0.5f), At(-1.7f + icicle * 0.4f, 2.5f - MathF.Abs(icicle - 4) * 0.16f),
                At(-1.4f + icicle * 0.4f, 2.5f - MathF.Abs(icicle - 4) * 0.16f), At(-1.55f + icicle * 0.4f, 1.4f + Noise.Hash(icicle, 2) * 0.5f));
        Bones(site, (-3.8f, 0.7f), (3.4f, 0.8f), (5.4f, 0.5f));
    }

    static void Ferro(Solid site, Lights lights)
    {
        Cave(site, lights, Basalt, Palette.Wheat, 22);
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        // The stream begins on the floor of the mouth and runs forward to the right. A narrower,
        // brighter shape is laid on it as the hot core, and the three lights follow that core.
        site.Brush.Fill(Shapes.Curve([At(-1.1f, 0.1f), At(0.9f, 0.1f), At(1.5f, -0.6f), At(3.6f, -1.2f), At(0.8f, -1.5f), At(-0.7f, -0.9f)], true),
            Palette.Terracotta);
        site.Brush.Fill(Shapes.Curve([At(-0.6f, 0), At(0.5f, 0), At(1, -0.6f), At(2.4f, -1.1f), At(0.8f, -1.2f), At(-0.2f, -0.8f)], true), Palette.Wheat);
        foreach (var (x, y) in new[] { (0f, 0.1f), (0.7f, -0.7f), (2, -1.1f) }) lights.Add(At(x, y), 12, Palette.Terracotta);
        // Glowing cracks run down the rock from x, y by the given length: the first starts at
        // height 2.6 and ends at 1.1.
        foreach (var (x, y, length) in new[] { (-4.4f, 2.6f, 1.5f), (3.8f, 2.9f, 1.9f), (-6.6f, 1.4f, 1f) })
            site.Brush.Line(Shapes.Curve([At(x, y), At(x + 0.3f, y - length * 0.5f), At(x - 0.1f, y - length)]), Palette.Terracotta, 9);
    }
}
