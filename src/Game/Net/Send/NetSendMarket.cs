/*
 * Sends the market's info, buying, selling and exchange commands.
 */
namespace Tamberlow.Net;

public sealed class NetSendMarket : NetSendBase
{
    public void CsMarketInfo() => Send("Market.INFO");
    public void CsMarketBuy(int food) => Send("Market.BUY", food);
    public void CsMarketSell(int food) => Send("Market.SELL", food);
    public void CsMarketBlack(int food, int typeid) => Send("Market.BLACK", food, typeid);
    /// <summary>
    /// The amounts change places: giving 100 to get 20 sends Count = 20 and Price = 100.
    /// </summary>
    public void CsMarketExchangeResource(int itemTypeUse, int itemTypeGet, int itemAmountUse, int itemAmountGet) =>
        Send(new ExchangeGoods { Give = itemTypeUse, Get = itemTypeGet, Count = itemAmountGet, Price = itemAmountUse });
}
