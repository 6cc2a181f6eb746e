/*
 * Fills a pack from the content folder, giving each file the path by which it is later loaded.
 * FillTables adds the data tables that Book writes, and Fill adds the rest: PathInPack renames
 * single files, while AddTexts merges the CSV files of texts into one file for each language.
 */
using System.Text;
using Tamberlow.Art;
using Tamberlow.Tables;

namespace Tamberlow.Packer;

/// <summary>Brings what people write in <c>content/</c> into the form and under the path that the game asks for.</summary>
static class Content
{
    /// <summary>
    /// The column heading in the CSV files, then the ending of the file made from it: zh-Hans goes
    /// to lang_cn_s.txt.
    /// </summary>
    static readonly (string Column, string File)[] Languages = [("en", "en"), ("ja", "ja"), ("th", "th"), ("zh-Hans", "cn_s"), ("zh-Hant", "cn_t")];

    /// <summary>The tables, also those that curves make.</summary>
    public static void FillTables(Pack pack, string folder)
    {
        foreach (var (file, text) in Book.Write(folder))
            pack.Add("Data/assetbundle/data/" + file, text);
    }

    public static void Fill(Pack pack, string folder)
    {
        // Ordinal order makes the sequence in the pack independent of the file system and the
        // culture. Files for which PathInPack gives null are left to FillTables and AddTexts.
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            if (PathInPack(Path.GetRelativePath(folder, file).Replace('\\', '/')) is { } path)
                pack.Add(path, File.ReadAllBytes(file));
        AddTexts(pack, Directory.EnumerateFiles(folder, "*.csv", SearchOption.AllDirectories).Where(file => Path.GetRelativePath(folder, file).StartsWith("Texts", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Only the first folder decides: Prefabs/Shop/Item.xml becomes Prefabs/Shop/Item.prefab, and
    /// Config/Shop.xml becomes Data/Shop.asset. A file directly in the content folder has no second
    /// part and keeps its path.
    /// </summary>
    static string? PathInPack(string path) => path.Split('/', 2) switch
    {
        ["Prefabs", var rest] => "Prefabs/" + Path.ChangeExtension(rest, ".prefab"),
        ["Config", var rest] => "Data/" + Path.ChangeExtension(rest, ".asset"),
        ["Data", _] => null,
        ["Texts", var rest] when !rest.EndsWith(".csv", StringComparison.Ordinal) => "Data/assetbundle/lang/" + rest,
        ["Texts", _] => null,
        _ => path,
    };

    static void AddTexts(Pack pack, IEnumerable<string> tables)
    {
        var lines = Languages.ToDictionary(language => language.Column, _ => new StringBuilder());
        foreach (var file in tables.Order(StringComparer.Ordinal))
        {
            var rows = Csv.Read(File.ReadAllText(file));
            // Column 0 holds the key, so a language counts only from column 1 on, and a table
            // without its column adds nothing to it. Short rows and empty cells are skipped, so
            // the key is then absent in that language. A cell with a line break becomes one line,
            // such as UI_OK|Yes&nNo.
            foreach (var (column, text) in lines)
                if (Array.IndexOf(rows[0], column) is var at and > 0)
                    foreach (var row in rows.Skip(1).Where(row => row.Length > at && row[at] != ""))
                        text.Append(row[0]).Append('|').Append(row[at].ReplaceLineEndings("&n")).Append('\n');
        }
        foreach (var (column, file) in Languages)
            pack.Add($"Data/assetbundle/lang/lang_{file}.txt", lines[column].ToString());
    }
}
