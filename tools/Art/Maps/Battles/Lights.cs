/*
 * Gathers points of light while a scene is being built and paints them last of all. Builders call
 * Add or Window, which only append to one shared list, and Seat.Paint then calls Shine once, after
 * the weather. So a lamp shows even where something painted later stands before its place.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>Windows, fires and eyes that shine through dusk and weather: lit when everything else is painted.</summary>
public sealed class Lights
{
    readonly List<(SKPoint Place, float Size, SKColor Colour, bool IsWindow)> lamps = [];

    public void Add(SKPoint place, float size, SKColor? colour = null) => lamps.Add((place, size, colour ?? Palette.BronzeLight, false));

    /// <summary>A lit room behind an arched window.</summary>
    public void Window(SKPoint place, float size, SKColor? colour = null) => lamps.Add((place, size, colour ?? Palette.BronzeLight, true));

    public void Shine(SKCanvas canvas)
    {
        var brush = new Brush(canvas);
        foreach (var (place, size, colour, isWindow) in lamps)
        {
            // The foot lies size * (0.5 + reach) below the place, the crown size * (0.2 + reach)
            // above it. With reach 0.66 that is 1.16 and 0.86, which just holds the bar from 0.8
            // above to 1.1 below.
            SKPath Arch(float reach) => Shapes.Polygon([
                new(place.X - size * reach, place.Y + size * (0.5f + reach)),
                .. Enumerable.Range(0, 9).Select(i => i * MathF.PI / 8)
                    .Select(turn => new SKPoint(place.X - size * reach * MathF.Cos(turn), place.Y - size * (0.2f + reach * MathF.Sin(turn)))),
                new(place.X + size * reach, place.Y + size * (0.5f + reach)),
            ]);
            brush.Soft(place, size * 9, size * 8, colour, 0.5f);
            var light = colour.Mix(Palette.Wheat.Tone(0.55f), 0.55f);
            if (isWindow)
            {
                brush.Fill(Arch(0.94f), Brush.Dim(colour, 0.75f));
                brush.Fill(Arch(0.66f), light);
                brush.Line(Shapes.Polygon(new(place.X, place.Y - size * 0.8f), new(place.X, place.Y + size * 1.1f)), Brush.Dim(colour, 0.7f), size * 0.16f);
            }
            else brush.Fill(Shapes.Oval(place.X, place.Y, size * 0.7f, size), light);
        }
    }
}
