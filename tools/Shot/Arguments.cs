using System.Globalization;

namespace Tamberlow.Shot;

/// <param name="Name">A template's path below content/Prefabs, a folder there, or an XML file.</param>
/// <param name="Output">The picture to write.</param>
/// <param name="Width">In pixels.</param>
/// <param name="Height">In pixels.</param>
/// <param name="Language">en, ja, th, zh-Hans or zh-Hant.</param>
/// <param name="After">Seconds that go by before the picture is taken.</param>
sealed record Arguments(string Name, string Output, int Width = 1600, int Height = 845, string Language = "en", float After = 1)
{
    public static Arguments? Read(string[] args)
    {
        if (args.Length < 2 || args.Length % 2 != 0)
            return null;
        var result = new Arguments(args[0], args[1]);
        for (var i = 2; i < args.Length && result is not null; i += 2)
            result = result.With(args[i], args[i + 1]);
        return result;
    }

    public static int Explain()
    {
        Console.Error.WriteLine("""
            Makes a picture of a template, or a sheet of all templates in a folder:
              dotnet run --project tools/Shot -- NAME OUT.png [--size 1600x900] [--language ja] [--after 0.5]
            """);
        return 2;
    }

    Arguments? With(string option, string value) => (option, value.Split('x')) switch
    {
        ("--size", [var width, var height]) when int.TryParse(width, out var w) && int.TryParse(height, out var h) => this with { Width = w, Height = h },
        ("--language", _) => this with { Language = value },
        ("--after", _) when float.TryParse(value, CultureInfo.InvariantCulture, out var seconds) => this with { After = seconds },
        _ => null,
    };
}
