/*
 * Checks that generic code made ready by GenericCode needs no further work from the JIT compiler
 * on its first call. Each test prepares a method, calls CompiledBy once with a trivial lambda,
 * then measures the real call, which must add 0 to the runtime's count of compiled methods. The
 * small private enums keep the cases apart, since generic code over a value type is compiled for
 * that type by itself.
 */
using System.Reflection;
using System.Runtime;

namespace Tamberlow.Game.Tests.Core;

/// <summary>Whatever is prepared beside the title must not be compiled once more when a page calls it.</summary>
public sealed class GenericCodeTests
{
    enum Grain { Wheat }
    enum Crop { Rye, Barley }

    static IEnumerable<int> Steps()
    {
        yield return 1;
    }

    static bool Fill()
    {
        List<Grain> grains = [];
        grains.Add(Grain.Wheat);
        return grains.Count > 0;
    }

    static bool Store()
    {
        Dictionary<Crop, int> stores = [];
        stores[Crop.Barley] = 3;
        return stores[Crop.Barley] == 3;
    }

    enum Fruit { Fig }

    static bool Walk()
    {
        // Typed as an interface, so the loop reaches the array's enumerator by interface calls
        // rather than by index.
        IEnumerable<Fruit> fruits = (Fruit[])[Fruit.Fig];
        foreach (var fruit in fruits)
            if (fruit == Fruit.Fig)
                return true;
        return false;
    }

    enum Nut { Almond }

    static bool Clear() => Array.Empty<Nut>().Length == 0;

    /// <summary>
    /// Counts on the current thread, so what other threads compile meanwhile does not disturb the
    /// difference.
    /// </summary>
    static long CompiledBy(Func<bool> call)
    {
        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        call();
        return JitInfo.GetCompiledMethodCount(currentThread: true) - before;
    }

    [Fact]
    public void Tasks_are_ready_although_only_interfaces_call_them()
    {
        var steps = Steps().GetEnumerator();
        foreach (var method in steps.GetType().GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            GenericCode.Compile(method);
        // Compiles the measuring code itself, which would otherwise count against the next call.
        CompiledBy(() => true);

        Assert.Equal(0, CompiledBy(steps.MoveNext));
    }

    public static TheoryData<string, Func<bool>> Pages => new()
    {
        { "a list, for the values that it holds", Fill },
        { "a table, whose names somebody compares whom only the runtime knows", Store },
        { "a row of values, through which somebody walks whom only the runtime knows", Walk },
        { "a value that its type makes when it is first needed", Clear },
    };

    [Theory]
    [MemberData(nameof(Pages))]
    public void What_a_page_calls_is_ready(string part, Func<bool> page)
    {
        GenericCode.Compile(page.Method);
        new GenericCode().PrepareCallsOf(page.Method);
        CompiledBy(() => true);

        Assert.True(CompiledBy(page) == 0, part);
    }
}
