/*
 * Builds a one-level texture and fills it with opaque white; the upload comes last, because
 * TexSubImage2D only writes into storage that the bound texture already has.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using Texture = Tamberlow.Engine.Texture;

namespace Tamberlow.Benchmarks;

/// <summary>The picture on every sprite of the swarm.</summary>
sealed class WhiteSquare : Texture
{
    public const int Side = 64;

    public WhiteSquare()
    {
        var pixels = new uint[Side * Side];
        Array.Fill(pixels, uint.MaxValue);
        Take(Make(Side, Side, levels: 1), new Vector2(Side), hasMipmaps: false);
        Engine.Graphics.Gl.TexSubImage2D<uint>(TextureTarget.Texture2D, 0, 0, 0, Side, Side, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
    }
}
