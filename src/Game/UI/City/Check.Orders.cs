namespace Tamberlow.UI;

// Marching orders: what a battle takes of them, and where to get more.
public sealed partial class Check
{
    public static int MissingOrders => User.Player.GetMaxMilitaryCommand() - User.Player.GetMilitaryCommand();

    /// <summary>Whether there is a marching order for a battle of a kind; if not, some are offered.</summary>
    public bool CheckHaveEnoughMC(int bt)
    {
        if (User.Player.GetGameBuff(bt) > 0 || User.Player.GetMilitaryCommand() > 0)
            return true;
        BuyMC();
        return false;
    }

    /// <summary>What the march to a battle of a kind costs: one order, or none while some battles are free today.</summary>
    public static string PriceOfMarch(int bt, string free = "UI_BATTLE_ORDER_FREE") =>
        User.Player.GetGameBuff(bt) is > 0 and var left ? CommonUtil.ConvTagMsg(L10N.GetLang(free), left) : "1";

    /// <summary>Offers one marching order, as many as are missing, and some for an advertisement. Each costs more than the last.</summary>
    public void BuyMC()
    {
        var bought = User.Player.GetMCBuyCount();
        var missing = MissingOrders;
        if (missing < 1)
        {
            Tell("UI_ORDERS_FULL", "");
            return;
        }
        var title = L10N.GetLang("UI_ORDERS_BUY");
        var first = Tables.GetPriceOfOrders(bought, 1);
        var all = Tables.GetPriceOfOrders(bought, missing);
        var advertised = Tables.RewardAd.GetRewardData((int)AD_REWARD_ID.BATTLECOMMAND);
        var free = advertised is not null && User.AdCount.GetCount(advertised.idx) < advertised.DailyMax ? advertised.RewardNum : 0;
        VMController.GetInstance()?.OpenTwoOptionsPurchasePopup(
            title, () => AskForOrders(title, 1), () => AskForOrders(title, missing), first, all, missing, AllResourceType.MilitaryCommand,
            () => Server.SendPlayer.CsBuyMilitaryCommand(free, true), free);
    }

    /// <summary>Some may come by themselves while the player thinks.</summary>
    static void AskForOrders(string title, int most)
    {
        new WaitOffer(() => Count() > 0 ? Offer(Count()) : null,
            gold => PayGold(gold, () => Server.SendPlayer.CsBuyMilitaryCommand(Count(), false))).Open(title);

        int Count() => Math.Min(most, MissingOrders);

        static WaitOffer.Terms Offer(int count) =>
            new($"{L10N.GetLang("ITEMTYPE_NAME9")}: {count}\n{L10N.GetLang("UI_GEM_COMFIG_MESSAGE_001")}",
                (Gold, Tables.GetPriceOfOrders(User.Player.GetMCBuyCount(), count)));
    }
}
