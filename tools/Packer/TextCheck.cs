/*
 * Run goes through every CSV file of a folder as its caller asks for faults, and hands the row of
 * each new key to Compare, which tests presence, wording, tags and, through Rooms and LinesOf,
 * length. Unused works the other way round: it gathers the names in templates, tables and code,
 * then returns the keys that neither equal one nor fit a pattern made from one. Both expect a
 * header row and the key in the first column.
 */
using System.Text.RegularExpressions;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Sheets;

namespace Tamberlow.Packer;

/// <summary>Holds the texts of every language against the English ones and against the room that they have.</summary>
public static partial class TextCheck
{
    /// <summary>Where texts stand, the first that fits a key: its voice, size of letters, width and lines.</summary>
    static readonly (Regex Keys, string Voice, float Size, float Width, int Lines)[] Rooms =
    [
        (new("^TUTORIAL_.+_[0-9]$"), "Text", 38, 1020, 4),
        (new("^HELP_.+_TEXT$"), "Text", 34, 1100, 10),
        (new("^(ERROR|ERR|MSG|NETWORK)_|^UI_(MSG|CREATEID|END|EXPLAIN|MSGBOX_NPC)_"), "Text", 34, 800, 4),
        (new("^UI_(GENERAL_(BTN|TEXT)|MAIL_BTN|MSGBOX_STD|WAREHOUSE_BTN)_"), "Strong", 34, 330, 1),
        (new("^UI_BATTLE_ODDS_"), "Strong", 32, 500, 2),
        (new("^HERO_.+_DESC$"), "Text", 30, 800, 4),
        (new("^(UI_BATTLE_MAP_INFO_[0-9]+|ARMY_.+_DESC)$"), "Text", 30, 736, 3),
        (new("^SKILL_.+_DESC$"), "Text", 30, 700, 4),
        (new("^UI_BUILDING_ID_.+_DESC$"), "Text", 34, 1000, 3),
        (new("^(UI_BUILDING_ID|HERO|ITEM|SOLDIER|CITY|MAP|COLONY|HARBOUR|RAID|RESEARCH|GEM)_.+_NAME$"), "Strong", 34, 420, 1),
        (new("^UI_QUEST_.+_NAME_"), "Strong", 34, 420, 1),
        (new("^UI_QUEST_.+_DESP_"), "Text", 30, 640, 2),
        (new("^UI_STORY_"), "Text", 30, 630, 2),
        (new("^TAXEVENT_.+_(A|B)$"), "Strong", 34, 560, 1),
        (new("^TITLE_.+_WORDS$"), "Text", 34, 1080, 1),
        (new("^NOTIFICATION_TITLE_"), "Strong", 34, 420, 1),
    ];

    /// <summary>
    /// What converters from simplified Chinese make of old words: they take them for those of a computer, or for a taxi. Each
    /// with what people say.
    /// </summary>
    static readonly Dictionary<string, string> Misheard = new()
    {
        ["計程車"] = "的士", ["佇列"] = "隊列", ["陣列"] = "陣列隊形", ["檢視"] = "查看", ["重新整理"] = "更新", ["獲取"] = "取得", ["圖標"] = "圖示", ["賬"] = "帳",
        ["迴圈"] = "循環", ["許可權"] = "權力", ["物件"] = "對象", ["埠"] = "港口", ["全域性"] = "全局", ["區域性"] = "局部", ["釋出"] = "發布", ["匯入"] = "流入", ["溼"] = "濕", ["曆史"] = "歷史",
    };

    /// <summary>Every fault with file and line. Widths are true only while packs with fonts are open.</summary>
    public static IEnumerable<string> Run(string folder)
    {
        // One set serves all files, so a key that stands in two of them is caught at the second,
        // whose row is not compared.
        var keys = new HashSet<string>();
        foreach (var file in Files(folder))
        {
            var rows = Csv.Read(File.ReadAllText(file));
            foreach (var (line, row) in rows.Index().Skip(1))
                foreach (var fault in keys.Add(row[0]) ? Compare(rows[0], row) : [$"{row[0]} is there twice"])
                    yield return $"content/Texts/{Path.GetFileName(file)}({line + 1}): error: {fault}";
        }
    }

