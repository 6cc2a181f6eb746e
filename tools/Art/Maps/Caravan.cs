/*
 * Paints a caravan that goes to the right, and the road and gate it passes, as sprites. Walk turns
 * a drawing routine into twelve frames and hands each its share of a step's cycle, from which Leg
 * places every foot; the mule has four such legs, and porter and guard share the body that Man
 * paints. Carts and their wheel are separate pictures, so that the wheel can turn by itself.
 * Nearly all figures are measured upwards from the point where they touch the ground, which is
 * also the sprite's pivot. Within a picture later strokes cover earlier ones, so the order of
 * calls decides what is in front.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>A caravan as it passes by: mules, carts with what they carry, porters, the road, and the gate from which they come.</summary>
public static class Caravan
{
    /// <summary>How far a hoof goes before and behind its shoulder.</summary>
    const float Stride = 21;

    /// <summary>
    /// Dust colours both the road and the street behind the gate, and Wall both the bricks and the
    /// shade inside the arch, so a change to either shifts them together.
    /// </summary>
    static readonly SKColor Hide = Palette.BronzeShade.Mix(Palette.Sandstone, 0.35f),
        Dust = Palette.Sandstone.Mix(Palette.Wheat, 0.2f).Mix(Palette.Marble, 0.25f),
        Wall = Palette.Sandstone.Mix(Palette.Marble, 0.42f), Skin = Palette.Sandstone.Mix(Palette.Terracotta, 0.3f);

    /// <summary>What moves; it needs no room in memory while only the land is shown.</summary>
    public static IEnumerable<Sprite> All() =>
    [
        .. Walk("mule", 230, 190, new(110, 180), (brush, foot, way) => Mule(brush, foot, way, Stride)),
        new("mule_waits", Picture.Draw(230, 190, canvas => Mule(new(canvas), new(110, 180), 0, 9)), Pivot: new(110, 180)),
        .. Walk("porter", 100, 170, new(50, 162), Porter),
        .. Walk("guard", 130, 200, new(50, 192), Guard),
        new("wheel", Picture.Draw(92, 92, canvas => Wheel(new(canvas)))),
        .. new Action<Brush>[] { Jars, Sacks, Cloth }
            .Select((load, i) => new Sprite($"cart_{i:D2}", Picture.Draw(306, 180, canvas => Cart(new(canvas), load)), Pivot: new(130, 172))),
    ];

    /// <summary>The road is followed by itself, whatever its length.</summary>
    public static IEnumerable<Sprite> Places() =>
        [Road("road", isWinter: false), Gate("gate", isWinter: false), Road("road_snow", isWinter: true), Gate("gate_snow", isWinter: true)];

    /// <summary>
    /// The twelve frames get way 0, 1/12 and so on to 11/12; way 1 would be frame 0 again. All
    /// share one pivot, so the figure does not jump between frames. Nothing is painted until the
    /// result is enumerated.
    /// </summary>
    static IEnumerable<Sprite> Walk(string name, int width, int height, SKPointI foot, Action<Brush, SKPoint, float> draw)
    {
        const int Steps = 12;
        return Enumerable.Range(0, Steps)
            .Select(step => new Sprite($"{name}_{step:D2}", Picture.Draw(width, height, canvas => draw(new(canvas), foot, step / (float)Steps)), Pivot: foot));
    }

    /// <summary>A foot on the ground goes back as fast as the land does, and comes forward through the air.</summary>
    static void Leg(Brush brush, SKPoint hip, float ground, float way, float stride, float width, float bend, SKColor colour, SKColor shoe)
    {
        // The share of the cycle a foot spends on the ground. The 0.3 and 0.4 below are its half
        // and its remainder, so the three have to change together.
        const float Grounded = 0.6f;
        // Callers add phases to way, which can take it past 1: 11/12 + 0.75 is brought back to
        // about 0.67.
        way -= MathF.Floor(way);
        // On the ground back goes evenly from -1 to 1, that is from a stride ahead of the hip to a
        // stride behind. In the air a half circle brings it forward again: at way 0.8 up is 1 and
        // back is 0, the foot right under the hip. A mule's hoof slides back 42 pixels in 0.6 of a
        // cycle, so the land has to pass at 70 pixels a cycle for it not to slip.
        var (up, back) = way < Grounded ? (0, way / 0.3f - 1) : MathF.SinCos((way - Grounded) / 0.4f * MathF.PI);
        var foot = new SKPoint(hip.X - back * stride, ground - up * stride * 0.55f);
        // The knee lies halfway between hip and foot, pushed forwards by a positive bend and
        // backwards by a negative one, and furthest while the foot is lifted.
        var knee = new SKPoint((hip.X + foot.X) / 2 + bend * (0.35f + up), (hip.Y + foot.Y) / 2);
        brush.Line(Shapes.Curve([hip, knee, new(foot.X, foot.Y - width * 0.5f)]), colour, width);
        brush.Line(Shapes.Polygon(new(foot.X - width * 0.2f, foot.Y - width * 0.3f), new(foot.X + width * 0.45f, foot.Y - width * 0.3f)), shoe, width * 0.85f);
    }

    /// <summary>
    /// Painted from the far side to the near one: shadow, far legs, tail, body and head, near legs,
    /// then cloth, harness and shaft. A stride of 0 would still be valid and put every hoof under
    /// its hip.
    /// </summary>
    static void Mule(Brush brush, SKPoint foot, float way, float stride)
    {
        // Two nods to a cycle, one for each half of the walk; a whole number is needed for the
        // last frame to run into the first.
        var nod = MathF.Sin(way * MathF.Tau * 2) * 2;
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        SKPoint Nod(float x, float y) => At(x, y + nod);
        // The far pair runs half a cycle off the near pair and each foreleg a quarter ahead of its
        // hind leg, so the hooves are spread evenly over the cycle. With 0.6 of it on the ground,
        // two or three hooves stand at any time. The waiting mule uses the same phases at way 0,
        // so its far forehoof is slightly raised.
        void Legs(float fore, float hind, float hip, float ground, float phase, float width, float shade)
        {
            Leg(brush, At(hind, hip), ground, way + phase, stride, width, -7, Brush.Dim(Hide, shade), Palette.Umber);
            Leg(brush, At(fore, hip), ground, way + phase + 0.25f, stride, width, 5, Brush.Dim(Hide, shade), Palette.Umber);
        }
        brush.Shadow(foot.X, foot.Y - 2, 190, 24);
        Legs(38, -46, 66, foot.Y - 3, 0.5f, 12, 0.5f);
        brush.Line(Shapes.Curve([At(-68, 96), At(-80, 74), At(-76, 46)]), Palette.UmberLight, 8);
        // The neck begins at points fixed to the body and ends at nodding ones, so it bends with
        // the head and does not come apart from the shoulders.
        brush.Form(Hide,
            Shapes.Curve([At(-70, 98), At(-40, 110), At(0, 104), At(44, 110), At(60, 88), At(46, 58), At(0, 50), At(-50, 58), At(-74, 76)], true),
            Shapes.Curve([At(30, 104), Nod(64, 142), Nod(82, 146), Nod(84, 128), At(60, 74), At(40, 70)], true),
            Shapes.Curve([Nod(62, 144), Nod(78, 152), Nod(104, 128), Nod(110, 112), Nod(98, 106), Nod(70, 124)], true));
        brush.Fill(Shapes.Curve([Nod(93, 124), Nod(109, 116), Nod(108, 108), Nod(97, 106), Nod(88, 114)], true), Brush.Lit(Hide, 0.5f));
        brush.Line(Shapes.Curve([At(28, 108), Nod(50, 134), Nod(66, 148)]), Palette.UmberLight, 8);
        foreach (var ear in new[] { 64f, 72 })
            brush.Form(Hide, Shapes.Curve([Nod(ear, 146), Nod(ear - 8, 164), Nod(ear - 5, 176), Nod(ear + 4, 164), Nod(ear + 7, 148)], true));
        brush.Fill(Shapes.Oval(Nod(82, 136), 3, 3.4f), Palette.Umber);
        Legs(46, -54, 68, foot.Y, 0, 14, 0.14f);
        brush.Line(Shapes.Curve([Nod(70, 142), Nod(80, 122), Nod(98, 122)]), Palette.Oxblood, 4);
        brush.Form(Palette.Oxblood, Shapes.Curve([At(-34, 112), At(6, 110), At(10, 72), At(-30, 70)], true));
        brush.Line(Shapes.Polygon(At(-31, 74), At(9, 76)), Palette.BronzeLight, 4);
        brush.Line(Shapes.Curve([At(36, 112), At(56, 92), At(46, 64)]), Palette.UmberLight, 8);
        // The shaft ends 100 behind the mule's pivot and 66 above the ground. The cart's beam ends
        // 170 before its own pivot and 64 up, so the two meet when the mule stands about 270
        // pixels ahead of the cart.
        brush.Line(Shapes.Polygon(At(50, 84), At(-100, 66)), Crafts.Wood, 6);
    }

    /// <param name="mail">what the man wears over his tunic</param>
    static void Man(Brush brush, SKPoint foot, float way, SKColor tunic, SKPath? mail = null)
    {
        // The far leg comes first, dimmed, 2 pixels higher and half a cycle off the near one. Both
        // strides are 0.8 of a mule's, 16.8 pixels, so a man's foot covers 56 pixels of land in a
        // cycle, not 70.
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X, foot.Y - 1, 64, 14);
        Leg(brush, At(-1, 56), foot.Y - 2, way + 0.5f, Stride * 0.8f, 10, 4, Brush.Dim(Skin, 0.35f), Palette.UmberLight);
        Leg(brush, At(1, 56), foot.Y, way, Stride * 0.8f, 10, 4, Skin, Palette.BronzeShade);
        var swing = MathF.Sin(way * MathF.Tau) * 3;
        brush.Form(tunic,
            Shapes.Curve([At(-13, 112), At(0, 118), At(13, 112), At(15, 80), At(19 + swing, 46), At(0, 42), At(-18 + swing, 46), At(-15, 80)], true));
        brush.Line(Shapes.Polygon(At(-14, 78), At(15, 78)), Palette.BronzeLight, 5);
        if (mail is not null)
            brush.Form(Palette.Bronze, mail);
        // Everything on the head is measured from its middle at (3, 130) in parts of its height of
        // 13: the small circle in front sits at 3 + 0.88 * 13 = 14.44. To resize the head, scale
        // all these numbers together.
        brush.Form(Skin, Shapes.Oval(At(3, 130), 11.18f, 13));
        brush.Fill(Shapes.Oval(At(14.44f, 127.92f), 2.6f, 2.6f), Skin);
        brush.Fill(Shapes.Oval(At(8.98f, 131.04f), 1.56f, 1.95f), Palette.Umber);
        brush.Fill(Shapes.Curve([At(-8.7f, 123.5f), At(-10, 136.5f), At(3, 145.08f), At(14.18f, 136.5f), At(4.3f, 135.2f), At(-0.9f, 124.8f)], true),
            Palette.UmberLight);
    }

    static void Porter(Brush brush, SKPoint foot, float way)
    {
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        // The bundle is painted before the man, so it lies behind his back; hat, staff and arm
        // come after him and lie in front.
        brush.Form(Palette.Terracotta.Mix(Palette.Sandstone, 0.4f),
            Shapes.Curve([At(-34, 112), At(-16, 124), At(-8, 100), At(-12, 70), At(-32, 68), At(-40, 90)], true));
        brush.Line(Shapes.Polygon(At(-38, 92), At(-10, 92)), Palette.UmberLight, 3);
        Man(brush, foot, way, Palette.Aegean);
        brush.Fill(Shapes.Curve([At(-18, 136), At(3, 150), At(24, 136), At(3, 139)], true), Palette.Wheat);
        var swing = MathF.Sin(way * MathF.Tau) * 9;
        // The foot of the staff swings 1.8 times as far as its top and is lifted only on the way
        // forward: at swing 9 it is 11 above the ground, at -9 it is 2. The arm below uses the
        // same swing, so the hand stays on the staff.
        Crafts.Beam(brush, At(24 + swing, 100), At(28 + swing * 1.8f, 2 + MathF.Max(swing, 0)), 4);
        brush.Line(Shapes.Curve([At(4, 106), At(8 + swing * 0.4f, 88), At(24 + swing, 88)]), Skin, 8);
    }

    static void Guard(Brush brush, SKPoint foot, float way)
    {
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        var cloak = MathF.Sin(way * MathF.Tau) * 4;
        // Spear and cloak go behind the man, helmet, arm and shield before him. The spear's point
        // is 190 up and the pivot 192 down the picture, which leaves 2 pixels above it.
        Crafts.Beam(brush, At(24, 8), At(30, 172), 4);
        brush.Form(Palette.Iron.Mix(Palette.Marble, 0.4f), Shapes.Polygon(At(25, 168), At(31, 190), At(36, 167)));
        brush.Form(Palette.Oxblood, Shapes.Curve([At(-4, 116), At(-20, 100), At(-32 - cloak, 40), At(-12 - cloak, 34), At(0, 70)], true));
        Man(brush, foot, way, Palette.Terracotta.Mix(Palette.Oxblood, 0.4f),
            Shapes.Curve([At(-13, 112), At(0, 117), At(13, 112), At(14, 82), At(-14, 82)], true));
        brush.Form(Palette.Bronze, Shapes.Curve([At(-13, 124), At(-12, 142), At(4, 148), At(18, 138), At(10, 134), At(0, 132), At(-6, 120)], true));
        brush.Line(Shapes.Curve([At(-16, 138), At(-6, 154), At(12, 152)]), Palette.Countries[0], 8);
        brush.Line(Shapes.Curve([At(6, 106), At(14, 92), At(26, 94)]), Skin, 8);
        brush.Form(Palette.Aegean, Shapes.Oval(At(6, 76), 23, 25));
        brush.Form(Palette.BronzeLight, Shapes.Oval(At(6, 76), 8, 8));
    }

    static void Wheel(Brush brush)
    {
        var hub = new SKPoint(46, 46);
        // Four lines through the hub make eight spokes, so the wheel looks the same after each
        // eighth of a turn. Their ends at 37.8 vanish under the rim, which is painted over them.
        for (var spoke = 0; spoke < 4; spoke++)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.PI / 4);
            var reach = new SKPoint(cos * 37.8f, sin * 37.8f);
            brush.Line(Shapes.Polygon(hub - reach, hub + reach), Crafts.Wood, 6);
        }
        brush.Line(Shapes.Oval(hub, 38, 38), Palette.UmberLight, 9);
        brush.Line(Shapes.Oval(hub, 36, 36), Palette.Bronze, 4);
        brush.Fill(Shapes.Oval(hub, 9, 9), Palette.UmberLight);
        brush.Fill(Shapes.Oval(hub, 5, 5), Palette.BronzeLight);
    }

    /// <summary>The bed without its wheels, which turn below it at both sides of its middle.</summary>
    static void Cart(Brush brush, Action<Brush> load)
    {
        brush.Shadow(124, 170, 250, 26);
        // The load comes before the bed, whose boards hide its lower part; loads may therefore
        // reach below the bed's upper edge at y = 94.
        load(brush);
        Crafts.Beam(brush, new(20, 130), new(300, 108), 8);
        brush.Face(Crafts.Wood, new(14, 94), new(236, 94), new(230, 128), new(20, 128));
        // The bed narrows by 6 pixels on each side over its 34 of height, so every board is drawn
        // in by 0.18 for each pixel further down.
        foreach (var y in new[] { 96f, 108, 120 })
            brush.Line(Shapes.Polygon(new(16 + (y - 94) * 0.18f, y), new(234 - (y - 94) * 0.18f, y)), Brush.Lit(Crafts.Plank, 0.15f), 6);
        foreach (var x in new[] { 20f, 92, 160, 228 })
            Crafts.Beam(brush, new(x, 82), new(x, 130), 8);
        brush.Line(Shapes.Polygon(new(14, 84), new(236, 84)), Palette.Bronze, 6);
    }

    static void Jars(Brush brush)
    {
        // The three jars of the back row come first, so that the four in front overlap them. x % 4
        // is 0 or 2 for these places, which gives two shades of clay: none or 0.16 of sandstone.
        foreach (var (x, foot, size) in new[] { (62f, 78f, 58f), (116, 78, 62), (170, 78, 58), (36, 100, 66), (88, 100, 70), (142, 100, 68), (196, 100, 66) })
        {
            Crafts.Jar(brush, new(x, foot), size, Palette.Terracotta.Mix(Palette.Sandstone, x % 4 * 0.08f));
            brush.Line(Shapes.Polygon(new(x - size * 0.3f, foot - size * 0.55f), new(x + size * 0.3f, foot - size * 0.55f)), Palette.UmberLight, 3, 0.6f);
        }
    }

    static void Sacks(Brush brush)
    {
        // Back row before front row. The index also sets the outline's seed and the colour, from
        // 0.25 sandstone for the first sack to 0.61 for the last.
        foreach (var (i, (x, y)) in new[] { (70f, 46f), (128, 38), (184, 48), (44, 80), (100, 76), (156, 78), (206, 82) }.Index())
        {
            var cloth = Palette.Parchment.Mix(Palette.Sandstone, 0.25f + i * 0.06f);
            brush.Form(cloth, Shapes.Blob(x, y, 34, 26, i, 0.1f));
            brush.Form(cloth, Shapes.Polygon(new(x - 8, y - 32), new(x + 8, y - 34), new(x + 5, y - 20), new(x - 5, y - 20)));
            brush.Line(Shapes.Polygon(new(x - 6, y - 22), new(x + 6, y - 23)), Palette.Oxblood, 4);
        }
    }

    static void Cloth(Brush brush)
    {
        // Rolls of cloth, the upper three before the lower four, each with its wound end at the
        // left. The chest follows last, on top of them.
        foreach (var (x, y, colour) in new[]
        {
            (62f, 40f, Palette.Aegean), (118, 34, Palette.Oxblood), (176, 40, Palette.Wheat), (50, 70, Palette.OliveShade),
            (110, 66, Palette.Terracotta), (170, 68, Palette.Grades[3]), (206, 74, Palette.Aegean),
        })
        {
            brush.Form(colour,
                Shapes.Curve([new(x - 34, y - 14), new(x + 30, y - 16), new(x + 36, y), new(x + 30, y + 16), new(x - 34, y + 16), new(x - 38, y)], true));
            brush.Fill(Shapes.Oval(x - 30, y, 10, 14), Brush.Lit(colour, 0.4f));
            brush.Line(Shapes.Oval(x - 30, y, 5, 7), Brush.Dim(colour, 0.3f), 2);
        }
        brush.Form(Crafts.Wood, Shapes.Rectangle(64, 66, 150, 98));
        foreach (var x in new[] { 78f, 136 })
            brush.Line(Shapes.Polygon(new(x, 66), new(x, 98)), Palette.Bronze, 6);
        brush.Fill(Shapes.Oval(107, 78, 7, 8), Palette.BronzeLight);
    }

    static Sprite Road(string name, bool isWinter)
    {
        const int Width = 2040, Height = 330, Top = 170;
        return new(name, Picture.Draw(Width, Height, canvas =>
        {
            // The season reaches the drawing only through Snow on this brush, which Wayside reads
            // as well.
            var brush = new Brush(canvas) { Snow = isWinter };
            var dust = brush.Open(Dust);

            // Whatever reaches over one end begins at the other.
            void Twice(float x, Action<float> draw)
            {
                // A thing at 2030 is drawn again at -10 and one at 10 again at 2050, and the
                // picture's edge cuts off the rest. Both copies must look alike, so draw may
                // depend on its place only for the position; seeds are taken from the loop.
                draw(x);
                draw(x < Width / 2 ? x + Width : x - Width);
            }
            // Thirteen steps of 157 make 2041, about one Width, so the spacing carries on over the
            // seam. The trees come before the verge, which covers their feet.
            for (var tree = 0; tree < 13; tree++)
                Twice(tree * 157 + Noise.Hash(tree, 1) * 90, at => Wayside(brush, new(at, Top + 12), tree));
            // The edge of the verge makes five whole waves over 34 steps of 60 pixels, so it is
            // equally high at 0 and at 2040. A broken number of waves would show as a step where
            // two roads meet.
            brush.Fill(Shapes.Polygon([
                new(0, Height),
                .. Enumerable.Range(0, 35).Select(i => new SKPoint(i * 60, Top + 4 + MathF.Sin(i * MathF.Tau / 34 * 5) * 4)),
                new(Width, Height),
            ]), brush.Open(Palette.Olive.Mix(Palette.Wheat, 0.3f)));
            brush.Rectangle(Brush.Dim(dust, 0.24f), 0, Top + 22, Width, Height);
            brush.Rectangle(dust, 0, Top + 27, Width, Height);
            // 190 stones are 38 columns in 5 rows, and 38 * 53.7 is about 2040, so the paving also
            // runs on over the seam. Odd rows are shifted by about half a stone.
            for (var stone = 0; stone < 190; stone++)
            {
                var row = stone % 5;
                var tone = Noise.Hash(stone, 4);
                Twice(stone / 5 * 53.7f + row % 2 * 27,
                    at => brush.Fill(Shapes.Blob(at, Top + 40 + row * 25, 26 - tone * 3, 11, stone, 0.08f),
                        tone > 0.5f ? Brush.Lit(dust, tone * 0.22f) : Brush.Dim(dust, 0.06f + tone * 0.12f)));
            }
            // The ruts begin and end 9 pixels outside the picture, so no line end shows at the
            // seam.
            foreach (var rut in new[] { 72f, 122 })
                brush.Line(Shapes.Polygon(new(-9, Top + rut), new(Width + 9, Top + rut)), Brush.Dim(dust, 0.3f), 6, 0.35f);
            for (var tuft = 0; tuft < 60; tuft++)
                Twice(Noise.Hash(tuft, 6) * Width,
                    at => brush.Line(Shapes.Curve([new(at - 7, Top + 16), new(at, Top + 25), new(at + 5, Top + 13)]), brush.Open(Palette.OliveShade), 4));
        }));
    }

    static void Wayside(Brush brush, SKPoint foot, int seed)
    {
        // 5 and 7 have no common factor, so seven seeds in a row give seven different kinds. Seeds
        // 0 to 12 make milestones of 1 and 8 and tall trees of 0, 2, 7 and 9. Seed and size do not
        // change with the season, so in winter a fir stands where each plant stood.
        var kind = seed * 5 % 7;
        var size = 0.8f + Noise.Hash(seed, 2) * 0.4f;
        if (kind == 5) Milestone(brush, foot);
        else if (brush.Snow) Flora.SnowFir(brush, foot, (kind is 0 or 3 ? 132 : 70) * size, seed);
        else if (kind is 0 or 3) Flora.Cypress(brush, foot, 132 * size, seed);
        else if (kind == 1) Flora.Olive(brush, foot, 92 * size, seed);
        else Flora.Shrub(brush, foot, 46 * size, seed);
    }

    static void Milestone(Brush brush, SKPoint foot)
    {
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X, foot.Y, 50, 12);
        brush.Form(Palette.MarbleShade, Shapes.Curve([At(-17, 0), At(-16, 56), At(0, 68), At(16, 56), At(17, 0)], true));
        foreach (var line in new[] { 46f, 38, 30 })
            brush.Line(Shapes.Polygon(At(-8, line), At(8, line)), Palette.UmberLight, 3, 0.7f);
    }

    static Sprite Gate(string name, bool isWinter)
    {
        const int Foot = 440;
        return new(name, Picture.Draw(620, 450, canvas =>
        {
            var brush = new Brush(canvas) { Snow = isWinter };
            Bricks(brush, 0, 130, 200, Foot);
            Bricks(brush, 300, 100, 620, Foot);
            // The dark of the passage lies below the front wall, which leaves the arch open.
            brush.Rectangle(Brush.Dim(Wall, 0.72f), 190, 120, 440, Foot);
            using (var arch = Shapes.Arch(310, 96, 164, Foot))
            {
                // Save and Restore enclose the clip; if it stayed in force, the street painted
                // next would be cut out of the very opening it belongs in.
                canvas.Save();
                canvas.ClipPath(arch, SKClipOperation.Difference, antialias: true);
                Bricks(brush, 190, 96, 440, Foot);
                canvas.Restore();
            }
            Street(brush);
            // Fifteen stones follow a half circle around (310, 260) from left to right, between
            // radius 98 and 122. Their inner ends lie 98 * pi / 14, about 22, apart, so a width of
            // 21 leaves a narrow joint. Even ones are light, so both ends of the arch are.
            for (var stone = 0; stone <= 14; stone++)
            {
                var (sin, cos) = MathF.SinCos(stone * MathF.PI / 14);
                brush.Line(Shapes.Polygon(new(310 - cos * 98, 260 - sin * 98), new(310 - cos * 122, 260 - sin * 122)),
                    stone % 2 == 0 ? Brush.Lit(Wall, 0.4f) : Palette.Terracotta.Mix(Wall, 0.55f), 21);
            }
            // The towers cover both ends of the front wall, so they come after it; the battlements
            // between them come last.
            foreach (var x in new[] { 120f, 500 })
            {
                Bricks(brush, x - 72, 56, x + 72, Foot);
                Battlements(brush, x - 84, 56, x + 84);
                brush.Fill(Shapes.Arch(x, 13, 137, 190, 8), Palette.Umber);
                brush.Form(Palette.Aegean, Shapes.Polygon(new(x - 30, 212), new(x + 30, 212), new(x + 30, 316), new(x, 342), new(x - 30, 316)));
                brush.Form(Palette.BronzeLight, Shapes.Oval(x, 260, 16, 16));
                Crafts.Beam(brush, new(x - 38, 212), new(x + 38, 212), 7);
            }
            Battlements(brush, 190, 96, 430);
        }), Pivot: new(310, Foot));
    }

    /// <summary>What can be seen of the city through its gate.</summary>
    static void Street(Brush brush)
    {
        // Painted from the front inwards: the ground narrows towards the far arch, whose dark rim
        // of 6 pixels frames the sky, and the houses stand before that sky.
        brush.Face(Brush.Dim(Dust, 0.45f), new(214, 440), new(406, 440), new(366, 404), new(254, 404));
        brush.Fill(Shapes.Arch(310, 58, 240, 406, 12), Brush.Dim(Wall, 0.4f));
        brush.Fill(Shapes.Arch(310, 52, 246, 406, 12), Palette.Sky);
        brush.Rectangle(brush.Open(Dust), 258, 376, 362, 406);
        foreach (var (x, top, half, wall) in new[]
        {
            (278f, 318f, 20f, Palette.Parchment), (344, 326, 18, Palette.Terracotta.Mix(Palette.Marble, 0.55f)), (311, 340, 15, Palette.Marble),
        })
        {
            brush.Rectangle(wall, x - half, top, x + half, 378);
            brush.Face(brush.Open(Palette.Terracotta), new(x - half - 3, top), new(x, top - half * 0.7f), new(x + half + 3, top));
            brush.Rectangle(Palette.UmberLight, x - 4, top + 10, x + 4, top + 22);
        }
    }

    static void Bricks(Brush brush, float left, float top, float right, float foot)
    {
        brush.Rectangle(Wall, left, top, right, foot);
        // Each row is 24 high and each brick 48 long, odd rows shifted by half. A brick is drawn a
        // little smaller than its place, so the wall's colour shows as joints. No brick begins
        // within 8 pixels of the right end, and longer ones are cut there.
        for (var row = 0; top + row * 24 < foot - 4; row++)
            for (var x = left + row % 2 * 24; x < right - 8; x += 48)
            {
                // The shade hangs on the brick's place alone, so a wall looks the same each time
                // it is painted.
                var tone = Noise.Hash((int)x, row, 3);
                var y = top + row * 24 + 1;
                brush.Rectangle(tone > 0.5f ? Brush.Lit(Wall, tone * 0.25f) : Brush.Dim(Wall, 0.04f + tone * 0.14f),
                    x + 1, y, MathF.Min(x + 46, right), MathF.Min(y + 22, foot));
            }
        brush.Fill(Shapes.Rectangle(right - (right - left) * 0.25f, top, right, foot), Brush.Dim(Wall, 0.8f), 0.2f);
    }

    static void Battlements(Brush brush, float left, float top, float right)
    {
        brush.Rectangle(Brush.Lit(Wall, 0.2f), left, top - 8, right, top + 12);
        brush.Rectangle(Brush.Dim(Wall, 0.4f), left + 8, top + 12, right - 8, top + 18);
        // Merlons are 24 wide and 38 apart, which leaves gaps of 14; none begins in the last 10
        // pixels.
        for (var x = left; x < right - 10; x += 38)
        {
            brush.Rectangle(Brush.Lit(Wall, 0.1f), x, top - 34, x + 24, top - 8);
            brush.Rectangle(brush.Open(Brush.Lit(Wall, 0.5f)), x - 1, top - 38, x + 25, top - 31);
            if (!brush.Snow)
                continue;
            brush.Fill(Shapes.Curve([
                new(x - 3, top - 30), new(x - 1, top - 44), new(x + 12, top - 49), new(x + 25, top - 44), new(x + 27, top - 31), new(x + 12, top - 35),
            ], true), Brush.Fallen);
            // The next merlon begins at x + 38 and needs x + 38 < right - 10, which is this test;
            // so snow lies only in gaps with a merlon on both sides.
            if (x + 48 < right)
                brush.Fill(Shapes.Curve([
                    new(x + 22, top - 4), new(x + 24, top - 15), new(x + 31, top - 17), new(x + 39, top - 15), new(x + 40, top - 4), new(x + 31, top - 6),
                ], true), Brush.Fallen);
        }
    }
}
