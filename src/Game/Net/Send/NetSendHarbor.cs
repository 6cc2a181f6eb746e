/*
 * Sends the harbour commands: info, joining and leaving, war, buffs and timing, with several
 * values going as typed messages.
 */
namespace Tamberlow.Net;

public sealed class NetSendHarbor : NetSendBase
{
    public void CsHarborInfo(int eharborid) => Send("Harbor.INFO", eharborid);
    public void CsHarborTransport() => Send("Harbor.TRANSPORT");
    /// <summary>
    /// Two bools stand side by side, so name them when calling: isPoint becomes PaysGold and isTest
    /// is passed on as IsTest.
    /// </summary>
    public void CsHarborConquest(int eharborid, bool isPoint, bool isTest) => Send(new DeclareWar { Harbour = eharborid, PaysGold = isPoint, IsTest = isTest });
    public void CsHarborGiveUp() => Send("Harbor.GIVEUP");
    public void CsHarborJoin() => Send("Harbor.JOIN");
    public void CsHarborExit() => Send("Harbor.EXIT");
    /// <summary>
    /// Three ints in the order payment, kind, count; swapping them still compiles.
    /// </summary>
    public void CsHarborBuff(int costType, int buffType, int count) => Send(new StrengthenSide { Payment = costType, Kind = buffType, Count = count });
    public void CsHarborStart(int type) => Send("Harbor.START", type);
    public void CsHarborOpen(int type) => Send("Harbor.OPEN", type);
    public void CsHarborRemainTime() => Send("Harbor.REMAINTIME");
}
