namespace Tamberlow.UI;

/// <summary>One package by itself, with all that is in it.</summary>
public sealed class ShopPackagePurchasePopup : BasePopup
{
    /// <summary>Shows the product, and its price on a button.</summary>
    public ShopBtnGeneralPurchase display = null!;
    public PackageRewardInfoSection resourcesList = null!;

    public void Select(VoGdPurchasableItem product)
    {
        display.UpdateGeneralInfo(product);
        resourcesList.UpdateRewards(product.reward_id);
    }

    protected override void OnCreated() => display.btnPurchase.Object.OnClick(_ =>
    {
        if (display is { CanBuy: true, Info: { } product })
            NetSendShop.Buy(product);
    });
}
