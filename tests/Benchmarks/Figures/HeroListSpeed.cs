/*
 * Gives the player heroes and things, then times the opening of the hero page and afterwards the
 * scrolling of the page that the last opening left behind. Heroes and things go in before the
 * first page is made, and are not changed again.
 */
namespace Tamberlow.Benchmarks.Figures;

/// <summary>The column of 200 heroes with a full bag: from its opening to the first picture, and a frame while it is scrolled.</summary>
sealed class HeroListSpeed : IFigure
{
    const int Count = 200, Things = 300;

    public void Measure()
    {
        var root = Stage.Open();
        Tables.Load(TableSource.Packs);
        Samples.Prepare();
        AddHeroes();
        SceneObject? page = null;
        Figure.PrintMilliseconds("heroes_200_open_ms", () =>
        {
            page?.DestroyNow();
            page = Prefabs.Create("Prefabs/Popup/LargePopup/HeroSelectPanel.prefab", root);
            page.Get<HeroSelectPanel>()!.Initialize(false, new(), null);
            Stage.Frame();
        }, 30);

        Stage.Settle();
        var list = page!.GetBelow<DragListTab>()!;
        var place = 0;
        // Seven shares no factor with 200, so the list visits all 200 places before one comes
        // again: 7, 14, up to 196, then 3. The cast keeps the division from yielding 0 each time.
        Figure.PrintMilliseconds("heroes_200_scroll_ms", () =>
        {
            place = (place + 7) % Count;
            list._drag.SetRelativePosition(0, (float)place / Count);
            Loop.Advance(1 / 60.0);
            Snapshot.Prepare();
        }, 300);
    }

    static void AddHeroes()
    {
        var kinds = Tables.GetHeroData();
        // Kinds repeat when the table is shorter than 200, and levels go round from 1 to 24.
        for (var i = 0; i < Count; i++)
            User.Hero.SetHero(new()
            {
                OwnerHeroID = 1000 + i, EHeroID = kinds[i % kinds.Count].idx, Level = 1 + i % 24, IsRecruit = 1, ESoldierID = 1, ESoldierTitleID = 1,
            });
        for (var i = 0; i < Things; i++)
            User.Item.AddItem(new() { OwnerItemID = 2000 + i, EItemID = 1015, EItemTypeID = (int)Enums.AllResourceType.PartsItem, Count = 1 });
    }
}
