using System.Globalization;
using Tamberlow.Benchmarks;

// dotnet run -c Release --project tests/Benchmarks -- quick        all figures, one a line
// dotnet run -c Release --project tests/Benchmarks -- SpriteSpeed  those of one class
// dotnet run -c Release --project tests/Benchmarks -- fuzz [n]     damaged messages for the reader of the wire
// dotnet run -c Release --project tests/Benchmarks -- kill [n]     ends the server at any moment and looks what it has kept
// dotnet run -c Release --project tests/Benchmarks -- damage [n]   damages one file of the game after the other, and looks who finds home
// dotnet run -c Release --project tests/Benchmarks -- clock [n]    sets the clock forward and back by up to years
// dotnet run -c Release --project tests/Benchmarks -- veteran <player>   gives a player a great city, before the server runs
// dotnet run -c Release --project tests/Benchmarks -- play [n] [player]  presses everything in the game's own window for n minutes
// dotnet run -c Release --project tests/Benchmarks -- frames <file>      writes down what the server sends, to be compared after a change of the messages
int Times(int usual) => args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : usual;
switch (args)
{
    case ["kill", ..]: return await KillLoop.RunAsync(Times(1000));
    case ["damage", ..]: return await DamageLoop.RunAsync(Times(100));
    case ["clock", ..]: return await ClockLoop.RunAsync(Times(100));
    case [Veteran.Order, var player]: return await Veteran.SettleAsync(player);
    case ["play", ..]: return LongPlay.Run(Times(60), args.ElementAtOrDefault(2));
    case ["frames", var file]: return FrameLog.Run(file);
    case ["fuzz", ..]: return WireFuzz.Run(Times(10_000_000));
}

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
return chosen.Count(type => !FigureProcess.Run(type.Name));