    static IEnumerable<string> Compare(string[] languages, string[] row)
    {
        if (row.Length > languages.Length)
            yield return $"{row[0]} has more texts than languages: one with a comma needs quotes";
        // Column 0 is the key, and column 1 holds the text whose tags the others must have. The
        // first case that applies ends the test, so a language yields one fault at most; the
        // missing cell comes first because the later cases read row[i]. A key that fits none of
        // the Rooms gets a default tuple, whose Keys is null, and is not measured.
        for (var i = 1; i < languages.Length; i++)
            if (row.Length <= i || row[i] == "")
                yield return $"{row[0]} has no text in {languages[i]}";
            else if (languages[i] == "zh-Hant"
                && Misheard.FirstOrDefault(word => row[i].Contains(word.Key, StringComparison.Ordinal)) is { Key: not null } misheard)
                yield return $"{row[0]} says {misheard.Key} in {languages[i]}, a machine's word for {misheard.Value}";
            else if (!TagsOf(row[i]).SequenceEqual(TagsOf(row[1])))
                yield return $"{row[0]} has other tags in {languages[i]} than in {languages[1]}";
            else if (Array.Find(Rooms, room => room.Keys.IsMatch(row[0])) is { Keys: not null } room
                && LinesOf(row[i], languages[i], room.Voice, room.Size / room.Width) is var lines && lines > room.Lines)
                yield return $"{row[0]} takes {lines} lines in {languages[i]}, there is room for {room.Lines}";
    }

    /// <summary>
    /// Sorted, so a translation may move tags but not drop or repeat them: "{1} {0}" equals "{0}
    /// {1}", while "{0} {0}" differs from "{0}".
    /// </summary>
    static IEnumerable<string> TagsOf(string text) => Tag().Matches(text).Select(tag => tag.Value).Order(StringComparer.Ordinal);

    /// <summary>
    /// Each piece between "&amp;n" is rounded up by itself. With letters of 34 in a width of 330,
    /// an unwrapped width of 12 gives 12 * 34 / 330 = 1.24, so 2 lines.
    /// </summary>
    static int LinesOf(string text, string language, string voice, float sizeToWidth)
    {
        var font = Assets.Load<Font>($"Fonts/{voice}{(language == "en" ? "" : "_" + language)}.font");
        return text.Split("&n").Sum(line => (int)MathF.Ceiling(new Label { Font = font, Text = line }.UnwrappedSize.X * sizeToWidth));
    }

    /// <summary>Keys that neither a table, a template nor the code names, whole or put together.</summary>
    public static IEnumerable<string> Unused(string root)
    {
        var tables = TableCheck.Run(Book.Open(Path.Combine(root, "content", "Data"))).Names.Select(cell => cell.Name);
        // content/Texts is not among the folders, or each key would find itself. The array spares
        // a second reading, as words and patterns both go through it.
        var sources = new[] { "content/Prefabs", "content/Config", "content/Data", "src/Game", "src/Rules", "src/Server" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(root, folder), "*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file) is ".xml" or ".cs" or ".csv").Select(File.ReadAllText).ToArray();
        var words = sources.SelectMany(text => Word().Matches(text).Select(word => word.Value)).Concat(tables).ToHashSet();
        // $"UI_{id}_NAME" becomes ^UI_.*_NAME$, and "UI_" + becomes ^UI_.*$, open at its end
        // because more follows. Names without a letter outside their braces are dropped: {a}_{b}
        // would fit every key with an underscore.
        var patterns = sources.SelectMany(text => Composed().Matches(text)).Select(name => name.Groups["name"].Value)
            .Distinct().Where(name => Hole().Replace(name, "").Any(char.IsLetter))
            .Select(name => new Regex($"^{Hole().Replace(name, ".*")}{(name.EndsWith('_') || !name.Contains('{') ? ".*" : "")}$")).ToArray();
        return Files(Path.Combine(root, "content", "Texts"))
            .SelectMany(file => Csv.Read(File.ReadAllText(file)).Skip(1)).Select(row => row[0])
            .Where(key => !words.Contains(key) && !patterns.Any(pattern => pattern.IsMatch(key)));
    }

    /// <summary>
    /// A missing folder counts as empty. The fixed order settles which of two equal keys is
    /// reported.
    /// </summary>
    static string[] Files(string folder) => Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.csv").Order(StringComparer.Ordinal)] : [];

    /// <summary>
    /// Only one digit or six capital hex digits count: {10} and [ff0000] are not compared.
    /// </summary>
    [GeneratedRegex(@"\{[0-9]\}|\[[0-9A-F]{6}\]|\[-\]")]
    private static partial Regex Tag();

    [GeneratedRegex("[A-Za-z][A-Za-z0-9]*(_[A-Za-z0-9]+)*")]
    private static partial Regex Word();

    /// <summary>$"UI_{…}_NAME" or "UI_" + …</summary>
    [GeneratedRegex("""\$"(?<name>([A-Z][A-Z0-9]*|\{[^{}"]*\})_(\w|\{[^{}"]*\})+)"|"(?<name>[A-Z][A-Z0-9]*_\w*)" \+""")]
    private static partial Regex Composed();

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Hole();
}
