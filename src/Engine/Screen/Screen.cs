using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The picture's size in pixels. Screen points are pixels from its lower left corner.</summary>
public static class Screen
{
    /// <summary>The design area in which screens are laid out; it always fits into the window whole.</summary>
    public const int DesignWidth = 2442, DesignHeight = 1290;

    /// <summary>The scale of a screen root: the view is two world units high.</summary>
    public const float RootScale = 2f / DesignHeight;

    const float DesignAspect = (float)DesignWidth / DesignHeight;

    /// <summary>The window has another size, or another camera shows what is in it.</summary>
    public static event Action? Resized;

    public static int Width { get; private set; } = DesignWidth;
    public static int Height { get; private set; } = DesignHeight;

    /// <summary>The part in pixels that nothing covers.</summary>
    public static Rect SafeArea { get; private set; } = new(0, 0, DesignWidth, DesignHeight);

    /// <summary>"Draw every n-th frame"; kept for whoever asks, the desktop draws them all.</summary>
    public static int FrameInterval { get; set; } = 1;

    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Told by the window whenever its size changes.</summary>
    public static void Resize(int width, int height, Rect? safeArea = null)
    {
        var safe = safeArea ?? new Rect(0, 0, width, height);
        if (width < 1 || height < 1 || (width, height, safe) == (Width, Height, SafeArea))
            return;
        Width = width;
        Height = height;
        SafeArea = safe;
        Measure();
    }

    /// <summary>Has everybody look again how much is seen.</summary>
    internal static void Measure() => Resized?.Invoke();

    /// <summary>
    /// The share of the screen that the design area fills, as large as the safe area allows. Each axis is aligned by a
    /// share of the space that is left: 0 is left or bottom, 1 right or top.
    /// </summary>
    public static Rect FitDesign(Vector2 alignment)
    {
        var wide = DesignAspect * SafeArea.Height <= SafeArea.Width;
        var width = wide ? DesignAspect * SafeArea.Height : SafeArea.Width;
        var height = wide ? SafeArea.Height : SafeArea.Width / DesignAspect;
        return new Rect(
            (SafeArea.X + (SafeArea.Width - width) * alignment.X) / Width,
            (SafeArea.Y + (SafeArea.Height - height) * alignment.Y) / Height,
            width / Width,
            height / Height);
    }
}
