namespace Tamberlow.Net;

/// <summary>
/// How the game speaks to the server: <c>Server.SendTax.CsChoiceEvent(choice);</c> There is a sender for each feature, with a line
/// for each command. The answer comes as news.
/// </summary>
public static class Speaking
{
    public static SMSendManager Server => SMSendManager.GetInstance();

    // These commands belong to the class of their sender, and are sent like all others here.

    public static void CsBuildingUiNotification(this NetSendPlayer _, string ui) => NetSendPlayer.CsBuildingUiNotification(ui);
    public static void CsCoupon(this NetSendPlayer _, string coupon) => NetSendPlayer.CsCoupon(coupon);
    public static void CsBuyPublicOpinion(this NetSendPlayer _, int count) => NetSendPlayer.CsBuyPublicOpinion(count);
    public static void CsReward_MAIL(this NetSendPlayer _, int id) => NetSendPlayer.CsReward_MAIL(id);
    public static void CsCheckAttendance(this NetSendPlayer _) => NetSendPlayer.CsCheckAttendance();
    public static void CsWaittingTimeCheck(this NetSendWaittingTime _) => NetSendWaittingTime.CsWaittingTimeCheck();
    public static void CsAdDoubleReward(this NetSendSingleBattle _) => NetSendSingleBattle.CsAdDoubleReward();
    public static void CsGuildResearchDonation(this NetSendGuild _) => NetSendGuild.CsGuildResearchDonation();
    public static void CsShopItemList(this NetSendShop _) => NetSendShop.CsShopItemList();
    public static void CsBought(this NetSendShop _, string pid, string seq, string token) => NetSendShop.CsBought(pid, seq, token);
}
