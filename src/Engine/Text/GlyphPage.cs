using System.Numerics;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>A texture of letters, filled in rows.</summary>
sealed unsafe class GlyphPage : Texture
{
    readonly record struct Row(int Top, int Height, int End);

    readonly List<Row> _rows = [];
    readonly int _size;
    byte[] _pairs = [];

    public GlyphPage(int size)
    {
        _size = size;
        const int Strip = 64;
        Take(Rlgl.LoadTexture(null, size, size, PixelFormat.UncompressedGrayAlpha, 1), new Vector2(size), hasMipmaps: false);
        fixed (byte* empty = new byte[size * Strip * 2])
            for (var top = 0; top < size; top += Strip)
                Rlgl.UpdateTexture(Id, 0, top, size, Strip, PixelFormat.UncompressedGrayAlpha, empty);
    }

    public void Empty() => _rows.Clear();

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        const int Slack = 8;
        for (var i = 0; i < _rows.Count; i++)
        {
            var row = _rows[i];
            if (height > row.Height || height < row.Height - Slack || row.End + width > _size)
                continue;
            (x, y) = (row.End, row.Top);
            _rows[i] = row with { End = row.End + width };
            return true;
        }
        var top = _rows.Count == 0 ? 0 : _rows[^1].Top + _rows[^1].Height;
        (x, y) = (0, top);
        if (top + height > _size)
            return false;
        _rows.Add(new Row(top, height, width));
        return true;
    }

    /// <summary>Writes coverage as white of that strength.</summary>
    public void Write(int x, int y, int width, int height, byte[] coverage)
    {
        var count = width * height;
        if (_pairs.Length < count * 2)
            _pairs = new byte[count * 4];
        for (var i = 0; i < count; i++)
            _pairs[i * 2] = _pairs[i * 2 + 1] = coverage[i];
        fixed (byte* pixels = _pairs)
            Rlgl.UpdateTexture(Id, x, y, width, height, PixelFormat.UncompressedGrayAlpha, pixels);
    }
}
