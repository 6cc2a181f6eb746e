/*
 * Gives elapsed time as ticks: on Windows from .NET's system provider, elsewhere by a direct call
 * to libc. GetTimestamp and TimestampFrequency branch on the same flag, so a caller can divide a
 * difference of ticks by the frequency to get seconds.
 */
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>The computer's clock. Unlike .NET's own, its timestamps count on while a Linux or macOS computer sleeps.</summary>
sealed partial class SystemTime : TimeProvider
{
    const int LinuxSinceBoot = 7, MacSinceBoot = 6;

    static readonly bool IsWindows = OperatingSystem.IsWindows();
    static readonly int ClockId = OperatingSystem.IsMacOS() ? MacSinceBoot : LinuxSinceBoot;

    public override long TimestampFrequency => IsWindows ? System.TimestampFrequency : 1_000_000_000;

    public override long GetTimestamp()
    {
        if (IsWindows)
            return System.GetTimestamp();
        _ = ReadClock(ClockId, out var time);
        // 2 seconds and 5 nanoseconds become 2,000,000,005 ticks.
        return time.Seconds * TimestampFrequency + time.Nanoseconds;
    }

    struct Moment
    {
        /// <summary>
        /// The native call fills these by position, so order and width must stay.
        /// </summary>
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment time);
}
