using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A rectangle that layouts reckon with, where an object's scale does not tell its size.</summary>
public class LayoutArea : Component
{
    /// <summary>Width and height in the object's own units.</summary>
    public Vector2 Size;

    /// <summary>The point of the rectangle that stands on the object: (0, 0) is its lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Pivot = new(0.5f, 0.5f);

    public float Width => Size.X;
    public float Height => Size.Y;

    protected override void OnShown() => Layout.Forget(Object);

    protected override void OnHidden() => Layout.Forget(Object);

    protected override void OnEnabledChanged() => Layout.Forget(Object);
}
