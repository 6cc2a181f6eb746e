using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tamberlow.Core;

/// <summary>Compiles the game's code and reads its templates beside the title. Else the picture would stand still whenever something is opened for the first time.</summary>
public static class Rehearsal
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Assembly[] Parts = [typeof(Rehearsal).Assembly, typeof(Scene).Assembly, typeof(GameDataManager).Assembly, typeof(Json).Assembly];

    /// <summary>The first picture goes first.</summary>
    const int MillisecondsToWait = 500;

    public static void Begin() => new Thread(() =>
    {
        Thread.Sleep(MillisecondsToWait);
        Run();
    }) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    /// <summary>Returns when all is ready.</summary>
    public static void Run()
    {
        try
        {
            var types = Parts.SelectMany(part => part.GetTypes());
            // Not kept: the runtime describes each method in an object, which lives as long as anybody knows it.
            var methods = types.SelectMany(type => (MethodBase[])[.. type.GetMethods(All), .. type.GetConstructors(All)]).Where(IsOwnCode);
            foreach (var method in methods)
                GenericCode.Compile(method);
            Hearing.Prepare();
            Message.Prepare();
            TemplateLibrary.Main.ReadAhead(TemplateLibrary.InPacks);
            var generic = new GenericCode();
            foreach (var method in methods)
                generic.PrepareCallsOf(method);
            foreach (var type in types)
                if (type.BaseType is { IsGenericType: true, ContainsGenericParameters: false } shared)
                    generic.PrepareType(shared);
        }
        catch (Exception error) when (error is NotSupportedException or TypeLoadException or BadImageFormatException)
        {
            Log.Warning($"The first openings will be slower: {error.Message}");
        }
    }

    /// <summary>What is generic is compiled for the types with which this code calls it.</summary>
    static bool IsOwnCode(MethodBase method) =>
        !method.IsAbstract && !method.ContainsGenericParameters && method.DeclaringType is not { ContainsGenericParameters: true }
        && GenericCode.IsWritten(method) && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
}
