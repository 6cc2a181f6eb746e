using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>A thing that a player can own.</summary>
/// <param name="Aura">the light that surrounds the most precious ones</param>
public sealed record Item(string Name, Action<Sculpture> Model, SKColor? Aura = null)
{
    const int Small = 128, Large = 320;

    /// <summary>The picture for lists, with a contour that stands out on every colour, and the large one for cards.</summary>
    public (Sprite Small, Sprite Large) Paint()
    {
        var work = new Sculpture();
        Model(work);
        using var painted = Easel.Paint(work);
        using var small = Picture.Draw(Small, Small, canvas => canvas.DrawImage(painted, SKRect.Create(Small, Small), Picture.Smooth));
        return (new(Name, Picture.Draw(Small, Small, canvas =>
        {
            Shine(canvas, small, 4);
            Behind(canvas, small, SKImageFilter.CreateDropShadowOnly(1.2f, 3, 2.4f, 2.4f, Palette.Umber.WithAlpha(170)));
            Behind(canvas, small, Contour());
            canvas.DrawImage(small, 0, 0, SKSamplingOptions.Default);
        })), new(Name + "_full", Picture.Draw(Large, Large, canvas =>
        {
            Shine(canvas, painted, 9);
            canvas.DrawImage(painted, 0, 0, SKSamplingOptions.Default);
        })));
    }

    void Shine(SKCanvas canvas, SKImage painted, float width)
    {
        if (Aura is not { } light)
            return;
        Behind(canvas, painted, SKImageFilter.CreateDropShadowOnly(0, 0, width, width, light));
        Behind(canvas, painted, SKImageFilter.CreateDropShadowOnly(0, 0, width / 2, width / 2, light));
    }

    /// <summary>A blur that is thickened until its edge is hard.</summary>
    static SKImageFilter Contour()
    {
        var red = Palette.Umber.Red / 255f;
        var green = Palette.Umber.Green / 255f;
        var blue = Palette.Umber.Blue / 255f;
        using var dark = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, red, 0, 0, 0, 0, green, 0, 0, 0, 0, blue, 0, 0, 0, 12, -.5f]);
        using var soft = SKImageFilter.CreateBlur(1.1f, 1.1f);
        return SKImageFilter.CreateColorFilter(dark, soft);
    }

    static void Behind(SKCanvas canvas, SKImage painted, SKImageFilter filter)
    {
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.DrawImage(painted, 0, 0, SKSamplingOptions.Default, paint);
        filter.Dispose();
    }
}
