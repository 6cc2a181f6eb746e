/*
 * Makes a picture of a building's light alone. Shoot rasterises the whole model, so that near
 * walls hide openings behind them, asks Shine for the colour of the facet seen at each pixel, and
 * lays the sharp lights over a blurred copy of themselves. The picture is cropped to the lit area,
 * and the pivot takes that crop into account.
 */
using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.City;

/// <summary>What shines from a building at night: its fires, and most of its openings. Soft light may be half as large as its building.</summary>
public static class Lamplight
{
    const float Burning = 0.62f;
    const int Halo = 7;

    static readonly Vector3 Flame = new(1, 0.76f, 0.36f), Ember = new(0.93f, 0.5f, 0.18f);

    public static Sprite Shoot(string name, Action<Model> build)
    {
        var model = new Model();
        build(model);
        var frame = Camera.Frame(model);
        var film = new Raster(frame.Width, frame.Height);
        film.Draw(model.Facets, at => new(Camera.Screen(at) - new Vector2(frame.Left, frame.Top), Vector3.Dot(at, Camera.Viewer)));
        using var windows = new SKBitmap(new SKImageInfo(frame.Width, frame.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pixels = Camera.Pixels(windows);
        var lit = SKRectI.Empty;
        for (var i = 0; i < pixels.Length; i++)
        {
            if (film.Index[i] < 0) continue;
            pixels[i] = Camera.Pack(Shine(model.Facets[film.Index[i]]));
            if (pixels[i] == 0) continue;
            var pixel = SKRectI.Create(i % frame.Width, i / frame.Width, 1, 1);
            // A union with the empty rectangle would pull in the corner (0, 0), so the first lit
            // pixel replaces it.
            lit = lit.IsEmpty ? pixel : SKRectI.Union(lit, pixel);
        }
        // A blur fades out over about three times its sigma, here 21 pixels; a tighter crop would
        // cut the glow.
        lit.Inflate(3 * Halo, 3 * Halo);
        var picture = Picture.Draw(lit.Width, lit.Height, canvas =>
        {
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(Halo, Halo), BlendMode = SKBlendMode.Plus };
            canvas.DrawBitmap(windows, -lit.Left, -lit.Top, SKSamplingOptions.Default, soft);
            canvas.DrawBitmap(windows, -lit.Left, -lit.Top, SKSamplingOptions.Default);
        });
        return new Sprite(name, picture, Pivot: new(-frame.Left - lit.Left, -frame.Top - lit.Top)).Half();
    }

    /// <summary>All parts of an opening begin at the same corner.</summary>
    static Vector4 Shine(in Facet facet)
    {
        if (Paints.IsFire(facet.Paint))
            return new(Flame, 1);
        if (!Paints.IsRecess(facet.Paint))
            return default;
        // Facets whose first corners round to the same eighths share one lamp, so an opening is
        // lit or dark as a whole. A lamp of 0.31 lies halfway from Flame to Ember; from 0.62 on it
        // is dark.
        var at = facet.A.At * 8;
        var lamp = Noise.Hash((int)MathF.Round(at.X - at.Y), (int)MathF.Round(at.Z), 17);
        return lamp < Burning ? new(Vector3.Lerp(Flame, Ember, lamp / Burning), 1) : default;
    }
}
