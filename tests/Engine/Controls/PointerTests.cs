/*
 * Plays presses, moves, releases and wheel turns on the demo scene and compares what its objects
 * heard, in order, with one line of text. Input goes in through the Game helpers, through Input
 * itself or as SDL events reported to WindowInput, and shows its effect once a frame has run.
 * Demo.Take hands over the record and starts it afresh, so a test can compare several times. Start
 * has to come first in a test.
 */
using System.Numerics;
using SDL;

namespace Tamberlow.Engine.Tests.Controls;

/// <summary>What pointer, fingers and wheel do to what lies below them.</summary>
public sealed class PointerTests : DemoGame
{
    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_tap_presses_releases_and_clicks_the_nearest_object(int framesPerSecond)
    {
        Start(framesPerSecond);
        Game.Tap("Plain");
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());

        // The release happens over Other, yet the up goes to Plain, which was pressed; a click
        // needs both on the same object.
        Game.Press(Game.Find("Plain"));
        Game.MoveTo(Game.Find("Other"));
        Game.Release();
        Assert.Equal("Plain down, Plain up", Demo.Take());

        Game.Find("Plain").Get<BoxCollider>()!.Enabled = false;
        Assert.Contains("switched on", Assert.Throws<InvalidOperationException>(() => Game.Tap("Plain")).Message, StringComparison.Ordinal);
    }

    [Theory, InlineData(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST), InlineData(SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE)]
    public void Another_window_takes_the_mouse_without_a_click(SDL_EventType news)
    {
        Start();
        var plain = Game.Find("Plain");
        Game.Press(plain);
        Assert.Equal(plain, Input.Hovered);
        // The lost mouse ends the touch with an up and no click. The later Release therefore finds
        // nothing to let go and adds no second up; it only brings the hover back.
        WindowInput.Report(new SDL_Event { window = new SDL_WindowEvent { type = news } });
        Game.RunFrame();
        Assert.Empty(Input.Touches);
        Assert.Null(Input.Hovered);
        Game.Release();
        Assert.Equal("Plain down, Plain up", Demo.Take());
        Assert.Equal(plain, Input.Hovered);
    }

    [Theory, InlineData(0, 1, true), InlineData(1, 0, false)]
    public void Only_an_upright_turn_of_the_wheel_zooms(float x, float y, bool zooms)
    {
        Start();
        WindowInput.Report(new SDL_Event { wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, x = x, y = y } });
        Game.RunFrame();
        Assert.Equal(zooms, Input.Pinch is not null);
    }

    [Theory, InlineData(39), InlineData(-39)]
    public void A_button_is_clicked_up_to_its_edges_though_it_sinks_in(int y)
    {
        Start();
        // The offset is given in design units and ToScreen answers in pixels, so y is scaled by
        // the pixel height over the design height.
        Click(Camera.Main!.ToScreen(Game.Find("Plain").WorldPosition) + new Vector2(0, y * Camera.Main.PixelRect.Height / Screen.DesignHeight));
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
    }

    [Fact]
    public void A_press_and_its_release_within_one_frame_still_click()
    {
        Start(15);
        var point = Camera.Main!.ToScreen(Game.Find("Plain").WorldPosition);
        // Both pairs are queued before a frame runs. The first frame plays one press and release,
        // the second frame the other, so neither click is lost or merged.
        foreach (var _ in new int[2])
        {
            Input.Press(point);
            Input.Release(point);
        }
        Game.RunFrame();
        Assert.Equal((point, true), (Input.Position, Input.Touches[0].HasEnded));
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
        Game.RunFrame();
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
        Game.RunFrame();
        // With the queue empty and no touch left, the position falls back to its default.
        Assert.Equal(default, Input.Position);
    }

    [Theory, InlineData(60), InlineData(2)]
    public void The_second_half_of_a_double_click_never_hits_what_the_first_has_brought_to_light(int framesPerSecond)
    {
        Start(framesPerSecond);
        var plain = Game.Find("Plain");
        PointerListener.Of(plain).Clicked += _ => plain.SetActive(false);
        var point = Camera.Main!.ToScreen(plain.WorldPosition);
        Click(point);
        Click(point);
        // The first click hides Plain and so uncovers Ground, but the second reaches neither. At 2
        // frames per second a frame lasts half a second, so the guard has to hold across slow
        // frames too.
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
        Game.Run(1.5);
        Click(point);
        Assert.Equal("Ground down, Ground up, Ground click", Demo.Take());
    }

    [Fact]
    public void The_second_half_of_a_double_click_does_nothing_again_that_is_done()
    {
        Start();
        var plain = Game.Find("Plain");
        var point = Camera.Main!.ToScreen(plain.WorldPosition);
        Click(point);
        Click(point);
        Assert.Equal("Plain down, Plain up, Plain click, Plain down, Plain up, Plain click", Demo.Take());
        // From here on a click on Plain settles the matter, and the second click of a pair is
        // dropped. Before, without Settle, both had counted.
        PointerListener.Of(plain).Clicked += _ => Haste.Settle();
        Click(point);
        Click(point);
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
        Game.Run(0.3);
        Click(point);
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(0.6)] // one that nobody has asked for
    public void A_window_is_not_pressed_before_it_can_be_seen(double seconds)
    {
        Start();
        Haste.Protect(Game.Find("Radios"), seconds);
        // Stops 0.1 seconds before the protection ends: Radio1 is still deaf, while Plain, which
        // is outside Radios, answers as usual.
        Game.Run(seconds - 0.1);
        var point = Camera.Main!.ToScreen(Game.Find("Radio1").WorldPosition);
        Click(point);
        Assert.Equal("", Demo.Take());
        Click(Camera.Main.ToScreen(Game.Find("Plain").WorldPosition));
        Assert.Equal("Plain down, Plain up, Plain click", Demo.Take());
        Game.Run(0.3);
        Click(point);
        Assert.Contains("Radio1 click", Demo.Take(), StringComparison.Ordinal);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_drag_tells_its_listener_the_whole_way_in_design_units(int framesPerSecond)
    {
        Start(framesPerSecond);
        var plain = Game.Find("Plain");
        Demo.ListenToDrags(plain);
        // A way of 6 units still counts as a tap: it clicks and tells no drag. The way of 300 by
        // -40 is told in full and ends without a click.
        Game.Drag(plain, 6, 0);
        Assert.Equal(default, Demo.Way);
        Game.Drag(plain, 300, -40);
        Assert.Equal(new Vector2(300, -40), Vector2.Round(Demo.Way));
        Assert.Equal("Plain down, Plain up, Plain click, Plain down, Plain up", Demo.Take());
    }

    [Fact]
    public void Two_fingers_hold_and_release_their_own_objects()
    {
        Start();
        var plain = Game.Find("Plain");
        var other = Game.Find("Other");
        Vector2 On(SceneObject target) => Camera.Main!.ToScreen(target.WorldPosition);
        Input.Press(On(plain), id: 1);
        Input.Press(On(other), id: 2);
        Game.RunFrame();
        Assert.Equal([1, 2], Input.Touches.Select(touch => touch.Id));
        // Finger 1 lifts over Other but had pressed Plain, so Plain gets its up and no click.
        // Finger 2 lifts where it pressed and clicks.
        Input.Release(On(other), id: 1);
        Input.Release(On(other), id: 2);
        Game.RunFrame();
        Assert.Equal("Plain down, Other down, Plain up, Other up, Other click", Demo.Take());
    }

    [Fact]
    public void The_wheel_over_anything_else_is_a_pinch()
    {
        Start();
        Game.Wheel(Game.Find("Plain"), 2);
        Assert.Equal((2f, Game.Find("Plain")), (Input.Pinch!.Value.Amount, Input.Pinch.Value.Target!));
        // With its list switched off, a row no longer scrolls, and the same wheel turn becomes a
        // pinch aimed at the row's face.
        Game.Find<ScrollView>("List").Enabled = false;
        Game.Wheel(Game.Find("Row2/Face"), 1);
        Assert.Equal("Face", Input.Pinch!.Value.Target!.Name);
        Game.RunFrame();
        Assert.Null(Input.Pinch);
    }

    /// <summary>
    /// Press and release get a frame of their own, so a click takes two frames of game time; at 2
    /// frames per second that is a whole second.
    /// </summary>
    void Click(Vector2 point)
    {
        Input.Press(point);
        Game.RunFrame();
        Input.Release(point);
        Game.RunFrame();
    }
}
