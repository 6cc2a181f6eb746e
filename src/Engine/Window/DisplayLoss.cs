using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>When the display goes away, the game saves and ends instead of being cut off.</summary>
static unsafe partial class DisplayLoss
{
    public static void Watch()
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

    [LibraryImport("libX11.so.6")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);
}
