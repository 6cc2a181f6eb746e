/*
 * Turns soldiers into game data and pictures. Muster lists a figure's parts by the same Name that
 * Paint gives its sprites, so both must go through that method or the data would point at missing
 * pictures. Paint cuts a soldier into loose sprites, while Draw and Extent put the parts together
 * through Pose, which works out where the joints stand at rest.
 */
using SkiaSharp;

namespace Tamberlow.Art.Figures.Soldiers;

/// <summary>Paints the parts of all soldiers and describes how they are joined and move.</summary>
public static class Barracks
{
    const int Margin = 9;

    /// <summary>
    /// Sprite is the key of a figure, so two soldiers sharing one make ToDictionary throw.
    /// </summary>
    public static FigureBook Muster(IEnumerable<Soldier> soldiers) => new(Bodies.All, Clips.All, soldiers.ToDictionary(s => s.Sprite,
        s => new FigureData(s.Name, s.Body, s.Size, s.Scale, s.Pace, "ATTACK_" + s.Attack,
            [.. FigurePainter.Parts(s).Select(p => new Part(p.Joint, Name(s, p.Joint)))])));

    public static IEnumerable<Sprite> Paint(Soldier soldier)
    {
        foreach (var (joint, shapes) in FigurePainter.Parts(soldier))
        {
            var bounds = Bounds(shapes, soldier.Scale);
            yield return new Sprite(Name(soldier, joint), Picture.Draw(bounds.Width, bounds.Height, canvas =>
            {
                // The shift comes before the scale because the bounds are already in scaled
                // pixels; the joint's origin then lands on the pivot.
                canvas.Translate(-bounds.Left, -bounds.Top);
                canvas.Scale(soldier.Scale);
                FigurePainter.Paint(canvas, soldier, joint, shapes);
            }), Pivot: new(-bounds.Left, -bounds.Top));
        }
    }

    /// <summary>Draws a figure at ease with its feet at the canvas origin, sharp at any size.</summary>
    public static void Draw(SKCanvas canvas, Soldier soldier)
    {
        foreach (var (joint, shapes, place) in Pose(soldier))
        {
            canvas.Save();
            canvas.Concat(place);
            FigurePainter.Paint(canvas, soldier, joint, shapes);
            canvas.Restore();
        }
    }

    /// <summary>The room that a figure at ease takes.</summary>
    public static SKRect Extent(Soldier soldier) => Pose(soldier).Select(part => part.Place.MapRect(Bounds(part.Shapes, 1))).Aggregate(SKRect.Union);

    static IEnumerable<(string Joint, Shape[] Shapes, SKMatrix Place)> Pose(Soldier soldier)
    {
        // A joint looks up its parent's place here, so a body must list parents before their
        // children or the lookup throws.
        var places = new Dictionary<string, SKMatrix>();
        foreach (var joint in Bodies.All[soldier.Body])
            places[joint.Name] = (joint.Parent is null ? SKMatrix.CreateScale(soldier.Scale, soldier.Scale) : places[joint.Parent])
                .PreConcat(SKMatrix.CreateTranslation(joint.X, joint.Y)).PreConcat(SKMatrix.CreateRotationDegrees(joint.Turn))
                .PreConcat(SKMatrix.CreateScale(joint.Size, joint.Size));
        return FigurePainter.Parts(soldier).Select(part => (part.Joint, part.Shapes, places[part.Joint]));
    }

    static string Name(Soldier soldier, string joint) => $"{soldier.Sprite}/{joint}";

    static SKRectI Bounds(Shape[] shapes, float scale)
    {
        // An outline from -10 to 20 at scale 1.5 gives -24 to 39 with the margin. An empty shape
        // list throws.
        var box = shapes.Select(s => s.Outline.TightBounds).Aggregate(SKRect.Union);
        return SKRectI.Ceiling(new SKRect(box.Left * scale - Margin, box.Top * scale - Margin, box.Right * scale + Margin, box.Bottom * scale + Margin), true);
    }
}
