/*
 * Pays out an event's reward by storing the coin total, adding the items and showing the gains.
 */
namespace Tamberlow.Net;

/// <summary>Rewards of timed events.</summary>
public sealed class NetReciveEvent : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["EVENT_INFO"] = _ => { },
        ["EVENT_REQUITAL"] = ScReceiveRequital,
    };

    public void ScReceiveRequital(NetObject data)
    {
        var paid = data.Read<EventPaid>();
        Player.UpdateCoin(paid.Coin);
        foreach (var item in paid.Items)
            NetReciveItem.AddItem(item);
        // Kinds, ids and amounts are matched by position, and the shortest array sets the number
        // shown; coins are appended last.
        var gains = paid.Kinds.Zip(paid.Ids, paid.Amounts)
            .Select(gain => new ResourcePair(gain.Third, (AllResourceType)gain.First, gain.Second));
        ShowGains([.. gains, new ResourcePair(paid.Gained, AllResourceType.Coin)]);
    }
}
