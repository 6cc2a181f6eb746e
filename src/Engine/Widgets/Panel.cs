using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Draws the widgets below it that have no nearer panel.</summary>
public class Panel : Component
{
    /// <summary>Multiplies the alpha of all it draws.</summary>
    public float Alpha { get; set; } = 1;
}

/// <summary>A panel that shows, and lets the pointer hit, only what lies inside its rectangle.</summary>
public class ClipPanel : Panel
{
    /// <summary>Centre x, centre y, width and height in the panel's own space.</summary>
    public Vector4 ClipRange { get; set; } = new(0, 0, 400, 400);

    /// <summary>How far the picture fades out at the edges; (0, 0) cuts hard.</summary>
    public Vector2 Softness { get; set; }
}
