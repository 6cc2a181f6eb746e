using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Sheets;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Shot;

/// <summary>Templates, texts, looks and tables come from their sources, so that a change is seen at once; pictures and fonts from the packs.</summary>
static class Content
{
    public static readonly Dictionary<string, LanguageType> Languages = new()
    {
        ["en"] = LanguageType.English,
        ["ja"] = LanguageType.Japanese,
        ["th"] = LanguageType.Thai,
        ["zh-Hans"] = LanguageType.Chinese_Simple,
        ["zh-Hant"] = LanguageType.Chinese_Traditional,
    };

    static readonly string[] Written = ["content.zip", "tables.zip", "versions.zip"];

    const string Given = "Given";

    static Pack? _written;
    static string? _given;

    public static string Root { get; } = Installation.FindFolder("content") is { } content ? Path.GetDirectoryName(content)! : Environment.CurrentDirectory;

    static string Folder => Path.Combine(Root, "content");

    static string Packs => Path.Combine(Root, "packs");

    public static bool HasPictures => File.Exists(Path.Combine(Packs, "versions.crc"));

    static string Prefabs => Path.Combine(Folder, "Prefabs");

    /// <summary>Opens everything, and begins to decode what nearly every screen shows.</summary>
    public static void Open(string language)
    {
        foreach (var file in Directory.GetFiles(Packs, "*.zip"))
            if (!Written.Contains(Path.GetFileName(file)) && Pack.Open(file) is { } pack)
                Assets.Add(pack);
        if (Assets.Load<Atlas>("atlas/UI/Atlas_Merged") is { } atlas)
            _ = atlas.Names.Count(name => atlas.Find(name)!.IsReady);
        TemplateLibrary.Main = new TemplateLibrary(Read, Assets.Load);
        Use(Write(), language);
    }

    /// <summary>The written part of the packs as it stands now; any thread may ask.</summary>
    public static Pack Write() =>
        Pack.Open(SmallPack.Of([.. Manuscript.Files(Folder), .. Manuscript.Texts(Folder), .. Manuscript.Tables(Folder)]), "content")!;

    public static void Use(Pack written, string language)
    {
        Assets.Replace(_written is null ? [] : [_written], [written]);
        _written = written;
        Tables.Load(TableSource.Packs);
        L10N.Use(Languages[language], reloadDefault: true);
    }

    /// <summary>The paths of the templates that a name stands for, or of one that hands it some attributes.</summary>
    public static string[] Find(string name, string attributes)
    {
        if (attributes.Length > 0)
        {
            _given = $"""<Include Template="{name}"{attributes} />""";
            return [Given];
        }
        if (Read(name) is not null)
            return [name];
        foreach (var (folder, top) in ((string, string)[])[(Path.Combine(Prefabs, name), Prefabs), (name, "")])
            if (Directory.Exists(folder))
                return [.. Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories).Select(file => NameOf(file, top)).Order(StringComparer.Ordinal)];
        return [];
    }

    static string NameOf(string file, string top) => Path.ChangeExtension(top == "" ? file : Path.GetRelativePath(top, file), null).Replace('\\', '/');

    static string? Read(string path)
    {
        if (path == Given)
            return _given;
        path = Path.ChangeExtension(path, ".xml");
        foreach (var file in (string[])[Path.Combine(Prefabs, path), path])
            if (File.Exists(file))
                return File.ReadAllText(file);
        return null;
    }
}
