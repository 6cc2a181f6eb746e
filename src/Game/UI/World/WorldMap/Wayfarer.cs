using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Somebody on a road, on foot or with a cart.</summary>
public sealed class Wayfarer : Traveller
{
    public SceneObject _up = null!, _down = null!;

    protected override void Face(Vector2 way)
    {
        Object.Scale = Object.Scale with { X = MathF.CopySign(Object.Scale.X, way.X) };
        _up.SetActive(way.Y > 0);
        _down.SetActive(way.Y <= 0);
    }
}
