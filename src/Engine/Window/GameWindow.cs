using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>What a computer lacks for a window.</summary>
public enum WindowNeed { Screen, Graphics }

/// <summary>The game's window: it shows the scene, hears the player, and gives the game its frames.</summary>
public static class GameWindow
{
    const int SmallestWidth = 640, SmallestHeight = 360;
    const string FullScreen = "FullScreen";

    /// <summary>Frames a second while the player works in another window or has left this one alone, and while it is minimised.</summary>
    const int AloneRate = 30, MinimisedRate = 10;

    /// <summary>In seconds. A desktop may have lost what it showed; and who has touched nothing for longer than any battle takes is away.</summary>
    const double LongestUnchanged = 0.5, LongestWatching = 300;

    /// <summary>The same where the processor draws, which hardly comes to more pictures than those of <see cref="AloneRate"/>.</summary>
    const double LongestWatchingSoftware = 10;

    /// <summary>
    /// Seconds between two pictures where the processor draws and the player is elsewhere, and how long after his last touch he is.
    /// A battle may be watched beside other work.
    /// </summary>
    const double BetweenGlances = 0.2, LongestPause = 3;

    /// <summary>The same for what moves behind an open window of the game.</summary>
    const double BetweenVeiled = 0.1;

    static Action<WindowNeed>? _explain;
    static bool _isFocused = true, _hasChanged;
    static double _drawnAt, _frameBegan;
    static int _rate = Screen.TargetFrameRate;

    internal static Renderer Renderer { get; private set; } = null!;

    public static bool IsOpen => Renderer is not null;

    /// <summary>Draw calls of the last picture.</summary>
    public static int DrawCalls => Renderer.DrawCalls;

