/*
 * Keeps the quest list and the separate list of senate quests. Init fills the quest list from the
 * table, and UpdateNormalQuest then lays reported progress over it, filling in the quests that
 * come before the reported one. The getters by type filter that one list through Find. Resetting a
 * day can either zero the daily quests with ResetDailyData or drop them with ResetDailyQuest.
 */
namespace Tamberlow.Data;

/// <summary>
/// The player's quests. Main and basic ones are listed from the table, open or locked, before the server reports any
/// progress; daily ones are those that the server reports.
/// </summary>
public sealed class DaoUdQuest : DaoUdBase
{
    const int Main = 0, Basic = 1, Daily = 2;

    public VoUdQuest _quest = new();
    public VoUdSenateQuest _senateQuest = new();

    /// <summary>The quest on which the quest popup opens.</summary>
    public VoUdQuestObject? _questToFocus;

    /// <summary>
    /// Init reads the quest table, so the tables must be loaded before this object is created.
    /// </summary>
    public DaoUdQuest() => Init();

    public void Init()
    {
        _quest._questList.Clear();
        // A quest with a BeforeQuestID below 1 has none before it and starts open; one that names
        // quest 12 there starts locked.
        foreach (var row in Tables.GetAllEQuest().Where(row => row.GetEQuestTypeID() != Daily))
            _quest.AddQuest(row.idx, 0, row.BeforeQuestID < 1 ? VoUdQuestObject.Open : VoUdQuestObject.Locked, false);
    }

    public List<VoUdQuestObject> GetCombinedQuestList() => _quest._questList;
    public List<VoUdQuestObject> GetMainQuestList() => Find(type => type == Main);
    /// <summary>
    /// Includes the main quests, so joining it with GetMainQuestList would list those twice.
    /// </summary>
    public List<VoUdQuestObject> GetBasicQuestList() => Find(type => type is Main or Basic);
    public List<VoUdQuestObject> GetDailyQuestList() => Find(type => type == Daily);
    public VoUdQuestObject? GetQuest(int equestid) => _quest.GetQuest(equestid);

    /// <summary>
    /// Puts a new list in place, so a list fetched earlier from GetCombinedQuestList no longer
    /// follows the changes.
    /// </summary>
    public void ResetDailyQuest() => _quest._questList = Find(type => type != Daily);

    public void UpdateNormalQuestProgress(QuestState[] states)
    {
        foreach (var state in states)
            UpdateNormalQuest(state.Quest, state.Progress, state.Status);
    }

    /// <summary>Stores a quest's progress. Whoever has come to a quest has finished those before it.</summary>
    public void UpdateNormalQuest(int equestid, int value, int progressStatus)
    {
        var status = progressStatus == VoUdQuestObject.Done ? VoUdQuestObject.Open : VoUdQuestObject.Done;
        foreach (var earlier in GetPrerequisites(equestid))
        {
            // Earlier quests are stored with their full target count, since their own progress may
            // never have been reported.
            _quest.AddQuest(earlier.idx, earlier.TargetCount, status, true);
            status = VoUdQuestObject.Open;
        }
        _quest.AddQuest(equestid, value, progressStatus, false);
    }

    /// <summary>From the nearest to the first.</summary>
    static IEnumerable<VoGdQuest> GetPrerequisites(int equestid)
    {
        for (var row = Tables.GetEQuest(equestid); row is not null;)
        {
            // Steps back before returning anything, so the quest asked for is not among the
            // results. If 3 follows 2 and 2 follows 1, asking for 3 gives 2, then 1. An unknown id
            // gives nothing. The chain in the table must not loop, or this would not end.
            row = Tables.GetEQuest(row.BeforeQuestID);
            if (row is not null)
                yield return row;
        }
    }

    public override void ResetDailyData()
    {
        base.ResetDailyData();
        // The filtered list is a new one but holds the same quest objects, so the counts change in
        // the main list too. The quests stay listed.
        GetDailyQuestList().ForEach(quest => quest.count = 0);
    }

    public void SetSenateQuestDailyCount(int count) => _senateQuest.DailyCount = count;
    public void SetSelectIndex(int index) => _senateQuest.SelectedQuestIndex = index;
    public void SetMaxLevel(int val) => _senateQuest.MaxLevel = val;
    public void AddSenateQuest(VoUdSenateQuestObject obj) => _senateQuest._senateList.Add(obj);
    public void AllClearSenateQuest() => _senateQuest._senateList.Clear();
    public void InitSenateQuestClearCount() => _senateQuest._senateList.ForEach(quest => quest.ClearCount = 0);

    /// <summary>
    /// Answers only for the index that is selected at the moment, and null for any other. The match
    /// is on the quest's own Index, not on its place in the list.
    /// </summary>
    public VoUdSenateQuestObject? GetSelectedSenateQuest(int index) =>
        index == _senateQuest.SelectedQuestIndex ? _senateQuest._senateList.Find(quest => quest.Index == index) : null;

    List<VoUdQuestObject> Find(Predicate<int> type) => _quest._questList.FindAll(quest => type(quest.eobj.GetEQuestTypeID()));
}
