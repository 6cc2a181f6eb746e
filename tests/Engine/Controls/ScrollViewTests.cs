/*
 * Drags, turns and taps the demo list and its scroll bar, then checks where the list comes to
 * rest. The list's own object moves up as it scrolls, from 0 at the start to 800 at the end, and
 * the bar shows the share of that way. Beyond either end a spring pulls it back, which takes time,
 * so tests run the game on before they read the final place.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Lists that scroll, and their bars.</summary>
public sealed class ScrollViewTests : DemoGame
{
    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_list_scrolls_in_its_window_and_springs_back(int framesPerSecond)
    {
        Start(framesPerSecond);
        var list = Game.Find<ScrollView>("List");
        Game.Drag(Game.Find("Row1/Face"), 0, 300);
        Assert.Equal("Face down, drag started, drag finished, spring off, Face up", Demo.Take());
        Assert.Equal(300, list.Object.Position.Y, 2);
        // The clip range moves against the object by the same amount, which keeps the window still
        // on the screen while the rows pass.
        Assert.Equal(-300, list.Panel!.ClipRange.Y, 2);
        Assert.Equal(300 / 800f, Game.Find<ScrollBar>("Bar").Value, 3);

        // From 300 a drag of -400 ends at -100, beyond the start, so the spring sets in on release
        // and needs the following run to reach 0.
        Game.Drag(Game.Find("Row4/Face"), 0, -400);
        Game.Run(2);
        Assert.Equal("Face down, drag started, drag finished, spring on, Face up, spring finished", Demo.Take());
        Assert.Equal((0f, 0f), (list.Object.Position.Y, list.Panel.ClipRange.Y));

        // A hundred notches of 160 units go far past the end, and the list still stops at 800. It
        // uses the wheel up, so no pinch is left.
        Game.Wheel(Game.Find("Row1/Face"), -100);
        Game.Run(2);
        Assert.Equal(800, list.Object.Position.Y, 2);
        Assert.Null(Input.Pinch);
        Assert.Contains("cut off", Assert.Throws<InvalidOperationException>(() => Game.Tap("Row1/Face")).Message, StringComparison.Ordinal);
    }

    [Theory, InlineData(0, -50), InlineData(-190, 20)]
    public void A_list_can_be_dragged_and_turned_between_and_beside_its_rows(float x, float y)
    {
        Start();
        var list = Game.Find<ScrollView>("List");
        foreach (var row in Game.Find("Rows").Children)
            row.Find("Face")!.Scale = new(360, 80, 1);
        var point = Camera.Main!.ToScreen(list.Object.ToWorld(new(x, y + 50, 0)));
        Assert.Equal("Ground", Camera.Main.Pick(point)!.Object.Name);
        Input.Wheel(-1, point);
        Game.Run(2);
        Assert.Equal(160, list.Object.Position.Y, 2);
        list.ResetPosition();
        var start = list.Object.Position.Y;
        Input.Press(point);
        Input.Move(point + new Vector2(0, 200));
        Game.Run(0.5);
        Assert.Equal(start + 200, list.Object.Position.Y, 2);

        Input.Release(point);
        Game.Run(2);
        // At z -5 Ground keeps the wheel from the list, which stays where ResetPosition put it.
        Game.Find("Ground").Position = new(0, 0, -5);
        list.ResetPosition();
        Input.Wheel(-1, point);
        Game.Run(2);
        Assert.Equal(start, list.Object.Position.Y);
    }

    [Fact]
    public void The_thumb_of_a_scroll_bar_stays_below_the_pointer()
    {
        Start();
        var list = Game.Find<ScrollView>("List");
        var bar = Game.Find("Bar");
        var thumb = Game.Find("Handle");
        bar.Scale = new(2, 2, 1);
        Vector2 On(float y) => Camera.Main!.ToScreen(bar.ToWorld(new(0, y, 0)));
        float Middle() => MathF.Round(thumb.Position.Y);
        var top = Middle();
        // The thumb is grabbed 20 above its middle, and that distance is kept: a pointer at top -
        // 80 puts the middle at top - 100.
        Input.Press(On(top + 20));
        Input.Move(On(top - 80));
        Game.RunFrame();
        Assert.Equal(top - 100, Middle());
        // The way past the bar's end is not added up. Back at top - 30, the thumb is 50 below its
        // start, as if it had never left.
        Input.Move(On(-900));
        Input.Move(On(top - 30));
        Input.Release(On(top - 30));
        Game.RunFrame();
        Assert.Equal(top - 50, Middle());

        // A press beside the thumb brings its middle to the pointer at once.
        Input.Press(On(-60));
        Game.RunFrame();
        Assert.Equal(-60, Middle());
        Input.Release(On(-60));
        Game.RunFrame();
        var place = list.Object.Position.Y;
        Input.Wheel(1, On(100));
        Game.Run(2);
        Assert.Equal(place - 160, list.Object.Position.Y, 1);
    }

    [Fact]
    public void A_list_that_was_pulled_beyond_its_end_comes_back_with_the_pointer()
    {
        Start();
        var list = Game.Find<ScrollView>("List");
        var face = Game.Find("Row1/Face");
        var point = Camera.Main!.ToScreen(face.WorldPosition);
        Game.Press(face);
        // Pairs of the pointer's way since the press and the list's place. Beyond the start the
        // list follows at 0.35 of the way, so -80 gives -28 and -180 gives -63; back inside it is
        // level with the pointer again.
        foreach (var (way, place) in new[] { (20, 20f), (-80, -28f), (-180, -63f), (-40, -14f), (50, 50f), (0, 0f) })
        {
            Input.Move(point + new Vector2(0, way));
            Game.RunFrame();
            Assert.Equal(place, list.Object.Position.Y, 1);
        }
    }

    [Fact]
    public void A_tap_on_a_list_that_springs_back_does_not_leave_it_beyond_its_end()
    {
        Start();
        var list = Game.Find<ScrollView>("List");
        Game.Drag(Game.Find("Row1/Face"), 0, -150);
        Assert.True(list.Spring!.Enabled);
        // The press holds the spring, so a second later the list is still below 0; only the
        // release lets it go home.
        Game.Press(Game.Find("Row1/Face"));
        Game.Run(1);
        Assert.True(list.Object.Position.Y < 0);
        Game.Release();
        Game.Run(1);
        Assert.Equal(0, list.Object.Position.Y);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 800)]
    [InlineData(0.25f, 200)]
    [InlineData(7, 800)]
    public void A_relative_position_puts_edges_on_edges(float share, float y)
    {
        Start();
        var list = Game.Find<ScrollView>("List");
        // The share is held to the end of the list: 0.25 of 800 gives 200, and 7 gives 800 like 1.
        // The list has no way to go sideways, so x stays 0.
        list.SetRelativePosition(share, share);
        Assert.Equal(new Vector3(0, y, 0), Vector3.Round(list.Object.Position));
        list.CenterOn(Game.Find("Rows").Find("Row11")!, atOnce: true);
        Assert.Equal(800, list.Object.Position.Y, 2);
    }

    [Fact]
    public void A_list_follows_the_pointer_though_the_row_below_it_goes_away()
    {
        Start();
        var list = Game.Find<ScrollView>("List");
        var face = Game.Find("Row2/Face");
        var point = Camera.Main!.ToScreen(face.WorldPosition);
        Game.Press(face);
        Input.Move(point + new Vector2(0, 100));
        Game.RunFrame();
        // The pressed face goes away in the middle of the drag, and the way still counts from the
        // first press, up to 250.
        face.Destroy();
        Input.Move(point + new Vector2(0, 250));
        Game.RunFrame();
        Assert.Equal(250, list.Object.Position.Y, 2);
    }
}
