/*
 * Draws the effects of heroes' skills, one method per skill, with the shapes from Lights.
 * Effects.Paint walks through Rows and calls an action eight times, with phases from .0625 to
 * .9375, on frames of 216. A method knows only its phase, so motion comes from formulas in t and
 * from random numbers that repeat. Apart from Bolt, which changes its seed on purpose, those that
 * use chance keep one seed for the whole row. Shapes drawn later cover earlier ones, so glows and
 * dust usually come first.
 */
using SkiaSharp;
using static Tamberlow.Art.Figures.Lights;

namespace Tamberlow.Art.Figures;

/// <summary>What heroes' skills do to the air: rows of frames that are played once.</summary>
static class SkillLights
{
    /// <summary>
    /// The keys name the frames and need the fx_ prefix, by which FiguresKit.Build gives a row its
    /// own group in the atlas.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas, float>> Rows = new()
    {
        ["fx_fire"] = Fire, ["fx_frost"] = Frost, ["fx_poison"] = Poison, ["fx_bolt"] = Bolt, ["fx_rally"] = Rally,
        ["fx_fear"] = Fear, ["fx_drain"] = Drain, ["fx_cleanse"] = Cleanse, ["fx_rocks"] = Rocks, ["fx_charge"] = Charge,
    };

    /// <summary>
    /// Starts and ends at 0 and peaks early, at about t = .31, where t to the power of .6 is one
    /// half. Effects thus flare up quickly and die down slowly.
    /// </summary>
    static float Swell(float t) => MathF.Sin(MathF.PI * MathF.Pow(t, .6f));

    static void Fire(SKCanvas canvas, float t)
    {
        var random = new Random(5);
        Disc(canvas, 0, 52, 60, Palette.Terracotta, .6f * Swell(t), 18);
        // Nine tongues stand 17 apart from -68 to 68, shifted by up to 5. Until its delay has
        // passed a tongue has age 0, for which Swell gives no height.
        for (var i = 0; i < 9; i++)
        {
            var x = (i - 4) * 17f + random.Next(-5, 6);
            var late = random.NextSingle() * .25f;
            var height = 70 + 46 * random.NextSingle();
            var age = Math.Clamp((t - late) / (1 - late), 0, 1);
            Flame(canvas, x, 66 + 6 * MathF.Sin(i), 30, height * Swell(age), 14 * MathF.Sin(t * 9 + i), 1.2f * (1 - age * age));
        }
        for (var i = 0; i < 12; i++)
        {
            var x = random.NextSingle() * 140 - 70;
            var start = random.NextSingle() * .4f;
            // A glowing speck waits unseen until its start and then climbs 150 per unit of t. Max
            // keeps it at its place until then.
            Disc(canvas, x + 10 * MathF.Sin(t * 8 + i), 40 - 150 * Math.Max(t - start, 0), 2.6f, Palette.BronzeLight, t > start ? 1.1f - t : 0);
        }
    }

    static void Frost(SKCanvas canvas, float t)
    {
        // The ice is fully grown at t = .31 and then stands. The fourth power keeps it clear for
        // long: fade is still .94 at t = .5 and falls to .23 in the last frame.
        var grown = MathF.Min(t * 3.2f, 1);
        var fade = 1 - MathF.Pow(t, 4);
        Ring(canvas, 62, 78 * grown, 20 * grown, Palette.Marble, .7f * fade, 6, 3);
        var random = new Random(7);
        for (var i = 0; i < 11; i++)
        {
            // Side runs from -1 to 1. The middle crystal is upright, about 102 to 115 long and set
            // furthest back; the outer ones lean outwards and are 44 to 57 long.
            var side = (i - 5) / 5f;
            Shard(canvas, side * 66, 66 - 12 * (1 - side * side), side * 34 + random.Next(-6, 7),
                (44 + 58 * (1 - MathF.Abs(side)) + random.Next(14)) * grown, 17, fade);
        }
        for (var i = 0; i < 9; i++)
            Spark(canvas, random.NextSingle() * 170 - 85, 50 - random.NextSingle() * 130 + 30 * t,
                6 + 5 * MathF.Abs(MathF.Sin(t * 7 + i)), SKColors.White, fade * .9f);
    }

    static void Poison(SKCanvas canvas, float t)
    {
        var random = new Random(3);
        // Twelve clouds spread at even angles, quickly at first because of the root. The factors
        // 1.2 and .8 flatten the circle, and the whole drifts up by 20.
        for (var i = 0; i < 12; i++)
        {
            var angle = i * MathF.Tau / 12;
            var reach = 20 + 52 * MathF.Sqrt(t) * (.6f + .4f * random.NextSingle());
            var size = 22 + 16 * random.NextSingle();
            var (sin, cos) = MathF.SinCos(angle);
            Disc(canvas, cos * reach * 1.2f, 20 + sin * reach * .8f - 20 * t, size,
                i % 3 == 0 ? Palette.OliveShade : Palette.Olive.Tone(.15f), .55f * Swell(t), 9);
        }
        for (var i = 0; i < 14; i++)
        {
            var x = random.NextSingle() * 130 - 65;
            var start = random.NextSingle() * .5f;
            var size = 5 + 8 * random.NextSingle();
            var age = t - start;
            // The bubble's random numbers are drawn before this skip. Were they drawn after it, a
            // bubble not yet born would shift the numbers of those behind it, and they would jump
            // between frames.
            if (age < 0)
                continue;
            Disc(canvas, x, 60 - 150 * age, size, Palette.Olive.Tone(.35f), .9f - age, 1);
            Disc(canvas, x - size * .3f, 60 - 150 * age - size * .3f, size * .35f, SKColors.White, .9f - age);
        }
    }

