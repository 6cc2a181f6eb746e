using System.Diagnostics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>
/// A full page of neighbours under the whole heads-up display, in spring and while it snows: what a frame costs, and how long a
/// new page takes.
/// </summary>
sealed class AreaCost : IFigure
{
    const int Pages = 20;

    public void Measure()
    {
        var root = Stage.Open();
        Samples.Prepare();
        TemplateLibrary.Main.Find("UI/Hud/Main")!.Instantiate(root);
        var area = root.Add<AreaSamples>();
        VMArea.Prepare();
        Stage.Settle();
        var watch = Stopwatch.StartNew();
        Prefabs.Create<VMArea>("Area/VMArea", root);
        area.Visit((int)Enums.SeasonIdx.Spring);
        Stage.Update();
        Figure.Print("area_first_open_ms", watch.Elapsed.TotalMilliseconds); // with all that is read but once
        foreach (var season in new[] { Enums.SeasonIdx.Winter, Enums.SeasonIdx.Spring })
        {
            area.Visit((int)season);
            Stage.Settle();
            var name = $"area_{season}".ToLowerInvariant();
            Figure.Print($"{name}_bytes_per_frame", Stage.BytesPerFrame());
            Figure.Print($"{name}_draw_calls", GameWindow.DrawCalls);
            Figure.PrintMilliseconds($"{name}_update_ms", Stage.Update, 300);
        }
        Figure.Print("area_page_ms", Enumerable.Range(0, Pages).Min(_ => Turn(area)));
    }

    static double Turn(AreaSamples area)
    {
        var watch = Stopwatch.StartNew();
        area.ShowPage();
        Stage.Update();
        return watch.Elapsed.TotalMilliseconds;
    }
}
