/*
 * Sends the quest commands for ordinary, daily and senate quests, with each kind's reward claimed
 * under its own command name.
 */
namespace Tamberlow.Net;

public sealed class NetSendQuest : NetSendBase
{
    public void CsQuestInfo() => Send("Quest.INFO");
    public void CsQuestReceiveRequital(int equestid) => Send("Quest.REQUITAL", equestid);
    public void CsQuestReceiveAll() => Send("Quest.REQUITALALL");
    /// <summary>
    /// Sends the same command as the ordinary and senate info calls, so the request does not show
    /// which of the three was meant.
    /// </summary>
    public void CsDailyQuestInfo() => Send("Quest.INFO");
    public void CsDailyQuestRequital(int equestid) => Send("Quest.DREQUITAL", equestid);
    public void CsSenateQuestInfo() => Send("Quest.INFO");
    public void CsSenateQuestAccept(int index) => Send("Quest.ACCEPT", index);
    public void CsSenateQuestRequital() => Send("Quest.SREQUITAL");
    public void CsGiveUpSenateQuest() => Send("Quest.GIVEUP");
    public void CsSenateQuestReset() => Send("Quest.RESET");
    public void CsSenateQuestClear() => Send("Quest.CLEAR");
}
