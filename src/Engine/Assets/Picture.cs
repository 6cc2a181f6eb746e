using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>One sprite: a part of a texture, or a picture file of its own.</summary>
public sealed class Picture : IUnloadable
{
    Vector4? _area;

    internal Picture(string name, FileTexture texture)
    {
        Name = name;
        Texture = texture;
    }

    public string Name { get; }

    /// <summary>The size in design units.</summary>
    public Vector2 Size => new Vector2(Area.Z, Area.W) / Scale;

    /// <summary>Whether it can be drawn now; if not, asking has it decoded beside the game.</summary>
    public bool IsReady => Texture.IsReady;

    internal FileTexture Texture { get; }

    /// <summary>Left, top, width and height in pixels of the texture.</summary>
    internal Vector4 Area
    {
        get => _area ??= new Vector4(0, 0, Texture.Size.X, Texture.Size.Y);
        init => _area = value;
    }

    /// <summary>What keeps its size when the picture is stretched: left, top, right and bottom in pixels.</summary>
    internal Vector4 Border { get; init; }

    /// <summary>The point that stands on the object's place, from (0, 0) at the lower left to (1, 1).</summary>
    public Vector2 Anchor { get; init; } = new(0.5f);

    /// <summary>Texture pixels per design unit.</summary>
    internal float Scale { get; init; } = 1;

    void IUnloadable.Unload() => Texture.Unload();
}
