namespace Tamberlow.Sheets;

/// <summary>All tables of the game: those written by hand, and those that curves make of them.</summary>
public static class Book
{
    /// <summary>Every table's text by its file name.</summary>
    /// <param name="folder">the folder content/Data</param>
    public static SortedDictionary<string, string> Write(string folder)
    {
        var texts = new SortedDictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var path in Directory.GetFiles(Path.Combine(folder, "Tables")))
            texts[Path.GetFileName(path)] = File.ReadAllText(path);
        foreach (var path in Directory.GetFiles(Path.Combine(folder, "Settings")))
            texts[Path.GetFileName(path)] = Sheet.OfSettings(File.ReadAllText(path));

        // Each maker reads what stands in the book so far, and the plans.
        var written = new TableSource(file => texts.GetValueOrDefault(file) ?? Plan(file));
        string? Plan(string file) => Path.Combine(folder, "Plans", file) is var path && File.Exists(path) ? File.ReadAllText(path) : null;
        foreach (var maker in Makers)
            foreach (var (file, text) in maker(written))
                texts[file] = text;
        return texts;
    }

    /// <summary>The same tables, ready to be read by the game.</summary>
    public static TableSource Open(string folder) => new(Write(folder).GetValueOrDefault);

    static readonly Func<TableSource, IEnumerable<(string File, string Text)>>[] Makers =
    [
        Buildings.Tables, Research.Tables, Soldiers.Tables, Heroes.Tables, Wares.Tables, Boxes.Tables,
        Stages.Tables, World.Tables, Guilds.Tables, Quests.Tables, Rewards.Tables,
    ];
}
