using Silk.NET.OpenGL;

namespace Tamberlow.Engine;

/// <summary>What the graphics driver tells of itself.</summary>
static class GraphicsCard
{
    /// <summary>Kilobytes; each of the two is known to the drivers of one maker.</summary>
    static readonly GetPName[] Memory = [(GetPName)0x9048, (GetPName)0x87FC];

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>Whether the processor draws in the graphics card's place; it is served another way.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>Fills in <see cref="Device"/>, once there is a window. What the driver keeps to itself stays as it was.</summary>
    public static void Describe()
    {
        Device.Graphics = Graphics.Gl.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = Array.Exists(SoftwareRenderers, name => Device.Graphics.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (Read(GetPName.MaxTextureSize) is > 0 and var pixels)
            Device.LargestTexture = pixels;
        if (Memory.Max(Read) is > 0 and var kilobytes)
            Device.GraphicsMegabytes = kilobytes / 1024;
    }

    static int Read(GetPName name)
    {
        Span<int> values = stackalloc int[4];
        Graphics.Gl.GetInteger(name, values);
        return values[0];
    }
}
