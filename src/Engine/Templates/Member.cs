using System.Collections.Concurrent;
using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>A public field or settable property by which templates fill components and records.</summary>
public sealed class Member
{
    const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    static readonly ConcurrentDictionary<Type, IReadOnlyDictionary<string, Member>> Known = new();

    readonly FieldInfo? _field;
    readonly MethodInvoker? _getter, _setter;

    Member(FieldInfo field) => (_field, Info, Type) = (field, field, field.FieldType);

    Member(PropertyInfo property)
    {
        (Info, Type) = (property, property.PropertyType);
        _getter = MethodInvoker.Create(property.GetMethod!);
        _setter = MethodInvoker.Create(property.SetMethod!);
    }

    public MemberInfo Info { get; }
    public string Name => Info.Name;
    public Type Type { get; }

    public object? Get(object owner) => _field is not null ? _field.GetValue(owner) : _getter!.Invoke(owner);

    public void Set(object owner, object? value)
    {
        if (_field is not null)
            _field.SetValue(owner, value);
        else
            _setter!.Invoke(owner, value);
    }

    /// <summary>The members of a type by their exact names.</summary>
    public static IReadOnlyDictionary<string, Member> Of(Type type) => Known.GetOrAdd(type, static type => Collect(type));

    internal static void Forget() => Known.Clear();

    static Dictionary<string, Member> Collect(Type type)
    {
        var members = new Dictionary<string, Member>();
        foreach (var field in type.GetFields(Public))
            if (!field.IsInitOnly && !IsCallback(field.FieldType))
                members.TryAdd(field.Name, new Member(field));
        foreach (var property in type.GetProperties(Public))
            if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0 && !IsCallback(property.PropertyType))
                members.TryAdd(property.Name, new Member(property));
        return members;
    }

    static bool IsCallback(Type type) => type.IsAssignableTo(typeof(Delegate));
}
