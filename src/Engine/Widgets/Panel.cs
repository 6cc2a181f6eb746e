using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Draws the widgets below it that have no nearer panel.</summary>
public class Panel : Component
{
    /// <summary>Multiplies the alpha of all it draws, panels below it included.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>What falls on the world sprites that it draws, and gives them its colour. Those that glow need none.</summary>
    public Color Light { get; set; } = Color.White;

    internal PanelView View { get; } = new();

    internal virtual ClipArea ClipIn(View view, ClipArea outer) => outer;
}

/// <summary>A panel that shows, and lets the pointer hit, only what lies inside its rectangle.</summary>
public class ClipPanel : Panel
{
    /// <summary>Centre x, centre y, width and height in the panel's own space.</summary>
    public Vector4 ClipRange { get; set; } = new(0, 0, 400, 400);

    /// <summary>How far the picture fades out at the edges; (0, 0) cuts hard.</summary>
    public Vector2 Softness { get; set; }

    /// <summary>Whether a panel on or above an object cuts off what it shows at a world point.</summary>
    internal static bool Hides(SceneObject place, Vector3 worldPoint)
    {
        for (var above = place; above is not null; above = above.Parent)
            if (above.Get<ClipPanel>() is { Enabled: true } clip && !clip.Shows(worldPoint))
                return true;
        return false;
    }

    bool Shows(Vector3 worldPoint)
    {
        var point = Object.ToLocal(worldPoint);
        return MathF.Abs(point.X - ClipRange.X) * 2 <= ClipRange.Z && MathF.Abs(point.Y - ClipRange.Y) * 2 <= ClipRange.W;
    }

    internal override ClipArea ClipIn(View view, ClipArea outer)
    {
        if (!Enabled)
            return outer;
        var axes = view.AxesOf(Object);
        var range = ClipRange;
        var size = new Vector2(ClipRange.Z, ClipRange.W);
        var area = axes.Around(new Rect(range.X - size.X / 2, range.Y - size.Y / 2, size.X, size.Y));
        var softness = new Vector2(Softness.X * axes.X.Length(), Softness.Y * axes.Y.Length());
        return new ClipArea(new(area.X, area.Y), new(area.X + area.Width, area.Y + area.Height), softness).Within(outer);
    }
}
