using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>What the sound system of Linux needs to be told and asked itself.</summary>
static unsafe partial class SystemSound
{
    /// <summary>
    /// Whether there is a card or a sound server to play on. The window library keeps an open file whenever it looks for one in vain.
    /// </summary>
    public static bool IsThere
    {
        get
        {
            const string Cards = "/dev/snd", Local = "unix:";
            if (!OperatingSystem.IsLinux())
                return true;
            var server = Environment.GetEnvironmentVariable("PULSE_SERVER") ?? $"{Local}{Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")}/pulse/native";
            return !server.StartsWith(Local, StringComparison.Ordinal) || File.Exists(server[Local.Length..])
                || Directory.Exists(Cards) && Directory.EnumerateFiles(Cards, "pcm*p").Any();
        }
    }

    /// <summary>The library tells the console at length what one line in the log says.</summary>
    public static void Hush()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
        }
    }

    [UnmanagedCallersOnly]
    static void Ignore(nint file, int line, nint function, int error, nint format) { }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged<nint, int, nint, int, nint, void> handler);
}
