/*
 * Counts by reward id and compares with the table's daily maximum; the daily reset puts a new,
 * empty dictionary in place, so a reference kept to the old one goes stale.
 */
namespace Tamberlow.Data;

/// <summary>How many advertisements of each reward were watched today.</summary>
public sealed class DaoUdAdCount : DaoUdBase
{
    [Daily] public Dictionary<int, int> _listAdCount = [];

    public void SetAdCount(int id, int count) => _listAdCount[id] = count;
    public int GetCount(int id) => _listAdCount.GetValueOrDefault(id);
    public void AddCount(int id) => _listAdCount[id] = GetCount(id) + 1;
    public bool IsAvailable(Enums.AD_REWARD_ID id) => IsAvailable((int)id);
    /// <summary>
    /// A reward without a count is available before its maximum is even looked up.
    /// </summary>
    public bool IsAvailable(int id) => !_listAdCount.TryGetValue(id, out var count) || count < GetDailyMaximum(id);

    static int GetDailyMaximum(int id)
    {
        if (Tables.RewardAd.GetRewardData(id) is { } reward)
            return reward.DailyMax;
        Log.Error($"Corresponding ad data not found idx:{id}");
        // An unknown reward has no limit.
        return int.MaxValue;
    }
}
