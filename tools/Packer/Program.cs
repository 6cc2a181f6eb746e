using System.Diagnostics;
using Tamberlow.Packer;

// dotnet run --project tools/Packer [output folder]
var clock = Stopwatch.StartNew();
var root = Workshop.FindRoot();
try
{
    var made = new Workshop(root, args.ElementAtOrDefault(0) ?? Path.Combine(root, "packs")).Run();
    if (made > 0)
        Console.WriteLine($"{made} packs made in {clock.Elapsed.TotalSeconds:F1} s");
    return 0;
}
catch (Exception error) when (error is IOException or InvalidOperationException or ArgumentException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
