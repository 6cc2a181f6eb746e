/*
 * Paints one outline in a beast's material by one of three ways: a glow goes to Shine, a shape
 * without relief gets a flat fill, and the rest get a modelled form with grain on top.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures.Beasts;

public enum Grain { Smooth, Fur, Bark, Rock, Warts, Leaves, Glow }

/// <summary>What a beast is made of in one place. On large bodies a grain breaks the smoothness.</summary>
public record Surface(SKColor Colour, Grain Grain = Grain.Smooth)
{
    public void Paint(SKCanvas canvas, SKPath outline, float relief, bool far)
    {
        // Shine reads Colour itself, so a glow on the far side is not darkened.
        var colour = far && Grain != Grain.Glow ? Colour.Tone(-.28f) : Colour;
        if (Grain == Grain.Glow) Shine(canvas, outline, relief);
        else if (relief <= 0)
        {
            using var flat = new SKPaint { IsAntialias = true, Color = colour };
            canvas.DrawPath(outline, flat);
        }
        else
        {
            canvas.Form(outline, colour, relief);
            canvas.Save();
            // Grains.Paint is handed only a bounding rectangle, so the clip holds the grain to the
            // outline.
            canvas.ClipPath(outline, antialias: true);
            Grains.Paint(canvas, Grain, outline.TightBounds, colour);
            canvas.Restore();
        }
    }

    /// <summary>Light that spills over its edge and is brightest in its middle.</summary>
    void Shine(SKCanvas canvas, SKPath outline, float relief)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // Drawn before the clip is set, so this blur can spill over the edge.
        Layer(Colour.WithAlpha(140), SKBlurStyle.Normal, 2 + relief);
        Layer(Colour, SKBlurStyle.Solid, .5f);
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);
        Layer(Colour.Mix(Palette.Marble, .2f + relief * .08f), SKBlurStyle.Normal, .8f + relief * .7f);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 1 + relief * .6f;
        Layer(Colour.Mix(Palette.TerracottaShade, .3f), SKBlurStyle.Normal, .4f + relief * .4f);
        canvas.Restore();

        void Layer(SKColor colour, SKBlurStyle style, float blur)
        {
            using var soft = SKMaskFilter.CreateBlur(style, blur);
            paint.Color = colour;
            paint.MaskFilter = soft;
            canvas.DrawPath(outline, paint);
            // The paint outlives this call, so it lets go of the filter before the filter is
            // disposed.
            paint.MaskFilter = null;
        }
    }
}
