/*
 * Renders a sculpture by marching a ray per pixel through its distance functions. The static Paint
 * first makes a coarse Easel to measure the outline, then a second one framed to fit. The
 * constructor surveys the canvas in squares, so that Look tests few parts and starts close to
 * them. The instance Paint then finds all touches, stores their depths, lights them and hands the
 * smoothed pixels to Strokes. Lighting reads the neighbours' depths, so the depths must be
 * complete before the first call of Light.
 */
using System.Numerics;
using SkiaSharp;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Looks at a sculpture and paints it in the strokes of the heroes' portraits.</summary>
public sealed class Easel
{
    /// <summary>
    /// Size must be divisible by Tile, and by the sketch's step of 5: 320 gives 40 columns, hence
    /// 1600 squares.
    /// </summary>
    const int Size = 320, Tile = 8, Columns = Size / Tile;
    /// <summary>
    /// Depth of empty canvas, far enough back that it neither closes the sky nor throws a shadow.
    /// </summary>
    const float Far = -9;

    /// <summary>Eight neighbours, near and far in turn, with their distance.</summary>
    static readonly Vector3[] Around = [.. Enumerable.Range(0, 8).Select(i => (Reach: i % 2 == 0 ? 5 : 13, Angle: (i + .3f) * Tau / 8))
        .Select(way => V(way.Reach * Cos(way.Angle), way.Reach * Sin(way.Angle), way.Reach))];

    /// <summary>
    /// The default value, with no part and no cover, means that the ray met nothing.
    /// </summary>
    readonly record struct Touch(float Z, float Cover, Part? Part);

    /// <summary>What stands behind a square of the canvas, and how far all looks at it can go together.</summary>
    readonly record struct Square(Part[] Parts, float Near, float Far);

    readonly Square[] squares;
    readonly Vector3 middle;
    readonly float pixel;
    /// <summary>
    /// Stays empty in the sketch, which calls just Look and At; Depth would fail on it.
    /// </summary>
    float[] depths = [];

    /// <param name="away">half of the width that the canvas shows</param>
    Easel(Sculpture sculpture, Vector3 middle, float away)
    {
        (this.middle, pixel) = (middle, 2 * away / Size);
        // Survey calls At, so middle and pixel must be set before this.
        squares = [.. Enumerable.Range(0, Columns * Columns).Select(i => Survey(sculpture, i % Columns * Tile, i / Columns * Tile))];
    }

    /// <summary>Sketches the outline from afar, then comes as close as the canvas allows; small things stay small.</summary>
    public static SKImage Paint(Sculpture sculpture)
    {
        const int step = 5;
        // The sketch samples every 5 pixels of 3/320, that is .047 apart; the margin of .065
        // covers what may stick out between two samples.
        const float closest = .88f, margin = .065f;
        var sketch = new Easel(sculpture, default, 1.5f);
        var seen = Enumerable.Range(0, Size * Size / step / step).Select(i => (X: i % (Size / step) * step, Y: i / (Size / step) * step))
            .Where(at => sketch.Look(at.X, at.Y).Cover > 0).Select(at => sketch.At(at.X, at.Y)).ToArray();
        // Aggregate without a seed throws on an empty sequence, so at least one sample must hit
        // the sculpture.
        var low = seen.Aggregate(Vector3.Min);
        var high = seen.Aggregate(Vector3.Max);
        return new Easel(sculpture, (low + high) / 2, Max(closest, Max(high.X - low.X, high.Y - low.Y) / 2 + margin)).Paint();
    }

    SKImage Paint()
    {
        var touches = new Touch[Size * Size];
        var canvas = new Vector4[Size * Size];
        for (var i = 0; i < touches.Length; i++)
            touches[i] = Look(i % Size, i / Size);
        // Pixels covered by half or less count as empty, so soft rims cast no shade.
        depths = Array.ConvertAll(touches, touch => touch.Cover > .5f ? touch.Z : Far);
        for (var i = 0; i < canvas.Length; i++)
            canvas[i] = Light(i % Size, i / Size, touches[i]);
        return Strokes.Lay(SmoothEdges(canvas), Size);
    }

    /// <summary>
    /// Adds half a pixel to reach its centre and flips y, as canvas rows run down while the
    /// sculpture's y runs up.
    /// </summary>
    Vector3 At(float x, float y) => middle + V((x + .5f - Size * .5f) * pixel, (Size * .5f - y - .5f) * pixel);

    Square Survey(Sculpture sculpture, int left, int top)
    {
        // 7.2 pixels, more than the 5.7 from the middle of a square to its corner, so the survey
        // holds for all its rays.
        var reach = Tile * .9f * pixel;
        var at = At(left + Tile / 2 - .5f, top + Tile / 2 - .5f);
        var parts = sculpture.Parts.Where(part => part.Bounds.Low.X < at.X + reach && part.Bounds.High.X > at.X - reach
            && part.Bounds.Low.Y < at.Y + reach && part.Bounds.High.Y > at.Y - reach).ToArray();
        if (parts.Length == 0)
            return new([], Far, Far);
        var near = parts.Max(part => part.Bounds.High.Z);
        var far = parts.Min(part => part.Bounds.Low.Z);
        while (near > far)
        {
            var distance = Nearest(parts, at with { Z = near }).Distance;
            if (distance < reach * 1.5f)
                break;
            // Takes off reach because other rays of the square run that far beside the middle one.
            // If nothing is met, near sinks to far or below and Look takes no step there.
            near -= (distance - reach) * .85f;
        }
        return new(parts, near, far);
    }

