using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Explains in a few words what the player holds down.</summary>
public sealed class SimpleDescPopup : TooltipPopup<SimpleDescPopup>
{
    const float Gap = 50, Padding = 1.5f, TitleGap = 5, SecondsToRead = 2.5f, SecondsForALetter = 0.06f;

    /// <summary>The widest line before the text wraps.</summary>
    public int MaxWidth = 800;
    public Label _title = null!, _desc = null!;
    public Sprite _bg = null!;

    ColorTemplate? _defaultColor;
    double _pressedAt;

    /// <summary>A text and how it is aligned.</summary>
    public sealed class Content(string text, Pivot alignment)
    {
        public Content() : this("", Pivot.Center) { }

        public string _text = text;
        public Pivot _pivot = alignment;
    }

    /// <summary>
    /// Shows a text while an object is pressed and for a moment longer; after a mere click, until it can be read. A mouse that only
    /// rested there could have stayed.
    /// </summary>
    public static void Press(SceneObject go, bool pressed, string? text, ColorTemplate? color = null)
    {
        if (Instance is not { } tooltip)
            return;
        if (!pressed)
        {
            var unread = Input.Touches.Count > 0 ? tooltip._pressedAt + TimeToRead(tooltip._desc.Text) - Clock.Now : 0;
            tooltip.Close((float)Math.Max(0.5, unread));
        }
        else if (!string.IsNullOrEmpty(text))
        {
            tooltip._pressedAt = Clock.Now;
            tooltip.Open(text, go, color);
        }
    }

    /// <summary>Answers a click with a text, and leaves time to read it.</summary>
    public static void Tell(SceneObject go, string text)
    {
        Instance?.Open(text, go);
        Instance?.Close(TimeToRead(text));
    }

    public void Open(string desc, SceneObject? go, ColorTemplate? color = null)
    {
        Remember(go);
        _desc.colorConfig = color;
        Open(desc);
    }

    public void Open(SceneObject go, Content body, Content? title)
    {
        _pressedAt = Clock.Now;
        Remember(go);
        Open(body, title);
    }

    public void Open(string desc)
    {
        Appear();
        if (_desc.Text != desc)
        {
            _title.Text = "";
            var size = Measure(_desc, desc);
            _desc.Object.Position = default;
            _bg.Object.Scale = new Vector3(size + new Vector2(1 + Padding) * FontSize(_desc), 1);
        }
        AdjustPosition();
    }

    public void Open(Content body, Content? title)
    {
        Appear();
        if (_desc.Text != body._text || _title.Text != (title?._text ?? ""))
            LayOut(body, title);
        AdjustPosition();
    }

    /// <summary>Stands beside the finger, on the side towards the middle of the screen.</summary>
    public void AdjustPosition()
    {
        var size = _bg.Object.Scale;
        PlaceBesideTouch(new Vector2(size.X / 2 + Gap, size.Y / 2 + Gap));
    }

    protected override void OnCreated()
    {
        _defaultColor = _desc.colorConfig;
        base.OnCreated();
    }

    protected override void OnClosed() => _desc.colorConfig = _defaultColor;

    protected override void CloseOther() => ItemInfoDescPopup.Instance?.Close(0.5f);

    void LayOut(Content body, Content? title)
    {
        var text = Measure(_desc, body._text);
        var head = title is null ? default : Measure(_title, title._text);
        var font = FontSize(_desc);
        var headFont = title is null ? default : FontSize(_title);
        var textHeight = text.Y + font.Y;
        _title.Text = title?._text ?? "";
        var width = Math.Max(text.X + (1 + Padding) * font.X, head.X + (1 + Padding) * headFont.X);
        _bg.Object.Scale = new Vector3(width, textHeight + Padding * font.Y + head.Y, 1);

        var inner = MathF.Ceiling(Math.Max(text.X, head.X));
        Place(_desc, body._pivot, inner, title is null ? 0 : -(head.Y + headFont.Y) / 2 + TitleGap);
        if (title is not null)
            Place(_title, title._pivot, inner, (textHeight - headFont.Y) / 2 + TitleGap);
    }

    /// <summary>Puts a text at its side of the tooltip.</summary>
    static void Place(Label label, Pivot pivot, float width, float y)
    {
        label.Wrap = width;
        label.Pivot = (Pivot)((int)Pivot.Left + (int)pivot % 3);
        label.Object.Position = new Vector3((pivot.Share() - 0.5f) * width, y, 0);
    }

    /// <summary>Sets a text, centred and as wide as allowed, and returns its printed size.</summary>
    Vector2 Measure(Label label, string text)
    {
        label.Wrap = MaxWidth;
        label.Pivot = Pivot.Center;
        label.Text = text;
        return new Vector2(label.Width(), label.Height());
    }

    static float TimeToRead(string text) => Math.Max(SecondsToRead, text.Length * SecondsForALetter);

    static Vector2 FontSize(Label label) => new(label.Object.Scale.X, label.Object.Scale.Y);
}
