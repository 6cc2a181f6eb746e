using System.Numerics;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>A picture on the graphics card.</summary>
abstract class Texture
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

    /// <summary>The last drawing of a <see cref="Canvas"/> that needed it.</summary>
    public int Drawing { get; set; }

    /// <summary>The picture of the game that last needed it, as <see cref="TextureMemory.Picture"/> counts them.</summary>
    public long SeenIn { get; set; }

    /// <summary>Whether it can be drawn now; if not, it will be soon.</summary>
    public virtual bool IsReady => Id != 0;

    /// <summary>The same for somebody who shows each of its pixels that large.</summary>
    public virtual bool IsReadyAt(float scale) => IsReady;

    /// <summary>Keeps a picture that was just loaded.</summary>
    protected void Take(uint id, Vector2 size, bool hasMipmaps, Vector2? room = null)
    {
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, !hasMipmaps ? Rlgl.TEXTURE_FILTER_LINEAR
            : GraphicsCard.IsSoftware ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST
            : Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        (Id, Size, Room, HasMipmaps) = (id, size, room ?? size, hasMipmaps);
    }

    protected void Drop()
    {
        if (Id != 0)
            Rlgl.UnloadTexture(Id);
        Id = 0;
    }
}
