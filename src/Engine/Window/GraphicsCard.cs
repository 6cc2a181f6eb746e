using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>Asks the graphics driver what the window library does not tell.</summary>
static unsafe class GraphicsCard
{
    const uint RendererName = 0x1F01, LargestTexture = 0x0D33;

    /// <summary>Kilobytes; each of the two is known to the drivers of one maker.</summary>
    static readonly uint[] Memory = [0x9048, 0x87FC];

    /// <summary>Fills in <see cref="Device"/>, once there is a window. What the driver keeps to itself stays as it was.</summary>
    public static void Describe()
    {
        var library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        var getText = (delegate* unmanaged<uint, nint>)Function(library, "glad_glGetString");
        Device.Graphics = Marshal.PtrToStringUTF8(getText(RendererName)) ?? "";
        if (Read(library, LargestTexture) is > 0 and var pixels)
            Device.LargestTexture = pixels;
        if (Memory.Max(name => Read(library, name)) is > 0 and var kilobytes)
            Device.GraphicsMegabytes = kilobytes / 1024;
    }

    static int Read(nint library, uint name)
    {
        var values = stackalloc int[4];
        ((delegate* unmanaged<uint, int*, void>)Function(library, "glad_glGetIntegerv"))(name, values);
        return values[0];
    }

    /// <summary>The library exports variables that hold the driver's functions.</summary>
    static nint Function(nint library, string name) => *(nint*)NativeLibrary.GetExport(library, name);
}
