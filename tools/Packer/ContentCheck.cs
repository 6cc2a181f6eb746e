/*
 * Checks the written content against the finished packs and gathers each fault as a line of text
 * with its place. CollectNames first fills the sets of sprites, sounds and texts from the packs;
 * the Read methods then go through templates, animations, the preload list, tables and source code
 * and look names up in those sets. While templates and configuration are read, the library calls
 * back into CheckValue, and CheckKeys goes over the same XML for keys of texts. Everything ends in
 * one list, from which Run removes duplicates.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Tamberlow.Data;
using Tamberlow.Engine;

namespace Tamberlow.Packer;

/// <summary>Reads templates, configuration and tables as the game does, and tells every name in them that leads nowhere, with file and line.</summary>
public sealed partial class ContentCheck
{
    /// <summary>
    /// Relative to the content folder, so it leads to a sibling of it. Files combines it with that
    /// folder, and FileOf recognises the names that result by their beginning, docs.
    /// </summary>
    const string ModelScreens = "../docs/screens";

    readonly string content;

    readonly List<string> faults = [];
    /// <summary>
    /// ReadTemplates fills the last of these and ReadCode reads it, so the two must run in this
    /// order; the other three are complete after CollectNames.
    /// </summary>
    readonly HashSet<string> sprites = [], sounds = [], texts = [], templates = [];

    ContentCheck(string content) => this.content = content;

    /// <param name="content">the folder of what people write</param>
    /// <param name="packs">the packs made of it</param>
    public static IReadOnlyList<string> Run(string content, string packs)
    {
        var check = new ContentCheck(content);
        // The packs are opened for the whole process, not for this object, so they must be closed
        // even if a check throws.
        Assets.Open(packs);
        try
        {
            check.CollectNames(packs);
            check.ReadTemplates();
            check.ReadAnimations();
            check.ReadPreload();
            check.ReadTables();
            check.ReadCode();
            check.faults.AddRange(TextCheck.Run(Path.Combine(content, "Texts")));
        }
        finally
        {
            Assets.CloseAll();
        }
        // The same fault can be met more than once, for instance when a template is read again for
        // another one; only its first mention stays.
        return [.. check.faults.Distinct()];
    }

    void CollectNames(string packs)
    {
        // Names of sprites come from inside the atlases, while a sound is known by its file name
        // without folder or extension.
        foreach (var path in Directory.GetFiles(packs, "*.zip").Select(Pack.Open).OfType<Pack>().SelectMany(pack => pack.Names))
            if (path.EndsWith(".atlas", StringComparison.Ordinal))
                sprites.UnionWith(Assets.Load<Atlas>(path)!.Names);
            else if (path.EndsWith(".qoa", StringComparison.Ordinal))
                sounds.Add(Path.GetFileNameWithoutExtension(path));
        // English is the measure: a key that only other languages have counts as missing. The key
        // is what stands before the first bar of a line.
        var english = Assets.Load<TextAsset>("Data/assetbundle/lang/lang_en.txt")!.Text;
        texts.UnionWith(english.Split('\n').Select(line => line.Split('|')[0]));
    }

    void ReadTemplates()
    {
        // A missing template gives null instead of an exception. Both handlers must be attached
        // before the first Find, or what is met while reading goes unreported.
        var library = new TemplateLibrary(path => File.Exists(FileOf(path)) ? File.ReadAllText(FileOf(path)) : null, Assets.Load);
        library.ProblemFound += problem => Report(NameOf(problem.File), problem.Line, problem.Message);
        library.ValueRead += CheckValue;
        TemplateLibrary.Main = library;
        foreach (var file in Files("Prefabs").Where(file => Path.GetFileName(file) != "Styles.xml"))
        {
            // The library wants names relative to Prefabs and without extension:
            // Prefabs/Shop/Item.xml is Shop/Item. The set of templates below holds just Item, as
            // code may name a template where a text could stand.
            var template = library.Find(Path.ChangeExtension(Path.GetRelativePath(Path.Combine(content, "Prefabs"), file), null));
            foreach (var problem in template?.FindUnfilled() ?? [])
                Report(file, problem.Line, problem.Message);
            templates.Add(Path.GetFileNameWithoutExtension(file));
            CheckKeys(file);
        }
        // These are only read for the faults that the library raises. Their names start from the
        // parent of the content folder, such as docs/screens/Shop.
        foreach (var file in Files(ModelScreens))
            library.Find(Path.ChangeExtension(Path.GetRelativePath(Path.Combine(content, ".."), file), null));
        foreach (var file in Files("Config"))
        {
            CheckKeys(file);
            // The root element names the class, compared without namespace, in the assembly that
            // holds UserDataManager.
            if (typeof(UserDataManager).Assembly.GetTypes().FirstOrDefault(type => type.Name == XDocument.Load(file).Root!.Name.LocalName) is { } type)
                library.ReadObject(type, file, File.ReadAllText(file));
            else
                Report(file, 1, "no configuration class is called like its root");
        }
    }

    void ReadAnimations()
    {
        foreach (var file in Files("Animations", "*.anim"))
        {
            var reader = new AnimationReader(file, Assets.Load<Clip>, problem => Report(file, problem.Line, problem.Message));
            var text = File.ReadAllText(file);
            // The text is tried as an animator first and as a clip only if that gives null; it is
            // a fault of its own when neither reading succeeds.
            if (reader.ReadPlan(text) is null && reader.ReadClip(text) is null)
                Report(file, 1, "this is neither an animator nor a clip");
        }
    }

    void ReadPreload()
    {
        var file = Path.Combine(content, "preload.txt");
        // The list is optional: without the file there is nothing to report.
        foreach (var (line, path) in File.Exists(file) ? Assets.PrepareAll(File.ReadAllText(file)) : [])
            Report(file, line, $"there is no picture {path}");
    }

    void ReadTables()
    {
        var (broken, names) = TableCheck.Run(TableSource.Packs);
        // The tables are read from the packs, so those made by curves are checked too. Faults in
        // their form come back as finished sentences, names as cells that are still to be looked
        // up here.
        faults.AddRange(broken.Select(fault => $"content/Data: error: {fault}"));
        foreach (var cell in names)
            if (cell.Kind == typeof(SpriteAttribute) && !sprites.Contains(cell.Name))
                faults.Add($"{cell.File}({cell.Line}): error: {cell.Column}: there is no sprite {cell.Name}");
            else if (cell.Kind == typeof(TextAttribute) && !texts.Contains(cell.Name))
                faults.Add($"{cell.File}({cell.Line}): error: {cell.Column}: there is no text {cell.Name}");
    }

    /// <summary>Whole names between quotation marks; those that code puts together are its own affair.</summary>
    void ReadCode()
    {
        var folders = new[] { "Game", "Rules", "Server" }.Select(part => Path.Combine(content, "..", "src", part)).Where(Directory.Exists);
        foreach (var file in folders.SelectMany(folder => Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories)))
            foreach (var (line, text) in File.ReadLines(file).Index())
                foreach (Match name in Literal().Matches(text))
                    if (name.Groups["sprite"] is { Success: true } sprite && !sprites.Contains(sprite.Value))
                        Report(file, line + 1, $"there is no sprite {sprite.Value}");
                    else if (name.Groups["text"] is { Success: true } key && !texts.Contains(key.Value) && !templates.Contains(key.Value))
                        Report(file, line + 1, $"there is no text {key.Value}");
    }

    /// <summary>To the reader these are texts like any other.</summary>
    void CheckValue(TemplateValue value)
    {
        var name = value.Text;
        if (name.Length == 0)
            return;
        // Fields are recognised by how their name ends, so a new field for a sprite is checked
        // only if it follows one of these patterns.
        if (value.Field.EndsWith("sprite", StringComparison.OrdinalIgnoreCase)
            || value.Field.EndsWith("SpriteName", StringComparison.OrdinalIgnoreCase) || value.Field == "IconSprite_Name")
        {
            // Values that start with @ are not looked up. For a field such as icon.sprite the type
            // of the member icon decides, and only a string is taken for a name.
            if (!name.StartsWith('@') && Member.Of(value.Owner)[value.Field.Split('.')[0]].Type == typeof(string) && !sprites.Contains(name))
                Report(NameOf(value.File), value.Line, $"there is no sprite {name}");
        }
        else if (value.Field == "soundName" && name != "none" && !sounds.Contains(name))
            Report(NameOf(value.File), value.Line, $"there is no sound {name}");
    }

    /// <summary>Keys of texts stand in any attribute, also as names of labels.</summary>
    void CheckKeys(string file)
    {
        try
        {
            // Without SetLineInfo each line number would be 0. A value that is neither text nor
            // sprite is a fault, except in a Name attribute, where it must also begin with UI_,
            // since elements may be called anything.
            foreach (var attribute in XDocument.Load(file, LoadOptions.SetLineInfo).Descendants()
                .Attributes().Where(attribute => Key().IsMatch(attribute.Value)))
                if (texts.Contains(attribute.Value))
                {
                    if (attribute is { Name.LocalName: "Text", Parent.Name.LocalName: "Label" } && attribute.Parent.Attribute("Name")?.Value != attribute.Value)
                        Report(file, ((IXmlLineInfo)attribute).LineNumber, $"a label shows the text that its Name tells, not {attribute.Value}");
                }
                else if (!sprites.Contains(attribute.Value) && (attribute.Name != "Name" || attribute.Value.StartsWith("UI_", StringComparison.Ordinal)))
                    Report(file, ((IXmlLineInfo)attribute).LineNumber, $"there is no text {attribute.Value}");
        }
        catch (XmlException)
        {
            // The template's reader has reported it.
        }
    }

    /// <summary>
    /// Two or more capitals or digits, starting with a letter, then parts after underscores:
    /// UI_SHOP_Title fits, Shop_Title does not.
    /// </summary>
    [GeneratedRegex("^[A-Z][A-Z0-9]+(_[A-Za-z0-9]+)+$")]
    private static partial Regex Key();

    /// <summary>
    /// Takes "icon_gold" but not a literal after a dollar sign, one followed by a plus, or one that
    /// ends in an underscore, because those are pieces of longer names. A new prefix for sprites or
    /// texts has to be added here to be checked.
    /// </summary>
    [GeneratedRegex("""(?<!\$)"((?<sprite>(icon|Button|[Pp]anel|Label|[Ff]rame|[Gg]auge|emblem|Banner|building|mask|Shop_button)_\w*[A-Za-z0-9])|(?<text>(UI|MSG|ERROR|ERR)_\w*[A-Za-z0-9]))"(?! \+)""")]
    private static partial Regex Literal();

    string FileOf(string template) => Path.Combine(content, template.StartsWith("docs", StringComparison.Ordinal) ? ".." : "Prefabs", template + ".xml");

    /// <summary>
    /// The library reports either the path of a file, as given to ReadObject, or the name of a
    /// template, which has to be turned into a path first.
    /// </summary>
    string NameOf(string source) => File.Exists(source) ? source : FileOf(source);

    string[] Files(string folder, string pattern = "*.xml") =>
        Directory.Exists(Path.Combine(content, folder)) ? Directory.GetFiles(Path.Combine(content, folder), pattern, SearchOption.AllDirectories) : [];

    /// <summary>
    /// This form, file(line): error: message, is one that MSBuild recognises in the output of a
    /// tool.
    /// </summary>
    void Report(string file, int line, string message) => faults.Add($"{Place(file, line)}: error: {message}");

    string Place(string file, int line) => $"{Path.GetRelativePath(Path.Combine(content, ".."), file)}({line})";
}
