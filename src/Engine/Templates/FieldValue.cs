using System.Collections;

namespace Tamberlow.Engine;

/// <summary>What a template writes into a field of every copy.</summary>
abstract class FieldValue
{
    public abstract object? In(SceneObject[] copy);
}

/// <summary>One value for all copies.</summary>
sealed class SharedValue(object? value) : FieldValue
{
    public override object? In(SceneObject[] copy) => value;
}

/// <summary>Another object of the copy, or a component on it.</summary>
sealed class PartReference(Type type) : FieldValue
{
    public TemplateNode? Node { get; set; }

    public override object? In(SceneObject[] copy)
    {
        if (Node is null)
            return null;
        var target = copy[Node.Index];
        return type == typeof(SceneObject) ? target : target.Get(type);
    }
}

/// <summary>Another template, or an object of it that stands outside the scene, for the code to copy.</summary>
sealed class TemplateReference(TemplateLibrary library, Type type, string path) : FieldValue
{
    public override object? In(SceneObject[] copy)
    {
        var template = library.Find(path);
        if (type == typeof(Template))
            return template;
        return type == typeof(SceneObject) ? template?.Prototype : template?.Prototype.Get(type);
    }
}

/// <summary>A list or array of its own for every copy.</summary>
sealed class ListValue(Type type, Type itemType, List<FieldValue> items) : FieldValue
{
    public List<FieldValue> Items => items;

    public override object In(SceneObject[] copy)
    {
        if (!type.IsArray)
        {
            var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType))!;
            foreach (var item in items)
                list.Add(item.In(copy));
            return list;
        }
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++)
            array.SetValue(items[i].In(copy), i);
        return array;
    }
}

/// <summary>A nested record of its own for every copy.</summary>
sealed class RecordValue(Type type) : FieldValue
{
    public Type Type => type;
    public FilledFields Fields { get; } = [];

    public override object In(SceneObject[] copy)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var (member, value) in Fields)
            member.Set(record, value.In(copy));
        return record;
    }
}
