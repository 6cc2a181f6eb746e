/*
 * Builds table sources and loaded game data from texts that a test supplies. Table turns typed
 * rows into such a text, using Columns to find by reflection what each public field is called and
 * how it is read; Source adds the layouts, and Of loads the whole.
 */
using System.Globalization;
using System.Reflection;

namespace Tamberlow.Kit;

/// <summary>Tables with nothing but what a test writes into them.</summary>
public static class SmallTables
{
    /// <summary>Tables that the game cannot do without.</summary>
    static readonly (string File, string Text)[] Layouts = [("VoTutorial.xml", "<Root/>"), ("VoHelp.xml", "<Root/>"), ("VoUiBuilding2.xml", "<Root/>")];

    /// <summary>
    /// A test's own table wins over the layout with the same file name.
    /// </summary>
    public static TableSource Source(params (string File, string Text)[] tables) =>
        TableSource.Of([.. tables, .. Layouts.ExceptBy(tables.Select(t => t.File), t => t.File)]);

    public static GameDataManager Of(params (string File, string Text)[] tables)
    {
        var game = new GameDataManager();
        game.Load(Source(tables));
        return game;
    }

    /// <summary>Writes rows as the table that they are read from.</summary>
    public static (string File, string Text) Table<T>(string file, params T[] rows) where T : class
    {
        var columns = typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance).SelectMany(Columns<T>).ToArray();
        // Cells are joined without quotes, so a value must hold no comma and no line break.
        var lines = rows.Select(row => string.Join(',', columns.Select(column => Convert.ToString(column.Read(row), CultureInfo.InvariantCulture))));
        return (file, string.Join('\n', lines.Prepend(string.Join(',', columns.Select(column => column.Name)))));
    }

    static IEnumerable<(string Name, Func<T, object?> Read)> Columns<T>(FieldInfo field)
    {
        var name = field.GetCustomAttribute<ColumnAttribute>()?.Name ?? field.Name;
        if (!field.FieldType.IsArray)
            return [(name, row => field.GetValue(row))];
        // The length comes from a new T, so its initializer must create the array.
        var length = ((Array)field.GetValue(Activator.CreateInstance<T>())!).Length;
        // The name is a format counted from 1: "Cost{0}" with length 2 gives Cost1 and Cost2.
        return Enumerable.Range(0, length).Select(i =>
            (string.Format(CultureInfo.InvariantCulture, name, i + 1), (Func<T, object?>)(row => ((Array)field.GetValue(row)!).GetValue(i))));
    }
}
