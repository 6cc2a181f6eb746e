using System.Reflection.Metadata;
using Tamberlow.Engine;
using Tamberlow.Shot;

[assembly: MetadataUpdateHandler(typeof(Viewer))]

namespace Tamberlow.Shot;

/// <summary>A window in which a template can be tried. It is shown anew whenever its files or, under "dotnet watch", its code change.</summary>
sealed class Viewer : IDisposable
{
    /// <summary>Editors write a file in several steps.</summary>
    static readonly TimeSpan Quiet = TimeSpan.FromMilliseconds(40);

    static readonly string[] Watched = ["content", "docs/screens", "tools/Shot/Samples"];

    static Viewer? _open;

    readonly string _name, _language;
    readonly FileSystemWatcher[] _watchers;
    readonly Timer _reload;
    double _checked;

    Viewer(string name, string language)
    {
        (_name, _language) = (name, language);
        _reload = new Timer(_ => Read());
        _watchers = [.. Watched.Select(folder => Watch(Path.Combine(Content.Root, folder)))];
        _open = this;
    }

    public static void Run(string name, string language)
    {
        using var viewer = new Viewer(name, language);
        Log.IsVerbose = true;
        viewer.Show();
        MainThread.Post(viewer.Reopen);
        GameWindow.Run();
    }

    /// <summary>Called by the runtime when it has taken over changed code.</summary>
    public static void UpdateApplication(Type[]? _) => MainThread.Post(() => _open?.Show());

    public void Dispose()
    {
        _open = null;
        foreach (var watcher in _watchers)
            watcher.Dispose();
        _reload.Dispose();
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

    void Wait(object sender, FileSystemEventArgs change) => _reload.Change(Quiet, Timeout.InfiniteTimeSpan);

    void Read()
    {
        try
        {
            var written = Content.Write();
            MainThread.Post(() =>
            {
                Content.Use(written, _language);
                Show();
            });
        }
        catch (Exception error) when (error is IOException or FormatException or InvalidOperationException)
        {
            Log.Error(error.Message);
        }
    }

    void Show()
    {
        Log.Info($"{_name} at {DateTime.Now:T}");
        Stage.Show(_name);
    }

    /// <summary>What was closed comes back a moment later, to be tried again.</summary>
    void Reopen()
    {
        if (Clock.RealNow - _checked > 1)
        {
            _checked = Clock.RealNow;
            if (Stage.Shown is not null && WidgetArea.Around(Stage.Root) is null)
                Show();
        }
        MainThread.Post(Reopen);
    }
}
