using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A drawn letter: where it lies on its page, and where its lower left corner stands from the writing point.</summary>
readonly record struct GlyphImage(Texture? Page, Vector2 Texel, Vector2 Size, Vector2 Offset);

/// <summary>Letters drawn at the very size at which they are printed, kept on shared textures.</summary>
static class GlyphPages
{
    const int PageSize = 2048, MostPages = 6, Gap = 1;

    /// <summary>Letters are drawn at four places within a pixel, so that words keep their rhythm.</summary>
    public const int Phases = 4;

    readonly record struct Key(FontFace Face, ushort Glyph, int Size, byte Phase, ushort Outline);

    static readonly Dictionary<Key, GlyphImage> Images = [];
    static readonly List<GlyphPage> Pages = [];
    static readonly SKPaint Pen = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>All letters are painted on the same sheet: to fetch one for each would take longer than the letter.</summary>
    static SKSurface? _sheet;
    static SKSizeI _sheetSize;
    static byte[] _painted = [], _pixels = [];

    /// <summary>Grows when all letters have to be asked for again.</summary>
    public static int Version { get; private set; }

    /// <summary>The size in pixels at which a letter is drawn: near enough to the wanted one that nobody can tell.</summary>
    public static float Round(float size) => MathF.Max(1, MathF.Round(size * 16)) / 16;

    public static GlyphImage Find(FontFace face, ushort glyph, float size, int phase, float outline)
    {
        var key = new Key(face, glyph, (int)(size * 16), (byte)phase, (ushort)MathF.Round(outline * 8));
        ref var image = ref CollectionsMarshal.GetValueRefOrAddDefault(Images, key, out var known);
        if (!known)
            image = Draw(face, glyph, size, (float)phase / Phases, key.Outline / 8f);
        return image;
    }

    static GlyphImage Draw(FontFace face, ushort glyph, float size, float shift, float outline)
    {
        using var path = face.Outline(glyph, size);
        if (path.IsEmpty)
            return default;
        var bounds = path.TightBounds;
        var left = (int)MathF.Floor(bounds.Left + shift - outline) - 1;
        var top = (int)MathF.Floor(bounds.Top - outline) - 1;
        var width = (int)MathF.Ceiling(bounds.Right + shift + outline) + 1 - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + outline) + 1 - top;
        if (width > PageSize / 2 || height > PageSize / 2 || Place(width, height) is not var (page, x, y))
            return default;
        Paint(path, new Vector2(shift - left, -top), outline, width, height);
        page.Write(x, y, width, height, _pixels);
        return new GlyphImage(page, new Vector2(x, y), new Vector2(width, height), new Vector2(left, -top - height));
    }

    static void Paint(SKPath path, Vector2 origin, float outline, int width, int height)
    {
        if (_sheet is null || _sheetSize.Width < width || _sheetSize.Height < height)
            _sheet = FetchSheet(Math.Max(_sheetSize.Width, width), Math.Max(_sheetSize.Height, height));
        Pen.Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        Pen.StrokeWidth = outline * 2;
        var canvas = _sheet.Canvas;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, width, height));
        canvas.Translate(origin.X, origin.Y);
        canvas.DrawPath(path, Pen);
        canvas.Restore();
        for (var y = 0; y < height; y++)
        {
            var row = _painted.AsSpan(y * _sheetSize.Width, width);
            row.CopyTo(_pixels.AsSpan(y * width));
            row.Clear();
        }
    }

    static SKSurface FetchSheet(int width, int height)
    {
        _sheet?.Dispose();
        _sheetSize = new SKSizeI(width, height);
        _painted = GC.AllocateArray<byte>(width * height, pinned: true);
        _pixels = new byte[width * height];
        return SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul),
            Marshal.UnsafeAddrOfPinnedArrayElement(_painted, 0), width);
    }

    static (GlyphPage Page, int X, int Y)? Place(int width, int height)
    {
        foreach (var page in Pages)
            if (page.TryPlace(width + Gap, height + Gap, out var x, out var y))
                return (page, x, y);
        if (Pages.Count == MostPages)
        {
            Clear();
            return null;
        }
        Pages.Add(new GlyphPage(PageSize));
        return Place(width, height);
    }

    /// <summary>Starts afresh when too many sizes have been printed: what is still seen is drawn again in the next frame.</summary>
    static void Clear()
    {
        foreach (var page in Pages)
            page.Empty();
        Images.Clear();
        Version++;
    }
}
