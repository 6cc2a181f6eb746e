namespace Tamberlow.Core;

/// <summary>A pack as a release asks for it. The backward-compatible version, if there is one, serves as well.</summary>
public sealed record PackVersion(string Pack, string Version, string BackwardCompatibleVersion = "")
{
    const string TablePath = "Data/assetbundle/version/versionInfo.csv", Companion = "_bcv";

    /// <summary>The versions that will do, the best first.</summary>
    public string[] Versions => BackwardCompatibleVersion.Length > 0 ? [Version, BackwardCompatibleVersion] : [Version];

    /// <summary>
    /// Reads a release's table: a column for each pack and its versions below. Null when the table is damaged, names no pack
    /// or names what cannot be a file.
    /// </summary>
    public static PackVersion[]? ReadRelease(byte[] versionPack)
    {
        try
        {
            if (Engine.Pack.Open(versionPack, "versions")?.Load<TextAsset>(TablePath) is { } table
                && ReadTable(new CSVReader(table.Text)).Distinct().ToArray() is { Length: > 0 } packs)
                return [.. packs.OrderByDescending(pack => pack.Version, StringComparer.Ordinal)];
            Log.Error("The release has no list of its packs.");
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            Log.Error($"The list of the release's packs cannot be read: {error.Message}");
        }
        return null;
    }

    static IEnumerable<PackVersion> ReadTable(CSVReader csv)
    {
        csv.ReadHeader();
        var packs = csv.GetHeaders().FindAll(column => !column.Contains(Companion, StringComparison.Ordinal));
        while (csv.Read())
            foreach (var pack in packs)
                if (csv.GetString(pack) is { Length: > 0 } version)
                    yield return new(FileName(pack), FileName(version), FileName(csv.GetString(pack + Companion)));
    }

    /// <summary>These names come from outside and become paths.</summary>
    static string FileName(string name) => !name.StartsWith('.') && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_' or '-')
        ? name
        : throw new FormatException($"\"{name}\" is no name for a file");
}
