using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// Keeps a part of a display at the edges of a window that is wider or higher than the design area. Whoever has moved the view
/// to one side of the window wants all of it there.
/// </summary>
public sealed class AtEdge : Component
{
    /// <summary>The edges that it keeps to: -1 for left and bottom, 1 for right and top, 0 for the middle.</summary>
    public Vector2 Side;

    Vector2 _way;

    /// <summary>How much of the window is free on both sides of the design area, in its units.</summary>
    public static Vector2 Room
    {
        get
        {
            if (Camera.Main is not { } camera)
                return Vector2.Zero;
            var view = camera.PixelRect;
            var window = camera.Area;
            var before = new Vector2(view.X - window.X, view.Y - window.Y);
            var behind = new Vector2(window.Width - view.Width, window.Height - view.Height) - before;
            return Vector2.Max(Vector2.Min(before, behind), Vector2.Zero) * camera.UnitsPerPixel / Tamberlow.Engine.Screen.RootScale;
        }
    }

    protected override void OnShown() => Follow();

    protected override void OnFrame() => Follow();

    void Follow()
    {
        var way = Side * Room;
        if (way == _way)
            return;
        Object.Position += new Vector3(way - _way, 0);
        _way = way;
    }
}
