namespace Tamberlow.UI;

/// <summary>The shop's window to the street: what is on in the city, and below it the best of all shelves. What is sold out makes room for the next.</summary>
public sealed class ShopFeaturedPurchasePanel : ShopListPanel
{
    /// <summary>Holds the banners of events side by side.</summary>
    public Grid bannerList = null!;

    /// <summary>Stands there while no event has a banner.</summary>
    public SceneObject _welcome = null!;

    public override bool IsVisible => true;

    protected override int Room => 5;

    public override void UpdateResourcesList()
    {
        base.UpdateResourcesList();
        ShowBanners();
    }

    protected override string RowOf(VoGdPurchasableItem product) =>
        product.featuredItem == 0 || product.IsSoldOut || NetSendShop.IsOwned(product.type) ? "" : "DragPanelSaleResources_One";

    protected override int Rank(VoGdPurchasableItem product) => product.featuredItem;

    /// <summary>Packages and what lasts for a month are explained on their own shelves.</summary>
    protected override void Choose(VoGdPurchasableItem product)
    {
        switch ((SHOP_ITEMTYPE)product.type)
        {
            case SHOP_ITEMTYPE.PACKAGE:
                shoppingPopup?.SelectButton((int)VShoppingPopup.Category.Package);
                break;
            case SHOP_ITEMTYPE.PURCHASED_ADPACK or SHOP_ITEMTYPE.PURCHASED_RAIDPACK:
                shoppingPopup?.SelectButton((int)VShoppingPopup.Category.Monthly);
                break;
            default:
                base.Choose(product);
                break;
        }
    }

    /// <summary>Banners that still stand in their place stay there.</summary>
    void ShowBanners()
    {
        var level = User.Player.GetLevel();
        var wanted = User.EventBanner.GetAllEventBanners()
            .Where(banner => banner.IsVisible(level) && banner.target.Length > 0 && Prefabs.Exists(banner.target)).OrderBy(banner => banner.uiOrder).ToList();
        var shown = bannerList.Object.GetAllBelow<EventBannerBase>(includeInactive: true);
        var kept = shown.Zip(wanted).TakeWhile(pair => pair.First.targetEvent?.IsSame(pair.Second) == true).Count();
        foreach (var old in shown.Skip(kept))
            old.Object.DestroyNow();
        foreach (var banner in wanted.Skip(kept))
            Prefabs.Create<EventBannerBase>(banner.target, bannerList.Object).SetEvent(banner);
        bannerList.Reposition();
        _welcome.SetActive(wanted.Count == 0);
    }
}
