/*
 * Checks how L10N reads language files, falls back to English and fills labels. The constructor
 * adds a pack with an English and a Japanese file to the shared Assets and reloads L10N. Tests
 * then choose LType, 10 for English or 22 for Japanese, and call ReloadLang before they ask for a
 * text.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class L10NTests : IDisposable
{
    /// <summary>
    /// The odd lines are the edge cases: blanks at a value's end go, "&amp;n" becomes a line break,
    /// the first bar alone divides key from text, a key keeps its leading blank, and the later
    /// TWICE wins.
    /// </summary>
    static readonly Pack Texts = Pack.Open(SmallPack.Of(
        ("Data/assetbundle/lang/lang_en.txt",
            "HELLO|Hello  \r\nROAD|First&nsecond|third \n\n SPACE|kept\nnothing\nONLY_ENGLISH|English\nEMPTY|English\nTWICE|1\nTWICE|2\nLAST|end"),
        ("Data/assetbundle/lang/lang_ja.txt", "HELLO|こんにちは\nEMPTY|\nGREETING|{1}さん")))!;

    public L10NTests()
    {
        GameContent.Open();
        Assets.Add(Texts);
        L10N.ReloadLang(reloadDefault: true);
    }

    public void Dispose()
    {
        GameConfig.GetInstance().LType = 10;
        // The pack must be gone before the reload, or the next tests would still find these texts.
        Assets.Replace([Texts], []);
        L10N.ReloadLang(reloadDefault: true);
    }

    /// <summary>
    /// 11 to 13 take "th" although 1 to 3 do not, and 21 takes "st" again.
    /// </summary>
    [Theory]
    [InlineData(10, "1st 2nd 3rd 4th 11th 12th 13th 21st")]
    [InlineData(22, "1 2 3 4 11 12 13 21")]
    public void Deliveries_are_counted_as_people_of_the_language_do(int language, string expected)
    {
        GameConfig.GetInstance().LType = language;
        Assert.Equal(expected, string.Join(' ', new[] { "1", "2", "3", "4", "11", "12", "13", "21" }.Select(CommonUtil.GetOrdinalNumbers)));
    }

    [Theory]
    [InlineData(10, "HELLO", "Hello")]
    [InlineData(10, "ROAD", "First\nsecond|third")]
    [InlineData(10, " SPACE", "kept")]
    [InlineData(10, "SPACE", "")]
    [InlineData(10, "TWICE", "2")]
    [InlineData(10, "LAST", "end")]
    [InlineData(22, "HELLO", "こんにちは")]
    [InlineData(22, "ONLY_ENGLISH", "English")]
    [InlineData(22, "EMPTY", "English")]
    [InlineData(22, "NO_SUCH_KEY", "")]
    [InlineData(41, "HELLO", "Hello")] // its file is missing
    [InlineData(14, "HELLO", "Hello")] // a language that the game does not speak
    public void A_key_has_its_text_in_the_players_language(int language, string key, string text)
    {
        GameConfig.GetInstance().LType = language;
        L10N.ReloadLang();
        Assert.Equal(text, L10N.GetLang(key));
        Assert.Equal(text.Length > 0 ? text : key, L10N.GetLang(key, getKeyIfEmpty: true));
    }

    [Fact]
    public void Labels_are_filled_by_their_names()
    {
        GameConfig.GetInstance().LType = 22;
        L10N.ReloadLang();
        var screen = new SceneObject("Screen");
        // The object's name serves as the key and its present text as the value: "{1}さん" with
        // "Orsin" gives "Orsinさん".
        Label Add(string name, string text)
        {
            var label = new SceneObject(name, screen).Add<Label>();
            label.Text = text;
            return label;
        }
        var greeting = Add("GREETING", "Orsin");
        var other = Add("Price", "12");

        L10N.SetLang(screen, keepTextIfNotFound: true);

        Assert.Equal(("Orsinさん", "12"), (greeting.Text, other.Text));
    }
}
