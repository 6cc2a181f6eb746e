/*
 * Pins down how CSVReader splits a text into rows and cells and turns cells into numbers. The
 * calls have a fixed order: ReadHeader takes the column names from the first line, then each Read
 * moves on one row until it returns false. The getters look up a cell of the current row by its
 * column name.
 */
using System.Globalization;

namespace Tamberlow.Game.Tests.Data;

public class CSVReaderTests
{
    static CSVReader Row(string header, string row)
    {
        var csv = new CSVReader($"{header}\r\n{row}\r\n");
        csv.ReadHeader();
        Assert.True(csv.Read());
        return csv;
    }

    [Theory]
    [InlineData("a,b\n1,2\n3,4", 2)]
    [InlineData("a,b\r\n1,2\r\n3,4\r\n", 3)]
    [InlineData("a,b\r1,2\r3,4\r", 0)]
    public void Every_kind_of_line_end_reads_the_same_rows(string text, int lineFeeds)
    {
        var csv = new CSVReader(text);
        // This counts line feeds, not rows: the text with bare carriage returns gives 0 and still
        // yields both rows.
        Assert.Equal(lineFeeds, csv.elementCount);
        csv.ReadHeader();
        Assert.True(csv.Read());
        Assert.Equal(["1", "2"], csv.value!);
        Assert.True(csv.Read());
        Assert.Equal(["3", "4"], csv.value!);
        Assert.False(csv.Read());
        // A failed Read leaves the last row in place.
        Assert.Equal("4", csv.GetString("b"));
    }

    [Fact]
    public void Cells_are_neither_quoted_nor_trimmed_and_names_match_exactly()
    {
        var csv = Row("a,b,c ,d", "\"x,y\", z ,");
        Assert.Equal("\"x", csv.GetString("a"));
        Assert.Equal("y\"", csv.GetString("b"));
        Assert.Equal(" z ", csv.GetString("c "));
        // A name that no column has gives an empty text, not an error.
        Assert.Equal("", csv.GetString("c"));
        Assert.Equal("", csv.GetString("A"));
        Assert.Equal(0, csv.GetInt("d"));
        Assert.Equal(["a", "b", "c ", "d"], csv.GetHeaders());
    }

    /// <summary>
    /// The comma ends a cell, so 1,5 reads as 1. 2147483648 is one more than an int can hold, and a
    /// cell of one space is refused, unlike an empty one.
    /// </summary>
    [Theory]
    [InlineData(" -12 ", -12, -12.0)]
    [InlineData("2.5", null, 2.5)]
    [InlineData("1e2", null, 100.0)]
    [InlineData("2147483648", null, 2147483648.0)]
    [InlineData(" ", null, null)]
    [InlineData("1,5", 1, 1.0)]
    [InlineData("NaN", null, null)]
    public void Numbers_read_alike_in_every_language(string cell, int? whole, double? number)
    {
        var before = CultureInfo.CurrentCulture;
        // German uses the comma as decimal sign and the point between thousands, so a parse that
        // followed the culture would read 2.5 as 25.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            var csv = Row("n", cell);
            Check(whole, () => csv.GetInt("n"));
            Check((float?)number, () => csv.GetFloat("n"));
            Check(number, () => csv.GetDouble("n"));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }

        static void Check<T>(T? expected, Func<T> read) where T : struct
        {
            if (expected is { } value)
                Assert.Equal(value, read());
            else
                Assert.Throws<FormatException>(() => read());
        }
    }

    [Fact]
    public void A_blank_line_is_a_row_that_lacks_its_other_cells()
    {
        var csv = Row("a,b", "");
        Assert.Equal("", csv.GetString("a"));
        Assert.Contains("line 2, column \"b\"", Assert.Throws<FormatException>(() => csv.GetInt("b")).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Broken_headers_and_missing_texts_are_refused()
    {
        Assert.Equal("Null string passed to CSVReader", Assert.ThrowsAny<ArgumentException>(() => new CSVReader(null)).Message);
        Assert.Throws<FormatException>(() => new CSVReader("").ReadHeader());
        Assert.Throws<FormatException>(() => new CSVReader("a,b,a").ReadHeader());
    }
}
