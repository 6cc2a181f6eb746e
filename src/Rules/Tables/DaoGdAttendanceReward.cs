/*
 * Reads the attendance reward table once, at construction, and finds its rows by day.
 */
namespace Tamberlow.Data;

[Strict]
public sealed class VoGdRewardAttendance
{
    public int idx, Day, RewardType;
    [ItemOf("RewardType")] public int RewardID;
    public int RewardNum;
}

public sealed class DaoGdAttendanceReward(TableSource tables)
{
    readonly List<VoGdRewardAttendance> _rewardList = tables.Rows<VoGdRewardAttendance>("eattendancereward.csv");

    /// <summary>
    /// A day without rows gives an empty list, not null.
    /// </summary>
    public List<VoGdRewardAttendance> GetRewardData(int day) => _rewardList.FindAll(r => r.Day == day);
}
