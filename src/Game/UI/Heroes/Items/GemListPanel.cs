/*
 * Shows the gem sockets of the selected piece and the gems the player owns, and sends requests to
 * open a socket, mount a gem or take one out. Clicks change the chosen socket, gem or sort order
 * and redraw. The main button asks first, and only a yes leads to the server call. No reply is
 * handled in place: the jewel events heard since OnCreated bring the panel back to UpdateUI. That
 * redraws gems, then sockets, then the main button, whose step depends on the status of the chosen
 * socket.
 */
namespace Tamberlow.UI;

/// <summary>The sockets of the chosen piece around it, the player's gems below, and one button for the chosen socket.</summary>
public sealed class GemListPanel : BaseInfoPanel
{
    /// <summary>
    /// Highest is the gem level at which combining ends. Hammer is an item's ID and also the kind
    /// of price in NextStep, where it stands beside the AllResourceType values.
    /// </summary>
    const int Highest = 8, Hammer = 1013;
    const string NoGem = "ERROR_NO_GEM_CHOSEN";

    /// <summary>From one socket to the next. The piece and its sockets stand in one row.</summary>
    const float Place = 272;

    /// <summary>All that is about the chosen piece, and what is there without one.</summary>
    public SwitchToggleGroupSimple _ShowNoItemSelected = new();
    public Sprite _spItemIcon = null!, _spItemBackground = null!;
    public Label _lbItemName = null!, _lbItemEquipped = null!;

    /// <summary>The piece and the sign beside it tell all about it while they are held.</summary>
    public SceneObject _btnToggleInfo = null!;

    /// <summary>The sockets, and the rings that mark the chosen one.</summary>
    public VGemSlotJewel[] _goGemSlot = [];

    /// <summary>Fly off a socket that was opened, or was given its gem.</summary>
    public SceneObject _sparks = null!;

    public DragListTab _dragListTab = null!;
    public Label lbInventoryEmpty = null!;
    public SwitchGroup sortSwitches = null!;
    public UILabelButton _btnCombine = null!, _btnTransform = null!, _btnPrimary = null!;
    public HelperLabelWithIcon _cost = null!;

    /// <summary>
    /// _socket counts from 1, in the array lookup (less one) and in the requests alike. _gem is a
    /// gem's ID, with 0 for none chosen.
    /// </summary>
    int _socket = 1, _gem;

    /// <summary>The piece whose sockets are shown.</summary>
    VoUdItem? _shown;
    string currentSortType = "";
    bool currentSortOrder;

