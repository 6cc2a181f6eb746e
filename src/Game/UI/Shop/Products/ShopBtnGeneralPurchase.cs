namespace Tamberlow.UI;

/// <summary>A product on a small card.</summary>
public sealed class ShopBtnGeneralPurchase : ProductButton
{
    /// <summary>A card without room to say that there is just one.</summary>
    public bool isSmallPanel;

    protected override void Show(VoGdPurchasableItem info)
    {
        base.Show(info);
        var look = $"Shop_button_small_{LookOf(info)}";
        spBack.SpriteName = look;
        spBackHeader.SpriteName = $"{look}_header";
        var hasHeader = info.limit_num > (isSmallPanel ? 1 : 0);
        spBackHeader.Object.SetActive(hasHeader);
        lbAmountLeftForPurchase.Object.SetActive(hasHeader);
    }
}
