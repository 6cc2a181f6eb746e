using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages;

/// <summary>
/// The bare ground of a region's stage maps, seen from a low hill: open where armies stand, with its heights behind
/// them. Woods and whatever a city is known by are laid on it as layers.
/// </summary>
/// <param name="river">Where a river crosses the armies' road, in pixels from the left; without it, the ground is dry.</param>
public sealed class Ground(Region region, int seed, float? river = null)
{
    public static readonly View View = new(2442, 1290, -1700, 450, 4000, 1900);
    const float Level = 4;

    readonly Stencil? bed = Along(river, 0, 5, 78), valley = Along(river, Level, 30, 230);

    public SKBitmap Paint()
    {
        var land = new Land(Height, region.Climate, seed, 6000, MathF.Max(46, region.Peaks * 0.11f), Worn);
        var scene = new Scene(View, land, 0.6f) { IsSnowy = region.IsSnowy }.Paint(5);
        scene.Sow([Flora.Grass(region.Climate.Ground), Flora.Grass(region.Climate.Meadow)], 5, seed + 1, (x, depth) =>
            bed?.At(x, depth) > 0.01f ? 0 : 0.07f * Noise.Step(0, 0.3f, Noise.Rolling(x / 50, depth / 50, seed + 8, 2)));
        if (region.IsInBloom)
            scene.Sow([Flora.Blossom], 6, seed + 3, (x, depth) =>
                bed?.At(x, depth) > 0.01f || Worn(x, depth) > 0 ? 0
                : 0.12f * Noise.Step(0.1f, 0.36f, Noise.Rolling(x / 70, depth / 45, seed + 10, 2)) * (1 - Heights(At(x, depth))));
        scene.Sow(region.Details, 6.5f, seed + 2, (x, depth) => (bed?.At(x, depth) > 0.01f ? 0 : 0.0025f) + 0.016f * Heights(At(x, depth)));
        return scene.Finish();
    }

    static Stencil? Along(float? river, float level, float softness, float width) =>
        river is not { } ford ? null : new(View, level, softness, (canvas, paint) =>
        {
            using var course = Course(ford);
            paint.IsStroke = true;
            paint.StrokeWidth = width;
            canvas.DrawPath(course, paint);
        });

    static SKPath Course(float ford) => Shapes.Curve([
        new(ford + 60, -240), new(ford - 90, 40), new(ford + 84, 300), new(ford, 660), new(ford - 74, 860), new(ford + 70, 1130), new(ford - 40, 1500),
    ]);

    /// <summary>The middle of the river at some height of the picture.</summary>
    public static float RiverAt(float ford, float y)
    {
        using var course = Course(ford);
        using var measure = new SKPathMeasure(course);
        var above = 0f;
        var below = measure.Length;
        while (below - above > 1)
        {
            var middle = (above + below) / 2;
            (above, below) = measure.GetPosition(middle).Y < y ? (middle, below) : (above, middle);
        }
        return measure.GetPosition(above).X;
    }

    static SKPoint At(float x, float depth) => View.Project(x, depth, Level);

    /// <summary>The country rises behind the armies.</summary>
    static float Heights(SKPoint point) => Noise.Step(330, 130, point.Y);

    float Worn(float x, float depth) => 0.3f * Noise.Step(0.2f, 0.34f, Noise.Rolling(x / 95, depth / 60, seed + 9, 3));

    float Height(float x, float depth)
    {
        var point = At(x, depth);
        var open = 1 - (valley?.At(x, depth) ?? 0);
        var height = Level + Noise.Rolling(x / 130, depth / 110, seed, 3) * (6 + region.Hills * 0.09f) * open;
        if (Heights(point) * open is var rise and > 0)
        {
            var hills = (Noise.Rolling(x / 120, depth / 120, seed + 1, 3) + 0.3f) * region.Hills * 0.3f;
            var rough = Noise.Step(-0.1f, 0.35f, Noise.Rolling(x / 230, depth / 230, seed + 3, 2));
            height += rise * (hills + rough * Noise.Ridged(x / 160, depth / 160, seed + 4) * (12 + region.Peaks * 0.09f));
        }
        height = MathF.Max(height, 1.5f) - Water(x, depth, point);
        return bed is null ? height : height - bed.At(x, depth) * (height + 16);
    }

    /// <summary>The sea behind the coast, and the pools of the marsh.</summary>
    float Water(float x, float depth, SKPoint point) => region.Feature switch
    {
        Feature.Sea => 70 * Noise.Step(40, -60, point.Y - 90 - 300 * Noise.Step(700, 2300, point.X) + Noise.Rolling(x / 90, depth / 90, seed + 6, 3) * 110),
        Feature.Pools => 30 * Noise.Step(0.12f, 0.3f, Noise.Rolling(x / 75, depth / 75, seed + 7, 2))
            * MathF.Max(Noise.Step(440, 340, point.Y), Noise.Step(960, 1060, point.Y)),
        _ => 0,
    };
}
