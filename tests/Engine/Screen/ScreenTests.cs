/*
 * Checks how the design area is fitted into windows of other shapes, and which collider is picked
 * at a point on the screen. The fitting tests resize the window and read the viewport of the main
 * camera, or of one just added. The picking test turns a world position into a screen point and
 * asks the camera what lies there.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests;

public sealed class ScreenTests : IDisposable
{
    readonly Headless _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(2442, 1290, 1, 1, 0, 0, 1, 1)]
    [InlineData(2400, 1080, 0.5f, 0.5f, 0.0741f, 0, 0.8519f, 1)]
    [InlineData(2400, 1080, 1, 0, 0.1481f, 0, 0.8519f, 1)]
    [InlineData(1920, 1200, 0, 1, 0, 0.1548f, 1, 0.8452f)]
    public void The_design_area_fits_into_any_window(int width, int height, float alignX, float alignY, float x, float y, float shareX, float shareY)
    {
        // The area is 2442 by 1290. In a window of 2400 by 1080 the height decides: 1080 * 2442 /
        // 1290 is about 2044, a share of 0.8519. The free 0.1481 goes before the area in
        // proportion to the alignment, so 0.5 gives 0.0741.
        _game.Root.Get<ScreenRoot>()!.Alignment = new Vector2(alignX, alignY);
        Screen.Resize(width, height);
        // The detour makes the last call a real change of size, back to one already used.
        Screen.Resize(width, height + 1);
        Screen.Resize(width, height);
        var fitted = Camera.Main!.Viewport;
        Assert.Equal((x, y, shareX, shareY), (MathF.Round(fitted.X, 4), MathF.Round(fitted.Y, 4), MathF.Round(fitted.Width, 4), MathF.Round(fitted.Height, 4)));

        var corner = Camera.Main.ToScreen(_game.Root.ToWorld(new Vector3(-1221, -645, 0)));
        Assert.Equal(new Vector2(MathF.Round(fitted.X * width), MathF.Round(fitted.Y * height)), Vector2.Round(corner));
    }

    /// <summary>Maps choose their first view by what is seen.</summary>
    [Fact]
    public void A_camera_that_comes_into_the_scene_fits_the_window_at_once()
    {
        Screen.Resize(1920, 1200);
        var fitted = Camera.Main!.Viewport;
        // No frame runs in between, so the new camera must have its viewport as soon as it is
        // added.
        Assert.Equal(fitted, new SceneObject("Next").Add<Camera>().Viewport);
    }

    /// <summary>Two overlapping colliders: which one is hit.</summary>
    [Theory]
    [InlineData(0, 0, 0, "late")]
    [InlineData(-1, 0, 0, "early")]
    [InlineData(0, 0, -2, "early")]
    [InlineData(-1, -1, 0, "late")]
    public void The_nearest_collider_is_hit_and_the_later_one_at_equal_depth(float earlyZ, float lateZ, float earlyCenter, string hit)
    {
        var early = new SceneObject("early", _game.Root) { Position = new Vector3(0, 0, earlyZ) };
        var late = new SceneObject("late", _game.Root) { Position = new Vector3(0, 0, lateZ) };
        foreach (var target in new[] { early, late })
            target.Add<BoxCollider>().Size = new Vector3(100, 100, 0);
        early.Get<BoxCollider>()!.Center.Z = earlyCenter;
        // Both objects share x and y, so only depth decides. A smaller z is nearer, and the
        // collider's centre counts too: -2 brings early to the front.
        Assert.Equal(hit, Camera.Main!.Pick(Camera.Main.ToScreen(early.WorldPosition))!.Object.Name);
    }
}
