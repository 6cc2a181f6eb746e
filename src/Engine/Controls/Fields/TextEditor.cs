using System.Globalization;

namespace Tamberlow.Engine;

/// <summary>A line of text with a cursor and a selection. Positions count 16-bit units and never part a letter from its marks.</summary>
public sealed class TextEditor
{
    /// <summary>What was there before something is composed.</summary>
    (string Text, int Cursor, int Anchor)? _written;

    public string Text { get; private set; } = "";

    public int Cursor { get; private set; }

    /// <summary>The selection's other end; without a selection it is the cursor.</summary>
    public int Anchor { get; private set; }

    /// <summary>The longest text in 16-bit units; 0 is without limit.</summary>
    public int Limit { get; set; }

    public int SelectionStart => Math.Min(Cursor, Anchor);
    public int SelectionEnd => Math.Max(Cursor, Anchor);
    public string Selection => Text[SelectionStart..SelectionEnd];

    /// <summary>Whether a part of the text is not written yet.</summary>
    public bool IsComposing => _written is not null;

    public void SetText(string text)
    {
        _written = null;
        Text = Shorten(text, Limit > 0 ? Limit : int.MaxValue);
        Place(Text.Length);
    }

    /// <summary>Writes over the selection, as much of it as there is room for.</summary>
    public void Insert(string text)
    {
        var rest = Text.Length - (SelectionEnd - SelectionStart);
        Replace(SelectionStart, SelectionEnd, Shorten(text, Limit > 0 ? Math.Max(0, Limit - rest) : int.MaxValue));
    }

    /// <summary>Shows a text, selected, in the place of the selection, until the next one takes its place; an empty one brings back what was there.</summary>
    public void Compose(string text)
    {
        if (_written is { } written)
            (Text, Cursor, Anchor) = written;
        _written = text.Length > 0 ? (Text, Cursor, Anchor) : null;
        if (text.Length == 0)
            return;
        var start = SelectionStart;
        Insert(text);
        Anchor = start;
    }

    /// <summary>Removes the selection, or without one the letter before or behind the cursor.</summary>
    public void Delete(bool forward, bool word = false)
    {
        if (Cursor == Anchor)
            Move(forward ? 1 : -1, select: true, word);
        Replace(SelectionStart, SelectionEnd, "");
    }

    public void Move(int direction, bool select, bool word = false)
    {
        if (!select && Cursor != Anchor)
            Place(direction < 0 ? SelectionStart : SelectionEnd);
        else
            Place(direction < 0 ? Before(Cursor, word) : After(Cursor, word), select);
    }

    public void MoveTo(int position, bool select = false)
    {
        var place = 0;
        while (place < Text.Length && place < position)
            place = After(place);
        Place(place, select);
    }

    public void SelectAll()
    {
        Anchor = 0;
        Cursor = Text.Length;
    }

    void Place(int cursor, bool select = false)
    {
        Cursor = cursor;
        if (!select)
            Anchor = cursor;
    }

    void Replace(int start, int end, string text)
    {
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(end));
        Place(start + text.Length);
    }

    /// <summary>The end of the letter, or of the word, that begins at a place.</summary>
    public int After(int place, bool word = false)
    {
        if (place >= Text.Length)
            return Text.Length;
        var next = place + StringInfo.GetNextTextElementLength(Text, place);
        return word && next < Text.Length && !IsWordEnd(next) ? After(next, word) : next;
    }

    /// <summary>The start of the letter, or of the word, that ends at a place.</summary>
    public int Before(int place, bool word = false)
    {
        var previous = 0;
        for (var next = 0; next < place; next = After(next, word))
            previous = next;
        return previous;
    }

    bool IsWordEnd(int place) => char.IsWhiteSpace(Text[place]) && !char.IsWhiteSpace(Text[place - 1]);

    static string Shorten(string text, int length)
    {
        if (text.Length <= length)
            return text;
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= length)
            end = next;
        return text[..end];
    }
}
