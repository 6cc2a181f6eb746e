using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>
/// The room of pictures in the game's own memory: while they are decoded, and longer where the processor draws. The C library
/// of Linux is told how to deal with it; where there is another one, it keeps its habits.
/// </summary>
static unsafe partial class LargeBlocks
{
    const int TrimFrom = -1, OwnPlaceFrom = -3, MostOwnPlaces = -4, UsualPlaces = 1 << 16, Bytes = 1 << 20, Page = 1 << 12;
    const int HugePages = 14, UsualPages = 15;

    /// <summary>So much stays, for what every frame takes and frees again.</summary>
    const int Kept = 16 << 20;

    static bool _isKnown, _givesBack;

    /// <summary>
    /// Gives it back to the system as soon as it is free. Left alone, the library learns from the first pictures to keep the room
    /// of all later ones.
    /// </summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _isKnown = Set(OwnPlaceFrom, Bytes) == 1 && Set(TrimFrom, Kept) == 1;
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library.
        }
    }

    /// <summary>
    /// Lets another thread touch the room that a driver without a card is about to take: the system brings new memory so
    /// slowly that the picture would stand still. Null where that is no use.
    /// </summary>
    public static Task<nint>? Warm(long bytes)
    {
        if (!_isKnown || !GraphicsCard.IsSoftware || bytes < Bytes)
            return null;
        Set(MostOwnPlaces, 0); // so that it lies where this thread's next block will be looked for
        var room = NativeMemory.Alloc((nuint)bytes);
        Set(MostOwnPlaces, UsualPlaces);
        return Task.Run(() =>
        {
            Touch((byte*)room, bytes);
            return (nint)room;
        });
    }

    /// <summary>Frees that room and lets the driver take it at once.</summary>
    public static void Hand(nint room, Action take)
    {
        Set(TrimFrom, int.MaxValue);
        Set(MostOwnPlaces, 0);
        NativeMemory.Free((void*)room);
        take();
        Set(MostOwnPlaces, UsualPlaces);
        Set(TrimFrom, Kept);
    }

    /// <summary>What was freed between blocks that are still needed goes back as well, a moment later for all at once.</summary>
    public static void GiveBackGaps()
    {
        const int Moment = 200;
        if (_isKnown && GraphicsCard.IsSoftware && !Interlocked.Exchange(ref _givesBack, true))
            Task.Delay(Moment).ContinueWith(_ =>
            {
                _givesBack = false;
                Trim(0);
            }, TaskScheduler.Default);
    }

    /// <summary>
    /// Once it is done, the system is told to bring usual pieces again. Else it would fill up by itself, within minutes, the gaps
    /// that are given back here later.
    /// </summary>
    static void Touch(byte* room, long bytes)
    {
        Expect(room, bytes);
        for (var at = 0L; at < bytes; at += Page)
            room[at] = 0;
        Advise(room, bytes, UsualPages);
    }

    /// <summary>Tells the system that all of a block will be used, so that it brings larger pieces at once.</summary>
    public static void Expect(void* room, long bytes)
    {
        if (_isKnown && bytes > Bytes)
            Advise(room, bytes, HugePages);
    }

    static void Advise(void* room, long bytes, int advice) =>
        _ = Advise(((nint)room + Page - 1) / Page * Page, (nint)(bytes - Page) / Page * Page, advice);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    public static partial int Trim(nint kept);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
