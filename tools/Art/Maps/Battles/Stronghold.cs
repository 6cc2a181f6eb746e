/*
 * Draws ten lordly seats, one method for each, and lists them in a table that ties each to a
 * region and an hour. Seat.Paint calls a builder with a site, whose Move and At turn ground
 * positions and heights into places in the picture, and with a list of lights that shine only
 * after all else is painted. There is no depth test: far things, with a small x + y, must be drawn
 * before near ones. Lights ignore this order, so they are put only where they should be seen.
 * Positions of windows, doors and banners are written out by hand and must follow when a wall or
 * tower changes.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>The seats of the regions' lords, near enough to count the towers.</summary>
public static class Stronghold
{
    /// <summary>
    /// Shared by several builders, which read them only when they run; the table below holds just
    /// the methods.
    /// </summary>
    static readonly SKColor Basalt = Palette.UmberLight.Mix(Palette.Iron, 0.35f),
        Granite = Palette.Iron.Mix(Palette.Sandstone, 0.4f), Ice = Palette.Sky.Mix(Palette.AegeanLight, 0.35f);

    public static readonly Seat[] All =
    [
        new("coast", Hour.Dusk, Beacon), new("plain", Hour.Dusk, Manor), new("forest", Hour.Mist, Ring), new("mountains", Hour.Mist, Pass),
        new("desert", Hour.Noon, Palace), new("marsh", Hour.Rain, Stilts), new("snow", Hour.Polar, Spires), new("volcano", Hour.Ashfall, Furnace),
        new("winter", Hour.Polar, Cellar), new("autumn", Hour.Dusk, Barn),
    ];

    /// <summary>
    /// Positions are in the site's own units, even for a banner on something drawn with a scaled
    /// unit. Call it after whatever the banners stand on, or that will cover them.
    /// </summary>
    static void Banners(Solid site, params ReadOnlySpan<(float X, float Y, float Rise)> places)
    {
        foreach (var (x, y, rise) in places) site.Move(x, y, rise).Flag(2.2f, Palette.Oxblood);
    }

    /// <summary>The lighthouse of the coast behind its walls, lit early.</summary>
    static void Beacon(Solid site, Lights lights)
    {
        // The inside is handed to Fort as a callback. In it the far houses come first, then the
        // lighthouse, then the near houses that may overlap its foot.
        Town.Fort(site, 7.4f, 1.5f, 12, Crafts.Ashlar, Palette.Oxblood, heart =>
        {
            foreach (var (x, y, id) in new[] { (-4.4f, -0.6f, 2), (0.8f, -4.6f, 5), (4.6f, -1.2f, 8) })
                Buildings.House(heart.Move(x, y) with { Unit = site.Unit * 1.7f }, id, 1.5f);
            Buildings.Lighthouse(heart with { Unit = site.Unit * 1.05f });
            foreach (var (x, y, id) in new[] { (-2.6f, 3, 3), (3.2f, 2.4f, 11), (0.6f, 4.6f, 14) })
                Buildings.House(heart.Move(x, y) with { Unit = site.Unit * 1.6f }, id, 1.2f);
        });
        Banners(site, (-0.9f, 8.2f, 2.6f), (1.2f, 8.2f, 2.6f));
        // The height has to match the lamp room of the lighthouse, which is drawn at 1.05 of the
        // site's unit. The size 32 is not scaled by the unit.
        lights.Add(site.At(0, 0, 4.9f), 32);
        // The first three sit one unit in front of the near houses above, with the same x or 0.4
        // more; the last is by the outer wall.
        foreach (var (x, y) in new[] { (-2.6f, 4f), (3.6f, 3.4f), (1, 5.6f), (-0.5f, 8.5f) }) lights.Window(site.At(x, y, 0.8f), 7);
    }

    /// <summary>The manor of the plain on its terraces of wheat.</summary>
    static void Manor(Solid site, Lights lights)
    {
        // Height of the ground reached so far. Three terraces of 0.8 bring it to 2.4, where the
        // temple, cypresses and banners stand.
        var rise = 0f;
        foreach (var (radius, crop) in new[] { (8.6f, Palette.Wheat), (6.4f, Palette.Olive), (4.4f, Palette.Wheat) })
        {
            var terrace = site.Move(0, 0, rise);
            terrace.Drum(radius, 0.8f, Palette.Sandstone.Mix(Palette.BronzeShade, 0.15f));
            SKPoint top = terrace.At(0, 0, 0.8f);
            // The top is a circle seen at a slant, so its height is its width times Tilt. The
            // next, smaller terrace then covers its middle.
            site.Brush.Fill(Shapes.Oval(top.X, top.Y, radius * 1.18f * site.Unit, radius * 1.18f * site.Tilt * site.Unit),
                site.Brush.Open(crop.Mix(Palette.Sandstone, 0.25f)));
            for (var vine = 0; vine < 44; vine++)
            {
                // Half a turn, ends included: 44 shrubs have 43 gaps. The sine is never below zero
                // and is added downward, so only the near rim is planted, from left to right.
                var (sin, cos) = MathF.SinCos(vine * MathF.PI / 43);
                Flora.Shrub(site.Brush, new(top.X - cos * radius * 1.1f * site.Unit, top.Y + sin * radius * 1.1f * site.Tilt * site.Unit),
                    site.Unit * 0.5f, vine);
            }
            rise += 0.8f;
        }
        Buildings.Temple(site.Move(0, 0, rise), 2.7f, Palette.Terracotta);
        foreach (var (x, y) in new[] { (-3.4f, 1.2f), (3, -3), (3.4f, 1.4f) }) Flora.Cypress(site.Brush, site.At(x, y, rise), site.Unit * 2, (int)(x * 5));
        // These stand on the lowest terrace, hence the height 0.8: (-4.4, 5.6) is about 7.1 from
        // the centre, between the radii 6.4 and 8.6.
        foreach (var (x, y, id) in new[] { (-4.4f, 5.6f, 4), (5.4f, 4.4f, 9) })
            Buildings.House(site.Move(x, y, 0.8f) with { Unit = site.Unit * 1.5f }, id, 1.3f);
        Banners(site, (2.2f, 1.4f, rise), (-2.6f, 2.4f, rise));
        foreach (var x in new[] { -1.2f, 0, 1.2f }) lights.Window(site.At(x, 1.5f, rise + 0.7f), 9);
    }

    /// <summary>The ring of old trees, with huts below them and sharpened stakes around.</summary>
    static void Ring(Solid site, Lights lights)
    {
        (float X, float Y) Corner(int i) => (MathF.Cos(i * MathF.Tau / 12) * 8, MathF.Sin(i * MathF.Tau / 12) * 8);
        void Stakes(bool near)
        {
            // A side is near if the coordinates of both its ends add up to more than 1. Sides 4
            // and 10 add up to zero but for rounding, and the 1 keeps them firmly among the far
            // ones. Side 3, from (0, 8) to (-4, 6.9), is left out as the entrance, where the two
            // posts are set below. Corner(12) falls on Corner(0) and closes the ring.
            for (var i = 0; i < 12; i++)
                if (Corner(i).X + Corner(i).Y + Corner(i + 1).X + Corner(i + 1).Y > 1 == near && i != 3) Crafts.Palisade(site, Corner(i), Corner(i + 1), 1.5f);
        }
        // The far stakes go before the trees and huts and the near ones after, so that the ring
        // encloses them.
        Stakes(near: false);
        foreach (var (x, y, size) in new[] { (-4.6f, -3f, 4.2f), (2.6f, -4.6f, 4.4f), (0, 0, 5.4f), (5.6f, -0.6f, 3.6f), (-5, 2.6f, 3.4f) })
            Flora.Oak(site.Brush, site.At(x, y), site.Unit * size, (int)(size * 7));
        foreach (var (x, y) in new[] { (-2.4f, 3.2f), (1.6f, 4.2f), (4.6f, 2.4f) })
            Buildings.Hut(site.Move(x, y) with { Unit = site.Unit * 2.4f }, (int)(x * 3));
        Stakes(near: true);
        foreach (var (x, y) in new[] { (-0.2f, 8.2f), (-4.2f, 7.2f) }) Crafts.Beam(site.Brush, site.At(x, y), site.At(x, y, 3), site.Unit * 0.4f);
        Banners(site, (-0.2f, 8.2f, 2.8f), (-4.2f, 7.2f, 2.8f));
    }

    /// <summary>One wall from cliff to cliff, and the keep that looks over it.</summary>
    static void Pass(Solid site, Lights lights)
    {
        // The keep lies furthest back, so it is painted before crags and wall. Its window is still
        // lit over them, being a light.
        Buildings.Tower(site.Move(-1, -5), 2.4f, 3, Granite, Palette.TerracottaShade);
        Buildings.Tower(site.Move(2.6f, -4), 1.9f, 2.6f, Granite, Palette.TerracottaShade);
        lights.Window(site.At(-1.4f, -3.7f, 2.4f), 10);
        foreach (var (x, rise) in new[] { (-9.6f, 4.2f), (-8, 3), (9.4f, 4.6f), (7.8f, 3.2f) })
            Nature.Crag(site.Brush, site.At(x, -1), site.Unit * rise, site.Unit * rise * 0.7f, (int)(rise * 5), Granite);
        // The wall is open between -1 and 1, where the gate is painted afterwards.
        foreach (var (from, to) in new[] { (-8f, -1f), (1, 8) }) Buildings.Rampart(site, (from, 0), (to, 0), 2, Granite);
        foreach (var x in new[] { -6f, -3.4f, 3.4f, 6 })
        {
            Buildings.Tower(site.Move(x, 0.2f), 0.9f, 2.5f, Granite, Palette.TerracottaShade);
            lights.Window(site.At(x, 0.7f, 1.9f), 7);
        }
        Buildings.Gate(site.Move(0, 0.2f) with { Unit = site.Unit * 1.6f }, 1.6f, Granite, Palette.Oxblood);
        Banners(site, (-6, 0, 3.2f), (6, 0, 3.2f));
    }

    /// <summary>The palace that throws no shadow, in its square of white walls.</summary>
    static void Palace(Solid site, Lights lights)
    {
        var gold = Palette.Wheat.Mix(Palette.Bronze, 0.3f);
        Town.Fort(site, 8.2f, 1.3f, 4, Palette.Parchment, Palette.Terracotta, heart =>
        {
            foreach (var (x, y) in new[] { (-4f, -1.4f), (2, -4.4f), (4.6f, 0.4f) })
            {
                heart.Move(x, y).Block(0.9f, 0.9f, 3.2f, Palette.Marble);
                heart.Move(x, y, 3.2f).Drum(0.5f, 0.3f, Palette.Marble, gold);
            }
            heart.Block(5.4f, 4.6f, 1.7f, Palette.Marble);
            heart.Move(0, 0, 1.7f).Drum(1.7f, 0.5f, Palette.Marble, gold);
            // Pointed openings on the front of the hall: y = 2.3 is half its depth of 4.6, and the
            // tips at 1.4 stay below the wall's top at 1.7.
            foreach (var x in new[] { -1.9f, -0.6f, 0.7f, 2 })
                heart.Brush.Fill(Shapes.Polygon(heart.At(x - 0.36f, 2.3f), heart.At(x - 0.36f, 2.3f, 0.9f), heart.At(x, 2.3f, 1.4f),
                    heart.At(x + 0.36f, 2.3f, 0.9f), heart.At(x + 0.36f, 2.3f)), Palette.Aegean);
        });
        foreach (var (x, y) in new[] { (-7.4f, 3f), (7.2f, 4), (9, -2) }) Flora.Palm(site.Brush, site.At(x, y), site.Unit * 3, (int)x);
    }

    /// <summary>Halls of reed that stand on legs in the water.</summary>
    static void Stilts(Solid site, Lights lights)
    {
        var thatch = Palette.Wheat.Mix(Palette.OliveShade, 0.3f);
        site = site with { Finish = Finish.Planks };
        // Comes first so that the legs stand in it. It takes the marsh's own climate, not the one
        // Seat has adjusted for the hour, since a builder is not given the latter.
        Nature.Pool(site, 8.4f, Region.Named("marsh").Climate, 6);
        foreach (var (x, y, size) in new[] { (-4.6f, -2.2f, 1f), (2.4f, -4.6f, 1.1f), (-0.4f, 0.4f, 1.5f), (5.2f, 0.8f, 1), (-3.4f, 4.8f, 0.8f) })
        {
            var hall = site.Move(x, y) with { Unit = site.Unit * size };
            // The legs run from just below the ground to 0.9, inside the floor that lies from 0.8
            // to 0.96 and hides their ends.
            foreach (var (dx, dy) in new[] { (-1.2f, -1.2f), (1.2f, -1.2f), (-1.2f, 1.2f), (1.2f, 1.2f) })
                Crafts.Beam(site.Brush, hall.At(dx, dy, -0.1f), hall.At(dx, dy, 0.9f), hall.Unit * 0.14f);
            hall.Move(0, 0, 0.8f).Block(3.2f, 3.2f, 0.16f, Crafts.Plank);
            hall.Move(0, 0, 0.96f).Block(2, 2, 0.8f, Crafts.Wood);
            // Starts at 1.7 although the walls reach 1.76, so the thatch covers their upper edge.
            hall.Move(0, 0, 1.7f).Cap(3.1f, 1.5f, thatch);
            lights.Window(hall.At(0, 1.1f, 1.3f), 8 * size, Palette.Wheat.Mix(Palette.Olive, 0.3f));
        }
        foreach (var (x, y) in new[] { (-7f, 2f), (7.4f, -2), (2, 6.4f), (6, 4.4f), (-6.4f, 5) })
            Flora.Reed(site.Brush, site.At(x, y), site.Unit * 2.2f, (int)(x * 3));
        // Rises here are in the site's unit, not the hall's: the roof of the big hall, scaled by
        // 1.5, begins at 2.55 and not at 1.7, so its banner is higher than the other.
        Banners(site, (-0.4f, 0.4f, 4.6f), (5.2f, 0.8f, 3));
    }

    /// <summary>Winter's own hall: a crown of ice behind a wall of ice.</summary>
    static void Spires(Solid site, Lights lights)
    {
        site = site with { Finish = Finish.Ice };
        // Along runs straight across the picture and near comes towards the viewer: Row(1, 0)
        // moves by (1, -1) and Row(0, 1) by (1, 1).
        Solid Row(float along, float near) => site.Move(along + near, near - along);
        site.Brush.Soft(site.At(0, 0, 2.6f), site.Unit * 13, site.Unit * 8, Palette.AegeanLight.Tone(0.3f), 0.6f);
        // Pairs from the outside in, so the tallest, in the middle, is painted last over its
        // neighbours. The rise falls from 3.9 there to about 1.24 at 3.6, which shapes the crown.
        foreach (var along in new[] { -3.6f, 3.6f, -2.7f, 2.7f, -1.8f, 1.8f, -0.9f, 0.9f, 0 })
        {
            var spire = Row(along, -1.6f + MathF.Abs(along) * 0.2f);
            var rise = 3.9f - MathF.Abs(along) * 0.74f;
            spire.Block(1.1f, 1.1f, rise, Ice);
            spire.Move(0, 0, rise).Cap(1.2f, 1.3f, Palette.AegeanLight.Tone(0.3f));
            lights.Window(spire.At(0.2f, 0.55f, rise * 0.72f), 8, Palette.Sky);
        }
        Row(0, 0.6f).Block(2.6f, 2.6f, 1.3f, Ice);
        Row(0, 0.6f).Move(0, 0, 1.3f).Cap(2.8f, 1.1f, Palette.Aegean);
        // The wall ends at 2.1 on each side; the two towers at 1.2 fill the gap and frame the way
        // in. The hash gives every block a fixed, slightly uneven top.
        foreach (var along in new[] { -4.8f, 4.8f, -3.9f, 3.9f, -3, 3, -2.1f, 2.1f })
            Row(along, 2.6f).Block(1.1f, 1.1f, 1 + Noise.Hash((int)(along * 9), 3) * 0.4f, Ice);
        foreach (var along in new[] { -1.2f, 1.2f })
        {
            Buildings.Tower(Row(along, 2.7f), 1, 1.9f, Ice, Palette.Aegean);
            lights.Window(Row(along, 2.7f).At(0, 0.5f, 1.3f), 8, Palette.Sky);
            Row(along, 2.7f).Move(0, 0, 2.8f).Flag(2, Palette.Oxblood);
        }
    }

    /// <summary>The stepped forge below the mountain; its fires never go out.</summary>
    static void Furnace(Solid site, Lights lights)
    {
        var rise = 0f;
        // Each step stands on the one before, at heights 0, 1 and 2, and leaves rise at 3.1 for
        // the chimneys.
        foreach (var (size, step) in new[] { (10.4f, 1f), (7.4f, 1), (4.6f, 1.1f) })
        {
            site.Move(0, 0, rise).Block(size, size, step, Basalt);
            // Half the size is the front face of the step, so the three vents stay on it, spread
            // in proportion, when a size is changed.
            for (var vent = -1; vent <= 1; vent++) lights.Window(site.At(vent * size * 0.27f, size / 2, rise + step * 0.45f), 13, Palette.Terracotta);
            rise += step;
        }
        foreach (var (x, y, height) in new[] { (-1f, -0.8f, 1.3f), (1.1f, -0.4f, 0.9f) })
        {
            site.Move(x, y, rise).Drum(0.6f, height, Basalt);
            lights.Add(site.At(x, y, rise + height), 20, Palette.Terracotta);
        }
        // Corners of the lowest step, 10.4 / 2 from the centre. The fourth, at (-5.2, -5.2), lies
        // furthest back behind the steps and gets no tower.
        foreach (var (x, y) in new[] { (-5.2f, 5.2f), (5.2f, 5.2f), (5.2f, -5.2f) })
        {
            Buildings.Tower(site.Move(x, y), 1.3f, 2.3f, Basalt, Palette.Oxblood);
            lights.Window(site.At(x - 0.2f, y + 0.7f, 1.6f), 9, Palette.Terracotta);
        }
        Banners(site, (-5.2f, 5.2f, 3.4f), (5.2f, 5.2f, 3.4f));
    }

    /// <summary>The hill with the door behind which somebody keeps the sun; it shines through every crack.</summary>
    static void Cellar(Solid site, Lights lights)
    {
        var brush = site.Brush;
        var unit = site.Unit;
        var foot = site.At(0, 0);
        // The hill and its door are drawn flat, right and up from the foot; only the towers and
        // banners below use the slanted ground of the site.
        SKPoint At(float x, float y) => new(foot.X + x * unit, foot.Y - y * unit);
        brush.Soft(At(0, 2.4f), unit * 22, unit * 12, Palette.BronzeLight, 0.6f);
        brush.Fill(Shapes.Curve([At(-9.4f, -0.2f), At(-7.4f, 2.5f), At(-3.4f, 4.6f), At(0.4f, 5.1f), At(4.4f, 4.2f), At(7.8f, 2.2f), At(9.6f, -0.2f)], true),
            Brush.Fallen);
        // The shaded side repeats the last four points of the hill's outline and returns inside
        // it, so a change to one outline must be made in both.
        brush.Fill(Shapes.Curve([At(0.4f, 5.1f), At(4.4f, 4.2f), At(7.8f, 2.2f), At(9.6f, -0.2f), At(4, -0.1f), At(3, 2.4f)], true),
            Brush.Dim(Brush.Fallen, 0.35f));
        foreach (var (x, y) in new[] { (-6.4f, 2.7f), (-3.8f, 4.1f), (4.9f, 3.7f), (7.3f, 2.1f) }) Flora.SnowFir(brush, At(x, y), unit * 2.6f, (int)(x * 7));
        for (var drift = 0; drift < 9; drift++) // what the wind has left
        {
            var x = -7.2f + drift * 1.8f;
            // The last factor is 1 for the middle drift and 0.2 for the first and last, which
            // keeps drifts low where the hill falls away.
            var y = 0.5f + 3.4f * Noise.Hash(drift, 3) * (1 - MathF.Abs(drift - 4f) / 5);
            brush.Line(Shapes.Curve([At(x - 1.3f, y - 0.24f), At(x, y), At(x + 1.5f, y - 0.34f)]), Brush.Dim(Brush.Fallen, 0.3f), unit * 0.07f, 0.5f);
            brush.Line(Shapes.Curve([At(x - 1.3f, y - 0.16f), At(x, y + 0.08f), At(x + 1.5f, y - 0.26f)]), Palette.Marble.Tone(0.8f), unit * 0.05f, 0.7f);
        }
        // The feet stay at -0.1 whatever the reach, so nested arches share one ground line.
        SKPoint[] Arch(float reach) =>
            [At(-2 * reach, -0.1f), At(-2 * reach, 1.9f * reach), At(0, 3.2f * reach), At(2 * reach, 1.9f * reach), At(2 * reach, -0.1f)];
        // Largest first: each smaller arch covers the middle of the last and leaves a rim. The
        // stone frame is what remains between 1.04 and 0.84.
        foreach (var (reach, colour) in new[]
        {
            (1.04f, Granite), (0.84f, Brush.Dim(Granite, 0.5f)), (0.78f, Palette.TerracottaShade), (0.66f, Palette.Wheat), (0.46f, Palette.Marble),
        })
            brush.Fill(Shapes.Curve(Arch(reach), true), colour);
        for (var stone = 0; stone <= 16; stone++) // the stones of the gate, each on the next
        {
            // Joints 3 to 13 go round the arch in tenths of a half turn: 3 is at the left, 8 at
            // the crown, 13 at the right. Those before and after belong to the upright sides, at
            // heights 0, 0.55 and 1.1, and do not use the angle.
            var (sin, cos) = MathF.SinCos(MathF.PI * Math.Clamp((stone - 3) / 10f, 0, 1));
            SKPoint On(float reach) =>
                stone is < 3 or > 13 ? At((stone < 3 ? -2 : 2) * reach, (stone < 3 ? stone : 16 - stone) * 0.55f)
                : At(-2.02f * reach * cos, (1.72f + 1.46f * sin) * reach);
            // From 0.85 to 1.03, so a joint stays within the stone frame.
            brush.Line(Shapes.Polygon(On(0.85f), On(1.03f)), Brush.Dim(Granite, 0.65f), unit * 0.04f, 0.8f);
        }
        brush.Line(Shapes.Curve(Arch(1.04f)), Brush.Lit(Granite, 0.6f), unit * 0.06f);
        lights.Add(At(0, 1.2f), 60);
        foreach (var (x, y) in new[] { (-4.6f, 1.6f), (-2.9f, 3.1f), (3.2f, 2.9f), (5.4f, 1.3f) }) lights.Add(At(x, y), 10);
        foreach (var x in new[] { -4.4f, 4.4f })
        {
            // The halves shift the towers straight across, to (-1, 3.4) and (3.4, -1), and the 1.2
            // brings both in front of the hill.
            Buildings.Tower(site.Move(x * 0.5f + 1.2f, 1.2f - x * 0.5f), 1.2f, 2.2f, Granite, Palette.Oxblood);
            lights.Window(site.At(x * 0.5f + 1, 1.9f - x * 0.5f, 1.5f), 9);
        }
        Banners(site, (-1.4f, 3.4f, 0), (3.4f, -1.4f, 0));
    }

    /// <summary>The hall where the tithe is counted, with more of it standing around than fits inside.</summary>
    static void Barn(Solid site, Lights lights)
    {
        var wall = Palette.Parchment.Mix(Palette.Sandstone, 0.4f);
        foreach (var (x, y, size) in new[] { (-7.4f, -2f, 3.6f), (-5, -4.6f, 4), (4.6f, -5, 4.2f), (7.8f, -2.4f, 3.4f) })
            Flora.Turned(site.Brush, site.At(x, y), site.Unit * size, (int)(size * 9));
        site.Block(9, 5.4f, 2, wall);
        // The front is at 2.7, half the depth; posts at 2.74, door at 2.75 and lights at 2.8 each
        // lie a little before it.
        for (var post = -4; post <= 4; post++) Crafts.Beam(site.Brush, site.At(post, 2.74f), site.At(post, 2.74f, 2), site.Unit * 0.14f);
        site.Move(0, 0, 2).Roof(9.2f, 5.6f, 2.6f, Palette.Terracotta, wall);
        site.Brush.Face(Palette.Umber, site.At(-1, 2.75f), site.At(1, 2.75f), site.At(1, 2.75f, 1.7f), site.At(-1, 2.75f, 1.7f));
        lights.Add(site.At(0, 2.8f, 0.7f), 26);
        foreach (var x in new[] { -3.4f, -2.2f, 2.3f, 3.5f }) lights.Window(site.At(x, 2.8f, 1.1f), 9);
        // Six to a row, by whole-number division: gourd 25 is the second in the fifth row, at x =
        // 3.02, y = 5.9. Later rows are nearer and overlap earlier ones; the sheaves follow the
        // same scheme, four to a row.
        for (var gourd = 0; gourd < 26; gourd++) Flora.Gourd(site.Brush, site.At(2.4f + gourd % 6 * 0.62f, 3.9f + gourd / 6 * 0.5f), site.Unit * 0.7f, gourd);
        for (var sheaf = 0; sheaf < 12; sheaf++)
            Crafts.Sheaf(site.Brush, site.At(-4.4f + sheaf % 4 * 0.8f, 4 + sheaf / 4 * 0.8f), site.Unit * 1.1f, Palette.Wheat);
        Banners(site, (-1.6f, 2.8f, 1.6f), (1.6f, 2.8f, 1.6f));
    }
}
