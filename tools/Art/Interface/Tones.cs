using System.Globalization;
using System.Reflection;
using SkiaSharp;

namespace Tamberlow.Art.Interface;

/// <summary>One material in sunlight, in half light and in shade.</summary>
public record Tones(SKColor Light, SKColor Body, SKColor Shade)
{
    public static readonly Tones Bronze = new(Palette.BronzeLight.Tone(.25f), Palette.Bronze, Palette.BronzeShade);
    public static readonly Tones Gold = new(Palette.BronzeLight.Tone(.55f), Palette.Wheat, Palette.Bronze.Tone(-.12f));
    public static readonly Tones Iron = new(Palette.Iron.Tone(.7f), Palette.Iron.Tone(.18f), Palette.Iron.Tone(-.4f));
    public static readonly Tones Ivory = new(Palette.Marble.Tone(.7f), Palette.Marble, Palette.Sandstone.Tone(.1f));

    static readonly Dictionary<string, SKColor> Colours = typeof(Palette)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .SelectMany(field => field.GetValue(null) switch
        {
            SKColor colour => [(field.Name, colour)],
            SKColor[] row => row.Select((colour, i) => ($"{field.Name}{i + 1}", colour)),
            _ => Enumerable.Empty<(string, SKColor)>(),
        })
        .ToDictionary(named => named.Item1, named => named.Item2);

    public static Tones Of(SKColor colour) => new(colour.Tone(.42f), colour, colour.Tone(-.42f));

    /// <summary>A palette colour by name: "Aegean", "Grades3", "Countries1", with "+" or "-" and a digit for lighter or darker.</summary>
    public static SKColor Colour(string name) => name.IndexOfAny(['+', '-']) is var sign and > 0
        ? Colours[name[..sign]].Tone(int.Parse(name[sign..], CultureInfo.InvariantCulture) / 10f)
        : Colours[name];

    /// <summary>A metal or ivory by name, otherwise enamel of that palette colour.</summary>
    public static Tones Material(string name) => name switch
    {
        "bronze" => Bronze,
        "gold" => Gold,
        "iron" => Iron,
        "ivory" => Ivory,
        _ => Of(Colour(name)),
    };
}
