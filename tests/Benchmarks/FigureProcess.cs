using System.Diagnostics;

namespace Tamberlow.Benchmarks;

/// <summary>Every class of figures is measured in a fresh process, so that none disturbs another.</summary>
static class FigureProcess
{
    public const string Alone = "--alone";

    static readonly TimeSpan Longest = TimeSpan.FromMinutes(2);

    public static bool Run(string name)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [Alone, name]);
        // Where the processor also draws, it does so beside the measured thread, as a graphics card would.
        start.Environment["mesa_glthread"] = "true";
        start.Environment["MESA_DEBUG"] = "silent"; // or it tells of the line above each time
        start.Environment["SDL_VIDEODRIVER"] = "offscreen"; // the yardstick, too, needs no screen
        if (name == nameof(Figures.SpriteSpeed))
            start.Environment["LP_NUM_THREADS"] = "0"; // else it draws on all cores, and what is measured begins on a cold one
        if (name is nameof(Figures.ServerSpeed) or nameof(Figures.NeighbourCost))
            start.Environment["DOTNET_TieredPGO"] = "0"; // as in the server's own program
        using var run = Process.Start(start)!;
        if (!run.WaitForExit(Longest))
            run.Kill();
        run.WaitForExit();
        if (run.ExitCode != 0)
            Console.Error.WriteLine($"{name} failed.");
        return run.ExitCode == 0;
    }
}
