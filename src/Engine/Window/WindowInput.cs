using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>Passes on what the window hears.</summary>
static class WindowInput
{
    static readonly (KeyboardKey Pressed, Key Meaning)[] Keys =
    [
        (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Space, Key.Space),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.A, Key.A),
        (KeyboardKey.C, Key.C),
        (KeyboardKey.V, Key.V),
        (KeyboardKey.X, Key.X),
        (KeyboardKey.KpAdd, Key.Plus),
        (KeyboardKey.Equal, Key.Plus),
        (KeyboardKey.KpSubtract, Key.Minus),
        (KeyboardKey.Minus, Key.Minus),
    ];

    static readonly KeyboardKey[] Modifiers = [.. Enum.GetValues<KeyboardKey>().Where(key => Strokes.MeaningOf(key) != KeyModifiers.None)];

    /// <summary>What was written and is not reported yet.</summary>
    static readonly Queue<int> Letters = [];

    static Vector2 _mouse = new(-1, -1);

    public static void Report()
    {
        ReportMouse();
        ReportKeys();
        while (TypeLetter())
        {
        }
    }

    static void ReportMouse()
    {
        var at = ToScreen(Raylib.GetMousePosition());
        while (QuickClicks.TryTake(out var stroke))
            ReportButton(stroke.IsPress, at - stroke.Way);
        if (!QuickClicks.IsOpen && Raylib.IsMouseButtonPressed(MouseButton.Left))
            ReportButton(isPress: true, at);
        if (!QuickClicks.IsOpen && Raylib.IsMouseButtonReleased(MouseButton.Left))
            ReportButton(isPress: false, at);
        if (Taps.Take() && !Raylib.IsMouseButtonDown(MouseButton.Left) && !Raylib.IsMouseButtonReleased(MouseButton.Left))
        {
            Input.Press(at);
            Input.Release(at);
        }
        if (at != _mouse)
            Input.Move(_mouse = at);
        var steps = QuickClicks.IsOpen ? QuickClicks.TakeTurns() : Raylib.GetMouseWheelMove();
        if (steps != 0 && Raylib.IsCursorOnScreen())
            Input.Wheel(steps, at);
    }

    static void ReportButton(bool isPress, Vector2 at)
    {
        if (!isPress)
            Input.Release(at);
        else if (Raylib.IsCursorOnScreen())
            Input.Press(at);
    }

    /// <summary>The window counts its own units from the upper left corner, the game pixels from the lower left one.</summary>
    static Vector2 ToScreen(Vector2 at) => new(
        at.X * Screen.Width / Math.Max(1, Raylib.GetScreenWidth()),
        Screen.Height - at.Y * Screen.Height / Math.Max(1, Raylib.GetScreenHeight()));

    static void ReportKeys()
    {
        while (Raylib.GetCharPressed() is > 0 and var letter)
            Letters.Enqueue(letter);
        KeyboardKey[] keys = [.. TakeKeys()];
        foreach (var (key, modifiers) in keys.Length == 0 ? [] : Strokes.Read(keys, Letters, FindHeld(wasBefore: true)))
        {
            ReportKey(key, modifiers);
            if (IsWriting(key) && !modifiers.HasFlag(KeyModifiers.Control))
                TypeLetter();
        }
        foreach (var (pressed, meaning) in Keys)
            if (Raylib.IsKeyPressedRepeat(pressed) && (meaning is not (Key.Enter or Key.Space) || InputField.Focused is not null))
                Input.PressKey(meaning, FindHeld(wasBefore: false));
    }

    static IEnumerable<KeyboardKey> TakeKeys()
    {
        while (Raylib.GetKeyPressed() is > 0 and var key)
            yield return (KeyboardKey)key;
    }

    /// <param name="wasBefore">what was down when the last frame ended, not what is down now</param>
    static KeyModifiers FindHeld(bool wasBefore) => Modifiers
        .Where(key => wasBefore ? Raylib.IsKeyReleased(key) || (Raylib.IsKeyDown(key) && !Raylib.IsKeyPressed(key)) : Raylib.IsKeyDown(key))
        .Aggregate(KeyModifiers.None, (held, key) => held | Strokes.MeaningOf(key));

    static void ReportKey(KeyboardKey key, KeyModifiers modifiers)
    {
        if (key == KeyboardKey.F11)
            GameWindow.ToggleFullScreen();
        else if (Array.Find(Keys, known => known.Pressed == key) is { Meaning: not Key.None } found)
            Input.PressKey(found.Meaning, modifiers);
    }

    /// <summary>
    /// Letters come in a row of their own. Each is typed with its key, or Enter would overtake the last ones of a hurried line
    /// that all came in the same frame.
    /// </summary>
    static bool TypeLetter()
    {
        if (!Letters.TryDequeue(out var letter))
            return false;
        if (Rune.TryCreate(letter, out var rune))
            Input.Type(rune.ToString());
        return true;
    }

    static bool IsWriting(KeyboardKey key) =>
        key is >= KeyboardKey.Space and < KeyboardKey.Escape or (>= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter);
}
