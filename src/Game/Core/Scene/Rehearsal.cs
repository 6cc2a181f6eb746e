using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tamberlow.Core;

/// <summary>Compiles the game's code beside the title. Else the picture would stand still whenever something is opened for the first time.</summary>
public static class Rehearsal
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>What the title needs as well comes first.</summary>
    static readonly Assembly[] Parts = [typeof(Scene).Assembly, typeof(Rehearsal).Assembly, typeof(GameDataManager).Assembly, typeof(Json).Assembly];

    /// <summary>The first picture goes first.</summary>
    const int MillisecondsToWait = 500;

    public static void Begin() => new Thread(() =>
    {
        Thread.Sleep(MillisecondsToWait);
        Run();
    }) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    /// <summary>Returns when all is ready.</summary>
    public static void Run() =>
        Parallel.ForEach(Methods, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, Compile);

    /// <summary>Not kept: the runtime describes each method in an object, which lives as long as anybody knows it.</summary>
    static IEnumerable<MethodBase> Methods =>
        Parts.SelectMany(part => part.GetTypes()).SelectMany(type => (MethodBase[])[.. type.GetMethods(All), .. type.GetConstructors(All)]).Where(IsOwnCode);

    static bool IsOwnCode(MethodBase method) =>
        !method.IsAbstract && !method.ContainsGenericParameters && method.DeclaringType is not { ContainsGenericParameters: true }
        && (method.MethodImplementationFlags & (MethodImplAttributes.CodeTypeMask | MethodImplAttributes.InternalCall)) == MethodImplAttributes.IL
        && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);

    /// <summary>Whoever is called through an interface only has no address before the first call, and the runtime compiles nothing without.</summary>
    static void Compile(MethodBase method)
    {
        try
        {
            _ = method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
        catch (Exception error) when (error is NotSupportedException or TypeLoadException or BadImageFormatException)
        {
            Log.Warning($"The first openings will be slower: {error.Message}");
        }
    }
}
