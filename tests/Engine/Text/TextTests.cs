/*
 * Measures what Label makes of a text with the real fonts from the packs folder. All tests share
 * one label at scale 40 in a Headless game: RelativeSize and UnwrappedSize count in font sizes,
 * whereas Wrap, Fit and HeightLimit count in scene units, so a wrap of 400 is 10 font sizes.
 * LineBreaks, Assets and the fonts' replacements are static, so whatever a test changes there has
 * to be undone, by Dispose or by the test itself.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Text;

public sealed class TextTests : IDisposable
{
    const float Close = 0.001f;

    readonly Headless _game = new();
    readonly Label _label;

    public TextTests()
    {
        Assert.True(Assets.Open(Installation.FindFolder("packs")!));
        _label = new SceneObject("Label", _game.Root) { Scale = new Vector3(40) }.Add<Label>();
    }

    public void Dispose()
    {
        // These settings are static and would change the line breaks of later tests.
        LineBreaks.Phrases = Phrases.Off;
        LineBreaks.Words = [];
        Assets.CloseAll();
        _game.Dispose();
    }

    /// <summary>
    /// Leaves its text in the shared label, under the wrap and limits that are set at the time. So
    /// tests measure first and set text and limits afterwards.
    /// </summary>
    float WidthOf(string text)
    {
        _label.Text = text;
        return _label.RelativeSize.X;
    }

    /// <summary>
    /// Only six hexadecimal digits or a minus in brackets are markup: [12:05] stays visible and
    /// takes its room. Each [-] ends the latest colour, and one without a beginning vanishes as
    /// well.
    /// </summary>
    [Theory]
    [InlineData("[FF0000]gold[-] here", "gold here")]
    [InlineData("[ff7955][12:05][-] late", "[12:05] late")]
    [InlineData("[FF0000]a[00FF00]b[-]c[-]d", "abcd")]
    [InlineData("never closed [FF0000]red", "never closed red")]
    [InlineData("[-]nothing to end", "nothing to end")]
    public void Markup_takes_no_room(string marked, string plain) => Assert.Equal(WidthOf(plain), WidthOf(marked), Close);

    [Fact]
    public void A_players_text_cannot_colour_anything()
    {
        var name = "[FF0000]Nero[-]";
        var bare = WidthOf("Nero");
        Assert.True(WidthOf(Label.Literal(name)) > bare * 2);
        // FACADE consists of hexadecimal digits, so brackets put around it from outside would make
        // it a colour of no width. Literal has to prevent that too.
        Assert.True(WidthOf($"[{Label.Literal("FACADE")}]") > bare);
    }

    [Theory]
    [InlineData("one line", 1)]
    [InlineData("one\ntwo\r\nthree", 3)]
    [InlineData("ends with a break\n", 2)]
    [InlineData("", 0)]
    public void A_line_is_one_font_size_high(string text, int lines)
    {
        _label.LineSpacing = 1.5f;
        _label.Text = text;
        Assert.Equal(lines, _label.RelativeSize.Y);
        // RelativeSize.Y counts lines without their spacing, the area includes it: three lines are
        // 1 + 2 * 1.5 = 4 high.
        Assert.Equal(lines == 0 ? 0 : 1 + (lines - 1) * 1.5f, WidgetArea.Of(_label).Height);
    }

    /// <summary>
    /// The script sets a least distance between lines, and the larger of it and LineSpacing counts:
    /// Thai needs 1.2, which gives 2.2 at spacing 1, but at 1.5 the height is 2.5, as the two are
    /// not multiplied.
    /// </summary>
    [Theory]
    [InlineData("one\ntwo", 1, 2)]
    [InlineData("ที่นี่\nที่นั่น", 1, 2.2f)]
    [InlineData("ที่นี่\nที่นั่น", 1.5f, 2.5f)]
    [InlineData("門の前\n隊商", 1, 2.12f)]
    [InlineData("门口\n商队", 1.5f, 2.5f)]
    public void Tall_letters_do_not_touch_the_line_above(string text, float spacing, float height)
    {
        _label.LineSpacing = spacing;
        _label.Text = text;
        Assert.Equal(height, WidgetArea.Of(_label).Height, Close);
    }

    [Theory]
    [InlineData("The senate meets here and decides about the level of every building within the walls.")]
    [InlineData("元老院はここに集まります。都市のレベルは、この建物のレベルで決まります。")]
    [InlineData("元老院在此开会。这座建筑的等级就是城市的等级，也是城墙内其他建筑的上限。")]
    [InlineData("元老院在此開會。這座建築的等級就是城市的等級，也是城牆內其他建築的上限。")]
    [InlineData("วุฒิสภาประชุมกันที่นี่ระดับของอาคารนี้คือระดับของเมืองของคุณและเป็นขีดจำกัดของอาคารอื่น")]
    [InlineData("Averyveryveryveryveryverylongwordthatfillsmorethanonelineonitsown")]
    public void Every_language_is_wrapped_within_the_width(string text)
    {
        _label.Text = text;
        var wide = _label.RelativeSize.X;
        _label.Wrap = 400;

        Assert.InRange(_label.RelativeSize.X, 5, 10 + Close);
        // At least as many lines as the width requires, and up to half as many again plus one,
        // because breaks between words leave lines short. A text 34 wide may take 4 to 7 lines.
        Assert.InRange(_label.RelativeSize.Y, MathF.Ceiling(wide / 10), MathF.Ceiling(wide / 10) * 1.5f + 1);
        Assert.Equal(wide, _label.UnwrappedSize.X, Close);
    }

    /// <summary>The wrap width lies just behind a text's first part: whatever may not part from it goes to the next line with it.</summary>
    [Theory]
    [InlineData("集まります", "。都市", Phrases.Japanese)]
    [InlineData("持ち物から開", "けられます", Phrases.Japanese)]
    [InlineData("会议", "，等级", Phrases.SimplifiedChinese)]
    [InlineData("瓦莱丽娅", "·昆特", Phrases.SimplifiedChinese)]
    [InlineData("ประชุ", "มกัน", Phrases.Thai)]
    [InlineData("นาน", " ๆ มา", Phrases.Thai)]
    [InlineData("ของกิ", "ลด์", Phrases.Thai)]
    [InlineData("ถึงระดับ", " 25", Phrases.Thai)]
    [InlineData("ดาบ 1", " คน", Phrases.Thai)]
    [InlineData("sen", "ate", Phrases.Off)]
    [InlineData("to level", " 25", Phrases.Off)]
    [InlineData("the market", " ×1", Phrases.Off)]
    public void Signs_and_words_stay_together(string first, string rest, Phrases phrases)
    {
        LineBreaks.Phrases = phrases;
        // Teaches the Thai line breaking a word of its own; one of the cases above would part it
        // in the middle.
        LineBreaks.Words = ["กิลด์"];
        var before = "ok ";
        // The first part fits with 0.05 font sizes to spare. The width is measured before Wrap is
        // assigned, so the measuring itself is not wrapped. The "ok " in front offers an earlier
        // place to break.
        _label.Wrap = (WidthOf(before + first) + 0.05f) * 40;
        _label.Text = before + first + rest;

        Assert.True(_label.LineCount > 1);
        // A break right behind the first part would leave a line only 0.05 short of the limit.
        // More than 0.1 shows that the end of the first part moved down with the rest.
        Assert.True(_label.RelativeSize.X < _label.Wrap / 40 - 0.1f);
    }

    [Theory]
    [InlineData("For two days no guild will take you", " in.", 0.7f)]
    [InlineData("Immeasurable", " joy", 1)]
    public void Centred_lines_are_equally_long_but_cut_no_word(string first, string rest, float most)
    {
        var wrap = WidthOf(first) + 0.05f;
        _label.Text = first + rest;
        _label.Wrap = wrap * 40;

        Assert.Equal(2, _label.LineCount);
        // The label is centred until Left is set below. Lines of similar length stay under 0.7 of
        // the width in the first case; in the second the long word cannot be cut, so the full
        // width is allowed.
        Assert.True(_label.RelativeSize.X <= wrap * most);
        _label.Alignment = TextAlignment.Left;
        // Aligned left, the first line is filled as far as it goes: the whole first part, 0.05
        // below the wrap.
        Assert.Equal(wrap, _label.RelativeSize.X, 0.06f);
    }

    [Fact]
    public void Limits_cut_lines_off()
    {
        _label.Text = "one\ntwo\nthree\nfour";
        _label.LineLimit = 3;
        Assert.Equal(3, _label.LineCount);
        // 85 / 40 is 2.125 font sizes, room for two whole lines. The tighter of the two limits
        // counts, and UnwrappedSize heeds neither.
        _label.HeightLimit = 85;
        Assert.Equal(2, _label.LineCount);
        Assert.Equal(4, _label.UnwrappedSize.Y);
    }

    [Theory]
    [InlineData("The sun", " rises over the harbour")]
    [InlineData("ท่าเรือ", "เปิดแปดโมงเช้า")]
    public void A_line_that_is_cut_ends_with_dots(string first, string rest)
    {
        // The dots are measured along with the first part, so the wrap leaves room for exactly
        // these letters and no more.
        var width = WidthOf(first + "…");
        _label.Text = first + rest;
        _label.LineLimit = 1;
        _label.Wrap = (width + 0.05f) * 40;
        Assert.Equal((1, width), (_label.LineCount, _label.RelativeSize.X));
    }

    /// <summary>
    /// The last number is the printed size as a share of the label's own: 0.75 means 30 instead of
    /// 40. With a height limit of 100, three lines at 0.82 take 3 * 0.82 * 40 = 98.4.
    /// </summary>
    [Theory]
    [InlineData("Collect", 0, 0, 1, 1)]
    [InlineData("Collect the taxes", 0, 0, 1, 0.75f)]
    [InlineData("Collect the taxes\nnow", 0, 0, 2, 0.75f)]
    [InlineData("Collect the taxes of all the houses", 2, 0, 2, 0.78f)]
    [InlineData("Collect the taxes of all the houses", 0, 100, 3, 0.82f)]
    [InlineData("Collect the taxes of all the houses in the city", 0, 0, 1, 0.6f)]
    public void A_text_is_printed_smaller_to_fit(string text, int lineLimit, float heightLimit, int lines, float size)
    {
        _label.Fit = 200;
        _label.LineLimit = lineLimit;
        _label.HeightLimit = heightLimit;
        _label.Text = text;
        var width = _label.RelativeSize.X * 40;
        var height = _label.RelativeSize.Y;
        Assert.Equal(lines, _label.LineCount);
        Assert.InRange(height / lines, size - 0.05f, size + 0.05f);
        Assert.InRange(width, 100, 200 + Close);
        Assert.True(heightLimit == 0 || height * 40 <= heightLimit);
    }

    [Fact]
    public void A_font_put_behind_another_changes_all_its_labels()
    {
        var before = WidthOf("Legion");
        Font.Normal!.Replacement = Assets.Load<Font>("Fonts/Title");

        // Nothing has set the text again since it was measured, so the label itself has to notice
        // the other font.
        Assert.NotEqual(before, _label.RelativeSize.X, Close);
        // Normal already leads to Title; the way back would close a circle in which no font is
        // ever found.
        Assert.Throws<InvalidOperationException>(() => Assets.Load<Font>("Fonts/Title")!.Replacement = Font.Normal);

        Font.Normal.Replacement = null;
        Assert.Equal(before, _label.RelativeSize.X, Close);
    }

    [Fact]
    public void A_font_that_is_left_gives_back_its_large_files_and_can_be_used_again()
    {
        // Linux lists here the files mapped into the process. Elsewhere it does not exist, and
        // only the widths are compared.
        const string Maps = "/proc/self/maps";
        // Has to run before the counting, since using the letter is what loads the large font.
        var width = WidthOfCity();
        var mapped = CountMapped();
        Font.Normal!.Replacement = Assets.Load<Font>("Fonts/Title");
        if (File.Exists(Maps))
            Assert.True(CountMapped() < mapped);

        Font.Normal.Replacement = null;
        Assert.Equal(width, WidthOfCity());

        static float WidthOfCity()
        {
            var face = Font.Normal!.FaceFor('城')!;
            Assert.True(face.Shaper.TryGetNominalGlyph('城', out var glyph));
            using var outline = face.Outline((ushort)glyph, 40);
            Assert.False(outline.IsEmpty);
            return outline.TightBounds.Width;
        }

        static int CountMapped() => File.Exists(Maps) ? File.ReadLines(Maps).Count(line => line.EndsWith("fonts.zip", StringComparison.Ordinal)) : 0;
    }

    [Fact]
    public void Digits_are_equally_wide() => Assert.Equal(WidthOf("11:11"), WidthOf("08:40"), Close);

    [Theory, InlineData("Text"), InlineData("Strong"), InlineData("Title"), InlineData("Text_th"), InlineData("Text_zh-Hant")]
    public void A_letter_that_no_face_has_is_a_box_and_not_a_gap(string font)
    {
        // FaceFor gives a face even for a letter that none has, and glyph 0 is a font's sign for
        // missing letters.
        using var sign = Assets.Load<Font>($"Fonts/{font}")!.FaceFor('한')!.Outline(0, 40);
        Assert.False(sign.IsEmpty);
    }

    [Fact]
    public void Without_fonts_a_text_still_takes_room()
    {
        // Dispose closes the assets once more, so CloseAll has to bear being called twice.
        Assets.CloseAll();
        Assert.True(WidthOf("words") > 1);
    }
}
