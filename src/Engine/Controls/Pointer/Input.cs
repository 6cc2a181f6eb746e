using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// What the player does. The window, or a test, reports it here as it comes; it takes effect when the next frame begins.
/// Positions are screen points: pixels from the lower left corner.
/// </summary>
public static class Input
{
    /// <summary>The pointer of the mouse, or the first finger; others count from 1.</summary>
    public const int Mouse = 0;

    enum Kind { Down, Move, Up, Leave, Wheel, SideWheel, Key, Text, Composition }

    readonly record struct Report(Kind Kind, int Id = 0, Vector2 At = default, float Amount = 0,
        Key Key = Key.None, KeyModifiers Modifiers = KeyModifiers.None, string Text = "");

    static readonly Queue<Report> Reports = [];
    static readonly List<Touch> TouchList = [];

    static bool _isMouseAway;

    /// <summary>Fingers and the pressed mouse button, in the order in which they came down.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    /// <summary>Where the first touch is, (0, 0) without one.</summary>
    public static Vector2 Position => TouchList.Count > 0 ? TouchList[0].Position : default;

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 MousePosition { get; private set; } = new(-1, -1);

    /// <summary>What the player points at: where the first touch is, else the mouse.</summary>
    public static Vector2 Pointer => TouchList.Count > 0 ? Position : MousePosition;

    /// <summary>When the player last did anything, on the clock of <see cref="Clock.RealNow"/>.</summary>
    internal static double LastUsed { get; private set; }

    /// <summary>The object that the mouse is on.</summary>
    public static SceneObject? Hovered => Pointing.Hovered.OrNull();

    /// <summary>Whether the back key, which is Escape, went down in this frame.</summary>
    public static bool BackPressed { get; private set; }

    /// <summary>Whether Enter or the space bar went down in this frame, and not for a field.</summary>
    public static bool ConfirmPressed { get; private set; }

    /// <summary>Whether it was Enter, which is less easily hit by accident.</summary>
    public static bool EnterPressed { get; private set; }

    /// <summary>This frame's zoom by wheel, trackpad or keys over anything that does not scroll; null without one.</summary>
    public static Pinch? Pinch { get; private set; }

    public static void Press(Vector2 at, int id = Mouse) => Reports.Enqueue(new(Kind.Down, id, at));

    public static void Move(Vector2 at, int id = Mouse) => Reports.Enqueue(new(Kind.Move, id, at));

    public static void Release(Vector2 at, int id = Mouse) => Reports.Enqueue(new(Kind.Up, id, at));

    /// <summary>The mouse, or a finger, has gone elsewhere without letting go: what it held is not clicked.</summary>
    public static void Leave(int id = Mouse) => Reports.Enqueue(new(Kind.Leave, id));

    /// <summary>Turns of the wheel at a point; above 0 is away from the player: up, or nearer. A sideways one moves lists only.</summary>
    public static void Wheel(float steps, Vector2 at, bool isSideways = false) =>
        Reports.Enqueue(new(isSideways ? Kind.SideWheel : Kind.Wheel, At: at, Amount: steps));

    public static void PressKey(Key key, KeyModifiers modifiers = KeyModifiers.None) => Reports.Enqueue(new(Kind.Key, Key: key, Modifiers: modifiers));

    /// <summary>Characters as the keyboard or the system's input method committed them.</summary>
    public static void Type(string text) => Reports.Enqueue(new(Kind.Text, Text: text));

    /// <summary>What the input method shows before it commits it: a word in a script of many characters begins as its sounds.</summary>
    public static void Compose(string text) => Reports.Enqueue(new(Kind.Composition, Text: text));

    /// <summary>Takes up what was reported since the last frame.</summary>
    internal static void BeginFrame()
    {
        TouchList.RemoveAll(static touch => touch.HasEnded);
        BackPressed = ConfirmPressed = EnterPressed = false;
        Pinch = null;
        while (Reports.TryPeek(out var report) && !MustWait(report))
        {
            Reports.Dequeue();
            try
            {
                Apply(report);
            }
            catch (Exception error)
            {
                Log.Fault($"What the player did was not carried out ({report.Kind}): {error}");
            }
        }
        Pointing.Hover(_isMouseAway ? null : MousePosition);
    }

    /// <summary>Forgets what is held, as when the window loses the pointer or a test starts anew.</summary>
    internal static void Reset()
    {
        Reports.Clear();
        TouchList.Clear();
        Pointing.Reset();
        BackPressed = false;
        ConfirmPressed = false;
        EnterPressed = false;
        Pinch = null;
        MousePosition = new(-1, -1);
        _isMouseAway = false;
    }

    /// <summary>A second press within one frame would hide the end of the first: it belongs to the next frame.</summary>
    static bool MustWait(Report report) =>
        report.Kind == Kind.Down && TouchList.Exists(touch => touch.Id == report.Id && touch.HasEnded);

    static void Apply(Report report)
    {
        if (report.Kind is Kind.Down or Kind.Move or Kind.Up && report.Id == Mouse)
        {
            MousePosition = report.At;
            _isMouseAway = false;
        }
        var touch = TouchList.FindIndex(held => held.Id == report.Id && !held.HasEnded);
        if (report.Kind is not (Kind.Up or Kind.Leave) || touch >= 0) // a click in another window ends here too
            LastUsed = Clock.RealNow;
        switch (report.Kind)
        {
            case Kind.Down when touch < 0:
                TouchList.Add(new Touch(report.Id, report.At));
                Pointing.Press(report.Id, report.At);
                break;
            case Kind.Move when touch >= 0:
                TouchList[touch] = new Touch(report.Id, report.At);
                Pointing.Move(report.Id, report.At);
                break;
            case Kind.Up when touch >= 0:
                TouchList[touch] = new Touch(report.Id, report.At, HasEnded: true);
                Pointing.Release(report.Id, report.At);
                break;
            case Kind.Leave:
                _isMouseAway |= report.Id == Mouse;
                if (touch >= 0)
                    TouchList.RemoveAt(touch);
                Pointing.Release(report.Id, null);
                break;
            case Kind.Wheel or Kind.SideWheel:
                Turn(report.Amount, report.At, zooms: report.Kind == Kind.Wheel);
                break;
            case Kind.Key:
                PressedKey(report.Key, report.Modifiers);
                break;
            case Kind.Text:
                InputField.Focused?.Type(report.Text);
                break;
            case Kind.Composition:
                InputField.Focused?.Compose(report.Text);
                break;
        }
    }

    static void PressedKey(Key key, KeyModifiers modifiers)
    {
        if (InputField.Focused is { } field && (key != Key.Escape || field.KeepsEscape))
            field.Press(key, modifiers);
        else if (key == Key.Escape)
            BackPressed = true;
        else if (key is Key.Enter or Key.Space)
        {
            ConfirmPressed = true;
            EnterPressed |= key == Key.Enter;
        }
        else if (key is Key.Plus or Key.Minus)
            Turn(key == Key.Plus ? 1 : -1, MousePosition);
    }

    static void Turn(float steps, Vector2 at, bool zooms = true)
    {
        var hit = Camera.Main?.Pick(at);
        if (ScrollView.At(at, hit) is { } view)
            view.Wheel(steps);
        else if (zooms)
            Pinch = new Pinch((Pinch?.Amount ?? 0) + steps, at, hit?.Object);
    }
}
