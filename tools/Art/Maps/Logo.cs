/*
 * Paints the name and its laurel into one bitmap, built up from back to front. Paint gets the
 * whole name as a single path from Word, and shadow, outlines and gilding all use that path, so
 * they line up without further measuring. Laurel places the leaves that Leaf draws, after the
 * shadow and before the outlines, so the letters stand in front of the branches. Gild returns the
 * lit metal as a bitmap Fine times as large, which Paint scales down over the outlines. The
 * finished bitmap belongs to the caller.
 */
using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>The name of the game in gilded letters, cut to a ridge, above two branches of laurel.</summary>
public static class Logo
{
    const int Width = 1500, Height = 440, Fine = 2;
    const string Name = "TAMBERLOW";

    public static SKBitmap Paint()
    {
        var logo = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(logo);
        using var font = new SKFont(Sources.Face("cinzel", "Cinzel_800ExtraBold"), 190) { Edging = SKFontEdging.Antialias, Subpixel = true };
        using var word = Word(font);
        using var shade = new SKPaint
        {
            IsAntialias = true, Color = Palette.Umber.WithAlpha(150), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 11),
        };
        canvas.Save();
        canvas.Translate(6, 12);
        canvas.DrawPath(word, shade);
        canvas.Restore();

        var brush = new Brush(canvas);
        Laurel(brush);
        // Widest first, so that each narrower stroke leaves a rim of the one before. The strokes
        // get copies of the path because Gild still needs the word itself.
        foreach (var (width, colour) in new[] { (15f, Palette.Umber), (9f, Palette.BronzeShade.Mix(Palette.Umber, 0.45f)), (5f, Palette.Bronze) })
            brush.Line(new SKPath(word), colour, width);
        using var gold = Gild(word);
        canvas.DrawImage(SKImage.FromBitmap(gold), new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return logo;
    }

    static SKPath Word(SKFont font)
    {
        using var path = new SKPathBuilder();
        const float spacing = 7;
        // The sum counts a gap after the last letter too, so one is given back before centring. If
        // the nine letters measured 1200 together, x would be (1500 - 1200 - 63 + 7) / 2 = 122,
        // and 122 would remain at the right as well.
        var x = (Width - Name.Sum(letter => font.MeasureText($"{letter}") + spacing) + spacing) / 2;
        foreach (var letter in Name.Select(letter => $"{letter}"))
        {
            using var outline = font.GetTextPath(letter, new SKPoint(x, 214));
            path.AddPath(outline, SKPathAddMode.Append);
            x += font.MeasureText(letter) + spacing;
        }
        return path.Detach();
    }

