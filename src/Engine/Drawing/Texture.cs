using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A picture file on its way to the graphics card. It is decoded beside the game when it is first drawn.</summary>
sealed class Texture : IUnloadable
{
    readonly AssetFile? _file;
    Vector2? _size;

    Texture(AssetFile file) => _file = file;

    public static Texture Of(AssetFile file) => file.Texture ??= new Texture(file);

    /// <summary>The size in pixels, read from the head of the file.</summary>
    public Vector2 Size => _size ??= ReadSize();

    public void Unload() { }

    Vector2 ReadSize()
    {
        if (_file is null)
            return default;
        using var data = SKData.CreateCopy(_file.Bytes);
        using var codec = SKCodec.Create(data);
        return codec is null ? default : new Vector2(codec.Info.Width, codec.Info.Height);
    }
}