    static void Bolt(SKCanvas canvas, float t)
    {
        // Halving in whole numbers gives the eight frames the seeds 21, 21, 22, 22, 23, 23, 24 and
        // 24, so the lightning takes a new path in every second frame.
        var random = new Random(21 + (int)(t * 8) / 2);
        // The first six frames alternate between 1 and .65 as a flicker; the last two fade with
        // .56 and .19.
        var strength = t < .7f ? 1 - .35f * ((int)(t * 8) % 2) : (1 - t) * 3;
        Disc(canvas, 0, 60, 46, Palette.AegeanLight.Tone(.3f), .8f * strength, 16);
        for (var fork = 0; fork < 3; fork++)
        {
            var x = random.Next(-20, 21) + (fork - 1) * 26f;
            var y = -100f;
            using var builder = new SKPathBuilder();
            builder.MoveTo(x, y);
            // A step goes down by 16 to 29, so the loop ends, and the last point lands between 56
            // and 60. The sideways pull draws the three forks towards x = -20, 0 and 20, however
            // far chance takes them.
            while (y < 56)
            {
                (x, y) = (x + random.Next(-22, 23) + (fork * 6 - x * .3f - 6), y + random.Next(16, 30));
                builder.LineTo(x, Math.Min(y, 60));
            }
            using var way = builder.Detach();
            ReadOnlySpan<(SKColor Colour, float Width, float Blur)> layers =
                [(Palette.AegeanLight, fork == 1 ? 20 : 9, 7), (SKColors.White, fork == 1 ? 7 : 3, .7f)];
            foreach (var (colour, width, blur) in layers)
            {
                using var paint = Of(colour, strength, blur);
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = width;
                paint.StrokeJoin = SKStrokeJoin.Miter;
                canvas.DrawPath(way, paint);
            }
        }
        for (var i = 0; i < 8; i++)
            Spark(canvas, random.Next(-60, 61), 60 - random.Next(0, 30), 9, SKColors.White, strength);
    }

    static void Rally(SKCanvas canvas, float t)
    {
        Disc(canvas, 0, 56, 62, Palette.Wheat, .45f * Swell(t), 16);
        Ring(canvas, 64, 30 + 60 * t, 9 + 15 * t, Palette.BronzeLight, 1.1f - t, 6, 1);
        for (var i = 0; i < 7; i++)
        {
            // Multiplying by 37 shuffles the delays to 0, 2, 4, 6, 1, 3 and 5 fourteenths, so the
            // arrows do not rise in order from left to right. The last is at age .98 in the final
            // frame.
            var age = t * 1.5f - (i * 37 % 7) / 14f;
            if (age is > 0 and < 1)
                Chevron(canvas, (i - 3) * 27, 62 - 130 * age, 15, true, i % 2 == 0 ? Palette.BronzeLight : Palette.Wheat, 1.4f * MathF.Sin(MathF.PI * age));
        }
    }

