using System.Numerics;

namespace Tamberlow.UI;

static class WidgetMeasures
{
    /// <summary>The printed width and height in the parent's units.</summary>
    public static float Width(this Widget widget) => widget.RelativeSize.X * widget.Object.Scale.X;

    /// <summary>The width of a text as if it did not wrap.</summary>
    public static float TextWidth(this Label label) => Math.Min(label.UnwrappedSize.X * label.Object.Scale.X, label.Fit > 0 ? label.Fit : float.MaxValue);

    public static float Height(this Widget widget) => WidgetArea.Of(widget).Height * widget.Object.Scale.Y;

    /// <summary>Where a widget's place lies in its width: 0 at the left edge, 1 at the right one.</summary>
    public static float Share(this Pivot pivot) => (int)pivot % 3 * 0.5f;

    /// <summary>Makes something larger that then comes back to its size, also when it was on its way there.</summary>
    public static void Spring(this SceneObject target, float growth, float seconds = 0.35f)
    {
        var size = target.Get<TweenScale>()?.To ?? target.Scale;
        target.Scale = size * growth;
        TweenScale.Begin(target, seconds, size);
    }

    /// <summary>Moves an object along one or two axes and keeps the rest.</summary>
    public static void MoveTo(this SceneObject target, float? x = null, float? y = null)
    {
        var place = target.Position;
        target.Position = place with { X = x ?? place.X, Y = y ?? place.Y };
    }

    /// <summary>Shows a picture as large as it fits into a square, whatever its own shape.</summary>
    public static void ShowWithin(this Sprite sprite, string name, float size)
    {
        sprite.SpriteName = name;
        var native = sprite.NativeSize;
        if (native != default)
            sprite.Object.Scale = new Vector3(native * (size / Math.Max(native.X, native.Y)), 1);
    }
}
