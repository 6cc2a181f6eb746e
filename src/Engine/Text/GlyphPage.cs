/*
 * Hands out rectangles on a square one-channel texture: TryPlace reserves a place in a row, and
 * the caller then uploads the pixels there with Write. Only the rows are remembered, so Empty
 * frees the whole page at once and leaves the old pixels until they are overwritten.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>A texture of letters, filled in rows.</summary>
sealed unsafe class GlyphPage : Texture
{
    readonly record struct Row(int Top, int Height, int End);

    readonly List<Row> _rows = [];
    readonly int _size;

    public GlyphPage(int size)
    {
        _size = size;
        const int Strip = 64;
        Take(Gl.GenTexture(), new Vector2(size), hasMipmaps: false);
        Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.R8, (uint)size, (uint)size, 0, PixelFormat.Red, PixelType.UnsignedByte, null);
        // All four channels read the red one, so coverage 0.5 gives 0.5 in colour and alpha alike.
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleRgba, [(int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red]);
        // Storage made from null has undefined content, so it is zeroed strip by strip; the size
        // must be a multiple of 64, as 2048 is with 32 strips.
        var empty = new byte[size * Strip];
        for (var top = 0; top < size; top += Strip)
            Write(0, top, size, Strip, empty);
    }

    public override long Bytes => (long)_size * _size;

    public void Empty() => _rows.Clear();

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        const int Slack = 8;
        for (var i = 0; i < _rows.Count; i++)
        {
            var row = _rows[i];
            // A row 30 high takes heights from 22 to 30; lower letters would waste its room.
            if (height > row.Height || height < row.Height - Slack || row.End + width > _size)
                continue;
            x = row.End;
            y = row.Top;
            _rows[i] = row with { End = row.End + width };
            return true;
        }
        var top = _rows.Count == 0 ? 0 : _rows[^1].Top + _rows[^1].Height;
        x = 0;
        y = top;
        if (top + height > _size)
            return false;
        _rows.Add(new Row(top, height, width));
        return true;
    }

    /// <summary>Writes coverage, which reads as white of that strength.</summary>
    public void Write(int x, int y, int width, int height, byte[] coverage)
    {
        Gl.BindTexture(TextureTarget.Texture2D, Id);
        Gl.TexSubImage2D<byte>(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Red, PixelType.UnsignedByte, coverage);
    }
}
