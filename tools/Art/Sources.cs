using System.Text.Json;
using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>The fonts and icon outlines that everything is drawn with; they come as packages, see package.json.</summary>
public static class Sources
{
    /// <summary>Where the packages lie.</summary>
    public static string Folder { get; set; } = "node_modules";

    static readonly Lazy<JsonElement> Icons = new(() =>
        JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Folder, "@iconify-json/game-icons/icons.json"))).RootElement.GetProperty("icons"));

    /// <summary>The file of a face, such as ("cinzel", "Cinzel_700Bold").</summary>
    public static string FontFile(string family, string face) =>
        Path.Combine(Folder, "@expo-google-fonts", family, face[(face.IndexOf('_') + 1)..], face + ".ttf");

    public static SKTypeface Face(string family, string face) =>
        SKTypeface.FromFile(FontFile(family, face)) ?? throw new FileNotFoundException($"There is no font {face}");

    /// <summary>An outline of the icon package, in a box of 512.</summary>
    public static string Outline(string icon)
    {
        if (!Icons.Value.TryGetProperty(icon, out var found))
            throw new ArgumentException($"No outline is called {icon}");
        return string.Join(' ', found.GetProperty("body").GetString()!.Split(" d=\"").Skip(1).Select(part => part[..part.IndexOf('"')]));
    }
}
