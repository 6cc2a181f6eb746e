/*
 * Gives the public fields and properties of a type one way to be read and written by name. Of
 * collects them once per type and keeps them in Known, so until Forget runs the same type and name
 * lead to the same Member, which can then be compared by reference. Fields go through reflection;
 * properties go through typed delegates that Accessors makes when a property is first used.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>A public field or settable property by which templates fill components and records.</summary>
public sealed class Member
{
    const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    static readonly ConcurrentDictionary<Type, IReadOnlyDictionary<string, Member>> Known = new();

    readonly FieldInfo? _field;
    Accessors? _property;
    Action<object, Vector4>? _writer;

    Member(FieldInfo field)
    {
        _field = field;
        Info = field;
        Type = field.FieldType;
    }

    Member(PropertyInfo property)
    {
        Info = property;
        Type = property.PropertyType;
    }

    public MemberInfo Info { get; }
    public string Name => Info.Name;
    public Type Type { get; }

    /// <summary>
    /// Closed over the declaring type, not the type asked for, so an inherited property accepts
    /// owners of derived classes.
    /// </summary>
    Accessors Property => _property ??= (Accessors)Activator.CreateInstance(typeof(Accessors<,>).MakeGenericType(Info.DeclaringType!, Type), Info)!;

    public object? Get(object owner) => _field is not null ? _field.GetValue(owner) : Property.Get(owner);

    public void Set(object owner, object? value)
    {
        if (_field is not null)
            _field.SetValue(owner, value);
        else
            Property.Set(owner, value);
    }

    /// <summary>Writes again and again what a function makes of four numbers. For a property, that allocates nothing.</summary>
    internal Action<object, Vector4> WriterOf(Delegate value) => _writer ??=
        _field is null ? Property.WriterOf(value) : (owner, numbers) => _field.SetValue(owner, value.DynamicInvoke(numbers));

    /// <summary>The members of a type by their exact names.</summary>
    public static IReadOnlyDictionary<string, Member> Of(Type type) => Known.GetOrAdd(type, static type => Collect(type));

    /// <summary>
    /// Later calls of Of make new Member objects; FilledFields compares by reference and will not
    /// match them with those from before.
    /// </summary>
    internal static void Forget() => Known.Clear();

    static Dictionary<string, Member> Collect(Type type)
    {
        var members = new Dictionary<string, Member>();
        // TryAdd keeps the first of two equal names where Add would throw, as when a class hides
        // an inherited member. Fields come first and so win over properties.
        foreach (var field in type.GetFields(Public))
            if (!field.IsInitOnly && !IsCallback(field.FieldType))
                members.TryAdd(field.Name, new Member(field));
        // Both accessors must be public, and indexers drop out because the delegates in Accessors
        // pass no index.
        foreach (var property in type.GetProperties(Public))
            if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true }
                && property.GetIndexParameters().Length == 0 && !IsCallback(property.PropertyType))
                members.TryAdd(property.Name, new Member(property));
        return members;
    }

    static bool IsCallback(Type type) => type.IsAssignableTo(typeof(Delegate));

    abstract class Accessors
    {
        public abstract object? Get(object owner);
        public abstract void Set(object owner, object? value);
        public abstract Action<object, Vector4> WriterOf(Delegate value);
    }

    /// <summary>Reflection would compile two calls for every property, one by one as pages first need them.</summary>
    sealed class Accessors<TOwner, TValue>(PropertyInfo property) : Accessors
    {
        readonly Func<TOwner, TValue> _get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
        readonly Action<TOwner, TValue> _set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        public override object? Get(object owner) => _get((TOwner)owner);
        /// <summary>
        /// The cast unboxes to exactly TValue: a boxed int for a float property throws
        /// InvalidCastException.
        /// </summary>
        public override void Set(object owner, object? value) => _set((TOwner)owner, (TValue)value!);

        public override Action<object, Vector4> WriterOf(Delegate value)
        {
            var valueOf = (Func<Vector4, TValue>)value;
            // The result goes from valueOf to the setter as a TValue, so a number is not boxed on
            // the way as it would be through Set.
            return (owner, numbers) => _set((TOwner)owner, valueOf(numbers));
        }
    }
}
