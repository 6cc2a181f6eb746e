using System.Reflection.Metadata;
using Tamberlow.Engine;
using Tamberlow.Shot;

[assembly: MetadataUpdateHandler(typeof(Changes))]

namespace Tamberlow.Shot;

/// <summary>Follows every change of what is written in the repository and, under "dotnet watch", of the code.</summary>
sealed class Changes : IDisposable
{
    /// <summary>Editors write a file in several steps.</summary>
    static readonly TimeSpan Quiet = TimeSpan.FromMilliseconds(40);

    static readonly string[] Watched = ["content", "docs/screens", "tools/Shot/Samples"];

    static Action? _codeChanged;

    readonly string _language;
    readonly Action _changed;
    readonly FileSystemWatcher[] _watchers;
    readonly Timer _reading;

    /// <param name="language">of the texts</param>
    /// <param name="changed">called in a frame, when the change has been taken over</param>
    public Changes(string language, Action changed)
    {
        _language = language;
        _changed = changed;
        _reading = new Timer(_ => Read());
        _watchers = [.. Watched.Select(folder => Watch(Path.Combine(Content.Root, folder)))];
        _codeChanged = changed;
    }

    /// <summary>Called by the runtime when it has taken over changed code.</summary>
    public static void UpdateApplication(Type[]? _) => MainThread.Post(() => _codeChanged?.Invoke());

    public void Dispose()
    {
        _codeChanged = null;
        foreach (var watcher in _watchers)
            watcher.Dispose();
        _reading.Dispose();
    }

    FileSystemWatcher Watch(string folder)
    {
        var watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true, EnableRaisingEvents = true };
        watcher.Changed += Wait;
        watcher.Created += Wait;
        watcher.Renamed += Wait;
        watcher.Deleted += Wait;
        return watcher;
    }

    void Wait(object sender, FileSystemEventArgs change) => _reading.Change(Quiet, Timeout.InfiniteTimeSpan);

    void Read()
    {
        try
        {
            var written = Content.Write();
            MainThread.Post(() =>
            {
                Content.Use(written, _language);
                _changed();
            });
        }
        catch (Exception error) when (error is IOException or FormatException or InvalidOperationException)
        {
            Log.Error(error.Message);
        }
    }
}
