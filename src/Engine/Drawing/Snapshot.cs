using Silk.NET.OpenGL;
using SkiaSharp;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>Pictures of the running scene as files, of any size and without regard to the window's.</summary>
public static unsafe class Snapshot
{
    /// <summary>Whether parts of the picture are still being read.</summary>
    public static bool IsIncomplete => PictureReading.IsUnderWay;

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
        var target = Texture.Make(Screen.Width, Screen.Height, levels: 1);
        DrawInto(target, Draw);
        var picture = Read(target, Screen.Width, Screen.Height);
        Gl.DeleteTexture(target);
        return picture;
    }

    /// <summary>Draws into a texture instead of the window.</summary>
    internal static void DrawInto(uint texture, Action draw)
    {
        SoftwareDrawing.Complete();
        var buffer = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        Gl.BindTexture(TextureTarget.Texture2D, 0); // it must not be read meanwhile
        draw();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.DeleteFramebuffer(buffer);
    }

    /// <summary>The card counts rows from below.</summary>
    internal static SKBitmap Read(uint texture, int width, int height)
    {
        var pixels = new uint[width * height];
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Gl.GetTexImage<uint>(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        for (var y = 0; y < height; y++)
            pixels.AsSpan((height - 1 - y) * width, width).CopyTo(new Span<uint>((void*)picture.GetAddress(0, y), width));
        return picture;
    }
}
