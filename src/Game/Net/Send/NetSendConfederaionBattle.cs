/*
 * Sends the commands for battle counts, the lobby and game rooms. Most go through the ordinary
 * send, where the command's form decides about the loading overlay; the scout request always goes
 * without it.
 */
namespace Tamberlow.Net;

public sealed class NetSendConfederaionBattle : NetSendBase
{
    public void CsCBattleCount(int ebattlecityid) => Send("CBattle.COUNT", ebattlecityid);

    /// <summary>Asks what scouts think of a beast; nobody waits for them.</summary>
    public void CsScout(int beast) => SendQuietly("CBattle.COUNT", beast);

    /// <summary>
    /// Shares its command name with the two calls above and differs only in carrying no value, so a
    /// change to that command's form affects all three.
    /// </summary>
    public void CsCBattleAllCount() => Send("CBattle.COUNT");
    public void CsJoinLobby() => Send("CBattle.LOBBYJOIN");
    public void CsExitLobby() => Send("CBattle.LOBBYEXIT");
    public void CsMakeGameRoom(int eBossID, int limitlevel, int croomoptionid, bool autostart) =>
        Send(new FoundParty { Beast = eBossID, Level = limitlevel, Option = croomoptionid, StartsWhenFull = autostart });
    public void CsJoinGameRoom(double croomid) => Send("CBattle.JOINGAMEROOM", croomid);
    public void CsLeaveGameRoom(double croomid) => Send("CBattle.LEAVEGAMEROOM", croomid);
    public void CsBreakUpGameRoom() => Send("CBattle.BREAKUP");
    public void CsKickUser(double ownerplayerid) => Send("CBattle.KICK", ownerplayerid);
    public void CsGameStart() => Send("CBattle.START");
    public void CsInviteNPC() => Send("CBattle.INVITENPC");
}
