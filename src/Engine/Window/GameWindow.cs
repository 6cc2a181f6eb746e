using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>What a computer lacks for a window.</summary>
public enum WindowNeed { Screen, Graphics }

/// <summary>The game's window: it shows the scene, hears the player, and gives the game its frames.</summary>
public static unsafe class GameWindow
{
    const int SmallestWidth = 640, SmallestHeight = 360;

    /// <summary>Of the design area, where no monitor tells a better one.</summary>
    const float UsualScale = 2 / 3f;

    const string FullScreen = "FullScreen";

    static bool _isFocused = true, _hasChanged;
    static double _drawnAt, _frameBegan;

    internal static SDL_Window* Handle { get; private set; }

    internal static Renderer Renderer { get; private set; } = null!;

    public static bool IsOpen => Renderer is not null;

    /// <summary>Draw calls of the last picture.</summary>
    public static int DrawCalls => Renderer.DrawCalls;

    /// <summary>Opens the window, or tells what is missing.</summary>
    /// <param name="title">What stands above it.</param>
    /// <param name="hidden">For tools that only make pictures.</param>
    public static WindowNeed? Open(string title, bool hidden = false)
    {
        LargeBlocks.GiveBack();
        WindowInput.Prepare();
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8); // a game that is left open keeps no screen lit and no computer awake
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8); // else KDE takes shadows and effects from all windows
        if (hidden && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8); // there may be no screen
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return Lack(WindowNeed.Screen, "a screen");
        Display.WatchLoss();
        if (!OpenGraphics(title, hidden))
            return Lack(WindowNeed.Graphics, "OpenGL 3.3");
        SDL_GL_SetSwapInterval(hidden ? 0 : 1);
        SDL_SetWindowMinimumSize(Handle, SmallestWidth, SmallestHeight);
        Clipboard.Read = static () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = static text => SDL_SetClipboardText(text);
        GraphicsCard.Describe();
        Renderer = new Renderer();
        if (!hidden)
            SDL_ShowWindow(Handle);
        return null;
    }

    static WindowNeed Lack(WindowNeed need, string name)
    {
        Log.Error($"No window could be opened without {name}. {SDL_GetError()}");
        return need;
    }

    /// <summary>Some drivers give an older version than they are asked for.</summary>
    static bool OpenGraphics(string title, bool hidden)
    {
        const int Version = 33;
        const SDL_WindowFlags Kind = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, Version / 10);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, Version % 10);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        var scale = hidden ? UsualScale : FitToMonitor();
        Handle = SDL_CreateWindow(title, (int)(Screen.DesignWidth * scale), (int)(Screen.DesignHeight * scale), Kind);
        if (Handle is null || SDL_GL_CreateContext(Handle) is null)
            return false;
        Graphics.Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        return Graphics.Gl.GetInteger(GetPName.MajorVersion) * 10 + Graphics.Gl.GetInteger(GetPName.MinorVersion) >= Version;
    }

    static float FitToMonitor()
    {
        const float Share = 0.85f;
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)
            ? Math.Min((float)room.w / Screen.DesignWidth, (float)room.h / Screen.DesignHeight) * Share
            : UsualScale;
    }

    /// <summary>Fills the screen if the player has left it so.</summary>
    public static void RestoreFullScreen()
    {
        if (Preferences.GetInt(FullScreen) == 1)
            SDL_SetWindowFullscreen(Handle, true);
    }

    /// <summary>Changes between a window and the whole screen, for the next start as well.</summary>
    internal static void ToggleFullScreen()
    {
        var fills = !Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        SDL_SetWindowFullscreen(Handle, fills);
        Preferences.Set(FullScreen, fills ? 1 : 0);
    }

    static bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(Handle) & state) != 0;

    /// <summary>Runs the game until it ends or the player closes the window. Compiled well at once: else that would come in the midst of a frame.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Run()
    {
        using var stop = EndOn(PosixSignal.SIGTERM);
        using var interrupt = EndOn(PosixSignal.SIGINT);
        Speaker.Open();
        if (Font.Normal is null)
            Log.Error("The game's fonts are missing; its texts cannot be shown.");
        Loop.Draw += Draw;
        SDL_AddEventWatch(&ShowAgain, 0);
        _frameBegan = Clock.RealNow;
        while (!App.IsQuitting)
        {
            RunFrame();
            Rest();
        }
        Loop.Draw -= Draw;
        Close();
    }

    static void RunFrame()
    {
        TellSize();
        TellFocus();
        var now = Clock.RealNow;
        var passed = now - _frameBegan;
        _frameBegan = now;
        Loop.Advance(passed);
        TellStandstill(Clock.RealNow - now);
        InputMethod.FollowField();
        Speaker.Update();
    }

    /// <summary>Hears the player until the next frame is due, or until he does something that should be answered at once.</summary>
    static void Rest()
    {
        SDL_Event told;
        var isUrgent = false;
        while (SDL_PollEvent(&told) || (!isUrgent && SDL_WaitEventTimeout(&told, Left())))
            isUrgent |= WindowInput.Report(told);

        static int Left() => Math.Max(0, (int)((_frameBegan + 1.0 / Pace.FramesPerSecond - Clock.RealNow) * 1000));
    }

    /// <summary>A desktop may have lost what it showed. Windows and macOS return from the events only when the player lets go of the window's edge.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool ShowAgain(nint _, SDL_Event* told)
    {
        const int IsDragged = 1;
        if (told->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)
            return true;
        _hasChanged = true;
        if (told->window.data1 == IsDragged)
            RunFrame();
        return true;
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
        SDL_Quit();
    }

    /// <summary>A picture that nobody sees, or that would look like the last one, is not drawn: a game is left open for hours.</summary>
    static void Draw()
    {
        var isSeen = !Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);
        Pace.Follow(isSeen, _isFocused);
        _hasChanged |= Renderer.Update();
        var draws = isSeen && _hasChanged && Clock.RealNow - _drawnAt >= Pace.GetRest(Renderer.IsUrgent);
        if (draws)
        {
            _hasChanged = false;
            _drawnAt = Clock.RealNow;
            Renderer.Show(Screen.Width, Screen.Height);
        }
        YoungMemory.ClearBeside();
        if (draws)
            SDL_GL_SwapWindow(Handle);
    }

    /// <summary>The picture should never stand still for so long that a player sees it.</summary>
    static void TellStandstill(double seconds)
    {
        const double Noticeable = 0.25;
        if (seconds > Noticeable)
            Log.Debug(string.Create(CultureInfo.InvariantCulture, $"Frame {Clock.Frame} of {Scene.Name} took {seconds:0.00} seconds."));
    }

    static void TellSize()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(Handle, &width, &height))
            Screen.Resize(width, height);
    }

    static void TellFocus()
    {
        if (Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == _isFocused)
            return;
        _isFocused = !_isFocused;
        Speaker.IsQuiet = !_isFocused;
        App.RaiseFocused(_isFocused);
    }
}
