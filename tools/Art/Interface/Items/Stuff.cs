using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>How a surface answers light.</summary>
public enum Sheen { Dull, Metal, Jewel, Light }

/// <summary>What a part is made of.</summary>
/// <param name="Gloss">how small and bright its highlights are, 0 to 1</param>
public sealed record Stuff(Vector3 Colour, Sheen Sheen, float Gloss)
{
    public static Stuff Metal(SKColor colour, float gloss = .9f) => new(Pigment(colour), Sheen.Metal, gloss);
    public static Stuff Cloth(SKColor colour) => new(Pigment(colour), Sheen.Dull, .05f);
    public static Stuff Leather(SKColor colour) => new(Pigment(colour), Sheen.Dull, .3f);
    public static Stuff Jewel(SKColor colour) => new(Pigment(colour), Sheen.Jewel, 1);

    /// <param name="heat">how white it is where it faces the viewer</param>
    public static Stuff Light(SKColor colour, float heat) => new(Pigment(colour), Sheen.Light, heat);

    public Stuff Toned(float factor) => this with { Colour = Colour * factor };

    static Vector3 Pigment(SKColor colour) => new Vector3(colour.Red, colour.Green, colour.Blue) / 255;
}
