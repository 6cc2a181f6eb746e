/*
 * Draws the flat animated pictures around the canvas origin: drifting petals, dust, leaves and
 * snow, smoke, glints on water and the burst of a level-up. CityKit calls Drift for each entry of
 * Drifting, and Smoke, Glint and LevelUp as jobs of their own. Each passes a drawing callback to
 * Picture.Series, which depends only on the frame or kind number, and Soft and Fading supply the
 * round glow. The sprite prefixes matter, since IsLight reads them.
 */
using SkiaSharp;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City;

/// <summary>Flat little pictures: what the seasons blow through the air, and the light over a raised building.</summary>
public static class Effects
{
    /// <summary>
    /// Smoke, glint and level-up share Frames. Kinds is the number of variants per drifting thing,
    /// and the leaf colours below need an entry for each.
    /// </summary>
    const int Frames = 12, FrameSize = 340, SmokeSize = 128, Flake = 48, Kinds = 4;

    public static readonly IReadOnlyDictionary<string, Action<SKCanvas, int>> Drifting = new Dictionary<string, Action<SKCanvas, int>>
    {
        ["season_blossom"] = (canvas, kind) => Petals(canvas, kind == 3 ? 5 : 1, 8, 15, Terracotta.Tone(0.62f + kind * 0.06f)),
        ["season_dust"] = (canvas, kind) => Soft(canvas, 9 + kind * 3, Wheat.Tone(0.5f)),
        ["season_leaf"] = (canvas, kind) => Petals(canvas, 1, 7, 19, new[] { Bronze, Terracotta, Wheat, TerracottaShade.Tone(0.2f) }[kind]),
        ["season_snow"] = (canvas, kind) => Soft(canvas, 5 + kind * 3, SKColors.White),
    };

    public static IEnumerable<Sprite> Drift(string name, Action<SKCanvas, int> draw) => Picture.Series(name, Kinds, Flake, draw);

    /// <summary>
    /// CityKit.Halve asks this to spare soft gradients the coarser colours. A new glow needs one of
    /// these prefixes to be spared too.
    /// </summary>
    public static bool IsLight(string sprite) =>
        sprite.StartsWith("effect_", StringComparison.Ordinal) || sprite.StartsWith("lamps_", StringComparison.Ordinal)
        || sprite.StartsWith("season_", StringComparison.Ordinal);

    /// <summary>A thread of smoke that leans with the wind and repeats without a seam.</summary>
    public static IEnumerable<Sprite> Smoke() => Picture.Series("effect_smoke", Frames, SmokeSize, (canvas, frame) =>
    {
        for (var puff = 0; puff < 16; puff++)
        {
            // Over one cycle each puff moves up to where the next one began: puff 3 ends at 0.245
            // in frame 11, and puff 4 starts at 0.25 in frame 0. That closes the loop.
            var life = (frame / (float)Frames + puff) / 16;
            var x = 34 * life * life + 4 * MathF.Sin(life * 12);
            var y = SmokeSize * (0.47f - 0.75f * life);
            var radius = 8 + 20 * life;
            canvas.Save();
            canvas.Translate(x, y);
            // The strength is 0 at birth, has risen fully by a life of 1/8 and falls to nothing at
            // 1, so puffs neither pop in nor out.
            Soft(canvas, radius, UmberLight.Tone(0.35f + 0.5f * life), 0.9f * (1 - life) * MathF.Min(1, life * 8));
            canvas.Restore();
        }
    });

    /// <summary>Small waves that catch the sun one after the other.</summary>
    public static IEnumerable<Sprite> Glint() => Picture.Series("effect_glint", Frames, 64, (canvas, frame) =>
    {
        (float X, float Y, float Length)[] waves = [(-12, -7, 11), (10, -2, 14), (-6, 5, 16), (14, 9, 9)];
        foreach (var (i, (x, y, length)) in waves.Index())
        {
            // Each wave runs a quarter of a cycle ahead of the one before. The lower half of the
            // sine is cut to 0, which leaves a wave dark for half the time.
            var light = MathF.Max(0, MathF.Sin((frame / (float)Frames + i / (float)waves.Length) * MathF.Tau));
            using var wave = new SKPaint { Color = AegeanLight.Tone(0.75f).WithAlpha((byte)(235 * light)), IsAntialias = true };
            canvas.DrawOval(x + frame * 0.4f, y, length * (0.5f + 0.5f * light), 1.5f, wave);
        }
    });

    /// <summary>
    /// Takes the middle of each frame, from 0.042 to 0.958, because at 0 and 1 the fade is nil and
    /// the frame would be empty.
    /// </summary>
    public static IEnumerable<Sprite> LevelUp() =>
        Picture.Series("effect_levelup", Frames, FrameSize, (canvas, frame) => Blessing(canvas, (frame + 0.5f) / Frames));

