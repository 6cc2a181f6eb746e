using SkiaSharp;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>Paints a beast's limbs, one by one for the field or together for its portraits.</summary>
public static class BeastPainter
{
    /// <summary>Room for the light of glowing parts.</summary>
    const int Margin = 14;

    public static IEnumerable<Sprite> Paint(Beast beast) => Painted(beast).Select(limb =>
    {
        var bounds = SKRectI.Ceiling(SKRect.Inflate(SKMatrix.CreateScale(beast.Scale, beast.Scale).MapRect(Bounds(limb)), Margin, Margin), true);
        return new Sprite(Name(beast, limb), Picture.Draw(bounds.Width, bounds.Height, canvas =>
        {
            canvas.Translate(-bounds.Left, -bounds.Top);
            canvas.Scale(beast.Scale);
            Paint(canvas, beast, limb);
        }), Pivot: new(-bounds.Left, -bounds.Top));
    });

    /// <summary>Draws a beast at ease with its feet at the canvas origin, sharp at any size.</summary>
    public static void Draw(SKCanvas canvas, Beast beast)
    {
        foreach (var limb in Painted(beast))
        {
            canvas.Save();
            canvas.Translate(limb.X, limb.Y);
            Paint(canvas, beast, limb);
            canvas.Restore();
        }
    }

    /// <summary>The room that a beast at ease takes.</summary>
    public static SKRect Extent(Beast beast) =>
        Painted(beast).Select(limb => SKMatrix.CreateTranslation(limb.X, limb.Y).MapRect(Bounds(limb))).Aggregate(SKRect.Union);

    /// <summary>The limbs that show, from back to front.</summary>
    public static IEnumerable<Limb> Painted(Beast beast) => beast.Limbs.Where(limb => limb.Drawing.Length > 0).OrderBy(limb => limb.Order);

    public static string Name(Beast beast, Limb limb) => $"{beast.Sprite}/{limb.Name}";

    static SKRect Bounds(Limb limb) => limb.Patches.Select(patch => patch.Outline.TightBounds).Aggregate(SKRect.Union);

    static void Paint(SKCanvas canvas, Beast beast, Limb limb)
    {
        var patches = limb.Patches;
        if (limb.Parent is null)
        {
            canvas.Shadow(patches[0].Outline, 0, 4, 110);
            return;
        }
        foreach (var patch in patches)
            if (beast.Surfaces[patch.Surface].Grain != Grain.Glow) canvas.Shadow(patch.Outline, 2.4f, 1.8f, 70);
        foreach (var (surface, relief, outline) in patches) beast.Surfaces[surface].Paint(canvas, outline, relief, limb.IsFar);
    }
}
