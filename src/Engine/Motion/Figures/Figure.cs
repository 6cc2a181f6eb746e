using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Builds a soldier or creature below its object, on joints that the object's animator moves. It looks to the right and
/// stands on its object.
/// </summary>
public class Figure : Component
{
    internal const string Body = "Body";

    const string BookPath = "Data/figures", AtlasPath = "atlas/Battle";

    /// <summary>Each part lies a little nearer than the one before.</summary>
    const float PartDepth = 0.01f;

    /// <summary>The name in the book of figures, such as "Unit_007".</summary>
    public string Unit = "";

    static FigureBook? _book;

    /// <summary>All figures that the packs hold.</summary>
    public static FigureBook? Book
    {
        get => _book ??= Assets.Load<TextAsset>(BookPath) is { } text ? Json.Read<FigureBook>(text.Text) : null;
        set => _book = value;
    }

    protected override void OnCreated()
    {
        var isCopyOfLiving = Object.Find(Body) is not null;
        if (isCopyOfLiving)
            return;
        if (Book is not { } book || !book.Figures.TryGetValue(Unit, out var data))
        {
            Log.Warning($"{Object.Path} has no figure {Unit} to show.");
            return;
        }
        var joints = Build(book.Bodies[data.Body], data.Scale);
        var atlas = Assets.Load<Atlas>(AtlasPath);
        for (var i = 0; i < data.Parts.Length; i++)
            Dress(joints[data.Parts[i].Joint], data.Parts[i].Sprite, atlas, new Vector3(1 / data.Scale, 1 / data.Scale, 1), -PartDepth * (i + 1));
        (Object.Get<Animator>() ?? Object.Add<Animator>()).Plan = book.PlanOf(Unit);
    }

    Dictionary<string, SceneObject> Build(FigureJoint[] body, float scale)
    {
        var root = new SceneObject(Body, Object) { Scale = new Vector3(scale, scale, 1) };
        var built = new Dictionary<string, SceneObject>();
        foreach (var joint in body)
            built[joint.Name] = new SceneObject(joint.Name, joint.Parent is null ? root : built[joint.Parent])
            {
                Position = new Vector3(joint.X, -joint.Y, 0),
                Angles = new Vector3(0, 0, -joint.Turn),
                Scale = new Vector3(joint.Size, joint.Size, 1),
            };
        return built;
    }

    static void Dress(SceneObject joint, string sprite, Atlas? atlas, Vector3 scale, float depth)
    {
        var part = new SceneObject(sprite, joint) { Scale = scale, Position = new Vector3(0, 0, depth) };
        part.Add<WorldSprite>().Picture = atlas?.Find(sprite);
    }
}
