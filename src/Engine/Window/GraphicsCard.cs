using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>What the graphics driver tells of itself, and those of its functions that the window library does not pass on.</summary>
static unsafe class GraphicsCard
{
    const uint RendererName = 0x1F01, LargestTexture = 0x0D33;

    /// <summary>Kilobytes; each of the two is known to the drivers of one maker.</summary>
    static readonly uint[] Memory = [0x9048, 0x87FC];

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    static readonly nint Library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);

    /// <summary>Whether the processor draws in the graphics card's place; it is served another way.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>Fills in <see cref="Device"/>, once there is a window. What the driver keeps to itself stays as it was.</summary>
    public static void Describe()
    {
        var getText = (delegate* unmanaged<uint, nint>)Function("glGetString");
        Device.Graphics = Marshal.PtrToStringUTF8(getText(RendererName)) ?? "";
        IsSoftware = Array.Exists(SoftwareRenderers, name => Device.Graphics.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (Read(LargestTexture) is > 0 and var pixels)
            Device.LargestTexture = pixels;
        if (Memory.Max(Read) is > 0 and var kilobytes)
            Device.GraphicsMegabytes = kilobytes / 1024;
    }

    /// <summary>The library exports variables that hold the driver's functions.</summary>
    public static nint Function(string name) => *(nint*)NativeLibrary.GetExport(Library, "glad_" + name);

    static int Read(uint name)
    {
        var values = stackalloc int[4];
        ((delegate* unmanaged<uint, int*, void>)Function("glGetIntegerv"))(name, values);
        return values[0];
    }
}
