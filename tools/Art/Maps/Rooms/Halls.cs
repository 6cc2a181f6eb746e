/*
 * Furnishes five of the painted halls, one public method for each. A method gets a Room whose
 * canvas is ready, lays walls and floor with Walls, which covers the whole picture, and then adds
 * things from back to front. It mixes the helpers of Room and the other painters with direct
 * strokes on room.Brush. Coordinates are fixed for a room 1560 wide with its middle at 780, so a
 * change of size means going through all these numbers.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Rooms;

/// <summary>Halls where people meet: market, guild, senate, bath and temple.</summary>
public static class Halls
{
    /// <summary>
    /// Plain Marble in these methods means this mix with its shade; the brighter stone is written
    /// Palette.Marble.
    /// </summary>
    static readonly SKColor Marble = Palette.Marble.Mix(Palette.MarbleShade, 0.35f);

    public static void Market(Room room)
    {
        var brush = room.Brush;
        room.Walls(Palette.Sandstone.Mix(Palette.Marble, 0.35f), Palette.Sandstone);
        for (var arch = 0; arch < 8; arch++)
        {
            var x = 98 + arch * 195f;
            // The foot is 9 above the floor line, because Walls has painted a dark strip there
            // that should stay whole.
            room.Opening(x, 138, 18, Room.Floor - 9, Palette.Sky.Mix(Palette.AegeanLight, 0.25f), Crafts.Ashlar);
            // Opening fills its inside to 138 / 2 - 2 = 67 on either side, so this reaches exactly
            // to the frame. Ships, at arches 1, 4 and 7, are painted over it.
            brush.Rectangle(Palette.Aegean, x - 67, 146, x + 67, Room.Floor - 9);
            if (arch % 3 == 1) Buildings.Ship(brush, new(x, 160), 62, Palette.Parchment, arch < 4);
        }
        SKColor[] cloths = [Palette.Terracotta, Palette.Aegean, Palette.Wheat, Palette.OliveShade, Palette.Oxblood];
        // Within a stall the order gives the depth: posts, counter, wares, seller, and last the
        // awning, which hides the tops of the posts.
        for (var stall = 0; stall < 5; stall++)
        {
            var x = 160 + stall * 310f;
            foreach (var post in new[] { -104f, 104 }) Crafts.Beam(brush, new(x + post, 262), new(x + post, 84), 8);
            room.Box(x, 262, 216, 52, Crafts.Plank);
            // Three heaps of four in neighbouring colours, shifted by stall. The remainder wraps
            // the list: stall 4 takes colours 4, 0 and 1.
            for (var ware = 0; ware < 12; ware++)
                brush.Form(cloths[(ware / 4 + stall) % 5].Mix(Palette.Wheat, 0.15f), Shapes.Oval(x - 88 + ware * 16, 199 - ware % 2 * 6, 11, 11));
            room.Figure(x + 10, 206, 104, cloths[(stall + 3) % 5].Mix(Palette.Marble, 0.4f));
            // Eight stripes of 30 span 240, from 120 left of the middle to 120 right. Each has a
            // lighter slope down to 86 and a darker flap that ends in a point at 106.
            for (var stripe = 0; stripe < 8; stripe++)
            {
                var left = x - 120 + stripe * 30;
                var colour = stripe % 2 == 0 ? cloths[stall] : Palette.Marble;
                brush.Face(Brush.Lit(colour, 0.15f), new(left + 8, 48), new(left + 36, 48), new(left + 30, 86), new(left, 86));
                brush.Face(Brush.Dim(colour, 0.14f), new(left, 86), new(left + 30, 86), new(left + 30, 98), new(left + 15, 106), new(left, 98));
            }
        }
        // The jars stand in the gaps between the stalls: 312 is about midway between 160 and 470.
        foreach (var x in new[] { 312f, 622, 932, 1242 }) Crafts.Jar(brush, new(x, 268), 58, Palette.Terracotta);
    }

    public static void Guild(Room room)
    {
        var brush = room.Brush;
        room.Walls(Palette.BronzeShade.Mix(Palette.Sandstone, 0.3f), Palette.UmberLight.Mix(Palette.Sandstone, 0.3f));
        foreach (var x in new[] { 40f, 330, 560, 1000, 1230, 1520 }) Crafts.Beam(brush, new(x, 210), new(x, 0), 26);
        Crafts.Beam(brush, new(0, 16), new(Room.Width, 16), 26);
        // Banners hang midway between the upright beams, 185 between 40 and 330 for example.
        // Nation 0 appears twice, at both ends.
        foreach (var (x, nation) in new[] { (185f, 0), (445, 1), (1115, 2), (1375, 0) })
        {
            room.Cloth(x, 36, 96, 92, Palette.Countries[nation]);
            brush.Form(Palette.BronzeLight, Shapes.Oval(x, 84, 25, 25));
            // The lozenge has the colour of the cloth, so it looks like a hole cut in the bronze
            // disc.
            brush.Form(Palette.Countries[nation], Shapes.Polygon(new(x, 66), new(x + 14, 86), new(x, 103), new(x - 14, 86)));
        }
        // A top of 0 gives the box no lid, so the chimney runs straight up to 212 - 196 = 16,
        // where the crossbeam is.
        room.Box(780, 212, 300, 196, Palette.Sandstone.Mix(Palette.Iron, 0.25f), 0);
        room.Opening(780, 168, 62, 206, Palette.Umber, Palette.Sandstone);
        Nature.Fire(brush, new(752, 202), 58);
        Nature.Fire(brush, new(806, 202), 72);
        foreach (var x in new[] { 70f, 1490 }) Shield(brush, new(x, 104), Palette.Bronze);
        // The table's surface spans 209 to 218, and the things below are set at about 217 to 219
        // to stand on it. They come after it, and after the fires, which are further back.
        room.Table(780, 270, 1180, 52);
        for (var cup = 0; cup < 15; cup++)
        {
            var x = 246 + cup * 76f;
            // Jar, goblet and dish take turns, five of each, from 246 to 1310, inside the table's
            // 190 to 1370.
            if (cup % 3 == 0) Crafts.Jar(brush, new(x, 219), 38, Palette.Terracotta);
            else if (cup % 3 == 1) brush.Form(Palette.BronzeLight, Shapes.Polygon(new(x - 8, 198), new(x + 8, 198), new(x + 3, 217), new(x - 3, 217)));
            else brush.Form(Palette.Wheat.Mix(Palette.Bronze, 0.4f), Shapes.Oval(x, 212, 19, 8));
        }
    }

    /// <summary>
    /// Discs from large to small; each leaves a ring of the one before, such as 11 of metal at the
    /// rim.
    /// </summary>
    static void Shield(Brush brush, SKPoint middle, SKColor metal)
    {
        brush.Form(metal, Shapes.Oval(middle, 40, 40));
        brush.Form(Palette.Oxblood, Shapes.Oval(middle, 29, 29));
        brush.Form(Palette.BronzeLight, Shapes.Oval(middle, 10, 10));
    }

    public static void Senate(Room room)
    {
        var brush = room.Brush;
        room.Walls(Palette.Oxblood.Mix(Palette.Terracotta, 0.3f), Palette.MarbleShade);
        // Counts down because tier 3 is the highest, widest and furthest: it starts at 92, tier 0
        // at 194. Painted this way, a nearer tier covers the feet of the one behind.
        for (var tier = 3; tier >= 0; tier--)
        {
            var top = 92 + (3 - tier) * 34f;
            var half = 470 + tier * 92f;
            brush.Face(tier % 2 == 0 ? Marble : Palette.MarbleShade, new(780 - half, top), new(780 + half, top),
                new(780 + half + 40, top + 36), new(780 - half - 40, top + 36));
            brush.Rectangle(Brush.Dim(Marble, 0.22f), 780 - half - 40, top + 30, 780 + half + 40, top + 37);
            for (var seat = 0; seat < 19 + tier * 3; seat++)
            {
                // The divisor is one less than the number of seats, so the first and last lie 30
                // in from the ends: tier 0 runs from 340 to 1220 in steps of about 49.
                var x = 780 - half + 30 + seat * (half * 2 - 60) / (18 + tier * 3);
                // Keeps the aisle free for the carpet and leaves some seats empty. The third
                // number makes this a separate draw from the one for envoys: with a shared draw,
                // values below 0.14 would be skipped here and no envoy would appear.
                if (MathF.Abs(x - 780) < 130 || Noise.Hash(seat, tier, 8) < 0.22f) continue;
                var isEnvoy = Noise.Hash(seat, tier) < 0.14f;
                var cloth = isEnvoy ? Palette.Countries[seat % 3].Tone(0.25f) : Palette.Marble.Mix(Palette.Sandstone, Noise.Hash(seat, 4) * 0.25f);
                room.Figure(x, top + 24, 62, cloth);
            }
        }
        foreach (var x in new[] { 60f, 190, 1370, 1500 }) room.Column(x, 44, Marble, 258);
        // The carpet widens from 160 to 280 toward the viewer. It follows the tiers, since it runs
        // down over them.
        brush.Face(Palette.Oxblood, new(700, 92), new(860, 92), new(920, Room.Height), new(640, Room.Height));
        brush.Face(Brush.Lit(Palette.Oxblood, 0.16f), new(716, 92), new(780, 92), new(772, Room.Height), new(668, Room.Height));
        // The block's front ends at 244 - 66 = 178, which is the foot given to the speaker below,
        // so he stands on it.
        room.Box(780, 244, 150, 66, Marble);
        brush.Form(Palette.Bronze, Shapes.Polygon(new(742, 190), new(818, 190), new(806, 236), new(754, 236)));
        room.Figure(780, 178, 128, Palette.Marble);
        room.Sunbeam(360, 130);
    }

    public static void Baths(Room room)
    {
        var brush = room.Brush;
        var tiles = Palette.AegeanLight.Mix(Palette.Marble, 0.45f);
        room.Walls(tiles, Marble);
        for (var arch = 0; arch < 7; arch++) room.Opening(110 + arch * 223, 132, 30, Room.Floor - 9, Palette.Sky.Mix(Palette.Marble, 0.4f), Marble);
        for (var wave = 0; wave < 40; wave++)
            brush.Line(Shapes.Curve([new(wave * 40, 14), new(wave * 40 + 12, 5), new(wave * 40 + 24, 14), new(wave * 40 + 14, 17)]), Palette.Aegean, 4);
        // Columns stand midway between openings: 221 lies between 110 and 333. The first and last
        // are half outside the picture.
        for (var column = 0; column < 8; column++) room.Column(column * 223 - 2, 36, Palette.Marble, 208);
        // Rim, water and the dark strip under the far rim, laid on in this order. Water reaches
        // the lower edge, as if the pool went on toward the viewer.
        brush.Face(Palette.MarbleShade, new(170, 206), new(1390, 206), new(1500, Room.Height), new(60, Room.Height));
        brush.Face(Palette.Aegean, new(196, 215), new(1364, 215), new(1462, Room.Height), new(98, Room.Height));
        brush.Face(Palette.AegeanDeep, new(196, 215), new(1364, 215), new(1368, 221), new(192, 221));
        for (var ripple = 0; ripple < 50; ripple++)
            brush.Fill(Shapes.Oval(170 + Noise.Hash(ripple, 1) * 1220, 226 + Noise.Hash(ripple, 2) * 52, 16 + Noise.Hash(ripple, 3) * 46, 2.4f),
                Palette.AegeanLight.Tone(0.3f), 0.6f);
        foreach (var x in new[] { 420f, 1140 })
        {
            room.Box(x, 214, 72, 34, Palette.Marble);
            brush.Form(Palette.Bronze, Shapes.Polygon(new(x - 36, 138), new(x + 36, 138), new(x + 15, 172), new(x - 15, 172)));
            // Two jets from the bowl's rim, mirrored by side, which end at 232, below the pool's
            // far edge at 215, so that they meet the water.
            foreach (var side in new[] { -1, 1 })
                brush.Line(Shapes.Curve([new(x, 138), new(x + side * 25, 118), new(x + side * 46, 168), new(x + side * 52, 232)]), Palette.Sky, 5, 0.85f);
        }
        foreach (var x in new[] { 640f, 780, 920 })
        {
            // Shoulders with a flat lower edge at 263 and a head are enough: the rest of the
            // bather is taken to be under water.
            brush.Form(Palette.Sandstone.Mix(Palette.Terracotta, 0.3f),
                Shapes.Curve([new(x - 27, 263), new(x - 20, 250), new(x, 246), new(x + 20, 250), new(x + 27, 263)], true));
            room.Head(new(x, 237), 12);
        }
        // Steam comes last, because it has to veil bathers and columns alike.
        for (var steam = 0; steam < 16; steam++) brush.Soft(new(180 + steam * 80, 200 - Noise.Hash(steam, 4) * 90), 300, 110, Palette.Marble.Tone(0.6f), 0.24f);
    }

    public static void Temple(Room room)
    {
        var brush = room.Brush;
        room.Walls(Palette.AegeanDeep.Mix(Palette.Aegean, 0.25f), Palette.MarbleShade.Mix(Palette.Iron, 0.3f));
        for (var star = 0; star < 90; star++)
            brush.Fill(Shapes.Oval(Noise.Hash(star, 1) * Room.Width, Noise.Hash(star, 2) * 170, 2.6f, 2.6f), Palette.BronzeLight, 0.8f);
        brush.Soft(new(780, 96), 700, 330, Palette.BronzeLight, 0.55f);
        // Rays 15 degrees apart, long and short in turn. The foot of a ray is 16 wide and lies 56
        // from the middle, so the disc of 62, painted next, hides it.
        for (var ray = 0; ray < 24; ray++)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / 24);
            var reach = ray % 2 == 0 ? 106f : 88;
            brush.Face(Palette.Bronze, new(780 + cos * 56 - sin * 8, 96 + sin * 56 + cos * 8),
                new(780 + cos * reach, 96 + sin * reach), new(780 + cos * 56 + sin * 8, 96 + sin * 56 - cos * 8));
        }
        brush.Form(Palette.Wheat, Shapes.Oval(780, 96, 62, 62));
        brush.Form(Palette.BronzeLight, Shapes.Oval(780, 96, 40, 40));
        foreach (var x in new[] { 70f, 250, 430, 1130, 1310, 1490 }) room.Column(x, 54, Marble, 224);
        // Steps go from the top down, 20 lower and 120 wider at a time. The lid of a step reaches
        // 4 above the foot of the one before, 212 against 216, so no wall shows between them.
        for (var step = 0; step < 3; step++) room.Box(780, 216 + step * 20, 360 + step * 120, 15, Marble);
        room.Box(780, 206, 150, 32, Palette.Marble);
        // The altar's lid ends at 206 - 32 - 9 = 165, and the fire stands just on it at 164.
        Nature.Fire(brush, new(780, 164), 40);
        foreach (var x in new[] { 560f, 1000 })
        {
            Crafts.Beam(brush, new(x, 252), new(x, 166), 10);
            brush.Form(Palette.Bronze, Shapes.Polygon(new(x - 34, 150), new(x + 34, 150), new(x + 16, 172), new(x - 16, 172)));
            Nature.Fire(brush, new(x, 152), 44);
        }
        foreach (var x in new[] { 660f, 900 }) room.Figure(x, 272, 104, Palette.Marble);
        foreach (var x in new[] { 330f, 356, 1200, 1228 }) Crafts.Jar(brush, new(x, 262), 46, Palette.Terracotta);
    }
}
