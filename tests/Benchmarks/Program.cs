using System.Globalization;
using Tamberlow.Benchmarks;
using Tamberlow.Engine;

// dotnet run -c Release --project tests/Benchmarks -- quick        all figures, one a line
// dotnet run -c Release --project tests/Benchmarks -- SpriteSpeed  those of one class
// dotnet run -c Release --project tests/Benchmarks -- fuzz [n]     damaged messages for the reader of the wire
// dotnet run -c Release --project tests/Benchmarks -- kill [n]     ends the server at any moment and looks what it has kept
if (args is ["kill", ..])
    return await KillLoop.RunAsync(args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 1000);
if (args is ["fuzz", ..])
    return WireFuzz.Run(args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 10_000_000);

var all = typeof(IFigure).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IFigure))).OrderBy(type => type.Name).ToArray();
if (args is [FigureProcess.Alone, var own])
{
    ((IFigure)Activator.CreateInstance(all.First(type => type.Name == own))!).Measure();
    return 0;
}
var chosen = args is [] or ["quick"] ? all : Array.FindAll(all, type => args.Contains(type.Name));
if (chosen.Length == 0)
{
    Console.Error.WriteLine($"There are these figures: {string.Join(", ", all.Select(type => type.Name))}");
    return 2;
}
using var screen = VirtualScreen.StartIfNeeded();
return chosen.Count(type => !FigureProcess.Run(type.Name));
