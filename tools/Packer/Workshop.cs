using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Tamberlow.Art;
using Tamberlow.Art.City;
using Tamberlow.Art.Figures;
using Tamberlow.Art.Interface;
using Tamberlow.Art.Maps;
using Tamberlow.Art.Sound;
using Tamberlow.Data;
using Tamberlow.Tables;

namespace Tamberlow.Packer;

/// <summary>Makes the packs whose sources have changed. Each pack carries the fingerprint of its sources as its comment.</summary>
public sealed class Workshop(string root, string output)
{
    /// <summary>Finished packs by fingerprint: another branch or working copy need not draw them again.</summary>
    static readonly string Shelf = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Tamberlow", "shelf");

    static readonly TimeSpan ShelfLife = TimeSpan.FromDays(30);

    static readonly string[] Shared = [.. new[] { "Atlas", "Noise", "Pack", "Palette", "Picture", "Skyline", "Sources", "Sprite" }.Select(name => $"tools/Art/{name}.cs")];

    Recipe[] Recipes =>
    [
        Drawn("city", "City", CityKit.Build), Drawn("figures", "Figures", FiguresKit.Build), Drawn("interface", "Interface", InterfaceKit.Build),
        Drawn("maps", "Maps", MapsKit.Build), Drawn("sound", "Sound", SoundKit.Build),
        new("fonts", ["package-lock.json", "tools/Packer/Fonts.cs"], Fonts.Fill),
        new("tables", ["content/Data", "tools/Tables", "src/Rules/Tables"], Written(Manuscript.Tables)),
        new("content", ["content", "docs/screens", "tools/Tables/Manuscript.cs"], Written(Manuscript.Files) + Written(Manuscript.Texts)),
    ];

    static Recipe Drawn(string name, string kit, Action<Pack> build) => new(name, [.. Shared, $"tools/Art/{kit}", "package-lock.json"], build);

    Action<Pack> Written(Func<string, IEnumerable<(string Path, byte[] Bytes)>> read) => pack =>
    {
        foreach (var (path, bytes) in read(Path.Combine(root, "content")))
            pack.Add(path, bytes);
    };

    /// <summary>The nearest folder upwards that holds the solution.</summary>
    public static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Tamberlow.slnx")))
                return folder.FullName;
        throw new IOException("The packer works inside the game's repository only");
    }

    /// <returns>how many packs were made</returns>
    public int Run()
    {
        Directory.CreateDirectory(output);
        Directory.CreateDirectory(Shelf);
        var recipes = Recipes;
        var prints = recipes.AsParallel().AsOrdered().Select(recipe => recipe.Fingerprint(root)).ToArray();
        var stale = recipes.Zip(prints).Where(pair => PrintOf(FileOf(pair.First)) != pair.Second).ToArray();
        foreach (var (recipe, print) in stale)
            Make(recipe, print);
        var release = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(prints))).AsSpan(0, 8));
        if (PrintOf(Path.Combine(output, "versions.zip")) != release)
            Announce(release, recipes, prints);
        return stale.Length;
    }

    /// <summary>Tells the game which version of each pack belongs together.</summary>
    void Announce(string release, Recipe[] recipes, string[] prints)
    {
        var table = new Pack();
        table.Add("Data/assetbundle/version/versionInfo.csv", $"{string.Join(',', recipes.Select(recipe => recipe.Name))}\n{string.Join(',', prints)}\n");
        table.Save(Path.Combine(output, "versions.zip"), release);
        File.WriteAllText(Path.Combine(output, "versions.crc"), release);
    }

    /// <summary>Every fault of the content. It is read again only when the packs, the game's classes or the check itself have changed.</summary>
    public IReadOnlyList<string> Check()
    {
        var (notes, state) = (Path.Combine(output, "faults.txt"),
            $"{File.ReadAllText(Path.Combine(output, "versions.crc"))} {typeof(GameDataManager).Module.ModuleVersionId} {typeof(UserDataManager).Module.ModuleVersionId} {typeof(ContentCheck).Module.ModuleVersionId}");
        if (File.Exists(notes) && File.ReadAllLines(notes) is [var known, .. var old] && known == state)
            return old;
        var faults = ContentCheck.Run(Path.Combine(root, "content"), output);
        File.WriteAllLines(notes, [state, .. faults]);
        return faults;
    }

    string FileOf(Recipe recipe) => Path.Combine(output, recipe.Name + ".zip");

    static string PrintOf(string file)
    {
        if (!File.Exists(file))
            return "";
        try
        {
            using var zip = ZipFile.OpenRead(file);
            return zip.Comment;
        }
        catch (InvalidDataException)
        {
            return ""; // damaged, and made anew
        }
    }

    void Make(Recipe recipe, string print)
    {
        var kept = Path.Combine(Shelf, $"{recipe.Name}-{print}.zip");
        if (!File.Exists(kept))
        {
            if (recipe.Sources.Contains("package-lock.json"))
                Packages.Restore(root);
            Console.WriteLine($"Making {recipe.Name} …");
            var pack = new Pack();
            recipe.Fill(pack);
            Finish(kept, file => pack.Save(file, print));
            Tidy();
        }
        Finish(FileOf(recipe), file => File.Copy(kept, file));
    }

    /// <summary>
    /// Makes a file, which appears at once or not at all: a running game keeps reading the one that it has opened, and a full disk
    /// needs the room that half a file takes.
    /// </summary>
    public static void Finish(string path, Action<string> make)
    {
        var bench = Directory.CreateDirectory($"{path}.{Environment.ProcessId}").FullName;
        try
        {
            make(Path.Combine(bench, "pack"));
            File.Move(Path.Combine(bench, "pack"), path, overwrite: true);
        }
        finally
        {
            Directory.Delete(bench, recursive: true);
        }
    }

    static void Tidy()
    {
        foreach (var bench in new DirectoryInfo(Shelf).GetDirectories().Where(bench => bench.LastWriteTimeUtc < DateTime.UtcNow - ShelfLife))
            bench.Delete(recursive: true); // somebody was killed there
        foreach (var file in new DirectoryInfo(Shelf).GetFiles().Where(file => file.LastWriteTimeUtc < DateTime.UtcNow - ShelfLife))
            file.Delete();
    }
}
