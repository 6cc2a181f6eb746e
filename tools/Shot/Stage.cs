using Tamberlow.Core;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>A scene with nothing but one template in it, and a player in the middle of the game.</summary>
static class Stage
{
    /// <summary>Neither dark nor light texts vanish on it.</summary>
    static readonly Color Ground = new(0.5f, 0.45f, 0.4f);

    public static SceneObject Root { get; private set; } = null!;

    /// <summary>What stands on it; nothing when there is no such template.</summary>
    public static SceneObject? Shown { get; private set; }

    /// <summary>Clears the stage at the end of this frame and puts a template on it, or nothing.</summary>
    public static void Show(string? name)
    {
        Scene.Builder = _ => Build(name);
        Scene.Load("Stage");
    }

    static void Build(string? name)
    {
        Samples.Prepare();
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Background = Ground;
        camera.FillsWindow = true; // as the game does it
        Root = new SceneObject("Screen");
        Root.Add<ScreenRoot>();
        Root.Add<SampleScene>();
        Shown = name is null ? null : Put(name);
    }

    /// <summary>
    /// Labels named by a key get its text; those that only the running game fills show what they are called, unless the
    /// template is played. What waits hidden for its call is shown.
    /// </summary>
    static SceneObject? Put(string name)
    {
        if (TemplateLibrary.Main.Find(name) is not { } template)
            return null;
        foreach (var problem in template.FindUnfilled())
            Log.Error(problem.ToString());
        var shown = template.Instantiate(Root);
        shown.SetActive(true);
        L10N.SetLang(shown, keepTextIfNotFound: true);
        if (shown.Get<Play>() is not null)
            return shown;
        foreach (var label in shown.GetAllBelow<Label>(includeInactive: true))
            if (label.Text.Length == 0)
                label.Text = label.Object.Name;
        return shown;
    }
}
