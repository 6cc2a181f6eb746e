using HarfBuzzSharp;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>One font file: its letters' shapes and how they follow each other.</summary>
sealed class FontFace
{
    readonly AssetFile _file;
    HarfBuzzSharp.Font? _shaper;
    SKFont? _outlines;
    SKData? _data;

    /// <summary>Others ask for <see cref="AssetFile.Face"/>, so that there is one for each file.</summary>
    public FontFace(AssetFile file) => _file = file;

    /// <summary>Units in a font size.</summary>
    public float UnitsPerSize { get; private set; } = 1000;

    /// <summary>The height of a capital in font sizes; lines are centred on it.</summary>
    public float CapitalHeight => field > 0 ? field : field = MeasureCapitals();

    public HarfBuzzSharp.Font Shaper => _shaper ??= MakeShaper();

    public bool Has(int character) => Shaper.TryGetNominalGlyph(character, out _);

    /// <summary>A letter's outline at a size in pixels, with y downwards.</summary>
    public SKPath Outline(ushort glyph, float size)
    {
        _outlines ??= MakeOutlines();
        _outlines.Size = size;
        return _outlines.GetGlyphPath(glyph) ?? new SKPath();
    }

    /// <summary>
    /// Lets go of the file until somebody needs it again: who has left a language would carry its letters with him, which are
    /// 20 MB for some.
    /// </summary>
    public void Close()
    {
        if (_data is null)
            return;
        _shaper?.Dispose();
        _outlines?.Dispose();
        SKGraphics.PurgeFontCache(); // it holds on to the file as well
        _data.Dispose();
        _shaper = null;
        _outlines = null;
        _data = null;
    }

    /// <summary>Some files are large, so both libraries read the same bytes.</summary>
    SKData Data => _data ??= _file.MappedData ?? SKData.Empty;

    SKFont MakeOutlines()
    {
        using var shapes = SKTypeface.FromData(Data);
        return new SKFont(shapes)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
        };
    }

    HarfBuzzSharp.Font MakeShaper()
    {
        using var blob = new Blob(Data.Data, (int)Data.Size, MemoryMode.ReadOnly);
        using var face = new Face(blob, 0);
        UnitsPerSize = face.UnitsPerEm;
        var shaper = new HarfBuzzSharp.Font(face);
        shaper.SetFunctionsOpenType();
        return shaper;
    }

    float MeasureCapitals()
    {
        const float Usual = 0.66f;
        return Shaper.TryGetNominalGlyph('H', out var glyph) && Shaper.TryGetGlyphExtents(glyph, out var extents)
            ? extents.YBearing / UnitsPerSize
            : Usual;
    }
}
