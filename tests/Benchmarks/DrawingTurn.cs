using System.Runtime.InteropServices;

namespace Tamberlow.Benchmarks;

/// <summary>Remembers the window that was just opened, so that two drawing libraries can take turns in one process.</summary>
sealed partial class DrawingTurn
{
    const string Library = "libGL.so.1";
    const uint ColorBuffer = 0x4000;

    readonly nint _display = GetDisplay(), _window = GetWindow(), _context = GetContext();

    /// <summary>From here on all drawing goes to this window, which is empty and has nothing left to do.</summary>
    public void Begin()
    {
        if (MakeCurrent(_display, _window, _context) == 0)
            throw new InvalidOperationException("The window cannot be drawn in.");
        Clear(ColorBuffer);
        Finish();
    }

    /// <summary>Waits until everything is drawn.</summary>
    public static void End() => Finish();

    [LibraryImport(Library, EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetDisplay();

    [LibraryImport(Library, EntryPoint = "glXGetCurrentDrawable")]
    private static partial nint GetWindow();

    [LibraryImport(Library, EntryPoint = "glXGetCurrentContext")]
    private static partial nint GetContext();

    [LibraryImport(Library, EntryPoint = "glXMakeCurrent")]
    private static partial int MakeCurrent(nint display, nint window, nint context);

    [LibraryImport(Library, EntryPoint = "glClear")]
    private static partial void Clear(uint buffers);

    [LibraryImport(Library, EntryPoint = "glFinish")]
    private static partial void Finish();
}
