using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Shows a part of the world, seen along the z axis. Smaller z is nearer. A scene has one.</summary>
public class Camera : Component
{
    /// <summary>Half the height of the view in world units.</summary>
    public float OrthographicSize = 1;

    /// <summary>The part of the screen that the camera fills, as shares from its lower left corner.</summary>
    public Rect Viewport = Rect.Whole;

    /// <summary>Whether the picture goes on around the viewport, to the edges of the window.</summary>
    public bool FillsWindow;

    /// <summary>The depths between which things are shown, counted from the camera.</summary>
    public float Near = -100, Far = 100;

    /// <summary>What is seen where nothing stands.</summary>
    public Color Background = Color.Black;

    /// <summary>The running scene's camera.</summary>
    public static Camera? Main { get; private set; }

    /// <summary>The viewport in pixels.</summary>
    public Rect PixelRect => new(Viewport.X * Screen.Width, Viewport.Y * Screen.Height, Viewport.Width * Screen.Width, Viewport.Height * Screen.Height);

    /// <summary>The part of the window in which something is seen, in pixels.</summary>
    public Rect Area => FillsWindow ? new Rect(0, 0, Screen.Width, Screen.Height) : PixelRect;

    /// <summary>The size in world units that a picture around the viewport's middle needs to fill all that is seen.</summary>
    public Vector2 Reach
    {
        get
        {
            var area = Area;
            var middle = PixelRect.Center;
            var low = new Vector2(area.X, area.Y);
            var high = new Vector2(area.X + area.Width, area.Y + area.Height);
            return Vector2.Max(middle - low, high - middle) * 2 * UnitsPerPixel;
        }
    }

    /// <summary>World units in a pixel.</summary>
    public float UnitsPerPixel => PixelRect.Height > 0 ? 2 * OrthographicSize / PixelRect.Height : 0;

    protected override void OnShown()
    {
        Main = this;
        Screen.Measure();
    }

    protected override void OnHidden() => Main = Main == this ? null : Main;

    /// <summary>The world point at depth 0 below a screen point.</summary>
    public Vector3 ToWorld(Vector2 screenPoint)
    {
        var way = (screenPoint - PixelRect.Center) * UnitsPerPixel;
        return new Vector3(Object.WorldPosition.X + way.X, Object.WorldPosition.Y + way.Y, 0);
    }

    public Vector2 ToScreen(Vector3 worldPoint)
    {
        var way = new Vector2(worldPoint.X - Object.WorldPosition.X, worldPoint.Y - Object.WorldPosition.Y);
        return UnitsPerPixel == 0 ? PixelRect.Center : PixelRect.Center + way / UnitsPerPixel;
    }

    /// <summary>Whether things at a world depth lie between the near and the far plane.</summary>
    public bool Shows(float worldZ) => worldZ - Object.WorldPosition.Z is var depth && depth >= Near && depth <= Far;

    /// <summary>The nearest collider at a screen point, as the pointer would hit it.</summary>
    public BoxCollider? Pick(Vector2 screenPoint) => Area.Contains(screenPoint) ? BoxCollider.Nearest(ToWorld(screenPoint), this) : null;
}
