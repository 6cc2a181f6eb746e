using SDL;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>
/// The system's way to write what no single key does: words in Chinese, Korean or Japanese are composed first. Each is written
/// once, and where it was begun, also if the player goes on before it has ended.
/// </summary>
static unsafe class InputMethod
{
    /// <summary>In seconds. By then it has written what was overtaken.</summary>
    const double LongestDelay = 0.5;

    static InputField? _served;

    /// <summary>What is being composed; empty when that has ended and the word that came of it is on its way.</summary>
    static string? _composed;

    /// <summary>What the game has written while it was still composed. Some input methods write it after that, too.</summary>
    static string? _overtaken;
    static double _overtakenAt;

    public static void Write(string text)
    {
        if (text != _overtaken)
            Input.Type(text);
        _overtaken = null;
        _composed = null;
    }

    public static void Compose(string text)
    {
        Input.Compose(text);
        if (text.Length > 0)
            _overtaken = null;
        if (text.Length > 0 || _composed is not null) // Windows writes the word first, and then tells that it has ended
            _composed = text;
    }

    /// <summary>Writes what is still composed: it would be forgotten when the player looks at another window.</summary>
    public static void Keep()
    {
        if (_composed is not { Length: > 0 } word)
            return;
        Write(word);
        _overtaken = word;
    }

    /// <summary>Letters are only heard while a field waits for them, and what is offered stands beside its cursor. To be called in each frame.</summary>
    public static void FollowField()
    {
        var window = GameWindow.Handle;
        var field = InputField.Focused;
        ListenFor(field, window);
        if (_composed?.Length == 0 || Camera.Main is not { } camera || field?.Caret?.Object is not { } cursor)
            return; // while a word is on its way, libX11 would let the next letter pass it
        var top = camera.ToScreen(cursor.ToWorld(new(0, 0.5f, 0)));
        var bottom = camera.ToScreen(cursor.ToWorld(new(0, -0.5f, 0)));
        var density = SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect { x = (int)(top.X / density), y = (int)((Screen.Height - top.Y) / density), w = 1, h = (int)((top.Y - bottom.Y) / density) };
        SDL_SetTextInputArea(window, &area, 0);
    }

    static void ListenFor(InputField? field, SDL_Window* window)
    {
        var isOvertaken = _composed?.Length > 0 && field is not { IsComposing: true };
        if (isOvertaken)
        {
            _overtaken = _composed;
            _overtakenAt = Clock.RealNow;
        }
        if (field != _served || isOvertaken)
        {
            SDL_StopTextInput(window); // else what was begun in one field would go on in the next
            if (field is not null || isOvertaken)
                SDL_StartTextInput(window); // if nobody heard the late word, libX11 would keep the next letter from the input method
            _served = field;
            _composed = null;
        }
        if (field is null && SDL_TextInputActive(window) && Clock.RealNow > _overtakenAt + LongestDelay)
            SDL_StopTextInput(window);
    }
}
