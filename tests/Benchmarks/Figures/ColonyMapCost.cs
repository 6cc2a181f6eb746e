namespace Tamberlow.Benchmarks.Figures;

/// <summary>The island of the colonies and the camps of one of them, under the whole heads-up display: what a frame of each costs.</summary>
sealed class ColonyMapCost : IFigure
{
    const int Rest = 542, Camps = 10;

    public void Measure()
    {
        var root = Stage.Open();
        Samples.Prepare();
        var colonies = root.Add<ColonySamples>();
        TemplateLibrary.Main.Find("UI/Hud/Main")!.Instantiate(root);
        var island = TemplateLibrary.Main.Find("Colony/Colony")!.Instantiate(root);
        colonies.Arrive(Rest);
        Measure("colonies");
        island.DestroyNow();
        TemplateLibrary.Main.Find("Colony/ColonyList")!.Instantiate(root);
        colonies.Look(Camps);
        Measure("camps");
    }

    static void Measure(string screen)
    {
        Stage.Settle();
        Figure.Print($"{screen}_bytes_per_frame", Stage.BytesPerFrame());
        Figure.Print($"{screen}_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds($"{screen}_update_ms", Stage.Update, 300);
    }
}
