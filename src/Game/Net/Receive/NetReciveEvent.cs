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
        Player.UpdateCoin(data.GetInt("E1"));
        foreach (var item in data.GetArray("E4").Objects)
            NetReciveItem.AddItem(item);
        var gains = data.GetInts("E5").Zip(data.GetInts("E6"), data.GetInts("E7"))
            .Select(gain => new ResourcePair(gain.Third, (AllResourceType)gain.First, gain.Second));
        ShowGains([.. gains, new ResourcePair(data.GetInt("E2"), AllResourceType.Coin)]);
    }
}
