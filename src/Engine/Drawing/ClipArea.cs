/*
 * Keeps a clip rectangle as two corners, so that overlap and intersection are plain comparisons on
 * each axis.
 */
using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The part of the picture in which a panel's widgets show.</summary>
readonly record struct ClipArea(Vector2 Low, Vector2 High, Vector2 Softness)
{
    public static ClipArea None { get; } = new(new Vector2(-1e6f), new Vector2(1e6f), Vector2.Zero);

    public static ClipArea Of(Rect area) => new(new(area.X, area.Y), new(area.X + area.Width, area.Y + area.Height), Vector2.Zero);

    /// <summary>
    /// Edges that merely meet count as touching.
    /// </summary>
    public bool Touches(Rect area) =>
        area.X <= High.X && area.Y <= High.Y && area.X + area.Width >= Low.X && area.Y + area.Height >= Low.Y;

    /// <summary>
    /// Keeps this area's softness and drops the outer one's; areas that lie apart give a Low beyond
    /// High, not an error.
    /// </summary>
    public ClipArea Within(ClipArea outer) => this with { Low = Vector2.Max(Low, outer.Low), High = Vector2.Min(High, outer.High) };
}
