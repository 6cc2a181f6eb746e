namespace Tamberlow.Data;

/// <summary>The items of the point shop, by kind.</summary>
public sealed class DaoUdCashItem : DaoUdBase
{
    public List<VoUdCashItem> _listTimeItem = [], _listPartsItem = [], _listTreasureBoxItem = [];

    public void AddItem(VoUdCashItem item)
    {
        switch ((Enums.ItemType)item.EItemTypeID)
        {
            case Enums.ItemType.TimeItem:
                AddTimeItem(item);
                break;
            case Enums.ItemType.PartsItem:
                AddPartsItem(item);
                break;
            case Enums.ItemType.TreasureItem:
                AddTreasureBoxItem(item);
                break;
        }
    }

    public void AddTimeItem(VoUdCashItem item) => Add(_listTimeItem, item);
    public void AddPartsItem(VoUdCashItem item) => Add(_listPartsItem, item);
    public void AddTreasureBoxItem(VoUdCashItem item) => Add(_listTreasureBoxItem, item);

    public List<VoUdCashItem> GetTimeItemList() => _listTimeItem;
    public List<VoUdCashItem> GetPartsItemList() => _listPartsItem;
    public List<VoUdCashItem> GetTreasureBoxItemList() => _listTreasureBoxItem;

    public void SetItemCount(int itemId, int count)
    {
        foreach (var item in _listTimeItem.Concat(_listPartsItem).Concat(_listTreasureBoxItem).Where(item => item.EItemID == itemId))
            item.Count = count;
    }

    static void Add(List<VoUdCashItem> list, VoUdCashItem item) =>
        list.Merge(item, held => held.EItemID == item.EItemID, held => held.Count = item.Count);
}
