namespace Tamberlow.UI;

/// <summary>The shop: its shelves at the left, what one can pay with at the top.</summary>
public sealed class VShoppingPopup : VLeftAlignedPopup
{
    public enum Category { Featured, EventPopup, BattlePass, UI_SHOP_P2ESHOP, Resource, Package, Chest, Item, Monthly }

    public Label lbCoinRemain = null!, lbGoldRemain = null!, lbP2EPointRemain = null!;

    /// <summary>What the running event's goods are paid with.</summary>
    public SceneObject goEventCoin = null!;
    public Sprite _spEventCoin = null!;
    public Label lbEventCoin = null!;

    List<BasePopup> _previousPopups = [];
    ShopContentBase? _currentlyOpened;
    AudioManager.BGM_SOUND _previousBGM;

    static VoGdNormalItem? EventCoin => Tables.GetNormalItemData(DaoUdEventBanner.GetSeasonEvent()?.Coin ?? 0);

    /// <summary>Its music is heard, also while news hides it.</summary>
    static bool IsPlaying => AudioManager.GetCurrentBGM() == AudioManager.BGM_SOUND.SHOP;

    /// <summary>Whether a shelf is there and has something on it.</summary>
    public static bool Has(Category category) =>
        VMController.GetInstance()?.Object.GetBelow<VShoppingPopup>(includeInactive: true)?.PanelOf((int)category) is { IsVisible: true };

    public override void OpenPopup() => OpenPopup((int)Category.Featured, false);

    /// <param name="idx">The category to open.</param>
    /// <param name="savePreviousPopup">Whether the popups that are open now come back when the shop closes.</param>
    public void OpenPopup(int idx, bool savePreviousPopup)
    {
        if (savePreviousPopup)
            _previousPopups = ShownPopups.HideOthers(Object);
        if (!IsPlaying)
            _previousBGM = AudioManager.GetCurrentBGM();
        base.OpenPopup();
        AudioManager.PlayBGMSound(AudioManager.BGM_SOUND.SHOP);
        GamebaseManager.Instance.UpdateProductList(true);
        Server.SendShop.CsShopItemList();
        RefreshButtons();
        SelectButton(PanelOf(idx) is { IsVisible: true } ? idx : (int)Category.Featured);
    }

    /// <summary>The switch group tells which shelf is chosen.</summary>
    public void OnMenuSelected(SceneObject go)
    {
        _currentlyOpened?.ClosePopup(false);
        _currentlyOpened = go.GetBelow<ShopContentBase>(includeInactive: true);
        _currentlyOpened?.OpenPopup();
    }

    /// <summary>A shelf without anything to buy has no entry.</summary>
    public void RefreshButtons()
    {
        for (var i = 0; i < groupButtons.Elements.Count; i++)
            _buttons[i].Object.SetActive(PanelOf(i) is { IsVisible: true });
    }

    public void UpdateResources()
    {
        lbCoinRemain.Text = CommonUtil.ConvNumToStr(User.Player.GetCoin());
        lbGoldRemain.Text = CommonUtil.ConvNumToStr(User.Player.GetPoint());
        lbP2EPointRemain.Text = CommonUtil.ConvNumToStrOnlyComma(User.Player.p2ePoint);
        goEventCoin.SetActive(EventCoin is not null);
        _spEventCoin.SpriteName = EventCoin?.ImageName ?? "";
        lbEventCoin.Text = CommonUtil.ConvNumToStrOnlyComma(User.Item.GetCount(EventCoin?.idx ?? 0));
    }

    /// <summary>What was hidden for the shop comes back as it was.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        if (IsPlaying && !ondestroy)
            AudioManager.PlayBGMSound(_previousBGM);
        _currentlyOpened?.ClosePopup(ondestroy);
        _currentlyOpened = null;
        base.ClosePopup(ondestroy);
        foreach (var popup in _previousPopups.Where(popup => !popup.IsDestroyed))
            popup.Object.SetActive(true);
        _previousPopups = [];
    }

    protected override void OnCreated()
    {
        this.Hear(NetworkEventDispatcher.GetInstance().ScShopItemUpdateEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdatePointEvent, _ => UpdateResources());
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent, _ => UpdateResources()); // a neighbour may raid the city meanwhile
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateP2EPointUpdateEvent, _ => UpdateResources());
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Server.SendShop.CsShopItemList); // the next event has other goods
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => Server.SendShop.CsShopItemList()); // and a larger city
        lbCoinRemain.Object.OnPress((go, pressed) => SimpleDescPopup.Press(go, pressed, VUIRightTop.ExplainCoin()));
        lbGoldRemain.Object.OnPress((go, pressed) => SimpleDescPopup.Press(go, pressed, L10N.GetLang("MAIN_UI_DESP5")));
        lbP2EPointRemain.Object.OnPress((go, pressed) => SimpleDescPopup.Press(go, pressed, VUIRightTop.ExplainP2EPoints()));
        lbEventCoin.Object.OnPress((go, pressed) => SimpleDescPopup.Press(go, pressed, L10N.GetLang(EventCoin?.ItemDesc)));
    }

    /// <summary>Also when it comes back from behind news: it hears nothing while it is put aside.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        Refresh();
    }

    void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        UpdateResources();
        RefreshButtons();
    }

    ShopContentBase? PanelOf(int category) => groupButtons.Elements.ElementAtOrDefault(category)?.GetBelow<ShopContentBase>(includeInactive: true);
}
