namespace Tamberlow.UI;

/// <summary>A package on a card as wide as the page: somebody who would like it, and what is in it.</summary>
public class ShopBtnPackagePurchase : ProductButton
{
    /// <summary>The kind of the product, and a word about it.</summary>
    public Label lbName2 = null!, lbDesp = null!;
    public Sprite _spGround = null!, _spFace = null!;
    public string[] _faces = [];
    public PackageRewardInfoSection? _rewards;

    /// <summary>How long an offer still stands.</summary>
    public HelperLabelWithIcon? timeLimit;

    protected override void Show(VoGdPurchasableItem info)
    {
        base.Show(info);
        spBack.SpriteName = $"Shop_button_tall_up_{LookOf(info)}";
        spBackHeader.SpriteName = $"Shop_button_small_{LookOf(info)}_header";
        _spGround.SpriteName = info.icon_type == 1 ? "Frame_StageFrame_04_bg" : "Frame_StageFrame_02_bg";
        _spFace.SpriteName = _faces[info.ui_order % _faces.Length];
        lbName2.Text = L10N.GetLang(info.icon_type switch { 0 => "UI_GENERAL_ESSENTIAL", 1 => "UI_GENERAL_PREMIUM", _ => "SHOP_ITEM_FIRSTTIME" });
        lbDesp.Text = L10N.GetLang(info.ItemDesp);
        _rewards?.UpdateRewards(info.reward_id);
        ShowTimeLeft(info);
    }

    /// <summary>An offer that has ended is gone within the second.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(TimerController.OnUpdate, () =>
        {
            if (Info is { } info)
                ShowTimeLeft(info);
        });
    }

    void ShowTimeLeft(VoGdPurchasableItem info)
    {
        var isOffer = info.limit_type == (int)SHOP_LIMIT_TYPE.TIMELIMIT;
        timeLimit?.Object.SetActive(isOffer && !info.IsSoldOut);
        if (!isOffer)
            return;
        var left = info.limitedPurchasDate - Clock.UtcNow;
        if (left < TimeSpan.Zero)
            Object.SetActive(false);
        else
            timeLimit?.Text = CommonUtil.SecondsToStringHMS(left, true);
    }
}

/// <summary>A chest: what it may hold, and how likely.</summary>
public sealed class ShopBtnChestPurchase : ShopBtnPackagePurchase
{
    public Label _lbChances = null!;

    protected override void Show(VoGdPurchasableItem info)
    {
        base.Show(info);
        _lbChances.Text = Tables.GetTreasureBoxItemIData(info.reward_id) is { } box ? BoxChances.Tell(box, User.Player.GetLevel()) : "";
    }
}

/// <summary>What comes every morning for a month.</summary>
public sealed class ShopBtnMonthlyPurchase : ShopBtnPackagePurchase
{
    protected override string? Waits(VoGdPurchasableItem product) =>
        (product.type == (int)SHOP_ITEMTYPE.LOGIN_VALUE ? User.Player.LoginBonusType1 : User.Player.LoginBonusType2) is var days and > 0
            ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_ATTENDANCE_DAYLEFT"), days) : base.Waits(product);
}

/// <summary>What holds for a month.</summary>
public sealed class ShopBtnSubscribablePurchase : ShopBtnPackagePurchase
{
    protected override string? Waits(VoGdPurchasableItem product)
    {
        var end = product.type == (int)SHOP_ITEMTYPE.PURCHASED_RAIDPACK
            ? User.Player.TimeRaidPackExpire : GameTime.ConvertJavaMiliSecondToDateTimeUTC(User.Player.TimeAdFreePackExpire);
        return end > Clock.UtcNow ? CommonUtil.SecondsToStringFlexible(end - Clock.UtcNow, "") : base.Waits(product);
    }
}
