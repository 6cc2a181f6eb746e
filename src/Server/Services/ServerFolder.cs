using System.Diagnostics;

namespace Tamberlow.Server;

/// <summary>The folder of a world: one server at a time has it, and games read there where it listens.</summary>
static class ServerFolder
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    /// <summary>The folder's full path. One that is new or holds a world already is closed to other users of the computer.</summary>
    public static string Open(string folder)
    {
        folder = Path.GetFullPath(folder);
        if (!Directory.Exists(folder) || !Directory.EnumerateFileSystemEntries(folder).Any() || File.Exists(Path.Combine(folder, Store.FileName)))
            DataFolder.CreatePrivate(folder);
        return folder;
    }

    /// <summary>Keeps other servers off until it is disposed. One that is about to end is waited for; null when it stays.</summary>
    public static async Task<IDisposable?> ClaimAsync(string folder)
    {
        var door = Path.Combine(folder, "world.lock");
        var waited = Stopwatch.StartNew();
        var claim = FileLock.Try(door);
        while (claim is null && waited.Elapsed < Patience)
        {
            await Task.Delay(50);
            claim = FileLock.Try(door);
        }
        return claim;
    }

    public static void Announce(string folder, ServerAddresses addresses)
    {
        var unfinished = Path.Combine(folder, "addresses.new");
        File.WriteAllText(unfinished, Json.Write(addresses));
        DataFolder.Replace(unfinished, Path.Combine(folder, ServerAddresses.FileName));
    }

    public static void Withdraw(string folder) => File.Delete(Path.Combine(folder, ServerAddresses.FileName));
}
