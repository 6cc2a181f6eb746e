using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Where the world lies in the picture.</summary>
sealed class View
{
    /// <summary>No two views share a version, so that drawables notice for whom they were drawn last.</summary>
    static int _lastVersion;

    float _near, _far;
    int _fonts, _atlases, _glyphs;

    /// <summary>Grows with everything that changes all drawables at once.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels in a world unit.</summary>
    public float Scale { get; private set; }

    /// <summary>The world's origin in pixels.</summary>
    public Vector2 Origin { get; private set; }

    /// <summary>The part of the picture that is drawn, in pixels.</summary>
    public Rect Area { get; private set; }

    public bool Shows(float worldZ) => worldZ >= _near && worldZ <= _far;

    public void Follow(Camera camera)
    {
        var area = camera.PixelRect;
        var scale = area.Height / (2 * camera.OrthographicSize);
        var place = camera.Object.WorldPosition;
        var origin = area.Center - new Vector2(place.X, place.Y) * scale;
        _near = place.Z + camera.Near;
        _far = place.Z + camera.Far;
        var versions = (Font.Version, Atlas.Version, GlyphPages.Version);
        area = camera.Area;
        if ((scale, origin, area) == (Scale, Origin, Area) && versions == (_fonts, _atlases, _glyphs))
            return;
        Scale = scale;
        Origin = origin;
        Area = area;
        (_fonts, _atlases, _glyphs) = versions;
        Version = ++_lastVersion;
    }

    /// <summary>Where an object's own axes lead in the picture.</summary>
    public Axes AxesOf(SceneObject place)
    {
        var world = place.World;
        return new Axes(
            Origin + new Vector2(world.M41, world.M42) * Scale,
            new Vector2(world.M11, world.M12) * Scale,
            new Vector2(world.M21, world.M22) * Scale);
    }
}

/// <summary>An object's origin and the way of one unit along its x and y axes, in pixels.</summary>
readonly record struct Axes(Vector2 Origin, Vector2 X, Vector2 Y)
{
    /// <summary>Whether the object stands straight: neither turned nor mirrored.</summary>
    public bool IsUpright => X.Y == 0 && Y.X == 0 && X.X > 0 && Y.Y > 0;

    public Vector2 At(float x, float y) => Origin + X * x + Y * y;

    /// <summary>The axes of an upright object, moved and stretched so that a part of it ends on whole pixels.</summary>
    public Axes Snapped(Rect part)
    {
        var low = Round(At(part.X, part.Y));
        var high = Vector2.Max(Round(At(part.X + part.Width, part.Y + part.Height)), low + Vector2.One);
        var x = (high.X - low.X) / part.Width;
        var y = (high.Y - low.Y) / part.Height;
        return new Axes(low - new Vector2(part.X * x, part.Y * y), new Vector2(x, 0), new Vector2(0, y));
    }

    static Vector2 Round(Vector2 point) => new(MathF.Round(point.X), MathF.Round(point.Y));

    /// <summary>The upright rectangle around a part of the object's plane.</summary>
    public Rect Around(Rect part)
    {
        var a = At(part.X, part.Y);
        var b = At(part.X + part.Width, part.Y + part.Height);
        var c = At(part.X + part.Width, part.Y);
        var d = At(part.X, part.Y + part.Height);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var size = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - low;
        return new Rect(low.X, low.Y, size.X, size.Y);
    }
}
