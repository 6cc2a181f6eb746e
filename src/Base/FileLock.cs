using System.Diagnostics;

namespace Tamberlow;

/// <summary>Keeps other programs of this computer that ask for it too from doing the same, until it is disposed or the program ends.</summary>
public static class FileLock
{
    /// <summary>Null when somebody has it.</summary>
    public static IDisposable? Try(string path)
    {
        try
        {
            return new FileStream(path, DataFolder.Options(FileMode.OpenOrCreate, ownerOnly: true));
        }
        catch (IOException error) when (error is not (FileNotFoundException or DirectoryNotFoundException))
        {
            return null;
        }
    }

    /// <summary>Waits for it. Null when it does not come: then something is wrong, and going on without is better than standing still.</summary>
    public static IDisposable? Wait(string path, TimeSpan patience)
    {
        var waited = Stopwatch.StartNew();
        var taken = Try(path);
        while (taken is null && waited.Elapsed < patience)
        {
            Thread.Sleep(5);
            taken = Try(path);
        }
        return taken;
    }
}
