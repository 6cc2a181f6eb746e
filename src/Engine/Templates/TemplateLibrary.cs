using System.Xml;
using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>A value as a template writes it, for whoever wants to check that what it names exists.</summary>
public sealed record TemplateValue(string File, int Line, Type Owner, string Field, string Text);

/// <summary>
/// Reads templates, each once. <paramref name="readText"/> gives the text of a template by its path below the folder of
/// all templates, without extension; <paramref name="findAsset"/> any other asset that a field names.
/// </summary>
public sealed class TemplateLibrary(Func<string, string?> readText, Func<Type, string, object?>? findAsset = null)
{
    const string Folder = "Prefabs/", Extension = ".prefab", StylesPath = "Styles";

    readonly Dictionary<string, Template?> _templates = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, XElement?> _files = new(StringComparer.OrdinalIgnoreCase);
    readonly Queue<Action> _later = [];
    TemplateStyles? _styles;
    int _reading;

    /// <summary>The running game's templates.</summary>
    public static TemplateLibrary Main { get; set; } = new(ReadFromPacks, Assets.Load);

    /// <summary>Told of every fault. What is wrong is left out, the rest of the template works.</summary>
    public event Action<TemplateProblem>? ProblemFound;

    public event Action<TemplateValue>? ValueRead;

    internal TemplateStyles Styles => _styles ??= new TemplateStyles(this, ReadFile(StylesPath));

    /// <summary>Whether there is a template; it is not read yet.</summary>
    public bool Has(string path) => _templates.GetValueOrDefault(KeyOf(path)) is not null || ReadFile(KeyOf(path)) is not null;

    /// <summary>A template by the path that the game uses, with or without "Prefabs/" and extension; null without one.</summary>
    public Template? Find(string path)
    {
        var key = KeyOf(path);
        if (_templates.TryGetValue(key, out var known))
            return known;
        _reading++;
        var root = Expand(key, [], depth: 0);
        _reading--;
        var template = _templates[key] = root is null ? null : new Template(key, root);
        ReadWhatWaited();
        return template;
    }

    static string? ReadFromPacks(string path) =>
        Assets.File($"{Folder}{path}{Extension}")?.WholeBytes is { } bytes ? AssetFile.Decode(bytes) : null;

    void ReadWhatWaited()
    {
        while (_reading == 0 && _later.TryDequeue(out var read))
            read();
    }

    /// <summary>Does something when no template is half read.</summary>
    internal void ReadLater(Action read) => _later.Enqueue(read);

    /// <summary>Reads a configuration object: an XML text whose root holds the fields of <typeparamref name="T"/>.</summary>
    public T? ReadObject<T>(string file, string text) where T : class => (T?)ReadObject(typeof(T), file, text);

    public object? ReadObject(Type type, string file, string text)
    {
        if (Parse(file, text) is not { } root)
            return null;
        var read = new TemplateReader(this, file).ReadObject(type, root);
        ReadWhatWaited();
        return read;
    }

    /// <summary>Forgets what was read, as after a change of the files.</summary>
    public void Clear()
    {
        _templates.Clear();
        _files.Clear();
        _styles = null;
    }

    internal object? FindAsset(Type type, string path) => findAsset?.Invoke(type, path);

    /// <summary>Builds a template's tree anew, with the values that an including one gives to its parameters.</summary>
    internal TemplateNode? Expand(string path, Dictionary<string, string> arguments, int depth)
    {
        var key = KeyOf(path);
        return ReadFile(key) is { } root ? new TemplateReader(this, key, depth).Read(root, arguments) : null;
    }

    /// <summary>The parameters that a template declares, with their defaults.</summary>
    internal XElement? ParametersOf(string path) => ReadFile(KeyOf(path))?.Element(TemplateReader.Parameters);

    internal void Report(TemplateProblem problem)
    {
        if (ProblemFound is null)
            Log.Error(problem.ToString());
        ProblemFound?.Invoke(problem);
    }

    internal void Report(TemplateValue value) => ValueRead?.Invoke(value);

    static string KeyOf(string path)
    {
        path = path.Replace('\\', '/');
        if (path.StartsWith(Folder, StringComparison.OrdinalIgnoreCase))
            path = path[Folder.Length..];
        var dot = path.LastIndexOf('.');
        return dot > path.LastIndexOf('/') ? path[..dot] : path;
    }

    XElement? ReadFile(string key)
    {
        if (_files.TryGetValue(key, out var known))
            return known;
        return _files[key] = readText(key) is { } text ? Parse(key, text) : null;
    }

    XElement? Parse(string key, string text)
    {
        try
        {
            return XDocument.Parse(text, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException error)
        {
            Report(new TemplateProblem(key, error.LineNumber, error.Message));
            return null;
        }
    }
}