    /// <summary>Every edge rises to a ridge in the middle of its stroke; each slope takes the light it faces.</summary>
    static SKBitmap Gild(SKPath word)
    {
        const int width = Width * Fine, height = Height * Fine;
        using var mask = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(mask))
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
        {
            canvas.Scale(Fine);
            canvas.DrawPath(word, paint);
        }
        var cover = mask.Bytes;
        // White paint is premultiplied, so the red byte of a pixel equals its coverage. Pixels at
        // least half covered count as inside.
        var rise = Distance.Inside((x, y) => cover[(y * width + x) * 4] > 127, width, height);
        var gold = new SKBitmap(mask.Info);
        // Five pixels stay free on all sides because the slope below reads up to five away in each
        // direction. Rows can run in parallel, as each writes only its own bytes.
        Parallel.For(5, height - 5, y =>
        {
            var row = gold.GetPixelSpan().Slice(y * gold.RowBytes, gold.RowBytes);
            for (var x = 5; x < width - 5; x++)
            {
                var at = y * width + x;
                if (cover[at * 4] == 0) continue;
                var slope = Vector2.Zero;
                // Where the height grows by 1 per pixel to the right, each reach adds 2, so the
                // slope becomes (10, 0). On the ridge both sides cancel out and it is near zero.
                for (var reach = 1; reach <= 5; reach++)
                    slope += new Vector2(rise[at + reach] - rise[at - reach], rise[at + width * reach] - rise[at - width * reach]) / reach;
                // Light falls from the upper left: slope (10, 0) gives 0.6, the opposite slope
                // -0.6. The second term brightens the top and darkens the bottom, from about +0.1
                // to -0.2.
                var light = Vector2.Dot(slope, new(0.06f, 0.08f)) - 0.3f * (y / (float)height - 0.32f);
                var colour = light > 0 ? Palette.Bronze.Mix(Palette.BronzeLight.Tone(0.35f), light * 1.5f)
                    : Palette.Bronze.Mix(Palette.BronzeShade, -light * 1.5f);
                var alpha = cover[at * 4] / 255f;
                // The bitmap is premultiplied, so colours must be scaled by coverage; otherwise
                // the soft edges would shine too brightly.
                row[x * 4] = (byte)(colour.Red * alpha);
                row[x * 4 + 1] = (byte)(colour.Green * alpha);
                row[x * 4 + 2] = (byte)(colour.Blue * alpha);
                row[x * 4 + 3] = cover[at * 4];
            }
        });
        return gold;
    }

    static void Laurel(Brush brush)
    {
        foreach (var side in new[] { -1f, 1f })
        {
            // Mirrors x about the middle: At(10, 372) lies at 740 on the left branch and at 760 on
            // the right.
            SKPoint At(float x, float y) => new(Width / 2f + x * side, y);
            SKPoint[] stem = [At(10, 372), At(150, 356), At(330, 318), At(500, 286), At(640, 278)];
            brush.Line(Shapes.Curve(stem), Palette.BronzeShade, 5);
            using var path = Shapes.Curve(stem);
            using var measure = new SKPathMeasure(path);
            for (var leaf = 0; leaf < 28; leaf++)
            {
                // The last leaf, number 27, sits at 0.05 + 27 * 0.035 = 0.995 of the stem. One
                // more would pass its end, so a change of the count needs a new step.
                measure.GetPositionAndTangent(measure.Length * (0.05f + leaf * 0.035f), out var root, out var way);
                var turn = MathF.Atan2(way.Y, way.X) + (leaf % 2 == 0 ? -0.62f : 0.62f);
                // Even leaves point up on the right branch but down on the left, where the stem
                // runs the other way. Comparing with the side therefore makes the upper leaves
                // bright on both.
                Leaf(brush, root, turn, 70 - leaf * 1.1f, leaf % 2 == 0 == side > 0);
            }
        }
        brush.Form(Palette.Bronze, Shapes.Oval(Width / 2f, 374, 20, 20));
        brush.Form(Palette.Oxblood.Mix(Palette.Terracotta, 0.3f), Shapes.Oval(Width / 2f, 374, 12, 12));
    }

    static void Leaf(Brush brush, SKPoint root, float turn, float length, bool bright)
    {
        var (sin, cos) = MathF.SinCos(turn);
        SKPoint At(float along, float across) => new(root.X + (cos * along - sin * across) * length, root.Y + (sin * along + cos * across) * length);
        var green = Palette.Olive.Mix(Palette.Bronze, 0.3f);
        // The dark shape reaches a little beyond the two halves, 1.06 against 1 in length and 0.19
        // against 0.15 in width, and so remains as an outline around them.
        brush.Fill(Shapes.Curve([At(0, 0), At(0.4f, -0.19f), At(1.06f, 0), At(0.4f, 0.19f)], true), Palette.Umber.Mix(Palette.Cypress, 0.5f));
        brush.Fill(Shapes.Curve([At(0.05f, 0), At(0.4f, -0.15f), At(1, 0)], true), Brush.Lit(green, bright ? 0.5f : 0.22f));
        brush.Fill(Shapes.Curve([At(0.05f, 0), At(0.4f, 0.15f), At(1, 0)], true), Brush.Dim(green, bright ? 0.1f : 0.3f));
    }
}
