namespace Tamberlow.Net;

public sealed class NetSendSingleBattle : NetSendBase
{
    public void CsBattleAreaInfo(int ebattlecityid) => Send("SBattle.AREAINFO", ebattlecityid);
    public void CsBattleStart(int ebattlearmyid, bool forceattack, bool adWatched) =>
        Send(new AttackArmy { Army = ebattlearmyid, IsPaid = forceattack, IsAdvertised = adWatched });
    public void CsBattleCount(int ebattlearmyid) => Send("SBattle.COUNT", ebattlearmyid);
    public static void CsAdDoubleReward() => Send("SBattle.REWARD_AD", true);

    /// <summary>The player knows how the battle ended; the server need not write it.</summary>
    public void CsResultSeen() => Send("SBattle.SEEN");
}
