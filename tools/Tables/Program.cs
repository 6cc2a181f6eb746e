using Tamberlow.Tables;

// Writes all tables into a folder, or checks them: dotnet run --project tools/Tables -- write <folder> | check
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

    default:
        Console.Error.WriteLine("tables write <folder> | check");
        return 2;
}
