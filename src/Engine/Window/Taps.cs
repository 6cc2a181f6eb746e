using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>
/// Who taps a touch screen or a touchpad on Windows presses and releases at once. The window library, which only knows
/// whether a button is down when a frame begins, misses it; the system tells the window's thread of every press.
/// </summary>
static unsafe partial class Taps
{
    const int MouseHook = 7, ThatHappens = 0, LeftPress = 0x201;

    static bool _hasPressed;

    public static void Open()
    {
        if (OperatingSystem.IsWindows())
            _ = SetHook(MouseHook, &Hear, 0, GetThread());
    }

    /// <summary>Whether the left button was pressed since this was last asked, however shortly.</summary>
    public static bool Take()
    {
        var hasPressed = _hasPressed;
        _hasPressed = false;
        return hasPressed;
    }

    [UnmanagedCallersOnly]
    static nint Hear(int code, nint message, nint details)
    {
        _hasPressed |= code == ThatHappens && message == LeftPress;
        return HearOthers(0, code, message, details);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static partial nint SetHook(int kind, delegate* unmanaged<int, nint, nint, nint> hear, nint library, uint thread);

    [LibraryImport("user32", EntryPoint = "CallNextHookEx")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static partial nint HearOthers(nint hook, int code, nint message, nint details);

    [LibraryImport("kernel32", EntryPoint = "GetCurrentThreadId")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static partial uint GetThread();
}
