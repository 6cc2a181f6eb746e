/*
 * Asks for the replays of one army id, or for a single replay together with its army id.
 */
namespace Tamberlow.Net;

public sealed class NetSendBattleReplay : NetSendBase
{
    public void CsBattleReplayList(int ebattlearmyid) => Send("Replay.LIST", ebattlearmyid);
    public void CsBattleReplayInfo(double ownerbattlereplayid, int ebattlearmyid) =>
        Send(new WatchArmyReplay { Id = ownerbattlereplayid, Army = ebattlearmyid });
}
