namespace Tamberlow.Server;

public sealed partial class Player
{
    /// <summary>Counts an advertisement that was watched for something, or refuses when the day's number is reached.</summary>
    public void Watch(AD_REWARD_ID id)
    {
        var most = Tables.RewardAd.GetRewardData((int)id)?.DailyMax ?? 0;
        if (Today.Watched.GetValueOrDefault(id) >= most)
            throw new Refusal();
        Today.Watched[id] = Today.Watched.GetValueOrDefault(id) + 1;
    }
}

public sealed partial class Today
{
    public Dictionary<AD_REWARD_ID, int> Watched { get; set; } = [];
}
