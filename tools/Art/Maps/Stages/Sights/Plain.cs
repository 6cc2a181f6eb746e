/*
 * Paints eight scenes for the cities of the plain, each by one method that All hands out as a
 * delegate. A scene lays its ground first and then works from far to near, since later strokes
 * cover earlier ones. Places are given in site units, but birds, sails, plough and skull are built
 * in pixels from an anchor point. Several scenes turn one loop counter into rows and columns by
 * integer division and remainder, so the order of those operations matters.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the Wheatlands are known by.</summary>
public static class Plain
{
    static readonly SKColor Earth = Palette.Sandstone.Mix(Palette.BronzeShade, 0.25f), Straw = Palette.Wheat.Mix(Palette.Sandstone, 0.2f);

    public static readonly Action<Solid>[] All = [SparrowFord, ThreshingFloors, NineWells, BurntMill, StrawMarket, LongFurrow, CattleGate, HarvestHill];

    static void SparrowFord(Solid site)
    {
        var brush = site.Brush;
        Nature.Pool(site, 3.4f, Region.Named("plain").Climate, 6, 1.25f);
        Flora.Olive(brush, site.At(-2.8f, -1.6f), 190, 3);
        for (var stone = 0; stone < 8; stone++)
        {
            // The remainder sends even stones to x -0.4 and odd ones to 0.1, while y runs from
            // -3.2 to 3.24. The result is a zigzag of steps across the water.
            var at = site.At(-0.4f + stone % 2 * 0.5f, -3.2f + stone * 0.92f);
            // Both blobs take the same seed, so the dark one should match the stone's outline;
            // being larger and 8 pixels lower, it shows as a wet edge beneath.
            brush.Fill(Shapes.Blob(at.X, at.Y + 5, 31, 15, stone), Palette.AegeanDeep);
            brush.Form(Palette.Sandstone.Mix(Palette.Iron, 0.3f), Shapes.Blob(at.X, at.Y - 3, 28, 14, stone));
        }
        foreach (var (x, y) in new[] { (-2.4f, 1.8f), (2.9f, -1.6f), (3.2f, 0.4f) }) Flora.Reed(brush, site.At(x, y), 74, (int)(x * 9));
        Flora.Olive(brush, site.At(3.9f, 1.2f), 150, 8);
        foreach (var (x, y) in new[] { (-40f, -190f), (6, -214), (52, -180), (84, -222) })
            brush.Line(Shapes.Curve([
                new(site.Origin.X + x - 12, site.Origin.Y + y - 6), new(site.Origin.X + x, site.Origin.Y + y),
                new(site.Origin.X + x + 12, site.Origin.Y + y - 7),
            ]), Palette.UmberLight, 4);
    }

    static void ThreshingFloors(Solid site)
    {
        foreach (var (x, y, radius) in new[] { (-1.9f, -1.6f, 1.5f), (2, -1.8f, 1.3f), (0.7f, 1.2f, 1.8f) })
        {
            var floor = site.Move(x, y);
            floor.Drum(radius, 0.18f, Crafts.Ashlar);
            // Read at 0.2, just above the floor's height of 0.18, so the straw lies on top of the
            // stone. Both heaps scale with radius.
            SKPoint middle = floor.At(0, 0, 0.2f);
            site.Brush.Fill(Shapes.Blob(middle.X, middle.Y, radius * 46, radius * 22, (int)(x * 7), 0.08f, 13), Straw);
            site.Brush.Fill(Shapes.Blob(middle.X - 4, middle.Y - 2, radius * 30, radius * 13, 4, 0.1f, 13), Brush.Lit(Palette.Wheat, 0.4f));
        }
        // Stands at the centre of the third floor, (0.7, 1.2), and must come after the loop or the
        // floor would cover it. Moving that floor means moving the animal.
        Creatures.Grazer(site.Brush, site.At(0.7f, 1.2f, 0.2f), 66, Palette.UmberLight.Mix(Palette.Terracotta, 0.3f));
        // Sheaf 5 is column 2, row 1, and lands at x -1.8, y 1.7. The integer division has to
        // happen before the multiplication by 0.8; with floats the rows would slant.
        for (var sheaf = 0; sheaf < 9; sheaf++) Crafts.Sheaf(site.Brush, site.At(-3.4f + sheaf % 3 * 0.8f, 0.9f + sheaf / 3 * 0.8f), 62, Straw);
        Buildings.House(site.Move(3.6f, -0.2f) with { Unit = 62 }, 6, 1.2f);
    }

    static void NineWells(Solid site)
    {
        Nature.Worn(site, 4.2f, Earth);
        // Fills a three by three grid centred on the site: well 4 falls on (0, 0) and well 5 on
        // (2.1, 0). The far row is drawn first, so nearer wells can overlap it.
        for (var well = 0; well < 9; well++) Crafts.Well(site.Move(well % 3 * 2.1f - 2.1f, well / 3 * 2.1f - 2.1f));
        Crafts.Jar(site.Brush, site.At(1.3f, 1.1f), 34, Palette.Bronze);
    }

    static void BurntMill(Solid site)
    {
        var brush = site.Brush;
        var soot = Palette.UmberLight.Mix(Palette.Iron, 0.32f);
        Nature.Worn(site, 3.2f, Palette.UmberLight.Mix(Palette.Sandstone, 0.4f));
        site.Drum(1.35f, 2.9f, soot);
        for (var stump = 0; stump < 6; stump++)
            site.Move(MathF.Cos(stump) * 0.75f, MathF.Sin(stump) * 0.75f, 2.8f).Block(0.3f, 0.3f, 0.25f + Noise.Hash(stump, 6) * 0.7f, soot);
        var hub = site.At(0.5f, 1, 2.7f);
        for (var arm = 0; arm < 4; arm++)
        {
            var (sin, cos) = MathF.SinCos(arm * MathF.PI / 2 + 0.5f);
            // Turns arm measures into screen points: away runs along the arm from the hub, aside
            // at right angles to it. Sail and slats can thus be written once for all angles.
            SKPoint At(float away, float aside) => new(hub.X + cos * away - sin * aside, hub.Y + sin * away + cos * aside);
            Crafts.Beam(brush, hub, At(arm == 2 ? 70 : 150, 0), 8);
            // Arm 2 is the broken one: its beam is 70 pixels long instead of 150, and it gets
            // neither cloth nor slats.
            if (arm == 2) continue;
            brush.Fill(Shapes.Polygon(At(40, 0), At(146, 0), At(136, 30), At(104, 22), At(92, 34), At(70, 20), At(44, 30)),
                Palette.Parchment.Mix(Palette.UmberLight, 0.35f));
            // Slats cross at 55, 80, 105 and 130 pixels. They are 28 long and so stick out past
            // the torn cloth, which is only about 22 wide at 105.
            for (var slat = 1; slat < 5; slat++) brush.Line(Shapes.Polygon(At(30 + slat * 25, 0), At(30 + slat * 25, 28)), Palette.UmberLight, 3);
        }
        brush.Fill(Shapes.Oval(hub.X, hub.Y, 11, 11), Palette.Umber);
        Nature.Smoke(brush, site.At(-0.4f, -0.4f, 3.4f), 120, Palette.Iron.Mix(Palette.UmberLight, 0.3f));
        Crafts.Logs(site.Move(2.3f, 0.9f), 2);
        for (var sack = 0; sack < 3; sack++)
            brush.Form(Palette.Parchment, Shapes.Blob(site.At(-1.8f + sack * 0.5f, 1.6f).X, site.At(-1.8f + sack * 0.5f, 1.6f).Y - 14, 19, 17, sack));
    }

    static void StrawMarket(Solid site)
    {
        Nature.Worn(site, 4.3f, Earth);
        Crafts.Stall(site.Move(-2.2f, -2.2f), Palette.Wheat, 0);
        Crafts.Stall(site.Move(1.3f, -2.4f), Palette.Terracotta, 1);
        for (var bale = 0; bale < 10; bale++)
        {
            // Splits ten bales into layers of six, three and one, and at counts within the layer.
            // Bale 7 becomes layer 1, place 1: x -1.665, y 0.7, height 0.62. The bottom layer must
            // come first, because the upper ones rest on it and cover it.
            var (row, at) = bale < 6 ? (0, bale) : bale < 9 ? (1, bale - 6) : (2, 0);
            site.Move(-2.9f + (row == 0 ? at % 3 : at + 0.3f) * 0.95f, 0.4f + (row == 0 ? at / 3 * 0.8f : 0.3f), row * 0.62f).Block(0.86f, 0.7f, 0.6f, Straw);
        }
        Crafts.Stall(site.Move(2.5f, 0.8f), Palette.Aegean, 2);
        foreach (var (x, y) in new[] { (0.4f, 2.4f), (1.1f, 2.6f) }) Crafts.Sheaf(site.Brush, site.At(x, y), 58, Straw);
    }

    static void LongFurrow(Solid site)
    {
        // Along runs from the near edge, y 4.4, to the far one at 9, y -4.6. Across goes from -1
        // to 1 between the sides, and half the width grows from 2.2 to 2.74 on the way.
        SKPoint At(float along, float across) => site.At(across * (2.2f + along * 0.06f), 4.4f - along);
        var soil = site.Brush.Open(Earth);
        site.Brush.Fill(Shapes.Polygon(At(0, -1), At(9, -1), At(9, 1), At(0, 1)), soil);
        for (var furrow = -5; furrow <= 5; furrow++)
        {
            // Dividing by 5.4 keeps the outer furrows at 0.93 of the half width, inside the field.
            // The light line sits 0.08 to the side of the dark one, which gives each furrow a
            // raised lip. Both take their tone from soil, so they follow it.
            site.Brush.Line(Shapes.Polygon(At(0, furrow / 5.4f), At(9, furrow / 5.4f)), Brush.Dim(soil, 0.42f), 9);
            site.Brush.Line(Shapes.Polygon(At(0, furrow / 5.4f + 0.08f), At(9, furrow / 5.4f + 0.08f)), Brush.Lit(soil, 0.3f), 5);
        }
        Buildings.House(site.Move(-3.4f, -2.4f) with { Unit = 62 }, 11, 1.1f);
        Flora.Cypress(site.Brush, site.At(-3.7f, -0.6f), 150, 4);
        SKPoint plough = site.At(0.1f, 1.7f);
        // The second animal is lower on the screen and drawn later, so it stands in front of its
        // partner.
        foreach (var (x, y) in new[] { (-6f, -16f), (26, 2) })
            Creatures.Grazer(site.Brush, new(plough.X + x, plough.Y + y), 84, Palette.Marble.Mix(Palette.Sandstone, 0.4f));
        Crafts.Beam(site.Brush, new(plough.X + 40, plough.Y - 34), new(plough.X + 116, plough.Y - 26), 6);
        Crafts.Beam(site.Brush, new(plough.X + 108, plough.Y + 4), new(plough.X + 140, plough.Y - 58), 7);
        site.Brush.Face(Palette.Iron, new(plough.X + 92, plough.Y + 6), new(plough.X + 116, plough.Y - 20), new(plough.X + 122, plough.Y + 8));
    }

    static void CattleGate(Solid site)
    {
        var brush = site.Brush;
        Nature.Worn(site, 4, Earth);
        Crafts.Fence(site, (-4, -2.6f), (-0.2f, -2.6f), (3.8f, -2.6f));
        foreach (var (x, y, coat) in new[] { (-2.2f, -1.3f, Palette.UmberLight), (0, -1.5f, Palette.Marble), (2.2f, -1.2f, Palette.Terracotta) })
            Creatures.Grazer(brush, site.At(x, y), 92, coat.Mix(Palette.Sandstone, 0.25f));
        // The near fence follows the cattle so that its rails cross in front of them. It leaves x
        // -1.5 to 1.5 open, and the gateposts stand at just those ends.
        Crafts.Fence(site, (-4, 0.9f), (-1.5f, 0.9f));
        Crafts.Fence(site, (1.5f, 0.9f), (4, 0.9f));
        foreach (var x in new[] { -1.5f, 1.5f }) Crafts.Beam(brush, site.At(x, 0.9f), site.At(x, 0.9f, 3.6f), 24);
        Crafts.Beam(brush, site.At(-2, 0.9f, 3.4f), site.At(2, 0.9f, 3.4f), 22);
        var skull = site.At(0, 0.9f, 3.3f);
        // Horns are one stroke from tip to tip, drawn before the skull, which hides the stretch
        // between them.
        brush.Line(Shapes.Curve([
            new(skull.X - 62, skull.Y - 44), new(skull.X - 46, skull.Y - 10), new(skull.X, skull.Y - 12),
            new(skull.X + 46, skull.Y - 10), new(skull.X + 62, skull.Y - 44),
        ]), Palette.Marble, 12);
        brush.Form(Palette.Marble, Shapes.Curve([
            new(skull.X - 26, skull.Y - 20), new(skull.X, skull.Y - 26), new(skull.X + 26, skull.Y - 20),
            new(skull.X + 13, skull.Y + 34), new(skull.X - 13, skull.Y + 34),
        ], true));
        foreach (var eye in new[] { -12f, 12f }) brush.Fill(Shapes.Oval(skull.X + eye, skull.Y - 4, 6, 7), Palette.Umber);
    }

    static void HarvestHill(Solid site)
    {
        // Carries the height reached so far. After three steps of 0.62 it is 1.86, and the temple
        // and flag use that value, so they stay on top if a step is changed.
        var rise = 0f;
        // Here seed is the crop's colour, not a number for chance. Radii must fall from row to
        // row, since each terrace stands on the one before and leaves a ring of it in view.
        foreach (var (radius, step, seed) in new[] { (3.9f, 0.62f, Palette.Wheat), (2.9f, 0.62f, Palette.Olive), (2, 0.62f, Palette.Wheat) })
        {
            var crop = site.Brush.Open(seed);
            var terrace = site.Move(0, 0, rise);
            terrace.Drum(radius, step, Palette.Sandstone.Mix(Palette.BronzeShade, 0.2f));
            SKPoint top = terrace.At(0, 0, step);
            site.Brush.Fill(Shapes.Oval(top.X, top.Y, radius * 54, radius * 26.5f), crop.Mix(Palette.Sandstone, 0.15f));
            for (var row = 0; row < 40; row++)
            {
                // Forty short strokes, 9 degrees apart, point outwards near the rim. For radius
                // 3.9 they begin 164 pixels out at the sides, just beyond the next terrace's 157.
                var (sin, cos) = MathF.SinCos(row * MathF.Tau / 40);
                site.Brush.Line(Shapes.Polygon(new(top.X + cos * radius * 42, top.Y + sin * radius * 20.5f),
                    new(top.X + cos * radius * 51, top.Y + sin * radius * 25)), Brush.Dim(crop, 0.2f), 4);
            }
            rise += step;
        }
        Buildings.Temple(site.Move(0, 0, rise), 1.5f, Palette.Terracotta);
        site.Move(1.2f, -0.8f, rise).Flag(3.2f, Palette.Oxblood);
    }
}
