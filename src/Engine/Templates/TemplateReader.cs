using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>Turns one template file into a tree of nodes, with all it includes.</summary>
sealed class TemplateReader(TemplateLibrary library, string file, Dictionary<string, string> arguments, int depth)
{
    public const string Parameters = "Parameters";

    const int DeepestInclude = 20;

    /// <summary>Attributes that steer the reading and are no fields.</summary>
    static readonly HashSet<string> Steering = ["Style", "If", "Repeat", "Component", "Template", "Path"];

    readonly Dictionary<string, string> _values = [];
    readonly List<(PartReference Reference, Type Type, string Path, TemplateNode From, XObject Source)> _references = [];

    public TemplateNode? Read(XElement root)
    {
        foreach (var parameter in root.Element(Parameters)?.Attributes() ?? [])
            _values[parameter.Name.LocalName] = arguments.GetValueOrDefault(parameter.Name.LocalName) ?? Fill(parameter);
        var node = ReadElement(root);
        if (node is null)
            return null;
        foreach (var (reference, type, path, from, source) in _references)
            Resolve(reference, type, path, from, source);
        return node;
    }

    public object? ReadObject(Type type, XElement root) => ReadRecord(new TemplateNode(), type, root).In([]);

    TemplateNode? ReadElement(XElement element)
    {
        var node = element.Name.LocalName == "Include" ? Include(element) : CreateNode(element);
        if (node is null)
            return null;
        Complete(node, element);
        return node;
    }

    /// <summary>Applies an element's attributes and children to a node that may have some already.</summary>
    void Complete(TemplateNode node, XElement element)
    {
        foreach (var (name, text, source) in AttributesOf(element))
            if (!IsArgument(element, name))
                SetAttribute(node, name, text, source);
        foreach (var child in element.Elements())
            ReadChild(node, child);
    }

    TemplateNode CreateNode(XElement element)
    {
        var kind = element.Name.LocalName;
        var node = new TemplateNode { Name = kind };
        if (kind != "Object")
            AddComponent(node, kind, element);
        foreach (var name in Split(Text(element, "Component")))
            AddComponent(node, name, element);
        return node;
    }

    TemplateComponent? AddComponent(TemplateNode node, string name, XElement source)
    {
        if (ComponentTypes.Find(name) is not { } type)
        {
            Report(source, $"there is no component named {name}");
            return null;
        }
        var component = new TemplateComponent(type);
        node.Components.Add(component);
        return component;
    }

    TemplateNode? Include(XElement element)
    {
        var path = Text(element, "Template");
        if (depth >= DeepestInclude)
        {
            Report(element, $"{path} includes itself");
            return null;
        }
        var given = new Dictionary<string, string>();
        foreach (var (name, text, _) in AttributesOf(element))
            if (IsArgument(element, name))
                given[name] = text;
        var node = library.Expand(path, given, depth + 1);
        if (node is null)
            Report(element, $"there is no template {path}");
        else
            node.Name = path[(path.LastIndexOf('/') + 1)..];
        return node;
    }

    /// <summary>Whether an attribute of an include belongs to the parameters of the included template.</summary>
    bool IsArgument(XElement element, string name) =>
        element.Name.LocalName == "Include" && library.ParametersOf(Text(element, "Template"))?.Attribute(name) is not null;

    void ReadChild(TemplateNode node, XElement element)
    {
        switch (element.Name.LocalName)
        {
            case Parameters:
                break;
            case "Add":
                if (AddComponent(node, Text(element, "Component"), element) is { } added)
                    CompleteComponent(node, added, element);
                break;
            case "Field":
                if (OwnerOf(node, Text(element, "Name"), element) is { } owner)
                    SetField(node, owner.Type, owner.Fields, element);
                break;
            case "Part":
                if (node.Find(Text(element, "Path")) is { } part)
                    Complete(part, element);
                else
                    Report(element, $"there is no part {Text(element, "Path")}");
                break;
            default:
                ReadObjects(node, element);
                break;
        }
    }

    /// <summary>Reads a child as often as it asks for; "i" counts from 0.</summary>
    void ReadObjects(TemplateNode parent, XElement element)
    {
        var outer = _values.GetValueOrDefault("i");
        var count = element.Attribute("Repeat") is null ? 1 : (int)Number(Text(element, "Repeat"), element);
        for (var i = 0; i < count; i++)
        {
            if (element.Attribute("Repeat") is not null)
                _values["i"] = $"{i}";
            if (element.Attribute("If") is null || Text(element, "If") is not ("" or "0" or "false"))
                if (ReadElement(element) is { } child)
                    parent.Add(child);
        }
        if (outer is not null)
            _values["i"] = outer;
    }

