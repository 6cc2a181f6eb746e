using System.Text.RegularExpressions;
using Tamberlow.Game.Tests.UI;

namespace Tamberlow.Game.Tests;

/// <summary>An example in docs/ whose file is named just before it is that file's own text, with lines left out.</summary>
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
        var lines = File.ReadLines(Path.Combine(Root, file)).Select(line => line.Trim()).ToList();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            Assert.True(lines.Contains(line), $"{page} shows a line that is not in {file}: {line}");
    }

    [GeneratedRegex(@"`(?<file>[^`\n]+)`:\n\n```\w+\n(?<text>.*?)```", RegexOptions.Singleline)]
    private static partial Regex Example();
}
