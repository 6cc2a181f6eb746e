namespace Tamberlow.Data;

/// <summary>How many traders a level of the trading post receives, sends and keeps.</summary>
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
