/*
 * Sorts the shop's products onto three shelves: RowOf names the row in which a product is shown,
 * or gives an empty string for one that belongs elsewhere. Items and chests share one product
 * type, so only the range of reward_id keeps them apart.
 */
namespace Tamberlow.UI;

/// <summary>Things for every day, and what comes in small packages.</summary>
public sealed class ShopItemPurchasePanel : ShopListPanel
{
    /// <summary>
    /// The bounds are exclusive: 1500 gets the small row, 3500 the tall one, while 2500 is left to
    /// the chests and 2000 fits neither shelf.
    /// </summary>
    protected override string RowOf(VoGdPurchasableItem product) => product.type != (int)SHOP_ITEMTYPE.PURCHASED_WITHGOLD ? "" : product.reward_id switch
    {
        0 or (> 1000 and < 2000) => "DragPanelSaleResources",
        > 3000 and < 4000 => "DragPanelSaleResources_tall_02",
        _ => "",
    };
}

/// <summary>Chests, with what they may hold.</summary>
public sealed class ShopChestPurchasePanel : ShopListPanel
{
    protected override string RowOf(VoGdPurchasableItem product) =>
        product is { type: (int)SHOP_ITEMTYPE.PURCHASED_WITHGOLD, reward_id: > 2000 and < 3000 } ? "DragPanelSaleResources_tall_01" : "";
}

/// <summary>Gold that the store sells.</summary>
public sealed class ShopResourcesPurchasePanel : ShopListPanel
{
    public Label _lbOwned = null!;

    public override void UpdateResourcesList()
    {
        base.UpdateResourcesList();
        _lbOwned.Text = CommonUtil.ConvNumToStr(User.Player.GetPoint());
    }

    protected override string RowOf(VoGdPurchasableItem product) => product.type == (int)SHOP_ITEMTYPE.GOLD ? "DragPanelSaleGold" : "";
}
