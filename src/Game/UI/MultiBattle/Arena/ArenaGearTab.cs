/*
 * Lets the player buy arena gear, put it on the current hero or take it off, and open places for
 * it. Two choices steer the tab: the offer selected in the list and the place in _slotNo. The
 * hero's EColosseumItemID says what each place holds: below zero it is closed, zero is free, above
 * zero is the item worn. The buttons send requests to the server, and the arena events lead back
 * to Refresh, which redraws places, counts and the chosen item from the user's data.
 */
namespace Tamberlow.UI;

/// <summary>Gear that counts in the arena alone: arena points buy it, and open places for it.</summary>
public sealed class ArenaGearTab : BaseTab
{
    public VArenaItemSlot[] _slots = [];
    public DragListTab _itemList = null!;
    public Label _lbItemName = null!, _lbItemCount = null!, _lbItemDesc = null!, _lbEffects = null!;
    public UILabelButton _btnBuy = null!, _btnPutOn = null!, _btnTakeOff = null!;

    /// <summary>Closes the places that were opened, and brings their points back.</summary>
    public SceneObject _btnGiveBack = null!;

    /// <summary>The place that the next piece goes to, from 1.</summary>
    int _slotNo = 1;

    /// <summary>
    /// The hero is shared with the arena's other pages through ArenaSetting, and may be null; each
    /// use here allows for that.
    /// </summary>
    static VoUdHero? CurHero => ArenaSetting.CurHero;

