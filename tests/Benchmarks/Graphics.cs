using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tamberlow.Benchmarks;

/// <summary>Lets sprites be handed over to nobody, so that only the work before that is measured.</summary>
static unsafe class Graphics
{
    public static void HearNoMore()
    {
        var driver = Engine.Graphics.Gl.Context;
        Engine.Graphics.Gl = GL.GetApi(name => name switch
        {
            "glDrawElements" => (nint)(delegate* unmanaged[Cdecl]<uint, int, uint, nint, void>)&Draw,
            "glBufferSubData" => (nint)(delegate* unmanaged[Cdecl]<uint, nint, nint, nint, void>)&Send,
            _ => driver.GetProcAddress(name),
        });
    }

    /// <summary>The yardstick keeps them in delegates, and sends its corners with the draw call.</summary>
    public static void HearNoMore(Assembly yardstick)
    {
        var draw = yardstick.GetType("MonoGame.OpenGL.GL", throwOnError: true)!.GetField("DrawElements",
            BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)!;
        draw.SetValue(null, Marshal.GetDelegateForFunctionPointer((nint)(delegate* unmanaged[Cdecl]<uint, int, uint, nint, void>)&Draw, draw.FieldType));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Draw(uint mode, int count, uint type, nint indices) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Send(uint target, nint offset, nint size, nint data) { }
}
