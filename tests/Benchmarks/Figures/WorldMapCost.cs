using System.Diagnostics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>The whole world with its sixty cities, under the whole heads-up display: how long it takes to open, and what a frame of it costs.</summary>
sealed class WorldMapCost : IFigure
{
    const int Openings = 10;

    public void Measure()
    {
        var root = Stage.Open();
        Samples.Prepare();
        TemplateLibrary.Main.Find("UI/Hud/Main")!.Instantiate(root);
        var world = root.Add<WorldSamples>();
        Stage.Settle();
        Figure.Print("world_first_open_ms", Open(root, world)); // with all that is read but once
        world.ZoomOut();
        Stage.Settle();
        Figure.Print("world_bytes_per_frame", Stage.BytesPerFrame());
        Figure.Print("world_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds("world_update_ms", Stage.Update, 300);
        Close(root);
        Figure.Print("world_open_ms", Enumerable.Range(0, Openings).Min(_ =>
        {
            var time = Open(root, world);
            Close(root);
            return time;
        }));
    }

    static double Open(SceneObject root, WorldSamples world)
    {
        var watch = Stopwatch.StartNew();
        Prefabs.Create("world/VMWorld", root);
        world.Visit((int)Enums.SeasonIdx.Spring);
        Stage.Update();
        return watch.Elapsed.TotalMilliseconds;
    }

    static void Close(SceneObject root) => root.GetBelow<VMWorld>()!.Object.DestroyNow();
}
