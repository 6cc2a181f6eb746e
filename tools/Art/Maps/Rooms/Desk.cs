/*
 * Paints a desk scene in fixed canvas coordinates, and two sprites that go with it. Draw works
 * from back to front: the wall with its openings, the desk top, the things on it, and last the
 * glow of the candle. Things uses the same helpers for a smaller picture, while Light paints only
 * the flame, which Draw leaves out. Flame ties the candle and the glow together. Scattered details
 * take their places from Noise.Hash over loop counters, not from a random source.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Rooms;

/// <summary>The clerk's desk below an open window: letters under their seals, a pen that waits, and a candle.</summary>
public static class Desk
{
    public const int Width = 1040, Height = 600;

    /// <summary>The wick of the candle.</summary>
    static readonly SKPoint Flame = new(812, 214);

    /// <summary>
    /// The height where the wall ends and the desk begins; Frame and Top both build on it.
    /// </summary>
    const float Edge = 400;

    static readonly SKColor Wall = Palette.UmberLight.Mix(Palette.AegeanDeep, 0.25f),
        Board = Palette.BronzeShade.Mix(Palette.Terracotta, 0.22f).Mix(Palette.Umber, 0.25f),
        Paper = Palette.Parchment.Mix(Palette.Wheat, 0.12f), Wax = Palette.Oxblood.Mix(Palette.Terracotta, 0.35f);

    public static void Draw(SKCanvas canvas)
    {
        var brush = new Brush(canvas);
        // Leaves the arches unpainted, so whatever the canvas already holds stays visible through
        // them.
        Frame(canvas, brush);
        Top(brush);
        Scrolls(brush);
        // The pile is painted from the bottom up: each next letter lies 32 pixels higher, is a
        // little smaller and covers part of the one before.
        Letter(brush, new(250, 520), 1.12f, -0.07f);
        Letter(brush, new(292, 488), 1.06f, 0.06f);
        Letter(brush, new(262, 456), 1, -0.02f);
        Sheet(brush);
        Inkwell(brush, new(668, 446));
        Stamp(brush, new(906, 540));
        Candle(brush);
        // The glow comes last so that it warms everything painted before it.
        brush.Soft(Flame, 1500, 980, Palette.BronzeLight, 0.2f);
        brush.Soft(Flame, 420, 380, Palette.BronzeLight.Tone(0.3f), 0.4f);
    }

    /// <summary>The flame is a picture of its own, so that it can flicker.</summary>
    public static Sprite Light() => new("flame", Picture.Draw(60, 80, canvas =>
    {
        var brush = new Brush(canvas);
        // The three flames grow from the same foot at (30, 76), which is also the pivot, so a
        // sprite scaled around it stays on its wick. Their tips lie at y 6, 15.8 and 41.
        foreach (var (size, colour) in new[] { (1f, Palette.Bronze), (0.86f, Palette.Wheat.Tone(0.2f)), (0.5f, Palette.Marble.Tone(0.6f)) })
            brush.Fill(Shapes.Curve([
                new(30, 76 - 70 * size), new(30 + 17 * size, 76 - 24 * size), new(30, 76), new(30 - 17 * size, 76 - 24 * size),
            ], true), colour);
    }), Pivot: new(30, 76));

    /// <summary>What lies below an open letter: others under their seals, the pen in its ink, the stamp, and the same candle.</summary>
    public static Sprite Things() => new("desk_things", Picture.Draw(900, 296, canvas =>
    {
        var brush = new Brush(canvas);
        Letter(brush, new(196, 206), 1, -0.05f);
        Letter(brush, new(168, 176), 0.96f, 0.05f);
        // Painted before the inkwell, whose mouth lies at 240 - 46 = 194 and so covers the pen's
        // tip at 196.
        Pen(brush, new(452, 196));
        Inkwell(brush, new(452, 240));
        Stamp(brush, new(640, 246));
        // Candle draws at fixed places around Flame, so the canvas is moved instead, by -42 and
        // -184, which brings the wick to (770, 30). Nothing restores the canvas, so anything
        // painted after this would be shifted too.
        canvas.Translate(770 - Flame.X, 30 - Flame.Y);
        Candle(brush);
    }));

    /// <summary>The wall around two arches, through which the night is seen.</summary>
    static void Frame(SKCanvas canvas, Brush brush)
    {
        (float X, float Half)[] arches = [(262, 204), (724, 204)];
        // The curve has its centre at height 236, which the joints below repeat. grow widens the
        // arch around that centre, so the openings and their stone borders stay concentric.
        SKPath Arch(float x, float half, float grow) => Shapes.Arch(x, half + grow, 236 - half - grow, Edge, 24);
        canvas.Save();
        // Each clip cuts one more opening out of what may be painted. The borders below can
        // therefore be filled as whole arches and still show only as bands around the openings.
        foreach (var (x, half) in arches)
            using (var open = Arch(x, half, 0)) canvas.ClipPath(open, SKClipOperation.Difference, antialias: true);
        brush.Rectangle(Wall, 0, 0, Width, Edge);
        for (var stroke = 0; stroke < 70; stroke++)
            brush.Fill(Shapes.Blob(Noise.Hash(stroke, 1) * Width, Noise.Hash(stroke, 2) * Edge, 80, 12, stroke, 0.2f),
                stroke % 2 == 0 ? Brush.Lit(Wall, 0.12f) : Brush.Dim(Wall, 0.16f), 0.5f);
        foreach (var (x, half) in arches)
        {
            brush.Fill(Arch(x, half, 24), Brush.Lit(Palette.Sandstone.Mix(Wall, 0.45f), 0.1f));
            // Eleven joints, 15 degrees apart, run outward across the 24 pixels of the border; the
            // dark inner band that follows covers their first 7.
            for (var joint = 1; joint < 12; joint++)
            {
                var (sin, cos) = MathF.SinCos(joint * MathF.PI / 12);
                brush.Line(Shapes.Polygon(new(x - cos * half, 236 - sin * half), new(x - cos * (half + 24), 236 - sin * (half + 24))), Wall, 3);
            }
            brush.Fill(Arch(x, half, 7), Brush.Dim(Palette.Sandstone, 0.62f));
        }
        // Ends the clip. Without this the candle at x 812 would be cut away where it stands before
        // the right arch, which spans 520 to 928.
        canvas.Restore();
    }

    static void Top(Brush brush)
    {
        brush.Rectangle(Board, 0, Edge, Width, Height);
        // Each plank starts where the last one ends, 400, 434, 480 and 536, and the final one
        // closes at 600, the Height. They grow deeper towards the viewer, so a change to one depth
        // moves those after it.
        foreach (var (y, depth) in new[] { (Edge, 34f), (434, 46), (480, 56), (536, 64) })
        {
            brush.Rectangle(Brush.Lit(Board, 0.05f + Noise.Hash((int)y, 1) * 0.12f), 0, y, Width, y + depth);
            for (var vein = 0; vein < 16; vein++)
            {
                var x = Noise.Hash(vein, (int)y, 2) * Width;
                // Keeps the vein 5 pixels from both edges of its plank, enough for the 3 pixels by
                // which its middle sinks.
                var rise = y + 5 + Noise.Hash(vein, (int)y, 3) * (depth - 10);
                var length = 60 + Noise.Hash(vein, 4) * 160;
                brush.Line(Shapes.Curve([new(x, rise), new(x + length / 2, rise + 3), new(x + length, rise)]), Brush.Dim(Board, 0.3f), 2.4f, 0.5f);
            }
            brush.Line(Shapes.Polygon(new(0, y + depth), new(Width, y + depth)), Brush.Dim(Board, 0.5f), 4);
        }
        // Waits until the planks are done, because the first of them would cover it.
        brush.Line(Shapes.Polygon(new(0, Edge + 2), new(Width, Edge + 2)), Brush.Lit(Board, 0.5f), 5);
    }

    /// <summary>What was read already lies rolled up at the window.</summary>
    static void Scrolls(Brush brush)
    {
        // The third roll lies on the other two, so it must come last.
        foreach (var (x, y) in new[] { (70f, 424f), (128, 428), (98, 394) })
        {
            brush.Shadow(x + 60, y + 15, 170, 30);
            brush.Face(Paper, new(x - 8, y - 17), new(x + 108, y - 21), new(x + 108, y + 13), new(x - 8, y + 17));
            brush.Face(Brush.Dim(Paper, 0.34f), new(x - 8, y + 6), new(x + 108, y + 2), new(x + 108, y + 13), new(x - 8, y + 17));
            brush.Fill(Shapes.Oval(x - 8, y, 11, 17), Brush.Lit(Paper, 0.3f));
            brush.Line(Shapes.Oval(x - 8, y, 5, 9), Brush.Dim(Paper, 0.4f), 3);
            // The roll climbs by 4 pixels from left to right; near its middle the edges are at -19
            // and 15, and the band ends there.
            brush.Line(Shapes.Polygon(new(x + 46, y - 19), new(x + 46, y + 15)), Wax, 9);
        }
    }

    /// <summary>A folded letter under its seal.</summary>
    static void Letter(Brush brush, SKPoint middle, float size, float turn)
    {
        // Slants the letter by y and turns it by x, then scales it around the middle. With size 1
        // and turn -0.02, At(126, -44) lies 116.32 to the right and 46.52 above.
        SKPoint At(float x, float y) => new(middle.X + (x + y * 0.22f) * size, middle.Y + (y + x * turn) * size);
        brush.Shadow(middle.X, middle.Y + 34 * size, 330 * size, 84 * size);
        brush.Face(Brush.Dim(Paper, 0.3f), At(-126, 44), At(126, 44), At(126, 54), At(-126, 54));
        brush.Face(Brush.Lit(Paper, 0.12f), At(-126, -44), At(126, -44), At(126, 44), At(-126, 44));
        brush.Face(Brush.Lit(Paper, 0.3f), At(-126, -44), At(126, -44), At(0, 14));
        brush.Line(Shapes.Polygon(At(-126, -44), At(0, 14), At(126, -44)), Brush.Dim(Paper, 0.26f), 3 * size);
        brush.Line(Shapes.Polygon(At(-126, 44), At(-34, -2)), Brush.Dim(Paper, 0.16f), 2 * size);
        brush.Line(Shapes.Polygon(At(126, 44), At(34, -2)), Brush.Dim(Paper, 0.16f), 2 * size);
        var seal = At(0, 10);
        // The seed comes from the letter's place, so seals differ along the pile, and moving a
        // letter sideways can change the outline of its seal.
        brush.Form(Wax, Shapes.Blob(seal.X, seal.Y, 25 * size, 18 * size, (int)middle.X, 0.1f));
        brush.Line(Shapes.Oval(seal.X, seal.Y - 1, 14 * size, 9 * size), Brush.Lit(Wax, 0.35f), 2.6f * size);
    }

    /// <summary>An answer that was begun, and the pen on it.</summary>
    static void Sheet(Brush brush)
    {
        brush.Shadow(560, 560, 380, 60);
        brush.Face(Brush.Lit(Paper, 0.42f), new(474, 478), new(694, 486), new(736, 588), new(446, 578));
        brush.Fill(Shapes.Curve([new(446, 578), new(590, 590), new(736, 588), new(732, 578), new(590, 578), new(450, 568)], true), Brush.Dim(Paper, 0.2f));
        // Lines start 7 pixels further left and stop 44 earlier each time. A word that starts
        // before the limit is written out in full, up to 44 pixels long, so the last line, with
        // its limit at 536, still ends before the pen's tip at 606.
        for (var line = 0; line < 4; line++)
            for (var (x, word) = (492f - line * 7, 0); x < 668 - line * 44; word++)
            {
                var length = 14 + Noise.Hash(word, line) * 30;
                brush.Line(Shapes.Curve([new(x, 500 + line * 17), new(x + length / 2, 497 + line * 17), new(x + length, 501 + line * 17)]),
                    Palette.UmberLight, 3.4f, 0.75f);
                x += length + 10;
            }
        Pen(brush, new(606, 552));
    }

    static void Pen(Brush brush, SKPoint tip)
    {
        // Offsets count from the tip, upward and to the right, so the caller places the point
        // where the pen touches.
        SKPoint At(float x, float y) => new(tip.X + x, tip.Y - y);
        brush.Line(Shapes.Curve([tip, At(62, 56), At(136, 132)]), Palette.Marble, 5);
        brush.Form(Palette.Marble, Shapes.Curve([At(48, 44), At(58, 86), At(100, 132), At(158, 168), At(146, 124), At(106, 76)], true));
        brush.Line(Shapes.Curve([At(48, 44), At(98, 106), At(152, 162)]), Brush.Dim(Palette.MarbleShade, 0.3f), 3);
        brush.Line(Shapes.Polygon(tip, At(10, 10)), Palette.Umber, 5);
    }

    static void Inkwell(Brush brush, SKPoint foot)
    {
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X - 18, foot.Y, 130, 34);
        brush.Form(Palette.AegeanDeep.Mix(Palette.Aegean, 0.4f),
            Shapes.Curve([At(-38, 2), At(-42, 24), At(-18, 44), At(18, 44), At(42, 24), At(38, 2), At(0, -7)], true));
        brush.Fill(Shapes.Oval(foot.X, foot.Y - 46, 21, 8), Palette.Bronze);
        // Smaller than the bronze oval around the same centre, so a rim of 6 pixels at the sides
        // and 3 above and below remains.
        brush.Fill(Shapes.Oval(foot.X, foot.Y - 46, 15, 5), Palette.Umber);
    }

    /// <summary>The city's seal, and the wax for it.</summary>
    static void Stamp(Brush brush, SKPoint foot)
    {
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X + 14, foot.Y, 150, 44);
        brush.Form(Palette.Bronze, Shapes.Polygon(At(-32, 0), At(32, 0), At(30, 22), At(-30, 22)), Shapes.Oval(foot, 32, 11));
        brush.Form(Palette.BronzeLight, Shapes.Curve([At(-12, 22), At(-9, 48), At(-20, 72), At(0, 92), At(20, 72), At(9, 48), At(12, 22)], true));
        brush.Line(Shapes.Polygon(At(-140, -16), At(-66, -4)), Brush.Dim(Wax, 0.2f), 22);
        // Lies 4 pixels above the middle of the stick and is much thinner, so it reads as light
        // along its upper side.
        brush.Line(Shapes.Polygon(At(-140, -12), At(-66, 0)), Brush.Lit(Wax, 0.3f), 7);
    }

    static void Candle(Brush brush)
    {
        // Only the x values follow Flame; the heights are fixed. Moving Flame sideways takes the
        // candle along, but moving it up or down changes just the wick, which runs from 238 to it.
        brush.Shadow(Flame.X - 26, 440, 230, 50);
        brush.Form(Palette.Bronze, Shapes.Oval(Flame.X, 434, 78, 20));
        brush.Fill(Shapes.Oval(Flame.X, 429, 60, 13), Brush.Dim(Palette.Bronze, 0.35f));
        brush.Line(Shapes.Curve([new(Flame.X + 70, 428), new(Flame.X + 112, 410), new(Flame.X + 106, 444), new(Flame.X + 68, 440)]), Palette.Bronze, 9);
        brush.Fill(Shapes.Oval(Flame.X, 430, 27, 8), Palette.MarbleShade);
        // Three layers over one another: the full width, then a lighter part from the left, then a
        // narrow bright strip, which together make the shaft look round.
        foreach (var (from, to, light) in new[] { (-27f, 27f, 0f), (-27, 8, 0.3f), (-18, -4, 0.7f) })
            brush.Rectangle(Palette.MarbleShade.Tone(light), Flame.X + from, 238, Flame.X + to, 431);
        brush.Fill(Shapes.Oval(Flame.X, 238, 25, 8), Palette.Wheat.Tone(0.5f));
        foreach (var (x, length) in new[] { (-21f, 62f), (-8, 30), (16, 92) })
            brush.Line(Shapes.Polygon(new(Flame.X + x, 240), new(Flame.X + x, 240 + length)), Palette.Marble.Tone(0.5f), 11);
        brush.Line(Shapes.Polygon(new(Flame.X, 238), Flame), Palette.Umber, 4);
    }
}
