using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A line that the player writes into after a click on its collider.</summary>
public class InputField : Control
{
    const float BlinkSeconds = 0.5f;

    /// <summary>Prints the text; by default the first label on the object or below.</summary>
    public Label? Display;

    /// <summary>Stands in the field while it is empty.</summary>
    public string Placeholder = "";

    public Color PlaceholderColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>A thin upright sprite that marks the cursor, and one that lies behind selected text.</summary>
    public Sprite? Caret, Highlight;

    /// <summary>Whether Enter starts a new line instead of submitting.</summary>
    public bool IsMultiline;

    /// <summary>Told the text when the player ends it with Enter.</summary>
    public Action<string>? Submitted;

    public Action<string>? Changed;

    public Action<bool>? FocusChanged;

    readonly TextEditor _editor = new();
    Color? _textColor;
    double _shownSince;

    /// <summary>The field that gets what the player types.</summary>
    public static InputField? Focused { get; private set; }

    public bool IsFocused => Focused == this;

    /// <summary>The longest text in 16-bit units; 0 is without limit.</summary>
    public int CharacterLimit
    {
        get => _editor.Limit;
        set => _editor.Limit = value;
    }

    public string Text
    {
        get => _editor.Text;
        set
        {
            if (_editor.Text != value)
                Edit(() => _editor.SetText(value ?? ""));
        }
    }

    public string Selection => _editor.Selection;

    protected override void OnCreated()
    {
        Display ??= Object.GetBelow<Label>(includeInactive: true);
        Refresh();
    }

    protected override void OnHidden() => Unfocus();

    protected override void OnEnabledChanged()
    {
        if (!Enabled)
            Unfocus();
    }

    public void Focus()
    {
        if (IsFocused || !Enabled)
            return;
        Focused?.Unfocus();
        Focused = this;
        _editor.SelectAll();
        Refresh();
        FocusChanged?.Invoke(true);
    }

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        Focused = null;
        Refresh();
        FocusChanged?.Invoke(false);
    }

    protected internal override void OnPress(bool down)
    {
        if (!down)
            return;
        if (IsFocused)
            Select(extend: false);
        else
            Focus();
    }

    protected internal override bool TakesDrags => IsFocused;

    protected internal override void OnDrag(Vector2 way) => Select(extend: true);

    /// <summary>Takes characters as if the player had typed them.</summary>
    public void Type(string text)
    {
        var clean = string.Concat(text.ReplaceLineEndings("\n").Where(letter => !char.IsControl(letter) || (letter == '\n' && IsMultiline)));
        if (clean.Length > 0)
            Edit(() => _editor.Insert(clean));
    }

    /// <summary>Takes a key as if the player had pressed it.</summary>
    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        var select = modifiers.HasFlag(KeyModifiers.Shift);
        var control = modifiers.HasFlag(KeyModifiers.Control);
        var word = control || modifiers.HasFlag(KeyModifiers.Alt);
        switch (key)
        {
            case Key.Escape:
                Unfocus();
                break;
            case Key.Enter when IsMultiline && !control:
                Type("\n");
                break;
            case Key.Enter:
                Submit();
                break;
            case Key.Backspace or Key.Delete:
                Edit(() => _editor.Delete(key == Key.Delete, word));
                break;
            case Key.Left or Key.Right:
                Edit(() => _editor.Move(key == Key.Left ? -1 : 1, select, word));
                break;
            case Key.Home or Key.End:
                Edit(() => _editor.MoveTo(key == Key.Home ? 0 : Text.Length, select));
                break;
            case Key.A when control:
                Edit(_editor.SelectAll);
                break;
            case Key.C or Key.X when control:
                Copy(cut: key == Key.X);
                break;
            case Key.V when control:
                Type(Clipboard.Text);
                break;
        }
    }

    public void Submit()
    {
        Unfocus();
        Submitted?.Invoke(Text);
    }

    void Copy(bool cut)
    {
        if (Selection.Length == 0)
            return;
        Clipboard.Text = Selection;
        if (cut)
            Edit(() => _editor.Delete(forward: true));
    }

    void Edit(Action change)
    {
        var before = Text;
        change();
        _shownSince = Clock.RealNow;
        Refresh();
        if (Text != before)
            Changed?.Invoke(Text);
    }

    void Select(bool extend)
    {
        if (Display is null || Camera.Main is not { } camera)
            return;
        var x = Display.Object.ToLocal(camera.ToWorld(Pointing.At(Object))).X;
        var place = 0;
        while (place < Text.Length && (XOf(place) + XOf(place + 1)) / 2 < x)
            place++;
        Edit(() => _editor.MoveTo(place, extend));
    }

    void Refresh()
    {
        if (Display is null)
            return;
        _textColor ??= Display.Color;
        var isEmpty = Text.Length == 0 && !IsFocused;
        Display.Text = isEmpty ? Placeholder : Label.Literal(Text);
        Display.Color = isEmpty ? PlaceholderColor : _textColor.Value;
        Highlight?.Object.SetActive(IsFocused && Selection.Length > 0);
        Caret?.Object.SetActive(IsFocused);
        if (!IsFocused)
            return;
        if (Caret is not null)
            Put(Caret.Object, XOf(_editor.Cursor), Caret.Object.Scale.X);
        if (Highlight is not null && Selection.Length > 0)
            Cover(Highlight.Object, XOf(_editor.SelectionStart), XOf(_editor.SelectionEnd));
    }

    protected internal override void OnFrame()
    {
        if (IsFocused && Caret is not null)
            Caret.Alpha = (int)((Clock.RealNow - _shownSince) / BlinkSeconds) % 2 == 0 ? 1 : 0;
    }

    /// <summary>The left edge of a letter in the label's own space.</summary>
    float XOf(int position)
    {
        var width = Display!.RelativeSize.X;
        var left = -width * (int)Display.Pivot % 3 / 2f;
        return left + width * Math.Min(position, Text.Length) / Math.Max(1, Text.Length);
    }

    void Cover(SceneObject sprite, float from, float to)
    {
        var scale = Display!.Object.Scale.X;
        Put(sprite, (from + to) / 2, (to - from) * scale);
    }

    void Put(SceneObject sprite, float x, float width)
    {
        var place = sprite.Parent!.ToLocal(Display!.Object.ToWorld(new Vector3(x, 0, 0)));
        sprite.Position = sprite.Position with { X = place.X };
        sprite.Scale = sprite.Scale with { X = width };
    }
}