    void CompleteComponent(TemplateNode node, TemplateComponent component, XElement element)
    {
        foreach (var (name, text, source) in AttributesOf(element))
            if (name != "Component")
                SetMember(node, component.Type, component.Fields, name, text, source);
        foreach (var field in element.Elements("Field"))
            SetField(node, component.Type, component.Fields, field);
    }

    void SetAttribute(TemplateNode node, string name, string text, XObject source)
    {
        switch (name)
        {
            case "Name":
                node.Name = text;
                break;
            case "At":
                node.Position = FieldText.ToVector(text, 0) ?? Wrong(text, source, node.Position);
                break;
            case "Turn":
                node.Angles = text.Trim().Contains(' ') ? FieldText.ToVector(text, 0) ?? Wrong(text, source, node.Angles) : new Vector3(0, 0, Number(text, source));
                break;
            case "Active":
                node.IsActive = text is not ("false" or "0" or "");
                break;
            case "Scale":
            case "Size" when !HasSize(node.Components.FirstOrDefault()):
                node.Scale = ToScale(text) ?? Wrong(text, source, node.Scale);
                break;
            default:
                if (OwnerOf(node, name, source) is { } owner)
                    SetMember(node, owner.Type, owner.Fields, name, text, source);
                break;
        }
    }

    static bool HasSize(TemplateComponent? main) => main is not null && Member.Of(main.Type).ContainsKey("Size");

    /// <summary>One number is a size in both directions.</summary>
    static Vector3? ToScale(string text) =>
        text.Trim().Contains(' ') ? FieldText.ToVector(text, 1) : FieldText.ToVector($"{text} {text}", 1);

    /// <summary>The first component of an object that has such a field.</summary>
    TemplateComponent? OwnerOf(TemplateNode node, string field, XObject source)
    {
        var name = field.Split('.')[0];
        var owner = node.Components.Find(component => Member.Of(component.Type).ContainsKey(name));
        if (owner is null)
            Report(source, $"{node.Name} has no field {name}" + (node.Components.Count == 0 ? ", it has no component" : $" in {string.Join(", ", node.Components.Select(component => component.Type.Name))}"));
        return owner;
    }

    void SetMember(TemplateNode node, Type owner, Dictionary<Member, FieldValue> fields, string name, string text, XObject source)
    {
        var dot = name.IndexOf('.');
        if (!Member.Of(owner).TryGetValue(dot < 0 ? name : name[..dot], out var member))
        {
            Report(source, $"{owner.Name} has no field {name}");
            return;
        }
        if (dot >= 0)
        {
            SetMember(node, member.Type, RecordOf(fields, member).Fields, name[(dot + 1)..], text, source);
            return;
        }
        library.Report(new TemplateValue(file, LineOf(source), owner, name, text));
        if (Convert(node, member.Type, text, source) is { } value)
            fields[member] = value;
    }

    static RecordValue RecordOf(Dictionary<Member, FieldValue> fields, Member member)
    {
        if (fields.GetValueOrDefault(member) is not RecordValue record)
            fields[member] = record = new RecordValue(member.Type);
        return record;
    }

    /// <summary>A field written as an element: a list of items, or a record with attributes.</summary>
    void SetField(TemplateNode node, Type owner, Dictionary<Member, FieldValue> fields, XElement element)
    {
        if (!Member.Of(owner).TryGetValue(Text(element, "Name"), out var member))
        {
            Report(element, $"{owner.Name} has no field {Text(element, "Name")}");
            return;
        }
        fields[member] = FieldText.ItemTypeOf(member.Type) is { } itemType
            ? new ListValue(member.Type, itemType, [.. element.Elements("Item").Select(item => ReadRecord(node, itemType, item))])
            : ReadRecord(node, member.Type, element);
    }

    FieldValue ReadRecord(TemplateNode node, Type type, XElement element)
    {
        if (element.Attribute("Is") is not null)
            return Convert(node, type, Text(element, "Is"), element) ?? new SharedValue(null);
        var record = new RecordValue(type);
        foreach (var (name, text, source) in AttributesOf(element))
            if (name != "Name" || element.Name.LocalName != "Field")
                SetMember(node, type, record.Fields, name, text, source);
        foreach (var field in element.Elements("Field"))
            SetField(node, type, record.Fields, field);
        return record;
    }

