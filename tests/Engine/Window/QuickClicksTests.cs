/*
 * Clicks with a faked X11 pointer faster than frames pass, and checks what QuickClicks remembers.
 * The hand has its own connection to a virtual screen; Collect gathers the strokes made so far,
 * and TryTake hands them out one by one. Without Linux and Xvfb the test returns early and checks
 * nothing.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine.Tests.Window;

/// <summary>A hand on a Linux desktop, quicker than the game's frames.</summary>
public sealed partial class QuickClicksTests : IDisposable
{
    /// <summary>
    /// For XTest, screen -1 is the one the pointer is on; Moment is a delay in milliseconds before
    /// a motion.
    /// </summary>
    const int ThisScreen = -1, LeftButton = 1, Moment = 10;

    readonly string? _desktop = Environment.GetEnvironmentVariable("DISPLAY");

    static bool HasVirtualScreen =>
        OperatingSystem.IsLinux() && Array.Exists((Environment.GetEnvironmentVariable("PATH") ?? "").Split(':'), folder => File.Exists(Path.Combine(folder, "Xvfb")));

    public void Dispose() => Environment.SetEnvironmentVariable("DISPLAY", _desktop);

    [Fact]
    public void What_a_hand_does_in_a_slow_frame_is_told_in_order_and_where_it_was()
    {
        if (!HasVirtualScreen)
            return;
        Environment.SetEnvironmentVariable("DISPLAY", null); // nobody's own desktop is clicked
        using var screen = VirtualScreen.StartIfNeeded();
        QuickClicks.Open();
        var hand = XOpenDisplay(0);
        foreach (var (x, y) in new[] { (100, 200), (150, 180), (400, 300) })
        {
            Move(hand, x, y);
            Use(hand, isDown: true);
            Use(hand, isDown: false);
        }
        Move(hand, 500, 600);
        QuickClicks.Collect();
        // Each stroke carries the way from its place to the pointer's present one, with y pointing
        // up: from (100, 200) to (500, 600) is (400, -400).
        Assert.Equal(new Vector2[] { new(400, -400), new(350, -420), new(100, -300) }.SelectMany(way => new[] { (true, way), (false, way) }), TakeAll());

        // A drag begins, and goes on while the picture is shown.
        Use(hand, isDown: true);
        QuickClicks.Collect();
        Move(hand, 700, 550);
        // The move came after Collect and still counts, so the way is worked out when the stroke
        // is taken: 700 - 500 = 200 and 600 - 550 = 50.
        Assert.Equal([(true, new(200, 50))], TakeAll());
        Use(hand, isDown: false);
        QuickClicks.Collect();
        Assert.Equal([(false, default)], TakeAll());
    }

    static List<(bool, Vector2)> TakeAll()
    {
        List<(bool, Vector2)> strokes = [];
        while (QuickClicks.TryTake(out var stroke))
            strokes.Add(stroke);
        return strokes;
    }

    static void Move(nint hand, int x, int y)
    {
        _ = XTestFakeMotionEvent(hand, ThisScreen, x, y, Moment);
        // Waits until the server has carried out the request; otherwise Collect could come before
        // the event.
        _ = XSync(hand, 0);
    }

    static void Use(nint hand, bool isDown)
    {
        _ = XTestFakeButtonEvent(hand, LeftButton, isDown ? 1 : 0, 0);
        _ = XSync(hand, 0);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    /// <summary>
    /// The delay is an unsigned long in C, as wide as a pointer on Linux, hence nuint.
    /// </summary>
    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
