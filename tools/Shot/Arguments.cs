using System.Globalization;
using System.Security;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <param name="Name">A template's path below content/Prefabs, a folder there, or an XML file or folder.</param>
/// <param name="Output">The picture to write, if one is wanted.</param>
/// <param name="Width">In pixels.</param>
/// <param name="Height">In pixels.</param>
/// <param name="Language">en, ja, th, zh-Hans or zh-Hant.</param>
/// <param name="After">Seconds that go by before the picture is taken.</param>
sealed record Arguments(string Name, string? Output = null, int Width = 1600, int Height = 845, string Language = "en", float After = 1)
{
    /// <summary>The picture is taken anew after every change, until the program is ended.</summary>
    public bool Follows { get; private init; }

    /// <summary>The time of day: pictures are compared by daylight, whenever they are taken.</summary>
    public float Hour { get; private init; } = 12;

    /// <summary>So many pictures follow each other, some seconds apart.</summary>
    public int Moments { get; private init; }
    public float Between { get; private init; } = 0.5f;

    /// <summary>The part of the picture that a film shows, in pixels from the upper left corner; all of it if there is none.</summary>
    public Rect Part { get; private init; }

    /// <summary>How large the city is in which the whole game is played; 0 to look at a template.</summary>
    public int Level { get; private init; }

    /// <summary>The day of somebody's month on which the whole game is played; none for a city with more than anybody can spend.</summary>
    public int Day { get; private init; }

    /// <summary>Somebody who comes into the world of another game, and that game's data folder.</summary>
    public string? Guest { get; private init; }
    public string Host { get; private init; } = "";

    /// <summary>The whole game is played, not a template looked at.</summary>
    public bool IsGame => Level + Day > 0 || Guest is not null;

    /// <summary>The template is tried in a window.</summary>
    public bool HasWindow { get; private init; }

    /// <summary>What the template is given beside, as attributes.</summary>
    public string Attributes { get; private init; } = "";

    public static Arguments? Read(string[] args)
    {
        var words = new Queue<string>(args);
        if (!words.TryDequeue(out var name) || !words.TryDequeue(out var output))
            return null;
        Arguments? result = (name, output) switch
        {
            ("--play", ['d', 'a', 'y', .. var number]) when int.TryParse(number, out var day) => new(name) { Day = day },
            ("--play", _) when int.TryParse(output, out var level) => new(name) { Level = level },
            ("--guest", _) => new(name) { Guest = output },
            (_, "--window") => new(name) { HasWindow = true },
            _ => new(name, output),
        };
        while (result is not null && words.TryDequeue(out var option))
            result = option == "--follow" ? result with { Follows = true } : words.TryDequeue(out var value) ? result.With(option, value) : null;
        return result;
    }

    public static int Explain()
    {
        Console.Error.WriteLine($"""
            Makes a picture of a template, a sheet of all templates in a folder, or opens a window to try one while it is written:
              dotnet run --project tools/Shot -- NAME OUT.png [--size 1600x900] [--language ja] [--after 0.5] [--hour 22.5] [--film 12] [--every 0.05] [--part 600x300x800x450]
              dotnet watch --property:Optimize=false --project tools/Shot -- NAME --window [--language ja]
            --film takes so many pictures side by side, half a second or --every so many apart: to judge what moves. --part shows only so
            much of each, from some place on (x, y, width, height).
            Where there is no screen, the picture can follow every change instead:
              dotnet watch --non-interactive --property:Optimize=false --project tools/Shot -- NAME OUT.png --follow
            Or plays the whole game, in a city of some level, with what it reads line by line, such as "click 800 450" or "shot OUT.png":
              dotnet run --project tools/Shot -- --play 30 [--size 1600x900] [--language ja]
            or on the morning of some day, as somebody who has played every evening until then:
              dotnet run --project tools/Shot -- --play day14
            "Livia: click 800 450" is the deed of another player, who comes into the same world when first called.
            Languages are {string.Join(", ", Content.Languages.Keys)}. Other options are the template's: --title "Well done" sets its parameter or field Title.
            """);
        return 2;
    }

    Arguments? With(string option, string value) => (option, value.Split('x')) switch
    {
        ("--size", [var width, var height]) when int.TryParse(width, out var w) && int.TryParse(height, out var h) => this with { Width = w, Height = h },
        ("--language", _) => Content.Languages.ContainsKey(value) ? this with { Language = value } : null,
        ("--host", _) => this with { Host = value },
        ("--after", _) when float.TryParse(value, CultureInfo.InvariantCulture, out var seconds) => this with { After = seconds },
        ("--hour", _) when float.TryParse(value, CultureInfo.InvariantCulture, out var hour) => this with { Hour = hour },
        ("--film", _) when int.TryParse(value, out var moments) => this with { Moments = moments },
        ("--every", _) when float.TryParse(value, CultureInfo.InvariantCulture, out var seconds) => this with { Between = seconds },
        ("--part", [var x, var y, var width, var height]) when int.TryParse(x, out var left) && int.TryParse(y, out var top)
            && int.TryParse(width, out var w) && int.TryParse(height, out var h) => this with { Part = new(left, top, w, h) },
        (['-', '-', var first, .. var rest], _) =>
            this with { Attributes = $"{Attributes} {char.ToUpperInvariant(first)}{rest}=\"{SecurityElement.Escape(value)}\"" },
        _ => null,
    };
}
