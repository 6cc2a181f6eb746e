using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>Reads what a template writes into the fields of components and of the records in them.</summary>
sealed class FieldReader(TemplateLibrary library, TemplateText text)
{
    readonly List<(PartReference Reference, Type Type, string Path, TemplateNode From, XObject Source)> _references = [];

    public void SetMember(TemplateNode node, Type owner, FilledFields fields, string name, string value, XObject source)
    {
        var dot = name.IndexOf('.');
        if (!Member.Of(owner).TryGetValue(dot < 0 ? name : name[..dot], out var member))
        {
            text.Report(source, $"{owner.Name} has no field {name}");
            return;
        }
        if (dot >= 0)
        {
            SetMember(node, member.Type, RecordIn(fields, member).Fields, name[(dot + 1)..], value, source);
            return;
        }
        library.Report(new TemplateValue(text.File, TemplateText.LineOf(source), owner, name, value));
        if (Read(node, member.Type, value, source) is { } read)
            fields[member] = read;
    }

    static RecordValue RecordIn(FilledFields fields, Member member)
    {
        if (fields[member] is not RecordValue record)
            fields[member] = record = new RecordValue(member.Type);
        return record;
    }

    /// <summary>A field written as an element: a list of items, or a record with attributes.</summary>
    public void SetField(TemplateNode node, Type owner, FilledFields fields, XElement element)
    {
        if (!Member.Of(owner).TryGetValue(text.Of(element, "Name"), out var member))
        {
            text.Report(element, $"{owner.Name} has no field {text.Of(element, "Name")}");
            return;
        }
        fields[member] = FieldText.ItemTypeOf(member.Type) is { } itemType
            ? new ListValue(member.Type, itemType, [.. element.Elements("Item").Select(item => ReadRecord(node, itemType, item))])
            : ReadRecord(node, member.Type, element);
    }

    public FieldValue ReadRecord(TemplateNode node, Type type, XElement element)
    {
        if (element.Attribute("Is") is not null)
            return Read(node, type, text.Of(element, "Is"), element) ?? new SharedValue(null);
        var record = new RecordValue(type);
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "Name" || element.Name != "Field")
                SetMember(node, type, record.Fields, attribute.Name.LocalName, text.Fill(attribute), attribute);
        foreach (var field in element.Elements("Field"))
            SetField(node, type, record.Fields, field);
        return record;
    }

    FieldValue? Read(TemplateNode node, Type type, string value, XObject source)
    {
        if (FieldText.ItemTypeOf(type) is { } itemType)
            return new ListValue(type, itemType, [.. FieldText.Split(value).Select(item => Read(node, itemType, item, source)).OfType<FieldValue>()]);
        if (FieldText.CanParse(type))
            return FieldText.Parse(type, value) is { } parsed ? new SharedValue(parsed) : text.Wrong<FieldValue?>(value, source, null, type);
        if (value.Length == 0)
            return new SharedValue(null);
        if (FieldText.IsSceneType(type) || type == typeof(Template))
            return value[0] == '@' ? Refer(node, type, value[1..], source) : ReferToTemplate(type, value, source);
        if (library.FindAsset(type, value) is { } asset)
            return new SharedValue(asset);
        text.Report(source, $"there is no {type.Name} named {value}");
        return null;
    }

    PartReference Refer(TemplateNode node, Type type, string path, XObject source)
    {
        var reference = new PartReference(type);
        _references.Add((reference, type, path, node, source));
        return reference;
    }

    /// <summary>The other template is read later, for it may refer back to this one.</summary>
    TemplateReference ReferToTemplate(Type type, string path, XObject source)
    {
        library.ReadLater(() =>
        {
            if (library.Find(path) is not { } template)
                text.Report(source, $"there is no template {path}");
            else if (type != typeof(Template) && !template.Root.Has(type))
                text.Report(source, $"{path} is no {type.Name}");
        });
        return new TemplateReference(library, type, path);
    }

    /// <summary>Finds the parts that fields refer to, once all of them are read.</summary>
    public void Resolve()
    {
        foreach (var (reference, type, path, from, source) in _references)
        {
            reference.Node = Find(from, path);
            if (reference.Node is null)
                text.Report(source, $"there is no part {path} to refer to");
            else if (!reference.Node.Has(type))
                text.Report(source, $"{path} is no {type.Name}");
        }
    }

    /// <summary>Looks from the element itself outwards: the nearest part of that name is meant.</summary>
    static TemplateNode? Find(TemplateNode from, string path)
    {
        if (path.Length == 0)
            return from;
        if (path[0] == '/')
            return path.Length == 1 ? from.Top : from.Top.Find(path[1..]);
        for (var place = from; place is not null; place = place.Parent)
            if ((place.Find(path) ?? (place.Name == path ? place : null)) is { } found)
                return found;
        return null;
    }
}
