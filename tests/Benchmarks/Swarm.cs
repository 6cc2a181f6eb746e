using System.Numerics;

namespace Tamberlow.Benchmarks;

/// <summary>The small sprites that are drawn side by side with others: all of them in view, each elsewhere in every frame.</summary>
static class Swarm
{
    public const int Count = 10_000, Size = 10, Width = Screen.DesignWidth * 2 / 3, Height = Screen.DesignHeight * 2 / 3;

    /// <summary>Where a sprite stands in a frame, in pixels.</summary>
    public static Vector2 Place(int sprite, int frame)
    {
        const int Columns = 125;
        return new Vector2(sprite % Columns * Size + frame % 8, sprite / Columns * Size + frame % 5);
    }
}