    static (float Distance, Part? Part) Nearest(Part[] parts, Vector3 p)
    {
        var distance = float.MaxValue;
        var nearest = default(Part);
        // The gap in z to a part's bounds is a cheap lower limit of its distance; parts that
        // cannot beat the best so far are skipped before their costly Shape.
        foreach (var part in parts)
            if (p.Z - part.Bounds.High.Z < distance && part.Bounds.Low.Z - p.Z < distance && part.Shape(p) is var d && d < distance)
            {
                distance = d;
                nearest = part;
            }
        return (distance, nearest);
    }

    /// <summary>Looks from the front at the nearest solid; a near miss gives a soft edge.</summary>
    Touch Look(float x, float y)
    {
        var (parts, near, far) = squares[Math.Clamp((int)y / Tile, 0, Columns - 1) * Columns + Math.Clamp((int)x / Tile, 0, Columns - 1)];
        var at = At(x, y) with { Z = near };
        var closest = float.MaxValue;
        var touch = default(Touch);
        var last = 0f;
        var stride = 0f;
        for (var step = 0; step < 40 && at.Z > far; step++)
        {
            var (distance, part) = Nearest(parts, at);
            if (distance < closest)
            {
                // Remembers the closest approach even without a hit, since that is what a soft
                // edge is made of.
                closest = distance;
                touch = new(at.Z - distance, 0, part);
            }
            if (distance < pixel * .5f)
                break;
            // Close to a slanting surface the distance shrinks slowly: stretch the step accordingly.
            var slope = stride > 0 && distance < .06f ? Math.Clamp((last - distance) / stride, .75f, 1) : 1;
            // The slope never falls below .75, so a stride is at most .95 / .75 = 1.27 times the
            // distance.
            last = distance;
            stride = distance * .95f / slope;
            at.Z -= stride;
        }
        // Full cover up to .2 pixels, half at .7, none from 1.2 on. With no step taken, closest is
        // still huge and the cover is 0.
        return touch with { Cover = Math.Clamp(1.2f - closest / pixel, 0, 1) };
    }

    Vector4 Light(float x, float y, Touch touch)
    {
        if (touch.Part is null || touch.Cover == 0)
            return default;
        var p = At(x, y) with { Z = touch.Z };
        var normal = Normal(touch.Part, p);
        var colour = Lamp.Shine(touch.Part.Stuff(p), p, normal, Openness(x, y, touch.Z), Sunlight(x, y, touch.Z));
        // Colour is multiplied by cover, so that SmoothEdges can average pixels in proportion to
        // what they show.
        return new(colour * touch.Cover, touch.Cover);
    }

    static Vector3 Normal(Part part, Vector3 p)
    {
        const float step = .007f;
        // Takes the slope from three forward differences; the tiny z added keeps Normalize from
        // dividing by zero where all three vanish.
        var here = part.Shape(p);
        return Vector3.Normalize(V(part.Shape(p + V(step, 0)) - here, part.Shape(p + V(0, step)) - here, part.Shape(p + V(0, 0, step)) - here)
            + V(0, 0, 1e-6f));
    }

    float Depth(float x, float y) => x < 0 || y < 0 || x >= Size || y >= Size ? Far : depths[(int)y * Size + (int)x];

    /// <summary>How much of the sky a point sees over its neighbours.</summary>
    float Openness(float x, float y, float z)
    {
        var closed = 0f;
        foreach (var way in Around)
        {
            // Height gained per distance travelled. A rise of .65 counts .5, which for one of
            // eight neighbours costs .06 of openness.
            var rise = (Depth(x + way.X, y + way.Y) - z) / (way.Z * pixel);
            if (rise > .15f)
                closed += Min(rise - .15f, 1) * Smooth(7, 3, rise);
        }
        return 1 - closed / Around.Length;
    }

    float Sunlight(float x, float y, float z)
    {
        var light = 1f;
        // Walks towards the sun in eight growing strides, from 3 to about 51 pixels, and keeps the
        // darkest result.
        for (var way = 3f; way < 60; way *= 1.5f)
        {
            // Height of the surface over the sun's ray; at .5 or more it is ignored. The soft rim
            // of the shadow widens with the way.
            var over = Depth(x + Lamp.Sun.X * way, y - Lamp.Sun.Y * way) - z - Lamp.Sun.Z * way * pixel;
            if (over is > 0 and < .5f)
                light = Min(light, 1 - Smooth(.004f, .012f + way * pixel * .2f, over));
        }
        return light;
    }

    /// <summary>Mixes neighbouring pixels wherever they differ much; the strokes then draw one clean line there.</summary>
    static Vector4[] SmoothEdges(Vector4[] canvas)
    {
        // Writes to a copy, so that each mix reads unmixed neighbours.
        var result = (Vector4[])canvas.Clone();
        // Leaves out the first and last row, which lack a neighbour above or below.
        for (var i = Size; i < canvas.Length - Size; i++)
        {
            var left = canvas[i - 1];
            var right = canvas[i + 1];
            var above = canvas[i - Size];
            var below = canvas[i + Size];
            if (Vector4.Dot(Vector4.Abs(left - right) + Vector4.Abs(above - below), Vector4.One) > .4f)
                result[i] = (canvas[i] * 2 + left + right + above + below) / 6;
        }
        return result;
    }
}
