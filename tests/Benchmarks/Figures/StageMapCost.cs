using System.Diagnostics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>The map of the city with the most armies, under the whole heads-up display: how long it takes to open, and what a frame of it costs.</summary>
sealed class StageMapCost : IFigure
{
    const int Openings = 20, FramesInCity = 300;

    public void Measure()
    {
        var root = Stage.Open();
        Samples.Prepare();
        TemplateLibrary.Main.Find("UI/Hud/Main")!.Instantiate(root);
        var city = Tables.GetBattleCity().MaxBy(city => new BattleMapData(city.idx) is var map ? map._gdArmyList.Count + map._battleBossList.Count : 0)!;
        var campaign = root.Add<StageSamples>();
        campaign.Beat(city.EBattleArmyID + 104);
        VMMainUI.HandleUIVisibility((int)Enums.ScType.City);
        for (var frame = 0; frame < FramesInCity; frame++)
            Stage.Update(); // meanwhile the map is prepared
        Stage.Settle();
        Rehearsal.Run(); // as at the title
        Snapshot.Take().Dispose(); // nothing that was drawn before is still under way
        var watch = Stopwatch.StartNew();
        var map = Prefabs.Create<VMBattleMap>("Battle/VMBattleMap", root);
        campaign.Visit(city.idx);
        Stage.Update();
        Figure.Print("stage_first_open_ms", watch.Elapsed.TotalMilliseconds); // with all that is read but once
        Stage.Settle();
        Figure.Print("stage_bytes_per_frame", Stage.BytesPerFrame());
        Figure.Print("stage_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds("stage_update_ms", Stage.Update, 300);
        map.Object.DestroyNow();
        Figure.Print("stage_open_ms", Enumerable.Range(0, Openings).Min(_ => Open(root, campaign, city.idx)));
    }

    static double Open(SceneObject root, StageSamples campaign, int city)
    {
        var watch = Stopwatch.StartNew();
        var map = Prefabs.Create<VMBattleMap>("Battle/VMBattleMap", root);
        campaign.Visit(city);
        Stage.Update();
        var time = watch.Elapsed.TotalMilliseconds;
        map.Object.DestroyNow();
        return time;
    }
}
