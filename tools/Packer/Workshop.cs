using System.Diagnostics;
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
using Tamberlow.Sheets;

namespace Tamberlow.Packer;

/// <summary>Makes the packs whose sources have changed. Each pack carries the fingerprint of its sources as its comment.</summary>
public sealed class Workshop(string root, string output)
{
    /// <summary>Finished packs by fingerprint: another branch or working copy need not draw them again.</summary>
    static readonly string Shelf =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Tamberlow", "shelf");

    static readonly TimeSpan ShelfLife = TimeSpan.FromDays(30);

    /// <summary>One pack alone leaves cores idle now and then; more would need more memory than a laptop has to spare.</summary>
    const int AtOnce = 2;

    static readonly string[] Shared =
        [.. new[] { "Atlas", "Noise", "Pack", "Palette", "Picture", "Skyline", "Sources", "Sprite" }.Select(name => $"tools/Art/{name}.cs")];

    Recipe[] Recipes =>
    [
        Drawn("city", "City", CityKit.Build, 85), Drawn("figures", "Figures", FiguresKit.Build, 96), Drawn("interface", "Interface", InterfaceKit.Build, 76),
        Drawn("maps", "Maps", MapsKit.Build, 150), Drawn("sound", "Sound", SoundKit.Build, 100),
        new("fonts", ["package-lock.json", "tools/Packer/Fonts.cs"], Fonts.Fill),
        new("tables", ["content/Data", "tools/Tables", "src/Rules/Tables"], Written(Manuscript.Tables)),
        new("content", ["content", "docs/screens", "tools/Tables/Manuscript.cs"], Written(Manuscript.Files) + Written(Manuscript.Texts)),
    ];

    static Recipe Drawn(string name, string kit, Action<Pack> build, double work) =>
        new(name, [.. Shared, $"tools/Art/{kit}", "package-lock.json"], build, work);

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
        Make([.. stale.Where(pair => PrintOf(KeptOf(pair.First.Name, pair.Second)) != pair.Second)]);
        foreach (var (recipe, print) in stale)
            Finish(FileOf(recipe), file => File.Copy(KeptOf(recipe.Name, print), file));
        if (stale.Length > 0)
            Tidy();
        var release = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(prints))).AsSpan(0, 8));
        if (PrintOf(Path.Combine(output, "versions.zip")) != release || Installation.StampOf(output) != release)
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
        var notes = Path.Combine(output, "faults.txt");
        var state =
            $"{File.ReadAllText(Path.Combine(output, "versions.crc"))} {typeof(GameDataManager).Module.ModuleVersionId} {typeof(UserDataManager).Module.ModuleVersionId} {typeof(ContentCheck).Module.ModuleVersionId}";
        if (File.Exists(notes) && File.ReadAllLines(notes) is [var known, .. var old] && known == state)
            return old;
        var faults = ContentCheck.Run(Path.Combine(root, "content"), output);
        File.WriteAllLines(notes, [state, .. faults]);
        return faults;
    }

    string FileOf(Recipe recipe) => Path.Combine(output, recipe.Name + ".zip");

    /// <summary>Of which sources a pack was made. It says nothing when it is missing or damaged, and is made anew.</summary>
    public static string PrintOf(string file)
    {
        if (!File.Exists(file) || Engine.Pack.Open(file) is not { } pack)
            return "";
        var fault = pack.FindFault();
        pack.Close(); // Windows replaces no file that is open
        if (fault is not null)
            return "";
        using var zip = ZipFile.OpenRead(file);
        return zip.Comment;
    }

    static bool NeedsPackages(Recipe recipe) => recipe.Sources.Contains("package-lock.json");

    static string KeptOf(string name, string print) => Path.Combine(Shelf, $"{name}-{print}.zip");

    /// <summary>Fills the shelf, and says how long it will last: at first as on a quiet machine with up to four cores, then by what is done.</summary>
    void Make((Recipe Recipe, string Print)[] orders)
    {
        if (Array.Exists(orders, order => NeedsPackages(order.Recipe)))
            Packages.Restore(root);
        var clock = Stopwatch.StartNew();
        var done = 0.0;
        var work = orders.Sum(order => order.Recipe.Work);
        List<(Recipe Recipe, Process Maker)> underWay = [];
        foreach (var (i, (recipe, print)) in orders.Index())
        {
            if (underWay.Count == AtOnce)
                done += AwaitOne(underWay);
            var left = (work - done) / (done > 0 ? done / clock.Elapsed.TotalSeconds : Math.Min(4, Environment.ProcessorCount));
            Terminal.Tell($"Making {recipe.Name} ({i + 1} of {orders.Length}){(left > 5 ? $", {Describe(left)} to go" : "")} …");
            if (recipe.Work > 0)
                underWay.Add((recipe, MakeApart(recipe.Name, print)));
            else
                Make(recipe.Name, print);
        }
        while (underWay.Count > 0)
            AwaitOne(underWay);
    }

    /// <summary>Waits for whoever is ready first.</summary>
    /// <returns>the work that is done</returns>
    static double AwaitOne(List<(Recipe Recipe, Process Maker)> underWay)
    {
        var first = Task.WaitAny([.. underWay.Select(order => order.Maker.WaitForExitAsync())]);
        var (recipe, maker) = underWay[first];
        underWay.RemoveAt(first);
        using (maker)
            return maker.ExitCode == 0 ? recipe.Work : throw new IOException($"The pack {recipe.Name} could not be made");
    }

    static string Describe(double seconds) => seconds > 90 ? $"about {seconds / 60:F0} minutes" : $"about {Math.Ceiling(seconds / 10) * 10:F0} seconds";

    /// <summary>Pictures lie in memory that comes back only with the end of a process.</summary>
    static Process MakeApart(string name, string print) =>
        Process.Start(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", ["exec", typeof(Workshop).Assembly.Location, "make", name, print]);

    /// <summary>Makes one pack for the shelf.</summary>
    public void Make(string name, string print)
    {
        var recipe = Recipes.First(recipe => recipe.Name == name);
        if (NeedsPackages(recipe))
            Packages.Restore(root);
        var pack = new Pack();
        recipe.Fill(pack);
        Finish(KeptOf(name, print), file => pack.Save(file, print));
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
            DataFolder.Replace(Path.Combine(bench, "pack"), path);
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
