using System.Numerics;

namespace Tamberlow.Engine;

public partial class Label
{
    /// <summary>The smallest size to which a text is brought to fit, and the steps that lead there.</summary>
    const float SmallestShrink = 0.6f, ShrinkStep = 0.96f;

    TextLayout? _layout;
    (int FontVersion, Font? FontInUse, float Room, int MostLines, bool IsCentred) _layoutRequest;
    float _shrink = 1;

    internal TextLayout Layout
    {
        get
        {
            var request = (Engine.Font.Version, FontInUse, Room: RoomInFontSizes, MostLines: MostLinesAt(1), IsCentred);
            if (_layout is not null && request == _layoutRequest)
                return _layout;
            _layoutRequest = request;
            _layout ??= new TextLayout();
            _shrink = 1;
            if (Fit > 0)
                PrintToFit(_layout);
            else
                _layout.Set(Text, request.FontInUse, request.Room, request.MostLines, request.IsCentred);
            return _layout;
        }
    }

    /// <summary>How much smaller than its object says the text is printed.</summary>
    float Shrink => Fit > 0 && Layout is not null ? _shrink : 1;

    bool IsCentred => Alignment == TextAlignment.Center || (Alignment == TextAlignment.Pivot && (int)Pivot % 3 == 1);

    /// <summary>The widest line before the text is printed smaller.</summary>
    float RoomInFontSizes => Math.Max(Fit, Wrap) > 0 && Object.Scale.X != 0 ? (Fit > 0 ? Fit : Wrap) / MathF.Abs(Object.Scale.X * OwnSize) : 0;

    int MostLinesAt(float shrink)
    {
        var size = MathF.Abs(Object.Scale.Y * OwnSize * shrink);
        if (HeightLimit <= 0 || size == 0)
            return LineLimit;
        var fitting = Math.Max(1, 1 + (int)((HeightLimit / size - 1) / LineDistance + 0.001f));
        return LineLimit > 0 ? Math.Min(LineLimit, fitting) : fitting;
    }

    /// <summary>Looks for the largest size at which the text has room without a word being cut.</summary>
    void PrintToFit(TextLayout layout)
    {
        var font = FontInUse;
        var room = RoomInFontSizes;
        layout.Set(Text, font, 0, 0);
        var ownLines = layout.Lines;
        if (layout.Width <= room && ownLines <= MostLines(1))
            return;
        _shrink = Math.Min(1, room * Math.Max(1, MostLines(SmallestShrink) - ownLines + 1) / layout.Width);
        for (; _shrink >= SmallestShrink; _shrink *= ShrinkStep)
        {
            layout.Set(Text, font, room / _shrink, 0, IsCentred);
            if (layout.Lines <= MostLines(_shrink) && !layout.CutsWords)
                return;
        }
        _shrink = SmallestShrink;
        layout.Set(Text, font, room / _shrink, MostLines(_shrink), IsCentred);

        int MostLines(float shrink) => MostLinesAt(shrink) is > 0 and var most ? most : ownLines;
    }

    /// <summary>
    /// Where the cursor stands behind a text without markup that the label begins with, from its object in units of its
    /// scale.
    /// </summary>
    internal Vector2 CursorAfter(string start)
    {
        var line = LineAfter(start);
        var column = (int)Pivot % 3;
        var row = (int)Pivot / 3;
        var (width, first) = line < Layout.Lines ? (Layout.WidthOfLine(line), Layout.StartOfLine(line)) : default;
        var aligned = Alignment == TextAlignment.Pivot ? column : (int)Alignment - 1;
        var left = -Layout.Width * column / 2 + (Layout.Width - width) * aligned / 2;
        var top = (1 + (Math.Max(Layout.Lines, 1) - 1) * LineDistance) * row / 2;
        return new Vector2(left + WidthOf(start[first..]), top - 0.5f - line * LineDistance) * FontSize;
    }

    /// <summary>The line on which the letter behind such a text stands.</summary>
    internal int LineAfter(string start)
    {
        var line = Math.Max(0, Layout.Lines - 1);
        while (line > 0 && Layout.StartOfLine(line) > start.Length)
            line--;
        return line;
    }

    /// <summary>The length of a text on a line of its own, in font sizes; blanks at its end count too.</summary>
    internal float WidthOf(string text)
    {
        const string Mark = "|";
        Scratch.Set(Mark, FontInUse, 0, 0);
        var mark = Scratch.Width;
        Scratch.Set(text + Mark, FontInUse, 0, 0);
        return Scratch.Width - mark;
    }
}