    /// <summary>Opens the window. False, with a line in the log, where there is no screen to open it on.</summary>
    /// <param name="title">What stands above it.</param>
    /// <param name="hidden">For tools that only make pictures.</param>
    /// <param name="explain">Tells the player what is missing. Without graphics the program ends behind it.</param>
    public static bool Open(string title, bool hidden = false, Action<WindowNeed>? explain = null)
    {
        _explain = explain;
        if (!Display.Exists())
            return Fail();
        LargeBlocks.GiveBack();
        EndWithoutGraphics();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow | (hidden ? ConfigFlags.HiddenWindow : ConfigFlags.VSyncHint));
        Raylib.InitWindow(Screen.DesignWidth * 2 / 3, Screen.DesignHeight * 2 / 3, title);
        if (!Raylib.IsWindowReady())
            return Fail();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Display.WatchLoss();
        GraphicsCard.Describe();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
        Clipboard.Read = Raylib.GetClipboardText_;
        Clipboard.Write = Raylib.SetClipboardText;
        Renderer = new Renderer();
        if (!hidden)
            FitToMonitor();
        return true;
    }

    static bool Fail()
    {
        Log.Error("Tamberlow needs a screen: no window could be opened.");
        _explain?.Invoke(WindowNeed.Screen);
        return false;
    }

    /// <summary>The window library only warns when the driver can open no window for it, and then crashes for want of one.</summary>
    static unsafe void EndWithoutGraphics()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Hear(int level, sbyte* text, sbyte* values)
        {
            const string NoInterface = "Error: 65542", OldVersion = "Error: 65543", NoFormat = "Error: 65545";
            var message = Logging.GetLogMessage((nint)text, (nint)values);
            if (!message.Contains(NoInterface) && !message.Contains(OldVersion) && !message.Contains(NoFormat))
            {
                Log.Warning(message);
                return;
            }
            Log.Error($"Tamberlow needs OpenGL 3.3, which a newer driver for the graphics card may bring. {message}");
            _explain?.Invoke(WindowNeed.Graphics);
            Environment.Exit(1);
        }
    }

    static void FitToMonitor()
    {
        const float Share = 0.85f;
        var monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor)) * Share;
        var scale = Math.Min(room.X / Screen.DesignWidth, room.Y / Screen.DesignHeight);
        if (scale <= 0)
            return;
        var size = new Vector2(Screen.DesignWidth, Screen.DesignHeight) * scale;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        var place = (room / Share - size) / 2 + Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>Fills the screen if the player has left it so.</summary>
    public static void RestoreFullScreen()
    {
        if (Preferences.GetInt(FullScreen) == 1)
            Raylib.ToggleBorderlessWindowed();
    }

    /// <summary>Changes between a window and the whole screen, for the next start as well.</summary>
    internal static void ToggleFullScreen()
    {
        Raylib.ToggleBorderlessWindowed();
        Preferences.Set(FullScreen, Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) ? 1 : 0);
    }

    /// <summary>Runs the game until it ends or the player closes the window. Compiled well at once: else that would come in the midst of a frame.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Run()
    {
        using var stop = EndOn(PosixSignal.SIGTERM);
        using var interrupt = EndOn(PosixSignal.SIGINT);
        Raylib.SetTargetFPS(Screen.TargetFrameRate);
        Speaker.Open();
        QuickClicks.Open();
        Taps.Open();
        if (Font.Normal is null)
            Log.Error("The game's fonts are missing; its texts cannot be shown.");
        Loop.Draw += Draw;
        TellSize();
        var last = Clock.RealNow;
        while (!App.IsQuitting)
        {
            if (Raylib.WindowShouldClose())
                App.Quit();
            TellSize();
            TellFocus();
            WindowInput.Report();
            var now = Clock.RealNow;
            Loop.Advance(now - last);
            TellStandstill(Clock.RealNow - now);
            Speaker.Update();
            last = now;
        }
        Loop.Draw -= Draw;
        Close();
    }

    /// <summary>Whoever ends the program from outside lets it save first.</summary>
    static PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        MainThread.Post(App.Quit);
    });

    public static void Close()
    {
        Speaker.Close();
        Raylib.CloseWindow();
    }

    /// <summary>A picture that nobody sees, or that would look like the last one, is not drawn: a game is left open for hours.</summary>
    static void Draw()
    {
        var isMinimised = Raylib.IsWindowMinimized();
        var pause = Clock.RealNow - Input.LastUsed;
        var isWatched = _isFocused && pause < (GraphicsCard.IsSoftware ? LongestWatchingSoftware : LongestWatching);
        var rate = isMinimised ? MinimisedRate : isWatched ? Screen.TargetFrameRate : AloneRate;
        if (rate != _rate)
            Raylib.SetTargetFPS(_rate = rate);
        Beat.IsSlow = GraphicsCard.IsSoftware && pause > (_isFocused || Motions.HasActors ? LongestWatching : LongestPause);
        _hasChanged |= Renderer.Update();
        var longest = !_hasChanged ? LongestUnchanged : Beat.IsSlow ? BetweenGlances : GraphicsCard.IsSoftware && !Renderer.IsUrgent ? BetweenVeiled : 0;
        if (Clock.RealNow - _drawnAt < longest || isMinimised)
        {
            YoungMemory.ClearBeside();
            Rest(rate);
            QuickClicks.Collect();
            Raylib.PollInputEvents();
        }
        else
        {
            (_hasChanged, _drawnAt) = (false, Clock.RealNow);
            Raylib.BeginDrawing();
            Renderer.Show(Screen.Width, Screen.Height);
            QuickClicks.Collect();
            YoungMemory.ClearBeside();
            Raylib.EndDrawing();
        }
        _frameBegan = Clock.RealNow;
    }

    static void Rest(int rate)
    {
        var seconds = 1.0 / rate - (Clock.RealNow - _frameBegan);
        if (seconds > 0)
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>The picture should never stand still for so long that a player sees it.</summary>
    static void TellStandstill(double seconds)
    {
        const double Noticeable = 0.25;
        if (seconds > Noticeable)
            Log.Debug(string.Create(CultureInfo.InvariantCulture, $"Frame {Clock.Frame} of {Scene.Name} took {seconds:0.00} seconds."));
    }

    static void TellSize() => Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    static void TellFocus()
    {
        if (Raylib.IsWindowFocused() == _isFocused)
            return;
        _isFocused = !_isFocused;
        Speaker.IsQuiet = !_isFocused;
        App.RaiseFocused(_isFocused);
    }
}
