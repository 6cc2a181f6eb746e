/*
 * Reads the processor time of the calling thread from the C library, so a step that sleeps or
 * waits adds almost nothing.
 */
using System.Runtime.InteropServices;

namespace Tamberlow.Benchmarks;

/// <summary>How long this thread has worked: others that build meanwhile do not count.</summary>
static partial class WorkTime
{
    const int OfThisThread = 3;

    public static double Seconds
    {
        get
        {
            _ = GetTime(OfThisThread, out var time);
            return time.Seconds + time.Nanoseconds / 1e9;
        }
    }

    public static double MillisecondsOf(Action step)
    {
        // Both readings come from the calling thread, so work that the step hands to other threads
        // is missing.
        var start = Seconds;
        step();
        return (Seconds - start) * 1000;
    }

    record struct Time(long Seconds, long Nanoseconds);

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);
}
