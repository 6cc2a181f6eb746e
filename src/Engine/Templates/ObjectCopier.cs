/*
 * Copies a scene object with its components and children in two passes over the original. Create
 * builds the whole detached tree and notes in _twins which copy belongs to which original; Fill
 * then passes member values through Twin, which swaps references by that table, and writes them.
 * Each Copy has its own _twins, while Copied and Leading keep what was learned about types until
 * Forget clears them.
 */
using System.Collections;
using System.Collections.Concurrent;

namespace Tamberlow.Engine;

/// <summary>Copies a live object: what its fields hold now, with references inside the original leading into the copy.</summary>
sealed class ObjectCopier
{
    static readonly ConcurrentDictionary<Type, Member[]> Copied = new();
    static readonly ConcurrentDictionary<Type, bool> Leading = new();

    /// <summary>
    /// Keyed by identity, because two records with equal contents are still two objects and get a
    /// twin each.
    /// </summary>
    readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject original)
    {
        var copier = new ObjectCopier();
        var copy = copier.Create(original);
        // Comes after the whole tree is created, since a field of the first component may refer to
        // the last child.
        copier.Fill(original);
        return copy;
    }

    SceneObject Create(SceneObject original)
    {
        var twin = SceneObject.Detached(original.Name, original.Position, default, original.Scale, original.ActiveSelf);
        twin.Rotation = original.Rotation;
        _twins[original] = twin;
        foreach (var component in original.Components)
        {
            var copy = (Component)Activator.CreateInstance(component.GetType())!;
            _twins[component] = copy;
            twin.AddQuietly(copy);
        }
        foreach (var child in original.Children)
            twin.AddQuietly(Create(child));
        return twin;
    }

    void Fill(SceneObject original)
    {
        foreach (var component in original.Components)
            Fill(component, _twins[component]);
        foreach (var child in original.Children)
            Fill(child);
    }

    /// <summary>What is equal already stays untouched, for a setter may take any value as a decision.</summary>
    void Fill(Component original, object twin)
    {
        foreach (var member in MembersOf(original.GetType()))
        {
            var value = Twin(member.Get(original));
            // A new array from Twin equals no other, so arrays are set each time; a number that
            // the constructor already gave the twin is not.
            if (!Equals(member.Get(twin), value))
                member.Set(twin, value);
        }
    }

    /// <summary>Fields, and properties of the engine's own components; those of others may do more than keep a value.</summary>
    internal static void Forget()
    {
        Copied.Clear();
        Leading.Clear();
    }

    /// <summary>
    /// The declaring type decides: a component from another assembly has its inherited engine
    /// properties copied, but not those it declares or overrides itself.
    /// </summary>
    static Member[] MembersOf(Type type) => Copied.GetOrAdd(type, static type => [.. Member.Of(type).Values.Where(member =>
        member.Info is System.Reflection.FieldInfo || member.Info.DeclaringType!.Assembly == typeof(Component).Assembly)]);

    /// <summary>
    /// A reference to an object within the copied tree becomes its twin; one to an object outside
    /// finds no entry and stays as it is. Arrays need a case of their own, for their types are not
    /// generic.
    /// </summary>
    object? Twin(object? value) => value switch
    {
        null or string => value,
        ILiving => _twins.GetValueOrDefault(value, value),
        Array array => TwinOf(array),
        IList list when list.GetType().IsGenericType => TwinOf(list),
        _ when LeadsIntoScene(value.GetType()) => TwinOfRecord(value),
        _ => value,
    };

    Array TwinOf(Array array)
    {
        // Clone keeps element type and length, but the items are still the original's until the
        // loop replaces them.
        var twin = (Array)array.Clone();
        for (var i = 0; i < twin.Length; i++)
            twin.SetValue(Twin(twin.GetValue(i)), i);
        return twin;
    }

    IList TwinOf(IList list)
    {
        var twin = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (var item in list)
            twin.Add(Twin(item));
        return twin;
    }

    object TwinOfRecord(object record)
    {
        if (_twins.TryGetValue(record, out var known))
            return known;
        var twin = Activator.CreateInstance(record.GetType())!;
        // Noted before the fields are read, so a record that leads back to itself finds this twin
        // instead of recursing without end.
        _twins[record] = twin;
        foreach (var member in Member.Of(record.GetType()).Values)
            if (member.Info is System.Reflection.FieldInfo)
                member.Set(twin, Twin(member.Get(record)));
        return twin;
    }

    /// <summary>Whether a record may refer to objects of the scene; any other one is shared with the original.</summary>
    static bool LeadsIntoScene(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsAssignableTo(typeof(Delegate)))
            return false;
        if (type.IsAssignableTo(typeof(ILiving)))
            return true;
        if (FieldText.ItemTypeOf(type) is { } itemType)
            return LeadsIntoScene(itemType);
        if (Leading.TryGetValue(type, out var known))
            return known;
        // A provisional answer stops the recursion for a type that contains itself: with a field
        // Next of the same type and a field Target of an ILiving type, Next gives false, Target
        // true, and true is kept. A type without a public parameterless constructor stays false,
        // as TwinOfRecord could not create it.
        Leading[type] = false;
        return Leading[type] = type.GetConstructor([]) is not null
            && Member.Of(type).Values.Any(static member => member.Info is System.Reflection.FieldInfo && LeadsIntoScene(member.Type));
    }
}
