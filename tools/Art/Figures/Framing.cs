/*
 * Gives a portrait its setting: a brushed backdrop behind the sitter, darkened corners over both,
 * and a bronze edge on top. Framed runs these steps in that order on one square canvas and calls
 * back to the caller for the sitter. The seed fixes the brush strokes, so equal arguments give an
 * equal backdrop.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures;

public static class Framing
{
    /// <summary>A square portrait: brushed backdrop, the sitter, and a slim bronze fillet.</summary>
    public static SKImage Framed(int size, SKColor colour, int seed, Action<SKCanvas> sitter) => Picture.Draw(size, size, canvas =>
    {
        Backdrop(canvas, size, colour, new Random(seed));
        // Whatever the sitter's drawing does to the transform or clip is undone before the
        // vignette and edge, which need the full square.
        canvas.Save();
        sitter(canvas);
        canvas.Restore();
        // Nothing darkens within .62 of the radius. At size 256 that is about 124 pixels around a
        // point a little above and left of the middle.
        using var vignette = SKShader.CreateRadialGradient(new(size * .46f, size * .42f), size * .78f,
            [SKColors.Transparent, SKColors.Transparent, Palette.Umber.WithAlpha(120)], [0, .62f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = vignette };
        canvas.DrawRect(0, 0, size, size, paint);

        paint.Style = SKPaintStyle.Stroke;
        // Insets and widths are in pixels and do not grow with the size. The dark line covers the
        // border to 4 pixels in; the narrower bronze and light lines fall inside it.
        foreach (var (inset, width, tone) in new[] { (1.5f, 5f, Palette.BronzeShade.Tone(-.3f)), (2.5f, 2.4f, Palette.Bronze), (2f, .9f, Palette.BronzeLight) })
        {
            // A shader takes precedence over the colour, so the vignette must be removed before
            // the tones can show.
            paint.Shader = null;
            paint.Color = tone;
            paint.StrokeWidth = width;
            canvas.DrawRect(inset, inset, size - 2 * inset, size - 2 * inset, paint);
        }
    });

    static void Backdrop(SKCanvas canvas, int size, SKColor colour, Random random)
    {
        using var glow = SKShader.CreateRadialGradient(new(size * .3f, size * .25f), size * 1.1f,
            [colour.Mix(Palette.Parchment, .5f), colour.Mix(Palette.Sandstone, .12f), colour.Tone(-.5f)], [0, .5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = glow };
        canvas.DrawRect(0, 0, size, size, paint);
        paint.Shader = null;
        paint.StrokeCap = SKStrokeCap.Round;
        // Strokes rise to the right at about a tenth of full strength, so they only build up where
        // they overlap. At size 256 they are 26 to 77 pixels across.
        for (var i = 0; i < 70; i++)
        {
            var x = random.NextSingle() * size;
            var y = random.NextSingle() * size;
            var length = size * (.1f + .2f * random.NextSingle());
            paint.StrokeWidth = size * (.015f + .04f * random.NextSingle());
            paint.Color = colour.Tone(random.NextSingle() * .7f - .35f).WithAlpha(26);
            canvas.DrawLine(x, y, x + length, y - length * .7f, paint);
        }
    }
}
