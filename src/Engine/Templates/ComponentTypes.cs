using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>The component classes that templates can name: those of the engine and of every part of the game beside it.</summary>
public static class ComponentTypes
{
    static readonly string Family = typeof(ComponentTypes).Assembly.GetName().Name!.Split('.')[0] + ".";

    static readonly Dictionary<string, Type> ByName = [];
    static readonly HashSet<Assembly> Read = [];

    public static Type? Find(string name)
    {
        if (ByName.TryGetValue(name, out var type))
            return type;
        return ReadNewAssemblies() ? ByName.GetValueOrDefault(name) : null;
    }

    internal static void Forget() => Read.Clear();

    static bool ReadNewAssemblies()
    {
        var before = Read.Count;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly.GetName().Name!.StartsWith(Family, StringComparison.Ordinal))
                Add(assembly);
        if (before == 0)
            foreach (var name in ProgramParts())
                Add(Assembly.Load(name));
        return Read.Count > before;
    }

    /// <summary>Another program may lie in the same folder.</summary>
    static IEnumerable<string> ProgramParts() => ((string?)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") ?? "").Split(Path.PathSeparator)
        .Select(file => Path.GetFileNameWithoutExtension(file)!).Where(name => name.StartsWith(Family, StringComparison.Ordinal));

    static void Add(Assembly assembly)
    {
        if (!Read.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && !type.IsGenericTypeDefinition && type.IsAssignableTo(typeof(Component)))
                ByName.TryAdd(type.Name, type);
    }
}
