using SkiaSharp;

namespace Tamberlow.Art.Figures.Soldiers;

/// <summary>Paints the parts of all soldiers and describes how they are joined and move.</summary>
public static class Barracks
{
    const int Margin = 9;

    public static FigureBook Muster(IEnumerable<Soldier> soldiers) => new(Bodies.All, Clips.All, soldiers.ToDictionary(s => s.Sprite,
        s => new FigureData(s.Name, s.Body, s.Size, s.Scale, s.Pace, "ATTACK_" + s.Attack, [.. FigurePainter.Parts(s).Select(p => new Part(p.Joint, Name(s, p.Joint)))])));

    public static IEnumerable<Sprite> Paint(Soldier soldier)
    {
        foreach (var (joint, shapes) in FigurePainter.Parts(soldier))
        {
            var bounds = Bounds(shapes, soldier.Scale);
            yield return new Sprite(Name(soldier, joint), Picture.Draw(bounds.Width, bounds.Height, canvas =>
            {
                canvas.Translate(-bounds.Left, -bounds.Top);
                canvas.Scale(soldier.Scale);
                FigurePainter.Paint(canvas, soldier, joint, shapes);
            }), Pivot: new(-bounds.Left, -bounds.Top));
        }
    }

    /// <summary>Draws a posed figure with its feet at the canvas origin, sharp at any size.</summary>
    public static void Draw(SKCanvas canvas, FigureBook book, Soldier soldier, string trigger, float time)
    {
        foreach (var (joint, shapes, place) in Pose(book, soldier, trigger, time))
        {
            canvas.Save();
            canvas.Concat(place);
            canvas.Scale(soldier.Scale);
            FigurePainter.Paint(canvas, soldier, joint, shapes);
            canvas.Restore();
        }
    }

    /// <summary>The room that a figure takes when it stands at ease.</summary>
    public static SKRect Extent(FigureBook book, Soldier soldier) => Pose(book, soldier, "IDLE", 0)
        .Select(part => part.Place.MapRect(Bounds(part.Shapes, soldier.Scale))).Aggregate(SKRect.Union);

    static IEnumerable<(string Joint, Shape[] Shapes, SKMatrix Place)> Pose(FigureBook book, Soldier soldier, string trigger, float time)
    {
        var shapes = FigurePainter.Parts(soldier).ToDictionary(part => part.Joint, part => part.Shapes);
        return new FigurePlayer(book, soldier.Sprite).Pose(trigger, time).Select(placed => (placed.Part.Joint, shapes[placed.Part.Joint], Matrix(placed.Place)));
    }

    static SKMatrix Matrix(System.Numerics.Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    static string Name(Soldier soldier, string joint) => $"{soldier.Sprite}/{joint}";

    static SKRectI Bounds(Shape[] shapes, float scale)
    {
        var box = shapes.Select(s => s.Outline.TightBounds).Aggregate(SKRect.Union);
        return SKRectI.Ceiling(new SKRect(box.Left * scale - Margin, box.Top * scale - Margin, box.Right * scale + Margin, box.Bottom * scale + Margin), true);
    }
}
