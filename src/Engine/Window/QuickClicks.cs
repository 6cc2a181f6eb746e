using System.Numerics;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>
/// The window library only knows whether a button is down when a frame begins, and so misses a click that is shorter
/// than a frame, and of the wheel only the last turn. On Linux the display tells of every press, release and turn, and
/// remembers where the pointer was.
/// </summary>
static unsafe partial class QuickClicks
{
    const int RawPress = 15, RawRelease = 16, AllMasterDevices = 1, GenericEvent = 35, LeftButton = 1, WheelUp = 4, WheelDown = 5;
    const int EventSize = 192, ExtensionAt = 32, KindAt = 36, TimeAt = 40, DataAt = 48, DetailAt = 56;

    static readonly Queue<(bool IsPress, Vector2 Place)> Seen = [];
    static nint _display;
    static int _extension, _turns;

    public static bool IsOpen => _display != 0;

    public static void Open()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            var (major, minor) = (2, 2);
            var display = XOpenDisplay(0);
            if (display == 0 || XQueryExtension(display, "XInputExtension", out _extension, out _, out _) == 0 || XIQueryVersion(display, ref major, ref minor) != 0)
                return;
            var bits = stackalloc byte[4];
            bits[RawPress / 8] |= 1 << RawPress % 8;
            bits[RawRelease / 8] |= 1 << RawRelease % 8;
            var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = bits };
            _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            _ = XFlush(display);
            _display = display;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    /// <summary>Takes up what happened so far. Called before the window learns where the pointer is: what comes later is for the next frame.</summary>
    public static void Collect()
    {
        var next = stackalloc byte[EventSize];
        while (IsOpen && XPending(_display) > 0)
        {
            _ = XNextEvent(_display, next);
            if (*(int*)next != GenericEvent || *(int*)(next + ExtensionAt) != _extension || XGetEventData(_display, next) == 0)
                continue;
            var data = *(byte**)(next + DataAt);
            var (button, isPress) = (*(int*)(data + DetailAt), *(int*)(next + KindAt) == RawPress);
            if (button == LeftButton)
                Seen.Enqueue((isPress, PlaceAt(*(nuint*)(data + TimeAt))));
            else if (isPress && button is WheelUp or WheelDown)
                _turns += button == WheelUp ? 1 : -1;
            XFreeEventData(_display, next);
        }
    }

    /// <summary>
    /// The next press or release, and how far the pointer has gone since, in pixels to the right and up. A hand that drags has
    /// gone on while the picture was shown.
    /// </summary>
    public static bool TryTake(out (bool IsPress, Vector2 Way) stroke)
    {
        var isThere = Seen.TryDequeue(out var seen);
        stroke = isThere ? (seen.IsPress, (FindPointer() - seen.Place) * new Vector2(1, -1)) : default;
        return isThere;
    }

    /// <summary>How far the wheel was turned since it was last asked.</summary>
    public static int TakeTurns()
    {
        var turns = _turns;
        _turns = 0;
        return turns;
    }

    /// <summary>
    /// In a slow frame, the pointer may already be at the next thing. The display remembers with each move where it began, and
    /// clicks without a place.
    /// </summary>
    static Vector2 PlaceAt(nuint time)
    {
        const int Now = 0;
        var pointer = FindPointer(); // before the moves, or the latest would be missed
        var moves = XGetMotionEvents(_display, XDefaultRootWindow(_display), time + 1, Now, out var count);
        if (moves is null)
            return pointer;
        var next = 0;
        while (next < count && moves[next] is { X: 0, Y: 0 })
            next++;
        var place = next < count ? new Vector2(moves[next].X, moves[next].Y) : pointer;
        _ = XFree(moves);
        return place;
    }

    /// <summary>On the whole desktop, from its upper left corner.</summary>
    static Vector2 FindPointer()
    {
        _ = XQueryPointer(_display, XDefaultRootWindow(_display), out _, out _, out var x, out var y, out _, out _, out _);
        return new(x, y);
    }

    readonly record struct MotionEvent(nuint Time, short X, short Y);

    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    const string Display = "libX11.so.6", Devices = "libXi.so.6";

    [LibraryImport(Display)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(Display)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Display, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport(Display)]
    private static partial int XFlush(nint display);

    [LibraryImport(Display)]
    private static partial int XPending(nint display);

    [LibraryImport(Display)]
    private static partial int XNextEvent(nint display, byte* next);

    [LibraryImport(Display)]
    private static partial int XGetEventData(nint display, byte* cookie);

    [LibraryImport(Display)]
    private static partial void XFreeEventData(nint display, byte* cookie);

    [LibraryImport(Display)]
    private static partial MotionEvent* XGetMotionEvents(nint display, nint window, nuint from, nuint until, out int count);

    [LibraryImport(Display)]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint buttons);

    [LibraryImport(Display)]
    private static partial int XFree(void* data);

    [LibraryImport(Devices)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(Devices)]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
