using System.Runtime.InteropServices;
using SDL;

namespace Tamberlow.Engine;

/// <summary>The connection to an X server, which may break.</summary>
static unsafe partial class Display
{
    /// <summary>When the display goes away, the game saves and ends instead of being cut off.</summary>
    public static void WatchLoss()
    {
        if (SDL3.SDL_GetCurrentVideoDriver() == "x11")
            _ = XSetIOErrorHandler(&End);
    }

    /// <summary>The library gives no way back from here.</summary>
    [UnmanagedCallersOnly]
    static int End(nint display)
    {
        Log.Warning("The display is gone; the game ends.");
        App.Quit();
        Environment.Exit(0);
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);
}
