using HarfBuzzSharp;

namespace Tamberlow.Engine;

/// <summary>A letter of a laid out text; its place is counted in font sizes from the left end of its line.</summary>
readonly record struct PlacedGlyph(FontFace Face, ushort Glyph, int Line, float X, float Y, Color? Color);

/// <summary>A text set in lines. All measures are in font sizes, so that they hold at any printed size.</summary>
sealed class TextLayout
{
    static readonly HarfBuzzSharp.Buffer Shaped = new();
    static readonly List<Cluster> Row = [];
    static bool[] _breaks = new bool[256];

    readonly List<PlacedGlyph> _glyphs = [];
    readonly List<float> _widths = [];
    readonly List<int> _starts = [];

    /// <summary>One glyph of a paragraph before it is broken into lines.</summary>
    readonly record struct Cluster(FontFace Face, ushort Glyph, int Letter, float Advance, float X, float Y);

    public float WidthOfLine(int line) => _widths[line];

    /// <summary>The line's first letter, markup not counted.</summary>
    public int StartOfLine(int line) => _starts[line];
    public ReadOnlySpan<PlacedGlyph> Glyphs => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_glyphs);

    public int Lines => _widths.Count;

    /// <summary>The widest line.</summary>
    public float Width { get; private set; }

    /// <summary>Whether there was more to say than the most lines hold.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>Whether a word was longer than a line and goes on in the next one.</summary>
    public bool CutsWords { get; private set; }

    /// <param name="text">The text with its markup.</param>
    /// <param name="font">Null where no font could be loaded; the text then takes its room, but shows nothing.</param>
    /// <param name="wrap">The widest line; 0 wraps nothing.</param>
    /// <param name="limit">The most lines; 0 is without limit.</param>
    /// <param name="evenly">Makes the lines of a paragraph about as long as each other.</param>
    public void Set(string text, Font? font, float wrap, int limit, bool evenly = false)
    {
        _glyphs.Clear();
        _widths.Clear();
        _starts.Clear();
        Width = 0;
        IsCutOff = false;
        CutsWords = false;
        if (text.Length == 0)
            return;
        var markup = Markup.Shared;
        markup.Read(text);
        var letters = markup.Letters;
        for (var start = 0; start <= letters.Length;)
        {
            if (limit > 0 && _widths.Count == limit)
            {
                IsCutOff = true;
                return;
            }
            var length = letters[start..].IndexOf('\n');
            var end = length < 0 ? letters.Length : start + length;
            Shape(letters, start, end, font);
            BreakIntoLines(letters, start, end, markup, font, wrap, limit, evenly);
            start = end + 1;
        }
    }

    /// <summary>Fills <see cref="Row"/> with a paragraph, part by part as the faces change.</summary>
    static void Shape(ReadOnlySpan<char> letters, int start, int end, Font? font)
    {
        Row.Clear();
        if (font?.MainFace is null)
        {
            const float UsualAdvance = 0.5f;
            for (var i = start; i < end; i++)
                Row.Add(new Cluster(null!, 0, i, UsualAdvance, 0, 0));
            return;
        }
        for (var partStart = start; partStart < end;)
        {
            var (face, partEnd) = NextPart(letters, partStart, end, font);
            ShapePart(letters, partStart, partEnd, face, font.Features);
            partStart = partEnd;
        }
    }

    /// <summary>Signs that belong to no script stay with the face of their neighbours.</summary>
    static (FontFace Face, int End) NextPart(ReadOnlySpan<char> letters, int start, int end, Font font)
    {
        FontFace? face = null;
        var i = start;
        while (i < end)
        {
            System.Text.Rune.DecodeFromUtf16(letters[i..end], out var rune, out var length);
            if (!IsNeutral(rune) && font.FaceFor(rune.Value) is { } own)
            {
                if (face is not null && own != face)
                    break;
                face = own;
            }
            i += length;
        }
        return (face ?? font.FaceFor(letters[start])!, i);
    }

    static bool IsNeutral(System.Text.Rune rune) =>
        System.Text.Rune.IsWhiteSpace(rune) || System.Text.Rune.GetUnicodeCategory(rune)
            is System.Globalization.UnicodeCategory.Format or System.Globalization.UnicodeCategory.NonSpacingMark;

    static void ShapePart(ReadOnlySpan<char> letters, int start, int end, FontFace face, Feature[] features)
    {
        Shaped.ClearContents();
        Shaped.AddUtf16(letters, start, end - start);
        Shaped.GuessSegmentProperties();
        Shaped.Direction = Direction.LeftToRight;
        face.Shaper.Shape(Shaped, features);
        var infos = Shaped.GetGlyphInfoSpan();
        var positions = Shaped.GetGlyphPositionSpan();
        var units = face.UnitsPerSize;
        for (var i = 0; i < infos.Length; i++)
            Row.Add(new Cluster(face, (ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                positions[i].XAdvance / units, positions[i].XOffset / units, positions[i].YOffset / units));
    }

    void BreakIntoLines(ReadOnlySpan<char> letters, int start, int end, Markup markup, Font? font, float wrap, int limit, bool evenly)
    {
        if (wrap > 0 && WidthOf(letters, 0, Row.Count) > wrap)
            FindBreaks(letters[start..end]);
        else
            wrap = 0;
        if (wrap > 0 && evenly && (limit == 0 || CountLines(letters, start, wrap) <= limit))
            wrap = NarrowestFor(letters, start, wrap);
        var first = 0;
        do
        {
            var next = wrap == 0 ? Row.Count : EndOfLine(letters, first, start, wrap);
            CutsWords |= next < Row.Count && !_breaks[Row[next].Letter - start];
            if (next < Row.Count && _widths.Count + 1 == limit)
            {
                IsCutOff = true;
                next = EndWithDots(letters, first, next, font, wrap);
            }
            _starts.Add(first < Row.Count ? Row[first].Letter : start);
            AddLine(letters, first, next, markup);
            first = next;
        }
        while (first < Row.Count && (limit == 0 || _widths.Count < limit));
    }

    /// <summary>Shows on the last line that there was more to say.</summary>
    static int EndWithDots(ReadOnlySpan<char> letters, int first, int end, Font? font, float wrap)
    {
        const string Dots = "…";
        Row.RemoveRange(end, Row.Count - end);
        if ((font?.FaceFor(Dots[0]) ?? font?.MainFace) is not { } face)
            return end;
        ShapePart(Dots, 0, Dots.Length, face, font!.Features);
        var dots = Row[end];
        while (end > first + 1
            && (WidthOf(letters, first, end) + dots.Advance > wrap
                || char.IsWhiteSpace(letters[Row[end - 1].Letter])
                || Row[end].Letter == Row[end - 1].Letter))
            end--;
        Row.RemoveRange(end, Row.Count - end);
        Row.Add(dots with { Letter = Row[end - 1].Letter });
        return Row.Count;
    }

    static void FindBreaks(ReadOnlySpan<char> paragraph)
    {
        if (_breaks.Length < paragraph.Length)
            _breaks = new bool[paragraph.Length * 2];
        LineBreaks.Find(paragraph, _breaks);
    }

    /// <summary>The smallest width that needs no more lines, so that no short word is left alone on the last one.</summary>
    static float NarrowestFor(ReadOnlySpan<char> letters, int paragraph, float wrap)
    {
        const int Steps = 8;
        var lines = CountLines(letters, paragraph, wrap);
        if (lines == int.MaxValue)
            return wrap;
        var low = WidthOf(letters, 0, Row.Count) / lines;
        for (var step = 0; step < Steps; step++)
        {
            var middle = (low + wrap) / 2;
            if (CountLines(letters, paragraph, middle) > lines)
                low = middle;
            else
                wrap = middle;
        }
        return wrap;
    }

    /// <summary>A width that would cut a word counts as too small.</summary>
    static int CountLines(ReadOnlySpan<char> letters, int paragraph, float wrap)
    {
        var lines = 1;
        for (var next = EndOfLine(letters, 0, paragraph, wrap); next < Row.Count; next = EndOfLine(letters, next, paragraph, wrap), lines++)
            if (!_breaks[Row[next].Letter - paragraph])
                return int.MaxValue;
        return lines;
    }

    /// <summary>The first glyph of the next line: at the last allowed break, or inside a word that fills the line alone.</summary>
    static int EndOfLine(ReadOnlySpan<char> letters, int first, int paragraph, float wrap)
    {
        const float Tolerance = 0.001f;
        var width = 0f;
        var lastBreak = first;
        for (var i = first; i < Row.Count; i++)
        {
            if (i > first && Row[i].Letter != Row[i - 1].Letter && _breaks[Row[i].Letter - paragraph])
                lastBreak = i;
            width += Row[i].Advance;
            if (width <= wrap + Tolerance || char.IsWhiteSpace(letters[Row[i].Letter]))
                continue;
            if (lastBreak > first)
                return lastBreak;
            while (i > first && Row[i].Letter == Row[i - 1].Letter)
                i--;
            return Math.Max(i, first + 1);
        }
        return Row.Count;
    }

    void AddLine(ReadOnlySpan<char> letters, int first, int end, Markup markup)
    {
        var x = 0f;
        for (var i = first; i < end; i++)
        {
            var glyph = Row[i];
            if (glyph.Face is not null && !char.IsWhiteSpace(letters[glyph.Letter]))
                _glyphs.Add(new PlacedGlyph(glyph.Face, glyph.Glyph, _widths.Count, x + glyph.X, glyph.Y, markup.ColorAt(glyph.Letter)));
            x += glyph.Advance;
        }
        var width = WidthOf(letters, first, end);
        _widths.Add(width);
        Width = Math.Max(Width, width);
    }

    /// <summary>White space at the end of a line takes no room.</summary>
    static float WidthOf(ReadOnlySpan<char> letters, int first, int end)
    {
        while (end > first && char.IsWhiteSpace(letters[Row[end - 1].Letter]))
            end--;
        var width = 0f;
        for (var i = first; i < end; i++)
            width += Row[i].Advance;
        return width;
    }
}
