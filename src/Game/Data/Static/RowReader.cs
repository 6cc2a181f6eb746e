/*
 * Turns a table line into a row object by reflection. The first use of RowReader<T> walks the
 * class's public instance fields once and keeps one action per field, which knows its column names
 * and how to read its cells. Fill then runs these actions on each line handed to it. Arrays spread
 * over numbered columns, and an array of records calls Columns again for the element type with the
 * number as suffix.
 */
using System.Globalization;
using System.Reflection;

namespace Tamberlow.Data;

/// <summary>Fills rows of one class from a table: the class's public fields are the columns (see the marks in Columns.cs).</summary>
static class RowReader<T>
{
    static readonly Action<object, CSVReader>[] Columns = [.. RowReader.Columns(typeof(T), "")];

    /// <summary>
    /// T has to be a class: a struct would be boxed anew for each action and its values lost.
    /// </summary>
    public static void Fill(T row, CSVReader csv)
    {
        foreach (var read in Columns)
            read(row!, csv);
    }
}

public static class RowReader
{
    /// <summary>A cell's place in a row: its column, its field, and the element when the field is an array.</summary>
    public static IEnumerable<(FieldInfo Field, string[] Names, Type Type)> Fields(Type row, string suffix) =>
        from field in row.GetFields(BindingFlags.Public | BindingFlags.Instance)
        let name = (field.GetCustomAttribute<ColumnAttribute>()?.Name ?? field.Name) + suffix
        let names = field.FieldType.IsArray ? Numbered(name, Length(row, field)) : [name]
        select (field, names, field.FieldType.GetElementType() ?? field.FieldType);

    public static IEnumerable<Action<object, CSVReader>> Columns(Type row, string suffix)
    {
        foreach (var (field, names, type) in Fields(row, suffix))
        {
            // Only int cells heed this mark. Records in an array go by the marks of their own
            // class, not of the field that holds them.
            var strict = row.IsDefined(typeof(StrictAttribute)) || field.IsDefined(typeof(StrictAttribute));
            if (!field.FieldType.IsArray)
            {
                var read = Cell(type, strict);
                yield return (target, csv) => field.SetValue(target, read(csv, names[0]));
            }
            else if (type.IsPrimitive)
            {
                var read = Cell(type, strict);
                yield return (target, csv) =>
                {
                    var cells = (Array)field.GetValue(target)!;
                    for (var i = 0; i < names.Length; i++)
                        cells.SetValue(read(csv, names[i]), i);
                };
            }
            else
            {
                // An array of records: each has its own columns, numbered from 1.
                var parts = names.Select((_, i) => Columns(type, $"{i + 1}").ToArray()).ToArray();
                yield return (target, csv) =>
                {
                    var records = (Array)field.GetValue(target)!;
                    for (var i = 0; i < parts.Length; i++)
                    {
                        var record = Activator.CreateInstance(type)!;
                        foreach (var read in parts[i])
                            read(record, csv);
                        // Stored only once it is filled: a struct element is copied here, and
                        // later writes would miss the array.
                        records.SetValue(record, i);
                    }
                };
            }
        }
    }

    /// <summary>
    /// A byte keeps the low eight bits, so 300 becomes 44; a double has only the precision of a
    /// float.
    /// </summary>
    static Func<CSVReader, string, object> Cell(Type type, bool strict) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 when strict => (csv, name) => csv.GetStrictInt(name),
        TypeCode.Int32 => (csv, name) => csv.GetInt(name),
        TypeCode.Byte => (csv, name) => unchecked((byte)csv.GetInt(name)),
        TypeCode.Single => (csv, name) => csv.GetFloat(name),
        TypeCode.Double => (csv, name) => (double)csv.GetFloat(name),
        TypeCode.Boolean => (csv, name) => csv.GetStrictBool(name),
        TypeCode.String => (csv, name) => csv.GetString(name),
        _ => throw new NotSupportedException($"A table has no cells of kind {type.Name}"),
    };

    /// <summary>
    /// A column named Item{0} with a count of 3 gives Item1, Item2, Item3; without the placeholder
    /// all elements would share one column.
    /// </summary>
    static string[] Numbered(string name, int count) =>
        [.. Enumerable.Range(1, count).Select(n => string.Format(CultureInfo.InvariantCulture, name, n))];

    /// <summary>
    /// Measured on a fresh instance, so the row class needs a public parameterless constructor and
    /// must create the array itself; a null array throws here.
    /// </summary>
    static int Length(Type row, FieldInfo field) => ((Array)field.GetValue(Activator.CreateInstance(row))!).Length;
}
