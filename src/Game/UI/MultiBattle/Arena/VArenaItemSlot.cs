namespace Tamberlow.UI;

/// <summary>A place for a hero's arena gear: taken, free, or not yet opened.</summary>
public sealed class VArenaItemSlot : Component
{
    public Sprite _itemImage = null!, _grade = null!;
    public SceneObject _free = null!, _lock = null!, _chosen = null!;
    public Label itemName = null!;

    /// <summary>From 1.</summary>
    public int SlotNo { get; set; }

    /// <summary>Below 0 it is locked, 0 is a free place, above 0 the gear that lies there.</summary>
    public int itemNo { get; private set; }

    /// <summary>Arena points that open a place.</summary>
    public static int GetPrice(int slotNo) => Tables.ArenaConfig().PlacePrices.ElementAtOrDefault(slotNo - 1);

    public void SlotSetting(int number, bool isChosen)
    {
        itemNo = number;
        var item = Tables.ArenaItem(number);
        _lock.SetActive(number < 0);
        _free.SetActive(number == 0);
        _chosen.SetActive(isChosen && number >= 0);
        _itemImage.Object.SetActive(item is not null);
        _grade.Object.SetActive(item is not null);
        _itemImage.SpriteName = item?.IconName ?? "";
        _grade.SpriteName = $"Frame_itemBG_0{item?.EColosseumItemGrade ?? 1}";
        itemName.Text = item is not null ? L10N.GetLang(item.Name)
            : number < 0 ? CommonUtil.ConvNumToStr(GetPrice(SlotNo)) : L10N.GetLang("UI_ARENA_FREE_PLACE");
    }
}
