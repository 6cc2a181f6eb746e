using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>What is seen of a field: as much of its text as there is room for, the cursor, and marks on what is selected.</summary>
sealed class FieldView(InputField owner, TextEditor editor)
{
    const float BlinkSeconds = 0.5f;

    /// <summary>Free room beside the text, in font sizes.</summary>
    const float Margin = 0.4f;

    /// <summary>Another line is farther away than anything on this one.</summary>
    const float FarAway = 10_000;

    static readonly Color PlaceholderColor = new(0.5f, 0.5f, 0.5f);

    readonly List<SceneObject> _marks = [];
    Color? _textColor;
    double _caretSince;

    /// <summary>The letters that are shown.</summary>
    int _first, _end;

    Label Label => owner.Display!;

    /// <summary>Brings it up to date.</summary>
    public void Refresh()
    {
        if (owner.Display is null)
            return;
        _textColor ??= Label.Color;
        var isEmpty = editor.Text.Length == 0;
        Label.Text = isEmpty ? owner.Placeholder : Label.Literal(VisibleText());
        Label.Color = isEmpty ? PlaceholderColor : _textColor.Value;
        owner.Caret?.Object.SetActive(owner.IsFocused);
        if (owner.IsFocused && owner.Caret is not null)
            Cover(owner.Caret.Object, editor.Cursor, editor.Cursor);
        if (owner.Highlight is not null)
            MarkSelection(owner.Highlight.Object);
    }

    /// <summary>The cursor is seen at once wherever it goes.</summary>
    public void ShowCaret() => _caretSince = Clock.RealNow;

    public void Blink()
    {
        if (owner.IsFocused && owner.Caret is not null)
            owner.Caret.Alpha = (int)((Clock.RealNow - _caretSince) / BlinkSeconds) % 2 == 0 ? 1 : 0;
    }

    void MarkSelection(SceneObject highlight)
    {
        if (_marks.Count == 0)
            _marks.Add(highlight);
        var used = 0;
        var end = owner.IsFocused ? Math.Min(editor.SelectionEnd, _end) : 0;
        for (var from = Math.Max(editor.SelectionStart, _first); from < end; used++)
        {
            var start = from;
            var line = LineOf(from);
            while (from < end && LineOf(from) == line)
                from++;
            if (used == _marks.Count)
                _marks.Add(highlight.Copy(highlight.Parent));
            Cover(_marks[used], start, from);
        }
        for (var i = 0; i < _marks.Count; i++)
            _marks[i].SetActive(i < used);
    }

    /// <summary>As much of a single line as there is room for, with the cursor in it.</summary>
    string VisibleText()
    {
        var text = editor.Text;
        var room = owner.IsMultiline ? 0 : Room;
        if (room <= 0)
        {
            _first = 0;
            _end = text.Length;
            return text;
        }
        _first = owner.IsFocused ? Math.Min(_first, editor.Cursor) : 0;
        while (_first < editor.Cursor && owner.IsFocused && WidthOf(_first, editor.Cursor) > room)
            _first = editor.After(_first);
        while (_first > 0 && WidthOf(editor.Before(_first), text.Length) <= room) // the end was taken back
            _first = editor.Before(_first);
        _end = _first;
        while (_end < text.Length && WidthOf(_first, editor.After(_end)) <= room)
            _end = editor.After(_end);
        return text[_first.._end];
    }

    /// <summary>The room for the text in font sizes; 0 when nothing tells it.</summary>
    float Room => Label.Wrap > 0 ? Label.Wrap / Label.Object.Scale.X
        : owner.Object.Get<BoxCollider>() is { } collider ? collider.Size.X * owner.Object.Scale.X / Label.Object.Scale.X - 2 * Margin
        : 0;

    float WidthOf(int start, int end) => Label.WidthOf(Label.Literal(editor.Text[start..end].TrimEnd('\n')));

    int LineOf(int position) => Label.LineAfter(TextBefore(position));

    /// <summary>The place of the cursor before a letter, in the label's own space.</summary>
    Vector2 PlaceOf(int position) => Label.CursorAfter(TextBefore(position));

    string TextBefore(int position) => Label.Literal(editor.Text[Math.Min(_first, position)..position]);

    /// <summary>The position nearest to a point in the label's own space, on the nearest line.</summary>
    public int PositionAt(Vector2 point)
    {
        var nearest = 0;
        var least = float.MaxValue;
        for (var position = _first; position <= editor.Text.Length; position++)
        {
            var way = Vector2.Abs(PlaceOf(position) - point);
            var distance = MathF.Round(way.Y / Label.LineDistance) * FarAway + way.X;
            if (distance < least)
            {
                nearest = position;
                least = distance;
            }
        }
        return nearest;
    }

    /// <summary>The position nearest to a place, told from the cursor in line distances.</summary>
    public int PositionBeside(Vector2 way) => PositionAt(PlaceOf(editor.Cursor) + way * Label.LineDistance);

    /// <summary>Puts a sprite over the letters between two positions of a line; between equal ones it keeps its width.</summary>
    void Cover(SceneObject sprite, int start, int end)
    {
        var label = Label.Object;
        var width = WidthOf(start, end);
        var place = sprite.Parent!.ToLocal(label.ToWorld(new Vector3(PlaceOf(start) + new Vector2(width / 2, 0), 0)));
        sprite.Position = sprite.Position with { X = place.X, Y = place.Y };
        if (start != end)
            sprite.Scale = new Vector3(width * label.Scale.X, label.Scale.Y, 1);
    }
}
