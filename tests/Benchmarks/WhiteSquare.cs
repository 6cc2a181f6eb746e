using System.Numerics;
using Raylib_cs;

namespace Tamberlow.Benchmarks;

/// <summary>The picture on every sprite of the swarm.</summary>
sealed unsafe class WhiteSquare : Texture
{
    public const int Side = 64;

    public WhiteSquare()
    {
        var pixels = new uint[Side * Side];
        Array.Fill(pixels, uint.MaxValue);
        fixed (uint* first = pixels)
            Take(Rlgl.LoadTexture(first, Side, Side, PixelFormat.UncompressedR8G8B8A8, 1), new Vector2(Side), hasMipmaps: false);
    }
}
