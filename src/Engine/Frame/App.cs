namespace Tamberlow.Engine;

/// <summary>The program as a whole.</summary>
public static class App
{
    /// <summary>The program stood still (true) and goes on (false).</summary>
    public static event Action<bool>? Paused;

    /// <summary>How long it last stood still, in seconds.</summary>
    public static double LastStandstill { get; internal set; }

    public static event Action<bool>? Focused;

    /// <summary>The last chance to save something.</summary>
    public static event Action? Quitting;

    public static bool IsQuitting { get; private set; }

    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        foreach (var listener in Delegate.EnumerateInvocationList(Quitting))
            Guard(listener);
    }

    internal static void RaisePaused(bool paused)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Paused))
            Guard(() => listener(paused));
    }

    internal static void RaiseFocused(bool focused)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Focused))
            Guard(() => listener(focused));
    }

    /// <summary>A program that runs another game in the same process has not quit yet.</summary>
    internal static void Restart() => IsQuitting = false;

    static void Guard(Action listener)
    {
        try
        {
            listener();
        }
        catch (Exception error)
        {
            Log.Fault($"A listener of the program's events failed: {error}");
        }
    }
}
