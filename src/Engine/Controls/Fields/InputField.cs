using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A line that the player writes into after a click on its collider.</summary>
public class InputField : Control
{
    /// <summary>In line distances; none comes near.</summary>
    const float LongestLine = 1000;

    /// <summary>Prints the text; by default the first label on the object or below.</summary>
    public Label? Display;

    /// <summary>Stands in the field while it is empty, also behind the cursor: that is when a hint is needed.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            if (IsCreated)
                _view.Refresh();
        }
    } = "";

    /// <summary>A thin upright sprite that marks the cursor, and one that lies behind selected text, copied for each further line.</summary>
    public Sprite? Caret, Highlight;

    /// <summary>Whether Enter starts a new line instead of submitting.</summary>
    public bool IsMultiline;

    /// <summary>A text of several lines that is one paragraph: Enter ends it.</summary>
    public bool IsParagraph;

    /// <summary>Told the text when the player ends it with Enter.</summary>
    public Action<string>? Submitted;

    public Action<string>? Changed;

    public Action<bool>? FocusChanged;

    readonly TextEditor _editor = new();
    readonly FieldView _view;
    bool _wasPressed;

    public InputField() => _view = new(this, _editor);

    /// <summary>The field that gets what the player types.</summary>
    public static InputField? Focused { get; private set; }

    public bool IsFocused => Focused == this;

    /// <summary>Whether Escape belongs to it: the player has pressed it, or written. One that opened with its window lets that close.</summary>
    internal bool KeepsEscape => _wasPressed || Text.Length > 0;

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

    internal bool IsComposing => _editor.IsComposing;

    protected override void OnCreated()
    {
        Display ??= Object.GetBelow<Label>(includeInactive: true);
        _view.Refresh();
    }

    protected internal override void OnFrame() => _view.Blink();

    protected override void OnHidden() => Unfocus();

    protected override void OnEnabledChanged()
    {
        if (!Enabled)
            Unfocus();
    }

    public void Focus()
    {
        if (IsFocused || !Enabled || !Object.ActiveInHierarchy)
            return;
        Focused?.Unfocus();
        Focused = this;
        _editor.SelectAll();
        _view.Refresh();
        FocusChanged?.Invoke(true);
    }

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        if (IsComposing)
            Type(Selection); // whoever clicks a button has not confirmed his last word, but sees it written
        Focused = null;
        _wasPressed = false;
        _view.Refresh();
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
        _wasPressed = IsFocused;
    }

    protected internal override bool TakesDrags => IsFocused;

    protected internal override void OnDrag(Vector2 way) => Select(extend: true);

    /// <summary>Shows what the system's input method is about to write; nothing when it has written or given up.</summary>
    internal void Compose(string text)
    {
        _editor.Compose(text);
        _view.Refresh();
    }

    /// <summary>Takes characters as if the player had typed them.</summary>
    public void Type(string text)
    {
        _editor.Compose("");
        var clean = string.Concat(text.ReplaceLineEndings("\n").Where(letter => !char.IsControl(letter) || (letter == '\n' && IsMultiline && !IsParagraph)));
        if (clean.Length > 0)
            Edit(() => _editor.Insert(clean));
    }

    /// <summary>Takes a key as if the player had pressed it.</summary>
    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        if (IsComposing)
            return; // the key is for the input method
        var select = modifiers.HasFlag(KeyModifiers.Shift);
        var control = modifiers.HasFlag(KeyModifiers.Control);
        var word = control || modifiers.HasFlag(KeyModifiers.Alt);
        switch (key)
        {
            case Key.Escape:
                Unfocus();
                break;
            case Key.Tab:
                FocusNext(select ? -1 : 1);
                break;
            case Key.Enter when IsMultiline && !IsParagraph && !control:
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
            case Key.Up or Key.Down when IsMultiline:
                MoveOnSheet(new(0, key == Key.Up ? 1 : -1), select);
                break;
            case Key.Home or Key.End when IsMultiline && !control:
                MoveOnSheet(new(key == Key.Home ? -LongestLine : LongestLine, 0), select);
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

    /// <summary>Gives the focus to the next field, in the order of the tree, that the player could press as well.</summary>
    void FocusNext(int step)
    {
        var top = Object;
        while (top.Parent is not null)
            top = top.Parent;
        var fields = top.GetAllBelow<InputField>().FindAll(field => field == this || field.CanBePressed);
        fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count].Focus();
    }

    bool CanBePressed => Enabled && Object.Get<BoxCollider>() is { } collider && Camera.Main is { } camera
        && camera.Pick(camera.ToScreen(Object.ToWorld(collider.Center))) == collider;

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
        _view.ShowCaret();
        _view.Refresh();
        if (Text != before)
            Changed?.Invoke(Text);
    }

    /// <summary>Puts the cursor where the pointer is, unless it marks what is being composed.</summary>
    void Select(bool extend)
    {
        if (Display is null || Camera.Main is not { } camera || IsComposing)
            return;
        var point = Display.Object.ToLocal(camera.ToWorld(Pointing.At(Object)));
        var place = _view.PositionAt(new Vector2(point.X, point.Y));
        Edit(() => _editor.MoveTo(place, extend));
    }

    /// <summary>Moves the cursor to the letter that is nearest to a place, told from here in line distances.</summary>
    void MoveOnSheet(Vector2 way, bool select)
    {
        if (Display is null)
            return;
        var place = _view.PositionBeside(way);
        Edit(() => _editor.MoveTo(place, select));
    }
}
