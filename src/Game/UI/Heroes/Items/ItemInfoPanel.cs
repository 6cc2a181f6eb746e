namespace Tamberlow.UI;

/// <summary>The card of the selected thing, and what can be done with it here: open, sell, put together, put on or take off.</summary>
public sealed class ItemInfoPanel : BaseInfoPanel
{
    public enum InfoPanelType { Storage = 1, Equip = 2, Enhance = 3, Gem = 4 }

    public ItemInfoSection itemInfoSection = null!;

    /// <summary>Sells, or opens boxes, as many as the counter says.</summary>
    public UILabelButton _btnSellOrUse = null!;
    public HelperLabelWithIcon lbSellTotal = null!;
    public UICounterWithButtons sellCount = null!;
    public UILabelButton _btnCompose = null!;

    /// <summary>Leads to the heroes who could wear the piece.</summary>
    public UILabelButton _btnOpenEquip = null!;

    /// <summary>Tells what may lie in a box.</summary>
    public UILabelButton _btnBoxInfo = null!;

    /// <summary>Most boxes that are opened at a time.</summary>
    public int sellOrUseLimit = 50;

    /// <summary>How far the caption makes room for the price.</summary>
    const float Aside = -76;

    static VoGdItemBase? RowOf(VoUdItem item) => Tables.GetItemData(item.EItemTypeID, item.EItemID);

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        Instance = this;
        itemInfoSection.Initialize(notSelected: "UI_NOTSELECTED_EQUIPMENT");
        itemInfoSection.SetBoastAbility(true);
        UpdateUI(false);
    }

    public override void SelectItemInternal(DragItemButton? newSelect)
    {
        if (newSelect?.ItemUserInfo != selectedItemInfo)
            sellCount.SetCount(1);
        base.SelectItemInternal(newSelect);
        UpdateUI(false);
    }

    public override void UpdateUI(bool forceUpdate)
    {
        var item = selectedItemInfo;
        var row = selectedItemInfo is null ? null : RowOf(selectedItemInfo);
        var isBox = row is VoGdTreasureBoxItem;
        var isWearable = row is VoGdPartsItem { IsComposition: not 1 };
        itemInfoSection.SelectItem(item, forceUpdate);
        _btnSellOrUse.Object.SetActive(row is not null);
        lbSellTotal.Object.SetActive(row is not null && !isBox);
        sellCount.Object.SetActive(row is not (null or VoGdPartsItem) && item!.Count > 1); // equipment and its shards are sold one at a time
        _btnOpenEquip.Object.SetActive(isWearable);
        _btnBoxInfo.Object.SetActive(isBox);
        var piece = row is VoGdNormalItem { IsComposition: 1 } part ? part : null;
        _btnCompose.Object.SetActive(piece is not null);
        if (item is null || row is null)
            return;
        _btnCompose.isEnabled = item.Count >= piece?.CompositionCount;
        sellCount.SetCountLimit(isBox ? Math.Min(item.Count, sellOrUseLimit) : item.Count, 1);
        _btnSellOrUse.Text = L10N.GetLang(isBox ? "UI_WAREHOUSE_BTN_USE" : "UI_WAREHOUSE_BTN_SELL");
        _btnSellOrUse.SetBg(isBox ? "Button_general_blue" : "Button_general_red");
        _btnSellOrUse._lbText!.Object.MoveTo(x: isBox ? 0 : Aside);
        var refund = Math.Max(0, SmithPrices.GetRefund(item, toNone: true));
        var total = refund + row.Price * Math.Max(1, sellCount.count);
        lbSellTotal.Setup(CommonUtil.ConvNumToStr1(total, 1_000_000, false));
        _btnSellOrUse.isEnabled = isBox || total > 0; // nobody pays for the coins of an event
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (selectedItemInfo is not { } item || RowOf(item) is not { } row)
            return;
        if (go == _btnOpenEquip.Object)
        {
            GoTo("UI_GENERAL_TEXT_EQIUPMENT");
            (Instance as ItemEquipPanel)?.OpenWith(item);
        }
        else if (go == _btnCompose.Object && row is VoGdNormalItem piece)
            Server.SendItem.CsItemComposition(item.OwnerItemID, piece.CompositionCount);
        else if (go == _btnBoxInfo.Object)
            Prefabs.Create<BoxInfoPopup>("Prefabs/Popup/BoxInfoPopup.prefab", VMController.GetInstance()!.Object).OpenPopup(item.EItemID);
        else if (go == _btnSellOrUse.Object)
        {
            AudioManager.Instance.PlayUISound(Object, "Select_Chest");
            if (row is VoGdTreasureBoxItem box)
                UseItem(item, box);
            else
                SellItem(item, row);
        }
    }

    protected override void OnCreated()
    {
        foreach (var button in new[] { _btnSellOrUse, _btnCompose, _btnOpenEquip, _btnBoxInfo })
            button.Object.OnClick(OnClickEvent);
        sellCount.OnCountUpAction += _ => UpdateUI(false);
        sellCount.OnCountDownAction += _ => UpdateUI(false);
        sellCount.OnDirectInputAction += _ => UpdateUI(false);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }

    /// <summary>Another tab of the armoury.</summary>
    static void GoTo(string tab) => VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.Armory, tab, false, "");

    void UseItem(VoUdItem item, VoGdTreasureBoxItem box)
    {
        if (User.Player.GetLevel() < box.PlayerLevel)
            Notice.Show("ERROR_80203");
        else
            Server.SendItem.CsItemOpen(item.OwnerItemID, Math.Max(1, sellCount.count));
    }

    /// <summary>What holds gems or is worn is not sold, and fine things only after a question.</summary>
    void SellItem(VoUdItem item, VoGdItemBase row)
    {
        var part = row as VoGdPartsItem;
        if (item.EJewelryID.Any(gem => gem > 0))
            Offer("ERROR_80109", "UI_MENU_GEM", "Button_general_pink", () => GoTo("UI_MENU_GEM"));
        else if (item.OwnerHeroID > 0)
            Offer("ERROR_80107", "UI_GENERAL_UNEQUIP", "Button_general_red", () => Server.SendItem.CsItemDismount(item.OwnerItemID));
        else if (part is { EGradeID: >= 2 })
            Notice.AskText(CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_ITEMSELLCHECK"), L10N.GetLang(row.Name)), () => Sell(item, 1));
        else
            Sell(item, part is null ? Math.Max(1, sellCount.count) : 1);
    }

    /// <summary>Says why not, and offers the way out. The cross and Escape only close the message.</summary>
    static void Offer(string reason, string answer, string sprite, Action act) => VMController.GetInstance()?.OpenMsgPopupCustomized(
        1, L10N.GetLang(reason), "", L10N.GetLang(answer), L10N.GetLang("UI_GENERAL_BTN_CONFIRM"), () =>
        {
            if (PointerListener.Source?.Get<UILabelButton>() is not null)
                act();
        }, null, sprite, "Button_general_sky");

    static void Sell(VoUdItem item, int count) => Server.SendItem.CsItemSell(item.OwnerItemID, count);
}
