using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The room that widgets take up.</summary>
public static class WidgetArea
{
    /// <summary>The rectangle around all shown widgets on and below an object, in another object's space; null without any.</summary>
    public static Rect? Around(SceneObject top, SceneObject space)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        Include(top, space, ref low, ref high);
        if (low.X > high.X)
            return null;
        (low, high) = (Exact(low), Exact(high));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>The way through the world's small numbers and back costs the last digits.</summary>
    internal static Vector2 Exact(Vector2 point) => new(MathF.Round(point.X, 2), MathF.Round(point.Y, 2));

    static void Include(SceneObject place, SceneObject space, ref Vector2 low, ref Vector2 high)
    {
        if (!place.ActiveInHierarchy)
            return;
        foreach (var component in place.Components)
            if (component is Widget widget)
                Include(widget, space, ref low, ref high);
        foreach (var child in place.Children)
            Include(child, space, ref low, ref high);
    }

    static void Include(Widget widget, SceneObject space, ref Vector2 low, ref Vector2 high)
    {
        var area = Of(widget);
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(area.X, area.Y), new(area.X + area.Width, area.Y), new(area.X, area.Y + area.Height), new(area.X + area.Width, area.Y + area.Height)])
        {
            var point = space.ToLocal(widget.Object.ToWorld(new Vector3(corner, 0)));
            low = Vector2.Min(low, new Vector2(point.X, point.Y));
            high = Vector2.Max(high, new Vector2(point.X, point.Y));
        }
    }

    /// <summary>A widget's area in its own object's space.</summary>
    public static Rect Of(Widget widget)
    {
        var size = widget.RelativeSize;
        var (column, row) = ((int)widget.Pivot % 3, (int)widget.Pivot / 3);
        return new Rect(-size.X * column / 2, -size.Y * (2 - row) / 2, size.X, size.Y);
    }
}
