using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>Passes on what the window hears, in the order in which it happened.</summary>
static unsafe partial class WindowInput
{
    /// <summary>LC_CTYPE in the system's C library.</summary>
    const int LetterKinds = 0;

    /// <summary>In nanoseconds. Whole steps so soon after a part of one come from the fingers, too.</summary>
    const ulong OneSwipe = 500_000_000;

    /// <summary>In nanoseconds. No hand presses again so soon: Openbox has SDL tell a tap twice, and worn buttons bounce.</summary>
    const ulong Bounce = 5_000_000;

    static readonly SDL_Keymod Control = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;

    /// <summary>By what a key writes, wherever it lies.</summary>
    static readonly Dictionary<SDL_Keycode, Key> Keys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_A] = Key.A,
        [SDL_Keycode.SDLK_C] = Key.C,
        [SDL_Keycode.SDLK_V] = Key.V,
        [SDL_Keycode.SDLK_X] = Key.X,
        [SDL_Keycode.SDLK_PLUS] = Key.Plus,
        [SDL_Keycode.SDLK_EQUALS] = Key.Plus,
        [SDL_Keycode.SDLK_MINUS] = Key.Minus,
    };

    /// <summary>Those on the screen; the first one is the mouse.</summary>
    static readonly SDL_FingerID[] Fingers = new SDL_FingerID[10];

    static ulong _fineUntil, _bouncesUntil;

    /// <summary>Chooses what will be heard, before there is a window.</summary>
    public static void Prepare()
    {
        if (OperatingSystem.IsLinux())
            _ = SetLocale(LetterKinds, "C.UTF-8"); // else libX11 hangs at the first letter beyond ASCII that IBus composes
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "latin_letters,hide_numpad"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
    }

    /// <summary>Passes one event on. False if the next frame can wait: a pointer tells its way many times in each.</summary>
    public static bool Report(in SDL_Event told)
    {
        switch (told.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Move(ToScreen(told.motion.x, told.motion.y));
                return false;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Touch(told.tfinger, Input.Move);
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Wheel(StepsOf(told.wheel), ToScreen(told.wheel.mouse_x, told.wheel.mouse_y), IsSideways(told.wheel));
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when told.button.windowID == 0: // macOS tells of the title bar and the menus, too
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when told.button.timestamp < _bouncesUntil:
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when told.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.Press(ToScreen(told.button.x, told.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when told.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.Release(ToScreen(told.button.x, told.button.y));
                _bouncesUntil = told.button.timestamp + Bounce;
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Fingers[Math.Max(0, Array.IndexOf(Fingers, default))] = told.tfinger.fingerID;
                Touch(told.tfinger, Input.Press);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                if (told.Type == SDL_EventType.SDL_EVENT_FINGER_UP)
                    Touch(told.tfinger, Input.Release);
                Touch(told.tfinger, static (_, id) => Input.Leave(id)); // else the button would stay lit as if the mouse were on it
                Fingers.AsSpan().Replace(told.tfinger.fingerID, default);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.Leave(); // another window may be told of the release
                InputMethod.Keep();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when SDL_GetMouseState(null, null) == 0: // a drag may lead outside and back
                Input.Leave();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                ReportKey(told.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                InputMethod.Write(told.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                InputMethod.Compose(told.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                Speaker.Notice();
                return false;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED:
                Speaker.Miss();
                return false;
            case SDL_EventType.SDL_EVENT_QUIT:
                App.Quit();
                break;
        }
        return true;
    }

    static void Touch(in SDL_TouchFingerEvent finger, Action<Vector2, int> tell)
    {
        if (Array.IndexOf(Fingers, finger.fingerID) is >= 0 and var id)
            tell(new Vector2(finger.x * Screen.Width, (1 - finger.y) * Screen.Height), id);
    }

    /// <summary>The window counts its own units from the upper left corner, the game pixels from the lower left one.</summary>
    static Vector2 ToScreen(float x, float y) => new Vector2(0, Screen.Height) + new Vector2(x, -y) * SDL_GetWindowPixelDensity(GameWindow.Handle);

    static bool IsSideways(in SDL_MouseWheelEvent wheel) => Math.Abs(wheel.x) > Math.Abs(wheel.y);

    static float StepsOf(in SDL_MouseWheelEvent wheel)
    {
        var steps = IsSideways(wheel) ? -wheel.x : wheel.y;
        return OperatingSystem.IsMacOS() ? StepsOnMac(steps, wheel.timestamp) : steps;
    }

    /// <summary>
    /// A trackpad tells a tenth of a step for each point that the fingers go; a list should go no farther than they do. A wheel
    /// tells odd fractions, for a slow notch little more than a tenth, and means whole steps.
    /// </summary>
    internal static float StepsOnMac(float told, ulong time)
    {
        const float FineShare = 0.1f, Odd = 0.00001f;
        var points = told * 10;
        if (!float.IsInteger(told) && Math.Abs(points - MathF.Round(points)) < Odd)
            _fineUntil = time + OneSwipe;
        return time < _fineUntil ? told * FineShare : MathF.CopySign(MathF.Ceiling(Math.Abs(told)), told);
    }

    static void ReportKey(in SDL_KeyboardEvent pressed)
    {
        var written = SDL_GetKeyFromScancode(pressed.scancode, pressed.mod, key_event: false);
        if (pressed.key == SDL_Keycode.SDLK_F11 && !pressed.repeat)
            GameWindow.ToggleFullScreen();
        else if ((Keys.TryGetValue(written, out var key) || Keys.TryGetValue(pressed.key, out key))
            && (!pressed.repeat || key is not (Key.Enter or Key.Space) || InputField.Focused is not null))
            Input.PressKey((pressed.mod & SDL_Keymod.SDL_KMOD_GUI) != 0 ? AtEnd(key) : key, MeaningOf(pressed.mod));
    }

    /// <summary>The keyboards of Macs have neither Home nor End, but a Command key for the arrows.</summary>
    static Key AtEnd(Key arrow) => arrow switch { Key.Left => Key.Home, Key.Right => Key.End, _ => arrow };

    static KeyModifiers MeaningOf(SDL_Keymod held) =>
        ((held & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((held & Control) != 0 ? KeyModifiers.Control : 0)
        | ((held & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0);

    /// <summary>Chooses what the system's own libraries take for a letter, and leaves alone how they write numbers.</summary>
    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);
}
