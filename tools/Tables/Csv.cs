/*
 * Read goes through the text once, letter by letter, gathering letters into a cell, cells into a
 * row and rows into the result, while one flag tells whether commas and line breaks are plain
 * text.
 */
using System.Text;

namespace Tamberlow.Sheets;

/// <summary>Comma-separated rows as spreadsheets write them: cells in quotation marks may hold commas, line breaks and doubled marks.</summary>
public static class Csv
{
    public static string[][] Read(string text)
    {
        var rows = new List<string[]>();
        var row = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            // Has to come before the test for a single mark: "a""b" becomes a"b, and i++ skips the
            // second mark.
            if (letter == '"' && quoted && i + 1 < text.Length && text[i + 1] == '"')
                cell.Append(text[i++]);
            else if (letter == '"')
                quoted = !quoted;
            else if (quoted || letter is not (',' or '\n' or '\r'))
                cell.Append(letter);
            else if (letter != '\r')
            {
                row.Add(cell.ToString());
                cell.Clear();
                if (letter == '\n')
                    End();
            }
        }
        // The last row may lack a line break.
        if (cell.Length > 0 || row.Count > 0)
        {
            row.Add(cell.ToString());
            End();
        }
        return [.. rows];

        void End()
        {
            // Drops blank lines, but keeps a lone comma as two empty cells.
            if (row is not [""])
                rows.Add([.. row]);
            row.Clear();
        }
    }
}
