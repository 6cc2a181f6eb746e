using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>Templates come from their sources, so that a change is seen at once; the rest from the packs.</summary>
static class Content
{
    static readonly string Root = App.FindFolder("content") is { } content ? Path.GetDirectoryName(content)! : Environment.CurrentDirectory;
    static readonly string Prefabs = Path.Combine(Root, "content", "Prefabs");

    public static string Packs => Path.Combine(Root, "packs");

    public static TemplateLibrary Templates { get; } = new(Read, Assets.Load);

    /// <summary>The paths of the templates that a name stands for.</summary>
    public static string[] Find(string name)
    {
        if (Read(name) is not null)
            return [name];
        var folder = Path.Combine(Prefabs, name);
        return Directory.Exists(folder)
            ? [.. Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories).Select(NameOf).Order(StringComparer.Ordinal)]
            : [];
    }

    static string NameOf(string file) => Path.ChangeExtension(Path.GetRelativePath(Prefabs, file), null).Replace('\\', '/');

    static string? Read(string path)
    {
        path = Path.ChangeExtension(path, ".xml");
        foreach (var file in (string[])[Path.Combine(Prefabs, path), path])
            if (File.Exists(file))
                return File.ReadAllText(file);
        return null;
    }
}
