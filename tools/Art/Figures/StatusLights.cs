/*
 * Holds the painters of looping status effects, found by name in Rows. A painter draws a whole
 * frame from t, the share of the round gone by, and keeps nothing between frames. The end of a
 * round meets its start because things move on by one place in their ring, swing through full
 * waves, or wrap in Round while their size or strength is zero. Irregular spacing comes from
 * arithmetic on the index, not from chance, so a frame repeats exactly.
 */
using SkiaSharp;
using static Tamberlow.Art.Figures.Lights;

namespace Tamberlow.Art.Figures;

/// <summary>What hangs about a troop as long as something helps or harms it: rows of frames that go round.</summary>
static class StatusLights
{
    public static readonly Dictionary<string, Action<SKCanvas, float>> Rows = new()
    {
        ["fx_stars"] = Stars, ["fx_drops"] = (canvas, t) => Drips(canvas, t, Palette.Oxblood.Mix(Palette.Terracotta, .5f)),
        ["fx_bubbles"] = Bubbles, ["fx_guard"] = Guard, ["fx_ice"] = Ice, ["fx_flames"] = Flames, ["fx_aura"] = Aura,
        ["fx_up"] = (canvas, t) => Arrows(canvas, t, true), ["fx_down"] = (canvas, t) => Arrows(canvas, t, false),
    };

    /// <summary>A share of the round for each of several things, from 0 to 1.</summary>
    static float Round(float t, float start) => (t + start) % 1;

    static void Stars(SKCanvas canvas, float t)
    {
        for (var i = 0; i < 4; i++)
        {
            // A round is a quarter turn, which brings a star to where the next one began. Where
            // sin is above zero the star is low in the picture and seems near: it grows to 20
            // there and shrinks to 10 at the back.
            var (sin, cos) = MathF.SinCos((t + i) * MathF.Tau / 4);
            Spark(canvas, cos * 66, sin * 19, 15 + 5 * sin, sin > 0 ? Palette.BronzeLight : Palette.Wheat, .8f + .2f * sin);
        }
    }