    FieldValue? Convert(TemplateNode node, Type type, string text, XObject source)
    {
        if (FieldText.ItemTypeOf(type) is { } itemType)
            return new ListValue(type, itemType, [.. Split(text).Select(item => Convert(node, itemType, item, source)).OfType<FieldValue>()]);
        if (text.StartsWith('@') && FieldText.IsSceneType(type))
            return Refer(node, type, text[1..], source);
        if (text.Length == 0 && !type.IsValueType && type != typeof(string))
            return new SharedValue(null);
        if (FieldText.IsSceneType(type) || type == typeof(Template))
            return FindTemplate(type, text, source);
        if (FieldText.CanParse(type))
            return FieldText.Parse(type, text) is { } value ? new SharedValue(value) : Wrong<FieldValue?>(text, source, null, type);
        if (library.FindAsset(type, text) is { } asset)
            return new SharedValue(asset);
        Report(source, $"there is no {type.Name} named {text}");
        return null;
    }

    PartReference Refer(TemplateNode node, Type type, string path, XObject source)
    {
        var reference = new PartReference(type);
        _references.Add((reference, type, path, node, source));
        return reference;
    }

    FieldValue? FindTemplate(Type type, string path, XObject source)
    {
        if (library.Find(path) is not { } template)
        {
            Report(source, $"there is no template {path}");
            return null;
        }
        if (type == typeof(Template))
            return new SharedValue(template);
        return new SharedValue(type == typeof(SceneObject) ? template.Prototype : template.Prototype.Get(type));
    }

    /// <summary>Looks from the element itself outwards: the nearest part of that name is meant.</summary>
    void Resolve(PartReference reference, Type type, string path, TemplateNode from, XObject source)
    {
        for (var place = from; place is not null && reference.Node is null; place = place.Parent)
            reference.Node = path.Length == 0 ? from
                : path[0] != '/' ? place.Find(path) ?? (place.Name == path ? place : null)
                : place.Parent is not null ? null
                : path.Length == 1 ? place : place.Find(path[1..]);
        if (reference.Node is null)
            Report(source, $"there is no part {path} to refer to");
        else if (type != typeof(SceneObject) && !reference.Node.Components.Exists(component => component.Type.IsAssignableTo(type)))
            Report(source, $"{path} is no {type.Name}");
    }

    /// <summary>The attributes of an element's styles, then its own, all with their parameters filled in.</summary>
    IEnumerable<(string Name, string Text, XObject Source)> AttributesOf(XElement element)
    {
        foreach (var style in StylesOf(element))
            foreach (var (name, text) in style)
                if (element.Attribute(name) is null)
                    yield return (name, Fill(text, element), element);
        foreach (var attribute in element.Attributes())
            if (!Steering.Contains(attribute.Name.LocalName))
                yield return (attribute.Name.LocalName, Fill(attribute), attribute);
    }

    /// <summary>The style called as the element itself, which all of its kind have, and those it names.</summary>
    IEnumerable<IReadOnlyDictionary<string, string>> StylesOf(XElement element)
    {
        if (library.Styles.Find(element.Name.LocalName) is { } common)
            yield return common;
        foreach (var name in Text(element, "Style").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (library.Styles.Find(name) is { } style)
                yield return style;
            else
                Report(element, $"there is no style {name}");
    }

    string Text(XElement element, string attribute) => element.Attribute(attribute) is { } found ? Fill(found) : "";

    string Fill(XAttribute attribute) => Fill(attribute.Value, attribute);

    string Fill(string text, XObject source)
    {
        try
        {
            return TemplateExpression.Fill(text, name => _values.GetValueOrDefault(name) ?? library.Styles.Value(name));
        }
        catch (FormatException error)
        {
            Report(source, error.Message);
            return "";
        }
    }

    static string[] Split(string list) => list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    float Number(string text, XObject source) => FieldText.Parse(typeof(float), text) is float number ? number : Wrong(text, source, 0f);

    T Wrong<T>(string text, XObject source, T instead, Type? type = null)
    {
        Report(source, $"\"{text}\" is no {(type ?? typeof(T)).Name}");
        return instead;
    }

    void Report(XObject source, string message) => library.Report(Problem(file, source, message));

    public static TemplateProblem Problem(string file, XObject source, string message) => new(file, LineOf(source), message);

    static int LineOf(XObject source) => ((IXmlLineInfo)source).LineNumber;
}
