/*
 * Reads short CSV texts and compares their cells, written as one string.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Packer.Tests;

public sealed class CsvTests
{
    /// <summary>
    /// A bar parts cells and a slash parts rows; empty lines give no row, but "next," keeps its
    /// empty second cell.
    /// </summary>
    [Theory]
    [InlineData("a,b\nc,d", "a|b/c|d")]
    [InlineData("a,b\r\nc,d\r\n", "a|b/c|d")]
    [InlineData("key,\"one, two\"\n", "key|one, two")]
    [InlineData("key,\"say \"\"yes\"\"\"\n", "key|say \"yes\"")]
    [InlineData("key,\"first\nsecond\"\n\nnext,\n", "key|first\nsecond/next|")]
    public void Cells_are_read_as_spreadsheets_write_them(string text, string cells) =>
        Assert.Equal(cells, string.Join('/', Csv.Read(text).Select(row => string.Join('|', row))));
}
