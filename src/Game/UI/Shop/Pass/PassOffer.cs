namespace Tamberlow.UI;

/// <summary>
/// The button that buys a pass, with its price. It makes room for a word once the pass is the player's own, and is not there
/// where nobody sells it.
/// </summary>
public sealed class PassOffer : Component
{
    /// <summary>The kind of product that it sells, a <see cref="SHOP_ITEMTYPE"/>.</summary>
    public int _product;
    public UILabelButton _button = null!;

    /// <summary>Shown instead of the button.</summary>
    public SceneObject? _owned;

    /// <summary>Says above the button for how long, where there is a choice.</summary>
    public SceneObject? _caption;

    VoGdPurchasableItem? Product => Tables.Shop.GetFirstItemWithType(_product);

    public void Refresh()
    {
        var isOwned = NetSendShop.IsOwned(_product);
        _owned?.SetActive(isOwned);
        _button.Object.SetActive(!isOwned && Product is { isAvailable: true });
        _caption?.SetActive(_button.Object.ActiveSelf);
        if (Product is { } product)
            _button.SetupIconWithText(product.IsForMoney ? product.price_en : CommonUtil.ConvNumToStr(product.price),
                product.IsForMoney ? "" : "icon_resoucePoint", 0, 0);
    }

    protected override void OnCreated() => _button.Object.OnClick(_ =>
    {
        if (Product is { } product)
            NetSendShop.Buy(product);
    });

    protected override void OnShown() => Refresh();
}
