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
        Player.UpdatePrices(data.GetDouble("M1"), data.GetDouble("M2"));
        Player.UpdateTradeValue(data.GetInt("M3"));
        Events.ScMarketInfoAction();
    }

    public void ScMarketBuy(NetObject data)
    {
        var food = data.GetInt("M1") - Player.GetFood();
        Store(data);
        ShowGains(new ResourcePair(food, AllResourceType.Food));
        Events.ScMarketBuyFoodAction();
    }

    public void ScMarketSell(NetObject data)
    {
        var coin = data.GetInt("M2") - Player.GetCoin();
        Store(data);
        ShowGains(new ResourcePair(coin, AllResourceType.Coin));
        Events.ScMarketSellFoodAction();
    }

    /// <summary>Sells food when there is less of it now, and buys it otherwise.</summary>
    public void ScMarketBlack(NetObject data)
    {
        var (food, coin) = (data.GetInt("M1"), data.GetInt("M2"));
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
        var (c, b, a) = (data.GetInt("M1"), data.GetInt("M2"), data.GetInt("M3"));
        ResourcePair[] changes =
        [
            new(c - Player.GetAwakeningCount_C(), AllResourceType.AwakenC),
            new(b - Player.GetAwakeningCount_B(), AllResourceType.AwakenB),
            new(a - Player.GetAwakeningCount_A(), AllResourceType.AwakenA),
        ];
        Player.UpdateAwakeningCount(a, b, c);
        if (Array.Find(changes, change => change.count > 0) is { count: > 0 } gain)
            ShowGains(gain);
        Events.ScMarketExchangeResourceAction();
    }

    static void Store(NetObject data)
    {
        Player.UpdateFood(data.GetInt("M1"));
        Player.UpdateCoin(data.GetInt("M2"));
        Player.UpdateTradeValue(data.GetInt("M3"));
    }
}