    static void Drips(SKCanvas canvas, float t, SKColor colour)
    {
        for (var i = 0; i < 7; i++)
        {
            // Starts may exceed 1, as Round wraps them: at t = 0 drop 3 begins at 1.11, which
            // becomes .11.
            var fall = Round(t, i * .37f);
            var x = (i - 3) * 24 + 7 * MathF.Sin(i * 5);
            // The square makes a drop speed up: after half its time it has fallen 22.5 of the 90
            // pixels.
            var y = -30 + 90 * fall * fall;
            using var drop = Polygon(Enumerable.Range(0, 17).Select(k =>
            {
                // The width vanishes where sin is -1, at the top, and so forms the drop's tip.
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / 16);
                return new SKPoint(x + cos * 6 * (1 + sin) / 1.6f, y + sin * 10);
            }));
            using var paint = Of(colour, MathF.Sin(MathF.PI * fall) * 1.4f);
            canvas.DrawPath(drop, paint);
        }
    }

    static void Bubbles(SKCanvas canvas, float t)
    {
        Ring(canvas, 66, 70, 17, Palette.Olive, .5f, 9, 6);
        for (var i = 0; i < 10; i++)
        {
            var rise = Round(t, i * .31f);
            var x = (i - 4.5f) * 16 + 6 * MathF.Sin(i * 3 + rise * 5);
            var y = 66 - 118 * rise;
            // The remainder scatters the starting sizes from 5 to 9, and a bubble gains up to 3
            // more as it rises.
            var size = 5 + (i * 7 % 5) + 3 * rise;
            Disc(canvas, x, y, size, Palette.Olive.Tone(.3f), MathF.Sin(MathF.PI * rise) * .85f, .8f);
            Disc(canvas, x - size * .3f, y - size * .35f, size * .3f, SKColors.White, MathF.Sin(MathF.PI * rise) * .9f);
        }
    }

    /// <summary>A bright gleam goes round a ring of light.</summary>
    static void Guard(SKCanvas canvas, float t)
    {
        Ring(canvas, 50, 84, 24, Palette.AegeanLight, .45f, 10, 5);
        Ring(canvas, 50, 84, 24, Palette.Marble, .7f, 2.5f, .5f);
        for (var i = 0; i < 3; i++)
        {
            // A round takes the three shields a third of the way along the ring. The lower ones
            // seem nearer and shine more strongly.
            var (sin, cos) = MathF.SinCos((t + i) * MathF.Tau / 3);
            using var shield = Polygon(new(cos * 84, 12 + sin * 24), new(cos * 84 + 12, 18 + sin * 24), new(cos * 84 + 9, 38 + sin * 24),
                new(cos * 84, 48 + sin * 24), new(cos * 84 - 9, 38 + sin * 24), new(cos * 84 - 12, 18 + sin * 24));
            using var halo = Of(Palette.AegeanLight, .6f + .3f * sin, 6);
            using var paint = Of(Palette.AegeanLight.Tone(.4f), .7f + .3f * sin);
            canvas.DrawPath(shield, halo);
            canvas.DrawPath(shield, paint);
        }
    }

    static void Ice(SKCanvas canvas, float t)
    {
        for (var i = 0; i < 9; i++)
        {
            // From -1 to 1 across the row. The square sets the middle shard 10 pixels higher than
            // the outermost, so their feet lie on a curve.
            var side = (i - 4) / 4f;
            Shard(canvas, side * 84, 66 - 10 * (1 - side * side), side * 30, 30 + (i * 13 % 22), 15, .92f);
        }
        for (var i = 0; i < 5; i++)
            Spark(canvas, (i - 2) * 36, 40 - (i * 29 % 40), 10 * MathF.Abs(MathF.Sin(MathF.PI * Round(t, i * .2f))), SKColors.White, .9f);
    }

    static void Flames(SKCanvas canvas, float t)
    {
        for (var i = 0; i < 7; i++)
        {
            // The two swings use different offsets, .29 and .4, so neighbouring flames do not move
            // in step.
            var lick = MathF.Sin(MathF.Tau * (t + i * .29f));
            Flame(canvas, (i - 3) * 27, 70 - 5 * MathF.Cos(i), 24, 46 + 14 * lick, 9 * MathF.Cos(MathF.Tau * (t + i * .4f)), .95f);
        }
    }

    static void Aura(SKCanvas canvas, float t)
    {
        var pulse = .8f + .2f * MathF.Sin(MathF.Tau * t);
        Ring(canvas, 62, 92, 26, Palette.Wheat, .55f * pulse, 12, 6);
        Ring(canvas, 62, 92, 26, Palette.BronzeLight, pulse, 3, .5f);
        for (var i = 0; i < 12; i++)
        {
            // A spark keeps its place on the ring while it climbs 92 pixels and shrinks from 10 to
            // 3.
            var rise = Round(t, i * .41f);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            Spark(canvas, cos * 90, 62 + sin * 25 - 92 * rise, 7 * (1 - rise) + 3,
                i % 2 == 0 ? SKColors.White : Palette.BronzeLight, MathF.Sin(MathF.PI * rise));
        }
    }

    static void Arrows(SKCanvas canvas, float t, bool up)
    {
        for (var i = 0; i < 5; i++)
        {
            // The starts wrap to 0, .4, .8, .2 and .6, so the arrows are a fifth of a round apart
            // but neighbours never follow directly on each other.
            var way = Round(t, i * .4f);
            Chevron(canvas, (i - 2) * 34, up ? 50 - 84 * way : -34 + 84 * way, 12, up,
                up ? Palette.BronzeLight : Palette.TerracottaShade.Tone(.15f), MathF.Sin(MathF.PI * way));
        }
    }
}
