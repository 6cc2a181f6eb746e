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
        CompiledBy(() => true);

        Assert.Equal(0, CompiledBy(steps.MoveNext));
    }

    [Fact]
    public void Lists_are_ready_for_the_values_that_they_hold()
    {
        GenericCode.Compile(((Delegate)Fill).Method);
        new GenericCode().PrepareCallsOf(((Delegate)Fill).Method);
        CompiledBy(() => true);

        Assert.Equal(0, CompiledBy(Fill));
    }

    [Fact]
    public void Whoever_compares_the_names_in_a_table_is_ready_although_only_the_runtime_knows_him()
    {
        GenericCode.Compile(((Delegate)Store).Method);
        new GenericCode().PrepareCallsOf(((Delegate)Store).Method);
        CompiledBy(() => true);

        Assert.Equal(0, CompiledBy(Store));
    }
}
