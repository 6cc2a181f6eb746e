namespace Tamberlow.Data;

/// <summary>The commissions of the senate, a few a day.</summary>
public sealed class VoUdSenateQuest
{
    /// <summary>How many can be done in a day.</summary>
    public const int ADay = 6;

    /// <summary>Rows of the table for each theme, one after another.</summary>
    public const int Difficulties = 3;

    public int DailyCount, SelectedQuestIndex, MaxLevel;
    public List<VoUdSenateQuestObject> _senateList = [];

    public bool HasAccepted => _senateList.Exists(quest => quest.Index == SelectedQuestIndex);
    public bool IsOverForToday => DailyCount >= ADay;

    /// <summary>The victories that an errand asks for: one for each star, the last of which may be half.</summary>
    public static int VictoriesFor(int level) => (level + 1) / 2;
}

public sealed class VoUdSenateQuestObject(int idx, int esenatequestid, int level, int clearcount, int eitemid)
{
    /// <summary>The place in the server's list, from 1.</summary>
    public int Index = idx;
    public VoGdSenateQuest? eobj = GameDataManager.GetInstance().GetSenateQuest(esenatequestid);
    public int Level = level, ClearCount = clearcount;

    public int Target => VoUdSenateQuest.VictoriesFor(Level);

    /// <summary>The equipment that the quest earns.</summary>
    public VoGdPartsItem? Item = GameDataManager.GetInstance().GetPartItemData(eitemid);
}
