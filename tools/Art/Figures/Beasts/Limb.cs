using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>One painted shape on a limb.</summary>
public record Patch(string Surface, float Relief, SKPath Outline);

/// <summary>
/// A movable part of a beast. Joint and drawing are given where they are on the standing beast; the ground between its feet is the origin.
/// A line of the drawing reads: surface, relief, an optional ~stroke width, outline.
/// </summary>
/// <param name="Lean">turns the drawing around the joint, in degrees</param>
public record Limb(string Name, string? Parent, float X, float Y, int Order, string Drawing = "", float Lean = 0)
{
    SKPoint Drawn { get; init; } = new(X, Y);

    /// <summary>The shapes around the joint.</summary>
    public Patch[] Patches => [.. Drawing.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Read)];

    public bool IsFar => Name.Contains("Far");

    /// <summary>The same limb once more in another place.</summary>
    public Limb Again(string name, string parent, float right, float down, int order) =>
        this with { Name = name, Parent = parent, X = X + right, Y = Y + down, Order = order };

    Patch Read(string line)
    {
        var words = line.Split(' ', 3);
        var outline = Drawings.Trace(words[2]);
        outline.Transform(SKMatrix.CreateRotationDegrees(Lean).PreConcat(SKMatrix.CreateTranslation(-Drawn.X, -Drawn.Y)));
        return new(words[0], float.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture), outline);
    }
}
