using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>What the graphics driver tells of itself once a window is open.</summary>
static unsafe class Driver
{
    const int NameOfRenderer = 0x1F01, LargestTextureSize = 0x0D33;

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>Whether the processor draws in the graphics card's place; it is served another way.</summary>
    public static bool IsSoftware { get; private set; }

    public static void Ask()
    {
        var library = NativeLibrary.Load(
            OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
            : "libGL.so.1");
        var getText = (delegate* unmanaged<int, nint>)NativeLibrary.GetExport(library, "glGetString");
        var getNumber = (delegate* unmanaged<int, int*, void>)NativeLibrary.GetExport(library, "glGetIntegerv");
        Device.Graphics = Marshal.PtrToStringUTF8(getText(NameOfRenderer)) ?? "";
        int size;
        getNumber(LargestTextureSize, &size);
        Device.LargestTexture = size;
        IsSoftware = Array.Exists(SoftwareRenderers, name => Device.Graphics.Contains(name, StringComparison.OrdinalIgnoreCase));
    }
}
