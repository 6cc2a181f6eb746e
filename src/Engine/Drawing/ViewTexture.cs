using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The window's last picture as a texture.</summary>
sealed class ViewTexture : Texture
{
    /// <summary>A smaller version has room, as in all pictures, but is never seen.</summary>
    public ViewTexture(Vector2 size) => Take(Make((int)size.X, (int)size.Y, levels: 2), size, hasMipmaps: true);

    public void Draw()
    {
        if (Id != 0)
            Snapshot.DrawInto(Id, GameWindow.Renderer.Repeat);
    }

    public void Forget() => Drop();
}
