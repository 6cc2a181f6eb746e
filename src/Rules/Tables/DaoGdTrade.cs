namespace Tamberlow.Data;

/// <summary>How many caravans a level of the trading post receives and sends in a day, and how many one trade takes.</summary>
[Strict]
public sealed class VoGdTrade
{
    public int idx, ReceiveTraderCount, SendTraderCount, TraderCount;
}

public sealed class DaoGdTrade(TableSource tables)
{
    readonly List<VoGdTrade> _list = tables.Rows<VoGdTrade>("etrade.csv");

    public VoGdTrade? GetTrade(int level) => _list.Find(t => t.idx == level);
}
