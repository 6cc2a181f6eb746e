using System.Numerics;

namespace Tamberlow.Art.Interface.Items;

/// <summary>A solid of one material in the space between -1 and 1; x points right, y up and z towards the viewer.</summary>
public sealed record Part(Func<Vector3, float> Shape, Func<Vector3, Stuff> Stuff)
{
    /// <summary>The corners of a box that holds the solid.</summary>
    public (Vector3 Low, Vector3 High) Bounds { get; } = Probe(Shape, Probe(Shape, (new(-1.5f), new(1.5f))));

    /// <summary>Divides a box into cells and keeps those that the solid may reach.</summary>
    static (Vector3 Low, Vector3 High) Probe(Func<Vector3, float> shape, (Vector3 Low, Vector3 High) box)
    {
        const int cells = 12;
        var cell = (box.High - box.Low) / cells;
        var reach = cell.Length() * .55f;
        var low = box.High;
        var high = box.Low;
        for (var i = 0; i < cells * cells * cells; i++)
        {
            var middle = box.Low + (new Vector3(i % cells, i / cells % cells, i / (cells * cells)) + new Vector3(.5f)) * cell;
            if (shape(middle) < reach)
            {
                low = Vector3.Min(low, middle - cell / 2);
                high = Vector3.Max(high, middle + cell / 2);
            }
        }
        return low.X > high.X ? box : (low, high);
    }
}

/// <summary>An item in the making. Tools that are turned, moved or sized add to the same work.</summary>
public sealed class Sculpture
{
    readonly Matrix4x4 toModel;

    public List<Part> Parts { get; }

    public Sculpture() : this([], Matrix4x4.Identity) { }

    Sculpture(List<Part> parts, Matrix4x4 toModel)
    {
        Parts = parts;
        this.toModel = toModel;
    }

    public void Add(Stuff stuff, Func<Vector3, float> shape) => Add(_ => stuff, shape);

    public void Add(Func<Vector3, Stuff> stuff, Func<Vector3, float> shape)
    {
        var size = 1 / new Vector3(toModel.M11, toModel.M12, toModel.M13).Length();
        Parts.Add(new(p => shape(Vector3.Transform(p, toModel)) * size, p => stuff(Vector3.Transform(p, toModel))));
    }

    /// <summary>Degrees: nods towards the viewer, looks to the right, leans to the left.</summary>
    public Sculpture Turned(float nod, float look, float lean) => With(Matrix4x4.CreateRotationZ(float.DegreesToRadians(lean))
        * Matrix4x4.CreateRotationY(float.DegreesToRadians(look)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(nod)));

    public Sculpture Moved(float x, float y, float z = 0) => With(Matrix4x4.CreateTranslation(x, y, z));

    public Sculpture Sized(float size) => With(Matrix4x4.CreateScale(size));

    /// <summary>Only the lower left half is left, with a jagged edge.</summary>
    public void Break()
    {
        for (var i = 0; i < Parts.Count; i++)
        {
            var (shape, stuff) = Parts[i];
            Parts[i] = new(p => Math.Max(shape(p), Edge(p)), stuff);
        }

        static float Edge(Vector3 p)
        {
            var teeth = Math.Abs(Solids.Repeat(p.X - p.Y + 0.6f * p.Z, 0.34f)) * 0.9f + Math.Abs(Solids.Repeat(p.X - p.Y + 0.1f, 0.13f)) * 0.7f;
            return ((p.X + p.Y) * 0.7f + teeth - 0.2f) * 0.6f;
        }
    }

    Sculpture With(Matrix4x4 place) =>
        Matrix4x4.Invert(place, out var back) ? new(Parts, toModel * back) : throw new ArgumentException("Nothing can be that flat");
}
