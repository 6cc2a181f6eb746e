using System.IO.Compression;
using System.Runtime.CompilerServices;
using Tamberlow.Data;
using Tamberlow.Engine;

namespace Tamberlow.Kit;

/// <summary>The templates and looks of content/, opened as the game opens its packs; pictures are left out.</summary>
public static class GameContent
{
    const string EmptyAtlas = """{ "pages": [], "scale": 1, "sprites": {} }""";

    static bool _isOpen;

    public static string Folder { get; } = Path.GetFullPath(Path.Combine(SourceFolder(), "../../content"));

    /// <summary>The tables as the packs hold them.</summary>
    public static TableSource Tables { get; } = Tamberlow.Tables.Book.Open(Path.Combine(Folder, "Data"));

    /// <summary>Starts a scene of the game, or an empty one, without a window.</summary>
    public static Headless Start(string? scene = null, TableSource? tables = null)
    {
        Open();
        tables ??= Tables;
        if (GameDataManager.GetInstance().Tables != tables)
            GameDataManager.GetInstance().Load(tables);
        UserDataManager.GetInstance().Reset();
        return new Headless(scene);
    }

    public static void Open()
    {
        if (_isOpen)
            return;
        _isOpen = true;
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            AddAll(zip, "Prefabs", "Prefabs", ".prefab");
            AddAll(zip, "Config", "Data", ".asset");
            AddAll(zip, "Animations", "Animations", ".anim", "*.anim");
            AddAll(zip, "Shaders&Materials", "Shaders&Materials", ".mat", "*.mat");
            foreach (var atlas in (string[])["UI/Atlas_Merged", "UI/Atlas_item", "UI/Atlas_HeroPortrait", "UI/Atlas_MainUIReference", "City", "Map", "Battle"])
                Add(zip, $"atlas/{atlas}.atlas", EmptyAtlas);
            foreach (var font in (string[])["Text", "Strong", "Title"])
                foreach (var language in (string[])["", "_ja", "_th", "_zh-Hans", "_zh-Hant"])
                    Add(zip, $"Fonts/{font}{language}.font", """{ "faces": [] }""");
        }
        Assets.Add(Pack.Open(bytes.ToArray())!);
    }

    /// <summary>Writes a template for a test, under a path that the game can ask for. It stays until the result is disposed of.</summary>
    public static IDisposable AddTemplate(string path, string xml)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            Add(zip, $"Prefabs/{path}.prefab", xml);
        var pack = Pack.Open(bytes.ToArray())!;
        Assets.Replace([], [pack]); // the game may have looked for it in vain before
        return new Removal(pack);
    }

    sealed class Removal(Pack pack) : IDisposable
    {
        public void Dispose() => Assets.Replace([pack], []);
    }

    static void AddAll(ZipArchive zip, string folder, string target, string extension, string files = "*.xml")
    {
        var source = Path.Combine(Folder, folder);
        foreach (var file in Directory.GetFiles(source, files, SearchOption.AllDirectories))
            Add(zip, $"{target}/{Path.ChangeExtension(Path.GetRelativePath(source, file), extension)}", File.ReadAllText(file));
    }

    static void Add(ZipArchive zip, string path, string text)
    {
        using var writer = new StreamWriter(zip.CreateEntry(path.Replace('\\', '/')).Open());
        writer.Write(text);
    }

    static string SourceFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
