/*
 * Measures templates without a window: copying a page of nested rows, and building a scrolling
 * list row by row. Both work on one Headless game and destroy what they made within the timed run,
 * so each run starts without the objects of the last.
 */
namespace Tamberlow.Benchmarks.Figures;

/// <summary>The time to copy a screen of 200 objects, and to open a list of 1,000 rows.</summary>
sealed class TemplateSpeed : IFigure
{
    const string Row = """
        <Object Component="BoxCollider" Size="800 120">
          <Sprite Name="Ground" SpriteName="Panel_listRow" Kind="Sliced" Size="800 120" />
          <Sprite Name="Icon" SpriteName="icon_star" Size="100 100" At="-300 0 -1" />
          <Label Name="Title" Text="Marcus Tullius" Size="34" At="0 20 -1" />
          <Label Name="Rank" Text="Centurion" Size="28" At="0 -20 -1" />
        </Object>
        """;

    public void Measure()
    {
        using var game = new Headless();
        // Any path but "Row" yields the page. It repeats the row 40 times, and a row is one object
        // with four children, which makes the 200.
        var library = new TemplateLibrary(path => path == "Row" ? Row : """<Object><Include Repeat="40" Template="Row" /></Object>""");
        var page = library.Find("Page")!;
        Figure.PrintMilliseconds("template_200_objects_ms", () =>
        {
            page.Instantiate(game.Root).DestroyNow();
            game.RunFrame(); // which parts the dead, or all of them would pile up
        });

        // Found before the timing starts, so the list's time covers copying rows but not the first
        // look-up of the template.
        var row = library.Find("Row")!;
        Figure.PrintMilliseconds("list_1000_rows_ms", () => OpenList(game, row), runs: 10);
    }

    static void OpenList(Headless game, Template row)
    {
        var view = new SceneObject("List", game.Root).Add<ScrollView>();
        view.Object.Add<ClipPanel>();
        var grid = new SceneObject("Rows", view.Object).Add<Grid>();
        grid.arrangement = Arrangement.Vertical;
        grid.cellHeight = 120;
        for (var i = 0; i < 1000; i++)
            row.Instantiate(grid.Object);
        // The rows get their places before the view is reset and the frame is run.
        grid.Reposition(ignoreStarted: true);
        view.ResetPosition();
        game.RunFrame();
        view.Object.DestroyNow();
    }
}
