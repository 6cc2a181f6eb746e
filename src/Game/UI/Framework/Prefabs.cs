namespace Tamberlow.UI;

/// <summary>Copies of templates, by the paths that the game uses.</summary>
public static class Prefabs
{
    public static bool Exists(string path) => TemplateLibrary.Main.Has(path);

    public static SceneObject Create(string path, SceneObject? parent) => Find(path).Instantiate(parent);

    /// <summary>Makes a copy and gives the component that it is asked for.</summary>
    public static T Create<T>(string path, SceneObject? parent) where T : class => Find(path).Instantiate<T>(parent);

    static Template Find(string path) =>
        TemplateLibrary.Main.Find(path) ?? throw new InvalidOperationException($"There is no template {path}.");
}
