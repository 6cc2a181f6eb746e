using System.Globalization;
using Tamberlow.Simulation;
using Tamberlow.Tables;

// Writes all tables into a folder, or checks them: dotnet run --project tools/Tables -- write <folder> | check | texts
var content = Path.Combine(Directory.GetCurrentDirectory(), "content", "Data");
switch (args)
{
    case ["write", var folder]:
        Directory.CreateDirectory(folder);
        foreach (var (file, text) in Book.Write(content))
            File.WriteAllText(Path.Combine(folder, file), text);
        return 0;

    case ["check"]:
        var (faults, _) = TableCheck.Run(Book.Open(content));
        foreach (var fault in faults)
            Console.Error.WriteLine(fault);
        return faults.Count == 0 ? 0 : 1;

    case ["texts"]:
        foreach (var name in TableCheck.Run(Book.Open(content)).Names.Where(cell => cell.Kind == typeof(TextAttribute)).Select(cell => cell.Name).Distinct().Order(StringComparer.Ordinal))
            Console.WriteLine(name);
        return 0;

    case ["simulate", ..]:
        GameDataManager.GetInstance().Load(Book.Open(content));
        Simulation.OpenTemplates(Path.GetDirectoryName(content)!);
        var length = int.Parse(args.ElementAtOrDefault(2) ?? "30", CultureInfo.InvariantCulture);
        switch (args.ElementAtOrDefault(1))
        {
            case "top": MonthReport.Write(Console.Out, Habit.All[1], Simulation.GiveAll, length); break;
            case { } habit: MonthReport.Write(Console.Out, Habit.All[int.Parse(habit, CultureInfo.InvariantCulture)], length: length); break;
            default: Array.ForEach(Habit.All, habit => MonthReport.Write(Console.Out, habit)); break;
        }
        return 0;

    default:
        Console.Error.WriteLine("tables write <folder> | check | texts | simulate");
        return 2;
}