    VGemSlotJewel Socket => _goGemSlot[_socket - 1];
    /// <summary>
    /// Becomes null once the last gem of this kind is gone, although _gem keeps its ID, so callers
    /// need no separate check of the stock.
    /// </summary>
    VoGdJewelry? Gem => _gem > 0 && User.Item.Jewelry.GetJewelryCount(_gem) > 0 ? Tables.GetJewelry(_gem) : null;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        Instance = this;
        UpdateUI(false);
    }

    /// <summary>Begins with the first socket of another piece.</summary>
    public override void SelectItemInternal(DragItemButton? newSelect)
    {
        // Compared before the base call, while selectedItemInfo can still be the earlier piece.
        // Selecting the same piece again keeps the chosen socket.
        if (newSelect?.ItemUserInfo != selectedItemInfo)
            _socket = 1;
        base.SelectItemInternal(newSelect);
        UpdateUI(false);
    }

    public override void UpdateUI(bool forceUpdate)
    {
        ShowGems();
        var part = selectedItemInfo?.Part;
        _ShowNoItemSelected.Toggle(part is not null);
        // Hidden first, so that each early return below, and a piece without sockets, leaves no
        // button or price from the piece before.
        _btnPrimary.Object.SetActive(false);
        _cost.Object.SetActive(false);
        if (selectedItemInfo is not { } item || part is null)
            return;
        var sockets = Tables.GetJewelrySlotCnt(part.EGradeID);
        _spItemIcon.SpriteName = _spItemIcon.FullNameOf(part.ImageName);
        _spItemBackground.SpriteName = part.GetItemRarityFrameBackgroundName();
        _lbItemName.Text = L10N.GetLang(part.Name) + (item.Level > 0 ? $" +{item.Level}" : "");
        _lbItemEquipped.Text = sockets == 0 ? L10N.GetLang("UI_GEM_NOSOCKET") : ItemInfoSection.TellWearer(item);
        ShowSockets(item, sockets);
        // A piece with no sockets fails this even for socket 1. ShowSockets has to run before,
        // because ShowNextStep reads the status of the slots it fills.
        if (_socket <= sockets)
            ShowNextStep();
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go.Get<SortSwitchElement>() is { } order)
        {
            order.Select();
            currentSortType = go.Name;
            currentSortOrder = order.isDecendingOrder;
            ShowGems();
        }
        else if (go.Get<VGemSlotJewel>() is { } slot)
            Choose(slot);
        else if (go == _btnCombine.Object && _btnCombine.Selected && Gem is { } small)
            GemCompositionPopup.Open(small, isTransform: false);
        else if (go == _btnTransform.Object && Gem is { } old)
            GemCompositionPopup.Open(old, isTransform: true);
        else if (go == _btnPrimary.Object && selectedItemInfo is { } item)
            Ask(item);
    }

    protected override void OnCreated()
    {
        // Listeners are set up before the gem list is requested at the end, so the reply finds
        // them ready.
        foreach (var button in _goGemSlot.Select(slot => slot.Object).Concat(sortSwitches.elements.Select(order => order.Object))
            .Append(_btnCombine.Object).Append(_btnTransform.Object).Append(_btnPrimary.Object))
            button.OnClick(OnClickEvent);
        _spItemIcon.Object.OnPress(Explain);
        _btnToggleInfo.OnPress(Explain);
        _btnCombine.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, _btnCombine.Selected ? "" : L10N.GetLang(WhyNotCombine)));
        _btnTransform.TellWhyNot(NoGem);
        this.Hear(JewelEventDispatcher.OnJewelListEvent, () => UpdateUI(true));
        this.Hear(JewelEventDispatcher.OnItemSlotRefreshEvent, () => UpdateUI(true));
        this.Hear(JewelEventDispatcher.OnJewelComposeEvent, () => UpdateUI(true));
        this.Hear(JewelEventDispatcher.OnJewelChangeEvent, () => UpdateUI(true));
        Server.SendJewelry.CsJewelryList();
    }

    protected override void OnDestroyed()
    {
        // The panels share Instance, so another one may have taken it by now and must not be
        // cleared.
        if (Instance == this)
            Instance = null;
    }

    string WhyNotCombine => Gem switch
    {
        null => NoGem,
        { Level: Highest } => "MSG_GENERAL_MAXREACHED",
        _ => "FEATURE_GEMS_DESC",
    };

    void Explain(SceneObject go, bool press)
    {
        if (press && selectedItemInfo is { } item)
            ItemInfoDescPopup.Instance?.Open(item, go);
        else
            DragItemButton.CloseInfoPopup();
    }

    void Choose(VGemSlotJewel slot)
    {
        AudioManager.Instance.PlayUISound(Object, "Select_GeneralItem");
        // Sockets and listed gems are the same type. Only a socket is found in _goGemSlot; an
        // index of -1 means a gem from the list, which must carry its GemInfo.
        if (Array.IndexOf(_goGemSlot, slot) is >= 0 and var index)
            _socket = index + 1;
        else
        {
            _gem = slot.GemInfo!.idx;
            _dragListTab.Select(slot);
        }
        UpdateUI(false);
    }

    void ShowGems()
    {
        List<VoGdJewelry> gems = [.. Tables._item.GetJewelryList().Values.Where(gem => User.Item.Jewelry.GetJewelryCount(gem.idx) > 0)];
        // The sort type is the name of the clicked scene object, so renaming a button there ends
        // its sorting. An unknown or empty name keeps the table's order, and gems with equal keys
        // keep it too.
        Func<VoGdJewelry, int>? key = currentSortType switch
        {
            "btnSortAmount" => gem => User.Item.Jewelry.GetJewelryCount(gem.idx),
            "btnSortLevel" => gem => gem.Level,
            "btnSortType" => gem => gem.EItemStatTypeID,
            _ => null,
        };
        if (key is not null)
            gems = [.. currentSortOrder ? gems.OrderByDescending(key) : gems.OrderBy(key)];
        lbInventoryEmpty.Object.SetActive(gems.Count == 0);
        sortSwitches.Object.SetActive(gems.Count > 0);
        _dragListTab.ShowAll(gems, "DraggableBox_ItemGem", "GemPanel", this);
        ShowCombine();
        _btnTransform.Selected = Gem is not null;
    }

    /// <summary>As long as too few gems are there, the button counts them.</summary>
    void ShowCombine()
    {
        // The number needed stands in the row of the next level: for a level 3 gem, row 4. Without
        // a gem, at the highest level or without such a row it is null; both comparisons below are
        // then false, leaving the button off and without a count.
        var (owned, needed) = Gem is { Level: < Highest } gem
            ? (User.Item.Jewelry.GetJewelryCount(gem.idx), Tables._item.GetJewelGrade(gem.Level + 1)?.NeedCount) : (0, null);
        _btnCombine.Selected = owned >= needed;
        _btnCombine.Text = L10N.GetLang("UI_GEM_COMBINE") + (owned < needed ? $" {owned}/{needed}" : "");
    }

    void ShowSockets(VoUdItem item, int open)
    {
        // Centres the row on 0. With two sockets the piece stands at -272 and the sockets at 0 and
        // 272.
        var first = -open * Place / 2;
        _spItemIcon.Object.MoveTo(x: first);
        foreach (var (index, slot) in _goGemSlot.Index())
        {
            var before = slot.SlotStatus;
            slot.Object.SetActive(index < open);
            slot.Object.MoveTo(x: first + (index + 1) * Place);
            slot.SlotOn(item.EJewelryID[index], equipped: true);
            // Celebrates only a rise from closed or empty on the piece already shown: closed to 0,
            // or 0 to a gem's ID. Without the check of the piece, merely selecting another one
            // could set it off.
            if (item == _shown && slot.SlotStatus > before && before <= 0)
                Celebrate(slot);
            if (index + 1 == _socket)
                slot.Select();
            else
                slot.UnSelect();
        }
        _shown = item;
    }

    /// <summary>The button opens the chosen socket, puts the chosen gem into it, or takes its gem out.</summary>
    void ShowNextStep()
    {
        var state = Socket.SlotStatus;
        // An empty socket without a chosen gem offers nothing, so the button stays hidden. With
        // one, the gem is previewed in the socket.
        if (state == 0)
        {
            if (Gem is not { } gem)
                return;
            Socket.ShowSelectedGemTemp(gem.idx);
        }
        // A negative state means closed, 0 open and empty, and a positive one is the ID of the
        // mounted gem. Mounting is priced by the chosen gem's level, removal by the mounted one's.
        var (text, _, kind, price) = NextStep(state);
        _btnPrimary.Object.SetActive(true);
        _btnPrimary.Text = L10N.GetLang(text);
        _cost.Object.SetActive(true);
        // For hammers the line tells how many the player has, not the price; otherwise it shows
        // the price with its currency's icon.
        if (kind == Hammer)
            _cost.Setup(CommonUtil.WithColon(L10N.GetLang(Tables.GetNormalItemData(Hammer)?.Name), User.Item.GetCraftingToolsCount()), "");
        else
            _cost.Setup($"{price}", kind == (int)AllResourceType.Point ? "icon_resoucePoint" : "icon_resouceCoin");
    }

    void Celebrate(VGemSlotJewel slot)
    {
        AudioManager.Instance.PlayUISound(Object, "Equip_Equipment");
        // Switched off and on again so the effect starts anew. The slot must already stand in its
        // final place, since the sparks take its position.
        _sparks.SetActive(false);
        _sparks.MoveTo(slot.Object.Position.X, slot.Object.Position.Y);
        _sparks.SetActive(true);
        slot.Object.Spring(1.35f);
    }

    /// <summary>What can be done with a socket, the question before it, and its price.</summary>
    (string Text, string Question, int Kind, int Price) NextStep(int state) => state switch
    {
        < 0 => ("UI_GENERAL_BTN_CONFIRM_UNLOCK", "UI_GEM_DESC_UNLOCK", Hammer, 1),
        0 => ("UI_GEM_TITLE_MOUNT", "UI_GEM_DESC_MOUNT", (int)AllResourceType.Coin, Tables._item.GetJewelGrade(Gem?.Level ?? 1)?.InsertCoin ?? 0),
        _ => ("UI_GENERAL_BTN_CONFIRM_UNMOUNT", "UI_GEM_DESC_UNMOUNT", (int)AllResourceType.Point,
            Tables._item.GetJewelGrade(Tables.GetJewelry(state)?.Level ?? 1)?.RemovePoint ?? 0),
    };

    void Ask(VoUdItem item)
    {
        // State, socket and gem are kept from before the question, so that Agree does what was
        // asked and priced even if the selection changes meanwhile.
        var state = Socket.SlotStatus;
        var socket = _socket;
        var gem = Gem?.idx ?? 0;
        var (_, question, kind, price) = NextStep(state);
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, L10N.GetLang(question), "", Agree, [(kind, price)]);

        void Agree()
        {
            // Removal names the gem by its ID, while mounting and opening name the socket by its
            // number.
            if (state > 0)
                Check.PayGold(price, () => Server.SendJewelry.CsJewelryDismount(item.OwnerItemID, state));
            else if (state == 0)
                Check.Pay(AllResourceType.Coin, price, () => Server.SendJewelry.CsJewelryEquip(item.OwnerItemID, gem, socket));
            else if (User.Item.GetCraftingToolsCount() < price)
                Notice.Show("ERROR_490403");
            else
                Server.SendJewelry.CsJewelryOpen(item.OwnerItemID, socket);
        }
    }
}
