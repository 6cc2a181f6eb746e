using System.Diagnostics;
using Tamberlow.Art;
using Tamberlow.Packer;

// dotnet run --project tools/Packer: makes the packs that are out of date, and checks what is written in them
// dotnet run --project tools/Packer -- icon FILE: draws the icon of window and program
// dotnet run --project tools/Packer -- draw NAME FILE: shows what tools/Art/City draws, such as building_Bank
// dotnet run --project tools/Packer -- texts: lists texts that nothing shows
// dotnet run --project tools/Packer -- packages: fetches the fonts with their licences, which finished packs do without
const int MostShown = 30;
var clock = Stopwatch.StartNew();
try
{
    var root = Workshop.FindRoot();
    if (args is ["texts"])
    {
        foreach (var key in TextCheck.Unused(root))
            Console.WriteLine(key);
        return 0;
    }
    if (args is ["packages"])
    {
        Packages.Restore(root);
        return 0;
    }
    if (args is ["icon", var file])
    {
        File.WriteAllBytes(file, Emblem.Paint());
        return 0;
    }
    if (args is ["draw", var thing, var picture])
    {
        File.WriteAllBytes(picture, CitySheet.Draw(thing).ToPng());
        return 0;
    }
    var packs = Path.Combine(root, "packs");
    var workshop = new Workshop(root, packs);
    if (args is ["make", var name, var print]) // the packer's own order to itself
    {
        workshop.Make(name, print);
        return 0;
    }
    if (workshop.Run() is var made and > 0)
        Terminal.Tell($"{made} packs made in {clock.Elapsed.TotalSeconds:F1} s");
    var faults = workshop.Check();
    foreach (var fault in faults.Take(MostShown))
        Console.Error.WriteLine(fault);
    if (faults.Count > MostShown)
        Console.Error.WriteLine($"… and {faults.Count - MostShown:N0} more, see packs/faults.txt");
    return faults.Count > 0 ? 1 : 0;
}
catch (Exception error)
{
    var cause = error.GetBaseException(); // much is drawn at once
    Console.Error.WriteLine($"content : error : {cause.Message}"); // the form of a compiler, else "dotnet build" and "dotnet run" keep it to themselves
    if (cause is not (IOException or UnauthorizedAccessException or InvalidOperationException or ArgumentException))
        Console.Error.WriteLine(cause.StackTrace);
    return 2;
}
