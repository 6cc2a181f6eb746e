using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.City;

/// <summary>Sprites make do with 48 tones a colour and 32 of shadow: nobody sees it, and their files are little more than half as large.</summary>
public static class Thrift
{
    public static Vector4 Coarse(Vector4 colour) =>
        colour.W <= 0 ? default : Vector4.Round(colour / colour.W * 48) / 48 * MathF.Round(colour.W * 32) / 32;

    public static Sprite Coarse(this Sprite sprite)
    {
        var picture = SKBitmap.FromImage(sprite.Picture);
        foreach (ref var pixel in Camera.Pixels(picture))
            pixel = Camera.Pack(Coarse(new Vector4(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255, pixel >> 24) / 255));
        return sprite with { Picture = SKImage.FromBitmap(picture) };
    }
}
