using System.Diagnostics;
using System.Globalization;

namespace Tamberlow.Benchmarks;

/// <summary>A measured number: one line with its name.</summary>
static class Figure
{
    public static void Print(string name, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.###}"));

    public static void PrintMilliseconds(string name, Action run, int runs = 1000) => Print(name, Milliseconds(run, runs));

    /// <summary>
    /// The quickest tenth of many runs, or another share of them, after enough for the compiler to settle: what other
    /// programs do meanwhile hardly shows in it.
    /// </summary>
    public static double Milliseconds(Action run, int runs = 1000, double share = 0.1)
    {
        var times = new double[runs];
        for (var i = -runs; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[(int)(runs * share)];
    }
}
