using System.Numerics;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>A texture of letters, filled in rows.</summary>
sealed unsafe class GlyphPage : Texture
{
    readonly record struct Row(int Top, int Height, int End);

    static readonly delegate* unmanaged<int, int, int, void> SetParameter = (delegate* unmanaged<int, int, int, void>)GraphicsCard.Function("glTexParameteri");

    readonly List<Row> _rows = [];
    readonly int _size;

    public GlyphPage(int size)
    {
        _size = size;
        const int Strip = 64, Plane = 0x0DE1, AlphaComesFrom = 0x8E45, Red = 0x1903;
        Take(Rlgl.LoadTexture(null, size, size, PixelFormat.UncompressedGrayscale, 1), new Vector2(size), hasMipmaps: false);
        Rlgl.EnableTexture(Id);
        SetParameter(Plane, AlphaComesFrom, Red);
        Rlgl.DisableTexture();
        fixed (byte* empty = new byte[size * Strip])
            for (var top = 0; top < size; top += Strip)
                Rlgl.UpdateTexture(Id, 0, top, size, Strip, PixelFormat.UncompressedGrayscale, empty);
    }

    public override long Bytes => (long)_size * _size;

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

    /// <summary>Writes coverage, which reads as white of that strength.</summary>
    public void Write(int x, int y, int width, int height, byte[] coverage)
    {
        fixed (byte* pixels = coverage)
            Rlgl.UpdateTexture(Id, x, y, width, height, PixelFormat.UncompressedGrayscale, pixels);
    }
}
