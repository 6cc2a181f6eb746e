using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>The program as a whole.</summary>
public static class App
{
    /// <summary>The program stood still (true) and goes on (false).</summary>
    public static event Action<bool>? Paused;

    public static event Action<bool>? Focused;

    /// <summary>The last chance to save something.</summary>
    public static event Action? Quitting;

    public static string Version { get; } =
        (Assembly.GetEntryAssembly() ?? typeof(App).Assembly).GetName().Version?.ToString(3) ?? "1.0.0";

    public static bool IsQuitting { get; private set; }

    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Quitting?.Invoke();
    }

    internal static void RaisePaused(bool paused) => Paused?.Invoke(paused);

    internal static void RaiseFocused(bool focused) => Focused?.Invoke(focused);
}
