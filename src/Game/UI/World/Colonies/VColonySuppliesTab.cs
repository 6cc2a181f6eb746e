/*
 * Sells supplies for the colonies from a fixed row of pedestals. Initialize hands the goods of the
 * table to the pedestals in order, hides those left over and selects the first; a click selects
 * another. Select and the purchase event both end in Show, which reads the current holdings, limit
 * and funds for the chosen good. Buy goes by the button state set there when it refuses a purchase
 * for lack of room, so Show has to run after holdings change.
 */
namespace Tamberlow.UI;

/// <summary>What one takes into the colonies, for gold. The chosen thing is told below, with what is left of it.</summary>
public sealed class VColonySuppliesTab : BaseTab
{
    /// <summary>
    /// Needs at least one pedestal, since Initialize selects the first without a check; goods
    /// beyond the number of pedestals are not shown.
    /// </summary>
    public VColonyItem[] _items = [];
    public Sprite _itemImage = null!;
    public Label _lbName = null!, _lbDesc = null!, _lbHave = null!, _lbPrice = null!;
    public Sprite _priceIcon = null!;
    public UILabelButton _btnBuy = null!;

    VColonyItem? _selectedItem;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        var goods = Tables.GetColonyItemAll();
        for (var i = 0; i < _items.Length; i++)
        {
            _items[i].Object.SetActive(i < goods.Count);
            if (i < goods.Count)
                _items[i].SetItemData(goods[i]);
        }
        // Comes after SetItemData, which stops the animation of the pedestal it fills; selecting
        // earlier would leave the first one chosen but still.
        Select(_items[0]);
    }

    protected override void OnCreated()
    {
        foreach (var item in _items)
            item.Object.OnClick(_ => OnItem(item));
        _btnBuy.Object.OnClick(_ => Buy());
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuyColonyItemEvent, Show);
    }

    void OnItem(VColonyItem item)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        Select(item);
    }

    void Select(VColonyItem item)
    {
        // The old one is stopped before the new one starts, so pressing the chosen pedestal again
        // leaves its animation on.
        _selectedItem?.StopSelectAni();
        _selectedItem = item;
        item.PlaySelectAni();
        Show();
    }

    void Show()
    {
        if (_selectedItem?.ColonyItemData is not { } good)
            return;
        var (have, most) = GetStore(good.EColonyItemTypeID);
        _itemImage.SpriteName = $"{good.IconName}_full";
        _lbName.Text = L10N.GetLang(good.Name);
        _lbDesc.Text = L10N.GetLang(good.Desc);
        _lbHave.Text = most > 0 ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_HAVE_OF"), have, most)
            : CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_HAVE"), have);
        _lbPrice.Text = $"{good.ItemPrice}";
        _lbPrice.colorConfig = ColorTemplateConfig.Instance.Get(CanPay(good) ? "None" : "Bad");
        _priceIcon.SpriteName = VColonyItem.PriceIconOf(good);
        // The whole pack must fit: with 8 of 10 carried, a pack of 2 passes and a pack of 3 does
        // not. A limit of 0 lets any amount through.
        _btnBuy.Selected = most == 0 || have + good.ItemCount <= most;
    }

    /// <summary>How much there is of a kind, and how much one can carry; 0 for any number.</summary>
    static (int Have, int Most) GetStore(int kind) => (kind, Tables.GetColonyConfig()) switch
    {
        (1, var config) => (User.Colony.GetExplosiveCount(0), config.MaxEExplosiveID1),
        (2 or 3, _) => (User.Colony.GetExplosiveCount(kind - 1), 0),
        (4, var config) => (User.Colony.GetPlayerBugle(), config.MaxBugle),
        (5 or VColonyItem.CartsForExploit, var config) => (User.Colony.GetPlayerCart(), config.MaxCart),
        (_, var config) => (User.Colony.GetPlayerDefence(), config.MaxDefence),
    };

    /// <summary>
    /// The kind paid with exploit is measured against exploit, the rest against points; a price
    /// equal to the funds can be paid.
    /// </summary>
    static bool CanPay(VoGdColonyItem good) =>
        good.ItemPrice <= (good.EColonyItemTypeID == VColonyItem.CartsForExploit ? User.Player.GetExploit() : User.Player.GetPoint());

    void Buy()
    {
        if (_selectedItem?.ColonyItemData is not { } good)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // Lack of room is reported before lack of funds, so a player short of both reads about the
        // room.
        if (!_btnBuy.Selected)
            Notice.Show("ERROR_COLONY_FULL");
        else if (!CanPay(good))
            Notice.Show(good.EColonyItemTypeID == VColonyItem.CartsForExploit ? "ERROR_210001" : "ERROR_150102");
        else
            Server.SendColony.CsBuyColonyItem(good.idx);
    }
}

/// <summary>Something for the colonies on its pedestal.</summary>
public sealed class VColonyItem : Component
{
    /// <summary>The kind that is paid with exploit; all others cost gold.</summary>
    public const int CartsForExploit = 7;

    public Sprite _icon = null!, _priceIcon = null!;
    public Label _lbCount = null!, _lbTitle = null!, _lbPrice = null!;
    public SceneObject _selectAni = null!;

    public VoGdColonyItem? ColonyItemData { get; private set; }

    public void SetItemData(VoGdColonyItem good)
    {
        ColonyItemData = good;
        _icon.SpriteName = $"{good.IconName}_full";
        _lbCount.Text = good.ItemCount > 1 ? $"{good.ItemCount}" : "";
        _lbTitle.Text = L10N.GetLang(good.Name);
        _lbPrice.Text = $"{good.ItemPrice}";
        _priceIcon.SpriteName = PriceIconOf(good);
        StopSelectAni();
    }

    public static string PriceIconOf(VoGdColonyItem good) => good.EColonyItemTypeID == CartsForExploit ? "icon_resouceExploit" : "icon_resoucePoint";

    public void PlaySelectAni() => _selectAni.SetActive(true);

    public void StopSelectAni() => _selectAni.SetActive(false);
}
