/*
 * Turns the public instance fields of a row class into delegates that read their cells from a line
 * and store them in a row. RowReader<T> builds the list once for each T and Fill runs it for each
 * line, so the reflection over names and marks is not repeated. A field that is no cell is read as
 * a record, through the same Columns with its number as suffix. TableCheck takes its columns from
 * Fields too, so a change to the naming reaches both.
 */
using System.Globalization;
using System.Reflection;

namespace Tamberlow.Data;

/// <summary>Fills rows of one class from a table: the class's public fields are the columns (see the marks in Columns.cs).</summary>
static class RowReader<T>
{
    static readonly Action<object, CSVReader>[] Columns = [.. RowReader.Columns(typeof(T), "")];

    public static void Fill(T row, CSVReader csv)
    {
        foreach (var read in Columns)
            read(row!, csv);
    }
}

public static class RowReader
{
    /// <summary>The fields of a row with the columns they read: an array has one an element, and a record among its elements has columns of its own.</summary>
    public static IEnumerable<(FieldInfo Field, string[] Names, Type Type)> Fields(Type row, string suffix) =>
        from field in row.GetFields(BindingFlags.Public | BindingFlags.Instance)
        let name = (field.GetCustomAttribute<ColumnAttribute>()?.Name ?? field.Name) + suffix
        let names = field.FieldType.IsArray ? Numbered(name, Length(row, field)) : [name]
        select (field, names, field.FieldType.GetElementType() ?? field.FieldType);

    public static bool IsCell(Type type) => type.IsPrimitive || type == typeof(string);

    internal static IEnumerable<Action<object, CSVReader>> Columns(Type row, string suffix)
    {
        foreach (var (field, names, type) in Fields(row, suffix))
        {
            // A mark on the class covers its own fields but not those of a record in it, which go
            // by the record's class. It matters for int cells only.
            var strict = row.IsDefined(typeof(StrictAttribute)) || field.IsDefined(typeof(StrictAttribute));
            // A record gets just its number: in element 2 a field Count reads column Count2.
            Func<CSVReader, object>[] values = [.. names.Select((name, i) => IsCell(type) ? Cell(type, name, strict) : Record(type, $"{i + 1}"))];
            // The array is filled in place, so the row class has to create it, and its length
            // there decides how many columns are read.
            if (field.FieldType.IsArray)
                yield return (target, csv) => FillArray((Array)field.GetValue(target)!, values, csv);
            else
                yield return (target, csv) => field.SetValue(target, values[0](csv));
        }
    }

    static void FillArray(Array array, Func<CSVReader, object>[] values, CSVReader csv)
    {
        for (var i = 0; i < values.Length; i++)
            array.SetValue(values[i](csv), i);
    }

    static Func<CSVReader, object> Record(Type type, string number)
    {
        Action<object, CSVReader>[] columns = [.. Columns(type, number)];
        return csv =>
        {
            var record = Activator.CreateInstance(type)!;
            foreach (var read in columns)
                read(record, csv);
            return record;
        };
    }

    /// <summary>
    /// Without the cast a boxed int could not be stored in a byte field. It keeps the low eight
    /// bits: 300 becomes 44.
    /// </summary>
    static Func<CSVReader, object> Cell(Type type, string name, bool strict) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 when strict => csv => csv.GetStrictInt(name),
        TypeCode.Int32 => csv => csv.GetInt(name),
        TypeCode.Byte => csv => unchecked((byte)csv.GetInt(name)),
        TypeCode.Single => csv => csv.GetFloat(name),
        TypeCode.Double => csv => (double)csv.GetFloat(name),
        TypeCode.Boolean => csv => csv.GetStrictBool(name),
        TypeCode.String => csv => csv.GetString(name),
        _ => throw new NotSupportedException($"A table has no cells of kind {type.Name}"),
    };

    /// <summary>
    /// The name is a format: "Slot{0}" with a count of 3 gives Slot1, Slot2 and Slot3.
    /// </summary>
    static string[] Numbered(string name, int count) =>
        [.. Enumerable.Range(1, count).Select(n => string.Format(CultureInfo.InvariantCulture, name, n))];

    static int Length(Type row, FieldInfo field) => ((Array)field.GetValue(Activator.CreateInstance(row))!).Length;
}
