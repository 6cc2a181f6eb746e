namespace Tamberlow.Engine;

/// <summary>The keys that mean something beside the characters they type.</summary>
public enum Key
{
    None,
    Escape,
    Enter,
    Space,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    A,
    C,
    V,
    X,
    Plus,
    Minus,
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,

    /// <summary>Control, or Command on macOS.</summary>
    Control = 2,

    /// <summary>Moves by words together with the arrow keys.</summary>
    Alt = 4,
}
