namespace Tamberlow.UI;

/// <summary>A shelf: the products of some kinds, in rows that look alike.</summary>
public abstract class ShopListPanel : ShopContentBase, IOnClickEventHandler
{
    const int SecondsToRefresh = 60;

    public DragListTab dragListTab = null!;

    /// <summary>The rows of the list as it stands.</summary>
    string[] _rows = [];
    int _secondsShown;

    /// <summary>The kind of product for which the player has come.</summary>
    SHOP_ITEMTYPE? _wanted;

    /// <summary>A shelf on which nothing is sold is not there.</summary>
    public override bool IsVisible => base.IsVisible && Products.Any(product => product.gbAvailable && RowOf(product).Length > 0);

    static IEnumerable<VoGdPurchasableItem> Products => Tables.Shop.GetAllData();

    public override void OpenPopup()
    {
        base.OpenPopup();
        _secondsShown = 0;
        _wanted = null;
        UpdateResourcesList();
        dragListTab.FocusToFirstItem();
    }

    /// <summary>Brings a kind of product into view, as soon as it is known to be on the shelf.</summary>
    public void LookFor(SHOP_ITEMTYPE type)
    {
        _wanted = type;
        dragListTab.FocusTo(dragListTab.GetButtons().OfType<ProductButton>().FirstOrDefault(card => card.Info?.type == (int)type), dragListTab.GetButtons());
    }

    /// <summary>Fills the shelf anew. While its rows stay what they are, nothing moves below the player's hand.</summary>
    public virtual void UpdateResourcesList()
    {
        var products = Products.Where(product => product.isAvailable && RowOf(product).Length > 0)
            .OrderBy(Rank).ThenBy(product => product.ui_order).Take(Room).ToList();
        string[] rows = [.. products.Select(RowOf)];
        if (rows.SequenceEqual(_rows))
        {
            foreach (var (button, product) in dragListTab.GetButtons().Where(button => !button.IsEmpty).Zip(products))
                button.UpdateGeneralInfo(product);
            return;
        }
        _rows = rows;
        dragListTab.CleanList();
        foreach (var group in products.GroupBy(RowOf))
            dragListTab.Append([.. group], group.Key, "Row", this);
        if (_wanted is { } type)
            LookFor(type);
    }

    public override void UpdateTimer()
    {
        base.UpdateTimer();
        _secondsShown++;
        if (_secondsShown % SecondsToRefresh == 0)
            UpdateResourcesList();
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go.GetAbove<ProductButton>() is { CanBuy: true, Info: { } product })
            Choose(product);
    }

    public virtual void OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(NetworkEventDispatcher.GetInstance().ScShopItemUpdateEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateP2EPointUpdateEvent, _ => Refresh());
    }

    void Refresh()
    {
        if (Object.ActiveInHierarchy)
            UpdateResourcesList();
    }

    /// <summary>The row in which a product stands; an empty name for what this shelf does not sell.</summary>
    protected abstract string RowOf(VoGdPurchasableItem product);

    /// <summary>How many products are shown.</summary>
    protected virtual int Room => int.MaxValue;

    /// <summary>Lower ranks stand first.</summary>
    protected virtual int Rank(VoGdPurchasableItem product) => 0;

    protected virtual void Choose(VoGdPurchasableItem product) => NetSendShop.Buy(product);
}
