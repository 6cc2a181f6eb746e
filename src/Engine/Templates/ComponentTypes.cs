using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>The component classes that templates can name: those of the engine and of every loaded part of the game.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> ByName = [];
    static readonly HashSet<Assembly> Read = [];

    public static Type? Find(string name)
    {
        if (ByName.TryGetValue(name, out var type))
            return type;
        return ReadNewAssemblies() ? ByName.GetValueOrDefault(name) : null;
    }

    static bool ReadNewAssemblies()
    {
        var before = Read.Count;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            Add(assembly);
        return Read.Count > before;
    }

    static void Add(Assembly assembly)
    {
        if (!IsOwn(assembly.GetName()) || !Read.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && !type.IsGenericTypeDefinition && type.IsAssignableTo(typeof(Component)))
                ByName.TryAdd(type.Name, type);
        foreach (var reference in assembly.GetReferencedAssemblies())
            if (IsOwn(reference))
                Add(Assembly.Load(reference));
    }

    static bool IsOwn(AssemblyName name) => name.Name!.StartsWith(typeof(ComponentTypes).Assembly.GetName().Name!.Split('.')[0], StringComparison.Ordinal);
}
