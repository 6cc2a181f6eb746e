namespace Tamberlow.Data;

/// <summary>The commissions of the senate, a few a day.</summary>
public sealed class VoUdSenateQuest
{
    [Daily] public int DailyCount;
    public int SelectedQuestIndex, MaxLevel;
    public List<VoUdSenateQuestObject> _senateList = [];

    public bool HasAccepted => _senateList.Exists(quest => quest.Index == SelectedQuestIndex);

    /// <summary>The accepted one is done, and waits to be paid.</summary>
    public bool IsCarriedOut => _senateList.Exists(quest => quest.Index == SelectedQuestIndex && quest.ClearCount >= quest.Target);

    public bool IsOverForToday => DailyCount >= VoGdSenateQuest.ADay;
}

public sealed class VoUdSenateQuestObject(int idx, int esenatequestid, int level, int clearcount, int eitemid)
{
    /// <summary>The place in the server's list, from 1.</summary>
    public int Index = idx;
    public VoGdSenateQuest? eobj = Tables.GetSenateQuest(esenatequestid);
    public int Level = level, ClearCount = clearcount;

    public int Target => VoGdSenateQuest.VictoriesFor(Level);

    /// <summary>The equipment that the quest earns.</summary>
    public VoGdPartsItem? Item = Tables.GetPartItemData(eitemid);
}
