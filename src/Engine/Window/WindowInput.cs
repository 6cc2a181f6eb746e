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

    static Vector2 _mouse = new(-1, -1);

    public static void Report()
    {
        if (Raylib.IsKeyPressed(KeyboardKey.F11))
            Raylib.ToggleBorderlessWindowed();
        ReportMouse();
        ReportKeys();
        while (Raylib.GetCharPressed() is > 0 and var character)
            if (Rune.TryCreate(character, out var rune))
                Input.Type(rune.ToString());
    }

    static void ReportMouse()
    {
        var at = ToScreen(Raylib.GetMousePosition());
        if (at != _mouse)
            Input.Move(_mouse = at);
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            Input.Press(at);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            Input.Release(at);
        if (Raylib.GetMouseWheelMove() is not 0 and var steps)
            Input.Wheel(steps, at);
    }

    /// <summary>The window counts its own units from the upper left corner, the game pixels from the lower left one.</summary>
    static Vector2 ToScreen(Vector2 at) => new(
        at.X * Screen.Width / Math.Max(1, Raylib.GetScreenWidth()),
        Screen.Height - at.Y * Screen.Height / Math.Max(1, Raylib.GetScreenHeight()));

    static void ReportKeys()
    {
        var modifiers = Held(KeyModifiers.Shift, KeyboardKey.LeftShift, KeyboardKey.RightShift)
            | Held(KeyModifiers.Control, KeyboardKey.LeftControl, KeyboardKey.RightControl)
            | Held(KeyModifiers.Alt, KeyboardKey.LeftAlt, KeyboardKey.RightAlt);
        if (OperatingSystem.IsMacOS())
            modifiers |= Held(KeyModifiers.Control, KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
        foreach (var (pressed, meaning) in Keys)
            if (Raylib.IsKeyPressed(pressed) || Raylib.IsKeyPressedRepeat(pressed))
                Input.PressKey(meaning, modifiers);
    }

    static KeyModifiers Held(KeyModifiers modifier, KeyboardKey left, KeyboardKey right) =>
        Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right) ? modifier : KeyModifiers.None;
}
