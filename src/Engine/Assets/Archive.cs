using System.IO.Compression;
using System.IO.Hashing;
using System.IO.MemoryMappedFiles;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>The zip file of a pack, for any thread. Nothing in it is trusted: names, sizes and check values are tested.</summary>
sealed class Archive(string name, Func<Stream> open)
{
    const long LargestFile = 512L << 20, LargestArchive = 4L << 30;

    /// <summary>No honest file shrinks further than this.</summary>
    const long GreatestCompression = 1100;

    /// <summary>What is needed for good stays on the disk beyond this size.</summary>
    const long LargestInMemory = 1L << 20;

    readonly Lock _lock = new();
    DateTime _written;
    Stream? _source;
    ZipArchive? _zip;
    bool _isDamaged;

    /// <summary>Something in it is not what it was; told on the main thread, once.</summary>
    public event Action? Damaged;

    /// <summary>Somebody has written another file in its place since it was opened.</summary>
    public bool IsReplaced => File.GetLastWriteTimeUtc(name) != _written;

    ZipArchive Zip => _zip ??= Open();

    ZipArchive Open()
    {
        _source = open();
        return new ZipArchive(_source, ZipArchiveMode.Read);
    }

    /// <summary>Opens it, and lists all files in it.</summary>
    public List<string> FindPaths()
    {
        _written = File.GetLastWriteTimeUtc(name);
        List<string> paths = [];
        var size = 0L;
        foreach (var entry in Zip.Entries.Where(entry => !entry.FullName.EndsWith('/')))
        {
            size += entry.Length;
            Check(entry, size);
            paths.Add(entry.FullName);
        }
        return paths;
    }

    static void Check(ZipArchiveEntry entry, long sizeSoFar)
    {
        var name = entry.FullName;
        if (name.Length == 0 || name.StartsWith('/') || name.Contains('\\') || name.Contains(':') || name.Split('/').Any(part => part is "" or "." or ".."))
            throw new InvalidDataException($"\"{name}\" is no path for an asset.");
        if (entry.Length > LargestFile || entry.Length > (entry.CompressedLength + 1) * GreatestCompression || sizeSoFar > LargestArchive)
            throw new InvalidDataException($"{name} is too large.");
    }

    /// <summary>Lets go of the file; whoever reads later opens it again.</summary>
    public void Close()
    {
        lock (_lock)
        {
            _zip?.Dispose();
            _zip = null;
            _source?.Dispose(); // it may have been no archive
        }
    }

    /// <summary>Puts it in another place, and reads there what is still asked for.</summary>
    public void Move(string file)
    {
        lock (_lock)
        {
            Close();
            File.Move(name, file, overwrite: true);
            name = file;
            open = () => File.OpenRead(file);
        }
    }

    /// <summary>A whole file.</summary>
    public byte[] Read(string path)
    {
        lock (_lock)
            return Watch(() =>
            {
                var bytes = new byte[Entry(path).Length];
                Unpack(path, bytes);
                return bytes;
            });
    }

    /// <summary>The same for large files, outside the memory that the runtime tidies: there they would lie about for long.</summary>
    public unsafe SKData ReadLarge(string path)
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
    public SKData Map(string path)
    {
        lock (_lock)
            return Watch(() =>
            {
                var entry = Entry(path);
                var isStored = entry.CompressedLength == entry.Length;
                return isStored && entry.Length > LargestInMemory && _source is FileStream file ? Map(file, FindStart(entry), (int)entry.Length) : null;
            }) ?? ReadLarge(path);
    }

    static unsafe SKData Map(FileStream file, long start, int length)
    {
        using var map = MemoryMappedFile.CreateFromFile(file, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        var view = map.CreateViewAccessor(start, length, MemoryMappedFileAccess.Read);
        byte* place = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref place);
        return SKData.Create((nint)place + (nint)view.PointerOffset, length, (_, _) =>
        {
            view.SafeMemoryMappedViewHandle.ReleasePointer();
            view.Dispose();
        });
    }

    /// <summary>The first bytes of a file, unchecked.</summary>
    public byte[] ReadHead(string path, int length)
    {
        lock (_lock)
        {
            using var stream = Entry(path).Open();
            var head = new byte[length];
            return head[..stream.ReadAtLeast(head, length, throwOnEndOfStream: false)];
        }
    }

    /// <summary>Tells the game of the first damage. Where another file has taken the place of this one, it is opened and read instead.</summary>
    T Watch<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
        {
            if (!_isDamaged)
                MainThread.Post(() => Damaged?.Invoke());
            _isDamaged = true;
            if (!IsReplaced)
                throw;
            Close();
            return read();
        }
    }

    ZipArchiveEntry Entry(string path) => Zip.GetEntry(path) ?? throw new InvalidDataException($"{name} lost {path}.");

    void Unpack(string path, Span<byte> bytes)
    {
        using var stream = Entry(path).Open();
        stream.ReadExactly(bytes);
        if (stream.ReadByte() >= 0 || Crc32.HashToUInt32(bytes) != Entry(path).Crc32)
            throw Damage(path);
    }

    /// <summary>Where a stored file lies in the archive. It is read once to see that it is whole.</summary>
    long FindStart(ZipArchiveEntry entry)
    {
        var check = new Crc32();
        using var stream = entry.Open();
        check.Append(stream);
        return check.GetCurrentHashAsUInt32() == entry.Crc32 ? _source!.Position - entry.Length : throw Damage(entry.FullName);
    }

    InvalidDataException Damage(string path) => new($"{path} in {name} is damaged.");
}
