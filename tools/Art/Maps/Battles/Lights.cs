using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>Windows, fires and eyes that shine through dusk and weather: lit when everything else is painted.</summary>
public sealed class Lights
{
    readonly List<(SKPoint Place, float Size, SKColor Colour)> lamps = [];

    public void Add(SKPoint place, float size, SKColor? colour = null) => lamps.Add((place, size, colour ?? Palette.BronzeLight));

    public void Shine(SKCanvas canvas)
    {
        var brush = new Brush(canvas);
        foreach (var (place, size, colour) in lamps)
        {
            brush.Soft(place, size * 9, size * 8, colour, 0.5f);
            brush.Fill(Shapes.Oval(place.X, place.Y, size * 0.7f, size), colour.Mix(Palette.Wheat.Tone(0.55f), 0.55f));
        }
    }
}
