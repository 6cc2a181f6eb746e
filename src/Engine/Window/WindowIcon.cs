using System.Buffers.Binary;
using Raylib_cs;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>The picture that stands for the game in the list of windows.</summary>
public static unsafe class WindowIcon
{
    /// <summary>The desktop takes the size that it needs. On macOS programs have an icon, and windows none.</summary>
    /// <param name="file">an icon file that holds PNG pictures</param>
    public static void Show(ReadOnlySpan<byte> file)
    {
        const int Head = 6, Entry = 16, Length = 8, Place = 12;
        if (OperatingSystem.IsMacOS())
            return;
        var pictures = new SKBitmap[BinaryPrimitives.ReadUInt16LittleEndian(file[4..])];
        var images = stackalloc Image[pictures.Length];
        for (var i = 0; i < pictures.Length; i++)
        {
            var entry = file[(Head + i * Entry)..];
            var data = file.Slice(BinaryPrimitives.ReadInt32LittleEndian(entry[Place..]), BinaryPrimitives.ReadInt32LittleEndian(entry[Length..]));
            var info = SKBitmap.DecodeBounds(data).WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul);
            pictures[i] = SKBitmap.Decode(data, info);
            images[i] = new() { Data = (void*)pictures[i].GetPixels(), Width = info.Width, Height = info.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        }
        Raylib.SetWindowIcons(images, pictures.Length);
        foreach (var picture in pictures)
            picture.Dispose();
    }
}
