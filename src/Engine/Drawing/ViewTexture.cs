using System.Numerics;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>The window's last picture as a texture.</summary>
sealed unsafe class ViewTexture : Texture
{
    const int Plane = 0x0DE1, Rgba8 = 0x8058, Rgba = 0x1908, Byte = 0x1401, HighestLevel = 0x813D;

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> MakeRoom =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)GraphicsCard.Function("glTexImage2D");

    static readonly delegate* unmanaged<int, int, int, void> SetParameter = (delegate* unmanaged<int, int, int, void>)GraphicsCard.Function("glTexParameteri");

    /// <summary>A smaller version has room, as in all pictures, but is never seen.</summary>
    public ViewTexture(Vector2 size)
    {
        var (width, height) = ((int)size.X, (int)size.Y);
        var id = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.EnableTexture(id);
        MakeRoom(Plane, 1, Rgba8, Math.Max(1, width / 2), Math.Max(1, height / 2), 0, Rgba, Byte, null);
        SetParameter(Plane, HighestLevel, 1);
        Rlgl.DisableTexture();
        Take(id, size, hasMipmaps: true);
    }

    public void Draw()
    {
        if (Id != 0)
            Snapshot.DrawInto(Id, (int)Size.X, (int)Size.Y, GameWindow.Renderer.Repeat);
    }

    public void Forget() => Drop();
}
