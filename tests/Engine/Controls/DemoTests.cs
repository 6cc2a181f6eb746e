/*
 * Drives the demo scene through simulated pointer, wheel, key and window input and checks how
 * widgets, lists, fields and layout groups respond. Each test first calls Start, which builds a
 * headless game and the scene, then sends input and runs frames so that it takes effect. Results
 * are read from the event log of DemoScreen, which Take empties, or from the widgets themselves.
 * Input, the focused field and the main camera are reached through static members, so the game is
 * disposed after each test. Theories with several frame rates expect the same outcome at all of
 * them.
 */
using System.Numerics;
using SDL;

namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Plays the demo scene, which holds every kind of widget, at slow, usual and fast frame rates.</summary>
public sealed class DemoTests : IDisposable
{
    /// <summary>
    /// Null until Start has run; Dispose uses it too, so a test has to call Start before anything
    /// else.
    /// </summary>
    Headless _game = null!;
    DemoScreen _demo = null!;

    void Start(int framesPerSecond)
    {
        _game = new Headless(framesPerSecond: framesPerSecond);
        var library = new TemplateLibrary(path => path == "Demo" ? File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Controls/Demo.xml")) : null);
        // Subscribed before Find, so that a problem in the template fails the test when it is
        // loaded instead of showing up later as a missing widget.
        library.ProblemFound += problem => Assert.Fail(problem.ToString());
        _demo = library.Find("Demo")!.Instantiate(_game.Root).Get<DemoScreen>()!;
        _game.RunFrame();
        // The box that starts out checked reports itself during creation or the first frame.
        // Taking that entry here leaves the log empty for the test.
        Assert.Equal("Check checked", _demo.Take());
    }

    public void Dispose() => _game.Dispose();

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_tap_presses_releases_and_clicks_the_nearest_object(int framesPerSecond)
    {
        Start(framesPerSecond);
        _game.Tap("Plain");
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());

        // Down and up both go to the object that was pressed, even with the pointer over another
        // one by then. The click is left out, and Other hears nothing.
        _game.Press(_game.Find("Plain"));
        _game.MoveTo(_game.Find("Other"));
        _game.Release();
        Assert.Equal("Plain down, Plain up", _demo.Take());

        // Tap refuses an object whose collider is off and says so, so a test can't pass by tapping
        // something a player couldn't hit.
        _game.Find("Plain").Get<BoxCollider>()!.Enabled = false;
        Assert.Contains("switched on", Assert.Throws<InvalidOperationException>(() => _game.Tap("Plain")).Message, StringComparison.Ordinal);
    }

    [Theory, InlineData(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST), InlineData(SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE)]
    public void Another_window_takes_the_mouse_without_a_click(SDL_EventType news)
    {
        Start(60);
        var plain = _game.Find("Plain");
        _game.Press(plain);
        Assert.Equal(plain, Input.Hovered);
        // The window event ends the touch and clears the hovered object. The later Release
        // therefore adds no second "up" and no click, but it does tell where the pointer is, so
        // Plain is hovered again.
        WindowInput.Report(new SDL_Event { window = new SDL_WindowEvent { type = news } });
        _game.RunFrame();
        Assert.Empty(Input.Touches);
        Assert.Null(Input.Hovered);
        _game.Release();
        Assert.Equal("Plain down, Plain up", _demo.Take());
        Assert.Equal(plain, Input.Hovered);
    }

