using System.Globalization;
using System.Reflection;

namespace Tamberlow.Game.Tests;

/// <summary>A game with tables written by hand, a clock that stands, and a fresh player.</summary>
public static class SmallGame
{
    public static readonly DateTimeOffset Today = new(2026, 3, 10, 12, 0, 0, TimeSpan.Zero);

    /// <summary>Tables that the game cannot do without.</summary>
    static readonly (string File, string Text)[] Layouts =
        [("VoTutorial.xml", "<Root/>"), ("VoHelp.xml", "<Root/>"), ("VoUiBuilding2.xml", "<Root/>")];

    public static UserDataManager Start(params (string File, string Text)[] tables)
    {
        Clock.Source = new ManualTime(Today);
        Config.Update_Jewelry = Config.Update_SetItem = Config.Update_Colosseum = Config.Update_Awaken = false;
        GameDataManager.GetInstance().Load(TableSource.Of([.. tables, .. Layouts.ExceptBy(tables.Select(t => t.File), t => t.File)]));
        var user = UserDataManager.GetInstance();
        user.Reset();
        GameNotificationsManager.Instance.CancelAll(); // they are for all players
        return user;
    }

    /// <summary>Writes rows as the table that they are read from.</summary>
    public static (string File, string Text) Table<T>(string file, params T[] rows) where T : class
    {
        var columns = typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance).SelectMany(Columns<T>).ToArray();
        var lines = rows.Select(row => string.Join(',', columns.Select(column => Convert.ToString(column.Read(row), CultureInfo.InvariantCulture))));
        return (file, string.Join('\n', lines.Prepend(string.Join(',', columns.Select(column => column.Name)))));
    }

    static IEnumerable<(string Name, Func<T, object?> Read)> Columns<T>(FieldInfo field)
    {
        var name = field.GetCustomAttribute<ColumnAttribute>()?.Name ?? field.Name;
        if (!field.FieldType.IsArray)
            return [(name, row => field.GetValue(row))];
        var length = ((Array)field.GetValue(Activator.CreateInstance<T>())!).Length;
        return Enumerable.Range(0, length).Select(i =>
            (string.Format(CultureInfo.InvariantCulture, name, i + 1), (Func<T, object?>)(row => ((Array)field.GetValue(row)!).GetValue(i))));
    }
}
