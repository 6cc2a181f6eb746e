namespace Tamberlow.Engine;

/// <summary>The one folder below which the program keeps its files.</summary>
public static class DataFolder
{
    static string? _path;

    public static string Path
    {
        get => _path ??= System.IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Tamberlow");
        set
        {
            _path = value;
            Moved?.Invoke();
        }
    }

    /// <summary>The folder is another one now; whoever keeps something of it in memory reads it again.</summary>
    internal static event Action? Moved;

    public static string Resolve(string name) => System.IO.Path.Combine(Path, name);

    public static byte[]? Read(string name) => File.Exists(Resolve(name)) ? File.ReadAllBytes(Resolve(name)) : null;

    /// <summary>Replaces a file as a whole: after a crash at any moment either the old or the new content is there.</summary>
    public static void Write(string name, ReadOnlySpan<byte> content, bool ownerOnly = false)
    {
        var path = Resolve(name);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        File.Delete(unfinished);
        using (var file = new FileStream(unfinished, Options(ownerOnly)))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(unfinished, path, overwrite: true);
    }

    static FileStreamOptions Options(bool ownerOnly)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
