/*
 * Sends the commands for colonies, their camps, their ranking and the medal shop. Single values go
 * by command name, while calls that combine ids go as typed messages whose type selects the
 * command. Nothing is returned here, so callers must get the outcome elsewhere.
 */
namespace Tamberlow.Net;

public sealed class NetSendColony : NetSendBase
{
    public void CsColonyInfo() => Send("ColonyCity.INFO");
    public void CsColonyList(int ecolonycityid, int pageindex) => Send(new ListCamps { Colony = ecolonycityid, Page = pageindex });
    public void CsMoveColonyCity(int ecolonycityid) => Send("Colony.MOVE", ecolonycityid);
    public void CsPlunderColonyCity(int ecolonycityid, int eplundertypeid) =>
        Send(new PlunderColony { Colony = ecolonycityid, Way = eplundertypeid });
    public void CsScanColonyCity(int ecolonycityid) => Send("Colony.SCAN", ecolonycityid);
    /// <summary>
    /// The page travels with the camp and colony ids, so the caller must pass the page it is
    /// showing.
    /// </summary>
    public void CsColonyAttack(double ownerplayercolonyid, int ecolonycityid, int pageIdx) =>
        Send(new AttackCamp { Camp = ownerplayercolonyid, Colony = ecolonycityid, Page = pageIdx });
    public void CsColonyExplosiveAttack(double ownerplayercolonyid, int eexplosiceid, int colonyPage) =>
        Send(new BlastCamp { Camp = ownerplayercolonyid, Charge = eexplosiceid, Page = colonyPage });
    /// <summary>
    /// Goes out under the Colony prefix, unlike the medal shop calls, which use ColonyShop.
    /// </summary>
    public void CsBuyColonyItem(int ecolonyitemid) => Send("Colony.BUYITEM", ecolonyitemid);
    public void CsInitMoveWaitTime() => Send("Colony.INITMOVETIME");
    public void CsColonyRanking(int ecountrytypeid) => Send("Colony.RANKING", ecountrytypeid);
    public void CsReceiveRankingRequital() => Send("Colony.RANKINGREQUITAL");
    public void CsMadalShopItemList(int pageindex) => Send("ColonyShop.LIST", pageindex);
    public void CsBuyMadalShopItem(int emedalshopitemid) => Send("ColonyShop.BUY", emedalshopitemid);
    public void CsColonyExit() => Send("Colony.EXIT");
}
