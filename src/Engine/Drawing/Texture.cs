using System.Numerics;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>A picture on the graphics card.</summary>
abstract unsafe class Texture
{
    /// <summary>The driver's number; 0 while there is no picture.</summary>
    public uint Id { get; private set; }

    /// <summary>The size in pixels.</summary>
    public virtual Vector2 Size { get; private set; }

    /// <summary>What the card keeps for it, which may be a little larger.</summary>
    public Vector2 Room { get; private set; }

    /// <summary>What it takes there.</summary>
    public virtual long Bytes => (long)(Room.X * Room.Y) * sizeof(uint);

    /// <summary>Whether it also has smaller versions. Pictures do, letters do not.</summary>
    public bool HasMipmaps { get; private set; }

    /// <summary>The place among the textures of the draw call that used it last.</summary>
    public (int Call, byte Place) Slot { get; set; }

    /// <summary>The last <see cref="SoftwareDrawing"/> that needed it.</summary>
    public int Drawing { get; set; }

    /// <summary>The picture of the game that last needed it, as <see cref="TextureMemory.Picture"/> counts them.</summary>
    public long SeenIn { get; set; }

    /// <summary>Whether it can be drawn now; if not, it will be soon.</summary>
    public virtual bool IsReady => Id != 0;

    /// <summary>The same for somebody who shows each of its pixels that large.</summary>
    public virtual bool IsReadyAt(float scale) => IsReady;

    /// <summary>
    /// Makes room on the card for a picture and its smaller versions, and leaves it bound. The filter comes first: a driver that
    /// knows of the smaller versions makes room for all of them at once.
    /// </summary>
    public static uint Make(int width, int height, int levels)
    {
        var id = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, id);
        Set(TextureParameterName.TextureMinFilter, GLEnum.LinearMipmapLinear);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, levels - 1);
        for (var level = 0; level < levels; level++)
            Gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)Math.Max(1, width >> level), (uint)Math.Max(1, height >> level), 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, null);
        return id;
    }

    /// <summary>Keeps a picture that was just made.</summary>
    protected void Take(uint id, Vector2 size, bool hasMipmaps, Vector2? room = null)
    {
        Gl.BindTexture(TextureTarget.Texture2D, id);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureMinFilter,
            !hasMipmaps ? GLEnum.Linear : GraphicsCard.IsSoftware ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear);
        Id = id;
        Size = size;
        Room = room ?? size;
        HasMipmaps = hasMipmaps;
    }

    static void Set(TextureParameterName name, GLEnum value) => Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);

    protected void Drop()
    {
        if (Id != 0)
            Gl.DeleteTexture(Id);
        Id = 0;
    }
}
