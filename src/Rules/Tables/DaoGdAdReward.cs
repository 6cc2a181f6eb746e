/*
 * Reads the ad reward table once, at construction, and finds its rows by id or by AdType.
 */
namespace Tamberlow.Data;

[Strict]
public sealed class VoGdRewardAd
{
    public int idx;
    public string Name = "";
    public int AdType, DailyMax, RewardType;
    [ItemOf("RewardType")] public int RewardID;
    public int RewardNum;
}

public sealed class DaoGdAdReward(TableSource tables)
{
    readonly List<VoGdRewardAd> _rewardList = tables.Rows<VoGdRewardAd>("eadsreward.csv");

    public VoGdRewardAd? GetRewardData(int id) => _rewardList.Find(r => r.idx == id);
    /// <summary>
    /// The filter runs anew each time the result is enumerated.
    /// </summary>
    public IEnumerable<VoGdRewardAd> GetRewardDataByTypeGroup(int type) => _rewardList.Where(r => r.AdType == type);
}
