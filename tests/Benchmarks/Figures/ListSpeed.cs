/*
 * Builds one list by hand and uses it for both measurements: first its rows are created again and
 * again from the same rewards, then the finished list is scrolled in steps of seven places.
 */
namespace Tamberlow.Benchmarks.Figures;

/// <summary>A list of 1,000 rows: from the data to the first picture, and a frame while it is scrolled.</summary>
sealed class ListSpeed : IFigure
{
    /// <summary>
    /// Amounts from 1 to 1,000 make each row's text differ from the others.
    /// </summary>
    static readonly ResourcePair[] Rewards = [.. Enumerable.Range(1, 1000).Select(i => new ResourcePair(i, Enums.AllResourceType.Coin))];

    public void Measure()
    {
        var list = CreateList(Stage.Open());
        Figure.PrintMilliseconds("list_1000_rows_open_ms", () =>
        {
            list.CreateTab(Rewards, "BtnResourceReceivedShowMail", "row", list);
            Stage.Frame();
        }, 30);

        Stage.Settle();
        var place = 0;
        Figure.PrintMilliseconds("list_1000_rows_scroll_ms", () =>
        {
            place = (place + 7) % Rewards.Length;
            list._drag.SetRelativePosition(0, (float)place / Rewards.Length);
            Loop.Advance(1 / 60.0);
            Snapshot.Prepare();
        }, 300);
    }

    static DragListTab CreateList(SceneObject root)
    {
        var page = Prefabs.Create("UI/Parts/List", root);
        // The page stays inactive until the list has its scroll view and grid, so that nothing
        // wakes up with these fields empty. For the same reason the search must include inactive
        // objects.
        page.SetActive(false);
        var list = page.Add<DragListTab>();
        (list._drag, list._grid) = (page.GetBelow<ScrollView>(includeInactive: true)!, page.GetBelow<Grid>(includeInactive: true)!);
        page.SetActive(true);
        return list;
    }
}
