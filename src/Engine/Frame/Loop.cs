namespace Tamberlow.Engine;

/// <summary>One frame after the other, each with its parts in a fixed order.</summary>
public static class Loop
{
    public const double FixedStep = 0.02;

    /// <summary>A longer gap between two frames means that the program stood still, whatever the reason.</summary>
    const double LongestFrame = 5;

    static double _fixedNow;

    /// <summary>Raised in every frame when all has its place; whoever has a window draws then.</summary>
    internal static event Action? Draw;

    /// <summary>Runs one frame after the given real seconds.</summary>
    public static void Advance(double seconds)
    {
        if (seconds > LongestFrame)
        {
            App.LastStandstill = seconds;
            App.RaisePaused(true);
            App.RaisePaused(false);
            seconds = 0;
        }
        Clock.Frame++;
        Clock.UnscaledDelta = (float)seconds;
        var now = Clock.Now + seconds * Clock.TimeScale;
        MainThread.RunPosted();
        Input.BeginFrame();
        RunFixedSteps(now);
        Clock.Delta = (float)(seconds * Clock.TimeScale);
        Clock.Now = now;
        Beat.Advance();

        FrameCalls.RunFirstFrames();
        FrameCalls.RunFrames();
        Routines.RunDue();
        Motions.Advance();
        FrameCalls.RunLates();
        FrameCalls.RunFirstFrames();
        Layout.Update();
        Draw?.Invoke();
        Routines.RunEndOfFrame();
        Removals.FinishAll();
        Scene.SwitchIfAsked();
    }

    /// <summary>Ends everything that runs and sets the game clock to 0.</summary>
    internal static void Restart()
    {
        Scene.Clear();
        Routines.Clear();
        Input.Reset();
        App.Restart();
        Beat.Restart();
        Clock.Now = 0;
        Clock.Delta = 0;
        Clock.TimeScale = 1;
        _fixedNow = 0;
    }

    static void RunFixedSteps(double until)
    {
        Clock.Delta = (float)FixedStep;
        while (_fixedNow + FixedStep <= until + 1e-9)
        {
            _fixedNow += FixedStep;
            Clock.Now = _fixedNow;
            FrameCalls.RunFixes();
        }
    }
}
