using System.Runtime.CompilerServices;
using System.Text;
using Tamberlow.Sheets;

namespace Tamberlow.Kit;

/// <summary>
/// The templates and looks of content/, opened as the game opens its packs; pictures are left out, and the places of the painted
/// maps stand in rows.
/// </summary>
public static class GameContent
{
    static Pack? _content;

    public static string Folder { get; } = Path.GetFullPath(Path.Combine(SourceFolder(), "../../content"));

    /// <summary>The tables as the packs hold them.</summary>
    public static TableSource Tables { get; } = Book.Open(Path.Combine(Folder, "Data"));

    /// <summary>Starts a scene of the game, or an empty one, without a window.</summary>
    public static Headless Start(string? scene = null, TableSource? tables = null, int framesPerSecond = 60)
    {
        Open();
        tables ??= Tables;
        if (GameDataManager.GetInstance().Tables != tables)
            GameDataManager.GetInstance().Load(tables);
        UserDataManager.GetInstance().Reset();
        UserDataManager.GetInstance().Shown = null; // a battle goes on when the line was lost, but not into the next test
        // The guide would stand before everything.
        UserDataManager.GetInstance().UserTutorial = [.. GameDataManager.GetInstance().GetAllTutorial().Select(lesson => lesson.id)];
        return new Headless(scene, framesPerSecond);
    }

    public static void Open()
    {
        if (_content is not null)
            return;
        _content = Pack.Open(SmallPack.Of([.. Manuscript.Files(Folder), .. Empty().Select(file => (file.Path, Encoding.UTF8.GetBytes(file.Text)))]))!;
        Assets.Add(_content);
    }

    /// <summary>Lets tests find the pictures that the last build has painted, as long as the result lives. Nothing is drawn.</summary>
    public static IDisposable ShowPictures()
    {
        Open();
        Pack[] packs = [.. Painted.Select(name => Pack.Open(Path.Combine(Installation.FindFolder("packs")!, $"{name}.zip"))!)];
        Assets.Replace([_content!], [.. packs, _content!]);
        foreach (var atlas in Atlases) // whoever has kept an empty one
            _content!.Load<Atlas>($"atlas/{atlas}")!.Replacement = Assets.Load<Atlas>($"atlas/{atlas}");
        return new Removal(packs);
    }

    static readonly string[] Painted = ["city", "figures", "interface", "maps", "sound"];

    static readonly string[] Atlases = ["UI/Atlas_Merged", "UI/Atlas_item", "UI/Atlas_HeroPortrait", "UI/Atlas_MainUIReference", "City", "Map", "Battle"];

    static IEnumerable<(string Path, string Text)> Empty()
    {
        yield return ("Data/maps.json", Json.Write(new
        {
            world = new { cities = Rows(100).Skip(1), harbours = Rows(10).Skip(1) },
            colonies = Rows(14).Skip(1),
            places = new { colony = Rows(10), area = Rows(12), area_winter = Rows(12), farms = Rows(16), mines = Rows(16) },
        }));
        foreach (var atlas in Atlases)
            yield return ($"atlas/{atlas}.atlas", """{ "pages": [], "scale": 1, "sprites": {} }""");
        foreach (var font in (string[])["Text", "Strong", "Title"])
            foreach (var language in (string[])["", "_ja", "_th", "_zh-Hans", "_zh-Hant"])
                yield return ($"Fonts/{font}{language}.font", """{ "faces": [] }""");
    }

    /// <summary>Places of a map that do not cover each other.</summary>
    static IEnumerable<MapBook.Place> Rows(int count) => Enumerable.Range(0, count).Select(i => new MapBook.Place(i, 300 + i % 4 * 400, 200 + i / 4 * 200));

    /// <summary>Writes a template for a test, under a path that the game can ask for. It stays until the result is disposed of.</summary>
    public static IDisposable AddTemplate(string path, string xml)
    {
        var pack = Pack.Open(SmallPack.Of(($"Prefabs/{path}.prefab", xml)))!;
        Assets.Replace([], [pack]); // the game may have looked for it in vain before
        return new Removal([pack]);
    }

    sealed class Removal(Pack[] packs) : IDisposable
    {
        public void Dispose()
        {
            foreach (var atlas in Atlases)
                _content!.Load<Atlas>($"atlas/{atlas}")!.Replacement = null;
            Assets.Replace(packs, []);
            Array.ForEach(packs, pack => pack.Close(unloadAssets: true));
        }
    }

    static string SourceFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
