namespace Tamberlow.Platform;

/// <summary>Files on this computer for whoever looks into a fault. Nothing of them is sent anywhere.</summary>
static class LocalReports
{
    const int Largest = 1 << 20;

    /// <summary>Adds lines to a file, which begins anew when it has grown too large.</summary>
    public static void Append(string name, string text)
    {
        try
        {
            var path = DataFolder.Resolve(name);
            Directory.CreateDirectory(DataFolder.Path);
            if (new FileInfo(path) is { Exists: true, Length: > Largest })
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tamberlow.Log.Warning($"{name} cannot be written: {error.Message}");
        }
    }
}
