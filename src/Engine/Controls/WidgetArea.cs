using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The room that widgets take up.</summary>
public static class WidgetArea
{
    static readonly List<(Label Label, Matrix4x4 Place)> Labels = [];

    /// <summary>
    /// The rectangle around all shown widgets on and below an object, in its own space or that of an object above it; null
    /// without any.
    /// </summary>
    public static Rect? Around(SceneObject top, SceneObject? space = null)
    {
        var place = Matrix4x4.Identity;
        for (var above = top; above != (space ?? top); above = above.Parent!)
            place *= above.Local;
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        Labels.Clear();
        if (top.ActiveInHierarchy)
            Include(top, place, ref low, ref high);
        foreach (var (label, labelPlace) in Labels)
            if (!LiesWithin(label, labelPlace, low, high))
                Include(Of(label), labelPlace, ref low, ref high);
        return low.X > high.X ? null : new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Pictures first: most texts stand on one, and in a long list they need not be measured for that.</summary>
    static void Include(SceneObject top, in Matrix4x4 place, ref Vector2 low, ref Vector2 high)
    {
        foreach (var component in top.Components)
            if (component is Label label)
                Labels.Add((label, place));
            else if (component is Widget widget)
                Include(Of(widget), place, ref low, ref high);
        foreach (var child in top.Children)
            if (child.ActiveSelf)
                Include(child, child.Local * place, ref low, ref high);
    }

    /// <summary>Whether a text begins on the pictures and surely ends above their lower edge.</summary>
    static bool LiesWithin(Label label, in Matrix4x4 place, Vector2 low, Vector2 high)
    {
        var bounds = label.Bounds;
        var bottom = Vector2.Transform(new Vector2(0, bounds.Y), place);
        var top = Vector2.Transform(new Vector2(0, bounds.Y + bounds.Height), place);
        return bottom.X >= low.X && bottom.X <= high.X && bottom.Y >= low.Y && top.Y <= high.Y;
    }

    static void Include(Rect area, in Matrix4x4 place, ref Vector2 low, ref Vector2 high)
    {
        var middle = Vector2.Transform(area.Center, place);
        var x = new Vector2(place.M11, place.M12) * area.Width / 2;
        var y = new Vector2(place.M21, place.M22) * area.Height / 2;
        var reach = Vector2.Abs(x) + Vector2.Abs(y);
        low = Vector2.Min(low, middle - reach);
        high = Vector2.Max(high, middle + reach);
    }

    /// <summary>A widget's area in its own object's space.</summary>
    public static Rect Of(Widget widget)
    {
        var size = widget.SizeWithSpacing;
        var column = (int)widget.Pivot % 3;
        var row = (int)widget.Pivot / 3;
        return new Rect(-size.X * column / 2, -size.Y * (2 - row) / 2, size.X, size.Y);
    }
}
