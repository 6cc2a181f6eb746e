namespace Tamberlow.UI;

/// <summary>Stands between a tap and a request that costs something: names the price, asks, and looks into the purse.</summary>
public sealed partial class Check : Singleton<Check>
{
    const int Gold = (int)AllResourceType.Point;

    /// <summary>Says that gold is missing, and shows the way to the store's gold where it can be bought.</summary>
    public static void ShowNeedGoldPopup(string title, bool _closeFirstBasePopup)
    {
        if (VMController.GetInstance() is not { } game || !VShoppingPopup.Has(VShoppingPopup.Category.Resource))
        {
            Tell("ERROR_150102", title);
            return;
        }
        game.OpenMsgPopupCustomized(
            1, L10N.GetLang("ERROR_150102"), title, L10N.GetLang("UI_GENERAL_CANCEL"), $"{L10N.GetLang("UI_BILLBOARD_Goto")} {L10N.GetLang("UI_MENU_SHOP")}",
            null, () => game.ShowShopPopup((int)VShoppingPopup.Category.Resource, _closeFirstBasePopup));
    }

    public static void ShowNeedCoinPopup(string title) => Tell("ERROR_110001", title);

    public static void ShowNeedP2EPopup(string title, bool _closeFirstBasePopup) => Tell("UI_MSG_NOTENOUGH_P2EPOINT", title);

    /// <summary>Tells that only owners of a season pass get this.</summary>
    public static string ComesWithPass => CommonUtil.ConvTagMsg(
        L10N.GetLang("UI_BATTLEPASS_ERROR_NOPASS"), L10N.GetLang("UI_BATTLEPASS_KORVANTPASS"), L10N.GetLang("UI_BATTLEPASS_P2EPASS"));

    public static void OpenError_NOBattlePass() => Notice.ShowText(ComesWithPass, "UI_SHOP_MENU_BATTLEPASS");

    public static int GetDownGradeRefundCoin(VoUdItem? obj, bool isInit) => SmithPrices.GetRefund(obj, isInit);

    /// <summary>Names a price in coin or gold and, when the player agrees, looks whether there is enough for it now.</summary>
    public static void Ask(string text, string title, AllResourceType kind, int price, Action request) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, text, title, () => Pay(kind, price, request), [((int)kind, price)]);

    /// <summary>Asks for coin as long as something can be had for it, later for gold.</summary>
    public static void AskForCoinOrGold(string text, string title, int coin, int gold, Action request)
    {
        if (coin > 0)
            Ask(text, title, AllResourceType.Coin, coin, request);
        else
            Ask(text, title, AllResourceType.Point, gold, request);
    }

    /// <summary>Sends what costs coin or gold, if there is enough.</summary>
    public static void Pay(AllResourceType kind, int price, Action request)
    {
        if (kind == AllResourceType.Coin && User.Player.GetCoin() < price)
            ShowNeedCoinPopup("");
        else if (kind == AllResourceType.Point && User.Player.GetPoint() < price)
            ShowNeedGoldPopup("", false);
        else
            request();
    }

    public static void PayGold(int gold, Action request) => Pay(AllResourceType.Point, gold, request);

    static void Tell(string key, string title) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang(key), title, null, []);
}
