/*
 * Paints one wide strip of blurred cloud shadows: five clouds of sixteen ovals each, placed by
 * Noise from fixed seeds. They are collected in one layer, which is faded as a whole when it is
 * restored.
 */
using SkiaSharp;

namespace Tamberlow.Art.City;

/// <summary>The shadows of clouds that pass over the city. The picture repeats without a seam from left to right.</summary>
public static class Clouds
{
    const int Width = 1500, Height = 800, Number = 5, Puffs = 16;

    public static SKImage Paint() => Picture.Draw(Width, Height, canvas =>
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22);
        using var paint = new SKPaint
        {
            IsAntialias = true, MaskFilter = soft, Color = Palette.AegeanDeep.Mix(Palette.Grades[3], 0.3f).Mix(Palette.Umber, 0.35f),
        };
        using var layer = new SKPaint { Color = SKColors.White.WithAlpha(62) };
        // Fading the layer to alpha 62 of 255, not each oval, keeps overlapping puffs from adding
        // up to dark patches.
        canvas.SaveLayer(layer);
        for (var cloud = 0; cloud < Number; cloud++)
        {
            var x = (cloud + 0.6f * Noise.Hash(cloud, 1)) * Width / Number;
            var y = Height * (0.14f + 0.72f * Noise.Hash(cloud, 7));
            var size = 0.7f + 0.7f * Noise.Hash(cloud, 3);
            for (var puff = 0; puff < Puffs; puff++)
            {
                var dx = (Noise.Hash(puff, cloud + 20) - 0.5f) * 300 * size;
                var dy = (Noise.Hash(cloud + 40, puff) - 0.5f) * 90 * size;
                // Puffs shrink away from the middle: the factor is 1.25 at dx 0 and 0.75 at 95 *
                // size.
                var radius = size * (34 + 44 * Noise.Hash(puff, cloud + 60)) * (1.25f - MathF.Abs(dx) / (190 * size));
                // What crosses one edge is drawn again a full width away and enters at the other.
                foreach (var lap in new[] { -Width, 0, Width })
                    canvas.DrawOval(x + dx + lap, y + dy, radius * 1.5f, radius * 0.62f, paint);
            }
        }
        canvas.Restore();
    });
}