    /// <summary>
    /// A wheel event with y = 1 gives a pinch, while x = 1, a sideways turn, gives none.
    /// </summary>
    [Theory, InlineData(0, 1, true), InlineData(1, 0, false)]
    public void Only_an_upright_turn_of_the_wheel_zooms(float x, float y, bool zooms)
    {
        Start(60);
        WindowInput.Report(new SDL_Event { wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, x = x, y = y } });
        _game.RunFrame();
        Assert.Equal(zooms, Input.Pinch is not null);
    }

    [Theory, InlineData(39), InlineData(-39)]
    public void A_button_is_clicked_up_to_its_edges_though_it_sinks_in(int y)
    {
        Start(60);
        // The offset of 39 design units is turned into pixels by the ratio of the camera's height
        // to the design height. A pressed button moves down, so a point near its upper edge could
        // lose it between press and release; the click must count all the same.
        Click(Camera.Main!.ToScreen(_game.Find("Plain").WorldPosition) + new Vector2(0, y * Camera.Main.PixelRect.Height / Screen.DesignHeight));
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
    }

    /// <summary>
    /// Input queues presses and releases, and one frame plays one press with its release. Two pairs
    /// sent before the first frame thus give one click in the first frame and one in the second.
    /// </summary>
    [Fact]
    public void A_press_and_its_release_within_one_frame_still_click()
    {
        Start(15);
        var point = Camera.Main!.ToScreen(_game.Find("Plain").WorldPosition);
        foreach (var _ in new int[2])
        {
            Input.Press(point);
            Input.Release(point);
        }
        _game.RunFrame();
        // The touch that ended is still listed in the frame that played it, and the position stays
        // at its point. It falls back to the default in the third frame, when nothing is left to
        // play.
        Assert.Equal((point, true), (Input.Position, Input.Touches[0].HasEnded));
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
        _game.RunFrame();
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
        _game.RunFrame();
        Assert.Equal(default, Input.Position);
    }

    /// <summary>
    /// At 2 frames per second one Click alone lasts a whole second, so the guard against the second
    /// click has to hold at long frames as well as at short ones.
    /// </summary>
    [Theory, InlineData(60), InlineData(2)]
    public void The_second_half_of_a_double_click_never_hits_what_the_first_has_brought_to_light(int framesPerSecond)
    {
        Start(framesPerSecond);
        var plain = _game.Find("Plain");
        // The first click hides Plain, which leaves Ground as the nearest object at the same
        // point. The second click must vanish and not land on Ground.
        PointerListener.Of(plain).Clicked += _ => plain.SetActive(false);
        var point = Camera.Main!.ToScreen(plain.WorldPosition);
        Click(point);
        Click(point);
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
        // After a pause the click counts as a new one and reaches Ground.
        _game.Run(1.5);
        Click(point);
        Assert.Equal("Ground down, Ground up, Ground click", _demo.Take());
    }

    [Fact]
    public void The_second_half_of_a_double_click_does_nothing_again_that_is_done()
    {
        Start(60);
        var plain = _game.Find("Plain");
        var point = Camera.Main!.ToScreen(plain.WorldPosition);
        Click(point);
        Click(point);
        // Without a call to Haste.Settle both clicks count, so quick repeated clicks on a plain
        // button are not lost.
        Assert.Equal("Plain down, Plain up, Plain click, Plain down, Plain up, Plain click", _demo.Take());
        // Once a listener calls Settle, the click that follows at once is swallowed, down and up
        // included. A pause of 0.3 seconds is enough for clicks to be heard again.
        PointerListener.Of(plain).Clicked += _ => Haste.Settle();
        Click(point);
        Click(point);
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
        _game.Run(0.3);
        Click(point);
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(0.6)] // one that nobody has asked for
    public void A_window_is_not_pressed_before_it_can_be_seen(double seconds)
    {
        Start(60);
        Haste.Protect(_game.Find("Radios"), seconds);
        // Stops 0.1 seconds before the protection ends. Two clicks of two frames each take about
        // 0.07 seconds at 60 frames per second, so both still fall within it.
        _game.Run(seconds - 0.1);
        var point = Camera.Main!.ToScreen(_game.Find("Radio1").WorldPosition);
        Click(point);
        Assert.Equal("", _demo.Take());
        // Protection covers Radios and what is below it; Plain lies elsewhere and answers
        // meanwhile.
        Click(Camera.Main.ToScreen(_game.Find("Plain").WorldPosition));
        Assert.Equal("Plain down, Plain up, Plain click", _demo.Take());
        _game.Run(0.3);
        Click(point);
        Assert.Contains("Radio1 click", _demo.Take(), StringComparison.Ordinal);
    }

    /// <summary>
    /// Press and release get a frame each, so widgets go through a pressed state in between, unlike
    /// a pair sent within one frame.
    /// </summary>
    void Click(Vector2 point)
    {
        Input.Press(point);
        _game.RunFrame();
        Input.Release(point);
        _game.RunFrame();
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_drag_tells_its_listener_the_whole_way_in_design_units(int framesPerSecond)
    {
        Start(framesPerSecond);
        var plain = _game.Find("Plain");
        _demo.ListenToDrags(plain);
        // A way of 6 units is too short to count as a drag: the listener hears nothing and the
        // touch ends as a click.
        _game.Drag(plain, 6, 0);
        Assert.Equal(default, _demo.Way);
        _game.Drag(plain, 300, -40);
        // The way covered before the drag was recognised is included, so the sum is the full 300
        // and -40. Rounding takes away what the conversion between pixels and units leaves over. A
        // drag ends without a click.
        Assert.Equal(new Vector2(300, -40), Vector2.Round(_demo.Way));
        Assert.Equal("Plain down, Plain up, Plain click, Plain down, Plain up", _demo.Take());
    }

    [Fact]
    public void Buttons_answer_hover_and_press_by_their_look()
    {
        Start(60);
        var plain = _game.Find("Plain");
        var other = _game.Find("Other");
        // Read before the press, since the press moves the button down. After the release the
        // button must be back at exactly this height.
        var height = plain.Position.Y;
        _game.Press(plain);
        Assert.True(plain.Get<Sprite>()!.brightness < 0 && plain.Position.Y < height);
        _game.Release();
        _game.MoveTo(other);
        Assert.Equal((0f, height), (plain.Get<Sprite>()!.brightness, plain.Position.Y));
        Assert.True(other.Get<Sprite>()!.brightness > 0);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void Boxes_change_before_the_click_and_a_radio_group_has_one_choice(int framesPerSecond)
    {
        Start(framesPerSecond);
        _game.Tap("Check");
        // The box changes before Clicked is raised, so a click listener already sees the new
        // state.
        Assert.Equal("Check down, Check up, Check unchecked, Check click", _demo.Take());
        Assert.False(_game.IsShown("Tick"));
        _game.Tap("Radio0");
        _game.Tap("Radio2");
        // A second tap on the chosen radio box changes nothing. The earlier choice is cleared
        // before the new one is reported, so listeners don't see two boxes checked at once.
        _game.Tap("Radio2");
        Assert.Equal("Radio0 checked, Radio0 unchecked, Radio2 checked",
            string.Join(", ", _demo.Events.Where(line => line.Contains("checked", StringComparison.Ordinal))));
        // A tap can't clear the chosen box, but code can, which leaves the group without a choice.
        _game.Find<CheckBox>("Radio2").IsChecked = false;
        Assert.False(_game.Find<CheckBox>("Radio2").IsChecked);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_slider_follows_the_pointer_between_its_limits(int framesPerSecond)
    {
        Start(framesPerSecond);
        var slider = _game.Find<Slider>("Volume");
        _game.Tap("Volume");
        Assert.Equal(0.5f, slider.Value, 3);
        slider.Highest = 0.8f;
        _game.Drag(slider.Object, 100, 0);
        // The track is 400 units wide and Drag starts at its middle, so 100 units to the right
        // give 0.5 + 100 / 400 = 0.75.
        Assert.Equal(0.75f, slider.Value, 2);
        _game.Drag(slider.Object, 190, 0);
        // 190 units would give 0.975, which Highest cuts to 0.8. The fill is then 0.8 * 400 = 320
        // wide, and the knob stands (0.8 - 0.5) * 400 = 120 right of the middle.
        Assert.Equal(0.8f, slider.Value, 3);
        Assert.Equal((320f, 120f), (MathF.Round(_game.Find("VolumeFill").Scale.X), MathF.Round(_game.Find("Knob").Position.X)));
        slider.Enabled = false;
        _game.Tap("Volume");
        Assert.Equal(0.8f, slider.Value, 3);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_field_takes_what_is_typed(int framesPerSecond)
    {
        Start(framesPerSecond);
        Assert.Equal("Name", _game.TextOf("Written"));
        // No field has the cursor yet, so this text goes nowhere.
        _game.Type("nobody");
        _game.Tap("Field");
        _game.Type("Cäsar");
        _game.PressKey(Key.Backspace);
        _game.PressKey(Key.A, KeyModifiers.Control);
        _game.PressKey(Key.C, KeyModifiers.Control);
        _game.PressKey(Key.End);
        _game.PressKey(Key.V, KeyModifiers.Control);
        Assert.Equal("CäsaCäsa", _game.Find<InputField>("Field").Text);
        // The text holds no space, so one step by word selects all of it and the next typing
        // replaces it.
        _game.PressKey(Key.Left, KeyModifiers.Control | KeyModifiers.Shift);
        _game.Type("too long for it");
        // This listener comes after the one of DemoScreen, so the entry is in the log before it
        // throws. The fault must be announced to the game beforehand, and the field still gives up
        // the cursor.
        _game.Find<InputField>("Field").Submitted += _ => throw new InvalidOperationException("a listener's own fault");
        _game.ExpectFault("a listener's own fault");
        _game.PressKey(Key.Enter);
        Assert.Contains("submitted too long", _demo.Take(), StringComparison.Ordinal);
        Assert.Null(InputField.Focused);
        var field = _game.Find<InputField>("Field");
        field.Text = "";
        _game.Tap("Field");
        _game.Back();
        // After a tap, going back just leaves the field, and the rest of the game doesn't see it.
        // A field focused by code lets the same key through as BackPressed.
        Assert.Equal((false, false), (Input.BackPressed, field.IsFocused));
        field.Focus(); // as a window that opens with a field to write in
        _game.Back();
        Assert.True(Input.BackPressed);
        field.Object.Destroy();
        field.Focus(); // as a message that was read after the window had gone
        Assert.Null(InputField.Focused);
    }

    [Fact]
    public void What_an_input_method_composes_is_shown_until_it_is_written()
    {
        Start(60);
        var field = _game.Find<InputField>("Field");
        field.Text = "ab";
        _game.Tap("Field");
        // The tap selected the whole text; End drops that selection, so the composition is added
        // after "ab" and doesn't replace it.
        _game.PressKey(Key.End);
        Input.Compose("ni");
        Input.Compose("nihao");
        _game.PressKey(Key.Enter); // chooses one of its offers
        // Composed text is part of Text and is selected, and each Compose replaces the one before.
        // Enter belongs to the input method meanwhile, so the field neither submits nor loses the
        // cursor.
        Assert.Equal(("abnihao", "nihao", true), (field.Text, field.Selection, field.IsFocused));
        // Typed text takes the place of the composition. An empty Compose removes what is still
        // being composed, so "ma" leaves no trace.
        Input.Type("你好");
        Input.Compose("");
        Input.Compose("ma");
        Input.Compose("");
        _game.RunFrame();
        Assert.Equal(("ab你好", ""), (field.Text, field.Selection));
    }

    [Fact]
    public void Whoever_goes_on_while_he_composes_has_written_what_he_sees()
    {
        Start(60);
        var field = _game.Find<InputField>("Field");
        var told = "";
        field.Changed += text => told = text;
        _game.Tap("Field");
        Input.Type("한");
        Input.Compose("글");
        // A tap on the same field keeps the composition going. The tap on Plain ends it and keeps
        // its text, which the late empty Compose must not take away again.
        _game.Tap("Field");
        Assert.Equal("글", field.Selection);
        _game.Tap("Plain");
        Input.Compose(""); // the input method is told last
        _game.RunFrame();
        Assert.Equal(("한글", "한글"), (field.Text, told));
    }

    [Fact]
    public void The_cursor_stands_where_the_pointer_put_it_and_long_lines_scroll()
    {
        Start(60);
        var field = _game.Find<InputField>("Field");
        field.CharacterLimit = 0;
        field.Text = "0123456789";
        // The first tap selects everything, the second puts the cursor where the pointer is. The
        // middle of the field lies to the right of the ten characters, so the cursor lands behind
        // the last one.
        _game.Tap("Field");
        _game.Tap("Field");
        Assert.Equal("", field.Selection);
        _game.Type("|");
        Assert.EndsWith("|", field.Text, StringComparison.Ordinal);
        // Dragging from the middle to the left edge at -190 selects back from the end to the
        // start.
        _game.Drag(field.Object, -190, 0);
        Assert.Equal(field.Text, field.Selection);
        Assert.Equal(MathF.Round(field.Display!.RelativeSize.X * 30, 1), MathF.Round(_game.Find("Marked").Scale.X, 1));

        field.Text = new string('m', 100);
        _game.PressKey(Key.End);
        // The line is far wider than the field, so just a part of it is shown, with the cursor
        // near the right edge. Home scrolls back and puts the cursor at the left edge.
        Assert.InRange(_game.TextOf("Written").Length, 5, 99);
        Assert.InRange(_game.Find("Caret").Position.X, 100, 200);
        _game.PressKey(Key.Home);
        Assert.Equal(-190, _game.Find("Caret").Position.X, 1);
    }

    [Fact]
    public void A_selection_over_several_lines_is_marked_line_by_line()
    {
        Start(60);
        var field = _game.Find<InputField>("Field");
        field.IsMultiline = true;
        field.CharacterLimit = 0;
        // A letter is 0.5 * 30 = 15 units wide, so lines break after ten letters. The last
        // paragraph becomes "four " and "fiveandsix", which makes four lines with the empty one.
        field.Display!.Wrap = 10 * 0.5f * 30;
        field.Text = "one\n\nfour fiveandsix";
        _game.Tap("Field");
        // Marks not in use stay in the scene switched off, so just the active ones count.
        SceneObject[] Marks() => [.. field.Object.Children.Where(child => child.ActiveSelf && child.Name.StartsWith("Marked", StringComparison.Ordinal))];
        // Everything is selected after the tap. The empty line has a mark of width 0, and the
        // third counts the space at which it was broken: 5 * 15 = 75.
        Assert.Equal([3 * 15, 0, 5 * 15, 10 * 15], Marks().Select(mark => (int)MathF.Round(mark.Scale.X)));
        Assert.Equal([45, 15, -15, -45], Marks().Select(mark => (int)MathF.Round(mark.Position.Y)));

        _game.PressKey(Key.Home, KeyModifiers.Control);
        // Eleven steps: each line break in the text is one step, the wrap itself none. The cursor
        // ends behind the "f" of the fourth line, one letter from the left edge.
        for (var i = 0; i < "one\n\nfour f".Length; i++)
            _game.PressKey(Key.Right);
        Assert.Equal((-190 + 15, -45), ((int)_game.Find("Caret").Position.X, (int)_game.Find("Caret").Position.Y));
        Assert.Empty(Marks());
    }

    /// <summary>
    /// The second case expects "four" without its space: End stops before the space at which the
    /// line was wrapped. The last case stands on the empty line, where there is nothing to select.
    /// </summary>
    [Theory, InlineData("one", "one"), InlineData("one\n\nfo", "four"), InlineData("one\n\nfour five", "fiveandsix"), InlineData("one\n", "")]
    public void Home_and_End_stay_on_their_line(string before, string line)
    {
        Start(60);
        var field = _game.Find<InputField>("Field");
        field.IsMultiline = true;
        field.CharacterLimit = 0;
        field.Display!.Wrap = 10 * 0.5f * 30;
        field.Text = "one\n\nfour fiveandsix";
        _game.Tap("Field");
        _game.PressKey(Key.Home, KeyModifiers.Control);
        foreach (var _ in before)
            _game.PressKey(Key.Right);
        _game.PressKey(Key.Home);
        _game.PressKey(Key.End, KeyModifiers.Shift);
        Assert.Equal(line, field.Selection);
    }

    [Fact]
    public void Tab_goes_to_the_next_field_that_can_be_pressed()
    {
        Start(60);
        var first = _game.Find("Field");
        SceneObject[] others = [.. Enumerable.Range(0, 3).Select(_ => first.Copy(first.Parent))];
        for (var i = 0; i < others.Length; i++)
            others[i].Position += new Vector3(0, -100 * (i + 1), 0);
        others[0].Get<InputField>()!.Enabled = false;
        // The cover lies nearer to the camera than the second copy and hides it from the pointer.
        // With the first copy disabled, Tab can stop at the original and the third copy, and goes
        // round at both ends.
        new SceneObject("cover", first.Parent) { Position = others[1].Position + new Vector3(0, 0, -1) }.Add<BoxCollider>().Size = new(500, 60, 0);

        _game.Tap(first);
        _game.PressKey(Key.Tab);
        Assert.Equal(others[2], InputField.Focused!.Object);
        _game.PressKey(Key.Tab);
        Assert.Equal(first, InputField.Focused.Object);
        _game.PressKey(Key.Tab, KeyModifiers.Shift);
        Assert.Equal(others[2], InputField.Focused.Object);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_list_scrolls_in_its_window_and_springs_back(int framesPerSecond)
    {
        Start(framesPerSecond);
        var list = _game.Find<ScrollView>("List");
        _game.Drag(_game.Find("Row1/Face"), 0, 300);
        Assert.Equal("Face down, drag started, drag finished, spring off, Face up", _demo.Take());
        Assert.Equal(300, list.Object.Position.Y, 2);
        // The clip range moves against the list, so the window stays in place while the rows pass
        // through it. The list can move 800 units, which makes the bar 300 / 800.
        Assert.Equal(-300, list.Panel!.ClipRange.Y, 2);
        Assert.Equal(300 / 800f, _game.Find<ScrollBar>("Bar").Value, 3);

        // From 300 this pulls the list beyond its start, so the spring is switched on when the
        // drag ends and brings it back to 0.
        _game.Drag(_game.Find("Row4/Face"), 0, -400);
        _game.Run(2);
        Assert.Equal("Face down, drag started, drag finished, spring on, Face up, spring finished", _demo.Take());
        Assert.Equal((0f, 0f), (list.Object.Position.Y, list.Panel.ClipRange.Y));

        // Far more turns than the list has room for stop at its end, 800. Row1 is then outside the
        // window, and Tap refuses it.
        _game.Wheel(_game.Find("Row1/Face"), -100);
        _game.Run(2);
        Assert.Equal(800, list.Object.Position.Y, 2);
        Assert.Null(Input.Pinch);
        Assert.Contains("cut off", Assert.Throws<InvalidOperationException>(() => _game.Tap("Row1/Face")).Message, StringComparison.Ordinal);
    }

    [Theory, InlineData(0, -50), InlineData(-190, 20)]
    public void A_list_can_be_dragged_and_turned_between_and_beside_its_rows(float x, float y)
    {
        Start(60);
        var list = _game.Find<ScrollView>("List");
        // Smaller faces leave gaps, so that the point hits Ground, as the Pick below confirms. The
        // list must respond there nevertheless.
        foreach (var row in _game.Find("Rows").Children)
            row.Find("Face")!.Scale = new(360, 80, 1);
        var point = Camera.Main!.ToScreen(list.Object.ToWorld(new(x, y + 50, 0)));
        Assert.Equal("Ground", Camera.Main.Pick(point)!.Object.Name);
        Input.Wheel(-1, point);
        _game.Run(2);
        Assert.Equal(160, list.Object.Position.Y, 2);
        list.ResetPosition();
        var start = list.Object.Position.Y;
        Input.Press(point);
        Input.Move(point + new Vector2(0, 200));
        _game.Run(0.5);
        Assert.Equal(start + 200, list.Object.Position.Y, 2);

        Input.Release(point);
        _game.Run(2);
        // Ground now lies in front of the list and covers it, so the wheel no longer reaches the
        // list.
        _game.Find("Ground").Position = new(0, 0, -5);
        list.ResetPosition();
        Input.Wheel(-1, point);
        _game.Run(2);
        Assert.Equal(start, list.Object.Position.Y);
    }

    [Fact]
    public void The_thumb_of_a_scroll_bar_stays_below_the_pointer()
    {
        Start(60);
        var list = _game.Find<ScrollView>("List");
        var bar = _game.Find("Bar");
        var thumb = _game.Find("Handle");
        // The bar is scaled to show that the pointer is measured in the bar's own units and not in
        // those of the screen.
        bar.Scale = new(2, 2, 1);
        Vector2 On(float y) => Camera.Main!.ToScreen(bar.ToWorld(new(0, y, 0)));
        float Middle() => MathF.Round(thumb.Position.Y);
        var top = Middle();
        Input.Press(On(top + 20));
        Input.Move(On(top - 80));
        _game.RunFrame();
        // The thumb was gripped 20 above its middle and keeps that distance: a pointer at top - 80
        // gives top - 100. The distance survives a pull far beyond the end, so top - 30 gives top
        // - 50.
        Assert.Equal(top - 100, Middle());
        Input.Move(On(-900));
        Input.Move(On(top - 30));
        Input.Release(On(top - 30));
        _game.RunFrame();
        Assert.Equal(top - 50, Middle());

        Input.Press(On(-60));
        _game.RunFrame();
        // A press beside the thumb brings its middle to the pointer.
        Assert.Equal(-60, Middle());
        Input.Release(On(-60));
        _game.RunFrame();
        var place = list.Object.Position.Y;
        Input.Wheel(1, On(100));
        _game.Run(2);
        Assert.Equal(place - 160, list.Object.Position.Y, 1);
    }

    [Fact]
    public void A_list_that_was_pulled_beyond_its_end_comes_back_with_the_pointer()
    {
        Start(60);
        var list = _game.Find<ScrollView>("List");
        var face = _game.Find("Row1/Face");
        var point = Camera.Main!.ToScreen(face.WorldPosition);
        _game.Press(face);
        // Beyond the start the list follows at 0.35 of the way: -80 gives -28, -180 gives -63. The
        // place depends on the whole way since the press and not on the single steps, so coming
        // back leaves no offset.
        foreach (var (way, place) in new[] { (20, 20f), (-80, -28f), (-180, -63f), (-40, -14f), (50, 50f), (0, 0f) })
        {
            Input.Move(point + new Vector2(0, way));
            _game.RunFrame();
            Assert.Equal(place, list.Object.Position.Y, 1);
        }
    }

    [Fact]
    public void A_tap_on_a_list_that_springs_back_does_not_leave_it_beyond_its_end()
    {
        Start(60);
        var list = _game.Find<ScrollView>("List");
        _game.Drag(_game.Find("Row1/Face"), 0, -150);
        Assert.True(list.Spring!.Enabled);
        _game.Press(_game.Find("Row1/Face"));
        _game.Run(1);
        // A finger on the list holds it where it is, even beyond its end. Letting go has to start
        // the spring again, or the list would stay there.
        Assert.True(list.Object.Position.Y < 0);
        _game.Release();
        _game.Run(1);
        Assert.Equal(0, list.Object.Position.Y);
    }

    [Fact]
    public void Two_fingers_hold_and_release_their_own_objects()
    {
        Start(60);
        var plain = _game.Find("Plain");
        var other = _game.Find("Other");
        Vector2 On(SceneObject target) => Camera.Main!.ToScreen(target.WorldPosition);
        Input.Press(On(plain), id: 1);
        Input.Press(On(other), id: 2);
        _game.RunFrame();
        Assert.Equal([1, 2], Input.Touches.Select(touch => touch.Id));
        // Finger 1 lets go over the object of finger 2. Plain gets its "up" but no click, and
        // Other is clicked by its own finger alone.
        Input.Release(On(other), id: 1);
        Input.Release(On(other), id: 2);
        _game.RunFrame();
        Assert.Equal("Plain down, Other down, Plain up, Other up, Other click", _demo.Take());
    }

    /// <summary>
    /// The list can move 800 units, so 0.25 gives 200, and a share above 1 is cut to the end. The
    /// share for x has no effect here.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 800)]
    [InlineData(0.25f, 200)]
    [InlineData(7, 800)]
    public void A_relative_position_puts_edges_on_edges(float share, float y)
    {
        Start(60);
        var list = _game.Find<ScrollView>("List");
        list.SetRelativePosition(share, share);
        Assert.Equal(new Vector3(0, y, 0), Vector3.Round(list.Object.Position));
        list.CenterOn(_game.Find("Rows").Find("Row11")!, atOnce: true);
        Assert.Equal(800, list.Object.Position.Y, 2);
    }

    [Fact]
    public void The_wheel_over_anything_else_is_a_pinch()
    {
        Start(60);
        _game.Wheel(_game.Find("Plain"), 2);
        Assert.Equal((2f, _game.Find("Plain")), (Input.Pinch!.Value.Amount, Input.Pinch.Value.Target!));
        // A list that is switched off doesn't take the wheel, so the turn becomes a pinch on the
        // row's face. It lasts for one frame.
        _game.Find<ScrollView>("List").Enabled = false;
        _game.Wheel(_game.Find("Row2/Face"), 1);
        Assert.Equal("Face", Input.Pinch!.Value.Target!.Name);
        _game.RunFrame();
        Assert.Null(Input.Pinch);
    }

    [Fact]
    public void Groups_place_what_is_shown_and_follow_changes()
    {
        Start(60);
        var row = _game.Find("Row");
        var group = row.Get<LayoutGroup>()!;
        // Padding, children and gaps add up to 220 by 120. Seen from the group's middle, the left
        // edge is at -110 and the top at 60, which puts One, 100 by 50, at (-50, 15).
        Assert.Equal(new Vector2(10 + 100 + 5 + 60 + 5 + 30 + 10, 20 + 80 + 20), group.Size);
        Assert.Equal(new Vector2(-110 + 10 + 50, 60 - 20 - 25), new Vector2(row.Find("One")!.Position.X, row.Find("One")!.Position.Y));
        row.Find("One")!.SetActive(false);
        row.Find("Column/Cell1")!.Scale = new Vector3(90, 30, 1);
        _game.RunFrame();
        // The hidden child takes its gap of 5 with it, and the wider cell widens the column around
        // it: 175 in all.
        Assert.Equal(10 + 60 + 5 + 90 + 10, group.Size.X);

        _game.Root.SetActive(false);
        row.Find("Column/Cell1")!.Scale = new Vector3(40, 30, 1);
        // Rebuild works at once and on an inactive tree, without waiting for a frame.
        Layout.Rebuild(row);
        Assert.Equal(10 + 60 + 5 + 40 + 10, group.Size.X);
    }

    /// <summary>What a picture of 60 by 80 takes up once it has wishes.</summary>
    [Theory]
    [InlineData(0, 0, 60)]
    [InlineData(100, 0, 100)]
    [InlineData(30, 90, 90)]
    public void A_wish_gives_a_widget_more_room_but_never_less_than_it_prints(float least, float preferred, float width)
    {
        Start(60);
        var row = _game.Find("Row");
        var element = row.Find("Two")!.Add<LayoutElement>();
        element.MinWidth = least;
        element.PreferredWidth = preferred;
        // The largest of the printed 60, the minimum and the preferred width wins: 30 and 90 give
        // 90, so the row grows from 220 to 250.
        _game.RunFrame();
        Assert.Equal(10 + 100 + 5 + width + 5 + 30 + 10, row.Get<LayoutGroup>()!.Size.X);
    }

    [Fact]
    public void A_list_follows_the_pointer_though_the_row_below_it_goes_away()
    {
        Start(60);
        var list = _game.Find<ScrollView>("List");
        var face = _game.Find("Row2/Face");
        var point = Camera.Main!.ToScreen(face.WorldPosition);
        _game.Press(face);
        Input.Move(point + new Vector2(0, 100));
        _game.RunFrame();
        // The drag belongs to the list once it has begun, so it goes on to the full 250 though the
        // pressed face is destroyed on the way.
        face.Destroy();
        Input.Move(point + new Vector2(0, 250));
        _game.RunFrame();
        Assert.Equal(250, list.Object.Position.Y, 2);
    }
}
