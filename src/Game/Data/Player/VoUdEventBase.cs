namespace Tamberlow.Data;

/// <summary>An event in which points are earned. Times are milliseconds since 1970, UTC.</summary>
public class VoUdEventBase
{
    public int id;
    public float score;
    public int rewardAcquired;
    public bool isCompleted;

    /// <summary>When the event ends.</summary>
    public long resetTimeSec;
    public DateTime resetTime;
    public int type = -1;
    public long startTimeSec;
    public List<VoUdEventRewardBase>? rewards;

    /// <summary>Type and times stay when the other record does not have them.</summary>
    public void Set(VoUdEventBase copy)
    {
        id = copy.id;
        score = copy.score;
        rewardAcquired = copy.rewardAcquired;
        isCompleted = copy.isCompleted;
        resetTime = copy.resetTime;
        rewards = copy.rewards;
        if (copy.resetTimeSec > 0)
            resetTimeSec = copy.resetTimeSec;
        if (copy.type != -1)
            type = copy.type;
        if (copy.startTimeSec > 0)
            startTimeSec = copy.startTimeSec;
    }
}

public sealed class VoUdEventRewardBase
{
    public int index;
    public float scoreNeeded;
    public int rewardType, rewardId, rewardCount;
}
