using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A product on its card, with what all cards tell: its picture and name, its price, and how often it can still be bought.</summary>
public abstract class ProductButton : ListButton<VoGdPurchasableItem>
{
    public Sprite spBack = null!, spBackHeader = null!, spShopIcon = null!;
    public Label lbName = null!, lbAmountLeftForPurchase = null!;

    /// <summary>How many one gets.</summary>
    public Label lbRewardCount = null!;
    public UILabelButton btnPurchase = null!;

    Atlas? _signs;

    /// <summary>What the card showed last, and how often it had been bought then.</summary>
    (VoGdPurchasableItem? Product, int Count) _last;

    /// <summary>A press on the button leads on; it does not while the product is sold out, lasts still, or is too dear.</summary>
    public bool CanBuy => btnPurchase is { isEnabled: true, Selected: true };
    public bool IsTooDear => btnPurchase is { isEnabled: true, Selected: false };

    /// <summary>The colour of the card: for everybody, for a treat, or for an event.</summary>
    protected static string LookOf(VoGdPurchasableItem product) =>
        product.type == (int)SHOP_ITEMTYPE.PURCHASED_WITH_EVENTPoint ? "winter" : product.icon_type == 1 ? "02" : "01";

    /// <summary>Why a product cannot be bought now although it is on the shelf: so long it lasts, or so long until it is back.</summary>
    protected virtual string? Waits(VoGdPurchasableItem product) =>
        !product.IsSoldOut ? null
        : product.nextPurchableDate == default ? L10N.GetLang("UI_MSG_SOLDOUT")
        : CommonUtil.SecondsToStringDHM(product.nextPurchableDate - Clock.UtcNow, true);

    public override void SetEmptySlot()
    {
        isEmpty = true;
        Object.SetActive(false);
    }

    protected override void OnCreated() => spShopIcon.Object.OnPress((go, pressed) =>
    {
        var item = Tables.GetItemData(Info!.reward_type, Info.reward_id);
        if (!pressed)
            DragItemButton.CloseInfoPopup();
        else if (item is not null)
            DragItemButton.OpenInfoPopup(item, go);
        if (item is null)
            SimpleDescPopup.Press(go, pressed, CommonUtil.GetResourceDesc(Info.reward_type, Info.reward_id));
    });

    protected override void Show(VoGdPurchasableItem info)
    {
        _signs ??= spBack.Atlas;
        spShopIcon.Atlas = DragItemButton.ItemIconAtlas?.Has(info.ImageName) == true ? DragItemButton.ItemIconAtlas : _signs;
        spShopIcon.SpriteName = spShopIcon.FullNameOf(info.ImageName);
        lbName.Text = L10N.GetLang(info.name);
        lbRewardCount.Text = CountOf(info);
        lbAmountLeftForPurchase.Text = info.limit_num < 1 ? "" : $"{info.Left}/{info.limit_num}";

        var waits = Waits(info);
        foreach (var widget in Object.GetAllBelow<Widget>(includeInactive: true))
            widget.colorConfig = waits is null ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Disable");
        btnPurchase.isEnabled = waits is null;
        if (waits is null)
        {
            ShowPrice(info);
            btnPurchase.Selected = IsAffordable(info);
        }
        else
            ShowOnButton(waits, info.limit_type == (int)SHOP_LIMIT_TYPE.CHARACTER ? "" : "icon_timeLeft", _signs);
        if (_last.Product == info && _last.Count < info.countPurchased)
            Nod();
        _last = (info, info.countPurchased);
    }

    void Nod()
    {
        Object.Scale = new Vector3(0.94f, 0.94f, 1);
        TweenScale.Begin(Object, 0.35f, Vector3.One).Curve = Curve.EaseOutBack;
    }

    /// <summary>Gold of the store with what comes on top, plain amounts, or how many things.</summary>
    static string CountOf(VoGdPurchasableItem info) =>
        info is { IsForMoney: true, gold: > 0 } ? CommonUtil.ConvNumToStr(info.gold) + (info.point > 0 ? $" + {CommonUtil.ConvNumToStr(info.point)}" : "")
        : info.reward_num < 2 ? ""
        : info.reward_type > (int)AllResourceType.BoxItem ? CommonUtil.ConvNumToStrOnlyComma(info.reward_num)
        : $"x{info.reward_num}";

    /// <summary>Gold is only looked at when one buys.</summary>
    static bool IsAffordable(VoGdPurchasableItem info) => info.IsForMoney || (AllResourceType)info.priceID switch
    {
        AllResourceType.Point => true,
        AllResourceType.NFTPoint => User.Player.p2ePoint >= info.price,
        _ => User.Item.GetCount(info.priceID) >= info.price,
    };

    void ShowPrice(VoGdPurchasableItem info)
    {
        if (info.IsForMoney)
            ShowOnButton(info.price_en, "", _signs);
        else if (Tables.GetNormalItemData(info.priceID) is { } coin)
            ShowOnButton(CommonUtil.ConvNumToStrOnlyComma(info.price), coin.ImageName, DragItemButton.ItemIconAtlas);
        else
            ShowOnButton(CommonUtil.ConvNumToStrOnlyComma(info.price), ResourceTemplateConfig.Instance.Get(info.priceID)?.IconSprite_Name ?? "", _signs);
    }

    void ShowOnButton(string text, string icon, Atlas? atlas)
    {
        var caption = btnPurchase._iconHelper!;
        caption.spIcon!.Atlas = atlas;
        caption.Setup(text, icon);
        if (icon.Length == 0)
            caption.lbText.Object.MoveTo(x: 0);
    }
}
