namespace Tamberlow.Data;

/// <summary>An item that can be bought with points.</summary>
public sealed class VoUdCashItem(int eItemId, int eItemTypeId, int count)
{
    public int EItemID = eItemId, EItemTypeID = eItemTypeId, Count = count;

    /// <summary>The row of the item, of a class that depends on its kind.</summary>
    public object? _item = Tables.GetItemData(eItemTypeId, eItemId);
    public VoGdCashShopItem? _cashItem = Tables.GetCashItem(eItemId);
}
