/*
 * Holds pixels or shares of the screen alike; callers keep the units apart.
 */
using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A rectangle by its lower left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public static Rect Whole { get; } = new(0, 0, 1, 1);

    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    /// <summary>
    /// All four edges count as inside, so adjoining rectangles share their border points.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;
}
