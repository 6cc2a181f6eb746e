/*
 * Builds a tree of nodes from a template's XML. Read first puts the parameters into _text.Values,
 * then ReadElement makes a node for each object element, and Complete applies attributes before
 * children, which lead back to ReadElement. An Include goes through the library, which starts
 * another reader one level deeper, and the including element is then applied to the node that
 * comes back. Unknown components, fields, parts and templates are reported and left out, and
 * reading goes on.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>Turns one template file into a tree of nodes, with all it includes.</summary>
sealed class TemplateReader
{
    public const string Parameters = "Parameters";

    /// <summary>
    /// The outermost template has depth 0 and a reader at depth 20 refuses to include, so includes
    /// nest 20 levels deep.
    /// </summary>
    const int DeepestInclude = 20;

    readonly TemplateLibrary _library;
    readonly TemplateText _text;
    readonly FieldReader _fields;
    readonly int _depth;

    public TemplateReader(TemplateLibrary library, string file, int depth = 0)
    {
        _library = library;
        _depth = depth;
        _text = new TemplateText(library, file);
        _fields = new FieldReader(library, _text);
    }

    /// <summary>Reads a template with the values that an including one gives to its parameters.</summary>
    public TemplateNode? Read(XElement root, Dictionary<string, string> arguments)
    {
        // Only declared parameters get a value, and the including element's argument wins over the
        // default. They are set in written order, each before the next default is filled.
        foreach (var parameter in root.Element(Parameters)?.Attributes() ?? [])
            _text.Values[parameter.Name.LocalName] = arguments.GetValueOrDefault(parameter.Name.LocalName) ?? _text.Fill(parameter);
        var node = ReadElement(root);
        // Has to wait until the whole tree is read, as only then do all nodes exist that a field
        // might refer to.
        _fields.Resolve();
        return node;
    }

    /// <summary>
    /// A configuration object belongs to no template object, so the reader gets an empty node and
    /// In an empty list of copies.
    /// </summary>
    public object? ReadObject(Type type, XElement root) => _fields.ReadRecord(new TemplateNode(), type, root).In([]);

    TemplateNode? ReadElement(XElement element)
    {
        var node = element.Name.LocalName == "Include" ? Include(element) : CreateNode(element);
        if (node is null)
            return null;
        // For an include this replaces the place that the inner reader noted, which was the root
        // of the included template.
        node.File = _text.File;
        node.Line = TemplateText.LineOf(element);
        Complete(node, element);
        return node;
    }

    /// <summary>Applies an element's attributes and children to a node that may have some already.</summary>
    void Complete(TemplateNode node, XElement element)
    {
        // Null unless the element is an Include. Attributes that name parameters were already
        // handed over as arguments and must not be set as fields too.
        var parameters = ParametersOf(element);
        foreach (var (name, value, source) in _text.FieldsOf(element))
            if (parameters?.Attribute(name) is null)
                SetAttribute(node, name, value, source);
        // Children come after the attributes, so an attribute of this element cannot reach a
        // component that an Add below it brings.
        foreach (var child in element.Elements())
            ReadChild(node, child);
    }

    TemplateNode CreateNode(XElement element)
    {
        var kind = element.Name.LocalName;
        var node = new TemplateNode { Name = kind };
        // The element's own component goes before those of the Component attribute. This order
        // counts: OwnerOf takes the first component with a field, and HasSize looks at the first
        // one alone. An "Object" starts without any.
        if (kind != "Object")
            AddComponent(node, kind, element);
        foreach (var name in FieldText.Split(_text.Of(element, "Component")))
            AddComponent(node, name, element);
        return node;
    }

    TemplateComponent? AddComponent(TemplateNode node, string name, XElement source)
    {
        if (ComponentTypes.Find(name) is not { } type)
        {
            _text.Report(source, $"there is no component named {name}");
            return null;
        }
        var component = new TemplateComponent(type);
        node.Components.Add(component);
        return component;
    }

    TemplateNode? Include(XElement element)
    {
        var path = _text.Of(element, "Template");
        // Checked before the library expands the path; a template that includes itself would
        // otherwise recurse without end.
        if (_depth >= DeepestInclude)
        {
            _text.Report(element, $"{path} includes itself");
            return null;
        }
        var parameters = ParametersOf(element);
        var arguments = new Dictionary<string, string>();
        // Splits the attributes by what the template declares: if it declares Text, then
        // Text="Play" becomes an argument, while At="0 10" is left for Complete.
        foreach (var (name, value, _) in _text.FieldsOf(element))
            if (parameters?.Attribute(name) is not null)
                arguments[name] = value;
        // Null when there is no such file or its XML cannot be parsed. Otherwise the node is named
        // after the last part of the path, "Button" for "Menu/Button", until a Name attribute in
        // Complete changes it.
        var node = _library.Expand(path, arguments, _depth + 1);
        if (node is null)
            _text.Report(element, $"there is no template {path}");
        else
            node.Name = path[(path.LastIndexOf('/') + 1)..];
        return node;
    }

    /// <summary>What the template declares that an include names; its attributes of these names are no fields.</summary>
    XElement? ParametersOf(XElement element) =>
        element.Name.LocalName == "Include" ? _library.ParametersOf(_text.Of(element, "Template")) : null;

    void ReadChild(TemplateNode node, XElement element)
    {
        switch (element.Name.LocalName)
        {
            case Parameters:
            // Stands before the plain cases so that it catches them first. Objects are not tested
            // here but in ReadObject, once per repetition, so that their condition can depend on
            // "i".
            case "Add" or "Field" or "Part" when IsLeftOut(element):
                break;
            case "Add":
                if (AddComponent(node, _text.Of(element, "Component"), element) is { } added)
                    CompleteComponent(node, added, element);
                break;
            case "Field":
                if (OwnerOf(node, _text.Of(element, "Name"), element) is { } owner)
                    _fields.SetField(node, owner.Type, owner.Fields, element);
                break;
            case "Part":
                // Searches what has been read so far, so a part must come from the include itself
                // or from an element written earlier. Complete then changes the existing node
                // instead of adding one.
                if (node.Find(_text.Of(element, "Path")) is { } part)
                    Complete(part, element);
                else
                    _text.Report(element, $"there is no part {_text.Of(element, "Path")}");
                break;
            default:
                ReadObjects(node, element);
                break;
        }
    }

    void CompleteComponent(TemplateNode node, TemplateComponent component, XElement element)
    {
        // Writes straight to the given component without asking OwnerOf, so an Add can fill a
        // field whose name an earlier component has too.
        foreach (var (name, value, source) in _text.FieldsOf(element))
            _fields.SetMember(node, component.Type, component.Fields, name, value, source);
        foreach (var field in element.Elements("Field"))
            _fields.SetField(node, component.Type, component.Fields, field);
    }

    /// <summary>Reads a child as often as it asks for; "i" counts from 0.</summary>
    void ReadObjects(TemplateNode parent, XElement element)
    {
        if (element.Attribute("Repeat") is null)
        {
            ReadObject(parent, element);
            return;
        }
        // Repeats can be nested and share one "i", so the outer value is kept here and put back
        // after the loop. Later siblings then see what they would have seen without this element.
        var outer = _text.Values.GetValueOrDefault("i");
        // Reckoned once, while "i" still has its outer value, so an inner count can depend on the
        // outer repetition. Zero or less reads nothing.
        var count = _text.Number(_text.Of(element, "Repeat"), element);
        for (var i = 0; i < count; i++)
        {
            _text.Values["i"] = $"{i}";
            ReadObject(parent, element);
        }
        _text.Values.Remove("i");
        if (outer is not null)
            _text.Values["i"] = outer;
    }

    void ReadObject(TemplateNode parent, XElement element)
    {
        if (IsLeftOut(element))
            return;
        // Null comes from an include that failed and was reported; the parent simply gets no child
        // for it.
        if (ReadElement(element) is { } child)
            parent.Add(child);
    }

    bool IsLeftOut(XElement element) => element.Attribute("If") is not null && !IsTrue(_text.Of(element, "If"));

    /// <summary>
    /// Compared exactly: any text but these three counts as true, "no" and "-1" included.
    /// </summary>
    static bool IsTrue(string text) => text is not ("" or "0" or "false");

    void SetAttribute(TemplateNode node, string name, string value, XObject source)
    {
        switch (name)
        {
            case "Name":
                node.Name = value;
                break;
            case "At":
                node.Position = FieldText.ToVector(value, 0) ?? _text.Wrong(value, source, node.Position);
                break;
            case "Turn":
                // Text that makes no vector is read as one number, the turn about z: "90" gives
                // (0, 0, 90).
                node.Angles = FieldText.ToVector(value, 0) ?? new Vector3(0, 0, _text.Number(value, source));
                break;
            case "Active":
                node.IsActive = IsTrue(value);
                break;
            case "Scale":
            // The condition belongs to "Size" alone. If the first component has a member of that
            // name, the value falls through to the default case and is written there instead of
            // scaling the object.
            case "Size" when !HasSize(node.Components.FirstOrDefault()):
                node.Scale = ToScale(value) ?? _text.Wrong(value, source, node.Scale);
                break;
            default:
                if (OwnerOf(node, name, source) is { } owner)
                    _fields.SetMember(node, owner.Type, owner.Fields, name, value, source);
                break;
        }
    }

    static bool HasSize(TemplateComponent? main) => main is not null && Member.Of(main.Type).ContainsKey("Size");

    /// <summary>One number is a size in both directions.</summary>
    static Vector3? ToScale(string text) => FieldText.ToVector(text, 1) ?? FieldText.ToVector($"{text} {text}", 1);

    /// <summary>The first component of an object that has such a field.</summary>
    TemplateComponent? OwnerOf(TemplateNode node, string field, XObject source)
    {
        // For a name such as "Color.a" the component needs to have "Color"; the full name goes on
        // to the field reader.
        var name = field.Split('.')[0];
        var owner = node.Components.Find(component => Member.Of(component.Type).ContainsKey(name));
        if (owner is null)
            _text.Report(source,
                $"{string.Join(" and ", node.Components.Select(component => component.Type.Name).DefaultIfEmpty("an object without components"))} has no field {name}");
        return owner;
    }
}
