namespace Tamberlow.Engine;

/// <summary>Bytes on their way into a file. A task can wait for it: <c>yield return DataFolder.WriteLater(path, bytes);</c></summary>
public sealed class FileCopy : IWait
{
    const int BufferSize = 8192;
    readonly Task _task;

    internal FileCopy(string path, byte[] bytes) => _task = Task.Run(() => Write(path, bytes));

    public bool IsOver => _task.IsCompleted;
    public bool Failed => _task.IsFaulted;
    public string? Error => _task.Exception?.InnerException?.Message;

    static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, BufferSize);
        for (var start = 0; start < bytes.Length; start += BufferSize)
            file.Write(bytes, start, Math.Min(BufferSize, bytes.Length - start));
    }
}

public static class LaterWriting
{
    extension(DataFolder)
    {
        /// <summary>Writes beside the game through a small buffer; a task can wait for the end.</summary>
        public static FileCopy WriteLater(string name, byte[] content) => new(DataFolder.Resolve(name), content);
    }
}
