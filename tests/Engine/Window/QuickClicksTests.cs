using System.Numerics;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine.Tests.Window;

/// <summary>A hand on a Linux desktop, quicker than the game's frames.</summary>
public sealed partial class QuickClicksTests : IDisposable
{
    const int ThisScreen = -1, LeftButton = 1, Moment = 10;

    readonly string? _desktop = Environment.GetEnvironmentVariable("DISPLAY");

    static bool HasVirtualScreen =>
        OperatingSystem.IsLinux() && Array.Exists((Environment.GetEnvironmentVariable("PATH") ?? "").Split(':'), folder => File.Exists(Path.Combine(folder, "Xvfb")));

    public void Dispose() => Environment.SetEnvironmentVariable("DISPLAY", _desktop);

    [Fact]
    public void Two_clicks_in_one_slow_frame_are_told_in_order_and_where_they_were()
    {
        if (!HasVirtualScreen)
            return;
        Environment.SetEnvironmentVariable("DISPLAY", null); // nobody's own desktop is clicked
        using var screen = VirtualScreen.StartIfNeeded();
        QuickClicks.Open();
        var hand = XOpenDisplay(0);
        foreach (var (x, y) in new[] { (100, 200), (150, 180), (400, 300) })
        {
            _ = XTestFakeMotionEvent(hand, ThisScreen, x, y, Moment);
            foreach (var isPress in new[] { 1, 0 })
                _ = XTestFakeButtonEvent(hand, LeftButton, isPress, 0);
        }
        _ = XTestFakeMotionEvent(hand, ThisScreen, 500, 600, Moment);
        _ = XSync(hand, 0);
        QuickClicks.Collect();

        List<(bool, Vector2)> strokes = [];
        while (QuickClicks.TryTake(out var stroke))
            strokes.Add(stroke);
        Assert.Equal(new Vector2[] { new(400, -400), new(350, -420), new(100, -300) }.SelectMany(way => new[] { (true, way), (false, way) }), strokes);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
