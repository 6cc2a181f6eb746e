/*
 * Paints three room interiors as runs of fixed brush strokes in room pixels, with y growing
 * downwards. Smithy, Laboratory and Bank are the entry points: they take the brush from the Room
 * they are given, lay the walls first and then work forward, so the order of statements is the
 * depth of the picture and later strokes cover earlier ones. Rack, Flask, Coins and Scales repeat
 * one object at a given place. No state is kept between calls; variety comes from loop indices,
 * remainders and Noise.Hash.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Rooms;

/// <summary>Rooms where something is made or kept: smithy, laboratory and bank.</summary>
public static class Workshops
{
    public static void Smithy(Room room)
    {
        var brush = room.Brush;
        var brick = Palette.TerracottaShade.Mix(Palette.UmberLight, 0.55f);
        room.Walls(brick, Palette.UmberLight.Mix(Palette.Iron, 0.2f));
        // Joints 62 long repeat every 72, which leaves gaps of 10. Odd rows start at 6 instead of
        // -30, half a step along, so the gaps of neighbouring rows don't line up.
        for (var row = 0; row < 9; row++)
            for (var x = row % 2 * 36 - 30; x < Room.Width; x += 72)
                brush.Line(Shapes.Polygon(new(x, row * 22 + 20), new(x + 62, row * 22 + 20)), Brush.Dim(brick, 0.3f), 2.4f, 0.6f);

        brush.Soft(new(620, 150), 900, 420, Palette.Terracotta.Mix(Palette.Wheat, 0.3f), 0.6f);
        var stone = Palette.Sandstone.Mix(Palette.Iron, 0.4f);
        brush.Form(stone, Shapes.Polygon(new(560, 0), new(690, 0), new(760, 92), new(490, 92)));
        room.Box(625, 226, 290, 76, stone);
        brush.Rectangle(Palette.Umber, 505, 92, 745, 146);
        // The flames stand on 148, before the dark mouth painted just above, and the bright oval
        // that follows covers their feet. Changing this order would hide the fire or bare its
        // lower edge.
        foreach (var (x, size) in new[] { (560f, 46f), (606, 62), (652, 66), (696, 44) }) Nature.Fire(brush, new(x, 148), size);
        brush.Fill(Shapes.Oval(625, 147, 116, 9), Palette.Wheat);
        brush.Face(Palette.Oxblood, new(330, 132), new(330, 214), new(470, 186), new(470, 164));
        // A fold loses 6 at both ends to follow the tapering face: it is 74 long at x 342 and 38
        // long at x 432. The two beams come afterwards and cover the upper and lower edges.
        for (var fold = 0; fold < 4; fold++)
            brush.Line(Shapes.Polygon(new(342 + fold * 30, 136 + fold * 6), new(342 + fold * 30, 210 - fold * 6)), Brush.Dim(Palette.Oxblood, 0.5f), 6);
        Crafts.Beam(brush, new(318, 124), new(474, 164), 11);
        Crafts.Beam(brush, new(318, 220), new(474, 186), 11);

        brush.Form(Palette.BronzeShade, Shapes.Polygon(new(874, 228), new(960, 228), new(970, 268), new(864, 268)));
        // The foot ends at 230, 2 below the top of the block painted before it, so no wall shows
        // between the two.
        brush.Form(Palette.Iron,
            Shapes.Polygon(new(796, 176), new(838, 170), new(1010, 170), new(1010, 190), new(946, 200), new(938, 214),
                new(960, 230), new(872, 230), new(894, 214), new(886, 200), new(840, 192)));
        brush.Line(Shapes.Polygon(new(872, 166), new(1000, 164)), Palette.Wheat, 9);
        // The narrower, paler stroke covers the first 58 of the bar's 128, which makes that end
        // look hottest.
        brush.Line(Shapes.Polygon(new(872, 166), new(930, 165)), Palette.Marble, 6);
        Crafts.Beam(brush, new(906, 150), new(1010, 98), 9);
        brush.Form(Palette.Iron.Mix(Palette.UmberLight, 0.3f), Shapes.Polygon(new(876, 142), new(912, 122), new(928, 150), new(892, 168)));
        for (var spark = 0; spark < 26; spark++)
        {
            // For hashes from 0 to 1 the angle runs from 3.3 to 6.2 radians, between half a turn
            // and a full one, where the sine is negative: sparks fly upwards. A hash of 0.5 gives
            // 4.75, almost straight up.
            var (sin, cos) = MathF.SinCos(3.3f + Noise.Hash(spark, 1) * 2.9f);
            var away = 30 + Noise.Hash(spark, 2) * 90;
            brush.Line(Shapes.Polygon(new(912 + cos * away, 160 + sin * away), new(912 + cos * (away + 9), 160 + sin * (away + 9))), Palette.Wheat, 3);
        }

        Rack(brush, 1090, 5);
        Rack(brush, 60, 4);
        // The ovals go from large to small, because each covers the middle of the one before and
        // leaves a rim: 12 of bronze, then 25 of the country's colour.
        foreach (var (x, colour) in new[] { (1370f, Palette.Countries[0]), (1480, Palette.Countries[1]) })
        {
            brush.Form(Palette.Bronze, Shapes.Oval(x, 92, 48, 48));
            brush.Form(colour, Shapes.Oval(x, 92, 36, 36));
            brush.Form(Palette.BronzeLight, Shapes.Oval(x, 92, 11, 11));
        }
        room.Box(1424, 262, 200, 50, Crafts.Wood);
        brush.Face(Palette.Aegean, new(1336, 203), new(1512, 203), new(1520, 212), new(1328, 212));
    }

    /// <summary>Finished swords on the wall.</summary>
    static void Rack(Brush brush, float left, int swords)
    {
        // Swords hang 46 apart, and the beam grows with their number: for 5 the last hangs at left
        // + 184 and the beam ends at left + 210.
        Crafts.Beam(brush, new(left - 14, 62), new(left + swords * 46 - 20, 62), 12);
        for (var sword = 0; sword < swords; sword++)
        {
            var x = left + sword * 46;
            brush.Form(Palette.Iron.Mix(Palette.Marble, 0.3f), Shapes.Polygon(new(x - 7, 64), new(x + 7, 64), new(x + 6, 156), new(x, 174), new(x - 6, 156)));
            brush.Line(Shapes.Polygon(new(x - 16, 62), new(x + 16, 62)), Palette.Bronze, 7);
            brush.Line(Shapes.Polygon(new(x, 60), new(x, 36)), Palette.Oxblood, 8);
            brush.Form(Palette.BronzeLight, Shapes.Oval(x, 34, 7, 7));
        }
    }

    public static void Laboratory(Room room)
    {
        var brush = room.Brush;
        // The shelves pick from this list by remainder of 5 and the flasks by index up to 4, so
        // its length and order matter to both.
        SKColor[] brews = [Palette.Aegean, Palette.Terracotta, Palette.Wheat, Palette.Grades[3], Palette.Olive];
        room.Walls(Palette.Aegean.Mix(Palette.Sandstone, 0.5f).Mix(Palette.UmberLight, 0.2f), Palette.BronzeShade.Mix(Palette.Sandstone, 0.4f));
        room.Opening(780, 170, 14, 166, Palette.Sky, Palette.Sandstone);
        foreach (var x in new[] { -42f, 0, 42 }) brush.Line(Shapes.Polygon(new(780 + x, 22), new(780 + x, 164)), Palette.BronzeShade, 5);
        room.Sunbeam(700, 170, 0.2f);
        foreach (var (left, width) in new[] { (60f, 520f), (1000, 500) })
            foreach (var y in new[] { 66f, 128 })
            {
                for (var jar = 0; jar < width / 47; jar++)
                {
                    var x = left + 26 + jar * 47;
                    // Mixing the shelf's place into the number shifts the pattern from shelf to
                    // shelf. At left 60 the upper shelf starts with 126, so books stand at jar 2,
                    // 6 and 10; the lower starts with 188 and has them at 0, 4 and 8.
                    var id = jar + (int)(left + y);
                    if (id % 4 == 0)
                        for (var book = 0; book < 3; book++)
                            brush.Rectangle(brews[(id + book) % 5].Mix(Palette.UmberLight, 0.35f),
                                x - 18 + book * 12, y - 40 + book * 4, x - 8 + book * 12, y);
                    else Crafts.Jar(brush, new(x, y), 34 + id % 3 * 6, id % 4 == 1 ? Palette.Terracotta : brews[id % 5].Mix(Palette.Marble, 0.35f));
                }
                Crafts.Beam(brush, new(left, y + 4), new(left + width, y + 4), 10);
            }
        room.Table(780, 272, 1080, 70);
        // The last number is an index into the brews. The feet at 202 match the table above, whose
        // figures give 272 - 70 = 202.
        foreach (var (x, size, brew) in new[] { (330f, 1f, 0), (420, 0.74f, 1), (690, 1.1f, 3), (1120, 0.8f, 4), (1220, 1.05f, 2) })
            Flask(brush, new(x, 202), size, brews[brew]);
        // The pipe is laid between two flasks: it starts over the neck of the one at 690, already
        // painted, and its end at 820 is then covered by the glass of the small one.
        brush.Line(Shapes.Curve([new(690, 116), new(720, 106), new(790, 146), new(820, 178)]), Palette.Sky, 9);
        Flask(brush, new(822, 202), 0.6f, brews[3]);
        // One full circle and two flattened ones share a centre and read as the rings of a globe.
        // The stem starts at 192, the lowest point of the rings: 140 + 52.
        foreach (var (width, height) in new[] { (52f, 52f), (20, 52), (52, 18) }) brush.Line(Shapes.Oval(980, 140, width, height), Palette.Bronze, 7);
        brush.Form(Palette.BronzeLight, Shapes.Oval(980, 140, 14, 14));
        Crafts.Beam(brush, new(980, 192), new(980, 204), 12);
        brush.Form(Palette.BronzeShade, Shapes.Polygon(new(948, 194), new(1012, 194), new(1020, 204), new(940, 204)));
        brush.Form(Palette.Parchment, Shapes.Polygon(new(498, 190), new(606, 186), new(618, 203), new(486, 204)));
        for (var line = 0; line < 3; line++) brush.Line(Shapes.Polygon(new(514, 191 + line * 4), new(594, 189 + line * 4)), Palette.UmberLight, 1.6f);
    }

    static void Flask(Brush brush, SKPoint foot, float size, SKColor brew)
    {
        // Flask coordinates count upwards from the foot and are scaled by size: for a foot at
        // (330, 202) and size 1, At(11, 92) is (341, 110).
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Fill(Shapes.Curve([At(-38, 4), At(-40, 34), At(-12, 58), At(-11, 92), At(11, 92), At(12, 58), At(40, 34), At(38, 4), At(0, -2)], true),
            Palette.Sky, 0.7f);
        // The brew is drawn over the glass and a little narrower, 38 against 40 at its widest, so
        // a rim of glass stays visible.
        brush.Form(brew, Shapes.Curve([At(-36, 5), At(-38, 30), At(0, 36), At(38, 30), At(36, 5), At(0, 0)], true));
        brush.Line(Shapes.Polygon(At(-14, 92), At(14, 92)), Palette.Marble, 6 * size);
        foreach (var (x, y) in new[] { (-10f, 24f), (6, 16), (14, 28) }) brush.Fill(Shapes.Oval(At(x, y), 4 * size, 4 * size), Brush.Lit(brew, 0.6f));
    }

    public static void Bank(Room room)
    {
        var brush = room.Brush;
        var stone = Palette.Sandstone.Mix(Palette.Iron, 0.3f);
        room.Walls(stone, Palette.MarbleShade);
        // Odd courses shift by 70, half a block of 140, so upright joints don't meet those of the
        // next course.
        for (var row = 0; row < 4; row++)
            for (var x = row % 2 * 70 - 40; x < Room.Width; x += 140)
            {
                brush.Line(Shapes.Polygon(new(x, row * 48 + 46), new(x + 138, row * 48 + 46)), Brush.Dim(stone, 0.3f), 3, 0.7f);
                brush.Line(Shapes.Polygon(new(x, row * 48), new(x, row * 48 + 44)), Brush.Dim(stone, 0.3f), 3, 0.7f);
            }
        // Largest first, since each disc covers the middle of the last. What stays visible is a
        // dark rim from 102 to 112 and a dark groove from 78 to 84; the bolts at 93 sit midway on
        // the band between 84 and 102.
        foreach (var (radius, colour) in new[]
        {
            (112f, Palette.BronzeShade), (102, Palette.Bronze), (84, Palette.BronzeShade), (78, Palette.Bronze.Mix(Palette.BronzeLight, 0.4f)),
        })
            brush.Form(colour, Shapes.Oval(780, 110, radius, radius));
        for (var bolt = 0; bolt < 16; bolt++)
            brush.Form(Palette.BronzeLight, Shapes.Oval(780 + MathF.Cos(bolt * MathF.Tau / 16) * 93, 110 + MathF.Sin(bolt * MathF.Tau / 16) * 93, 6, 6));
        // A beam crosses the whole door, so three directions within half a turn give six handles.
        // The hub comes last to hide the crossing.
        for (var spoke = 0; spoke < 3; spoke++)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.PI / 3 + 0.3f);
            Crafts.Beam(brush, new(780 - cos * 58, 110 - sin * 58), new(780 + cos * 58, 110 + sin * 58), 11);
        }
        brush.Form(Palette.BronzeLight, Shapes.Oval(780, 110, 19, 19));
        foreach (var x in new[] { 40f, 560, 1000, 1520 }) room.Column(x, 48, Palette.Marble, 216);
        // The scales come before the counters, whose tops at 268 - 74 = 194 hide the last 2 of the
        // posts ending at 196.
        foreach (var x in new[] { 300f, 1260 }) Scales(brush, new(x, 196));
        room.Box(300, 268, 420, 74, Palette.BronzeShade.Mix(Palette.Sandstone, 0.25f));
        room.Box(1260, 268, 420, 74, Palette.BronzeShade.Mix(Palette.Sandstone, 0.25f));
        foreach (var (x, count) in new[] { (140f, 6), (170, 9), (200, 4), (420, 7), (450, 5), (1100, 8), (1130, 5), (1380, 4), (1410, 9), (1440, 6) })
            Coins(brush, new(x, 188), count);
        foreach (var x in new[] { 640f, 912 })
        {
            room.Box(x, 270, 124, 42, Crafts.Wood, 0);
            // The scatter depends on the coin's number and not on x, so both chests get the same
            // heap.
            for (var coin = 0; coin < 30; coin++)
                brush.Form(Palette.Wheat, Shapes.Oval(x - 50 + Noise.Hash(coin, 1) * 100, 228 - Noise.Hash(coin, 2) * 12, 9, 6));
            brush.Form(Crafts.Wood, Shapes.Polygon(new(x - 62, 196), new(x + 62, 196), new(x + 58, 214), new(x - 58, 214)));
            foreach (var band in new[] { -40f, 40 }) brush.Line(Shapes.Polygon(new(x + band, 230), new(x + band, 268)), Palette.Bronze, 7);
        }
    }

    static void Coins(Brush brush, SKPoint foot, int count)
    {
        // Built from the bottom up, so each coin covers part of the one below. With 4 coins on 188
        // the last has its edge at 170 and its face at 167, and that face alone is lighter. A
        // count of zero paints nothing.
        for (var coin = 0; coin < count; coin++)
        {
            brush.Fill(Shapes.Oval(foot.X, foot.Y - coin * 6, 13, 5), Palette.BronzeShade);
            brush.Fill(Shapes.Oval(foot.X, foot.Y - coin * 6 - 3, 13, 5), coin == count - 1 ? Palette.BronzeLight : Palette.Wheat);
        }
    }

    static void Scales(Brush brush, SKPoint foot)
    {
        Crafts.Beam(brush, foot, new(foot.X, foot.Y - 116), 9);
        Crafts.Beam(brush, new(foot.X - 78, foot.Y - 100), new(foot.X + 78, foot.Y - 116), 7);
        // These two points repeat the ends of the beam above, which tilts with its right end 16
        // higher. Change both together, or the pans come off the beam.
        foreach (var (x, y) in new[] { (-78f, -100f), (78, -116) })
        {
            foreach (var cord in new[] { -26f, 26 })
                brush.Line(Shapes.Polygon(new(foot.X + x, foot.Y + y), new(foot.X + x + cord, foot.Y + y + 56)), Palette.UmberLight, 2);
            brush.Form(Palette.BronzeLight,
                Shapes.Curve([new(foot.X + x - 32, foot.Y + y + 55), new(foot.X + x, foot.Y + y + 74), new(foot.X + x + 32, foot.Y + y + 55)], true));
        }
    }
}
