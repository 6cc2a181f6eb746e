using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>A window in which a template can be tried. It is shown anew after every change.</summary>
sealed class Viewer(string name)
{
    double _checked;

    public static void Run(string name, string language)
    {
        var viewer = new Viewer(name);
        using var changes = new Changes(language, viewer.Show);
        Log.IsVerbose = true;
        viewer.Show();
        MainThread.Post(viewer.Reopen);
        GameWindow.Run();
    }

    void Show()
    {
        Log.Info($"{name} at {DateTime.Now:T}");
        Stage.Show(name);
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
