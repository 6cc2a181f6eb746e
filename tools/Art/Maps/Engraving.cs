/*
 * Adds the drawn ornaments of a map: lettering along a curve, lines off the coast, a compass rose
 * and a border. The four public methods are independent and paint over whatever the canvas or
 * brush already holds. Coasts needs a scene that can tell water from land; it has CoastLines
 * compute a transparent bitmap of the view's size and lays that over the map slightly blurred.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>What a map maker adds with the pen.</summary>
public static class Engraving
{
    public static void Write(SKCanvas canvas, string text, float size, float spacing, SKColor colour, params SKPoint[] along)
    {
        using var font = new SKFont(Sources.Face("cinzel", "Cinzel_500Medium"), size) { Edging = SKFontEdging.Antialias, Subpixel = true };
        using var paint = new SKPaint { IsAntialias = true, Color = colour.Mix(Palette.Umber, 0.35f).WithAlpha(225) };
        using var path = Shapes.Curve(along);
        using var measure = new SKPathMeasure(path);
        // Half of the length left over goes before the text, which centres it. On a curve of 500,
        // four letters 30 wide with spacing 10 take 160, so the first starts at 170 and the letter
        // centres fall at 185, 225, 265 and 305. The curve has to be longer than the text.
        var at = (measure.Length - text.Sum(letter => font.MeasureText($"{letter}") + spacing)) / 2;
        foreach (var letter in text.Select(letter => $"{letter}"))
        {
            var width = font.MeasureText(letter);
            // The curve is sampled under the middle of the letter, so that the letter turns about
            // its own centre and not its left edge.
            measure.GetPositionAndTangent(at + width / 2, out var foot, out var way);
            // Save and Restore confine the shift and turn to one letter; without them the
            // transforms would add up.
            canvas.Save();
            canvas.Translate(foot);
            canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
            canvas.DrawText(letter, 0, 0, SKTextAlign.Center, font, paint);
            canvas.Restore();
            at += width + spacing;
        }
    }

    /// <summary>Lines that follow the coast out to sea, wider and fainter with every one.</summary>
    public static void Coasts(SKCanvas canvas, Scene scene, View view)
    {
        using var lines = CoastLines(scene, view);
        using var image = SKImage.FromBitmap(lines);
        using var pen = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(0.9f, 0.9f) };
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, pen);
    }

    static SKBitmap CoastLines(Scene scene, View view)
    {
        // Nine samples three pixels apart vote, and at least five must be water. This smooths away
        // specks and narrow inlets that would otherwise grow rings of their own. Samples past the
        // border are clamped to it.
        bool AtSea(int x, int y)
        {
            var water = 0;
            for (var i = 0; i < 9; i++)
                if (scene.IsWater(Math.Clamp(x + i % 3 * 3 - 3, 0, view.Width - 1), Math.Clamp(y + i / 3 * 3 - 3, 0, view.Height - 1))) water++;
            return water > 4;
        }
        var offing = Distance.Inside(AtSea, view.Width, view.Height);
        var lines = new SKBitmap(new SKImageInfo(view.Width, view.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Rows can run in parallel because each one writes only to its own slice of the bitmap.
        Parallel.For(0, view.Height, y =>
        {
            var pixels = MemoryMarshal.Cast<byte, uint>(lines.GetPixelSpan().Slice(y * lines.RowBytes, lines.RowBytes));
            for (var x = 0; x < view.Width; x++)
            {
                var away = offing[y * view.Width + x];
                if (away is 0 or > 74) continue;
                // A line lies wherever ring is a whole number n, at away = 2.2 * (n + 0.75)². That
                // gives about 1.2, 6.7, 16.6, 30.9, 49.6 and 72.7, so the gaps widen seawards and
                // the limit of 74 lets the sixth line through.
                var ring = MathF.Sqrt(away / 2.2f) - 0.75f;
                // Ring changes more slowly farther out. Multiplying by 3 * sqrt(away) turns the
                // fraction back into roughly the distance from the nearest line, which keeps the
                // pen equally wide on all of them.
                var line = MathF.Abs(ring - MathF.Round(ring)) * MathF.Sqrt(away) * 3;
                var ink = Noise.Step(1.9f, 0.7f, line) * (1 - away / 80) * 0.75f;
                // The bitmap is premultiplied, so the colour channels are scaled by ink just as
                // alpha is. Red takes the lowest byte.
                pixels[x] = (uint)(Palette.AegeanDeep.Red * ink) | (uint)(Palette.AegeanDeep.Green * ink) << 8
                    | (uint)(Palette.AegeanDeep.Blue * ink) << 16 | (uint)(255 * ink) << 24;
            }
        });
        return lines;
    }

    public static void Rose(Brush brush, SKPoint middle, float size)
    {
        brush.Line(Shapes.Oval(middle.X, middle.Y, size * 0.74f, size * 0.74f), Palette.BronzeShade, 4);
        brush.Line(Shapes.Oval(middle.X, middle.Y, size * 0.66f, size * 0.66f), Palette.BronzeShade, 2);
        // Counting down paints point 0, which aims straight up, last and on top of its neighbours.
        for (var point = 15; point >= 0; point--)
        {
            // Multiples of four are the main points with full reach, the other even ones reach 0.8
            // and the odd ones 0.6. With size 108 these are 108, 86.4 and 64.8 pixels.
            var order = point % 4 == 0 ? 0 : point % 2 == 0 ? 1 : 2;
            var reach = size * (1 - order * 0.2f);
            SKPoint At(float turn, float away)
            {
                // Turn counts in sixteenths of a circle, clockwise from the top, so point 4 aims
                // right.
                var (sin, cos) = MathF.SinCos((point + turn) * MathF.Tau / 16);
                return new(middle.X + sin * away, middle.Y - cos * away);
            }
            var colour = order == 0 ? Palette.Oxblood : order == 1 ? Palette.Aegean : Palette.Bronze;
            brush.Face(Palette.Parchment, middle, At(-1, reach * 0.26f), At(0, reach));
            brush.Face(colour, middle, At(1, reach * 0.26f), At(0, reach));
        }
    }

    public static void Frame(Brush brush, View view)
    {
        const int band = 26, tile = 100;
        void Ring(float inset, SKColor colour, float width) =>
            brush.Line(Shapes.Rectangle(inset, inset, view.Width - inset, view.Height - inset), colour, width);
        // The stroke is centred on its rectangle, so an inset of half the band fills exactly the
        // outer 26 pixels. It must come before the dashes, which it would cover.
        Ring(band / 2f, Palette.Parchment, band);
        // Dashes are 60 long and repeat every 200: the first runs from 20 to 80, the next from 220
        // to 280.
        for (var x = 0; x < view.Width; x += tile * 2)
            foreach (var y in new[] { band / 2f, view.Height - band / 2f })
                brush.Line(Shapes.Polygon(new(x + 20, y), new(x + tile - 20, y)), Palette.TerracottaShade, band * 0.4f);
        for (var y = 0; y < view.Height; y += tile * 2)
            foreach (var x in new[] { band / 2f, view.Width - band / 2f })
                brush.Line(Shapes.Polygon(new(x, y + 20), new(x, y + tile - 20)), Palette.TerracottaShade, band * 0.4f);
        Ring(band, Palette.BronzeShade, 4);
        Ring(band + 9, Palette.Bronze, 2);
    }
}