    static void Fear(SKCanvas canvas, float t)
    {
        var size = .7f + .5f * t;
        var strength = Swell(t);
        // Everything below grows together from .7 towards 1.2, and the scale is left on the
        // canvas.
        canvas.Scale(size);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9 + t * 1.6f);
            Disc(canvas, cos * 44, -6 + sin * 38 - 12 * t, 34, Palette.Umber.Mix(Palette.Grades[3], .35f), .6f * strength, 12);
        }
        // One eye is described and mirrored by the sign of side.
        for (var side = -1; side <= 1; side += 2)
        {
            using var eye = Polygon(new(side * 10, -2), new(side * 46, -26), new(side * 40, 4));
            using var glow = Of(Palette.Terracotta, strength, 8);
            using var light = Of(Palette.BronzeLight, strength);
            canvas.DrawPath(eye, glow);
            canvas.DrawPath(eye, light);
        }
        using var mouth = Polygon(new(-34, 22), new(-20, 32), new(-8, 22), new(4, 34), new(16, 22), new(30, 32), new(38, 20), new(20, 44), new(-18, 44));
        using var grin = Of(Palette.BronzeLight, strength * .9f);
        canvas.DrawPath(mouth, grin);
    }

    static void Drain(SKCanvas canvas, float t)
    {
        var violet = Palette.Grades[3].Tone(.25f);
        Disc(canvas, 0, 6, 20 + 26 * t, violet, .7f * Swell(t), 12);
        for (var i = 0; i < 16; i++)
        {
            // Along runs from 1 at the rim to 0 in the middle, so the motes are drawn inwards, and
            // the remainder starts them again outside. Mote 8 at t = .5 has 1.1, which leaves .1
            // and puts it at .9. Its angle changes with along, which bends the paths into spirals.
            var along = 1 - (t * 1.2f + i / 16f) % 1;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + along * 3.4f);
            Disc(canvas, cos * along * 98, 6 + sin * along * 78, 4 + 7 * along, violet, Swell(t) * (1.2f - along), 1);
            Disc(canvas, cos * along * 98, 6 + sin * along * 78, 2 + 2 * along, SKColors.White, Swell(t) * (1.1f - along));
        }
    }

    static void Cleanse(SKCanvas canvas, float t)
    {
        for (var ring = 0; ring < 3; ring++)
            if (t - ring * .14f is var age and > 0)
                Ring(canvas, 62, 96 * MathF.Sqrt(age), 26 * MathF.Sqrt(age), Palette.AegeanLight.Tone(.3f), 1 - age * 1.1f, 5, 1);
        var random = new Random(9);
        for (var i = 0; i < 16; i++)
        {
            var way = random.NextSingle() * 2 - 1;
            var height = 90 + 60 * random.NextSingle();
            var size = 5 + 6 * random.NextSingle();
            var x = way * 92 * t;
            // A drop follows a parabola: it leaves the ground at t = 0, is at its full height at t
            // = .5 and is back at t = 1.
            var y = 56 - 4 * height * t * (1 - t);
            Disc(canvas, x, y, size, Palette.AegeanLight, 1.2f - t, 1);
            Disc(canvas, x - size * .3f, y - size * .3f, size * .4f, SKColors.White, 1.2f - t);
        }
    }

    static void Rocks(SKCanvas canvas, float t)
    {
        var random = new Random(14);
        for (var i = 0; i < 12; i++)
            Disc(canvas, (random.NextSingle() * 2 - 1) * (30 + 70 * MathF.Sqrt(t)), 58 - random.NextSingle() * 40 * MathF.Sqrt(t),
                16 + 20 * t, i % 2 == 0 ? Palette.Sandstone : Palette.Parchment, .75f * (1 - t), 5);
        for (var i = 0; i < 11; i++)
        {
            var way = random.NextSingle() * 2 - 1;
            var height = 70 + 80 * random.NextSingle();
            var size = 8 + 12 * random.NextSingle();
            var turn = random.Next(360);
            canvas.Save();
            // The stones are level with their start again at t = .9 and a little below it in the
            // last frame. Their highest point, at t = .45, is .81 of height.
            canvas.Translate(way * 104 * t, 52 - 4 * height * t * (.9f - t));
            // The spin follows the direction of flight, so stones going right turn clockwise and
            // those going left the other way.
            canvas.RotateDegrees(turn + way * 300 * t);
            using var stone = Polygon(new(-size, -size * .3f), new(-size * .2f, -size * .9f), new(size * .9f, -size * .4f),
                new(size, size * .4f), new(0, size * .8f), new(-size * .8f, size * .5f));
            using var lit = Polygon(new(-size, -size * .3f), new(-size * .2f, -size * .9f), new(size * .9f, -size * .4f), new(0, 0));
            using var dark = Of(Palette.UmberLight.Mix(Palette.Iron, .45f), 1.5f - t);
            using var light = Of(Palette.Sandstone.Mix(Palette.Iron, .4f), 1.5f - t);
            canvas.DrawPath(stone, dark);
            canvas.DrawPath(lit, light);
            canvas.Restore();
        }
    }

    /// <summary>Lines of speed and the dust behind them; it rushes to the right.</summary>
    static void Charge(SKCanvas canvas, float t)
    {
        var random = new Random(2);
        for (var i = 0; i < 9; i++)
            Disc(canvas, -80 + 60 * t + random.Next(70), 62 - random.Next(14), 10 + 16 * t, Palette.Parchment, .7f * (1 - t), 4);
        for (var i = 0; i < 10; i++)
        {
            var y = -62 + i * 13f;
            var length = 50 + random.Next(70);
            var start = random.NextSingle() * .3f;
            // Clamping and the sine work together: before its start and after its end a line has
            // an age of 0 or 1, and so no strength.
            var age = Math.Clamp((t - start) * 1.5f, 0, 1);
            using var paint = Of(i % 3 == 0 ? Palette.BronzeLight : SKColors.White, MathF.Sin(MathF.PI * age), .6f);
            // The point leads on the right and travels from -100 to 90, while the blunt end trails
            // 50 to 119 behind.
            using var line = Polygon(new(-100 + 190 * age, y), new(-100 + 190 * age - length, y - 3), new(-100 + 190 * age - length, y + 3));
            canvas.DrawPath(line, paint);
        }
    }
}
