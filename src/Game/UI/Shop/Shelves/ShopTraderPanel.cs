namespace Tamberlow.UI;

/// <summary>A shelf with a coin of its own, kept by somebody who knows where to get more of it.</summary>
public abstract class ShopTraderPanel : ShopListPanel
{
    public Label _lbOwned = null!;

    /// <summary>What one has to pay with here.</summary>
    protected abstract int Owned { get; }

    /// <summary>The key of what is said about a price that is too high.</summary>
    protected abstract string TooDear { get; }

    public override void UpdateResourcesList()
    {
        base.UpdateResourcesList();
        _lbOwned.Text = CommonUtil.ConvNumToStrOnlyComma(Owned);
    }

    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (go?.GetAbove<ProductButton>() is { IsTooDear: true } || !press)
            SimpleDescPopup.Press(go ?? Object, press, L10N.GetLang(TooDear));
    }

    /// <summary>What is sold out stands last.</summary>
    protected override int Rank(VoGdPurchasableItem product) => product.IsSoldOut ? 1 : 0;
}

/// <summary>What laurels are good for.</summary>
public sealed class ShopP2EPurchasePanel : ShopTraderPanel
{
    /// <summary>Comes with the level at which laurels can be won.</summary>
    public override bool IsVisible => base.IsVisible && (Owned > 0 || Tables.IsFeatureUnlocked("LAURELS"));

    protected override int Owned => User.Player.p2ePoint;
    protected override string TooDear => "UI_MSG_NOTENOUGH_P2EPOINT";

    protected override string RowOf(VoGdPurchasableItem product) => product.type == (int)SHOP_ITEMTYPE.PURCHASED_WITH_P2EPoint ? "DragPanelSaleTrader" : "";
}

/// <summary>What the coin of the season's event buys while the event lasts.</summary>
public sealed class ShopEventPurchasePanel : ShopTraderPanel
{
    public Label _lbEvent = null!;
    public Sprite _spTrader = null!, _spCoin = null!;

    protected override int Owned => User.Item.GetCount(Running?.Coin ?? 0);
    protected override string TooDear => "MSG_ERROR_NOTENOUGHSNOW";

    VoGdSeasonEvent? _shown;

    static VoGdSeasonEvent? Running => DaoUdEventBanner.GetSeasonEvent();

    /// <summary>Who stands here when the day turns sees the next event's goods.</summary>
    public override void UpdateTimer()
    {
        base.UpdateTimer();
        if (_shown is null)
            return;
        if (_shown == Running && User.EventBanner.GetEvent(_shown.idx) is { } running)
        {
            lbTimeRemainEvent!.Text = CommonUtil.SecondsToStringFlexible(running.endTime - Clock.UtcNow, "Day");
            return;
        }
        _shown = null;
        Server.SendShop.CsShopItemList();
    }

    public override void UpdateResourcesList()
    {
        base.UpdateResourcesList();
        _shown = Running;
        if (_shown is not { } running)
            return;
        _lbEvent.Text = L10N.GetLang(running.Name);
        _spTrader.SpriteName = _spTrader.FullNameOf(running.Face);
        _spCoin.SpriteName = Tables.GetNormalItemData(running.Coin)?.ImageName ?? "";
        UpdateTimer();
    }

    protected override string RowOf(VoGdPurchasableItem product) =>
        product.type == (int)SHOP_ITEMTYPE.PURCHASED_WITH_EVENTPoint && product.priceID == Running?.Coin ? "DragPanelSaleTrader" : "";
}
