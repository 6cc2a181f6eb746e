using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Pictures by name on shared textures.</summary>
public sealed class Atlas : IUnloadable
{
    readonly Dictionary<string, Picture> _pictures;

    internal Atlas(string name, IEnumerable<Picture> pictures)
    {
        Name = name;
        _pictures = pictures.ToDictionary(picture => picture.Name, StringComparer.Ordinal);
    }

    public string Name { get; }

    /// <summary>Answers in this atlas's place once it is set; all sprites that use this atlas then draw from it.</summary>
    public Atlas? Replacement
    {
        get;
        set
        {
            for (var atlas = value; atlas is not null; atlas = atlas.Replacement)
                if (atlas == this)
                    throw new InvalidOperationException($"{Name} cannot replace itself.");
            field = value;
            Version++;
        }
    }

    /// <summary>Grows when sprites have to look their pictures up anew.</summary>
    internal static int Version { get; private set; }

    public IReadOnlyCollection<string> Names => Replacement?.Names ?? _pictures.Keys;

    public Picture? Find(string sprite) => Replacement is null ? _pictures.GetValueOrDefault(sprite) : Replacement.Find(sprite);

    public bool Has(string sprite) => Find(sprite) is not null;

    /// <summary>The sprite's size in design units, (0, 0) when the atlas lacks it.</summary>
    public Vector2 SizeOf(string sprite) => Find(sprite)?.Size ?? default;

    /// <summary>The textures that its pictures share. A picture with a file of its own is asked for by its own name.</summary>
    internal FileTexture[] Pages =>
        Replacement?.Pages ?? [.. _pictures.Values.GroupBy(picture => picture.Texture).Where(page => page.Count() > 1).Select(page => page.Key)];

    void IUnloadable.Unload()
    {
        foreach (var picture in _pictures.Values)
            picture.Texture.Unload();
    }
}
