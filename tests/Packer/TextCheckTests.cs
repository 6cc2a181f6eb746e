/*
 * Runs TextCheck over a folder with one small table of texts and compares the faults word for
 * word, or by their beginning where the rest does not matter.
 */
namespace Tamberlow.Packer.Tests;

public sealed class TextCheckTests
{
    /// <summary>
    /// Null expects no fault. Tags may change their order between languages, as {1} and {2} do, but
    /// none may be missing, not even a closing [-].
    /// </summary>
    [Theory]
    [InlineData("UI_A,Hello {1},こんにちは {1}", null)]
    [InlineData("UI_A,Hello {1},こんにちは", "UI_A has other tags in ja than in en")]
    [InlineData("UI_A,{1} beat {2},{2}は{1}に敗れた", null)]
    [InlineData("UI_A,[FFFFFF]Hello[-],[FFFFFF]こんにちは", "UI_A has other tags in ja than in en")]
    [InlineData("UI_A,Hello,", "UI_A has no text in ja")]
    [InlineData("UI_A,Hello, you,こんにちは", "UI_A has more texts than languages: one with a comma needs quotes")]
    [InlineData("UI_KNOWN,Hello,こんにちは", "UI_KNOWN is there twice")]
    [InlineData("UI_GENERAL_BTN_A,A button that tells a long story,短い", "UI_GENERAL_BTN_A takes 2 lines in en, there is room for 1")]
    public void A_text_that_lost_something_or_is_too_long_is_told_with_its_line(string row, string? fault)
    {
        var folder = Directory.CreateTempSubdirectory("texts").FullName;
        File.WriteAllText(Path.Combine(folder, "all.csv"), $"key,en,ja\nUI_KNOWN,Known,既知\n{row}\n");

        var faults = TextCheck.Run(folder).ToArray();

        Directory.Delete(folder, recursive: true);
        Assert.Equal(fault is null ? [] : [$"content/Texts/all.csv(3): error: {fault}"], faults);
    }

    [Fact]
    public void Traditional_Chinese_does_not_speak_like_a_computer()
    {
        var folder = Directory.CreateTempSubdirectory("texts").FullName;
        // 計程車 is a taxi, and so is 的士, which stands by chance inside 你的士兵, "your soldiers".
        // Replacing it blindly gives row B; row A is right and must pass.
        File.WriteAllText(Path.Combine(folder, "all.csv"), "key,en,zh-Hant\nA,Your soldiers,你的士兵\nB,Your soldiers,你計程車兵\n");

        var fault = Assert.Single(TextCheck.Run(folder));

        Directory.Delete(folder, recursive: true);
        Assert.StartsWith("content/Texts/all.csv(3): error: B says 計程車 in zh-Hant", fault, StringComparison.Ordinal);
    }
}
