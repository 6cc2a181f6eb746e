/*
 * Shows the game's templates in a TextRoom and expects room for their texts, checks that the
 * evening icons cover no sign, and tries the room on tiny templates whose answer is known. The
 * constructor opens the built packs and puts in a TemplateLibrary that finds its files through
 * Read; Dispose takes both back. xUnit makes a new instance for each case, so this happens around
 * each of them.
 */
using Tamberlow.Core;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;
using static Tamberlow.Data.SignedIn;

namespace Tamberlow.Packer.Tests;

/// <summary>Shows every screen with the longest texts of all languages, in the game's own fonts and pictures.</summary>
public sealed class TextRoomTests : IDisposable
{
    static readonly string Root = Workshop.FindRoot(), Prefabs = Path.Combine(Root, "content", "Prefabs");

    /// <summary>
    /// The library is one for the process; the earlier one is kept here so that Dispose can put it
    /// back.
    /// </summary>
    readonly TemplateLibrary _before = TemplateLibrary.Main;
    readonly Dictionary<string, string> _written = [];
    readonly TextRoom _room;

    public TextRoomTests()
    {
        // The packs must have been built before, else each test here fails at this line.
        Assert.True(Assets.Open(Path.Combine(Root, "packs")));
        TemplateLibrary.Main = new(Read, Assets.Load);
        _room = new();
    }

    public void Dispose()
    {
        _room.Dispose();
        TemplateLibrary.Main = _before;
        Assets.CloseAll();
    }

    /// <summary>
    /// Templates written by a test come first, then those in Prefabs, then those under the root, as
    /// "tools/Shot/Samples/..." needs. A full path works too, because Path.Combine drops the folder
    /// before it. Null means that there is no such template.
    /// </summary>
    string? Read(string path) => _written.GetValueOrDefault(path)
        ?? new[] { Prefabs, Root }.Select(folder => Path.Combine(folder, path + ".xml")).Where(File.Exists).Select(File.ReadAllText).FirstOrDefault();

    /// <summary>
    /// The extension is cut off because Read adds it again. The ordinal order keeps the list of
    /// faults alike on each system.
    /// </summary>
    static IEnumerable<string> Templates(string folder) =>
        Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories).Select(file => Path.ChangeExtension(file, null)).Order(StringComparer.Ordinal);

    /// <summary>The samples show screens as a player sees them; a popup without one is shown as its template leaves it.</summary>
    [Fact]
    public void Every_text_has_room_in_every_language()
    {
        var samples = Templates(Path.Combine(Root, "tools", "Shot", "Samples")).ToArray();
        var played = string.Concat(samples.Select(sample => File.ReadAllText(sample + ".xml")));
        // A popup counts as played when a sample names its path in quotes; the quotes keep
        // "Popup/A" from being found in "Popup/AB".
        var others = Templates(Path.Combine(Prefabs, "Popup"))
            .Where(popup => !played.Contains($"\"{Path.GetRelativePath(Prefabs, popup)}\"", StringComparison.Ordinal));
        // All faults are gathered before the assertion, so one run tells them all.
        string[] faults = [.. samples.Concat(others).SelectMany(Check)];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// A template that cannot be shown becomes a fault of its own, so the others are still checked.
    /// </summary>
    IEnumerable<string> Check(string template)
    {
        try
        {
            return _room.Check(template);
        }
        catch (InvalidOperationException fault)
        {
            return [$"{template} cannot be shown; a sample in tools/Shot/Samples can bring it into a state in which it can: {fault.Message}"];
        }
    }

    /// <summary>On some evenings the display offers everything at once, and the signs of the greatest cities are the widest.</summary>
    [Theory]
    [InlineData("IconsAll", 845)]
    [InlineData("IconsAll", 900)]
    [InlineData("IconsAllRegion", 845)]
    [InlineData("IconsAllRegion", 900)]
    public void The_icons_of_an_evening_cover_no_sign_in_any_language(string sample, int height)
    {
        foreach (var language in Enum.GetValues<LanguageType>().Where(language => language > 0))
        {
            // Each language gets a new game, which is disposed of before the next one starts.
            using var game = new Headless(framesPerSecond: 10);
            Camera.Main!.FillsWindow = true;
            Screen.Resize(1600, height);
            L10N.Use(language);
            Samples.Prepare();
            // The levels are raised before the screen is made, so that it is made with the
            // greatest cities.
            var levels = User.Building._building.ListBuildingLevel;
            for (var i = 0; i < levels.Count; i++)
                levels[i] = 100;
            var screen = TemplateLibrary.Main.Find($"tools/Shot/Samples/Events/{sample}")!.Instantiate(game.Root);
            L10N.SetLang(screen, keepTextIfNotFound: true);
            game.Run(1);
            // OfType drops the parts for which Around finds no area, as a null is no Rect.
            var icons = screen.GetBelow<VUIRightTop>()!._gridButtons.Object.Children.Select(Around).OfType<Rect>().ToArray();
            SceneObject[] signs =
            [
                .. screen.GetAllBelow<Building>().Select(building => building.nameLevel!.Object),
                .. screen.GetAllBelow<VBtnArea>().Select(city => city.Object.FindBelow("Signs")!),
            ];
            // Without this count, a screen with missing icons would pass the next assertion for
            // nothing.
            Assert.Equal(9, icons.Length);
            Assert.DoesNotContain(signs, sign => Around(sign) is { } area && Array.Exists(icons, icon => Meet(icon, area)));

            // Icons and signs are both measured against the screen, so that their areas can be
            // compared.
            Rect? Around(SceneObject part) => WidgetArea.Around(part, screen);
        }

        // Areas that only share an edge do not meet: one from 0 to 10 and one that starts at 10
        // are apart.
        static bool Meet(Rect one, Rect other) =>
            one.X < other.X + other.Width && other.X < one.X + one.Width && one.Y < other.Y + other.Height && other.Y < one.Y + one.Height;
    }

    /// <summary>
    /// The same label has room on a panel 200 wide and none on one of 60; with Fit="66" a panel of
    /// 70 is enough. The last two cases find a text held to one line and two labels that run into
    /// each other.
    /// </summary>
    [Theory]
    [InlineData("""<Sprite SpriteName="Panel_hud" Size="200 60" /><Label Name="UI_GENERAL_ALL" At="0 0 -1" />""", false)]
    [InlineData("""<Sprite SpriteName="Panel_hud" Size="60 60" /><Label Name="UI_GENERAL_ALL" At="0 0 -1" />""", true)]
    [InlineData("""<Sprite SpriteName="Panel_hud" Size="70 60" /><Label Name="UI_GENERAL_ALL" Fit="66" At="0 0 -1" />""", false)]
    [InlineData("""<Label Name="UI_GENERAL_ALL" Wrap="60" LineLimit="1" />""", true)]
    [InlineData("""<Label Name="UI_GENERAL_ALL" Pivot="Left" /><Label Text="7" At="80 0 0" />""", true)]
    public void A_text_with_room_in_English_alone_is_found(string parts, bool isFound)
    {
        // Read looks into this dictionary first, so the room finds "Test" without a file.
        _written["Test"] = $"<Object>{parts}</Object>";
        Assert.Equal(isFound, _room.Check("Test").Any());
    }
}
