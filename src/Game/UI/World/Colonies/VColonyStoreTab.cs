/*
 * Lets the player spend medals on the offers of the medal shop table, with a list of buttons and a
 * panel for the selected one. Initialize asks the server for the stock; when the list event
 * arrives, SetTab1 rebuilds the buttons and SetTab2 fills the panel from the selected offer. A
 * click on a button refreshes the panel alone. Buy checks medals and stock, then sends the request
 * once the player agrees, and the answering event runs SetTab1 again. ShowTime counts down to the
 * refill and asks for the list anew when it passes.
 */
namespace Tamberlow.UI;

/// <summary>The medal store: everything at a glance, and the chosen thing with all that it can do. New stock comes twice a day.</summary>
public sealed class VColonyStoreTab : DragListTab
{
    const int FirstPage = 1, HoursOfStock = 12;

    /// <summary>Gems and the hammer for them, which are sold only where there are gems.</summary>
    static readonly int[] Jewelry = [1013, 1014];

    public FirstReply _reply = null!;
    public DragItemButton _itemImage = null!;
    public Label _lbItemName = null!, _lbStock = null!, _lbDesc = null!, _lbCurrentMedal = null!, _lbNeedMedal = null!, _lbTimeLeft = null!;

    /// <summary>The strengths of equipment, and the level that it asks for.</summary>
    public SceneObject _mainStat = null!, _subStat = null!, _limitLevel = null!;
    public Sprite _mainIcon = null!, _subIcon = null!;
    public Label _lbMainStat = null!, _lbMainStatValue = null!, _lbSubStat = null!, _lbSubStatValue = null!, _lbLimitLevelValue = null!;
    public UILabelButton _btnBuy = null!;

    /// <summary>
    /// The time left as of the last tick; ShowTime compares it with the new value to notice that a
    /// refill has passed. It starts at zero, which ShowTime takes for no earlier reading.
    /// </summary>
    TimeSpan _untilRefill;

    VoGdMedalShopItem? Selected => (SelectedButton as VMedalStoreItem)?.Info;

