using HarfBuzzSharp;

namespace Tamberlow.Engine;

/// <summary>A voice of the game's texts: the faces that its letters come from; the first one that has a letter gives it.</summary>
public sealed class Font
{
    public const string NormalPath = "Fonts/Text", BoldPath = "Fonts/Strong";

    static Font? _normal, _bold;
    readonly FontFace[] _faces;
    readonly Feature[] _features;

    Font(string name, FontFace[] faces, Feature[] features)
    {
        Name = name;
        _faces = faces;
        _features = features;
    }

    /// <summary>The fonts of labels that name none.</summary>
    public static Font? Normal => _normal ??= Assets.Load<Font>(NormalPath);

    public static Font? Bold => _bold ??= Assets.Load<Font>(BoldPath);

    public string Name { get; }

    /// <summary>Draws in this font's place once it is set; every label that uses this font changes with it.</summary>
    public Font? Replacement
    {
        get;
        set
        {
            for (var font = value; font is not null; font = font.Replacement)
                if (font == this)
                    throw new InvalidOperationException($"{Name} cannot replace itself.");
            if (value != field)
                Array.ForEach(field?._faces ?? _faces, face => face.Close());
            field = value;
            Version++;
        }
    }

    /// <summary>Grows when texts have to be laid out anew.</summary>
    internal static int Version { get; private set; }

    internal Feature[] Features => Replacement?.Features ?? _features;

    /// <summary>The face that sets the height of the lines.</summary>
    internal FontFace? MainFace => Replacement?.MainFace ?? _faces.FirstOrDefault();

    /// <summary>The face for a character: the replacement's, else this font's own, else the last: Latin ones draw nothing for "unknown".</summary>
    internal FontFace? FaceFor(int character) => Find(character) ?? _faces.LastOrDefault();

    FontFace? Find(int character) => Replacement?.Find(character) ?? Array.Find(_faces, face => face.Has(character));

    internal static void MarkChanged() => Version++;

    /// <summary>Forgets the fonts of packs that were closed.</summary>
    internal static void Reset()
    {
        _normal = null;
        _bold = null;
        Version++;
    }

    internal static Font? Read(AssetFile file)
    {
        var content = Json.Read<Content>(file.Text) ?? new();
        var faces = content.Faces.Select(face => file.Beside("/" + face)).OfType<AssetFile>().Select(file => file.Face).ToArray();
        if (faces.Length < content.Faces.Length)
            Log.Error($"The font {file.Path} lacks {content.Faces.Length - faces.Length} of its faces; some texts cannot be shown.");
        return new Font(file.Name, faces, Array.ConvertAll(content.Features, Feature.Parse));
    }

    sealed record Content
    {
        public string[] Faces { get; init; } = [];
        public string[] Features { get; init; } = [];
    }
}
