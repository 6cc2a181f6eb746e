/*
 * Holds the code examples in the docs pages to the files they quote. Examples collects each block
 * that directly follows a file name in backticks, and Examples_are_true looks up its lines in that
 * file. The other test sees to it that no C# or XML block escapes this by not naming its file.
 */
using System.Text.RegularExpressions;

namespace Tamberlow.Game.Tests;

/// <summary>An example in docs/ whose file is named just before it is that file's own text, with lines left out and remarks added behind them.</summary>
public sealed partial class DocsTests
{
    static readonly string Root = Path.Combine(GameContent.Folder, "..");

    public static TheoryData<string, string, string> Examples()
    {
        var examples = new TheoryData<string, string, string>();
        foreach (var page in Directory.GetFiles(Path.Combine(Root, "docs"), "*.md"))
            foreach (Match example in Example().Matches(File.ReadAllText(page)))
                examples.Add(Path.GetFileName(page), example.Groups["file"].Value, example.Groups["text"].Value);
        return examples;
    }

    [Theory]
    [MemberData(nameof(Examples))]
    public void Examples_are_true(string page, string file, string text)
    {
        // Lines are trimmed and only looked up, so indentation, order and gaps are not compared.
        var lines = File.ReadLines(Path.Combine(Root, file)).Select(line => line.Trim()).ToList();
        // A line is tried as it stands before its remark is cut off, because the remark may be in
        // the file too.
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            Assert.True(lines.Contains(line) || lines.Contains(Remark().Replace(line, "")), $"{page} shows a line that is not in {file}: {line}");
    }

    [Fact]
    public void Every_example_names_the_file_that_holds_it()
    {
        foreach (var page in Directory.GetFiles(Path.Combine(Root, "docs"), "*.md"))
        {
            var text = File.ReadAllText(page);
            // Both patterns stop at the same closing fence but begin at different places, so
            // blocks are matched by where they end.
            var named = Example().Matches(text).Select(example => example.Index + example.Length).ToHashSet();
            foreach (Match code in Code().Matches(text))
                Assert.True(named.Contains(code.Index + code.Length), $"{Path.GetFileName(page)} does not say where this stands:\n{code.Value}");
        }
    }

    /// <summary>
    /// This needs white space before the slashes, so a trimmed line that is nothing but a remark is
    /// not cut and has to be in the file.
    /// </summary>
    [GeneratedRegex(@"\s+// .*$")]
    private static partial Regex Remark();

    [GeneratedRegex("^```(csharp|xml)\n.*?```", RegexOptions.Singleline | RegexOptions.Multiline)]
    private static partial Regex Code();

    [GeneratedRegex(@"`(?<file>[^`\n]+)`:\n\n```\w+\n(?<text>.*?)```", RegexOptions.Singleline)]
    private static partial Regex Example();
}
