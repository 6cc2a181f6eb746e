using System.Globalization;

namespace Tamberlow.Engine;

/// <summary>
/// What the game shows, plays and says, by path: with or without extension, in any letter case, "\" as "/". The asked
/// type decides between namesakes. What does not exist is null and no error.
/// </summary>
public static class Assets
{
    /// <summary>Never changed but replaced, for any thread may read.</summary>
    static Pack[] _packs = [];

    /// <summary>Other packs have taken the place of open ones; whoever keeps assets for all time asks for them anew.</summary>
    public static event Action? Replaced;

    /// <summary>Opens all packs of a folder. False when it holds none.</summary>
    public static bool Open(string folder)
    {
        if (!Directory.Exists(folder))
            return false;
        foreach (var file in Directory.GetFiles(folder, "*.zip").Order(StringComparer.Ordinal))
            if (Pack.Open(file) is { } pack)
                Add(pack);
        return _packs.Length > 0;
    }

    public static void Add(Pack pack) => _packs = [.. _packs, pack];

    /// <summary>Puts packs in the place of open ones. What was loaded from those can still be used.</summary>
    public static void Replace(IReadOnlyCollection<Pack> old, IEnumerable<Pack> packs)
    {
        _packs = [.. _packs.Except(old), .. packs];
        Font.Reset();
        TemplateLibrary.Main.Clear();
        Replaced?.Invoke();
    }

    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    public static object? Load(Type type, string path)
    {
        foreach (var pack in _packs)
            if (pack.Load(type, path) is { } found)
                return found;
        return type == typeof(Picture) ? InAtlas(path.Replace('\\', '/')) : null;
    }

    /// <summary>A picture by its atlas's path and its own name, such as "atlas/City/forum".</summary>
    static Picture? InAtlas(string path) =>
        path.LastIndexOf('/') is var end and > 0 ? Load<Atlas>(path[..end])?.Find(Path.GetFileNameWithoutExtension(path[end..])) : null;

    /// <summary>Reads the file beside the game; a task can wait for it.</summary>
    public static Loading<T> LoadLater<T>(string path) where T : class =>
        Array.Find(_packs, pack => pack.Has<T>(path))?.LoadLater<T>(path) ?? Loading<T>.Nothing;

    public static bool Has<T>(string path) where T : class => Array.Exists(_packs, pack => pack.Has<T>(path));

    /// <summary>Begins to decode a picture, or the pages of an atlas, so that it is there when it is first drawn. False when there is none.</summary>
    /// <param name="path">The asset.</param>
    /// <param name="scale">How large it will be seen, 1 being its own size.</param>
    public static bool Prepare(string path, float scale = 1)
    {
        FileTexture[] textures = Load<Atlas>(path) is { } atlas ? atlas.Pages : Load<Picture>(path) is { } picture ? [picture.Texture] : [];
        if (GameWindow.IsOpen)
            foreach (var texture in textures)
                texture.Prepare(scale * Screen.Width / Screen.DesignWidth);
        return textures.Length > 0;
    }

    /// <summary>Does so for a list: on each line a path and, where it is not 1, the scale. Tells the lines for which there is no picture.</summary>
    public static IEnumerable<(int Line, string Path)> PrepareAll(string list)
    {
        foreach (var (line, text) in list.Split('\n', StringSplitOptions.TrimEntries).Index())
            if (text.Split(' ') is [{ Length: > 0 } path, .. var scale]
                && !Prepare(path, scale is [var number] ? float.Parse(number, CultureInfo.InvariantCulture) : 1))
                yield return (line + 1, path);
    }

    /// <summary>Frees the memory behind an asset; it comes back by itself when the asset is used again.</summary>
    public static void Unload(object? asset)
    {
        foreach (var pack in _packs)
            pack.Forget(asset);
        (asset as IUnloadable)?.Unload();
    }

    /// <summary>Closes all packs together with everything loaded from them.</summary>
    public static void CloseAll()
    {
        foreach (var pack in _packs)
            pack.Close(unloadAssets: true);
        _packs = [];
        Font.Reset();
    }

    internal static AssetFile? File(string path)
    {
        foreach (var pack in _packs)
            if (pack.File(path) is { } found)
                return found;
        return null;
    }
}

interface IUnloadable
{
    void Unload();
}
