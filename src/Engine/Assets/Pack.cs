using System.Collections.Concurrent;

namespace Tamberlow.Engine;

/// <summary>Assets that came together in one file.</summary>
public sealed class Pack
{
    /// <summary>Something in a pack is not what it was; told on the main thread, once for each pack.</summary>
    public static event Action<Pack>? Damaged;

    readonly Dictionary<string, AssetFile> _files = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<AssetFile>> _namesakes = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<(string, Type), object> _loaded = [];

    /// <summary>Files that were read beside the game, for whoever waits for them.</summary>
    readonly ConcurrentDictionary<string, byte[]> _prepared = [];

    Pack(string name, Archive archive)
    {
        Name = name;
        Archive = archive;
        Archive.Damaged += () => Damaged?.Invoke(this);
        foreach (var path in Archive.FindPaths())
            AddFile(new AssetFile(this, path));
    }

    public string Name { get; }

    internal Archive Archive { get; }

    /// <summary>Somebody has written another file in its place since it was opened.</summary>
    public bool IsReplaced => Archive.IsReplaced;

    /// <summary>The paths of all its files, with extension.</summary>
    public IReadOnlyCollection<string> Names => _files.Keys;

    /// <summary>Opens a pack file; null, with a line in the log, when it is missing or damaged.</summary>
    public static Pack? Open(string file) => TryOpen(file, () => System.IO.File.OpenRead(file));

    public static Pack? Open(byte[] bytes, string name = "received pack") => TryOpen(name, () => new MemoryStream(bytes, writable: false));

    static Pack? TryOpen(string name, Func<Stream> open)
    {
        var archive = new Archive(name, open);
        try
        {
            return new Pack(name, archive);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            archive.Close(); // Windows deletes and replaces no file that is open
            Log.Warning($"The pack {name} cannot be opened: {error.Message}");
            return null;
        }
    }

    public bool Has<T>(string path) where T : class => Find(path, typeof(T)) is not null;

    /// <summary>
    /// Loads an asset by its path, the same object each time and on any thread; null when there is none of that kind. A damaged
    /// file is told once and then as good as missing.
    /// </summary>
    public T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    public object? Load(Type type, string path)
    {
        if (Find(path, type) is not { } file)
            return null;
        var key = (file.Path, type);
        if (_loaded.TryGetValue(key, out var known))
            return known;
        try
        {
            var asset = AssetKind.For(type)!.Read(file, type);
            return type.IsInstanceOfType(asset) ? _loaded.GetOrAdd(key, asset) : null;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or FormatException)
        {
            Log.Error($"{file.Path} in {Name} cannot be read: {error.Message}");
            file.IsDamaged = true;
            return null;
        }
    }

    public Loading<T> LoadLater<T>(string path) where T : class
    {
        if (Find(path, typeof(T)) is not { } file)
            return Loading<T>.Nothing;
        return new Loading<T>(() => _prepared[file.Path] = Archive.Read(file.Path), () =>
        {
            var asset = Load<T>(path);
            _prepared.TryRemove(file.Path, out _);
            return asset;
        });
    }

    /// <summary>Closes the file. What was loaded stays usable unless it is unloaded too.</summary>
    public void Close(bool unloadAssets = false)
    {
        Archive.Close();
        if (!unloadAssets)
            return;
        foreach (var asset in _loaded.Values)
            (asset as IUnloadable)?.Unload();
        _loaded.Clear();
    }

    /// <summary>Puts the file aside. Whatever is whole in it can still be loaded.</summary>
    public void PutAside() => Archive.Move(Name + ".damaged");

    /// <summary>Reads every file once and says what is wrong with the first damaged one; null when all are whole.</summary>
    public string? FindFault()
    {
        try
        {
            foreach (var path in Names)
                Archive.Read(path);
            return null;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return error.Message;
        }
    }

    internal void Forget(object? asset)
    {
        foreach (var (key, loaded) in _loaded)
            if (ReferenceEquals(loaded, asset))
                _loaded.TryRemove(key, out _);
    }

    internal AssetFile? File(string path) => _files.GetValueOrDefault(path);

    /// <summary>A file's bytes; any thread may ask.</summary>
    internal byte[] Read(string path) => _prepared.GetValueOrDefault(path) ?? Archive.Read(path);

    AssetFile? Find(string path, Type type)
    {
        if (AssetKind.For(type) is not { } kind)
            return null;
        path = path.Replace('\\', '/').TrimStart('/');
        return Namesake(path, kind) ?? Namesake(WithoutExtension(path), kind);
    }

    AssetFile? Namesake(string path, AssetKind kind) =>
        _namesakes.GetValueOrDefault(path)?.Find(file => !file.IsDamaged
            && kind.Extensions.Contains(Path.GetExtension(file.Path), StringComparer.OrdinalIgnoreCase));

    void AddFile(AssetFile file)
    {
        if (!_files.TryAdd(file.Path, file))
            throw new InvalidDataException($"It holds {file.Path} twice.");
        var name = WithoutExtension(file.Path);
        if (!_namesakes.TryGetValue(name, out var files))
            _namesakes[name] = files = [];
        files.Add(file);
    }

    static string WithoutExtension(string path) => path[..^Path.GetExtension(path).Length];
}
