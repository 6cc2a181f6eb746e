/*
 * Feeds handmade SDL events to WindowInput.Report and checks what the game makes of them, with no
 * window or device. Reported events show their effect on Input, listeners and text fields once a
 * Headless game has run a frame. Since WindowInput is static, a finger or composed word left over
 * could reach into the next test, so tests end by lifting fingers and finishing words.
 */
using System.Runtime.InteropServices;
using SDL;

namespace Tamberlow.Engine.Tests.Window;

public sealed class WindowInputTests
{
    [Fact]
    public void The_first_finger_is_the_mouse_and_a_second_one_pinches()
    {
        using var game = new Headless();
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 0.25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 72, 0.5f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 72, 0.75f);
        game.RunFrame();
        // Both the landing and the motion of the second finger fell into one frame, and the last
        // position counts. SDL tells x as a share of the window's width, hence the division.
        Assert.Equal([(Input.Mouse, 0.25f), (1, 0.75f)], Input.Touches.Select(touch => (touch.Id, touch.Position.X / Screen.Width)));
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 71, 0.25f);
        game.RunFrame();
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 72, 0.75f);
        // Finger 72 ends and 73 lands in the same frame. The ended touch is still listed once
        // under its number 1, while the new finger becomes the mouse, since 71 had already gone a
        // frame earlier.
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 73, 0);
        game.RunFrame();
        Assert.Equal([(1, true), (Input.Mouse, false)], Input.Touches.Select(touch => (touch.Id, touch.HasEnded)));
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 73, 0);
    }

    [Fact]
    public void A_button_is_lit_only_as_long_as_a_finger_is_on_it()
    {
        using var game = new Headless();
        new SceneObject("Button", game.Root).Add<BoxCollider>().Size = new(3000, 2000, 1);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 0.5f);
        game.RunFrame();
        Assert.Equal("Button", Input.Hovered?.Name);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 71, 0.5f);
        game.RunFrame();
        // A mouse would still hover there, but a lifted finger is nowhere.
        Assert.Null(Input.Hovered);
    }

    [Fact]
    public void On_macOS_lists_follow_the_fingers_and_each_notch_of_a_wheel_is_a_step()
    {
        // Milliseconds are added up and turned into SDL's nanoseconds. A notch of the wheel
        // becomes whole steps away from zero, 2.400024 giving 3, and a swipe a tenth of what is
        // told. The pause alone does not decide: 0.1000061 and -0.1 both follow a full second, yet
        // only the first is a notch.
        var time = 0ul;
        foreach (var (later, told, steps) in new (ulong, float, float)[]
        {
            (1000, 0.1000061f, 1), (1000, -0.0017242f, -1), (1000, 2.400024f, 3), (1000, 1, 1), // a wheel
            (1000, -0.1f, -0.01f), (8, -0.7f, -0.07f), (8, -2, -0.2f), (8, -12.3f, -1.23f), // a swipe
        })
            Assert.Equal(steps, WindowInput.StepsOnMac(told, time += later * 1_000_000), 5);
    }

    [Fact]
    public void A_click_is_a_press_in_the_window_by_somebody_s_hand()
    {
        using var game = new Headless();
        var button = new SceneObject("Button", game.Root);
        button.Add<BoxCollider>().Size = new(3000, 2000, 1);
        var heard = 0;
        PointerListener.Of(button).Clicked += _ => heard++;
        var time = 0ul;
        // The third number is the sum of clicks so far. A press 1 ms after the last click adds
        // nothing, and neither does one that belongs to window 0.
        foreach (var (window, pause, clicks) in new (int, ulong, int)[] { (1, 1000, 1), (1, 1, 1), (1, 1000, 2), (0, 1000, 2) })
        {
            time += pause * 1_000_000;
            Report(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, window);
            Report(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, window);
            game.Run(1);
            Assert.Equal(clicks, heard);
        }

        void Report(SDL_EventType kind, int window) => WindowInput.Report(new SDL_Event
        {
            button = new SDL_MouseButtonEvent
            {
                type = kind,
                timestamp = time,
                button = (byte)SDLButton.SDL_BUTTON_LEFT,
                windowID = (SDL_WindowID)window,
                x = Screen.Width / 2,
                y = Screen.Height / 2,
            },
        });
    }

    [Fact]
    public void With_the_Command_key_an_arrow_goes_to_the_end_of_what_is_written()
    {
        using var game = new Headless();
        var field = new SceneObject("Field", game.Root).Add<InputField>();
        field.Text = "new legion";
        field.Focus();
        // The order matters: the first word goes to the beginning, the second to the end, which
        // shows that the caret moved both times.
        foreach (var (arrow, word) in new[] { (SDL_Keycode.SDLK_LEFT, "a "), (SDL_Keycode.SDLK_RIGHT, "ary") })
        {
            WindowInput.Report(
                new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = arrow, mod = SDL_Keymod.SDL_KMOD_LGUI } });
            Input.Type(word);
        }
        game.RunFrame();
        Assert.Equal("a new legionary", field.Text);
    }

    [Fact]
    public void A_word_that_the_input_method_ends_too_late_stands_where_it_was_begun_and_nowhere_else()
    {
        using var game = new Headless();
        var name = new SceneObject("Name", game.Root).Add<InputField>();
        var line = new SceneObject("Line", game.Root).Add<InputField>();
        var said = "";
        line.Submitted = text =>
        {
            said = text;
            line.Text = "";
            line.Focus(); // for the next one
        };
        name.Focus();
        Compose("한");
        line.Focus();
        EndLate("한");
        // The word was begun in the first field, and its late end must neither double it there nor
        // reach the field that has the focus now.
        Assert.Equal(("한", ""), (name.Text, line.Text));
        Compose("한");
        line.Submit();
        EndLate("한");
        // Submitting already took the composed word along. The same field is empty and focused
        // again when the late word arrives, so focus alone cannot tell that it is out of date.
        Assert.Equal(("한", ""), (said, line.Text));
        // An ordinary ending, without a change of field: the word has to be accepted, so only the
        // late one may be dropped.
        Compose("한");
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "");
        Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "한");
        game.RunFrame();
        Assert.Equal("한", line.Text);

        void Compose(string word)
        {
            Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, word);
            game.RunFrame();
        }

        void EndLate(string word)
        {
            // Lets the input method take note of the new focus before the old word's last events
            // arrive.
            InputMethod.FollowField();
            Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "");
            Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, word);
            game.RunFrame();
        }
    }

    [Fact]
    public void Whoever_looks_at_another_window_finds_the_word_that_he_composed()
    {
        using var game = new Headless();
        var field = new SceneObject("Field", game.Root).Add<InputField>();
        field.Focus();
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "한");
        WindowInput.Report(new SDL_Event { window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "글");
        game.RunFrame();
        // Losing the window's focus fixes the first syllable in the text. The second is composed
        // behind it and is selected as long as it is unfinished.
        Assert.Equal(("한글", "글"), (field.Text, field.Selection));
        Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "글");
    }

    static unsafe void Write(SDL_EventType kind, string text)
    {
        // SDL hands over text as a pointer to UTF-8 ending in zero. The memory is freed right
        // after Report, which therefore has to read the text before it returns.
        var letters = (byte*)Marshal.StringToCoTaskMemUTF8(text);
        WindowInput.Report(kind == SDL_EventType.SDL_EVENT_TEXT_INPUT
            ? new SDL_Event { text = new SDL_TextInputEvent { type = kind, text = letters } }
            : new SDL_Event { edit = new SDL_TextEditingEvent { type = kind, text = letters } });
        Marshal.FreeCoTaskMem((nint)letters);
    }

    /// <summary>
    /// The x runs from 0 to 1 across the window; y is fixed at half its height.
    /// </summary>
    static void Touch(SDL_EventType kind, int finger, float x) =>
        WindowInput.Report(new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = kind, fingerID = (SDL_FingerID)finger, x = x, y = 0.5f } });
}
