using System.Reflection;

namespace Tamberlow;

/// <summary>The game as it lies on the disk; its programs find each other there.</summary>
public static class Installation
{
    public const string StampFile = "versions.crc";

    public static string Version { get; } =
        (Assembly.GetEntryAssembly() ?? typeof(Installation).Assembly).GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>A folder beside the program or, while it is being developed, beside one of the folders above it.</summary>
    public static string? FindFolder(string name)
    {
        for (var place = AppContext.BaseDirectory; place is not null; place = Path.GetDirectoryName(place))
            if (Directory.Exists(Path.Combine(place, name)))
                return Path.Combine(place, name);
        return null;
    }

    /// <summary>Names the release that the packs in a folder are of; empty without any.</summary>
    public static string StampOf(string packs) => Path.Combine(packs, StampFile) is var stamp && File.Exists(stamp) ? File.ReadAllText(stamp) : "";

    /// <summary>The version of the program and of the packs that came with it: only programs with the same one play together.</summary>
    public static string Describe(string packs) => $"{Version} {StampOf(packs)}";
}
