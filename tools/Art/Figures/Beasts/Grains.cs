/*
 * Strews small marks over a box in staggered rows, using the spacing, size and strength listed for
 * the grain. Nothing here clips, and marks may overrun the box, so a caller who wants them inside
 * an outline must clip first.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>Quiet marks, scattered evenly, that tell fur from bark and rock.</summary>
static class Grains
{
    /// <summary>How far marks lie apart, how strongly they show, and the mark itself, about one unit high.</summary>
    sealed record Hand(float Right, float Down, float Size, byte Strength, string Mark);

    static readonly Dictionary<Grain, Hand> Hands = new()
    {
        [Grain.Fur] = new(19, 14, 11, 62, "M0,0 C.02,.4 -.2,.8 -.6,1 C-.3,.7 -.14,.4 0,0 Z M.34,.1 C.36,.5 .14,.9 -.2,1.1 C.06,.8 .2,.5 .34,.1 Z"),
        [Grain.Bark] = new(8, 24, 26, 80, "M0,0 C.1,.3 -.06,.6 .03,1 C-.05,.7 -.02,.3 0,0 Z"),
        [Grain.Rock] = new(15, 12, 14, 30, "M0,0 L.8,-.25 L1.2,.2 L.9,.65 L.1,.5 Z"),
        [Grain.Warts] = new(14, 12, 3, 58, "M-1,0 A1,1 0 1 1 1,0 A1,1 0 1 1 -1,0 Z"),
        [Grain.Leaves] = new(13, 10, 9, 62, "M0,0 C.5,-.6 1.1,-.5 1.4,-.1 C1.1,.4 .4,.5 0,0 Z"),
    };

    public static void Paint(SKCanvas canvas, Grain grain, SKRect box, SKColor colour)
    {
        // Grains without an entry, such as Glow, stay smooth.
        if (!Hands.TryGetValue(grain, out var hand)) return;
        using var mark = SKPath.ParseSvgPathData(hand.Mark);
        using var paint = new SKPaint { IsAntialias = true };
        // Runs past the far edges, because marks are shifted back by up to .6 of a step. A fur box
        // 100 high gets rows 0 to 7, as 7 * 14 = 98 is below 111.
        for (var row = 0; row * hand.Down < box.Height + hand.Size; row++)
            for (var column = 0; column * hand.Right < box.Width + hand.Right; column++)
            {
                // The values hang on place, seed and box width, not on a running generator, so
                // repainting the same box gives the same marks.
                float Chance(int seed) => Noise.Hash(column, row, seed + (int)box.Width);
                paint.Color = colour.Tone(Chance(1) < .4f ? .55f : -.6f).WithAlpha(hand.Strength);
                canvas.Save();
                canvas.Translate(box.Left + (column + row % 2 * .5f + Chance(2) * .6f - .6f) * hand.Right, box.Top + (row + Chance(3) * .6f - .6f) * hand.Down);
                canvas.RotateDegrees(Chance(4) * 24 - 12);
                canvas.Scale(hand.Size * (.7f + .6f * Chance(5)));
                canvas.DrawPath(mark, paint);
                canvas.Restore();
            }
    }
}
