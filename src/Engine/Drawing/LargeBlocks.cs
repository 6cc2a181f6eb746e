using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>The room that a picture takes while it is decoded, and longer where the processor draws.</summary>
static partial class LargeBlocks
{
    const int OwnPlaceFrom = -3, Bytes = 1 << 20;

    /// <summary>Gives it back to the system as soon as it is free. Left alone, the C library of Linux learns from the first pictures to keep the room of all later ones.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = Set(OwnPlaceFrom, Bytes);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt"), DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static partial int Set(int option, int value);
}
