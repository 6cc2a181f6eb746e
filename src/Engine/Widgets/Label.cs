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
public class Label : Widget
{
    string _text = "";
    float _wrap, _heightLimit, _lineSpacing = 1, _outline;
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

    /// <summary>The widest line in the parent's units; 0 wraps nothing.</summary>
    public float Wrap
    {
        get => _wrap;
        set => Set(ref _wrap, value);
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

    /// <summary>Makes any text, such as a player's name, print as it stands inside markup.</summary>
    public static string Literal(string text)
    {
        if (!text.Contains('['))
            return text;
        var literal = new StringBuilder(text.Length + 8);
        foreach (var letter in text)
            literal.Append(letter).Append(letter == '[' ? "\u200B" : "");
        return literal.ToString();
    }
}
