using System.Text;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>One file of a pack, for whoever makes an asset of it.</summary>
public sealed class AssetFile
{
    readonly Pack _pack;
    FileTexture? _texture;
    FontFace? _face;

    internal AssetFile(Pack pack, string path)
    {
        _pack = pack;
        Path = path;
    }

    /// <summary>The path with its extension, spelt as in the pack.</summary>
    public string Path { get; }

    /// <summary>The file's name without folder and extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    internal FileTexture Texture => LazyInitializer.EnsureInitialized(ref _texture, () => new FileTexture(this));
    internal FontFace Face => LazyInitializer.EnsureInitialized(ref _face, () => new FontFace(this));

    /// <summary>It was told, and is as good as missing.</summary>
    internal bool IsDamaged { get; set; }

    public byte[] Bytes => _pack.Read(Path);

    /// <summary>The same for what is read only when it is used: null, with a line in the log, when the file is damaged.</summary>
    internal byte[]? WholeBytes => ReadWhole(() => Bytes);

    /// <summary>The same for large files.</summary>
    internal SKData? WholeData => ReadWhole(() => _pack.Archive.ReadLarge(Path));

    /// <summary>The same for large files that are kept for good.</summary>
    internal SKData? MappedData => ReadWhole(() => _pack.Archive.Map(Path));

    T? ReadWhole<T>(Func<T> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Log.Error($"{Path} cannot be used: {error.Message}");
            return null;
        }
    }

    /// <summary>The first bytes, unchecked; none where the file is damaged.</summary>
    internal byte[] Head(int length)
    {
        try
        {
            return _pack.Archive.ReadHead(Path, length);
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return [];
        }
    }

    public string Text => Decode(Bytes);

    internal static string Decode(byte[] bytes) => Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');

    /// <summary>Another file by its name in the same folder or, with a leading "/", by its whole path in any open pack.</summary>
    internal AssetFile? Beside(string name)
    {
        var path = name.StartsWith('/') ? name[1..] : Path[..(Path.LastIndexOf('/') + 1)] + name;
        return _pack.File(path) ?? Assets.File(path);
    }
}
