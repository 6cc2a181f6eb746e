/*
 * Turns the content folder into pairs of pack path and bytes. Tables takes what Book makes from
 * Data, Texts joins the csv files into one file for each language, and Files passes on the rest
 * byte for byte. PathInPack gives null for what the other two cover, so a change to their sources
 * may need a change there.
 */
using System.Text;

namespace Tamberlow.Sheets;

/// <summary>What people write in <c>content/</c>, in the form and under the path that the game asks for.</summary>
public static class Manuscript
{
    static readonly (string Column, string File)[] Languages = [("en", "en"), ("ja", "ja"), ("th", "th"), ("zh-Hans", "cn_s"), ("zh-Hant", "cn_t")];

    /// <summary>The tables, also those that curves make.</summary>
    public static IEnumerable<(string Path, byte[] Bytes)> Tables(string content) =>
        Book.Write(Path.Combine(content, "Data")).Select(table => ("Data/assetbundle/data/" + table.Key, Encoding.UTF8.GetBytes(table.Value)));

    /// <summary>Templates, looks, and whatever else lies there as it stands.</summary>
    public static IEnumerable<(string Path, byte[] Bytes)> Files(string content)
    {
        foreach (var file in Directory.GetFiles(content, "*", SearchOption.AllDirectories))
            if (PathInPack(Path.GetRelativePath(content, file).Replace('\\', '/')) is { } path)
                yield return (path, File.ReadAllBytes(file));
    }

    /// <summary>The texts, a file for each language.</summary>
    public static IEnumerable<(string Path, byte[] Bytes)> Texts(string content)
    {
        var lines = Languages.ToDictionary(language => language.Column, _ => new StringBuilder());
        // GetFiles promises no order, so sorting keeps the lines in the same order from run to
        // run.
        foreach (var file in Directory.GetFiles(Path.Combine(content, "Texts"), "*.csv", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var rows = Csv.Read(File.ReadAllText(file));
            // Column 0 holds the key, so a language counts only from column 1 on, and a file
            // without its column (-1) adds nothing. Line breaks become "&n" because each entry,
            // key|text, must stay on one line.
            foreach (var (column, text) in lines)
                if (Array.IndexOf(rows[0], column) is var at and > 0)
                    foreach (var row in rows.Skip(1).Where(row => row.Length > at && row[at] != ""))
                        text.Append(row[0]).Append('|').Append(row[at].ReplaceLineEndings("&n")).Append('\n');
        }
        return Languages.Select(language => ($"Data/assetbundle/lang/lang_{language.File}.txt", Encoding.UTF8.GetBytes(lines[language.Column].ToString())));
    }

    /// <summary>
    /// The split is at the first slash only: "Config/a/b.txt" becomes "Data/a/b.asset". Null leaves
    /// a file out.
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
}
