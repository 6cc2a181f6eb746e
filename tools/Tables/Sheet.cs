/*
 * Turns objects into lines of cells parted by commas, with a line of names on top. Columns walks
 * the row type once, going into nested types, and pairs each name with a getter; Of runs those
 * getters on each row and Cell makes text of what they return.
 */
using System.Globalization;
using System.Text;
namespace Tamberlow.Sheets;

/// <summary>Writes rows as a table, by the same marks by which the game reads them.</summary>
public static class Sheet
{
    /// <param name="more">columns that the game reads by hand</param>
    public static string Of<T>(IEnumerable<T> rows, params (string Name, Func<T, object> Value)[] more)
    {
        Column[] columns = [.. Columns(typeof(T), row => row, "")];
        var text = new StringBuilder();
        Line(text, columns.Select(column => column.Name).Concat(more.Select(column => column.Name)));
        foreach (var row in rows)
            Line(text, columns.Select(column => Cell(column.Value(row!))).Concat(more.Select(column => Cell(column.Value(row)))));
        return text.ToString();
    }

    /// <summary>A table of settings, written one a line ("name,value,why") and shipped as one row.</summary>
    public static string OfSettings(string lines)
    {
        // The first line holds headings and is skipped. A split into three at most keeps commas
        // within the reason out of the way.
        var settings = lines.Split('\n').Skip(1).Where(line => line.Contains(',')).Select(line => line.Split(',', 3)).ToArray();
        var text = new StringBuilder();
        Line(text, settings.Select(setting => setting[0]));
        Line(text, settings.Select(setting => setting[1]));
        return text.ToString();
    }

    sealed record Column(string Name, Func<object, object?> Value);

    static IEnumerable<Column> Columns(Type row, Func<object, object?> from, string suffix)
    {
        foreach (var (field, names, type) in RowReader.Fields(row, suffix))
        {
            // A missing nested object gives null for its cells, so the row keeps its width.
            object? Value(object root) => from(root) is { } owner ? field.GetValue(owner) : null;
            for (var i = 0; i < names.Length; i++)
            {
                // The getter runs after the loop has moved on, so it needs its own copy of i.
                var place = i;
                Func<object, object?> value = field.FieldType.IsArray ? root => ((Array?)Value(root))?.GetValue(place) : Value;
                if (RowReader.IsCell(type))
                    yield return new(names[i], value);
                else
                    foreach (var part in Columns(type, value, $"{i + 1}"))
                        yield return part;
            }
        }
    }

    /// <summary>
    /// Null becomes 0 but an empty string stays empty; 0.1234567 is written as 0.12346.
    /// </summary>
    static string Cell(object? value) => value is double or float
        ? Convert.ToDouble(value, CultureInfo.InvariantCulture).ToString("0.#####", CultureInfo.InvariantCulture)
        : Convert.ToString(value, CultureInfo.InvariantCulture) is { Length: > 0 } text ? text : value is string ? "" : "0";

    static void Line(StringBuilder text, IEnumerable<string> cells) => text.AppendJoin(',', cells).Append('\n');
}
