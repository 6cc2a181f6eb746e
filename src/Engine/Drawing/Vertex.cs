using System.Numerics;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>A corner as the graphics card gets it: 32 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex
{
    public const int Size = 32;

    /// <summary>In pixels of the picture, from its lower left corner.</summary>
    public Vector2 Position;

    /// <summary>In pixels of the texture, from its upper left corner.</summary>
    public Vector2 Texel;

    public Tone Tone;

    /// <summary>Which of the bound textures and clip areas apply.</summary>
    public byte Page, Clip;
    public ushort Unused;
}

/// <summary>How a picture is tinted.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct Tone
{
    readonly uint _color;
    readonly sbyte _grayScale, _brightness;
    readonly byte _glow, _unused;

    /// <summary>The colour to blend towards, and how far.</summary>
    readonly uint _blend;

    /// <param name="color">Its alpha is the picture's.</param>
    /// <param name="grayScale">0 to 1.</param>
    /// <param name="brightness">-1 to 1.</param>
    /// <param name="blend">Its alpha is how far the picture moves towards it.</param>
    /// <param name="glow">Whether the picture adds its light to what lies behind it.</param>
    public Tone(Color color, float grayScale = 0, float brightness = 0, Color blend = default, bool glow = false)
    {
        _color = Pack(color);
        _grayScale = (sbyte)MathF.Round(Math.Clamp(grayScale, 0, 1) * sbyte.MaxValue);
        _brightness = (sbyte)MathF.Round(Math.Clamp(brightness, -1, 1) * sbyte.MaxValue);
        _blend = Pack(blend);
        _glow = glow ? (byte)sbyte.MaxValue : (byte)0;
    }

    static uint Pack(Color color) => Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
