using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.Hashing;
using System.IO.MemoryMappedFiles;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>A zip file of assets. Nothing in it is trusted: names, sizes and check values are tested.</summary>
public sealed class Pack
{
    const long LargestFile = 512L << 20, LargestPack = 4L << 30;

    /// <summary>No honest file shrinks further than this.</summary>
    const long GreatestCompression = 1100;

    /// <summary>What is needed for good stays on the disk beyond this size.</summary>
    const long LargestInMemory = 1L << 20;

    /// <summary>Something in a pack is not what it was; told on the main thread, once for each pack.</summary>
    public static event Action<Pack>? Damaged;

    readonly Lock _lock = new();
    readonly Func<Stream> _open;
    readonly Dictionary<string, AssetFile> _files = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<AssetFile>> _namesakes = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<(string, Type), object> _loaded = [];
    readonly Dictionary<string, byte[]> _prepared = [];
    readonly DateTime _written;
    Stream? _source;
    ZipArchive? _zip;
    bool _isDamaged;

    Pack(string name, Func<Stream> open)
    {
        Name = name;
        _open = open;
        _written = System.IO.File.GetLastWriteTimeUtc(name);
        var size = 0L;
        foreach (var entry in Zip.Entries)
        {
            if (entry.FullName.EndsWith('/'))
                continue;
            Check(entry, size += entry.Length);
            AddFile(new AssetFile(this, entry.FullName));
        }
    }

    public string Name { get; }

    /// <summary>Somebody has written another file in its place since it was opened.</summary>
    public bool IsReplaced => System.IO.File.GetLastWriteTimeUtc(Name) != _written;

    /// <summary>The paths of all its files, with extension.</summary>
    public IReadOnlyCollection<string> Names => _files.Keys;

    /// <summary>Opens a pack file; null, with a line in the log, when it is missing or damaged.</summary>
    public static Pack? Open(string file) => TryOpen(file, () => System.IO.File.OpenRead(file));

    public static Pack? Open(byte[] bytes, string name = "received pack") => TryOpen(name, () => new MemoryStream(bytes, writable: false));

    static Pack? TryOpen(string name, Func<Stream> open)
    {
        try
        {
            return new Pack(name, open);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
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
        return new Loading<T>(() => Prepare(file.Path), () =>
        {
            var asset = Load<T>(path);
            lock (_lock)
                _prepared.Remove(file.Path);
            return asset;
        });
    }

    /// <summary>Closes the file. What was loaded stays usable unless it is unloaded too.</summary>
    public void Close(bool unloadAssets = false)
    {
        lock (_lock)
        {
            _zip?.Dispose();
            _zip = null;
        }
        if (!unloadAssets)
            return;
        foreach (var asset in _loaded.Values)
            (asset as IUnloadable)?.Unload();
        _loaded.Clear();
    }

    /// <summary>Reads every file once and says what is wrong with the first damaged one; null when all are whole.</summary>
    public string? FindFault()
    {
        try
        {
            foreach (var path in Names)
                Read(path);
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
    internal byte[] Read(string path)
    {
        lock (_lock)
            return _prepared.GetValueOrDefault(path) ?? Watch(() =>
            {
                var bytes = new byte[Entry(path).Length];
                Unpack(path, bytes);
                return bytes;
            });
    }

    /// <summary>The same for large files, outside the memory that the runtime tidies: there they would lie about for long.</summary>
    internal unsafe SKData ReadLarge(string path)
    {
        lock (_lock)
            return Watch(() =>
            {
                var data = SKData.Create((int)Entry(path).Length);
                LargeBlocks.Expect((void*)data.Data, data.Size);
                Unpack(path, new Span<byte>((void*)data.Data, (int)data.Size));
                return data;
            });
    }

    /// <summary>
    /// The same for what is needed for good, but little of it at a time: a very large file that is stored as it is stays on the
    /// disk, and the system brings what is used. Smaller ones are safe from whoever copies an update over a running game.
    /// </summary>
    internal SKData Map(string path)
    {
        lock (_lock)
            return Watch(() => Entry(path) is var entry && _source is FileStream pack && entry.Length > LargestInMemory && entry.CompressedLength == entry.Length
                ? Map(pack, FindStart(entry), (int)entry.Length)
                : null) ?? ReadLarge(path);
    }

    static unsafe SKData Map(FileStream pack, long start, int length)
    {
        using var map = MemoryMappedFile.CreateFromFile(pack, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        var view = map.CreateViewAccessor(start, length, MemoryMappedFileAccess.Read);
        byte* place = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref place);
        return SKData.Create((nint)place + (nint)view.PointerOffset, length, (_, _) =>
        {
            view.SafeMemoryMappedViewHandle.ReleasePointer();
            view.Dispose();
        });
    }

    /// <summary>The first damaged file of a pack is told to the game.</summary>
    T Watch<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
        {
            if (!_isDamaged)
                MainThread.Post(() => Damaged?.Invoke(this));
            _isDamaged = true;
            if (!IsReplaced)
                throw;
            Close();
            return read();
        }
    }

    internal byte[] ReadHead(string path, int length)
    {
        lock (_lock)
        {
            using var stream = Entry(path).Open();
            var head = new byte[length];
            return head[..stream.ReadAtLeast(head, length, throwOnEndOfStream: false)];
        }
    }

    ZipArchive Zip => _zip ??= new ZipArchive(_source = _open(), ZipArchiveMode.Read);

    ZipArchiveEntry Entry(string path) => Zip.GetEntry(path) ?? throw new InvalidDataException($"{Name} lost {path}.");

    void Unpack(string path, Span<byte> bytes)
    {
        using var stream = Entry(path).Open();
        stream.ReadExactly(bytes);
        if (stream.ReadByte() >= 0 || Crc32.HashToUInt32(bytes) != Entry(path).Crc32)
            throw Damage(path);
    }

    /// <summary>Where a stored file lies in the pack. It is read once to see that it is whole.</summary>
    long FindStart(ZipArchiveEntry entry)
    {
        var check = new Crc32();
        using var stream = entry.Open();
        check.Append(stream);
        return check.GetCurrentHashAsUInt32() == entry.Crc32 ? _source!.Position - entry.Length : throw Damage(entry.FullName);
    }

    InvalidDataException Damage(string path) => new($"{path} in {Name} is damaged.");

    void Prepare(string path)
    {
        var bytes = Read(path);
        lock (_lock)
            _prepared[path] = bytes;
    }

    AssetFile? Find(string path, Type type)
    {
        if (AssetKind.For(type) is not { } kind)
            return null;
        path = path.Replace('\\', '/').TrimStart('/');
        return Namesake(path, kind) ?? Namesake(WithoutExtension(path), kind);
    }

    AssetFile? Namesake(string path, AssetKind kind) =>
        _namesakes.GetValueOrDefault(path)?.Find(file => !file.IsDamaged && kind.Extensions.Contains(Path.GetExtension(file.Path), StringComparer.OrdinalIgnoreCase));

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

    static void Check(ZipArchiveEntry entry, long sizeSoFar)
    {
        var name = entry.FullName;
        if (name.Length == 0 || name.StartsWith('/') || name.Contains('\\') || name.Contains(':') || name.Split('/').Any(part => part is "" or "." or ".."))
            throw new InvalidDataException($"\"{name}\" is no path for an asset.");
        if (entry.Length > LargestFile || entry.Length > (entry.CompressedLength + 1) * GreatestCompression || sizeSoFar > LargestPack)
            throw new InvalidDataException($"{name} is too large.");
    }
}
