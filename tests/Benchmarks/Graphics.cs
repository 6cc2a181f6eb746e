using System.Runtime.InteropServices;

namespace Tamberlow.Benchmarks;

static unsafe class Graphics
{
    static readonly delegate* unmanaged<void> WaitForAll = (delegate* unmanaged<void>)NativeLibrary.GetExport(
        NativeLibrary.Load(OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1"), "glFinish");

    /// <summary>Waits until everything handed over so far is drawn, so that the next hand-over meets an idle card.</summary>
    public static void Finish() => WaitForAll();
}
