/*
 * Runs ContentCheck over small content folders and compares the faults that it tells with the
 * expected ones. Each test writes one file into a new folder and checks it against the pack from
 * Packed, which holds one sprite, one sound and one text. A name outside that pack must be told
 * with its file, a name inside it must pass.
 */
using SkiaSharp;
using Tamberlow.Art;
using Tamberlow.Kit;

namespace Tamberlow.Packer.Tests;

public sealed class ContentCheckTests
{
    /// <summary>
    /// The first nine cases each hold one fault; the last two use only names that Packed knows and
    /// expect none, which shows that the check does not complain about everything.
    /// </summary>
    [Theory]
    [InlineData("""<Sprite SpriteName="no_such" />""", "there is no sprite no_such")]
    [InlineData("""<Sprite SpriteName="icon" Atlas="atlas/None" />""", "there is no Atlas named atlas/None")]
    [InlineData("""<Label Name="UI_NO_SUCH" />""", "there is no text UI_NO_SUCH")]
    [InlineData("""<Label Name="Note" Text="UI_KNOWN" />""", "a label shows the text that its Name tells, not UI_KNOWN")]
    [InlineData("""<Object Component="UILabelButton" textToLocalize="ERROR_NONE" />""", "there is no text ERROR_NONE")]
    [InlineData("""<Object Component="UILabelButton" soundName="Silence" />""", "there is no sound Silence")]
    [InlineData("""<Include Template="UI/None" />""", "there is no template UI/None")]
    [InlineData("""<Sprite Colour="FFFFFF" />""", "has no field Colour")]
    [InlineData("""<Object Component="UISpriteKeyframeAnim" />""", "UISpriteKeyframeAnim.target is not filled")]
    [InlineData("""<Sprite SpriteName="icon" />""", null)]
    [InlineData("""<Object Component="UILabelButton" textToLocalize="UI_KNOWN" soundName="Click" />""", null)]
    public void A_name_that_leads_nowhere_is_told_with_file_and_line(string element, string? fault)
    {
        var content = Directory.CreateTempSubdirectory("content").FullName;
        Directory.CreateDirectory(Path.Combine(content, "Prefabs", "UI"));
        // The element stands on the third line of the file, which is why the fault must be told
        // for Test.xml(3).
        File.WriteAllText(Path.Combine(content, "Prefabs", "UI", "Test.xml"), $"<Object>\n  <Object />\n  {element}\n</Object>");

        // Only lines about this file count. ToArray finishes the check before the folder is
        // deleted.
        var faults = ContentCheck.Run(content, Packed()).Where(line => line.Contains("Test.xml", StringComparison.Ordinal)).ToArray();

        Directory.Delete(content, recursive: true);
        // With a fault expected, exactly one line may point to the third line, and it must end
        // with the expected words. " in Sprite" is cut out first, so that one wording serves
        // whether or not the message has it.
        if (fault is null)
            Assert.Empty(faults);
        else
            Assert.EndsWith(fault, Assert.Single(faults.Select(line => line.Replace(" in Sprite", "", StringComparison.Ordinal)),
                line => line.Contains("Test.xml(3)", StringComparison.Ordinal)), StringComparison.Ordinal);
    }

    [Fact]
    public void Configurations_name_texts_too()
    {
        // Both items name a text, but the pack knows only UI_KNOWN, so a single fault for the
        // second is right.
        var content = Directory.CreateTempSubdirectory("content").FullName;
        Directory.CreateDirectory(Path.Combine(content, "Config"));
        File.WriteAllText(Path.Combine(content, "Config", "ResourceTemplateConfig.xml"),
            """<ResourceTemplateConfig><Field Name="Configs"><Item ResourceTypeID="1" L10N_String="UI_KNOWN" /><Item ResourceTypeID="2" L10N_String="ITEMTYPE_NAME99" /></Field></ResourceTemplateConfig>""");

        var faults = ContentCheck.Run(content, Packed());

        Directory.Delete(content, recursive: true);
        Assert.EndsWith("there is no text ITEMTYPE_NAME99",
            Assert.Single(faults, fault => fault.Contains("ResourceTemplateConfig", StringComparison.Ordinal)), StringComparison.Ordinal);
    }

    [Fact]
    public void What_is_read_beforehand_exists()
    {
        var content = Directory.CreateTempSubdirectory("content").FullName;
        File.WriteAllText(Path.Combine(content, "preload.txt"), "atlas/Test/icon 0.5\n\natlas/Test/none 0.7\natlas/Test/icon\n");

        var faults = ContentCheck.Run(content, Packed());

        Directory.Delete(content, recursive: true);
        Assert.EndsWith("preload.txt(3): error: there is no picture atlas/Test/none",
            Assert.Single(faults, fault => fault.Contains("preload", StringComparison.Ordinal)), StringComparison.Ordinal);
    }

    /// <summary>
    /// The folder comes from TestData.NewFolder and is removed when the process ends, so the tests
    /// need not delete it. The sound is empty, and still its name is enough for the case that
    /// expects no fault.
    /// </summary>
    static string Packed()
    {
        var pack = new Pack();
        Atlas.Write(pack, "atlas/Test", 1, [[new Sprite("icon", Picture.Draw(8, 8, canvas => canvas.Clear(SKColors.White)))]]);
        pack.Add("AudioFx/interface/Click.qoa", []);
        pack.Add("Data/assetbundle/lang/lang_en.txt", "UI_KNOWN|Known\n");
        var folder = TestData.NewFolder();
        pack.Save(Path.Combine(folder, "test.zip"), "test");
        return folder;
    }
}
