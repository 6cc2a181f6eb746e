/*
 * Looks up methods by reflection for Component.Call and keeps the result for each type and name,
 * even an empty one, until Forget drops it after a code change.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>Methods that animation events and delayed calls reach by name.</summary>
static class NamedMethods
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<(Type Type, string Name), MethodInfo[]> Known = new();

    public static MethodInfo? Find(Type type, string name, object? argument)
    {
        var methods = Known.GetOrAdd((type, name), static key => Declared(key.Type, key.Name));
        // A method that takes the argument wins over one without parameters: 5 finds Hit(int)
        // before Hit(), but not Hit(float), since nothing is converted.
        return Array.Find(methods, method => Takes(method, argument))
            ?? Array.Find(methods, method => method.GetParameters().Length == 0);
    }

    internal static void Forget() => Known.Clear();

    static MethodInfo[] Declared(Type type, string name)
    {
        var found = new List<MethodInfo>();
        // Goes up class by class, because a base class's private methods are not listed for a
        // derived type; the most derived declaration thus comes first.
        for (var declaring = type; declaring is not null && declaring != typeof(object); declaring = declaring.BaseType)
            found.AddRange(declaring.GetMethods(Any).Where(method => method.Name == name && method.GetParameters().Length <= 1));
        return [.. found];
    }

    static bool Takes(MethodInfo method, object? argument)
    {
        var parameters = method.GetParameters();
        if (argument is null)
            return parameters.Length == 0;
        return parameters.Length == 1 && parameters[0].ParameterType.IsInstanceOfType(argument);
    }
}
