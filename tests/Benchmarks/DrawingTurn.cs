using System.Runtime.InteropServices;

namespace Tamberlow.Benchmarks;

/// <summary>Remembers the window that was just opened, so that two drawing libraries can take turns in one process.</summary>
sealed partial class DrawingTurn
{
    const string Drawing = "libGL.so.1", Windows = "libEGL.so.1";
    const int ForDrawing = 0x3059;
    const uint ColorBuffer = 0x4000;

    readonly nint _display = GetDisplay(), _window = GetSurface(ForDrawing), _context = GetContext();

    /// <summary>From here on all drawing goes to this window, which is empty and has nothing left to do.</summary>
    public void Begin()
    {
        if (MakeCurrent(_display, _window, _window, _context) == 0)
            throw new InvalidOperationException("The window cannot be drawn in.");
        Clear(ColorBuffer);
        Finish();
    }

    /// <summary>Waits until everything is drawn.</summary>
    public static void End() => Finish();

    [LibraryImport(Windows, EntryPoint = "eglGetCurrentDisplay")]
    private static partial nint GetDisplay();

    [LibraryImport(Windows, EntryPoint = "eglGetCurrentSurface")]
    private static partial nint GetSurface(int which);

    [LibraryImport(Windows, EntryPoint = "eglGetCurrentContext")]
    private static partial nint GetContext();

    [LibraryImport(Windows, EntryPoint = "eglMakeCurrent")]
    private static partial int MakeCurrent(nint display, nint drawn, nint read, nint context);

    [LibraryImport(Drawing, EntryPoint = "glClear")]
    private static partial void Clear(uint buffers);

    [LibraryImport(Drawing, EntryPoint = "glFinish")]
    private static partial void Finish();
}