    static void Petals(SKCanvas canvas, int count, float width, float length, SKColor colour)
    {
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 360f / count + 35);
            // Several petals move outwards to form a flower; a single one stays on the middle.
            canvas.Translate(0, count > 1 ? -length * 0.55f : 0);
            using var light = new SKPaint { Color = colour, IsAntialias = true };
            using var dark = new SKPaint { Color = colour.Tone(-0.14f), IsAntialias = true };
            using var vein = new SKPaint { Color = colour.Tone(0.4f), IsAntialias = true, StrokeWidth = 1.4f };
            // The lighter oval is narrower and shifted left, so the dark one shows as a shaded rim
            // on the right.
            canvas.DrawOval(0, 0, width, length * 0.8f, dark);
            canvas.DrawOval(-width * 0.2f, 0, width * 0.72f, length * 0.74f, light);
            canvas.DrawLine(0, -length * 0.6f, 0, length * 0.6f, vein);
            canvas.Restore();
        }
    }

    static void Soft(SKCanvas canvas, float radius, SKColor colour, float strength = 1)
    {
        // Strength must lie between 0 and 1, as the products are cast to a byte.
        using var shader = Fading(radius, colour.WithAlpha((byte)(255 * strength)), colour.WithAlpha((byte)(190 * strength)));
        using var brush = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(0, 0, radius, brush);
    }

    /// <summary>
    /// The gradient is centred on the origin, so callers move the canvas first. It ends in the same
    /// colour at alpha 0, which lets it fade without a change of hue.
    /// </summary>
    static SKShader Fading(float radius, SKColor middle, SKColor half) =>
        SKShader.CreateRadialGradient(default, radius, [middle, half, half.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);

    /// <summary>Two golden rings run out over the ground while light and sparks rise; the time runs from 0 to 1.</summary>
    static void Blessing(SKCanvas canvas, float time)
    {
        const float Floor = 96;
        // The power shifts the peak forward to a time of about 0.315: a quick rise and a slow end.
        var fade = MathF.Sin(MathF.PI * MathF.Pow(time, 0.6f));
        // The clamp allows amounts above 1: the sparks pass 1.3 and so stay at full strength for
        // longer.
        byte Alpha(float amount) => (byte)(255 * Math.Clamp(amount * fade, 0, 1));

        // Reaches its full 250 at a time of about 0.45.
        var beam = 250 * MathF.Min(1, time * 2.2f);
        using var fading = Fading(1, Wheat.Tone(0.6f).WithAlpha(Alpha(0.85f)), Wheat.WithAlpha(Alpha(0.28f)));
        using var glow = new SKPaint { Shader = fading };
        canvas.Save();
        canvas.Translate(0, Floor - beam * 0.42f);
        // Stretches a circle of radius 1, and its gradient with it, into an ellipse. At full beam
        // its half axes are 118 and 155.
        canvas.Scale(118, beam * 0.62f);
        canvas.DrawCircle(0, 0, 1, glow);
        canvas.Restore();
        for (var i = 0; i < 13; i++)
        {
            var x = (i - 6) * 19f;
            var half = 3 + 7 * Noise.Hash(i, 1);
            var top = Floor - beam * (0.4f + 0.55f * Noise.Hash(i, 2));
            SKColor[] colours = [BronzeLight.Tone(0.5f).WithAlpha(Alpha(0.6f)), BronzeLight.WithAlpha(0)];
            using var shader = SKShader.CreateLinearGradient(new(0, Floor), new(0, top), colours, SKShaderTileMode.Clamp);
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
            using var ray = new SKPaint { Shader = shader, MaskFilter = soft };
            // The cosine lets the middle ray reach 26 below the floor and the outer ones about 8,
            // so their feet follow the curve of the rings.
            canvas.DrawRect(x - half, top, half * 2, Floor - top + 26 * MathF.Cos(x / 90), ray);
        }
        foreach (var (delay, width) in (ReadOnlySpan<(float, float)>)[(0, 13), (0.16f, 7)])
        {
            // The root makes a ring start fast and slow down. The first is full at a time of 0.8;
            // the second starts at 0.128 and is full at 0.928.
            var radius = 160 * MathF.Sqrt(Math.Clamp(time * 1.25f - delay, 0, 1));
            foreach (var (spread, colour, strength) in (ReadOnlySpan<(float, SKColor, float)>)[(2.6f, Wheat, 0.3f), (1, BronzeLight.Tone(0.3f), 1)])
            {
                using var ring = new SKPaint { Color = colour.WithAlpha(Alpha(strength)), IsAntialias = true, IsStroke = true };
                // Drawn twice, as a wide faint glow and a sharp line over it. The width shrinks
                // with time but stays above 0 up to the end.
                ring.StrokeWidth = width * spread * (1.1f - time);
                canvas.DrawOval(0, Floor - 8, radius, radius / 2, ring);
            }
        }
        for (var i = 0; i < 46; i++)
        {
            // Each spark has its own pace and delay. Until its life is above 0, and from 1 on, it
            // is not drawn.
            var life = time * (0.8f + 0.5f * Noise.Hash(i, 3)) - 0.25f * Noise.Hash(i, 4);
            if (life is <= 0 or >= 1) continue;
            // Steps of 2.4 radians, close to the golden angle, keep the sparks from lining up in
            // spokes. The root of the hash below spreads them evenly over the area instead of
            // crowding the middle.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var size = 12 * MathF.Sin(MathF.PI * life) * (0.6f + 0.6f * Noise.Hash(i, 5));
            canvas.Save();
            canvas.Translate(cos * 125 * MathF.Sqrt(Noise.Hash(i, 6)), Floor + sin * 40 - 215 * life);
            var colour = i % 3 == 0 ? SKColors.White : BronzeLight.Tone(0.3f);
            using var spark = new SKPaint { Color = colour.WithAlpha(Alpha(1.3f)), IsAntialias = true };
            using var star = new SKPathBuilder();
            for (var point = 0; point < 8; point++)
            {
                var (y, x) = MathF.SinCos(point * MathF.PI / 4);
                // Long and short corners alternate, which gives a star of four rays.
                var reach = point % 2 == 0 ? size : size * 0.28f;
                if (point == 0) star.MoveTo(x * reach, y * reach); else star.LineTo(x * reach, y * reach);
            }
            star.Close();
            using var path = star.Detach();
            canvas.DrawPath(path, spark);
            canvas.Restore();
        }
    }
}
