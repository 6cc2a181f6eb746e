using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>The picture that stands for the game in the list of windows.</summary>
public static unsafe class WindowIcon
{
    /// <summary>Linux and the Dock of macOS ask the window for it; Windows takes the program's own.</summary>
    /// <param name="file">an icon file, whose largest picture the desktop makes as small as it needs</param>
    public static void Show(Stream file)
    {
        if (OperatingSystem.IsWindows())
            return;
        using var codec = SKCodec.Create(file);
        using var picture = SKBitmap.Decode(codec, codec.Info.WithColorType(SKColorType.Bgra8888).WithAlphaType(SKAlphaType.Unpremul));
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(GameWindow.Handle, icon);
        SDL_DestroySurface(icon);
    }
}