    VoGdColosseumShopItem? Offer => (_itemList.SelectedButton as ArenaItemButton)?.Info;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        // The list must be filled before its first item can be selected, and the selection comes
        // before ChooseFreeSlot, whose Refresh describes the selected offer.
        _itemList.CreateTab(Tables.ArenaShop().FindAll(offer => offer.IsVisible == 1), "DraggableBox_ArenaItem", "ArenaItem", this);
        _itemList.Select(_itemList.GetFirstItem());
        ChooseFreeSlot();
        Server.SendColosseum.CsColosseumHeroInfo();
    }

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.GetAbove<ArenaItemButton>() is { } item)
            _itemList.Select(item);
        Refresh();
    }

    protected override void OnCreated()
    {
        var events = ArenaEventDispatcher.GetInstance();
        this.Hear(events.OnArenaSettingInfoEvent, Refresh);
        this.Hear(events.OnBuyArenaItemEvent, (_, _) => Refresh());
        this.Hear(events.OnScColosseumEquipItem, Refresh);
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => ChooseFreeSlot());
        foreach (var (i, slot) in _slots.Index())
        {
            // Numbers start at 1, while the hero's array starts at 0; hence the "- 1" wherever
            // _slotNo is used as an index.
            slot.SlotNo = i + 1;
            slot.Object.OnClick(_ => OnSlot(slot));
        }
        _btnBuy.Object.OnClick(_ => Buy());
        _btnPutOn.Object.OnClick(_ => PutOn());
        _btnPutOn.TellWhyNot("ERROR_ARENA_NO_GEAR");
        _btnTakeOff.Object.OnClick(_ => TakeOff());
        _btnTakeOff.TellWhyNot("ERROR_ARENA_PLACE_FREE");
        _btnGiveBack.OnClick(_ => GiveBack());
    }

    void ChooseFreeSlot()
    {
        // IndexOf gives -1 if no place is free or there is no hero, and this then becomes place 1.
        // For example, [12, 0, -1] leads to place 2, and [12, 15, -1] to place 1.
        _slotNo = Math.Max(0, Array.IndexOf(CurHero?.EColosseumItemID ?? [], 0)) + 1;
        Refresh();
    }

    void OnSlot(VArenaItemSlot slot)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // An open place, free or not, becomes the chosen one; a closed one is offered for points
        // instead.
        if (slot.itemNo >= 0)
            _slotNo = slot.SlotNo;
        else if (CurHero is { } hero)
            OfferPlace(hero);
        Refresh();
    }

    /// <summary>Whichever closed place was pressed: they are opened one after the other.</summary>
    void OfferPlace(VoUdHero hero)
    {
        // The first closed place counts: with [12, 0, -1, -1] it is place 3, even if the fourth
        // was pressed.
        var next = Array.FindIndex(hero.EColosseumItemID, item => item < 0) + 1;
        var price = VArenaItemSlot.GetPrice(next);
        Pay(price, CommonUtil.ConvTagMsg(L10N.GetLang("UI_ARENA_OPEN_PLACE"), price), () =>
        {
            _slotNo = next; // so that the next piece goes there
            Server.SendColosseum.CsColosseumOpenSlot(hero.OwnerHeroID, next);
        });
    }

    void GiveBack()
    {
        if (CurHero is not { } hero)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // Adds up the prices of the open places, for the question only; the server is told just
        // the hero.
        var points = _slots.Where(slot => slot.itemNo >= 0).Sum(slot => VArenaItemSlot.GetPrice(slot.SlotNo));
        Notice.AskText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_ARENA_GIVE_BACK_ASK"), points), () => Server.SendColosseum.CsColosseumInitSlot(hero.OwnerHeroID));
    }

    void Buy()
    {
        if (Offer is { } offer)
            Pay(offer.ColoPoint, null, () => Server.SendColosseum.CsColosseumBuyItem(offer.idx));
    }

    /// <summary>Says what is missing, or asks where there is something to ask.</summary>
    static void Pay(int points, string? question, OnClickOK request)
    {
        // Checked before any question is put; having exactly the price is enough.
        if (User.Colosseum.GetStatPoint() < points)
            Notice.Show("ERROR_ARENA_POINTS");
        else if (question is not null)
            Notice.AskText(question, request);
        else
            request();
    }

    /// <summary>On a free place at once; what is worn there is compared first.</summary>
    void PutOn()
    {
        // ShowItem sets Selected only while the player has a piece to put on, so a grey button
        // sends nothing.
        if (!_btnPutOn.Selected || CurHero is not { } hero || Offer is not { } offer)
            return;
        if (hero.EColosseumItemID[_slotNo - 1] > 0)
            ((VColosseumItemEquipPopup)BasePopup.CreatePopup("Prefabs/Popup/ArenaGearPopup.prefab")).Open(_slotNo, offer.SellItemID, hero);
        else
            Server.SendColosseum.CsColosseumItemEquip(hero.OwnerHeroID, offer.SellItemID, _slotNo);
    }

    void TakeOff()
    {
        if (_btnTakeOff.Selected && CurHero is { } hero)
            Server.SendColosseum.CsColosseumItemRelease(hero.OwnerHeroID, _slotNo);
    }

    void Refresh()
    {
        // A closed place cannot stay chosen, as after a change to a hero with fewer open ones.
        // Without a hero the comparison with null is false, and the number stays.
        if (CurHero?.EColosseumItemID[_slotNo - 1] < 0)
            _slotNo = 1;
        // Zip ends with the shorter side, so without a hero no place is redrawn.
        foreach (var (slot, item) in _slots.Zip(CurHero?.EColosseumItemID ?? []))
            slot.SlotSetting(item, isChosen: slot.SlotNo == _slotNo);
        // Offered only from two open places on.
        _btnGiveBack.SetActive(_slots.Count(slot => slot.itemNo >= 0) > 1);
        foreach (var button in _itemList.GetButtons().OfType<ArenaItemButton>())
            button.ShowCount();
        ShowItem();
    }

    void ShowItem()
    {
        if (Offer is not { } offer || Tables.ArenaItem(offer.SellItemID) is not { } item)
            return;
        var count = ArenaItemButton.CountOf(item.idx);
        _lbItemName.Text = L10N.GetLang(item.Name);
        _lbItemDesc.Text = L10N.GetLang(item.IconDesc);
        _lbItemCount.Text = $"x{count}";
        // Only stats that the item raises get a line, such as "+15"; those at zero are left out.
        _lbEffects.Text = string.Join("\n", Array.FindAll(VColosseumItemEquipPopup.Stats, stat => stat.Of(item) > 0)
            .Select(stat => CommonUtil.ConvTagMsg(L10N.GetLang(stat.Key), $"+{stat.Of(item)}")));
        _btnBuy.Text = CommonUtil.ConvNumToStr(offer.ColoPoint);
        _btnPutOn.Selected = count > 0; // grey; a press tells why
        // Grey for a free place, and also without a hero, since null is not greater than zero.
        _btnTakeOff.Selected = CurHero?.EColosseumItemID[_slotNo - 1] > 0;
    }
}
