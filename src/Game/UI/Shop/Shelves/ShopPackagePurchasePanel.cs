/*
 * Fills two shelves by answering two questions for the base list: in which row a product stands,
 * and how early. An empty row name keeps a product off the shelf. The base orders by rank, then by
 * ui_order, and only then groups into rows.
 */
namespace Tamberlow.UI;

/// <summary>Packages: those for beginners first, what is sold out last.</summary>
public sealed class ShopPackagePurchasePanel : ShopListPanel
{
    protected override string RowOf(VoGdPurchasableItem product)
    {
        if (product.type != (int)SHOP_ITEMTYPE.PACKAGE || product.limit_type == (int)SHOP_LIMIT_TYPE.TIMELIMIT)
            return "";
        if (!IsForBeginners(product))
            return "DragPanelSaleResourcesLarge_Package";
        // Sold-out packages for beginners vanish, while other packages keep their row and sink to
        // rank 2.
        return product.IsSoldOut ? "" : "DragPanelSaleResources_tall_02";
    }

    protected override int Rank(VoGdPurchasableItem product) => IsForBeginners(product) ? 0 : product.IsSoldOut ? 2 : 1;

    static bool IsForBeginners(VoGdPurchasableItem product) => product.limit_type == (int)SHOP_LIMIT_TYPE.CHARACTER;
}

/// <summary>What lasts for a month.</summary>
public sealed class ShopMonthlyPurchasePanel : ShopListPanel
{
    protected override string RowOf(VoGdPurchasableItem product) => (SHOP_ITEMTYPE)product.type switch
    {
        SHOP_ITEMTYPE.PURCHASED_ADPACK or SHOP_ITEMTYPE.PURCHASED_RAIDPACK => "DragPanelSaleResources_tall_subscribe",
        SHOP_ITEMTYPE.LOGIN_VALUE or SHOP_ITEMTYPE.LOGIN_PREMIUM => "DragPanelSaleMonthly",
        _ => "",
    };

    /// <summary>
    /// Ranks by row name, so a renamed row in RowOf must be renamed here too.
    /// </summary>
    protected override int Rank(VoGdPurchasableItem product) => RowOf(product) == "DragPanelSaleMonthly" ? 0 : 1;
}