    static TimeSpan UntilRefill => GameTime.GetInstance().GetTargetServerRemainingTime(GameDay.Hour, 0, (HoursOfStock, 0));

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) =>
        _reply.Ask(() => Server.SendColony.CsMadalShopItemList(FirstPage));

    public override void OnClickEvent(SceneObject go)
    {
        // The clicked object need not be the button itself, so the button is looked up from it; a
        // click that belongs to none is dropped without a sound.
        if (go.GetAbove<VMedalStoreItem>() is not { } item)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        Select(item);
        SetTab2();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(NetworkEventDispatcher.GetInstance().ScMedalShopListEvent, SetTab1);
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuyMedalShopItemEvent, OnBought);
        this.Hear(TimerController.OnUpdate, ShowTime);
        _btnBuy.Object.OnClick(_ => Buy());
        ShowTime();
    }

    void OnBought()
    {
        SetTab1();
        SimpleDescPopup.Tell(_btnBuy.Object, CommonUtil.ConvTagMsg(L10N.GetLang("UI_MEDAL_STORE_BOUGHT"), _lbItemName.Text));
    }

    void ShowTime()
    {
        var before = _untilRefill;
        _untilRefill = UntilRefill;
        _lbTimeLeft.Text = CommonUtil.ConvTimeSpanUniversal(_untilRefill);
        // The time left falls from tick to tick, so a rise means that a refill lies between:
        // 00:00:01 followed by 11:59:59 sends a request. The check on before stops the first call,
        // from OnCreated, from sending one, and a hidden tab sends none.
        if (before > TimeSpan.Zero && _untilRefill > before && Object.ActiveInHierarchy)
            Server.SendColony.CsMadalShopItemList(FirstPage);
    }

    void SetTab1()
    {
        // Without Update_Jewelry the offers for 1013 and 1014 are left out here, so they reach
        // neither the list nor the count that _reply.Show depends on.
        var offers = Tables.GetMedalShopItem().FindAll(offer => Config.Update_Jewelry || !Jewelry.Contains(offer.EItemID));
        ShowAll(offers, "DraggableBox_MedalItem", "ItemSlot", this);
        _reply.Show(offers.Count > 0);
        // A choice that is still there after the rebuild stays, otherwise the first offer is
        // taken. SetTab2 has to follow in both cases, since stock and medals may have changed.
        if (SelectedButton is null)
            Select(GetFirstItem());
        SetTab2();
    }

    void SetTab2()
    {
        if (Selected is not { } offer || VMedalStoreItem.ItemOf(offer) is not { } item)
            return;
        _itemImage.UpdateInfo(item, 0);
        _lbStock.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_SETTLEMENT_BUY_TOKEN1_TODAY"), offer.CurCount, offer.Count);
        _lbCurrentMedal.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_SETTLEMENT_TEAM_CONVERT_CURRENTMADEL"),
            CommonUtil.ConvNumToStr(User.Colony.GetPlayerMedal()));
        _lbNeedMedal.Text = CommonUtil.ConvNumToStr(offer.NeedMedal);
        _lbNeedMedal.colorConfig = ColorTemplateConfig.Instance.Get(offer.NeedMedal > User.Colony.GetPlayerMedal() ? "Bad" : "None");
        _btnBuy.Selected = offer.CurCount > 0 && offer.NeedMedal <= User.Colony.GetPlayerMedal(); // else a click tells why not
        _lbItemName.Text = L10N.GetLang(item.Name);
        _lbDesc.Text = L10N.GetLang(item.ItemDesc);
        ShowStrengths(item as VoGdPartsItem);
    }

    void ShowStrengths(VoGdPartsItem? part)
    {
        _mainStat.SetActive(part is not null);
        // Comparing null with 0 gives false, so the second stat is hidden both for things that are
        // no equipment and for parts without one.
        _subStat.SetActive(part?.SubEItemStatTypeID > 0);
        _limitLevel.SetActive(part is not null);
        if (part is null)
            return;
        _lbMainStat.Text = L10N.GetLang($"ITEM_EFFECT3_000{part.MainEItemStatTypeID}");
        _lbMainStatValue.Text = $"+{part.MainInitialStat}";
        _lbSubStat.Text = part.SubEItemStatTypeID > 0 ? L10N.GetLang($"ITEM_EFFECT3_000{part.SubEItemStatTypeID}") : "";
        _lbSubStatValue.Text = $"+{part.SubInitialStat}";
        _mainIcon.SpriteName = IconOf(part.MainEItemStatTypeID);
        _subIcon.SpriteName = IconOf(part.SubEItemStatTypeID);
        _lbLimitLevelValue.Text = $"{part.WearLevel}";
        _lbLimitLevelValue.colorConfig = ColorTemplateConfig.Instance.Get(part.WearLevel > User.Player.GetLevel() ? "Bad" : "None");
    }

    static string IconOf(int stat) => StatTemplateConfig.Instance.GetStat(stat)?.iconSprite ?? "";

    void Buy()
    {
        if (Selected is not { } offer)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // Medals are checked before stock: with 40 medals, a price of 50 and no stock left, the
        // player reads about the medals.
        if (User.Colony.GetPlayerMedal() < offer.NeedMedal)
            Notice.Show("ERROR_461701");
        else if (offer.CurCount == 0)
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_461702_GL"), CommonUtil.ConvTimeSpan(UntilRefill, "", false)));
        else
            Notice.AskText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_SETTLEMENT_TEAM_MADELSTORE_CONVERT_COST_ASK"), offer.NeedMedal),
                () => Server.SendColony.CsBuyMadalShopItem(offer.idx));
    }
}

/// <summary>Something that medals buy: how many are left, and the price.</summary>
public sealed class VMedalStoreItem : ListButton<VoGdMedalShopItem>
{
    public DragItemButton _item = null!;
    public Label _lbLeft = null!, _lbPrice = null!;

    /// <summary>
    /// A type other than the two named is looked up among the treasure boxes. Null means that the
    /// table has no such item, and both callers check for it.
    /// </summary>
    public static VoGdItemBase? ItemOf(VoGdMedalShopItem offer) => offer.EItemTypeID switch
    {
        (int)AllResourceType.NormalItem => Tables.GetNormalItemData(offer.EItemID),
        (int)AllResourceType.PartsItem => Tables.GetPartItemData(offer.EItemID),
        _ => Tables.GetTreasureBoxItemIData(offer.EItemID),
    };

    protected override void Show(VoGdMedalShopItem offer)
    {
        if (ItemOf(offer) is { } item)
            _item.UpdateInfo(item, 0);
        _lbLeft.Text = $"{offer.CurCount}";
        _lbPrice.Text = CommonUtil.ConvNumToStr(offer.NeedMedal);
        _lbPrice.colorConfig = ColorTemplateConfig.Instance.Get(offer.NeedMedal > User.Colony.GetPlayerMedal() ? "Bad" : "None");
    }
}
