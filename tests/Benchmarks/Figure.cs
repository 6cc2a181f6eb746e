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
    /// The quickest tenth of many runs, after enough of them for the compiler to settle: what other programs do
    /// meanwhile hardly shows in it.
    /// </summary>
    public static double Milliseconds(Action run, int runs = 1000, Action? before = null)
    {
        var times = new double[runs];
        for (var i = -runs; i < runs; i++)
        {
            before?.Invoke();
            var start = Stopwatch.GetTimestamp();
            run();
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[runs / 10];
    }
}
