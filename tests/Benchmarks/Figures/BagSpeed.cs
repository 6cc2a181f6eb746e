/*
 * Fills the player's bag once, then times two things on it: building the storage page from
 * nothing, and sorting the page that the last of those runs left open. The second part therefore
 * depends on the first.
 */
namespace Tamberlow.Benchmarks.Figures;

/// <summary>A bag with 500 pieces: from its opening to the first picture, and until it is sorted anew.</summary>
sealed class BagSpeed : IFigure
{
    const int Count = 500;

    public void Measure()
    {
        var root = Stage.Open();
        Tables.Load(TableSource.Packs);
        Samples.Prepare();
        var parts = Tables._item.GetPartItemData();
        // Steps of seven through the part table, wrapping at its end, mix the kinds; levels run
        // from 0 to 8.
        for (var i = 0; i < Count; i++)
            User.Item.AddItem(new()
            {
                OwnerItemID = 1000 + i, EItemID = parts[i * 7 % parts.Count].idx, EItemTypeID = (int)Enums.ItemType.PartsItem, Count = 1, Level = i % 9,
            });
        SceneObject? page = null;
        Figure.PrintMilliseconds("bag_500_open_ms", () =>
        {
            // Removing the previous page falls within the measured time; only the very first run
            // has none.
            page?.DestroyNow();
            page = Prefabs.Create("Prefabs/Popup/LargePopup/ItemStoragePanel.prefab", root);
            page.Get<ItemListPanel>()!.Initialize(false, new(), null);
            page.Get<ItemListPanel>()!.OnTabOpen();
            Stage.Frame();
        }, 30);

        Stage.Settle();
        var isDescending = false;
        Figure.PrintMilliseconds("bag_500_sort_ms", () =>
        {
            // Turning the order round each time keeps the sort from meeting a list already in the
            // order asked for.
            isDescending = !isDescending;
            ItemListPanel.Instance!.Sort(User.Item.GetPartsItem(), "btnSortLevel", isDescending);
            Stage.Frame();
        }, 60);
    }
}
