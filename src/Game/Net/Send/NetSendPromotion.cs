/*
 * Sends the promotion info, pay and donation commands, with no values.
 */
namespace Tamberlow.Net;

public sealed class NetSendPromotion : NetSendBase
{
    public void CsPromotionInfo() => Send("Promotion.INFO");
    public void CsReceivePay() => Send("Promotion.PAY");
    public void CsDonation() => Send("Promotion.DONATION");
}
