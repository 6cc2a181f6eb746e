using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>Finds public fields that a template has forgotten: they are not declared as nullable, and yet nothing is in them.</summary>
static class UnfilledFields
{
    static readonly NullabilityInfoContext Declarations = new();
    static readonly Dictionary<Type, Member[]> Needed = [];

    public static IEnumerable<TemplateProblem> In(string file, TemplateNode node)
    {
        foreach (var component in node.Components)
            foreach (var field in Missing(component.Type, component.Fields))
                yield return new TemplateProblem(file, LineIn(file, node), $"{component.Type.Name}.{field} is not filled");
        foreach (var problem in node.Children.SelectMany(child => In(file, child)))
            yield return problem;
    }

    internal static void Forget() => Needed.Clear();

    /// <summary>What comes from an included template is told at the element that includes it.</summary>
    static int LineIn(string file, TemplateNode node)
    {
        for (var place = node; place is not null; place = place.Parent)
            if (place.File.Equals(file, StringComparison.OrdinalIgnoreCase))
                return place.Line;
        return node.Line;
    }

    static IEnumerable<string> Missing(Type type, FilledFields fields) => NeededBy(type)
        .Where(member => fields[member] is null).Select(member => member.Name)
        .Concat(fields.SelectMany(field => RecordsIn(field.Value).SelectMany(record => Missing(record.Type, record.Fields))
            .Select(name => $"{field.Member.Name}.{name}")));

    static IEnumerable<RecordValue> RecordsIn(FieldValue value) => value switch
    {
        RecordValue record => [record],
        ListValue list => list.Items.SelectMany(RecordsIn),
        _ => [],
    };

    /// <summary>The fields that hold nothing until somebody fills them, and must.</summary>
    static Member[] NeededBy(Type type)
    {
        if (Needed.TryGetValue(type, out var known))
            return known;
        var empty = type.GetConstructor([]) is null ? null : Activator.CreateInstance(type);
        return Needed[type] = empty is null ? [] : [.. Member.Of(type).Values.Where(member => member.Info is FieldInfo field
            && !field.FieldType.IsValueType && Declarations.Create(field).ReadState == NullabilityState.NotNull && member.Get(empty) is null)];
    }
}
