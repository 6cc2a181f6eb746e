namespace Tamberlow.Server;

/// <summary>Offers the asset packs that lie beside the program.</summary>
static class AssetSource
{
    /// <summary>Only files that lie directly in the folder; without packs the release has no name.</summary>
    public static IResult Find(string? packs, string path)
    {
        var name = Path.GetFileName(path);
        if (packs is null)
            return name == "versions.crc" ? Results.Text("") : Results.NotFound();
        var file = new DirectoryInfo(packs).EnumerateFiles().FirstOrDefault(file => file.Name == name);
        return file is null ? Results.NotFound() : Results.File(file.FullName, "application/octet-stream", enableRangeProcessing: true);
    }
}
