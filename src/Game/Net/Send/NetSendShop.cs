namespace Tamberlow.Net;

public sealed class NetSendShop : NetSendBase
{
    public static void CsShopItemList() => Send("Point.PtList");
    public static void CsBought(string pid, string seq, string token) => Send("Point.BuyPt", pid, seq, token);
    public static void CsBuyWithGold(int idx) => Send("Point.BUYITEM", idx);
    public static void CsBuyWithP2EPoint(int idx) => Send("Point.BUYP2E", idx);
}
