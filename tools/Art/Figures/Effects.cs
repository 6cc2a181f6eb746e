/*
 * Paints the small sprites of a battle: missiles and their tails, falling weather, a brazier, and
 * rows of eight frames for blows and spells. Paint is the way in; it also gathers what
 * SkillLights, StatusLights and Standards supply. A row here is an action that takes a canvas and
 * a phase t and draws one moment around the origin. It keeps nothing between frames, so the phase
 * alone decides the picture, and rows that use chance restart it from a fixed seed.
 * FiguresKit.Build sorts the result by the fx_ prefix, so the names carry meaning.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Art.Figures;

/// <summary>Projectiles, and short rows of frames for what happens when they land.</summary>
public static class Effects
{
    /// <summary>
    /// The larger frame is for the skill and status rows, whose shapes reach further: the rings of
    /// Cleanse grow to about 93 from the origin, while the arc of Slash stays within about 68.
    /// </summary>
    const int Frames = 8, FrameSize = 160, LargeFrame = 216;

    /// <summary>
    /// FigurePainter.Paint needs a soldier even for a loose weapon, so missiles are painted as the
    /// first of the army would carry them. An empty army would make this class fail on first use.
    /// </summary>
    static readonly Soldier Quartermaster = Army.All[0];

    /// <summary>Drawings that fly to the right, some with a glowing tail; saved as projectile_(name).</summary>
    static readonly Dictionary<string, SKColor?> Projectiles = new()
    {
        ["arrow"] = null, ["javelin"] = null, ["bolt"] = null, ["stone"] = null, ["firepot"] = Palette.Terracotta, ["spell"] = Palette.Aegean,
    };

    /// <summary>
    /// A key becomes the stem of its frames' names. It must begin with fx_, or FiguresKit.Build
    /// puts the frames among the plain sprites instead of giving the row a group of its own.
    /// </summary>
    static readonly Dictionary<string, Action<SKCanvas, float>> Rows = new()
    {
        ["fx_slash"] = Slash, ["fx_dust"] = Dust, ["fx_hit"] = Hit, ["fx_heal"] = Heal, ["fx_shield"] = Shield,
    };

    /// <summary>
    /// Rows played once are sampled in the middle of each frame, from .0625 to .9375, so none is
    /// spent on t = 0, where Heal has no glow and Hit no reach. Status rows are sampled from 0 to
    /// .875 and leave out 1, as suits a row that wraps round.
    /// </summary>
    public static IEnumerable<Sprite> Paint() =>
    [
        .. Projectiles.Keys.Select(Projectile),
        Streak(),
        .. Rows.SelectMany(row => Picture.Series(row.Key, Frames, FrameSize, (canvas, i) => row.Value(canvas, (i + .5f) / Frames))),
        .. SkillLights.Rows.SelectMany(row => Picture.Series(row.Key, Frames, LargeFrame, (canvas, i) => row.Value(canvas, (i + .5f) / Frames))),
        .. StatusLights.Rows.SelectMany(row => Picture.Series(row.Key, Frames, LargeFrame, (canvas, i) => row.Value(canvas, (float)i / Frames))),
        .. Standards.Paint(),
        .. Air(),
    ];

    /// <summary>
    /// What falls before a battle field: a drop on its way down to the left, a flake and a spark. At night fires burn on it in
    /// bowls, and throw their light.
    /// </summary>
    static IEnumerable<Sprite> Air()
    {
        yield return new Sprite("air_glow", Picture.Draw(128, 128, canvas =>
        {
            // The three stops are the same white and differ only in alpha, so the light thins out
            // without changing colour. Radius 63 in a square of 128 leaves a clear pixel at the
            // border.
            using var soft = SKShader.CreateRadialGradient(new(64, 64), 63,
                [SKColors.White, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(0)], [0, .4f, 1], SKShaderTileMode.Clamp);
            using var halo = new SKPaint { Shader = soft };
            canvas.DrawCircle(64, 64, 63, halo);
        }));
        yield return new Sprite("brazier", Picture.Draw(96, 112, canvas =>
        {
            // The order is from back to front: legs, post, bowl, then the rim that covers the
            // bowl's upper edge. The pivot lies halfway across at y = 108, where the legs end, so
            // the brazier is placed by its feet.
            foreach (var (outline, colour) in new[]
            {
                ("M22,40 L8,108 L16,108 L34,44 Z M74,40 L88,108 L80,108 L62,44 Z", Palette.Iron.Tone(-.35f)),
                ("M44,40 L44,110 L52,110 L52,40 Z", Palette.Iron.Tone(-.2f)),
                ("M10,22 C14,50 34,56 48,56 C62,56 82,50 86,22 Z", Palette.BronzeShade), ("M6,16 L90,16 L88,26 L8,26 Z", Palette.Bronze),
            })
                canvas.Form(Drawings.Trace(outline), colour, 3);
        }), Pivot: new(48, 108));
        yield return new Sprite("air_drop", Picture.Draw(30, 96, canvas =>
        {
            // The gradient runs between the same two points as the line. The upper right end is
            // therefore invisible and the lower left end, which leads the fall, is solid.
            using var streak = new SKPaint
            {
                IsAntialias = true, StrokeWidth = 2.4f, StrokeCap = SKStrokeCap.Round, IsStroke = true,
                Shader = SKShader.CreateLinearGradient(new(26, 4), new(4, 92), [Palette.Sky.WithAlpha(0), Palette.Sky.Tone(.4f)], SKShaderTileMode.Clamp),
            };
            canvas.DrawLine(26, 4, 4, 92, streak);
        }));
        foreach (var (name, glow, heart) in new[] { ("air_flake", SKColors.White, SKColors.White), ("air_spark", Palette.Terracotta, Palette.Wheat.Tone(.4f)) })
            yield return new Sprite(name, Picture.Draw(36, 36, canvas =>
            {
                using var soft = SKShader.CreateRadialGradient(new(18, 18), 17,
                    [glow.WithAlpha(200), glow.WithAlpha(70), glow.WithAlpha(0)], [0, .4f, 1], SKShaderTileMode.Clamp);
                using var halo = new SKPaint { Shader = soft };
                canvas.DrawCircle(18, 18, 17, halo);
                using var paint = Light(heart, 1, .8f);
                canvas.DrawCircle(18, 18, 5, paint);
            }));
    }

    /// <summary>
    /// The canvas is cut to fit the drawing, and the pivot records where the drawing's own origin
    /// ended up. Bounds of (-40, -5) to (30, 5) grow to (-48, -13) to (38, 13), and with a tail to
    /// (-132, -21) to (38, 21). That makes a picture of 170 by 42 with its pivot at (132, 21).
    /// </summary>
    static Sprite Projectile(string name)
    {
        Shape[] shapes = [.. Drawings.Get(name)];
        var tail = Projectiles[name];
        // The margin of 8 leaves room for outlines and for the fraction lost when the size is cut
        // to whole pixels. Aggregate has no seed, so a drawing without shapes throws here.
        var box = SKRect.Inflate(shapes.Select(s => s.Outline.TightBounds).Aggregate(SKRect.Union), 8, 8);
        // The longest layer of Tail ends at x = 10 - 92 = -82, so 84 more on the left holds it
        // whenever the box starts at 0 or further left.
        if (tail is not null) box = new(box.Left - 84, box.Top - 8, box.Right, box.Bottom + 8);
        return new Sprite("projectile_" + name, Picture.Draw((int)box.Width, (int)box.Height, canvas =>
        {
            canvas.Translate(-box.Left, -box.Top);
            // The tail goes first so that the missile lies on top of its glow.
            if (tail is { } colour) Tail(canvas, colour);
            FigurePainter.Paint(canvas, Quartermaster, "weapon", shapes);
        }), Pivot: new((int)-box.Left, (int)-box.Top));
    }

    /// <summary>The air behind an arrow; it ends where that begins.</summary>
    static Sprite Streak()
    {
        const int Length = 150, Thickness = 14;
        return new Sprite("projectile_streak", Picture.Draw(Length, Thickness, canvas =>
        {
            using var fading = SKShader.CreateLinearGradient(new(0, 0), new(Length, 0),
                [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(150)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = fading };
            // The wedge starts as a point at the left and is 7 high at the right, where it is also
            // brightest. The pivot sits on that right end, so the streak can be hung on the arrow
            // by it.
            using var wedge = Polygon([new(0, Thickness / 2f), new(Length, Thickness / 2f - 3.5f), new(Length, Thickness / 2f + 3.5f)]);
            canvas.DrawPath(wedge, paint);
        }), Pivot: new(Length, Thickness / 2));
    }

    static void Tail(SKCanvas canvas, SKColor colour)
    {
        // Layers go from wide, soft and coloured to narrow and white, so the hot core ends on top.
        foreach (var (tone, length, width, blur) in new[]
        {
            (colour, 92f, 22f, 6f), (colour.Tone(.3f), 78f, 16f, 3f), (Palette.BronzeLight, 56f, 11f, 2f), (SKColors.White, 30f, 6f, 1.5f),
        })
        {
            // The outline runs from the far tip along the upper side to the front at i = 12, then
            // back along the lower side. There along falls from 1 to 0 and rises again: for the
            // first layer x goes from -82 to 10 and back. The lick grows with along, so the front
            // stays steady while the tip wavers, and the shift of 2 keeps the sides from mirroring
            // each other.
            using var flame = Polygon(Enumerable.Range(0, 25).Select(i =>
            {
                var t = i / 24f;
                var along = MathF.Abs(t * 2 - 1);
                var lick = MathF.Sin(along * 9 + (t < .5f ? 0 : 2)) * width * .16f * along;
                return new SKPoint(10 - length * along, (t < .5f ? -1 : 1) * width * MathF.Sqrt(1 - along) + lick);
            }));
            using var paint = Light(tone, .85f, blur);
            canvas.DrawPath(flame, paint);
        }
    }

    /// <summary>
    /// Detach hands the finished path to the caller, who has to dispose it; only the builder ends
    /// here.
    /// </summary>
    static SKPath Polygon(IEnumerable<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. points], true);
        return builder.Detach();
    }

    /// <summary>
    /// Strength is clamped before it becomes a byte, and callers count on that. Hit passes 1 -
    /// 1.6t, which is negative after t = .625 and simply means invisible, and Heal passes values
    /// above 1 to stay solid for longer. The caller disposes the paint.
    /// </summary>
    static SKPaint Light(SKColor colour, float strength, float blur = 0) => new()
    {
        IsAntialias = true, Color = colour.WithAlpha((byte)(255 * Math.Clamp(strength, 0, 1))),
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    static void Slash(SKCanvas canvas, float t)
    {
        // Angles are in degrees and grow clockwise, as y points down. The start moves from -150
        // towards -70 while the sweep opens to 169 at about t = .37 and closes again. From t = .8
        // the sine is held at its end, and the 4 added keeps a sliver visible.
        var from = -150 + 80 * t;
        var sweep = 165 * MathF.Sin(MathF.PI * MathF.Min(t * 1.15f + .08f, 1)) + 4;
        var fade = 1 - t * t;
        foreach (var (colour, thick, blur) in new[] { (Palette.BronzeLight, 30f, 6f), (Palette.Marble, 20f, 1f), (SKColors.White, 8f, 0f) })
        {
            SKPoint On(float along, float radius)
            {
                var (sin, cos) = MathF.SinCos((from + sweep * along) * MathF.PI / 180);
                return new(cos * radius * 1.1f, sin * radius);
            }
            var steps = Enumerable.Range(0, 21).Select(i => i / 20f).ToArray();
            // The outer edge is walked forwards and the inner edge backwards, so together they
            // close into a blade. Its thickness is zero at both ends and greatest at about .37 of
            // the way, since .37 to the power of .7 is one half.
            using var arc =
                Polygon([.. steps.Select(a => On(a, 62)), .. steps.Reverse().Select(a => On(a, 62 - thick * MathF.Sin(MathF.PI * MathF.Pow(a, .7f))))]);
            using var paint = Light(colour, fade * (blur > 2 ? .7f : .95f), blur);
            canvas.DrawPath(arc, paint);
        }
    }

    static void Dust(SKCanvas canvas, float t)
    {
        // The same seed in each frame gives a puff the same side, delay and size throughout the
        // row. Four numbers are drawn per puff; adding or skipping one changes the puffs that
        // follow.
        var random = new Random(11);
        for (var i = 0; i < 13; i++)
        {
            var side = random.NextSingle() * 2 - 1;
            var late = random.NextSingle() * .2f;
            var size = 8 + 12 * random.NextSingle();
            // A late puff waits at age 0 and still reaches age 1 at t = 1. With a delay of .2, t =
            // .6 gives an age of .5.
            var age = Math.Clamp((t - late) / (1 - late), 0, 1);
            var x = side * (18 + 46 * MathF.Sqrt(age));
            var y = 50 - (14 + 22 * random.NextSingle()) * age;
            var radius = size * (.5f + age);
            using var shade = Light(Palette.Sandstone.Tone(-.15f), .5f * (1 - age), 3);
            using var lit = Light(Palette.Parchment, .7f * (1 - age), 2.5f);
            canvas.DrawCircle(x + 2, y + 3, radius, shade);
            canvas.DrawCircle(x - radius * .15f, y - radius * .2f, radius * .8f, lit);
        }
    }

    static void Hit(SKCanvas canvas, float t)
    {
        var random = new Random(11);
        using var flash = Light(Palette.BronzeLight, 1 - t * 1.6f, 9);
        canvas.DrawCircle(0, 0, 34 + 20 * t, flash);
        for (var i = 0; i < 11; i++)
        {
            // The jitter is at most .6 of the step between spokes, so two sparks never swap places
            // or fall on the same line.
            var angle = (i + .6f * random.NextSingle()) * MathF.Tau / 11;
            var reach = (38 + 34 * random.NextSingle()) * MathF.Sqrt(t);
            var length = (1 - t) * (20 + 16 * random.NextSingle());
            var (sin, cos) = MathF.SinCos(angle);
            var width = 4.5f * (1 - t);
            // A spark is a kite along its spoke, with its long end outwards. At t = .25 and
            // middling chance, reach is 27.5 and length 21, so it runs from 17 to 48.5.
            using var spark = Polygon(
            [
                new(cos * (reach + length), sin * (reach + length)), new(cos * reach - sin * width, sin * reach + cos * width),
                new(cos * (reach - length * .5f), sin * (reach - length * .5f)), new(cos * reach + sin * width, sin * reach - cos * width),
            ]);
            using var paint = Light(i % 3 == 0 ? SKColors.White : i % 3 == 1 ? Palette.BronzeLight : Palette.Wheat, 1.3f - t);
            canvas.DrawPath(spark, paint);
        }
    }

    static void Heal(SKCanvas canvas, float t)
    {
        var random = new Random(11);
        var glow = MathF.Sin(MathF.PI * t);
        using (var pool = Light(Palette.Olive.Tone(.4f), .55f * glow, 10)) canvas.DrawOval(0, 52, 52, 15, pool);
        using (var ring = Light(Palette.BronzeLight, .9f * glow, .8f))
        {
            ring.Style = SKPaintStyle.Stroke;
            ring.StrokeWidth = 3;
            canvas.DrawOval(0, 52, 20 + 36 * t, 6 + 10 * t, ring);
        }
        for (var i = 0; i < 12; i++)
        {
            var x = random.NextSingle() * 90 - 45;
            var start = random.NextSingle();
            var size = 5 + 6 * random.NextSingle();
            // The remainder sends a leaf back to the ground when it reaches the top, where 1 -
            // rise has already faded it out. A start of .7 at t = .5 gives a rise of .2.
            var rise = (t + start) % 1;
            using var leaf = Polygon([
                new(0, -size), new(size * .4f, -size * .2f), new(size * .35f, size * .4f), new(0, size),
                new(-size * .4f, size * .2f), new(-size * .35f, -size * .4f),
            ]);
            // Save and Restore enclose the leaf's own shift and turn; without them each leaf would
            // start from the place of the one before.
            canvas.Save();
            canvas.Translate(x + 6 * MathF.Sin(rise * 6 + i), 52 - rise * 112);
            canvas.RotateDegrees(i * 40 + rise * 90);
            using var halo = Light(Palette.Wheat, .5f * glow * (1 - rise), 4);
            using var paint = Light(i % 2 == 0 ? Palette.Olive.Tone(.35f) : Palette.BronzeLight, glow * 1.3f * (1 - rise));
            canvas.DrawPath(leaf, halo);
            canvas.DrawPath(leaf, paint);
            canvas.Restore();
        }
    }

    static void Shield(SKCanvas canvas, float t)
    {
        var size = .75f + .35f * MathF.Sqrt(t);
        var fade = 1 - t * t;
        using var dome = SKPath.ParseSvgPathData("M0,-62 C20,-50 38,-48 50,-48 C52,-4 36,40 0,64 C-36,40 -52,-4 -50,-48 C-38,-48 -20,-50 0,-62 Z");
        // The dome grows from .75 towards 1.1 of its size. This scale, like the clip further down,
        // is still on the canvas when the method returns.
        canvas.Scale(size);
        using var veil = Light(Palette.AegeanLight, .34f * fade);
        using var halo = Light(Palette.AegeanLight, .8f * fade, 6);
        using var rim = Light(Palette.Marble, fade, .5f);
        halo.Style = SKPaintStyle.Stroke;
        rim.Style = SKPaintStyle.Stroke;
        halo.StrokeWidth = 9;
        rim.StrokeWidth = 3;
        canvas.DrawPath(dome, veil);
        canvas.DrawPath(dome, halo);
        canvas.DrawPath(dome, rim);
        // The clip has to follow the outlines, since it would cut away the outer half of halo and
        // rim. It keeps the slanting gleam, which slides 150 to the right over the row, inside the
        // shield.
        canvas.ClipPath(dome, antialias: true);
        using var gleam = Light(SKColors.White, .6f * fade, 3);
        gleam.StrokeWidth = 16;
        canvas.DrawLine(-90 + 150 * t, 70, -10 + 150 * t, -70, gleam);
    }
}
