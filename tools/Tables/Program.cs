/*
 * Runs one order from the command line: write the made tables to a folder, check the tables, or
 * simulate players. The content is sought below the working directory, so it must be started from
 * the folder that holds content. The exit code is 0 for success, 1 when the check finds faults,
 * and 2 for an unknown order.
 */
using System.Globalization;
using Tamberlow.Simulation;
using Tamberlow.Sheets;

// content/Data/README.md tells what each order is for.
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

    case ["simulate", ..]:
        // The simulation needs the tables loaded before any report runs.
        Tables.Load(Book.Open(content));
        var length = Number(2, 30);
        var shuns = (args.ElementAtOrDefault(3) ?? "").Split(',');
        switch (args.ElementAtOrDefault(1))
        {
            case "top": MonthReport.Write(Console.Out, Habit.All[1], Simulation.GiveAll, length); break;
            case "worth": ActivityReport.Write(Console.Out, Habit.All[Number(2, 1)], Number(3, 30),
                args.ElementAtOrDefault(4)?.Split(',') ?? [], Number(5, 2)); break;
            case "isles": IslesReport.Write(Console.Out); break;
            // "simulate 1 60 Hire,Teach 9" plays Habit.All[1] for 60 days with seed 9, shunning
            // Hire and Teach.
            case { } habit: MonthReport.Write(Console.Out, Habit.All[int.Parse(habit, CultureInfo.InvariantCulture)] with { Shuns = shuns },
                length: length, seed: Number(4, 7)); break;
            default: Array.ForEach(Habit.All, habit => MonthReport.Write(Console.Out, habit)); break;
        }
        return 0;

    default:
        Console.Error.WriteLine("dotnet run --project tools/Tables -- write <folder> | check | simulate [player or top [days [Hire,Teach [world]]], isles, or worth [player [days [raids,hiring [worlds]]]]]");
        return 2;
}

// Places count from the order itself as 0; a missing argument gives the default, but one that is
// no number throws.
int Number(int place, int otherwise) => args.Length > place ? int.Parse(args[place], CultureInfo.InvariantCulture) : otherwise;
