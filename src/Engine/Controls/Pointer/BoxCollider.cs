using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The box in which an object feels the pointer. The nearest centre wins where boxes overlap.</summary>
public class BoxCollider : Component
{
    /// <summary>What differs by less lies at equal depth, as in drawing.</summary>
    const int DepthDigits = 6;

    static readonly List<BoxCollider> Shown = [];

    public Vector3 Center;
    public Vector3 Size = Vector3.One;

    int _place;

    protected override void OnShown()
    {
        _place = Shown.Count;
        Shown.Add(this);
    }

    /// <summary>The last one takes the free place, for their order means nothing.</summary>
    protected override void OnHidden()
    {
        var last = Shown[^1];
        Shown[_place] = last;
        last._place = _place;
        Shown.RemoveAt(Shown.Count - 1);
    }

    /// <summary>The nearest collider at a world point that a camera shows; at equal depth the one that is drawn on top.</summary>
    internal static BoxCollider? Nearest(Vector3 worldPoint, Camera camera)
    {
        BoxCollider? nearest = null;
        var depth = float.MaxValue;
        foreach (var collider in Shown)
        {
            if (!collider.Enabled || !collider.Covers(worldPoint, out var z) || z > depth || !camera.Shows(z))
                continue;
            if (nearest is not null && z == depth && !collider.Object.IsAfter(nearest.Object))
                continue;
            if (ClipPanel.Hides(collider.Object, worldPoint))
                continue;
            nearest = collider;
            depth = z;
        }
        return nearest;
    }

    bool Covers(Vector3 worldPoint, out float z)
    {
        var world = Object.World;
        var center = Vector3.Transform(Center, world);
        z = MathF.Round(center.Z, DepthDigits);
        var x = worldPoint.X - center.X;
        var y = worldPoint.Y - center.Y;
        var area = world.M11 * world.M22 - world.M12 * world.M21;
        if (area == 0)
            return false;
        return MathF.Abs((x * world.M22 - y * world.M21) / area) * 2 <= MathF.Abs(Size.X)
            && MathF.Abs((y * world.M11 - x * world.M12) / area) * 2 <= MathF.Abs(Size.Y);
    }
}
