using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>The connection to a Linux desktop, which may be missing or break.</summary>
static unsafe partial class Display
{
    /// <summary>
    /// Tried first, because the window library does not survive the attempt. The connection stays open: a virtual screen
    /// starts anew when its last one closes, and may refuse the window meanwhile.
    /// </summary>
    public static bool Exists()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        try
        {
            return XOpenDisplay(0) != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    /// <summary>When the display goes away, the game saves and ends instead of being cut off.</summary>
    public static void WatchLoss()
    {
        if (OperatingSystem.IsLinux())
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

    const string Library = "libX11.so.6";

    [LibraryImport(Library)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(Library)]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);
}
