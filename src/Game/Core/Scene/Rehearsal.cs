using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tamberlow.Core;

/// <summary>Compiles the game's code beside its title. Else the picture would stand still whenever something is opened for the first time.</summary>
public static class Rehearsal
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>The first picture goes first.</summary>
    const int MillisecondsToWait = 500;

    public static void Begin() => new Thread(() =>
    {
        Thread.Sleep(MillisecondsToWait);
        Run();
    }) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    /// <summary>Returns when all is compiled.</summary>
    public static void Run()
    {
        try
        {
            foreach (var part in new[] { typeof(Rehearsal), typeof(Scene), typeof(GameDataManager), typeof(Json) })
                foreach (var type in part.Assembly.GetTypes())
                    foreach (var method in (MethodBase[])[.. type.GetMethods(All), .. type.GetConstructors(All)])
                        if (IsOwnCode(method))
                            RuntimeHelpers.PrepareMethod(method.MethodHandle);
            Hearing.Prepare();
        }
        catch (Exception error) when (error is NotSupportedException or TypeLoadException or BadImageFormatException)
        {
            Log.Warning($"The first openings will be slower: {error.Message}");
        }
    }

    /// <summary>What is generic is compiled for its types when they are known.</summary>
    static bool IsOwnCode(MethodBase method) =>
        !method.IsAbstract && !method.ContainsGenericParameters && method.DeclaringType is not { ContainsGenericParameters: true }
        && method.MethodImplementationFlags == MethodImplAttributes.IL && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
}
