namespace Tamberlow.Server;

/// <summary>Caravans between players.</summary>
public sealed class Trade : Feature
{
    public override Commands Commands => new()
    {
        { "Trade.INFO", "TRADE_INFO", turn => new() { { "T1", Counters(turn.Player) }, { "T2", new NetArray() } } },
    };

    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("Trade", new NetObject { { "T1", Counters(player) }, { "T2", 0 }, { "T3", 0 } });

    /// <summary>The trading post's level, and how many caravans it can still receive and send today.</summary>
    static NetObject Counters(Player player)
    {
        var level = player.LevelOf(BuildingIdx.Trading);
        var post = Tables.GetTrade(level)!;
        return new() { { "T1", level }, { "T2", post.ReceiveTraderCount }, { "T3", post.SendTraderCount } };
    }
}
