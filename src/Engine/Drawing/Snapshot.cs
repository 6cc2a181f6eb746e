using Raylib_cs;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>Pictures of the running scene as files, of any size and without regard to the window's.</summary>
public static unsafe class Snapshot
{
    /// <summary>Whether parts of the picture are still being read.</summary>
    public static bool IsIncomplete => FileTexture.AreUnderWay;

    /// <summary>Asks for everything that the picture will need.</summary>
    public static void Prepare() => GameWindow.Renderer.Update();

    /// <summary>Draws the scene into the hidden window, as a frame of the game would.</summary>
    public static void Draw() => GameWindow.Renderer.Draw(Screen.Width, Screen.Height);

    /// <summary>Draws the scene in the screen's present size and saves it as a PNG file.</summary>
    public static void Save(string path)
    {
        using var picture = Take();
        Save(picture, path);
    }

    public static void Save(SKBitmap picture, string path)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public static SKBitmap Take()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        var target = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        DrawInto(target, width, height, Draw);
        var picture = Read(target, width, height);
        Rlgl.UnloadTexture(target);
        return picture;
    }

    /// <summary>Draws into a texture instead of the window.</summary>
    internal static void DrawInto(uint texture, int width, int height, Action draw)
    {
        Canvas.Complete();
        var buffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(buffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, width, height);
        draw();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.UnloadFramebuffer(buffer);
    }

    internal static SKBitmap Read(uint texture, int width, int height)
    {
        var pixels = (byte*)Rlgl.ReadTexturePixels(texture, width, height, PixelFormat.UncompressedR8G8B8A8);
        var picture = Upright(pixels, width, height);
        Raylib.MemFree(pixels);
        return picture;
    }

    /// <summary>The card counts rows from below.</summary>
    static SKBitmap Upright(byte* pixels, int width, int height)
    {
        var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var rows = (byte*)picture.GetPixels();
        for (var y = 0; y < height; y++)
            Buffer.MemoryCopy(pixels + (long)(height - 1 - y) * width * 4, rows + (long)y * picture.RowBytes, width * 4, width * 4);
        return picture;
    }
}
