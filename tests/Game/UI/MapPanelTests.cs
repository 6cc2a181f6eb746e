/*
 * Checks the map that is dragged and zoomed, and how the view, the displays at its edge and the
 * backdrop adapt to the shape of the window. TestMap is a panel over a ground of known size; the
 * tests drive it with simulated mouse, wheel and fingers, let frames pass and read position and
 * scale. Expected values come from the view of 2442 x 1290 units and the size of the ground.
 * Alignment settings and window size are static, so the tests that change them put them back.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI;

/// <summary>A map of 4000 x 3000 units that wires its ground as the map screens do.</summary>
public sealed class TestMap : DragablePanel
{
    protected override void OnCreated()
    {
        // The panel does not hear the ground by itself here: without these two handlers neither
        // drags nor taps would reach it. The ground comes from the template's
        // BoxColliderToCheckSize attribute.
        var ground = PointerListener.Of(BoxColliderToCheckSize!.Object);
        ground.Dragged += OnDragEvent;
        ground.Pressed += OnDragPanelPressEvent;
    }
}

[Collection(RunningGame.Name)]
public sealed class MapPanelTests : IDisposable
{
    readonly Headless _game = GameContent.Start();
    readonly TestMap _map;
    readonly SceneObject _ground;

    static MapPanelTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Test/Map", """
            <Object Component="TestMap" BoxColliderToCheckSize="@Ground">
              <Object Name="Ground" Component="BoxCollider" Size="4000 3000 1" />
            </Object>
            """);
    }

    public MapPanelTests()
    {
        _map = _game.Show("Test/Map").Get<TestMap>()!;
        _ground = _map.Object.Find("Ground")!;
    }

    public void Dispose() => _game.Dispose();

    float Scale => _map.Object.Scale.X;

    [Fact]
    public void The_map_follows_a_drag_and_always_fills_the_view()
    {
        _game.Drag(_ground, -200, 100);
        // The map may end up to 12 units off the pointer's way.
        Assert.Equal(new Vector2(-200, 100), new Vector2(_map.Object.Position.X, _map.Object.Position.Y), (a, b) => Vector2.Distance(a, b) < 12);

        _map.ScrollToPos(new Vector3(9000, 0, 0));
        // Just 0.98 of the ground counts: 3920 wide against a view of 2442 leaves 739 to either
        // side, and a wish for 9000 ends there.
        Assert.Equal((4000 * 0.98f - 2442) / 2, _map.Object.Position.X, 0.1f);

        // Zoomed out fully, the map has no play sideways and stands in the middle, whatever place
        // was asked for.
        _map.SetZoomOnPos(new Vector2(500, 500), _map._maxZoomOutScale);
        Assert.Equal(0, _map.Object.Position.X, 0.1f);
    }

    [Fact]
    public void What_lies_at_the_lower_edge_comes_out_from_under_the_display()
    {
        _map._below = 150;
        // 2940 high against 1290 leaves 825 each way. Only the way up gains the 150 of _below,
        // because moving the map up is what brings its lower edge into view.
        const float Range = (3000 * 0.98f - 1290) / 2;
        foreach (var (asked, reached) in new[] { (9000, Range + 150), (-9000, -Range) })
        {
            _map.ScrollToPos(new Vector3(0, asked, 0));
            Assert.Equal(reached, _map.Object.Position.Y, 0.1f);
        }
    }

    [Fact]
    public void Two_quick_taps_show_the_whole_map_and_two_more_its_details()
    {
        // A drag does not count as the first of two taps, so the single tap after it changes
        // nothing.
        _game.Drag(_ground, 50, 0);
        _game.Tap(_ground);
        Assert.Equal(1, Scale);
        _game.Tap(_ground);
        Assert.Equal(_map._maxZoomOutScale, Scale);

        // Long enough for the next tap to begin a new pair instead of joining the last one.
        _game.Run(0.5);
        _game.Tap(_ground);
        _game.Tap(_ground);
        Assert.Equal(_map._maxZoomInScale, Scale);
    }

    [Fact]
    public void The_map_glides_to_where_the_wheel_leads_and_keeps_what_lies_below_the_mouse()
    {
        var mouse = new Vector2(1500, 500);
        // The point of the map that lies under the mouse, in the map's own coordinates; it must
        // stay the same in every frame of the glide.
        Vector3 Below() => _map.Object.ToLocal(Camera.Main!.ToWorld(mouse));
        var place = Below();
        List<float> scales = [Scale];
        for (var frame = 0; frame < 60; frame++)
        {
            // Two notches, in the first two frames; the other 58 only let the movement run out.
            if (frame < 2)
                Input.Wheel(1, mouse);
            _game.RunFrame();
            scales.Add(Scale);
            Assert.Equal(0, Vector3.Distance(place, Below()), 0.5f);
        }
        var steps = scales.Zip(scales.Skip(1), (from, to) => to - from).ToList();
        Assert.True(steps[0] > 0, "it moves at once");
        // No single frame may cover more than a third of the way, so a jump to the goal would fail
        // here.
        Assert.InRange(steps.Max(), 0.001f, (scales[^1] - scales[0]) / 3);
        Assert.Equal(0, steps[^1]);
        // A notch is worth a tenth of the range between the two zoom limits.
        Assert.Equal(1 + 2 * (_map._maxZoomInScale - _map._maxZoomOutScale) / 10, Scale, 0.01f);
    }

    [Fact]
    public void Wheel_and_fingers_zoom_but_not_through_a_popup()
    {
        _game.Wheel(_ground, 1);
        Assert.True(Scale > 1);

        var before = Scale;
        Input.Press(new Vector2(1000, 600), 1);
        Input.Press(new Vector2(1200, 600), 2);
        // Two fingers that rest must not zoom; only a change in their distance does.
        _game.Run(0.1);
        Assert.Equal(before, Scale);
        // The second finger moves away, so the distance grows from 200 to 490.
        for (var x = 1210; x < 1500; x += 10)
        {
            Input.Move(new Vector2(x, 600), 2);
            _game.RunFrame();
        }
        Assert.True(Scale > before + 0.3f);
        Input.Release(new Vector2(1000, 600), 1);
        Input.Release(new Vector2(1500, 600), 2);
        // Lets the zoom settle before the scale is read again.
        _game.Run(0.5);

        // Covers the whole view and lies in front of the ground, so the wheel and both taps end at
        // the popup.
        var popup = new SceneObject("Popup", _game.Root) { Position = new Vector3(0, 0, -50) }.Add<BoxCollider>();
        popup.Size = new Vector3(2442, 1290, 1);
        before = Scale;
        _game.Wheel(popup.Object, -3);
        _game.Tap(popup.Object);
        _game.Tap(popup.Object);
        Assert.Equal(before, Scale);
    }

    [Fact]
    public void A_very_wide_or_high_window_zooms_in_only_for_as_long_as_it_has_that_shape()
    {
        Camera.Main!.FillsWindow = true;
        _map.SetZoomOnPos(new Vector2(100, 50), 0.7f);
        // One window far wider and one far higher than the view: at 0.7 the map could not fill
        // either.
        foreach (var (width, height) in new[] { (3440, 1000), (800, 1200) })
        {
            Screen.Resize(width, height);
            _game.Run(0.1);
            Assert.True(Scale > 0.71f);
            Screen.Resize(2442, 1290);
            _game.Run(0.1);
            // The forced zoom is not remembered as the player's: the old shape brings back 0.7.
            Assert.Equal(0.7f, Scale, 0.001f);
        }

        Screen.Resize(3440, 1000);
        _game.Run(0.1);
        // Without arguments the zoom is 1. The window forces more, but 1 is what counts once the
        // shape is normal again.
        _map.SetZoomOnPos(); // as a map that opens in such a window
        Screen.Resize(2442, 1290);
        _game.Run(0.1);
        Assert.Equal(1, Scale, 0.001f);
    }

    /// <summary>
    /// At 2400 x 1080 the view takes 1080 * 2442 / 1290 = 2045 pixels, 0.8519 of the width. The
    /// remaining 0.1481 lies right of it for 0, half on each side for 1, and left of it for 2.
    /// Vertically the order is reversed: 0 gives the whole rest as y, 2 none.
    /// </summary>
    [Theory]
    [InlineData(2442, 1290, 1, 1, 0, 0, 1, 1)]
    [InlineData(2400, 1080, 1, 1, 0.0741f, 0, 0.8519f, 1)]
    [InlineData(2400, 1080, 0, 1, 0, 0, 0.8519f, 1)]
    [InlineData(2400, 1080, 2, 1, 0.1481f, 0, 0.8519f, 1)]
    [InlineData(1920, 1200, 1, 0, 0, 0.1548f, 1, 0.8452f)]
    [InlineData(1920, 1200, 1, 1, 0, 0.0774f, 1, 0.8452f)]
    [InlineData(1920, 1200, 1, 2, 0, 0, 1, 0.8452f)]
    public void The_view_stands_in_the_window_where_the_player_wants_it(int width, int height, int horizontal, int vertical, float x, float y, float w, float h)
    {
        GameConfig.ScreenAlignHorizontal = horizontal;
        GameConfig.ScreenAlignVertical = vertical;
        var root = new SceneObject("UI").Add<UIRoot>();
        Screen.Resize(width, height);

        var view = Camera.Main!.Viewport;
        Assert.Equal([x, y, w, h], [view.X, view.Y, view.Width, view.Height], (a, b) => MathF.Abs(a - b) < 0.0002f);

        root.Object.DestroyNow();
        GameConfig.ScreenAlignHorizontal = 1;
        GameConfig.ScreenAlignVertical = 1;
    }

    [Theory]
    [InlineData(1, -500)]
    [InlineData(0, 0)] // who has moved the view to one side wants the displays there, too
    [InlineData(2, 0)]
    public void Displays_keep_to_the_edges_of_a_wide_window_and_come_back_with_its_shape(int alignment, float way)
    {
        // The window is 1000 units wider than the view, 500 on each side when centred. A display
        // of the left side then goes from 100 to -400 and, with the old width, back to exactly
        // 100.
        Camera.Main!.FillsWindow = true;
        GameConfig.ScreenAlignHorizontal = alignment;
        var root = new SceneObject("UI").Add<UIRoot>();
        var display = new SceneObject("Display").Add<AtEdge>();
        display.Side = new Vector2(-1, 1);
        display.Object.Position = new Vector3(100, 50, 0);
        foreach (var (width, goal) in new[] { (3442, 100 + way), (2442, 100) })
        {
            Screen.Resize(width, 1290);
            _game.Run(0.1);
            // The height does not change, so the display keeps its 50 although its Side also
            // points up.
            Assert.Equal(new Vector2(goal, 50), new Vector2(display.Object.Position.X, display.Object.Position.Y), (a, b) => Vector2.Distance(a, b) < 1);
        }
        root.Object.DestroyNow();
        GameConfig.ScreenAlignHorizontal = 1;
    }

    [Theory]
    [InlineData(2442, 1290, 1)]
    [InlineData(3442, 1290, 1.41)]
    [InlineData(2442, 3290, 2.55)]
    public void A_backdrop_fills_the_window_and_its_ground_stays_below_whoever_stands_there(int width, int height, double growth)
    {
        const float Line = 200;
        Camera.Main!.FillsWindow = true;
        var root = new SceneObject("UI").Add<UIRoot>();
        var backdrop = new SceneObject("Land").Add<Backdrop>();
        (backdrop.Covers, backdrop.Keeps) = (new(2442, 1290), Line);
        Screen.Resize(width, height);
        _game.Run(0.1);
        var middle = backdrop.Object.Position.Y;
        var scale = backdrop.Object.Scale.X;
        // The larger of the two ratios wins: 3442 / 2442 = 1.41 or 3290 / 1290 = 2.55.
        Assert.Equal(growth, scale, 0.01);
        // The backdrop may move only as far as it overhangs the window, or a gap would open at an
        // edge.
        Assert.True(MathF.Abs(middle) <= (1290 * scale - height) / 2 + 1);
        // At a scale of 1.41 the line at 200 would rise to 282, so the middle goes down by 82. In
        // the high window nothing overhangs above or below, so the line cannot be held there.
        if (height == 1290)
            Assert.Equal(Line, middle + Line * scale, 0.5f);
        root.Object.DestroyNow();
        Screen.Resize(2442, 1290);
    }
}
