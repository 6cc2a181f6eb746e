/*
 * Applies the outcome of shop purchases and the server's product lists. A cash purchase unlocks
 * passes, login bonuses or packs through Unlock, while gold and P2E purchases set the remaining
 * balance and hand out rewards in TakePurchase. Each purchase asks the server for the item list
 * again, and the reply, handled by CsShopItemList, brings the counts of products bought. Product
 * details come from Tables.Shop, so a product must be known there before its unlocks or limits can
 * be applied.
 */
namespace Tamberlow.Net;

public sealed class NetReciveShop : NetReciveBase
{
    /// <summary>Days for which a bought login bonus goes on after today.</summary>
    const int LoginBonusDays = 29;

    protected internal override Replies Commands => new()
    {
        ["POINT_BUYPT"] = CsReceivedPurchaseWithCash,
        ["POINT_BUYITEM"] = CsReceivedPurchaseWithGold,
        ["POINT_BUYP2E"] = CsReceivedPurchaseWithP2E,
        ["POINT_PTLIST"] = CsShopItemList,
        ["SHOW_LIMIT_SHOP"] = CsShopLimitItemList,
    };

    public void CsReceivedPurchaseWithCash(NetObject data)
    {
        var purchase = data.Read<PurchaseMade>();
        // The product decides what is unlocked, so an unknown one unlocks nothing. The list is
        // asked for again and the handler stops before any message or purchase event.
        if (Tables.Shop.GetItem(purchase.Product) is not { } product)
        {
            Log.Error($"No item information found for pid{purchase.Product}");
            Server.SendShop.CsShopItemList();
            return;
        }
        // The unlocking happens inside this call, so the player already has the product when the
        // message appears.
        var message = Unlock((SHOP_ITEMTYPE)product.type, purchase.Ends);
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang(message), L10N.GetLang(product.name)), L10N.GetLang("UI_PURCHASE_SUCCESS_TITLE"));
        Server.SendShop.CsShopItemList();
        Events.ScShopItemPurchaseAction(purchase.Product);
        AnalyticsEvent.FirstPurchase();
    }

    /// <summary>Gives what a product unlocks and returns the key of the message that says so.</summary>
    static string Unlock(SHOP_ITEMTYPE type, long expiry)
    {
        // A type without a case unlocks nothing here and gets the general success message.
        switch (type)
        {
            case SHOP_ITEMTYPE.KORVANT_PASS1 or SHOP_ITEMTYPE.KORVANT_PASS3:
                OpenPass(() => Player.korvantPass = true);
                return "UI_PURCHASE_SUCCESS_PASSMSG";
            case SHOP_ITEMTYPE.P2E_PASS1 or SHOP_ITEMTYPE.P2E_PASS3:
                OpenPass(() => Player.p2ePass = true);
                return "UI_PURCHASE_SUCCESS_PASSMSG";
            case SHOP_ITEMTYPE.LOGIN_VALUE:
                Player.LoginBonusType1 = LoginBonusDays;
                return "UI_PURCHASE_SUCCESS_MONTHLY";
            case SHOP_ITEMTYPE.LOGIN_PREMIUM:
                Player.LoginBonusType2 = LoginBonusDays;
                return "UI_PURCHASE_SUCCESS_MONTHLY";
            case SHOP_ITEMTYPE.PURCHASED_ADPACK:
                // The ad pack keeps the expiry as the number the server sent, while the raid pack
                // below turns it into a UTC time. Code that compares the two must mind the
                // different forms.
                Player.TimeAdFreePackExpire = expiry;
                return "UI_PURCHASE_SUCCESS_PASSMSG";
            case SHOP_ITEMTYPE.PURCHASED_RAIDPACK:
                Player.TimeRaidPackExpire = GameTime.ConvertJavaMiliSecondToDateTimeUTC(expiry);
                return "UI_PURCHASE_SUCCESS_PASSMSG";
            default:
                return "UI_PURCHASE_SUCCESS_MSG";
        }
    }

    /// <summary>A new pass brings more building and training slots, and more taxes today.</summary>
    static void OpenPass(Action open)
    {
        // The tier is read on both sides of the flag change and only the difference is added,
        // which keeps slots gained by other means. With 3 building slots, 1 from the old tier and
        // 2 from the new, the result is 3 + 2 - 1 = 4. If the tier stays the same, nothing is
        // added.
        var before = Tables.GetVIPByLevel();
        open();
        var after = Tables.GetVIPByLevel();
        Player.UpdateMaxDevelopBuildingCount(Player.GetMaxDevelopBuildingCount() + after.BuildingProgressCount - before.BuildingProgressCount);
        Player.UpdateMaxHeroTrainingCount(Player.GetMaxHeroTrainingCount() + after.TrainingProgressCount - before.TrainingProgressCount);
        User.Tax.UpdateDayReceiveTaxCount(User.Tax.GetDayReceiveTaxCount() + Tables.GetTaxesADay(Player.GetESeasonID(), after)
            - Tables.GetTaxesADay(Player.GetESeasonID(), before));
        Events.ScSeasonPassUpdateAction();
        // The command total itself has not changed; it is sent again so that listeners redraw it
        // under the new pass.
        Events.UpdateCommendAction(Player.GetMilitaryCommand());
    }

    public void CsReceivedPurchaseWithGold(NetObject data)
    {
        var bought = data.Read<ProductBought>();
        // Left is what remains after paying, not the price. It counts items when the product was
        // paid with an item, and gold otherwise.
        if (bought.PaidItem is { } item)
            User.Item.SetCount(item, bought.Left);
        else
            Player.UpdatePoint(bought.Left);
        TakePurchase(bought);
    }

    public void CsReceivedPurchaseWithP2E(NetObject data)
    {
        var bought = data.Read<ProductBought>();
        Player.UpdateP2EPoint(bought.Left);
        TakePurchase(bought);
    }

    /// <summary>
    /// Common end of gold and P2E purchases, called once the balance is set. The event gets an
    /// empty product id here, unlike the one for cash.
    /// </summary>
    static void TakePurchase(ProductBought bought)
    {
        NetReciveItem.ScUpdateRewardArray(bought.Rewards, true, "");
        Events.ScShopItemPurchaseAction("");
        Events.ScShopItemUpdateAction();
        Server.SendShop.CsShopItemList();
    }

    public void CsShopItemList(NetObject data)
    {
        var bought = new Dictionary<string, int>();
        // The indexer overwrites, so if a product is listed twice the later count stands; Add
        // would throw.
        foreach (var product in data.GetArray("p1").Read<ProductState>())
            bought[product.Product] = product.Bought;
        Tables.Shop.OnServerProductListUpdate(bought);
        Events.ScShopItemUpdateAction();
    }

    public void CsShopLimitItemList(NetObject data)
    {
        SetLimit(data.Read<ProductOffer>());
        Events.ScShopLimitPackageAction();
    }

    /// <summary>Until when a package is offered, and how often it was bought.</summary>
    public static void SetLimit(ProductOffer offer)
    {
        // An offer for a product that the tables do not know is ignored.
        if (Tables.Shop.GetItem(offer.Product) is not { } product)
            return;
        // The server sends the end as Java milliseconds, and the product keeps it as a UTC time.
        product.limitedPurchasDate = GameTime.ConvertJavaMiliSecondToDateTimeUTC(offer.Ends);
        product.countPurchased = offer.Bought;
        product.sAvailable = true;
    }
}
