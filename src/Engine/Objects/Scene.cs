namespace Tamberlow.Engine;

/// <summary>The running scene: a name and the objects without a parent.</summary>
public static class Scene
{
    internal static readonly List<SceneObject> RootList = [];
    static string? _next;
    static Action? _whenShown;
    static long _awaitedAt = -2;

    public static string Name { get; private set; } = "";

    /// <summary>The scene that takes this one's place between two frames; without one, this one.</summary>
    public static string Next => _next ?? Name;

    /// <summary>How many scenes there have been, and when this one began.</summary>
    internal static int Number { get; private set; }

    internal static double Began { get; private set; }

    public static IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Creates the objects of a scene by its name: a copy of the template "Scenes/NAME", called as the scene.</summary>
    public static Action<string> Builder { get; set; } = BuildFromTemplate;

    static void BuildFromTemplate(string name)
    {
        if (TemplateLibrary.Main.Find("Scenes/" + name) is { } template)
            template.Instantiate(name: name);
        else
            Log.Error($"There is no scene {name}.");
    }

    /// <summary>Changes the scene between this frame and the next: everything goes but what survives scenes.</summary>
    public static void Load(string name) => _next = name;

    /// <summary>
    /// Does something once the next scene is seen. Until all its pictures are there, the last view of this one stays; without a
    /// window it is seen at once.
    /// </summary>
    public static void WhenShown(Action action) => _whenShown += action;

    /// <summary>
    /// Whether the last view still stays, since the ground of what stands here now is not decoded. Whatever moves meanwhile is
    /// seen by nobody.
    /// </summary>
    public static bool IsAwaited => Clock.Frame - _awaitedAt <= 1;

    /// <summary>To be told in every picture that could not be drawn: where nobody draws, nobody waits.</summary>
    internal static void TellAwaited() => _awaitedAt = Clock.Frame;

    /// <summary>Over when the player sees what was just built.</summary>
    public static IEnumerator<IWait?> UntilSeen()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.Until(static () => !IsAwaited);
    }

    internal static void TellShown()
    {
        var waiting = _whenShown;
        _whenShown = null;
        waiting?.Invoke();
    }

    internal static void SwitchIfAsked()
    {
        if (_next is not { } next)
            return;
        _next = null;
        Empty(survivorsToo: false);
        Name = next;
        Number++;
        Began = Clock.RealNow;
        try
        {
            Builder(next);
        }
        catch (Exception error)
        {
            Log.Fault($"The scene {next} did not begin as it should: {error}");
        }
        if (!GameWindow.IsOpen)
            TellShown();
    }

    /// <summary>Destroys everything, also what survives scenes.</summary>
    internal static void Clear()
    {
        Empty(survivorsToo: true);
        Name = "";
        _next = null;
        _whenShown = null;
        _awaitedAt = -2;
    }

    static void Empty(bool survivorsToo)
    {
        foreach (var root in RootList.ToArray())
            if (survivorsToo || !root.SurvivesScenes)
                root.Destroy();
        Removals.FinishAll();
    }

    /// <summary>The first object of the scene with a name, or at a path from a root; inactive ones included.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        var slash = nameOrPath.IndexOf('/');
        foreach (var root in RootList)
        {
            if (slash < 0 && (root.Name == nameOrPath ? root : root.FindBelow(nameOrPath)) is { } found)
                return found;
            if (slash > 0 && root.Name == nameOrPath[..slash] && root.Find(nameOrPath[(slash + 1)..]) is { } placed)
                return placed;
        }
        return null;
    }

    /// <summary>The first active component of a type anywhere in the scene.</summary>
    public static T? Get<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in RootList)
            if (root.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }
}
