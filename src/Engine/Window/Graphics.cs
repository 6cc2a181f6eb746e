using Silk.NET.OpenGL;

namespace Tamberlow.Engine;

/// <summary>The way to the graphics card, once there is a window.</summary>
static class Graphics
{
    public static GL Gl { get; set; } = null!;
}
