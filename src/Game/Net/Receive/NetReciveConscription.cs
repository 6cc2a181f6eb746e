/*
 * Applies the replies for bought and freely drafted soldiers, storing the totals sent and then
 * showing the number gained.
 */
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
        var bought = data.Read<SoldiersBought>();
        Player.UpdateFood(bought.Food);
        NetReciveHero.UpdateHpInfo(bought.Soldiers);
        // Count is the gain itself, so unlike the dispatch sale no subtraction is needed before
        // the totals are replaced.
        ShowGains(new ResourcePair(bought.Count, AllResourceType.Soldier));
    }

    public void ScConscriptionFree(NetObject data)
    {
        var drafted = data.Read<SoldiersDrafted>();
        Player.UpdateConscriptionInfo(drafted.Drafts, drafted.Wait);
        NetReciveHero.UpdateHpInfo(drafted.Soldiers);
        ShowGains(new ResourcePair(drafted.Count, AllResourceType.Soldier));
    }
}
