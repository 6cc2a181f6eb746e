namespace Tamberlow.Engine;

/// <summary>
/// A small file that must not be lost. It lies there twice, so that one damaged copy costs nothing, and programs that change it
/// at the same time do so one after the other.
/// </summary>
sealed class TwinFile(string name, bool ownerOnly = false)
{
    string Twin => name + ".copy";

    public bool Exists => DataFolder.Exists(name) || DataFolder.Exists(Twin);

    /// <summary>The first copy that makes sense to its reader; null without one. The other is mended.</summary>
    public T? Read<T>(Func<byte[], T?> read) where T : class
    {
        if (DataFolder.Read(name) is { } first && read(first) is { } known)
            return known;
        if (DataFolder.Read(Twin) is not { } second || read(second) is not { } found)
            return null;
        DataFolder.Write(name, second, ownerOnly);
        return found;
    }

    /// <summary>What lies in both copies, for a reader who can only try.</summary>
    public IEnumerable<byte[]> Contents => ((string[])[name, Twin]).Select(DataFolder.Read).OfType<byte[]>();

    public void Write(byte[] content)
    {
        DataFolder.Write(name, content, ownerOnly);
        DataFolder.Write(Twin, content, ownerOnly, isUrgent: false);
    }

    /// <summary>Puts both copies out of the way, for whoever may still make sense of them.</summary>
    public void SetAside()
    {
        foreach (var copy in (string[])[name, Twin])
            if (DataFolder.Exists(copy))
                DataFolder.Move(copy, copy + ".unreadable");
    }

    /// <summary>Until this is disposed, no other program changes the file.</summary>
    /// <param name="patience">In seconds; whoever asks people something while it has the lock may keep others waiting for long.</param>
    public IDisposable? Lock(double patience = 5) => FileLock.Wait(DataFolder.Resolve(name + ".lock"), TimeSpan.FromSeconds(patience));
}
