/*
 * Turns an SVG outline into a table of signed distances that shapes can ask for cheaply and often.
 * Of and OfHalf look the outline up in a shared cache and build it on first use; the constructor
 * cuts the path into short edges and measures each grid point against all of them. At then only
 * blends the four nearest samples, and the table is not written again after construction.
 */
using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>The distance to a flat outline, measured once on a grid. Outlines are SVG paths in hundredths of a unit, y down.</summary>
public sealed class Stencil
{
    const int Grid = 160;
    const float Reach = 1.3f, Cell = 2 * Reach / (Grid - 1);

    /// <summary>
    /// Threads that ask for the same outline at once may each create a Lazy, but only the stored
    /// one is run, so the costly measuring happens once. OfHalf prefixes its keys, so the same text
    /// can serve both methods.
    /// </summary>
    static readonly ConcurrentDictionary<string, Lazy<Stencil>> Cut = new();

    readonly float[] distances = new float[Grid * Grid];

    public static Stencil Of(string outline) => Cut.GetOrAdd(outline, path => new(() => new(SKPath.ParseSvgPathData(path)))).Value;

    /// <summary>A symmetric outline, of which only the right half is told.</summary>
    public static Stencil OfHalf(string outline) => Cut.GetOrAdd("half " + outline, _ => new(() =>
    {
        var right = SKPath.ParseSvgPathData(outline);
        var left = new SKPath(right);
        left.Transform(SKMatrix.CreateScale(-1, 1));
        // The halves must overlap at the axis, which is why outlines start at x -1. The union then
        // removes the inner edges, which would otherwise pull distances along the middle towards
        // zero.
        return new(right.Op(left, SKPathOp.Union));
    })).Value;

    Stencil(SKPath outline)
    {
        var edges = Edges(outline).ToArray();
        for (var i = 0; i < distances.Length; i++)
            distances[i] = Measure(new(i % Grid * Cell - Reach, Reach - i / Grid * Cell), edges);
    }

    /// <summary>Below zero inside the outline.</summary>
    public float At(float x, float y)
    {
        // Stopping just short of the last column and row keeps the neighbours at +1 inside the
        // table. Points beyond 1.3 get the value at the border.
        var column = Math.Clamp((x + Reach) / Cell, 0, Grid - 1.001f);
        var row = Math.Clamp((Reach - y) / Cell, 0, Grid - 1.001f);
        var i = (int)row * Grid + (int)column;
        var u = column - (int)column;
        var v = row - (int)row;
        return float.Lerp(float.Lerp(distances[i], distances[i + 1], u), float.Lerp(distances[i + Grid], distances[i + Grid + 1], u), v);
    }

    public float At(Vector3 p) => At(p.X, p.Y);

    static IEnumerable<(Vector2 From, Vector2 To)> Edges(SKPath outline)
    {
        using var measure = new SKPathMeasure(outline, false, 4);
        do
        {
            // A contour 100 long becomes 40 edges. The points are evenly spaced, so a corner
            // between two of them is slightly cut.
            var steps = Math.Max(3, (int)(measure.Length / 2.5f));
            var points = Enumerable.Range(0, steps + 1).Select(i => measure.GetPosition(measure.Length * i / steps))
                .Select(point => new Vector2(point.X, -point.Y) / 100).ToArray();
            foreach (var (from, to) in points.Zip(points.Skip(1)))
                yield return (from, to);
        }
        while (measure.NextContour());
    }

    static float Measure(Vector2 p, (Vector2 From, Vector2 To)[] edges)
    {
        var nearest = float.MaxValue;
        var inside = false;
        foreach (var (from, to) in edges)
        {
            var way = p - from;
            var edge = to - from;
            var along = Math.Clamp(Vector2.Dot(way, edge) / Math.Max(edge.LengthSquared(), 1e-9f), 0, 1);
            nearest = Math.Min(nearest, (way - edge * along).LengthSquared());
            // Counts the edges to the right of the point; an odd number means inside. The uneven
            // comparison counts a shared corner once and passes over level edges, so edge.Y is not
            // zero in the division.
            if (from.Y > p.Y != to.Y > p.Y && p.X < from.X + edge.X * way.Y / edge.Y)
                inside = !inside;
        }
        return MathF.Sqrt(nearest) * (inside ? -1 : 1);
    }
}
