namespace Tamberlow.UI;

/// <summary>An offer that stands for a few days only.</summary>
public sealed class ShopLimitPurchasePanel : BasePopup, IOnClickEventHandler
{
    public DragListTab dragListTab = null!;

    /// <summary>Offers of lower levels make way for the highest.</summary>
    public bool useOnlyHighestLevel = true;

    /// <summary>What is on offer now, by level.</summary>
    public List<VoGdPurchasableItem> GetAvailableLimitedPackages()
    {
        var level = User.Player.GetLevel();
        var offers = Tables.Shop.GetAllData()
            .Where(product => product is { isAvailable: true, limit_type: (int)SHOP_LIMIT_TYPE.TIMELIMIT }).OrderBy(product => product.level).ToList();
        var open = offers.FindAll(IsOpen);
        if (!useOnlyHighestLevel || open.Count == 0)
            return open;
        var best = open[^1];
        return offers.Exists(other => !IsOpen(other) && other.level <= level && other.level > best.level) ? [] : [best];
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        Show(GetAvailableLimitedPackages());
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go.GetAbove<ProductButton>() is { CanBuy: true, Info: { } product })
            NetSendShop.Buy(product);
    }

    public void OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnCreated()
    {
        this.Hear(NetworkEventDispatcher.GetInstance().ScShopItemUpdateEvent, UpdateList);
        this.Hear(TimerController.OnUpdate, UpdateList);
    }

    static bool IsOpen(VoGdPurchasableItem product) => product.limitedPurchasDate >= Clock.UtcNow && !product.IsSoldOut;

    void Show(List<VoGdPurchasableItem> offers) => dragListTab.ShowAll(offers, "DragPanelSaleResourcesLarge_Package", "Package", this);

    /// <summary>A new level brings a better offer. Without any there is nothing to look at, and no button that leads here.</summary>
    void UpdateList()
    {
        if (!Object.ActiveInHierarchy)
            return;
        if (GetAvailableLimitedPackages() is { Count: > 0 } offers)
        {
            Show(offers);
            return;
        }
        ClosePopup(false);
        NetworkEventDispatcher.GetInstance().ScShopLimitPackageAction();
    }
}
