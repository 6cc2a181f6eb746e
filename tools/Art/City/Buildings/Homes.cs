using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>What the homes share: plain walls with a door, and a fenced garden.</summary>
public static class Homes
{
    /// <summary>A plain dwelling with a door and windows on its two visible sides, and a row of windows for each floor.</summary>
    public static Model House(this Model at, Paint wall, float width, float depth, float height, Paint roof)
    {
        at.Box(Grey, width + 0.08f, depth + 0.08f, 0.3f).Box(wall, width, depth, height).At(0, 0, height)
            .Gable(width, depth, depth * 0.42f, roof, wall);
        at.At(-width * 0.22f, depth / 2).Door(0.62f, 1.1f, Teal);
        at.At(width * 0.25f, depth / 2, 0.55f).Window();
        at.At(width / 2, 0, 0.55f, 1).Windows(2, depth * 0.85f);
        for (var sill = height - 0.95f; sill > 1.2f; sill -= 1.15f)
        {
            at.At(0, depth / 2, sill).Windows(3, width * 0.9f);
            at.At(width / 2, 0, sill, 1).Windows(2, depth * 0.85f);
        }
        return at;
    }

    /// <summary>A fence, a bed of greens and a jar by the gate.</summary>
    public static void Garden(this Model yard, float size)
    {
        var edge = size / 2 - 0.15f;
        for (var i = 0; i < 8; i++)
        {
            var along = -edge + i * edge * 2 / 7;
            if (i is 3 or 4) continue;
            yard.Pole(Wood, new(along, edge, 0), new(along, edge, 0.55f), 0.05f)
                .Pole(Wood, new(along - 0.33f, edge, 0.4f), new(along + 0.33f, edge, 0.4f), 0.035f);
        }
        for (var i = 0; i < 8; i++) yard.At(-edge + 0.4f + i % 4 * 0.4f, edge - 0.85f + i / 4 * 0.4f).Bush(i % 3 == 0 ? Wheat : Olive, 0.17f);
        yard.At(edge - 0.4f, edge - 0.4f).Amphora(0.6f);
    }
}
