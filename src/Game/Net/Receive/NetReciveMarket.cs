/*
 * Applies the server's market replies to the player's account. Commands maps a reply name to a
 * handler, which reads a typed record, writes the new amounts to Player and raises an Events
 * action for the screens. The amounts are totals, so a handler that shows a gain has to look at
 * the old account before it writes.
 */
namespace Tamberlow.Net;

public sealed class NetReciveMarket : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["MARKET_INFO"] = ScMarketInfo,
        ["MARKET_BUY"] = ScMarketBuy,
        ["MARKET_SELL"] = ScMarketSell,
        ["MARKET_BLACK"] = ScMarketBlack,
        ["MARKET_EXCHANGE"] = ScMarketExchange,
    };

    public void ScMarketInfo(NetObject data)
    {
        var prices = data.Read<FoodPrices>();
        Player.UpdatePrices(prices.Before, prices.Now);
        Player.UpdateTradeValue(prices.Traded);
        Events.ScMarketInfoAction();
    }

    public void ScMarketBuy(NetObject data)
    {
        // The old stock is noted before Store overwrites it: 100 food before and 150 after shows a
        // gain of 50.
        var food = Player.GetFood();
        Store(data);
        ShowGains(new ResourcePair(Player.GetFood() - food, AllResourceType.Food));
        Events.ScMarketBuyFoodAction();
    }

    public void ScMarketSell(NetObject data)
    {
        var coin = Player.GetCoin();
        Store(data);
        ShowGains(new ResourcePair(Player.GetCoin() - coin, AllResourceType.Coin));
        Events.ScMarketSellFoodAction();
    }

    /// <summary>Sells food when there is less of it now, and buys it otherwise.</summary>
    public void ScMarketBlack(NetObject data)
    {
        var traded = data.Read<FoodTraded>();
        var food = traded.Food;
        var coin = traded.Coin;
        // The choice and both differences need the old account, so the updates come after. With
        // 100 food held, a reply of 80 shows the coin earned, and one of 130 shows 30 food.
        ShowGains(food < Player.GetFood()
            ? new ResourcePair(coin - Player.GetCoin(), AllResourceType.Coin)
            : new ResourcePair(food - Player.GetFood(), AllResourceType.Food));
        Player.UpdateFood(food);
        Player.UpdateCoin(coin);
        Events.ScMarketBlackAction();
    }

    /// <summary>One awakening material for another.</summary>
    public void ScMarketExchange(NetObject data)
    {
        var goods = data.Read<GoodsExchanged>();
        ResourcePair[] changes =
        [
            new(goods.Bread - Player.GetAwakeningCount_C(), AllResourceType.AwakenC),
            new(goods.Wine - Player.GetAwakeningCount_B(), AllResourceType.AwakenB),
            new(goods.Insignia - Player.GetAwakeningCount_A(), AllResourceType.AwakenA),
        ];
        Player.UpdateAwakeningCount(goods.Insignia, goods.Wine, goods.Bread);
        // Only the first rise is shown, looked for in the order C, B, A. If nothing rose, Find
        // gives the default, the pattern fails and no gain is shown.
        if (Array.Find(changes, change => change.count > 0) is { count: > 0 } gain)
            ShowGains(gain);
        Events.ScMarketExchangeResourceAction();
    }

    static void Store(NetObject data)
    {
        var traded = data.Read<FoodTraded>();
        Player.UpdateFood(traded.Food);
        Player.UpdateCoin(traded.Coin);
        // A reply without a trade value sets it to 0 instead of keeping the old one.
        Player.UpdateTradeValue(traded.Traded ?? 0);
    }
}
