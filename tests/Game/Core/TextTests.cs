/*
 * Tables of inputs and expected results for the helpers that format, cut and check text and dates.
 * The tests call static helpers and extension methods, share no state and need no running game, so
 * they can run in whatever order.
 */
namespace Tamberlow.Game.Tests.Core;

public sealed class TextTests
{
    /// <summary>
    /// Tags count from 1. A tag without a value stays, a null leaves nothing, and a value that
    /// looks like a tag is not filled again. In single precision 0.15f * 100 lies slightly above 15
    /// but must read as 15.
    /// </summary>
    [Theory]
    [InlineData("{1} took {2} from {1}", "Orsin took 3 from Orsin", "Orsin", 3)]
    [InlineData("{1} and {2}", "one and {2}", "one")]
    [InlineData("{1}", "x", "{2}", "x")]
    [InlineData("[{1}]", "[]", null, null)]
    [InlineData("{1}%", "15%", 0.15f * 100)]
    public void Values_take_the_places_of_their_tags(string text, string expected, params object?[] values) =>
        Assert.Equal(expected, CommonUtil.ConvTagMsg(text, values));

    /// <summary>
    /// The result is -1 for too short, 0 for fitting and 1 for cut. Bytes are those of UTF-8: "ああa"
    /// takes 3 + 3 + 1 = 7, and another あ would make 10, more than 9. A sign of two places is
    /// dropped whole, not halved.
    /// </summary>
    [Theory]
    [InlineData("a", 2, 16, 64, -1, "a")]
    [InlineData("Orsin", 2, 16, 64, 0, "Orsin")]
    [InlineData("twenty characters ab", 2, 16, 64, 1, "twenty character")]
    [InlineData("fifteen letters\U0001F3DB", 2, 16, 64, 1, "fifteen letters")] // the last sign takes two places
    [InlineData("ああaあ", 1, 550, 9, 1, "ああa")]
    [InlineData("あああ", 1, 550, 9, 0, "あああ")]
    [InlineData("ab\U0001F3DB", 1, 550, 5, 1, "ab")]
    public void Names_are_cut_to_what_the_server_takes(string name, int minChar, int maxChar, int maxByte, int result, string cut)
    {
        Assert.Equal(result, CommonUtil.CheckNameAndSubString(ref name, minChar, maxChar, maxByte));
        Assert.Equal(cut, name);
    }

    [Fact]
    public void A_password_travels_as_its_hash() =>
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", CommonUtil.GetMD5Hash("abc"));

    /// <summary>
    /// Amounts below the threshold and negative ones are written in full. From the threshold on,
    /// one rounded decimal stays, so 1,999,999 becomes 2.0M; onlyK keeps thousands even for
    /// millions.
    /// </summary>
    [Theory]
    [InlineData(999_999, 1_000_000, false, "999,999")]
    [InlineData(1_234_567, 1_000_000, false, "1.2M")]
    [InlineData(1_999_999, 1_000_000, false, "2.0M")]
    [InlineData(25_000_000, 1_000_000, false, "25.0M")]
    [InlineData(9_999, 10_000, false, "9,999")]
    [InlineData(12_345, 10_000, false, "12.3k")]
    [InlineData(2_000_000, 100_000, true, "2,000.0k")]
    [InlineData(-5_000_000, 1_000, false, "-5,000,000")]
    public void Large_amounts_are_shortened(int amount, int threshold, bool onlyK, string expected) =>
        Assert.Equal(expected, CommonUtil.ConvNumToStr1(amount, threshold, onlyK));

    /// <summary>
    /// Zeros at the end are dropped after rounding, so 1.001 with two decimals is just 1.
    /// </summary>
    [Theory]
    [InlineData(1.5, 2, "1.5")]
    [InlineData(1.25, 2, "1.25")]
    [InlineData(2.0, 2, "2")]
    [InlineData(1.001, 2, "1")]
    [InlineData(1234.5, 2, "1,234.5")]
    [InlineData(-1.5, 2, "-2")]
    [InlineData(2.5, 0, "2")]
    public void Decimals_appear_only_when_needed(double value, int maxDecimals, string expected) =>
        Assert.Equal(expected, CommonUtil.ConvNumToStrAutoDecimal(value, maxDecimals));

    /// <summary>
    /// Without days the hours run past 24: one day and two hours are 26H. The short form leaves out
    /// leading units that are zero but keeps the minutes, hence "0M".
    /// </summary>
    [Theory]
    [InlineData("1.02:03:04", "26H 03M 04S", "1D 02H 03M", "1D 02H 03M", "26:03:04")]
    [InlineData("1.00:00:00", "24H 00M 00S", "1D 00H 00M", "1D 00H 00M", "24:00:00")]
    [InlineData("02:03:04", "02H 03M 04S", "0D 02H 03M", "2H 03M", "02:03:04")]
    [InlineData("00:00:59", "00H 00M 59S", "0D 00H 00M", "0M", "00:00:59")]
    [InlineData("4.04:00:00", "100H 00M 00S", "4D 04H 00M", "4D 04H 00M", "100:00:00")]
    public void Durations_are_written(string duration, string hms, string dhm, string shortDhm, string universal)
    {
        var time = TimeSpan.Parse(duration, null);

        Assert.Equal(hms, CommonUtil.SecondsToStringHMS(time, true));
        Assert.Equal(dhm, CommonUtil.SecondsToStringDHM(time, false));
        Assert.Equal(shortDhm, CommonUtil.SecondsToStringDHM(time, true));
        Assert.Equal(universal, CommonUtil.ConvTimeSpanUniversal(time));
        // The 0.9 shows that a started second is cut off, not rounded up.
        Assert.Equal(universal, CommonUtil.SecondToString(time.TotalSeconds + 0.9));
    }

    /// <summary>
    /// A Sunday is its own week's end, while Monday at midnight already leads to the next one. The
    /// time of day is dropped.
    /// </summary>
    [Theory]
    [InlineData("2026-12-30 15:30", "2027-01-03")] // a Wednesday
    [InlineData("2027-01-03 15:30", "2027-01-03")]
    [InlineData("2027-01-04 00:00", "2027-01-10")]
    public void The_week_ends_on_sunday(string now, string expected) =>
        Assert.Equal(DateTime.Parse(expected, null), DateTime.Parse(now, null).EndOfWeek(DayOfWeek.Sunday));

    /// <summary>
    /// Accents and vowel signs are fine after a letter that carries them, but not at the start.
    /// Signs that are invisible, turn the direction, pass for a blank or belong to the private
    /// range count as hidden.
    /// </summary>
    [Theory]
    [InlineData("Livia Drusa", false)]
    [InlineData("José", false)]
    [InlineData("Jose\u0301", false)]
    [InlineData("ผู้ดูแล", false)]
    [InlineData("執政官ーヴ", false)]
    [InlineData("Li\u200bvia", true)] // no width
    [InlineData("\u202eaiviL", true)] // reads backwards
    [InlineData("\u3164\u3164", true)] // a letter that shows nothing
    [InlineData("Livia\u00a0Drusa", true)] // looks like a blank
    [InlineData("Livia\ufe0f", true)]
    [InlineData("\u0301Livia", true)] // hangs on whatever stands before the name
    [InlineData("Livia\ue000", true)]
    public void A_name_shows_all_of_itself(string name, bool hides) => Assert.Equal(hides, Names.HasHiddenSigns(name));
}
