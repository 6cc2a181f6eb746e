using System.Numerics;
using System.Text;

namespace Tamberlow.Engine;

public enum TextAlignment
{
    /// <summary>To the side on which the pivot lies.</summary>
    Pivot,
    Left,
    Center,
    Right,
}

/// <summary>
/// Text whose font size is its object's scale. "[RRGGBB]" starts a colour and "[-]" ends the last one; any other
/// bracket is printed.
/// </summary>
public partial class Label : Widget
{
    const float LeastForThai = 1.2f, LeastForSquares = 1.12f;

    static readonly TextLayout Scratch = new();

    string _text = "";
    float _size, _letterSize;
    long _drawnIn = -2;
    float _wrap, _fit, _heightLimit, _lineSpacing = 1, _outline;
    int _lineLimit;
    bool _bold;
    TextAlignment _alignment;
    Color _ink = Color.White, _shadow = Color.Clear, _outlineColor = Color.Black;
    Vector2 _shadowOffset = new(0, -0.06f);
    Font? _font;

    public string Text
    {
        get => _text;
        set => Set(ref _text, value ?? "");
    }

    /// <summary>Null for the language's own font, normal or bold.</summary>
    public Font? Font
    {
        get => _font;
        set => Set(ref _font, value);
    }

    public bool Bold
    {
        get => _bold;
        set => Set(ref _bold, value);
    }

    public TextAlignment Alignment
    {
        get => _alignment;
        set => Set(ref _alignment, value);
    }

    /// <summary>The text's own colour. It shows wherever <see cref="Widget.Color"/> is white, as the colours of a picture do.</summary>
    public Color Ink
    {
        get => _ink;
        set => Set(ref _ink, value);
    }

    internal Color PrintColor => Color is { R: 1, G: 1, B: 1 } ? Ink with { A = Ink.A * Color.A } : Color;

    /// <summary>The widest line in the parent's units; 0 wraps nothing.</summary>
    public float Wrap
    {
        get => _wrap;
        set => Set(ref _wrap, value);
    }

    /// <summary>
    /// The width in the parent's units into which the text is printed smaller: on as many lines as its limits allow, and
    /// without a limit on its own. What would be too small to read ends with dots. 0 keeps the size.
    /// </summary>
    public float Fit
    {
        get => _fit;
        set => Set(ref _fit, value);
    }

    /// <summary>The greatest height in the parent's units; 0 is without limit.</summary>
    public float HeightLimit
    {
        get => _heightLimit;
        set => Set(ref _heightLimit, value);
    }

    /// <summary>The most lines that are printed; 0 is without limit.</summary>
    public int LineLimit
    {
        get => _lineLimit;
        set => Set(ref _lineLimit, value);
    }

    /// <summary>The distance of two lines in font sizes.</summary>
    public float LineSpacing
    {
        get => _lineSpacing;
        set => Set(ref _lineSpacing, value);
    }

    /// <summary>
    /// The distance at which they are printed. Thai writes tones above its vowels, and Chinese and Japanese letters fill their
    /// whole square: both would touch the line before.
    /// </summary>
    internal float LineDistance => Math.Max(LineSpacing, LeastDistance(Text));

    static float LeastDistance(ReadOnlySpan<char> text) =>
        text.ContainsAnyInRange('\u0E00', '\u0E7F') ? LeastForThai : text.ContainsAnyInRange('\u3040', '\u9FFF') ? LeastForSquares : 0;

    public Color Shadow
    {
        get => _shadow;
        set => Set(ref _shadow, value);
    }

    public Vector2 ShadowOffset
    {
        get => _shadowOffset;
        set => Set(ref _shadowOffset, value);
    }

    /// <summary>The outline's thickness in font sizes.</summary>
    public float Outline
    {
        get => _outline;
        set => Set(ref _outline, value);
    }

    public Color OutlineColor
    {
        get => _outlineColor;
        set => Set(ref _outlineColor, value);
    }

    /// <summary>The width of the widest line and the number of lines, in font sizes.</summary>
    public override Vector2 RelativeSize => new Vector2(Layout.Width, Layout.Lines) * FontSize;

    internal override Vector2 SizeWithSpacing => RelativeSize + new Vector2(0, Math.Max(Layout.Lines - 1, 0) * (LineDistance - 1) * FontSize);

    /// <summary>The same as if neither a wrap width nor a limit were set.</summary>
    public Vector2 UnwrappedSize
    {
        get
        {
            Scratch.Set(Text, FontInUse, 0, 0);
            return new Vector2(Scratch.Width, Scratch.Lines) * OwnSize;
        }
    }

    public int LineCount => Layout.Lines;

    /// <summary>Whether there is more text than its limits let it print.</summary>
    public bool IsCutOff => Layout.IsCutOff;

    /// <summary>The size at which it is printed, as a factor on the object's scale.</summary>
    internal float FontSize => OwnSize * Shrink;

    /// <summary>The same before it is made to fit.</summary>
    internal virtual float OwnSize => 1;

    internal Font? FontInUse => Font ?? (Bold ? Engine.Font.Bold : Engine.Font.Normal);

    /// <summary>Makes any text, such as a player's name, print as it stands inside markup.</summary>
    public static string Literal(string text)
    {
        const char NoBreak = '\u2060';
        var endsColor = EndsColor(text);
        if (!endsColor && !text.Contains('['))
            return text;
        var literal = new StringBuilder(text.Length + 8);
        if (endsColor)
            literal.Append(NoBreak);
        foreach (var letter in text)
        {
            literal.Append(letter);
            if (letter == '[')
                literal.Append(NoBreak);
        }
        return literal.ToString();
    }

    /// <summary>Whether a bracket before the text would make a colour of it, as in "[" + name + "]".</summary>
    static bool EndsColor(string text)
    {
        var end = text.IndexOf(']');
        var inside = end < 0 ? text : text.AsSpan(0, end);
        return inside is "-" || (inside.Length == 6 && Color.TryParse(inside, out _));
    }

    /// <summary>Guessed from the number of letters, so that a long list need not measure what lies outside its window.</summary>
    internal override Rect Bounds
    {
        get
        {
            const float WidestLetter = 1.5f, Margin = 1;
            var breaks = Text.AsSpan().Count('\n') + 1;
            var length = Text.Length * WidestLetter;
            var room = RoomInFontSizes;
            var width = (room > 0 ? Math.Min(room, length) : length) + Margin;
            var height = (room > 0 ? breaks + length / room * 2 : breaks) * Math.Max(1, LineDistance) + Margin;
            return new Rect(-width * OwnSize, -height * OwnSize, 2 * width * OwnSize, 2 * height * OwnSize);
        }
    }

    internal override void Draw(QuadList quads, in Axes axes, float alpha)
    {
        var size = axes.Y.Length() * FontSize;
        if (size <= 0 || Text.Length == 0)
            return;
        TextPainter.Draw(this, quads, axes, alpha, SizeOfLetters(size));
    }

    /// <summary>Letters are drawn anew when the label keeps its size; while it grows or shrinks they are stretched.</summary>
    float SizeOfLetters(float size)
    {
        const float MostStretch = 1.5f;
        var changes = size != _size && _drawnIn >= Clock.Frame - 1 && size < _letterSize * MostStretch && size * MostStretch > _letterSize;
        _size = size;
        _drawnIn = Clock.Frame;
        if (changes)
            base.MarkChanged();
        else
            _letterSize = GlyphPages.Round(size);
        return _letterSize;
    }

    protected override void MarkChanged()
    {
        base.MarkChanged();
        _layoutRequest.FontVersion = -1;
    }
}
