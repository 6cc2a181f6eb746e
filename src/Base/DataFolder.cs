namespace Tamberlow;

/// <summary>The one folder below which the program keeps its files. Names are paths in it and never lead out of it.</summary>
public static class DataFolder
{
    /// <summary>A full disk still takes empty files.</summary>
    const int TrialSize = 64 * 1024;

    static string? _path, _refused;

    public static string Path
    {
        get => _path ??= Prepare(System.IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tamberlow"));
        set
        {
            Leaving?.Invoke();
            _refused = null;
            _path = Prepare(value);
            Moved?.Invoke();
        }
    }

    /// <summary>The folder that should have been taken, but takes no files: what is saved now is gone with the program.</summary>
    public static string? Refused => Path.Length > 0 ? _refused : null;

    /// <summary>Whatever is still to be written belongs into the folder that was.</summary>
    internal static event Action? Leaving;

    /// <summary>The folder is another one now; whoever keeps something of it in memory reads it again.</summary>
    internal static event Action? Moved;

    public static string Resolve(string name)
    {
        var path = System.IO.Path.GetFullPath(System.IO.Path.Combine(Path, name.Replace('\\', '/').TrimStart('/')));
        if (path != Path && !path.StartsWith(Path + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"\"{name}\" leads out of the data folder.");
        return path;
    }

    public static bool Exists(string name) => System.IO.Path.Exists(Resolve(name));

    public static byte[]? Read(string name) => File.Exists(Resolve(name)) ? File.ReadAllBytes(Resolve(name)) : null;

    public static string? ReadText(string name) => File.Exists(Resolve(name)) ? File.ReadAllText(Resolve(name)) : null;

    public static void Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Replaces a file as a whole: after a crash at any moment either the old or the new content is there.</summary>
    /// <param name="name">The file.</param>
    /// <param name="content">All that it will hold.</param>
    /// <param name="ownerOnly">Nobody else may read it, wherever it is moved.</param>
    /// <param name="isUrgent">It is on the disk when this call returns.</param>
    public static void Write(string name, ReadOnlySpan<byte> content, bool ownerOnly = false, bool isUrgent = true)
    {
        var path = Resolve(name);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        File.Delete(unfinished);
        try
        {
            using (var file = new FileStream(unfinished, Options(FileMode.CreateNew, ownerOnly)))
            {
                file.Write(content);
                file.Flush(isUrgent);
            }
            Replace(unfinished, path);
        }
        catch (IOException)
        {
            File.Delete(unfinished); // a full disk needs the room
            throw;
        }
    }

    /// <summary>
    /// Puts a finished file in the place of another one, if there is one. Windows refuses while somebody reads either: a virus
    /// scanner, or another window of the game. They need a moment.
    /// </summary>
    public static void Replace(string finished, string path)
    {
        const int MostTries = 20, Moment = 25;
        for (var i = 1; ; i++)
            try
            {
                File.Move(finished, path, overwrite: true);
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && i < MostTries && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(Moment);
            }
    }

    /// <summary>Deletes a file, or a folder with all it holds; what is not there is no error.</summary>
    public static void Delete(string name)
    {
        var path = Resolve(name);
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        else if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>Moves a file or a folder; a file that is there already is replaced.</summary>
    public static void Move(string from, string to)
    {
        var source = Resolve(from);
        var target = Resolve(to);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(target)!);
        if (Directory.Exists(source))
            Directory.Move(source, target);
        else
            File.Move(source, target, overwrite: true);
    }

    /// <summary>The names of the files that lie directly in a folder.</summary>
    public static string[] Files(string folder = "") => Names(folder, Directory.GetFiles);

    public static string[] Folders(string folder = "") => Names(folder, Directory.GetDirectories);

    static string[] Names(string folder, Func<string, string[]> list)
    {
        var path = Resolve(folder);
        if (!Directory.Exists(path))
            return [];
        var names = Array.ConvertAll(list(path), found => System.IO.Path.GetFileName(found));
        Array.Sort(names, StringComparer.Ordinal);
        return names;
    }

    /// <summary>Makes a folder that other users of the computer cannot look into, or closes one to them.</summary>
    public static void CreatePrivate(string folder)
    {
        const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        Directory.CreateDirectory(folder);
        if (OperatingSystem.IsWindows() || File.GetUnixFileMode(folder) == Owner) // Windows keeps a user's folders to the user by itself
            return;
        try
        {
            File.SetUnixFileMode(folder, Owner);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Others may read {folder}: {error.Message}"); // some disks know no rights
        }
    }

    /// <summary>Makes sure that the folder takes files. Without, nothing is kept, and the game tells why.</summary>
    static string Prepare(string folder)
    {
        folder = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(folder));
        try
        {
            CreatePrivate(folder);
            LetWrite(folder);
            var trial = System.IO.Path.Combine(folder, $"{Guid.NewGuid():N}.tmp");
            try
            {
                File.WriteAllBytes(trial, new byte[TrialSize]);
            }
            finally
            {
                File.Delete(trial);
            }
            return folder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Nothing can be saved in {folder}: {error.Message}");
            _refused = folder;
            return Directory.CreateTempSubdirectory("tamberlow-").FullName;
        }
    }

    /// <summary>What was copied from a disk that can only be read is as closed as it was there.</summary>
    static void LetWrite(string folder)
    {
        var all = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        foreach (var entry in new DirectoryInfo(folder).EnumerateFileSystemInfos("*", all)
            .Where(entry => entry.Exists && entry.Attributes.HasFlag(FileAttributes.ReadOnly)))
            try
            {
                entry.Attributes &= ~FileAttributes.ReadOnly;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{entry} can only be read: {error.Message}"); // it belongs to somebody else
            }
    }

    internal static FileStreamOptions Options(FileMode mode, bool ownerOnly)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
