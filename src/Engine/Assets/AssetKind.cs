/*
 * Ties asset types to the file extensions they are read from and to the function that reads them.
 * For looks a type up in the table All; the Read of the row it finds takes the file and a type,
 * which only the rows for ConfigurationObject and Component use.
 */
namespace Tamberlow.Engine;

/// <summary>Which files can become an asset of a type, and how.</summary>
sealed record AssetKind(Type Type, string[] Extensions, Func<AssetFile, Type, object?> Read)
{
    /// <summary>
    /// Has to stand above All: static fields are set in the order of the text, so below it the row
    /// for Picture would get null.
    /// </summary>
    static readonly string[] Pictures = [".png", ".jpg"];

    static readonly AssetKind[] All =
    [
        new(typeof(TextAsset), [".txt", ".csv", ".xml", ".json"], static (file, _) => new TextAsset(file.Name, file.Text)),
        new(typeof(Atlas), [".atlas"], static (file, _) => AtlasReader.Read(file)),
        new(typeof(Picture), Pictures, static (file, _) => new Picture(file.Name, file.Texture)),
        new(typeof(Font), [".font"], static (file, _) => Font.Read(file)),
        new(typeof(SoundClip), [".qoa"], static (file, _) => new SoundClip(file)),
        new(typeof(Material), [".mat"], static (file, _) => Material.Read(file)),
        new(typeof(AnimatorPlan), [".anim"], static (file, _) => AnimationReader.ReadPlan(file)),
        new(typeof(Clip), [".anim"], static (file, _) => AnimationReader.ReadClip(file)),
        new(typeof(ConfigurationObject), [".asset"], static (file, type) => TemplateLibrary.Main.ReadObject(type, file.Path, file.Text)),
        new(typeof(Template), [".prefab"], static (file, _) => TemplateLibrary.Main.Find(file.Path)),
        new(typeof(SceneObject), [".prefab"], static (file, _) => TemplateLibrary.Main.Find(file.Path)?.Prototype),
        new(typeof(Component), [".prefab"], static (file, type) => TemplateLibrary.Main.Find(file.Path)?.Prototype.Get(type)),
    ];

    /// <summary>A kind serves its type and the types derived from it, unless one of those has a kind of its own.</summary>
    public static AssetKind? For(Type type)
    {
        // The nearest type wins, whatever the order of the rows. A class directly below Component
        // without a row of its own misses once, then finds Component's.
        for (var place = type; place is not null; place = place.BaseType)
            if (Array.Find(All, kind => kind.Type == place) is { } found)
                return found;
        return null;
    }
}
