namespace Tamberlow.Net;

public sealed class NetReciveConscription : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["CONSCRIPTION_BUY"] = ScConscriptionBuy,
        ["CONSCRIPTION_FREE"] = ScConscriptionFree,
    };

    public void ScConscriptionBuy(NetObject data)
    {
        Player.UpdateFood(data.GetInt("C1"));
        NetReciveHero.UpdateHpInfo(data.GetObject("C2"));
        ShowGains(new ResourcePair(data.GetInt("C3"), AllResourceType.Soldier));
    }

    public void ScConscriptionFree(NetObject data)
    {
        Player.UpdateConscriptionInfo(data.GetInt("C1"), data.GetInt("C2"));
        NetReciveHero.UpdateHpInfo(data.GetObject("C3"));
        ShowGains(new ResourcePair(data.GetInt("C4"), AllResourceType.Soldier));
    }
}
