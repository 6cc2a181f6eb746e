/*
 * Lists the player's things of one kind in a grid of buttons and keeps that grid in step with
 * sorting, clicks and server events. Each refresh takes the same path: Things filters what the
 * player owns, Order sorts it, Sort keeps the result in currentlySortedList, and ShowList puts it
 * on the buttons. The selection itself lives in BaseInfoPanel; Choose changes it there and tells
 * the listeners. On opening, Initialize sets the kind, OpenAt may replace it, and OnTabOpen fills
 * the grid, so OpenAt has to come between the other two.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>
/// The player's things in a grid, by kind and in the order that was asked for last. It tells which one is selected; the
/// page beside it tells all about that.
/// </summary>
public sealed class ItemListPanel : DragListTab
{
    /// <summary>
    /// These have to equal the names of the switches' scene objects: a click passes go.Name to Sort
    /// as the key, and ShowCategory compares the same names to decide which switches to show.
    /// </summary>
    const string ByAmount = "btnSortAmount", ByGrade = "btnSortRarity", ByWearer = "btnSortEquip", ByLevel = "btnSortLevel", ByType = "btnSortType";

    /// <summary>The best first, for a place on a hero.</summary>
    const string ByStrength = "";

    /// <summary>What the pieces of all lists show.</summary>
    public static bool showGemSockets = true, showItemLevel = true;

    /// <summary>Whether the last order began with the highest. It outlasts the page.</summary>
    static bool sortOrder;

    static ItemListPanel? _instance;

    public ItemInfoPanel.InfoPanelType currentType = ItemInfoPanel.InfoPanelType.Storage;

    /// <summary>The template of a row.</summary>
    public string currentDragPrefab = "DraggableBox_ItemLarge";
    /// <summary>
    /// GetSize divides by this, so it must be above zero.
    /// </summary>
    public int columns = GrowingPrices.PlacesInARow;

    public UILabelButton? btnCategoryComsumable, btnCategoryPartsItem, btnCategoryBoxItem;
    public Label? lbNewBoxes;

    /// <summary>The orders, by the names of their buttons, and those that each kind of thing can have.</summary>
    public SwitchGroup? sortSwitches;
    public Label? lbInventoryEmpty, lbInventoryCount;
    public UILabelButton? btnExtendSlot, btnGemToggle, btnLevelToggle;

    /// <summary>
    /// OpenAt searches the kinds in this order, and the first one that holds the thing wins.
    /// </summary>
    static readonly Enums.ItemType[] Kinds = [Enums.ItemType.PartsItem, Enums.ItemType.NormalItem, Enums.ItemType.TreasureItem];

    Enums.ItemType currentItemType = Enums.ItemType.PartsItem;
    /// <summary>
    /// Set by OpenAt and used up by OnTabOpen, since there are no buttons to choose from until the
    /// list is filled.
    /// </summary>
    VoUdItem? _wanted;

    /// <summary>Where on a hero the listed pieces are worn; 0 for all.</summary>
    int _place;

    /// <summary>The kind of blow that they are to strengthen.</summary>
    Enums.StatType _blow;
    /// <summary>
    /// The key of the last successful order. RefreshList sorts by it again, so a refresh does not
    /// disturb what the player picked.
    /// </summary>
    string currentSortType = "";
    /// <summary>
    /// What the grid shows, in the same order. Neighbours and the successor of a used-up thing are
    /// looked up here, not among the buttons.
    /// </summary>
    List<VoUdItem> currentlySortedList = [];
    /// <summary>
    /// The two prices of the next extension, both 0 when there is none. SetInventoryLabel renews
    /// them with each ShowList, and AskForPlaces reads them.
    /// </summary>
    int _addStorageCoundCoin, _addStorageCoundPoint;

    public static ItemListPanel? Instance => _instance.OrNull();

    /// <summary>Another thing is selected, or none.</summary>
    public static News<Action<DragItemButton?>> UpdateItemSelectEvent { get; } = new();
    public static News<Action<Enums.ItemType>> ItemTypeChangeEvent { get; } = new();

    /// <summary>
    /// Filtered anew on each reading, so it follows the player's data. Things without a part have
    /// place 0 and drop out as soon as a place is set.
    /// </summary>
    List<VoUdItem> Things => User.Item.GetItemType((int)currentItemType).FindAll(item => _place == 0 || PlaceOf(item) == _place);

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        _instance = this;
        // Outside the storage it is equipment. In the storage the first additional info names the
        // kind: "TreasureItem" opens on the boxes, while a missing or unreadable text falls back
        // to equipment.
        currentItemType = currentType != ItemInfoPanel.InfoPanelType.Storage ? Enums.ItemType.PartsItem
            : Enum.TryParse<Enums.ItemType>(additionalInfos?.FirstOrDefault(), out var wanted) ? wanted : Enums.ItemType.PartsItem;
    }

    /// <summary>Lets the page begin where a thing lies, and with that thing.</summary>
    public void OpenAt(VoUdItem? thing)
    {
        _wanted = thing;
        // Compares by OwnerItemID, so another object for the same thing is found too. If no kind
        // holds it, the kind stays as Initialize left it.
        if (thing is not null)
            currentItemType = Kinds.FirstOrDefault(kind => User.Item.GetItemType((int)kind).Exists(item => item.OwnerItemID == thing.OwnerItemID),
                currentItemType);
    }

    /// <summary>The page beside the list is there by now.</summary>
    public override void OnTabOpen()
    {
        // Fills the grid, which the lookups below need. The type is the current one, so a
        // selection that is still listed survives.
        OnItemTypeChanged(currentItemType);
        if (_wanted is { } thing && GetItemFromList(thing.OwnerItemID) is { } wanted)
            Choose(wanted);
        if (GetItemFromList(BaseInfoPanel.SelectedItemButtonInfo?.OwnerItemID ?? 0) is { } chosen)
            FocusTo(chosen, GetButtons());
        _wanted = null;
        if (currentType == ItemInfoPanel.InfoPanelType.Storage)
            Server.SendPlayer.CsBuildingUiNotification("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
    }

    public void OnItemTypeChanged(Enums.ItemType type)
    {
        // Has to be asked before the next line overwrites the old type.
        var isNew = type != currentItemType;
        currentItemType = type;
        // Equipment keeps an order by grade or level and otherwise starts by wearer; the other
        // kinds start by amount. This stands before ShowCategory, which sets the direction on the
        // switch of the current order.
        currentSortType = type != Enums.ItemType.PartsItem ? ByAmount : currentSortType is ByGrade or ByLevel ? currentSortType : ByWearer;
        ShowCategory();
        Reset();
        ItemTypeChangeEvent.Listeners?.Invoke(type);
        // A change of kind drops the old selection and takes the first thing; reopening the same
        // kind keeps it if it is still listed.
        var kept = isNew ? null : GetItemFromList(BaseInfoPanel.SelectedItemButtonInfo?.OwnerItemID ?? 0);
        Choose(kept ?? FirstButton);
    }

    /// <summary>Lists what can be worn in a place on a hero, and chooses one, or else the best that no other hero would miss.</summary>
    public void ShowPlace(int place, Enums.StatType blow, VoUdItem? chosen)
    {
        // Place and blow must be set before Reset, because Things filters by the one and Order
        // weighs by the other.
        _place = place;
        _blow = blow;
        currentSortType = ByStrength;
        Reset();
        // The list runs from the strongest down, so the first button without a wearer is the best
        // free piece. If all are worn the first one is taken, and with an empty list nothing is
        // selected.
        Choose(GetItemFromList(chosen?.OwnerItemID ?? 0) ?? Filled.FirstOrDefault(button => button.ItemUserInfo is { OwnerHeroID: <= 0 }) ?? FirstButton);
    }

    /// <summary>Shows the list from its beginning.</summary>
    public void Reset()
    {
        ResetScroll();
        Sort(Things, currentSortType, sortOrder);
    }

    /// <summary>Puts things in order; those that are alike stay as they came. An unknown order changes nothing.</summary>
    public bool Sort(List<VoUdItem> list, string key, bool descending)
    {
        // This and the next line take effect even when the key turns out to be unknown.
        lbInventoryEmpty?.Object.SetActive(list.Count == 0 && currentItemType != Enums.ItemType.PartsItem);
        sortSwitches?.Object.SetActive(list.Count > 0);
        if (Order(list, key, descending) is not { } sorted)
            return false;
        currentSortType = key;
        // The sorting is lazy; copying it here runs it once and fixes the order that the grid and
        // the neighbours share.
        currentlySortedList = [.. sorted];
        ShowList(currentlySortedList);
        return list.Count > 0;
    }

    /// <summary>
    /// Unlike Reset it leaves the scroll position alone, which suits updates that arrive while the
    /// player is browsing.
    /// </summary>
    public void RefreshList() => Sort(Things, currentSortType, sortOrder);

    /// <summary>Places to show: all of the bag for equipment, full rows for everything else.</summary>
    public int GetSize(int count)
    {
        // The larger number counts, so things beyond the limit of the bag still get a place.
        var places = currentItemType == Enums.ItemType.PartsItem && currentType == ItemInfoPanel.InfoPanelType.Storage
            ? Math.Max(count, User.Item.GetMaxInventoryCount()) : count;
        // Rounds up to full rows: with 5 columns, 12 things give (12 + 4) / 5 = 3 rows, hence 15
        // places, and 0 things give 0.
        return (places + columns - 1) / columns * columns;
    }

    /// <summary>
    /// Gives null when the thing is not listed. Callers pass 0 for "nothing selected" and count on
    /// no thing having that number.
    /// </summary>
    public DragItemButton? GetItemFromList(double ownerItemId) =>
        GetButtons().OfType<DragItemButton>().FirstOrDefault(button => !button.IsEmpty && button.ItemUserInfo?.OwnerItemID == ownerItemId);

    public VoUdItem? GetPreviousItem(VoUdItem item) => Neighbour(item, -1);
    public VoUdItem? GetNextItem(VoUdItem item) => Neighbour(item, 1);

    public override void OnClickEvent(SceneObject go)
    {
        // Only a filled button counts as a thing; a click on an empty one matches none of the
        // branches and does nothing.
        if (go.Get<DragItemButton>() is { IsEmpty: false } item)
        {
            Choose(item);
            AudioManager.Instance.PlayUISound(Object, currentItemType == Enums.ItemType.PartsItem ? "Select_Equipment" : "Select_GeneralItem");
        }
        else if (go.Get<SortSwitchElement>() is { } order)
        {
            // Select comes first, so that the direction read next is the one that holds after the
            // click.
            order.Select();
            sortOrder = order.isDecendingOrder;
            Sort(Things, go.Name, sortOrder);
        }
        else if (go == btnExtendSlot?.Object)
            AskForPlaces();
        else if (go == btnGemToggle?.Object)
            Toggle(ref showGemSockets);
        else if (go == btnLevelToggle?.Object)
            Toggle(ref showItemLevel);
        else if (go == btnCategoryComsumable?.Object)
            OnItemTypeChanged(Enums.ItemType.NormalItem);
        else if (go == btnCategoryPartsItem?.Object)
            OnItemTypeChanged(Enums.ItemType.PartsItem);
        else if (go == btnCategoryBoxItem?.Object)
            OnItemTypeChanged(Enums.ItemType.TreasureItem);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _instance = this;
        var buttons = new[] { btnCategoryComsumable, btnCategoryPartsItem, btnCategoryBoxItem, btnExtendSlot, btnGemToggle, btnLevelToggle };
        // Buttons that this page lacks are null, and OfType leaves them out.
        foreach (var button in buttons.OfType<UILabelButton>().Select(button => button.Object)
            .Concat(sortSwitches?.elements.Select(order => order.Object) ?? []))
            button.OnClick(OnClickEvent);
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScItemListEvent, RefreshList);
        this.Hear(events.ScItemUpgradeEvent, (_, _) => RefreshList());
        this.Hear(events.ScItemDowngradeEvent, RefreshList);
        this.Hear(events.ScItemRegisterEvent, RefreshList);
        // Selling and opening report how much is left, which decides whether the selection must
        // move on; the events that only call RefreshList leave that alone.
        this.Hear(events.ScItemSellEvent, OnUsedUp);
        this.Hear(events.ScTreasureBoxOpenEvent, OnUsedUp);
        this.Hear(events.ScIncreaseInventorySlotEvent, RefreshList);
        this.Hear(events.ScItemEquipEvent, OnWorn);
        this.Hear(events.ScItemDismountEvent, OnWorn);
        this.Hear(JewelEventDispatcher.OnItemSlotRefreshEvent, RefreshList);
        this.Hear(events.ScWaittingTimeInitEvent, OnHurried);
    }

    /// <summary>
    /// The direction applies to the first key only; ties by place or grade always run upwards. By
    /// wearer, descending puts worn pieces first. Strength ignores the direction and always begins
    /// with the best. Null tells Sort that the key is unknown.
    /// </summary>
    IEnumerable<VoUdItem>? Order(List<VoUdItem> list, string key, bool descending) => key switch
    {
        ByAmount => By(list, item => item.Count, descending),
        ByGrade => By(list, GradeOf, descending).ThenBy(PlaceOf),
        ByWearer => By(list, item => item.OwnerHeroID > 0 ? 1 : 0, descending).ThenBy(PlaceOf),
        ByLevel => By(list, item => item.Level, descending).ThenBy(PlaceOf),
        ByType => By(list, item => item.EItemTypeID, descending).ThenBy(GradeOf),
        ByStrength => list.OrderByDescending(item => item.GetWorth(_blow)).ThenByDescending(GradeOf),
        _ => null,
    };

    /// <summary>
    /// OrderBy is stable, which keeps equal things in the order they came; List.Sort would not
    /// promise that.
    /// </summary>
    static IOrderedEnumerable<VoUdItem> By(List<VoUdItem> list, Func<VoUdItem, int> key, bool descending) =>
        descending ? list.OrderByDescending(key) : list.OrderBy(key);

    /// <summary>
    /// Boxes have their grade in their own table, other things in their part; whatever has neither
    /// counts as 0.
    /// </summary>
    static int GradeOf(VoUdItem item) => item.EItemTypeID == (int)Enums.ItemType.TreasureItem
        ? Tables.GetTreasureBoxItemIData(item.EItemID)?.BoxGrade ?? 0 : item.Part?.EGradeID ?? 0;

    public static int PlaceOf(VoUdItem item) => item.Part?.EPartsTypeID ?? 0;

    /// <summary>
    /// Skips hidden buttons as well as empty ones, since the grid may hold more buttons than are in
    /// use.
    /// </summary>
    IEnumerable<DragItemButton> Filled => GetButtons().OfType<DragItemButton>().Where(button => button is { IsEmpty: false, Object.ActiveSelf: true });

    DragItemButton? FirstButton => Filled.FirstOrDefault();

    /// <summary>
    /// The panel learns of the choice before the listeners do, so a listener that asks the panel
    /// finds the new selection. Null means that nothing is selected.
    /// </summary>
    static void Choose(DragItemButton? button)
    {
        BaseInfoPanel.SelectItem(button);
        UpdateItemSelectEvent.Listeners?.Invoke(button);
    }

    /// <summary>
    /// Takes the static flag by reference, so the switch holds for all lists; the refresh then
    /// fills the buttons again under the new setting.
    /// </summary>
    void Toggle(ref bool shown)
    {
        shown = !shown;
        ShowCategory();
        RefreshList();
    }

    /// <summary>The kinds, and the orders that make sense for the chosen one.</summary>
    void ShowCategory()
    {
        Mark(btnCategoryPartsItem, currentItemType == Enums.ItemType.PartsItem);
        Mark(btnCategoryComsumable, currentItemType == Enums.ItemType.NormalItem);
        Mark(btnCategoryBoxItem, currentItemType == Enums.ItemType.TreasureItem);
        lbInventoryCount?.Object.Parent!.SetActive(currentItemType == Enums.ItemType.PartsItem); // nothing else takes up places
        Mark(btnGemToggle, showGemSockets);
        Mark(btnLevelToggle, showItemLevel);
        string[] orders = currentItemType switch
        {
            Enums.ItemType.PartsItem => [ByWearer, ByGrade, ByLevel],
            Enums.ItemType.TreasureItem => [ByAmount, ByGrade],
            _ => [ByAmount, ByType],
        };
        foreach (var order in sortSwitches?.elements.OfType<SortSwitchElement>() ?? [])
        {
            // Hides the switches that make no sense for this kind; the current one also gets the
            // remembered direction, which may stem from an earlier page.
            order.Object.SetActive(orders.Contains(order.Object.Name));
            if (order.Object.Name == currentSortType)
                order.SetOrder(sortOrder);
        }

        static void Mark(UILabelButton? button, bool chosen) => button?.SetBg(chosen ? "Button_general_white_Active" : "Button_general_white");
    }

    void ShowList(List<VoUdItem> list)
    {
        // New buttons are made only when there are too few; otherwise the present ones are filled
        // again and the surplus is clipped.
        var size = GetSize(list.Count);
        if (GetAvailableSlotsCount() < size)
            CreateTab(list, currentDragPrefab, "ItemLarge", this, size);
        else
        {
            Override(list, emptyOrDisable: true);
            ClipToSize(size);
            UpdateDraggablity();
        }
        // The buttons may hold other things by now, so the selection is moved to the button that
        // has the same thing, or to none if it has left the list. It bypasses Choose, so a mere
        // refresh does not tell the listeners.
        if (BaseInfoPanel.SelectedItemButtonInfo is { } selected)
            BaseInfoPanel.SelectItem(GetItemFromList(selected.OwnerItemID));
        SetInventoryLabel();
    }

    void SetInventoryLabel()
    {
        var row = Tables.GetNextRow(User.Item.GetMaxInventoryCount());
        _addStorageCoundCoin = row?.AddInventoryCountCoin ?? 0;
        _addStorageCoundPoint = row?.AddInventoryCount ?? 0;
        lbInventoryCount?.Text = string.Create(CultureInfo.InvariantCulture, $"{User.Item.GetInventoryItemCount()} / {User.Item.GetMaxInventoryCount()}");
        // Adds up the amounts, not the entries: stacks of 3 and 4 boxes show 7. The next line
        // hides the badge at "0".
        lbNewBoxes?.Text = string.Create(CultureInfo.InvariantCulture, $"{User.Item.GetItemType((int)Enums.ItemType.TreasureItem).Sum(box => box.Count)}");
        lbNewBoxes?.Object.Parent!.SetActive(lbNewBoxes.Text != "0");
    }

    void AskForPlaces()
    {
        // The question names the coin price if there is one, else the other: with 0 and 50 it says
        // 50. Both go on to the check. Without a price or a further row, only a notice appears.
        var price = _addStorageCoundCoin > 0 ? _addStorageCoundCoin : _addStorageCoundPoint;
        if (price < 1 || !Tables.HasNextRow(User.Item.GetMaxInventoryCount()))
            Notice.Show("ERROR_ADD_INVEN");
        else
            Check.AskForCoinOrGold(
                CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_WAREHOUSE_MSGBOX_ADD_CELL"), CommonUtil.ConvNumToStr(price)), L10N.GetLang("ERROR_TITLE1"),
                _addStorageCoundCoin, _addStorageCoundPoint, Server.SendPlayer.CsIncreaseInventorySlot);
    }

    /// <summary>Something was sold or opened: what moves into its place is selected when nothing is left of it.</summary>
    void OnUsedUp(int left)
    {
        if (left != 0)
        {
            RefreshList();
            return;
        }
        // The position must be noted before the refresh removes the thing. Clearing the selection
        // next keeps ShowList from looking for something that is gone.
        var place = currentlySortedList.FindIndex(item => item.OwnerItemID == BaseInfoPanel.SelectedItemButtonInfo?.OwnerItemID);
        Choose(null);
        RefreshList();
        // The same position now holds the successor. If the last of 5 goes, Min(4, 3) picks the
        // new last one. With nothing found or nothing left the index is -1, which gives null, and
        // the first button is tried.
        var next = currentlySortedList.ElementAtOrDefault(Math.Min(place, currentlySortedList.Count - 1));
        Choose(GetItemFromList(next?.OwnerItemID ?? 0) ?? FirstButton);
    }

    /// <summary>Hourglasses may have gone into ending a wait.</summary>
    void OnHurried()
    {
        if (currentItemType != Enums.ItemType.NormalItem)
            return;
        RefreshList();
        // The refresh has already moved the selection to its new button; only if the selected
        // thing was used up does the first one take over.
        if (GetItemFromList(BaseInfoPanel.SelectedItemButtonInfo?.OwnerItemID ?? 0) is null)
            Choose(FirstButton);
        BaseInfoPanel.Instance?.UpdateUI(true);
    }

    void OnWorn(double item)
    {
        AudioManager.Instance.PlayUISound(Object, "Equip_Equipment");
        RefreshList();
        // The thing may be missing from the present kind or place; then the selection stays, and
        // only the page beside the list is renewed.
        if (GetItemFromList(item) is { } button)
        {
            Choose(button);
            if (currentSortType == ByWearer) // it stands elsewhere now
                FocusTo(button, GetButtons());
        }
        BaseInfoPanel.Instance?.UpdateUI(true);
    }

    VoUdItem? Neighbour(VoUdItem item, int way)
    {
        var place = currentlySortedList.IndexOf(item);
        // Without the check, a thing that is not listed would have the first one as its next,
        // since -1 + 1 is 0. Past either end the result is null; it does not wrap around.
        return place < 0 ? null : currentlySortedList.ElementAtOrDefault(place + way);
    }
}
