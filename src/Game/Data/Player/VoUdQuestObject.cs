/*
 * Tracks quest progress, pairing each quest's table row with its count, status and claimed flag.
 * VoUdQuest keeps the list and looks quests up by the id of their row.
 */
namespace Tamberlow.Data;

/// <summary>Progress of a quest.</summary>
public sealed class VoUdQuestObject
{
    public const int Locked = 0, Open = 1, Done = 2;

    public VoGdQuest eobj;
    public int progressStatus, count;

    /// <summary>The reward has been taken.</summary>
    public bool isClaimed;

    /// <summary>
    /// The id must have a row in the tables; AddQuest checks that first and uses the other
    /// constructor.
    /// </summary>
    public VoUdQuestObject(int equestid, int _count, int _progressStatus, bool _isClaimed)
        : this(Tables.GetEQuest(equestid)!, _count, _progressStatus, _isClaimed) { }

    public VoUdQuestObject(VoGdQuest row, int _count, int _progressStatus, bool _isClaimed)
    {
        eobj = row;
        Update(_count, _progressStatus, _isClaimed);
    }

    public void Update(int _count, int _progressStatus, bool _isClaimed)
    {
        count = _count;
        progressStatus = _progressStatus;
        // A Done quest counts as claimed whatever the flag says, and a Locked one does not even if
        // the flag is true; the flag decides only while the quest is Open.
        isClaimed = _progressStatus == Done || (_progressStatus == Open && _isClaimed);
    }
}

public sealed class VoUdQuest
{
    public List<VoUdQuestObject> _questList = [];

    /// <summary>
    /// Updates a listed quest in place, so references to it stay valid and an id is not added
    /// twice. An id without a table row is ignored.
    /// </summary>
    public void AddQuest(int equestid, int value, int _progressStatus, bool _isClaimed)
    {
        if (GetQuest(equestid) is { } quest)
            quest.Update(value, _progressStatus, _isClaimed);
        else if (Tables.GetEQuest(equestid) is { } row)
            _questList.Add(new VoUdQuestObject(row, value, _progressStatus, _isClaimed));
    }

    public VoUdQuestObject? GetQuest(int equestid) => _questList.Find(quest => quest.eobj.idx == equestid);
    public void DeleteQuest(int equestid) => _questList.RemoveLast(quest => quest.eobj.idx == equestid);
}
