/*
 * Paints the moving things of a bay scene as sprites. All builds the bay's whole set in one go,
 * while Roads paints each harbour's frames only as it is enumerated. Ships, the gull and the
 * pennant are runs of frames; each frame is handed its number or its share of a cycle, and a
 * ship's share stays below 1 so that the last frame leads back into the first. Clouds and streaks
 * stand still and take their shapes from noise with fixed seeds.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>
/// What a morning's wind moves in the bay of the title: clouds, ships, gulls, pennants and the light on the water; and the ships
/// of the harbours.
/// </summary>
public static class Breeze
{
    /// <summary>
    /// Frames in a cycle. Roads takes every second of the Moments, so that number must stay even;
    /// Gull beats its wings in the first 10 frames, so 16 leaves 6 for the glide.
    /// </summary>
    const int Moments = 20, Wingbeats = 16, Flutters = 10;

    /// <summary>How large ships are in pixels, and how far away, from the nearest to the farthest.</summary>
    static readonly (float Size, float Depth)[] Ships = [(120, 300), (98, 430), (70, 560), (34, 1600)];

    public static IEnumerable<Sprite> All() =>
    [
        .. new[] { (1100, 190), (820, 170), (960, 130), (560, 110), (700, 90) }.Select((size, i) => Cloud(i, size.Item1, size.Item2)),
        .. Ships.SelectMany((ship, i) => Enumerable.Range(0, Moments).Select(moment => Ship(i, ship.Size, ship.Depth, moment))),
        .. Picture.Series("gull", Wingbeats, 64, Gull),
        .. Picture.Series("pennant", Flutters, 60, Pennant),
        .. Enumerable.Range(0, 4).Select(i => Streaks($"glint_{i:D2}", i, Palette.BronzeLight.Tone(0.5f), 0.95f)),
        .. Enumerable.Range(0, 3).Select(i => Streaks($"ripple_{i:D2}", i + 4, Bayside.Morning.Haze, 0.3f)),
    ];

    /// <summary>The painted sky's clouds, each alone: they have one colour, and shade is where more of the sky is seen through them.</summary>
    static Sprite Cloud(int seed, int width, int height)
    {
        // All three components get the same value, and only X is read at the end. Rows can be
        // filled in parallel because each writes its own stretch of the array.
        var thickness = new Vector3[width * height];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var across = 2f * x / width - 1;
                var up = 2f * y / height - 1;
                float Billow(float dx, float dy) => Noise.Rolling(x / 1000f + dx, y / 200f + dy, seed * 13 + 80, 5)
                    + MathF.Abs(Noise.At((x / 1000f + dx) * 3.1f, (y / 200f + dy) * 3.1f, seed * 13 + 90)) * 0.16f;
                // The squared distance from the middle wears the cloud away towards its border:
                // where Billow gives 0, body is 0.34 in the middle but 0.34 - 0.9 = -0.56 at the
                // middle of a side.
                var body = 1.5f * Billow(0, 0) + 0.34f - 0.9f * (across * across + up * up);
                // Compares this spot with one 80 pixels to the left and 32 further down (0.08 *
                // 1000 and 0.16 * 200); light is positive where the cloud is thicker here than
                // there.
                var light = Billow(0, 0) - Billow(-0.08f, 0.16f);
                thickness[y * width + x] = new(255 * 0.9f * Noise.Step(0, 0.06f, body) * Noise.Step(1, 0.8f, MathF.Max(MathF.Abs(across), MathF.Abs(up)))
                    * (0.35f + 0.65f * (Noise.Step(-0.1f, -0.02f, light) * 0.5f + Noise.Step(0.02f, 0.09f, light) * 0.5f)));
            }
        });
        var painted = Pigments.Soften(Pigments.Dab(thickness, width, height, 5), width);
        using var cloud = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var colour = Bayside.Morning.Cloud;
        // Red goes into the lowest byte and alpha into the highest, which is Rgba8888 in
        // little-endian memory. The colour keeps its full strength beside its alpha, hence
        // Unpremul.
        var pixels = MemoryMarshal.Cast<byte, uint>(cloud.GetPixelSpan());
        for (var i = 0; i < painted.Length; i++)
            pixels[i] = (uint)colour.Red | (uint)colour.Green << 8 | (uint)colour.Blue << 16 | (uint)painted[i].X << 24;
        return new($"cloud_{seed:D2}", Picture.Draw(width, height, canvas => canvas.DrawBitmap(cloud, 0, 0, SKSamplingOptions.Default)));
    }

    static Sprite Ship(int kind, float size, float depth, int moment)
    {
        var width = (int)(size * 1.6f);
        var height = (int)(size * 1.4f);
        var keel = new SKPointI(width / 2, (int)(size * 1.28f));
        // This landscape is not painted; it is built only to ask how much haze lies at this depth,
        // so that far ships fade by a landscape's own rule.
        var air = new Landscape(Bayside.Bay with { Width = 1, Height = 1300 }, new((_, _) => 0, Bayside.Morning, 0, 4200)).Veil(depth);
        return new($"ship_{kind}_{moment:D2}", Picture.Draw(width, height, canvas =>
            Buildings.Ship(new(canvas) { Haze = Bayside.Morning.Haze, Veil = air }, new(keel.X, keel.Y),
                size, Palette.Parchment, leftwards: true, moment / (float)Moments)), Pivot: keel);
    }

    /// <summary>For each harbour a ship under its own sail, in the light of its hour, with its image in the water.</summary>
    public static IEnumerable<Sprite[]> Roads() =>
        Port.All.Select((port, i) => Enumerable.Range(0, Moments / 2)
            .Select(moment => Ship(port, $"ship_harbour{i + 1}_{moment:D2}", moment * 2f / Moments)).ToArray());

    static Sprite Ship(Port port, string name, float breath)
    {
        // Sunk is the room for the mirrored ship: the picture's top, y = 0, is mirrored to 229 +
        // 229 * 0.12, about 256, just inside the height of 225 + 34 = 259.
        const int Size = 176, Sunk = 34;
        var keel = new SKPointI((int)(Size * 0.8f), (int)(Size * 1.28f));
        return new(name, Picture.Draw(2 * keel.X, keel.Y + Sunk, canvas =>
        {
            using var light = new SKPaint { ColorFilter = port.Hour is { } hour ? SKColorFilter.CreateBlendMode(hour.Light, SKBlendMode.Modulate) : null };
            using var faint = new SKPaint { Color = SKColors.White.WithAlpha(80) };
            var brush = new Brush(canvas) { Haze = Bayside.Morning.Haze, Veil = 0.08f };
            // The outer layer gathers ship, image and waves and tints them together at the last
            // Restore; without an hour it changes nothing. The inner one holds the mirrored ship:
            // its Restore fades it to 80 of 255 and also undoes the flip, so the second Sail
            // stands upright.
            canvas.SaveLayer(light);
            canvas.SaveLayer(faint);
            canvas.Scale(1, -0.12f, 0, keel.Y + 4);
            Sail();
            canvas.Restore();
            Sail();
            // Each stroke rocks 2 pixels up and down, a quarter of a cycle after its neighbour.
            for (var wave = 0; wave < 4; wave++)
                brush.Fill(Shapes.Oval(keel.X + (wave - 1.5f) * Size * 0.3f,
                    keel.Y + 4 + wave % 2 * 7 + 2 * MathF.Sin((breath + wave / 4f) * MathF.Tau), Size * 0.17f, 2), Palette.Marble, 0.55f);
            canvas.Restore();

            void Sail() => Buildings.Ship(brush, new(keel.X, keel.Y), Size, port.Sails, leftwards: true, breath);
        }), Pivot: keel);
    }

    /// <summary>On a pole that stands on a roof; its foot is 22 left of the middle and 24 below it.</summary>
    static void Pennant(SKCanvas canvas, int moment)
    {
        var brush = new Brush(canvas);
        brush.Line(Shapes.Curve([new(-22, 24), new(-22, -17)]), Palette.UmberLight, 2.4f);
        Buildings.Pennant(brush, new(-22, -14), 44, moment / (float)Flutters);
    }

    /// <summary>A few beats of the wings, then it glides.</summary>
    static void Gull(SKCanvas canvas, int moment)
    {
        // Frames 0 to 9 hold two beats of five frames each; from 10 on the wing is held still.
        var beat = moment < 10 ? MathF.Sin(moment / 5f * MathF.Tau) : 0.12f;
        var brush = new Brush(canvas);
        // along runs from 0 at the body to 1 at the tip, and y grows downwards: a beat of 1 puts
        // the tip near -14.6, a beat of -1 near 15.2.
        SKPoint Wing(float side, float along, float thick) =>
            new(side * along * 27, 2 - MathF.Sin(along * 2.2f) * (7 + beat * 11) + along * along * (4 - beat * 6) + thick);
        foreach (var side in new[] { -1f, 1 })
        {
            brush.Fill(Shapes.Polygon([
                .. Enumerable.Range(0, 9).Select(i => Wing(side, i / 8f, 0)),
                .. Enumerable.Range(0, 9).Reverse().Select(i => Wing(side, i / 8f, 4.6f * (1 - i / 8f))),
            ]), Palette.Marble);
            brush.Line(Shapes.Curve([Wing(side, 0.72f, 0.8f), Wing(side, 0.86f, 0.5f), Wing(side, 1, 0)]), Palette.Iron, 1.6f);
        }
        brush.Fill(Shapes.Oval(0, 4, 3.4f, 5.6f), Palette.Marble);
        brush.Fill(Shapes.Oval(0.6f, 6.4f, 2.2f, 3), Palette.MarbleShade);
    }

    /// <summary>Strokes of light that lie on the water side by side.</summary>
    static Sprite Streaks(string name, int seed, SKColor light, float opacity) => new(name, Picture.Draw(480, 30, canvas =>
    {
        var brush = new Brush(canvas);
        for (var i = 0; i < 5; i++)
        {
            var width = 24 + 62 * Noise.Hash(i, 1, seed);
            // width is half a stroke's length. With Hash between 0 and 1 a stroke stays 4 pixels
            // clear of both ends, and the mean of two hashes gathers strokes towards the middle.
            var x = width + 4 + (472 - 2 * width) * (Noise.Hash(i, 2, seed) + Noise.Hash(i, 4, seed)) / 2;
            brush.Fill(Shapes.Oval(x, 6 + 18 * Noise.Hash(i, 3, seed), width, 1.6f + 2.2f * Noise.Hash(i, 5, seed)),
                light, opacity * (0.6f + 0.4f * Noise.Hash(i, 6, seed)));
        }
    }));
}
