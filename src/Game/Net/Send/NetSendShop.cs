namespace Tamberlow.Net;

public sealed class NetSendShop : NetSendBase
{
    const int PaidInP2E = 11, P2EPoint = 27, Point = 8;

    public static void CsShopItemList() => Send("Point.PtList");
    public static void CsBought(string pid, string seq, string token) =>
        Send(new ClaimPurchase { Product = pid, Sequence = seq, Token = token });
    public static void CsBuyWithGold(int idx) => Send("Point.BUYITEM", idx);
    public static void CsBuyWithP2EPoint(int idx) => Send("Point.BUYP2E", idx);

    /// <summary>Buys a product, for whatever it costs.</summary>
    public static void Buy(VoGdPurchasableItem product)
    {
        if (product.IsForMoney)
            CsBuyWithCash(product);
        else
            TriggerPurchase(product);
    }

    /// <summary>Asks whether to buy what is paid in the game's own currencies. An OK buys once, and what it was asked for.</summary>
    public static void TriggerPurchase(VoGdPurchasableItem info)
    {
        if (IsOwned(info.type))
            return;
        var player = User.Player;
        var dot = L10N.GetLang(info.name).LastIndexOf('.');
        var name = dot < 0 ? L10N.GetLang(info.name) : L10N.GetLang(info.name)[..dot];
        if (info.type == PaidInP2E)
        {
            if (player.p2ePoint < info.price)
                Check.ShowNeedP2EPopup("", false);
            else
                Ask("UI_MSG_PURCHASE_P2EPOINT", P2EPoint, () => CsBuyWithP2EPoint(info.idx));
        }
        else if (info.priceID != Point)
            Ask("UI_MSG_PURCHASE_EVENTPOINT", info.priceID, () => CsBuyWithGold(info.idx));
        else if (player.GetPoint() < info.price)
            Check.ShowNeedGoldPopup("", false);
        else
            Ask("UI_USE_GOLD", Point, () => CsBuyWithGold(info.idx));

        void Ask(string key, int currency, Action buy)
        {
            var amount = info.reward_num > 1 ? $" ({CommonUtil.ConvNumToStrOnlyComma(info.reward_num)})" : "";
            var price = CommonUtil.ConvNumToStrOnlyComma(info.price);
            var currencyName = L10N.GetLang(Tables.GetNormalItemData(currency)?.Name);
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
                1, $"{CommonUtil.ConvTagMsgSafe(L10N.GetLang(key), price, name, currencyName, amount)}{WarnOfWait()}",
                L10N.GetLang("UI_GEM_COMPOSE_GOLDCOMPOSE"),
                Once(buy), [(currency, info.price)]);
        }

        // Nobody is to pay for equipment and learn only then that the city has to grow for it.
        string WarnOfWait() => Tables.GetTreasureBoxItemIData(info.reward_id)?.GetWearLevel() is { } level && level > player.GetLevel()
            ? $"\n{L10N.GetLang("UI_GENERAL_TEXT_EQIUPMENT")} ({L10N.GetLang("UI_GENERAL_TEXT_REQUIREMENT")} LV.{level})" : "";
    }

    /// <summary>Buys from the store for real money, unless the player has already what the product gives.</summary>
    public static void CsBuyWithCash(VoGdPurchasableItem itemData)
    {
        if (Tables.Shop.GetItem(itemData.productid) is { } product && !IsOwned(product.type))
            GamebaseManager.Instance.Purchase(itemData.productid, OnPurchaseError);
    }

    public static void OnPurchaseError(bool userCanceled)
    {
        if (userCanceled)
            AnalyticsEvent.PurchaseCanceled();
    }

    /// <summary>Whether the player has already what a kind of product gives.</summary>
    public static bool IsOwned(int productType)
    {
        var player = User.Player;
        return productType switch
        {
            3 or 5 => player.korvantPass,
            4 or 6 => player.p2ePass,
            7 => player.LoginBonusType1 >= 1,
            8 => player.LoginBonusType2 > 0,
            10 => GameTime.ConvertJavaMiliSecondToDateTimeUTC(player.TimeAdFreePackExpire) > Clock.UtcNow,
            12 => player.TimeRaidPackExpire > Clock.UtcNow,
            _ => false,
        };
    }

    static OnClickOK Once(Action action)
    {
        var done = false;
        return () =>
        {
            if (!done)
                action();
            done = true;
        };
    }
}
