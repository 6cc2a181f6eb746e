/*
 * Sends the summer event's commands, each a name with at most one argument, except the skill: its
 * type and city travel together in a UseSkill object, where the city fills Isle.
 */
namespace Tamberlow.Net;

public sealed class NetSendSummerEvent : NetSendBase
{
    public void CsSEventJoin() => Send("SEvent.JOIN");
    public void CsSEventExit() => Send("SEvent.EXIT");
    public void CsSEventMove(int ecityid) => Send("SEvent.MOVE", ecityid);
    public void CsSEventPlunder() => Send("SEvent.PLUNDER");
    public void CsSEventSkill(int skilltype, int ecityid) => Send(new UseSkill { Skill = skilltype, Isle = ecityid });
    public void CsSEventBuff(int type) => Send("SEvent.BUFF", type);
    public void CsSEventScan() => Send("SEvent.SCAN");
    public void CsSEventBuySkill(int typeid) => Send("SEvent.BUYSKILL", typeid);
}
